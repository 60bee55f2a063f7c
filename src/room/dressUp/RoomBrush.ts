import type { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import type { BrushRow, PartTypeRow } from '../../data/tables/dressUp'
import { AnimName } from '../../avatar/models/AnimName'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { UIDrag } from '../../script/extensions/component/UIDrag'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { above, type Carried } from '../above'
import { BrushHint } from './BrushHint'
import type { PaintPartOpt } from './PaintPartOpt'
import type { RoleRotateOpt } from './RoleRotateOpt'

/** What the brush works with; all of it belongs to the room. */
export interface BrushRoom {
  resNode?: Node | undefined
  brushAnimNode: Node
  brushIcon: Image
  brushHead: Image
  hintHand: Node
  hintBrush: Image
  lockToucNode: Node
  avatar?: RoleAvatar | undefined
  operatePaint?: PaintPartOpt | undefined
  roleOpt?: RoleRotateOpt | undefined
  findOnFace(name: string): Point | undefined
}

/** How the brush comes in from the right. */
const HIDDEN = { x: 260, rotation: 40 }
const READY = { x: -39, rotation: 0 }
/** A finger that leaves the screen over these margins has let go. */
const MARGIN = { x: 10, y: 50 }
/** Pixels from the middle of the screen from which on the brush is at one side. */
const SIDE = 60
const FADE = 0.1
/** Marks of the face at which the hint rubs, by part type. */
const EYES = { left: 'eye_r', right: 'eye_l' }
const MARKS: Record<number, { left: string; right: string }> = {
  0: { left: 'mei_r_03', right: 'mei_l_03' },
  1: EYES,
  2: EYES,
  4: { left: 'doudou_youlianjia01', right: 'doudou_zuolianjia01' },
  5: { left: 'xzc_m', right: 'xzc_m' },
}
/** Seconds for which the hint stays away after a stroke. */
const REST = 2.5

/** The brush that lies ready beside the doll: held, it paints her, and she turns her face to it. */
export class RoomBrush {
  brushDb: BrushRow | undefined
  /** She follows the brush with her face. */
  bFaceAnim = false
  private room: BrushRoom
  private type: PartTypeRow | undefined
  private held = false
  private hint: BrushHint
  private rest: Point

  constructor(room: BrushRoom) {
    this.room = room
    room.brushIcon.visible = false
    this.rest = { x: room.brushIcon.x, y: room.brushIcon.y }
    this.hint = new BrushHint(room.hintHand, room.hintBrush, () => this.findWay())
    // The drag is started by hand, when the brush has been put to rest.
    this.drag.enabled = false
    this.drag.setDragTarget(room.brushIcon)
    room.brushIcon.on(NodeEvent.MOUSE_DOWN, this, this.onDown)
  }

  private get drag(): UIDrag {
    return this.room.brushIcon.getComponent(UIDrag)!
  }

  /** The middle of the brush on the stage, when it lies ready. */
  get restingPlace(): Point {
    const { brushAnimNode, brushIcon } = this.room
    const middle = { x: READY.x + this.rest.x + brushIcon.width / 2, y: this.rest.y + brushIcon.height / 2 }
    return brushAnimNode.parent!.localToGlobal(middle)
  }

  /** Where the finger belongs for the tip to touch a point: it holds the handle. */
  fingerFor({ x, y }: Point): Point {
    const [holdX = 0, holdY = 0] = this.brushDb?.holdOffset ?? []
    const [tipX = 0, tipY = 0] = this.brushDb?.anchor ?? []
    return { x: x - holdX - tipX, y: y - holdY - tipY }
  }

  get carried(): Carried | undefined {
    const [x = 0, y = 0] = this.brushDb?.holdOffset ?? []
    return this.brushDb && { skin: this.brushDb.icon, x, y, size: this.room.brushIcon.width }
  }

  /** Brings the brush for a part, or puts it away. */
  set(partId?: string): void {
    const { brushIcon, brushHead, brushAnimNode, operatePaint } = this.room
    const item = partId ? db.get_item_db(partId) : undefined
    const type = item && db.get_part_type_db(item.gid!)
    const brushId = item && ItemDbFields.getBrushId(item)
    this.release()
    this.hint.hide()
    if (!type?.paintable || !brushId) {
      brushIcon.visible = false
      operatePaint?.setPaintPart(null)
      return
    }
    this.type = type
    const row = (this.brushDb = db.get_brush_db(brushId))
    brushIcon.skin = row?.icon
    brushIcon.visible = true
    brushHead.skin = row?.head
    if (row?.holdOffset?.length === 2) this.drag.setOffset(...row.holdOffset)
    Object.assign(brushAnimNode, HIDDEN)
    TweenUtil.tween(brushAnimNode, true).to(0.4, READY, TweenUtil.OPTION.BACK_OUT).start()
    operatePaint?.setPaintPart(partId)
    above.guide.registerGuideNode('PanelRoom.brush', brushIcon, true)
    this.hint.offer(row?.icon)
  }

  /** From the tip of the resting brush to what is still to be painted. */
  private findWay(): [Point, Point] | undefined {
    const { operatePaint, brushIcon } = this.room
    const mark = operatePaint?.partDb && MARKS[operatePaint.partDb.gid!]?.[operatePaint.nextHalf]
    const goal = mark && this.room.findOnFace(mark)
    const [x = 0, y = 0] = this.brushDb?.anchor ?? []
    return goal ? [brushIcon.localToGlobal({ x, y }), goal] : undefined
  }

  /** A part is painted: she is delighted. */
  praise(): void {
    BrushHint.understood = true
    if (!this.bFaceAnim) return
    this.bFaceAnim = false
    const clip = MathUtil.random(2) === 1 ? AnimName.HUFU_ZANTONG1 : AnimName.HUFU_ZANTONG2
    this.room.avatar?.playAnimation(clip, false)
    if (!GameGlobal.isGuiding) this.room.lockToucNode.visible = false
  }

  // ---- strokes; the finger is followed on the stage, as it is often quicker than the brush

  private onDown(): void {
    const { operatePaint, roleOpt, lockToucNode, brushIcon, brushAnimNode } = this.room
    if (this.held) return
    this.held = true
    this.hint.hide()
    // Seized on its way in, it would go on turning in the hand, and paint beside its tip.
    TweenUtil.clearTween(brushAnimNode)
    Object.assign(brushAnimNode, READY)
    this.drag.onMouseDown()
    if (roleOpt) roleOpt.enable = false
    operatePaint?.refreshBrushOffset(this.brushDb && brushIcon)
    operatePaint?.touchDown()
    const { watch } = stage.pointer
    watch.on(NodeEvent.MOUSE_MOVE, this, this.onMove)
    watch.on(NodeEvent.MOUSE_UP, this, this.release)
    watch.on(NodeEvent.MOUSE_OUT, this, this.release)
    this.room.resNode!.on(NodeEvent.MOUSE_OUT, this, this.onLeave)
    this.startFaceAnim()
    if (GameGlobal.isGuiding) above.guide.sendMsgKey('TOUCH_DOWN_BRUSH')
    else lockToucNode.visible = true
  }

  private onMove(): void {
    this.room.operatePaint?.touchMove()
    // The last stroke of a part ends the painting.
    if (this.held) this.turnFace()
  }

  /** Another panel may come between finger and room; only the rim of the screen ends the stroke. */
  private onLeave(): void {
    const { canvasWidth, canvasHeight } = GameGlobal
    const { mouseX: x, mouseY: y } = stage
    if (x <= MARGIN.x || x >= canvasWidth - MARGIN.x || y <= MARGIN.y || y >= canvasHeight - MARGIN.y) this.release()
  }

  /** Ends the stroke, and the brush goes back to its place. */
  release(): void {
    if (!this.held) return
    this.held = false
    const { operatePaint, roleOpt, lockToucNode } = this.room
    this.stopFollowing()
    this.drag.cancelDrag()
    if (roleOpt) roleOpt.enable = true
    operatePaint?.touchUp()
    this.hint.offer(this.brushDb?.icon, REST)
    if (!GameGlobal.isGuiding) lockToucNode.visible = false
    if (!this.bFaceAnim) return
    this.bFaceAnim = false
    this.room.avatar?.playAnimation(AnimName.HUFU_IDLE, false)
  }

  // ---- her face turns to the brush

  private startFaceAnim(): void {
    const { leftAnim, rightAnim } = this.type ?? {}
    this.bFaceAnim = !!(leftAnim?.length || rightAnim?.length)
    if (leftAnim) this.playFace(leftAnim)
  }

  private turnFace(): void {
    if (!this.bFaceAnim) return
    const middle = GameGlobal.canvasWidth / 2
    const x = stage.mouseX + (this.room.operatePaint?.getBrushOffset()?.x ?? 0)
    if (Math.abs(x - middle) <= SIDE) return
    const { leftAnim, rightAnim } = this.type ?? {}
    const clips = x <= middle || !rightAnim?.length ? leftAnim : rightAnim
    if (clips && this.room.avatar?.lastBodyAnim !== clips[0]) this.playFace(clips)
  }

  private playFace([body, face]: readonly [string, string]): void {
    this.room.avatar?.playBodyAnim(body, FADE, false)
    this.room.avatar?.playFaceAnim(face, FADE, true)
  }

  private stopFollowing(): void {
    stage.pointer.watch.offAllCaller(this)
    this.room.resNode?.off(NodeEvent.MOUSE_OUT, this, this.onLeave)
  }

  dispose(): void {
    this.hint.hide()
    this.stopFollowing()
  }
}
