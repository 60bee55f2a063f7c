import { MathUtil } from '../../core/util/MathUtil'
import { fromUrlBase64 } from '../../engine/loader/urlBase64'
import { Ease } from '../../engine/tween/easing'
import { betweenCells } from './betweenCells'

/**
 * The room that a hat leaves for hair: how far skull and hat are from the middle of the head, in millimetres, for
 * directions in rows from below to above her. A hat's file tells it.
 */
export interface HatRoom {
  /** In metres from the head socket. */
  middle: [x: number, y: number, z: number]
  /** Bytes as base64; 255 where there is no hat. */
  skull: string
  hat: string
}

/** A tail of hair: its corners in the list of triangles, and where it is tied, in metres from the head socket. */
export interface HairTail {
  start: number
  end: number
  tie: [x: number, y: number, z: number]
}

export const COLUMNS = 48
export const ROWS = 24
export const FREE = 255

/** The lowest layer of hair lies this high on the skull, and what stands higher than this hangs free, mm. */
const THIN = 2
const FULL = 55
/** What lies lower than the locks that are seen sinks deeper: its long triangles would come through them, mm. */
const LOCKS = 26
/** Hair bends round over this much of its height where it comes out of a hat, mm. */
const BEND = 34

/** How much more room there is a cell further out from under a hat, mm. */
const OPENING = 14

/** Beyond so many mm from the middle of her head hair hangs more and more, and so many metres below it entirely. */
const HANGING = 165
const LOOSENED = 70
const BELOW = 0.06

/** The room that a tail wants at its tie, mm, and how far down the tie may go for it, as an angle: lower, hair under it would crumple. */
const TAIL = 85
const LOWEST = -0.15
/** A tail rises from its tie in an arc; below a hat it only rises by this share. */
const DROOP = 0.9
/** So far round its tie, metres, a tail turns with it, to stand out of the head there as well. */
const KNOT = 0.025
/** Over so many metres more it goes back to how it is turned, and to where it hangs, without a hat: sooner, it would be pinched there. */
const TURNS = 0.1
const HANGS = 0.08
/** Hair lies so much higher there than round its own tie, mm: it would swallow the knot. */
const FULLER = 8
/** Hair is combed to the tie where that has gone; from this angle on round it, all stays in its place. */
const COMBED = 0.95
/** Where the tie goes far, more of the hair goes with it, or it would fold; as a share of the way. */
const UNFOLDED = 1.8

/**
 * Hair as it lies under a hat: what would grow through it is pressed between hat and skull, and tails are tied below it.
 * `corners` are those of the triangles; before `start` there is what no hat leaves room for. `places` are changed.
 */
export function pressHair(
  places: Float32Array,
  room: HatRoom,
  corners: ArrayLike<number>,
  tails: readonly HairTail[] = [],
  start = 0,
): Float32Array {
  const { middle } = room
  const [inner, hat] = [fromUrlBase64(room.skull), fromUrlBase64(room.hat)]
  const hanging = tieBelow(places, middle, inner, hat, corners, tails)
  const outer = opening(inner, hat)
  const isDone = new Uint8Array(places.length)
  for (const i of hanging) isDone[i] = 1
  const lying: LyingPoint[] = []
  for (let corner = start; corner < corners.length; corner++) {
    const i = corners[corner]! * 3
    if (isDone[i]) continue
    isDone[i] = 1
    const [x, y, z] = [places[i]! - middle[0], places[i + 1]! - middle[1], places[i + 2]! - middle[2]]
    const far = Math.sqrt(x * x + y * y + z * z)
    const [column, row] = [columnOf(x, z), rowOf(Math.asin(y / far))]
    const hatAt = between(outer, column, row)
    if (hatAt > FREE - 1) continue
    const skullAt = between(inner, column, row)
    lying.push({ i, x, y, z, far: far * 1000, column, row, hatAt, skullAt, height: far * 1000 - skullAt })
  }
  const grown = grownHeights(lying)
  for (const { i, x, y, z, far, column, row, hatAt, skullAt, height } of lying) {
    if (height < THIN) continue
    const space = Math.max(5, hatAt - skullAt)
    const full = Math.max(THIN + 1, height, between(grown, column, row))
    const top = Math.min(full, space) - Math.max(0, BEND - Math.abs(full - space)) ** 2 / BEND / 4
    // All locks sink by the same share, so that they keep their order, and the highest lie close under the hat.
    const share = (top - THIN) / (full - THIN)
    const low = Math.min(1, height / LOCKS) ** Math.max(0, 4 - 4 * share)
    const pressed = (skullAt + THIN + (height - THIN) * share * low) / far
    // A veil reaches down to her back, but there hair hangs free: pressed on, its tips would be folded.
    const free = MathUtil.clamp01((far - HANGING) / LOOSENED) * MathUtil.clamp01(-y / BELOW)
    const scale = pressed + (1 - pressed) * free
    places[i] = middle[0] + x * scale
    places[i + 1] = middle[1] + y * scale
    places[i + 2] = middle[2] + z * scale
  }
  return places
}

/** Round a hat's edge the room for hair grows cell by cell: set free at once, hair would stand out from under it in corners. */
function opening(inner: Uint8Array, hat: Uint8Array): Uint8Array {
  let outer = hat
  for (let reach = 0; reach < FULL; reach += OPENING) {
    const room = outer.map((far, cell) => (far < FREE ? Math.max(0, far - inner[cell]!) : FREE))
    outer = outer.map((far, cell) => {
      const row = cell - (cell % COLUMNS)
      const [left, right] = [row + ((cell + COLUMNS - 1) % COLUMNS), row + ((cell + 1) % COLUMNS)]
      const beside = Math.min(room[left]!, room[right]!, room[cell - COLUMNS] ?? FREE, room[cell + COLUMNS] ?? FREE)
      return Math.min(far, inner[cell]! + beside + OPENING)
    })
  }
  return outer
}

/** Ties tails where the hat leaves room for them, and tells their points. */
function tieBelow(
  places: Float32Array,
  middle: HatRoom['middle'],
  inner: Uint8Array,
  outer: Uint8Array,
  corners: ArrayLike<number>,
  tails: readonly HairTail[],
): Set<number> {
  const hanging = new Set<number>()
  const moves: TieMove[] = []
  for (const { start, end, tie } of tails) {
    const tail = new Set<number>()
    for (let i = start; i < end; i++) tail.add(corners[i]! * 3)
    for (const i of tail) hanging.add(i)
    const [x, y, z] = tie.map((v, k) => v - middle[k]!) as [number, number, number]
    const column = columnOf(x, z)
    const skullAt = (elevation: number) => between(inner, column, rowOf(elevation))
    const [wide, far] = [Math.hypot(x, z), Math.hypot(x, y, z)]
    const old = Math.asin(y / far)
    let low = old
    while (low > LOWEST && between(outer, column, rowOf(low)) - skullAt(low) < TAIL) low -= 0.05
    if (low === old) continue
    moves.push({ tie: [x / far, y / far, z / far], ahead: [x / wide, z / wide], angle: old - low })
    const reach = far + (skullAt(low) - skullAt(old) + FULLER) / 1000
    const out = (Math.cos(low) * reach) / wide - 1
    const down = Math.sin(low) * reach - y
    let tip = tie[1]
    for (const i of tail) tip = Math.min(tip, places[i + 1]!)
    for (const i of tail) {
      const [dx, dy, dz] = tie.map((v, k) => places[i + k]! - v) as [number, number, number]
      // Its tip stays where it is.
      const share = Math.min(1, 1 + dy / (tie[1] - tip))
      const away = Math.hypot(dx, dy, dz) - KNOT
      const near = 1 - Ease.smooth(away / HANGS)
      const knot = 1 - MathUtil.clamp01(away / TURNS)
      const [sin, cos] = [Math.sin((old - low) * knot), Math.cos((old - low) * knot)]
      const ahead = (dx * x + dz * z) / wide
      const above = dy * cos - ahead * sin
      const further = (ahead * (cos - 1) + dy * sin) / wide + out * share * near
      places[i]! += x * further
      places[i + 1] = tie[1] + above * (above > 0 ? DROOP + (1 - DROOP) * knot : 1) + down * share
      places[i + 2]! += z * further
    }
  }
  if (moves.length) combDown(places, middle, inner, corners, hanging, moves)
  return hanging
}

/** How a tie moves down her head: from where, towards which side, and how far, as an angle. */
interface TieMove {
  tie: [x: number, y: number, z: number]
  ahead: [x: number, z: number]
  angle: number
}

/** Takes the hair round ties along with them, over her head: its strands would run to where no tie is. */
function combDown(
  places: Float32Array,
  middle: HatRoom['middle'],
  inner: Uint8Array,
  corners: ArrayLike<number>,
  hanging: ReadonlySet<number>,
  moves: readonly TieMove[],
) {
  const skullAt = (x: number, y: number, z: number, far: number) =>
    between(inner, columnOf(x, z), rowOf(Math.asin(y / far)))
  const isDone = new Uint8Array(places.length)
  for (let corner = 0; corner < corners.length; corner++) {
    const i = corners[corner]! * 3
    if (isDone[i] || hanging.has(i)) continue
    isDone[i] = 1
    const [x, y, z] = [places[i]! - middle[0], places[i + 1]! - middle[1], places[i + 2]! - middle[2]]
    const far = Math.hypot(x, y, z)
    let [dx, dy, dz] = [0, 0, 0]
    for (const { tie, ahead, angle } of moves) {
      const apart = Math.acos(MathUtil.clamp((x * tie[0] + y * tie[1] + z * tie[2]) / far, -1, 1))
      const turn = angle * Ease.smooth(1 - apart / Math.max(COMBED, angle * UNFOLDED))
      if (!turn) continue
      const [sin, cos] = [Math.sin(turn), Math.cos(turn)]
      const out = x * ahead[0] + z * ahead[1]
      const further = out * (cos - 1) + y * sin
      dx += ahead[0] * further
      dy += y * (cos - 1) - out * sin
      dz += ahead[1] * further
    }
    if (!dx && !dy && !dz) continue
    const [nx, ny, nz] = [x + dx, y + dy, z + dz]
    const now = Math.hypot(nx, ny, nz)
    const scale = (far + (skullAt(nx, ny, nz, now) - skullAt(x, y, z, far)) / 1000) / now
    places[i] = middle[0] + nx * scale
    places[i + 1] = middle[1] + ny * scale
    places[i + 2] = middle[2] + nz * scale
  }
}

/** Seen from the middle of her head: where it is, in metres, and how far from there and from her skull, mm. */
interface LyingPoint {
  i: number
  x: number
  y: number
  z: number
  far: number
  column: number
  row: number
  hatAt: number
  skullAt: number
  height: number
}

/** How high the outermost locks stand on the skull, all round it, mm. */
function grownHeights(points: LyingPoint[]): Uint8Array {
  const grown = new Uint8Array(COLUMNS * ROWS)
  for (const { column, row, height } of points) {
    const [left, low, high] = [Math.floor(column), Math.floor(row), Math.min(FULL, height)]
    for (let c = left; c <= left + 1; c++)
      for (let r = Math.max(0, low); r <= Math.min(ROWS - 1, low + 1); r++) {
        const cell = r * COLUMNS + ((c + COLUMNS) % COLUMNS)
        if (grown[cell]! < high) grown[cell] = high
      }
  }
  return grown
}

export const columnOf = (x: number, z: number, columns = COLUMNS) =>
  (Math.atan2(x, z) / Math.PI / 2 + 0.5) * columns - 0.5
export const rowOf = (elevation: number, rows = ROWS) => (elevation / Math.PI + 0.5) * rows - 0.5

const between = (table: Uint8Array, column: number, row: number) => betweenCells(table, column, row, COLUMNS)
