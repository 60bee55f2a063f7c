import { alongArm, ELBOW, SHOULDER, WRIST } from '../skeleton'
import { elbowWay, toArm, weightsAt } from './body'
import { borders, gradient } from './mesh'
import type { Field, Point, Surface, Weights } from './mesh'
import { tidy } from './simplify'
import { mix } from './vector'
import type { Vec3 } from './vector'

const TURN = Math.PI * 2

/** Shares of the way on which an elbow bends: a ring for each like part of its turn, or it would end in corners. */
const ELBOW_ROWS = [-1.7, -1.05, -0.78, -0.58, -0.38, 0, 0.38, 0.58, 0.78, 1.05, 1.7]
/** Metres from the wrist. */
const WRIST_ROWS = [-0.055, -0.035, -0.021, -0.014, -0.008, -0.002, 0.004]

/** Where rings lie between two places down an arm so `thick`, without the first, and at most so far `apart`. */
export function armRows(from: number, to: number, apart: number, thick?: number): number[] {
  const bent = ELBOW_ROWS.map((share) => ELBOW + share * elbowWay(thick))
  const rows = [...bent, ...WRIST_ROWS.map((row) => WRIST + row)]
  const marks = [from, ...rows.filter((row) => row > from + 0.005 && row < to - 0.003), to]
  return marks.slice(1).flatMap((row, i) => {
    const count = Math.ceil((row - marks[i]!) / apart)
    return Array.from({ length: count }, (_, k) => mix(marks[i]!, row, (k + 1) / count))
  })
}

export interface RingOptions {
  from?: number
  /** Where the arm or sleeve ends. */
  to?: number
  columns?: number
  /** Metres from the elbow's middle to the surface. */
  thick?: number
  /** The most metres between two rings. */
  apart?: number
  weigh?: (at: Vec3) => Weights
}

/** Her arms are far from the trunk where rings begin. */
const onArm = (at: Vec3) => Math.abs(at[0]) > 0.142

/** From the middle of her left arm outwards to the surface; angle 0 is outside, a quarter of a turn in front. */
function surfaceAt(field: Field, down: number, angle: number): Vec3 {
  let [low, high] = [0, 0.1]
  for (let i = 0; i < 20; i++) {
    const middle = (low + high) / 2
    if (field(...alongArm(down, Math.cos(angle) * middle, Math.sin(angle) * middle)) < 0) low = middle
    else high = middle
  }
  return alongArm(down, Math.cos(angle) * low, Math.sin(angle) * low)
}

/** A point of a ring: its place in the list, and where it lies round the arm, growing from one to the next. */
interface Place {
  i: number
  angle: number
}

/** Where the net above ends on one limb, as a ring. */
function rimOf(surface: Surface, side: number, { down, angleOf, beside }: Limb): Place[] {
  const indices = new Map(surface.points.map((point, i) => [point, i]))
  const depth = (loop: Point[]) => loop.reduce((sum, { at }) => sum + down(at), 0) / loop.length
  const [rim] = borders(surface)
    .filter((loop) => loop.every(({ at }) => at[0] * side > beside))
    .sort((a, b) => depth(b) - depth(a))
  if (!rim) return []
  const places = rim.map((point) => ({ i: indices.get(point)!, angle: angleOf(point.at) }))
  const turned = places.reduce((sum, { angle }, k) => sum + turnTo(places.at(k - 1)!.angle, angle), 0)
  if (turned < 0) places.reverse()
  const first = places.reduce((best, { angle }, k) => (angle < places[best]!.angle ? k : best), 0)
  let angle = places[first]!.angle
  return [...places.slice(first), ...places.slice(0, first)].map((place) => {
    angle += Math.max(0, turnTo(angle, place.angle))
    return { i: place.i, angle }
  })
}

/** How places on a limb are told: metres down it, the turn round it, and metres from the middle where it begins. */
interface Limb {
  down: (at: Vec3) => number
  angleOf: (at: Vec3) => number
  beside: number
}
const ARM: Limb = {
  down: (at) => toArm(at)[1],
  angleOf: (at) => (Math.atan2(at[2] - SHOULDER[2], toArm(at)[0]) + TURN) % TURN,
  beside: 0.1,
}
/** The middle of a trouser leg. */
const LEG_X = 0.06
const LEG: Limb = {
  down: (at) => -at[1],
  angleOf: (at) => (Math.atan2(at[2], Math.abs(at[0]) - LEG_X) + TURN) % TURN,
  beside: 0,
}
/** Seen from below: where her calf's net begins. */
const CALF: Limb = { ...LEG, down: (at) => at[1] }
const turnTo = (from: number, to: number) => ((((to - from + Math.PI) % TURN) + TURN) % TURN) - Math.PI

/** Triangles between two rings. Round both at once: each step goes on where the next point comes first. */
function join(last: Place[], ring: Place[], face: (a: number, b: number, c: number) => void): void {
  const next = (list: Place[], k: number) => list[k]?.angle ?? TURN + list[0]!.angle
  let [a, b] = [0, 0]
  while (a < last.length || b < ring.length) {
    const [p, q] = [last[a % last.length]!.i, ring[b % ring.length]!.i]
    if (b === ring.length || (a < last.length && next(last, a + 1) <= next(ring, b + 1))) {
      face(p, last[++a % last.length]!.i, q)
    } else face(p, ring[++b % ring.length]!.i, q)
  }
}

/** Both arms of a surface from a place downwards in even rings: an irregular net creases where an elbow bends. */
export function ringArms(surface: Surface, field: Field, options: RingOptions = {}): Surface {
  const { from = 0.135, to = WRIST + 0.004, columns = 18, apart = 0.035, thick, weigh = weightsAt } = options
  const rows = armRows(from, to, apart, thick)
  const above = (i: number) => !onArm(surface.points[i]!.at) || toArm(surface.points[i]!.at)[1] < from
  const upper = tidy({ points: surface.points, triangles: surface.triangles.filter((t) => t.every(above)) })
  if (upper.triangles.length === surface.triangles.length) return surface
  const points = upper.points.slice()
  const triangles = upper.triangles.slice()
  for (const side of [1, -1]) {
    let last = rimOf(upper, side, ARM)
    if (!last.length) continue
    // All turn the same way round: told by its own slope, a needle between two points might face inwards, and be a hole.
    const face = (a: number, b: number, c: number) => triangles.push(side > 0 ? [a, b, c] : [a, c, b])
    for (const row of rows) {
      const ring = Array.from({ length: columns }, (_, k): Place => {
        const angle = (k / columns) * TURN
        const [x, y, z] = surfaceAt(field, row, angle)
        const at: Vec3 = [x * side, y, z]
        return { angle, i: points.push({ at, normal: gradient(field, at), weights: weigh(at) }) - 1 }
      })
      join(last, ring, face)
      last = ring
    }
  }
  return { points, triangles }
}

export interface LegRing {
  y: number
  columns: number
}

/**
 * Trouser legs go on below a surface in even rings: an irregular net has corners where a knee bends, and facets where cloth is
 * gathered.
 */
export function ringLegs(above: Surface, field: Field, rings: LegRing[], weigh = weightsAt): Surface {
  const points = above.points.slice()
  const triangles = above.triangles.slice()
  for (const side of [1, -1]) {
    let last = rimOf(above, side, LEG)
    const face = (a: number, b: number, c: number) => triangles.push(side > 0 ? [a, b, c] : [a, c, b])
    for (const row of rings) {
      const ring = ringOn(points, field, row, side, weigh)
      join(last, ring, face)
      last = ring
    }
  }
  return { points, triangles }
}

/** Adds a ring round a leg to the points. */
function ringOn(
  points: Point[],
  field: Field,
  { y, columns }: LegRing,
  side: number,
  weigh: typeof weightsAt,
): Place[] {
  return Array.from({ length: columns }, (_, k) => {
    const angle = (k / columns) * TURN
    const [out, forward] = [Math.cos(angle), Math.sin(angle)]
    // No further than to the middle: beyond it, the other leg begins.
    let [low, high] = [0, Math.min(0.1, out < 0 ? -LEG_X / out : 1)]
    for (let i = 0; i < 20; i++) {
      const middle = (low + high) / 2
      if (field(LEG_X + out * middle, y, forward * middle) < 0) low = middle
      else high = middle
    }
    const [x, z] = [LEG_X + out * low, forward * low]
    const [nx, ny, nz] = gradient(field, [x, y, z])
    const at: Vec3 = [x * side, y, z]
    return { angle, i: points.push({ at, normal: [nx * side, ny, nz], weights: weigh(at) }) - 1 }
  })
}

/** Heights of the rings round her bare knees, a ring for each like part of their turn. */
const KNEE_ROWS = [0.515, 0.503, 0.492, 0.482, 0.473, 0.465, 0.455, 0.447, 0.438, 0.428, 0.417, 0.405]

/** Both knees of her skin in even rings: an irregular net has corners where they bend. */
export function ringKnees({ points: given, triangles: all }: Surface, field: Field, columns = 18): Surface {
  const [top, low] = [KNEE_ROWS[0]! + 0.003, KNEE_ROWS.at(-1)! - 0.003]
  const part = (where: (at: Vec3) => boolean): Surface => ({
    points: given,
    triangles: all.filter((triangle) => triangle.every((i) => where(given[i]!.at))),
  })
  const [thighs, calves] = [part(([, y]) => y > top), part(([, y]) => y < low)]
  const points = given.slice()
  const triangles = [...thighs.triangles, ...calves.triangles]
  for (const side of [1, -1]) {
    const face = (a: number, b: number, c: number) => triangles.push(side > 0 ? [a, b, c] : [a, c, b])
    let last = rimOf(thighs, side, LEG)
    for (const y of KNEE_ROWS) {
      const ring = ringOn(points, field, { y, columns }, side, weightsAt)
      join(last, ring, face)
      last = ring
    }
    join(last, rimOf(calves, side, CALF), face)
  }
  return tidy({ points, triangles })
}
