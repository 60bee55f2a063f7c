export type Point2 = [number, number]
export type Point3 = [number, number, number]

/** Points written as one row of numbers: x, y, x, y ... */
export const pairs = (numbers: number[]): Point2[] =>
  Array.from({ length: numbers.length / 2 }, (_, i) => [numbers[i * 2]!, numbers[i * 2 + 1]!])
export const triples = (numbers: number[]): Point3[] =>
  Array.from({ length: numbers.length / 3 }, (_, i) => numbers.slice(i * 3, i * 3 + 3) as Point3)

export const mix = (a: number, b: number, t: number) => a + (b - a) * t
export const clamp = (v: number, low = 0, high = 1) => Math.min(high, Math.max(low, v))
/** 0 at `from`, 1 at `to`, a soft S between. */
export function smooth(from: number, to: number, v: number): number {
  const t = clamp((v - from) / (to - from))
  return t * t * (3 - 2 * t)
}
export const bell = (x: number, y: number, cx: number, cy: number, sx: number, sy: number) =>
  Math.exp(-(((x - cx) / sx) ** 2) - ((y - cy) / sy) ** 2)

export const add = (a: Point3, b: Point3, k = 1): Point3 => [a[0] + b[0] * k, a[1] + b[1] * k, a[2] + b[2] * k]
export const sub = (a: Point3, b: Point3): Point3 => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
export const dot = (a: Point3, b: Point3) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
export const blend = (a: Point3, b: Point3, t: number): Point3 => [
  mix(a[0], b[0], t),
  mix(a[1], b[1], t),
  mix(a[2], b[2], t),
]
export function unit(v: Point3): Point3 {
  const length = Math.hypot(v[0], v[1], v[2]) || 1
  return [v[0] / length, v[1] / length, v[2] / length]
}
export const cross = (a: Point3, b: Point3): Point3 => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
]

const rowAt = <T>(rows: readonly T[], i: number, closed: boolean) =>
  rows[closed ? (i + rows.length) % rows.length : i < 0 ? 0 : i < rows.length ? i : rows.length - 1]!

/** Catmull-Rom through rows of equally many numbers; t runs from 0 to 1 over all of them. */
export function spline<T extends number[]>(rows: readonly T[], t: number, closed = false): T {
  const last = closed ? rows.length : rows.length - 1
  const place = (closed ? ((t % 1) + 1) % 1 : clamp(t)) * last
  const i = Math.min(Math.floor(place), last - 1)
  const u = place - i
  const a = rowAt(rows, i - 1, closed)
  const b = rowAt(rows, i, closed)
  const c = rowAt(rows, i + 1, closed)
  const d = rowAt(rows, i + 2, closed)
  const out = b.slice() as T
  for (let k = 0; k < b.length; k++) {
    const [o, p, q, r] = [a[k]!, b[k]!, c[k]!, d[k]!]
    out[k] = 0.5 * (2 * p + (q - o) * u + (2 * o - 5 * p + 4 * q - r) * u * u + (3 * p - o - 3 * q + r) * u * u * u)
  }
  return out
}
/** The same through single numbers. */
export const curveAt = (values: readonly number[], t: number) =>
  spline(
    values.map((v) => [v]),
    t,
  )[0]!

/** Evenly scattered numbers; each seed gives a row of its own. The workshop knows no real chance. */
export const scatter = (i: number, seed = 0) => (i * (0.61803 + seed * 0.1371) + seed * 0.37) % 1
