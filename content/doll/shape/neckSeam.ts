import { girth, torso } from './body'
import { mix, smooth, unit } from './vector'
import type { Vec3 } from './vector'

/**
 * Where her neck widens towards her head, from the corners of her jaw to the nape. The skin below and above have these very
 * points there.
 */
export const SEAM = 1.3427
const MIDDLE = -0.009
const RADIANS = Math.PI / 180
/** Degrees from in front. */
const CORNERS = [77, 101, 125, 142, 158, 180]

export const seamAngle = ([x, , z]: Vec3) => Math.atan2(Math.abs(x), z - MIDDLE) / RADIANS

const corner = (degrees: number): Vec3 => {
  const reach = girth(SEAM, degrees * RADIANS, torso, MIDDLE)
  return [Math.sin(degrees * RADIANS) * reach, SEAM, MIDDLE + Math.cos(degrees * RADIANS) * reach]
}
const corners = CORNERS.map(corner)

/** The corner with this number, on her left (1) or right (-1) side. */
export const seamCorner = (i: number, side: number): Vec3 => [corners[i]![0] * side, SEAM, corners[i]![2]]

/** The place of a point of the skin that lies close to the seam: on the nearest corner, or between two of them. */
export function onSeam(at: Vec3): Vec3 {
  const [angle, side] = [seamAngle(at), Math.sign(at[0]) || 1]
  const near = CORNERS.findIndex((degrees) => Math.abs(degrees - angle) < 4)
  if (near >= 0) return seamCorner(near, side)
  const next = CORNERS.findIndex((degrees) => degrees > angle)
  const [a, b] = [corners[next - 1]!, corners[next]!]
  const share = (angle - CORNERS[next - 1]!) / (CORNERS[next]! - CORNERS[next - 1]!)
  return [(a[0] + (b[0] - a[0]) * share) * side, SEAM, a[2] + (b[2] - a[2]) * share]
}

/**
 * Beside the neck, under her ears, skin also looks backwards, or from there it would be a dark red patch; but aside no less, or it
 * would be one from beside her.
 */
export const seamNormal = ([x, , z]: Vec3): Vec3 => {
  const wide = smooth(0.036, 0.05, Math.abs(x))
  const ahead = z - MIDDLE - 0.05 * smooth(mix(0.005, 0.02, wide), -0.02, z) * smooth(0.025, 0.045, Math.abs(x))
  const length = Math.hypot(x, ahead)
  const out = Math.max(Math.abs(x) / length, 1.05 * smooth(0.02, 0.034, Math.abs(x)))
  return unit([Math.sign(x) * out, 0, ahead / length])
}
