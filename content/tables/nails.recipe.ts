import { place } from '../ui/draw/svg'
import { paintOf } from '../ui/nails/tools'
import { drawSingle } from '../ui/pictures/Single'
import type { Files, Recipe } from '../workshop/recipe'
import { WISHES } from './nailArt'

/** The part of a nail's box that a nail covers. */
const SHOWN = { width: 52, height: 100 }

/** What each customer's nails look like on the doll's own small fingers: one picture for all ten. */
const recipe: Recipe<null> = {
  jobs: () => [{ name: 'nails', data: null }],
  async make() {
    const files: Files = {}
    for (const [stage, design] of WISHES.entries()) {
      const path = `res/mpart/nail/${stage}.webp`
      const body = place(SHOWN.width / 2, SHOWN.height / 2, paintOf(design, 180), 1, 180)
      files[path] = await drawSingle(path, { ...SHOWN, scale: 1.25, body })
    }
    return files
  },
}
export default recipe
