import { Component } from '../../../engine/2d/Component'
import type { Text } from '../../../engine/2d/Text'

/** Keeps a button's sign right before the words that follow it, so that both have their middle on the button. */
export class UIBesideWords extends Component {
  private outermost = 0

  override onStart(): void {
    this.outermost = this.owner.x
  }

  /** Texts change with the language and with what the button offers. */
  override onLateUpdate(): void {
    const { parent } = this.owner
    const words = parent!.children[parent!.children.indexOf(this.owner) + 1] as Text
    this.owner.x = this.outermost + Math.max(0, (words.width - words.textWidth) / 2)
  }
}
