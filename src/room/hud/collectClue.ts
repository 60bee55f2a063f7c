import { GameGlobal } from '../../core/GameGlobal'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { UIHelper } from '../../ui/toolkit/UIHelper'

/** The player has found the clue of a colour egg: it hops to the middle of the screen and counts, once. */
export function collectClue(clue: UIButton, target: string): void {
  clue.interactable = false
  const middle = { x: GameGlobal.centerX, y: GameGlobal.centerY }
  UIHelper.playColorEgg(clue.owner, clue.owner.parent!.globalToLocal(middle))
  DataManagerHub.mGoal.commit(GameGoalAction.EGG_STEP, 1, target)
}
