import { CatmullRomCurve3, Vector3 } from 'three'
import { add, blend, clamp, cross, curveAt, dot, mix, scatter, spline, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder, SheetPoint, Swing } from './HairBuilder'
import { LANES } from './colors'

/** A smooth skin of hair: a point by its place across, from 0 to 1, and its share of the way from root to tip. */
export type Skin = (across: number, down: number) => Point3

/** A skin through guide lines; all of them run from root to tip. */
export function skinOf(guideAt: (across: number) => Point3[], { lines = 72, points = 90, closed = false } = {}): Skin {
  const table = Array.from({ length: lines + 1 }, (_, i) => {
    const guide = guideAt(i / lines).map((point) => new Vector3(...point))
    const curve = new CatmullRomCurve3(guide, false, 'centripetal')
    return curve.getSpacedPoints(points).map((point) => point.toArray() as Point3)
  })
  return (across, down) => {
    const x = (closed ? across - Math.floor(across) : clamp(across)) * lines
    const y = clamp(down) * points
    const [i, j] = [Math.min(Math.floor(x), lines - 1), Math.min(Math.floor(y), points - 1)]
    const at = (line: number) => blend(table[line]![j]!, table[line]![j + 1]!, y - j)
    return blend(at(i), at(i + 1), x - i)
  }
}

/** A path by shares of its length, mm, its bends evened out: in a sharp one the locks on its inner side would crumple. */
export function rounded(path: Point3[], evened = EVENED): [at: (t: number) => Point3, length: number] {
  const count = 60
  const line = skinOf(() => path, { lines: 1, points: count })
  let points = Array.from({ length: count + 1 }, (_, i) => line(0, i / count))
  const length = points.reduce((sum, point, i) => sum + Math.hypot(...sub(point, points[i - 1] ?? point)), 0)
  for (let pass = 0; pass < evened; pass++)
    points = points.map((point, i) =>
      i % count ? blend(point, blend(points[i - 1]!, points[i + 1]!, 0.5), 0.5) : point,
    )
  return [(t) => spline(points, t), length]
}
/** How often. */
export const EVENED = 20

export interface FanOptions {
  locks: number
  /** The part of the skin that it covers. */
  from?: number
  to?: number
  columns?: number
  steps?: number
  /** How far the middle of a lock stands over its borders, mm, from root to tip. */
  relief?: number[]
  /** The share of the way over which locks narrow to their tips, and how late each does: high numbers look cut. */
  taper?: number
  late?: number | ((lock: number) => number)
  /** Its width at the very end, as a share: hair that is cut to one edge keeps most of it. */
  blunt?: number
  /** Where a lock ends, as a share of the way. */
  endOf?: (lock: number) => number
  /** Borders, by their numbers, between which locks run together into one broad point. */
  parts?: number[]
  /** Where between them its tip lies, as a share; a list is for one point after the other. */
  lean?: number | number[]
  /** Moves points, for curls. */
  bend?: (point: Point3, lock: number) => Point3
  shade?: (lock: number, down: number) => number
  /** Height in the picture, from root (0) to tip (1). */
  picture?: (point: Point3, down: number) => number
  swing?: (point: Point3, lock: number) => Swing
  /** The way out of the mass, whose light the locks share. */
  outward: (point: Point3, down: number) => Point3
  /** How much of a lock's own roundness shows in its shading. */
  round?: number
  /** A neighbour that shares its border as far as both run alike: without the same rows there would be cracks. */
  beside?: { skin: Skin; rows: number[]; across: number }
  /** How broad a lock of the picture is on it, mm: then its strands run evenly over all of its own locks. */
  strand?: number
  /** Lies on her other side, where its strands meet those of the same skin on this one. */
  mirrored?: boolean
}

/**
 * Locks side by side on one skin. They share their borders, so that none cuts through another: crossing locks of nearly
 * equal height look torn.
 */
export function addFan(hair: HairBuilder, given: Skin, options: FanOptions): number[] {
  const { locks, from = 0, to = 1, columns = 3, steps = 32, relief = [3], taper = 0, late = 2, blunt = 0 } = options
  const {
    endOf = () => 1,
    bend = (point: Point3) => point,
    shade = () => 1,
    picture,
    swing = () => [],
    outward,
    round = 0.5,
    mirrored = false,
    strand,
    beside,
    parts,
    lean = 0.5,
  } = options
  const skin = mirrored ? mirrorOf(given) : given
  const count = strand && strandsOf(given, strand)
  const strands = count && ((across: number) => count(mirrored ? 1 - across : across))
  /** Up to here neighbours share their border; then each goes to its own tip. */
  const knit = 1 - taper
  const lateOf = typeof late === 'number' ? () => late : late
  const rows = rowsOf(
    (across, down) => bend(skin(mix(from, to, across), down), 0),
    steps,
    blunt === 1 ? 1 : knit,
    beside ? sharedRows(skin, beside) : undefined,
  )
  const counts = columnsOf((across, down) => skin(mix(from, to, across), down), locks, columns, relief)
  const bordersOf = (lock: number) =>
    [lock, lock + 1].map((i) => mix(from, to, borderOf(i, locks))) as [left: number, right: number]
  /** Where across the skin a lock ends. */
  const tipOf = (lock: number, left: number, right: number) => {
    if (!parts) return mix(left, right, 0.5)
    const part = partOf(parts, lock)
    const [start, end] = [parts[part]!, parts[part + 1]!].map((i) => mix(from, to, borderOf(i, locks)))
    return mix(start!, end!, typeof lean === 'number' ? lean : lean[part]!)
  }
  for (let lock = 0; lock < locks; lock++) {
    const columns = counts[lock]!
    const [left, right] = bordersOf(lock)
    const end = endOf(lock)
    const widthAt = (row: number) => (taper ? 1 - (1 - blunt) * clamp((row - knit) / taper) ** lateOf(lock) : 1)
    const slip = strands ? 0 : (scatter(lock + 1) - 0.5) * 9
    const downAt = (row: number) => (row <= knit ? row : mix(knit, end, (row - knit) / taper))
    const tip = tipOf(lock, left, right)
    const acrossAt = (u: number, row: number) => mix(tip, mix(left, right, 0.5 + 0.5 * u), widthAt(row))
    const at = (u: number, row: number) => bend(skin(acrossAt(u, row), downAt(row)), lock)
    // Locks that end in one point have the same rows, or their common border would be a dotted line.
    const towardsTip = (row: number) => bend(skin(tip, downAt(row)), lock)
    const own = rows.filter((row, j) => {
      const next = rows[j + 1]
      if (row <= knit || !next || j % 2 === rows.length % 2) return true
      return Math.hypot(...sub(towardsTip(next), towardsTip(row))) > CLOSE
    })
    const pointAt = (i: number, j: number): SheetPoint => {
      const [u, row] = [(i / columns) * 2 - 1, own[j]!]
      const inside = clamp(row, 0.02, 0.96)
      const along = unit(sub(at(0, inside + 0.02), at(0, inside - 0.02)))
      const side = unit(sub(at(1, inside), at(-1, inside)))
      const place = at(u, row)
      const mass = outward(place, row)
      const cut = cross(along, side)
      const out = unit(dot(cut, cut) > 0.04 ? cut : mass)
      const point = add(place, out, (1 - u * u) * curveAt(relief, row) * Math.sqrt(widthAt(row)))
      const edge = Math.abs(u) === 1 && !strands ? 0.95 : 1
      return {
        point,
        normal: unit(add(add(mass, out, 0.7), side, u * round)),
        across: strands ? strands(mix(left, right, i / columns)) : i / columns,
        down: picture
          ? picture([point[0], point[1] + slip, point[2]], downAt(row))
          : hair.pictureHeight(point[1] + slip),
        shade: shade(lock, row) * edge,
        swing: swing(place, lock),
      }
    }
    hair.sheet(columns, own.length - 1, pointAt, strands && 0)
  }
  return rows
}

const mirrorOf =
  (skin: Skin): Skin =>
  (across, down) => {
    const [x, y, z] = skin(1 - across, down)
    return [-x, y, z]
  }

/** Between which of those borders a lock lies. */
export const partOf = (parts: number[], lock: number) => parts.findIndex((border) => border > lock) - 1

/** Rows at a tip that lie closer, mm, are thinned out: stored places are rounded, which would make its edges a saw. */
const CLOSE = 4
/** Where a skin is fullest, as shares of the way. */
const FULLEST = [0.25, 0.35, 0.45, 0.55]

/** How many locks of the picture, each `broad` mm, lie from the skin's edge to a place across; all of them close the ring. */
function strandsOf(skin: Skin, broad: number): (across: number) => number {
  const count = 240
  const sums = [0]
  for (let i = 1; i <= count; i++) {
    const wide = FULLEST.map((down) => Math.hypot(...sub(skin(i / count - 1e-9, down), skin((i - 1) / count, down))))
    sums.push(sums[i - 1]! + wide.reduce((sum, width) => sum + width, 0) / FULLEST.length)
  }
  const whole = Math.max(1, Math.round(sums[count]! / broad / LANES)) * LANES
  return (across) => (whole * curveAt(sums, across)) / sums[count]!
}

/** How far apart two skins may lie where they still count as one, mm. */
const ALIKE = 0.4

/** The neighbour's rows, as shares of the way on this skin, down to where the two part. */
function sharedRows(skin: Skin, { skin: other, rows, across }: NonNullable<FanOptions['beside']>): number[] {
  const shared: number[] = []
  const count = 600
  const line = Array.from({ length: count + 1 }, (_, i) => skin(across, i / count))
  for (const row of rows) {
    const place = other(across, row)
    const gaps = line.map((point) => Math.hypot(...sub(point, place)))
    const nearest = gaps.indexOf(Math.min(...gaps))
    if (gaps[nearest]! > ALIKE + (1 / count) * 300) break
    shared.push(nearest / count)
  }
  return shared
}

/** Locks of one width would look like a comb; both halves are alike, so that mirrored ones meet. */
export function borderOf(i: number, locks: number): number {
  const fromEnd = Math.min(i, locks - i)
  return (i + (fromEnd ? Math.sign(locks / 2 - i) * 0.5 * (scatter(fromEnd, 1) - 0.5) : 0)) / locks
}

/** How many columns each lock gets, `columns` on average: more where it is broad and bends, or an outline shows corners. */
function columnsOf(skin: Skin, locks: number, columns: number, relief: number[]): number[] {
  const arches = Array.from({ length: locks }, (_, lock) => {
    const [left, right] = [borderOf(lock, locks), borderOf(lock + 1, locks)]
    const high = [0.02, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7].map((down) => {
      const [a, b, c] = [left, (left + right) / 2, right].map((across) => skin(across, down)) as [
        Point3,
        Point3,
        Point3,
      ]
      return Math.hypot(...sub(b, blend(a, c, 0.5))) + curveAt(relief, down)
    })
    return Math.max(...high)
  })
  const counts = arches.map(() => 2)
  for (let left = locks * (columns - 2); left > 0; left--) {
    const needs = arches.map((arch, lock) => arch / counts[lock]! ** 2)
    counts[needs.indexOf(Math.max(...needs))]!++
  }
  return counts
}

/** Rows for all locks of a fan, closer together where it bends and where the locks narrow, below `knit`; `first` are given. */
function rowsOf(skin: Skin, steps: number, knit: number, first: number[] = [0]): number[] {
  const count = 80
  const lines = [0.08, 0.3, 0.5, 0.7, 0.92].map((share) =>
    Array.from({ length: count + 1 }, (_, i) => skin(share, i / count)),
  )
  const needs = [0]
  for (let i = 1; i <= count; i++) {
    const k = Math.min(i, count - 1)
    const bends = lines.map((line) => Math.hypot(...sub(add(line[k - 1]!, line[k + 1]!), add(line[k]!, line[k]!))))
    // A tip with few rows would be a spear.
    needs.push(needs[i - 1]! + (i / count > knit ? 0.4 : 0.12) + Math.sqrt(Math.max(...bends)))
  }
  const start = first.at(-1)! * count
  const met = mix(needs[Math.floor(start)]!, needs[Math.ceil(start)]!, start % 1)
  const left = steps + 1 - first.length
  const others = Array.from({ length: left }, (_, row) => {
    const wanted = mix(met, needs[count]!, (row + 1) / left)
    const i = needs.findIndex((need, k) => k > 0 && need >= wanted - 1e-9)
    return Math.min(1, (i - (needs[i]! - wanted) / (needs[i]! - needs[i - 1]!)) / count)
  })
  return [...first, ...others]
}
