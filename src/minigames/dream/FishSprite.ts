import { GameGlobal } from '../../core/GameGlobal'
import { GameUtility } from '../../core/util/GameUtility'
import { MathUtil } from '../../core/util/MathUtil'
import { Node, type Point } from '../../engine/2d/Node'
import { Spine } from '../../ui/effects/Spine'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

const { tween, OPTION } = TweenUtil
/** Pixels from the pond's middle within which fish stay. */
const AREA = { x: 180, y: 90 }
/** The figure is drawn large enough for the screens that show a catch. */
const SIZE = 0.68

const anywhere = (): Point => ({ x: MathUtil.random(-AREA.x, AREA.x), y: MathUtil.random(-AREA.y, AREA.y) })

/**
 * A fish in the pond. The deeper it swims the fainter it is, and the longer the net must hold it. Even the deepest has a
 * solid body, since fish swim over one another.
 */
export class FishSprite extends Node {
  readonly isBlack: boolean
  isCaught = false
  private baseAlpha = MathUtil.random(10, 14) / 20
  readonly catchTime = MathUtil.lerpFromInverseLerp(0.2, 0.1, 0.5, 0.7, this.baseAlpha)
  /** Seconds for which the net has held it without a break. */
  private curTime = 0
  private view: Spine

  constructor(isBlack: boolean) {
    super()
    this.isBlack = isBlack
    this.view = takeFish(this.addChild(new Node().scale(SIZE)), isBlack)
    const { x, y } = anywhere()
    this.pos(x, y)
    this.hold(0)
    this.swim(false)
  }

  swim(quick: boolean): void {
    if (this.isCaught) return
    const target = anywhere()
    const heading = { x: target.x - this.x, y: target.y - this.y }
    const distance = Math.hypot(heading.x, heading.y)
    const time = (1 + Math.min(1, distance / 450) + MathUtil.random(20, 50) / 100) * (quick ? 0.7 : 1)
    const turn = distance ? GameUtility.convertDir2Rot(heading) + 180 - this.rotation : 0
    const shortestTurn = turn - 360 * Math.round(turn / 360)
    tween(this, true)
      .parallel(
        tween().by(0.1 * time, { rotation: shortestTurn }),
        tween().to(time, { ...target }, quick ? OPTION.SINE_OUT : OPTION.SINE_IN_OUT),
      )
      .delay(MathUtil.random(10, 30) / 10)
      .call(() => this.swim(false))
      .start()
  }

  /** The net has held it for so many seconds more; 0 lets it sink again. True when that was enough. */
  hold(seconds: number): boolean {
    this.curTime = seconds ? Math.min(this.catchTime, this.curTime + seconds) : 0
    const alpha = MathUtil.lerp(this.baseAlpha, 1, this.curTime / this.catchTime)
    this.alpha = alpha
    this.scale(0.9 + (0.3 * (alpha - 0.5)) / 0.5)
    return this.curTime >= this.catchTime
  }

  thrash(): void {
    this.isCaught = true
    TweenUtil.clearTween(this)
    this.view.setTimeScale(5)
  }

  override destroy(): void {
    if (this.destroyed) return
    TweenUtil.clearTween(this)
    GameGlobal.poolManager.put(this.view)
    super.destroy()
  }
}

/** A swimming goldfish from the pool, in the middle of a node; who takes it puts it back. */
export function takeFish(parent: Node, isBlack = false): Spine {
  const fish = GameGlobal.poolManager.get(Spine, isBlack ? 'cj_jinyuhei' : 'jinyu')!
  fish.setParent(parent)
  fish.setPosition(0, 0)
  fish.playDefaultAnim()
  return fish
}
