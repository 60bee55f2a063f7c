import type { Object3D } from 'three'
import { fromUrlBase64 } from '../../engine/loader/urlBase64'
import { MathUtil } from '../../core/util/MathUtil'
import { betweenCells } from './betweenCells'
import { columnOf, rowOf } from './hatRoom'

/** How high a hair lies, so that what is pinned on sits on it. Its file tells it. */
export interface HairSurface {
  /** In metres from the head socket. */
  middle: [x: number, y: number, z: number]
  /** Bytes as base64: how far its surface lies over the mark that headwear is made for, from `DEEPEST`, in millimetres. */
  heights: string
  /** It falls over her ears, and covers bands below this elevation, in radians. */
  covers?: number
}

/** Directions from the middle: columns all round her, rows from the height of her eyes to above her. */
export const SURFACE_COLUMNS = 16
export const SURFACE_ROWS = 6
/** More rows below these, for bands beside her ears: all else hangs there. */
export const LOW_ROWS = 2
export const DEEPEST = -40

/** From this elevation on a band sinks by so much, in metres, until hair covers it. Its ends are folded up below that. */
const DIVES = 0.42
const SINKS = 0.018
const END = 0.14

/** Under a hat or a veil the hair gives way, and a towel has a fit of its own. */
export const sitsOnHair = ({ hairRoom, holdsFringe }: Object3D['userData']) => !hairRoom && !holdsFringe

/** Moves headwear onto the hair that she wears. `places` are changed. */
export function settleOnHair(places: Float32Array, { middle, heights, covers }: HairSurface): void {
  const table = fromUrlBase64(heights)
  for (let i = 0; i < places.length; i += 3) {
    let [x, y, z] = middle.map((v, k) => places[i + k]! - v) as [number, number, number]
    let far = Math.hypot(x, y, z)
    // Beside her ears only bands lie so low.
    const isAside = Math.abs(x) > 3 * Math.abs(z)
    if (covers && isAside) {
      const elevation = Math.asin(y / far)
      const sunk = far - SINKS * MathUtil.clamp01((DIVES - elevation) / (DIVES - covers))
      const [low, reach] = elevation < covers ? [covers, END] : [elevation, sunk]
      const aside = (Math.cos(low) * reach) / Math.hypot(x, z)
      ;[x, y, z] = [x * aside, Math.sin(low) * reach, z * aside]
      far = reach
    }
    const row = rowOf(Math.asin(y / far), SURFACE_ROWS * 2) - SURFACE_ROWS
    const at = Math.max(isAside ? -LOW_ROWS : 0, row) + LOW_ROWS
    const height = betweenCells(table, columnOf(x, z, SURFACE_COLUMNS), at, SURFACE_COLUMNS) + DEEPEST
    const scale = 1 + height / 1000 / far
    places[i] = middle[0] + x * scale
    places[i + 1] = middle[1] + y * scale
    places[i + 2] = middle[2] + z * scale
  }
}
