/*
 * Tests the clock and the timers by moving time by hand. The clock follows a faked date and takes
 * it over at `updateTime`; callbacks advance with the milliseconds handed to `frame.run`, so no
 * test waits in real time.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { frame } from '../engine/frame'
import { CrashReporter } from './CrashReporter'
import { Timer } from './Timer'

const run = (milliseconds: number, count = 1) => {
  for (let index = 0; index < count; index++) frame.run(milliseconds)
}

beforeEach(() => {
  vi.restoreAllMocks()
  vi.spyOn(console, 'log').mockImplementation(() => {})
})

test('time stands still within a frame, can be moved ahead, and never runs backwards', () => {
  vi.useFakeTimers({ now: 1_000_000_000, toFake: ['Date'] })
  Timer.initTime()
  vi.setSystemTime(1_000_000_250)
  expect(Timer.time).toBe(1_000_000)
  expect(Timer.now).toBe(1_000_000.25)
  Timer.updateTime()
  Timer.setTimeOffset(86400)
  expect([Timer.time, Timer.now, Timer.timeFromGameStart]).toEqual([1_086_400.25, 1_000_000.25, 0.25])
  expect(Timer.deltaTime).toBe(0.25)
  // The offset is static and would shift the times checked below.
  Timer.setTimeOffset(0)

  vi.setSystemTime(999_000_000)
  expect(Timer.setBack).toBe(1000.25)
  Timer.updateTime()
  // The clock went from 1,000,000.25 to 999,000 seconds; the difference of -1000.25 is held at 0.
  expect([Timer.time, Timer.deltaTime]).toEqual([999_000, 0])
  vi.useRealTimers()
})

test('calls once after its time, with itself as argument', () => {
  const call = vi.fn()
  const timer = Timer.callLater(0.5, call)
  run(100, 4)
  expect(call).not.toHaveBeenCalled()
  // The fifth frame reaches 500 ms; those after it show that the looping engine task was cleared.
  run(100, 10)
  expect(call.mock.calls).toEqual([[timer]])
  expect([timer.isDone, timer.isRunning()]).toEqual([true, false])
})

test('goes on after an exception, ends with its owner, and can start again from inside its call', () => {
  const report = vi.spyOn(CrashReporter.getInstance(), 'manualReport').mockImplementation(() => {})
  const failing = Timer.callLoopFrame(1, () => {
    throw new Error('broken')
  })
  const owner = { destroyed: false, calls: 0 }
  const owned = Timer.callLoop(
    0.1,
    function (this: typeof owner) {
      this.calls++
    },
    owner,
  )
  let again = 0
  Timer.callLater(0.1, (timer) => {
    // Starting sets the count back to 0, so the check after the callback does not find the timer
    // done. The third call leaves the count at 1, and the timer stops.
    if (++again < 3) timer.start()
  })
  run(100, 3)
  owner.destroyed = true
  run(100, 3)
  failing.stop()
  expect(report).toHaveBeenCalledTimes(6)
  expect(report.mock.calls[0]!.slice(0, 2)).toEqual(['Timer._onSpan:', 'broken'])
  expect(owner.calls).toBe(3)
  expect(owned.isRunning()).toBe(false)
  expect(again).toBe(3)
})
