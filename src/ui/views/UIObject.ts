/*
 * Puts a 2D node behind methods that can be called before its file has loaded. A write checks
 * `callable`: if true it changes `resNode`, otherwise it goes by name through `safeCall`, or as a
 * closure through `callIfLoaded`, and runs again in its old order once the node exists. After
 * `dispose` both of these drop the request. Whoever builds the node has to store it in `resNode`
 * before the queue is replayed, because the direct branches use it unchecked.
 */
import type { Component, ComponentClass } from '../../engine/2d/Component'
import type { Node, Point } from '../../engine/2d/Node'
import type { Action } from '../../engine/tween/Action'
import { AsyncObject } from './AsyncObject'
import { getChild } from './getChild'
import { TweenUtil } from '../toolkit/TweenUtil'

type Callback = (...args: any[]) => unknown

/** An object with a 2D node of its own. Writes made before the node is there wait for it; reads log an error. */
export class UIObject extends AsyncObject {
  resNode: Node | undefined

  get isResNodeDestroyed(): boolean {
    return this.resNode?.destroyed ?? false
  }

  /** The node for reading. */
  private read(): Node | undefined {
    if (this.callable) return this.resNode
    this.logNotFinishError()
    return undefined
  }

  get node(): Node {
    return this.read()!
  }
  /**
   * Undefined at run time while there is no node, despite the cast; `scaleX` gives 0 in that case.
   */
  get x(): number {
    return this.read()?.x as number
  }
  /**
   * A setter has no method name for `safeCall` to replay, so a closure keeps the value and assigns
   * it again after loading.
   */
  set x(value: number) {
    if (this.callable) this.resNode!.x = value
    else this.callIfLoaded(() => (this.x = value))
  }
  get y(): number {
    return this.read()?.y as number
  }
  set y(value: number) {
    if (this.callable) this.resNode!.y = value
    else this.callIfLoaded(() => (this.y = value))
  }
  get scaleX(): number {
    return this.read()?.scaleX ?? 0
  }

  /**
   * Both flags must be on, so a node that was only hidden or only deactivated by other code counts
   * as disabled.
   */
  get enable(): boolean {
    return this.callable && this.resNode!.visible && this.resNode!.active
  }
  /**
   * Queued as `show` or `hide`, which run this setter again when the node is there.
   */
  set enable(value: boolean) {
    if (this.callable) {
      this.resNode!.visible = value
      this.resNode!.active = value
    } else this.safeCall(value ? 'show' : 'hide')
  }
  show(): void {
    this.enable = true
  }
  hide(): void {
    this.enable = false
  }

  setZorder(zOrder: number): void {
    if (this.callable) this.resNode!.zOrder = zOrder
    else this.safeCall('setZorder', zOrder)
  }
  setName(name: string): void {
    if (this.callable) this.resNode!.name = name
    else this.safeCall('setName', name)
  }
  setSize(width: number, height: number): void {
    if (this.callable) this.resNode!.size(width, height)
    else this.safeCall('setSize', width, height)
  }
  setPosition(point: Readonly<Point>): void
  setPosition(x: number, y: number): void
  setPosition(x: number | Readonly<Point>, y?: number): void {
    // Reads the point now, not at the replay: {x: 10, y: 20} waits as 10 and 20 even if the caller
    // reuses the object.
    if (typeof x === 'object') this.setPosition(x.x, x.y)
    else if (this.callable) this.resNode!.pos(x, y!)
    else this.safeCall('setPosition', x, y)
  }
  setScale(point: Readonly<Point>): void
  setScale(x: number, y?: number): void
  /**
   * One number scales both axes, so `setScale(2)` means 2, 2. An explicit 0 for y is kept, since
   * `??` replaces only null and undefined.
   */
  setScale(x: number | Readonly<Point>, y?: number): void {
    if (typeof x === 'object') this.setScale(x.x, x.y)
    else if (this.callable) this.resNode!.scale(x, y ?? x)
    else this.safeCall('setScale', x, y ?? x)
  }
  setScaleX(value: number): void {
    if (this.callable) this.resNode!.scaleX = value
    else this.safeCall('setScaleX', value)
  }
  setRotation(degrees: number): void {
    if (this.callable) this.resNode!.rotation = degrees
    else this.safeCall('setRotation', degrees)
  }
  setAlpha(alpha: number): void {
    if (this.callable) this.resNode!.alpha = alpha
    else this.safeCall('setAlpha', alpha)
  }

  /**
   * The caller and callback wait along with the type, so events sent before the node exists are
   * not heard.
   */
  on(type: string, caller: unknown, callback: Callback): void {
    if (this.callable) this.resNode!.on(type, caller, callback)
    else this.safeCall('on', type, caller, callback)
  }
  once(type: string, caller: unknown, callback: Callback): void {
    if (this.callable) this.resNode!.once(type, caller, callback)
    else this.safeCall('once', type, caller, callback)
  }
  off(type: string, caller: unknown, callback: Callback): void {
    if (this.callable) this.resNode!.off(type, caller, callback)
    else this.safeCall('off', type, caller, callback)
  }
  offAll(type?: string): void {
    if (this.callable) this.resNode!.offAll(type)
    else this.safeCall('offAll', type)
  }

  /**
   * The tween starts at the replay, not at the call, so its running time does not include the
   * loading. A `clearTween` asked for later is replayed later too.
   */
  runTween(action: Action): void {
    if (this.callable) TweenUtil.tween(this.resNode).then(action).start()
    else this.safeCall('runTween', action)
  }
  clearTween(): void {
    if (this.callable) TweenUtil.clearTween(this.resNode)
    else this.safeCall('clearTween')
  }

  /** Puts another object, loaded or not, under this node. */
  addNodeChild(object: { setParent(parent: any): void }): void {
    if (this.callable) object.setParent(this.resNode)
    else this.safeCall('addNodeChild', object)
  }
  /** Needs the node: before it is there, nothing is added. */
  addChild<T extends Node>(node: T): T | undefined {
    // Unlike `addNodeChild`, this does not queue: undefined means that the caller still holds an
    // unattached node.
    return this.callable ? this.resNode!.addChild(node) : undefined
  }
  getChild<T extends Node = Node>(path: string): T | null {
    const node = this.read()
    return node ? (getChild(node, path) as T | null) : null
  }
  setParent(parent: Node): void {
    if (this.callable) parent.addChild(this.resNode!)
    else this.safeCall('setParent', parent)
  }
  getParent(): Node | null {
    return this.read()?.parent ?? null
  }
  /**
   * `resNode` stays set, so the object remains usable and `setParent` can attach it again.
   */
  removeFromParent(): void {
    if (this.callable) this.resNode!.removeSelf()
    else this.safeCall('removeFromParent')
  }
  /** -1 is the last place, in front of the siblings. */
  setSiblingIndex(index: number): void {
    // A loaded node without a parent ignores the request, so call `setParent` first. While
    // loading, both calls wait and keep that order.
    if (this.callable) this.resNode!.parent?.setChildIndex(this.resNode!, index)
    else this.safeCall('setSiblingIndex', index)
  }
  setTop(): void {
    this.setSiblingIndex(-1)
  }
  setBottom(): void {
    this.setSiblingIndex(0)
  }

  addComponent<T extends Component>(componentClass: ComponentClass<T>): T | undefined {
    if (this.callable) return this.resNode!.addComponent(componentClass)
    // Queued by class; the component made later is not returned to this caller, who can ask
    // `getComponent` after loading.
    this.safeCall('addComponent', componentClass)
    return undefined
  }
  getComponent<T extends Component>(componentClass: ComponentClass<T>): T | null {
    return this.read()?.getComponent(componentClass) ?? null
  }

  /**
   * The default `out` is a new object for each call; pass your own to avoid the allocation.
   * Undefined means that there is no node.
   */
  convertToWorldSpaceOut(point: Readonly<Point>, out: Point = { x: 0, y: 0 }): Point | undefined {
    const node = this.read()
    if (!node) return undefined
    // Copied first, so that `localToGlobal` receives `out` and never the caller's `point`.
    out.x = point.x
    out.y = point.y
    return node.localToGlobal(out)
  }

  override dispose(): void {
    this.resNode?.destroy()
    // With the field empty, a second `dispose` skips the node and only gets the warning of the
    // base class.
    this.resNode = undefined
    super.dispose()
  }
}
