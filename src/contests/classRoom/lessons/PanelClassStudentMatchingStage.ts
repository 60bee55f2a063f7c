/*
 * Sets three random pairs as homework, lets the player join them on a ClassStageMatchingItem and
 * hands the board in to be marked. setHomework creates the item and locks the finish button; the
 * item calls fOnFinish when its last line is fixed, which pops the button in and then unlocks it.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { mgrI18n } from '../../../core/texts/mgrI18n'
import { withScene } from '../../../ui/views/withScene'
import { popIn } from '../school'
import { ClassStageMatchingItem, MATCHING_PREFAB } from './ClassStageMatchingItem'
import { drawPairs } from './homework'
import { LESSON_NODES, StudentLesson } from './StudentLesson'

/** Three pairs are to be joined. */
export class PanelClassStudentMatchingStage extends withScene(
  StudentLesson,
  'res/ui/PanelClassStudentMatchingStage.json',
  {
    ...LESSON_NODES,
    cc_nodeTests: 'Sprite',
    cc_buttonFinished: 'UIButton',
  },
) {
  item: ClassStageMatchingItem | undefined
  private matchingIds: number[] = []

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(MATCHING_PREFAB)
  }

  protected override setHomework(): void {
    const { group, matchingIds } = drawPairs()
    const submit = this.buttonFinished
    this.matchingIds = matchingIds
    this.labelTip.text = mgrI18n.getText(`panelClassStudentMatchingStage.${group}`)
    submit.interactable = false
    const fOnFinish = () => popIn(submit.owner, 0, () => (submit.interactable = true))
    this.item = ClassStageMatchingItem.at(this.nodeTests, { matchingIds, fOnFinish })
    this.item.fadeIn()
  }

  on_click_buttonFinished(): void {
    // The board adds leftDatas, rightDatas and `result` to the ids. It exists by now, because the
    // button is unlocked through fOnFinish, and that needs a board with its right column joined.
    this.handIn('PanelClassStudenMatchingStageResult', { matchingIds: this.matchingIds, ...this.item!.board! })
  }

  override dispose(): void {
    this.item?.dispose()
    super.dispose()
  }
}
