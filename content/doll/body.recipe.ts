import { writeModel } from '../model'
import type { Recipe } from '../workshop/recipe'
import { makeBody } from './makeBody'

export default {
  jobs: () => [{ name: 'doll/body', data: {} }],
  async make() {
    return { 'res/_unity/Conventional/body.mdl': await writeModel(makeBody().root) }
  },
} satisfies Recipe
