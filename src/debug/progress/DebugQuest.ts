/*
 * Lists all quests and runs debug actions on the selected one. A tap stores the id and shows its
 * state; the quest buttons go through ifAccepted, which stops at a quest that mQuest does not
 * hold. Progress is made by committing the quest's goals to mGoal.
 */
import { Tools } from '../../core/util/Tools'
import { db } from '../../data/config/db'
import { QuestState } from '../../data/ids/QuestState'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { DebugBase } from '../kit/DebugBase'
import { DebugUI } from '../kit/DebugUI'
import { showTip } from '../kit/showTip'
import type { TextList } from '../kit/TextList'

const titleOf = (id: string) => `[${id}]:[${db.get_quest_db(id)?.name ?? ''}]`

function infoOf(id: string): string {
  const { mQuest } = DataManagerHub
  if (!mQuest.query(id)) return `${titleOf(id)} - [empty][empty]`
  // Turns the state's value back into its key in QuestState; the assertion needs each state that
  // getState returns to be listed there.
  const [state] = Object.entries(QuestState).find(([, value]) => value === mQuest.getState(id))!
  return `${titleOf(id)} - [${state}][${mQuest.getCurValue(id)}/${mQuest.getDbValue(id)}]`
}

/** Drives quests and their goals. */
export class DebugQuest extends DebugBase {
  override resourceName = 'DebugQuest'
  curSelectQuest = ''
  quests!: TextList<string>
  readonly info = DebugUI.create_label(100, 20, 460)
  readonly count = DebugUI.create_input('1', 10, 820)

  override buildUi(): void {
    const ids = Object.keys(db.get_quest_db_map() ?? {})
    const onTap = (id: string) => (this.info.text = infoOf((this.curSelectQuest = id)))
    this.quests = this.addList({ x: 10, y: 100, width: 400, height: 700, text: titleOf, onTap })
    this.quests.show(ids)
    this.add(this.info)
    this.add(this.count)
    const { mQuest } = DataManagerHub
    this.addButtons(100, 820, {
      做任务: this.ifAccepted((id) => {
        const count = Tools.safeParseInt(this.count.text, 0)
        if (count) commitGoals(id, () => count)
      }),
      // A quest that is not in progress reports a rest of -1, which would lower the goals of others.
      直接完成: this.ifAccepted((id) => commitGoals(id, (index) => Math.max(0, mQuest.getDeltaValue(id, index)))),
      提交任务: this.ifAccepted((id) => {
        // A missing reward list and an empty one both show this tip.
        if (!mQuest.commit(id)?.length) showTip(`没有奖励或者任务失败[${id}]`)
      }),
      取消任务: this.ifAccepted((id) => {
        mQuest.cancel(id)
        showTip(`取消成功[${id}]`)
      }),
    })
    this.addButtons(100, 880, { 打印状态: () => ids.forEach((id) => console.log(infoOf(id))) })
  }

  /**
   * Reads the selection when the button is pressed, not when it is built, and refreshes the label
   * after the action.
   */
  private ifAccepted(action: (id: string) => void): () => void {
    return () => {
      const id = this.curSelectQuest
      if (!DataManagerHub.mQuest.query(id)) return showTip(`未接此任务[${id}]`)
      action(id)
      this.info.text = infoOf(id)
    }
  }
}

/**
 * The commit names a goal's action and target, not the quest. Counts are asked for one by one
 * between commits, so a later goal's rest already includes what the earlier commits changed. With
 * rests of 3 and 0, the first goal gets 3 and the second is skipped.
 */
function commitGoals(questId: string, countOf: (goalIndex: number) => number): void {
  for (const [index, goalId] of (db.get_quest_db(questId)?.goals ?? []).entries()) {
    const goal = db.get_goal_db(goalId)
    const count = countOf(index)
    if (!goal || !count) continue
    DataManagerHub.mGoal.commit(goal.actionId, count, goal.targetId)
    showTip(`完成目标[${goalId}][${count}]次.`)
  }
}
