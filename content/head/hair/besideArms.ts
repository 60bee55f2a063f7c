import { Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { Limb, aheadInLock, passBody } from '../../../src/avatar/bones/Limb'
import { HAIR_ROOT } from './makeHair'

const MOVING = /^toufa_.+_([2-9])$/

/** In a picture of a doll her hair lies as it comes to rest in the game: beside her arms, not in them. */
export function besideArms<T extends Object3D>(doll: T): T {
  doll.updateMatrixWorld(true)
  const root = doll.getObjectByName(HAIR_ROOT)
  if (!root) return doll
  const limbs = Limb.allBelow(doll)
  for (const limb of limbs) limb.locate()
  const [place, size, turn] = [
    new Vector3(),
    root.getWorldScale(new Vector3()).x,
    root.getWorldQuaternion(new Quaternion()),
  ]
  const pass = (bone: Object3D, above: number) => {
    const ahead = above + bone.position.z
    if (MOVING.test(bone.name)) {
      passBody(limbs, bone.getWorldPosition(place), aheadInLock(bone, ahead), { size, turn })
      bone.position.copy(bone.parent!.worldToLocal(place))
      bone.updateMatrixWorld(true)
    }
    for (const child of bone.children) pass(child, ahead)
  }
  for (const chain of root.children) pass(chain, 0)
  return doll
}
