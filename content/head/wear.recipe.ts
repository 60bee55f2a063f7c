import type { Group } from 'three'
import { writeModel } from '../model'
import { modelsOf, theme, themesOf } from '../themes'
import type { Piece, Theme } from '../themes'
import type { Job, Recipe } from '../workshop/recipe'
import { hairOf } from './hair/cuts'
import { HAIR_ROOT, HAIR_STEP, makeHair } from './hair/makeHair'
import { EARRING_ROOT, hung, makeEarrings, makeHeadwear, makeNecklace } from './wear/makeWear'
import { ORNAMENTS, sculptOrnament } from './wear/ornaments'

/** What swings, and how: hair keeps its shape and trails a little, earrings dangle. */
const SWINGS: Partial<Record<Piece, object>> = {
  toufa: { route: HAIR_ROOT, df: 0.25, dl: 0.03, gravity: 0.002 },
  ershi: { route: EARRING_ROOT, df: 0.35, dl: 0.012, gravity: 0.012 },
}

/** Large, soft things are stored more coarsely than jewels, metres. */
const STEPS: Partial<Record<Piece, number>> = { toufa: HAIR_STEP, toushi: 0.0002, ershi: 0.0002, jingshi: 0.0002 }

const MAKERS: Partial<Record<Piece, (one: Theme) => Group>> = {
  toufa: (one) => makeHair(hairOf(one)),
  toushi: makeHeadwear,
  ershi: makeEarrings,
  jingshi: makeNecklace,
}

interface Wearable {
  id: string
  /** Absent for face ornaments, which belong to no set. */
  piece?: Piece
  set?: string
}

/** Everything above the shoulders: hair, headwear, earrings and necklaces of the outfit sets, and ornaments of the face. */
const wear: Recipe<Wearable> = {
  jobs(): Job<Wearable>[] {
    const pieces = (Object.keys(MAKERS) as Piece[]).flatMap((piece) =>
      modelsOf(piece).map(([id, { id: set }]): Wearable => ({ id, piece, set })),
    )
    const ornaments = Object.keys(ORNAMENTS).map((id): Wearable => ({ id }))
    return [...pieces, ...ornaments].map((data) => ({
      name: `head/wear/${data.id}`,
      data,
      uses: data.set ? themesOf(data.set) : {},
    }))
  },
  async make({ data: { id, piece, set } }) {
    const model = piece ? MAKERS[piece]!(theme(set!)) : hung('mianshi', sculptOrnament(id).geometry())
    const swing = piece && SWINGS[piece]
    const data = swing ? { swing: [swing] } : {}
    return {
      [`res/_unity/Conventional/${id}.mdl`]: await writeModel(model, {
        data,
        step: piece && STEPS[piece],
        // Of coarser ones the ends of hair would be notched where it swings.
        weightStep: piece === 'toufa' ? 5 : undefined,
      }),
    }
  },
}
export default wear
