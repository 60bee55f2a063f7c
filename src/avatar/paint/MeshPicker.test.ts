import {
  Bone,
  Mesh,
  PlaneGeometry,
  Ray,
  Skeleton,
  SkinnedMesh,
  Uint16BufferAttribute,
  Float32BufferAttribute,
  Vector3,
} from 'three'
import { beforeEach, expect, test } from 'vitest'
import { MeshPicker } from './MeshPicker'

/** A square from -1 to 1 that looks towards +z; v counts from below. */
const square = () => new PlaneGeometry(2, 2, 4, 4)
const lookAt = (x: number, y: number) => new Ray(new Vector3(x, y, 5), new Vector3(0, 0, -1))

beforeEach(() => {
  MeshPicker.skinnedVertsWorldPosCalcDeltaTime = 0
})

test.each([
  ['between the corners of a triangle', 0.1, 0.35, 0.55, 0.675],
  ['just beside the rim: the nearest corner', 1.05, 0, 1, 0.5],
])('finds the place %s', (_, x, y, u, v) => {
  const mesh = new Mesh(square())
  mesh.position.x = 3
  const uv = MeshPicker.pickUVInDistance(mesh, lookAt(x + 3, y), 0.5)!
  expect([uv.x, uv.y]).toEqual([expect.closeTo(u), expect.closeTo(v)])
})

test('finds nothing farther off than allowed', () => {
  expect(MeshPicker.pickUVInDistance(new Mesh(square()), lookAt(1.2, 0), 0.1)).toBeUndefined()
})

test('follows bones and expressions', () => {
  const geometry = square()
  const count = geometry.attributes.position!.count
  geometry.setAttribute('skinIndex', new Uint16BufferAttribute(new Uint16Array(count * 4), 4))
  geometry.setAttribute(
    'skinWeight',
    new Float32BufferAttribute(
      Array.from({ length: count * 4 }, (_, i) => +(i % 4 === 0)),
      4,
    ),
  )
  const lift = new Float32BufferAttribute(
    Array.from({ length: count * 3 }, (_, i) => +(i % 3 === 1)),
    3,
  )
  lift.name = 'lift'
  geometry.morphTargetsRelative = true
  geometry.morphAttributes.position = [lift]
  const bone = new Bone()
  const mesh = new SkinnedMesh(geometry)
  mesh.add(bone)
  mesh.bind(new Skeleton([bone]))
  bone.position.x = 10
  mesh.morphTargetInfluences![0] = 0.5
  mesh.updateMatrixWorld(true)
  const uv = MeshPicker.pickUVInDistance(mesh, lookAt(10.2, 0.5), 0.3)!
  expect([uv.x, uv.y]).toEqual([expect.closeTo(0.6), expect.closeTo(0.5)])
})
