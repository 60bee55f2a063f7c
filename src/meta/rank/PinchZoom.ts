import type { Object3D } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import { stage } from '../../engine/2d/Stage'

/** Pixels by which two fingers spread to add her own size once more. */
const REACH = 600
/** Metres above her feet of what stays in its place: her face. */
const CENTRE = 1.42

/** Lets two fingers make a doll larger and smaller. */
export class PinchZoom {
  private doll: Object3D
  private distance: number | undefined
  /** Two fingers have been down, and not all are lifted yet: none of them taps. */
  isPinched = false

  constructor(doll: Object3D) {
    this.doll = doll
  }

  /** Each frame in which the fingers are meant for her. */
  update(): void {
    const { touches } = stage.pointer
    if (touches.length !== 1) this.isPinched = touches.length > 1
    const last = this.distance
    this.distance = touches.length > 1 ? MathUtil.distance(touches[0]!, touches[1]!) : undefined
    if (last === undefined || this.distance === undefined) return
    const size = MathUtil.clamp(this.doll.scale.x + MathUtil.clamp((this.distance - last) / REACH, -1, 1), 0.5, 2)
    this.doll.scale.setScalar(size)
    this.doll.position.y = CENTRE * (1 - size)
  }
}
