import { ARM_TURN, FINGERS, inHand, WRIST } from '../skeleton'
import type { Finger } from '../skeleton'
import { arm, cone, curve, melt, toArm } from './body'
import { gradient, grid, join } from './mesh'
import type { Field, Surface } from './mesh'
import { add3, clamp, cross3, dot3, length3, lerp3, mix, smooth, unit } from './vector'
import type { Vec3 } from './vector'

/** Hands in their own frame: x out of the back, y up the arm, z towards the thumb. */

const HAND = 'Bip001_L_Hand'
const SIN = Math.sin(ARM_TURN)
const COS = Math.cos(ARM_TURN)
const turned = ([x, y, z]: Vec3): Vec3 => [x * COS - y * SIN, x * SIN + y * COS, z]

/** Rows down the palm: [place, half its thickness, width to the thumb, width to the little finger, centre x, centre z]. */
const palm = curve([
  [-0.014, 0.0096, 0.0118, 0.0118, 0, 0],
  [0.001, 0.0106, 0.0132, 0.0132, 0, 0],
  [0.008, 0.0108, 0.0142, 0.0139, 0, 0],
  [0.018, 0.01, 0.018, 0.0168, -0.0003, 0],
  [0.033, 0.0086, 0.0185, 0.0186, 0, -0.001],
  [0.043, 0.007, 0.0172, 0.0178, 0.0004, -0.001],
  [0.05, 0.0045, 0.014, 0.0145, 0.0005, -0.001],
]) as (place: number) => [number, number, number, number, number, number]

const palmField: Field = (x, y, z) => {
  const s = clamp(-y, -0.06, 0.05)
  const [, thick, towards, away, cx, cz] = palm(s)
  const dx = x - cx
  const dz = z - cz
  const wide = dz > 0 ? towards : away
  const q = Math.hypot(dx / thick, dz / wide)
  const distance = (q * (q - 1)) / (Math.hypot(dx / thick / thick, dz / wide / wide) || 1)
  return -y > s ? Math.hypot(Math.max(distance, 0), -y - s) + Math.min(distance, 0) : distance
}

/** How far the pieces of a finger melt together, metres: more, and it would swell to a knob at each knuckle. */
const JOINED = 0.0005
const chain = ({ points, radii }: Finger, p: Vec3) => {
  let distance = 1
  for (let i = 0; i < 3; i++)
    distance = melt(distance, cone(p, points[i]!, points[i + 1]!, radii[i]!, radii[i + 1]!), JOINED)
  return distance
}

/** Each finger melts into the palm but never into its neighbour. */
const fingerField =
  (finger: Finger): Field =>
  (x, y, z) =>
    melt(palmField(x, y, z), chain(finger, [x, y, z]), 0.009)

const handField: Field = (x, y, z) => {
  const own = palmField(x, y, z)
  return Math.min(own, ...FINGERS.map((finger) => melt(own, chain(finger, [x, y, z]), 0.009)))
}

/** The end of the palm bends with the finger that comes out of it there: it would stand off as a step. */
function withFingers(at: Vec3): Record<string, number> {
  const finger = FINGERS.slice(1).reduce((near, one) =>
    Math.abs(one.points[1][2] - at[2]) < Math.abs(near.points[1][2] - at[2]) ? one : near,
  )
  const bent = bentAt(finger.points[1][1] - at[1], BENDS[0])
  return bent ? { [HAND]: 1 - bent, [`Bip001_L_${finger.bone}`]: bent } : { [HAND]: 1 }
}

/** Her hand as if its fingers grew out of it in one soft form. */
const softField: Field = (x, y, z) =>
  FINGERS.reduce((form, finger) => melt(form, chain(finger, [x, y, z]), 0.014), palmField(x, y, z))
/** Where they do, on its back and in its palm, both shade as that form: with an edge between them they would look plugged in. */
function softRoot(at: Vec3, normal: Vec3): Vec3 {
  const near = smooth(-0.034, -0.044, at[1]) * smooth(-0.066, -0.054, at[1]) * smooth(0.25, 0.75, Math.abs(normal[0]))
  return near ? unit(lerp3(normal, gradient(softField, at, 0.004), near)) : normal
}

/** At the wrist a hand shades like the arm or sleeve that it overlaps, or their edge would look splintered. */
function likeArm(at: Vec3, normal: Vec3): Vec3 {
  const onArm = smooth(WRIST + 0.014, WRIST + 0.006, toArm(at)[1])
  return onArm ? unit(lerp3(normal, gradient(arm, at), onArm)) : normal
}

export interface HandOptions {
  /** Metres outside the skin, for gloves. */
  grow?: number
  /** For the close-up of nail care: seven times the triangles. */
  fine?: boolean
  /** For gloves: the colour of a point by how deep it lies between fingers, from 0 to 1. These are rounder, too. */
  shaded?: (depth: number, at: Vec3, normal: Vec3) => Vec3
}

/** How much other fingers hide of the sky over a point; where they come out of the palm it is deep, too. */
function depthAt(at: Vec3, normal: Vec3): number {
  const hidden = 1 - handField(...add3(at, normal, 0.006)) / 0.006
  const root = smooth(-0.036, -0.05, at[1]) * smooth(-0.074, -0.058, at[1]) * smooth(0, -0.7, normal[0])
  return Math.max(smooth(0.25, 1, hidden), 0.8 * root)
}

/** The left hand. */
export function handSurface({ grow = 0, fine = false, shaded }: HandOptions = {}): Surface {
  /** Pulls a point onto the field and takes its gradient as normal. */
  const settled = (start: Vec3, field: Field, pull: number, sink = 0) => {
    let at = start
    for (let i = 0; i < 3 && pull; i++) at = add3(at, gradient(field, at, 0.0006), -(field(...at) + sink) * pull)
    const normal = gradient(field, at, 0.0006)
    const place = inHand(grow ? add3(at, normal, grow) : at)
    const point = { at: place, normal: fine ? turned(normal) : likeArm(place, turned(softRoot(at, normal))) }
    return shaded ? { ...point, color: shaded(depthAt(at, normal), point.at, point.normal) } : point
  }
  const sides = fine ? 16 : shaded ? SIDES + 2 : SIDES
  const middle = grid(
    fine ? 32 : 14,
    fine ? 20 : 7,
    (u, v) => {
      const s = mix(-0.012, 0.0515, v)
      const [, thick, towards, away, cx, cz] = palm(s)
      const angle = -u * 2 * Math.PI
      const z = Math.sin(angle)
      const share = smooth(-0.015, 0.012, s)
      const start: Vec3 = [cx + Math.cos(angle) * thick, -s, cz + z * (z > 0 ? towards : away)]
      const weights: Record<string, number> =
        share < 1 ? { [HAND]: share, Bip001_L_ForeTwist: 1 - share } : fine ? { [HAND]: 1 } : withFingers(start)
      // Its end dives under the fingers: where both lay equally high, they would splinter into each other.
      return { ...settled(start, handField, smooth(0.026, 0.038, s), 0.002 * smooth(0.043, 0.051, s)), weights }
    },
    { round: true },
  )
  return join(middle, ...FINGERS.map((finger) => fingerSurface(finger, grow, fine, sides, settled)))
}

/** Of a finger. */
const SIDES = 7
/** Between the three rings of a knuckle, metres: at its first ones a finger comes out of the palm. */
const BENDS = [0.0045, 0.003] as const
/** How much of a knuckle's turn each ring makes, by its way from the joint: one ring alone would be a corner. */
const bentAt = (way: number, bend: number) => (Math.abs(way) < 1.5 * bend ? 0.5 + (0.18 * way) / bend : way > 0 ? 1 : 0)

type Settle = (start: Vec3, field: Field, pull: number, sink?: number) => { at: Vec3; normal: Vec3; color?: Vec3 }

function fingerSurface(finger: Finger, grow: number, fine: boolean, sides: number, settled: Settle): Surface {
  const { points: p, radii, bone } = finger
  const lengths = [0, 1, 2].map((i) => length3(add3(p[i + 1]!, p[i]!, -1))) as Vec3
  const tip = radii[3]
  const first = lengths[0]
  const second = lengths[0] + lengths[1]
  const total = second + lengths[2] + tip
  const field = fingerField(finger)
  const spine = (s: number): Vec3 => {
    if (s < first) return lerp3(p[0], p[1], s / lengths[0])
    if (s < second) return lerp3(p[1], p[2], (s - first) / lengths[1])
    return add3(p[2], unit(add3(p[3], p[2], -1)), s - second)
  }
  const radius = curve([
    [0, radii[0]],
    [first, radii[1]],
    [second, radii[2]],
    [total - tip, tip],
    [total - tip * 0.6, tip * 0.92],
    [total - tip * 0.25, tip * 0.66],
    [total - tip * 0.06, tip * 0.34],
    [total, 0.0001],
  ])
  const ends = [total - tip, total - tip * 0.6, total - tip * 0.25, total - tip * 0.06, total]
  // Rings stand closer together at the knuckles.
  const rings = fine
    ? [...Array.from({ length: 22 }, (_, i) => mix(first * 0.2, total - tip * 1.2, i / 21)), ...ends]
    : [
        first * 0.2,
        first * 0.62,
        ...[first + 0.001, second].flatMap((joint, i) => [joint - BENDS[i]!, joint, joint + BENDS[i]!]),
        ...ends.filter((_, i) => i % 2 === 0 || (i === 1 && sides > SIDES)),
      ]
  return grid(
    sides,
    rings.length - 1,
    (u, v) => {
      const s = rings[Math.round(v * (rings.length - 1))]!
      const along = unit(add3(spine(Math.min(s + 0.004, total)), spine(Math.max(s - 0.004, 0)), -1))
      const e1 = unit(cross3(along, [0, 0, 1]))
      const e2 = cross3(along, e1)
      const r = radius(s)[1]!
      const angle = -u * 2 * Math.PI
      const start = add3(add3(spine(s), e1, Math.cos(angle) * r), e2, Math.sin(angle) * r)
      const one = fine ? smooth(first - 0.003, first + 0.008, s) : bentAt(s - first - 0.001, BENDS[0])
      const two = fine ? smooth(second - 0.005, second + 0.005, s) : bentAt(s - second, BENDS[1])
      const weights = { [HAND]: 1 - one, [`Bip001_L_${bone}`]: one * (1 - two), [`Bip001_L_${bone}1`]: two }
      if (r < 0.0003)
        return { ...settled(start, field, 0), at: inHand(add3(start, along, grow)), normal: turned(along), weights }
      // The first rings stay hidden inside the palm.
      const pull = s < total - tip ? smooth(first * 0.45, first * 0.85, s) : 0
      const point = settled(start, field, pull, 0.0012 * smooth(first * 0.9, first * 0.62, s))
      // Inside the hand it looks forwards a little where its end begins: one that points at the player would end in a pale disc.
      const forwards = !fine && s === ends[0] ? 0.22 * smooth(-0.3, 0.5, Math.cos(angle)) : 0
      return { ...point, normal: unit(lerp3(point.normal, turned(along), forwards)), weights }
    },
    { round: true },
  )
}

export interface NailOptions {
  fine?: boolean
  /** Metres above the natural nail, for painted shells. */
  lift?: number
  /** How far the nail reaches beyond the finger, in finger radii. */
  reach?: number
  /** How far it goes round the finger to each side, in radians. */
  wrap?: number
}

/** How far out a finger of few sides is at an angle from the middle of its back: a rounder nail would stand off. */
const onSides = (angle: number) => {
  const side = (2 * Math.PI) / SIDES
  return Math.cos(side / 2) / Math.cos(angle - Math.round(angle / side) * side)
}
/** Close together where a small nail is round. */
const FEW_ROWS = [0, 0.07, 0.25, 0.72, 0.92, 1]

/** Almond plates on the backs of the left hand's finger tips, thumb first. u runs across, v up to the tip. */
export function nailSurfaces({ fine = false, lift = 0, reach = 1, wrap = 0.877 }: NailOptions = {}): Surface[] {
  return FINGERS.map(({ points, radii, bone }) => {
    const along = unit(add3(points[3], points[2], -1))
    const back: Vec3 = bone === 'Finger0' ? unit([0.75, 0, 0.45]) : [1, 0, 0]
    const up = unit(add3(back, along, -dot3(back, along)))
    const side = cross3(along, up)
    const r = radii[3]
    const long = length3(add3(points[3], points[2], -1))
    const weights = { [`Bip001_L_${bone}1`]: 1 }
    return grid(fine ? 12 : 4, fine ? 14 : FEW_ROWS.length - 1, (u, row) => {
      const v = fine ? row : FEW_ROWS[Math.round(row * (FEW_ROWS.length - 1))]!
      const l = mix((fine ? -2.05 : -1.75) - lift / r, reach, v)
      const round = l < 0 ? mix(r, radii[2], (-l * r) / 0.02) : r
      const tipped = Math.sqrt(clamp(1 - Math.max(0, (v - 0.5) / 0.505) ** 2.6))
      // Few points would make a corner of a round root.
      const rooted = Math.sqrt(clamp(1 - Math.max(0, fine ? (0.3 - v) / 0.306 : (0.16 - v) / 0.2) ** 2))
      const angle = (u - 0.5) * 2 * wrap * tipped * rooted
      const over = round * (fine ? 1.05 : 1.07 * onSides(angle)) + (fine ? r * 0.05 * Math.cos(angle * 1.4) : 0) + lift
      // Towards the knuckle her skin swells, most on a bent finger: the root of a flat nail would sink into it in shreds.
      const risen = fine ? 0 : 0.0011 * clamp((-l * r) / (long - BENDS[1]))
      // A long nail curves no further than a short one. A small one lies on the finger's tip: it would stand off as a flake.
      const [from, depth] = fine ? [0.35, 0.19] : [0.15, 0.55]
      const drop = (Math.max(0, l - from) / (reach - from)) ** 2 * depth * r
      const middle = add3(add3(points[3], along, l * r), up, Math.cos(angle) * over + risen - drop)
      // A design is cut out by the nail's form, not squeezed into its tip.
      const across = fine ? mix(0.5, u, tipped * rooted) : u
      return { at: inHand(add3(middle, side, -Math.sin(angle) * over)), weights, uv: [across, v] as [number, number] }
    })
  })
}
