import type { Container } from 'pixi.js'
import type { Component } from './Component'
import type { Node } from './Node'
import { NodeEvent } from './NodeEvent'
import { PlacedNode } from './PlacedNode'

/** The part of a node that has a parent and children, is seen with them, and runs its components with them. */
export abstract class TreeNode extends PlacedNode {
  /** True in the whole tree up to the stage; only then do components run. */
  activeInTree = false
  /** Something in this subtree wants touches. */
  wantsTouches = false

  protected _children: Node[] = []
  /** Number of own pictures that stand in `display` before the children's. */
  protected contentCount = 0
  protected _components: Component[] | undefined
  private _parent: Node | null = null
  private _active = true
  private _visible = true
  private _zOrder = 0
  private sorted = false

  /** This class only exists as a part of `Node`. */
  private get self(): Node {
    return this as unknown as Node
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

  /** On the stage and nowhere hidden. */
  get isSeen(): boolean {
    if (!this.activeInTree) return false
    for (let node: Node | null = this.self; node; node = node._parent) if (!node._visible) return false
    return true
  }

  protected refreshActive(): void {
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

  override get parent(): Node | null {
    return this._parent
  }
  get numChildren(): number {
    return this._children.length
  }
  override get children(): readonly Node[] {
    return this._children
  }

  addChild<T extends Node>(child: T): T {
    return this.addChildAt(child, child._parent === this.self ? this._children.length - 1 : this._children.length)
  }

  addChildAt<T extends Node>(child: T, index: number): T {
    if (child.destroyed || child.contains(this.self)) return child
    const place = Math.max(0, Math.min(index, this._children.length))
    if (child._parent === this.self) {
      this._children.splice(this._children.indexOf(child), 1)
      this._children.splice(place, 0, child)
      this.arrange()
      return child
    }
    child._parent?.release(child)
    child._parent = this.self
    this._children.splice(place, 0, child)
    this.display.addChild(child.display)
    if (place < this._children.length - 1 || this.sorted || child._zOrder) this.arrange()
    if (child.wantsTouches || child.mouseEnabled) this.touchesWanted()
    child.followParent()
    child.refreshActive()
    child.event(NodeEvent.ADDED)
    return child
  }

  /** Moves a child; -1 is the last place. */
  setChildIndex(child: Node, index: number): void {
    this.addChildAt(child, index < 0 ? this._children.length - 1 : index)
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
    if (child._parent === this.self) {
      this.release(child)
      child.refreshActive()
      child.event(NodeEvent.REMOVED)
    }
    return child
  }
  removeSelf(): this {
    this._parent?.removeChild(this.self)
    return this
  }
  removeChildren(): void {
    for (const child of this._children.slice()) this.removeChild(child)
  }
  destroyChildren(): void {
    for (const child of this._children.slice()) child.destroy()
  }
  contains(node: Node | null): boolean {
    for (let next = node; next; next = next._parent) if (next === this.self) return true
    return false
  }

  protected release(child: Node): void {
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

  /** Not protected: a child tells its parent. */
  touchesWanted(): void {
    for (let node: Node | null = this.self; node && !node.wantsTouches; node = node._parent) node.wantsTouches = true
  }
}
