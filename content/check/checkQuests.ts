import { GameGoalAction } from '../../src/data/ids/GameGoalAction'
import { GoalAction } from '../../src/data/ids/GoalAction'
import { JumpTarget } from '../../src/data/ids/JumpTarget'
import type { TableSet } from '../../src/data/tables/index'

const [MAIN, DAILY] = [0, 8]
const ACTIONS: string[] = Object.values({ ...GoalAction, ...GameGoalAction })
/** The buttons of the main screen at which the quest bar can point. */
const FINGERS = 'OUT IN SKINCARE MOHE DREAM WEITUO CAT_SHOP SZZ PVP SUIT'.split(' ').map((name) => `QUEST_GOTO_${name}`)

/** Every quest counts something that can be done; those of the story and of the day pay, and their way is known. */
export function checkQuests({ quest_db, goal_db, drop_db }: TableSet): string[] {
  return Object.values(quest_db).flatMap(({ id, type, goals, guideId = '', jump = 0, dropId = '' }) => {
    const faults = {
      'counts an action that the game does not know': goals.some(
        (goal) => !ACTIONS.includes(goal_db[goal]?.actionId ?? ''),
      ),
      'points at no button': type === MAIN && !FINGERS.includes(guideId),
      'jumps where the main screen knows no way': type === DAILY && (jump === JumpTarget.ROOM || jump > JumpTarget.SZZ),
      'pays nothing': (type === MAIN || type === DAILY) && !drop_db[dropId]?.items.length,
    }
    return Object.entries(faults).flatMap(([fault, isThere]) => (isThere ? [`quest ${id} ${fault}`] : []))
  })
}
