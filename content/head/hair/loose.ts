import { clamp, curveAt, mix, scatter, smooth, unit } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder, Swing } from './HairBuilder'
import { RADIANS, flow, outward, over } from './skull'
import { addLock, addStrays } from './strays'

/** Radius of hanging hair as a share of the head's: in at the neck, out over the shoulders. */
const profile = (y: number) => curveAt([1.03, 1.02, 0.96, 0.98, 1.05, 1.1, 1.08, 1.02], -y / 420)
const around = (azimuth: number, radius: number, y: number): Point3 => [
  Math.sin(azimuth * RADIANS) * radius,
  y,
  -12 + Math.cos(azimuth * RADIANS) * radius,
]

/** Thickness of a lock on its way down: flat ones would cut through each other in shreds where they wave. */
const FULLER_BELOW = [8, 8, 10, 13, 13]

export interface FallOptions {
  /** How far it hangs below the eyes, mm. */
  length: number
  /** The same for the locks in front of her shoulders. */
  ahead?: number
  wave?: number
  period?: number
  flare?: number
  /** How much wider than her head it grows behind her shoulders, as a share. */
  spread?: number
  /** How much the ends turn in (or out when negative). */
  tuck?: number
  /** How far the tips curl outwards, mm. */
  curl?: number
  /** Azimuth of the parting. */
  part?: number
  /** Ends of one length. */
  cut?: boolean
  /** Locks that leave the mass on both sides: the height of each tip and how far it stands off, mm. */
  flicks?: [y: number, out: number][]
}

/** Locks on each side, and the azimuth of the first one beside the face. */
const COUNT = 9
const FROM = 62

/** Where the locks meet in which the lining ends, as shares of its width; equal ones would look like a comb. */
const LINING_LOCKS = [-0.1, 0.125, 0.29, 0.42, 0.58, 0.71, 0.875, 1.1]

/** How far the lining reaches, as a share of the hair's length: a straight edge would show beside her waist. */
function liningEnd(u: number): number {
  const i = LINING_LOCKS.findIndex((edge) => edge > u)
  const [from, to] = [LINING_LOCKS[i - 1]!, LINING_LOCKS[i]!]
  const [reach, lean] = i % 2 ? [0.58, 0.7] : [0.65, 1.4]
  return mix(0.46, reach, Math.sin(Math.PI * ((u - from) / (to - from)) ** lean) ** 0.8)
}

/** Hair that falls from the parting over the skull and down. */
export function addFall(hair: HairBuilder, options: FallOptions) {
  const { length, ahead = length * 0.7, wave = 0, period = 150, flare = 1, spread = 0, tuck = 0, curl = 0 } = options
  const { part = -4, cut, flicks = [] } = options
  const long = length > 150
  hair.coversBack = length > 250
  const swings = addChains(hair, long)
  const field = waves(wave, period, 0.5)
  const widened = (y: number, wide = spread) => 1 + wide * smooth(40, -Math.min(length, 200), y)
  /** A point of the hanging mass: all locks of a layer lie on one surface. */
  const hanging = (azimuth: number, radius: number, y: number, wide = spread): Point3 => {
    const [x, , z] = around(azimuth, radius * flare * (profile(y) - tuck * smooth(-30, -length, y)), y)
    return [x * widened(y, wide), y, z]
  }
  /** The way out of that surface: a lock that leans would cut through the others. */
  const facing = ([x, y, z]: Point3) => outward([x / widened(y) ** 2, y, z])
  if (long) {
    // Where it ends near the tips it hides where shorter locks cross.
    const deep = length < 250 ? 1.15 : 1
    const lining = (u: number, v: number) =>
      field(hanging(mix(106, 254, u), 67, mix(10, -length * deep * liningEnd(u), v)), 0)
    hair.lining(lining, ([x, , z]) => swings(Math.atan2(x, z + 12) / RADIANS))
  }
  for (const layer of [0, 1]) {
    for (const side of [1, -1]) {
      for (let i = 0; i < COUNT; i++) {
        const k = (i + (layer ? 0 : 0.5)) / (COUNT - 1)
        const azimuth = mix(FROM, 180, k)
        const middle = azimuth > 179
        // The inner layer only fills gaps, and must not touch the cheeks; one lock goes down the middle of the back.
        if (!layer && (i % 2 === 0 || azimuth < (long ? 100 : 78))) continue
        if (middle && side < 0) continue
        const chance = scatter(i, layer + (side + 1) / 2)
        const high = (layer ? 7 + (i % 2) * 2.5 : 4) + (middle ? 4 : 0)
        const dip = layer ? 2 * Math.max(0, 1 - k * 4) : 0
        const roots = [9.5 - dip, high + 4 - dip, high + 4 - dip / 2, high + 1]
        // It passes behind the ear, where earrings show before it, and falls in front of the shoulder or behind it.
        const behindEar = mix(90, 180, k ** 1.25)
        const guide = flow([part + side * 4, mix(62, 108, k ** 0.8)], [mix(azimuth, behindEar, 0.4) * side, 4], roots)
        const inFront = long && layer && i < 2
        const down = inFront ? 42 + 16 * i : long ? mix(104, 180, k) : behindEar
        const reach = inFront
          ? ahead * (1 - 0.2 * i)
          : length * (1 - (cut ? 0.05 : 0.24) * chance - (length < 250 ? 0.2 : 0.08) * (1 - layer))
        // Those that leave the mass for the front lie over the others, whose waves would cut through them.
        const radius = (layer ? 96 : 81) + (i % 2) * 3 + (middle ? 4 : inFront ? 6 : 0)
        const at = (y: number) =>
          hanging(
            mix(behindEar, down, smooth(-50, -160, y)) * side,
            radius,
            y,
            inFront ? spread * smooth(-170, -60, y) : spread,
          )
        for (const y of [-20, -70, -115, -160, -220, -300, -380]) if (-y < reach - 30) guide.push(at(y))
        guide.push(at(-reach))
        const waved = waves(wave * (inFront ? 0.7 : 1), period, chance)
        const wide = inFront ? 1 : 1 + spread * 0.75
        hair.clump(guide, {
          width: layer ? (!long ? 48 : inFront ? 38 : mix(50, 38, smooth(112, 142, down))) : 72,
          thick: layer ? FULLER_BELOW : 3,
          columns: layer ? 4 : 2,
          tilt: middle ? 0 : 2.4 * side,
          steps: long ? (layer ? (period < 140 ? 46 : wave ? 42 : 32) : 26) : layer ? 27 : 12,
          bend: (point, t) => curled(waved(point, t), curl * (0.5 + chance) * layer, reach),
          own: 0.9,
          normal: inFront ? outward : facing,
          swing: swings(down * side),
          shade: (layer ? 1 : 0.9) * (0.97 + 0.05 * chance),
          shape: long
            ? [0.3, 0.8, 1, (1 + wide) / 2, wide, wide, 0.95 * wide, (cut ? 0.8 : 0.6) * wide, 0]
            : [0.3, 0.8, 1, 1, 1.05, 0.98, 0.68, 0],
        })
      }
    }
  }
  if (!flicks.length) addStrays(hair)
  for (const side of [1, -1]) {
    flicks.forEach(([tip, out], i) => {
      // Not the same on both sides.
      const end = tip + side * (i % 2 ? 9 : -7)
      const azimuth = (long ? mix(98, 120, smooth(-40, -150, end)) : 96 + 9 * (i % 2)) * side
      const guide = [130, 95, 60, 30, 0].map((above, n) => {
        const y = end + above
        return y > 50 ? over(azimuth, (y - 57) * 0.5, 3 + 3 * n) : field(hanging(azimuth, 88 + 9 * n, y), 0)
      })
      addLock(
        hair,
        guide.map((point) => curled(point, out, -end)),
        // It comes out of the mass, where a blunt root would show.
        { swing: swings(azimuth), soft: 2, shape: [0, 0.55, 0.95, 0.9, 0.5, 0] },
      )
    })
  }
}

/**
 * The last stretch of a lock that ends `reach` mm below the eyes swings outwards and up; down her back it hangs, since
 * tips that curl towards who looks at them seem crumpled.
 */
function curled([x, y, z]: Point3, curl: number, reach: number): Point3 {
  const share = clamp(1 - (y + reach) / 75) ** 2.4
  const [dx, , dz] = unit([x, 0, (z + 12) * 0.5])
  const out = curl * smooth(0.1, 0.8, Math.abs(dx))
  return [x + dx * out * share, y + Math.abs(out) * 0.45 * share ** 2, z + dz * out * share]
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
export function addDrills(hair: HairBuilder) {
  // Azimuth, distance from her neck at the tip, length and radius, mm.
  const drills = [[100, 196, 190, 40], [130, 140, 270, 36], [162, 108, 250, 34]] as const // prettier-ignore
  for (const side of [1, -1]) {
    const joints = [-10, -80, -150, -220].map((y): Point3 => [side * 100, y, -30])
    const chain = hair.chain(side > 0 ? 'cl' : 'cr', joints)
    drills.forEach(([azimuth, far, length, radius], i) => {
      const centre = (t: number): Point3 =>
        around(
          (azimuth - (i ? 0 : 12 * t * t)) * side,
          mix(62, far, Math.sin(Math.min(1, t * 1.25) * 1.57)),
          mix(i ? 10 : 30, -length, t),
        )
      hair.drill(centre, { radius, turns: 5, start: i * 2, side, shade: 1 - 0.02 * i, swing: [[chain, 1]] })
    })
  }
}
