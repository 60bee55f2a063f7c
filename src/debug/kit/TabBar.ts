/*
 * Lays out a row or column of equal buttons and marks the chosen one by opacity. A tap sets the
 * index first and then reports it, also when that tab was already chosen.
 */
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { PlainButton } from './PlainButton'

const HEIGHT = 50
const SPACE = 5

/** Buttons of which one is chosen; `onSelect` hears of taps, and not of what code sets. */
export class TabBar extends Node {
  private selected = -1

  constructor(labels: readonly string[], itemWidth: number, onSelect: (index: number) => void, vertical = false) {
    super()
    for (const [index, label] of labels.entries()) {
      const button = this.addChild(new PlainButton(label, itemWidth, HEIGHT))
      // With a width of 80, the third button of a row stands at 2 * 85 = 170.
      button.pos(vertical ? 0 : index * (itemWidth + SPACE), vertical ? index * (HEIGHT + SPACE) : 0)
      button.on(NodeEvent.CLICK, this, () => onSelect((this.selectedIndex = index)))
    }
    this.selectedIndex = -1
  }

  get selectedIndex(): number {
    return this.selected
  }
  set selectedIndex(index: number) {
    this.selected = index
    // Relies on the children being just the buttons, in label order; -1 dims them all.
    for (const [place, button] of this.children.entries()) button.alpha = place === index ? 1 : 0.6
  }
}
