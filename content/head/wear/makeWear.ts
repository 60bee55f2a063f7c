import { BufferAttribute, Group, Matrix4, Mesh, Skeleton as Bones, SkinnedMesh } from 'three'
import type { BufferGeometry } from 'three'
import { Skeleton } from '../../doll/skeleton'
import { toon } from '../../model'
import type { Theme } from '../../themes'
import { smooth } from '../vector'
import { sculptHeadwear } from './headwear'
import { sculptEarrings, sculptNecklace } from './jewels'

/** Small hard things shine a little more than hair and cloth. */
const surface = (name: string) =>
  toon({
    name,
    double: true,
    shadowColor: [0.86, 0.72, 0.84],
    shadowRange: 0.25,
    shadowBoundary: 0.25,
    specularIntensity: 0.25,
    specularRange: 0.8,
  })

/** Something to hang on the head socket. */
export function hung(name: string, geometry: BufferGeometry): Group {
  const mesh = new Mesh(geometry, surface(name))
  mesh.name = name
  return new Group().add(mesh)
}

export const makeHeadwear = (theme: Theme) => hung('toushi', sculptHeadwear(theme).geometry())
export const makeEarrings = (theme: Theme) => hung('ershi', sculptEarrings(theme).geometry())

/** A necklace on the doll's own bones: its upper part turns with the neck, the rest lies on the chest. */
export function makeNecklace(theme: Theme): Group {
  const geometry = sculptNecklace(theme).geometry(([x, y, z]) => [x / 1000, y / 1000, z / 1000])
  const { position } = geometry.attributes
  const count = position!.count
  const weights = new Float32Array(count * 4)
  const indices = new Uint16Array(count * 4)
  for (let i = 0; i < count; i++) {
    const neck = smooth(1.27, 1.3, position!.getY(i))
    weights.set([1 - neck, neck], i * 4)
    indices.set([0, 1], i * 4)
  }
  geometry.setAttribute('skinIndex', new BufferAttribute(indices, 4))
  geometry.setAttribute('skinWeight', new BufferAttribute(weights, 4))

  const { root, bones, rest } = new Skeleton()
  const names = ['Bip001_Spine1', 'Bip001_Neck']
  const mesh = new SkinnedMesh(geometry, surface('jingshi'))
  mesh.name = 'jingshi'
  const model = new Group().add(mesh, root)
  const inverses = names.map((name) => rest[name]!.clone().invert())
  mesh.bind(new Bones(names.map((name) => bones[name]!), inverses), new Matrix4()) // prettier-ignore
  // Only the way from the root to the neck travels with the file.
  const way = new Set(['Bip001', 'Bip001_Pelvis', 'Bip001_Spine', ...names])
  for (const bone of Object.values(bones)) if (!way.has(bone.name)) bone.removeFromParent()
  return model
}
