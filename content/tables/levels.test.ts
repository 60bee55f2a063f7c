import { afterEach, expect, test, vi } from 'vitest'
import { packTables, startGame } from '../../tests/startGame'
import { MemoryStore } from '../../src/engine/host/storage'
import { calcRowScore } from '../../src/data/outfits/partScore'
import { tables } from './index'
import { PARTS } from './parts'

/** Trial parts of one visit to the room. */
const TRIES = 3
/** Orders of the first day: she has tickets for so many. */
const FIRST_DAY = 3
const FIRST_ORDERS = 12

afterEach(() => vi.restoreAllMocks())

test.each([0, 1, 2, 3, 4, 5, 6])('doll %i wins the first orders with what she owns and tries', async (doll) => {
  for (const output of ['log', 'info', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const { mgrPart, mgrRole, DataManagerHub } = await startGame(new MemoryStore(), packTables(tables))
  mgrRole.contractIndex = doll

  const changes = PARTS.map(({ id }) => id).filter((id) => DataManagerHub.mItem.isOwned(id))
  for (const [index, level] of tables.level_db.slice(0, FIRST_DAY).entries()) {
    const wins = (...parts: string[]) =>
      mgrPart.calcLevelScore(mgrPart.checkDefaultParts([...level.parts!, ...parts]), level).suc
    expect(wins('18024', '19011'), `what the finger has taught, order ${index}`).toBe(true)
    expect(
      changes.filter((id) => wins(id)),
      `one change, order ${index}`,
    ).toEqual([])
  }
  for (const [index, level] of tables.level_db.entries()) {
    const { totalScore } = mgrPart.calcLevelScore(mgrPart.checkDefaultParts(level.parts!), level)
    expect(totalScore, `untouched, order ${index}`).toBeLessThanOrEqual(level.score / 2)
  }

  for (const [index, level] of tables.level_db.slice(0, FIRST_ORDERS).entries()) {
    const best = (type: number, ownedOnly: boolean) => {
      const parts = PARTS.filter(({ id, gid }) => gid === type && (!ownedOnly || DataManagerHub.mItem.isOwned(id)))
      return Math.max(0, ...parts.map(({ id }) => mgrPart.calcPartScore(id, level)))
    }
    const types = [...new Set(PARTS.map(({ gid }) => gid!))]
    const owned = types.map((type) => best(type, true))
    const gains = types.map((type, at) => best(type, false) - owned[at]!).sort((a, b) => b - a)
    const points = [...owned, ...gains.slice(0, index < FIRST_DAY ? 0 : TRIES)].reduce((sum, more) => sum + more)
    expect(points, `order ${index}`).toBeGreaterThanOrEqual(level.score)
    DataManagerHub.mItem.addItem(level.itemId, level.itemCount)
  }
})

test('no customer comes dressed for her wish: she would ask for twice as much, and more than the next ones', () => {
  const points = tables.level_db.map((level) => level.parts!.map((id) => calcRowScore(tables.item_db[id]!, level)))
  expect(points).toEqual(tables.level_db.map(() => [1, 1, 1]))
})
