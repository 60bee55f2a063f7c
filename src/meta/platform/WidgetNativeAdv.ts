import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import type { Text } from '../../engine/2d/Text'
import { UIButton } from '../../script/extensions/component/UIButton'
import type { AdvUserData, NativeAdvert } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { UIView } from '../../ui/views/UIView'
import { NativeAdvertContent } from './NativeAdvertContent'

/**
 * An advert inside another panel, on a node like the prefab "WidgetNativeAdv": it asks for its placement itself and
 * shows when the content comes. The panel makes it with its node and disposes it.
 */
export class WidgetNativeAdv extends UIView {
  private readonly advName: string
  private onLoaded: (() => void) | undefined
  private userData: AdvUserData | undefined
  private content!: NativeAdvertContent

  /** `onLoaded` runs once, when there is something to make room for. */
  constructor(advName: string, node: Node, onLoaded?: () => void) {
    super()
    this.advName = advName
    this.onLoaded = onLoaded
    this.createFromNode(node)
  }

  override onCreateComplete(): void {
    console.log('打开嵌入广告...')
    this.content = new NativeAdvertContent('WidgetNativeAdv', {
      icon: this.getChild<Image>('icon')!,
      title: this.getChild<Text>('title')!,
      desc: this.getChild<Text>('desc')!,
      buttonText: this.getChild<Text>('btnClick/btnText')!,
    })
    this.hide()
    this.wire(this.resNode!, () => this.on_click_bg())
    const closeNode = this.getChild('btnClose')
    if (closeNode) this.wire(closeNode, () => this.dispose())
    this.registerMsg({ NATIVE_ADV_LOADED: (advert: NativeAdvert) => this.loadFromData(advert) })
    if (this.advName) mgrAdv.dispatchAdv(this.advName)
  }

  private wire(node: Node, click: () => void): void {
    const button = node.getComponent(UIButton) ?? node.addComponent(UIButton)
    button.transition = UIButton.TRANSITION_NONE
    node.on('uibutton_click', this, click)
  }

  private loadFromData({ nativeData, userData }: NativeAdvert): void {
    if (userData.advName !== this.advName) return
    console.log('WidgetNativeAdv.loadFromData')
    this.userData = userData
    this.show()
    this.content.fill(nativeData)
    this.onLoaded?.()
    this.onLoaded = undefined
  }

  on_click_bg(): void {
    if (this.content.isFilled) mgrAdv.onNativeAdvClick(this.advName, this.userData!)
  }

  override dispose(): void {
    if (this.isDisposed) return
    super.dispose()
    if (this.advName) mgrAdv.closeAdv(this.advName)
  }
}
