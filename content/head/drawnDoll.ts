import type { IconOptions } from '../model'
import type { Desk } from '../workshop/recipe'
import type { ModelFinder } from './dressed'

export const MODELS = 'res/_unity/Conventional/'

/** How a photographed doll looks as if she were drawn: inked between her parts, with a little gloss. */
export const DRAWN: IconOptions = {
  samples: 2,
  depth: 0.012,
  lines: 1.2,
  strength: 0.5,
  vivid: 1.1,
  inside: [0.82, 0.66, 0.78],
  gloss: 0.25,
  soft: 0,
}

export const modelsOn =
  (desk: Desk): ModelFinder =>
  (id) =>
    desk.list(`${MODELS}${id}.mdl`).length ? desk.read(`${MODELS}${id}.mdl`) : undefined
