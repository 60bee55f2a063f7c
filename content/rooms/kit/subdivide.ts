/*
 * Refines an indexed mesh in rounds: `subdivide` finds or makes the middles of long edges, `split`
 * cuts each triangle according to how many of its edges have one, and the new index feeds the next
 * round. The input stays as it is, since the work happens on copies of its attributes.
 */
import { BufferGeometry, Float32BufferAttribute } from 'three'

/**
 * Splits every edge longer than `longest` at its middle until none is left, so that each surface has enough corners to
 * hold soft light. The edge alone decides: neighbours split alike and no cracks open.
 */
export function subdivide(mesh: BufferGeometry, longest: number): BufferGeometry {
  const attributes = Object.entries(mesh.attributes).map(([name, { array, itemSize }]) => ({
    name,
    data: Array.from(array),
    size: itemSize,
  }))
  const places = attributes.find(({ name }) => name === 'position')!.data
  let index = Array.from(mesh.index!.array)
  // A round halves what is too long: with `longest` 0.2, an edge of 1 goes to 0.5, 0.25 and 0.125.
  // Seven rounds cover edges up to 128 times `longest`; longer ones stay too long.
  for (let round = 0; round < 7; round++) {
    const middles = new Map<string, number>()
    const middle = (a: number, b: number): number => {
      const [p, q] = [a * 3, b * 3]
      const length = Math.hypot(places[p] - places[q], places[p + 1] - places[q + 1], places[p + 2] - places[q + 2])
      if (length <= longest) return -1
      // The two triangles beside an edge name its ends in opposite order; one key lets them share
      // the new vertex.
      const key = a < b ? `${a} ${b}` : `${b} ${a}`
      let vertex = middles.get(key)
      if (vertex === undefined) {
        // The number must be taken before the loop below, because `places` is itself one of the
        // arrays that grow there.
        middles.set(key, (vertex = places.length / 3))
        for (const { data, size } of attributes)
          for (let k = 0; k < size; k++) data.push((data[a * size + k] + data[b * size + k]) / 2)
      }
      return vertex
    }
    const next: number[] = []
    for (let i = 0; i < index.length; i += 3) {
      const corners = index.slice(i, i + 3)
      // Entry k belongs to the edge from corner k to the next, an order that `split` relies on.
      const halves = corners.map((corner, k) => middle(corner, corners[(k + 1) % 3]))
      next.push(...split(corners, halves))
    }
    index = next
    if (!middles.size) break
  }
  const out = new BufferGeometry()
  for (const { name, data, size } of attributes) out.setAttribute(name, new Float32BufferAttribute(data, size))
  return out.setIndex(index)
}

/** The triangles of one triangle whose edges have a middle (or -1). */
function split(corners: number[], halves: number[]): number[] {
  const count = halves.filter((half) => half >= 0).length
  if (count === 0) return corners
  const [a, b, c] = corners
  if (count === 3) {
    const [ab, bc, ca] = halves
    return [a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca]
  }
  if (count === 1) {
    // Turning the triangle until the cut edge comes first leaves one case instead of three and
    // keeps the winding.
    const k = halves.findIndex((half) => half >= 0)
    const [start, end, top] = [0, 1, 2].map((i) => corners[(k + i) % 3])
    return [start, halves[k], top, halves[k], end, top]
  }
  // Here the uncut edge comes first; `right` and `left` lie on the two sides that rise from it to
  // `top`. The new diagonal may still be too long, which the next round settles.
  const k = halves.findIndex((half) => half < 0)
  const [start, end, top] = [0, 1, 2].map((i) => corners[(k + i) % 3])
  const [right, left] = [halves[(k + 1) % 3], halves[(k + 2) % 3]]
  return [start, end, right, start, right, left, left, right, top]
}
