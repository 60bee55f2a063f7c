import type { BufferAttribute } from 'three'
import { neighbours } from '../../src/engine/3d/files/vertexFilter'

/**
 * Bones and weights as they are stored. A bone keeps the place among the four that it has at the neighbour from which
 * the packing guesses, so that only what really changes along the surface takes room. `order` has the vertices as the
 * triangles first use them.
 */
export function boneWeights(
  { skinIndex, skinWeight }: Record<string, BufferAttribute>,
  order: number[],
  firsts: Int32Array,
  triangles: number[],
  step: number,
) {
  const weights = new Uint8Array(order.length * 4)
  const joints = new Uint8Array(order.length * 4)
  const guesses = neighbours(triangles, order.length)
  order.forEach((vertex, q) => {
    const at = q * 4
    const shares = sharesOf(skinIndex!, skinWeight!, vertex, step)
    // Two sides of a seam add up the same bones in the same order, or a hair's breadth opens between them.
    const twin = firsts[q]! * 4
    // A place among the four may be free and still name a bone.
    const isAlike = (k: number) =>
      !weights[twin + k] || Math.abs((shares.get(joints[twin + k]!) ?? 0) - weights[twin + k]!) <= step
    if (twin < at && [0, 1, 2, 3].every(isAlike)) {
      joints.copyWithin(at, twin, twin + 4)
      weights.copyWithin(at, twin, twin + 4)
      return
    }
    const beside = guesses[q * 3]! * 4
    const free = [0, 1, 2, 3].filter((k) => {
      if (beside < 0) return true
      const bone = (joints[at + k] = joints[beside + k]!)
      const share = shares.get(bone)
      if (share === undefined) return true
      weights[at + k] = share
      return !shares.delete(bone)
    })
    // A new bone takes the place of one that is no longer there.
    if (beside >= 0) free.sort((a, b) => weights[beside + a]! - weights[beside + b]!)
    for (const [bone, share] of shares) {
      const k = free.shift()!
      joints[at + k] = bone
      weights[at + k] = share
    }
  })
  return { joints, weights }
}

/** What each bone gets of 255, in whole steps but for the strongest. */
function sharesOf(skinIndex: BufferAttribute, skinWeight: BufferAttribute, vertex: number, step: number) {
  const shares = new Map<number, number>()
  let left = 255
  for (let k = 3; k >= 0; k--) {
    // The last step goes beyond a byte, and would leave the whole weight to the first bone.
    const share = k ? Math.min(left, Math.round((skinWeight.getComponent(vertex, k) * 255) / step) * step) : left
    left -= share
    const bone = skinIndex.getComponent(vertex, k)
    if (share) shares.set(bone, (shares.get(bone) ?? 0) + share)
  }
  return shares
}
