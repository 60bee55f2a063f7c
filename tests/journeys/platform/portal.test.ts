/*
 * Journeys on a platform whose answers the test gives itself. The game asks for a film or a
 * payment, the portal holds the request, and tell or tellOrder answers it early, late, twice or
 * not at all. Between request and answer the tests close screens, let time pass or load the game
 * again, then count films, coins and presents. Requests are kept in order: tell speaks to the
 * latest film, tellOrder to an order by its number from 0.
 */
import { afterEach, expect, test } from 'vitest'
import { ALL_FILMS, NO_FILMS, PLAIN_OK } from '../kit/bag'
import { inGame, sideOf } from '../kit/inGame'
import { middleOf, Player, type ReturningOptions } from '../kit/Player'
import { countOf, DIAMONDS, thank } from '../kit/rewardSteps'
import type * as portalSide from './portalSide'

const inPortal = sideOf<typeof portalSide>('tests/journeys/platform/portalSide.ts')
/**
 * Seconds an unanswered film holds the screen. Tests pass one more before they expect to get on
 * without an answer.
 */
const FILM_LOCK = 30
const MOOD = '1020'
/**
 * Music volume, then effect volume, in the order in which volumes() gives them.
 */
const [SILENT, SOUNDING] = [
  [0, 0],
  [1, 1],
]

let player: Player
afterEach(() => player.close())

/** On a platform that answers when the test tells it to. */
async function play({ open = 'PanelMain', ...wishes }: ReturningOptions): Promise<void> {
  player = await Player.open({ width: 288, height: 512 })
  await player.start({ open, player: JSON.stringify(wishes) })
  // The page must be loaded, but the platform layer not yet started, or the game would get its
  // usual channel. So this comes before the wait for the first panel.
  await inPortal(player.page, 'usePortal')
  await player.sees(open)
  await player.seesNo('PanelLoading')
}

test('no film starts unasked: neither by the plain way out nor by a touch beside the dialog', async () => {
  await play({ cop: ALL_FILMS })
  for (let reward = 0; reward < 8; reward++) {
    await inGame(player.page, 'giveCoins', 5)
    await player.settled('PanelItemGet.buttonAdv')
    await player.touch({ x: 5, y: 60 })
    // The dialog does not have the same way out each time, so the one on show is taken, and eight
    // rounds give both a chance.
    const way = (await player.ask('rect', 'PanelItemGet.buttonOk')) ? 'buttonOk' : 'buttonClose'
    await player.tapWhenStill(`PanelItemGet.${way}`)
    await player.pass(1)
    expect(await inPortal(player.page, 'filmsAsked')).toBe(0)
    await player.seesNo('PanelItemGet')
  }
})

test('until a film is answered the game waits: nobody can leave what it pays for', async () => {
  await play({ open: 'PanelSign' })
  const close = middleOf(await player.settled('PanelSign.buttonClose'))
  await player.tapWhenStill('PanelSign.buttonAdv')
  // Three touches with 4 seconds after each make 12, well inside the 30 of the lock, so none of
  // them may close the panel.
  for (let tap = 0; tap < 3; tap++) {
    await player.touch(close)
    await player.pass(4)
  }
  // The end is told twice on purpose. Five presents are thanked for below, and a second payment
  // would leave a further dialog open.
  await inPortal(player.page, 'tell', 'started', 'seen', 'seen')
  // All that the day has left.
  for (let present = 0; present < 5; present++) await thank(player)
  await player.seesNo('PanelItemGet')
  await player.tapWhenStill('PanelSign.buttonClose')
  await player.seesNo('PanelSign')
  expect(await player.ask('errors')).toEqual([])
})

test('a film that begins when its screen is closed pays what the screen had promised', async () => {
  await play({ open: 'PanelSign', cop: ALL_FILMS })
  const { page } = player
  const seeLate = async () => {
    await inPortal(page, 'tell', 'started', 'seen')
    return thank(player)
  }
  await player.tapWhenStill('PanelSign.buttonAdv')
  // After 31 seconds the film still has no answer, but the panel can be closed.
  await player.pass(FILM_LOCK + 1)
  await player.tapWhenStill('PanelSign.buttonClose')
  await player.seesNo('PanelSign')
  await seeLate()
  // seeLate has thanked for the first present, so four of the five remain.
  for (let present = 1; present < 5; present++) await thank(player)

  await inGame(page, 'giveCoins', 5)
  await player.tapWhenStill('PanelItemGet.buttonAdv')
  await player.pass(FILM_LOCK + 1)
  // This takes the plain coins of the dialog. They must be in before the purse is read, so that
  // the difference below is the film's alone.
  await thank(player)
  const coins = await inGame(page, 'coins')
  const { count } = await seeLate()
  expect(await inGame(page, 'coins')).toBe(coins + count)
  await player.seesNo('PanelItemGet')
  expect(await player.ask('errors')).toEqual([])
})

test('a film that never ends leaves the game neither locked nor silent, and the next one pays', async () => {
  await play({ open: 'PanelSign', cop: { ...ALL_FILMS, b_adv_full_screen: 0 } })
  const { page } = player
  await player.tapWhenStill('PanelSign.buttonAdv')
  await inPortal(page, 'tell', 'started')
  await player.pass(FILM_LOCK + 1)
  // Time alone does not bring the sound back; the touch that follows does.
  expect(await inPortal(page, 'volumes')).toEqual(SILENT)
  await player.touch({ x: 5, y: 300 })
  await player.pass(4)
  expect(await inPortal(page, 'volumes')).toEqual(SOUNDING)

  await player.tapWhenStill('PanelSign.buttonAdv')
  // A second request went out, so the unanswered film no longer blocks new ones.
  expect(await inPortal(page, 'filmsAsked')).toBe(2)
  await inPortal(page, 'tell', 'started', 'seen')
  await thank(player)

  // She leaves the game in the middle of one.
  await player.tapWhenStill('PanelItemGet.buttonAdv')
  // This film gets no answer at all. Saving and loading again shows that its silence is not
  // carried into the next start.
  await player.saved()
  await player.start()
  await player.sees('PanelMain')
  expect(await inPortal(page, 'volumes')).toEqual(SOUNDING)
})

test('when no film can be had, a plain OK closes, whatever the tick box says', async () => {
  await play({ cop: { ...ALL_FILMS, b_adv_reward_confirm: 1 } })
  const { page } = player
  for (const ticked of [true, false]) {
    await inGame(page, 'giveCoins', 5)
    await player.tapWhenStill('PanelItemGet.buttonAdv')
    await inPortal(page, 'tell', 'none')
    await player.settled('PanelItemGet.buttonOk')
    // The box may start either way, so it is tapped just when it differs from the wanted state.
    if ((await player.ask('value', 'PanelItemGet.spriteRewardConfirm.visible')) !== ticked)
      await player.tap('PanelItemGet.buttonRewardBox')
    await player.tap('PanelItemGet.buttonOk')
    await player.seesNo('PanelItemGet')
  }
  // One film for each of the two rounds: the plain OK has asked for none, even with the box
  // ticked.
  expect(await inPortal(page, 'filmsAsked')).toBe(2)
})

test.each([true, false])('no film for an order: its plain button ends it, with the box ticked: %s', async (ticked) => {
  await play({ open: 'PanelOver', cop: { b_adv_reward_confirm: 1 } })
  await player.tapWhenStill('PanelOver.buttonSuper')
  await inPortal(player.page, 'tell', 'none')
  await player.settled('PanelOver.buttonNormal')
  if ((await player.ask('value', 'PanelOver.spriteRewardConfirm.visible')) !== ticked)
    await player.tap('PanelOver.buttonRewardBox')
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelOverPhoto')
})

test('a film for an order that is seen when the order has long ended pays its diamonds', async () => {
  await play({ open: 'PanelOver', cop: PLAIN_OK })
  const { page } = player
  await player.tapWhenStill('PanelOver.buttonSuper')
  await player.pass(FILM_LOCK + 1)
  await player.touch({ x: 5, y: 300 })
  await player.pass(4)
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelFriends')
  // Read after the order has paid its plain end, so that the 3 diamonds below can come from the
  // late film alone.
  const diamonds = await countOf(player, DIAMONDS)
  await inPortal(page, 'tell', 'started', 'seen')
  await player.frames(2)
  expect(await countOf(player, DIAMONDS)).toBe(diamonds + 3)
})

test('a film that is answered while the question before it still fades pays', async () => {
  await play({ cop: { ...ALL_FILMS, b_adv_reward_confirm: 0, b_adv_delay: 1, b_adv_thank_prompt: 1 } })
  const { page } = player
  await inGame(page, 'giveCoins', 5)
  const coins = await inGame(page, 'coins')
  await player.tapWhenStill('PanelItemGet.buttonAdvThank')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await inPortal(page, 'tell', 'started', 'seen')
  await player.frames(2)
  // The question is still listed, which proves that the answer really came during its fade.
  expect(await player.ask('panels')).toContain('PanelDialog')
  expect(await inGame(page, 'coins')).toBeGreaterThan(coins)
})

test('after a skipped tutorial the shortcut is offered when the sign-in has closed', async () => {
  await play({ cop: { isSupportInstallShortcut: true } })
  await inPortal(player.page, 'skipTutorial')
  await player.tapWhenStill('PanelSign.buttonClose')
  // Not there at once: the offer follows a little after the sign-in has gone.
  expect(await player.ask('panels')).not.toContain('PanelInstall')
  await player.sees('PanelInstall')
})

test('an order for money says on its button that it waits, may be repeated after a minute, and each comes once', async () => {
  await play({ open: 'PanelShop', language: 'en' })
  const { page } = player
  await inPortal(page, 'sellForMoney', '105')
  // The shop was open before the price changed; going to another tab and back shows the goods
  // again with the new price.
  await player.tapWhenStill('PanelShop.toggle2')
  await player.tapWhenStill('PanelShop.toggle1')
  const buy = 'PanelShop.scrollView1.m_items.2.item.buttonBuy'
  const order = async () => {
    await player.tapWhenStill(buy)
    expect(await player.ask('texts')).toContain('Order waiting')
  }
  const coins = await inGame(page, 'coins')

  await order()
  await inPortal(page, 'tellOrder', 0, 'failed', 'You have not paid')
  await player.frames(2)
  const texts = await player.ask('texts')
  expect(texts).toContain('You have not paid')
  expect(texts.join()).not.toMatch(/Order waiting|Not enough/)
  await player.pass(0.6)

  await order()
  // Tapping while order 1 waits sends nothing: the failed order 0 and this one make two.
  await player.tap(buy)
  expect(await inPortal(page, 'ordersAsked')).toBe(2)
  await player.pass(61)
  await order()
  // Order 2 is reported as paid twice, yet the coins may grow by two presents, not three.
  for (const number of [1, 2, 2]) {
    await inPortal(page, 'tellOrder', number, 'paid')
    await player.frames(2)
  }
  const [one, other] = [await thank(player), await thank(player)]
  expect(await inGame(page, 'coins')).toBe(coins + one.count + other.count)
  expect(await player.ask('errors')).toEqual([])
})

test('what is paid for in the middle of a game is hers at once, and shown when she is back on the main screen', async () => {
  await play({ level: 4, items: { [MOOD]: 150 }, cop: NO_FILMS })
  const { page } = player
  const part = await inPortal(page, 'sellForMoney', '300')
  await player.tapWhenStill('PanelMain.buttonShopLvup')
  await player.tapWhenStill('PanelShopLvup.scrollView1.m_items.0.item.buttonBuy')
  // The platform leaves the payment undecided, so she can go and play before it is settled.
  await inPortal(page, 'tellOrder', 0, 'waiting')
  await player.tapWhenStill('PanelShopLvup.buttonClose')
  await player.tapWhenStill('PanelMain.buttonPlay')
  await player.tapWhenStill('PanelInside.buttonStartPaiShou')
  await player.tapWhenStill('PanelDialog.buttonYes')
  // The payment must arrive while the game is truly running, so the first clap is awaited.
  await player.untilValue('PanelInside.claps.count', 1)

  await inPortal(page, 'tellOrder', 0, 'paid')
  await player.pass(2)
  // The part is already counted although no dialog has told her of it.
  expect(await countOf(player, part)).toBe(1)
  expect(await player.ask('panels')).not.toContain('PanelItemGet')
  await player.tapWhenStill('PanelOverCommon.buttonOk')
  // Her prizes.
  while ((await player.pass(1), await player.ask('panels')).includes('PanelItemGet'))
    expect((await thank(player)).itemId).not.toBe(part)
  await player.tapWhenStill('PanelInside.buttonClose')
  await player.sees('PanelMain')
  expect(await thank(player)).toEqual({ itemId: part, count: 1 })
  await player.pass(2)
  await player.seesNo('PanelItemGet')
  expect(await player.ask('errors')).toEqual([])
})
