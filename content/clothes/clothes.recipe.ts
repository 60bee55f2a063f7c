import { existsSync } from 'node:fs'
import { savePicture, writeModel } from '../model'
import { model, photo } from '../tables/paths'
import { theme, THEMES } from '../themes'
import type { Piece, Theme } from '../themes'
import type { Recipe } from '../workshop/recipe'
import { makeModel } from './kit/garment'
import type { Garment } from './kit/garment'
import { photographed } from './photographed'

/** What a set's own file makes; head pieces come from elsewhere. */
const WORN: Piece[] = ['yifu', 'xiezi', 'wazi', 'shoushi', 'beibu']

/** "Cat Café" is sewn by "sets/catCafe.ts". */
const fileOf = ({ name }: Theme) => {
  const plain = name.normalize('NFD').replace(/[^\w ]/g, '')
  return plain[0]!.toLowerCase() + plain.slice(1).replace(/ /g, '')
}
const source = (set: Theme) => `content/clothes/sets/${fileOf(set)}.ts`

/** Each set's clothes, from its own file in "sets", with a photograph of every piece. */
export default {
  jobs: () =>
    THEMES.filter((set) => existsSync(source(set))).map((set) => ({
      name: `clothes/${set.id}`,
      data: set.id,
      sources: [source(set)],
    })),
  async make({ data: id }) {
    const set = theme(id)
    const { default: sew } = (await import(`./sets/${fileOf(set)}.ts`)) as {
      default: (set: Theme) => Record<string, Garment>
    }
    const garments = sew(set)
    const files: Record<string, Uint8Array> = {}
    for (const piece of set.pieces.filter((one) => WORN.includes(one))) {
      const garment = garments[piece]
      if (!garment) throw new Error(`"${source(set)}" makes no "${piece}" for set "${id}"`)
      const { root, options } = makeModel(garment)
      files[model(`${id}_${piece}`)] = await writeModel(root, {
        ...options,
        pictures: { quality: 78, alphaQuality: 60 },
      })
      files[photo(`${id}_${piece}`)] = await savePicture(photographed(root, piece, garment))
    }
    return files
  },
} satisfies Recipe<string>
