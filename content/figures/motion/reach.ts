import { JOINT } from '../student'
import type { LimbAngles } from './Move'

/** Feet and hands are given as places; the angles of their limbs are found here, so that feet stay on the floor. */

const DEGREES = Math.PI / 180
const HIPS = { x: 0, y: -95 }

/**
 * Angles of two bones that reach from a joint to a point. `bend` 1 puts the middle joint to the right of a hanging limb
 * and to the left of a raised one; `turn` says which way round the limb is lifted, so that angles never jump by 360.
 */
function reach(dx: number, dy: number, upper: number, lower: number, bend: number, turn = 0): [number, number] {
  const distance = Math.min(Math.hypot(dx, dy), (upper + lower) * 0.9995)
  let line = Math.atan2(-dx, dy)
  if (turn * line < -1.6) line += turn * 2 * Math.PI
  const corner = (near: number, far: number) =>
    Math.acos((near * near + distance * distance - far * far) / (2 * near * distance))
  return [(line - corner(upper, lower) * bend) / DEGREES, (line + corner(lower, upper) * bend) / DEGREES]
}

export type Foot = readonly [x: number, y: number, toe: number]

/** Legs that put both feet in their places under the hips; `least` is the shortest that a leg may get. */
export function stand(hips: readonly [number, number, number], near: Foot, far: Foot, least = 0.93): LimbAngles {
  const leg = (side: 'N' | 'F', [x, y, toe]: Foot): LimbAngles => {
    const [jointX, jointY, rest] = JOINT[`leg${side}`]
    const cos = Math.cos(hips[2] * DEGREES)
    const sin = Math.sin(hips[2] * DEGREES)
    const fromX = jointX - HIPS.x
    const fromY = jointY - HIPS.y
    const dx = x - (HIPS.x + hips[0] + fromX * cos - fromY * sin)
    const dy = y - 9.5 - (HIPS.y + hips[1] + fromX * sin + fromY * cos)
    const length = Math.max(least, Math.min(1, Math.hypot(dx, dy) / 85.5))
    const [thigh, shin] = reach(dx, dy, 41.4 * length, 44.1 * length, 1)
    return {
      [`leg${side}1`]: thigh - rest - hips[2],
      [`leg${side}2`]: shin - thigh,
      [`foot${side}`]: toe - (shin - rest),
      [`leg${side}Length`]: length,
    }
  }
  return { ...leg('N', near), ...leg('F', far) }
}

/** An arm whose hand is at a place of the chest's own space; elbows point outward. */
export function hand(side: 'N' | 'F', x: number, y: number): LimbAngles {
  const out = side === 'N' ? 1 : -1
  const [jointX, jointY, rest] = JOINT[`arm${side}`]
  const [upper, lower] = reach(x - jointX, y - jointY, 28, 30, out, out)
  return { [`arm${side}1`]: upper - rest, [`arm${side}2`]: lower - upper }
}
