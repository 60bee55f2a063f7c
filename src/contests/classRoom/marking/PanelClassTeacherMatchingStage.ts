/*
 * Makes up a student's matching homework for the player to mark: pairs are drawn, laid out and
 * joined by guessed lines. The guesses are not judged here; the stamps decide.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { withScene } from '../../../ui/views/withScene'
import { ClassStageMatchingItem, MATCHING_PREFAB } from '../lessons/ClassStageMatchingItem'
import { drawPairs, guessPairs, layOut } from '../lessons/homework'
import { TEACHER_NODES, TeacherStage } from './TeacherStage'
import { MATCHING_NODES } from './workNodes'

/** A student's three lines. */
export class PanelClassTeacherMatchingStage extends withScene(
  TeacherStage,
  'res/ui/PanelClassTeacherMatchingStage.json',
  { ...TEACHER_NODES, ...MATCHING_NODES },
) {
  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(MATCHING_PREFAB)
  }

  protected override showHomework(): boolean {
    const board = layOut(drawPairs().matchingIds)
    // Without a board, work stays empty and the false below stops buildUi.
    if (board) this.work = [ClassStageMatchingItem.at(this.nodeTest, { ...guessPairs(board), bTeacher: true })]
    return !!board
  }
}
