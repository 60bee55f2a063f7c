import type { Texture } from 'three'
import { pixelsOf } from '../picture'

export interface Level {
  width: number
  height: number
  /** Premultiplied bytes, rows from the top. */
  data: Uint8Array
  /** The lowest alpha in it. */
  least: number
}

const made = new WeakMap<object, Level[]>()

/** The picture of a texture and its halved versions, made once; none when nothing is drawn on it. */
export function mipmaps(texture: Texture): Level[] {
  const known = made.get(texture.image as object)
  if (known) return known
  const { width, height, data: source } = pixelsOf(texture)
  const data = new Uint8Array(source.buffer, source.byteOffset, source.length)
  let least = 255
  let most = 0
  for (let i = 0; i < data.length; i += 4) {
    const alpha = data[i + 3]!
    if (alpha < least) least = alpha
    if (alpha > most) most = alpha
    if (alpha === 255) continue
    data[i] = (data[i]! * alpha) / 255
    data[i + 1] = (data[i + 1]! * alpha) / 255
    data[i + 2] = (data[i + 2]! * alpha) / 255
  }
  const levels: Level[] = most ? [{ width, height, data, least }] : []
  for (let last = levels[0]; last && last.width > 4 && last.height > 4; levels.push(last)) last = halved(last)
  made.set(texture.image as object, levels)
  return levels
}

/** Red and blue, or green and alpha, of a pixel, with room above each for a sum of four. */
const PAIR = 0xff00ff

function halved({ width, height, data, least }: Level): Level {
  const w = width >> 1
  const h = height >> 1
  const pixels = new Uint32Array(data.buffer, data.byteOffset, width * height)
  const out = new Uint32Array(w * h)
  for (let y = 0, o = 0; y < h; y++) {
    for (let i = y * 2 * width, end = i + w * 2; i < end; i += 2, o++) {
      const a = pixels[i]!
      const b = pixels[i + 1]!
      const c = pixels[i + width]!
      const d = pixels[i + width + 1]!
      const even = ((a & PAIR) + (b & PAIR) + (c & PAIR) + (d & PAIR) + 0x20002) >>> 2
      const odd = ((a >>> 8) & PAIR) + ((b >>> 8) & PAIR) + ((c >>> 8) & PAIR) + ((d >>> 8) & PAIR) + 0x20002
      out[o] = (even & PAIR) | (((odd >>> 2) & PAIR) << 8)
    }
  }
  return { width: w, height: h, data: new Uint8Array(out.buffer), least }
}
