import type { Object3D } from 'three'
import { fromUrlBase64 } from '../../engine/loader/urlBase64'
import { betweenCells } from './betweenCells'
import { columnOf, rowOf } from './hatRoom'

/** How high a hair lies, so that what is pinned on sits on it. Its file tells it. */
export interface HairSurface {
  /** In metres from the head socket. */
  middle: [x: number, y: number, z: number]
  /** Bytes as base64: how far its surface lies over the mark that headwear is made for, from `DEEPEST`, in millimetres. */
  heights: string
}

/** Directions from the middle: columns all round her, rows from the height of her eyes to above her. */
export const SURFACE_COLUMNS = 16
export const SURFACE_ROWS = 6
export const DEEPEST = -40

/** Under a hat or a veil the hair gives way, and a towel has a fit of its own. */
export const sitsOnHair = ({ hairRoom, holdsFringe }: Object3D['userData']) => !hairRoom && !holdsFringe

/** Moves headwear onto the hair that she wears. `places` are changed. */
export function settleOnHair(places: Float32Array, { middle, heights }: HairSurface): void {
  const table = fromUrlBase64(heights)
  for (let i = 0; i < places.length; i += 3) {
    const [x, y, z] = middle.map((v, k) => places[i + k]! - v) as [number, number, number]
    const far = Math.hypot(x, y, z)
    const row = rowOf(Math.asin(y / far), SURFACE_ROWS * 2) - SURFACE_ROWS
    const height = betweenCells(table, columnOf(x, z, SURFACE_COLUMNS), Math.max(0, row), SURFACE_COLUMNS) + DEEPEST
    const scale = 1 + height / 1000 / far
    places[i] = middle[0] + x * scale
    places[i + 1] = middle[1] + y * scale
    places[i + 2] = middle[2] + z * scale
  }
}
