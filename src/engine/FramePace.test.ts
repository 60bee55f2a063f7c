/*
 * Feeds ten seconds of uneven ticks to a `FramePace` and checks its frames.
 */
import { expect, test } from 'vitest'
import { FramePace } from './FramePace'

test.each([
  [30, 30],
  [60, 60],
  [90, 60],
  [120, 60],
  [144, 60],
])('a screen of %i Hz gets %i frames a second, and no time is lost', (rate, wanted) => {
  const pace = new FramePace()
  const deltas: number[] = []
  for (let tick = 0; tick < rate * 10; tick++) {
    const jitter = tick % 3
    if (pace.isDue(5000 + (tick * 1000) / rate + jitter)) deltas.push(pace.delta)
  }
  expect(deltas.length / 10).toBeCloseTo(wanted, 0)
  // A precision of -2 allows less than 50 ms of error; the first delta is 0.
  expect(deltas.reduce((sum, delta) => sum + delta)).toBeCloseTo(10_000, -2)
})
