import { blend } from '../../clothes/kit/color'
import { DOLLS } from '../../dolls'
import type { Doll } from '../../dolls'
import { HAIR_COLORS } from '../hair/colors'
import type { LayerName } from '../layers'
import { LOOKS } from '../looks'
import type { Shape } from '../paint'
import { SKINS, depthOf, skinShapes } from '../skin'
import { blush } from './blushes'
import { brow } from './brows'
import { glint, iris } from './irises'
import { lash } from './lashes'
import { lips } from './lips'
import { shadow } from './shadows'
import { BLUSHES, GLINTS, IRISES, LIPS, SHADOWS } from './tables'

/** The record that a doll wears on a layer when she is made up. */
function worn<T>({ makeup }: Doll, family: string, records: T[]): T {
  const id = makeup.find((one) => new RegExp(`^${family}\\d+$`).test(one))
  if (!id) throw new Error(`The doll of this face wears no "${family}"; she needs it for a face of her own`)
  return records[Number(id.slice(family.length)) - 1]!
}

const INK = '#33182a'
const lookOf = ({ contract }: Doll) => LOOKS[contract]!

/** By the plain picture that it takes the place of. Her eyes are hers; all else is a breath of her colours. */
const OWN: Record<string, [LayerName, (doll: Doll) => Shape[]]> = {
  meitong: ['pupil', (doll) => iris(worn(doll, 'ty_tongkong', IRISES))],
  meitong_gg: ['glint', (doll) => glint(worn(doll, 'ty_tongkong', GLINTS))],
  meimao: [
    'brow',
    (doll) => {
      const [root, , , , line] = HAIR_COLORS[doll.browColor]
      const color = blend(blend(root, line), INK, 0.2 + 0.65 * depthOf(SKINS[doll.skin]))
      return brow({ color, ...lookOf(doll).brow })
    },
  ],
  jiemao: [
    'lash',
    (doll) => {
      const line = HAIR_COLORS[doll.browColor][4]
      return lash({ color: blend(INK, line, 0.2 * (1 - depthOf(SKINS[doll.skin]))), ...lookOf(doll).lash })
    },
  ],
  chuncai: [
    'lips',
    (doll) => {
      const { color, dark } = worn(doll, 'ty_chuncai', LIPS)
      const deep = depthOf(SKINS[doll.skin])
      const soft = blend(blend('#f4868e', '#c2505e', deep), color, 0.32)
      const edge = blend(blend('#c4606c', '#66202e', deep), dark, 0.3)
      return lips({ color: soft, dark: edge, gloss: 0.6, ...lookOf(doll).lips })
    },
  ],
  saihong: [
    'blush',
    (doll) => {
      const rosy = blend('#ff8a94', worn(doll, 'ty_saihong', BLUSHES).color, 0.35)
      const [width, height, alpha] = lookOf(doll).cheeks
      const color = blend(rosy, '#d8485a', depthOf(SKINS[doll.skin]))
      return blush({ color, at: [50, -33], size: [width, height], alpha })
    },
  ],
  yanying: [
    'shadow',
    (doll) => {
      const [light, deep] = worn(doll, 'ty_yanying', SHADOWS).colors
      const dark = depthOf(SKINS[doll.skin])
      const [upper, lower] = [blend('#f7b7b0', '#b8685a', dark), blend('#e98f9a', '#7a3430', dark)]
      return shadow({ colors: [blend(upper, light, 0.25), blend(lower, deep, 0.25)], strength: 0.2 })
    },
  ],
}

/** "meitong_3" is the third doll's own "meitong"; the game finds it by this name. */
export const ownPictures = DOLLS.flatMap((doll) =>
  Object.entries(OWN).map(([plain, [layer, paint]]) => ({
    id: `${plain}_${doll.contract + 1}`,
    layer,
    shapes: () => paint(doll),
  })),
)
/** The picture under all makeup, with what the game needs to give her body and features to match. */
export const ownSkins = DOLLS.map((doll) => ({
  id: `skin_${doll.contract + 1}`,
  look: { skin: SKINS[doll.skin].base, features: lookOf(doll).features },
  shapes: () => skinShapes(SKINS[doll.skin], lookOf(doll).marks),
}))
export const ownFaceOf = (contract: number) => Object.keys(OWN).map((plain) => `${plain}_${contract + 1}`)
