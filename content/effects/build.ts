import type { EffectEmitter, EffectFile, EffectNode, EffectTrail, Range } from '../../src/engine/3d/files/effectFormat'
import { FIGURES, SHAPES } from './shapes'
import type { Figure, Shape } from './shapes'

const FOLDER = 'res/_unity/Conventional/'
/** Equal cells in a row and in a column of each sheet. */
export const SHEETS = {
  particles: { file: `${FOLDER}effects.webp`, cells: 8, size: 1024, drawings: SHAPES as Record<string, string> },
  figures: { file: `${FOLDER}effect_figures.webp`, cells: 2, size: 1024, drawings: FIGURES as Record<string, string> },
}

const shapes = Object.keys(SHAPES)
const figures = Object.keys(FIGURES)

type Emitter = Omit<EffectEmitter, 'cell'>

const most = (range: Range) => (typeof range === 'number' ? range : range[1])

/** Room for as many particles as can live at once. */
function limitOf({ life, rate = 0, bursts = [], duration = 1, loop }: Emitter): number {
  const rounds = loop ? Math.ceil(most(life) / duration) + 1 : 1
  const sudden = bursts.reduce((sum, [, count]) => sum + count, 0) * rounds
  return Math.ceil(rate * (loop ? most(life) : Math.min(duration, most(life)))) + sudden + 2
}

/** Gives off particles of one shape, or of several by chance. */
export const emit = (shape: Shape | Shape[], emitter: Emitter, node: EffectNode = {}): EffectNode => ({
  ...node,
  emitter: {
    cell: Array.isArray(shape) ? shape.map((name) => shapes.indexOf(name)) : shapes.indexOf(shape),
    limit: limitOf(emitter),
    ...emitter,
  },
})

/** The same with one of the large drawings. */
export const show = (figure: Figure, emitter: Emitter, node: EffectNode = {}): EffectNode => ({
  ...node,
  sheet: SHEETS.figures.file,
  cells: SHEETS.figures.cells,
  emitter: { cell: figures.indexOf(figure), limit: limitOf(emitter), ...emitter },
})

export const draw = (shape: Shape, trail: Omit<EffectTrail, 'cell'>, node: EffectNode = {}): EffectNode => ({
  ...node,
  trail: { cell: shapes.indexOf(shape), ...trail },
})

export const effect = (...nodes: EffectNode[]): EffectFile => ({
  sheet: SHEETS.particles.file,
  cells: SHEETS.particles.cells,
  nodes,
})
