/**
 * The hand of the nail shop as its owner holds it out across the table: wrist at the top, fingers down, the origin at
 * the roots of the fingers, y going down. Both its drawing and the layout files follow these numbers.
 */

export type Spot = [x: number, y: number]

export interface Finger {
  /** The middle line is a curve from the root to the tip, drawn towards `bend`. */
  root: Spot
  bend: Spot
  tip: Spot
  /** Of its widths and its nail, against those of the middle finger. */
  size: number
}

/** From the thumb to the little finger. */
export const FINGERS: Finger[] = [
  { root: [-128, -186], bend: [-176, -96], tip: [-250, 26], size: 1.02 },
  { root: [-78, -40], bend: [-112, 110], tip: [-124, 252], size: 0.98 },
  { root: [4, -28], bend: [2, 140], tip: [-4, 300], size: 1 },
  { root: [84, -40], bend: [108, 116], tip: [110, 264], size: 0.95 },
  { root: [152, -78], bend: [204, 40], tip: [224, 160], size: 0.82 },
]

/** The box of a nail's pictures; the tip of the finger lies `overTip` below its middle. */
export const NAIL = { width: 64, height: 116, overTip: 14 }
/** The box of the hand's picture, with the sleeve that reaches beyond the tallest screen. */
export const HAND = { left: -320, top: -760, width: 640, height: 1110, scale: 1.25 }
export const WRIST: Spot = [36, -344]
export const BACK_OF_HAND: Spot = [30, -168]

/** A place on a finger (0 root, 1 tip), so far to the right of its middle line and further along it. */
export function onFinger(finger: Finger, share: number, side = 0, further = 0): Spot {
  const { root, bend, tip } = finger
  const at = (axis: 0 | 1) =>
    (1 - share) ** 2 * root[axis] + 2 * share * (1 - share) * bend[axis] + share ** 2 * tip[axis]
  const angle = (turnOf(finger, share) * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  return [at(0) + side * cos - further * sin, at(1) + side * sin + further * cos]
}

/** Degrees clockwise from straight down. */
export function turnOf({ root, bend, tip }: Finger, share: number): number {
  const slope = (axis: 0 | 1) => (1 - share) * (bend[axis] - root[axis]) + share * (tip[axis] - bend[axis])
  return (Math.atan2(-slope(0), slope(1)) * 180) / Math.PI
}
