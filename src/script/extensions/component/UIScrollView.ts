import { Component } from '../../../engine/2d/Component'
import { Node, type Point } from '../../../engine/2d/Node'
import { NodeEvent } from '../../../engine/2d/NodeEvent'
import { stage } from '../../../engine/2d/Stage'
import type { TouchEvent } from '../../../engine/2d/TouchEvent'
import { timer } from '../../../engine/frame'
import { MathUtil } from '../../../core/util/MathUtil'
import { glideOf } from './glide'
import { ReleaseSpeed } from './ReleaseSpeed'

const TINY = 0.0001
/** Past an edge the content follows the finger at this rate. */
const RESISTANCE = 0.5
/** A glide that crosses an edge goes this much less far, in that much less time. */
const EDGE_BRAKE = 0.05
/** Milliseconds between two looks at a pointer that has left the view. */
const POLLING = 30
/** The finger has dragged the content, and not only trembled, from this many pixels on. */
const DRAGGED = 10

const delta: Point = { x: 0, y: 0 }
const drag: Point = { x: 0, y: 0 }
const outside: Point = { x: 0, y: 0 }
const isZero = (point: Readonly<Point>) => Math.abs(point.x) <= TINY && Math.abs(point.y) <= TINY

/**
 * A window over its first child, which the player drags: it glides on when let go, stretches past its edges and springs
 * back. The content stands with its upper left corner at its position.
 */
export class UIScrollView extends Component {
  vertical = true
  horizontal = false
  /** The content glides on after a release. */
  inertia = true
  /** 0 to 1, how strongly the glide is damped. */
  brake = 0.5
  /** The content can be dragged past its edges. */
  elastic = true
  /** Seconds in which it springs back. */
  bounceDuration = 1

  private _content: Node | null = null
  private _touched = false
  private pressPoint: Point = { x: 0, y: 0 }
  private lastPoint: Point = { x: 0, y: 0 }
  private readonly releaseSpeed = new ReleaseSpeed()
  private _scrolling = false
  private _dragged = false

  private _autoScrolling = false
  private readonly scrollStart: Point = { x: 0, y: 0 }
  private readonly scrollDelta: Point = { x: 0, y: 0 }
  private scrollTime = 0
  private scrollElapsed = 0
  private scrollAttenuated = true
  private _autoScrollBraking = false
  private readonly brakeStart: Point = { x: 0, y: 0 }
  /** The content was outside already when the present auto-scroll began, or at its last test. */
  private _autoScrollCurrentlyOutOfBoundary = false

  // ---- what others see

  get isScrolling(): boolean {
    return this._scrolling
  }
  get isAutoScrolling(): boolean {
    return this._autoScrolling
  }
  /** The present or last touch has moved the content: what it is let go on was not clicked. */
  get isDragged(): boolean {
    return this._dragged
  }

  get content(): Node {
    return (this._content ??= this.owner.children[0] ?? this.owner.addChild(new Node()))
  }
  set content(content: Node) {
    this._content?.off(NodeEvent.RESIZE, this, this.fitContent)
    this._content = content
    content.on(NodeEvent.RESIZE, this, this.fitContent)
    this.fitContent()
  }

  get width(): number {
    return this.owner.width
  }
  set width(value: number) {
    this.owner.width = value
    this.resetScrollRect()
  }
  get height(): number {
    return this.owner.height
  }
  set height(value: number) {
    this.owner.height = value
    this.resetScrollRect()
  }
  resetScrollRect(): void {
    this.owner.clip(true)
  }

  getContentPosition(out: Point): Point {
    out.x = this.content.x
    out.y = this.content.y
    return out
  }
  setContentPosition(position: Readonly<Point>): void {
    const { content } = this
    if (Math.abs(content.x - position.x) <= TINY && Math.abs(content.y - position.y) <= TINY) return
    content.pos(position.x, position.y)
  }

  // ---- scrolling from code; without a time at once

  scrollToTop(time?: number, attenuated?: boolean): void {
    this.scrollToAnchor(null, 0, time, attenuated)
  }
  scrollToBottom(time?: number, attenuated?: boolean): void {
    this.scrollToAnchor(null, 1, time, attenuated)
  }
  scrollToLeft(time?: number, attenuated?: boolean): void {
    this.scrollToAnchor(0, null, time, attenuated)
  }
  scrollToRight(time?: number, attenuated?: boolean): void {
    this.scrollToAnchor(1, null, time, attenuated)
  }
  scrollToPercentVertical(percent: number, time?: number, attenuated?: boolean): void {
    this.scrollToAnchor(null, percent, time, attenuated)
  }
  scrollToPercentHorizontal(percent: number, time?: number, attenuated?: boolean): void {
    this.scrollToAnchor(percent, null, time, attenuated)
  }
  /** Anchors are parts of the way from the first to the last view of the content. */
  scrollTo(anchor: Readonly<Point>, time?: number, attenuated?: boolean): void {
    this.scrollToAnchor(anchor.x, anchor.y, time, attenuated)
  }

  private scrollToAnchor(x: number | null, y: number | null, time = 0, attenuated = true): void {
    this.fitContent()
    const { content } = this
    const toX = x === null ? content.x : -(content.width - this.width) * MathUtil.clamp01(x)
    const toY = y === null ? content.y : -(content.height - this.height) * MathUtil.clamp01(y)
    delta.x = toX - content.x
    delta.y = toY - content.y
    this.clampDelta(delta)
    if (time > 0) this.startAutoScroll(delta, time, attenuated)
    else {
      this.stopAutoScroll()
      this.moveContent(delta)
    }
  }

  stopAutoScroll(): void {
    this._autoScrolling = false
    this._autoScrollBraking = false
  }

  /** For derived classes: the content has moved by a touch or by itself. */
  protected _onScrolling(): void {}

  // ---- stages

  override onAwake(): void {
    this.resetScrollRect()
  }

  override onStart(): void {
    this.content.on(NodeEvent.RESIZE, this, this.fitContent)
    this.fitContent()
  }

  override onDestroy(): void {
    this._content?.off(NodeEvent.RESIZE, this, this.fitContent)
    this.stopAutoScroll()
    this.endTouch()
    if (!this.owner.destroyed) this.owner.scrollRect = null
  }

  override onUpdate(): void {
    if (this._autoScrolling) this.stepAutoScroll(timer.delta / 1000)
  }

  // ---- edges

  /** Content smaller than the view stands at its top or left; larger content leaves no gap at an edge. */
  private fitContent(): void {
    const { content } = this
    delta.x = content.width < this.width ? -content.x : 0
    delta.y = content.height < this.height ? -content.y : 0
    this.moveContent(delta)
    this.moveContent(this.outOfBoundary())
  }

  /** What would bring the content back inside, if it moved by (x, y) first. Shared: read it before the next call. */
  private outOfBoundary(x = 0, y = 0): Point {
    const { content } = this
    outside.x = gap(content.x + x, content.width, this.width)
    outside.y = gap(content.y + y, content.height, this.height)
    return this.clampDelta(outside)
  }

  /** Content that fits the view does not move. */
  private clampDelta(change: Point): Point {
    if (this.content.width < this.width) change.x = 0
    if (this.content.height < this.height) change.y = 0
    return change
  }

  private moveContent(change: Readonly<Point>): void {
    const { content } = this
    const x = this.horizontal ? change.x : 0
    const y = this.vertical ? change.y : 0
    if (Math.abs(x) > TINY || Math.abs(y) > TINY) content.pos(content.x + x, content.y + y)
  }

  private bounceBack(): boolean {
    if (!this.elastic || isZero(this.outOfBoundary())) return false
    this.startAutoScroll(outside, Math.max(this.bounceDuration, 0), true)
    return true
  }

  // ---- touches

  override onMouseDown(event: TouchEvent): void {
    this.stopAutoScroll()
    this.releaseSpeed.clear()
    this._touched = true
    this._dragged = false
    this.pressPoint.x = this.lastPoint.x = event.stageX
    this.pressPoint.y = this.lastPoint.y = event.stageY
    // Before any node hears of it: an item that stops the release must not leave the list hanging at the finger.
    stage.pointer.watch.on(NodeEvent.MOUSE_UP, this, this.onRelease)
    stage.pointer.watch.on(NodeEvent.MOUSE_OUT, this, this.onRelease)
  }

  override onMouseMove(): void {
    timer.clear(this, this.follow)
    this.follow()
  }

  override onMouseOut(): void {
    if (this._touched) timer.loop(POLLING, this, this.follow)
  }

  private follow(): void {
    if (!this._touched) return
    this.moveFinger()
    this.dragBy(drag)
    this.releaseSpeed.add(drag)
  }

  /** Takes the way from the last place of the finger into `drag`. */
  private moveFinger(): void {
    const { mouseX, mouseY } = stage
    drag.x = mouseX - this.lastPoint.x
    drag.y = mouseY - this.lastPoint.y
    this.lastPoint.x = mouseX
    this.lastPoint.y = mouseY
    this.clampDelta(drag)
  }

  private dragBy(change: Point): void {
    const { x, y } = this.elastic ? this.outOfBoundary() : this.outOfBoundary(change.x, change.y)
    if (this.elastic) {
      if (x) change.x *= RESISTANCE
      if (y) change.y *= RESISTANCE
    } else {
      change.x += x
      change.y += y
    }
    this.moveContent(change)
    if (!change.x && !change.y) return
    this._scrolling = true
    if (MathUtil.distance(this.pressPoint, this.lastPoint) > DRAGGED) this._dragged = true
    this._onScrolling()
  }

  private onRelease(): void {
    if (!this._touched) return
    this.moveFinger()
    this.releaseSpeed.add(drag)
    this.endTouch()
    if (!this.owner.activeInTree) return
    if (!this.bounceBack() && this.inertia && this.brake < 1) this.startGlide()
    this._scrolling = false
  }

  private endTouch(): void {
    this._touched = false
    timer.clear(this, this.follow)
    stage.pointer.watch.offAllCaller(this)
  }

  private startGlide(): void {
    const speed = this.releaseSpeed.get(1 - this.brake)
    if (!speed.x && !speed.y) return
    const { content } = this
    const glide = glideOf(speed, this.brake, content.width - this.width, content.height - this.height)
    this.startAutoScroll(glide, glide.time, true)
  }

  // ---- moving by itself

  private startAutoScroll(change: Readonly<Point>, time: number, attenuated: boolean): void {
    this.scrollDelta.x = this.horizontal ? change.x : 0
    this.scrollDelta.y = this.vertical ? change.y : 0
    this.getContentPosition(this.scrollStart)
    this.scrollTime = time
    this.scrollElapsed = 0
    this.scrollAttenuated = attenuated
    this._autoScrolling = true
    this._autoScrollBraking = false
    if (!isZero(this.outOfBoundary())) this._autoScrollCurrentlyOutOfBoundary = true
  }

  /** From the first frame past an edge, unless the movement began outside. */
  private mustBrake(): boolean {
    if (this._autoScrollBraking) return true
    if (isZero(this.outOfBoundary())) {
      this._autoScrollCurrentlyOutOfBoundary = false
    } else if (!this._autoScrollCurrentlyOutOfBoundary) {
      this._autoScrollCurrentlyOutOfBoundary = true
      this._autoScrollBraking = true
      this.getContentPosition(this.brakeStart)
    }
    return this._autoScrollBraking
  }

  private stepAutoScroll(seconds: number): void {
    const { content } = this
    const braking = this.mustBrake()
    this.scrollElapsed += braking ? seconds / EDGE_BRAKE : seconds
    const passed = this.scrollTime > 0 ? Math.min(1, this.scrollElapsed / this.scrollTime) : 1
    let part = this.scrollAttenuated ? 1 - (1 - passed) ** 5 : passed
    let ended = Math.abs(part - 1) <= TINY
    if (ended) part = 1
    let x = this.scrollStart.x + this.scrollDelta.x * part
    let y = this.scrollStart.y + this.scrollDelta.y * part
    if (this.elastic) {
      if (braking) {
        x = this.brakeStart.x + (x - this.brakeStart.x) * EDGE_BRAKE
        y = this.brakeStart.y + (y - this.brakeStart.y) * EDGE_BRAKE
      }
    } else {
      const back = this.outOfBoundary(x - content.x, y - content.y)
      if (!isZero(back)) {
        x += back.x
        y += back.y
        ended = true
      }
    }
    if (ended) this.stopAutoScroll()
    delta.x = x - content.x
    delta.y = y - content.y
    this.moveContent(this.clampDelta(delta))
    if (ended) this.bounceBack()
    this._onScrolling()
    if (!this._autoScrolling) this._scrolling = false
  }
}

/** How far a stretch from `start` lies inside a view from 0 to `view`, with its sign; 0 when it covers the view. */
function gap(start: number, length: number, view: number): number {
  if (start > 0) return -start
  return start + length < view ? view - start - length : 0
}
