import type { Node, Point } from '../../2d/Node'
import { IntervalAction } from '../IntervalAction'
import { ENDLESS, PULL } from './follow'

/** Draws a node softly towards another one, wherever in the tree that stands. */
export class Follow2DAction extends IntervalAction {
  private static readonly temp_point: Point = { x: 0, y: 0 }
  private followTarget!: Node
  private offset: Readonly<Point> = { x: 0, y: 0 }

  override initWithDuration(duration: number, target: Node, offset: Readonly<Point> = { x: 0, y: 0 }): this {
    this.followTarget = target
    this.offset = offset
    return super.initWithDuration(duration > 0 ? duration : ENDLESS)
  }

  override update(_fraction: number): void {
    const follower = this.target as Node
    if (!this.followTarget || this.followTarget.destroyed || !follower.parent) return
    const point = Follow2DAction.temp_point
    point.x = this.offset.x
    point.y = this.offset.y
    follower.parent.globalToLocal(this.followTarget.localToGlobal(point))
    follower.pos(follower.x + (point.x - follower.x) * PULL, follower.y + (point.y - follower.y) * PULL)
  }

  override clone(): Follow2DAction {
    return this.handOn(new Follow2DAction().initWithDuration(this.duration, this.followTarget, this.offset))
  }
}
