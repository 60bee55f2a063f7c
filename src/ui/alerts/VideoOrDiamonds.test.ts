/*
 * Plays short scripts of taps and video endings against a real `VideoOrDiamonds` and compares what
 * was bought and how many diamonds are left. Each word of a script is a key of the action table.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'

const DIAMOND = '1000'

beforeEach(() => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})

// All rows start with 700 diamonds at a price of 300. In the last one 700 becomes 400, then 100,
// and the third payment fails for lack of diamonds, hence two purchases.
test.each([
  { steps: 'pay pay', paid: ['diamonds'], left: 400 },
  { steps: 'watch ends ends', paid: ['video'], left: 700 },
  { steps: 'watch ends pay', paid: ['video'], left: 700 },
  { steps: 'watch pay ends', paid: ['diamonds'], left: 400 },
  { steps: 'watch pay reopen ends', paid: ['diamonds'], left: 400 },
  { steps: 'watch otherEnds', paid: [], left: 700 },
  { steps: 'watch dispose ends pay', paid: [], left: 700 },
  { steps: 'pay reopen pay reopen pay', paid: ['diamonds', 'diamonds'], left: 100 },
])('$steps buys $paid', async ({ steps, paid, left }) => {
  const { DataManagerHub, GameGlobal } = await startGame(new MemoryStore())
  const { VideoOrDiamonds } = await import('./VideoOrDiamonds')
  const { mgrAlert } = await import('./mgrAlert')
  // A refused payment would otherwise go on to open panels.
  vi.spyOn(mgrAlert, 'alertNotEnough').mockImplementation(() => {})
  DataManagerHub.mItem.setItem(DIAMOND, 700)
  const bought: string[] = []
  const payment = new VideoOrDiamonds({ advName: 'draw', onPaid: (by) => bought.push(by) })
  const actions: Record<string, () => unknown> = {
    pay: () => payment.pay(),
    watch: () => payment.watch(),
    reopen: () => payment.reopen(),
    dispose: () => payment.dispose(),
    ends: () => GameGlobal.sendMsg('ADV_SHOW_SUC', { advName: 'draw' }),
    otherEnds: () => GameGlobal.sendMsg('ADV_SHOW_SUC', { advName: 'other' }),
  }
  // Nothing is awaited between steps, so messages have to arrive within `sendMsg` for the
  // expectations to hold.
  for (const step of steps.split(' ')) actions[step]!()
  expect(bought).toEqual(paid)
  expect(DataManagerHub.mItem.getItemCount(DIAMOND)).toBe(left)
})
