import { expect, it } from 'vitest'
import type { TableSet } from '../../src/data/tables/index'
import { tables } from '../tables/index'
import { checkQuests } from './checkQuests'
import { checkRewards } from './checkRewards'

const check = (set: TableSet) => [...checkRewards(set), ...checkQuests(set)]
const prize = tables.level_db[0]!.itemId
const lastLevelsPart = tables.role_up_db.role_level!.at(-1)!.itemId

it("finds no fault with the game's rewards and quests", () => expect(check(tables)).toEqual([]))

it.each<[string, (set: TableSet) => unknown]>([
  [`the part ${prize} cannot be had`, (set) => set.level_db.shift()],
  [`the part ${lastLevelsPart} cannot be had`, ({ role_up_db: { role_level: rows } }) => rows!.unshift(rows![0]!)],
  [`the part ${prize} from a customer may be owned already`, (set) => set.suit_db['1']!.lotteryParts.push(prize)],
  [`the part 17021 from the sign-in may be owned already`, (set) => set.sign_db.at(-3)!.items.push(['17021', 1])],
  ['the pack 1032 from the sign-in stays shut', (set) => set.sign_db[0]!.items.push(['1032', 1])],
  ['nothing gives the pack 1033', (set) => set.drop_db['1032']!.items.pop()],
  ['quest 1001 points at no button', (set) => (set.quest_db['1001']!.guideId = 'QUEST_GOTO_MOON')],
  ['quest 1001 counts an action that the game does not know', (set) => (set.goal_db['1001']!.actionId = 'FLY')],
  ['quest 1008 counts PLAY_GAME with "moon", which does not exist', (set) => (set.goal_db['1008']!.targetId = 'moon')],
  ['quest 2002 jumps where the main screen knows no way', (set) => (set.quest_db['2002']!.jump = 12)],
  ['quest 2001 pays nothing', (set) => delete set.quest_db['2001']!.dropId],
])('says: %s', (fault, spoil) => {
  const spoilt = structuredClone(tables)
  spoil(spoilt)
  expect(check(spoilt)).toContain(fault)
})
