import { front, halfWidth, lowered, ring, toSocket } from '../shape'
import { add, blend, clamp, curveAt, mix, smooth, sub, unit } from '../vector'
import type { Point3 } from '../vector'

/** Hair lies on an egg that is a little larger than the skull: its middle and its half axes, mm. */
export const MIDDLE: Point3 = [0, 57, -10]
const AXES: Point3 = [90, 121, 99]
export const RADIANS = Math.PI / 180

/** Azimuth 0 is in front, 90 at her left ear; elevation 90 on top, beyond it the back. */
export type Direction = [azimuth: number, elevation: number]

export const directionOf = ([azimuth, elevation]: Direction): Point3 => {
  const [a, e] = [azimuth * RADIANS, elevation * RADIANS]
  return [Math.sin(a) * Math.cos(e), Math.sin(e), Math.cos(a) * Math.cos(e)]
}

/** The direction of a point at distance 1. */
export const anglesOf = ([x, y, z]: Point3): Direction => [Math.atan2(x, z) / RADIANS, Math.asin(y) / RADIANS]

/** Which way is out of the hair at a point; below the middle of the skull always sideways. */
export const outward = ([x, y, z]: Point3): Point3 =>
  unit([(x - MIDDLE[0]) / AXES[0] ** 2, Math.max(y - MIDDLE[1], 0) / AXES[1] ** 2, (z - MIDDLE[2]) / AXES[2] ** 2])

/** Over how many mm of difference. */
const ROUNDED = 7

/** A point `off` mm over the head in a direction seen from the middle of the skull. */
function lift(direction: Point3, off: number): Point3 {
  const angle = Math.atan2(direction[0], direction[2])
  const elevation = Math.atan2(direction[1], Math.hypot(direction[0], direction[2]))
  let [low, high] = [0, 1]
  for (let i = 0; i < 20; i++) {
    const t = (low + high) / 2
    const [x, y, z] = ring(t, angle)
    if (Math.atan2(y - MIDDLE[1], Math.hypot(x - MIDDLE[0], z - MIDDLE[2])) > elevation) low = t
    else high = t
  }
  const skull = ring(low, angle)
  const egg = add(
    MIDDLE,
    direction,
    1 / Math.hypot(direction[0] / AXES[0], direction[1] / AXES[1], direction[2] / AXES[2]),
  )
  const point = blend(skull, egg, smooth(0, 0.35, direction[1]))
  // At the temples the skull is squarer than the egg; the hair goes over from one to the other without an edge.
  const [far, near] = [point, skull].map((p) => Math.hypot(...sub(p, MIDDLE))) as [number, number]
  const share = clamp(0.5 + (near - far) / (2 * ROUNDED))
  const outer = add(blend(point, skull, share), direction, ROUNDED * share * (1 - share))
  return add(outer, outward(point), off)
}

export const over = (azimuth: number, elevation: number, off: number) => lift(directionOf([azimuth, elevation]), off)

/** The shortest way over the head between two directions. */
export function wayBetween(from: Direction, to: Direction, count: number): Point3[] {
  const [a, b] = [directionOf(from), directionOf(to)]
  const wide = Math.acos(clamp(a[0] * b[0] + a[1] * b[1] + a[2] * b[2], -1, 1)) || 1e-3
  return Array.from({ length: count }, (_, i) => {
    const t = i / (count - 1)
    const [p, q] = [Math.sin((1 - t) * wide) / Math.sin(wide), Math.sin(t * wide) / Math.sin(wide)]
    return [a[0] * p + b[0] * q, a[1] * p + b[1] * q, a[2] * p + b[2] * q]
  })
}

/** Points on that way, at heights that follow the list `off`. */
export const flow = (from: Direction, to: Direction, off: number[], count = 9): Point3[] =>
  wayBetween(from, to, count).map((way, i) => lift(way, curveAt(off, i / (count - 1))))

/** A point by its place in the front view: over the skull above the hairline, over the face below it. */
export function before(x: number, y: number, off: number): Point3 {
  // Lines are drawn for the skull; the hair on it is higher.
  const height = y + 14 * smooth(95, 160, y)
  const rest = 1 - (x / (AXES[0] + off)) ** 2 - ((height - MIDDLE[1]) / (AXES[1] + off)) ** 2
  const skull = MIDDLE[2] + (AXES[2] + off) * Math.sqrt(Math.max(0, rest))
  if (height > 104) return [x, height, height < 140 ? Math.max(skull, front(x, y) + off) : skull]
  const wide = 0.96 * halfWidth(height)
  return [x, height, mix(front(clamp(x, -wide, wide), height) + off, skull, smooth(44, 104, height))]
}

/**
 * Guides follow the skull; the hair itself is rounder and fuller: low at the crown, wide at the temples. What touches
 * the skin stays there. Headwear goes the same way, so that it stays on the hair.
 */
function fullness([x, y, z]: Point3): Point3 {
  const more = 19 * smooth(0.9, 1.14, reach([x, y, z])) * smooth(-90, 20, y) * smooth(250, 40, y)
  const [across, , ahead] = unit([x, Math.max(0, y - 110), z - MIDDLE[2]])
  return [x + more * across * Math.abs(across) ** 0.5, lowered(y), z + more * 0.5 * Math.min(0, ahead)]
}
/** 1 on the egg, more outside it. */
const reach = ([x, y, z]: Point3) =>
  Math.hypot(x / AXES[0], Math.max(0, y - MIDDLE[1]) / AXES[1], (z - MIDDLE[2]) / AXES[2])

/** Straight behind a point of hair on the skin of her face: hair is fuller than its guides, so this isn't where those would meet it. */
export function onFace(point: Point3): Point3 {
  const [seen] = fullness(point)
  const wide = 0.96 * halfWidth(point[1])
  const z = Math.min(point[2], front(clamp(seen, -wide, wide), point[1]))
  let x = point[0]
  for (let i = 0; i < 6; i++) x += seen - fullness([x, point[1], z])[0]
  return [x, point[1], z]
}

/** From a place on the hair to metres below the head socket. */
export const hairToSocket = (point: Point3): Point3 => toSocket(fullness(point))

/** Azimuth at which the hairline reaches her ear, a whole number. */
export const BY_EAR = 88

/** The hairline from her forehead to the nape, without a corner: down to her ear, behind that, and aslant to the nape: lower, it would be a helmet. */
// prettier-ignore
const HAIRLINE: Direction[] = [
  [0, 30], [6, 29.3], [12, 27.3], [18, 24.2], [24, 20], [30, 14.4], [35, 9], [39, 4.6], [43, 0], [47, -3.9], [52, -8.2], [56, -11.9], [60, -15.6], [66.7, -20.8], [72.1, -24.5], [76.3, -26.9], [79.7, -28.3],
  [82.9, -28.8], [85, -28.6], [86.5, -28], [BY_EAR, -27.1], [90, -25.9], [91.6, -25.3], [93.2, -26.3],
  [95, -29.2], [96.9, -34.8], [99.5, -40.7], [103, -44.3], [107.3, -47.6], [111.8, -50.6], [116.4, -53.5], [121, -56.4], [125.5, -59.3], [129.8, -62.2],
  [134, -65.6], [138.2, -69.3], [142.7, -72.2], [147.6, -74.2], [152.8, -75.8], [158.2, -76.7], [163.6, -77.2], [180, -77.3],
]

export function hairline(azimuth: number): number {
  const away = Math.abs(azimuth)
  const next = Math.max(
    1,
    HAIRLINE.findIndex(([at]) => at >= away),
  )
  const [[from, high], [to, low]] = [HAIRLINE[next - 1]!, HAIRLINE[next]!]
  return mix(high, low, (away - from) / (to - from))
}
