import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { packTables, startGame } from '../../tests/startGame'
import { smallTables } from '../../tests/smallTables'
import { MemoryStore } from '../engine/host/storage'
import { cycleWindow, FAR_FUTURE } from './progress/switchWindow'
import type { TableSet } from './tables/index'

const at = (day: number, hour: number) => new Date(2024, 0, day, hour).getTime() / 1000

/** The small tables with rows added or replaced. */
const withRows = (more: { [name in keyof TableSet]?: unknown }) => {
  const tables = structuredClone(smallTables) as Record<string, object>
  for (const [name, rows] of Object.entries(more)) {
    tables[name] = Array.isArray(rows) ? rows : { ...tables[name], ...(rows as object) }
  }
  return packTables(tables as unknown as TableSet)
}

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: at(8, 10) * 1000 })
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test.each([
  ['today, still to come', '05:00', 24, 24, 0, at(8, 3), [at(8, 5), at(9, 5)]],
  ['moved to the day of the next start', '05:00', 24, 24, at(3, 5), at(8, 6), [at(8, 5), at(9, 5)]],
  ['two days of each week', '10:00:2020:01:15', 48, 168, 0, at(10, 11), [at(10, 10), at(12, 10)]],
  ['without end', '05:00', 0, 24, 0, at(8, 6), [at(8, 5), FAR_FUTURE]],
  ['unreadable', 'noon', 24, 24, 0, at(8, 6), undefined],
])('a window of time: %s', (_name, params, duration, delta, last, now, window) => {
  const { startTime, endTime } = cycleWindow(params, duration, delta, last, now) ?? {}
  expect(window && [startTime, endTime]).toEqual(window)
})

test('switches that cannot be renewed stay closed and keep their record', async () => {
  const switch_db = {
    once: { type: 0, count: 1, params: '05:00', duration: 1, delta: 0 },
    odd: { type: 0, count: 1, params: 'noon', duration: 1, delta: 24 },
    other: { type: 3, count: 1, duration: 0, delta: 0 },
  }
  const { DataManagerHub, FileRecord } = await startGame(new MemoryStore(), withRows({ switch_db }))
  const before = JSON.stringify(FileRecord.getData('switch_data'))
  expect(['once', 'odd', 'other', 'unknown', ''].map((id) => DataManagerHub.mSwitch.check(id))).toEqual([
    false,
    false,
    false,
    false,
    true,
  ])
  expect(JSON.stringify(FileRecord.getData('switch_data'))).toBe(before)
})

test.each([
  ['ends', 0, [0, 1, 2, undefined, undefined], false],
  ['starts again', 1, [0, 1, 2, 0, 1], true],
  ['repeats its last entry', 2, [0, 1, 2, 2, 2], true],
])('a lottery %s', async (_name, loop, indexes, active) => {
  const drop_db = { lottery: { ...smallTables.drop_db.lottery, loop } }
  const { DataManagerHub } = await startGame(new MemoryStore(), withRows({ drop_db }))
  expect(DataManagerHub.mDrop.makeLottery('lottery', true)?.index).toBe(0)
  expect([1, 2, 3, 4, 5].map(() => DataManagerHub.mDrop.makeLottery('lottery')?.index)).toEqual(indexes)
  expect(DataManagerHub.mDrop.getLotteryActive('lottery')).toBe(active)
})

test('drops: each entry by its chance, or one by its weight', async () => {
  const entry = (id: string, rate: number) => ({ id, rate, min: 1, max: 1 })
  const drop_db = { one: { type: 2, items: [entry('1000', 2000), entry('1001', 3000)] } }
  const { DataManagerHub } = await startGame(new MemoryStore(), withRows({ drop_db }))
  const roll = vi.spyOn(Math, 'random')
  const picked = [0.1999, 0.2, 0.4999, 0.5].map((u) => {
    roll.mockReturnValueOnce(u)
    return DataManagerHub.mDrop.makeDrop('one')[0]?.itemId
  })
  expect(picked).toEqual(['1000', '1001', '1001', undefined])
  for (let count = 0; count < 50; count++)
    expect(DataManagerHub.mDrop.makeDrop('box').map((item) => item.index)).toEqual([0])
})

test('a quest fails when something is done too often; a forced commit pays all the same', async () => {
  const goal_db = { few: { actionId: 'PVP_FINISH', value: 2, type: 'max' } }
  const more = { order: 1, dropId: 'reward', type: 5 }
  const quest_db = { a: { id: 'a', goals: ['few'], ...more }, b: { id: 'b', goals: ['g_daily'], ...more } }
  const { DataManagerHub } = await startGame(new MemoryStore(), withRows({ goal_db, quest_db }))
  const changes: unknown[] = []
  DataManagerHub.mPay.registerMsg({ QUEST_STATE_CHANGE: ({ state, questDb }) => changes.push([questDb.id, state]) })
  DataManagerHub.mQuest.accept('a')
  DataManagerHub.mGoal.commit('PVP_FINISH', 2)
  DataManagerHub.mGoal.commit('PVP_FINISH', 1, 'any')
  DataManagerHub.mQuest.accept('b')
  expect(DataManagerHub.mQuest.commit('b', true)?.length).toBe(1)
  expect(changes).toEqual([
    ['a', 1],
    ['a', 2],
    ['b', 1],
    ['b', 3],
    ['b', 4],
  ])
})

test('a level track rises by itself when its cost is there, and one with a goal waits for it', async () => {
  const item_db = { dog: { id: 'dog', type: 4, icon: '', name: 'dog', baseUp: 'dog' } }
  const dog = [{ reqId1: '1020', reqCnt1: 10 }, { autoUp: true, reqId1: '1020', reqCnt1: 20 }, { goalId: 'g_open' }, {}]
  const { DataManagerHub } = await startGame(new MemoryStore(), withRows({ item_db, attr_up_db: { dog } }))
  DataManagerHub.mItem.addItem('dog', 1)
  expect(DataManagerHub.mUp.getLevel('dog')).toBe(0)
  DataManagerHub.mItem.addItem('1020', 5)
  expect([DataManagerHub.mUp.getLevel('dog'), DataManagerHub.mItem.getItemCount('1020')]).toEqual([1, 2])
  DataManagerHub.mItem.addItem('1020', 19)
  expect([DataManagerHub.mUp.getLevel('dog'), DataManagerHub.mItem.getItemCount('1020')]).toEqual([2, 1])
  expect([DataManagerHub.mUp.lvupAttr('dog'), DataManagerHub.mUp.getNextGoalLevel('dog')]).toEqual([false, 2])
  DataManagerHub.mGoal.commit('QUEST_FINISH_COUNT', 1, 0)
  expect([
    DataManagerHub.mUp.lvupAttr('dog'),
    DataManagerHub.mUp.isMax('dog'),
    DataManagerHub.mUp.lvupAttr('dog', undefined, true),
  ]).toEqual([true, true, false])
})

test('a manager that fails at the start does not keep the others from starting', async () => {
  const store = new MemoryStore()
  store.setItem('record_game_varen1224', JSON.stringify({ __version__: 16, KEY_SUIT_DATA: null, KEY_ROLE_DATA: 5 }))
  const game = await startGame(store)
  expect(game.DataManagerHub.isLoaded).toBe(true)
  expect(game.mgrSign.canGetAward()).toBe(true)
})

test('a board is made around the player, who leads it with the highest score', async () => {
  const { mgrRank, mgrI18n } = await startGame(new MemoryStore())
  mgrRank.setPlayerName()
  expect(mgrRank.playerName).toBe('')
  mgrRank.requestRankData(1)
  mgrI18n.en1 = { values: ['Mia', 'Zoe'] }
  mgrI18n.en2 = { values: ['!'] }
  mgrRank.requestRankData(1)
  const rows = mgrRank.rankDatas[1]!
  for (const row of [rows[0]!, ...mgrRank.headRankData[1]!]) expect(row.name).toMatch(/^(Mia|Zoe)!$/)
  expect([rows.length, rows[0]!.score, rows[0]!.rank]).toEqual([20, 2, Math.floor(98 ** 2.4) + 1])
  expect(rows.slice(1).map((row) => row.rank - rows[0]!.rank)).toEqual(Array.from({ length: 19 }, (_, i) => i + 2))
  expect(rows.filter((row) => row.selfFlag)).toEqual([mgrRank.playerRankData[1]])
  expect(rows.some((row) => !row.selfFlag && row.name === mgrRank.playerName)).toBe(false)

  mgrRank.commit(25, 0)
  mgrRank.commit(24, 0)
  mgrRank.requestRankData(0)
  expect(mgrRank.rankDatas[0]!.map((row) => row.rank)).toEqual(Array.from({ length: 20 }, (_, i) => i + 1))
  expect(mgrRank.headRankData[0]![0]!.selfFlag).toBe(true)
  expect(mgrRank.getRankPercent(0, 1)).toBe(1)
  expect(mgrRank.getRankPercent(0, 1 + 100 * 625)).toBeCloseTo(0)
})

test('wishes go on group by group', async () => {
  const { mgrLevel, DataManagerHub } = await startGame(new MemoryStore())
  const commit = vi.spyOn(DataManagerHub.mGoal, 'commit')
  mgrLevel.startLevel(2)
  mgrLevel.endLevel(false)
  expect([mgrLevel.failCount, mgrLevel.getLastLevel(1)]).toEqual([1, 2])
  mgrLevel.endLevel(true)
  expect([mgrLevel.failCount, mgrLevel.getLastLevel(1)]).toEqual([0, 3])
  mgrLevel.startLevel(4)
  mgrLevel.endLevel(true)
  expect(commit).toHaveBeenCalledWith('LEVEL_FINISH', 3, 1, 2)
  expect(mgrLevel.getLastLevelData(1)).toEqual({ index: 3, bPass: true })
})

test('a shoe egg shows its clues, then counts down to its reward, also while the game is closed', async () => {
  const egg = { order: 1, gid: 1, goals: ['steps'], dropId: 'reward', colorEggRate: 100, colorEggGetTime: 600 }
  const goal_db = { steps: { actionId: 'EGG_STEP', targetId: 'huaibiao', value: 4, type: 'min' } }
  const tables = withRows({ color_egg_db: { 6010: { id: '6010', ...egg } }, goal_db })
  const store = new MemoryStore()
  let game = await startGame(store, tables)
  const { screens } = await import('./screens')
  const open = vi.spyOn(screens, 'openPanelLoading')
  game.mgrColorEgg.accept('6010')
  for (let step = 0; step < 3; step++) {
    expect(game.mgrColorEgg.isStepEnable('6010', step as 0)).toBe(true)
    // A second tap on the same clue does not count.
    for (let tap = 0; tap < 2; tap++) game.mgrColorEgg.findClue('6010', step as 0)
    game.wait(1)
  }
  const panels = ['PanelShoeColorEggTip', 'PanelShoeColorEggTip', 'PanelColorEggGet']
  expect(open.mock.calls.map(([panel]) => panel)).toEqual(panels)
  expect(game.mgrColorEgg.commit('6010')).toBeUndefined()
  expect([game.mgrColorEgg.isOpened('6010'), game.mgrColorEgg.getLeftTime('6010')]).toEqual([true, 599])

  vi.setSystemTime(Date.now() + 600_000)
  game = await startGame(store, tables)
  game.wait(0)
  expect(game.mgrColorEgg.isAward('6010')).toBe(true)
  expect(game.mgrColorEgg.commit('6010')?.length).toBe(1)
  expect(game.mgrColorEgg.isFinished('6010')).toBe(true)
})

test('an outfit is completed with default parts, in its own form', async () => {
  const { mgrPart, DataManagerHub } = await startGame(new MemoryStore())
  expect([mgrPart.partsWear, mgrPart.checkDefaultParts(['p1', 'p1'])]).toEqual([{ 0: 'p0' }, ['p1', 'p1', 'p0']])
  const heard = vi.fn()
  DataManagerHub.mPay.registerMsg({ GET_NEW_PART: heard, SUIT_UPDATE: heard })
  mgrPart.setSelectParts({ 1: 'p1', 2: 'p2' })
  expect(mgrPart.partsWear).toEqual({ 0: 'p0', 1: 'p1', 2: 'p2' })
  expect(mgrPart.defaultParts).toEqual({ 0: 'p0' })
  expect([DataManagerHub.mItem.isOwned('p2'), heard.mock.calls]).toEqual([true, [['p1'], ['p2'], []]])
})
