import { gzipSync } from 'fflate'
import sharp from 'sharp'
import type { Job, Recipe } from '../workshop/recipe'

const FOLDER = 'res/_unity/Conventional/'
const WIDE = 32
/** A cell counts as paintable when it has this share of the strongest paint. */
const COVERED = 0.1
/** Pictures that are painted: makeup, skin care, and her own face, to which she can be painted back. */
const PAINTED = ['ty_', 'heitoutie', 'mianmo_fill', 'meimao', 'jiemao', 'yanying', 'saihong', 'chuncai']

/** Which cells of a makeup picture hold paint: [column][row], rows from the top. The game measures strokes by it. */
async function gridOf(picture: Buffer): Promise<number[][]> {
  const { data, info } = await sharp(picture)
    .ensureAlpha()
    .extractChannel(3)
    .raw()
    .toBuffer({ resolveWithObject: true })
  const rows = Math.max(4, Math.round((WIDE * info.height) / info.width))
  const grid = Array.from({ length: WIDE }, (_, column) =>
    Array.from({ length: rows }, (_r, row) => {
      const [left, right] = [column, column + 1].map((x) => Math.floor((x * info.width) / WIDE)) as [number, number]
      const [top, low] = [row, row + 1].map((y) => Math.floor((y * info.height) / rows)) as [number, number]
      let sum = 0
      for (let y = top; y < low; y++) for (let x = left; x < right; x++) sum += data[y * info.width + x]!
      return sum / ((right - left) * (low - top))
    }),
  )
  // A breath of colour on her own face is paint, too.
  const least = COVERED * Math.min(255, 1.6 * Math.max(...grid.flat()))
  return grid.map((column) => column.map((strength) => (strength > least ? 1 : 0)))
}

const paintData: Recipe = {
  stage: 1,
  seconds: 2.5,
  jobs: (): Job[] => [{ name: 'head/paintData', data: null, needs: PAINTED.map((start) => FOLDER + start) }],
  async make(_, desk) {
    const grids: Record<string, number[][]> = {}
    const pictures = PAINTED.flatMap((start) => desk.list(FOLDER + start)).filter((path) => path.endsWith('.webp'))
    for (const path of pictures.sort()) {
      const name = path.slice(FOLDER.length, -'.webp'.length)
      const grid = await gridOf(desk.read(path))
      const half = (columns: number[][]) => columns.flat().some(Boolean)
      // Without a paintable cell on each side the part could never be finished.
      if (half(grid.slice(0, WIDE / 2)) && half(grid.slice(WIDE / 2))) grids[name] = grid
      else throw new Error(`Makeup picture "${name}" has an empty half; nobody could finish painting it`)
    }
    return {
      'res/cfg/paintData.txt': gzipSync(new TextEncoder().encode(JSON.stringify(grids)), { mtime: 0, level: 9 }),
    }
  },
}
export default paintData
