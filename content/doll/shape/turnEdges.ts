import { add3, cross3, dot3, lerp3 } from './vector'
import type { Field, Surface, Triangle } from './mesh'
import type { Vec3 } from './vector'

/** Metres that an edge must come closer to the form, or it stays. */
const GAIN = 0.00015

/** Turns edges that cut a corner of the form: between the same points, the other diagonal lies closer to it. */
export function turnEdges(
  { points, triangles: given }: Surface,
  field: Field,
  where: (at: Vec3) => boolean = () => true,
): Surface {
  const triangles = given.map((t) => t.slice() as Triangle)
  const at = (i: number) => points[i]!.at
  const off = (a: number, b: number) => Math.abs(field(...lerp3(at(a), at(b), 0.5)))
  const normalOf = ([a, b, c]: Triangle) => cross3(add3(at(b), at(a), -1), add3(at(c), at(a), -1))
  const key = (a: number, b: number) => a * points.length + b
  for (let turned = 1, round = 0; turned && round < 6; round++) {
    turned = 0
    /** The triangle to the left of each edge, and its third point. */
    const left = new Map<number, [triangle: number, opposite: number]>()
    triangles.forEach((t, f) => t.forEach((a, i) => left.set(key(a, t[(i + 1) % 3]!), [f, t[(i + 2) % 3]!])))
    const busy = new Set<number>()
    for (const [edge, [f, c]] of left) {
      const [a, b] = [Math.floor(edge / points.length), edge % points.length]
      const [g, d] = left.get(key(b, a)) ?? []
      if (g === undefined || d === undefined || a > b || busy.has(f) || busy.has(g)) continue
      if (points[a]!.line && points[b]!.line) continue
      if (!where(at(a)) || !where(at(b))) continue
      if (left.has(key(c, d)) || left.has(key(d, c))) continue
      if (off(c, d) > off(a, b) - GAIN) continue
      const [one, two]: [Triangle, Triangle] = [
        [a, d, c],
        [d, b, c],
      ]
      const before = add3(normalOf(triangles[f]!), normalOf(triangles[g]!))
      if (dot3(normalOf(one), before) <= 0 || dot3(normalOf(two), before) <= 0) continue
      triangles[f] = one
      triangles[g] = two
      busy.add(f).add(g)
      turned++
    }
  }
  return { points, triangles }
}
