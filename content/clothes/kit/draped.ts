import { add3, clamp, cross3, dot3, length3, smooth, unit } from '../../doll'
import type { Point, Surface, Vec3, Weights } from '../../doll'
import { outermost } from './laid'

/** A place on her chest, and the way out of it. */
export interface Pin {
  at: Vec3
  out: Vec3
}

/** How far before and behind a pin cloth is looked for, and how far round it. */
const REACH = 0.04
const ROUND = 0.09
/** So far beside a point cloth must not come through either. */
const BESIDE = 0.003
const OVER = 0.001
/** Its tails lie so much higher. */
const TAIL = 0.001
/** How much a bow bends round her, and how steeply it leans. */
const MOST_BENT = 7
const MOST_STEEP = 0.45

/** Lays a bow on cloth: all of that goes under it, and takes it along. What is sewn on the bow comes with it. */
export function draped({ at, out }: Pin, bow: Point[], over: Surface[]): (point: Point, centre?: Vec3) => Point {
  const near = over.map(({ points, triangles }) => ({
    points,
    triangles: triangles.filter((corners) => length3(add3(points[corners[0]]!.at, at, -1)) < ROUND),
  }))
  const hit = outermost(near, REACH)
  const across = unit(cross3([0, 1, 0], out))
  const up = cross3(out, across)
  const known = new Map<string, { far: number; weights?: Weights }>()
  const clothAt = (x: number, y: number) => {
    const key = `${Math.round(x * 4000)} ${Math.round(y * 4000)}`
    let found = known.get(key)
    if (!found) {
      const from = add3(add3(at, across, x), up, y)
      const hits = [-BESIDE, 0, BESIDE].flatMap((a) =>
        [-BESIDE, 0, BESIDE].map((b) => hit(add3(add3(from, across, a), up, b), out)),
      )
      found = { far: Math.max(-REACH, ...hits.map((one) => one?.far ?? -REACH)), weights: hits[4]?.weights }
      known.set(key, found)
    }
    return found
  }
  const placeOf = (point: Vec3) => {
    const from = add3(point, at, -1)
    return { x: dot3(from, across), y: dot3(from, up) }
  }
  const places = bow.map((point) => placeOf(point.at))
  const wide = Math.max(...places.map(({ x }) => x))
  const high = Math.max(...places.map(({ y }) => y))
  // One smooth curve for all of it: each edge of cloth below it would crumple it.
  const aside = (clothAt(wide, 0).far + clothAt(-wide, 0).far) / 2 - clothAt(0, 0).far
  const bent = clamp(aside / wide ** 2, -MOST_BENT, 0)
  const steep = clamp((clothAt(0, high).far - clothAt(0, -high).far) / (2 * high), -MOST_STEEP, MOST_STEEP)
  const curveAt = (x: number, y: number) => bent * x * x + steep * Math.max(y, -high)
  const loops = places.filter(({ y }) => y > -high)
  const lift = Math.max(...loops.map(({ x, y }) => clothAt(x, y).far - curveAt(x, y)))
  return (point, centre = point.at) => {
    const { x, y } = placeOf(centre)
    const { far, weights = point.weights } = clothAt(x, y)
    const rise = lift + curveAt(x, y) + OVER
    // Its back and its tails lie on the cloth: standing off it, these are threads to who looks from beside her.
    const toCloth = far + OVER - dot3(add3(point.at, at, -1), out) - rise
    const isTail = far > -REACH ? smooth(-0.4 * high, -1.1 * high, y) : 0
    const sunk = centre === point.at ? Math.max(toCloth, Math.min(0, toCloth + TAIL) * isTail) : 0
    return { ...point, at: add3(point.at, out, rise + sunk), weights }
  }
}
