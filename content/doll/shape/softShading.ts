import type { Surface } from './mesh'
import { add3, lerp3, unit } from './vector'
import type { Vec3 } from './vector'

/** By the number of each point, those that share a triangle with it, and itself. */
export function neighboursOf({ points, triangles }: Surface): Set<number>[] {
  const beside = points.map(() => new Set<number>())
  for (const triangle of triangles) for (const i of triangle) for (const j of triangle) beside[i]!.add(j)
  return beside
}

/** Shaded as if it lay evenly: on pale cloth every little dent would be a smudge. Its outline stays. */
export function softShading(surface: Surface, rounds = 6, where: (at: Vec3) => number = () => 1): Surface {
  const { points } = surface
  const beside = neighboursOf(surface)
  const shares = points.map(({ at }) => where(at))
  let normals = points.map(({ normal }) => normal)
  for (let round = 0; round < rounds; round++)
    normals = beside.map((near, i) => {
      const own = normals[i]!
      if (!near.size || !shares[i]) return own
      const even = unit([...near].reduce<Vec3>((sum, j) => add3(sum, normals[j]!), [0, 0, 0]))
      return unit(lerp3(own, even, shares[i]))
    })
  return { ...surface, points: points.map((point, i) => ({ ...point, normal: normals[i]! })) }
}
