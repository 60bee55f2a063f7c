import { GameGoalAction as Do } from '../../src/data/ids/GameGoalAction'
import { GoalAction } from '../../src/data/ids/GoalAction'
import type { ColorEggRow, GoalRow, QuestRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'
import { readTexts } from '../texts/readTexts'
import { drop_db } from './drops'
import { CONTEST_PARTS } from './rewards'

const titles = readTexts().en

/** Where the go button of a quest leads. */
const JUMP = { skincare: 1, dream: 2, contest: 4, boxes: 5, inside: 6, ball: 9, class: 11, outside: 13, mirror: 14 }

export const goal_db: Keyed<GoalRow> = {
  // How many blind boxes were opened, for the statistics.
  OPEN_BOX: { actionId: Do.OPEN_BOX, value: 1, type: 'min' },
}

/** A goal belongs to one owner only, so each owner has its own, named after it. */
function goal(id: string, actionId: string, value: number, targetId = '', tlite?: string): string {
  if (goal_db[id]) throw new Error(`the id "${id}" is taken by another quest or goal`)
  goal_db[id] = { actionId, targetId, value, type: 'min', ...(tlite && { tlite }) }
  return id
}

type Present = [itemId: string, count: number]
function present(id: string, ...items: Present[]): string {
  drop_db[id] = { type: 1, items: items.map(([item, count]) => ({ id: item, rate: 10000, min: count, max: count })) }
  return id
}

const diamonds = (count: number): Present => ['1000', count]
const coins = (count: number): Present => ['1001', count]
const tickets = (count: number): Present => ['1010', count]

/** Brings tickets: soon she is asked for as many customers as she has on her first day, and she may fail some. */
const BEFORE_CUSTOMERS = '1002'

/**
 * The story of the first month: id, text, action, how often, with what, and the finger that helps. All count from the
 * first day. They stand in the order in which a player comes to them who watches no films, also when she plays for an
 * hour: what is given out by the day stands behind what she can reach by playing on. Ids stay for good. A new one would
 * count from nothing for who is in the middle of the story, so a new step takes that of one which asked for more.
 */
// prettier-ignore
const MAIN: [id: number, text: number, action: string, value: number, target: string, guide: string][] = [
  [1001, 26, Do.LEVEL_FINISH, 1, '0', 'WEITUO'], [1002, 27, Do.SKINCARE, 1, '', 'SKINCARE'],
  [1003, 28, Do.OPEN_BOX, 1, '', 'MOHE'], [1004, 35, Do.BUY_CAT_SHOP, 1, '', 'CAT_SHOP'],
  [1005, 31, Do.GET_FISH, 1, '', 'DREAM'], [1006, 71, Do.BUY_CAT_SHOP, 3, '', 'CAT_SHOP'],
  [1007, 32, Do.LEVEL_FINISH, 3, '0', 'WEITUO'], [1008, 29, Do.PLAY_GAME, 1, 'laji', 'OUT'],
  [1009, 30, Do.PLAY_GAME, 1, 'paishou', 'IN'], [1010, 36, Do.PART_COUNT, 10, '', 'SUIT'],
  [1011, 34, Do.PVP_FINISH, 1, '', 'PVP'], [1012, 33, Do.PLAY_GAME, 1, 'linggan', 'OUT'],
  [1013, 37, Do.ADD_LIKE, 3, '', 'SZZ'], [1014, 38, Do.PLAY_GAME, 1, 'cztg', 'IN'],
  [1016, 49, Do.BUY_CAT_SHOP, 5, '', 'CAT_SHOP'], [1026, 52, Do.PLAY_GAME, 5, 'linggan', 'OUT'],
  [1022, 46, Do.LOTTERY, 1, '', 'SZZ'], [1020, 43, Do.GET_FISH, 3, '', 'DREAM'],
  [1032, 45, Do.NEW_SUIT, 1, '', 'SUIT'], [1019, 39, GoalAction.LEVEL_UP, 5, 'role_level', 'IN'],
  [1025, 50, Do.PART_COUNT, 30, '', 'SUIT'], [1027, 53, Do.PLAY_GAME, 5, 'laji', 'OUT'],
  [1041, 59, Do.NEW_SUIT, 2, '', 'SUIT'], [1038, 57, Do.GET_FISH, 10, '', 'DREAM'],
  [1028, 54, Do.PLAY_GAME, 5, 'paishou', 'IN'], [1029, 74, Do.PART_COUNT, 45, '', 'SUIT'],
  [1021, 44, Do.SKINCARE, 3, '', 'SKINCARE'], [1047, 64, Do.NEW_SUIT, 3, '', 'SUIT'],
  [1046, 79, Do.GET_FISH, 15, '', 'DREAM'], [1033, 63, Do.PART_COUNT, 60, '', 'SUIT'],
  [1017, 40, Do.PVP_SUC, 1, '', 'PVP'], [1015, 41, Do.LEVEL_FINISH, 5, '0', 'WEITUO'],
  [1018, 42, Do.OPEN_BOX, 3, '', 'MOHE'], [1023, 47, Do.LEVEL_FINISH, 8, '0', 'WEITUO'],
  [1024, 48, Do.PVP_SUC, 3, '', 'PVP'], [1035, 72, Do.PART_COUNT, 80, '', 'SUIT'],
  [1031, 56, Do.LEVEL_FINISH, 12, '0', 'WEITUO'], [1034, 55, Do.JIN_JI, 2, '', 'PVP'],
  [1037, 73, Do.PART_COUNT, 100, '', 'SUIT'], [1036, 51, GoalAction.LEVEL_UP, 10, 'role_level', 'IN'],
  [1043, 77, Do.BUY_CAT_SHOP, 30, '', 'CAT_SHOP'], [1039, 75, Do.PART_COUNT, 120, '', 'SUIT'],
  [1040, 61, Do.LEVEL_FINISH, 16, '0', 'WEITUO'], [1055, 85, Do.GET_FISH, 40, '', 'DREAM'],
  [1058, 87, Do.NEW_SUIT, 8, '', 'SUIT'], [1045, 78, Do.PART_COUNT, 150, '', 'SUIT'],
  [1030, 58, Do.OPEN_BOX, 10, '', 'MOHE'], [1044, 66, Do.LEVEL_FINISH, 20, '0', 'WEITUO'],
  [1049, 80, Do.PART_COUNT, 170, '', 'SUIT'], [1051, 81, Do.PART_COUNT, 185, '', 'SUIT'],
  [1050, 62, Do.JIN_JI, 3, '', 'PVP'], [1053, 83, Do.LEVEL_FINISH, 25, '0', 'WEITUO'],
  [1048, 60, GoalAction.LEVEL_UP, 15, 'role_level', 'IN'], [1054, 84, Do.PART_COUNT, 205, '', 'SUIT'],
  [1052, 82, Do.BUY_CAT_SHOP, 50, '', 'CAT_SHOP'], [1056, 86, Do.PART_COUNT, 220, '', 'SUIT'],
  [1059, 88, Do.PART_COUNT, 235, '', 'SUIT'], [1060, 89, Do.LEVEL_FINISH, 30, '0', 'WEITUO'],
  [1061, 90, Do.PART_COUNT, 250, '', 'SUIT'], [1057, 65, GoalAction.LEVEL_UP, 20, 'role_level', 'IN'],
  [1063, 92, Do.PART_COUNT, 265, '', 'SUIT'], [1062, 91, Do.BUY_CAT_SHOP, 65, '', 'CAT_SHOP'],
  [1042, 76, Do.PART_COUNT, 280, '', 'SUIT'],
]

const main = MAIN.map(([number, text, action, value, target, guide], i): QuestRow => {
  const id = String(number)
  return {
    id,
    type: 0,
    order: i,
    name: titles.quest_db![text],
    tlite: `quest_db.${text}`,
    goals: [goal(id, action, value, target)],
    // One present only: each takes a dialog of its own.
    dropId: present(
      `q${id}`,
      id === BEFORE_CUSTOMERS ? tickets(4) : i % 2 ? coins(400 + 100 * i) : diamonds(10 + Math.floor(i / 4)),
    ),
    guideId: `QUEST_GOTO_${guide}`,
  }
})

/**
 * Six of these are set each day: four of the first pool, two of the second. Their texts hold the number. None asks for
 * a blind box or a goldfish, which run out some day.
 */
// prettier-ignore
const DAILY: [entry: number, pool: number, action: string, value: number, target: string, jump: number][] = [
  [1, 1, Do.SKINCARE, 1, '', JUMP.skincare], [2, 1, Do.PLAY_GAME, 2, 'laji', JUMP.outside],
  [3, 1, Do.PLAY_GAME, 2, 'linggan', JUMP.outside], [4, 1, Do.PLAY_GAME, 2, 'paishou', JUMP.inside],
  [5, 1, Do.PLAY_GAME, 2, 'cztg', JUMP.inside], [8, 2, Do.PVP_FINISH, 1, '', JUMP.contest],
  [9, 2, Do.ADD_LIKE, 3, '', JUMP.mirror], [10, 2, Do.CLASS_TEACHER, 1, '', JUMP.class],
]

const daily = DAILY.map(([entry, pool, action, value, target, jump], i): QuestRow => {
  const id = String(2000 + entry)
  const text = `quest_db2.${entry}`
  return {
    id,
    type: 8,
    gid: pool,
    order: i,
    name: titles.quest_db2![entry]!.replace('%s', String(value)),
    tlite1: text,
    goals: [goal(id, action, value, target)],
    dropId: present(`q${id}`, entry % 2 ? diamonds(8) : coins(600)),
    jump,
  }
})

/** Honours of the contest: reaching a tier, winning in it, winning in a row. They are never handed in. */
const HONOURS: [action: string, value: number][] = [
  [Do.JIN_JI, 1],
  [Do.PVP_SUC, 5],
  [Do.PVP_ALWAYS_SUC, 3],
]
const honours = HONOURS.flatMap(([action, value], gid) =>
  [1, 2, 3, 4, 5].map((tier): QuestRow => {
    const id = String(3000 + 10 * gid + tier)
    const text = 10 + 5 * gid + tier
    // The win that promotes counts for the next tier, so the first one may see only four.
    const count = tier === 1 ? Math.min(value, 4) : value
    return {
      id,
      type: 3,
      gid,
      order: 5 * gid + tier,
      name: titles.quest_db![text],
      tlite: `quest_db.${text}`,
      icon: `res/ui/pnl_pvp/medal_${gid}_${tier}.png`,
      goals: [goal(id, action, gid === 0 ? tier : count, gid === 0 ? '' : String(tier))],
      jump: JUMP.contest,
    }
  }),
)

/** Students who come to class only when something is done; the quest stays open for ever. */
const CLASS: [action: string, value: number, target: string, jump: number][] = [
  [Do.SKINCARE, 3, '', JUMP.skincare],
  [Do.GET_FISH, 3, '', JUMP.dream],
  [Do.OPEN_BOX, 5, '', JUMP.boxes],
  [Do.PLAY_GAME, 3, 'paishou', JUMP.inside],
]
export const CLASS_QUESTS = CLASS.map((_, i) => String(4001 + i))
const classes = CLASS.map(([action, value, target, jump], i): QuestRow => {
  const id = CLASS_QUESTS[i]!
  const text = 67 + i
  return {
    id,
    type: 10,
    order: i,
    name: titles.quest_db![text],
    tlite: `quest_db.${text}`,
    goals: [goal(id, action, value, target)],
    jump,
  }
})

export const quest_db: Keyed<QuestRow> = Object.fromEntries(
  [...main, ...daily, ...honours, ...classes].map((row) => [row.id, row]),
)

interface Egg {
  id: string
  gid: number
  action: string
  target?: string
  value: number
  drop: number
  /** Text table of the places where the clues are, and their pictures. */
  clues?: [table: string, picture: string]
  image: string
}

const EGGS: Egg[] = [
  { id: '6000', gid: 0, action: Do.EGG_CLICK_BUTTERFLY, value: 1, drop: 31, image: 'pnl_class_color_eggs_02.png' },
  { id: '6001', gid: 0, action: Do.EGG_GET_FISH, value: 1, drop: 32, image: 'pnl_class_color_eggs_03.png' },
  { id: '6002', gid: 0, action: Do.EGG_CLEAR_TUYA, value: 1, drop: 33, image: 'pnl_class_color_eggs_04.png' },
  // Three clues; the fourth step is taken when the countdown behind them has ended.
  ...[
    ['6010', 'huaibiao', 'color_egg_db1', 34] as const,
    ['6011', 'mianju', 'color_egg_db2', 35] as const,
    ['6012', 'zolvenna', 'color_egg_db3', 36] as const,
  ].map(([id, target, table, drop]): Egg => {
    const picture = target === 'zolvenna' ? 'wangguan' : target
    const image = `res/texture/color_eggs/${picture}.png`
    return { id, gid: 1, action: Do.EGG_STEP, target, value: 4, drop, clues: [table, picture], image }
  }),
]

export const color_egg_db: Keyed<ColorEggRow> = Object.fromEntries(
  EGGS.map(({ id, gid, action, target, value, drop, clues, image }, i) => [
    id,
    {
      id,
      type: 11,
      gid,
      order: i,
      goals: [goal(id, action, value, target)],
      dropId: String(drop),
      icon: image,
      ...(clues && { tlite: clues[0] }),
      colorEggImage: clues ? [1, 2, 3].map((clue) => `${clues[1]}${clue}`) : [],
      colorEggRate: 100,
      colorEggGetTime: 600,
    },
  ]),
)

/**
 * How the contest's parts are won, each with the number of its text. They are claimed in turn: a goal is reached before
 * those behind it, and none stays behind in a tier that she has left for good.
 */
// prettier-ignore
const CONTEST: [text: number, action: string, value: number, tier: string][] = [
  [5, Do.PVP_SUC, 3, '1'], [1, Do.JIN_JI, 2, ''],
  [10, Do.PVP_SUC, 3, '2'], [6, Do.PVP_SUC, 5, '2'], [2, Do.JIN_JI, 3, ''],
  [11, Do.PVP_SUC, 3, '3'], [7, Do.PVP_SUC, 5, '3'], [3, Do.JIN_JI, 4, ''],
  [8, Do.PVP_SUC, 5, '4'], [4, Do.JIN_JI, 5, ''],
  [9, Do.PVP_SUC, 5, '5'], [12, Do.PVP_SUC, 10, '5'],
]

export const pvp_part_award_db = Object.fromEntries(
  CONTEST_PARTS.map((part, order) => {
    const [text, action, value, tier] = CONTEST[order]!
    return [part, { partId: part, goalId: goal(`p${part}`, action, value, tier, `goal_db.${text}`), order }]
  }),
)
