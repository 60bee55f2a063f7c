import { GameGoalAction } from '../../src/data/ids/GameGoalAction'
import { GoalAction } from '../../src/data/ids/GoalAction'
import { JumpTarget } from '../../src/data/ids/JumpTarget'
import type { TableSet } from '../../src/data/tables/index'

const [MAIN, DAILY] = [0, 8]
const ACTIONS: string[] = Object.values({ ...GoalAction, ...GameGoalAction })
/** What these are done with; a quest for anything else is never done. */
const TARGETS: Record<string, string[]> = {
  [GameGoalAction.PLAY_GAME]: ['linggan', 'laji', 'paishou', 'cztg'],
  [GameGoalAction.LEVEL_FINISH]: ['0'],
  [GameGoalAction.PVP_SUC]: ['1', '2', '3', '4', '5'],
  [GameGoalAction.PVP_ALWAYS_SUC]: ['1', '2', '3', '4', '5'],
  [GoalAction.LEVEL_UP]: ['role_level', 'cat'],
}
/** The buttons of the main screen at which the quest bar can point. */
const FINGERS = 'OUT IN SKINCARE MOHE DREAM WEITUO CAT_SHOP SZZ PVP SUIT'.split(' ').map((name) => `QUEST_GOTO_${name}`)

/** Every quest counts something that can be done; those of the story and of the day pay, and their way is known. */
export function checkQuests({ quest_db, goal_db, drop_db }: TableSet): string[] {
  return Object.values(quest_db).flatMap(({ id, type, goals, guideId = '', jump = 0, dropId = '' }) => {
    const rows = goals.map((goal) => goal_db[goal])
    const stray = rows.find((row) => row?.targetId && TARGETS[row.actionId]?.includes(row.targetId) === false)
    const faults = {
      'counts an action that the game does not know': rows.some((row) => !ACTIONS.includes(row?.actionId ?? '')),
      [`counts ${stray?.actionId} with "${stray?.targetId}", which does not exist`]: stray,
      'points at no button': type === MAIN && !FINGERS.includes(guideId),
      'jumps where the main screen knows no way': type === DAILY && (jump === JumpTarget.ROOM || jump > JumpTarget.SZZ),
      'pays nothing': (type === MAIN || type === DAILY) && !drop_db[dropId]?.items.length,
    }
    return Object.entries(faults).flatMap(([fault, isThere]) => (isThere ? [`quest ${id} ${fault}`] : []))
  })
}
