/*
 * Puts a bag on a body made of egg-shaped trunk, cloth and sleeve, and measures how far its straps
 * lie from the cloth. The first BagStraps.wear returns before there are straps, because the module
 * that lays them is still loading, so the test polls the body's children. The same bag then goes
 * over a thicker dress, and at last comes off.
 */
import { Bone, BufferAttribute, Matrix4, Object3D, SphereGeometry, Vector3 } from 'three'
import { expect, it, vi } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { PaletteSkeleton } from '../../engine/3d/PaletteSkeleton'
import { BagStraps } from './bagStraps'
import { surfaceOf } from './eachPoint'

const MIDDLE = new Vector3(0, 1.18, -0.005)
const TRUNK = new Vector3(0.083, 0.15, 0.05)

/** An egg that moves with one bone: a trunk, or cloth that lies so far outside it. */
function egg(bone: string, thick: number, at = MIDDLE, size = TRUNK) {
  const geometry = new SphereGeometry(1, 48, 48)
  const { x, y, z } = size.clone().addScalar(thick)
  geometry.scale(x, y, z).translate(...at.toArray())
  const points = geometry.attributes.position!.count
  // The weights repeat 1, 0, 0, 0 and the indices are all zero, so each point hangs wholly on the
  // one bone.
  const whole = Float32Array.from({ length: points * 4 }, (_, i) => (i % 4 ? 0 : 1))
  geometry.setAttribute('skinIndex', new BufferAttribute(new Uint8Array(points * 4), 4))
  geometry.setAttribute('skinWeight', new BufferAttribute(whole, 4))
  const mesh = new BonedMesh(geometry)
  const own = new Bone()
  own.name = bone
  mesh.bind(new PaletteSkeleton([own], [new Matrix4()]), new Matrix4())
  return mesh
}

it('straps lie on what she wears, move with it and go with the bag', async () => {
  const bag = new Object3D().add(egg('Bip001_Spine1', 0, new Vector3(0, 1.13, -0.09), new Vector3(0.05, 0.07, 0.03)))
  bag.userData.straps = {
    color: '#ff0000',
    border: '#ffffff',
    metal: '#ffff00',
    wide: 0.012,
    top: [0.03, 0.02],
    low: [0.01, 0.04],
  }
  const skin = egg('Bip001_Spine1', 0)
  const sleeve = egg('Bip001_L_UpperArm', 0, new Vector3(0.1, 1.12, 0), new Vector3(0.02, 0.06, 0.03))
  const body = new Object3D()
  const strapsOn = async (dress: Object3D) => {
    BagStraps.wear(body, bag, dress, skin, surfaceOf(skin))
    return await vi.waitUntil(() => body.children[0] as BonedMesh | undefined)
  }

  for (const thick of [0.003, 0.02]) {
    // A new dress brings new bones, so wear goes on although the bag is the same, and must remove
    // the old straps before it adds others.
    const straps = await strapsOn(new Object3D().add(egg('Bip001_Clavicle', thick), sleeve))
    expect(body.children).toHaveLength(1)
    // Trunk and sleeve have bones of other names, so this one shows that the straps follow the
    // cloth.
    expect(straps.skeleton.bones.map(({ name }) => name)).toEqual(['Bip001_Clavicle'])
    const { position } = straps.geometry.attributes
    const cloth = TRUNK.clone().addScalar(thick)
    const before = Array.from({ length: position!.count }, (_, i) => new Vector3().fromBufferAttribute(position!, i))
      .filter(({ z }) => z > 0)
      .map((place) => {
        const out = place.sub(MIDDLE)
        // Distance to the cloth along the ray from the middle, negative inside. With cloth 0.053
        // deep, a point 0.06 straight ahead gives 0.06 * (1 - 0.053 / 0.06) = 0.007.
        return out.length() * (1 - 1 / out.clone().divide(cloth).length())
      })
    expect(Math.min(...before)).toBeGreaterThan(-0.003)
    expect(Math.max(...before)).toBeGreaterThan(0.001)
    expect(Math.max(...before)).toBeLessThan(0.009)
  }

  BagStraps.wear(body)
  expect(body.children).toHaveLength(0)
})
