import sharp from 'sharp'

/** A place on a page, in parts of its width and height. */
export interface Spot {
  x: number
  y: number
}

/** Small enough that letters, edges and sparks count little. */
const [WIDTH, HEIGHT] = [72, 128]
const COLOURS = 3
/** As far as its neighbourhood goes. */
const NEAR = 0.07

export type Look = Uint8Array
export const lookOf = (png: Buffer): Promise<Look> =>
  sharp(png).resize(WIDTH, HEIGHT, { fit: 'fill' }).removeAlpha().raw().toBuffer()

/** How far two pictures differ on average, from 0 to 1: as a whole, or close to a place. */
export function difference(a: Look, b: Look, place?: Spot): number {
  let sum = 0
  let count = 0
  for (let at = 0; at < a.length; at++) {
    const cell = Math.floor(at / COLOURS)
    const x = ((cell % WIDTH) + 0.5) / WIDTH
    const y = (Math.floor(cell / WIDTH) + 0.5) / HEIGHT
    if (place && (Math.abs(x - place.x) > NEAR || Math.abs(y - place.y) > NEAR)) continue
    sum += Math.abs(a[at]! - b[at]!)
    count++
  }
  return sum / count / 255
}
