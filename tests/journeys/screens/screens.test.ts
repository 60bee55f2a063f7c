import { afterEach, expect, test } from 'vitest'
import { sideOf } from '../kit/inGame'
import { Player } from '../kit/Player'
import type * as screensSide from './screensSide'

const inside = sideOf<typeof screensSide>('tests/journeys/screens/screensSide.ts')
/** Megabytes of pictures. */
const MOST = { main: 110, anywhere: 180, backHome: 130 }

let player: Player
afterEach(() => player.close())

test('every screen opens by its sample without a fault or a missing file, and a tour of all fits into a phone', async () => {
  player = await Player.returning()
  await player.look()
  const { page } = player
  const faults: string[] = []
  let key = 'PanelMain'
  page.on('console', (message) => message.text().startsWith('Loader: ') && faults.push(`${key}: ${message.text()}`))
  const weigh = async (most: number) => {
    const { megabytes, largest } = await player.ask('memory')
    if (megabytes > most)
      faults.push(`${key}: ${megabytes.toFixed()} MB of pictures: ${largest.slice(0, 12).join(', ')}`)
  }
  expect(await inside(page, 'keysWithoutSample')).toEqual([])
  await inside(page, 'show', 'PanelMain', 5)
  await weigh(MOST.main)

  let heard = 0
  for (const activity of await inside(page, 'activityNames')) {
    for (const next of await inside(page, 'keysOf', activity)) {
      key = next
      await inside(page, 'show', next, 4).catch((error: Error) => faults.push(`${key}: ${error.message}`))
      await weigh(MOST.anywhere)
      await inside(page, 'goHome')
      const errors = (await player.ask('errors')).slice(heard)
      heard += errors.length
      faults.push(...new Set(errors.map((error) => `${key}: ${error}`)))
    }
  }
  key = 'back on the main screen'
  await weigh(MOST.backHome)
  expect(faults).toEqual([])
}, 1_200_000)
