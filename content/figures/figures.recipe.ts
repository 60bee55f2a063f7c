import type { Recipe } from '../workshop/recipe'
import { FIGURES } from './ids'

/** Draws, rigs and animates the 2D figures: a sheet of pictures and a skeleton for each. */
const recipe: Recipe<string> = {
  jobs: () =>
    FIGURES.map((id) => ({
      name: `figure/${id}`,
      data: id,
      sources: ['content/figures/index.ts', 'content/figures/buildFigure.ts'],
    })),

  async make({ data: id }) {
    const { figures } = await import('./index')
    const { buildFigure } = await import('./buildFigure')
    const figure = figures[id]
    if (!figure) throw new Error(`nobody draws the figure ${id}`)
    return buildFigure(figure(), `res/spine/${id}`)
  },
}
export default recipe
