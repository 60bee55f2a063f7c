import { Euler, MathUtils, Matrix4, Mesh, SkinnedMesh, Vector3 } from 'three'
import type { Material, Object3D } from 'three'
import { EventDispatcher } from '../EventDispatcher'
import { destroyComponents } from './Component3D'
import { ShadedMaterial } from './ShadedMaterial'

/**
 * Helpers for nodes of the 3D tree, which are plain three.js objects. `visible` is a node's active flag: switched off,
 * its whole subtree is neither drawn nor lit nor filmed, and no component below it runs.
 */

const events = new WeakMap<Object3D, EventDispatcher>()
const destroyed = new WeakSet<Object3D>()

/** The events of a node, such as "Enter" and "Exit" of its clips. */
export function eventsOf(node: Object3D): EventDispatcher {
  let dispatcher = events.get(node)
  if (!dispatcher) events.set(node, (dispatcher = new EventDispatcher()))
  return dispatcher
}

/** Raises an event without making a dispatcher for nodes that nobody listens to. */
export function raise(node: Object3D, type: string, data?: unknown): void {
  events.get(node)?.event(type, data)
}

export const isDestroyed = (node: Object3D): boolean => destroyed.has(node)

/** Ends a node for good. Geometry and pictures are shared with other copies and stay. */
export function destroyNode(node: Object3D, withChildren = true): void {
  if (destroyed.has(node)) return
  destroyed.add(node)
  node.removeFromParent()
  destroyComponents(node)
  if (withChildren) while (node.children.length) destroyNode(node.children[node.children.length - 1]!)
  else node.clear()
  if (node instanceof SkinnedMesh) node.skeleton.dispose()
  // The renderer holds on to each material with a shader of its own until it is told.
  for (const material of node instanceof Mesh ? materialsOf(node) : [])
    if (material instanceof ShadedMaterial) material.dispose()
  events.get(node)?.offAll()
}

/** A direct child. */
export function childByName(node: Object3D, name: string): Object3D | null {
  for (const child of node.children) if (child.name === name) return child
  return null
}

/** Follows direct children along "a/b/c"; "/" is the node itself. */
export function childByPath(node: Object3D, path: string): Object3D | null {
  if (path === '/') return node
  let next: Object3D | null = path ? node : null
  for (const name of path.split('/')) next = next && childByName(next, name)
  return next
}

/** Searches the node itself, then its children from the last to the first, each with its subtree. */
export function findChild(node: Object3D, name: string): Object3D | null {
  if (node.name === name) return node
  for (let index = node.children.length - 1; index >= 0; index--) {
    const found = findChild(node.children[index]!, name)
    if (found) return found
  }
  return null
}

/** The first skinned mesh, depth first, the node itself included. */
export function findSkinnedMesh(node: Object3D): SkinnedMesh | null {
  if (node instanceof SkinnedMesh) return node
  for (const child of node.children) {
    const found = findSkinnedMesh(child)
    if (found) return found
  }
  return null
}

/** Cameras draw chosen layers; lights shine on all. */
export function setLayer(node: Object3D, layer: number): void {
  node.layers.set(layer)
  for (const child of node.children) setLayer(child, layer)
}

/** One material for each part of the mesh, in the order of its parts. */
export function materialsOf(mesh: Mesh): Material[] {
  return Array.isArray(mesh.material) ? mesh.material : [mesh.material]
}

export function setMaterials(mesh: Mesh, materials: Material[]): void {
  mesh.material = materials.length > 1 ? materials : materials[0]!
}

export const isMesh = (node: Object3D): node is Mesh => node instanceof Mesh

/** Turns a node by angles in degrees: first about y, then x, then z. */
export function setAngles(node: Object3D, x: number, y: number, z: number): void {
  node.rotation.set(x * MathUtils.DEG2RAD, y * MathUtils.DEG2RAD, z * MathUtils.DEG2RAD, 'YXZ')
}

const angles = new Euler()

export function getAngles(node: Object3D, out: Vector3): Vector3 {
  const { x, y, z } = angles.setFromQuaternion(node.quaternion, 'YXZ')
  return out.set(x, y, z).multiplyScalar(MathUtils.RAD2DEG)
}

const inverse = new Matrix4()

/** The place in the room as of now, also in the middle of a frame. */
export function worldPosition(node: Object3D, out: Vector3): Vector3 {
  node.updateWorldMatrix(true, false)
  return out.setFromMatrixPosition(node.matrixWorld)
}

export function setWorldPosition(node: Object3D, position: Vector3): void {
  node.position.copy(position)
  if (!node.parent) return
  node.parent.updateWorldMatrix(true, false)
  node.position.applyMatrix4(inverse.copy(node.parent.matrixWorld).invert())
}

/** Puts a node where another one stands, under the same parent or another. */
export function placeLike(node: Object3D, other: Object3D): void {
  other.updateWorldMatrix(true, false)
  inverse.copy(other.matrixWorld)
  if (node.parent) {
    node.parent.updateWorldMatrix(true, false)
    inverse.premultiply(node.parent.matrixWorld.clone().invert())
  }
  inverse.decompose(node.position, node.quaternion, node.scale)
}
