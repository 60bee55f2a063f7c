import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { checkRewards } from '../../content/check/checkRewards'
import { tables } from '../../content/tables/index'
import { PART } from '../../content/tables/parts'
import { NEVER } from '../../content/tables/suits'
import { MemoryStore } from '../../src/engine/host/storage'
import { packTables } from '../startGame'
import { wakeGame } from './wakeGame'
import type { Game } from './wakeGame'

// What there is to collect in a plain browser, however long it takes.
let game: Game

beforeAll(async () => {
  for (const output of ['log', 'info', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  game = await wakeGame(new MemoryStore(), packTables(tables))
}, 60_000)
afterAll(() => vi.restoreAllMocks())

const isGarment = (id = '') => ([PART.dress, PART.hair, PART.shoes] as unknown[]).includes(tables.item_db[id]?.gid)

/** All ways to pick so many colours, in whatever order. */
const mixes = (colors: string[], picks: number): string[][] =>
  picks ? colors.flatMap((color, i) => mixes(colors.slice(i), picks - 1).map((rest) => [color, ...rest])) : [[]]

test('a dress, hair or shoes are among the first three prizes, and on every shelf of the cat', () => {
  const { mgrCat, mUp } = game
  expect(tables.level_db.slice(0, 3).some(({ itemId }) => isGarment(itemId))).toBe(true)
  do {
    const goods = mgrCat.getPays().map((id) => tables.pay_db[id]!.getItemId)
    expect(goods.some(isGarment), `shelf ${mgrCat.catLevel}`).toBe(true)
  } while (mUp.lvupAttr('cat', undefined, true))
})

test('every suit can be completed by level 40', () => {
  expect(checkRewards(tables)).toEqual([])
  expect(Object.values(tables.suit_db).flatMap(({ parts }) => parts.filter((id) => NEVER.has(id)))).toEqual([])
})

test('every doll can be won', () => {
  const { danceRules, mgrAdv, mgrClassRoom, mgrRole, mgrRoleTest, mgrShoe, mQuest } = game
  const won = new Set<number>()
  const withFilm = (advName: string, dolls: number[]) =>
    mgrAdv.getActive(advName) && dolls.forEach((doll) => won.add(doll))

  withFilm('switch_role', [0, 1, 2, 3, 4, 5, 6])
  const destined = mixes(Object.keys(tables.role_test_color), 6).map((mix) => mgrRoleTest.finishTest(mix)?.contractIdx)
  withFilm(
    'role_test',
    destined.filter((doll) => doll === 7 || doll === 8),
  )
  const { contract, dance } = danceRules.DANCER
  withFilm(
    'draw_dance',
    Object.values(tables.dance_box_animation).some(({ animationIds }) => animationIds.includes(dance))
      ? [contract]
      : [],
  )
  // The tenth student stays with who has praised her.
  const student = tables.class_room_role_db[10]!
  if (student.unlockQuestId) mQuest.finishQuest(student.unlockQuestId)
  mgrClassRoom.summonStudent(student.id)
  if (
    mgrClassRoom.isUnlocked(student.id) &&
    Object.values(mgrClassRoom.getSeatDatas()).some((seat) => seat?.roleId === student.id)
  )
    won.add(student.contractIdx)
  while (mgrShoe.randomAddPiece() >= 0);
  withFilm('try_shoe', mgrRole.isContractUnlock(11) ? [11] : [])

  expect([...won].sort((a, b) => a - b)).toEqual(Object.keys(tables.role_contract_db).map(Number))
})
