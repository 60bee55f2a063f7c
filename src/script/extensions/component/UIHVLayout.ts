import { Component } from '../../../engine/2d/Component'
import type { Node } from '../../../engine/2d/Node'
import { NodeEvent } from '../../../engine/2d/NodeEvent'
import { timer } from '../../../engine/frame'
import { Ease } from '../../../engine/tween/easing'
import { motion } from '../../../engine/tween/motion'

/** Lines up the children of its node in a row or a column, and again when one is shown or hidden. */
export class UIHVLayout extends Component {
  /** A row; else a column. */
  horizon = true
  /** The run begins at the node's origin ("head"), has its middle there ("middle") or ends there ("tail"). */
  align: 'head' | 'middle' | 'tail' = 'middle'
  space = 0
  /** Room of each child; 0 gives each what it is large. */
  itemSize = 0
  /** Hidden children take no room. */
  ignoreInvisible = true
  private _totalLen = 0
  private _bDirty = false

  get node(): Node {
    return this.owner
  }
  /** Length of the run at the last layout. */
  get totalLen(): number {
    return this._totalLen
  }

  override onStart(): void {
    if (this.ignoreInvisible) for (const child of this.owner.children) this.listen(child)
    this._bDirty = true
    this.updateLayout()
  }

  override onDestroy(): void {
    timer.clear(this, this.updateLayout)
  }

  addChild<T extends Node>(child: T): T {
    this.owner.addChild(child)
    if (this.ignoreInvisible) this.listen(child)
    this.layoutLater()
    return child
  }

  private listen(child: Node): void {
    child.on(NodeEvent.VISIBLE_CHANGED, this, this.layoutLater)
  }

  private layoutLater(): void {
    this._bDirty = true
    timer.callLater(this, this.updateLayout)
  }

  /** Runs a layout that waits for the end of the frame now. */
  updateIfDirty(): void {
    timer.runCallLater(this, this.updateLayout)
  }

  /** With a time in seconds the children glide to their places. */
  updateLayout(tweenTime = 0, force = false): void {
    if (!this._bDirty && !force) return
    this._bDirty = false
    const children = this.owner.children.filter((child) => child.visible || !this.ignoreInvisible)
    const steps = children.map((child) => this.itemSize || this.lengthOf(child))
    this._totalLen = steps.reduce((sum, step) => sum + step + this.space, -this.space)
    let place = { head: 0, middle: -this._totalLen / 2, tail: -this._totalLen }[this.align]
    for (const [index, child] of children.entries()) {
      this.move(child, place, tweenTime)
      place += steps[index]! + this.space
    }
  }

  private lengthOf(child: Node): number {
    return this.horizon ? child.width * child.scaleX : child.height * child.scaleY
  }

  private move(child: Node, edge: number, tweenTime: number): void {
    const axis = this.horizon ? 'x' : 'y'
    const place = edge + (this.horizon ? child.pivotX * child.scaleX : child.pivotY * child.scaleY)
    if (tweenTime > 0) motion.to(child, { [axis]: place }, tweenTime * 1000, Ease.sineInOut)
    else child[axis] = place
  }

  /** Until the visitor returns true. */
  foreachChild(visitor: (child: Node, index: number) => boolean | void): void {
    this.owner.children.some((child, index) => visitor(child, index))
  }
}
