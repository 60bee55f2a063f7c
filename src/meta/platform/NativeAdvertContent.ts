import type { Image } from '../../engine/2d/Image'
import type { Text } from '../../engine/2d/Text'
import { Logger } from '../../core/Logger'
import type { NativeData } from '../../sdk/AdvUserData'

interface Parts {
  icon: Image
  title: Text
  desc: Text
  buttonText: Text
}

/** Shows an advert's picture and words in the nodes of a view. The picture keeps its proportions within its place. */
export class NativeAdvertContent {
  isFilled = false
  private readonly owner: string
  private readonly parts: Parts
  private readonly maxWidth: number
  private readonly maxHeight: number

  constructor(owner: string, parts: Parts) {
    this.owner = owner
    this.parts = parts
    this.maxWidth = parts.icon.width
    this.maxHeight = parts.icon.height
  }

  /** Without data the place stays empty: stale words would belong to another advert. */
  fill(data: NativeData | undefined): void {
    this.clear()
    if (!data) {
      Logger.log(`${this.owner} nativeData is nil`)
      return
    }
    const { icon, title, desc, buttonText } = this.parts
    icon.visible = true
    icon.loadImage(data.url, (texture) => {
      if (!texture || icon.destroyed) return
      const scale = Math.min(this.maxWidth / texture.width, this.maxHeight / texture.height)
      icon.size(texture.width * scale, texture.height * scale)
    })
    title.text = data.title
    desc.text = data.desc
    buttonText.text = data.targetTitle
    this.isFilled = true
    Logger.log(`${this.owner} fill native icon`)
  }

  clear(): void {
    const { icon, title, desc, buttonText } = this.parts
    icon.visible = false
    icon.skin = ''
    for (const text of [title, desc, buttonText]) text.text = ''
    this.isFilled = false
    Logger.log(`${this.owner} fill native empty`)
  }
}
