import { afterEach, expect, test, vi } from 'vitest'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import type { TableSet } from '../../data/tables/index'
import { MemoryStore } from '../../engine/host/storage'

const tables = {
  ...smallTables,
  role_db: { r1: { suits: ['5'] }, r2: { suits: [] } },
  suit_db: { 5: { id: '5', parts: [], lotteryParts: ['p0', 'p1', 'p2'], prices: [100, 200], talkId: 'memory' } },
} as unknown as TableSet

afterEach(() => vi.restoreAllMocks())

test('a suit is fished piece by piece at rising prices, and its dot goes out with its memory', async () => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const { DataManagerHub } = await startGame(new MemoryStore(), packTables(tables))
  const { mgrDream } = await import('./mgrDream')
  mgrDream.onload()
  const state = () => [mgrDream.getNextPrice('5'), mgrDream.isTip]
  expect(mgrDream.getAllRole()).toEqual(['r1'])

  // She has one piece and 100 coins.
  expect(state()).toEqual([200, false])
  DataManagerHub.mItem.addItem('1001', 100)
  expect(state()).toEqual([200, true])

  DataManagerHub.mItem.addItem('p2', 1)
  expect(state(), 'past the last price comes the first').toEqual([100, true])
  expect(new Set(Array.from({ length: 20 }, () => mgrDream.randomNextPart('5')))).toEqual(new Set(['p1']))

  DataManagerHub.mItem.addItem('p1', 1)
  DataManagerHub.mItem.setItem('1001', 0)
  expect([mgrDream.randomNextPart('5'), mgrDream.isTip]).toEqual([undefined, true])
  mgrDream.WatchStory('memory')
  mgrDream.onload()
  expect(mgrDream.isTip).toBe(false)
})
