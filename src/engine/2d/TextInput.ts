import { familiesOf } from './fonts'
import { graphics } from './graphics'
import { NodeEvent } from './NodeEvent'
import { Text } from './Text'

/** A line of text that the player types: while it has the keyboard, a real input of the page lies over it. */
export class TextInput extends Text {
  /** The one that has the keyboard now. */
  static focused: TextInput | null = null

  maxChars = 0
  promptColor = '#b9a3c4'
  private _prompt = ''
  private field: HTMLInputElement | undefined
  private content = ''
  private ownColor = '#ffffff'

  constructor() {
    super()
    this.valign = 'middle'
    this.on(NodeEvent.CLICK, this, this.edit)
  }

  override get text(): string {
    return this.content
  }
  override set text(value: string) {
    this.content = value ?? ''
    if (this.field && this.field.value !== this.content) this.field.value = this.content
    this.show()
  }
  override get color(): string {
    return this.ownColor
  }
  override set color(value: string) {
    this.ownColor = value
    this.show()
  }
  get prompt(): string {
    return this._prompt
  }
  set prompt(value: string) {
    this._prompt = value
    this.show()
  }

  private show(): void {
    const editing = this.field !== undefined
    super.text = editing ? '' : this.content || this._prompt
    super.color = this.content ? this.ownColor : this.promptColor
  }

  /** Opens the keyboard. */
  edit(): void {
    if (this.field || typeof document === 'undefined') return
    const field = document.createElement('input')
    field.value = this.content
    if (this.maxChars) field.maxLength = this.maxChars
    this.field = field
    this.placeField(field)
    field.addEventListener('input', () => {
      this.content = field.value
      this.event(NodeEvent.INPUT)
    })
    field.addEventListener('keydown', (event) => {
      if (event.key === 'Enter') field.blur()
    })
    field.addEventListener('blur', () => this.close())
    document.body.append(field)
    TextInput.focused = this
    this.show()
    field.focus()
    this.event(NodeEvent.FOCUS)
  }

  private placeField(field: HTMLInputElement): void {
    const box = graphics.canvas.getBoundingClientRect()
    const scale = (box.width / graphics.width) * graphics.pixi.resolution
    const down = (box.height / graphics.height) * graphics.pixi.resolution
    const corner = this.localToGlobal({ x: 0, y: 0 })
    const opposite = this.localToGlobal({ x: this.width, y: this.height })
    Object.assign(field.style, {
      position: 'fixed',
      left: `${box.left + corner.x * scale}px`,
      top: `${box.top + corner.y * down}px`,
      width: `${(opposite.x - corner.x) * scale}px`,
      height: `${(opposite.y - corner.y) * down}px`,
      font: `600 ${this.fontSize * scale}px ${familiesOf(this.font).join(',')}`,
      color: this.ownColor,
      textAlign: this.align,
      background: 'none',
      border: 'none',
      outline: 'none',
      padding: '0',
    })
  }

  private close(): void {
    const field = this.field
    if (!field) return
    this.field = undefined
    if (TextInput.focused === this) TextInput.focused = null
    field.remove()
    if (this.destroyed) return
    this.content = field.value
    this.show()
    this.event(NodeEvent.BLUR)
  }

  protected override onDestroy(): void {
    super.onDestroy()
    this.close()
  }
}
