import type { Object3D } from 'three'
import { frame } from '../frame'

/**
 * A script on a node of the 3D tree. `onAwake` runs as soon as it is added; the others run while its node is active in
 * a scene that is on the screen, `onStart` before the first of them.
 */
export abstract class Component3D {
  owner!: Object3D
  destroyed = false

  onAwake?(): void
  onStart?(): void
  /** `delta` is in milliseconds. */
  onUpdate?(delta: number): void
  /** Poses the node, after all updates. */
  onAnimate?(delta: number): void
  /** Follows the posed nodes. */
  onLateUpdate?(delta: number): void
  /** The node was switched off or left the screen. */
  onDisable?(): void
  onDestroy?(): void

  /** Looked up once a frame. */
  running = false
  started = false

  destroy(): void {
    if (this.destroyed) return
    this.destroyed = true
    const list = components.get(this.owner)
    list?.splice(list.indexOf(this), 1)
    scripts = scripts.filter((other) => other !== this)
    this.onDestroy?.()
  }
}

export type Component3DClass<T extends Component3D> = abstract new (...args: any[]) => T

const components = new WeakMap<Object3D, Component3D[]>()
/** Those that have something to do in a frame. A new list on each change: a frame goes on with the one it began with. */
let scripts: readonly Component3D[] = []

const hasSteps = ({ onUpdate, onAnimate, onLateUpdate, onDisable }: Component3D) =>
  !!(onUpdate ?? onAnimate ?? onLateUpdate ?? onDisable)

export function addComponent<T extends Component3D>(node: Object3D, component: T): T {
  component.owner = node
  const list = components.get(node)
  if (list) list.push(component)
  else components.set(node, [component])
  if (component.onStart || hasSteps(component)) scripts = [...scripts, component]
  component.onAwake?.()
  return component
}

export function getComponent<T extends Component3D>(node: Object3D, componentClass: Component3DClass<T>): T | null {
  for (const component of components.get(node) ?? []) if (component instanceof componentClass) return component
  return null
}

/** The components of a class in the node's subtree, itself included, parents before children. */
export function getComponentsIn<T extends Component3D>(
  node: Object3D,
  componentClass: Component3DClass<T>,
  out: T[] = [],
): T[] {
  const own = getComponent(node, componentClass)
  if (own) out.push(own)
  for (const child of node.children) getComponentsIn(child, componentClass, out)
  return out
}

export function destroyComponents(node: Object3D): void {
  const list = components.get(node)
  while (list?.length) list[list.length - 1]!.destroy()
}

/** Stands in `userData.view` of the topmost node of a scene. */
export interface SceneView {
  readonly shown: boolean
}

/** The scene that was looked at last, and whether it is on the screen; most components follow others of their scene. */
let lastView: SceneView | undefined
let lastShown = false

/** Whether all nodes up to a scene on the screen are active. */
function runsNow(node: Object3D): boolean {
  let next = node
  while (next.visible && next.parent) next = next.parent
  if (!next.visible) return false
  const view = next.userData.view as SceneView | undefined
  if (view !== lastView) {
    lastView = view
    lastShown = view?.shown === true
  }
  return lastShown
}

type Step = 'onUpdate' | 'onAnimate' | 'onLateUpdate'

function run(step: Step, delta: number): void {
  const list = scripts
  for (let index = 0; index < list.length; index++) {
    const component = list[index]!
    if (component.running && !component.destroyed && component[step]) component[step]!(delta)
  }
}

function refresh(): void {
  lastView = undefined
  lastShown = false
  const list = scripts
  for (let index = 0; index < list.length; index++) {
    const component = list[index]!
    const runs = !component.destroyed && runsNow(component.owner)
    if (runs === component.running) continue
    component.running = runs
    if (!runs) component.onDisable?.()
    else if (!component.started) {
      component.started = true
      component.onStart?.()
      if (!hasSteps(component)) scripts = scripts.filter((other) => other !== component)
    }
  }
}

frame.add('update', (delta) => {
  refresh()
  run('onUpdate', delta)
})
frame.add('animate', (delta) => {
  refresh()
  run('onAnimate', delta)
})
frame.add('lateUpdate', (delta) => run('onLateUpdate', delta))
