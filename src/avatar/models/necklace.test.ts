/*
 * Checks how far layOnDress moves a necklace over cloth, and that it returns to its made form
 * without a dress. Each model is a node with one named mesh, since layOnDress picks the necklace
 * out by its mesh name. Skin and cloth share one shape and differ mainly in z, so their distance
 * is the push to expect. Positions are read from the geometry again after each call.
 */
import { BufferAttribute, BufferGeometry, Object3D } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { layOnDress } from './necklace'

type Place = [x: number, y: number, z: number]

function worn(name: string, ...places: Place[]) {
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places.flat()), 3))
  // No two triangles share a point, so partsOf joins only the three points of one triangle.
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

// Height of the bead, z of the cloth, and the push expected from it: 0.062 less the skin's 0.05 is
// 0.012. At 1.32 the whole necklace lies above RIBBON, 1.31, and layOnDress returns before it
// looks at the cloth.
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

it('a charm hangs from its chain over the edge of a bodice', () => {
  const ring: Place[] = [
    [-0.002, 1.251, 0.052],
    [0.002, 1.251, 0.052],
    [0, 1.249, 0.053],
  ]
  const charm: Place[] = [
    [-0.002, 1.249, 0.052],
    [0.002, 1.249, 0.052],
    [0, 1.229, 0.052],
  ]
  const jewels = worn('jingshi', ...ring, ...charm)
  // Middle and reach, 12 mm. The ring's middle is about 10 mm away and the charm's about 2 mm, so
  // both become one hanging piece, whose hook is the ring's top at 1.251.
  jewels.children[0]!.userData.charms = [[0, 1.24, 0.052, 0.012]]
  // The bodice ends at 1.236, between the charm's top at 1.249 and its end at 1.229.
  const bodice = chest(0.06).map(([x, y, z]): Place => [x, y === 1.33 ? 1.236 : y, z])
  layOnDress(jewels, worn('yifu', ...bodice), bare)
  const { position } = geometryOf(jewels).attributes
  const ahead = (i: number) => position!.getZ(i)
  // Its end lies on the cloth, and its top is still at the ring.
  expect(ahead(5)).toBeGreaterThan(0.06)
  expect(ahead(5)).toBeLessThan(0.065)
  expect(Math.abs(ahead(3) - ahead(0))).toBeLessThan(0.001)
  expect(position!.getY(0) - position!.getY(3)).toBeLessThan(0.003)
})
