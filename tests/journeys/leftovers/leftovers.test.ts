import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { Player } from '../kit/Player'
import { growth, inside, takeStock } from './stock'

const SCREENS = ['main', 'contract', 'order', 'photo', 'room', 'result', 'skincare', 'nails'] as const
export type Screen = (typeof SCREENS)[number]

/** Megabytes: machine code and the drawing library's tables still grow after five visits. */
const HEAP_NOISE = 2.5

// Fifty visits take minutes beside the other journeys; this only ends a test that hangs.
vi.setConfig({ testTimeout: 900_000 })

let player: Player
beforeAll(async () => {
  player = await Player.returning({ width: 144, height: 256, level: 40, cop: { b_adv_reward_confirm: 0 } })
  // What pictures leave behind counts, too.
  await player.look()
  await inside(player.page, 'begin')
})
afterAll(() => player.close())

test.each(SCREENS)('after 50 visits of the %s screen no more is left than after 5', async (screen) => {
  await inside(player.page, 'visit', screen, 0, 5)
  const early = await takeStock(player)
  await inside(player.page, 'visit', screen, 5, 50)
  const late = await takeStock(player)
  expect(growth(early, late)).toEqual([])
  expect(late.heap - early.heap).toBeLessThan(HEAP_NOISE)
  expect(await player.ask('errors')).toEqual([])
})
