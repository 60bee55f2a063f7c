import type { Object3D } from 'three'
import { getComponentsIn } from '../../engine/3d/Component3D'
import { DynamicBone } from '../../avatar/bones/DynamicBone'
import { DynamicBoneCollider } from '../../avatar/bones/DynamicBoneCollider'

/** Lets hair and clothes follow a wild movement closely: small spheres push little, bones swing far. */
export function inactiveCol(doll: Object3D, radius: number): void {
  for (const collider of getComponentsIn(doll, DynamicBoneCollider)) collider.radius = radius
  for (const chain of getComponentsIn(doll, DynamicBone)) {
    for (const bone of chain.bones) bone.displacementFactor = 1
  }
}

/** Back to what each has of its own. */
export function activeCol(doll: Object3D): void {
  for (const collider of getComponentsIn(doll, DynamicBoneCollider)) collider.radius = collider.preRadius
  for (const chain of getComponentsIn(doll, DynamicBone)) chain.setDisplacementFactor(chain.displacementFactor)
}
