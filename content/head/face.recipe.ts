import { Group } from 'three'
import { writeModel } from '../model'
import type { Job, Recipe } from '../workshop/recipe'
import { makeFace } from './makeFace'
import { markNodes } from './marks'

/** The doll's face with her own brows, lashes, eyes and lips, and the places that skin care looks for. */
const face: Recipe = {
  jobs: (): Job[] => [{ name: 'head/face', data: null }],
  async make() {
    const root = new Group().add(makeFace({ expression: {} }), ...markNodes())
    return {
      'res/_unity/Conventional/face.mdl': await writeModel(root, { step: 0.00003, uvUnits: 16384 }),
    }
  },
}
export default face
