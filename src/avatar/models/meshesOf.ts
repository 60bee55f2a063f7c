import { SkinnedMesh } from 'three'
import type { Object3D } from 'three'

/** The meshes of a worn model, which hang directly below its node. */
export const meshesOf = (node: Object3D): SkinnedMesh[] =>
  node.children.filter((child): child is SkinnedMesh => child instanceof SkinnedMesh)
