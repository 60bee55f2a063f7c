import type { Texture } from 'three'
import { pixelsOf } from '../picture'

export interface Level {
  width: number
  height: number
  /** Premultiplied bytes, rows from the top. */
  data: Uint8Array
}

const made = new WeakMap<object, Level[]>()

/** The picture of a texture and its halved versions, made once; none when nothing is drawn on it. */
export function mipmaps(texture: Texture): Level[] {
  const known = made.get(texture.image as object)
  if (known) return known
  const { width, height, data: source } = pixelsOf(texture)
  const data = new Uint8Array(source.length)
  let isEmpty = true
  for (let i = 0; i < data.length; i += 4) {
    const alpha = source[i + 3]!
    for (let k = 0; k < 3; k++) data[i + k] = (source[i + k]! * alpha) / 255
    data[i + 3] = alpha
    if (alpha) isEmpty = false
  }
  const levels: Level[] = isEmpty ? [] : [{ width, height, data }]
  for (let last = levels[0]; last && last.width > 4 && last.height > 4; levels.push(last)) last = halved(last)
  made.set(texture.image as object, levels)
  return levels
}

function halved({ width, height, data }: Level): Level {
  const w = width >> 1
  const h = height >> 1
  const out = new Uint8Array(w * h * 4)
  const row = width * 4
  for (let y = 0, o = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      const from = y * 2 * row + x * 8
      for (let k = 0; k < 4; k++, o++) {
        out[o] = (data[from + k]! + data[from + 4 + k]! + data[from + row + k]! + data[from + row + 4 + k]! + 2) >> 2
      }
    }
  }
  return { width: w, height: h, data: out }
}
