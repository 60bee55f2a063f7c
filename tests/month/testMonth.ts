import { Console } from 'node:console'
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest'
import { tables } from '../../content/tables/index'
import { Child } from './Child'
import type { Habits, Tally } from './Child'
import { workOn } from './playDay'
import { playMonth } from './playMonth'
import type { Month } from './playMonth'

// Each kind of child has a file of its own, so that they play beside each other; together they have all first dolls.
// MONTH_SEED=7 npx vitest run tests/month lets others play, and prints their days.
const chosen = process.env.MONTH_SEED

export const silence = () => {
  for (const output of ['log', 'info', 'warn', 'debug'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  return vi.spyOn(console, 'error').mockImplementation(() => {}).mock.calls
}
export const wakeUp = () => {
  vi.useRealTimers()
  vi.restoreAllMocks()
}

/** Children play 20 minutes a day for 30 days and follow the quest bar. */
export const testMonth = (habits: Habits, seeds: number[]) =>
  describe.each(chosen ? [Number(chosen)] : seeds)('child %i', (seed) => {
    let month: Month
    let errors: unknown[][]

    const total = (figure: Exclude<keyof Tally, 'duds'>, days = 30) =>
      month.days.slice(0, days).reduce((sum, day) => sum + day[figure], 0)

    beforeAll(async () => {
      errors = silence()
      month = await playMonth(seed, habits)
      if (!chosen) return
      const rows = month.days.map((day, i) => [`day ${i + 1}`, day])
      const out = new Console(process.stdout)
      out.log(habits)
      out.table(Object.fromEntries([['10 min', month.firstTenMinutes], ...rows]))
      out.log(
        `Coins: ${total('coins', 7)} by day 7, ${total('coins')} in all, ${total('coinsByFilm')} of them for films.`,
      )
    }, 180_000)
    afterAll(wakeUp)

    test('no manager complains, except of the files for the screens, which are not here', () => {
      expect(errors.filter(([words]) => !String(words).startsWith('Loader: cannot load'))).toEqual([])
    })

    test('coins come slowly', () => {
      expect(month.firstTenMinutes.coins).toBeLessThanOrEqual(8000)
      expect(total('coins', 1)).toBeLessThanOrEqual(20_000)
      expect(total('coins', 7)).toBeLessThanOrEqual(250_000)
    })

    test('until day 25 there is more to buy than she can pay, in coins and in diamonds', () => {
      for (const day of month.days.slice(0, 25)) {
        expect(day.coinsLacking).toBeGreaterThan(0)
        expect(day.diamondsLacking).toBeGreaterThan(0)
      }
    })

    test('films give at most a quarter of the coins', () => {
      expect(total('coinsByFilm') / total('coins')).toBeLessThanOrEqual(0.25)
    })

    test('new parts come from the first minutes on, and on every day', () => {
      expect(month.firstTenMinutes.parts).toBeGreaterThanOrEqual(6)
      expect(month.firstTenMinutes.parts).toBeLessThanOrEqual(10)
      expect(total('parts', 1)).toBeGreaterThanOrEqual(12)
      expect(total('parts', 1)).toBeLessThanOrEqual(20)
      expect(month.days.flatMap(({ parts }, i) => (parts < 5 ? [`day ${i + 1}: ${parts}`] : []))).toEqual([])
    })

    test('no reward is a part that she has, or a pack that stays shut', () => {
      expect(month.days.flatMap(({ duds }) => duds)).toEqual([])
    })

    test('the main quests last three weeks, and the bar never stands still for more than one evening', () => {
      const { days } = month
      expect(days[0]!.quests).toBeLessThanOrEqual(15)
      expect(days[19]!.bar, 'the bar at the end of day 20').toBeDefined()
      expect(days.filter(({ bar }, i) => bar && bar === days[i + 2]?.bar).map(({ bar }) => bar)).toEqual([])
    })

    test('on each day a few changes win most orders and every second contest, and no change seldom does', () => {
      const wrong = month.days.flatMap(({ ordersWon, contestsWon, contestsUnchanged }, i) => {
        const isFair = ordersWon >= 66 && contestsWon >= 50 && contestsUnchanged <= 50
        return isFair ? [] : [{ day: i + 1, ordersWon, contestsWon, contestsUnchanged }]
      })
      expect(wrong).toEqual([])
    })

    test('a first suit is whole on the third day, and soon there are more', () => {
      expect(month.days[2]!.suits).toBeGreaterThanOrEqual(1)
      expect(month.days[6]!.suits).toBeGreaterThanOrEqual(4)
    })

    test('the first ten minutes have at most 25 reward dialogs', () => {
      expect(month.firstTenMinutes.dialogs).toBeLessThanOrEqual(25)
    })

    test('every daily quest can still be played by who owns every part', async () => {
      const game = await month.playOn()
      const { mItem, mQuest } = game
      for (const { id, type, subType } of Object.values(tables.item_db))
        if (type === 2 && subType === 1) mItem.setItem(id, 1)
      const child = new Child(game, habits)
      const unplayable = Object.values(tables.quest_db).filter(({ id, type }) => {
        if (type !== 8) return false
        mItem.setItem('1020', 30)
        mQuest.accept(id)
        for (let tries = 0; tries < 5 && mQuest.isUpdatable(id); tries++) workOn(child, id)
        return !mQuest.isCommitable(id)
      })
      expect(unplayable.map(({ name }) => name)).toEqual([])
    })
  })
