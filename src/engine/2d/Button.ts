import { Image } from './Image'
import { Label } from './Label'

/** The engine's plain button: a picture with a label in its middle; code listens to its click. */
export class Button extends Image {
  readonly labelNode = new Label()

  constructor() {
    super()
    this.labelNode.align = 'center'
    this.labelNode.valign = 'middle'
    this.labelNode.mouseEnabled = false
    this.addChild(this.labelNode)
    this.labelNode.left = this.labelNode.right = this.labelNode.top = this.labelNode.bottom = 0
  }

  get label(): string {
    return this.labelNode.text
  }
  set label(text: string) {
    this.labelNode.text = text
  }
  get labelSize(): number {
    return this.labelNode.fontSize
  }
  set labelSize(size: number) {
    this.labelNode.fontSize = size
  }
  get labelColor(): string {
    return this.labelNode.color
  }
  set labelColor(color: string) {
    this.labelNode.color = color
  }
}
