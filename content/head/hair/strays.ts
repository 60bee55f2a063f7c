import { add, mix, smooth, spline, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import { leaf } from './HairBuilder'
import type { ClumpOptions, HairBuilder } from './HairBuilder'
import { MIDDLE, flow, hairline, outward, over } from './skull'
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
 * A curl that a girl lets fall before each ear, where hair that is drawn back would leave her cheek bare from the side. It grows
 * out of the whole hairline there, in one curve from the lock beside her face, lies close on her cheek and ends before an
 * earring's hook, which a longer one would cover. Beside loose hair it is as dark as the shade out of which it comes.
 */
export function addTendrils(hair: HairBuilder, loose = false) {
  const [columns, rows] = [4, 12]
  for (const side of [1, -1])
    hair.sheet(columns, rows, (column, row) => {
      const [front, back] = TENDRIL.map((edge) => spline(edge, row / rows)) as [Direction, Direction]
      const across = column / columns
      const [azimuth, elevation] = [mix(front[0], back[0], across), mix(front[1], back[1], across)]
      // It comes out from under the hair that is drawn over it, and is as light as that.
      const above = elevation - hairline(azimuth)
      // Flat, it would be a thread over her ear from in front.
      const round = 4 * across * (1 - across) * FULL * smooth(3, -5, above) * (1 - (row / rows) ** 3)
      const off = mix(0.6, -1.5, smooth(-1, 5, above)) + round
      const point = over(azimuth * side, elevation, off)
      return {
        point,
        // As light as what it comes out from: turned down like her cheek, it would be stuck on.
        normal: loose ? outward(point) : unit(add(unit(sub(point, MIDDLE)), outward(point), 0.5)),
        across,
        down: Math.min(loose ? 1 : 0.5, hair.pictureHeight(point[1])),
        shade: loose ? mix(0.93, 1, row / rows) : 1,
        swing: [],
      }
    })
}
/** How far its middle stands off her cheek, mm. */
const FULL = 4.5
/** Its edges on her left, from under the hair to its tip. */
const TENDRIL: Direction[][] = [
  [[58, -9], [62.5, -18.5], [67.5, -26], [71.3, -30.5], [72.9, -34.8], [72.3, -38.6], [70, -41.8]],
  [[92, -21], [87.6, -26.8], [84.1, -30.9], [81.5, -34.4], [78.5, -37.6], [74.6, -40.3], [70, -41.8]],
] // prettier-ignore
