import { readFileSync } from 'node:fs'
import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'

let player: Player
afterEach(() => player.close())

test('a new player bonds with a doll, who comes in her box and shows herself; a reload brings her back', async () => {
  player = await Player.open({ width: 288, height: 512 })
  await player.bond(2)
  expect((await player.ask('save')).KEY_ROLE_DATA).toMatchObject({ contract: 2 })
  // The record is written every five seconds.
  await player.pass(6)

  await player.start()
  await player.sees('PanelMain')
  await player.tapFinger()
  await player.sees('PanelSkincare')
  expect((await player.ask('save')).KEY_ROLE_DATA).toMatchObject({ contract: 2 })
  expect(await player.ask('errors')).toEqual([])
})

test('what the page asks for ahead is what a new player needs before she can choose', async () => {
  const page = readFileSync('index.html', 'utf8')
  const listed = [...page.matchAll(/rel="(?:soon|newcomer)" href="([^"]+)/g)].map(([, path]) => path)
  expect(listed).toContain('/res/cfg/allCfgDb.txt')
  player = await Player.open()
  const asked = new Set<string>()
  player.page.on('request', (request) => asked.add(new URL(request.url()).pathname))
  await player.start()
  await player.sees('PanelContract')
  expect(listed.filter((path) => !asked.has(path!))).toEqual([])
})

test('who is called away before she has chosen her language is asked again; who has chosen before the dolls are there sees that they come, and first', async () => {
  player = await Player.open({ slowLine: true })
  let come = () => {}
  const coming = new Promise<void>((done) => (come = done))
  // Nobody waits any more for what earlier pages have asked for.
  await player.page.route('**/res/role/**', (route) => coming.then(() => route.continue()).catch(() => {}))
  const ofShow: string[] = []
  player.page.on('request', (request) => request.url().includes('wawahe') && ofShow.push(request.url()))
  await player.start()
  await player.sees('PanelLanguageDialog')
  await player.saved()
  await player.start()
  await player.tap('PanelLanguageDialog.buttonClose', 60)
  // Not only when the guide has given up.
  await player.sees('PanelWait', 3)
  await player.saved()
  await player.start()
  await player.sees('PanelContract')
  await player.sees('PanelWait', 3)
  expect([ofShow, await player.ask('panels')]).toEqual([[], expect.not.arrayContaining(['PanelLanguageDialog'])])
  come()
  await player.settled('PanelContract.buttonOk')
  await player.seesNo('PanelWait')
  expect(await player.ask('errors')).toEqual([])
})

test('a damaged save record is reset without a word to the player', async () => {
  player = await Player.open()
  await player.page.addInitScript(() => {
    if (!localStorage.length) localStorage.setItem('record_game_varen1224', 'no record at all')
  })
  await player.start()
  await player.sees('PanelContract')
  expect(await player.ask('panels')).not.toContain('PanelDialog')
  expect(await player.ask('errors')).toEqual([expect.stringContaining('FileRecord._decodeData')])
})

test.each([
  ['720 x 1600', 720, 1600, [576, 1252]],
  ['1600 x 1600', 1600, 1600, [1024, 1024]],
])('the canvas fits a screen of %s', async (_name, width, height, [stageWidth, stageHeight]) => {
  player = await Player.open({ width: width / 2, height: height / 2 })
  await player.start()
  await player.tap('PanelLanguageDialog.buttonClose', 60)
  const button = await player.settled('PanelContract.buttonOk')
  const scale = Math.min(width / 2 / stageWidth!, height / 2 / stageHeight!)
  // In the middle, and whole on the screen.
  expect(button.x + button.width / 2).toBeCloseTo(width / 4, 0)
  expect(button.width).toBeCloseTo(276 * scale, -1)
  expect(button.y + button.height).toBeLessThan(height / 2)
})
