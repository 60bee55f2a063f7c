import type { Container } from 'pixi.js'
import type { ColorFilter } from './ColorFilter'
import type { Component, ComponentClass } from './Component'
import { timer } from '../frame'
import { attachFilters } from './filters'
import { Drawing } from './Drawing'
import { liveComponents } from './liveComponents'
import { NodeEvent, POINTER_EVENTS } from './NodeEvent'
import { fromNodeSpace, toNodeSpace } from './spaces'
import { TreeNode } from './TreeNode'

export interface Point {
  x: number
  y: number
}
export interface Rect {
  x: number
  y: number
  width: number
  height: number
}

type Callback = (...args: any[]) => unknown
interface NodeTimer {
  caller: unknown
  callback: Callback
}

/**
 * A node of the 2D tree: place, size, children, components, events and timers. It draws nothing by itself;
 * `display` is its counterpart in the drawing library, in which the derived classes put their content.
 */
export class Node extends TreeNode {
  mouseThrough = false

  private _mouseEnabled: boolean | undefined
  private _graphics: Drawing | undefined
  private _mask: Node | null = null
  private _filters: ColorFilter[] = []
  private _gray = false
  private _scrollRect: Rect | null = null
  private clipDrawing: Drawing | undefined
  private timers: NodeTimer[] = []

  constructor() {
    super()
    this.display.label = 'node'
  }

  destroy(destroyChildren = true): void {
    if (this.destroyed) return
    this.destroyed = true
    this.parent?.release(this)
    this.refreshActive()
    for (const component of this._components?.slice() ?? []) component.destroy()
    if (destroyChildren) this.destroyChildren()
    else this.removeChildren()
    this.clearTimers()
    this.onDestroy()
    this.event(NodeEvent.DESTROYED)
    this.offAll()
    // Each by itself: what the display takes with it keeps its shapes alive.
    this._graphics?.destroy()
    this.clipDrawing?.destroy()
    this.display.mask = null
    this.display.destroy({ children: true })
  }

  /** For derived classes: runs once, before the drawing is given up. */
  protected onDestroy(): void {}

  // ---- components

  get components(): readonly Component[] {
    return this._components ?? []
  }
  addComponent<T extends Component>(componentClass: ComponentClass<T>): T {
    return this.attach(new componentClass())
  }
  /** Adds a component that was made beforehand, so that its properties are there when it wakes. */
  attach<T extends Component>(component: T): T {
    component.owner = this
    ;(this._components ??= []).push(component)
    if (component.hearsPointer) this.touchesWanted()
    component.onAdded?.()
    component.refreshRunning()
    return component
  }
  /** The first component of that class or of one derived from it. */
  getComponent<T extends Component>(componentClass: abstract new () => T): T | null {
    for (const component of this._components ?? []) if (component instanceof componentClass) return component
    return null
  }
  /** Takes a component off the list; called by the component when it ends. */
  forget(component: Component): void {
    const index = this._components?.indexOf(component) ?? -1
    if (index >= 0) this._components!.splice(index, 1)
    liveComponents.remove(component)
  }

  // ---- events

  override on(type: string, caller: unknown, callback: Callback, args?: unknown[]): this {
    if (POINTER_EVENTS.has(type)) this.touchesWanted()
    return super.on(type, caller, callback, args)
  }
  override once(type: string, caller: unknown, callback: Callback, args?: unknown[]): this {
    if (POINTER_EVENTS.has(type)) this.touchesWanted()
    return super.once(type, caller, callback, args)
  }

  /** Touches: undefined follows whether anything in the subtree wants them. */
  get mouseEnabled(): boolean | undefined {
    return this._mouseEnabled
  }
  set mouseEnabled(enabled: boolean | undefined) {
    this._mouseEnabled = enabled
    if (enabled) this.parent?.touchesWanted()
  }

  /** The topmost node under a point of the own space that takes touches, or null. */
  hitTest(x: number, y: number): Node | null {
    if (!this.visible || !this.active || this.mouseEnabled === false) return null
    if (this.mouseEnabled === undefined && !this.wantsTouches) return null
    const clip = this._scrollRect
    if (clip && (x < clip.x || y < clip.y || x >= clip.x + clip.width || y >= clip.y + clip.height)) return null
    const drawn = this.drawnChildren()
    for (let index = drawn.length - 1; index >= 0; index--) {
      const child = drawn[index]!
      if (!child.wantsTouches && !child.mouseEnabled) continue
      const local = toNodeSpace(child, x, y)
      const hit = child.hitTest(local.x, local.y)
      if (hit) return hit
    }
    return !this.mouseThrough && this.containsPoint(x, y) ? this : null
  }

  /** Whether a point of the own space lies in the area that takes touches: the size, else what was drawn. */
  containsPoint(x: number, y: number): boolean {
    const width = this.width
    const height = this.height
    if (width > 0 && height > 0) return x >= 0 && y >= 0 && x < width && y < height
    return this._graphics?.contains(x, y) ?? false
  }

  // ---- spaces

  /** A point of this node's space in that of the stage, or of the given ancestor; writes into the point. */
  localToGlobal<P extends Point>(point: P, ancestor: Node | null = null): P {
    for (let node: Node | null = this; node && node !== ancestor && !node.isRoot; node = node.parent) {
      fromNodeSpace(node, point)
    }
    return point
  }
  globalToLocal<P extends Point>(point: P, ancestor: Node | null = null): P {
    if (this.isRoot || this === ancestor) return point
    this.parent?.globalToLocal(point, ancestor)
    const local = toNodeSpace(this, point.x, point.y)
    point.x = local.x
    point.y = local.y
    return point
  }

  // ---- drawing

  /** Vector drawing under the children. */
  get graphics(): Drawing {
    if (!this._graphics) {
      this._graphics = new Drawing()
      this.addContent(this._graphics.display)
    }
    return this._graphics
  }

  /** Shows this node only where the mask, which lives in this node's space, has drawn. */
  get mask(): Node | null {
    return this._mask
  }
  set mask(mask: Node | null) {
    if (mask === this._mask) return
    if (this._mask && !this._mask.destroyed && this._mask.display.parent === this.display) {
      this.removeContent(this._mask.display)
    }
    this._mask = mask
    if (mask && !mask.parent) this.addContent(mask.display, 0)
    this.display.setMask({ channel: 'alpha' })
    this.display.mask = mask?.maskShape ?? null
  }
  /** What cuts another node when this one is its mask. */
  protected get maskShape(): Container {
    return this.display
  }

  /** Clips drawing and touches to a rectangle and moves its corner to the origin; null releases. */
  get scrollRect(): Rect | null {
    return this._scrollRect
  }
  set scrollRect(rect: Rect | null) {
    this._scrollRect = rect
    this.clipsToSize = false
    this.drawClip()
  }
  private clipsToSize = false
  private clipCorner = 0
  protected override onResized(): void {
    if (this._scrollRect && this.clipsToSize) this.clip(true, this.clipCorner)
  }
  /** Clips to the node's size, also when that changes; corners can be round. */
  clip(on: boolean, corner = 0): void {
    this._scrollRect = on ? { x: 0, y: 0, width: this.width, height: this.height } : null
    this.clipsToSize = on
    this.clipCorner = corner
    this.drawClip()
  }
  private drawClip(): void {
    const rect = this._scrollRect
    if (!rect) {
      if (this.clipDrawing) {
        this.display.mask = this._mask?.maskShape ?? null
        this.removeContent(this.clipDrawing.display)
        this.clipDrawing.destroy()
        this.clipDrawing = undefined
      }
      return
    }
    if (!this.clipDrawing) {
      this.clipDrawing = new Drawing()
      this.addContent(this.clipDrawing.display, 0)
      this.display.mask = this.clipDrawing.display
    }
    this.clipDrawing.clear()
    const corner = this.clipsToSize ? this.clipCorner : 0
    if (corner) this.clipDrawing.drawRoundRect(rect.x, rect.y, rect.width, rect.height, corner, '#ffffff')
    else this.clipDrawing.drawRect(rect.x, rect.y, rect.width, rect.height, '#ffffff')
  }

  /** Colour filters over the node and its children; assign a new list to change them. */
  get filters(): readonly ColorFilter[] {
    return this._filters
  }
  set filters(filters: readonly ColorFilter[]) {
    this._filters = [...filters]
    attachFilters(this.display, this._filters, this._gray)
  }
  get gray(): boolean {
    return this._gray
  }
  set gray(value: boolean) {
    if (value === this._gray) return
    this._gray = value
    attachFilters(this.display, this._filters, value)
  }

  // ---- timers that end with the node

  timerOnce(ms: number, caller: unknown, callback: Callback, args?: unknown[]): void {
    this.keepTimer(caller, callback)
    timer.once(ms, caller, callback, args)
  }
  timerLoop(ms: number, caller: unknown, callback: Callback, args?: unknown[]): void {
    this.keepTimer(caller, callback)
    timer.loop(ms, caller, callback, args)
  }
  frameOnce(frames: number, caller: unknown, callback: Callback, args?: unknown[]): void {
    this.keepTimer(caller, callback)
    timer.frameOnce(frames, caller, callback, args)
  }
  frameLoop(frames: number, caller: unknown, callback: Callback, args?: unknown[]): void {
    this.keepTimer(caller, callback)
    timer.frameLoop(frames, caller, callback, args)
  }
  clearTimer(caller: unknown, callback: Callback): void {
    timer.clear(caller, callback)
  }
  /** Ends the timers of one owner, or all that were started through this node. */
  clearTimers(caller?: unknown): void {
    const ends = (entry: NodeTimer) => caller === undefined || entry.caller === caller
    for (const entry of this.timers) if (ends(entry)) timer.clear(entry.caller, entry.callback)
    this.timers = this.timers.filter((entry) => !ends(entry))
  }
  private keepTimer(caller: unknown, callback: Callback): void {
    if (this.timers.some((entry) => entry.callback === callback && entry.caller === caller)) return
    this.timers.push({ caller, callback })
  }
}
