import { Component } from '../../../engine/2d/Component'
import type { Node, Point } from '../../../engine/2d/Node'
import { NodeEvent } from '../../../engine/2d/NodeEvent'
import { stage } from '../../../engine/2d/Stage'
import { timer } from '../../../engine/frame'
import { MathUtil } from '../../../core/util/MathUtil'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'

/** Seconds between two samples of the finger, and the time for which `lerpRatio` is meant. */
const STEP = 0.02
const SAMPLES = 5
/** A glide lasts from half a second, at the first speed or less, to a whole one, at the second or more. */
const SLOW = 100
const FAST = 3000

type DragCallback = (drag: UIDrag, userData: any) => boolean | void

/** Lets the player drag its node, or another one, with the finger. Let go, it glides on or goes back. */
export class UIDrag extends Component {
  dragTarget!: Node
  movable = true
  /** The target glides on after the release; else it returns to where it was. */
  inertia = false
  /** Share of the way to the finger that the target makes up in each step; below 1 it lags softly behind. */
  lerpRatio = 1
  userData: any
  maxBoundary: Point | undefined
  minBoundary: Point | undefined
  /** Where the target sits as seen from the finger. */
  offset: Point | undefined
  /** Returning true refuses the drag. */
  onTouchStartCallback: DragCallback | undefined
  /** Returning false sends the target back. */
  onTouchEndCallback: DragCallback | undefined

  isTouched = false
  originLocalPosition: Point | undefined
  private touchStart: Point = { x: 0, y: 0 }
  private curLocalPosition: Point = { x: 0, y: 0 }
  private afterOffset: Point = { x: 0, y: 0 }
  private lastTouchPosition: Point = { x: 0, y: 0 }
  private _deltaMoves: Point[] = []

  setDragTarget(node: Node): void {
    this.dragTarget = node
  }
  setBoundary(max: Point, min: Point): void {
    this.maxBoundary = max
    this.minBoundary = min
  }
  setOffset(x: number, y: number): void {
    this.offset = { x, y }
  }

  override onAwake(): void {
    this.dragTarget ??= this.owner
  }

  override onDestroy(): void {
    this.onTouchEndCallback = undefined
    this.cancelDrag()
  }

  override onMouseDown(): void {
    if (this.isTouched) return
    this.isTouched = true
    const target = this.dragTarget
    this.touchStart = stage.mousePoint
    this.originLocalPosition = { x: target.x, y: target.y }
    if (this.offset) {
      const { x, y } = this.touchStart
      const grabbed = { x: x + this.offset.x, y: y + this.offset.y }
      target.parent?.globalToLocal(grabbed)
      this.afterOffset = { x: grabbed.x - x, y: grabbed.y - y }
      target.pos(grabbed.x, grabbed.y)
    }
    this.curLocalPosition = { x: target.x, y: target.y }
    TweenUtil.clearTween(target)
    this._deltaMoves = []
    this.lastTouchPosition = stage.mousePoint
    stage.pointer.watch.on(NodeEvent.MOUSE_UP, this, this.cancelDrag)
    stage.pointer.watch.on(NodeEvent.MOUSE_OUT, this, this.cancelDrag)
    if (this.onTouchStartCallback?.(this, this.userData)) {
      this.originLocalPosition = undefined
      return
    }
    timer.frameLoop(1, this, this.follow)
    if (this.inertia) timer.loop(STEP * 1000, this, this.sample)
  }

  private sample(): void {
    const { mouseX, mouseY } = stage
    const move = this._deltaMoves.length < SAMPLES ? { x: 0, y: 0 } : this._deltaMoves.shift()!
    move.x = mouseX - this.lastTouchPosition.x
    move.y = mouseY - this.lastTouchPosition.y
    this._deltaMoves.push(move)
    this.lastTouchPosition.x = mouseX
    this.lastTouchPosition.y = mouseY
  }

  private follow(): void {
    const origin = this.originLocalPosition
    if (!this.movable || !origin) return
    const toX = stage.mouseX + (this.offset ? this.afterOffset.x : origin.x - this.touchStart.x)
    const toY = stage.mouseY + (this.offset ? this.afterOffset.y : origin.y - this.touchStart.y)
    // In every frame, so that nothing judders, but as far in a second as whole steps would go.
    const ratio = 1 - (1 - this.lerpRatio) ** (timer.delta / 1000 / STEP)
    this.curLocalPosition.x += (toX - this.curLocalPosition.x) * ratio
    this.curLocalPosition.y += (toY - this.curLocalPosition.y) * ratio
    this.place(this.curLocalPosition.x, this.curLocalPosition.y)
  }

  private clampX = (x: number) => (this.minBoundary ? MathUtil.clamp(x, this.minBoundary.x, this.maxBoundary!.x) : x)
  private clampY = (y: number) => (this.minBoundary ? MathUtil.clamp(y, this.minBoundary.y, this.maxBoundary!.y) : y)
  private place(x: number, y: number): void {
    this.dragTarget.pos(this.clampX(x), this.clampY(y))
  }

  /** Ends the drag as a release does. */
  cancelDrag(): void {
    timer.clearAll(this)
    stage.pointer.watch.offAllCaller(this)
    if (!this.isTouched) return
    this.isTouched = false
    const refused = this.onTouchEndCallback?.(this, this.userData) === false
    if (refused && this.movable) this.backToOrigin()
    else if (this.movable && this.inertia) this.glide()
    else this.backToOrigin()
  }

  backToOrigin(): void {
    const origin = this.originLocalPosition
    this.originLocalPosition = undefined
    if (origin && !this.dragTarget.destroyed) this.dragTarget.pos(origin.x, origin.y)
  }

  /** Pixels per second. */
  get velocity(): Point {
    const moves = this._deltaMoves
    const seconds = moves.length * STEP || 1
    return {
      x: moves.reduce((sum, move) => sum + move.x, 0) / seconds,
      y: moves.reduce((sum, move) => sum + move.y, 0) / seconds,
    }
  }

  private glide(): void {
    const { x, y } = this.velocity
    const time = 0.5 + 0.5 * MathUtil.inverseLerp(SLOW, FAST, Math.hypot(x, y))
    const way = 0.5 * time * time
    this.scrollTo({ x: this.dragTarget.x + x * way, y: this.dragTarget.y + y * way }, time)
  }

  scrollTo(position: Readonly<Point>, time: number, callback?: () => void): void {
    const place = { x: this.clampX(position.x), y: this.clampY(position.y) }
    TweenUtil.tween(this.dragTarget, true).to(time, place, TweenUtil.OPTION.EXPO_OUT).call(callback).start()
  }

  /** Goes a part of the way at once. */
  lerpTo(position: Readonly<Point>, ratio = 0.02): void {
    const { x, y } = this.dragTarget
    this.place(x + (position.x - x) * ratio, y + (position.y - y) * ratio)
  }
}
