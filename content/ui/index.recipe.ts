/*
 * Collects the frame tables of the sprite sheets under res/ into one JSON file; the job names that
 * folder as a need because it reads the atlases from there.
 */
import type { PictureIndex, SheetFrame } from '../../src/engine/2d/atlasFormat'
import type { Recipe } from '../workshop/recipe'

/** Gathers what the game must know of its pictures before it loads them. */
const recipe: Recipe<null> = {
  stage: 1,
  jobs: () => [{ name: 'ui/fileconfig', data: null, needs: ['res/'] }],

  make(_, desk) {
    const index: PictureIndex = { sheets: {}, files: {} }
    for (const path of desk.list('res/').filter((name) => name.endsWith('.atlas'))) {
      const frames = JSON.parse(desk.read(path).toString()) as Record<string, SheetFrame>
      // Filed under the sheet's picture: 'res/a.atlas' becomes 'res/a.webp'.
      index.sheets[path.replace(/atlas$/, 'webp')] = frames
    }
    return { 'fileconfig.json': JSON.stringify(index) }
  },
}
export default recipe
