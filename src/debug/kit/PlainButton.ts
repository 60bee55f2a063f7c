/*
 * A text button that shows a press by changing its label colour, through listeners it puts on
 * itself.
 */
import { GameConst } from '../../data/config/GameConst'
import { Button } from '../../engine/2d/Button'
import { NodeEvent } from '../../engine/2d/NodeEvent'

const PRESSED = '#7d7d7d'

/** A white button whose words turn grey under the finger. */
export class PlainButton extends Button {
  constructor(label: string, width: number, height: number, color = '#000000') {
    super()
    Object.assign(this, { skin: GameConst.img_single_color, label, labelSize: 20, labelColor: color })
    this.size(width, height).labelNode.minScale = 0.6
    this.on(NodeEvent.MOUSE_DOWN, this, () => (this.labelColor = PRESSED))
    // MOUSE_OUT counts too, since a finger that slides off and lifts elsewhere would leave the
    // words grey.
    for (const type of [NodeEvent.MOUSE_UP, NodeEvent.MOUSE_OUT]) this.on(type, this, () => (this.labelColor = color))
  }
}
