import { Float32BufferAttribute, PlaneGeometry, Uint16BufferAttribute } from 'three'
import type { BufferAttribute } from 'three'
import { expect, test } from 'vitest'
import { boneWeights } from './boneWeights'
import { firstsAtPlace } from './seams'

test('every point keeps its bones, and both sides of a seam add them up alike', () => {
  const { attributes, index } = new PlaneGeometry(1, 1, 9, 6)
  const { position } = attributes as { position: BufferAttribute }
  const count = position.count
  // Five bones, each strongest in its own column, listed from the strongest.
  const shares = Array.from({ length: count }, (_, i) => {
    const near = [0, 1, 2, 3, 4].map((bone) => [bone, Math.max(0, 0.35 - Math.abs(position.getX(i) + 0.5 - bone / 4))])
    const all = near.reduce((sum, [, share]) => sum + share!, 0)
    return near.map(([bone, share]) => [bone!, share! / all] as const).sort((a, b) => b[1] - a[1])
  })
  const numbers = (pick: 0 | 1) => shares.flatMap((list) => list.slice(0, 4).map((one) => one[pick]))
  const skinIndex = new Uint16BufferAttribute(numbers(0), 4)
  const skinWeight = new Float32BufferAttribute(numbers(1), 4)
  // Its last column lies on its first one, as on a closed skirt, with the same bones in another order.
  for (let row = 0; row < 7; row++) {
    const [first, last] = [row * 10, row * 10 + 9]
    position.setXYZ(last, position.getX(first), position.getY(first), position.getZ(first))
    skinIndex.setXYZW(first, 0, 3, 0, 0)
    skinIndex.setXYZW(last, 3, 0, 0, 0)
    skinWeight.setXYZW(first, 0.5, 0.5, 0, 0)
    skinWeight.setXYZW(last, 0.5, 0.5, 0, 0)
  }

  const order = [...new Set(index!.array)]
  const triangles = Array.from(index!.array, (vertex) => order.indexOf(vertex))
  const { joints, weights } = boneWeights(
    { skinIndex, skinWeight },
    order,
    firstsAtPlace(position, order),
    triangles,
    1,
  )
  const stored = (vertex: number) => {
    const at = order.indexOf(vertex) * 4
    return [0, 1, 2, 3].map((k) => [joints[at + k]!, weights[at + k]!] as const)
  }
  for (let vertex = 0; vertex < count; vertex++) {
    const kept = stored(vertex)
    expect(kept.reduce((sum, [, share]) => sum + share, 0)).toBe(255)
    for (let k = 0; k < 4; k++) {
      const bone = skinIndex.getComponent(vertex, k)
      if (skinWeight.getComponent(vertex, k) < 0.01) continue
      const share = kept.find(([joint, weight]) => joint === bone && weight)?.[1] ?? 0
      expect(Math.abs(share / 255 - skinWeight.getComponent(vertex, k))).toBeLessThan(0.01)
    }
  }
  for (let row = 0; row < 7; row++) expect(stored(row * 10 + 9)).toEqual(stored(row * 10))
})
