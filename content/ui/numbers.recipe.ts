import type { Recipe } from '../workshop/recipe'

const names = ['num_score', 'num_over', 'num_rank', 'num_class', 'num_math', 'num_laji']

/** Draws the fonts of pictures that scores and counters are written in. */
const recipe: Recipe<string> = {
  jobs: () =>
    names.map((name) => ({ name: `ui/numbers/${name}`, data: name, sources: ['content/ui/fonts/numberFont.ts'] })),

  async make({ data: name }) {
    const { drawNumberFont, numberFonts } = await import('./fonts/numberFont')
    const { picture, description } = await drawNumberFont(name, numberFonts[name]!)
    return { [`res/font/${name}.png`]: picture, [`res/font/${name}.fnt`]: description }
  },
}
export default recipe
