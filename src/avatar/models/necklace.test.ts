import { BufferAttribute, BufferGeometry, Object3D } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { layOnDress } from './necklace'

function worn(name: string, ...points: [x: number, y: number, z: number][]) {
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(points.flat()), 3))
  const mesh = new BonedMesh(geometry)
  mesh.name = name
  return new Object3D().add(mesh)
}

it.each([
  ['a collar', 1.25, 0.062, 0.014],
  ['a low neckline', 1.25, 0.03, 0],
  ['a great bow, which hides it', 1.25, 0.09, 0],
  ['a high collar below a ribbon round her neck', 1.3, 0.062, 0],
])('a necklace over %s', (_, height, clothAt, ahead) => {
  const jewels = worn('jingshi', [0, height, 0.05], [0, 1.32, -0.05])
  const { bindMatrix } = jewels.children[0] as BonedMesh
  layOnDress(jewels, worn('yifu', [0, height, clothAt], [0, 0.9, 0.2]))
  expect(bindMatrix.elements[14]).toBeCloseTo(ahead)
  layOnDress(jewels, undefined)
  expect(bindMatrix.elements[14]).toBe(0)
})
