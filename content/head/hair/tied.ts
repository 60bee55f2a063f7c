import { add, blend, clamp, cross, curveAt, dot, mix, pairs, smooth, spline, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import { nape } from '../shape'
import { UNDER_CROWN } from './HairBuilder'
import { EVENED, addFan, borderOf, partOf, rounded, skinOf } from './fan'
import type { Skin } from './fan'
import type { HairBuilder, SheetPoint, Swing } from './HairBuilder'
import { MIDDLE, RADIANS, BY_EAR, anglesOf, directionOf, hairline, outward, over, wayBetween } from './skull'
import type { Direction } from './skull'
import { addLock } from './strays'

/** Hair combed from the hairline to a tie; with `side` only that half of the head, from a parting in the middle. */
export function addCombed(hair: HairBuilder, to: Direction, { side = 0 } = {}) {
  const locks = side ? 18 : 26
  const roots = rootsRound([Math.abs(to[0]), to[1]], side, locks)
  const left = combedSkin(
    (across) => {
      const { from, parted } = roots(across)
      if (!side) return { ways: combedTo(from, to), heights: [rootHeight(from[0]), 10, 12, 11, 6] }
      const ways = combedRound(from, [Math.abs(to[0]), to[1]])
      if (!parted) return { ways, heights: [rootHeight(from[0]), 10, 12, 11, 6], held: 0 }
      const second = mix(10, 12, behindCrown(from[1]))
      return { ways, heights: [partingHeight(from[1]), second, 12, 11, 6], held: runsRound(from[1]) }
    },
    { closed: true, lines: 480 },
  )
  addFan(hair, left, {
    locks,
    columns: 4,
    steps: side ? 17 : 26,
    ...COMBED,
    picture: softly(hair),
    outward: round,
    mirrored: side < 0,
  })
}

/** Combed hair is smooth, with broad, even strands: fine ones would look like sawn wood, folds like cloth. */
const COMBED = { relief: [0, 0.6, 0.8, 0.8, 0.8], strand: 24, round: 0.1 }

/** Down to where the picture's lower strands begin, which are darker; dyed tips are for hair that hangs. */
const softly =
  (hair: HairBuilder) =>
  ([, y]: Point3) =>
    clamp(hair.pictureHeight(y), UNDER_CROWN, 0.5)

/** On the crown both sides meet without a valley, which would be a notch over the fringe. */
const behindCrown = (up: number) => smooth(84, 122, up)
const partingHeight = (up: number) => mix(11, 12, behindCrown(up))
/** Hair begins this far under her skin there. */
const UNDER_SKIN = 1.2
function rootHeight(azimuth: number): number {
  const away = Math.abs(azimuth)
  const skull = over(away, hairline(away), 0)
  return mix(1.2, skull[2] - nape(skull)[2] - UNDER_SKIN, smooth(102, 132, away))
}

/** How high hair may lie behind her that runs along the hairline: there it would hang out as a rim. */
function overNape(way: Point3, height: number): number {
  const [azimuth, elevation] = anglesOf(way)
  const over = clamp((elevation - hairline(azimuth)) / GROWN)
  const most = mix(rootHeight(azimuth), 12, 1 - (1 - over) ** 2)
  return mix(height, Math.min(height, most), smooth(100, 125, Math.abs(azimuth)))
}
/** Over so many degrees it reaches its full height. */
const GROWN = 32

/** Out of the middle of the skull; at the nape hair turns in with it. */
const round = (point: Point3) => unit(sub(point, MIDDLE))

/** How far over the hairline combed locks begin, degrees. */
const OVER_LINE = 0.5
/** A line round her head every 11.25 degrees from which the ways to a tie never cross, as they would from her temple. */
const PLAIN = [30, 27.5, 21, 11, -1, -11, -20, -27, -26, -36, -54, -62, -68, -72, -75, -77, -78].map((up) => [up])
const plainLine = (azimuth: number) => spline(PLAIN, Math.abs(azimuth) / 180)[0]! + OVER_LINE
/** How far above that line hair is moved along with it to where it grows, degrees; at her ears the line leaps, and hair above must not. */
const MOVED = 48
const MOVED_AT_EARS = 18

/** Where hair lies that is combed in a direction seen from the plain line. */
function combedAt(way: Point3): Point3 {
  const [azimuth, elevation] = anglesOf(way)
  const plain = plainLine(azimuth)
  const move =
    (hairline(azimuth) + OVER_LINE - plain) *
    smooth(mix(MOVED, MOVED_AT_EARS, smooth(30, 6, Math.abs(Math.abs(azimuth) - BY_EAR))), 0, elevation - plain)
  return directionOf([azimuth, elevation + move])
}

/** Steps on the way to a tie. */
const WAY = 32

/** The shortest way from the plain line; before her ear first up, over it, or its strands would break there. */
const combedTo = (from: Direction, to: Direction) =>
  wayBetween(from, to, WAY + 1).map((way) => {
    const [azimuth, elevation] = anglesOf(way)
    const beside =
      smooth(55, 75, Math.abs(from[0])) * smooth(96, 88, Math.abs(from[0])) * smooth(45, 0, elevation - from[1]) * 0.8
    const back = azimuth - from[0]
    const held = directionOf([azimuth - back * beside * smooth(60, 30, Math.abs(back)), elevation])
    return combedAt(beside && from[1] < 90 ? held : way)
  })

/** The same, but from the nape first up: under the head it would come out beside the neck. */
function combedUp(from: Direction, to: Direction): Point3[] {
  const side = Math.sign(to[0])
  const [azimuth, elevation] = from[1] > 90 ? [180 * side + from[0], 180 - from[1]] : from
  // It leaves a parting sideways and then turns to the tie, or both halves would meet in large Vs.
  const parted = smooth(118, 170, from[1]) * smooth(-80, -30, elevation)
  const low = Math.max(parted, smooth(0, -50, elevation) * smooth(90, 130, Math.abs(azimuth)))
  return combedTo(from, to).map((way, i) => {
    const t = i / WAY
    const up = directionOf([mix(azimuth, to[0], t), mix(elevation, to[1], t ** (1 + 1.8 * parted))])
    return unit(blend(way, combedAt(up), low))
  })
}

/**
 * A way on the circle through both ties: it leaves the parting at a right angle and goes on there in the one from the other side.
 * From her side it is a straight line to the tie.
 */
function roundHead(from: Point3, tie: Point3): Point3[] {
  const plane = unit([0, from[2] - tie[2], tie[1] - from[1]])
  const centre = add([0, 0, 0], plane, dot(plane, tie))
  const along = cross(plane, [1, 0, 0])
  const turnOf = (point: Point3) => Math.atan2(dot(point, along), point[0])
  const [start, end] = [turnOf(from), turnOf(tie)]
  const radius = Math.hypot(...sub(tie, centre))
  return Array.from({ length: WAY + 1 }, (_, i) => {
    const turn = mix(start, end, i / WAY)
    const [, y, z] = add(centre, along, Math.sin(turn) * radius)
    return [Math.cos(turn) * radius, y, z]
  })
}

/** How much hair from a parting runs round her head: in front it falls, at the nape it is drawn up. */
const runsRound = (up: number) => behindCrown(up) * smooth(256, 140, up)

/** To a tie on her left; behind her, strands of both sides join. */
function combedRound(from: Direction, to: Direction): Point3[] {
  const circle = roundHead(directionOf(from), directionOf(to)).map(combedAt)
  const share = from[1] > 90 ? runsRound(from[1]) : 0
  return combedUp(from, to).map((way, i) => unit(blend(way, circle[i]!, share)))
}

/** On the parting, which runs straight: both halves end in the same points there, and neither lies on the other. */
const partedAt = (up: number): Direction => [0, up]

/** Places on the hairline for each degree round her head: between fewer its tip would be lost. */
const FINE = 8

/** Where combed hair grows, all round a tie, so that each lock gets alike much room; with `side` the round closes in a parting. */
function rootsRound(to: Direction, side: number, locks: number) {
  const half = side !== 0
  const line = Array.from({ length: (half ? 180 : 360) * FINE + 1 }, (_, i): { from: Direction; parted: boolean } => {
    const azimuth = 180 - i / FINE
    return { from: [azimuth, plainLine(azimuth)], parted: false }
  })
  if (half) for (let up = 36; up < 257; up++) line.push({ from: partedAt(up), parted: true })
  const pole = directionOf(to)
  const between = (a: Point3, b: Point3) => Math.acos(clamp(dot(unit(a), unit(b)), -1, 1))
  const needs = [0]
  line.forEach(({ from }, i) => {
    const before = line[Math.max(0, i - 1)]!.from
    const [last, root] = [directionOf(before), directionOf(from)]
    // Where it reaches the ear it needs points of its own, or it looks cut.
    const steep = 4 + 6 * smooth(9, 3, Math.abs(Math.abs(from[0]) - BY_EAR))
    const edge = steep * Math.abs(hairline(from[0]) - hairline(before[0])) * RADIANS
    needs.push(needs[i]! + between(cross(pole, last), cross(pole, root)) + Math.max(edge, between(last, root)))
  })
  const all = needs.at(-1)!
  const borders = Array.from({ length: locks + 1 }, (_, i) => borderOf(i, locks))
  // A border between two locks lies before each ear, or the line would look cut off there.
  const knots = [
    [0, 0],
    ...(half ? [BY_EAR] : [BY_EAR, -BY_EAR]).map((azimuth) => {
      const share = needs[(180 - azimuth) * FINE + 1]! / all
      return [borders.reduce((best, at) => (Math.abs(at - share) < Math.abs(best - share) ? at : best)), share]
    }),
    [1, 1],
  ]
  const shareAt = (across: number) => {
    const next = Math.max(
      1,
      knots.findIndex(([at]) => at! >= across),
    )
    const [[from, low], [to, high]] = [knots[next - 1], knots[next]] as [[number, number], [number, number]]
    return mix(low, high, (across - from) / (to - from))
  }
  return (across: number) => line[Math.max(0, needs.findIndex((need) => need >= all * shareAt(across)) - 1)]!
}

/**
 * Hair that lies along ways over her head without sharp turns, in which strands would zigzag. Each finds its place between its
 * neighbours, so that none crosses another.
 */
function combedSkin(
  guideAt: (across: number) => Guide,
  { closed = false, lines = 240, rounds = 120, low = false }: CombedOptions = {},
): Skin {
  const guides = Array.from({ length: lines + 1 }, (_, i) => guideAt(i / lines))
  const lift = ({ heights, held }: Guide, way: Point3, t: number) => {
    const height = curveAt(heights, t)
    return sub(over(...anglesOf(way), held === undefined ? height : overNape(way, height)), MIDDLE)
  }
  const lifted = guides.map((guide) => guide.ways.map((way, j) => lift(guide, way, j / (guide.ways.length - 1))))
  const apart = Math.round(lines / NEIGHBOURS)
  const beside = (i: number) => (closed ? (i + lines) % lines : clamp(i, 0, lines))
  // Lifted, hair from above turns twice where the egg goes over into the skull; of that it keeps only where it begins and ends.
  const ways = lifted.map((points, i) => {
    const { ways } = guides[i]!
    const [start, end] = [0, ways.length - 1].map((j) => sub(unit(points[j]!), ways[j]!)) as [Point3, Point3]
    const above = smooth(-0.5, 0, ways[0]![1])
    return points.map((point, j) =>
      unit(blend(unit(point), add(ways[j]!, blend(start, end, j / (ways.length - 1))), above)),
    )
  })
  let net = ways
  for (let round = 0; round < rounds; round++)
    net = net.map((line, i) => {
      const { held } = guides[i]!
      const [left, right] = [net[beside(i - apart)]!, net[beside(i + apart)]!]
      const last = line.length - 1
      return line.map((way, j) => {
        if (!j || j === last) return way
        const along = add(blend(line[j - 1]!, line[j + 1]!, 0.5), way)
        const free = closed || (i >= apart && i <= lines - apart) ? PUSH * smooth(0.05, 0.4, j / last) : 0
        const moved = unit(free ? add(along, blend(left[j]!, right[j]!, 0.5), free) : along)
        return held ? unit(blend(moved, ways[i]![j]!, held)) : moved
      })
    })
  return skinOf(
    (across) => {
      const i = Math.round(across * lines)
      let far = lifted[i]!.map((point) => Math.hypot(...point))
      for (let round = 0; round < 10; round++)
        far = far.map((one, j) => (far[j - 1] && far[j + 1] ? (far[j - 1]! + 2 * one + far[j + 1]!) / 4 : one))
      return net[i]!.map((way, j) => {
        // Where it has moved, her head may be higher.
        const moved = Math.hypot(...lift(guides[i]!, way, j / (far.length - 1)))
        const share = Math.max(smooth(-0.5, 0, way[1]), low ? smooth(-0.1, -0.4, way[2]) : 0)
        return add(MIDDLE, way, mix(far[j]!, moved, share * smooth(0, 0.2, j / far.length)))
      })
    },
    { lines, closed },
  )
}
interface CombedOptions {
  closed?: boolean
  lines?: number
  rounds?: number
  /** Runs to a low tie: behind her, too, it keeps its height over her head, or its edge would sink into the hair under it. */
  low?: boolean
}
interface Guide {
  ways: Point3[]
  /** Along it, mm. */
  heights: number[]
  /** How firmly hair keeps to it, from 0 to 1; given for hair that a parting divides. */
  held?: number
}
/** How many neighbours lie round a tie, and how much they push, as a share of what a strand's own stiffness does. */
const NEIGHBOURS = 40
const PUSH = 0.1

/** Two stretches of one guide, which turns from one to the other in a curve. */
const bent = (first: Point3[], second: Point3[]) => [...first.slice(0, -2), ...second.slice(2)]

/** Round her head close over her ear, which the shortest way would cover; the longer it is, the sooner it sinks behind that. */
function overEar(from: Direction, to: Direction, k: number) {
  const sag = 0.285 * (Math.abs(to[0] - from[0]) - 80) * smooth(0.6, 0, k)
  return Array.from({ length: 13 }, (_, i) => {
    const t = i / 12
    return directionOf([mix(from[0], to[0], t), mix(from[1], to[1], t) - sag * Math.sin(Math.PI * t)])
  })
}

/** From the nape up to behind her ear hair grows along the hairline; the rest of it climbs close behind that, under what passes over it. */
const TO_EAR = 0.78
const EAR_BACK = 96

/** Where hair begins that comes up from below: `share` leads from the middle of the nape to the top of her left ear, and `rise` degrees over that. */
function rootBelow(share: number, rise = 30): Direction {
  const climb = clamp((share - TO_EAR) / (1 - TO_EAR))
  const azimuth = mix(180, EAR_BACK, Math.min(1, share / TO_EAR)) - 3 * climb
  return [azimuth, plainLine(azimuth) + rise * climb]
}

/** How much closer it lies over her ears, mm: from behind its outline would be a helmet's. */
const OVER_EARS = 6
/** Only what passes over her ears: hair that grows behind them would sink into her skin, or leave it bare. */
const closeOverEars = (point: Point3): Point3 => {
  const [x, y, z] = point
  const near = smooth(40, 75, Math.abs(x)) * smooth(64, 22, y) * smooth(-12, 20, y)
  return blend(point, behindEars([x - Math.sign(x) * OVER_EARS * near, y, z]), smooth(1.5, 6, heightOf(point)))
}

/** How far a point of hair is over her skin. */
function heightOf(point: Point3): number {
  const way = sub(point, MIDDLE)
  return Math.hypot(...way) - Math.hypot(...sub(over(...anglesOf(unit(way)), 0), MIDDLE))
}

/** Drawn hair runs round her ears, whose edge it would cut off in a corner. */
function behindEars([x, y, z]: Point3): Point3 {
  const [up, ahead] = [(y + 3) / 23, (z + 10.5) / 14]
  const away = Math.max(0.5, Math.hypot(up, ahead))
  const wider = Math.abs(x) > 60 ? (1 + 1.8 * away ** -4) ** 0.25 : 1
  return [x, -3 + 23 * up * wider, -10.5 + 14 * ahead * wider]
}

/** Hair that falls from the parting and is gathered low at a direction, from all over her head. */
export function addGathered(hair: HairBuilder, to: Direction, { part = -4 } = {}) {
  const skin = combedSkin(
    (across) => {
      const side = across < 0.5 ? 1 : -1
      const k = 1 - Math.abs(1 - 2 * across)
      const bend: Direction = [mix(56, 180, k) * side, mix(-2, 10, k)]
      const fall = wayBetween([part + side * (1 - k), mix(62, 108, k ** 0.8)], bend, 9)
      return {
        ways: bent(fall, overEar(bend, [side < 0 ? to[0] - 360 : to[0], to[1]], k)),
        heights: [7, 11, mix(9, 13, k), mix(8.2, 12, k), mix(7, 12, k), mix(6.5, 9.5, k), 4.5],
      }
    },
    { rounds: 4, low: true },
  )
  addFan(hair, skin, {
    locks: 17,
    columns: 3,
    steps: 25,
    ...COMBED,
    picture: softly(hair),
    outward,
    bend: closeOverEars,
  })
  // From behind her ears and the nape it comes up under the rest.
  const low = combedSkin((across) => {
    // It reaches far under that, or skin would show between the two beside the tie.
    const [away, up] = rootBelow(Math.abs(1 - 2 * across), 44)
    return {
      ways: combedUp([across < 0.5 ? 360 - away : away, up], to),
      heights: [rootHeight(away), 7, 5, 3.5, 3.5],
    }
  })
  addFan(hair, low, {
    locks: 9,
    columns: 4,
    steps: 10,
    ...COMBED,
    // Where it fans out behind her ears broad strands would be smears.
    strand: 17,
    picture: softly(hair),
    outward: round,
    bend: closeOverEars,
  })
}

/** On each side of a parting. */
const LOCKS = 13
/** Up to this share of the way round a tie hair grows from the parting, then from the nape up to the ear; a lock ends there. */
const NAPE = borderOf(10, LOCKS)
const partingUp = (across: number) => mix(50, 257.5, across / NAPE)

/** Where hair from her forehead passes her ear, and how far before that it turns down, as a share of the way from there to the tie. */
const ABOVE_EAR: Direction = [90, -24]
const BEFORE_EAR = 1.9

/** The same on both sides, from a parting that runs down to her nape; `to` is on her left. */
export function addParted(hair: HairBuilder, to: Direction) {
  // From her temple it runs straight over her ear to the tie: steeper, its strands would pile up there in a zigzag.
  const ear = directionOf(ABOVE_EAR)
  const ahead = unit(add(ear, sub(ear, directionOf(to)), BEFORE_EAR))
  const guideOf = (across: number) => {
    // From the forehead over the crown down to the nape, and along the hairline there; in front it passes over the ear.
    const below = rootBelow((across - NAPE) / (1 - NAPE))
    const root = across < NAPE ? partedAt(partingUp(across)) : below
    const share = smooth(0.4, 0, across)
    // On the crown it comes out from under the cap.
    const high = mix(8, 6.5, smooth(0.24, 0.42, across))
    // What comes from behind her ear lies under what passes over it.
    const under = across < NAPE ? 0 : 3 * smooth(126, 106, below[0]) + 3.5 * smooth(112, 97, below[0])
    const first = across < NAPE ? Math.min(high, partingHeight(partingUp(across))) : rootHeight(below[0])
    // At the tie both meet: deeper, it would leave skin bare there.
    const heights = [first, Math.max(high, 10) - under, 12 - under, 10 - under, 6 - under / 4]
    const circle = combedRound(root, to)
    const held = across < NAPE ? runsRound(partingUp(across)) : 0
    if (!share) return { ways: circle, heights, held }
    const halfway = unit(add(directionOf(root), directionOf(to)))
    const bend = anglesOf(unit(blend(halfway, ahead, share)))
    const fall = bent(wayBetween(root, bend, 18), wayBetween(bend, to, 19))
    return {
      ways: fall.map((way, i) => unit(blend(way, circle[i]!, behindCrown(root[1])))),
      heights: [first, 12, 12, 10, 6],
      held,
    }
  }
  for (const side of [1, -1]) {
    const half = combedSkin(guideOf)
    addFan(hair, half, {
      locks: LOCKS,
      columns: 3,
      steps: 18,
      ...COMBED,
      picture: softly(hair),
      outward: round,
      bend: closeOverEars,
      mirrored: side < 0,
    })
  }
}

/** Two directions along the head at a point over it, and the way out. */
function frameAt(azimuth: number, elevation: number): [out: Point3, x: Point3, y: Point3] {
  const out = unit(sub(over(azimuth, elevation, 10), over(azimuth, elevation, 0)))
  const x = unit(cross([0, 0.2, 1], out))
  return [out, x, cross(out, x)]
}

/** Where a tail hangs down along her head its tie lies flatter on it, or one half would sink in with a bitten edge. */
const onHead = (centre: Point3, along: Point3): [centre: Point3, along: Point3] => {
  const out = outward(centre)
  const flat = smooth(0.9, 0.3, dot(along, out))
  return [add(centre, out, 3 * flat), unit(add(along, out, 1.1 * flat))]
}

interface Tie {
  columns: number
  rows: number
  /** The smaller, the squarer it is. */
  round: number
  /** Half its height, as a share of half its width. */
  high: number
  /** How wide and how light it is in its furrows, and how wide between them. */
  furrow: [wide: number, light: number]
  crest: number
  /** How far from the tail's root its middle lies, mm. */
  off: number
}

/** A gathered band of cloth, from whose middle the tail springs. */
const BAND: Tie = {
  columns: 24,
  rows: 4,
  round: 0.72,
  high: 0.6,
  furrow: [0.95, 0.74],
  crest: 1.03,
  off: 8.5,
}

/** A fuller one, for a tail that arches away from her head: from her side one looks into the bend, and hair wound round it would be an open cup. */
const FULL_BAND: Tie = {
  ...BAND,
  columns: 30,
  rows: 6,
  round: 0.72,
  high: 0.6,
  // Deeper furrows would notch its outline like a saw.
  furrow: [0.97, 0.82],
  crest: 1.02,
  off: 11,
}

/** What a tail is tied with: without a hole, whichever way the tail turns from it. */
function addTie(hair: HairBuilder, tie: Tie, [centre, along]: [Point3, Point3], size: number, swing: Swing) {
  const { columns, rows, furrow, crest } = tie
  const x = unit(cross(along, [0.1, 0.2, 1]))
  const y = cross(along, x)
  hair.sheet(
    columns,
    rows,
    (i, row) => {
      const down = (row / rows) * Math.PI
      const [share, shade] = i % 2 === 0 ? furrow : [crest, 1]
      const wide = Math.sin(down) ** tie.round * size * share
      const angle = (-i / columns) * Math.PI * 2
      const out = add(add([0, 0, 0], x, Math.cos(angle) * wide), y, Math.sin(angle) * wide)
      const point = add(add(centre, out), along, -Math.cos(down) * size * tie.high)
      const normal = unit(sub(point, centre))
      return { point, normal, across: PLAIN_LANE, down: 0.32, shade, cloth: true, swing }
    },
    0,
  )
}

/** How far towards the middle of a bend a lock may lie, as a share of the way. */
const ROOM_IN_BEND = 0.6

/** Where a line leads at t. */
const headingOf = (centre: (t: number) => Point3) => (t: number) =>
  unit(sub(centre(Math.min(1, t + 0.02)), centre(Math.max(0, t - 0.02))))

/** Places beside a line; inside a bend they lie closer to it than its middle is, or they would fold back. */
function besideLine(centre: (t: number) => Point3): (t: number, out: Point3) => Point3 {
  const heading = headingOf(centre)
  /** Towards the middle of the bend at t, as long as one over its radius. */
  const bendAt = (t: number): Point3 => {
    const [before, after] = [Math.max(0, t - 0.04), Math.min(1, t + 0.04)]
    return add([0, 0, 0], sub(heading(after), heading(before)), 1 / Math.hypot(...sub(centre(after), centre(before))))
  }
  return (t, out) => {
    const bent = bendAt(t)
    const inward = Math.max(0, dot(out, bent)) / ROOM_IN_BEND
    const back = inward - inward / Math.cbrt(1 + inward ** 3)
    return add(add(centre(t), out), bent, (-back * ROOM_IN_BEND) / (dot(bent, bent) || 1))
  }
}

/** From where on there are locks inside a tail, as a share of its length; above its points they would come through in blots. */
const INNER = 0.66
/** How full they are where they begin. */
const INNER_ROOT = 0.5

/** Where the locks of a tail part into its points: one by one they would end in threads. */
const SPLIT = [0, 3, 5, 8]
/** A short one parts early into points of different length: one that ended in a single tip would be a horn. */
const SPLIT_SLIM = [0, 2, 4, 6, 8]
const SHORTER = [0.02, 0.2, 0.08, 0.26]

export interface TailOptions {
  /** At its fullest, mm. */
  radius?: number
  locks?: number
  steps?: number
  wave?: number
  turns?: number
  /** A direction across the tail. */
  across?: Point3
  /** Narrows early and softly: a short one that is full down to its tips would have corners. */
  slim?: boolean
  /** Its width where it is tied, as a share of its fullest. */
  stem?: number
  /** How much wider than that its tie is, mm. */
  knot?: number
  /** Of each lock. */
  columns?: number
  /** What is seen of the hair's picture, from the tie to the tip. */
  picture?: [number, number]
  /** What is seen between its tips: how full it is, as a share of the tail, and how light. */
  inside?: [full: number, light: number]
}

/** Locks round a centre line from the tie to the tip. */
export function addTail(hair: HairBuilder, name: string, path: Point3[], options: TailOptions = {}) {
  const {
    radius = 26,
    locks = 8,
    steps = 36,
    wave = 0,
    turns = 2,
    across = [0, 0, 1],
    slim = false,
    stem = 0.78,
    knot = 3,
    columns = 3,
    picture = [0.2, 1],
    inside: [full, light] = [0.84, 0.95],
  } = options
  const [centre, length] = rounded(path)
  const [heading, beside] = [headingOf(centre), besideLine(centre)]
  // One that arches over its tie swings from below the arch: it would fold there.
  const arched = path[2]![1] > path[0]![1]
  const hangs = Array.from({ length: 100 }, (_, i) => i / 100).find((t) => heading(t)[1] < -0.96)!
  const first = arched ? hangs + 0.05 : 0.08
  const side = Math.sign(path.at(-1)![0])
  const waved = ([x, y, z]: Point3, t: number): Point3 => {
    // The arch has no waves of its own, which would pinch it.
    const strength = wave * (arched ? smooth(hangs - 0.1, 0.8, t) : smooth(0.1, 0.5, t))
    const phase = t * turns * Math.PI * 2
    return [x + side * strength * Math.sin(phase), y, z + strength * Math.cos(phase)]
  }
  // Short ones would fold where joints are close together.
  const stretches = clamp(Math.round(Math.hypot(...sub(centre(0.84), centre(first))) / 60), 1, 3)
  /** It comes out of its tie nearly as thick as it hangs: thinner, it would be a bent pipe with a brush on its end. */
  const root = slim ? [0.52, 0.76, 0.95] : arched ? [0.9, 1.06, 1.1] : [0.66, 0.92, 1.1]
  const joints = Array.from({ length: stretches + 1 }, (_, i) => centre(mix(first, 0.84, i / stretches)))
  const chain = hair.chain(name, joints)
  const tie = slim ? BAND : FULL_BAND
  const tied = tie.off / length
  addTie(hair, tie, onHead(centre(tied), heading(tied)), radius * stem + knot, [[chain, 1]])
  /** All locks lie on one spindle. */
  const spindle = (size: number) =>
    skinOf(
      (round) => {
        const angle = -round * Math.PI * 2
        return Array.from({ length: 31 }, (_, j) => {
          const t = j / 30
          const along = heading(t)
          const y = unit(cross(along, across))
          const x = cross(y, along)
          // Its very root is thin, or it would look out beside its tie.
          const wide =
            (j ? size : size / 2) * curveAt([stem, ...root, ...(slim ? [0.96, 0.82, 0.46] : [1.12, 0.84, 0.17])], t)
          const out = add(add([0, 0, 0], x, Math.cos(angle) * wide), y, Math.sin(angle) * wide)
          return waved(beside(t, out), t)
        })
      },
      { lines: 36, closed: true },
    )
  const points = slim ? SPLIT_SLIM : SPLIT
  const shared = {
    picture: (_: Point3, down: number) => mix(...picture, down),
    swing: (): Swing => [[chain, 1]],
    outward: (point: Point3, t: number) => unit(sub(point, waved(centre(t), t))),
  }
  addFan(hair, spindle(radius), {
    ...shared,
    locks,
    columns,
    strand: 22,
    steps,
    relief: [0.6, 1, 2.4, 4.5, 5, 5, 4],
    parts: points,
    taper: slim ? 0.42 : 0.18,
    late: 2.1,
    endOf: (lock) => 1 - (slim ? SHORTER[partOf(points, lock)]! : 0.025 * partOf(points, lock)),
    // Its root lies in the shade of the tie.
    shade: (_, down) => mix(0.93, 1, smooth(0, 0.08, down)),
  })
  if (slim) return
  // What is seen between the tips.
  const inner = spindle(radius * full)
  const within: Skin = (round, t) => {
    const down = mix(INNER, 1, t)
    return blend(waved(centre(down), down), inner(round, down), mix(INNER_ROOT, 1, smooth(INNER, 0.84, down)))
  }
  addFan(hair, within, {
    ...shared,
    picture: (_, down) => mix(...picture, mix(INNER, 1, down)),
    outward: (point, t) => shared.outward(point, mix(INNER, 1, t)),
    locks: 4,
    parts: [0, 2, 4],
    columns: 2,
    steps: Math.round(steps * 0.3),
    taper: 0.2 / (1 - INNER),
    endOf: () => 0.95,
    shade: () => light,
  })
}

/** A ball of locks that turn from its outer pole down to the head. */
export function addBun(
  hair: HairBuilder,
  [azimuth, elevation]: Direction,
  size = 30,
  { locks = 11, steps = 18, columns = 4, picture = [0.16, 0.5] as [number, number] } = {},
) {
  const centre = over(azimuth, elevation, size * 0.62)
  const [out, x, y] = frameAt(azimuth, elevation)
  const skin = skinOf(
    (across) =>
      Array.from({ length: 10 }, (_, k) => {
        const t = k / 9
        const down = mix(0.03, 2.3, t)
        const angle = across * Math.PI * 2 + t * 1.9
        const wide = Math.sin(down) * size
        const place = add(add(centre, x, Math.cos(angle) * wide), y, Math.sin(angle) * wide)
        return add(place, out, Math.cos(down) * size * 0.86)
      }),
    { lines: 48, points: 40, closed: true },
  )
  addFan(hair, skin, {
    locks,
    steps,
    columns,
    relief: [0, size * 0.06, size * 0.08, size * 0.06],
    picture: (_, down) => mix(...picture, down),
    outward: (point) => unit(sub(point, centre)),
  })
}

/** How far the loops on her crown are turned back, like wings: seen from her side, level ones would be rods. */
const LOOP_TURN = 26 * RADIANS

/** A ring of hair that stands on the crown and leans to one side. */
export function addLoop(hair: HairBuilder, side: number) {
  const root = over(120 * side, 72, 4)
  const ring = pairs([0, 0, -5, 46, 6, 86, 36, 101, 67, 90, 81, 60, 70, 30, 14, -6])
  const [back, out] = [Math.sin(LOOP_TURN), Math.cos(LOOP_TURN)]
  // It bends back towards its top: where its edge is seen, it is no straight stick.
  const guide = ring.map(([x, y]) => add(root, [x * out * side, y, -x * back - 0.0025 * y ** 2]))
  const shape = [0.7, 0.9, 1, 1, 0.9, 0.7]
  addLock(hair, guide, {
    width: 23,
    thick: 12,
    columns: 10,
    steps: 38,
    picture: [0.2, 0.5],
    shape,
    normal: () => [back * side, 0, out],
  })
}

/** Across a path and out of it: its flat side faces outwards at the tip, and turns no more than the path does. */
function untwisted(path: Point3[], towards: Point3): (t: number) => [across: Point3, out: Point3] {
  const count = 60
  const along = (t: number) => unit(sub(spline(path, Math.min(1, t + 0.02)), spline(path, Math.max(0, t - 0.02))))
  const outs: Point3[] = []
  let out = towards
  for (let i = count; i >= 0; i--) {
    const way = along(i / count)
    outs[i] = out = unit(add(out, way, -dot(out, way)))
  }
  return (t) => {
    const i = Math.min(Math.floor(t * count), count - 1)
    const facing = blend(outs[i]!, outs[i + 1]!, t * count - i)
    const x = unit(cross(along(t), facing))
    return [x, cross(x, along(t))]
  }
}

/** Rows of points for each turn of a strand that is seen, and how far a strand runs down from front to back, in such turns. */
const ROWS = 8
const SLANT = 1.5

/** Where the picture's first lane has neither strands nor lights, which would lie across those of a plait. */
const PLAIN_LANE = 0.88

/** Three strands woven round a path, with a tuft at its end. */
export function addBraid(hair: HairBuilder, name: string, guide: Point3[], { size = 15, lobes = 12 } = {}) {
  const [centreAt] = rounded(guide, 3 * EVENED)
  const beside = besideLine(centreAt)
  const path = Array.from({ length: 25 }, (_, i) => centreAt(i / 24))
  const joints = [0.05, 0.25, 0.45, 0.65, 0.85].map((t) => spline(path, t))
  const chains: [number, number][] = [[hair.chain(name, joints), 1]]
  // The pattern is seen from before her.
  const frame = untwisted(path, unit([Math.sign(path.at(-1)![0]) * 0.4, 0, 1]))
  addTie(hair, FULL_BAND, onHead(spline(path, 0.04), unit(sub(spline(path, 0.08), path[0]!))), size * 0.9, chains)
  /** Out of its tie it comes smooth: there the first strands would be lumps, and notch its rim. */
  const woven = (t: number) => smooth(0.09, 0.24, t)
  /** A place on the plait: `round` goes from the middle of its front by one side to the middle of its back, and on. */
  const place = (round: number, row: number): Point3 => {
    const away = Math.abs(round)
    // Its first and last rows lie level in their ties: slanting, they would leave a hole beside them.
    const slant = SLANT * smooth(0, 1.5, row / ROWS) * smooth(0, 1.5, lobes - row / ROWS)
    const t = clamp((row / ROWS + slant * (away - 0.5)) / lobes)
    const strand = (phase: number) => Math.abs(Math.sin(Math.PI * phase)) ** 0.6
    const own = strand(row / ROWS + (round > 0 ? 0 : 0.5))
    // In the middles strands of both sides meet.
    const other = strand(row / ROWS + (round > 0 ? 0.5 : 0))
    const high = mix(own, Math.max(own, other), smooth(0.25, 0, Math.min(away, 1 - away)))
    const [x, y] = frame(t)
    // Its very root is thin, or it would look out beside its tie.
    const root = mix(0.56, 1, smooth(0.05, 0.34, t)) * mix(0.15, 1, smooth(0, 0.05, t))
    const wide = size * mix(1, 0.66, t) * root * mix(0.6, 1, smooth(1, 0.93, t))
    const out = wide * (0.92 + 0.36 * mix(0.5, high, woven(t)))
    const angle = round * Math.PI
    return beside(t, add(add([0, 0, 0], x, Math.sin(angle) * out * 1.08), y, Math.cos(angle) * out * 0.78))
  }
  const columns = 14
  const rows = lobes * ROWS
  const pointAt = (i: number, row: number): SheetPoint => {
    const round = 1 - (2 * i) / columns
    const point = place(round, row)
    const around = sub(place(round - 0.05, row), place(round + 0.05, row))
    const down = sub(place(round, row + 0.6), place(round, row - 0.6))
    const centre = spline(path, clamp(row / rows))
    const phase = (row / ROWS + (round > 0 ? 0 : 0.5)) % 1
    // Down its back, where the sheet closes, strands of both sides look alike: there would be a seam.
    const met = smooth(0.85, 1, Math.abs(round))
    const depth = (at: number) => 1 - Math.abs(Math.sin(Math.PI * at))
    const deep = mix(depth(phase), Math.min(depth(phase), depth(phase + 0.5)), met)
    return {
      point,
      normal: unit(add(unit(cross(down, around)), unit(sub(point, centre)), 0.5)),
      across: PLAIN_LANE,
      down: mix(0.5, 0.95, row / rows),
      shade: mix(1, 0.72, deep ** 2 * woven(row / rows)),
      swing: chains,
    }
  }
  hair.sheet(columns, rows, pointAt, 0)
  const end = path[path.length - 1]!
  const along = unit(sub(end, path[path.length - 2]!))
  addTie(hair, BAND, [add(end, along, 4), along], size * 0.62, chains)
  // A tuft like a brush, all of one skin: locks that cross in it would fray its tip.
  const [x, y] = frame(1)
  const brush = skinOf(
    (round) => {
      const angle = round * Math.PI * 2
      const apart = add(add([0, 0, 0], x, Math.cos(angle)), y, Math.sin(angle))
      return TUFT.map(([down, wide]) => add(add(end, along, down), apart, wide * size))
    },
    { lines: 36, closed: true },
  )
  addFan(hair, brush, {
    locks: 6,
    columns: 2,
    steps: 11,
    relief: [0, 1.2, 2, 1],
    taper: 0.3,
    parts: [0, 3, 6],
    endOf: (lock) => (lock < 3 ? 1 : 0.93),
    picture: (_, down) => mix(0.8, 1, down),
    outward: (point) => {
      const away = sub(point, end)
      return unit(add(away, along, -dot(away, along)))
    },
    swing: () => chains,
  })
}
/** How wide it is, as a share of the braid, so many mm below its tie. */
const TUFT = [[0, 0.3], [10, 0.46], [24, 0.58], [42, 0.5], [58, 0.26], [72, 0.05]] as const // prettier-ignore
