/*
 * Holds what the homework panels share: it shows whose homework it is, starts the recording and
 * the stage statistics, and opens the marking panel with the finished work. buildUi comes first
 * and calls the subclass's setHomework; the subclass later calls handIn, while the close button
 * gives the lesson up.
 */
import type { ContextOf } from '../../../core/PanelName'
import type { Image } from '../../../engine/2d/Image'
import type { Label } from '../../../engine/2d/Label'
import { mgrSdk } from '../../../sdk/mgrSdk'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { PanelStyle } from '../../../ui/panels/PanelStyle'
import { STUDYING } from '../marking/outcome'
import { homeworkTitle, studentIn } from '../school'

type Result = 'PanelClassStudenStageResult' | 'PanelClassStudenMatchingStageResult' | 'PanelClassStudenMathStageResult'

/**
 * Subclasses spread this into their own node lists, which is where spriteRoleIcon and labelTitle,
 * only declared below, come from.
 */
export const LESSON_NODES = {
  cc_spriteRoleIcon: 'Image',
  cc_labelTitle: 'Label',
  cc_labelTip: 'Label',
  cc_buttonClose: 'UIButton',
} as const

/** A lesson in which the player does the homework of the student in a seat. */
export abstract class StudentLesson extends PanelBase {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: { seatIdx: number }
  declare readonly spriteRoleIcon: Image
  declare readonly labelTitle: Label

  protected abstract setHomework(): void

  override buildUi(): void {
    const student = studentIn(this.context.seatIdx)
    // An empty seat leaves the panel bare: no homework, no recording and no stage start.
    if (!student) return
    this.labelTitle.text = homeworkTitle(student)
    this.spriteRoleIcon.skin = student.iconUrl
    this.setHomework()
    mgrSdk.startRecordVideo()
    mgrStatistics.statisOnStageStart(STUDYING.stage)
  }

  /** The desk stays until the marking sheet covers it. */
  protected handIn<Key extends Result>(result: Key, work: Omit<ContextOf<Key>, 'seatIdx'>): void {
    const context = { ...work, seatIdx: this.context.seatIdx }
    // If the result panel does not open, the lesson stays with the work still in it.
    mgrAlert.openPanelLoading(result as Result, context as never, (ok) => ok && this.close())
  }

  on_click_buttonClose(): void {
    mgrSdk.stopRecordVideo()
    mgrStatistics.statisOnStageEnd(STUDYING.stage, 0, 1)
    this.close()
  }
}
