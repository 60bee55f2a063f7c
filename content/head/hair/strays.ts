import { sub, unit } from '../vector'
import type { Point3 } from '../vector'
import type { ClumpOptions, HairBuilder } from './HairBuilder'
import { MIDDLE, flow, hairline } from './skull'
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
  [[50, 44], [62, -31], 25],
  [[62, 40], [73, -45], 27],
  [[74, 36], [85, -44], 27],
] // prettier-ignore

export function addDown(hair: HairBuilder) {
  for (const side of [1, -1])
    for (const [[from, high], [to, low], width] of BESIDE_EARS)
      hair.clump(flow([from * side, high], [to * side, low], [1.5, 2.1, 4.5, 4.5, 2.5]), {
        width,
        thick: 3,
        steps: 11,
        columns: 2,
        shape: [0.3, 0.8, 1, 1, 0.8, 0.4, 0],
      })
}

/** A few fine hairs at her nape that are too short for a tie: from where behind, to which direction. */
const AT_NAPE: [from: number, to: Direction][] = [
  [172, [164, -81]], [163, [150, -79.8]],
  [-176, [-174, -80.4]], [-150, [-139, -79.8]], [-144, [-131, -77.6]],
] // prettier-ignore

export function addWisps(hair: HairBuilder) {
  for (const [from, to] of AT_NAPE)
    hair.clump(flow([from, hairline(from) + 3], to, [-0.5, 1, 1], 4), {
      width: 4,
      thick: 0.3,
      steps: 6,
      columns: 1,
      picture: [0.5, 0.55],
      shape: [1, 0.9, 0.7, 0.4, 0],
      normal: (point) => unit(sub(point, MIDDLE)),
    })
}
