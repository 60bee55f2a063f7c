import { fromUrlBase64 } from '../../engine/loader/urlBase64'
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

/** Hair as it grows stands about this high on the skull at its sides and on top, and its lowest layer this high, mm. */
const FULL = 48
const FULL_ON_TOP = 30
const THIN = 2
/** What lies lower than the locks that are seen sinks deeper: its long triangles would come through them, mm. */
const LOCKS = 26
/** The share of the room that hair fills when it does not stand higher. */
const EASY = 0.85

/** The room that a tail wants at its tie, mm, and how far down the tie may go for it, as an angle. */
const TAIL = 85
const LOWEST = -0.6
/** A tail rises from its tie in an arc; below a hat it only rises by this share. */
const DROOP = 0.45

/**
 * Hair as it lies under a hat: what would grow through it is pressed between hat and skull, and tails are tied below it.
 * `corners` are those of the triangles. `places` are changed.
 */
export function pressHair(
  places: Float32Array,
  { middle, skull, hat }: HatRoom,
  corners: ArrayLike<number> = [],
  tails: readonly HairTail[] = [],
): Float32Array {
  const [inner, outer] = [fromUrlBase64(skull), fromUrlBase64(hat)]
  const hanging = new Set<number>()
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
    const reach = far + (skullAt(low) - skullAt(old)) / 1000
    const out = (Math.cos(low) * reach) / wide - 1
    const down = Math.sin(low) * reach - y
    let tip = tie[1]
    for (const i of tail) tip = Math.min(tip, places[i + 1]!)
    for (const i of tail) {
      const above = places[i + 1]! - tie[1]
      // Its tip stays where it is.
      const share = Math.min(1, 1 + above / (tie[1] - tip))
      places[i]! += x * out * share
      places[i + 1] = tie[1] + above * (above > 0 ? DROOP : 1) + down * share
      places[i + 2]! += z * out * share
    }
  }
  for (let i = 0; i < places.length; i += 3) {
    if (hanging.has(i)) continue
    const x = places[i]! - middle[0]
    const y = places[i + 1]! - middle[1]
    const z = places[i + 2]! - middle[2]
    const far = Math.hypot(x, y, z)
    const column = columnOf(x, z)
    const row = rowOf(Math.asin(y / far))
    const hatAt = between(outer, column, row)
    if (hatAt > FREE - 1) continue
    const skullAt = between(inner, column, row)
    const height = far * 1000 - skullAt
    if (height < THIN) continue
    const room = Math.max(5, hatAt - skullAt)
    const easyRoom = room * EASY
    const grown = FULL + (FULL_ON_TOP - FULL) * Math.min(1, Math.max(0, (2 * y) / far - 0.7))
    // All locks sink by the same share, so that they keep their order, and none ever reaches the hat. Where the hat ends
    // they rise again in a curve, without a corner.
    const share = (easyRoom - THIN) / (grown - THIN)
    const low = Math.min(1, height / LOCKS) ** Math.max(0, 4 - 4 * share)
    const sunk = THIN + ((height - THIN) * share * low) / Math.cbrt(1 + share ** 3)
    // What still stands higher comes ever closer to the hat, and never reaches it.
    const over = Math.max(0, sunk - easyRoom)
    const lastRoom = room * (1 - EASY)
    const scale = (skullAt + sunk - over + lastRoom * (1 - Math.exp(-over / lastRoom))) / (far * 1000)
    places[i] = middle[0] + x * scale
    places[i + 1] = middle[1] + y * scale
    places[i + 2] = middle[2] + z * scale
  }
  return places
}

export const columnOf = (x: number, z: number, columns = COLUMNS) =>
  (Math.atan2(x, z) / Math.PI / 2 + 0.5) * columns - 0.5
export const rowOf = (elevation: number, rows = ROWS) => (elevation / Math.PI + 0.5) * rows - 0.5

const between = (table: Uint8Array, column: number, row: number) => betweenCells(table, column, row, COLUMNS)
