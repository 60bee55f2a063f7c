/*
 * Draws a box with a label and reports each tap to `onChange`. The visibility of the tick is the
 * whole state, so setting `selected` from code moves the tick without calling `onChange`.
 */
import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import type { TouchEvent } from '../../engine/2d/TouchEvent'

const SIDE = 26

/** A box that a tap ticks or clears, with words beside it. */
export class Checkbox extends Node {
  private readonly tick = new Node()

  constructor(text: string, onChange: (selected: boolean) => void) {
    super()
    this.size(SIDE, SIDE).graphics.drawRect(0, 0, SIDE, SIDE, '#ffffff')
    this.addChild(this.tick).graphics.drawLines([5, 13, 11, 20, 21, 6], '#000000', 3)
    this.addChild(Object.assign(new Label(), { text, fontSize: 20 })).pos(SIDE + 5, 3)
    this.selected = false
    this.on(NodeEvent.CLICK, this, (event: TouchEvent) => {
      // Keeps the tap from click listeners on the nodes above.
      event.stopPropagation()
      // The tick changes first, so `onChange` already finds the new state in `selected`.
      onChange((this.selected = !this.selected))
    })
  }

  get selected(): boolean {
    return this.tick.visible
  }
  set selected(on: boolean) {
    this.tick.visible = on
  }
}
