import type { ResLoader } from '../../../core/loading/ResLoader'
import type { Node } from '../../../engine/2d/Node'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { PanelStyle } from '../../../ui/panels/PanelStyle'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { withScene } from '../../../ui/views/withScene'
import { mgrClassRoom } from '../mgrClassRoom'
import { ADVERT, roleOf } from '../school'
import { STUDENT_PREFAB, StudentItem } from '../students/StudentItem'

/** How far left of a place the class room's door lies. */
const toDoor = (place: number) => 130 + 130 * place
/** The view turns towards the door by so much. */
const AT_DOOR = { x: 100 }
const AT_REST = { x: 0 }

/** The corridor, where those stand who have failed. */
export class PanelClassOutSide extends withScene(PanelBase, 'res/ui/PanelClassOutSide.json', {
  cc_bg: 'Image',
  cc_nodeStand1: 'Sprite',
  cc_nodeStand2: 'Sprite',
  cc_nodeStand3: 'Sprite',
  cc_nodeNobody: 'Sprite',
  cc_buttonRoom: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: { crySeatIdx?: number } | undefined
  /** By place. */
  students: (StudentItem | undefined)[] = []
  private readonly everybody: StudentItem[] = []

  private get places(): Node[] {
    return [this.nodeStand1, this.nodeStand2, this.nodeStand3]
  }

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(STUDENT_PREFAB)
  }

  override buildUi(): void {
    const seatIdx = this.context?.crySeatIdx
    const failed = seatIdx === undefined ? undefined : mgrClassRoom.getSeatDatas()[seatIdx]
    // The list closes up for her, so the figures take their places only afterwards.
    if (failed) mgrClassRoom.setStudentStand(seatIdx!)
    this.students = mgrClassRoom.getStandDatas().map((seat, place) => {
      if (!seat) return undefined
      const student = StudentItem.at(this.places[place]!, { roleId: seat.roleId, bOutSide: true })
      this.everybody.push(student)
      if (seat === failed) student.cryToStandPos(toDoor(place), 200)
      else student.stand()
      return student
    })
    this.nodeNobody.visible = !this.everybody.length
    if (failed) TweenUtil.tween(Object.assign(this.bg, AT_DOOR)).delay(1).to(2, AT_REST).start()
    this.registerMsg({
      ADV_SHOW_SUC: ({ advName, params }) => advName === ADVERT.sendHome && this.sendHome(roleOf(params)),
    })
  }

  /** By who she is, since the list changes by itself when a seat calls somebody back. */
  private sendHome(roleId: number): void {
    const place = this.students.findIndex((student) => student?.roleId === roleId)
    if (place < 0) return
    mgrClassRoom.sendHome(roleId)
    this.places[place]!.zOrder = 1
    this.students[place]!.leaveStandPos(toDoor(place), 150)
    this.students[place] = undefined
    TweenUtil.tween(this.bg, true).to(2, AT_DOOR).delay(1).to(2, AT_REST).start()
  }

  on_click_buttonRoom(): void {
    mgrStatistics.statisCommonEvent(2535)
    mgrAlert.openPanelLoading('PanelClassRoom', {}, (ok) => ok && this.close())
  }

  override dispose(): void {
    for (const student of this.everybody) student.dispose()
    super.dispose()
  }
}
