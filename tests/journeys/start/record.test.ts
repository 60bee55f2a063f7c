import { afterEach, expect, test } from 'vitest'
import type * as recordSide from './recordSide'
import { inGame, sideOf } from '../kit/inGame'
import { Player } from '../kit/Player'
import { countOf, thank } from '../kit/rewardSteps'
import type * as portalSide from '../platform/portalSide'

const KEY = 'record_game_varen1224'
const SMALL = { width: 288, height: 512 }
const DAY = 24 * 3600

const TICKETS = '1010'

const inside = sideOf<typeof recordSide>('tests/journeys/start/recordSide.ts')
const inPortal = sideOf<typeof portalSide>('tests/journeys/platform/portalSide.ts')
let player: Player
afterEach(() => player.close())

const stored = () => player.page.evaluate((key) => JSON.parse(localStorage.getItem(key)!), KEY)

test('what she has just won is kept when the game goes to the background, and when the page is left from there', async () => {
  player = await Player.returning(SMALL)
  await player.saved()
  const before = await inGame(player.page, 'coins')
  await inGame(player.page, 'giveCoins', 500)
  await player.page.evaluate(() => {
    Object.defineProperty(document, 'hidden', { value: true })
    document.dispatchEvent(new Event('visibilitychange'))
  })
  expect((await stored()).items_data[1001]).toBe(before + 500)

  await inGame(player.page, 'giveCoins', 20)
  await player.start()
  await player.sees('PanelMain')
  expect(await inGame(player.page, 'coins')).toBe(before + 520)
})

test('an older tab does not write over the newer one, and starts again from its progress', async () => {
  player = await Player.returning(SMALL)
  await player.saved()
  const before = await inGame(player.page, 'coins')

  const second = await player.inNewTab()
  await inGame(second.page, 'giveCoins', 166)
  await second.saved()
  await second.page.close()

  await inGame(player.page, 'giveCoins', 1)
  const startsAgain = player.page.waitForEvent('load')
  // The page goes away under her.
  await player.pass(6).catch(() => {})
  await startsAgain
  await player.page.waitForFunction(() => window.probe)
  expect((await stored()).items_data[1001]).toBe(before + 166)
  await player.sees('PanelMain')
  expect(await inGame(player.page, 'coins')).toBe(before + 166)
  expect(await player.ask('errors')).toEqual([])
})

test('when the clock is set back by a day, the game starts anew, not under a film, and she has all that she won', async () => {
  player = await Player.returning(SMALL)
  await player.reload()
  const before = await inGame(player.page, 'coins')
  let starts = 0
  player.page.on('load', () => starts++)
  await player.skip(DAY)
  await inGame(player.page, 'giveCoins', 166)
  // A phone puts its clock right now and then.
  await player.skip(-30)
  await player.pass(1)
  await inside(player.page, 'watchFilm', true)
  await player.skip(-DAY)
  await player.pass(1)
  expect(starts).toBe(0)

  const startsAgain = player.page.waitForEvent('load')
  await inside(player.page, 'watchFilm', false)
  // The page goes away under her.
  await player.pass(1).catch(() => {})
  await startsAgain
  await player.page.waitForFunction(() => window.probe)
  await player.sees('PanelMain')
  expect(await inGame(player.page, 'coins')).toBe(before + 166)
  expect(await player.ask('errors')).toEqual([])
})

test('a page that is kept overnight brings the new day, once, and not before a payment is decided', async () => {
  player = await Player.open({ ...SMALL, at: '2027-01-12T23:50' })
  const { page } = player
  // A sound that cannot be had holds no day up.
  await page.route('**/res/audio/**', (route) => route.abort())
  await player.start({ open: 'PanelMain', player: JSON.stringify({ items: { [TICKETS]: 0 } }) })
  await inPortal(page, 'usePortal')
  await player.tapWhenStill('PanelMain.buttonShopLvup')
  await player.settled('PanelShopLvup.buttonClose')
  const part = await inPortal(page, 'sellForMoney', '300')
  await player.tapWhenStill('PanelShopLvup.scrollView1.m_items.0.item.buttonBuy')
  await player.tapWhenStill('PanelShopLvup.buttonClose')
  await player.seesNo('PanelShopLvup')
  let starts = 0
  page.on('load', () => starts++)
  const putAway = async (seconds: number) => {
    await inside(page, 'putAway', seconds)
    await player.pass(4)
  }
  await putAway(20 * 60)
  await putAway(60)
  expect([starts, await countOf(player, TICKETS)]).toEqual([0, 0])

  await inPortal(page, 'tellOrder', 0, 'paid')
  expect(await thank(player)).toEqual({ itemId: part, count: 1 })
  const startsAgain = page.waitForEvent('load')
  // The page goes away under her.
  await player.pass(4).catch(() => {})
  await startsAgain
  await page.waitForFunction(() => window.probe)
  await player.settled('PanelMain.buttonShopLvup')
  expect([await countOf(player, TICKETS), await countOf(player, part)]).toEqual([3, 1])
  await putAway(3600)
  expect(starts).toBe(1)
  expect(await player.ask('errors')).toEqual([])
})

test('with a record that is damaged in its worst places she comes to the main screen, and has her bag', async () => {
  player = await Player.returning({ ...SMALL, doll: 2 })
  await inGame(player.page, 'giveCoins', 166)
  await player.saved()
  const sound = await stored()
  const damaged = {
    ...sound,
    up_data: { levels: 3 },
    KEY_ROLE_DATA: { contract: 2, state: [], unlockContracts: 'all', usedManicureStageData: 7 },
    KEY_PART_WEAR: { 12: 'no such dress', 8: [] },
    s_goal_data: [],
    switch_data: 'x',
    KEY_PVP: {},
    KEY_CLASS_ROOM_SEATS_DATA: { 0: { roleId: 999 } },
  }
  await player.page.evaluate(([key, text]) => localStorage.setItem(key!, text!), [KEY, JSON.stringify(damaged)])
  await player.start()
  await player.settled('PanelMain.buttonFree')
  await player.pass(3)
  expect(await inGame(player.page, 'coins')).toBe(sound.items_data[1001])
  expect(await player.ask('errors')).toEqual([])
})

test('rewards whose dialog cannot be had reach the bag all the same, and who waits for them goes on, once', async () => {
  player = await Player.open(SMALL)
  await player.page.route('**/res/ui/PanelItemGet.json*', (route) => route.fulfill({ status: 404 }))
  await player.startPrepared()
  const before = await inGame(player.page, 'coins')
  await inside(
    player.page,
    'reward',
    [1, 20, 300].map((count) => ({ itemId: '1001', count })),
  )
  await player.pass(5)
  expect([await inGame(player.page, 'coins'), await inside(player.page, 'rewardEnds')]).toEqual([before + 321, 1])
})
