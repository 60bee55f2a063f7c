import type { Node } from './Node'
import type { TouchEvent } from './TouchEvent'
import { liveComponents } from './liveComponents'
import { NodeEvent } from './NodeEvent'

export type ComponentClass<T extends Component = Component> = new () => T

const POINTER_HOOKS = [
  [NodeEvent.MOUSE_DOWN, 'onMouseDown'],
  [NodeEvent.MOUSE_MOVE, 'onMouseMove'],
  [NodeEvent.MOUSE_UP, 'onMouseUp'],
  [NodeEvent.MOUSE_OUT, 'onMouseOut'],
  [NodeEvent.CLICK, 'onClick'],
] as const

/**
 * A script on a node. All stages are optional and run only while the component is enabled and its node is active in
 * the whole tree: `onAwake` once, `onEnable`, `onStart` once before the first update, `onUpdate` and `onLateUpdate`
 * each frame, `onDisable`, `onDestroy` once. Pointer hooks get the events of the node.
 */
export class Component {
  owner!: Node
  destroyed = false
  private _enabled = true
  private running = false
  private awake = false
  started = false

  onAdded?(): void
  onAwake?(): void
  onEnable?(): void
  onStart?(): void
  onUpdate?(): void
  onLateUpdate?(): void
  onDisable?(): void
  onDestroy?(): void
  onMouseDown?(event: TouchEvent): void
  onMouseMove?(event: TouchEvent): void
  onMouseUp?(event: TouchEvent): void
  onMouseOut?(event: TouchEvent): void
  onClick?(event: TouchEvent): void

  get enabled(): boolean {
    return this._enabled
  }
  set enabled(value: boolean) {
    if (value === this._enabled) return
    this._enabled = value
    if (this.owner) this.refreshRunning()
  }

  get hearsPointer(): boolean {
    return POINTER_HOOKS.some(([, hook]) => this[hook] !== undefined)
  }

  /** Starts or ends the component by what its node and its own switch say; called by the node. */
  refreshRunning(): void {
    const run = this._enabled && !this.destroyed && this.owner.activeInTree
    if (run === this.running) return
    this.running = run
    if (run) {
      if (!this.awake) {
        this.awake = true
        this.onAwake?.()
        if (!this.running) return
      }
      for (const [event, hook] of POINTER_HOOKS) if (this[hook]) this.owner.on(event, this, this[hook])
      liveComponents.add(this)
      this.onEnable?.()
    } else {
      liveComponents.remove(this)
      for (const [event, hook] of POINTER_HOOKS) if (this[hook]) this.owner.off(event, this, this[hook])
      this.onDisable?.()
    }
  }

  destroy(): void {
    if (this.destroyed) return
    this.destroyed = true
    this.refreshRunning()
    this.onDestroy?.()
    this.owner.forget(this)
  }
}
