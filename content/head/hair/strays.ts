import type { Point3 } from '../vector'
import { leaf } from './HairBuilder'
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
 * A fine lock that has slipped out before each ear, where hair that is drawn back would leave her cheek bare from the side.
 * Where only the cap covers her temples, `low`, its root lies lower and deeper, or it would come through.
 */
export function addTendrils(hair: HairBuilder, low: boolean) {
  const [from, high, root] = low ? [80, -18, [-4, 0.7]] : [81, -12, [-1, 1]]
  for (const side of [1, -1])
    hair.clump(flow([from * side, high], [70 * side, -53], [...root, 2.2, 0.8, -1.4]), {
      width: 20,
      thick: 2.4,
      steps: 12,
      columns: 2,
      shape: leaf(0.7, 0.35, 1.8),
    })
}
