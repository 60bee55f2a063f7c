import { curveAt, mix, scatter, smooth } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder, Swing } from './HairBuilder'
import { RADIANS, flow } from './skull'

/** Radius of hanging hair as a share of the head's: in at the neck, out over the shoulders. */
const profile = (y: number) => curveAt([1, 0.99, 0.91, 0.96, 1.05, 1.1, 1.08, 1.02], -y / 420)
const around = (azimuth: number, radius: number, y: number): Point3 => [
  Math.sin(azimuth * RADIANS) * radius,
  y,
  -12 + Math.cos(azimuth * RADIANS) * radius,
]

export interface FallOptions {
  /** How far it hangs below the eyes, mm. */
  length: number
  wave?: number
  period?: number
  count?: number
  width?: number
  flare?: number
  /** How much the ends turn in (or out when negative). */
  tuck?: number
  /** Azimuth of the parting. */
  part?: number
  /** Ends cut straight. */
  cut?: boolean
  /** Azimuth of the first lock beside the face. */
  from?: number
}

/** Hair that falls from the parting over the skull and down. */
export function addFall(hair: HairBuilder, options: FallOptions) {
  const {
    length,
    wave = 0,
    period = 150,
    count = 10,
    width = 42,
    flare = 1,
    tuck = 0,
    part = -4,
    cut,
    from = 60,
  } = options
  const long = length > 150
  const swings = addChains(hair, long)
  const field = wave ? waves(wave, period, 0.5) : (point: Point3) => point
  if (long) {
    const lining = (u: number, v: number) => {
      const y = mix(-6, -length * 0.82, v)
      return field(around(mix(104, 256, u), 73 * flare * profile(y), y), 0)
    }
    hair.lining(lining, ([x, , z]) => swings(Math.atan2(x, z + 12) / RADIANS))
  }
  for (const layer of [0, 1]) {
    for (const side of [1, -1]) {
      for (let i = 0; i < count; i++) {
        const k = (i + (layer ? 0 : 0.5)) / (count - 1)
        const azimuth = mix(from, 180, k)
        const middle = azimuth > 179
        // The inner layer only fills gaps, and must not touch the cheeks; one lock goes down the middle of the back.
        if (!layer && (i % 2 || azimuth < 78)) continue
        if (middle && side < 0) continue
        const chance = scatter(i, layer + (side + 1) / 2)
        const high = (layer ? 7 + (i % 2) * 2.5 : 4) + (middle ? 4 : 0)
        const dip = layer ? 2 * Math.max(0, 1 - k * 4) : 0
        const roots = [9.5 - dip, high + 4 - dip, high + 4 - dip / 2, high + 1]
        const guide = flow([part + side * 4, mix(62, 108, k ** 0.8)], [azimuth * side, 4], roots)
        // In front of the shoulders or behind them.
        const down = azimuth < 96 ? mix(38, 62, (azimuth - from) / (96 - from)) : mix(120, 180, (azimuth - 96) / 84)
        const reach = length * (cut ? 1 - 0.03 * (1 - layer) : 1 - 0.16 * chance - 0.04 * (1 - layer))
        const radius = (layer ? 95 : 87) * flare + (i % 2) * 3 + (middle ? 4 : 0)
        // Radius and turn depend on the height alone, so that all locks of a layer lie on one surface.
        const at = (y: number) => {
          const turn = mix(azimuth, down, smooth(-30, -150, y)) * side
          return around(turn, radius * (profile(y) - tuck * smooth(-30, -length, y)), y)
        }
        for (const y of [-40, -90, -150, -220, -300]) if (-y < reach - 30) guide.push(at(y))
        guide.push(at(-reach))
        hair.clump(guide, {
          width: width * (azimuth < 75 ? 0.8 : azimuth > 140 ? 1.1 : 1) * (layer ? 1 : 1.7),
          thick: layer ? 6.5 : 3,
          columns: layer ? 4 : 2,
          tilt: middle ? 0 : 2.4 * side,
          steps: long ? (layer ? (period < 140 ? 38 : wave ? 29 : 22) : 22) : layer ? 17 : 12,
          bend: wave ? waves(wave, period, chance) : undefined,
          own: 0.9,
          swing: swings(azimuth * side),
          shade: (layer ? 1 : 0.9) * (0.97 + 0.05 * chance),
          shape: long
            ? [0.3, 0.8, 1, 1, 0.9, 0.85, 0.8, cut ? 0.85 : 0.62, cut ? 0.5 : 0]
            : [0.3, 0.8, 1, 1, 1.05, 1, cut ? 0.95 : 0.75, cut ? 0.9 : 0],
        })
      }
    }
  }
}

/** Chains in front and behind; in the back, neighbours share by azimuth, so that the mass does not split. */
function addChains(hair: HairBuilder, long: boolean): (azimuth: number) => Swing {
  const heights = long ? [-20, -110, -200, -290] : [10, -35]
  const chain = (name: string, azimuth: number) =>
    hair.chain(
      name,
      heights.map((y) => around(azimuth, 92, y)),
    )
  if (!long) {
    const [left, middle, right] = [chain('fl', 70), chain('bm', 180), chain('fr', -70)]
    return (azimuth) => {
      const back = smooth(80, 150, Math.abs(azimuth))
      return [
        [azimuth > 0 ? left : right, 1 - back],
        [middle, back],
      ]
    }
  }
  const front = { l: chain('fl', 48), r: chain('fr', -48) }
  const back = { l: chain('bl', 135), r: chain('br', -135) }
  const middle = chain('bm', 180)
  return (azimuth) => {
    const side = azimuth > 0 ? 'l' : 'r'
    if (Math.abs(azimuth) < 96) return [[front[side], 1]]
    const share = smooth(120, 180, Math.abs(azimuth))
    return [
      [back[side], 1 - share],
      [middle, share],
    ]
  }
}

/** One field of waves for all locks, so that they never cut through each other; only the tips go their own way. */
const waves =
  (wave: number, period: number, chance: number) =>
  (point: Point3, t: number): Point3 => {
    const [x, y, z] = point
    const strength = wave * smooth(10, -130, y)
    const azimuth = Math.atan2(x, z + 12)
    const phase = (y / period) * Math.PI * 2 + azimuth
    const [s, c] = [Math.sin(azimuth), Math.cos(azimuth)]
    const out = strength * Math.sin(phase)
    const along = strength * 0.9 * Math.cos(phase) + (chance - 0.5) * 2 * wave * smooth(0.75, 1, t)
    return [x + s * out + c * along, y, z + c * out - s * along]
  }

/** Drills that hang from under shorter hair. */
export function addDrills(hair: HairBuilder, { count = 5, length = 225, radius = 26, turns = 5.2 } = {}) {
  for (const side of [1, -1]) {
    const joints = [-10, -80, -150, -220].map((y): Point3 => [side * 70, y, -10])
    const chain = hair.chain(side > 0 ? 'cl' : 'cr', joints)
    for (let i = 0; i < count; i++) {
      const k = i / (count - 1)
      const azimuth = mix(70, 168, k)
      const down = azimuth < 100 ? mix(52, 66, (azimuth - 70) / 30) : mix(122, 166, (azimuth - 100) / 68)
      const reach = length * (1 - 0.14 * scatter(i))
      const centre = (t: number): Point3 => {
        const y = mix(20, -reach, t)
        const r = 92 * profile(Math.min(0, y)) + 12 * smooth(-40, -140, y) - 8 * smooth(-50, 20, y)
        return around(mix(azimuth, down, smooth(0.1, 0.5, t)) * side, r, y)
      }
      hair.drill(centre, { radius, turns, start: i * 2, side, shade: 0.96 + 0.05 * scatter(i, 1), swing: [[chain, 1]] })
    }
  }
}
