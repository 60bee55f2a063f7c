import { type Object3D, Vector3 } from 'three'
import { isDestroyed, worldPosition } from '../../3d/nodes'
import { IntervalAction } from '../IntervalAction'
import { ENDLESS, PULL } from './follow'

const own = new Vector3()
const goal = new Vector3()

/** Turns a 3D node softly until it looks at another one, and keeps it looking there. */
export class LookAtAction extends IntervalAction {
  static readonly UP = new Vector3(0, 1, 0)
  private looAtTarget!: Object3D
  private readonly lookAtPos = new Vector3()

  override initWithDuration(duration: number, target: Object3D): this {
    this.looAtTarget = target
    return super.initWithDuration(duration > 0 ? duration : ENDLESS)
  }

  /** Begins with a point straight ahead, so that the node does not turn at once. */
  override startWithTarget(target: Object3D): void {
    super.startWithTarget(target)
    worldPosition(target, own)
    const distance = own.distanceTo(worldPosition(this.looAtTarget, goal))
    target.getWorldDirection(this.lookAtPos).multiplyScalar(distance).add(own)
  }

  override update(_fraction: number): void {
    if (!this.looAtTarget || isDestroyed(this.looAtTarget)) return
    const node = this.target as Object3D
    this.lookAtPos.lerp(worldPosition(this.looAtTarget, goal), PULL)
    node.up.copy(LookAtAction.UP)
    node.lookAt(this.lookAtPos)
  }

  override clone(): LookAtAction {
    return this.handOn(new LookAtAction().initWithDuration(this.duration, this.looAtTarget))
  }
}
