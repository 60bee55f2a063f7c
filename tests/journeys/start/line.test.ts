import { afterEach, expect, test } from 'vitest'
import { middleOf, Player } from '../kit/Player'

const FILES = /\/res\/|^[^?]*\/[^/]+\.json/

let player: Player
afterEach(() => player.close())

const notice = () => player.page.textContent('#notice')

test('when the first try of every file fails, and one download hangs, a returning player finds all as she left it', async () => {
  player = await Player.returning({ items: { 1001: 1234 } })
  const texts = await player.pass(3).then(() => player.ask('texts'))
  const tried = new Set<string>()
  await player.page.route(FILES, (route) => {
    const url = route.request().url()
    if (tried.has(url) || url.includes('/src/')) return route.continue()
    tried.add(url)
    return url.endsWith('allCfgDb.txt') ? undefined : route.fulfill({ status: 503, body: 'busy' })
  })
  await player.saved()
  await player.start()
  await player.sees('PanelMain', 600)
  await player.settled('PanelMain.buttonFree')
  expect(await player.ask('texts')).toEqual(expect.arrayContaining(texts.filter((text) => text.endsWith('K'))))
  expect(await player.ask('save')).toMatchObject({ items_data: { 1001: 1234 } })
  expect(await player.ask('errors')).toEqual([])
})

test('a line that is down is told of and waited for; a sound, or a file that is missing for good, is not', async () => {
  player = await Player.returning()
  await player.pass(3)
  const { page } = player
  await page.route('**/res/ui/PanelRoom.json', (route) => route.fulfill({ status: 404, body: '' }))
  for (let attempt = 0; attempt < 12; attempt++) {
    await page.evaluate(
      `import('/src/engine/loader/Loader.ts').then(({ loader }) => loader.loadAsync('res/ui/PanelRoom.json', 'JSON'))`,
    )
  }
  await player.pass(5)
  expect(await player.ask('panels')).not.toContain('PanelReconnectDialog')
  await page.unroute('**/res/ui/PanelRoom.json')

  // Without a sound the game goes on.
  await page.route('**/res/audio/**', (route) => route.abort())
  await page.evaluate(`import('/src/engine/loader/Loader.ts').then(({ loader }) => {
    for (const id of ['bj_002', 'vmrsd_08']) loader.load('res/audio/' + id + '.mp3', 'SOUND')
    window.failures = loader.failures
  })`)
  await player.until(() => [...(window as any).failures.values()].filter((count) => count > 10).length === 2)
  await player.pass(3)
  expect(await player.ask('panels')).not.toContain('PanelReconnectDialog')

  await page.route('**/res/**', (route) => route.abort())
  await player.tapWhenStill('PanelMain.buttonFree')
  await player.sees('PanelReconnectDialog', 600)
  await page.unroute('**/res/**')
  await player.tapWhenStill('PanelReconnectDialog.buttonYes')
  await player.sees('PanelRoom', 600)
  expect(await player.ask('errors')).toEqual([])
})

test('a page whose version the host has deleted says so and starts anew, but not for ever', async () => {
  player = await Player.returning()
  const { page } = player
  const openRoom = async () => {
    await page.evaluate(`import('/src/engine/loader/Loader.ts').then(({ loader }) => {
      loader.versions = { 'res/ui/': { 'PanelRoom.json': 'gone' } }
    })`)
    await player.tapWhenStill('PanelMain.buttonFree')
  }
  await openRoom()
  await player.sees('PanelReconnectDialog', 10)
  const answer = middleOf(await player.settled('PanelReconnectDialog.buttonYes'))
  await Promise.all([page.waitForEvent('load'), page.touchscreen.tap(answer.x, answer.y)])
  await page.waitForFunction(() => window.probe)
  await player.sees('PanelMain')
  await player.seesNo('PanelLoading')
  await openRoom()
  await player.pass(10)
  expect(await player.ask('panels')).not.toContain('PanelReconnectDialog')
})

test('when its code cannot be had, the page starts three times more and then says so', async () => {
  player = await Player.open()
  const { page } = player
  let starts = 0
  page.on('domcontentloaded', () => starts++)
  await page.route('**/*', (route) => (route.request().resourceType() === 'script' ? route.abort() : route.continue()))
  await page.goto(process.env.GAME_ADDRESS!)
  await expect.poll(() => notice().catch(() => ''), { timeout: 30_000 }).toContain('cannot be loaded')
  await page.waitForTimeout(1500)
  expect(starts).toBe(4)
})

test('when no code comes for 20 seconds the page says so, until the game is there, and a tap on its words starts anew', async () => {
  player = await Player.open()
  const { page } = player
  await page.addInitScript(() => {
    const wait = setTimeout
    window.setTimeout = ((run: () => void, time: number) =>
      wait(run, time === 20_000 || time === 60_000 ? 500 : time)) as typeof setTimeout
  })
  let asked = 0
  await page.route('**/src/index.ts*', (route) => (++asked === 1 ? undefined : route.continue()))
  await page.goto(process.env.GAME_ADDRESS!, { waitUntil: 'commit' })
  const words = page.locator('#notice')
  await words.tap({ timeout: 20_000 })
  const isSaidAndPast = () => document.querySelector('#notice[data-patience]') && !document.getElementById('splash')
  await page.waitForFunction(isSaidAndPast)
  expect([asked, await words.isVisible()]).toEqual([2, false])
})

test('code that came empty is asked for anew by itself', async () => {
  player = await Player.open()
  const { page } = player
  let asked = 0
  const empty = { contentType: 'text/javascript', headers: { 'Cache-Control': 'max-age=1000' }, body: '' }
  await page.route('**/src/index.ts*', (route) => (++asked === 1 ? route.fulfill(empty) : route.continue()))
  await player.start()
  await player.sees('PanelContract')
})

test('without WebGL 2 the page says why it stays empty', async () => {
  player = await Player.open()
  await player.page.addInitScript(() => (HTMLCanvasElement.prototype.getContext = () => null))
  await player.start()
  await expect.poll(notice).toContain('WebGL 2')
})

test('an old browser, held sideways and given a damaged font, comes to an upright first screen', async () => {
  player = await Player.open({ width: 844, height: 390 })
  const { page } = player
  await page.addInitScript(() => Reflect.deleteProperty(URL, 'canParse'))
  await page.route('**/*.woff2', (route) => route.fulfill({ body: 'no font' }))
  await player.start()
  await player.sees('PanelContract')
  await page.setViewportSize({ width: 390, height: 844 })
  await expect.poll(async () => (await page.locator('#game').boundingBox())!.height).toBeCloseTo(844, -1)
  expect(await player.ask('errors')).toEqual([])
})
