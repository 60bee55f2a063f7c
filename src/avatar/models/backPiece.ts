import type { Object3D } from 'three'
import { meshesOf } from './meshesOf'

/** Long loose hair fills the room behind her back as far as this, metres. */
const BEHIND_HAIR = 0.178
/** A flat thing would sink into its waves: its far side stands at least this far off. */
const FAR_SIDE = 0.232
/** What ends higher than her waist is held by a stick, which may come out of her hair. */
const WAIST = 1.04

/** Her back's own bones: wings, tails and capes grow through long hair or hang under it. */
const GROWN = 'beibu_'

/** What is tied or strapped to her back lies on long hair, which would hide or cut it. */
export function layOnHair(piece: Object3D, hasLongHair: boolean): void {
  const meshes = meshesOf(piece)
  if (meshes.some(({ skeleton }) => skeleton.bones.some(({ name }) => name.startsWith(GROWN)))) return
  for (const { geometry, bindMatrix } of meshes) {
    if (!geometry.boundingBox) geometry.computeBoundingBox()
    const { min, max } = geometry.boundingBox!
    const lies = hasLongHair && min.y < WAIST
    bindMatrix.makeTranslation(0, 0, lies ? Math.min(0, -BEHIND_HAIR - max.z, -FAR_SIDE - min.z) : 0)
  }
}
