import { Bone, BufferAttribute, BufferGeometry, Object3D, Skeleton, Vector3 } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { layOnHair } from './backPiece'

/** A back piece that reaches from 7 to 12 cm behind her, at a height. */
function piece(height: number, bone: string) {
  const geometry = new BufferGeometry()
  const corners = [0, height, -0.07, 0.1, height, -0.12, 0, height + 0.1, -0.12]
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(corners), 3))
  const mesh = new BonedMesh(geometry)
  const own = new Bone()
  own.name = bone
  mesh.skeleton = new Skeleton([own])
  return new Object3D().add(mesh)
}
const front = (worn: Object3D) => new Vector3(0, 0, -0.07).applyMatrix4((worn.children[0] as BonedMesh).bindMatrix).z

it.each([
  ['a skateboard lies on it', 1, 'Bip001_Spine1', true],
  ['a bow is tied over it', 1, 'rosebow_a_0', true],
  ['wings grow through it', 1.1, 'beibu_wing_l', false],
  ['a parasol is held by its stick', 1.1, 'Bip001_Spine1', false],
])('long hair on her back: %s', (_, height, bone, moves) => {
  const worn = piece(height, bone)
  layOnHair(worn, true)
  expect(front(worn) < -0.15).toBe(moves)
  layOnHair(worn, false)
  expect(front(worn)).toBeCloseTo(-0.07)
})
