import { Container } from 'pixi.js'
import { EventDispatcher } from '../EventDispatcher'
import { NodeEvent } from './NodeEvent'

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

/** The part of a node that stands somewhere: place, size, turn and scale, and how it follows its parent's size. */
export abstract class PlacedNode extends EventDispatcher {
  /** Counterpart in the drawing library. */
  readonly display = new Container()
  name = ''
  destroyed = false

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
  private anchoring: Anchoring | undefined

  abstract get parent(): PlacedNode | null
  abstract get children(): readonly PlacedNode[]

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
  protected followParent(): void {
    const { parent } = this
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
    for (const child of this.children) if (child.anchoring) child.followParent()
    this.onResized()
    this.event(NodeEvent.RESIZE)
  }

  /** Runs before anybody hears of the new size. */
  protected onResized(): void {}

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
}
