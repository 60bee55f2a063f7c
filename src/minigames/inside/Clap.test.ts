import { expect, test } from 'vitest'
import { mgrInside } from '../../data/activities/mgrInside'
import { Clap } from './Clap'

const level = { animSpeed: 0.5, waitTime: 0.5 }

/** Seconds that a clap takes, and those in which a tap scores in full. */
function run(framesPerSecond: number, tapsInHold = false) {
  const clap = new Clap(level)
  const seconds = { all: 0, peak: 0 }
  while (clap.phase !== 'over') {
    clap.update(1 / framesPerSecond)
    if (tapsInHold) clap.endHold()
    seconds.all += 1 / framesPerSecond
    if (mgrInside.isPeak(clap.fraction)) seconds.peak += 1 / framesPerSecond
  }
  return seconds
}

test.each([20, 60, 120])(
  'at %i frames a second a clap takes its time, and scores in full while she holds still',
  (rate) => {
    const { all, peak } = run(rate)
    expect(Math.abs(all - 2.5)).toBeLessThan(0.2)
    expect(Math.abs(peak - 0.5)).toBeLessThan(0.1)
  },
)

test('a hand that is met goes back at once', () => {
  expect(run(60, true).all).toBeCloseTo(2, 1)
})
