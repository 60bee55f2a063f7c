import type { Node, Point } from '../engine/2d/Node'
import { timer } from '../engine/frame'
import { GameGlobal } from '../core/GameGlobal'
import { MathUtil } from '../core/util/MathUtil'
import { TweenUtil } from '../ui/toolkit/TweenUtil'

/** Pixels a second, and the seconds of the shortest stroke. */
const SPEED = 420
const STROKE = 0.24
/** Seconds between two showings. */
const REST = 0.7

/** A hand that shows a player who hesitates the way for her finger, again and again until it is hidden. */
export class HintHand {
  private hand: Node
  private findWay: () => Point[] | undefined

  /** The way is that of the hand's origin, in points of the stage. */
  constructor(hand: Node, findWay: HintHand['findWay']) {
    this.hand = hand
    this.findWay = findWay
  }

  /** Begins to wait for the player. */
  offer(seconds: number): void {
    this.hide()
    // The tutorial has a hand of its own.
    if (!GameGlobal.isGuiding) timer.once(seconds * 1000, this, this.show)
  }

  private show(): void {
    const { hand } = this
    const way = this.findWay()?.map((point) => hand.parent!.globalToLocal(point))
    if (!way?.length) return
    const { tween, OPTION, PROP } = TweenUtil
    Object.assign(hand, way[0], { alpha: 0, visible: true })
    const show = tween(hand, true).to(0.25, PROP.ALPHA1)
    for (const [index, to] of way.slice(1).entries()) {
      show.to(Math.max(STROKE, MathUtil.distance(way[index]!, to) / SPEED), { ...to }, OPTION.SINE_IN_OUT)
    }
    show
      .to(0.25, PROP.ALPHA0)
      .call(() => this.offer(REST))
      .start()
  }

  hide(): void {
    timer.clearAll(this)
    TweenUtil.clearTween(this.hand)
    this.hand.visible = false
  }
}
