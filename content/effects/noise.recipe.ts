import sharp from 'sharp'
import { seeded } from '../rooms/kit'
import type { Recipe } from '../workshop/recipe'

const SIZE = 256

/** Soft clouds whose opposite edges meet: the sum of ever finer grids of random heights. */
function clouds(): Float32Array {
  const heights = new Float32Array(SIZE * SIZE)
  for (let cells = 4, weight = 1; cells <= 64; cells *= 2, weight *= 0.52) {
    const random = seeded(cells)
    const grid = Array.from({ length: cells * cells }, () => random())
    const soft = (t: number) => t * t * (3 - 2 * t)
    for (let i = 0; i < heights.length; i++) {
      const [x, y] = [((i % SIZE) / SIZE) * cells, (Math.floor(i / SIZE) / SIZE) * cells]
      const [column, row] = [Math.floor(x), Math.floor(y)]
      const [u, v] = [soft(x - column), soft(y - row)]
      const at = (a: number, b: number) => grid[((row + b) % cells) * cells + ((column + a) % cells)]
      const upper = at(0, 0) * (1 - u) + at(1, 0) * u
      const lower = at(0, 1) * (1 - u) + at(1, 1) * u
      heights[i] += weight * (upper * (1 - v) + lower * v)
    }
  }
  return heights
}

/** The noise along which things dissolve. Every shade is equally frequent, so that they vanish at an even pace. */
export default {
  jobs: () => [{ name: 'effects/noise', data: null }],
  async make() {
    const heights = clouds()
    const order = Array.from(heights.keys()).sort((a, b) => heights[a] - heights[b])
    const pixels = new Uint8Array(SIZE * SIZE)
    order.forEach((pixel, rank) => (pixels[pixel] = 4 + Math.floor((rank / order.length) * 252)))
    const png = await sharp(pixels, { raw: { width: SIZE, height: SIZE, channels: 1 } })
      .png({ compressionLevel: 9 })
      .toBuffer()
    return { 'res/texture/sf_noise_clouds_01.png': png }
  },
} satisfies Recipe<null>
