import { Ray, Vector3 } from 'three'
import type { Camera, Object3D } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import type { BrushRow } from '../../data/tables/dressUp'
import type { Node, Point } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { viewportPointToRay, worldToViewport } from '../../engine/3d/cameras'
import { worldPosition } from '../../engine/3d/nodes'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { RenderMask } from '../paint/RenderMask'
import type { RoleAvatar } from '../doll/RoleAvatar'

const FACE_POINTS = `doudou_bizi01 doudou_bizi02 doudou_bizi03 doudou_etou01 doudou_etou02 doudou_etou03 doudou_etou04
  doudou_etou05 doudou_meigong01 doudou_meigong02 doudou_youtaiyangxue01 doudou_youtaiyangxue02
  doudou_zuotaiyangxue01 doudou_zuotaiyangxue02 doudou_zuolianjia01 doudou_youlianjia01
  doudou_zuolianjia02 doudou_youlianjia02 doudou_xiaba01 doudou_xiaba02 doudou_xiaba03`

const place = new Vector3()

/**
 * Base of everything that a finger does on the doll's face. Its screen forwards the touches; each step in their course
 * can be filled in by the operation. Ends once, with the message "OPT_FINISH".
 */
export abstract class BaseOpt {
  /** All operations paint with this one. */
  static renderMask: RenderMask | undefined
  /** The tip of the brush, in stage units. */
  static anchorPos: Point = { x: 0, y: 0 }
  static touchRay = new Ray()
  /** Two points of the ray. */
  static rayStart = new Vector3()
  static rayEnd = new Vector3()
  /** The face's radius in the room and on the stage: turns ways on the screen into ways on the face. */
  static FACE_RADIUS = 0.053
  static FACE_SCREEN_RADIUS = 150
  /** Marked points of the face. Their order counts: the first three are those that get acne marks. */
  static FACE_ATTACH_NODE = FACE_POINTS.split(/\s+/)

  avatar: RoleAvatar | undefined
  scene: Scene3D | undefined
  camera: Camera | undefined
  isTouched = false
  /** The finger holds what this operation works with. */
  isHold = false
  isFinish = false
  /** Nothing happens right of the screen's middle. */
  lockRight = false
  destroyed = false
  brushDb: BrushRow | undefined
  protected faceAttachNodes: (Object3D | null)[] | undefined

  constructor(avatar: RoleAvatar, scene: Scene3D, camera: Camera) {
    this.avatar = avatar
    this.scene = scene
    this.camera = camera
    BaseOpt.renderMask ??= new RenderMask(camera)
    this.onCreate()
  }

  /** Runs inside the construction: a field that is set here must be written as `declare`, or it is emptied again. */
  protected onCreate(): void {}
  protected onTouchDown(): void {}
  protected onTouchMove(): void {}
  protected onTouchUp(): void {}
  protected onFinish(): void {}

  // ---- for the screen, in this order when a finger comes down

  setHoldState(holding: boolean): void {
    this.isHold = holding
  }

  refreshBrushOffset(node?: Node | null): void {
    BaseOpt.renderMask?.refreshBrushOffset(node)
  }

  touchDown(): void {
    this.isTouched = true
    this.synchMousePoint()
    this.onTouchDown()
  }

  touchMove(): void {
    if (!this.isTouched) return
    this.synchMousePoint()
    if (this.lockRight && BaseOpt.anchorPos.x > GameGlobal.canvasWidth / 2) return
    if (this.brushDb) BaseOpt.renderMask?.drawBrush()
    this.onTouchMove()
  }

  touchUp(): void {
    if (!this.isTouched) return
    this.isTouched = false
    BaseOpt.renderMask?.endDraw()
    this.onTouchUp()
  }

  // ---- for the operation

  setBrush(brushId?: string | null): void {
    this.brushDb = brushId ? db.get_brush_db(brushId) : undefined
    BaseOpt.renderMask?.setBrush(brushId)
  }
  getBrushOffset(): Point | undefined {
    return BaseOpt.renderMask?.brushOffset
  }

  /** The touch counts only with the item in the hand. */
  protected checkHold(): void {
    if (!this.isHold) this.isTouched = false
  }
  /** The touch counts only with the bare finger. */
  protected checkEmpty(): void {
    if (this.isHold) this.isTouched = false
  }

  synchMousePoint(): void {
    const { anchorPos, touchRay, rayStart, rayEnd } = BaseOpt
    const offset = this.getBrushOffset()
    anchorPos.x = stage.mouseX + (offset?.x ?? 0)
    anchorPos.y = stage.mouseY + (offset?.y ?? 0)
    if (!this.camera) return
    viewportPointToRay(this.camera, anchorPos.x * stage.clientScaleX, anchorPos.y * stage.clientScaleY, touchRay)
    rayStart.copy(touchRay.origin)
    rayEnd.copy(touchRay.origin).add(touchRay.direction)
  }

  /** The stage point where a place of the room is seen. */
  convertWorldToScreen<P extends Point>(world: Vector3, out: P): P {
    worldToViewport(this.camera!, world, place)
    out.x = place.x / stage.clientScaleX
    out.y = place.y / stage.clientScaleY
    return out
  }

  /** Names of the marked points from one place in the list up to another that lie near the touch. */
  testFaceNode(maxDistance: number, from = 0, to?: number): string[] {
    const names = BaseOpt.FACE_ATTACH_NODE
    this.faceAttachNodes ??= names.map((name) => this.avatar?.baseFace?.findChild(name) ?? null)
    const found: string[] = []
    for (let index = from; index < (to || names.length); index++) {
      const node = this.faceAttachNodes[index]
      if (!node) continue
      const distance = MathUtil.point2line(BaseOpt.rayStart, BaseOpt.rayEnd, worldPosition(node, place))
      if (distance <= maxDistance) found.push(names[index]!)
    }
    return found
  }

  finish(): void {
    if (this.isFinish) return
    this.isFinish = true
    BaseOpt.renderMask?.clear()
    this.onFinish()
    GameGlobal.sendMsg('OPT_FINISH')
  }

  dispose(): void {
    this.destroyed = true
    this.scene = undefined
    this.camera = undefined
    BaseOpt.renderMask?.dispose()
    BaseOpt.renderMask = undefined
    this.faceAttachNodes = undefined
  }
}
