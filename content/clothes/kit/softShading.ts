import { add3, unit } from '../../doll'
import type { Surface, Vec3 } from '../../doll'

/** Shaded as if it lay evenly: on pale cloth every little dent would be a smudge. Its outline stays. */
export function softShading(surface: Surface, rounds = 6): Surface {
  const { points, triangles } = surface
  const beside = points.map(() => new Set<number>())
  for (const triangle of triangles) for (const i of triangle) for (const j of triangle) beside[i]!.add(j)
  let normals = points.map(({ normal }) => normal)
  for (let round = 0; round < rounds; round++)
    normals = beside.map((near, i) =>
      near.size ? unit([...near].reduce<Vec3>((sum, j) => add3(sum, normals[j]!), [0, 0, 0])) : normals[i]!,
    )
  return { ...surface, points: points.map((point, i) => ({ ...point, normal: normals[i]! })) }
}
