import type { Node, Point } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import type { Tween } from '../../engine/tween/Tween'
import { MathUtil } from '../../core/util/MathUtil'
import { EffectId } from '../../data/ids/EffectId'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import type { Carried } from '../../room/above'
import type { GuideNodes } from './GuideNodes'
import { handSides } from './handSides'

/** Of the tapping hand: small enough to leave the words beside a button free. */
const SIZE = 0.8
/** From the middle of the hole to the effect, so that the fingertip comes down on the middle. */
const REACH = { x: 66, y: 10 }
const FADE = 0.2
/** The moving hand is so pale while the player's own finger is at work, and counts as gone below the second alpha. */
const PALE = 0.8
const UNSEEN = 0.3

const { tween, clearTween, PROP, OPTION } = TweenUtil

/** The guide's two hands, of which one is shown at a time: one taps, the other shows a way. */
export class GuideFingers {
  /** The moving hand is gone while the player's own finger is at work. */
  makesWay = false
  private nodes: GuideNodes
  private hole: Readonly<Point>
  /** While the tapping hand is shown: 1 when it comes from the right and from below, -1 from the other sides. */
  private side: Readonly<Point> | undefined

  constructor(nodes: GuideNodes, hole: Readonly<Point>) {
    this.nodes = nodes
    this.hole = hole
    nodes.moveFinger.visible = false
  }

  /** Where the fingertip is on the stage, while one is seen. */
  get tip(): (Point & { moving: boolean }) | undefined {
    if (this.side) return { ...this.hole, moving: false }
    const { x, y, visible, alpha } = this.nodes.moveFinger
    return visible && alpha > UNSEEN ? { x, y, moving: true } : undefined
  }

  update(): void {
    const { moveNode, moveCarried } = this.nodes
    const isTouched = stage.pointer.touches.length > 0
    moveNode.alpha = MathUtil.lerp(moveNode.alpha, isTouched ? (this.makesWay ? 0 : PALE) : 1, 0.2)
    // The player holds the thing itself then.
    moveCarried.visible = !isTouched
    if (this.side) this.turn()
  }

  // ---- tapping

  tap(): void {
    this.hideMoving()
    const isShown = this.side !== undefined
    this.turn()
    if (isShown) return
    const effect = this.nodes.getEffect(EffectId.FINGER)
    effect.show()
    effect.play()
  }

  private turn(): void {
    const { x, y } = handSides(this.hole)
    if (x === this.side?.x && y === this.side.y) return
    this.side = { x, y }
    const effect = this.nodes.getEffect(EffectId.FINGER)
    effect.setScale(x * SIZE, y * SIZE, 1)
    effect.followTarget(this.nodes.fingerAnimNode, this.nodes.cameraEffect, x * SIZE * REACH.x, y * SIZE * REACH.y)
  }

  hideTapping(): void {
    if (!this.side) return
    this.side = undefined
    // Others take it from the pool as it is.
    this.nodes.getEffect(EffectId.FINGER).setScale(1, 1, 1)
    this.nodes.removeEffect(EffectId.FINGER)
  }

  // ---- moving

  between(from: Point, to: Point, pingPong: boolean, seconds: number): void {
    if (!pingPong) {
      this.repeat(from, tween().to(seconds, { x: to.x, y: to.y }, OPTION.SINE_OUT), 0)
      return
    }
    const legs = tween().to(seconds, { x: to.x, y: to.y }).to(seconds, { x: from.x, y: from.y })
    this.begin(from, 1).repeatForever(legs).start()
  }

  /** `speed` in pixels a second. At the last point the hand stays for `hold` seconds before it goes. */
  along(points: readonly Point[], speed: number, endDelay: number, hold: number): void {
    const way = tween()
    points.slice(1).forEach(({ x, y }, index) => way.to(MathUtil.distance(points[index]!, { x, y }) / speed, { x, y }))
    this.repeat(points[0]!, way.delay(hold), endDelay)
  }

  follow(sprite: Node): void {
    const { moveFinger } = this.nodes
    moveFinger.alpha = 1
    const middle = { x: sprite.width / 2, y: sprite.height / 2 }
    tween(moveFinger, true)
      .then(TweenUtil.follow2d(sprite, 0, middle))
      .start()
  }

  /** The moving hand takes a pale copy of a thing along, until it is shown another way. */
  carry({ skin, x, y, size }: Carried): void {
    const { moveCarried } = this.nodes
    moveCarried.pos(x, y).size(size, size)
    moveCarried.skin = skin
  }

  private repeat({ x, y }: Point, way: Tween, rest: number): void {
    const round = tween().set({ x, y }).to(FADE, PROP.ALPHA1).then(way).to(FADE, PROP.ALPHA0).delay(rest)
    this.begin({ x, y }, 0).repeatForever(round).start()
  }

  private begin({ x, y }: Point, alpha: number): Tween {
    this.hideTapping()
    this.nodes.moveCarried.skin = ''
    return tween(Object.assign(this.nodes.moveFinger, { x, y, alpha, visible: true }), true)
  }

  hideMoving(): void {
    clearTween(this.nodes.moveFinger)
    this.nodes.moveFinger.visible = false
  }
}
