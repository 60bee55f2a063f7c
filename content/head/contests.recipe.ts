import sharp from 'sharp'
import { DOLLS } from '../dolls'
import { decodeClip, icon } from '../model'
import { clip as clipPath } from '../tables/paths'
import type { Recipe } from '../workshop/recipe'
import { dressed, strike } from './dressed'

const MODELS = 'res/_unity/Conventional/'

interface Posing {
  file: string
  doll: number
  clip: string
  /** Pixels of the picture's side. */
  size: number
}

const POSES: Posing[] = [
  ...[1, 2, 3].map((pose) => ({ file: `pnl_ssz/anim${pose}`, doll: 0, clip: `pt_jiesuan-ptjs0${pose}`, size: 240 })),
  { file: 'bg/wawa_1', doll: 2, clip: 'pt_jiesuan-ptjs03', size: 400 },
  { file: 'bg/wawa_2', doll: 4, clip: 'pt_jiesuan-ptjs01', size: 400 },
]

/** Half figures of the magic mirror: the poses of its closing show, and the hostesses of its wheel. */
export default {
  stage: 1,
  jobs: () =>
    POSES.map((data) => ({
      name: `head/contests/${data.file}`,
      data,
      needs: [clipPath(data.clip), `${MODELS}body.`, `${MODELS}${DOLLS[data.doll]!.set}_yifu`],
      limit: 300,
    })),
  async make({ data }, desk) {
    const find = (id: string) => (desk.list(`${MODELS}${id}.mdl`).length ? desk.read(`${MODELS}${id}.mdl`) : undefined)
    const doll = await dressed({ ...DOLLS[data.doll]!, mood: 'happy' }, find)
    strike(doll, decodeClip(desk.read(clipPath(data.clip)), data.clip), 1.5)
    const [far, width, y] = [2.8, 0.92, 1.36]
    const fov = (2 * Math.atan(width / 2 / far) * 180) / Math.PI
    const { data: pixels, size } = icon(doll, {
      size: data.size,
      samples: 2,
      rim: 2,
      edge: 3,
      depth: 0.012,
      lines: 1.2,
      strength: 0.5,
      vivid: 1.1,
      inside: [0.82, 0.66, 0.78],
      gloss: 0.25,
      soft: 0,
      camera: { at: [0, y + 0.1, far], look: [0, y, 0], fov, size: width },
    })
    const picture = sharp(pixels, { raw: { width: size, height: size, channels: 4 } })
    return { [`res/ui/${data.file}.png`]: await picture.png({ palette: true, quality: 80, effort: 8 }).toBuffer() }
  },
} satisfies Recipe<Posing>
