import { add, blend, clamp, cross, curveAt, dot, mix, pairs, scatter, smooth, spline, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import { UNDER_CROWN } from './HairBuilder'
import type { HairBuilder, Swing } from './HairBuilder'
import { MIDDLE, RADIANS, directionOf, flow, hairline, outward, over } from './skull'
import type { Direction } from './skull'
import { addLock } from './strays'

/**
 * Hair combed from the hairline to a tie; with `side` only that half of the head, and from the parting in the middle.
 */
export function addCombed(hair: HairBuilder, to: Direction, { side = 0, width = 36 } = {}) {
  if (side) {
    for (let i = 0; i < 12; i++) {
      const guide = combedUp([side * 0.5, mix(42, 236, i / 11)], to, [4, 9, 12, 10, 5])
      // Their square ends lie beyond the line in which they meet their twins.
      const [root, next] = guide as [Point3, Point3]
      guide.unshift(add(root, sub(root, next), 2))
      hair.clump(guide, {
        width: 44,
        below: UNDER_CROWN,
        thick: 3,
        steps: 18,
        tilt: 4 * side,
        hug: 60,
        normal: round,
        shape: [1, 1, 0.95, 0.75, 0.5, 0.25],
        twin: [side, i],
      })
    }
  }
  const roots = side ? rootsBeside(to) : rootsAround(to)
  for (const [i, root] of roots.entries()) {
    if (side && root[0] * side <= 0) continue
    const guide = (side ? combedUp : flow)(root, to, [0.8, 7, 11, 10, 5])
    hair.clump(guide, {
      width,
      below: UNDER_CROWN,
      thick: 4,
      steps: 20,
      tilt: 4 * (side || 1),
      normal: round,
      // Roots under the fringe come out from there at their full width.
      shape: [Math.abs(root[0]) < 58 ? 0.35 : 0, 0.8, 1.05, 0.85, 0.55, 0.32],
      twin: side ? [side, side > 0 ? i : roots.length - 1 - i] : undefined,
    })
  }
}

/** Out of the middle of the skull; at the nape hair turns in with it. */
const round = (point: Point3) => unit(sub(point, MIDDLE))

/** The shortest way, but from the nape first up: under the head it would come out beside the neck. */
function combedUp(from: Direction, to: Direction, off: number[]): Point3[] {
  const side = Math.sign(to[0])
  const [azimuth, elevation] = from[1] > 90 ? [180 * side - from[0], 180 - from[1]] : from
  const low = smooth(0, -50, elevation) * smooth(90, 130, Math.abs(azimuth))
  return flow(from, to, off).map((point, i, { length }) => {
    const t = i / (length - 1)
    return blend(point, over(mix(azimuth, to[0], t), mix(elevation, to[1], t), curveAt(off, t)), low)
  })
}

/** How far over the hairline combed locks begin, degrees. */
const OVER_LINE = 5

/** Places on the hairline from which locks come to a direction from all sides alike, so that none leaves a gap. */
function rootsAround(to: Direction, count = 28): Direction[] {
  const pole = directionOf(to)
  const x = unit(cross(pole, [0, 0, 1]))
  const y = cross(pole, x)
  return Array.from({ length: count }, (_, i) => {
    const angle = ((i + 0.5) / count) * Math.PI * 2
    const away = add(add([0, 0, 0], x, Math.cos(angle)), y, Math.sin(angle))
    for (let far = 0.1; ; far += 0.01) {
      const [px, py, pz] = add(add([0, 0, 0], pole, Math.cos(far)), away, Math.sin(far))
      const [azimuth, elevation] = [Math.atan2(px, pz) / RADIANS, Math.asin(py) / RADIANS]
      if (elevation < hairline(azimuth) + OVER_LINE || far > 3) return [azimuth, elevation]
    }
  })
}

/** The same for a tie at the side of her head; there the length of the hairline counts too, which runs towards it. */
function rootsBeside(to: Direction, count = 26): Direction[] {
  const pole = directionOf(to)
  const rootAt = (azimuth: number) => directionOf([azimuth, hairline(azimuth)])
  const between = (a: Point3, b: Point3) => Math.acos(clamp(dot(unit(a), unit(b)), -1, 1))
  const needs = [0]
  for (let azimuth = -179; azimuth <= 180; azimuth++) {
    const [last, root] = [rootAt(azimuth - 1), rootAt(azimuth)]
    const need = between(cross(pole, last), cross(pole, root)) + 3 * between(last, root)
    needs.push(needs.at(-1)! + need)
  }
  return Array.from({ length: count }, (_, i) => {
    const azimuth = needs.findIndex((need) => need >= (needs.at(-1)! * (i + 0.5)) / count) - 180
    return [azimuth, hairline(azimuth) + OVER_LINE]
  })
}

/** Hair that falls from the parting and is gathered low at a direction. */
export function addGathered(hair: HairBuilder, to: Direction, { count = 9, width = 40, part = -4, only = 0 } = {}) {
  for (const side of [1, -1]) {
    if (only && side !== only) continue
    for (let i = 0; i < count; i++) {
      const k = i / (count - 1)
      const bend: Direction = [mix(58, 176, k) * side, mix(-2, 10, k)]
      const fall = flow([part + side * 4, mix(62, 108, k ** 0.8)], bend, [5, 11, 13, 11])
      const guide = [...fall, ...flow(bend, to, [11, 11, 9, 7]).slice(1)]
      // Those that go round the whole head spread farther.
      const far = !only && i > 0 && side * to[0] < 0
      hair.clump(guide, {
        width: far ? width * 1.35 : width,
        thick: 6,
        steps: 30,
        tilt: 2 * side,
        own: 0.7,
        shape: [0.3, 0.85, 1, 1, 0.9, 0.65, 0.35],
      })
    }
  }
}

/** Two directions along the head at a point over it, and the way out. */
function frameAt(azimuth: number, elevation: number): [out: Point3, x: Point3, y: Point3] {
  const out = unit(sub(over(azimuth, elevation, 10), over(azimuth, elevation, 0)))
  const x = unit(cross([0, 0.2, 1], out))
  return [out, x, cross(out, x)]
}

/** A lock wound round a tail. */
function addTie(hair: HairBuilder, centre: Point3, along: Point3, size: number, swing: Swing) {
  const x = unit(cross(along, [0.1, 0.2, 1]))
  const y = cross(along, x)
  const guide = Array.from({ length: 17 }, (_, i) => {
    const angle = (i / 16) * 6.4
    return add(add(centre, x, Math.cos(angle) * size), y, Math.sin(angle) * size)
  })
  hair.clump(guide, {
    width: size * 0.95,
    thick: size * 0.32,
    tube: true,
    columns: 8,
    steps: 20,
    picture: [0.5, 0.56],
    shape: [1, 1],
    swing,
    normal: (point) => unit(sub(point, centre)),
  })
}

/** How far towards the middle of a bend a lock may lie, as a share of the way. */
const ROOM_IN_BEND = 0.6

/** Where a tail is tied, as a share of its length. */
const TIE = 0.035

export interface TailOptions {
  /** At its fullest, mm. */
  radius?: number
  locks?: number
  steps?: number
  wave?: number
  turns?: number
  /** A direction across the tail. */
  across?: Point3
}

/** Locks round a centre line from the tie to the tip. */
export function addTail(hair: HairBuilder, name: string, path: Point3[], options: TailOptions = {}) {
  const { radius = 26, locks = 9, steps = 32, wave = 0, turns = 2, across = [0, 0, 1] } = options
  const centre = (t: number) => spline(path, t)
  const heading = (t: number) => unit(sub(centre(Math.min(1, t + 0.02)), centre(Math.max(0, t - 0.02))))
  /** Towards the middle of the bend at t, as long as one over its radius. */
  const bendAt = (t: number): Point3 => {
    const [before, after] = [Math.max(0, t - 0.04), Math.min(1, t + 0.04)]
    return add([0, 0, 0], sub(heading(after), heading(before)), 1 / Math.hypot(...sub(centre(after), centre(before))))
  }
  const chain = hair.chain(name, [0.08, 0.27, 0.46, 0.65, 0.84].map(centre))
  addTie(hair, centre(TIE), heading(TIE), radius * 0.4 + 5, [[chain, 1]])
  for (let i = 0; i < locks + 3; i++) {
    const inner = i >= locks
    const angle = (i / locks) * Math.PI * 2
    const reach = inner ? radius * 0.45 : radius
    const end = inner ? 0.9 : 0.72 + 0.28 * scatter(i)
    const around = (t: number, k: number) => {
      const along = heading(t)
      const y = unit(cross(along, across))
      const x = cross(y, along)
      const out = add(add([0, 0, 0], x, Math.cos(angle) * k), y, Math.sin(angle) * k)
      // Inside a bend locks lie closer to the line than its middle is, or they would fold back.
      const bent = bendAt(t)
      const inward = Math.max(0, dot(out, bent)) / ROOM_IN_BEND
      const back = inward - inward / Math.cbrt(1 + inward ** 3)
      return add(add(centre(t), out), bent, (-back * ROOM_IN_BEND) / (dot(bent, bent) || 1))
    }
    // All locks lie on one spindle, however long they are; short ones lift their tips off it.
    const fat = (t: number) => curveAt([0.36, 0.88, 1.16, 1.2, 1.06, 0.8, 0.36], t)
    const guide = Array.from({ length: 15 }, (_, j) => {
      const t = (j / 14) * end
      return around(t, reach * (fat(t) + (inner ? 0 : smooth(10, 14, j) * (i % 2 ? 0.7 : 0.25))))
    })
    const bend = ([x, y, z]: Point3, t: number): Point3 => {
      const strength = wave * smooth(0.1, 0.5, t)
      const phase = t * end * turns * Math.PI * 2
      return [x + strength * Math.sin(phase), y, z + strength * Math.cos(phase)]
    }
    hair.clump(guide, {
      width: ((radius * 10.4) / Math.max(7, locks)) * (inner ? 0.7 : 1),
      thick: 5.5,
      steps,
      columns: inner ? 2 : 4,
      bend,
      own: 0.9,
      hug: radius * 1.6,
      picture: [0.2, 1],
      tilt: inner ? 0 : radius * 0.17,
      shade: inner ? 0.86 : 0.97 + 0.05 * scatter(i, 2),
      swing: [[chain, 1]],
      shape: [0.4, 0.95, 1.15, 1.2, 1.05, 0.66, 0],
      normal: (point, t) => unit(sub(point, bend(centre(t * end), t))),
    })
  }
}

/** A ball of locks that turn from its outer pole down to the head. */
export function addBun(
  hair: HairBuilder,
  [azimuth, elevation]: Direction,
  size = 30,
  { locks = 11, steps = 18, columns = 4, picture = [0.16, 0.5] as [number, number] } = {},
) {
  const centre = over(azimuth, elevation, size * 0.62)
  const [out, x, y] = frameAt(azimuth, elevation)
  for (let i = 0; i < locks; i++) {
    const guide = Array.from({ length: 8 }, (_, k) => {
      const t = k / 7
      const down = mix(0.06, 2.3, t)
      const angle = (i / locks) * Math.PI * 2 + t * 1.9
      const wide = Math.sin(down) * size
      const place = add(add(centre, x, Math.cos(angle) * wide), y, Math.sin(angle) * wide)
      return add(place, out, Math.cos(down) * size * 0.86)
    })
    const normal = (point: Point3) => unit(sub(point, centre))
    hair.clump(guide, {
      width: (size * 10.4) / locks,
      thick: size * 0.14,
      steps,
      columns,
      hug: size * 1.3,
      tilt: size * 0.07,
      own: 0.7,
      picture,
      shape: [0.12, 0.62, 0.98, 1, 0.9, 0.7],
      normal,
    })
  }
}

/** A ring of hair that stands on the crown and leans to one side. */
export function addLoop(hair: HairBuilder, side: number) {
  const root = over(120 * side, 72, 4)
  const ring = pairs([0, 0, -8, 40, 10, 84, 50, 98, 76, 68, 58, 26, 14, -6])
  const guide = ring.map(([x, y]) => add(root, [x * side, y, -y * 0.15]))
  const shape = [0.7, 0.9, 1, 1, 0.9, 0.7]
  addLock(hair, guide, {
    width: 25,
    thick: 13,
    columns: 6,
    steps: 38,
    picture: [0.1, 0.55],
    shape,
    normal: () => [0, 0, 1],
  })
}

/** Three strands woven round a path, with a tuft at its end. */
export function addBraid(hair: HairBuilder, name: string, path: Point3[], { size = 15, weaves = 5 } = {}) {
  const joints = [0.05, 0.25, 0.45, 0.65, 0.85].map((t) => spline(path, t))
  const chains: [number, number][] = [[hair.chain(name, joints), 1]]
  const frame = (t: number): [Point3, Point3] => {
    const along = unit(sub(spline(path, Math.min(1, t + 0.02)), spline(path, Math.max(0, t - 0.02))))
    const x = unit(cross(along, outward(spline(path, t))))
    return [x, cross(x, along)]
  }
  for (let strand = 0; strand < 3; strand++) {
    const guide = Array.from({ length: 46 }, (_, i) => {
      const t = i / 45
      const angle = t * weaves * Math.PI * 2 + (strand * Math.PI * 2) / 3
      const [x, y] = frame(t)
      const wide = size * mix(1, 0.6, t)
      return add(add(spline(path, t), x, Math.sin(angle) * wide * 0.85), y, Math.sin(2 * angle) * wide * 0.42)
    })
    const normal = (_: Point3, t: number) => frame(t)[1]
    hair.clump(guide, {
      width: size * 1.5,
      thick: size * 0.62,
      tube: true,
      columns: 6,
      steps: Math.round(weaves * 16),
      picture: [0.5, 0.95],
      swing: chains,
      shape: [0.7, 1, 1, 0.95, 0.85, 0.7, 0.5],
      normal,
    })
  }
  const end = path[path.length - 1]!
  const along = unit(sub(end, path[path.length - 2]!))
  for (let i = 0; i < 5; i++) {
    const apart: Point3 = [Math.cos(i * 1.26), 0, Math.sin(i * 1.26)]
    const guide = [end, add(add(end, along, 22), apart, 12), add(add(end, apart, 8), along, 58 + 8 * (i % 3))]
    hair.clump(guide, { width: 24, thick: 6, steps: 8, picture: [0.8, 1], swing: chains, shape: [0.3, 1, 0.8, 0] })
  }
}
