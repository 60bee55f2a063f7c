import type { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { GameGlobal } from '../../core/GameGlobal'
import { TweenUtil } from '../../ui/TweenUtil'

/** Seconds until the hint comes: at once for a beginner, and later for one who has painted before. */
const PATIENCE = { beginner: 0.7, painter: 4 }
/** Pixels to each side that the hand rubs. */
const RUB = 34

/** Shows what a brush is for: a hand takes a pale copy of it to the face and rubs. It comes again until it is hidden. */
export class BrushHint {
  /** The player has finished a part since the game was started. */
  static understood = false

  private hand: Node
  private copy: Image
  private findWay: () => [from: Point, to: Point] | undefined

  /** The origin of `hand` is the tip of its brush; the way is that of the tip, on the stage. */
  constructor(hand: Node, copy: Image, findWay: BrushHint['findWay']) {
    this.hand = hand
    this.copy = copy
    this.findWay = findWay
  }

  /** Begins to wait for the player. */
  offer(brushSkin: string | undefined, seconds = PATIENCE[BrushHint.understood ? 'painter' : 'beginner']): void {
    this.hide()
    this.copy.skin = brushSkin
    // The tutorial has a hand of its own.
    if (!GameGlobal.isGuiding) timer.once(seconds * 1000, this, this.show)
  }

  private show(): void {
    const { hand } = this
    const [from, to] = this.findWay()?.map((point) => hand.parent!.globalToLocal(point)) ?? []
    if (!from || !to) return
    const { tween, OPTION, PROP } = TweenUtil
    Object.assign(hand, from, { alpha: 0, visible: true })
    const show = tween(hand, true).to(0.25, PROP.ALPHA1).to(0.6, { x: to.x, y: to.y }, OPTION.SINE_IN_OUT)
    for (const side of [-1, 1, -1, 1]) show.to(0.24, { x: to.x + side * RUB }, OPTION.SINE_IN_OUT)
    show
      .to(0.25, PROP.ALPHA0)
      .call(() => this.offer(this.copy.skin))
      .start()
  }

  hide(): void {
    timer.clearAll(this)
    TweenUtil.clearTween(this.hand)
    this.hand.visible = false
  }
}
