import { GameGlobal } from '../../../core/GameGlobal'
import type { ResLoader } from '../../../core/loading/ResLoader'
import { mgrSound } from '../../../core/mgrSound'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { Timer } from '../../../core/Timer'
import { MathUtil } from '../../../core/util/MathUtil'
import { Tools } from '../../../core/util/Tools'
import { ColorEggGroup, ColorEggId } from '../../../data/activities/ColorEgg'
import { mgrColorEgg } from '../../../data/activities/mgrColorEgg'
import { db } from '../../../data/config/db'
import { GameGoalAction } from '../../../data/ids/GameGoalAction'
import { QuestState } from '../../../data/ids/QuestState'
import { SPINE_DB_ID } from '../../../data/ids/SPINE_DB_ID'
import { DataManagerHub } from '../../../data/progress/DataManagerHub'
import { SoundId } from '../../../data/ids/SoundId'
import { mgrGuide } from '../../../meta/guide/mgrGuide'
import type { AdvUserData } from '../../../sdk/AdvUserData'
import { InstOrBanner } from '../../../sdk/InstOrBanner'
import { mgrAdv } from '../../../sdk/mgrAdv'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { UITip } from '../../../ui/alerts/UITip'
import { SpineNode } from '../../../ui/effects/SpineNode'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { PanelStyle } from '../../../ui/panels/PanelStyle'
import { WayHome } from '../../../ui/panels/WayHome'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { withScene } from '../../../ui/views/withScene'
import { ClassRoomRoleState } from '../ClassRoomRoleState'
import { ARRIVAL_WAIT, isWaiting, mgrClassRoom } from '../mgrClassRoom'
import { ADVERT, endGuides, roleOf, TOMBERIL, watch } from '../school'
import { PanelClassRoleGet } from '../students/PanelClassRoleGet'
import { STUDENT_PREFAB } from '../students/StudentItem'
import { Seats } from './Seats'

const TEACHING = ['PanelClassTeacherMatchingStage', 'PanelClassTeacherStage', 'PanelClassTeacherMathStage'] as const
const STUDYING = ['PanelClassStudentMatchingStage', 'PanelClassStudentStage', 'PanelClassStudentMathStage'] as const
type Lesson = (typeof TEACHING | typeof STUDYING)[number]

const EGG_QUEST = 11
const STAGE = 13100
const text = (key: string) => mgrI18n.getText(key)

/** The class room: its students, and the way to lessons, corridor, yearbook and eggs. */
export class PanelClassRoom extends withScene(PanelBase, 'res/ui/PanelClassRoom.json', {
  cc_nodeEraser: 'Sprite',
  cc_buttonHeiBanCa1: 'UIButton',
  cc_buttonHeiBanCa2: 'UIButton',
  cc_nodeTeacher: 'Sprite',
  cc_nodeSeat1: 'Sprite',
  cc_nodeSeat2: 'Sprite',
  cc_nodeSeat3: 'Sprite',
  cc_nodeLeftTop: 'Sprite',
  cc_buttonGraduation: 'UIButton',
  cc_buttonTomberil: 'UIButton',
  cc_buttonEgg: 'UIButton',
  cc_buttonClose: 'UIButton',
  cc_buttonOutside: 'UIButton',
  cc_nodeLayout: 'UIHVLayout',
  cc_buttonStartStudent: 'UIButton',
  cc_buttonStartTeacher: 'UIButton',
  cc_buttonAdvTomberil: 'UIButton',
  cc_buttonFind: 'UIButton',
  cc_findRoleIcon: 'Image',
  cc_findAdv: 'Image',
  cc_barMaskFind: 'UIBarMask',
  cc_labelFindTime: 'Label',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  seats: Seats | undefined
  protected override adverts = new InstOrBanner('enter_class_room')
  private wayHome: WayHome | undefined
  private classTip: UITip | undefined
  private spineHeibanca: SpineNode | undefined
  /** The offer to summon was counted as seen. */
  private bStatistics = false

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(STUDENT_PREFAB)
  }

  override buildUi(): void {
    this.wayHome = new WayHome()
    this.findAdv.visible = mgrAdv.checkActive(ADVERT.hurry)
    if (this.findAdv.visible) mgrAdv.statisVideoShow(ADVERT.hurry)
    this.buttonEgg.owner.visible = mgrAdv.checkActive(ADVERT.egg)
    this.nodeTeacher.addChild(new SpineNode('q_teacher')).scale(-1, 1)
    this.seats = new Seats([this.nodeSeat1, this.nodeSeat2, this.nodeSeat3])
    this.refreshStudents()
    this.schedule(1, this.refreshStudents)
    this.listen()
    this.slideIn()
    this.checkColorEgg()
    this.classTip = new UITip(this.buttonEgg.owner, () => (mgrColorEgg.hasAwardEgg(ColorEggGroup.CLASS) ? 0 : -1))
    mgrGuide.registerGuideNode('PanelClassRoom.buttonStudent', this.buttonStartStudent.owner)
    this.resNode!.frameOnce(1, this, () => mgrGuide.dispatchGuide('ENTER_CLASS_ROOM'))
    mgrStatistics.statisCommonEvent(2503)
    mgrStatistics.statisOnStageStart(STAGE)
  }

  private listen(): void {
    this.registerMsg({
      JUMP_PANEL: () => this.close(),
      ADV_SHOW_SUC: (advert) => this.onAdvert(advert),
      STUDENT_HAPPY_TO_OUTSIDE: ({ seatIdx }) => this.seats!.leaveHappy(seatIdx),
      STUDENT_SEAT_DATA_REPLACE: ({ seatIdx }) => this.seats!.leaveAndReplace(seatIdx),
      STUDENT_CRY_TO_OUTSIDE: () => this.makeWay(),
      CLASS_ROLE_START_ANIM: () => this.makeWay(),
      QUEST_STATE_CHANGE: ({ state, questDb }) => {
        if (questDb.type !== EGG_QUEST) return
        this.classTip?.updateTip()
        if (state === QuestState.UPDATABLE) this.checkColorEgg()
      },
    })
  }

  private slideIn(): void {
    const slides = [
      [this.nodeLeftTop, 'x', -150],
      [this.buttonOutside.owner, 'x', -430],
      [this.nodeLayout.owner, 'y', 200],
    ] as const
    for (const [node, axis, from] of slides) {
      const home = { [axis]: node[axis] }
      node[axis] = from
      TweenUtil.tween(node).delay(0.3).to(0.3, home, TweenUtil.OPTION.BACK_OUT).start()
    }
  }

  private refreshStudents(): void {
    this.seats!.refresh()
    const waiting = Object.values(mgrClassRoom.getSeatDatas()).findLast(isWaiting)
    this.buttonFind.owner.setVisible(!!waiting)
    if (waiting) {
      const left = waiting.startTime - Timer.time
      this.findRoleIcon.skin = db.get_class_room_role_db(waiting.roleId)?.iconUrl
      this.labelFindTime.text = Tools.formatTime(left)
      this.barMaskFind.progress = left / ARRIVAL_WAIT
    }
    const summons =
      mgrClassRoom.getRoleState(TOMBERIL) !== ClassRoomRoleState.STUDY && mgrAdv.checkActive(ADVERT.summon)
    this.buttonAdvTomberil.owner.setVisible(summons)
    if (summons && !this.bStatistics) mgrAdv.statisVideoShow(ADVERT.summon)
    this.bStatistics ||= summons
    this.nodeLayout.updateLayout(0.2)
  }

  private onAdvert({ advName, params }: AdvUserData): void {
    if (advName === ADVERT.hurry) mgrClassRoom.setStudentFinishReady()
    else if (advName === ADVERT.summon) mgrClassRoom.summonStudent(roleOf(params))
    else if (advName === ADVERT.sendHome) mgrClassRoom.sendHome(roleOf(params))
    else return
    this.refreshStudents()
  }

  /** Closes for a screen that is not the main one. */
  private makeWay(): void {
    this.wayHome?.cancel()
    this.close(true)
  }

  /** A seat is not used again before its figure has gone. */
  private refuses(): boolean {
    if (this.seats!.isAnybodyLeaving) mgrAlert.alertText(text('panelClassRoom.2'))
    return this.seats!.isAnybodyLeaving
  }

  // ---- lessons

  on_click_buttonStartTeacher(): void {
    this.start(TEACHING)
  }
  on_click_buttonStartStudent(): void {
    this.start(GameGlobal.isGuiding ? ['PanelClassStudentStage'] : STUDYING)
  }

  private start(lessons: readonly Lesson[]): void {
    if (this.refuses()) return
    const seatIdx = mgrClassRoom.getOperateSeatIdx()
    if (seatIdx !== null) mgrAlert.openPanelLoading(MathUtil.randomFromArray([...lessons])!, { seatIdx })
    else if (mgrClassRoom.hasStudentReady() && this.findAdv.visible) {
      const hurry = () => watch(ADVERT.hurry)
      mgrAlert.alertAdvDialog(text('panelClassRoom.4'), undefined, hurry, text('panelClassRoom.5'))
    } else mgrAlert.alertDialog(text('panelClassRoom.6'))
  }

  // ---- other buttons

  on_click_buttonFind(): void {
    if (this.findAdv.visible) watch(ADVERT.hurry)
    else mgrAlert.alertDialog(text('panelClassRoom.3'))
  }
  on_click_buttonAdvTomberil(): void {
    watch(ADVERT.summon, { roleId: TOMBERIL })
  }
  on_click_buttonTomberil(): void {
    mgrStatistics.statisCommonEvent(2559)
    PanelClassRoleGet.openPanel()
  }
  on_click_buttonGraduation(): void {
    mgrStatistics.statisCommonEvent(2530)
    mgrAlert.openPanelLoading('PanelSchoolYearbook')
  }
  on_click_buttonEgg(): void {
    mgrStatistics.statisCommonEvent(2561)
    mgrAlert.openPanelLoading('PanelClassColorEggs')
  }
  on_click_buttonOutside(): void {
    if (this.refuses()) return
    mgrStatistics.statisCommonEvent(2534)
    mgrAlert.openPanelLoading('PanelClassOutSide', {}, (ok) => ok && this.makeWay())
  }
  on_click_buttonClose(): void {
    if (!this.refuses()) this.wayHome!.leave(this)
  }

  // ---- the scribbles on the blackboard

  private checkColorEgg(): void {
    if (this.spineHeibanca || !mgrColorEgg.isEnable(ColorEggId.CLEAR_TUYA)) return
    this.spineHeibanca = this.nodeEraser.addChild(new SpineNode(SPINE_DB_ID.cj_heibanca))
    this.spineHeibanca.playDefaultAnim()
  }

  on_click_buttonHeiBanCa1(): void {
    const eraser = this.spineHeibanca
    if (!eraser) return
    this.buttonHeiBanCa1.interactable = this.buttonHeiBanCa2.interactable = false
    mgrSound.playSound(SoundId.TOWEL)
    eraser.play('idle2', false)
    eraser.setStopListener(this, () => {
      TweenUtil.tween(eraser).to(0.3, TweenUtil.PROP.ALPHA0).start()
      mgrAlert.alertColorEggTip(ColorEggGroup.CLASS)
    })
    DataManagerHub.mGoal.commit(GameGoalAction.EGG_CLEAR_TUYA, 1)
  }
  on_click_buttonHeiBanCa2(): void {
    this.on_click_buttonHeiBanCa1()
  }

  override dispose(): void {
    this.stopProcMsg()
    this.spineHeibanca?.clearAllListener()
    this.seats?.dispose()
    this.classTip?.dispose()
    endGuides('ENTER_CLASS_ROOM')
    mgrGuide.unregisterGuideNode('PanelClassRoom.buttonStudent')
    mgrStatistics.statisOnStageEnd(STAGE)
    super.dispose()
    this.wayHome?.take()
  }
}
