import { writeModel } from '../model'
import type { Recipe } from '../workshop/recipe'
import { makeArmband, makeCertificate } from './honours'

const LEVELS = [1, 2, 3] as const

/** Certificate and armbands; armbands from 11 on fit over sleeves. */
export default {
  jobs: () => [{ name: 'props/honours', data: null }],
  async make() {
    const models = {
      jiangzhuang: makeCertificate(),
      ...Object.fromEntries(
        LEVELS.flatMap((level) => [
          [`duihui_0${level}`, makeArmband(level, false)],
          [`duihui_1${level}`, makeArmband(level, true)],
        ]),
      ),
    }
    const files = Object.entries(models).map(async ([id, model]) => [
      `res/_unity/Conventional/${id}.mdl`,
      await writeModel(model, { step: 0.00002 }),
    ])
    return Object.fromEntries(await Promise.all(files)) as Record<string, Uint8Array>
  },
} satisfies Recipe<null>
