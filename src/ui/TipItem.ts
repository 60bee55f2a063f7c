/*
 * Draws a text on a plate and runs its whole life as one tween chain. The owner sets the text,
 * then picks one of two entrances; both go through `run`, which adds the wait, the fade and the
 * cleanup, and `isDone` tells when the toast is free again. The movement is on an inner node, so
 * the owner can place the toast by its own position.
 */
import { Image } from '../engine/2d/Image'
import { Label } from '../engine/2d/Label'
import { Node } from '../engine/2d/Node'
import { TweenUtil } from './TweenUtil'

const RISE = -88
/** Seconds for which a toast stands. */
const HOLD = 2

/** One toast: rises, stands a while and fades. */
export class TipItem extends Node {
  isDone = true
  private shown = ''
  private animNode = this.addChild(new Node())
  private label = new Label()

  constructor() {
    super()
    const background = this.animNode.addChild(new Image())
    background.skin = 'res/ui/pnl_9s/pnl_tip.png'
    background.anchor(0.5)
    Object.assign(this.animNode.addChild(this.label), { fontSize: 20, color: '#ffffff', align: 'center' })
    this.label.anchor(0.5)
  }

  setText(text: string): void {
    this.shown = text
    this.label.text = text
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

  /**
   * With either entrance it lasts 0.2 + 2 + 0.2 = 2.4 seconds.
   */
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
    // Forgetting the words keeps `equals` from matching a toast that has gone.
    this.setText('')
  }
}
