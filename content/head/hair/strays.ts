import type { HairBuilder } from './HairBuilder'
import { flow } from './skull'
import type { Direction } from './skull'

/** From where to where a stray lock runs, and how far its tip stands off the head, mm. Not the same on both sides. */
const STRAYS: [from: Direction, to: Direction, off: number][] = [
  [[24, 70], [92, 14], 24],
  [[70, 66], [100, -22], 26],
  [[-32, 70], [-94, 2], 25],
  [[-84, 62], [-98, -26], 24],
  [[160, 66], [128, 6], 24],
  [[-150, 68], [-132, -4], 25],
] // prettier-ignore

/** Thin locks that leave the mass of the hair and break its outline; without them it looks like a helmet. */
export function addStrays(hair: HairBuilder) {
  STRAYS.forEach(([from, to, off], i) => {
    hair.clump(flow(from, to, [13, 17, 19, off]), {
      width: 20 + (i % 3) * 4,
      thick: 4,
      steps: 12,
      tilt: i % 2 ? 1.6 : -1.6,
      shade: 1.03,
      shape: [0.4, 0.8, 1, 0.95, 0.7, 0],
    })
  })
}
