import { BufferAttribute, BufferGeometry, Camera, Scene, ShaderMaterial } from 'three'
import type { WebGLRenderer } from 'three'
import { expect, test, vi } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { writeMask } from '../../engine/3d/files/mask'
import { PaletteSkeleton } from '../../engine/3d/PaletteSkeleton'
import { SkinCover } from './SkinCover'

vi.mock('../../engine/2d/graphics', () => ({ graphics: {} }))

/** What the card would get: the triangles by their first corner. */
function drawn(mesh: BonedMesh): number[] {
  const { geometry } = mesh
  const material = new ShaderMaterial({ uniforms: { firstBone: { value: 0 } } })
  mesh.onBeforeRender({} as WebGLRenderer, new Scene(), new Camera(), geometry, material)
  const { start, count } = geometry.drawRange
  const corners = [...geometry.index!.array].slice(start, start + count)
  return corners.filter((_, index) => index % 3 === 0)
}

test('skin under clothes is not drawn, and comes back when they are taken off', () => {
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(36), 3))
  geometry.setIndex(
    new BufferAttribute(
      Uint16Array.from({ length: 12 }, (_, index) => index),
      1,
    ),
  )
  const mesh = new BonedMesh(geometry)
  mesh.skeleton = new PaletteSkeleton([])
  const cover = SkinCover.of(mesh)

  cover.apply([writeMask([true, false, false, false]), writeMask([false, false, true, false])])
  expect(drawn(mesh)).toEqual([3, 9])
  cover.apply([])
  expect(drawn(mesh)).toEqual([0, 3, 6, 9])
})
