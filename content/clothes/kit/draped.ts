import { add3, cross3, dot3, length3, unit } from '../../doll'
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
const BESIDE = 0.004
const OVER = 0.0009
/** The middle of a bow lies this high over the cloth, and it is stiff: from there it falls away by no more for each metre. */
const MIDDLE = 0.0025
const FALL = 0.3

/** Lays bows on cloth: it goes under all of them, and takes them along. */
export function draped({ at, out }: Pin, over: Surface[]): (point: Point, centre?: Vec3) => Point {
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
  const middle = clothAt(0, 0).far
  return (point, centre = point.at) => {
    const from = add3(centre, at, -1)
    const [x, y] = [dot3(from, across), dot3(from, up)]
    const { far, weights = point.weights } = clothAt(x, y)
    const rise = Math.max(far, middle - FALL * Math.abs(x)) + MIDDLE
    const sunk = centre === point.at ? Math.max(0, far + OVER - dot3(from, out) - rise) : 0
    return { ...point, at: add3(point.at, out, rise + sunk), weights }
  }
}
