import type { Object3D } from 'three'

/**
 * Brings a node's matrix in the room up to date; that of its parent must be. The library would work out the matrix
 * within the parent first, and multiply it with all sixteen numbers, of which four never change.
 */
export function place(node: Object3D): void {
  const { parent, position, scale } = node
  const { x, y, z, w } = node.quaternion
  const to = node.matrixWorld.elements
  const sx = scale.x
  const sy = scale.y
  const sz = scale.z
  const a0 = (1 - 2 * (y * y + z * z)) * sx
  const a1 = 2 * (x * y + w * z) * sx
  const a2 = 2 * (x * z - w * y) * sx
  const b0 = 2 * (x * y - w * z) * sy
  const b1 = (1 - 2 * (x * x + z * z)) * sy
  const b2 = 2 * (y * z + w * x) * sy
  const c0 = 2 * (x * z + w * y) * sz
  const c1 = 2 * (y * z - w * x) * sz
  const c2 = (1 - 2 * (x * x + y * y)) * sz
  const px = position.x
  const py = position.y
  const pz = position.z
  if (!parent) {
    node.matrixWorld.set(a0, b0, c0, px, a1, b1, c1, py, a2, b2, c2, pz, 0, 0, 0, 1)
    return
  }
  const from = parent.matrixWorld.elements
  const m0 = from[0]
  const m1 = from[1]
  const m2 = from[2]
  const m4 = from[4]
  const m5 = from[5]
  const m6 = from[6]
  const m8 = from[8]
  const m9 = from[9]
  const m10 = from[10]
  to[0] = m0 * a0 + m4 * a1 + m8 * a2
  to[1] = m1 * a0 + m5 * a1 + m9 * a2
  to[2] = m2 * a0 + m6 * a1 + m10 * a2
  to[4] = m0 * b0 + m4 * b1 + m8 * b2
  to[5] = m1 * b0 + m5 * b1 + m9 * b2
  to[6] = m2 * b0 + m6 * b1 + m10 * b2
  to[8] = m0 * c0 + m4 * c1 + m8 * c2
  to[9] = m1 * c0 + m5 * c1 + m9 * c2
  to[10] = m2 * c0 + m6 * c1 + m10 * c2
  to[12] = m0 * px + m4 * py + m8 * pz + from[12]
  to[13] = m1 * px + m5 * py + m9 * pz + from[13]
  to[14] = m2 * px + m6 * py + m10 * pz + from[14]
}

/** The same for a node whose parents may have moved as well. */
export function placeWithParents(node: Object3D): void {
  if (node.parent) placeWithParents(node.parent)
  place(node)
}
