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
import { readTexts } from '../texts/readTexts'
import { PART, PARTS } from './parts'
import { head, icon } from './paths'
import { CLASS_QUESTS } from './quests'
import { DOLLS } from './roles'
import { SETS } from './sets'

const texts = readTexts().en

/** The students: figure, the doll that she is (by contract), and what is told about her. */
const STUDENTS: [figure: string, contract: number, about: string][] = [
  ['q_ilvaris', 0, 'Finds four-leaf clovers even in winter.'],
  ['q_quelvorn', 1, 'Builds rockets out of teapots.'],
  ['q_odrisca', 2, 'Wears a crown to the swimming pool.'],
  ['q_zolvenna', 3, 'Can hear flowers open.'],
  ['q_orvaldin', 4, 'Has never eaten anybody else’s rice cake. Never.'],
  ['q_nimbrel', 5, 'Has read the library twice.'],
  ['q_parvenne', 6, 'Is always on time. To the second.'],
  ['q_corvanthe86', 7, 'Paints rainbows on everything that holds still.'],
  ['q_ebrithebs', 8, 'Cries at every wedding, most of all at those of strangers.'],
  ['q_tomberil', 10, 'Brings tea for the whole class.'],
  ['q_kavendor', 9, 'Dances instead of walking.'],
]
/** The first visit to class meets those who need no invitation. */
const INVITED: Record<number, string> = Object.fromEntries([1, 3, 4, 8].map((id, i) => [id, CLASS_QUESTS[i]!]))

export const class_room_role_db: Keyed<ClassRoomRoleRow> = Object.fromEntries(
  STUDENTS.map(([spineId, contractIdx, description], i) => {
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
        description,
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
const SLEEVES = new Set(['sailor', 'school', 'robe', 'kimono', 'cape', 'hoodie', 'jacket', 'pyjamas'])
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
        xbIcon: `res/icon_class_level/icon_0${badge || 1}.png`,
        wxModelId: id ? `duihui_0${badge}` : '',
        yxModelId: id ? `duihui_1${badge}` : '',
        yxPartIds: sleevedParts.map((part) => part.id),
        jzModelId: id ? 'jiangzhuang' : '',
      },
    ]
  }),
)

/** Pictures of the matching lesson: dolls from 1 on, their masters from 101, their magics from 201. */
const PAIRS = 8
const MASTERS = [17, 18, 19, 20, 21, 22, 23, 12]
const MAGICS = ['heart', 'flame', 'moon', 'star', 'music', 'crown', 'lipstick', 'diamond']

const numbers = Array.from({ length: PAIRS }, (_, i) => i)
export const class_matching_item_db: Keyed<ClassMatchingItemRow> = Object.fromEntries(
  numbers.flatMap((i): [number, ClassMatchingItemRow][] => [
    [1 + i, { icon: head(DOLLS[i]!) }],
    [101 + i, { icon: head(MASTERS[i]!) }],
    [201 + i, { icon: icon(MAGICS[i]!) }],
  ]),
)
export const class_matching_db: Keyed<ClassMatchingRow> = Object.fromEntries(
  numbers.flatMap((i): [number, ClassMatchingRow][] => [
    [1 + i, { id: 1 + i, gid: 1, itemId1: 1 + i, itemId2: 101 + i }],
    [101 + i, { id: 101 + i, gid: 2, itemId1: 201 + i, itemId2: 1 + i }],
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

/** Long open hair would hide the dress when it is laid on it. */
const OPEN_HAIR = ['waves', 'loose', 'straight', 'curls', 'halfup']
/** Sets whose dress, hair and headwear are put together to a photo. */
const PHOTOS = SETS.filter(
  ({ theme }) => theme.pieces.includes('toushi') && theme.pieces.includes('toufa') && !OPEN_HAIR.includes(theme.hair),
).slice(0, 5)
const pieces = (id: string) => ({
  pictureUrl1: `res/class/${id}_yifu.webp`,
  pictureUrl2: `res/class/${id}_toufa.webp`,
  pictureUrl3: `res/class/${id}_toushi.webp`,
})

export const student_stage_db: Keyed<StudentStageRow> = Object.fromEntries(
  PHOTOS.map(({ theme }, i) => [
    i + 1,
    // Every piece fills the whole frame, so all of them belong to one place.
    { id: i + 1, ...pieces(theme.id), picturePos1: [0, 0], picturePos2: [0, 0], picturePos3: [0, 0] },
  ]),
)
export const teacher_stage_db: Keyed<TeacherStageRow> = Object.fromEntries(
  PHOTOS.map(({ theme }, i) => [
    i + 1,
    { id: i + 1, ...pieces(theme.id), pictureOffsetX: [60, -60], pictureOffsetY: [60, -60] },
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
  { score: 90, rating: 3 },
]
