import type { Route } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'

let player: Player
afterEach(() => player.close())

const half = async (route: Route) => {
  const body = await (await route.fetch()).body()
  await route.fulfill({ body: body.subarray(0, body.length / 2) })
}
const missing = (route: Route) => route.fulfill({ status: 404, body: 'not here' })

async function openWithLog(): Promise<string[]> {
  player = await Player.open({ width: 288, height: 512 })
  const log: string[] = []
  player.page.on('console', (message) => {
    if (message.type() === 'error' || message.type() === 'warning') log.push(message.text())
  })
  return log
}

test('with files that are missing or cut off the game says which, once each, and can be played', async () => {
  const log = await openWithLog()
  const { page } = player
  const damaged: [string, (route: Route) => Promise<void>][] = [
    ['res/i18n/hi.json', half],
    ['res/cfg/paintData.txt', half],
    ['res/_unity/Conventional/wawahe.mdl', half],
    ['res/_unity/Conventional/map_01.ls', missing],
    ['res/audio/bj_002.mp3', missing],
  ]
  for (const [file, spoil] of damaged) await page.route(`**/${file}`, spoil)
  await player.start()
  await player.tap('PanelLanguageDialog.buttonClose', 60)
  await player.tap('PanelContract.buttonOk')
  await player.sees('PanelMain')
  // Who asked for a sound says so, too.
  const told = log.filter((line) => !line.startsWith('mgrRes'))
  for (const [file] of damaged) expect(told.filter((line) => line.includes(file))).toEqual([expect.anything()])
})

test('with tables that are cut off the game says so, and keeps the stored progress untouched', async () => {
  const log = await openWithLog()
  const { page } = player
  const key = 'record_game_varen1224'
  const record = JSON.stringify({ __age__: 5, __version__: 16, KEY_ROLE_DATA: { contract: 3 } })
  await page.addInitScript(([name, text]) => localStorage.setItem(name!, text!), [key, record])
  await page.route('**/res/cfg/allCfgDb.txt', half)
  await player.start()
  await player.until(() => document.getElementById('notice')!.textContent.includes('cannot be loaded'))
  // Longer than the time between two writes.
  await player.pass(7)
  expect(await player.ask('panels')).toEqual(['PanelLoading'])
  expect(log.filter((line) => line.includes('allCfgDb.txt'))).not.toEqual([])
  expect(await page.evaluate((name) => localStorage.getItem(name), key)).toBe(record)
})
