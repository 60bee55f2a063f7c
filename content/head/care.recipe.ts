/*
 * Makes the pictures and models of skin care in a single job and returns them by path. Each entry
 * of CARE_PICTURES becomes a picture; two of them also shape a sheet model, while drops, spots and
 * hairs become small spot models.
 */
import { writeModel } from '../model'
import type { Files, Job, Recipe } from '../workshop/recipe'
import { CARE_PICTURES, dropShapes, hairShapes, spotShapes } from './care/pictures'
import { makeSheet, makeSpot } from './care/sheets'
import { draw } from './paint'
import { softWebpOf } from './softPicture'

const model = (id: string) => `res/_unity/Conventional/${id}.mdl`
const two = (n: number) => String(n).padStart(2, '0')

/** What lies on her face during skin care: nose strip, sheet mask, water drops, spots and stray hairs. */
const care: Recipe = {
  jobs: (): Job[] => [{ name: 'head/care', data: null }],
  async make() {
    const files: Files = {}
    for (const [id, { window, px, shapes }] of Object.entries(CARE_PICTURES)) {
      const canvas = draw(shapes(), window, px)
      files[`res/_unity/Conventional/${id}.webp`] = await softWebpOf(canvas, { quality: 80, alphaQuality: 72 })
    }
    // Model id, key in CARE_PICTURES and options. The key must exist there, as the `!` below hides
    // a missing one.
    const sheets = [
      ['ty_heitou', 'heitou', { off: 1.5, roll: 5, columns: 16, rows: 12 }],
      ['ty_mianmo', 'mianmo_empty', { off: 2.5, roll: 13 }],
    ] as const
    for (const [id, picture, options] of sheets) {
      const { window, px, shapes } = CARE_PICTURES[picture]!
      const { model: sheet, clips } = makeSheet({ window, px, shapes: shapes(), ...options })
      files[model(id)] = await writeModel(sheet, { clips, uvUnits: 16384 })
    }
    files[model('ty_shuidi')] = await writeModel(makeSpot(dropShapes(), { size: 18 }))
    files[model('ty_douyin')] = await writeModel(makeSpot(spotShapes(), { size: 17 }))
    // Numbers 1 to 6 are the places along one brow, 7 to 12 the same on the other, named with two
    // digits from `ty_zamao01` on.
    for (let i = 1; i <= 12; i++) {
      files[model(`ty_zamao${two(i)}`)] = await writeModel(
        // Her brows go up and down; the hairs stay between.
        makeSpot(hairShapes(i), { size: 14, outwards: true, rise: 2.6 }),
      )
    }
    return files
  },
}
export default care
