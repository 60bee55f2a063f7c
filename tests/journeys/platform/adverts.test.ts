/*
 * Two journeys through adverts on the page. The first taps a film's button many times and follows
 * coins, music and the daily count, which must outlast a reload. The second shows three kinds of
 * adverts drawn by the game and closes the two that are panels of their own. Both drive the game
 * through inGame and end by asking for errors.
 */
import { afterEach, expect, test } from 'vitest'
import { ALL_FILMS } from '../kit/bag'
import { inGame } from '../kit/inGame'
import { Player } from '../kit/Player'

let player: Player
afterEach(() => player.close())

test('a film gives its coins once, however often it is tapped; they fly to their counter, and the music comes back', async () => {
  player = await Player.open({ width: 288, height: 512 })
  const { page } = player
  const music: string[] = []
  page.on('console', (message) => {
    // The log tells of the background music with a first word for pause or resume; that word alone
    // is kept.
    const change = /^(暂停|恢复)背景音/.exec(message.text())
    if (change) music.push(change[1]!)
  })
  await player.startPrepared({ doll: 0, cop: ALL_FILMS })
  await inGame(page, 'giveCoins', 5)
  await player.settled('PanelItemGet.buttonAdv')
  const before = await inGame(page, 'coins')
  // Emptied in place, because the listener above goes on pushing into this same array.
  music.length = 0
  const button = (await player.ask('rect', 'PanelItemGet.buttonAdv'))!
  // The place is measured once and clicked directly, so the later clicks land there whatever the
  // first one has changed.
  for (let tap = 0; tap < 4; tap++) await page.mouse.click(button.x + button.width / 2, button.y + button.height / 2)

  // A second dialog shows what the film gave.
  await player.until(() => window.probe!.panels().filter((key) => key === 'PanelItemGet').length === 2)
  await player.tapWhenStill('PanelItemGet.buttonOk')
  await player.seesNo('PanelItemGet')
  const after = await inGame(page, 'coins')
  expect(after).toBeGreaterThan(before)
  // One pause and one resume: four clicks ran a single film.
  expect(music).toEqual(['暂停', '恢复'])
  expect(await player.ask('save')).toMatchObject({ sound: { musicVolume: 1 } })
  await player.pass(3)
  // Nothing more is paid in the seconds after, so no late second reward has come.
  expect(await inGame(page, 'coins')).toBe(after)
  const flights = await inGame(page, 'flyCoins')
  expect(flights).toHaveLength(5)
  expect(Math.max(...flights)).toBeLessThan(200)

  // A placement with a daily limit counts, also over a reload.
  const left = await inGame(page, 'viewsLeft', 'shop_item')
  expect(await inGame(page, 'showAdvert', 'shop_item')).toBe(true)
  // The record is written every few seconds.
  await player.until(() => Object.values(localStorage).some((text) => text.includes('"shop_item":1')))
  await player.start()
  await player.sees('PanelMain')
  // One view less than before, read by a freshly loaded game, so the count came from storage.
  expect(await inGame(page, 'viewsLeft', 'shop_item')).toBe(left - 1)
  expect(await player.ask('errors')).toEqual([])
})

test('adverts that the game draws itself show and close: over the screen, along its foot, inside another screen', async () => {
  player = await Player.open({ width: 288, height: 512 })
  const { page } = player
  await player.start()
  await player.sees('PanelContract')
  await inGame(page, 'openAllAdverts')

  expect(await inGame(page, 'showAdvert', 'enter_main')).toBe(true)
  await player.tapWhenStill('PanelNativeAdv.buttonClose')
  await player.seesNo('PanelNativeAdv')

  expect(await inGame(page, 'showAdvert', 'banner_dialog')).toBe(true)
  await player.tap('PanelNativeBanner.buttonClose')
  await player.seesNo('PanelNativeBanner')

  const title = '原生标题'
  // Absent at first, so its later appearance is owed to the advert embedded next.
  expect(await player.ask('texts')).not.toContain(title)
  await inGame(page, 'embedAdvert', 'emb_shop')
  await player.until((words) => window.probe!.texts().includes(words), title)
  expect(await player.ask('errors')).toEqual([])
})
