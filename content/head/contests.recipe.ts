import sharp from 'sharp'
import { DOLLS } from '../dolls'
import { decodeClip, icon } from '../model'
import { clip as clipPath } from '../tables/paths'
import { themesOf } from '../themes'
import type { Recipe } from '../workshop/recipe'
import { DRAWN, MODELS, modelsOn } from './drawnDoll'
import { dressed, strike } from './dressed'

/** What the makeup contest awards. */
const AWARD_SET = 'vmr_099'

interface Posing {
  file: string
  doll: number
  /** She wears all of this set in place of her own, and is seen from head to foot. */
  set?: string
  clip: string
  /** Pixels of the picture's side. */
  size: number
  /** Share of her height, from below, that the wheel covers. */
  hidden?: number
}

const POSES: Posing[] = [
  ...[1, 2, 3].map((pose) => ({
    file: `pnl_ssz/anim${pose}.png`,
    doll: 0,
    clip: `pt_jiesuan-ptjs0${pose}`,
    size: 240,
  })),
  { file: 'bg/wawa_1.png', doll: 2, clip: 'pt_jiesuan-ptjs03', size: 580, hidden: 0.17 },
  { file: 'bg/wawa_2.png', doll: 4, clip: 'pt_jiesuan-ptjs01', size: 580, hidden: 0.17 },
  { file: 'pnl_pvp/suit.webp', doll: 0, set: AWARD_SET, clip: 'pt_jiesuan-ptjs02', size: 560 },
]

/** Figures of the contests: the poses of the closing show, the hostesses of the wheel, and the awarded suit. */
export default {
  stage: 1,
  jobs: () =>
    POSES.map((data) => {
      const { set = DOLLS[data.doll]!.set } = data
      return {
        name: `head/contests/${data.file}`,
        data,
        needs: [clipPath(data.clip), `${MODELS}body.`, `${MODELS}${set}_`],
        uses: themesOf(set),
        limit: 300,
      }
    }),
  async make({ data }, desk) {
    const person = DOLLS[data.doll]!
    const { set = person.set } = data
    const doll = await dressed(
      { ...person, set, mood: 'happy' },
      modelsOn(desk),
      data.set ? { pieces: ['yifu', 'xiezi'] } : {},
    )
    strike(doll, decodeClip(desk.read(clipPath(data.clip)), data.clip), 1.5)
    const [far, width, y] = data.set ? [5, 1.95, 0.9] : [2.8, 0.92, 1.36]
    const fov = (2 * Math.atan(width / 2 / far) * 180) / Math.PI
    // Above the wheel she is shown large: with thicker lines, and all her colours.
    const isLarge = data.hidden !== undefined
    const { data: pixels, size } = icon(doll, {
      ...DRAWN,
      size: data.size,
      rim: isLarge ? 3 : 2,
      edge: isLarge ? 4 : 3,
      camera: { at: [0, y + 0.1, far], look: [0, y, 0], fov, size: width },
    })
    if (isLarge) pixels.fill(0, Math.round(size * (1 - data.hidden!)) * size * 4)
    const picture = sharp(pixels, { raw: { width: size, height: size, channels: 4 } })
    const packed = data.file.endsWith('.png')
      ? picture.png(isLarge ? {} : { palette: true, quality: 80 })
      : picture.webp({ quality: 80 })
    return { [`res/ui/${data.file}`]: await packed.toBuffer() }
  },
} satisfies Recipe<Posing>
