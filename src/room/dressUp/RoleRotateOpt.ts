import { MathUtils } from 'three'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

/** Pixels of the finger's way for a whole turn. */
const WHOLE_TURN = 260
/** A step longer than this is a drag. */
const TREMBLE = 2
/** Seconds in which she turns back to the player. */
const BACK = 0.6

/** Turns the doll with the finger; let go, she turns back. */
export class RoleRotateOpt {
  avatar: RoleAvatar | undefined
  destroyed = false
  /** Degrees. */
  rot = 0
  private _enable = true
  private bTouched = false
  private bRot = false
  private last: Point = { x: 0, y: 0 }

  constructor(touchNode: Node, avatar: RoleAvatar) {
    this.avatar = avatar
    touchNode.on(NodeEvent.MOUSE_DOWN, this, this.onDown)
    touchNode.on(NodeEvent.MOUSE_MOVE, this, this.onMove)
  }

  get enable(): boolean {
    return this._enable
  }
  set enable(value: boolean) {
    if (this.destroyed) return
    this._enable = value
    if (!value) this.onUp()
  }

  private onDown(): void {
    if (!this._enable || !this.avatar) return
    this.last = stage.mousePoint
    this.bTouched = true
    this.bRot = false
    this.rot = MathUtils.radToDeg(this.avatar.rotation.y)
    // Wherever the finger is lifted: over another node, or outside the stage.
    stage.pointer.watch.on(NodeEvent.MOUSE_UP, this, this.onUp)
    stage.pointer.watch.on(NodeEvent.MOUSE_OUT, this, this.onUp)
  }

  private onMove(): void {
    const { avatar, last } = this
    if (!this._enable || !this.bTouched || !avatar || avatar.destroyed) return
    const { x, y } = stage.mousePoint
    const step = x - last.x
    if (Math.hypot(step, y - last.y) > TREMBLE) this.bRot = true
    last.x = x
    last.y = y
    if (!this.bRot) return
    this.rot += (step / WHOLE_TURN) * 360
    TweenUtil.clearTween(avatar.rotation)
    avatar.rotation.y = MathUtils.degToRad(this.rot % 360)
  }

  private onUp(): void {
    stage.pointer.watch.offAllCaller(this)
    if (!this.bTouched) return
    this.bTouched = false
    const { avatar } = this
    if (!avatar || avatar.destroyed) return
    TweenUtil.tween(avatar.rotation, true).to(BACK, { y: 0 }, TweenUtil.OPTION.SINE_IN_OUT).start()
  }

  dispose(): void {
    this.enable = false
    this.destroyed = true
    this.avatar = undefined
  }
}
