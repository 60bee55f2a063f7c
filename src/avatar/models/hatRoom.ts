import { fromUrlBase64 } from '../../engine/loader/urlBase64'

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

export const COLUMNS = 48
export const ROWS = 24
export const FREE = 255

/** Hair as it grows stands about this high on the skull at its sides and on top, and its lowest layer this high, mm. */
const FULL = 48
const FULL_ON_TOP = 30
const THIN = 2
/** The share of the room that hair fills when it does not stand higher. */
const EASY = 0.85

/** Hair as it lies under a hat: what would grow through it is pressed between hat and skull. `places` are changed. */
export function pressHair(places: Float32Array, { middle, skull, hat }: HatRoom): Float32Array {
  const [inner, outer] = [fromUrlBase64(skull), fromUrlBase64(hat)]
  for (let i = 0; i < places.length; i += 3) {
    const x = places[i]! - middle[0]
    const y = places[i + 1]! - middle[1]
    const z = places[i + 2]! - middle[2]
    const far = Math.hypot(x, y, z)
    const column = (Math.atan2(x, z) / Math.PI / 2 + 0.5) * COLUMNS - 0.5
    const row = (Math.asin(y / far) / Math.PI + 0.5) * ROWS - 0.5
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
    const sunk = THIN + ((height - THIN) * share) / Math.cbrt(1 + share ** 3)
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

/** A value between four directions. */
function between(table: Uint8Array, column: number, row: number): number {
  const [left, low] = [Math.floor(column), Math.floor(row)]
  const [u, v] = [column - left, row - low]
  const at = (i: number, j: number) => table[Math.min(ROWS - 1, Math.max(0, j)) * COLUMNS + ((i + COLUMNS) % COLUMNS)]!
  const lower = at(left, low) * (1 - u) + at(left + 1, low) * u
  const upper = at(left, low + 1) * (1 - u) + at(left + 1, low + 1) * u
  return lower * (1 - v) + upper * v
}
