import type { Object3D, Vector3 } from 'three'
import type { Point } from '../../../engine/2d/Node'
import { MathUtil } from '../../../core/util/MathUtil'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { FaceProp } from './FaceProp'

const SWELL = 0.2

/** One patch of foam. */
export class FoamBubble extends FaceProp {
  static readonly MODEL = 'paopao'
  /** The point of the stage that it was laid for; no other patch is laid near it. */
  readonly screenPoint: Point

  constructor(anchor: Object3D, place: Vector3, screenPoint: Readonly<Point>) {
    super(FoamBubble.MODEL, anchor)
    this.screenPoint = { ...screenPoint }
    const { model } = this
    model?.initPart()
    model?.setPosition(place)
    model?.setRotation(0, MathUtil.random(-20, 20), MathUtil.random(360))
    model?.setScale(0, 0, 0)
    model?.callIfLoaded(() => this.swellTo(0.1 * MathUtil.random(5, 8)))
  }

  clear(): void {
    if (this.isClear) return
    this.isClear = true
    this.swellTo(0, () => this.dispose())
  }

  private swellTo(size: number, done?: () => void): void {
    const scale = this.model?.transform?.scale
    if (scale) TweenUtil.tween(scale, true).to(SWELL, { x: size, y: size, z: size }).call(done).start()
    else done?.()
  }

  override dispose(): void {
    const scale = this.model?.transform?.scale
    if (scale) TweenUtil.clearTween(scale)
    super.dispose()
  }
}
