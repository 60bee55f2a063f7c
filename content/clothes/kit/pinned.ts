import { add3, cross3, dot3, unit } from '../../doll'
import { bareSurface } from '../../doll/body'
import type { Point, Surface, Vec3, Weights } from '../../doll'
import { crossing } from './crossing'
import { draped } from './draped'
import type { Pin } from './draped'

/** All that is sewn on one place shares its weights, by which it is found again. */
const pins = new WeakMap<Weights, Pin>()
export const rememberPin = (weights: Weights, pin: Pin) => void pins.set(weights, pin)
const bows = new WeakSet<Pin>()
/** A bow is sewn there: it is too wide to lie flat. */
export function rememberBow(weights: Weights) {
  const pin = pins.get(weights)
  if (pin) bows.add(pin)
}

/** From so far outside cloth is looked for, and so deep, metres. */
const AHEAD = 0.03
const DEEP = 0.06
/** What is sunk into cloth was sewn so, unless it cuts into a steep place with its edge. */
const STEEP = 0.25
const DEEPEST = 0.005
/** What is thicker does not lean. */
const FLAT = 0.01
/** What is farther away lies on something else. */
const APART = 0.012
/** What is so near another one is sewn on it: a charm on a bow. */
const ON_ANOTHER = 0.015
/** Where it is steeper there is a dent or an edge, on which nothing lies flat. */
const STEEPEST = 0.55
const SUNK = 0.0003

/** Brooches, roses and buttons before her chest lie flat on what they are pinned to. */
export function pinned(surfaces: Surface[]): Surface[] {
  const found = new Map<Pin, Point[]>()
  for (const { points } of surfaces)
    for (const point of points) {
      const pin = pins.get(point.weights)
      if (pin) found.set(pin, [...(found.get(pin) ?? []), point])
    }
  const moved = new Map<Point, Point>()
  for (const [pin, points] of found) {
    const near = [...found.keys()].filter(({ at }) => Math.hypot(at[0] - pin.at[0], at[1] - pin.at[1]) < ON_ANOTHER)
    if (bows.has(pin)) {
      const cloth = [bareSurface(), ...surfaces].map(({ points: all, triangles }) => ({
        points: all,
        triangles: triangles.filter(([corner]) => !near.includes(pins.get(all[corner]!.weights)!)),
      }))
      const lay = draped(pin, points, cloth)
      for (const one of near)
        for (const point of found.get(one)!) moved.set(point, lay(point, one === pin ? undefined : one.at))
      continue
    }
    if (near.length > 1) continue
    const cloth = [bareSurface(), ...surfaces].flatMap(({ points: all, triangles }) =>
      triangles.flatMap((triangle) => {
        const corners = triangle.map((i) => all[i]!) as [Point, Point, Point]
        const isNear = corners.some(({ at }) => Math.hypot(...add3(at, pin.at, -1)) < 0.06)
        return isNear && pins.get(corners[0].weights) !== pin ? [corners.map(({ at }) => at) as [Vec3, Vec3, Vec3]] : []
      }),
    )
    for (const [point, at, normal] of layFlat(pin, points, cloth)) moved.set(point, { ...point, at, normal })
  }
  return surfaces.map(({ points, triangles }) => ({
    points: points.map((point) => moved.get(point) ?? point),
    triangles,
  }))
}

function layFlat({ at, out }: Pin, points: Point[], cloth: [Vec3, Vec3, Vec3][]): [Point, Vec3, Vec3][] {
  const across = unit(cross3([0, 1, 0], out))
  const up = cross3(out, across)
  const places = points.map((point) => {
    const from = add3(point.at, at, -1)
    return { point, x: dot3(from, across), y: dot3(from, up), z: dot3(from, out) }
  })
  const depthAt = (x: number, y: number) =>
    hit(cloth, add3(add3(add3(at, across, x), up, y), out, AHEAD), out, AHEAD + DEEP)
  const depths = places.map(({ z }) => z)
  // It has no points in the middle of its back.
  const back = Math.min(...depths)
  const isFlat = Math.max(...depths) - back < FLAT
  const heights = places.map(({ y }) => y)
  const [low, high] = [Math.min(...heights), Math.max(...heights)]
  const [above, below] = [depthAt(0, high * 0.8), depthAt(0, low * 0.8)]
  if (above === undefined || below === undefined) return []
  const steep = (above - below) / ((high - low) * 0.8)
  const slope = isFlat && Math.abs(steep) < STEEPEST ? steep : 0
  const gapOf = (lean: number) => {
    const gaps = places.flatMap(({ x, y }) => {
      const depth = depthAt(x, y)
      return depth === undefined ? [] : back + lean * y - depth
    })
    return Math.min(...gaps)
  }
  const gap = gapOf(slope)
  const sunk = -gapOf(0)
  if (gap > APART || sunk > (Math.abs(slope) < STEEP ? 0 : DEEPEST)) return []
  const by = gap + SUNK
  const [sin, cos] = [Math.sin(Math.atan(slope)), Math.cos(Math.atan(slope))]
  return places.map(({ point, x, y, z }) => {
    const [b, c] = [y * cos - z * sin, z * cos + y * sin - by]
    const n = point.normal
    const [p, q] = [dot3(n, up), dot3(n, out)]
    const normal = add3(add3(add3([0, 0, 0], across, dot3(n, across)), up, p * cos - q * sin), out, q * cos + p * sin)
    return [point, add3(add3(add3(at, across, x), up, b), out, c), normal]
  })
}

/** How far from the plane of a place the outermost cloth lies, looking inwards. */
function hit(cloth: [Vec3, Vec3, Vec3][], from: Vec3, out: Vec3, reach: number): number | undefined {
  let best: number | undefined
  for (const [a, b, c] of cloth) {
    const far = crossing(a, b, c, from, out)?.far
    if (far === undefined || far > 0 || far < -reach) continue
    if (best === undefined || far > best) best = far
  }
  return best === undefined ? undefined : best + AHEAD
}
