import { mgrI18n } from '../../core/texts/mgrI18n'
import { Image } from '../../engine/2d/Image'
import type { SceneNode, SceneScript } from '../../engine/2d/sceneFormat'
import { Text } from '../../engine/2d/Text'
import { MsgScript } from './MsgScript'

/** Fills its node with a text or a picture of the current language, and again when the language changes. */
export class I18nComponent extends MsgScript {
  /** Known before the node is made, so that a screen can wait for it. */
  static pictureOn({ type }: SceneNode, { key }: SceneScript): string | undefined {
    return type === 'Image' && key ? mgrI18n.getImage(String(key)) : undefined
  }

  private _key = ''
  private _artistFont = ''

  /** A text's key, or a picture's name. */
  get key(): string {
    return this._key
  }
  set key(value: string) {
    // Only in another language it is the same picture, which may stay until the next has come.
    if (value !== this._key && this.owner instanceof Image) this.owner.skin = ''
    this._key = value
    this.refresh()
  }

  /** A font of pictures that differs by language; the label then keeps its own text. */
  get artistFont(): string {
    return this._artistFont
  }
  set artistFont(value: string) {
    this._artistFont = value
    if (value) this.key = 'font'
  }

  override onStart(): void {
    this.registerListeners({ MSG_I18N_REFRESH: this.refresh })
    this.refresh()
  }

  private refresh(): void {
    // A scene file sets the key before the component stands on its node.
    if (!this._key || !this.owner || this.owner.destroyed) return
    if (this.owner instanceof Text && this._artistFont) mgrI18n.loadFont(this._artistFont, this.owner)
    else if (this.owner instanceof Text) this.owner.text = mgrI18n.getText(this._key)
    else if (this.owner instanceof Image) this.owner.turnInto(mgrI18n.getImage(this._key) ?? '')
  }
}
