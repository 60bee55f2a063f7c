/*
 * Holds the samples of the class panels. The lessons share one sample that uses seat 0, and
 * prepare makes sure that someone sits there before the panel opens.
 */
import { drawPairs, drawSums, guessPairs, layOut } from '../../contests/classRoom/lessons/homework'
import { mgrClassRoom } from '../../contests/classRoom/mgrClassRoom'
import type { Samples } from './Sample'

const over = 'PanelClassRoom'
const seat = { seatIdx: 0 }
/** The corridor's sample empties the seats. */
function prepare(): void {
  // A student who already has the seat keeps it when another lesson is opened.
  if (!mgrClassRoom.getSeatDatas()[0]) mgrClassRoom.randomStudent(0, true)
}
/**
 * Without the const assertion, over would widen to string and no longer fit a panel name.
 */
const lesson = { over, prepare, context: () => seat } as const

export default {
  PanelClassRoom: {},
  PanelClassOutSide: {
    bestAfter: 7,
    prepare() {
      // Two students are placed only when nobody stands there yet.
      if (mgrClassRoom.getStandDatas().length) return
      mgrClassRoom.setStudentStand(1)
      mgrClassRoom.setStudentStand(2)
    },
    context: () => ({ crySeatIdx: 0 }),
  },
  PanelClassReward: { over, context: () => ({ roleId: 10 }) },
  PanelSchoolYearbook: { over },
  PanelClassRoleDetail: { over, context: () => ({ roleId: 9 }) },
  PanelClassRoleGet: { over },
  PanelClassColorEggs: { over },
  PanelClassStudentStage: lesson,
  PanelClassStudentMatchingStage: lesson,
  PanelClassStudentMathStage: lesson,
  PanelClassTeacherStage: lesson,
  PanelClassTeacherMatchingStage: lesson,
  PanelClassTeacherMathStage: lesson,
  PanelClassTeacherChangeScore: { over: 'PanelClassTeacherMathStage', context: () => ({ score: 67 }) },
  PanelClassStudenStageResult: {
    over,
    prepare,
    context: () => ({
      ...seat,
      stageId: 2,
      photoPos: [
        [2, 4],
        [-10, 8],
        [50, -30],
      ],
    }),
  },
  PanelClassStudenMatchingStageResult: {
    over,
    prepare,
    // The ids are drawn once and used for both the layout and the guesses, so the result shows
    // guesses about the same pairs that it lists.
    context() {
      const { matchingIds } = drawPairs()
      return { ...seat, matchingIds, ...guessPairs(layOut(matchingIds)!) }
    },
  },
  PanelClassStudenMathStageResult: {
    over,
    prepare,
    context: () => ({ ...seat, stageIds: drawSums(), answers: [5, 8, 3] }),
  },
} satisfies Samples
