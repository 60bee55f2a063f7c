/*
 * Draws sums for a student's homework and puts one at each of the three places for the player to
 * mark. Unlike the sheet for the player's own sums, it passes no answer along.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { withScene } from '../../../ui/views/withScene'
import { ClassStageMathItem, MATH_PREFABS } from '../lessons/ClassStageMathItem'
import { drawSums } from '../lessons/homework'
import { TEACHER_NODES, TeacherStage } from './TeacherStage'
import { MATH_NODES } from './workNodes'

/** A student's three sums. */
export class PanelClassTeacherMathStage extends withScene(TeacherStage, 'res/ui/PanelClassTeacherMathStage.json', {
  ...TEACHER_NODES,
  ...MATH_NODES,
}) {
  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(MATH_PREFABS)
  }

  protected override showHomework(): boolean {
    const places = [this.nodeTest1, this.nodeTest2, this.nodeTest3]
    this.work = drawSums().map((stageId, i) => ClassStageMathItem.at(places[i]!, { stageId, bTeacher: true }))
    // With fewer than three sums drawn, the stage does not start its round.
    return this.work.length === places.length
  }
}
