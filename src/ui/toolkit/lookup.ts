/*
 * Searches 2D node trees and three.js object trees by name, component or class. The searches that
 * build a list append to the one passed in and return it, so a single list can gather results from
 * several roots. The mesh searches share one walker that tests only what lies below the start
 * node; their single-result forms test the start node first.
 */
import { Mesh, type Object3D, SkinnedMesh } from 'three'
import type { Component, ComponentClass } from '../../engine/2d/Component'
import type { Node } from '../../engine/2d/Node'
import { getComponent } from '../../engine/3d/Component3D'
import { ParticleSystem } from '../../engine/3d/effects/ParticleSystem'
import { setLayer } from '../../engine/3d/nodes'
import { getChild } from '../views/getChild'

/** Adds those below the node that match, each before its own children. */
function collect<T extends Object3D>(
  node: Object3D,
  matches: (child: Object3D) => child is T,
  list: T[],
  recursive: boolean,
): T[] {
  for (const child of node.children) {
    if (matches(child)) list.push(child)
    // The same list goes down the tree, so the order is depth first: A with child B, then C, gives
    // A, B, C.
    if (recursive) collect(child, matches, list, true)
  }
  return list
}

/**
 * A SkinnedMesh is also a Mesh in three.js, so this accepts skinned meshes too.
 */
const isMesh = (node: Object3D): node is Mesh => node instanceof Mesh
const isSkinnedMesh = (node: Object3D): node is SkinnedMesh => node instanceof SkinnedMesh

/** Finds nodes and components in the trees of screens and 3D scenes. */
export const lookup = {
  getChild,

  /** Searches the node itself, then its children from the topmost down, each with its whole subtree. */
  findChild(node: Node, name: string): Node | null {
    // Without this, an empty name would match the first unnamed node.
    if (!name) return null
    if (node.name === name) return node
    for (let index = node.numChildren - 1; index >= 0; index--) {
      const found = lookup.findChild(node.children[index]!, name)
      if (found) return found
    }
    return null
  },

  /** An empty path is the node itself. */
  getChildComponent<T extends Component>(node: Node, path: string, componentClass: ComponentClass<T>): T | null {
    // A path that leads nowhere and a node without the component both end as null.
    return (path ? getChild(node, path) : node)?.getComponent(componentClass) ?? null
  },

  /** The components below the node, parents before their children. */
  getComponentsInChildren<T extends Component>(node: Node, componentClass: ComponentClass<T>, list: T[] = []): T[] {
    for (const child of node.children) {
      const component = child.getComponent(componentClass)
      if (component) list.push(component)
      lookup.getComponentsInChildren(child, componentClass, list)
    }
    return list
  },

  findAllMeshRenderers(node: Object3D, list: Mesh[] = [], recursive = false): Mesh[] {
    return collect(node, isMesh, list, recursive)
  },
  findAllSkinnedMeshRenderers(node: Object3D, list: SkinnedMesh[] = [], recursive = false): SkinnedMesh[] {
    return collect(node, isSkinnedMesh, list, recursive)
  },
  findMeshSprite(node: Object3D, recursive = false): Mesh | null {
    // Without `recursive` not even direct children are tested, unlike in findAllMeshRenderers.
    return isMesh(node) ? node : recursive ? (collect(node, isMesh, [], true)[0] ?? null) : null
  },
  findSkinnedMeshSprite(node: Object3D, recursive = false): SkinnedMesh | null {
    return isSkinnedMesh(node) ? node : recursive ? (collect(node, isSkinnedMesh, [], true)[0] ?? null) : null
  },
  // Goes from the last child to the first and to full depth: children A, B give B, B's subtree,
  // then A.
  findAllShurikenParticleSystem(node: Object3D, list: ParticleSystem[] = []): ParticleSystem[] {
    for (let index = node.children.length - 1; index >= 0; index--) {
      const child = node.children[index]!
      const particles = getComponent(child, ParticleSystem)
      if (particles) list.push(particles)
      lookup.findAllShurikenParticleSystem(child, list)
    }
    return list
  },

  setLayer,
}
