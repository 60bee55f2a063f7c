import { Bone, SkinnedMesh } from 'three'
import type { Object3D, Quaternion } from 'three'
import { Animator } from './Animator'
import { addComponent } from './Component3D'
import { startEffects } from './effects/effectNodes'
import type { ModelData } from './files'

/**
 * A copy of a loaded model with bones, material slots and animator of its own; geometry, pictures and clips are shared
 * with all other copies.
 */
export function instantiate<T extends Object3D>(prefab: T): T {
  // three.js would copy the clips number by number.
  const data = prefab.userData as ModelData
  prefab.userData = {}
  const copy = cloneNode(prefab)
  prefab.userData = data
  copy.userData = { ...data }
  if (data.clips?.length) {
    const animator = addComponent(copy, new Animator())
    for (const clip of data.clips) animator.addState(clip.name, clip)
    animator.defaultState = data.defaultClip ?? data.clips[0]!.name
  }
  startEffects(copy)
  return copy
}

/** A copy of a node and its children, whose skinned meshes move with the copied bones. */
export function cloneNode<T extends Object3D>(source: T): T {
  const copies = new Map<Object3D, Object3D>()
  const copy = source.clone()
  pair(source, copy, copies)
  for (const [from, to] of copies) {
    if (!(from instanceof SkinnedMesh)) continue
    const skeleton = from.skeleton.clone()
    skeleton.bones = from.skeleton.bones.map((bone) => (copies.get(bone) as Bone | undefined) ?? bone)
    ;(to as SkinnedMesh).bind(skeleton, from.bindMatrix)
  }
  return copy
}

type Watched = Quaternion & { _onChange(hear: () => void): void }
const ignore = () => {}

/** With each turn of a node the library would work out its angles, which nobody reads of bones. */
export function ignoreAngles(bone: Object3D): void {
  ;(bone.quaternion as Watched)._onChange(ignore)
}

function pair(source: Object3D, copy: Object3D, copies: Map<Object3D, Object3D>): void {
  copies.set(source, copy)
  if (copy instanceof Bone) ignoreAngles(copy)
  for (let index = 0; index < source.children.length; index++) {
    pair(source.children[index]!, copy.children[index]!, copies)
  }
}
