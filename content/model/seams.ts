import type { BufferAttribute } from 'three'

/** Both sides of a seam are computed apart: so far from each other, in metres, they are still one place. */
export const HAIR = 0.00002
const CELL = 0.0005

/** For every vertex the first that lies at its place, both as positions in `order`. */
export function firstsAtPlace(position: BufferAttribute, order: number[]): Int32Array {
  const cells = new Map<string, number[]>()
  return Int32Array.from(order, (vertex, i) => {
    const at = [0, 1, 2].map((k) => position.getComponent(vertex, k))
    const near = (way: number) => at.map((x) => Math.floor((x + way * HAIR) / CELL))
    const [low, high] = [near(-1), near(1)]
    const isHere = (other: number) => at.every((x, k) => Math.abs(position.getComponent(order[other]!, k) - x) <= HAIR)
    for (let x = low[0]!; x <= high[0]!; x++)
      for (let y = low[1]!; y <= high[1]!; y++)
        for (let z = low[2]!; z <= high[2]!; z++) {
          const found = cells.get(`${x},${y},${z}`)?.find(isHere)
          if (found !== undefined) return found
        }
    const own = at.map((x) => Math.floor(x / CELL)).join()
    cells.set(own, [...(cells.get(own) ?? []), i])
    return i
  })
}
