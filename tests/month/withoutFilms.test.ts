import { afterEach, beforeEach, describe, expect, test } from 'vitest'
import { playFirstHour } from './playMonth'
import { silence, testMonth, wakeUp } from './testMonth'

const MINUTE = 60

testMonth({ watchesFilms: false, dressesWithCare: true }, [7, 8, 9])

describe('in a whole first hour without films', () => {
  beforeEach(() => void silence())
  afterEach(wakeUp)

  test.each([
    [1, 'with care'],
    [2, 'with care'],
    [3, 'with care'],
    [4, 'as she likes'],
    [5, 'as she likes'],
    [6, 'as she likes'],
  ])(
    'the quest bar never waits for another day, and soon asks for something else (child %i, who dresses %s)',
    async (child, how) => {
      const { stuckOn, barTimes, tally } = await playFirstHour(child, how === 'with care')
      expect([...stuckOn]).toEqual([])
      expect(Math.max(...Object.values(barTimes))).toBeLessThan(20 * MINUTE)
      expect(tally.parts).toBeGreaterThan(40)
    },
  )
})
