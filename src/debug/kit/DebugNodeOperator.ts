/*
 * Turns touch drags into changes of two 3D nodes. `press` notes the starting point, `move` applies
 * each step since the last one, and `release` ends the drag; `last` is set only in between, so
 * stray moves do nothing. Key messages keep `held` up to date, and it decides at each step whether
 * the drag turns or moves. `dispose` must be called to stop the messages and the tween.
 */
import { type Object3D, Vector3 } from 'three'
import { MsgHandler } from '../../core/MsgHandler'
import type { Node, Point } from '../../engine/2d/Node'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { getAngles, isDestroyed, setAngles } from '../../engine/3d/nodes'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'

/** Pixels of a drag that turn the node once round. */
const FULL_TURN = 260
/** A step must be longer than this to begin a turn. */
const TREMBLE = 2

/**
 * Scratch space shared by all operators; read it before the next `getAngles` overwrites it.
 */
const angles = new Vector3()

/** A drag turns a 3D node; with Ctrl it moves its holder, with Alt it pushes that away or near. */
export class DebugNodeOperator extends MsgHandler {
  readonly moveNode: Object3D
  readonly rotNode: Object3D
  screenToWorldRate: number
  /** The node turns back when it is let go. */
  autoRot = false
  /**
   * The angle summed up over a drag, which may pass 360.
   */
  rot = 0
  destroyed = false
  private enabled = true
  private held = { ctrlKey: false, altKey: false }
  /** While pressed. */
  private last: Point | undefined
  private rotating = false

  constructor(touchNode: Node, moveNode: Object3D, rotNode: Object3D, screenToWorldRate = 0.002) {
    super()
    this.moveNode = moveNode
    this.rotNode = rotNode
    this.screenToWorldRate = screenToWorldRate
    UIHelper.registerTouchEvent(touchNode, this.press.bind(this), this.move.bind(this), this.release.bind(this))
    this.registerListeners({
      SYS_KEY_DOWN: ({ ctrlKey, altKey }) => (this.held = { ctrlKey, altKey }),
      SYS_KEY_UP: () => (this.held = { ctrlKey: false, altKey: false }),
    })
    this.startProcMsg()
  }

  get enable(): boolean {
    return this.enabled
  }
  set enable(on: boolean) {
    if (this.destroyed) return
    // Ends a drag in progress, which `move` would otherwise carry on, as it does not look at
    // `enabled`.
    if (!on) this.release()
    this.enabled = on
  }

  /** Degrees about the upright axis. */
  get turn(): number {
    return getAngles(this.rotNode, angles).y
  }
  set turn(degrees: number) {
    const { x, z } = getAngles(this.rotNode, angles)
    setAngles(this.rotNode, x, degrees, z)
  }

  private get turns(): boolean {
    return !this.held.ctrlKey && !this.held.altKey
  }

  private press({ stageX, stageY }: TouchEvent): void {
    if (!this.enabled) return
    this.last = { x: stageX, y: stageY }
    if (!this.turns) return
    this.rotating = false
    // Starts from the node's present angle, so that it does not jump.
    this.rot = this.turn
  }

  private move({ stageX, stageY }: TouchEvent): void {
    if (!this.last || isDestroyed(this.rotNode)) return
    const dx = stageX - this.last.x
    const dy = stageY - this.last.y
    const rate = this.screenToWorldRate
    this.last = { x: stageX, y: stageY }
    // Screen y grows downwards, hence the minus. At the default rate 100 pixels move the node by
    // 0.2.
    if (this.held.ctrlKey) this.moveNode.translateX(dx * rate).translateY(-dy * rate)
    else if (this.held.altKey) this.moveNode.translateZ(dx * rate * 2)
    else if ((this.rotating ||= Math.hypot(dx, dy) > TREMBLE)) {
      // 26 pixels add 36 degrees; from 350 that makes 386, which is set as 26.
      this.rot += (dx / FULL_TURN) * 360
      this.turn = this.rot % 360
    }
  }

  private release(): void {
    if (!this.last) return
    this.last = undefined
    if (this.turns && this.autoRot)
      TweenUtil.tween(this, true).to(0.6, { turn: 0 }, TweenUtil.OPTION.SINE_IN_OUT).start()
  }

  dispose(): void {
    this.destroyed = true
    this.stopProcMsg()
    // A tween left running would go on setting `turn` on the node.
    TweenUtil.clearTween(this)
  }
}
