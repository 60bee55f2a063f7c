import { readdirSync } from 'node:fs'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { Player } from '../kit/Player'
import { growth, inside, takeStock } from './stock'

/** These have visits of their own, which go deeper. */
const OTHERWISE = /^(main|contract|dressUp|skincare|nails|installSamples|openSample|preparePlayer|Sample)$/
const ACTIVITIES = readdirSync('src/debug/samples')
  .map((file) => file.replace('.ts', ''))
  .filter((name) => !OTHERWISE.test(name))
/** Enough for each screen of the largest activity to have been seen once. */
const FIRST_VISITS = 22

// Fifty visits take minutes beside the other journeys; this only ends a test that hangs.
vi.setConfig({ testTimeout: 900_000 })

let player: Player
beforeAll(async () => {
  player = await Player.returning({ width: 144, height: 256, level: 40 })
  // What pictures leave behind counts, too.
  await player.look()
  await inside(player.page, 'begin')
})
afterAll(() => player.close())

test.each(ACTIVITIES)('50 visits of %s leave nothing behind', async (activity) => {
  await inside(player.page, 'tour', activity, 0, FIRST_VISITS)
  const early = await takeStock(player)
  await inside(player.page, 'tour', activity, FIRST_VISITS, 50)
  expect(growth(early, await takeStock(player))).toEqual([])
  expect(await player.ask('errors')).toEqual([])
})
