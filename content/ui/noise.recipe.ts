import type { Recipe } from '../workshop/recipe'

const SIZE = 128

/** Cloud noise that repeats without a seam; things dissolve along it. Every grey from black to white is as frequent. */
function clouds(): Uint8Array {
  const heights = new Float32Array(SIZE * SIZE)
  for (let cells = 4, weight = 1; cells <= 64; cells *= 2, weight /= 2) {
    // A whole number of cells across: the last one meets the first.
    const grid = Float32Array.from({ length: cells * cells }, (_, i) => {
      const wave = Math.sin(i * 127.1 + cells * 311.7) * 43758.5453
      return wave - Math.floor(wave)
    })
    const at = (x: number, y: number) => grid[(y % cells) * cells + (x % cells)]!
    const ease = (t: number) => t * t * (3 - 2 * t)
    for (let y = 0; y < SIZE; y++) {
      for (let x = 0; x < SIZE; x++) {
        const u = (x * cells) / SIZE
        const v = (y * cells) / SIZE
        const column = Math.floor(u)
        const row = Math.floor(v)
        const fx = ease(u - column)
        const fy = ease(v - row)
        const top = at(column, row) * (1 - fx) + at(column + 1, row) * fx
        const bottom = at(column, row + 1) * (1 - fx) + at(column + 1, row + 1) * fx
        heights[y * SIZE + x]! += (top * (1 - fy) + bottom * fy) * weight
      }
    }
  }
  const order = [...heights.keys()].sort((a, b) => heights[a]! - heights[b]!)
  const greys = new Uint8Array(SIZE * SIZE)
  order.forEach((place, rank) => (greys[place] = (rank * 256) / greys.length))
  return greys
}

const recipe: Recipe<null> = {
  jobs: () => [{ name: 'ui/noise', data: null }],
  async make() {
    const { default: sharp } = await import('sharp')
    const raw = { width: SIZE, height: SIZE, channels: 1 as const }
    const grey = sharp(clouds(), { raw }).toColourspace('b-w').png({ adaptiveFiltering: true, compressionLevel: 9 })
    return { 'res/texture/sf_noise_clouds_01.png': await grey.toBuffer() }
  },
}
export default recipe
