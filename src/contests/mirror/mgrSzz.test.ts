import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import type { TableSet } from '../../data/tables/index'
import { MemoryStore } from '../../engine/host/storage'

const part = (id: string, subType: number, more = {}) => [id, { id, type: 2, subType, gid: 12, ...more }]
const parts = [part('gown', 1), part('frock', 1), part('robe', 3), part('lost', 1, { viewList: ['lost'] })]

/** Each prize is as many coins as its place in the row. */
async function start(store = new MemoryStore(), prizes = 24) {
  const items = Array.from({ length: prizes }, (_, n) => ({ id: '1001', rate: 10000, min: n, max: n }))
  const tables = {
    ...smallTables,
    item_db: { ...smallTables.item_db, ...Object.fromEntries(parts) },
    model_db: { lost: { type: 1, resPath: 'res/lost.png' } },
    drop_db: { 20: { type: 3, items } },
  }
  const running = await startGame(store, packTables(tables as unknown as TableSet))
  const { mgrSzz } = await import('./mgrSzz')
  mgrSzz.onload()
  mgrSzz.start()
  return { ...running, mgrSzz }
}

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 0, 8, 10) }))
afterEach(() => void vi.useRealTimers())

test('a full bar buys one draw', async () => {
  const { mgrSzz } = await start()
  expect(mgrSzz.makeLottery()).toBeUndefined()
  mgrSzz.addLike()
  mgrSzz.addLike()
  expect(mgrSzz.likeCount).toBe(12)
  expect([mgrSzz.makeLottery(), mgrSzz.makeLottery()]).toEqual([{ itemId: '1001', count: 0 }, undefined])
})

test.each([
  [24, { 23: 23, 24: 16, 31: 23, 32: 16 }],
  [20, { 19: 19, 20: 12, 24: 8, 31: 15 }],
])('after %i prizes the last whole wheel repeats', async (prizes, wanted) => {
  const { mgrSzz } = await start(new MemoryStore(), prizes)
  const drawn = Array.from({ length: 33 }, () => mgrSzz.makeLottery(true)?.count)
  expect({ ...drawn }).toMatchObject(wanted)
})

test('popularity grows at each start by the age of the record', async () => {
  const store = new MemoryStore()
  let run = await start(store)
  for (const [hours, least] of [
    [10, 60],
    [1, 65],
  ] as const) {
    const before = run.mgrRank.getPlayerScore(2)
    run.wait(hours * 3600)
    run = await start(store)
    const gain = run.mgrRank.getPlayerScore(2) - before
    expect(gain).toBeGreaterThanOrEqual(least)
    expect(gain).toBeLessThanOrEqual(least + 20)
  }
})

test('contestants wear only outfit parts that could be loaded, and not what the last one wore', async () => {
  const { mgrSzz } = await start()
  mgrSzz.setLoadedParts({ 12: 'robe' })
  expect(mgrSzz.getOtherParts()).toEqual(['p0'])
  vi.spyOn(console, 'error').mockImplementation(() => {})
  for (let load = 0; load < 60; load++) await new Promise<void>((done) => mgrSzz.randomLoad(done))
  const dresses = Array.from({ length: 60 }, () => mgrSzz.getOtherParts().filter((id) => !id.startsWith('p')))
  expect(new Set(dresses.map(String))).toEqual(new Set(['gown', 'frock']))
  let last = mgrSzz.getOtherParts()
  for (let next = 0; next < 40; next++) {
    const outfit = mgrSzz.getOtherParts(last)
    expect(outfit).not.toEqual(last)
    last = outfit
  }
})
