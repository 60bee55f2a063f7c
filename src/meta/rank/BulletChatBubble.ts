import { Image } from '../../engine/2d/Image'
import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'

const WIDTH = 240
const HEIGHT = 40

/** A call from the audience that flies across the screen; the player's own has a ground. */
export class BulletChatBubble extends Node {
  private ground = this.addChild(new Image())
  private label = this.addChild(new Label())

  constructor() {
    super()
    this.ground.size(WIDTH, HEIGHT).skin = 'res/ui/pnl_rank/bullet_chat.png'
    this.label.size(WIDTH - 20, HEIGHT).pos(10, 0)
    Object.assign(this.label, {
      font: 'Display',
      fontSize: 20,
      align: 'center',
      valign: 'middle',
      minScale: 0.8,
      stroke: 5,
    })
  }

  setText(text: string, color: string, edge: string, own: boolean): void {
    this.ground.visible = own
    Object.assign(this.label, { text, color, strokeColor: edge })
  }
}
