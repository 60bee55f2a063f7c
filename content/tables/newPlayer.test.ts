/*
 * Plays three days in a row on the packed tables, starting from an empty store. Each day starts
 * another game on that same store, so what was earned or claimed the day before carries over, then
 * goes through sign-in, worn parts and daily quests. Errors logged on the way are collected
 * silently and must come to none at the end.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { packTables, startGame } from '../../tests/startGame'
import { MemoryStore } from '../../src/engine/host/storage'
import { tables } from './index'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('the tables carry a new player through her first days without an error', async () => {
  // Only Date is faked, so real timers and promises still run during the awaits. Months count from
  // 0, so this is 8 January.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 0, 8, 10, 0, 0) })
  for (const output of ['log', 'info', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const store = new MemoryStore()
  const database = packTables(tables)

  for (let day = 0; day < 3; day++) {
    vi.setSystemTime(new Date(2024, 0, 8 + day, 10, 0, 0))
    const game = await startGame(store, database)
    const { mItem, mQuest, mSwitch } = game.DataManagerHub
    expect([mSwitch.dailyActive, game.mgrDailyQuest.getCurQuests().length]).toEqual([true, 6])
    expect(game.mgrSign.getDailyItems()).toHaveLength(5)
    game.mgrSign.getAward(true)
    if (day === 0) game.mgrRole.contractIndex = 1
    for (const part of Object.values(game.mgrPart.partsWear)) expect(mItem.isOwned(part)).toBe(true)
    for (const id of game.mgrDailyQuest.getCurQuests()) {
      mQuest.finishQuest(id)
      expect(mQuest.commit(id)?.length).toBeGreaterThan(0)
    }
    expect([game.mgrRole.getRoleLevel() > 0, game.mgrCat.getPays().length > 0]).toEqual([true, true])
    game.wait(0)
  }
  expect(error.mock.calls).toEqual([])
})
