import { IntervalAction } from '../IntervalAction'
import { bezierPoints } from '../bezierPoints'

interface Position {
  x: number
  y: number
}

/** The point at a part of a path given as x, y, x, y, ...; false when the path is empty. */
export function lerpPath(path: readonly number[], fraction: number, out: Position): boolean {
  const last = path.length / 2 - 1
  if (last < 0) return false
  const place = last * Math.min(1, Math.max(0, fraction))
  const from = Math.floor(place) * 2
  const to = Math.ceil(place) * 2
  const part = place - Math.floor(place)
  out.x = path[from]! + (path[to]! - path[from]!) * part
  out.y = path[from + 1]! + (path[to + 1]! - path[from + 1]!) * part
  return true
}

const point: Position = { x: 0, y: 0 }

/** Moves a node along a curve through sampled points, each in the same time. */
export class BezierToAction extends IntervalAction {
  private _path: number[] = []

  override initWithDuration(duration: number, points: readonly number[], samples: number): this {
    this._path = bezierPoints(points, samples, points.length / 2 - 1)
    return super.initWithDuration(duration)
  }

  override update(fraction: number): void {
    if (lerpPath(this._path, this.eased(fraction), point)) this.target.pos(point.x, point.y)
  }

  override clone(): null {
    console.error('暂无clone实现，偷懒而已')
    return null
  }
  override reverse(): null {
    console.error('暂无reverse实现，偷懒而已')
    return null
  }
}
