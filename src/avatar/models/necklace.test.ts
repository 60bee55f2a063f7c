import { BufferAttribute, BufferGeometry, Object3D } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { layOnDress } from './necklace'

type Place = [x: number, y: number, z: number]

function worn(name: string, ...places: Place[]) {
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places.flat()), 3))
  geometry.setIndex(places.map((_, i) => i))
  const mesh = new BonedMesh(geometry)
  mesh.name = name
  return new Object3D().add(mesh)
}
const geometryOf = (model: Object3D) => (model.children[0] as BonedMesh).geometry
/** Two upright triangles before her chest. */
const chest = (z: number): Place[] => {
  const [a, b, c, d]: Place[] = [
    [-0.08, 1.2, z],
    [0.08, 1.2, z],
    [-0.08, 1.33, z],
    [0.08, 1.33, z],
  ]
  return [a, b, c, b, d, c]
}

const skin = geometryOf(worn('body', ...chest(0.05)))
const bare = { position: skin.attributes.position!, index: skin.index!.array }

it.each([
  ['a collar', 1.25, 0.062, 0.012],
  ['cloth below her skin', 1.25, 0.03, 0],
  ['a great bow, which hides it', 1.25, 0.09, 0],
  ['a collar below a ribbon round her neck', 1.32, 0.062, 0],
])('a necklace over %s', (_, height, clothAt, ahead) => {
  const bead: Place[] = [
    [-0.003, height, 0.052],
    [0.003, height, 0.052],
    [0, height + 0.003, 0.055],
  ]
  const jewels = worn('jingshi', ...bead)
  const places = () => [...geometryOf(jewels).attributes.position!.array]
  const made = places()
  layOnDress(jewels, worn('yifu', ...chest(clothAt)), bare)
  const moves = places().map((value, i) => value - made[i]!)
  // It lies on the cloth, not in it, and no more than a bead away.
  expect(moves[2]).toBeGreaterThan(ahead - 0.0002)
  expect(moves[2]).toBeLessThan(ahead + 0.003)
  // All of the bead moves alike.
  expect(moves[8]).toBeCloseTo(moves[2]!, 5)
  layOnDress(jewels, undefined, bare)
  expect(places()).toEqual(made)
})
