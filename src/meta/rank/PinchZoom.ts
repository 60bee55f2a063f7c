import type { Object3D } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import type { Touch } from '../../engine/2d/Pointer'
import { stage } from '../../engine/2d/Stage'

/** Pixels by which two fingers spread to add her own size once more. */
const REACH = 600
/** Metres above her feet of what stays in its place: her face. */
const CENTRE = 1.42

/** Lets two fingers make a doll larger and smaller. */
export class PinchZoom {
  private doll: Object3D
  private distance: number | undefined
  /** The first finger of a pinch, until it is lifted. */
  private pinching: Touch | undefined

  constructor(doll: Object3D) {
    this.doll = doll
  }

  /** The finger that is down, or is just being lifted, pinches and does not tap. */
  get isPinched(): boolean {
    return this.pinching !== undefined
  }

  /** Each frame in which the fingers are meant for her. */
  update(): void {
    const { touches } = stage.pointer
    if (touches.length > 1) this.pinching = touches[0]
    else if (touches[0] !== this.pinching) this.pinching = undefined
    const last = this.distance
    this.distance = touches.length > 1 ? MathUtil.distance(touches[0]!, touches[1]!) : undefined
    if (last === undefined || this.distance === undefined) return
    const size = MathUtil.clamp(this.doll.scale.x + MathUtil.clamp((this.distance - last) / REACH, -1, 1), 0.5, 2)
    this.doll.scale.setScalar(size)
    this.doll.position.y = CENTRE * (1 - size)
  }
}
