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

const source = (id: string) => `content/clothes/sets/${id}.ts`

/** Each set's clothes, from its own file in "sets", with a photograph of every piece. */
export default {
  jobs: () =>
    THEMES.filter(({ id }) => existsSync(source(id))).map(({ id }) => ({
      name: `clothes/${id}`,
      data: id,
      sources: [source(id)],
    })),
  async make({ data: id }) {
    const { default: sew } = (await import(`./sets/${id}.ts`)) as { default: (theme: Theme) => Record<string, Garment> }
    const garments = sew(theme(id))
    const files: Record<string, Uint8Array> = {}
    for (const piece of theme(id).pieces.filter((one) => WORN.includes(one))) {
      const garment = garments[piece]
      if (!garment) throw new Error(`Set "${id}" has no "${piece}"`)
      const { root, options } = makeModel(garment)
      files[model(`${id}_${piece}`)] = await writeModel(root, {
        ...options,
        pictures: { quality: 78, alphaQuality: 60 },
      })
      files[photo(`${id}_${piece}`)] = await savePicture(photographed(root, piece, garment.icon))
    }
    return files
  },
} satisfies Recipe<string>
