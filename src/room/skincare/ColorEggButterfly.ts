/*
 * Moves a model along a curve in an endless loop and lets a ray catch it. Once loaded, `update`
 * runs on every frame and turns the remaining time into a place on the curve; `isHit` tests that
 * place, and `kill` starts the dissolve that ends in the callback.
 */
import { Vector3 } from 'three'
import type { Ray } from 'three'
import { worldPosition } from '../../engine/3d/nodes'
import { timer } from '../../engine/frame'
import { GameGlobal } from '../../core/GameGlobal'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import type { CatmullRomCurve } from '../../avatar/rooms/CatmullRomCurve'
import { Effect3D } from '../../ui/effects/Effect3D'

const SIZE = 0.5
const YAW = 20
/** How near a touch must pass, in the room. */
const REACH = 0.05
const BURST = '109'

/**
 * Shared scratch vector, overwritten by `update` and `isHit`: use its value at once and never keep
 * it.
 */
const place = new Vector3()

/** A hidden quest: a butterfly that flies past her again and again until it is caught. */
export class ColorEggButterfly extends CartoonModel {
  readonly curve: CatmullRomCurve
  /** Seconds of one flight along the curve. */
  readonly lifeTime: number
  leftTime: number
  isDead = false
  private lastX = 0
  private yaw = 0

  constructor(curve: CatmullRomCurve, lifeTime = 15) {
    super('hudie2')
    this.curve = curve
    this.lifeTime = this.leftTime = lifeTime
    this.create()
    this.setName('butterfly')
    this.initAnimator()
    this.playAnim(AnimName.HUDIE_IDLE, 0, true)
    this.setScale(SIZE, SIZE, SIZE)
    this.initPaint()
    this.callIfLoaded(() => timer.frameLoop(1, this, this.update))
  }

  private update(): void {
    // The time left runs down while the share runs up: with 15 seconds in all, 15 left gives 0 and
    // 3.75 left gives 0.75.
    this.setWorldPosition(this.curve.getPosition(1 - this.leftTime / this.lifeTime, place, true))
    const { x } = this.node.position
    const yaw = x > this.lastX ? -YAW : YAW
    if (yaw !== this.yaw) this.setRotation(0, yaw, 0)
    this.yaw = yaw
    this.lastX = x
    this.leftTime -= timer.delta / 1000
    // Adding a whole flight keeps the overshoot: -0.01 becomes 14.99, so the pace stays even
    // across the seam.
    if (this.leftTime < 0) this.leftTime += this.lifeTime
  }

  isHit(ray: Ray): boolean {
    return this.callable && !this.isDead && ray.distanceToPoint(worldPosition(this.node, place)) <= REACH
  }

  /** It sparkles and dissolves; the callback comes when it is gone. */
  kill(callback?: () => void): void {
    if (this.isDead) return
    this.isDead = true
    this.sharedMaterial?.playDissolveOut(0.5, 0.75, () => {
      this.hide()
      callback?.()
    })
    const burst = GameGlobal.poolManager.get(Effect3D, BURST)
    burst?.setScale(SIZE, SIZE, SIZE)
    // The position is copied because `update` ignores `isDead` and keeps moving the node during
    // the dissolve.
    burst?.play(this.node.position.clone(), 1, 1, this.getParent())
  }

  override dispose(): void {
    // A dissolve may still be running, and its end would call `hide` and the callback on a
    // disposed model.
    this.sharedMaterial?.clearTween()
    super.dispose()
  }
}
