import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { packTables, startGame } from '../../tests/startGame'
import type { RunningGame } from '../../tests/startGame'
import { smallTables } from '../../tests/smallTables'
import { MemoryStore } from '../engine/host/storage'

const HOUR = 3600
const [COIN, DIAMOND] = ['1001', '1000']
let store: MemoryStore

beforeEach(() => {
  // A Monday in winter: no change of the clocks within the week.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 0, 8, 10, 0, 0) })
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  store = new MemoryStore()
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const recordOf = ({ FileRecord }: RunningGame) => ({ ...JSON.parse(JSON.stringify(FileRecord.record)), __age__: 0 })

/** Leaves the game and starts it again at once: nothing may differ. */
async function reload(game: RunningGame): Promise<RunningGame> {
  game.wait(0)
  const before = recordOf(game)
  const next = await startGame(store)
  expect(recordOf(next)).toEqual(before)
  return next
}

test("a player's week", async () => {
  // Monday: a new player.
  let game = await startGame(store)
  const count = (id: string) => game.DataManagerHub.mItem.getItemCount(id)
  const quest = (id: string) => game.DataManagerHub.mQuest.getState(id)
  const daily = () => game.mgrDailyQuest.getCurQuests()
  expect([count(COIN), count(DIAMOND), count('1020'), count('1010')]).toEqual([100, 5, 7, 3])
  expect([game.mgrRole.getRoleLevel(), game.mgrCat.catLevel]).toEqual([1, 1])
  expect([quest('10'), quest('20'), daily().length]).toEqual([1, 1, 6])

  // Packs inside a pack open fully; of a part that sells itself only one stays.
  expect(game.DataManagerHub.mItem.addWrapItem('box_of_boxes', 1, 2)).toEqual({ [COIN]: 30 })
  game.DataManagerHub.mItem.addItem('p1', 3, 2)
  expect([count('p1'), count(COIN)]).toEqual([1, 230])
  expect(game.DataManagerHub.mItem.subItem(COIN, 1000)).toBe(false)
  game.DataManagerHub.mItem.sellItem('p1', 1)
  expect([count('p1'), count(COIN), quest('10')]).toEqual([0, 280, 1])

  // The second of its two goals makes the quest ready, its reward is paid once, and it opens a switch.
  expect(game.DataManagerHub.mSwitch.check('apples')).toBe(false)
  game.DataManagerHub.mItem.subItem(COIN, 50)
  expect(quest('10')).toBe(3)
  expect(game.DataManagerHub.mQuest.commit('10')).toEqual([{ itemId: DIAMOND, count: 2, index: 0 }])
  expect(game.DataManagerHub.mQuest.commit('10')).toBeUndefined()
  expect([count(DIAMOND), quest('10'), quest('20'), game.DataManagerHub.mSwitch.check('apples')]).toEqual([
    7,
    4,
    3,
    true,
  ])

  // Two awards of the day, the second after its wait.
  game.mgrSign.getAward(false)
  expect([count(DIAMOND), game.mgrSign.canGetAward()]).toEqual([8, false])
  game.wait(60)
  expect(game.mgrSign.canGetAward()).toBe(true)
  game.mgrSign.getAward(false)
  expect(count(DIAMOND)).toBe(10)

  // Experience raises the doll, her reward comes with it.
  game.DataManagerHub.mItem.addItem('1005', 12, 2)
  expect([game.mgrRole.getRoleLevel(), count('1005'), count(DIAMOND), count('1025')]).toEqual([2, 2, 17, 20])
  game = await reload(game)

  // The shop: a good that rests after two sales, and one for real money.
  const bought = vi.fn()
  for (let sale = 0; sale < 2; sale++) game.DataManagerHub.mPay.buyGoods('box', bought, 3)
  expect([count(COIN), game.DataManagerHub.mPay.getPays(1)]).toEqual([190, ['diamonds']])
  game.wait(60)
  expect(game.DataManagerHub.mPay.getPays(1)).toEqual(['box', 'diamonds'])
  game.GameGlobal.H5_TEST = true
  game.DataManagerHub.mPay.buyGoods('diamonds', bought)
  game.GameGlobal.H5_TEST = false
  expect(bought.mock.calls.map(([success]) => success)).toEqual([true, true, true])
  expect(count(DIAMOND)).toBe(77)

  // Likes refill up to their cap, and no time is saved up beyond it.
  game.wait(20 * 60)
  expect(count('1014')).toBe(2)
  game.wait(10 * HOUR)
  expect(count('1014')).toBe(5)
  game.wait(HOUR)
  game.DataManagerHub.mItem.subItem('1014', 1)
  expect(count('1014')).toBe(4)

  // After midnight, but before five in the morning, it is still Monday.
  game.wait(4 * HOUR)
  game = await reload(game)
  expect([game.DataManagerHub.mSwitch.dailyActive, game.mgrSign.signData.day]).toEqual([false, 0])

  // Tuesday to Sunday: each first start of a day brings new quests and the next sign-in, each reload nothing.
  for (let day = 1; day <= 6; day++) {
    vi.setSystemTime(new Date(2024, 0, 8 + day, 9, 0, 0))
    const coins = count(COIN)
    game = await startGame(store)
    expect(game.DataManagerHub.mSwitch.dailyActive).toBe(true)
    expect([quest('10'), quest('20'), daily().length, count('1010')]).toEqual([4, 1, 6, 3])
    expect([game.mgrSign.signData.day, game.mgrSign.getDailyItems()[0]![1]]).toEqual([day, day * 10 + 1])
    game.mgrSign.getAward(true)
    expect(game.mgrSign.isTodayFinish).toBe(true)

    // At most two and a half hours are paid.
    expect(game.mgrOffline.tryGetOfflineProfit()).toEqual({ itemId: COIN, count: 9000 * 3 })
    expect(game.mgrOffline.tryGetOfflineProfit()).toBeUndefined()
    expect(game.mgrCat.getCoinPercent()).toBe(1)
    game.mgrCat.getCoin()
    expect(count(COIN)).toBe(coins + 27000 + 600)

    // All quests of the day, and the award for them.
    for (const id of daily()) game.DataManagerHub.mQuest.finishQuest(id)
    expect(game.mgrDailyQuest.getCompleteCount()).toBe(6)
    expect([game.mgrDailyQuest.getDailyAward(false), game.mgrDailyQuest.getDailyAward(true)]).toEqual([true, false])
    game = await reload(game)
    expect(game.DataManagerHub.mSwitch.dailyActive).toBe(false)
  }
  expect(game.mgrDailyQuest.endQuestCount).toBe(6)

  // The cat rises for experience and coins; then a new week begins.
  game.mgrCat.addExp()
  expect([game.mgrCat.lvup(), game.mgrCat.lvup(), game.mgrCat.catLevel]).toEqual([true, false, 2])
  expect(game.DataManagerHub.mSwitch.weeklyActive).toBe(false)
  game.wait(0)
  vi.setSystemTime(new Date(2024, 0, 15, 6, 0, 0))
  game = await startGame(store)
  expect([game.DataManagerHub.mSwitch.weeklyActive, game.mgrCat.catLevel]).toEqual([true, 2])

  // The presents that she leaves on one day wait for her on the next.
  const { day } = game.mgrSign.signData
  game.wait(0)
  vi.setSystemTime(new Date(2024, 0, 16, 6, 0, 0))
  game = await startGame(store)
  expect([game.DataManagerHub.mSwitch.dailyActive, game.mgrSign.signData.day]).toEqual([true, day])
})

test('what is used up is not given again by a reload', async () => {
  const game = await startGame(store)
  game.DataManagerHub.mItem.subItem(COIN, 100)
  const { DataManagerHub } = await reload(game)
  expect(DataManagerHub.mItem.getItemCount(COIN)).toBe(0)
})

test('sharing brings diamonds three times a day', async () => {
  const diamonds: number[] = []
  for (let day = 0; day < 2; day++) {
    vi.setSystemTime(new Date(2024, 0, 8 + day, 10))
    const game = await startGame(store)
    for (let share = 0; share < 4; share++) game.GameGlobal.sendMsg('SDK_SHARE_SUC')
    diamonds.push(game.DataManagerHub.mItem.getItemCount(DIAMOND))
    game.wait(0)
  }
  expect(diamonds).toEqual([35, 65])
})

test.each([
  ['missing', null],
  ['cut off', packTables(smallTables).slice(0, 500)],
])('without tables (%s) the game starts, says so, and leaves the stored progress alone', async (_name, tables) => {
  let game = await startGame(store)
  game.DataManagerHub.mItem.addItem(COIN, 900)
  game.wait(0)
  const stored = store.getItem('record_game_varen1224')

  game = await startGame(store, tables)
  expect(vi.mocked(console.warn).mock.calls.flat().join()).toContain('res/cfg/allCfgDb.txt')
  game.DataManagerHub.mItem.addItem(COIN, 1)
  game.mgrRank.requestRankData(1)
  game.wait(60)
  expect(store.getItem('record_game_varen1224')).toBe(stored)
  expect(store.getItem('FILE_RANK')).toBeNull()

  game = await startGame(store)
  expect(game.DataManagerHub.mItem.getItemCount(COIN)).toBe(1000)
})
