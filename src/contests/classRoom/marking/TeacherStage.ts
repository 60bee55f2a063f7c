/*
 * Lets the player stamp each item and then replace the resulting score once. It fills in the round
 * of MarkingSheet: onItemShown unlocks the stamps, onStamp turns the click into points and calls
 * mark, and finish brings the button for the change. A new score comes back from the slider to
 * rescore, which rates again, so the sure button ends the lesson with the latest rating. The
 * recording begun in onStart is stopped by endLesson or by the close button.
 */
import { GameGoalAction } from '../../../data/ids/GameGoalAction'
import { DataManagerHub } from '../../../data/progress/DataManagerHub'
import { mgrGuide } from '../../../meta/guide/mgrGuide'
import { InstOrBanner } from '../../../sdk/InstOrBanner'
import { mgrSdk } from '../../../sdk/mgrSdk'
import { mgrStatistics } from '../../../sdk/mgrStatistics'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { withScene } from '../../../ui/views/withScene'
import { pointsFor } from '../lessons/homework'
import { endGuides, popIn } from '../school'
import { MarkingSheet, SHEET_NODES, swell } from './MarkingSheet'
import type { MarkRow } from './MarkRow'
import { TEACHING } from './outcome'

export const TEACHER_NODES = {
  ...SHEET_NODES,
  cc_labelScoreChange: 'Label',
  cc_nodeLayoutBtns: 'UIHVLayout',
  cc_buttonChange: 'UIButton',
  cc_buttonClose: 'UIButton',
} as const

/** All three scenes have the teacher's nodes; each panel names its own. */
const ANY_STAGE = 'res/ui/PanelClassTeacherMathStage.json'
const { tween, PROP } = TweenUtil
/** From the score's place to where the slider showed its number. */
const SLIDER_SCORE = { x: 192, y: -372 }
/** Seconds for which a student's joy or grief is left alone before she asks again. */
const ASKS_AGAIN = 1

/** The player marks a student's homework; her stamps alone make the score, which she may change once. */
export abstract class TeacherStage extends withScene(MarkingSheet, ANY_STAGE, TEACHER_NODES) {
  protected override readonly ending = { counted: TEACHING, offersShare: true }
  protected override readonly plainButton = 'panelClassTeacherMatchingStage.1'
  protected override adverts = new InstOrBanner('enter_teacher_stage', 'banner_teacher_stage')

  protected override onStart(): void {
    this.ask()
    mgrSdk.startRecordVideo()
    mgrStatistics.statisOnStageStart(TEACHING.stage)
  }

  /**
   * A method and not a closure, so that unschedule gets the same function that was scheduled.
   */
  private ask(): void {
    this.say('classTalk.1')
  }

  protected override onItemShown(row: MarkRow): void {
    row.letPlayerStamp()
    // onStart has asked for the first item already; later ones wait until the student has reacted
    // to the last mark.
    if (this.points.length) this.scheduleOnce(ASKS_AGAIN, this.ask)
    mgrGuide.dispatchGuide('PANEL_TEACHER_STAGE_IDLE')
  }

  protected override onStamp(isRight: boolean): void {
    // After a quick stamp the waiting question would otherwise cover the student's reaction.
    this.unschedule(this.ask)
    mgrGuide.sendMsgKey('PANEL_TEACHER_STAGE_CLICK')
    // Has to come before mark, while the length is still the index of the stamped item: 2552 for
    // the first, 2554 for the third.
    mgrStatistics.statisCommonEvent(2552 + this.points.length)
    this.mark(pointsFor(isRight))
  }

  protected override finish(): void {
    super.finish()
    this.buttonChange.interactable = false
    this.buttonChange.owner.visible = true
    // Laid out at their full size, before they grow.
    this.buttonSure.owner.scale(1)
    this.nodeLayoutBtns.updateLayout(0, true)
    // Back to nothing, for the growth that super.finish() has begun.
    this.buttonSure.owner.scale(0)
    popIn(this.buttonChange.owner, 0, () => (this.buttonChange.interactable = true))
  }

  on_click_buttonChange(): void {
    mgrStatistics.statisCommonEvent(2540)
    mgrAlert.openPanelLoading('PanelClassTeacherChangeScore', {
      score: this.score,
      fOnChange: (score) => this.rescore(score),
    })
  }

  private rescore(score: number): void {
    // The slider is a panel of its own and may report after this stage has gone.
    if (this.isDisposed) return
    // With the button hidden, the score cannot be changed a second time.
    this.buttonChange.owner.visible = false
    this.nodeLayoutBtns.updateLayout(0.2, true)
    const text = String(score)
    // The old number shrinks away and stays small; from here on labelScoreChange shows the score,
    // flying in from the slider's place.
    tween(this.labelScore, true).to(0.3, PROP.SCALE0).set({ text }).start()
    Object.assign(this.labelScoreChange, SLIDER_SCORE, { text, visible: true })
    tween(this.labelScoreChange)
      .to(0.4, { x: this.labelScore.x, y: this.labelScore.y })
      .then(swell(this.labelScoreChange, 1.3))
      .start()
    this.rate(score)
  }

  override on_click_buttonSure(): void {
    // Counts only a lesson ended with the sure button, not one left by the close button.
    DataManagerHub.mGoal.commit(GameGoalAction.CLASS_TEACHER, 1)
    super.on_click_buttonSure()
  }

  /**
   * Leaves without endLesson, so there is no pay and the student keeps her seat.
   */
  on_click_buttonClose(): void {
    mgrSdk.stopRecordVideo()
    mgrStatistics.statisOnStageEnd(TEACHING.stage, 0, 1)
    this.close()
  }

  override dispose(): void {
    endGuides('PANEL_TEACHER_STAGE_IDLE')
    super.dispose()
  }
}
