import { arm, torso } from './shape/body'
import { score } from './shape/mesh'
import type { Point, Surface, Triangle } from './shape/mesh'
import type { Vec3 } from './shape/vector'

/** Moulded on like that of any toy doll, so that she is decent whatever is taken off or still loading. */
const COLOR: Vec3 = [0.93, 0.85, 1]

const onTrunk = ([x, y, z]: Vec3) => arm(x, y, z) - torso(x, y, z)
const shorts = (at: Vec3) => Math.min(0.962 - at[1], at[1] - 0.79 - 0.1 * Math.abs(at[0]), onTrunk(at))
/** Lower than any neckline. */
const bandeau = (at: Vec3) => Math.min((at[2] > 0 ? 1.18 : 1.168) - at[1], at[1] - 1.118, onTrunk(at))

/** Adds the hems as exact lines. */
export const withHems = (surface: Surface) => score(score(surface, shorts), bandeau)

/** Colours what lies between the hems; points on a hem are doubled, so that the edge is sharp. */
export function paintUnderwear({ points, triangles }: Surface): Surface {
  const out: Point[] = points.slice()
  const doubled = new Map<number, number>()
  const inside = (triangle: Triangle) => {
    const middle = [0, 1, 2].map((k) => triangle.reduce((sum, i) => sum + points[i]!.at[k]!, 0) / 3) as Vec3
    return Math.max(shorts(middle), bandeau(middle)) > 0
  }
  return {
    points: out,
    triangles: triangles.map((triangle) => {
      if (!inside(triangle)) return triangle
      return triangle.map((i) => {
        if (!doubled.has(i)) doubled.set(i, out.push({ ...points[i]!, color: COLOR }) - 1)
        return doubled.get(i)!
      }) as Triangle
    }),
  }
}
