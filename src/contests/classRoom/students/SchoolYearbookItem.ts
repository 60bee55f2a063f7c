/*
 * Draws one student's row from her state and offers the step that moves her on: unlocking, sending
 * home, or coming to class. fillData says whom the cell shows, and refreshUi can then be repeated
 * at will, as it reads everything anew. The buttons change no state themselves; they open a dialog
 * or screen, or start a film whose result arrives by message.
 */
import { GameGlobal } from '../../../core/GameGlobal'
import { format } from '../../../core/texts/format'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { db } from '../../../data/config/db'
import type { JumpTarget } from '../../../data/ids/JumpTarget'
import { mgrAdv } from '../../../sdk/mgrAdv'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { mgrJumpPanel } from '../../../ui/panels/mgrJumpPanel'
import { mgrPanel } from '../../../ui/panels/mgrPanel'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'
import { ClassRoomRoleState } from '../ClassRoomRoleState'
import { mgrClassRoom } from '../mgrClassRoom'
import { ADVERT, watch } from '../school'

const { LOCKED, FREE, WAIT, STUDY, STAND } = ClassRoomRoleState
const PINK = '#c35488'
const BLUE = '#0581b5'
/**
 * Text key and colour for each state. FREE and WAIT look the same here and differ only in when the
 * study button shows and which film it starts.
 */
const STATES = {
  [LOCKED]: ['schoolYearbookItem.8', PINK],
  [FREE]: ['schoolYearbookItem.9', BLUE],
  [WAIT]: ['schoolYearbookItem.9', BLUE],
  [STUDY]: ['schoolYearbookItem.10', BLUE],
  [STAND]: ['schoolYearbookItem.4', PINK],
} as const
/** By role. */
const UNLOCK_EVENTS: Record<number, number> = { 1: 2531, 3: 2532, 4: 2533 }

/** One student in the yearbook. */
export class SchoolYearbookItem extends withScene(UIView, 'res/prefab/schoolYearbookItem.json', {
  cc_imageIcon: 'Image',
  cc_imageLevel: 'Image',
  cc_spriteNotUnlock: 'Image',
  cc_labelName: 'Label',
  cc_labelState: 'Label',
  cc_buttonUnlock: 'UIButton',
  cc_buttonAdvFinishStand: 'UIButton',
  cc_buttonAdvStudy: 'UIButton',
}) {
  private roleId = 0

  override onCreateComplete(): void {
    UIHelper.playFadein(this.resNode)
  }

  fillData(roleId: number): void {
    this.roleId = roleId
    // The student is stored first, so a cell that loads late draws the one it was given last.
    this.callIfLoaded(() => this.refreshUi())
  }

  refreshUi(): void {
    // A cell that is not ready, or has no student yet, is passed over; the yearbook can therefore
    // redraw its cells at any time.
    const row = this.callable && db.get_class_room_role_db(this.roleId)
    if (!row) return
    const state = mgrClassRoom.getRoleState(row.id)
    const level = db.get_class_room_level_db(mgrClassRoom.getRoleLevel(row.id))
    this.imageIcon.skin = row.iconUrl
    this.imageIcon.gray = this.spriteNotUnlock.visible = state === LOCKED
    // The badge appears only for a level whose row has an icon, though the picture itself is the
    // texture.
    this.imageLevel.skin = level?.icon && level.texture
    this.labelName.text = mgrI18n.getText(row.tlite2)
    this.labelState.text = mgrI18n.getText(STATES[state][0])
    this.labelState.color = STATES[state][1]
    this.buttonUnlock.owner.visible = state === LOCKED
    this.buttonAdvFinishStand.owner.visible = state === STAND
    // A waiting student can be hurried whether or not a film is ready; a free one is offered only
    // while the summon film is active.
    this.buttonAdvStudy.owner.visible = state === WAIT || (state === FREE && mgrAdv.checkActive(ADVERT.summon))
  }

  on_click_buttonUnlock(): void {
    // Held fast for the dialog: by the time it is answered, the cell may show another student.
    const { roleId } = this
    // Sends 0 for the click and 1 for the confirmed jump, so role 3 reports 2532 twice. Roles
    // without an entry report nothing.
    const count = (confirmed: number): void => {
      if (UNLOCK_EVENTS[roleId]) mgrStatistics.statisCommonEvent(UNLOCK_EVENTS[roleId], confirmed)
    }
    count(0)
    // She may have been unlocked since the last redraw; then her screen opens, for looking only.
    if (mgrClassRoom.isUnlocked(roleId))
      return mgrAlert.openPanelLoading('PanelClassReward', { roleId, bFromBook: true })
    const row = db.get_class_room_role_db(roleId)!
    const quest = db.get_quest_db(row.unlockQuestId!)
    // A quest that leads nowhere gets no dialog.
    if (!quest?.jump) return
    const need = format(mgrI18n.getText('schoolYearbookItem.1'), mgrI18n.getText(row.tlite2))
    const go = (): void => {
      count(1)
      jumpTo(quest.jump as JumpTarget)
    }
    const desc = `${need}\n${mgrI18n.getText(quest.tlite ?? '')}`
    mgrAlert.alertDialog(desc, undefined, go, GameGlobal.EMPTY_FUN)
  }

  on_click_buttonAdvFinishStand(): void {
    watch(ADVERT.sendHome, { roleId: this.roleId })
  }

  on_click_buttonAdvStudy(): void {
    // Read again, because the state may have changed since the button was drawn. The hurry film
    // names no student, so roleOf gives 0 for it.
    const state = mgrClassRoom.getRoleState(this.roleId)
    if (state === WAIT) watch(ADVERT.hurry)
    else if (state === FREE) watch(ADVERT.summon, { roleId: this.roleId })
  }
}

/** The main screen knows the ways; after a jump into the class room it is not there. */
function jumpTo(target: JumpTarget): void {
  // The message also closes the yearbook, which listens for it.
  if (mgrPanel.findViewByName('PanelMain')) GameGlobal.sendMsg('JUMP_PANEL', target)
  else mgrJumpPanel.jumpTo(target)
}
