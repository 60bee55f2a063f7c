import { Triangle, Vector3 } from 'three'
import { HEAD_SOCKET } from '../../doll/skeleton'
import { underJaw } from '../../doll/throat'
import { nape, toSocket } from '../shape'
import { add, cross, mix, smooth, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder } from './HairBuilder'
import { MIDDLE, hairline, over } from './skull'

/** It begins behind her ear, degrees from her nose, and reaches in so many steps to the other one. */
const FROM = 96
const LINES = 42
/** How far below the hairline its rows lie, mm: the first is under the hair. */
const ROWS = [-7, 1, 8, 14]
/** How far over her skin, metres. */
const HEIGHT = 0.0011
/** Where in its picture they lie. */
const PLACES = [0.97, 0.76, 0.52, 0.28]
/** How many lines one picture of it covers; then it runs back, for a picture that repeats would show its seam. */
const ACROSS = 6

/** The skin of her neck, which reaches up under her hair. */
function skinBelow(): (point: Point3) => Point3 {
  const { points, triangles } = underJaw()
  const corner = (i: number) => new Vector3(...sub(points[i]!.at, HEAD_SOCKET))
  const parts = triangles.map(([a, b, c]) => new Triangle(corner(a), corner(b), corner(c)))
  return (point) => {
    const from = new Vector3(...point)
    const [found, near, out] = [new Vector3(), new Vector3(), new Vector3()]
    let least = Infinity
    for (const part of parts) {
      part.closestPointToPoint(from, found)
      const far = found.distanceToSquared(from)
      if (far >= least) continue
      least = far
      near.copy(found)
      part.getNormal(out)
    }
    return near.addScaledVector(out, HEIGHT).toArray()
  }
}

/** Short fine hair at her nape and temples, where combed hair begins: without it that would end on her skin like a bathing cap. */
export function addNape(hair: HairBuilder) {
  const onSkin = skinBelow()
  const root = (azimuth: number) => nape(over(azimuth, hairline(azimuth), 0))
  const lines = Array.from({ length: LINES + 1 }, (_, i) => {
    const azimuth = mix(FROM, 360 - FROM, i / LINES)
    const at = (degrees: number) => root(degrees > 180 ? degrees - 360 : degrees)
    const [place, along] = [at(azimuth), unit(sub(at(azimuth + 1.5), at(azimuth - 1.5)))]
    // Level at the nape, where her neck runs down.
    const out = unit([place[0], 0.2 * (place[1] - MIDDLE[1]), place[2] - MIDDLE[2]])
    // Below her ears it runs out: it would be a beard.
    const long = mix(0.3, 1, smooth(FROM, 135, 180 - Math.abs(180 - azimuth)))
    return { place, down: add([0, 0, 0], unit(cross(along, out)), long) }
  })
  const net = ROWS.map((far) => lines.map(({ place, down }) => onSkin(toSocket(add(place, down, far)))))
  hair.film(net, placeInPicture)
  for (const side of [1, -1]) addTemple(hair, side)
}

const placeInPicture = (line: number, row: number): [across: number, down: number] => [
  mix(0.08, 0.92, Math.abs(((line / ACROSS) % 2) - 1)),
  PLACES[row]!,
]

/** Before her ear, from under the fringe to its root, and how far over and below the hairline, degrees. */
const TEMPLE = [48, 86] as const
const TEMPLE_LINES = 14
const TEMPLE_ROWS = [3, -0.5, -3, -5.5]
/** How far over her skin, mm. */
const OVER_SKIN = 1.5

function addTemple(hair: HairBuilder, side: number) {
  const net = TEMPLE_ROWS.map((up) =>
    Array.from({ length: TEMPLE_LINES + 1 }, (_, i) => {
      const azimuth = mix(...TEMPLE, i / TEMPLE_LINES)
      // Towards her ear it runs out.
      const long = up > 0 ? 1 : smooth(TEMPLE[1] + 1, 70, azimuth)
      const [x, y, z] = over(azimuth, hairline(azimuth) + up * long, OVER_SKIN)
      return toSocket([x * side, y, z])
    }),
  )
  hair.film(net, placeInPicture)
}
