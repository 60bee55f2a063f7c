import type { Group } from 'three'
import { writeModel } from '../model'
import { modelsOf, theme } from '../themes'
import type { Piece, Theme } from '../themes'
import type { Job, Recipe } from '../workshop/recipe'
import { hairOf } from './hair/cuts'
import { HAIR_ROOT, makeHair } from './hair/makeHair'
import { makeEarrings, makeHeadwear, makeNecklace } from './wear/makeWear'

/** How hair swings: it keeps its shape and trails a little. */
const SWING = { route: HAIR_ROOT, df: 0.25, dl: 0.03, gravity: 0.002 }

const MAKERS: Partial<Record<Piece, (one: Theme) => Group>> = {
  toufa: (one) => makeHair(hairOf(one)),
  toushi: makeHeadwear,
  ershi: makeEarrings,
  jingshi: makeNecklace,
}

/** Everything above the shoulders that belongs to an outfit set: hair, headwear, earrings and necklace. */
const wear: Recipe<{ piece: Piece; set: string }> = {
  jobs: (): Job<{ piece: Piece; set: string }>[] =>
    (Object.keys(MAKERS) as Piece[]).flatMap((piece) =>
      modelsOf(piece).map(([id, { id: set }]) => ({ name: `head/wear/${id}`, data: { piece, set } })),
    ),
  async make({ data: { piece, set } }) {
    const model = MAKERS[piece]!(theme(set))
    const data = piece === 'toufa' ? { swing: [SWING] } : {}
    return { [`res/_unity/Conventional/${set}_${piece}.mdl`]: await writeModel(model, { data }) }
  },
}
export default wear
