/*
 * Lists one build job for each figure id and, when a job runs, draws that figure and hands it to
 * the builder with an output path of its own. The drawing code is imported inside `make`, when a
 * job needs it.
 */
import { DOLLS } from '../dolls'
import { themesOf } from '../themes'
import type { Recipe } from '../workshop/recipe'
import { FIGURES } from './ids'
import { STUDENTS } from './school/roll'

/** Draws, rigs and animates the 2D figures: a sheet of pictures and a skeleton for each. */
const recipe: Recipe<string> = {
  jobs: () =>
    FIGURES.map((id) => {
      // Stays undefined for a figure that is no student; its job then declares no themes.
      const contract = STUDENTS.find(([figure]) => figure === id)?.[1]
      return {
        name: `figure/${id}`,
        data: id,
        sources: ['content/figures/index.ts', 'content/figures/buildFigure.ts'],
        uses: contract === undefined ? {} : themesOf(DOLLS[contract]!.set),
      }
    }),

  async make({ data: id }) {
    const { figures } = await import('./index')
    const { buildFigure } = await import('./buildFigure')
    const figure = figures[id]
    if (!figure) throw new Error(`nobody draws the figure ${id}`)
    return buildFigure(figure(), `res/spine/${id}`)
  },
}
export default recipe
