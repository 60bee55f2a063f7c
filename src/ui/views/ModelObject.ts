/*
 * Wraps a three.js node that arrives later than the first calls made on it. A write acts on
 * `resNode` when `callable` is true; otherwise it hands its own name and arguments to `safeCall`,
 * which queues them, or drops them after `dispose`. The replay enters the same method again and
 * now takes the direct branch. Reads such as `getChild` cannot wait, so they go through `read`,
 * which logs an error and yields undefined. A subclass must set `resNode` in `onResourceLoaded`,
 * since the object counts as loaded from then on.
 */
import { type Object3D, Vector3 } from 'three'
import { type Component3D, addComponent, getComponent } from '../../engine/3d/Component3D'
import {
  childByPath,
  destroyNode,
  eventsOf,
  findChild,
  isDestroyed,
  setAngles,
  setLayer,
  setWorldPosition,
} from '../../engine/3d/nodes'
import { Scene3D } from '../../engine/3d/Scene3D'
import { Logger } from '../../core/Logger'
import { AsyncObject } from './AsyncObject'

type Callback = (...args: any[]) => unknown
interface Vector {
  x: number
  y: number
  z: number
}

/**
 * Scratch vector that spares an allocation per call; each `setWorldPosition` on a loaded object
 * overwrites it.
 */
const place = new Vector3()

/** An object with a 3D node of its own; its operations wait for the node as those of `UIObject` do. */
export class ModelObject extends AsyncObject {
  resNode: Object3D | undefined
  protected _layer: number | undefined

  /**
   * True only when the node was destroyed from elsewhere: before loading and after `dispose` the
   * field is empty and the answer is false.
   */
  get isResNodeDestroyed(): boolean {
    return this.resNode !== undefined && isDestroyed(this.resNode)
  }

  private read(): Object3D | undefined {
    if (this.callable) return this.resNode
    this.logNotFinishError()
    return undefined
  }

  /**
   * The `!` only quiets the type checker. Without a loaded node the result is undefined, so check
   * `callable` first.
   */
  get node(): Object3D {
    return this.read()!
  }

  /**
   * False while the file loads, even if a `show` is already waiting.
   */
  get enable(): boolean {
    return this.callable && this.resNode!.visible
  }
  /**
   * `safeCall` replays methods by name and a setter cannot be called that way, so `show` or `hide`
   * is queued and comes back here.
   */
  set enable(value: boolean) {
    if (this.callable) this.resNode!.visible = value
    else this.safeCall(value ? 'show' : 'hide')
  }
  show(): void {
    this.enable = true
  }
  hide(): void {
    this.enable = false
  }

  setName(name: string): void {
    if (this.callable) this.resNode!.name = name
    else this.safeCall('setName', name)
  }
  /** Which cameras see the node and all below it. */
  setLayer(layer: number): void {
    if (!this.callable) {
      this.safeCall('setLayer', layer)
    } else if (layer !== this._layer) {
      // Remembered so that asking for the same layer again skips the work on the tree.
      this._layer = layer
      setLayer(this.resNode!, layer)
    }
  }

  setWorldPosition(vector: Readonly<Vector>): void
  setWorldPosition(x: number, y: number, z: number): void
  setWorldPosition(x: number | Readonly<Vector>, y?: number, z?: number): void {
    // Taken apart before any waiting, so the queue holds plain numbers and later changes to the
    // caller's vector have no effect: {x: 1, y: 2, z: 3} waits as 1, 2, 3.
    if (typeof x === 'object') this.setWorldPosition(x.x, x.y, x.z)
    else if (this.callable) setWorldPosition(this.resNode!, place.set(x, y!, z!))
    else this.safeCall('setWorldPosition', x, y, z)
  }
  setPosition(vector: Readonly<Vector>): void
  setPosition(x: number, y: number, z: number): void
  setPosition(x: number | Readonly<Vector>, y?: number, z?: number): void {
    if (typeof x === 'object') this.setPosition(x.x, x.y, x.z)
    else if (this.callable) this.resNode!.position.set(x, y!, z!)
    else this.safeCall('setPosition', x, y, z)
  }
  setScale(vector: Readonly<Vector>): void
  setScale(x: number, y: number, z: number): void
  setScale(x: number | Readonly<Vector>, y?: number, z?: number): void {
    if (typeof x === 'object') this.setScale(x.x, x.y, x.z)
    else if (this.callable) this.resNode!.scale.set(x, y!, z!)
    else this.safeCall('setScale', x, y, z)
  }
  /** Angles in degrees. */
  setRotation(vector: Readonly<Vector>): void
  setRotation(x: number, y: number, z: number): void
  setRotation(x: number | Readonly<Vector>, y?: number, z?: number): void {
    if (typeof x === 'object') this.setRotation(x.x, x.y, x.z)
    else if (this.callable) setAngles(this.resNode!, x, y!, z!)
    else this.safeCall('setRotation', x, y, z)
  }

  on(type: string, caller: unknown, callback: Callback): void {
    if (this.callable) eventsOf(this.resNode!).on(type, caller, callback)
    else this.safeCall('on', type, caller, callback)
  }
  once(type: string, caller: unknown, callback: Callback): void {
    if (this.callable) eventsOf(this.resNode!).once(type, caller, callback)
    else this.safeCall('once', type, caller, callback)
  }
  off(type: string, caller: unknown, callback: Callback): void {
    if (this.callable) eventsOf(this.resNode!).off(type, caller, callback)
    else this.safeCall('off', type, caller, callback)
  }
  /**
   * Shares the queue with `on` and `off`, so an `offAll` made after an `on` is also replayed after
   * it.
   */
  offAll(type?: string): void {
    if (this.callable) eventsOf(this.resNode!).offAll(type)
    else this.safeCall('offAll', type)
  }

  /**
   * Two waits can follow each other: first for this node, then, inside `object.setParent`, for the
   * node of the other object if that one is still loading.
   */
  addNodeChild(object: { setParent(parent: any): void }): void {
    if (this.callable) object.setParent(this.resNode)
    else this.safeCall('addNodeChild', object)
  }
  addChild<T extends Object3D>(node: T): T | undefined {
    if (this.callable) {
      this.resNode!.add(node)
      return node
    }
    // The node is added during the replay; undefined tells the caller that this has not happened
    // yet.
    this.safeCall('addChild', node)
    return undefined
  }
  getChild(path: string): Object3D | null {
    const node = this.read()
    return node ? childByPath(node, path) : null
  }
  getChildAt(index: number): Object3D | undefined {
    return this.read()?.children[index]
  }
  /** Searches the whole tree below the node. */
  findChild(name: string): Object3D | null {
    const node = this.read()
    return node ? findChild(node, name) : null
  }
  setParent(parent: Object3D | Scene3D): void {
    if (this.callable) (parent instanceof Scene3D ? parent.world : parent).add(this.resNode!)
    else this.safeCall('setParent', parent)
  }
  getParent(): Object3D | null {
    return this.read()?.parent ?? null
  }
  removeFromParent(): void {
    if (this.callable) this.resNode!.removeFromParent()
    else this.safeCall('removeFromParent')
  }
  setSiblingIndex(index: number): void {
    if (!this.callable) {
      this.safeCall('setSiblingIndex', index)
      return
    }
    const siblings = this.resNode!.parent?.children
    // Without a parent there is no order to change, and the request is dropped rather than kept
    // for a later parent.
    if (!siblings) return
    siblings.splice(siblings.indexOf(this.resNode!), 1)
    // The index counts the siblings without this node. In [a, b, c], moving a to 1 first leaves
    // [b, c] and then gives [b, a, c]; -1 gives [b, c, a].
    siblings.splice(index < 0 ? siblings.length : index, 0, this.resNode!)
  }
  setTop(): void {
    this.setSiblingIndex(-1)
  }
  setBottom(): void {
    this.setSiblingIndex(0)
  }

  addComponent<T extends Component3D>(componentClass: new () => T): T | undefined {
    if (this.callable) return addComponent(this.resNode!, new componentClass())
    // The component is created during the replay, where its return value is lost; fetch it with
    // `getComponent` once the node is there.
    this.safeCall('addComponent', componentClass)
    return undefined
  }
  getComponent<T extends Component3D>(componentClass: new () => T): T | null {
    const node = this.read()
    return node ? getComponent(node, componentClass) : null
  }

  // Callers that treat 2D and 3D objects alike may ask for these.
  setSize(_width: number, _height: number): void {
    Logger.error('Model 没有size属性')
  }
  setAlpha(_alpha: number): void {
    console.log('模型没有alpha')
  }
  convertToWorldSpaceOut(): undefined {
    Logger.error('暂未实现')
  }

  override dispose(): void {
    if (this.resNode) destroyNode(this.resNode)
    // Emptied so that a second `dispose` destroys nothing and only reaches the warning in the base
    // class.
    this.resNode = undefined
    super.dispose()
  }
}
