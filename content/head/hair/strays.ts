import type { Point3 } from '../vector'
import { leaf } from './HairBuilder'
import type { ClumpOptions, HairBuilder } from './HairBuilder'
import { flow, over } from './skull'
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

/** Fine hair in front of the ears, which hides where the hair ends above the cheek. */
const BESIDE_EARS: [from: Direction, to: Direction, width: number][] = [
  [[64, 42], [61, -22], 34],
] // prettier-ignore

export function addDown(hair: HairBuilder) {
  for (const side of [1, -1])
    for (const [[from, high], [to, low], width] of BESIDE_EARS)
      hair.clump(flow([from * side, high], [to * side, low], [1.5, 3.2, 4.6, 2.8, 1]), {
        width,
        thick: 3,
        steps: 11,
        columns: 2,
        shape: leaf(0.3, 0.45, 2),
      })
}

/**
 * A curl that a girl lets fall before each ear, where hair that is drawn back would leave her cheek bare from the side. It comes
 * out from under the hairline, lies close on her cheek and ends before an earring's hook, which a longer one would cover.
 */
export function addTendrils(hair: HairBuilder) {
  for (const side of [1, -1])
    hair.clump(
      TENDRIL.map(([azimuth, elevation, off]) => over(azimuth * side, elevation, off)),
      { width: 10.5, thick: 1.6, steps: 13, columns: 2, shape: [1.3, 1.2, 1.04, 0.94, 0.78, 0.48, 0], hug: 60 },
    )
}
/** Where it leads on her left, and how far off her skin, mm. */
const TENDRIL: [azimuth: number, elevation: number, off: number][] = [
  [78, -17, -1.5], [79, -23.5, -0.4], [79.5, -30, 0.7], [78.5, -35.5, 0.8], [76, -40, 0.7], [73, -43, 0.5], [70, -44.5, 0.3],
] // prettier-ignore
