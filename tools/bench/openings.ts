import { Player } from '../../tests/journeys/kit/Player'
import { drawNothing } from '../../tests/journeys/kit/published'
import { sideOf } from '../../tests/journeys/kit/inGame'
import type * as inGame from './inGame'
import { addLongest, watchTasks, type Work } from './tasks'

const play = sideOf<typeof inGame>('tools/bench/inGame.ts')

const SCREENS = { PanelRoom: 'makeup room', PanelOutside: 'play area' } as const
const ROUNDS = 3
/** Seconds in which a screen comes to rest. */
const REST = 3

/** How long the game halts when a screen opens for the first time, in the game's own time. */
export async function measureOpenings(): Promise<void> {
  const works: Record<string, Work[]> = {}
  for (let round = 0; round < ROUNDS; round++) {
    const player = await Player.open()
    const { page, cdp } = player
    await drawNothing(page)
    await page.goto(`${process.env.GAME_ADDRESS}?${new URLSearchParams({ open: 'PanelMain', player: '{}' })}`)
    const isOpen = (key: string) => page.waitForFunction((name) => window.probe?.panels().includes(name), key)
    await isOpen('PanelMain')
    await page.waitForTimeout(REST * 1000)
    for (const [key, name] of Object.entries(SCREENS)) {
      const endWatch = await watchTasks(page, cdp)
      await play(page, 'openFirst', key as keyof typeof SCREENS)
      await isOpen(key)
      await page.waitForTimeout(REST * 1000)
      ;(works[name] ??= []).push(await endWatch())
      await play(page, 'leave')
    }
    await player.close()
  }
  for (const [name, all] of Object.entries(works)) addLongest(name, 0.3, all)
}
