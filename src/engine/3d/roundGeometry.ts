import { BufferAttribute, BufferGeometry } from 'three'
import type { PointNumbers, RoundShape } from './rounding'

/** What `rounding` wants to know of a geometry's points. */
export const pointsOf = ({ attributes }: BufferGeometry): RoundShape['points'] =>
  Object.fromEntries(
    Object.entries(attributes).map(([name, { array, itemSize }]) => [name, { array, size: itemSize } as PointNumbers]),
  )

/** What `rounding` has made of a geometry, still without groups: each of its triangles has become four. */
export function geometryOf({ points, corners }: RoundShape, { attributes }: BufferGeometry): BufferGeometry {
  const finer = new BufferGeometry()
  for (const [name, { normalized }] of Object.entries(attributes)) {
    const { array, size } = points[name]!
    finer.setAttribute(name, new BufferAttribute(array, size, normalized))
  }
  finer.setIndex(new BufferAttribute(corners, 1))
  return finer
}
