import { add, mix, scatter, smooth, triples } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder } from './HairBuilder'
import { flow, over } from './skull'
import { addBun } from './tied'

export interface TuftOptions {
  /** Rows from the crown down, as elevations where the tips end. */
  rows: number[]
  count?: number
  width?: number
  /** How far the tips stand off the head, mm. */
  spread?: number
  /** Turns the tips sideways, degrees. */
  twist?: number
}

/** Short hair: rows of tufts like feathers, the upper ones over the lower ones. */
export function addTufts(hair: HairBuilder, { rows, count = 15, width = 40, spread = 14, twist = 16 }: TuftOptions) {
  ;[...rows].reverse().forEach((end, row) => {
    const top = rows.length - 1 - row
    for (let i = 0; i < count; i++) {
      const chance = scatter(i, row)
      const azimuth = ((i + (row % 2) / 2) / count) * 360 - 180
      // The face stays free; the fringe lies there.
      if (end < 50 && Math.abs(azimuth) < (end < 20 ? 62 : 38)) continue
      const from = mix(89, end + 34, top / rows.length)
      const tip = end - 8 * chance
      // In front the fringe meets them at its own height.
      const high = mix(13, 8 + row * 4, smooth(30, 80, Math.abs(azimuth)))
      const stand = spread * smooth(20, 80, Math.abs(azimuth))
      const guide = flow(
        [azimuth - twist * 0.4, from],
        [azimuth + twist * (chance + 0.3), tip],
        [high - 4, high + 3, high + 3, high + stand * (0.4 + 0.6 * chance)],
        7,
      )
      hair.clump(guide, {
        width,
        thick: 7,
        steps: 18,
        picture: [0.14, 0.66],
        tilt: 2,
        own: 0.75,
        shade: 0.96 + 0.06 * chance,
        shape: [0.35, 0.9, 1.05, 1, 0.75, 0],
      })
    }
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
