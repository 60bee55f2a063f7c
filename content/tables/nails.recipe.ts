import sharp from 'sharp'
import { pictureSvg } from '../ui/draw/Picture'
import { rasterize } from '../ui/draw/svg'
import nailArt from '../ui/sheets/nailArt'
import type { Files, Recipe } from '../workshop/recipe'
import { manicure_part_db, NAIL, WISHES } from './nailArt'

const PAINTED = new Set([20, 30, 31])

/** What each customer's nails look like on the doll's own small fingers: one picture for all ten. */
const recipe: Recipe<null> = {
  jobs: () => [{ name: 'nails', data: null }],
  async make() {
    const files: Files = {}
    for (const [stage, partIds] of WISHES.entries()) {
      const layers = partIds
        .filter((id) => PAINTED.has(manicure_part_db[id]!.type))
        .map((id) => ({ input: rasterize(pictureSvg(nailArt[manicure_part_db[id]!.icon]!), 1.6).png }))
      const blank = { width: NAIL.width * 1.6, height: Math.round(NAIL.height * 1.6), channels: 4 as const }
      files[`res/mpart/nail/${stage}.webp`] = await sharp({ create: { ...blank, background: '#ffd9cf' } })
        .composite(layers)
        .webp({ quality: 85 })
        .toBuffer()
    }
    return files
  },
}
export default recipe
