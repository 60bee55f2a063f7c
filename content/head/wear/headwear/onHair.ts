import { Matrix4, Vector3 } from 'three'
import type { Theme } from '../../../themes'
import { RADIANS, anglesOf, over } from '../../hair/skull'
import { HAIR } from '../../hair/surfaceOf'
import { add, clamp, cross, mix, smooth, sub, unit } from '../../vector'
import type { Point3 } from '../../vector'
import { glossy, shade } from '../Sculptor'
import type { Sculptor } from '../Sculptor'
import { jewel, pinCharm } from '../charms'

export { HAIR }

/** What is pinned on is this much larger than it is drawn, so that it reads on the whole doll. */
const PINNED = 1.25

/** Hair is about as round as a ball of this radius, mm. */
export const HAIR_BALL = 115

/** Locks stand so far over the hair's surface, mm. */
const CRESTS = 1.5

/** A place on the hair whose z axis looks out of the head and whose y axis points up. */
export function perch(azimuth: number, elevation: number, off = HAIR): Matrix4 {
  const place = over(azimuth, elevation, off + CRESTS)
  const out = unit(sub(place, over(azimuth, elevation, off)))
  const x = unit(cross([0, 1, 0.001], out))
  const y = cross(out, x)
  const axes = [x, y, out].map((axis) => new Vector3(...axis).multiplyScalar(PINNED)) as [Vector3, Vector3, Vector3]
  return new Matrix4().makeBasis(...axes).setPosition(...place)
}

/** A place so far below another one, mm, along hair that falls straight down from her temples. */
export function below(azimuth: number, elevation: number, down: number): Matrix4 {
  const left = elevation - down / 2.2
  const frame = perch(azimuth, Math.max(0, left))
  const [x, y, z] = over(azimuth, Math.max(0, left), HAIR + 2)
  return frame.setPosition(x, y + Math.min(0, left) * 2.2, z)
}

/** Strings that swing below a place on the hair; `[aside, length]` in mm. */
export function strings(
  s: Sculptor,
  [azimuth, elevation]: [azimuth: number, elevation: number],
  list: [aside: number, length: number][],
  color: string,
  draw: (place: (share: number) => Matrix4, i: number) => void,
) {
  list.forEach(([aside, length], i) => {
    const place = (share: number) => below(azimuth + aside * 0.6, elevation, length * share)
    const line = Array.from({ length: 6 }, (_, k) => new Vector3().setFromMatrixPosition(place(k / 5)).toArray())
    s.tube(line, 0.75, color, { steps: 8 })
    draw(place, i)
  })
}

/** Builds one kind of headwear in the colours and with the motif of a set. */
export type Maker = (s: Sculptor, theme: Theme) => void

export const SIDES = [1, -1]
/** From the side a bow would be a ball. */
export const FLAT = new Matrix4().makeScale(1, 1, 0.45)
/** Points along the head from one azimuth to another. */
export const arc = (
  from: number,
  to: number,
  count: number,
  at: (azimuth: number, share: number) => Point3,
): Point3[] => Array.from({ length: count }, (_, i) => at(mix(from, to, i / (count - 1)), i / (count - 1)))

/** So far the tips of a band reach down into the hair, mm. */
const INTO = 9
/** Where a band ends, close over her ears, degrees. */
const OVER_EARS = 9

/**
 * A band over the top; `wide`, `ahead`, towards the forehead, and `end`, over her ears, in degrees. Several colours are
 * stripes. `clasp` is what holds it in her hair at both ends: bare ones would look like a stick laid on her head. There it
 * lies `low` mm deeper in her hair than on top.
 */
export function hairband(
  s: Sculptor,
  colors: string | string[],
  clasp: () => void,
  { wide = 8, ahead = 12, end = OVER_EARS, low = 0 } = {},
) {
  const lean = ahead * RADIANS
  for (const side of SIDES) {
    const [c, sin] = [Math.cos((end + 3) * RADIANS), Math.sin((end + 3) * RADIANS)]
    s.on(perch(...anglesOf([side * c, sin * Math.cos(lean), sin * Math.sin(lean)]), HAIR - low), clasp)
  }
  const place = (u: number, t: number): Point3 => {
    const degrees = mix(end, 180 - end, t)
    const angle = degrees * RADIANS
    const [c, sin] = [Math.cos(angle), Math.sin(angle)]
    /** How high over its end. */
    const left = Math.min(degrees, 180 - degrees) - end
    // It gets a little slimmer towards its ends, which are round: a point would look like a thorn in her hair.
    const tip = clamp(left / 5)
    const slim = mix(0.7, 1, smooth(0, 46, left)) * Math.sqrt(1 - (1 - tip) ** 2)
    // Its sides lean in under it, or the hair's waves would gnaw at its edges.
    const aside = (u - 0.5) * (u % 1 ? 0.83 : 0.4)
    const across = aside * wide * slim * RADIANS
    const [side, up] = [Math.cos(across), Math.sin(across)]
    const x = c * side
    const y = sin * Math.cos(lean) * side - Math.sin(lean) * up
    const z = sin * Math.sin(lean) * side + Math.cos(lean) * up
    // It is arched, or from the side it would stand off her head like a board.
    const high = HAIR + 4.7 - low * smooth(24, 4, left) - INTO * (1 - tip) ** 2
    const edge = u % 1 ? 4.6 * (2 * u - 1) ** 2 : 12 * Math.sqrt(tip)
    return over(...anglesOf([x, y, z]), high - edge)
  }
  const stripes =
    typeof colors === 'string' ? [colors] : Array.from({ length: 25 }, (_, i) => colors[i % colors.length]!)
  const rows = Math.ceil(42 / stripes.length)
  stripes.forEach((color, i) => {
    // More of its lines lie where it ends.
    const along = (v: number) => {
      const t = (i + v) / stripes.length
      return t - 0.14 * Math.sin(t * 2 * Math.PI)
    }
    s.grid(
      6,
      rows,
      (u, v) => place(u, along(v)),
      // Lit from above, and dark below its edges.
      (u, v) => shade(color, (u % 1 ? 1 : 0.74) * mix(0.82, 1.03, Math.sin(along(v) * Math.PI))),
      [0, 60, 0],
    )
  })
}

/** Heads are longer than they are wide, and so are hats. */
const SLIM = new Matrix4().makeScale(0.92, 1, 1)

/** A hat on the crown; heights count from the rim of the head. */
export const hat = (s: Sculptor, build: () => void, { tilt = 0, lean = -12, y = 139, size = 1.07 } = {}) =>
  s.at([0, y, -15], () => s.on(SLIM, build), { turn: tilt, lean, size })

/**
 * How far round her head such a crown goes, degrees: past its outline, where an end would stick out. A stone in its setting
 * ends it, flat on her hair.
 */
const ENDS = 99
/** One of crystals sinks into her hair so far behind the last of them, degrees: bare, its band would be a wire there. */
const SINKS = 14

/** A crown of points that follows the head, each with something on it. */
export function circlet(
  s: Sculptor,
  theme: Theme,
  point: (height: number, i: number) => void,
  {
    reach = 60,
    count = 7,
    peak = 30,
    elevation = 46,
    band = theme.palette.metal,
    bead = theme.palette.pale,
    sinks = false,
  } = {},
) {
  const { metal } = theme.palette
  const last = reach - 14
  const end = sinks ? last + SINKS : ENDS
  /** It falls to both sides, in a round, and bends down to her ears. */
  const fall = (azimuth: number) =>
    elevation - 0.26 * (Math.hypot(azimuth, 14) - 14) - 9 * clamp((Math.abs(azimuth) - 50) / (ENDS - 50)) ** 2
  const at = (azimuth: number, height: number) => {
    const away = Math.abs(azimuth)
    const sunk = sinks ? 12 * clamp((away - last - 2) / (SINKS - 2)) ** 1.5 : 1.5 * smooth(76, ENDS, away)
    const foot = over(azimuth, fall(azimuth), HAIR + 1.5 - smooth(40, 64, away) - sunk)
    return add(foot, [0, height, height * 0.12])
  }
  // One flat band, higher in the middle.
  s.tube(
    arc(-end, end, 29, (azimuth) => at(azimuth, 2.4)),
    [1.3, 1.4, 1.5, 1.6, 1.75, 1.9, 1.9, 1.9, 1.75, 1.6, 1.5, 1.4, 1.3],
    band,
    { steps: 42, sides: 8, flat: 2, beside: [0, 1, 0] },
  )
  for (const side of SIDES) {
    if (sinks) {
      s.ball(at((last + 8.5) * side, 2.4), 3.6, glossy(bead, 0.6))
      continue
    }
    s.on(perch(ENDS * side, fall(ENDS), HAIR).setPosition(...at(ENDS * side, 2.4)), () =>
      s.at([0, 0, 0.8], () => s.on(FLAT, () => jewel(s, theme.palette.accent, metal, 0.8))),
    )
    // Bare, it would be a wire from the side.
    for (const azimuth of [59, 71, 84]) s.ball(at(azimuth * side, 2.4), 4.2 - azimuth / 60, glossy(bead, 0.6))
  }
  const half = (count - 1) / 2
  for (let i = -half; i <= half; i++) {
    const azimuth = (i / half) * last
    const height = peak * Math.exp(-((i / half / 0.76) ** 2)) + 7
    s.on(perch(azimuth, fall(azimuth), HAIR + 2).setPosition(...at(azimuth, 0)), () =>
      s.at([0, 0, 0], () => point(height, i + half), { lean: 30, size: 1.1 }),
    )
  }
}
/** The set's charm, several times in the hair. */
export const pinned = (
  s: Sculptor,
  theme: Theme,
  places: [azimuth: number, elevation: number, size: number][],
  off = HAIR,
) => {
  for (const [azimuth, elevation, size] of places)
    s.on(perch(azimuth, elevation, off), () =>
      s.at([0, 0, 2], () => pinCharm(s, theme.motif, theme.palette, HAIR_BALL), { size }),
    )
}
