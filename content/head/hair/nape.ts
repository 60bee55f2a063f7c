import { Triangle, Vector3 } from 'three'
import { HEAD_SOCKET } from '../../doll/skeleton'
import { underJaw } from '../../doll/throat'
import { nape, toSocket } from '../shape'
import { add, cross, mix, smooth, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder } from './HairBuilder'
import { MIDDLE, hairline, over } from './skull'

/** From behind one ear to the other, and how far apart its lines are, degrees. */
const FROM = 96
const LINES = 42
/** How far below the hairline its rows lie, mm: it begins under the hair. */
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

/** Short fine hair at her nape, where combed hair begins: without it that would end on her skin like a bathing cap. */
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
    const long = mix(0.4, 1, smooth(FROM, 135, 180 - Math.abs(180 - azimuth)))
    return { place, down: add([0, 0, 0], unit(cross(along, out)), long) }
  })
  const net = ROWS.map((far) =>
    lines.map(({ place, down }) => onSkin(toSocket(add(place, down, far)))),
  )
  hair.film(net, (i, j) => [Math.abs(((i / ACROSS) % 2) - 1), PLACES[j]!])
}
