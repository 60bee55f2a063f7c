import { add, mix, scatter, smooth, triples } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder } from './HairBuilder'
import { addFan, skinOf } from './fan'
import { flow, outward, over } from './skull'
import { addBun } from './tied'

export interface LayerOptions {
  /** How far the tips stand off the head, mm. */
  spread?: number
  /** Turns the tips sideways, degrees. */
  twist?: number
}

/** Layers from the nape up: where each grows and ends at the back, where it begins beside the face, and its height. */
const LAYERS: [from: number, to: number, face: number, off: number][] = [
  [40, -84, 64, 4],
  [64, -30, 54, 9],
  [88, 16, 42, 14],
]

/** Short hair in layers, the upper ones over the lower ones. */
export function addLayers(hair: HairBuilder, { spread = 14, twist = 16 }: LayerOptions) {
  LAYERS.forEach(([from, to, face, off], layer) => {
    const skin = skinOf((across) => {
      const azimuth = mix(face, 360 - face, across)
      const behind = smooth(60, 130, 180 - Math.abs(180 - azimuth))
      // Over her ears the lowest layer is short.
      const tip = mix(Math.max(to, -30 + 14 * layer), to, behind)
      return flow(
        [azimuth - twist * 0.4, from],
        [azimuth + twist * 0.6, tip],
        [off - 4, off, off, off + spread * 0.5],
        9,
      )
    })
    addFan(hair, skin, {
      locks: 15 - layer,
      steps: 16,
      relief: [2, 4, 6, 6],
      taper: 0.45,
      endOf: (lock) => 1 - 0.16 * scatter(lock, layer),
      picture: (_, down) => mix(0.14, 0.66, down),
      shade: (lock) => 0.96 + 0.06 * scatter(lock, layer),
      outward,
    })
  })
}

/** Woolly hair: small balls of curls all over the head. */
export function addWool(hair: HairBuilder) {
  const rows: [elevation: number, count: number, from: number][] = triples([
    84, 3, 0, 52, 8, 0, 24, 9, 44, -6, 8, 66, -34, 6, 84,
  ])
  for (const [elevation, count, from] of rows) {
    for (let i = 0; i < count; i++) {
      // Below the forehead the face stays free.
      const azimuth = from ? mix(from, 360 - from, i / (count - 1)) : (i / count) * 360 + elevation
      addBun(hair, [azimuth, elevation], 25 + 7 * scatter(i, elevation & 7), {
        locks: 6,
        steps: 7,
        columns: 3,
        picture: [0.4, 0.7],
      })
    }
  }
}

/** One lock that never lies down. */
export function addCowlick(hair: HairBuilder, side = 1) {
  const root = over(10 * side, 86, 10)
  const line: Point3[] = [
    root,
    add(root, [2 * side, 30, -2]),
    add(root, [26 * side, 50, 4]),
    add(root, [52 * side, 34, 10]),
  ]
  hair.clump(line, {
    width: 13,
    thick: 4,
    tube: true,
    columns: 6,
    steps: 22,
    picture: [0.3, 0.9],
    shape: [0.8, 1, 0.9, 0.6, 0],
    normal: () => [0, 0, 1],
  })
}
