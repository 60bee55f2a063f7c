import sharp from 'sharp'
import { Mesh } from 'three'
import { DOLLS } from '../dolls'
import { icon } from '../model'
import { student_stage_db } from '../tables/classRoom'
import type { Files, Job, Recipe } from '../workshop/recipe'
import { dressed } from './dressed'

const MODELS = 'res/_unity/Conventional/'
/** The frame of a homework photo, twice as large as on the screen. */
const WIDTH = 984
const HEIGHT = 1240

/** Which meshes belong to the piece: dress and body, head, or headwear. */
const HEADWEAR = ['toushi', 'veil']
const HEAD = ['ty_lian00', 'hair', 'ershi']
const PIECES: ((name: string) => boolean)[] = [
  (name) => !HEAD.includes(name) && !HEADWEAR.includes(name),
  (name) => HEAD.includes(name),
  (name) => HEADWEAR.includes(name),
]

/** Portraits cut into dress, head and headwear. Each piece fills the whole frame, so all fit together at one place. */
const classPhotos: Recipe<string[]> = {
  stage: 1,
  jobs: () =>
    Object.values(student_stage_db).map(({ pictureUrl1, pictureUrl2, pictureUrl3 }, i): Job<string[]> => {
      const set = /(\w+)_yifu/.exec(pictureUrl1)![1]!
      return {
        name: `head/classPhotos/${i + 1}`,
        data: [set, pictureUrl1, pictureUrl2, pictureUrl3],
        needs: [`${MODELS}body.`, `${MODELS}${set}_yifu`],
        limit: 300,
      }
    }),
  async make({ data: [set, ...paths] }, desk): Promise<Files> {
    const find = (id: string) => (desk.list(`${MODELS}${id}.mdl`).length ? desk.read(`${MODELS}${id}.mdl`) : undefined)
    const doll = await dressed({ ...DOLLS[0]!, set: set! }, find)
    const files: Files = {}
    for (const [i, path] of paths.entries()) {
      doll.traverse((node) => {
        if (node instanceof Mesh) node.visible = PIECES[i]!(node.name)
      })
      const camera = { at: [0, 1.47, 3], look: [0, 1.4, 0], fov: 15.4, size: 0.8 } as const
      const { data, size } = icon(doll, {
        size: HEIGHT,
        samples: 1,
        rim: 9,
        edge: 8,
        shadow: 0.2,
        depth: 0.012,
        lines: 1.2,
        strength: 0.5,
        vivid: 1.1,
        inside: null,
        gloss: 0.2,
        soft: 0,
        camera: { ...camera, at: [...camera.at], look: [...camera.look] },
      })
      files[path] = await sharp(data, { raw: { width: size, height: size, channels: 4 } })
        .extract({ left: (HEIGHT - WIDTH) / 2, top: 0, width: WIDTH, height: HEIGHT })
        .webp({ quality: 62, alphaQuality: 50 })
        .toBuffer()
    }
    return files
  },
}
export default classPhotos
