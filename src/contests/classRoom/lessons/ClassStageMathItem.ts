/*
 * Builds a picture sum from a row of the stage table and either shows it answered or offers three
 * numbers on buttons. Creation fills the two heaps with icons and draws the numbers in random
 * order into `answers`, whose indexes match the buttons. A press locks the buttons, marks the
 * number right or wrong, flies it into the sum and only then reports it through fOnSelectAnswer.
 * setVisible and fadeIn go through callIfLoaded, as they touch nodes of the loaded scene.
 */
import { mgrSound } from '../../../core/mgrSound'
import { MathUtil } from '../../../core/util/MathUtil'
import { db } from '../../../data/config/db'
import type { Label } from '../../../engine/2d/Label'
import type { Node } from '../../../engine/2d/Node'
import { SoundId } from '../../../data/ids/SoundId'
import type { UIButton } from '../../../script/extensions/component/UIButton'
import { UIHVLayout } from '../../../script/extensions/component/UIHVLayout'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'
import { popIn } from '../school'
import { ClassStageMathIconItem } from './ClassStageMathIconItem'
import { drawAnswers } from './homework'

interface Context {
  stageId: number
  /** The sum is shown answered: with `answer`, or with a guess. */
  bTeacher?: boolean
  /**
   * Tested with `??`, so 0 counts as an answer; only null or undefined leads to a guess from
   * displayScores.
   */
  answer?: number | undefined
  /** How far below the sum its three numbers stand. */
  answersY?: number
  fOnSelectAnswer?(value: number): void
}

export const MATH_PREFABS = ['res/prefab/ClassStageMathItem.json', 'res/prefab/ClassStageMathIconItem.json']
const { tween, PROP } = TweenUtil
const IN_A_ROW = 3
const MOST_ICONS = 8

/** A sum of pictures, and three numbers to choose from. */
export class ClassStageMathItem extends withScene(UIView, 'res/prefab/ClassStageMathItem.json', {
  cc_nodeBox: 'Sprite',
  cc_nodeItemAll1: 'Sprite',
  cc_nodeItemAll2: 'Sprite',
  cc_imageOperate: 'Image',
  cc_imageNoAnswer: 'Image',
  cc_labelEndAnswer: 'Label',
  cc_buttonAnswer1: 'UIButton',
  cc_buttonAnswer2: 'UIButton',
  cc_buttonAnswer3: 'UIButton',
}) {
  declare context: Context
  /** What the buttons say. */
  answers: number[] = []
  private readonly icons: ClassStageMathIconItem[] = []

  static at(parent: Node, context: Context): ClassStageMathItem {
    const item = new ClassStageMathItem(context)
    item.create()
    item.setParent(parent)
    return item
  }

  private get buttons(): UIButton[] {
    return [this.buttonAnswer1, this.buttonAnswer2, this.buttonAnswer3]
  }

  override onCreateComplete(): void {
    const { stageId, bTeacher = false, answer, answersY = 0 } = this.context
    const row = db.get_class_math_stage_db(stageId)
    // An unknown stageId hides the sum and leaves it without numbers or click handlers.
    this.nodeBox.visible = !!row
    if (!row) return
    this.answers = drawAnswers(row.displayScores)
    for (const [index, { owner }] of this.buttons.entries()) {
      owner.visible = !bTeacher
      owner.y = answersY
      ;(owner.getChildByName('answer') as Label).text = String(this.answers[index])
      UIHelper.addUIButtonClick(owner, () => this.select(index, row.correctScore))
    }
    this.count(this.nodeItemAll1, row.itemCount1, row.itemIcon1)
    this.count(this.nodeItemAll2, row.itemCount2, row.itemIcon2)
    this.imageOperate.skin = row.operateIcon
    if (bTeacher) this.showAnswer(answer ?? MathUtil.randomFromArray(row.displayScores)!)
  }

  private count(heap: Node, count: number, iconUrl: string): void {
    // With a count of 5, rows 0 and 1 show because 0 and 3 are below 5, and row 2 hides because 6
    // is not. Icons 0 to 2 then go into row 0, and 3 and 4 into row 1.
    for (const [index, row] of heap.children.entries()) row.visible = index * IN_A_ROW < count
    for (let index = 0; index < Math.min(count, MOST_ICONS); index++) {
      const row = heap.children[Math.floor(index / IN_A_ROW)]!.getComponent(UIHVLayout)!
      const icon = new ClassStageMathIconItem({ iconUrl })
      icon.create()
      // The icon has a prefab of its own and joins the row once that is loaded.
      icon.callIfLoaded(() => row.addChild(icon.node))
      this.icons.push(icon)
    }
  }

  private showAnswer(value: number): void {
    this.imageNoAnswer.visible = false
    this.labelEndAnswer.text = String(value)
  }

  setVisible(visible: boolean): void {
    this.callIfLoaded(() => (this.node.visible = visible))
  }

  fadeIn(): void {
    this.callIfLoaded(() => {
      tween(Object.assign(this.node, PROP.ALPHA0), true).to(0.3, PROP.ALPHA1).start()
      popIn(this.imageNoAnswer, 0.3)
      for (const [index, button] of this.buttons.entries()) {
        button.transition = 'NONE'
        popIn(button.owner, 0.6 + 0.2 * index)
      }
    })
  }

  private select(chosen: number, correct: number): void {
    const value = this.answers[chosen]!
    const { owner: pressed } = this.buttons[chosen]!
    pressed.getChildByName(value === correct ? 'correct' : 'wrong')!.visible = true
    mgrSound.playSound(value === correct ? SoundId.STEP_DONE : SoundId.PLUCK)
    for (const button of this.buttons) {
      // Without this a second press during the animation could report another answer.
      button.interactable = false
      tween(button.owner, true).to(0.3, PROP.SCALE0).hide().start()
    }
    // The number flies from its button to the end of the sum.
    const { x, y } = this.labelEndAnswer
    // The label's home was read above because `pos` overwrites it here; the tween brings the label
    // back there, and showAnswer then hides imageNoAnswer.
    this.labelEndAnswer.pos(pressed.x, pressed.y).text = String(value)
    tween(this.labelEndAnswer)
      .to(0.3, { x, y })
      .call(() => this.showAnswer(value))
      .set(PROP.SCALE1_2)
      .to(0.3, PROP.SCALE1)
      .call(() => this.context.fOnSelectAnswer?.(value))
      .start()
  }

  override dispose(): void {
    // The list also reaches icons that are still loading and so hang in no row yet.
    for (const icon of this.icons) icon.dispose()
    super.dispose()
  }
}
