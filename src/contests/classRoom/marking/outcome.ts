/*
 * Settles a finished lesson: it stores a pass, counts the result, notes the pay and then takes one
 * of three ways by the rating. Praise leads through the reward panel, a plain pass closes the
 * sheet at once, and a student sent out waits for the corridor. The pay is noted before any of
 * these ways begins and handed out at its end.
 */
import { GameGlobal } from '../../../core/GameGlobal'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { DataManagerHub } from '../../../data/progress/DataManagerHub'
import { owed } from '../../../data/progress/owed'
import { mgrRole } from '../../../data/role/mgrRole'
import { mgrSdk } from '../../../sdk/mgrSdk'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { mgrClassRoom } from '../mgrClassRoom'
import { TOMBERIL } from '../school'
import { PanelClassRoleGet } from '../students/PanelClassRoleGet'

/**
 * The numbers rise with the result, since the code compares them with > and >=.
 */
export const Rating = { SENT_OUT: 1, PASSED: 2, PRAISED: 3 } as const

/** The numbers under which a kind of lesson is counted. */
export const STUDYING = { stage: 13102, failed: 2536, passed: 2537 }
export const TEACHING = { stage: 13101, failed: 2538, passed: 2539 }

export interface Ending {
  seatIdx: number
  roleId: number
  rating: number
  counted: typeof STUDYING
  offersShare: boolean
  /** The marking sheet is no longer needed. */
  closeSheet(): void
}

const DROP = '30'
const REASON = 999
const SHARE_PLACE = 11

/** Ends a lesson: the student goes where her rating sends her, and the player gets her pay. */
export function endLesson({ seatIdx, roleId, rating, counted, offersShare, closeSheet }: Ending): void {
  const passed = rating >= Rating.PASSED
  // Stored before any panel is loaded, so the pass does not depend on one opening.
  if (passed) mgrClassRoom.setStudentPassed(seatIdx)
  mgrStatistics.statisOnStageEnd(counted.stage, passed ? 1 : 0)
  mgrStatistics.statisCommonEvent(passed ? counted.passed : counted.failed)
  const debt = owed.note(DataManagerHub.mDrop.makeDrop(DROP), REASON)
  const pay = (): void => {
    // The items are announced only if pay() says that this call paid them.
    if (debt.pay()) mgrAlert.alertItems([...debt.items])
  }
  const leaveHappy = (): void => {
    pay()
    GameGlobal.sendMsg('STUDENT_HAPPY_TO_OUTSIDE', { seatIdx })
  }

  if (rating >= Rating.PRAISED) {
    const fOnRewardEnd = (): void => {
      // Praise for this student also opens her panel as a reward, as long as her contract is not
      // unlocked.
      if (roleId === TOMBERIL && !mgrRole.isContractUnlock(TOMBERIL))
        PanelClassRoleGet.openPanel(null, { bReward: true })
      leaveHappy()
    }
    mgrAlert.openPanelLoading('PanelClassReward', { roleId, fOnRewardEnd }, (ok) => {
      closeSheet()
      // Without the reward panel nobody would call fOnRewardEnd, so the pay and the farewell
      // happen here.
      if (!ok) leaveHappy()
    })
  } else if (passed) {
    closeSheet()
    leaveHappy()
  } else {
    // The class room stays until the corridor is there to take its place.
    mgrAlert.openPanelLoading('PanelClassOutSide', { crySeatIdx: seatIdx }, (ok) => {
      closeSheet()
      pay()
      // Without the corridor nobody is there to act on the message, so she is moved to her
      // standing place directly.
      if (ok) GameGlobal.sendMsg('STUDENT_CRY_TO_OUTSIDE', { seatIdx })
      else mgrClassRoom.setStudentStand(seatIdx)
    })
  }

  // Runs at once, without waiting for the panels opened above.
  mgrSdk.stopRecordVideo()
  if (!offersShare || !mgrSdk.isVideoShareable) return
  const [desc, descWithoutShare] = ['classTalk.14', 'classTalk.15'].map((key) => mgrI18n.getText(key))
  mgrAlert.openPanelLoading('PanelShare', { shareIdx: SHARE_PLACE, desc, descWithoutShare })
}
