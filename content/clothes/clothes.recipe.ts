import { pathToFileURL } from 'node:url'
import { Mesh } from 'three'
import { savePicture, writeModel } from '../model'
import { model, photo } from '../tables/paths'
import { sourceOf, theme, THEMES, themesOf } from '../themes'
import type { Piece, Theme } from '../themes'
import type { Recipe } from '../workshop/recipe'
import { inShoe, reachesFloor, shaftsLast } from './kit/feet'
import { makeModel } from './kit/garment'
import type { Garment } from './kit/garment'
import { photographed, WORN as SAVED } from './photographed'

/** What a set's own file makes; head pieces come from elsewhere. */
const WORN: Piece[] = ['yifu', 'xiezi', 'wazi', 'shoushi', 'beibu']

/** Each set's clothes, from its own file in "sets", with a photograph of every piece. */
export default {
  seconds: 1.5,
  jobs: () =>
    THEMES.map((set) => ({
      name: `clothes/${set.id}`,
      data: set.id,
      sources: [sourceOf(set)],
      uses: themesOf(set.id),
    })),
  async make({ data: id }) {
    const set = theme(id)
    const { default: sew } = (await import(pathToFileURL(sourceOf(set)).href)) as {
      default: (set: Theme) => Record<string, Garment>
    }
    const garments = sew(set)
    const files: Record<string, Uint8Array> = {}
    for (const piece of set.pieces.filter((one) => WORN.includes(one))) {
      const garment = garments[piece]
      if (!garment) throw new Error(`"${sourceOf(set)}" makes no "${piece}" for set "${id}"`)
      if (piece === 'xiezi') garment.covers = [...(garment.covers ?? []), inShoe]
      const { root, options } = makeModel(garment)
      if (piece === 'xiezi' || piece === 'wazi')
        for (const mesh of root.children) if (mesh instanceof Mesh) shaftsLast(mesh)
      // She mostly faces us, and then wings lie behind all other thin cloth: drawn later, they would wipe out her sleeves.
      if (piece === 'beibu') for (const mesh of root.children) mesh.renderOrder = Math.min(mesh.renderOrder, 1)
      const toFloor = piece === 'yifu' && reachesFloor(garment.covers)
      files[model(`${id}_${piece}`)] = await writeModel(root, {
        ...options,
        ...(toFloor && { data: { ...options.data, toFloor, ...(!garment.chains && { trousers: true }) } }),
        pictures: ({ userData }) => ({ quality: 78, alphaQuality: userData.fades ? 100 : 60 }),
      })
      files[photo(`${id}_${piece}`)] = await savePicture(photographed(root, piece, garment), SAVED)
    }
    return files
  },
} satisfies Recipe<string>
