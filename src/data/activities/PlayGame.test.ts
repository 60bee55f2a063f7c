/*
 * Plays the small games through the managers of a started game and checks their rewards, refusals,
 * tracked events and orders. The helper start boots a game on a store and the packed tables below;
 * two boots on one store show what outlives a run. Date is faked and the console silenced for each
 * test, and both are restored afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import type { TableSet } from '../tables/index'

const [DIAMOND, COIN, MOOD] = ['1000', '1001', '1020']
const boxes = (coins: number) => [
  [COIN, coins],
  [DIAMOND, 2],
  ['p2', 1],
]
/**
 * The paishou_db row for levels 50 to 99 comes first, with 999 coins, so taking the first row
 * whatever the level would show up in the counts.
 */
const tables = packTables({
  ...smallTables,
  paishou_db: [
    { levelLimit: [50, 99], items: boxes(999), score: 99 },
    { levelLimit: [0, 49], items: boxes(10), score: 15 },
  ],
  caizhuang_db: [{ levelLimit: [50, 99], items: boxes(20), partsCount: [2, 1], partsScore: [90, 100], money: 100 }],
  laji_level_db: [{ levelLimit: [0, 99], items: boxes(30), lajiCount: 5, speLajiCount: 2 }],
  laji_db: [{ bSpe: true }, { bSpe: false }, { bSpe: false }],
  role_db: { main: {}, r1: {} },
} as unknown as TableSet)

beforeEach(() => {
  // Only Date is replaced; timers stay real, so awaited work that relies on them still goes on.
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

async function start(store = new MemoryStore()) {
  const game = await startGame(store, tables)
  const { screens } = await import('../screens')
  const { mgrSdk } = await import('../../sdk/mgrSdk')
  const { mgrI18n } = game
  // Each text is its own key, so the tests can compare dialogs without depending on a language.
  vi.spyOn(mgrI18n, 'getText').mockImplementation((key) => key)
  const dialogs = vi.spyOn(screens, 'alertDialog')
  const events = vi.spyOn(mgrSdk, 'miniGameTrackEvent').mockImplementation(() => {})
  const count = (id: string) => game.DataManagerHub.mItem.getItemCount(id)
  return { ...game, dialogs, count, tracked: () => events.mock.calls.map(([name]) => name) }
}

test('a score opens its boxes of the level, and the game costs mood at its end only', async () => {
  const { mgrInside, DataManagerHub, count } = await start()
  const { paiShou } = mgrInside
  DataManagerHub.mItem.setItem(MOOD, 100)
  // The scores lie on both sides of the bounds: 50 opens the first box, 100 the second and 150 the
  // third.
  const won = [49, 50, 99, 100, 149, 150].map((score) => {
    paiShou.start()
    paiShou.score = score
    return paiShou.finish(false).items.items.map((item) => item.count)
  })
  expect(won).toEqual([[], [10], [10], [10, 2], [10, 2], [10, 2, 1]])
  paiShou.start()
  // Six finished games took 10 each from 100; the seventh, only started, has taken nothing.
  expect(count(MOOD)).toBe(40)
})

test('a game is refused in bad mood first, then for 20 s after its end, while the other one is not', async () => {
  const { mgrInside, DataManagerHub, dialogs, wait } = await start()
  const { paiShou, cztg } = mgrInside
  const answer = (game: typeof paiShou | typeof cztg) => {
    game.checkPlayable(() => {})
    // This reads the latest dialog, so a check that raised none would repeat the answer before it.
    return dialogs.mock.lastCall![0].desc
  }
  paiShou.finish(true)
  expect(answer(paiShou)).toBe('mgrOutside.5')
  // With mood enough to play, the recent end of the game is the reason left to refuse; the other
  // game has its own.
  DataManagerHub.mItem.setItem(MOOD, 10)
  expect(answer(paiShou)).toBe('mgrOutside.4')
  expect(answer(cztg)).toBe('panelInside.2\nmgrOutside.3')
  // Four waits of 6 make 24, which is past the 20 s.
  for (let round = 0; round < 4; round++) wait(6)
  expect(answer(paiShou)).toBe('panelInside.1\nmgrOutside.3')
})

test('what a video has won is paid at the next start, once, and the counts go on', async () => {
  const store = new MemoryStore()
  const first = await start(store)
  first.mgrInside.paiShou.finish(false)
  expect(first.mgrInside.paiShou.finish(true).score).toBe(100)
  expect(first.tracked()).toEqual(['high_five1', 'high_five_ad1', 'high_five2'])
  // The video's win is not in the account yet; it is paid when the second game starts on the same
  // store.
  expect(first.count(COIN)).toBe(100)
  first.wait(1)

  const second = await start(store)
  // A score of 100 opens two boxes, 10 coins and 2 diamonds; paying them twice would give 120
  // coins.
  expect([second.count(COIN), second.count(DIAMOND)]).toEqual([110, first.count(DIAMOND) + 2])
  second.mgrInside.cztg.finish(false)
  second.mgrInside.paiShou.finish(false)
  expect(second.tracked()).toEqual(['promotion1', 'high_five3'])
})

test('hearts fall with each tenth that the cost is off the budget, either way', async () => {
  const { mgrInside } = await start()
  // Only full tenths count: 109 is off by none and keeps 5, 110 by one and gets 4. From five
  // tenths on it stays at 0, even for a cost of 0.
  const hearts = [100, 109, 91, 110, 90, 70, 149, 51, 150, 0].map((cost) => mgrInside.calcStar(100, cost))
  expect(hearts).toEqual([5, 5, 5, 4, 4, 2, 1, 1, 0, 0])
})

test('orders grow in slots, also at a level that no row is for, and each scores once', async () => {
  const { mgrInside } = await start()
  mgrInside.startCztg()
  const orders = mgrInside.curOrders
  // The only caizhuang_db row starts at level 50, yet its partsCount of [2, 1] is used: two orders
  // of one part, then one of two.
  expect(orders.map(({ parts, roleId }) => `${roleId} ${parts.length}`)).toEqual(['r1 1', 'r1 1', 'r1 2'])
  expect([0, 0, 2].map((index) => mgrInside.finishOrder(orders[index]!, 3))).toEqual([true, false, true])
  // The refused second finish of the first order adds nothing to the two scores.
  expect(mgrInside.cztg.score).toBe(62 + 70)
  expect(mgrInside.curOrders).toEqual([orders[1]])
})

test('a waste game has its share of special pieces', async () => {
  const { mgrOutside } = await start()
  mgrOutside.laJi.start()
  const pieces = mgrOutside.createLaJi()
  // laji_db has three rows, one of them special, so five pieces with two special ones need rows to
  // be used again.
  expect([pieces.length, pieces.filter(({ bSpe }) => bSpe).length]).toEqual([5, 2])
})
