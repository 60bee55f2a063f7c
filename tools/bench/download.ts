import { existsSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { listFiles } from '../../content/workshop/files'
import { Player } from '../../tests/journeys/kit/Player'
import { hearOpening, recordOf } from '../../tests/journeys/kit/published'
import { publish, SITE } from '../publish/publish'
import { serveSite } from '../publish/serveSite'
import { add } from './figures'
import { measureFirstTouch } from './firstTouch'
import { addLongest, watchTasks, type Work } from './tasks'

const MUSIC = /\/audio\/bj_/

const ROUNDS = 3

interface Start extends Work {
  seconds: number
  bytes: number
}

/** What it takes until a player with an empty cache can touch her first screen. */
async function start(screen: string, record: string): Promise<Start> {
  let bytes = 0
  const host = await serveSite(SITE, (path) => {
    const file = join(SITE, path)
    if (!MUSIC.test(path) && existsSync(file)) bytes += statSync(file).size
    return false
  })
  const player = await Player.open()
  const { page, cdp } = player
  await page.addInitScript(`Object.assign(localStorage, ${record})`)
  const endWatch = await watchTasks(page, cdp)
  const begin = performance.now()
  await Promise.all([hearOpening(page, screen), page.goto(host.address)])
  const seconds = (performance.now() - begin) / 1000
  const transferred = bytes
  const work = await endWatch()
  await player.close()
  host.close()
  return { ...work, seconds, bytes: transferred }
}

async function measureStarts(who: string, screen: string, mostBusy: number, record = '{}'): Promise<Start[]> {
  const starts: Start[] = []
  for (let round = 0; round < ROUNDS; round++) starts.push(await start(screen, record))
  add(`${who}: start until the first screen can be used`, Math.min(...starts.map(({ seconds }) => seconds)), 's')
  add(`${who}: transferred until then, music apart`, Math.max(...starts.map(({ bytes }) => bytes)) / 1e6, 'MB', 3.5)
  const busy = Math.min(...starts.map((one) => one.busy / one.unit))
  add(`${who}: work of the main thread until then, in units`, busy, '', mostBusy)
  return starts
}

/** Publishes the game, and weighs all of it and both ways in. */
export async function measureDownload(): Promise<void> {
  await publish({ logLevel: 'error' })
  const bytes = listFiles(SITE).reduce((sum, file) => sum + statSync(join(SITE, file)).size, 0)
  add('all published files', bytes / 1e6, 'MB', 30)
  const known = await Player.returning()
  const record = await recordOf(known)
  await known.close()
  await measureStarts('new player', 'PanelContract', 2.8)
  await measureFirstTouch()
  const starts = await measureStarts('returning player', 'PanelMain', 3.2, record)
  addLongest('main screen', 0.5, starts)
}
