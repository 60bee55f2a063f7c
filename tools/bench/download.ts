import { statSync } from 'node:fs'
import { join } from 'node:path'
import { listFiles } from '../../content/workshop/files'
import { Player } from '../../tests/journeys/kit/Player'
import { hearOpening, recordOf } from '../../tests/journeys/kit/published'
import { publish, SITE } from '../publish/publish'
import { serveSite } from '../publish/serveSite'
import { add } from './figures'

const MUSIC = /\/audio\/bj_/

/** Time and bytes until a player with an empty cache can touch her first screen. */
async function measureStart(who: string, address: string, screen: string, record = '{}'): Promise<void> {
  const player = await Player.open()
  const { page, cdp } = player
  await page.addInitScript(`Object.assign(localStorage, ${record})`)
  const music = new Set<string>()
  let bytes = 0
  await cdp.send('Network.enable')
  cdp.on('Network.requestWillBeSent', ({ requestId, request }) => MUSIC.test(request.url) && music.add(requestId))
  cdp.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (!music.has(requestId)) bytes += encodedDataLength
  })
  const start = performance.now()
  await Promise.all([hearOpening(page, screen), page.goto(address)])
  add(`${who}: start until the first screen can be used`, (performance.now() - start) / 1000, 's')
  add(`${who}: transferred until then, music apart`, bytes / 1e6, 'MB', 3.5)
  await player.close()
}

/** Publishes the game, and weighs all of it and both ways in. */
export async function measureDownload(): Promise<void> {
  await publish({ logLevel: 'error' })
  const bytes = listFiles(SITE).reduce((sum, file) => sum + statSync(join(SITE, file)).size, 0)
  add('all published files', bytes / 1e6, 'MB', 30)
  const known = await Player.returning()
  const record = await recordOf(known)
  await known.close()
  const host = await serveSite(SITE)
  await measureStart('new player', host.address, 'PanelContract')
  await measureStart('returning player', host.address, 'PanelMain', record)
  host.close()
}
