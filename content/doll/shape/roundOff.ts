import { weightsAt } from './body'
import { gradient } from './mesh'
import type { Field, Point, Surface, Triangle } from './mesh'
import { add3, lerp3, unit } from './vector'
import type { Vec3 } from './vector'

/** Edges are split whose middle lies further than this from the form, metres. */
const OFF = 0.0005

/** A rounder outline where one looks along a surface of few triangles. Its shade stays as it is. */
export function roundOff(surface: Surface, field: Field, where: (at: Vec3) => boolean, rounds = 2, off = OFF): Surface {
  let { points, triangles } = surface
  for (let round = 0; round < rounds; round++) {
    const all = points.slice()
    const middles = new Map<number, number>()
    const split = (a: number, b: number): number | undefined => {
      const key = Math.min(a, b) * points.length + Math.max(a, b)
      if (middles.has(key)) return middles.get(key)
      const [one, two] = [points[a]!, points[b]!]
      const middle = lerp3(one.at, two.at, 0.5)
      const away = where(middle) ? field(...middle) : 0
      if (Math.abs(away) < off) return undefined
      const at = add3(middle, gradient(field, middle), -away)
      const normal = unit(lerp3(one.normal, two.normal, 0.5))
      const color = one.color && two.color && lerp3(one.color, two.color, 0.5)
      const point: Point = { ...one, at, normal, weights: weightsAt(at), color }
      middles.set(key, all.push(point) - 1)
      return all.length - 1
    }
    triangles = triangles.flatMap(([a, b, c]): Triangle[] => {
      const [ab, bc, ca] = [split(a, b), split(b, c), split(c, a)]
      // Round its corners: each triangle at a corner is cut off, and what is left is a fan.
      const ring = [a, ab, b, bc, c, ca].filter((i) => i !== undefined)
      if (ring.length === 3) return [[a, b, c]]
      if (ring.length === 6) {
        return [
          [a, ab!, ca!],
          [ab!, b, bc!],
          [ca!, bc!, c],
          [ab!, bc!, ca!],
        ]
      }
      const first = ring.indexOf((ab ?? bc ?? ca)!)
      const turned = [...ring.slice(first), ...ring.slice(0, first)]
      return turned.slice(2).map((i, k): Triangle => [turned[0]!, turned[k + 1]!, i])
    })
    points = all
  }
  return { ...surface, points, triangles }
}
