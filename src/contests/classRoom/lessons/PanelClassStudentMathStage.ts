/*
 * Asks the drawn sums one at a time and hands in the chosen numbers together with the ids of the
 * sums. The items are created at once and hidden; the length of `answers` tells which one is in
 * turn, so each number pushed moves askNext on to the next sum, and finally to the finish button.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { withScene } from '../../../ui/views/withScene'
import { ClassStageMathItem, MATH_PREFABS } from './ClassStageMathItem'
import { drawSums } from './homework'
import { LESSON_NODES, StudentLesson } from './StudentLesson'

/** Three sums, one after another. */
export class PanelClassStudentMathStage extends withScene(StudentLesson, 'res/ui/PanelClassStudentMathStage.json', {
  ...LESSON_NODES,
  cc_nodeTest1: 'Sprite',
  cc_nodeTest2: 'Sprite',
  cc_nodeTest3: 'Sprite',
  cc_nodeAnswers: 'Sprite',
  cc_buttonFinished: 'UIButton',
}) {
  items: ClassStageMathItem[] = []
  private readonly answers: number[] = []

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(MATH_PREFABS)
  }

  protected override setHomework(): void {
    const places = [this.nodeTest1, this.nodeTest2, this.nodeTest3]
    const fOnSelectAnswer = (value: number): void => {
      this.answers.push(value)
      this.askNext()
    }
    this.items = drawSums().map((stageId, index) => {
      const place = places[index]!
      // Turns the distance to nodeAnswers into the place's own scale: with y at 600 and 200 and a
      // scaleY of 0.8 the result is 500.
      const answersY = (this.nodeAnswers.y - place.y) / place.scaleY
      return ClassStageMathItem.at(place, { stageId, fOnSelectAnswer, answersY })
    })
    for (const item of this.items) item.setVisible(false)
    this.askNext()
  }

  private askNext(): void {
    const next = this.items[this.answers.length]
    next?.setVisible(true)
    next?.fadeIn()
    // If no sum could be drawn there is neither a next one nor an answer, and the button stays
    // hidden.
    this.buttonFinished.owner.visible = !next && this.answers.length > 0
  }

  on_click_buttonFinished(): void {
    const stageIds = this.items.map(({ context }) => context.stageId)
    this.handIn('PanelClassStudenMathStageResult', { stageIds, answers: this.answers })
  }

  override dispose(): void {
    for (const item of this.items) item.dispose()
    super.dispose()
  }
}
