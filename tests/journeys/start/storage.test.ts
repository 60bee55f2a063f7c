import { afterEach, expect, test } from 'vitest'
import { inGame } from '../kit/inGame'
import { Player } from '../kit/Player'

const KEY = 'record_game_varen1224'

let player: Player
afterEach(() => player.close())

test('a full storage keeps what it holds, and takes the progress when there is room again', async () => {
  player = await Player.open({ width: 288, height: 512 })
  const { page } = player
  await page.addInitScript(() => {
    const { setItem } = Storage.prototype
    Storage.prototype.setItem = function (key, value) {
      if ('full' in window) throw new DOMException('no room', 'QuotaExceededError')
      setItem.call(this, key, value)
    }
  })
  await player.start()
  await player.sees('PanelContract')
  const stored = () => page.evaluate((key) => localStorage.getItem(key), KEY)
  await expect.poll(player.watching(stored), { timeout: 30_000 }).not.toBeNull()
  await page.evaluate(() => Object.assign(window, { full: true }))
  const before = await stored()
  await inGame(page, 'showAdvert', 'shop_item')
  await player.pass(7)
  expect(await stored()).toBe(before)
  await page.evaluate(() => Reflect.deleteProperty(window, 'full'))
  await expect.poll(player.watching(stored), { timeout: 30_000 }).toContain('"shop_item":1')
  expect(await player.ask('errors')).toEqual([])
})

test('where the browser keeps nothing the game can be played all the same, also when the clock is set back', async () => {
  player = await Player.open({ width: 288, height: 512 })
  await player.page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('closed', 'SecurityError')
    }
    Object.defineProperty(window, 'localStorage', { get: refuse })
  })
  await player.start()
  await player.sees('PanelContract')
  await player.tap('PanelLanguageDialog.buttonClose', 60)
  await player.settled('PanelContract.buttonOk')
  const gameTime = () => player.page.evaluate<number>(`import('/src/core/Timer.ts').then(({ Timer }) => Timer.time)`)
  const before = await gameTime()
  // A new start would take the whole visit.
  await player.skip(-24 * 3600)
  await player.pass(1)
  expect(await gameTime()).toBeGreaterThan(before)
  expect(await player.ask('errors')).toEqual([])
})
