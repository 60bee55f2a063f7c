import { add, blend, clamp, curveAt, mix, scatter, smooth, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder, Swing } from './HairBuilder'
import { addFan, borderOf, partOf, rounded, skinOf } from './fan'
import type { Skin } from './fan'
import { RADIANS, flow, outward } from './skull'

/** Radius of hanging hair as a share of the head's: in at the neck, out over the shoulders. */
const profile = (y: number) => curveAt([1.03, 1.02, 0.96, 0.98, 1.05, 1.1, 1.08, 1.02], -y / 420)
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
}

/** Locks round her head from one temple by the back to the other, and how many on each side hang beside her face. */
const LOCKS = 17
const AHEAD = 2
/** How far those reach under their neighbours: farther, they would come out from under them in a step. */
const UNDER_NEXT = 0.12
/** How far below the eyes those end, mm: over her shoulders, on which they would stand off before her. */
const BESIDE = 80
/** How much farther out their tips lie, mm: they would sink into the hair behind them and look torn. */
const STANDS_OUT = 5
/** How far the lower corner of a bob is rounded beside her face, mm: square, it would end like a sawn-off board. */
const CORNER = 33
/** How much higher it ends at her sides than at her nape, mm: it rises evenly, which is one line from each side. */
const RISE = 6
/**
 * Behind her each of its locks ends in a soft point, so far below its borders, mm: straight, its edge would be cut with a ruler.
 * Beside her face it is smooth, where it would look nibbled at.
 */
const SOFT = [3, 6] as const
const BORDERS = Array.from({ length: LOCKS + 1 }, (_, i) => borderOf(i, LOCKS))
function softEdge(across: number): number {
  const lock = Math.max(0, partOf(BORDERS, across))
  const [left, right] = [BORDERS[lock]!, BORDERS[lock + 1]!]
  const behind = smooth(0.5, 0.8, 1 - Math.abs(1 - 2 * across))
  const aside = (2 * (across - left)) / (right - left) - 1
  // Neighbours end at one height where they meet, or there would be a step.
  return behind * mix(...SOFT, scatter(lock + +(aside > 0), 4)) * Math.abs(aside) ** 1.4
}
/** How much higher long hair ends at her sides than down the middle of her back, mm: its tips would come through at her elbows. */
const ARCH = 78
/** How much narrower it is there, as a share. */
const NARROW = 0.2
/** Short hair that is longer than this lies on her shoulders, and how much higher it ends at her sides, where she lifts her arms, mm. */
const ON_SHOULDERS = 100
const SHORT_ARCH = 27
/** Its ends, by where they part (in locks): a few broad points over others that close the gaps between them. */
const POINTS = {
  straight: [0, 2, 5, 8, 11, 13],
  waved: [0, 2, 4, 7, 9, 11, 13],
  short: [0, 1, 3, 4, 6, 7, 9, 10, 12, 13],
  under: [0, 3, 5, 7, 10],
}
/** Where between their borders the points of straight hair end: upright ones side by side would be a fence. */
const ASLANT = {
  over: [0.62, 0.34, 0.6, 0.68, 0.38],
  under: [0.62, 0.36, 0.66, 0.38],
}
/** How long they are, mm: shorter ones look hacked off from behind, and like a sack from her side. */
const POINT = 88
/** Azimuth of the border beside her face. */
const FROM = 42

/** How high locks lie behind, from her crown down, mm: all equally high, they would turn a corner there, like a helmet. */
const CROWN: Point3 = [16.5, 10.5, 9.5]

/** How far from the parting the lower layer begins, mm. */
const HIDDEN = 75

/** Hair that falls from the parting over the skull and down. */
export function addFall(hair: HairBuilder, options: FallOptions) {
  const { length, wave = 0, period = 150, flare = 1, spread = 0, tuck = 0, curl = 0 } = options
  const { part = -4, cut = false } = options
  const long = length > 150
  const bob = cut && !long
  const straight = long && !wave
  /** Straight hair has no tip to each lock, which would be a saw. */
  const even = bob || straight
  /** Over her head to the height of her eyes, mm. */
  const head = 170
  hair.coversBack = long
  const field = waves(wave, period)
  const widened = (y: number, wide: number) => 1 + wide * smooth(40, -Math.min(length, 200), y)
  /** A point of the hanging mass. */
  const hanging = (azimuth: number, radius: number, y: number, wide = spread): Point3 => {
    const [x, , z] = around(azimuth, radius * flare * (profile(y) - tuck * smooth(-30, -length, y)), y)
    const narrowed = straight ? 1 - NARROW * smooth(-170, -length, y) : 1
    return [x * widened(y, wide) * narrowed, y, z]
  }
  /** From the parting to the tips; `deeper` puts it under the locks that are seen. */
  const skin = ({ inFront = false, deeper = 0, reach = length }): Skin => {
    const still = skinOf((across) => {
      const side = across < 0.5 ? 1 : -1
      const k = 1 - Math.abs(1 - 2 * across)
      // It passes behind the ear, where earrings show before it, and falls beside her face or behind the shoulder.
      const behindEar = mix(77, 180, k ** 1.15)
      const down = long && !inFront ? mix(100, 180, k) : behindEar
      // On her head what lies below keeps well below, or a hat would press it through the locks.
      // In front the last bit lies under the next lock: equally high edges would cut jagged lines.
      const below = (deeper && 15) + (inFront ? 1.6 * smooth(0, 0.24, k * (LOCKS / 2) - AHEAD) : 0)
      const crown = blend([13, 13, 10], CROWN, smooth(0.2, 0.5, k))
      const roots = [9.5, ...crown].map((off, i) => Math.max(1.5, off - below * [1.1, 1.2, 1.2, 0.4][i]!))
      const guide = flow(
        [part - 0.4 * side * (1 - k), mix(62, 108, k ** 0.8)],
        [mix(mix(FROM, 180, k), behindEar, 0.4) * side, 4],
        roots,
      )
      const at = (y: number): Point3 => {
        const azimuth = mix(behindEar, down, smooth(-50, -160, y)) * side
        // The points of both layers lie close together: from the side they are one thin end.
        const depth = even ? deeper * mix(1, bob ? 0.12 : 0.3, smooth(-length * 0.5, -length * 0.9, y)) : deeper
        return hanging(
          azimuth,
          97 - depth + (inFront ? STANDS_OUT * smooth(-20, -BESIDE, y) : 0),
          y,
          inFront ? 0 : spread,
        )
      }
      // The lower layer's is rounder, or it would look out as a hook.
      const rounding = clamp(1 - k / (deeper ? 0.37 : 0.34))
      const corner = bob
        ? CORNER * (1 - Math.sqrt(1 - rounding ** 2)) + RISE * (1 + Math.cos(behindEar * RADIANS))
        : arch * (1 - k) ** 2
      const end = inFront ? reach : reach - corner
      for (const y of [-20, -70, -115, -160, -220, -300, -380]) if (-y < end - 30) guide.push(at(y))
      guide.push(at(-end))
      return long ? guide : unbent(guide)
    })
    return (across, down) => {
      // The lower layer ends as low as the points over it: from in front those would be chips along its edge.
      const shorter = bob && !deeper ? softEdge(clamp(across, 0, 0.9999)) : 0
      const point = still(across, down - (shorter / (length + head)) * smooth(0.75, 1, down))
      // Beside her face locks are short: in full waves their edges would be crimped.
      return overEar(blend(point, field(point), inFront ? 0.25 : 1))
    }
  }
  /** Hair that ends on her shoulders moves with them: long points of many lengths would be shreds there. */
  const waist = long ? smooth(180, 280, length) : 1
  const flowing = long && waist > 0
  const arch = long ? ARCH * waist : length > ON_SHOULDERS ? SHORT_ARCH : 0
  /** Where locks begin to narrow above their ends, mm. */
  const tip = flowing ? POINT : bob ? 30 : Math.min(110, 50 + length * 0.15) * mix(long ? 0.8 : 0.7, 1, waist)
  const facing = ([x, y, z]: Point3) => outward([x / widened(y, spread) ** 2, y, z])
  const outer = skin({})
  const front = skin({ inFront: true, reach: BESIDE })
  const swings = long ? addLongChains(hair, outer, front, length) : addShortChains(hair, length)
  const parts = long ? POINTS[straight ? 'straight' : flowing ? 'waved' : 'short'] : undefined
  const pointOf = (lock: number) => (parts ? partOf(parts, lock) : lock)
  // No two neighbours alike.
  const shorter = (lock: number) => {
    if (flowing) return 0.14 * scatter(pointOf(lock), 2)
    // Points that stand out at her sides are seen from their edge: as long as the others they would be threads.
    if (parts)
      return 0.16 * mix(scatter(pointOf(lock) + 2), Math.abs((2 * pointOf(lock)) / (parts.length - 2) - 1), 0.6)
    const away = Math.abs((2 * lock + 1) / LOCKS - 1)
    return (even ? 0 : 0.2) * mix(scatter(lock + 2), away ** 2, 0.3)
  }
  const shade = (lock: number) => 0.97 + 0.05 * scatter(lock, 2)
  const first = long ? AHEAD : 0
  /** Both layers behind her swing as one: the lower one would show where it stays with the locks beside her face. */
  const behind = (azimuth: number) => (long ? Math.sign(azimuth) * Math.max(100, Math.abs(azimuth)) : azimuth)
  const rows = addFan(hair, outer, {
    from: first / LOCKS,
    to: 1 - first / LOCKS,
    locks: LOCKS - 2 * first,
    parts,
    steps: long ? (wave ? 53 : 37) : 29,
    // Flat where they come out from under the crown, or that edge would look torn, and at a cut edge, which would be wavy.
    relief: even
      ? [0, 0, 2, 3, 3.2, 3.2, 3, 2.4, 1.4, 0]
      : [0, 0, 2, 3, 3.2, 3.5, 4.2, 5, 6, 7, 7, 7].map((high, i) => mix(Math.min(high, 12 - i), high, waist)),
    taper: tip / (length + head),
    late: flowing && wave ? 1.7 : mix(long ? 2.2 : 3.2, 2.5, waist),
    lean: straight ? ASLANT.over : undefined,
    blunt: bob ? 1 : 0,
    endOf: (lock) => 1 - (length * shorter(lock)) / (length + head),
    bend: (point, lock) =>
      curled(point, curl * (even ? 1 : mix(1, 0.5 + scatter(pointOf(lock)), waist)), length * (1 - shorter(lock))),
    outward: facing,
    shade,
    swing: ([x, , z]) => swings(behind(Math.atan2(x, z + 12) / RADIANS)),
  })
  // In a swing a bob's two layers bend a little apart, and the lower one would come through.
  // On her shoulders it ends above the tips: from her side it would be a straight edge under them.
  const under = skin({ deeper: long ? 15 : bob ? 13 : 8, reach: length - 28 * (1 - waist) })
  const edge = long ? 0.12 : 0.06
  // Its locks part later than those over them, or one would look through between them, and end above them.
  const points = (straight ? tip : long ? mix(50, 0.9 * tip, waist) : 64) / (length + head)
  // Its upper end is never seen: there it needs no points, and more are left for its waves.
  const hidden = HIDDEN / (length + head)
  const below = (down: number) => (down - hidden) / (1 - hidden)
  /** How much higher its locks end than the longest over them, as a share. */
  const higher = (lock: number) => {
    if (bob) return 0
    if (straight) return 0.05 + 0.05 * scatter(partOf(POINTS.under, lock), 1)
    return (flowing ? 0.04 : long ? 0.16 : 0.02) + mix(0.08, 0.12, waist) * scatter(lock, 3)
  }
  addFan(hair, (across, down) => under(across, mix(hidden, 1, down)), {
    from: edge,
    to: 1 - edge,
    locks: 10,
    parts: straight ? POINTS.under : undefined,
    columns: 2,
    steps: wave ? 32 : 20,
    relief: even ? [0] : [3],
    taper: points / (1 - hidden),
    late: straight ? 2.4 : flowing ? 1.4 : 1.5,
    lean: straight ? ASLANT.under : undefined,
    blunt: bob ? 1 : 0,
    endOf: (lock) => below(1 - (length * higher(lock)) / (length + head)),
    // Turned in as far as the locks over it, or it would come through their edge.
    bend: (point) => curled(point, curl * (even ? 1 : 0.6), length * (bob ? 1 : even ? 0.98 : 0.92)),
    outward: facing,
    // Darker towards her neck; a bob is seen from inside, where the locks over it look out below.
    shade: (_, down) => mix(0.87, bob ? 0.98 : 0.94, smooth(below(0.4), below(0.9), down)),
    swing: ([x, , z]) => swings(behind(Math.atan2(x, z + 12) / RADIANS)),
  })
  if (!long) return
  for (const side of [1, -1]) {
    addFan(hair, front, {
      // A little under the next one: where both swing apart her ear would show.
      from: side > 0 ? 0 : 1 - (AHEAD + UNDER_NEXT) / LOCKS,
      to: side > 0 ? (AHEAD + UNDER_NEXT) / LOCKS : 1,
      beside: { skin: outer, rows, across: side > 0 ? AHEAD / LOCKS : 1 - AHEAD / LOCKS },
      locks: AHEAD,
      // Of more rows its tip would be frayed.
      steps: 27,
      relief: [0, 0, 2, 3, 3.4, 4, 5, 6, 6, 4],
      taper: (BESIDE * 0.7) / (BESIDE + head),
      late: 1.6,
      parts: [0, AHEAD],
      // Close to the next one, or her ear would show between them as a slit.
      lean: side > 0 ? 0.95 : 0.05,
      outward,
      shade,
      swing: () => swings(42 * side),
    })
  }
}

/** Short hair turns in a curve from her head down to its tips: with a knee over her ear it would be bent tin. */
function unbent(guide: Point3[]): Point3[] {
  const [plain, soft] = [rounded(guide, 0)[0], rounded(guide, UNBENT)[0]]
  return Array.from({ length: 31 }, (_, i) => {
    const point = plain(i / 30)
    return blend(point, soft(i / 30), smooth(95, 45, point[1]))
  })
}
/** How often its bends are evened out. */
const UNBENT = 90

/**
 * The last stretch of a lock that ends `reach` mm below the eyes swings outwards and up; down her back it hangs, since
 * tips that curl towards who looks at them seem crumpled.
 */
function curled([x, y, z]: Point3, curl: number, reach: number): Point3 {
  const share = clamp(1 - (y + reach) / 75) ** 2.4
  const [dx, , dz] = unit([x, 0, (z + 12) * 0.5])
  const out = curl * (curl < 0 ? 1 : smooth(0.1, 0.8, Math.abs(dx)))
  return [x + dx * out * share, y + Math.abs(out) * 0.45 * share ** 2, z + dz * out * share]
}

/** Chains beside her face and behind. */
function addShortChains(hair: HairBuilder, length: number): (azimuth: number) => Swing {
  // On her shoulders it has a joint more, near its tips, which a lifted arm pushes.
  const heights = length > ON_SHOULDERS ? [24, -42, -105] : [24, -42]
  const chain = (name: string, azimuth: number) =>
    hair.chain(
      name,
      heights.map((y) => around(azimuth, 92, y)),
    )
  const [left, middle, right] = [chain('fl', 70), chain('bm', 180), chain('fr', -70)]
  return (azimuth) => {
    const back = smooth(80, 150, Math.abs(azimuth))
    return [
      [azimuth > 0 ? left : right, 1 - back],
      [middle, back],
    ]
  }
}

/**
 * Chains in front and behind; in the back, neighbours share by azimuth, so that the mass does not split. They run where
 * the locks are that her arms meet first, or an arm would go through hair whose bones it does not touch.
 */
function addLongChains(hair: HairBuilder, outer: Skin, inFront: Skin, length: number): (azimuth: number) => Swing {
  const chain = (name: string, skin: Skin, across: number, heights: number[]) => {
    const line = Array.from({ length: 101 }, (_, i) => skin(across, i / 100))
    const at = (y: number) =>
      line.reduce((best, point) => (Math.abs(point[1] - y) < Math.abs(best[1] - y) ? point : best))
    // Beyond its end a lock goes on in its direction.
    const [from, end] = [line[90]!, line[100]!]
    const beyond = (y: number): Point3 => add(end, sub(end, from), (end[1] - y) / (from[1] - end[1]))
    return hair.chain(
      name,
      heights.map((y) => (y < end[1] ? beyond(y) : at(y))),
    )
  }
  // Close together from her cheeks to her shoulders, where a lifted arm would swallow them.
  const short = [10, -40, -80, -140]
  // Hair that ends at her shoulders bends little: its tips would fold over one another.
  const long = length < 200 ? [20, -42, -105] : [20, -50, -120, -210]
  const front = { l: chain('fl', inFront, 1 / LOCKS, short), r: chain('fr', inFront, 1 - 1 / LOCKS, short) }
  const back = { l: chain('bl', outer, 4 / LOCKS, long), r: chain('br', outer, 1 - 4 / LOCKS, long) }
  const middle = chain('bm', outer, 0.5, long)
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

/** How far from the middle hair passes over her ears, mm: closer, it would cut their edge off in a straight line. */
const OVER_EAR = 99

function overEar([x, y, z]: Point3): Point3 {
  const near = smooth(-75, -25, y) * smooth(60, 15, y) * smooth(-50, -28, z) * smooth(25, 5, z)
  return [x + Math.sign(x) * near * Math.max(0, OVER_EAR - Math.abs(x)) * smooth(50, 70, Math.abs(x)), y, z]
}

/** One field of waves for all locks, so that they never cut through each other. */
const waves =
  (wave: number, period: number) =>
  (point: Point3): Point3 => {
    const [x, y, z] = point
    const strength = wave * smooth(10, -130, y)
    const azimuth = Math.atan2(x, z + 12)
    // Down her back no two locks wave alike, or they would be rows of zigzags.
    const own = smooth(1.7, 2.3, Math.abs(azimuth)) * (0.5 * Math.sin(3 * azimuth + 1) + 0.2 * Math.sin(5 * azimuth))
    const phase = (y / period) * Math.PI * 2 + azimuth + own
    const [s, c] = [Math.sin(azimuth), Math.cos(azimuth)]
    const out = strength * Math.sin(phase)
    const along = strength * 0.9 * Math.cos(phase)
    return [x + s * out + c * along, y, z + c * out - s * along]
  }
