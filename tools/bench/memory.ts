import { sideOf } from '../../tests/journeys/kit/inGame'
import { Player } from '../../tests/journeys/kit/Player'
import type * as screensSide from '../../tests/journeys/screens/screensSide'
import { add } from './figures'

export const screens = sideOf<typeof screensSide>('tests/journeys/screens/screensSide.ts')

/** Weighs the pictures in memory on a tour of all screens, on a sharp phone. */
export async function measureMemory(): Promise<void> {
  const player = await Player.returning({ density: 3 })
  const { page } = player
  const weigh = async () => (await player.ask('memory')).megabytes
  await screens(page, 'show', 'PanelMain', 5)
  add('pictures on the main screen', await weigh(), 'MB', 110)
  let heaviest = { key: '', megabytes: 0 }
  for (const activity of await screens(page, 'activityNames')) {
    for (const key of await screens(page, 'keysOf', activity)) {
      await screens(page, 'show', key, 4)
      const megabytes = await weigh()
      if (megabytes > heaviest.megabytes) heaviest = { key, megabytes }
      await screens(page, 'goHome')
    }
  }
  console.log(`The heaviest screen is ${heaviest.key}.`)
  add('pictures on the heaviest screen', heaviest.megabytes, 'MB', 180)
  add('pictures back on the main screen', await weigh(), 'MB', 130)
  await player.close()
}
