import { Container } from 'pixi.js'
import { EventDispatcher } from '../EventDispatcher'
import { timer } from '../frame'
import type { ColorFilter } from './ColorFilter'
import type { Component, ComponentClass } from './Component'
import { liveComponents } from './liveComponents'
import { Drawing } from './Drawing'
import { NodeEvent, POINTER_EVENTS } from './NodeEvent'
import { attachFilters } from './filters'
import { fromNodeSpace, toNodeSpace } from './spaces'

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

/** Distances to the parent's edges or middle. */
interface Anchoring {
  left?: number
  right?: number
  top?: number
  bottom?: number
  centerX?: number
  centerY?: number
}

const DEGREES = Math.PI / 180

/**
 * A node of the 2D tree: place, size, children, components, events and timers. It draws nothing by itself;
 * `display` is its counterpart in the drawing library, in which the derived classes put their content.
 */
export class Node extends EventDispatcher {
  readonly display = new Container()
  name = ''
  destroyed = false
  /** Touches: undefined follows whether anything in the subtree listens. */
  mouseEnabled: boolean | undefined
  mouseThrough = false
  /** True in the whole tree up to the stage; only then do components run. */
  activeInTree = false
  /** Something in this subtree wants touches. */
  wantsTouches = false

  protected _children: Node[] = []
  /** Number of own pictures that stand in `display` before the children's. */
  protected contentCount = 0
  private _parent: Node | null = null
  private _components: Component[] | undefined
  private _active = true
  private _visible = true
  private _x = 0
  private _y = 0
  protected _width: number | undefined
  protected _height: number | undefined
  private _scaleX = 1
  private _scaleY = 1
  private _rotation = 0
  private _pivotX = 0
  private _pivotY = 0
  private _anchorX: number | undefined
  private _anchorY: number | undefined
  private _zOrder = 0
  private sorted = false
  private anchoring: Anchoring | undefined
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

  // ---- place and size

  get x(): number {
    return this._x
  }
  set x(value: number) {
    this._x = value
    this.display.x = value
  }
  get y(): number {
    return this._y
  }
  set y(value: number) {
    this._y = value
    this.display.y = value
  }
  pos(x: number, y: number): this {
    this.x = x
    this.y = y
    return this
  }
  get scaleX(): number {
    return this._scaleX
  }
  set scaleX(value: number) {
    this._scaleX = value
    this.display.scale.x = value
  }
  get scaleY(): number {
    return this._scaleY
  }
  set scaleY(value: number) {
    this._scaleY = value
    this.display.scale.y = value
  }
  scale(x: number, y: number = x): this {
    this.scaleX = x
    this.scaleY = y
    return this
  }
  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation
  }
  set rotation(value: number) {
    this._rotation = value
    this.display.rotation = value * DEGREES
  }
  get alpha(): number {
    return this.display.alpha
  }
  set alpha(value: number) {
    this.display.alpha = value
  }
  get width(): number {
    return this._width ?? this.contentWidth()
  }
  set width(value: number) {
    if (value === this._width) return
    this._width = value
    this.resized()
  }
  get height(): number {
    return this._height ?? this.contentHeight()
  }
  set height(value: number) {
    if (value === this._height) return
    this._height = value
    this.resized()
  }
  /** Whether width and height were set, or come from the content. */
  get hasOwnWidth(): boolean {
    return this._width !== undefined
  }
  get hasOwnHeight(): boolean {
    return this._height !== undefined
  }
  size(width: number, height: number): this {
    if (width === this._width && height === this._height) return this
    this._width = width
    this._height = height
    this.resized()
    return this
  }
  /** Gives the size back to the content. */
  autoSize(): void {
    this._width = undefined
    this._height = undefined
    this.resized()
  }
  get pivotX(): number {
    return this._anchorX === undefined ? this._pivotX : this._anchorX * this.width
  }
  set pivotX(value: number) {
    this._pivotX = value
    this._anchorX = undefined
    this.placePivot()
  }
  get pivotY(): number {
    return this._anchorY === undefined ? this._pivotY : this._anchorY * this.height
  }
  set pivotY(value: number) {
    this._pivotY = value
    this._anchorY = undefined
    this.placePivot()
  }
  pivot(x: number, y: number): this {
    this.pivotX = x
    this.pivotY = y
    return this
  }
  get anchorX(): number {
    return this._anchorX ?? 0
  }
  set anchorX(value: number) {
    this._anchorX = value
    this.placePivot()
  }
  get anchorY(): number {
    return this._anchorY ?? 0
  }
  set anchorY(value: number) {
    this._anchorY = value
    this.placePivot()
  }
  anchor(x: number, y: number = x): this {
    this.anchorX = x
    this.anchorY = y
    return this
  }

  get left(): number | undefined {
    return this.anchoring?.left
  }
  set left(value: number | undefined) {
    this.fasten('left', value)
  }
  get right(): number | undefined {
    return this.anchoring?.right
  }
  set right(value: number | undefined) {
    this.fasten('right', value)
  }
  get top(): number | undefined {
    return this.anchoring?.top
  }
  set top(value: number | undefined) {
    this.fasten('top', value)
  }
  get bottom(): number | undefined {
    return this.anchoring?.bottom
  }
  set bottom(value: number | undefined) {
    this.fasten('bottom', value)
  }
  get centerX(): number | undefined {
    return this.anchoring?.centerX
  }
  set centerX(value: number | undefined) {
    this.fasten('centerX', value)
  }
  get centerY(): number | undefined {
    return this.anchoring?.centerY
  }
  set centerY(value: number | undefined) {
    this.fasten('centerY', value)
  }

  private fasten(side: keyof Anchoring, value: number | undefined): void {
    this.anchoring = { ...this.anchoring, [side]: value }
    this.followParent()
  }

  /** Places a fastened node by its parent's size. */
  private followParent(): void {
    const parent = this._parent
    const edges = this.anchoring
    if (!parent || !edges) return
    const width = parent.width
    const height = parent.height
    if (edges.left !== undefined && edges.right !== undefined) {
      this.width = (width - edges.left - edges.right) / (this._scaleX || 1)
    }
    if (edges.top !== undefined && edges.bottom !== undefined) {
      this.height = (height - edges.top - edges.bottom) / (this._scaleY || 1)
    }
    const ownWidth = this.width * this._scaleX
    const ownHeight = this.height * this._scaleY
    const pivotX = this.pivotX * this._scaleX
    const pivotY = this.pivotY * this._scaleY
    if (edges.centerX !== undefined) this.x = (width - ownWidth) / 2 + edges.centerX + pivotX
    else if (edges.left !== undefined) this.x = edges.left + pivotX
    else if (edges.right !== undefined) this.x = width - edges.right - ownWidth + pivotX
    if (edges.centerY !== undefined) this.y = (height - ownHeight) / 2 + edges.centerY + pivotY
    else if (edges.top !== undefined) this.y = edges.top + pivotY
    else if (edges.bottom !== undefined) this.y = height - edges.bottom - ownHeight + pivotY
  }

  /** To be called when the own size or that of the content has changed. */
  protected resized(): void {
    if (this.destroyed) return
    this.placePivot()
    if (this.anchoring) this.followParent()
    for (const child of this._children) if (child.anchoring) child.followParent()
    if (this._scrollRect && this.clipsToSize) this.clip(true)
    this.event(NodeEvent.RESIZE)
  }

  private placePivot(): void {
    this.display.pivot.set(this.pivotX, this.pivotY)
  }

  /** Size of what the node itself draws, while none was set. */
  protected contentWidth(): number {
    return 0
  }
  protected contentHeight(): number {
    return 0
  }

  // ---- seen and running

  get visible(): boolean {
    return this._visible
  }
  set visible(value: boolean) {
    this._visible = value
    this.display.visible = value && this._active
  }
  /** Sets `visible` and raises the event of it when it really changes. */
  setVisible(value: boolean): void {
    if (value === this._visible) return
    this.visible = value
    this.event(NodeEvent.VISIBLE_CHANGED, value)
  }
  get active(): boolean {
    return this._active
  }
  set active(value: boolean) {
    if (value === this._active) return
    this._active = value
    this.display.visible = this._visible && value
    this.refreshActive()
  }

  private refreshActive(): void {
    const active = this._active && !this.destroyed && (this._parent?.activeInTree ?? this.isRoot)
    if (active === this.activeInTree) return
    const changed: Component[] = []
    this.spreadActive(active, changed)
    for (const component of changed) if (component.owner.activeInTree === active) component.refreshRunning()
  }

  private spreadActive(active: boolean, changed: Component[]): void {
    this.activeInTree = active
    if (this._components) changed.push(...this._components)
    for (const child of this._children) {
      if (child._active && child.activeInTree !== active) child.spreadActive(active, changed)
    }
  }

  /** Only the stage is active without a parent. */
  protected get isRoot(): boolean {
    return false
  }

  // ---- tree

  get parent(): Node | null {
    return this._parent
  }
  get numChildren(): number {
    return this._children.length
  }
  get children(): readonly Node[] {
    return this._children
  }

  addChild<T extends Node>(child: T): T {
    return this.addChildAt(child, child._parent === this ? this._children.length - 1 : this._children.length)
  }

  addChildAt<T extends Node>(child: T, index: number): T {
    if (child.destroyed || (child as Node) === this) return child
    const place = Math.max(0, Math.min(index, this._children.length))
    if (child._parent === this) {
      this._children.splice(this._children.indexOf(child), 1)
      this._children.splice(place, 0, child)
      this.arrange()
      return child
    }
    child._parent?.release(child)
    child._parent = this
    this._children.splice(place, 0, child)
    this.display.addChild(child.display)
    if (place < this._children.length - 1 || this.sorted || child._zOrder) this.arrange()
    if (child.wantsTouches) this.touchesWanted()
    if (child.anchoring) child.followParent()
    child.refreshActive()
    child.event(NodeEvent.ADDED)
    return child
  }

  /** Moves a child; -1 is the last place. */
  setChildIndex(child: Node, index: number): void {
    this.addChildAt(child, index < 0 ? this._children.length - 1 : index)
  }
  getChildIndex(child: Node): number {
    return this._children.indexOf(child)
  }
  getChildAt(index: number): Node | undefined {
    return this._children[index]
  }
  /** A direct child; null when there is none of that name. */
  getChildByName(name: string): Node | null {
    for (const child of this._children) if (child.name === name) return child
    return null
  }

  removeChild<T extends Node>(child: T): T {
    if (child._parent === this) {
      this.release(child)
      child.refreshActive()
      child.event(NodeEvent.REMOVED)
    }
    return child
  }
  removeSelf(): this {
    this._parent?.removeChild(this)
    return this
  }
  removeChildren(): void {
    for (const child of [...this._children]) this.removeChild(child)
  }
  destroyChildren(): void {
    for (const child of [...this._children]) child.destroy()
  }
  contains(node: Node | null): boolean {
    for (let next = node; next; next = next._parent) if (next === this) return true
    return false
  }

  private release(child: Node): void {
    this._children.splice(this._children.indexOf(child), 1)
    this.display.removeChild(child.display)
    child._parent = null
  }

  /** Siblings are drawn by this number, equal ones in their order; fractions are allowed. */
  get zOrder(): number {
    return this._zOrder
  }
  set zOrder(value: number) {
    if (value === this._zOrder) return
    this._zOrder = value
    if (this._parent) {
      this._parent.sorted = true
      this._parent.arrange()
    }
  }

  /** Children from the lowest to the topmost, as they are drawn. */
  protected drawnChildren(): readonly Node[] {
    return this.sorted ? [...this._children].sort((a, b) => a._zOrder - b._zOrder) : this._children
  }

  private arrange(): void {
    if (!this.sorted && this._children.some((child) => child._zOrder)) this.sorted = true
    const drawn = this.drawnChildren()
    const displays = this.display.children
    for (let index = 0; index < drawn.length; index++) {
      const display = drawn[index]!.display
      if (displays[index + this.contentCount] !== display)
        this.display.setChildIndex(display, index + this.contentCount)
    }
  }

  /** Puts a picture of the node itself under its children. */
  protected addContent(content: Container, index = this.contentCount): void {
    this.display.addChildAt(content, index)
    this.contentCount++
  }
  protected removeContent(content: Container): void {
    if (content.parent !== this.display) return
    this.display.removeChild(content)
    this.contentCount--
  }

  destroy(destroyChildren = true): void {
    if (this.destroyed) return
    this.destroyed = true
    if (this._parent) {
      const parent = this._parent
      parent.release(this)
    }
    this.refreshActive()
    for (const component of [...(this._components ?? [])]) component.destroy()
    if (destroyChildren) this.destroyChildren()
    else this.removeChildren()
    this.clearTimers()
    this.onDestroy()
    this.event(NodeEvent.DESTROYED)
    this.offAll()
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
  private touchesWanted(): void {
    for (let node: Node | null = this; node && !node.wantsTouches; node = node._parent) node.wantsTouches = true
  }

  /** The topmost node under a point of the own space that takes touches, or null. */
  hitTest(x: number, y: number): Node | null {
    if (!this._visible || !this._active || this.mouseEnabled === false) return null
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
    for (let node: Node | null = this; node && node !== ancestor && !node.isRoot; node = node._parent) {
      fromNodeSpace(node, point)
    }
    return point
  }
  globalToLocal<P extends Point>(point: P, ancestor: Node | null = null): P {
    if (this.isRoot || this === ancestor) return point
    this._parent?.globalToLocal(point, ancestor)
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
    if (mask && !mask._parent) this.addContent(mask.display, 0)
    this.display.mask = mask?.display ?? null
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
  /** Clips to the node's size, also when that changes. */
  clip(on: boolean): void {
    this._scrollRect = on ? { x: 0, y: 0, width: this.width, height: this.height } : null
    this.clipsToSize = on
    this.drawClip()
  }
  private drawClip(): void {
    const rect = this._scrollRect
    if (!rect) {
      if (this.clipDrawing) {
        this.display.mask = this._mask?.display ?? null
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
    this.clipDrawing.drawRect(rect.x, rect.y, rect.width, rect.height, '#ffffff')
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
