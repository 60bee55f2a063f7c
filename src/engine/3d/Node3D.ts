import { Group } from 'three'
import { destroyNode, eventsOf, isDestroyed, raise } from './nodes'

type Callback = (...args: any[]) => unknown

/** Base for the game's own kinds of 3D nodes, such as the doll: a three.js group with events and an end of its own. */
export class Node3D extends Group {
  /** The node as the place to read and change position, turn and size, as models have it. */
  get transform(): this {
    return this
  }

  get active(): boolean {
    return this.visible
  }
  set active(value: boolean) {
    this.visible = value
  }

  get destroyed(): boolean {
    return isDestroyed(this)
  }

  destroy(withChildren = true): void {
    destroyNode(this, withChildren)
  }

  on(type: string, caller: unknown, callback: Callback, args?: unknown[]): this {
    eventsOf(this).on(type, caller, callback, args)
    return this
  }
  once(type: string, caller: unknown, callback: Callback, args?: unknown[]): this {
    eventsOf(this).once(type, caller, callback, args)
    return this
  }
  off(type: string, caller: unknown, callback: Callback): this {
    eventsOf(this).off(type, caller, callback)
    return this
  }
  offAllCaller(caller: unknown): this {
    eventsOf(this).offAllCaller(caller)
    return this
  }
  event(type: string, data?: unknown): void {
    raise(this, type, data)
  }
}
