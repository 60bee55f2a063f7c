import { Matrix4, Vector3 } from 'three'
import type { Theme } from '../../../themes'
import { over } from '../../hair/skull'
import { add, cross, mix, smooth, sub, unit } from '../../vector'
import type { Point3 } from '../../vector'
import type { Paint, Sculptor } from '../Sculptor'
import { drawCharm } from '../charms'

/** Hair stands about this far off the head where things are pinned to it, mm. */
export const HAIR = 24

/** What is pinned on is this much larger than it is drawn, so that it reads on the whole doll. */
const PINNED = 1.25

/** A place on the hair whose z axis looks out of the head and whose y axis points up. */
export function perch(azimuth: number, elevation: number, off = HAIR): Matrix4 {
  const place = over(azimuth, elevation, off)
  const out = unit(sub(place, over(azimuth, elevation, off - 5)))
  const x = unit(cross([0, 1, 0.001], out))
  const y = cross(out, x)
  const axes = [x, y, out].map((axis) => new Vector3(...axis).multiplyScalar(PINNED)) as [Vector3, Vector3, Vector3]
  return new Matrix4().makeBasis(...axes).setPosition(...place)
}

/** Builds one kind of headwear in the colours and with the motif of a set. */
export type Maker = (s: Sculptor, theme: Theme) => void

export const SIDES = [1, -1]
/** Points along the head from one azimuth to another. */
export const arc = (
  from: number,
  to: number,
  count: number,
  at: (azimuth: number, share: number) => Point3,
): Point3[] => Array.from({ length: count }, (_, i) => at(mix(from, to, i / (count - 1)), i / (count - 1)))

/** A band from ear to ear over the top; `ahead` moves it towards the forehead. */
export function hairband(s: Sculptor, paint: Paint, { wide = 8, ahead = 12, off = HAIR } = {}) {
  const line = (t: number, across: number): Point3 => {
    const angle = mix(-8, 188, t)
    const [c, sin] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)]
    const azimuth = (Math.atan2(c, Math.tan(((ahead + across) * Math.PI) / 180) * Math.max(0.05, sin)) * 180) / Math.PI
    // Loose hair is fullest above her temples; below them the ends vanish in it, or lie on hair that is combed back.
    const high = off - 6 + 6 * smooth(0.98, 0.8, sin) - 14 * smooth(0.6, 0, sin)
    return over(azimuth, (Math.asin(sin * 0.9998 * Math.cos(((ahead + across) * Math.PI) / 180)) * 180) / Math.PI, high)
  }
  const narrowed = (t: number) => wide * mix(0.3, 1, smooth(0.2, 0.9, Math.sin(t * Math.PI)))
  s.grid(3, 30, (u, t) => add(line(t, (u - 0.5) * narrowed(t)), [0, Math.sin(u * Math.PI) * 1.6, 0]), paint)
}

/** A hat on the crown; heights count from the rim of the head. */
export const hat = (s: Sculptor, build: () => void, { tilt = 0, lean = -12, y = 139, size = 1.07 } = {}) =>
  s.at([0, y, -15], build, { turn: tilt, lean, size })

/** A crown of points that follows the head, each with something on it. */
export function circlet(
  s: Sculptor,
  theme: Theme,
  point: (height: number, i: number) => void,
  { reach = 60, count = 7, peak = 30, elevation = 46 } = {},
) {
  const { metal } = theme.palette
  const at = (azimuth: number, height: number) => {
    // Its ends vanish in the hair.
    const off = HAIR + 1 - 16 * smooth(48, 84, Math.abs(azimuth))
    const foot = over(azimuth, elevation - Math.abs(azimuth) * 0.24, off)
    return add(foot, [0, height, height * 0.12])
  }
  s.tube(
    arc(-84, 84, 9, (azimuth) => at(azimuth, 0)),
    1.9,
    metal,
    { steps: 40 },
  )
  s.tube(
    arc(-reach, reach, 7, (azimuth) => at(azimuth, 5)),
    1,
    metal,
    { steps: 30 },
  )
  const half = (count - 1) / 2
  for (let i = -half; i <= half; i++) {
    const azimuth = (i / half) * (reach - 14)
    const height = peak * Math.exp(-((i / half / 0.76) ** 2)) + 7
    s.on(perch(azimuth, elevation - Math.abs(azimuth) * 0.24, HAIR + 2).setPosition(...at(azimuth, 0)), () =>
      s.at([0, 0, 0], () => point(height, i + half), { lean: 30, size: 1.1 }),
    )
  }
}
/** The set's charm, several times in the hair. */
export const pinned = (s: Sculptor, theme: Theme, places: [azimuth: number, elevation: number, size: number][]) => {
  for (const [azimuth, elevation, size] of places)
    s.on(perch(azimuth, elevation), () => s.at([0, 0, 2], () => drawCharm(s, theme.motif, theme.palette), { size }))
}
