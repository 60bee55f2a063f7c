import type { Expression } from './expressions'
import { mix, pairs, smooth, spline } from './vector'
import type { Point2 } from './vector'

/** Her left eye, open: from the inner corner over the upper lid to the outer corner and back along the lower lid. */
const OPEN: Point2[] = pairs([
  12.6, -9.1, 15.8, 4.6, 24.7, 14.8, 37, 18.9, 49.3, 17.4, 58.4, 10.6, 63, 2.2, 58.6, -8.8, 49.8, -15.8, 38, -18.8,
  26.4, -18, 17.5, -14,
])
/** Places on the outline up to this one lie on the upper lid. */
export const UPPER = 0.5
const CENTRE = 38

export const outline = (place: number): Point2 => spline(OPEN, place, true)
export const isUpper = (place: number) => place > 0.0001 && place < UPPER - 0.0001
const across = (x: number) => Math.sin(Math.PI * Math.min(1, Math.max(0, (x - 14) / 48)))

/** How far slanting eyes rise at a place across them. */
export const slanting = (x: number) => (4.4 * (x - CENTRE)) / 24

type Lid = (x: number, y: number, upper: boolean) => Point2

const lidLine = (x: number) => mix(-7, -3, (x - 14) / 48) - 8 * across(x)
const closed: Lid = (x, _, upper) => [x, lidLine(x) - (upper ? 0.3 : 0)]

const LIDS: Partial<Record<Expression, Lid>> = {
  blink: closed,
  joy: (x, _, upper) => [x, mix(-9.5, -7, (x - 14) / 48) + 11 * across(x) ** 0.8 - (upper ? 0.3 : 0)],
  squint: (x, y, upper) => [x, upper ? y - 1.2 * across(x) : y + 4.4 * across(x)],
  wide: (x, y) => [CENTRE + (x - CENTRE) * 1.02, y > 0 ? y * 1.17 + 1 : y * 1.05],
  sleepy: (x, y, upper) => [x, upper ? mix(y, lidLine(x) - 0.3, 0.4) : y + 1.2 * across(x)],
  sad: (x, y, upper) => [x, upper ? y - across(x) * (1.6 + 4.4 * smooth(34, 60, x)) : y],
  slant: (x, y) => [x, y + slanting(x)],
  lidded: (x, y, upper) => [x, upper ? y - 5.6 * across(x) : y],
  almond: (x, y, upper) => [x, upper ? y : y + across(x) * (3 + 4 * smooth(26, 56, x))],
  angry: (x, y, upper) => [x, upper ? y - across(x) * (1.5 + 7 * smooth(46, 18, x)) : y + 2 * across(x)],
}

/** An expression as one eye sees it: a wink closes only its own. */
export function forSide(name: Expression | undefined, side: number): Expression | undefined {
  if (name === 'blinkLeft') return side > 0 ? 'blink' : undefined
  if (name === 'blinkRight') return side < 0 ? 'blink' : undefined
  return name
}

/** Where a place of the outline goes. */
export function moved(place: number, name?: Expression): Point2 {
  const [x, y] = outline(place)
  return (name && LIDS[name]?.(x, y, isUpper(place))) || [x, y]
}

/** Outer border of the ring of skin round the eye: nothing moves there. */
function border(place: number): Point2 {
  const [x, y] = outline(place)
  const angle = Math.atan2(y / 20, (x - CENTRE) / 24)
  const [across, up] = [Math.cos(angle), Math.sin(angle)]
  // Beside the nose it reaches into the corners, over the head's skin that leads down to the eyeball.
  const wide = across < 0 ? 35 * (1 + 0.38 * (across * up) ** 2) : 34
  return [CENTRE + wide * across, 1 + 32.5 * up]
}

/** How far a place is from the middle of the eye; about 1 on that border. */
export const aroundEye = (x: number, y: number) => Math.hypot((x - CENTRE) / 34, (y - 1) / 32.5)

/**
 * Where the ring of skin has lines, from the lid to the border. A thin streak drawn along one of them stays smooth when the
 * lid closes: between them it would fray.
 */
export const LID_ROWS = [0, 0.22, 0.45, 0.8, 1]
/** A point of that ring: `share` 0 on the edge of the lid, 1 on the border. */
export function orbit(place: number, share: number, name?: Expression): Point2 {
  const [a, b] = [moved(place, name), border(place)]
  const straight = between(a, b, share)
  // Her cheek does not rise with a laughing lid, or it would draw freckles out to streaks.
  if (name === 'joy' && !isUpper(place)) {
    const still = smooth(0, LID_ROWS[2]!, share) * across(a[0]) ** 0.4
    return between(straight, between(outline(place), b, share), still)
  }
  if (name !== 'blink' || !isUpper(place)) return straight
  return between(straight, onClosedLid(place, share, a, b), across(a[0]) ** 0.4)
}
const between = (a: Point2, b: Point2, share: number): Point2 => [mix(a[0], b[0], share), mix(a[1], b[1], share)]

/**
 * A closing lid brings its paint along as it is: up to its last line but one it stands straight on the lashes, little higher than
 * before. The skin below the brow gives way, where nothing is painted.
 */
function onClosedLid(place: number, share: number, edge: Point2, end: Point2): Point2 {
  const painted = LID_ROWS.at(-2)!
  const slope = 0.4 * (lidLine(edge[0] + 0.5) - lidLine(edge[0] - 0.5))
  const [x, y] = outline(place)
  const high = 1.25 * Math.hypot(end[0] - x, end[1] - y) * Math.min(share, painted)
  const lifted: Point2 = [edge[0] - slope * high, edge[1] + high]
  return share > painted ? between(lifted, end, (share - painted) / (1 - painted)) : lifted
}
/** The crease above an open eye, with the liner in it: just below a line, where the skin stretches less. */
export const CREASE = LID_ROWS[2]! - 0.04
/** Thickness of the lid over the face, mm. */
export const lidHeight = (share: number) => mix(0.9, 0.12, smooth(0, 0.8, share))

/** How far outside the edge of the lid the ribbon of lashes has points, mm. */
export const LASH_HEIGHTS = [-9, -0.5, 2.2, 4.6, 6.2, 9.5, 15]
/** The same along the lower lid: between the third and the fourth its lashes have ended, and jewels have not begun. */
const LOWER_HEIGHTS = [-9, -0.5, 1.9, 2.2, 6.2, 9.5, 15]
/** How far the wing of a closed eye rises, in radians. */
const DROOP = 0.4
/** How far that of a laughing one sinks. */
const LAUGHING_DROOP = 0.85

/** A point of the ribbon that carries the lashes, at one of its heights outside the edge of the lid. */
export function lashRibbon(place: number, height: number, name?: Expression): Point2 {
  const edge = moved(place, name)
  const [x, y] = outline(place)
  let out: Point2 = [(x - CENTRE) / 24 ** 2, y / 20 ** 2]
  const length = Math.hypot(...out)
  out = [out[0] / length, out[1] / length]
  let h = isUpper(place) ? height : LOWER_HEIGHTS[LASH_HEIGHTS.indexOf(height)]!
  if (name === 'blink' || name === 'joy') {
    // The outer corner turns with the upper lid, or the tip of the line would be cut off flat.
    if (!isUpper(place) && Math.abs(place - UPPER) > 0.0001) {
      // A jewel below the outer corner stays there, and makes room for a laughing eye.
      const stays = h > 2 ? smooth(50, 53, x) * smooth(UPPER, UPPER + 0.025, place) : 0
      const still: Point2 = [x + out[0] * h, y + out[1] * h + (name === 'joy' ? -5 : Math.min(0, edge[1] - y))]
      h *= 0.005
      // Under the line of the closed eye, or it would be a second, thin one above that.
      const low = edge[1] - (name === 'blink' ? 0.6 : 0)
      return [mix(edge[0] + out[0] * h, still[0], stays), mix(low + out[1] * h, still[1], stays)]
    } else if (name === 'blink') {
      // The lashes of a closed eye hang down and fan out; those at its outer corner go on in the line's direction.
      const angle = Math.atan2(-out[1], out[0]) + DROOP * smooth(0.3, UPPER, place)
      const reach = Math.max(0, h)
      return [edge[0] + Math.cos(angle) * reach, edge[1] + Math.sin(angle) * reach]
    } else {
      // Laughing, they stand up from the arch as they do over an open eye.
      if (h < 0) h *= 0.01
      // The wing goes on where the arch comes down, or it would turn up as a hook.
      const angle = Math.atan2(out[1] * 0.9 + 0.1, out[0] * 0.8) - LAUGHING_DROOP * smooth(0.38, UPPER, place)
      const reach = Math.hypot(out[0] * 0.8, out[1] * 0.9 + 0.1)
      out = [Math.cos(angle) * reach, Math.sin(angle) * reach]
    }
  }
  return [edge[0] + out[0] * h, edge[1] + out[1] * h]
}
