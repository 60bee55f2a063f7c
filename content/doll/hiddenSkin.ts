import { writeMask } from '../../src/engine/3d/files'
import { bareSurface } from './body'
import type { Vec3 } from './shape/vector'

/** Metres a place lies inside a piece of cloth; negative outside. */
export type Cover = (at: Vec3) => number

/** Skin this deep under cloth is never seen. */
const DEPTH = 0.007

/** The triangles of the bare skin that an item covers: `writeModel(root, { hide: hiddenSkin(covers) })`. */
export function hiddenSkin(covers: Cover[]): string | undefined {
  if (!covers.length) return undefined
  const { points, triangles } = bareSurface()
  const under = points.map(({ at }) => covers.some((cover) => cover(at) > DEPTH))
  return writeMask(triangles.map((triangle) => triangle.every((i) => under[i])))
}
