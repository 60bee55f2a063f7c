/*
 * Shows the player's sums with the answers given and compares each answer with the correctScore in
 * the table. stageIds and answers run side by side: the same index means the same sum in both.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { db } from '../../../data/config/db'
import { withScene } from '../../../ui/views/withScene'
import { ClassStageMathItem, MATH_PREFABS } from '../lessons/ClassStageMathItem'
import { pointsFor } from '../lessons/homework'
import { SHEET_NODES } from './MarkingSheet'
import { StudentResult } from './StudentResult'
import { MATH_NODES } from './workNodes'

/** The player's sums are marked. */
export class PanelClassStudenMathStageResult extends withScene(
  StudentResult,
  'res/ui/PanelClassStudenMathStageResult.json',
  { ...SHEET_NODES, ...MATH_NODES },
) {
  declare context: { seatIdx: number; stageIds: number[]; answers: number[] }

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(MATH_PREFABS)
  }

  protected override showHomework(): boolean {
    const { stageIds, answers } = this.context
    const places = [this.nodeTest1, this.nodeTest2, this.nodeTest3]
    this.work = stageIds.map((stageId, i) =>
      ClassStageMathItem.at(places[i]!, { stageId, bTeacher: true, answer: answers[i] }),
    )
    // Two sums give false, and buildUi goes no further. Those already made are in work, so dispose
    // still reaches them.
    return stageIds.length === places.length
  }

  protected override judge(): number[] {
    const { stageIds, answers } = this.context
    // Only the exact number counts: for a correctScore of 7, an answer of 7 passes true and 8
    // passes false. A missing row gives undefined, which equals no number.
    return stageIds.map((stageId, i) => pointsFor(db.get_class_math_stage_db(stageId)?.correctScore === answers[i]))
  }
}
