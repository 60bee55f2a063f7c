/*
 * Shows the player's finished matching board and gives its lines their points. Both the picture
 * and the marks come from the same context, which is the board itself plus the matchingIds.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { withScene } from '../../../ui/views/withScene'
import { ClassStageMatchingItem, MATCHING_PREFAB } from '../lessons/ClassStageMatchingItem'
import { pointsForLines, type MatchingBoard } from '../lessons/homework'
import { SHEET_NODES } from './MarkingSheet'
import { STUDYING } from './outcome'
import { StudentResult } from './StudentResult'
import { MATCHING_NODES } from './workNodes'

/** The player's lines are marked where they end. */
export class PanelClassStudenMatchingStageResult extends withScene(
  StudentResult,
  'res/ui/PanelClassStudenMatchingStageResult.json',
  { ...SHEET_NODES, ...MATCHING_NODES },
) {
  declare context: { seatIdx: number; matchingIds: number[] } & MatchingBoard
  /**
   * Replaces the ending of StudentResult: counted alike, but without the offer to share.
   */
  protected override readonly ending = { counted: STUDYING, offersShare: false }

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(MATCHING_PREFAB)
  }

  protected override showHomework(): boolean {
    this.work = [ClassStageMatchingItem.at(this.nodeTest, { ...this.context, bTeacher: true })]
    // The board comes ready with the context, so nothing has to be looked up that could be
    // missing.
    return true
  }

  protected override judge(): number[] {
    // Asked anew for each item, so the order of the points must be the same every time.
    return pointsForLines(this.context.matchingIds, this.context)
  }
}
