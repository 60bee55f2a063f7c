import { blend } from '../../clothes/kit/color'
import { DOLLS } from '../../dolls'
import type { Doll } from '../../dolls'
import { theme } from '../../themes'
import { HAIR_COLORS } from '../hair/colors'
import type { LayerName } from '../layers'
import type { Shape } from '../paint'
import { blush } from './blushes'
import { brow } from './brows'
import { glint, iris } from './irises'
import { lips } from './lips'
import { shadow } from './shadows'
import { BLUSHES, BROWS, GLINTS, IRISES, LIPS, SHADOWS } from './tables'

/** The record that a doll wears on a layer when she is made up. */
function worn<T>({ makeup }: Doll, family: string, records: T[]): T {
  const id = makeup.find((one) => new RegExp(`^${family}\\d+$`).test(one))
  if (!id) throw new Error(`The doll of this face wears no "${family}"; she needs it for a face of her own`)
  return records[Number(id.slice(family.length)) - 1]!
}

/** By the plain picture that it takes the place of. Her eyes are hers; all else is a breath of her colours. */
const OWN: Record<string, [LayerName, (doll: Doll) => Shape[]]> = {
  meitong: ['pupil', (doll) => iris(worn(doll, 'ty_tongkong', IRISES))],
  meitong_gg: ['glint', (doll) => glint(worn(doll, 'ty_tongkong', GLINTS))],
  meimao: [
    'brow',
    (doll) => {
      const [root, main, , , line] = HAIR_COLORS[theme(doll.set).hairColor]
      const { arch, tilt, length } = worn(doll, 'ty_meimao', BROWS)
      return brow({
        color: blend(blend(root, line), main, 0.35),
        thick: 3.1,
        arch: arch * 0.7,
        tilt: tilt * 0.5,
        length: Math.max(0.9, length),
      })
    },
  ],
  chuncai: [
    'lips',
    (doll) => {
      const { color, dark } = worn(doll, 'ty_chuncai', LIPS)
      const [soft, edge] = [blend('#f4868e', color, 0.2), blend('#c4606c', dark, 0.25)]
      return lips({ shape: 'soft', color: soft, dark: edge, gloss: 0.6, full: 0.94 })
    },
  ],
  saihong: [
    'blush',
    (doll) => {
      const color = blend('#ff8a94', worn(doll, 'ty_saihong', BLUSHES).color, 0.35)
      return blush({ color, at: [50, -33], size: [16, 10], alpha: 0.4 })
    },
  ],
  yanying: [
    'shadow',
    (doll) => {
      const [light, deep] = worn(doll, 'ty_yanying', SHADOWS).colors
      return shadow({ colors: [blend('#f7b7b0', light, 0.5), blend('#e98f9a', deep, 0.4)], strength: 0.2 })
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
export const ownFaceOf = (contract: number) => Object.keys(OWN).map((plain) => `${plain}_${contract + 1}`)
