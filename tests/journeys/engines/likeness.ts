import sharp from 'sharp'

/** A place on a page, in parts of its width and height. */
export interface Spot {
  x: number
  y: number
}

/** Small enough that smoothed edges count little, and large enough for the shapes of letters. */
const [WIDTH, HEIGHT] = [108, 192]
const COLOURS = 3
/** As far as its neighbourhood goes. */
const NEAR = 0.07
/** Of these small pixels: as large as two or three letters. */
const TILE = 6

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

/**
 * How far the tile differs that does so most, each at the moments when it comes closest: by then hair has swung back, and
 * sparks have flown on.
 */
export function worstTile(seen: Look[], shown: Look[]): number {
  const pairs = seen.flatMap((a) => shown.map((b) => tileDifferences(a, b)))
  return Math.max(...pairs[0]!.map((_, tile) => Math.min(...pairs.map((tiles) => tiles[tile]!))))
}

/** Row by row. */
function tileDifferences(a: Look, b: Look): number[] {
  const sums = Array.from({ length: (WIDTH * HEIGHT) / TILE ** 2 }, () => 0)
  for (let at = 0; at < a.length; at++) {
    const cell = Math.floor(at / COLOURS)
    const tile = Math.floor(cell / WIDTH / TILE) * (WIDTH / TILE) + Math.floor((cell % WIDTH) / TILE)
    sums[tile]! += Math.abs(a[at]! - b[at]!)
  }
  return sums.map((sum) => sum / (TILE ** 2 * COLOURS * 255))
}
