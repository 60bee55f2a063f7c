import { Group, Matrix4, Mesh } from 'three'
import { toon, writeModel } from '../model'
import type { Recipe } from '../workshop/recipe'
import { nailSurfaces } from './shape/hands'
import { mirror, toGeometry } from './shape/mesh'
import { Skeleton } from './skeleton'

/** Over the natural nail, and so much longer that the design shows from across the room; skin is seen beside it. */
const SHELL = { lift: 0.0011, reach: 3.6, wrap: 0.8, fine: true }

/** Ten painted nails, each with its origin in its own socket: "zj_l01" is the left thumb. */
export default {
  jobs: () => [{ name: 'doll/nails', data: null }],
  async make() {
    const { rest } = new Skeleton()
    const material = toon({ name: 'nail', specularIntensity: 0.25, specularRange: 0.9, shadowIntensity: 0.2 })
    const files: Record<string, Uint8Array> = {}
    for (const side of ['l', 'r'] as const) {
      for (const [i, left] of nailSurfaces(SHELL).entries()) {
        const nail = new Mesh(toGeometry(side === 'l' ? left : mirror(left)), material)
        nail.name = `zj_${side}0${i + 1}`
        nail.geometry.applyMatrix4(new Matrix4().copy(rest[`nail_${side}_${i}`]!).invert())
        files[`res/_unity/Conventional/${nail.name}.mdl`] = await writeModel(new Group().add(nail), { step: 0.00002 })
      }
    }
    return files
  },
} satisfies Recipe<null>
