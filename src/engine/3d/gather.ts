import { Camera, Line, Mesh, Scene } from 'three'
import type { Object3D, SkinnedMesh } from 'three'
import { SpotLight, SunLight } from './lighting'
import { place } from './place'

/** What the drawing of a scene needs of it, the first of each kind of light. Good until the next scene is gathered. */
export const gathered = {
  cameras: [] as Camera[],
  sun: null as SunLight | null,
  spot: null as SpotLight | null,
  /** All that can be seen, side by side: the library would look for it among all nodes, and place each of them. */
  shapes: Object.assign(new Scene(), { matrixWorldAutoUpdate: false }),
}

/** Finds what is active in a scene and brings it to its place in the room. */
export function gather(world: Object3D): void {
  gathered.cameras.length = 0
  gathered.shapes.children.length = 0
  gathered.sun = gathered.spot = null
  visit(world, false)
}

/** A node that only marks a place, such as a point of her cheek: who wants to know where it is works that out. */
export const isMark = (node: Object3D): boolean => node.type === 'Object3D' && node.children.length === 0

/** `isHeld`: the library comes by itself to what hangs below something that is drawn. */
function visit(node: Object3D, isHeld: boolean): void {
  if (!node.visible) return
  let holds = isHeld
  // Most nodes are bones and groups; looking at the type is quicker than at the class.
  switch (node.type) {
    case 'Object3D':
      if (node.children.length === 0) return
      place(node)
      break
    case 'Bone':
    case 'Group':
      place(node)
      break
    case 'SkinnedMesh':
      place(node)
      ;(node as SkinnedMesh).bindMatrixInverse.copy(node.matrixWorld).invert()
      if (!isHeld) gathered.shapes.children.push(node)
      holds = true
      break
    default:
      node.updateWorldMatrix(false, false)
      if (node instanceof Mesh || node instanceof Line) {
        if (!isHeld) gathered.shapes.children.push(node)
        holds = true
      } else if (node instanceof Camera) gathered.cameras.push(node)
      else if (node instanceof SunLight) gathered.sun ??= node
      else if (node instanceof SpotLight) gathered.spot ??= node
  }
  const { children } = node
  for (let index = 0; index < children.length; index++) visit(children[index]!, holds)
}
