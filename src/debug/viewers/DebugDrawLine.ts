/*
 * Draws a red stroke behind the finger. A press sets the starting point, and each drag that goes
 * far enough adds a piece and moves that point on.
 */
import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import type { Point } from '../../engine/2d/Node'
import { SketchPanel } from './SketchPanel'

const WIDTH = 10
const RED = '#ff0000'

/** Drawing with a finger. */
export class DebugDrawLine extends SketchPanel {
  override resourceName = 'draw_line'
  /** Where the stroke ends so far. */
  private end: Point = { x: 0, y: 0 }

  protected override onPress(point: Point): void {
    this.end = point
    Logger.log('DrawLine开始位置', this.end, point)
  }

  protected override onDrag(point: Point): void {
    const { end } = this
    const distance = MathUtil.distance(end, point)
    Logger.log('移动距离', distance)
    // Short moves leave `end` alone, so they add up: after 3 to the right nothing is drawn, after
    // 3 more the distance is 6 and a piece follows.
    if (distance < WIDTH / 2) return
    Logger.log('DrawLine画线', end, point)
    this.pen.drawCircle(point.x, point.y, WIDTH / 2, RED).drawLine(end.x, end.y, point.x, point.y, RED, WIDTH)
    this.end = point
  }
}
