/**
 * Plain arithmetic on points and directions held as tuples of three numbers. Each function returns
 * a new value and leaves its arguments untouched, so calls nest freely.
 */
export type Vec3 = [number, number, number]

export const clamp = (x: number, low = 0, high = 1) => Math.min(high, Math.max(low, x))
export const mix = (a: number, b: number, t: number) => a + (b - a) * t
/** Soft step from 0 at `from` to 1 at `to`; `from` may be the larger one. */
export const smooth = (from: number, to: number, x: number) => {
  // With `from` larger both differences change sign: from 78 to 58, x = 73 gives t = 0.25 and
  // about 0.156.
  const t = clamp((x - from) / (to - from))
  return t * t * (3 - 2 * t)
}

export const lerp3 = (a: Vec3, b: Vec3, t: number): Vec3 => [mix(a[0], b[0], t), mix(a[1], b[1], t), mix(a[2], b[2], t)]
/** a + b · k */
export const add3 = (a: Vec3, b: Vec3, k = 1): Vec3 => [a[0] + b[0] * k, a[1] + b[1] * k, a[2] + b[2] * k]
export const dot3 = (a: Vec3, b: Vec3) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
export const cross3 = (a: Vec3, b: Vec3): Vec3 => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
]
export const length3 = (a: Vec3) => Math.hypot(a[0], a[1], a[2])
export const unit = (a: Vec3): Vec3 => {
  // A zero vector is divided by 1 and stays zero instead of becoming NaN.
  const length = length3(a) || 1
  return [a[0] / length, a[1] / length, a[2] / length]
}
