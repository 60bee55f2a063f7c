import { type Object3D, Vector3 } from 'three'
import { isDestroyed, setWorldPosition, worldPosition } from '../../3d/nodes'
import { IntervalAction } from '../IntervalAction'
import { ENDLESS, PULL } from './follow'

const goal = new Vector3()

/** Draws a 3D node softly towards another one. */
export class Follow3DAction extends IntervalAction {
  private followTarget!: Object3D
  private readonly originPos = new Vector3()

  override initWithDuration(duration: number, target: Object3D): this {
    this.followTarget = target
    return super.initWithDuration(duration > 0 ? duration : ENDLESS)
  }

  override startWithTarget(target: Object3D): void {
    super.startWithTarget(target)
    worldPosition(target, this.originPos)
  }

  override update(_fraction: number): void {
    if (!this.followTarget || isDestroyed(this.followTarget)) return
    this.originPos.lerp(worldPosition(this.followTarget, goal), PULL)
    setWorldPosition(this.target, this.originPos)
  }

  override clone(): Follow3DAction {
    return this.handOn(new Follow3DAction().initWithDuration(this.duration, this.followTarget))
  }
}
