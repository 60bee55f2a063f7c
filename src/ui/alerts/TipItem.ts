import { Image } from '../../engine/2d/Image'
import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { TweenUtil } from '../toolkit/TweenUtil'

export const TIP_PLATE = 'res/ui/pnl_9s/pnl_tip.png'
const RISE = -88
/** Seconds for which a toast stands. */
const HOLD = 2
/** Room for the plate's ornaments beside the text, and for air above and below several lines. */
const MARGIN = { x: 56, y: 9 }

/** One toast: rises, stands a while and fades. */
export class TipItem extends Node {
  isDone = true
  private shown = ''
  private animNode = this.addChild(new Node())
  private background = this.animNode.addChild(new Image())
  private label = new Label()

  constructor() {
    super()
    this.background.skin = TIP_PLATE
    this.background.anchor(0.5)
    Object.assign(this.animNode.addChild(this.label), { fontSize: 20, color: '#ffffff', align: 'center' })
    // Long texts break into lines instead of running off the screen.
    this.label.wordWrap = true
    this.label.width = GameGlobal.canvasFitWidth - 2 * MARGIN.x
    this.label.anchor(0.5)
  }

  setText(text: string): void {
    this.shown = text
    this.label.text = text
    this.fit()
  }
  /** The plate has its own size as long as the text fits in. */
  private fit(): void {
    const { width = 0, height = 0 } = this.background.texture ?? {}
    const { textWidth, textHeight } = this.label
    this.background.size(Math.max(width, textWidth + 2 * MARGIN.x), Math.max(height, textHeight + 2 * MARGIN.y))
  }
  equals(text: string): boolean {
    return text === this.shown
  }

  play(): void {
    this.animNode.pos(0, 0).scale(1).alpha = 0
    this.run(TweenUtil.tween(this.animNode, true).to(0.2, { y: RISE, alpha: 1 }))
  }

  /** The same text again: the toast pops up anew where it stands. */
  keepAnim(): void {
    this.animNode.pos(0, RISE).scale(0).alpha = 1
    this.run(TweenUtil.tween(this.animNode, true).to(0.2, TweenUtil.PROP.SCALE1, TweenUtil.OPTION.BACK_OUT))
  }

  private run(entrance: ReturnType<typeof TweenUtil.tween>): void {
    this.isDone = false
    this.visible = true
    entrance
      .delay(HOLD)
      .to(0.2, TweenUtil.PROP.ALPHA0)
      .call(() => this.finish())
      .start()
  }

  private finish(): void {
    this.visible = false
    this.isDone = true
    this.setText('')
  }
}
