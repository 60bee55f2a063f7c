/*
 * Plays the three minigames against their level tables to check that the difficulty is right for a
 * new player. The card game must start below its goal yet be open to improvement, high fives must
 * reward quicker taps, and the order game must pay for careful choice rather than luck. Each case
 * starts its own game on an empty store, and random numbers are replaced by a fixed sequence, so
 * the outcomes can be repeated.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { packTables, startGame } from '../../tests/startGame'
import { awardCountOf } from '../../src/data/activities/playRules'
import type { PaishouRow } from '../../src/data/tables/minigames'
import { MemoryStore } from '../../src/engine/host/storage'
import { tables } from './index'
import { caizhuang_db, linggan_db, paishou_db } from './playAreas'

const THREE_BOXES = 150
const packed = packTables(tables)

beforeEach(() => {
  for (const output of ['log', 'info', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  let seed = 1
  // The seed goes back to 1 before each case, so no case depends on how many numbers another one
  // drew. The product stays below 2 ** 53 and is therefore exact, and the result lies strictly
  // between 0 and 1.
  vi.spyOn(Math, 'random').mockImplementation(() => (seed = (seed * 48271) % 2147483647) / 2147483647)
})
afterEach(() => vi.restoreAllMocks())

test.each([0, 1, 2, 3, 4, 5, 6])('the first cards of doll %i fall short, and a free swap helps', async (doll) => {
  const { mgrRole, mgrOutside } = await startGame(new MemoryStore(), packed)
  const { SuitHand } = await import('../../src/minigames/inspiration/SuitHand')
  mgrRole.contractIndex = doll
  for (const level of linggan_db.filter(({ levelLimit }) => levelLimit[0] === 0)) {
    vi.spyOn(mgrOutside.lingGan, 'level', 'get').mockReturnValue(level)
    const { cards, unusedSuits, value } = new SuitHand(false)
    const values = (suits: typeof cards) => suits.map(({ suitId }) => mgrOutside.calcSuitShiShangZhi(suitId))
    expect(value, level.lingGanIcon).toBeLessThan(level.score)
    // The best suit left over beats the weakest card in hand, so at least one swap raises a card's
    // worth.
    expect(Math.max(...values(unusedSuits)), level.lingGanIcon).toBeGreaterThan(Math.min(...values(cards)))
  }
})

test('high fives: a slow child wins a box in every stage, one within half a second two, and a quick one three', async () => {
  const { mgrInside } = await startGame(new MemoryStore(), packed)
  const { Clap } = await import('../../src/minigames/inside/Clap')
  /** For somebody who taps between so many seconds after the golden light, each time a little later. */
  const boxesOf = (level: PaishouRow, soonest: number, latest: number) => {
    const points = Array.from({ length: level.paiShouCount }, (_, i) => {
      const clap = new Clap(level)
      while (!mgrInside.isPeak(clap.fraction)) clap.update(0.01)
      // Taps are spread evenly from the soonest to the latest: four claps between 0.5 and 0.8 come
      // after 0.5, 0.6, 0.7 and 0.8 seconds.
      const pause = soonest + ((latest - soonest) * i) / (level.paiShouCount - 1)
      for (let time = 0; time < pause; time += 0.01) clap.update(0.01)
      // Whoever waits until the clap has ended gets nothing; a tap outside the peak still earns
      // half the score, rounded down.
      if (clap.phase === 'over') return 0
      return mgrInside.isPeak(clap.fraction) ? level.score : Math.trunc(level.score / 2)
    })
    return awardCountOf(points.reduce((sum, one) => sum + one))
  }
  const boxes = paishou_db.map((level) => [
    boxesOf(level, 0.5, 0.8),
    boxesOf(level, 0.3, 0.5),
    boxesOf(level, 0.2, 0.4),
  ])
  for (const [slow, steady, quick] of boxes) {
    expect(slow).toBeGreaterThanOrEqual(1)
    expect(steady).toBeGreaterThanOrEqual(2)
    expect(quick).toBe(3)
  }
  // The last stage is held to exact counts, so that it tells the three speeds apart.
  expect(boxes.at(-1)).toEqual([1, 2, 3])
})

test.each(caizhuang_db.map((level) => [level.money, level.partsCount.join(), level] as const))(
  'with a budget of %i and orders %s, a new player earns three boxes by sums and not by chance',
  async (_money, _orders, level) => {
    const { mgrInside } = await startGame(new MemoryStore(), packed)
    const { OrderSheet } = await import('../../src/minigames/inside/OrderSheet')
    type Sheet = InstanceType<typeof OrderSheet>
    vi.spyOn(mgrInside.cztg, 'level', 'get').mockReturnValue(level)

    const atRandom = (sheet: Sheet) => {
      for (const slot of sheet.usedItem.keys()) {
        const parts = sheet.candidatesOf(slot)
        if (parts.length) sheet.toggle(slot, parts[Math.floor(Math.random() * parts.length)]!.partId)
      }
      return sheet.stars
    }
    // Tries every combination slot by slot, including leaving a slot empty. The second toggle
    // takes the part off again, so the next candidate meets the sheet as it was.
    const atBest = (sheet: Sheet, slot = 0): number => {
      if (slot === sheet.usedItem.length) return sheet.stars
      const filled = sheet.candidatesOf(slot).map(({ partId }) => {
        sheet.toggle(slot, partId)
        const stars = atBest(sheet, slot + 1)
        sheet.toggle(slot, partId)
        return stars
      })
      return Math.max(atBest(sheet, slot + 1), ...filled)
    }
    const shareOfThreeBoxes = (fill: (sheet: Sheet) => number) => {
      const scores = Array.from({ length: 200 }, () => {
        mgrInside.startCztg()
        // Every order gets a fresh sheet, and its stars are handed in before the score of the
        // whole game is read.
        for (const order of mgrInside.curOrders) mgrInside.finishOrder(order, fill(new OrderSheet(order, false)))
        return mgrInside.cztg.score
      })
      return scores.filter((score) => score >= THREE_BOXES).length / scores.length
    }
    // Of 200 games, at least 191 must reach three boxes with the best choice, and at most 23 with
    // random parts.
    expect(shareOfThreeBoxes(atBest)).toBeGreaterThan(0.95)
    expect(shareOfThreeBoxes(atRandom)).toBeLessThan(0.12)
  },
)
