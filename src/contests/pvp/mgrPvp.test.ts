import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { tables as allTables } from '../../../content/tables/index'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import type { TableSet } from '../../data/tables/index'
import { MemoryStore } from '../../engine/host/storage'
import { GameState, afterGame, type Standing } from './ladder'

const DAY = 24 * 3600
const game = { tag1: 1, tag2: 0, tag1Weight: 1, tag2Weight: 0, score: 20, qualityMin: 2, qualityMax: 3 }
const part = (id: string, gid: number, quality: number, it = [10]) => [
  id,
  { id, type: 2, subType: 1, gid, quality, it },
]
const parts = [
  part('d1', 12, 1),
  part('d2', 12, 2),
  part('d5', 12, 5),
  part('h', 8, 3),
  part('a', 3, 2),
  part('b', 4, 2),
  part('p4', 5, 5, [2, 15]),
  part('p5', 5, 5, [15, 2]),
]
const tables = packTables({
  ...smallTables,
  item_db: { ...smallTables.item_db, 1011: { id: '1011', type: 1 }, ...Object.fromEntries(parts) },
  pvp_db: [0, 1, 2, 3, 4].map((tier) => Array.from({ length: 9 }, () => ({ ...game, score: 20 + 5 * tier }))),
  pvp_base_award_db: [1, 2, 3, 4, 5].map((count) => ({ items: [{ itemId: '1000', count }] })),
  pvp_part_award_db: { p2: { partId: 'p2', goalId: 'streak', order: 0 } },
  goal_db: { ...smallTables.goal_db, streak: { actionId: 'PVP_ALWAYS_SUC', targetId: '1', value: 2, type: 'min' } },
} as unknown as TableSet)

async function start(store: MemoryStore, database = tables) {
  const running = await startGame(store, database)
  const { mgrPvp } = await import('./mgrPvp')
  mgrPvp.onload()
  mgrPvp.start()
  return { ...running, mgrPvp, count: (id: string) => running.DataManagerHub.mItem.getItemCount(id) }
}

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 0, 8, 10) }))
afterEach(() => void vi.useRealTimers())

test.each([
  [1, 'WLW', 1, [2, 3, 2, 1]],
  [1, 'WWWWW', 6, [1]],
  [1, 'LLLLWWWWW', 6, [1]],
  [6, 'LLLLL', 6, [3, 3, 3, 3, 3, 1]],
  [6, 'WLWLWLWLL', 6, [1]],
  [21, 'WWWWW', 26, [1]],
])('from %i stars the games %s lead to %i', (from, games, star, levelStates) => {
  const first: Standing = { star: from, levelStates: [GameState.NEXT] }
  expect([...games].reduce((now, letter) => afterGame(now, letter === 'W'), first)).toEqual({ star, levelStates })
})

test('only a rise to a tier with games of its own is a promotion, and a win pays by the tier after it', async () => {
  const { mgrPvp, count, wait } = await start(new MemoryStore())
  const rises = Array.from({ length: 25 }, () => mgrPvp.finishPvp(true))
  expect(rises.flatMap((rose, index) => (rose ? index + 1 : []))).toEqual([5, 10, 15, 20])
  expect([mgrPvp.totalStar, mgrPvp.duanwei, count('1000')]).toEqual([26, 4, 5])
  wait(3)
  expect(count('1000')).toBe(5 + 4 * 1 + 5 * (2 + 3 + 4) + 6 * 5)
})

test('a loss breaks the streak that an award part asks for', async () => {
  const { mgrPvp } = await start(new MemoryStore())
  const claimable = [true, false, true, true, false].map((won) => {
    mgrPvp.finishPvp(won)
    return mgrPvp.isPvpAwardCanReceive()
  })
  expect(claimable).toEqual([false, false, false, true, true])
})

test('a streak counts for the tiers that she has left', async () => {
  const { mgrPvp } = await start(new MemoryStore())
  for (const letter of 'WLWLWLWLW') mgrPvp.finishPvp(letter === 'W')
  expect([mgrPvp.duanwei, mgrPvp.isPvpAwardCanReceive()]).toEqual([1, false])
  mgrPvp.finishPvp(true)
  expect(mgrPvp.isPvpAwardCanReceive()).toBe(true)
})

test.each([
  ['W', 0],
  ['W', 12],
  ['LWW', 24],
  ['WL', 15],
  ['WWWWLLLLLWLWLWLWLW', 0],
  ['WWWWLLLLLWLWLWLWLW', 40],
])(
  'who plays %s over and over takes each prize when it is won, also if they came after %i games',
  async (games, came) => {
    const store = new MemoryStore()
    let run = await start(store, packTables({ ...allTables, pvp_part_award_db: {} }))
    const play = (turn: number) => run.mgrPvp.finishPvp(games[turn % games.length] === 'W')
    for (let turn = 0; turn < came; turn++) play(turn)
    run.wait(10)
    run = await start(store, packTables(allTables))
    const { mgrPvp, DataManagerHub } = run
    const lacking = [...mgrPvp.allPvpPartAward]
    for (let turn = came; turn < came + 150; turn++) {
      play(turn)
      while (lacking.length && mgrPvp.canReceive(lacking[0]!)) DataManagerHub.mItem.addItem(lacking.shift()!, 1)
      expect(mgrPvp.isPvpAwardCanReceive(), `after game ${turn + 1}`).toBe(false)
    }
    expect(lacking).toEqual([])
  },
)

test.each([
  [20, GameState.WON, 6],
  [19.5, GameState.LOST, 5],
])('a game left at %d points is reported at the next start, once', async (score, state, diamonds) => {
  const store = new MemoryStore()
  let run = await start(store)
  run.mgrPvp.setOpenScore(score)
  for (let again = 0; again < 2; again++) {
    run.wait(10)
    run = await start(store)
    expect([run.mgrPvp.curLevelStates, run.count('1000')]).toEqual([[state, GameState.NEXT], diamonds])
  }
})

test('each day begins with exactly two tickets', async () => {
  const store = new MemoryStore()
  let run = await start(store)
  run.DataManagerHub.mItem.addItem('1011', 3)
  for (const [away, tickets] of [
    [60, 5],
    [DAY, 2],
  ] as const) {
    run.wait(away)
    run = await start(store)
    expect(run.mgrPvp.curFreeTicket).toBe(tickets)
  }
})

test('a rival takes parts of the asked qualities until they are worth the score; the champion wears the best that go together', async () => {
  const { mgrPvp } = await start(new MemoryStore())
  for (let draw = 0; draw < 10; draw++) {
    expect(mgrPvp.randomParts(0, 0)).toEqual(['h', 'd2', 'p0'])
    expect(mgrPvp.randomParts(1, 0).join()).toMatch(/^h,d2,[ab],p0$/)
  }
  expect(mgrPvp.rankParts).toEqual(['p5', 'd5'])
})

test('a board that a better score has cleared stays cleared after a restart', async () => {
  const store = new MemoryStore()
  const { mgrRank, wait } = await start(store)
  mgrRank.requestRankData(0)
  mgrRank.commit(6, 0)
  wait(10)
  expect((await start(store)).mgrRank.rankDatas[0]).toEqual([])
})
