import type {
  ClassMatchingItemRow,
  ClassMatchingRow,
  ClassMathStageRow,
  ClassRoomLevelRow,
  ClassRoomRoleRow,
  ClassRoomSeatRow,
  StudentStageOffsetRow,
  StudentStageRow,
  StudentStageScoreRow,
  TeacherStageRow,
} from '../../src/data/tables/classRoom'
import type { Keyed } from '../../src/data/tables/index'
import { PAIRS, PHOTOS, STUDENTS, matchingCard, photoPiece } from '../figures/school/roll'
import { readTexts } from '../texts/readTexts'
import { PART, PARTS } from './parts'
import { head, icon } from './paths'
import { CLASS_QUESTS } from './quests'
import { DOLLS } from './roles'
import { SETS } from './sets'

const texts = readTexts().en

/** The first visit to class meets those who need no invitation. */
const INVITED: Record<number, string> = Object.fromEntries([1, 3, 4, 8].map((id, i) => [id, CLASS_QUESTS[i]!]))

export const class_room_role_db: Keyed<ClassRoomRoleRow> = Object.fromEntries(
  STUDENTS.map(([spineId, contractIdx], i) => {
    const id = i + 1
    return [
      id,
      {
        id,
        unlockQuestId: INVITED[id] ?? '',
        contractIdx,
        spineId,
        iconUrl: head(DOLLS[contractIdx]!),
        name: texts.class_room_role_db2![id]!,
        description: `class_room_role_db4.${id}`,
        tlite2: `class_room_role_db2.${id}`,
        tlite3: `class_room_role_db3.${id}`,
      },
    ]
  }),
)

export const class_room_seat_db: Keyed<ClassRoomSeatRow> = {
  '0': { roleIds: [2, 1, 5, 8] },
  '1': { roleIds: [6, 3, 7, 11] },
  '2': { roleIds: [10, 4, 9] },
}

/** Dresses with sleeves, over which the armband needs more room. */
const SLEEVES = new Set(['sailor', 'school', 'robe', 'kimono', 'cape', 'hoodie', 'jacket', 'pyjamas', 'maid'])
const sleeved = SETS.filter(({ theme }) => SLEEVES.has(theme.silhouette)).map(({ theme }) => `${theme.id}_yifu`)
const sleevedParts = PARTS.filter(({ gid, viewList }) => gid === PART.dress && sleeved.includes(viewList![0]!))

export const class_room_level_db: Keyed<ClassRoomLevelRow> = Object.fromEntries(
  [0, 1, 2, 3, 4].map((id) => {
    const badge = Math.min(id, 3)
    return [
      id,
      {
        id,
        name: texts.class_room_level_db![id + 1]!,
        tlite: `class_room_level_db.${id + 1}`,
        texture: id ? `res/icon_class_level/badge_0${id}.png` : '',
        icon: id ? `res/icon_class_level/icon_0${badge}.png` : '',
        xbIcon: id ? `res/icon_class_level/icon_0${badge}.png` : '',
        wxModelId: id ? `duihui_0${badge}` : '',
        yxModelId: id ? `duihui_1${badge}` : '',
        yxPartIds: sleevedParts.map((part) => part.id),
        jzModelId: id ? 'jiangzhuang' : '',
      },
    ]
  }),
)

const numbers = PAIRS.map((_, i) => i)
/** Dolls from 1 on, their masters from 101, their magics from 201, and the dolls who hold them from 301. */
export const class_matching_item_db: Keyed<ClassMatchingItemRow> = Object.fromEntries(
  (['doll', 'master', 'magic', 'holder'] as const).flatMap((kind, hundreds) =>
    numbers.map((i) => [100 * hundreds + 1 + i, { icon: matchingCard(kind, i) }]),
  ),
)
export const class_matching_db: Keyed<ClassMatchingRow> = Object.fromEntries(
  numbers.flatMap((i): [number, ClassMatchingRow][] => [
    [1 + i, { id: 1 + i, gid: 1, itemId1: 1 + i, itemId2: 101 + i }],
    [101 + i, { id: 101 + i, gid: 2, itemId1: 201 + i, itemId2: 301 + i }],
  ]),
)

const SUMS = ['2+3', '4+4', '5-2', '1+6', '8-3', '3+3', '7-6', '2+7', '6-4', '5+5', '8-8', '4+7']
const COUNTED = ['lipstick', 'heart', 'star', 'crown', 'diamond', 'ticket']

export const class_math_stage_db: Keyed<ClassMathStageRow> = Object.fromEntries(
  SUMS.map((sum, i) => {
    const [left, right] = sum.split(/[+-]/).map(Number) as [number, number]
    const plus = sum.includes('+')
    const correctScore = plus ? left + right : left - right
    // Two near misses; nobody is asked about less than nothing.
    const wrong = correctScore > 0 ? [correctScore - 1, correctScore + 1] : [1, 2]
    return [
      i + 1,
      {
        id: i + 1,
        itemCount1: left,
        itemIcon1: icon(COUNTED[i % COUNTED.length]!),
        itemCount2: right,
        itemIcon2: icon(COUNTED[i % COUNTED.length]!),
        operateIcon: `res/ui/pnl_class_stage_math/icon_${plus ? 'add' : 'minus'}.png`,
        displayScores: [correctScore, ...wrong],
        correctScore,
      },
    ]
  }),
)

const pieces = (set: string) => ({
  pictureUrl1: photoPiece(set, 'yifu'),
  pictureUrl2: photoPiece(set, 'toufa'),
  pictureUrl3: photoPiece(set, 'toushi'),
})

export const student_stage_db: Keyed<StudentStageRow> = Object.fromEntries(
  PHOTOS.map(({ set }, i) => [
    i + 1,
    // Every piece fills the whole frame, so all of them belong to one place.
    { id: i + 1, ...pieces(set), picturePos1: [0, 0], picturePos2: [0, 0], picturePos3: [0, 0] },
  ]),
)

/** How far the pieces of a student's homework may lie off: she works neatly, in a hurry, or with her eyes shut. */
const SLIPS = [3, 36, 80]
export const teacher_stage_db: Keyed<TeacherStageRow> = Object.fromEntries(
  PHOTOS.flatMap(({ set }) => SLIPS.map((slip) => ({ set, slip }))).map(({ set, slip }, i) => [
    i + 1,
    { id: i + 1, ...pieces(set), pictureOffsetX: [slip, -slip], pictureOffsetY: [slip, -slip] },
  ]),
)

export const student_stage_offset_mapping_db: Keyed<StudentStageOffsetRow> = {
  '10': { score: 100 },
  '40': { score: 67 },
  '80': { score: 34 },
}

export const student_stage_score_mapping_db: StudentStageScoreRow[] = [
  { score: 0, rating: 1 },
  { score: 60, rating: 2 },
  // In the photo lesson this is a mean error of 20 px, half the width of a child's fingertip.
  { score: 80, rating: 3 },
]
