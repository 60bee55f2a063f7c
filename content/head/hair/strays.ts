import type { Point3 } from '../vector'
import type { ClumpOptions, HairBuilder } from './HairBuilder'
import { flow } from './skull'
import type { Direction } from './skull'

/** A round lock that stands free and ends in a point: a ribbon would vanish when seen from its edge. */
export function addLock(hair: HairBuilder, guide: Point3[], options: ClumpOptions = {}) {
  hair.clump(guide, {
    width: 30,
    thick: 10,
    tube: true,
    columns: 5,
    steps: 22,
    shape: [0.4, 0.9, 1, 0.85, 0.5, 0],
    ...options,
  })
}

/** From where to where a stray lock runs, and how far its tip stands off the head, mm. Not the same on both sides. */
const STRAYS: [from: Direction, to: Direction, off: number][] = [
  [[70, 56], [92, -16], 30],
  [[-74, 52], [-94, -24], 32],
] // prettier-ignore

/** Locks that leave the mass of the hair and break its outline; without them it looks like a helmet. */
export function addStrays(hair: HairBuilder) {
  for (const [from, to, off] of STRAYS) addLock(hair, flow(from, to, [8, 13, 15, 18, off]), { thick: 7, soft: 2 })
}

/** Fine hair in front of the ears, which hides where the hair ends above the cheek. */
const BESIDE_EARS: [from: Direction, to: Direction, width: number][] = [
  [[58, 40], [70, -42], 30],
  [[72, 36], [82, -36], 34],
] // prettier-ignore

export function addDown(hair: HairBuilder) {
  for (const side of [1, -1])
    for (const [[from, high], [to, low], width] of BESIDE_EARS)
      hair.clump(flow([from * side, high], [to * side, low], [0.5, 1, 1.5, 2.5, 2.5]), {
        width,
        thick: 3,
        steps: 11,
        columns: 2,
        shape: [0.3, 0.8, 1, 1, 0.75, 0],
      })
}
