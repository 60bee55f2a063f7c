import type { PanelName } from '../src/core/PanelName'
import type { LanguageCode } from '../src/core/texts/Language'
import { sideOf } from '../tests/journeys/kit/inGame'
import { Player } from '../tests/journeys/kit/Player'
import type * as screensSide from '../tests/journeys/screens/screensSide'

const inside = sideOf<typeof screensSide>('tests/journeys/screens/screensSide.ts')
const USUAL_SECONDS = 3

/** The command line's options that say how screens are looked at. */
export const LOOKING = {
  language: { type: 'string', default: 'en' },
  size: { type: 'string', default: '390x844' },
  after: { type: 'string' },
} as const

export function startLooking({ language, size }: { language: string; size: string }): Promise<Player> {
  const [width, height] = size.split('x').map(Number) as [number, number]
  return Player.returning({ width, height, language: language as LanguageCode })
}

/** The screens of each activity. */
export async function listScreens({ page }: Player): Promise<Map<string, PanelName[]>> {
  const screens = new Map<string, PanelName[]>()
  for (const name of await inside(page, 'activityNames')) screens.set(name, await inside(page, 'keysOf', name))
  return screens
}

/** Opens screen after screen by its sample, photographs it after so many seconds, and tells what goes wrong. */
export async function photographScreens(player: Player, keys: PanelName[], after?: string): Promise<Buffer[]> {
  const pictures: Buffer[] = []
  for (const key of keys) {
    const heard = (await player.ask('errors')).length
    const seconds = Number(after ?? (await inside(player.page, 'bestAfter', key)) ?? USUAL_SECONDS)
    await inside(player.page, 'show', key, seconds).catch((error: Error) => console.error(`${key}: ${error.message}`))
    pictures.push(await player.picture())
    // Some rewards come late.
    for (const rest of [2, 1]) await inside(player.page, 'goHome', rest)
    for (const error of new Set((await player.ask('errors')).slice(heard))) console.error(`${key}: ${error}`)
  }
  return pictures
}
