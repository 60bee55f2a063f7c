/*
 * Drives the home screen's dialogs and reward panels in a real page and checks what a player ends
 * up with. One player is opened for the whole run and shared, so each test first calls startAnew
 * with the settings, language and items it needs. Most panels are then opened from inside the
 * page, and buttons are pressed where they are measured on screen. Rewards are judged by the bag's
 * count, where it matters after a reload, so that a payment shown but not saved would fail.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest'
import { Language } from '../../../src/core/texts/Language'
import { ALL_FILMS } from '../kit/bag'
import { inGame } from '../kit/inGame'
import { middleOf, Player } from '../kit/Player'
import { atHome, COINS, DIAMONDS, screens, SMALL } from '../main/home'

let player: Player
// The void keeps the player from becoming the hook's return value, which Vitest inspects for a
// cleanup function.
beforeAll(async () => void (player = await Player.open(SMALL)))
afterEach(async () => expect(await player.ask('errors')).toEqual([]))
afterAll(() => player.close())

test.each(['OK', 'a reload'])("a small game's reward is paid once when its result is left by %s", async (way) => {
  await player.startAnew({ open: 'PanelOverCommon', items: { [COINS]: 0 } })
  await player.settled('PanelOverCommon.buttonOk')
  // Still zero while the result is open, so the payment must come from leaving it, by either way.
  expect(await atHome(player.page, 'count', COINS)).toBe(0)
  if (way === 'OK') {
    await player.tap('PanelOverCommon.buttonOk')
    await player.sees('PanelItemGet')
  }
  // After OK the reload comes while PanelItemGet is still open. The coins must be saved by then,
  // and loading again must not add them a second time.
  await player.reload()
  expect(await atHome(player.page, 'count', COINS)).toBe(1200)
})

test('where a present or a question was tapped away lies no film a moment later', async () => {
  await player.startAnew({ cop: ALL_FILMS })
  const present = { item: { itemId: COINS, count: 5 } }
  // Each row names a first panel, the button that leaves it and its context, then the panel that
  // follows, its film button and the button that closes it.
  for (const [panel, ok, context, next, film, close] of [
    ['PanelItemGet', 'buttonOk', { ...present, bAdv: false }, 'PanelItemGet', 'buttonAdv', 'buttonClose'],
    ['PanelOverCommon', 'buttonOk', { score: 5 }, 'PanelItemGet', 'buttonAdv', 'buttonClose'],
    ['PanelDialog', 'buttonYes', {}, 'PanelAdvDialog', 'buttonYes', 'buttonNo'],
    ['PanelDialog', 'buttonYes', {}, 'PanelOver', 'buttonSuper', 'buttonClose'],
  ] as const) {
    await atHome(player.page, 'open', panel, context)
    // The point is measured before the touch, since the button is gone when the next panel lies
    // there.
    const tapped = middleOf(await player.settled(`${panel}.${ok}`))
    await player.touch(tapped)
    await atHome(player.page, 'open', next, { ...present, bAdv: true })
    const { x, y, width, height } = await player.settled(`${next}.${film}`)
    // The edges count as outside: a film button at x 100 with width 80 is hit at 179 but not at
    // 180.
    const isUnder = tapped.x > x && tapped.x < x + width && tapped.y > y && tapped.y < y + height
    expect(isUnder, `${next} after ${panel}`).toBe(false)
    await player.tap(`${next}.${close}`)
    await player.seesNo(next)
  }
})

test.each(['PanelQuestGift', 'PanelSuitAward'] as const)(
  'the diamonds of %s can be claimed without its film, and come once',
  async (gift) => {
    await player.startAnew({ open: gift, language: 'en', items: { [DIAMONDS]: 0 } })
    const claim = middleOf(await player.settled(`${gift}.buttonClose`))
    expect(await player.ask('texts')).toEqual(expect.arrayContaining(['Claim', '3x Claim']))
    const diamonds = Number.parseInt(await player.ask('value', `${gift}.awardCount.text`))
    // All three touches land on one point, measured while the panel was open. A second payment, or
    // the tripled one, would make the count differ from the award read above.
    for (let tap = 0; tap < 3; tap++) await player.touch(claim)
    await player.reload()
    expect(await atHome(player.page, 'count', DIAMONDS)).toBe(diamonds)
  },
)

test('an open dialog follows the language, but for what its opener has said', async () => {
  await player.startAnew({ language: 'en' })
  await atHome(player.page, 'open', 'PanelDialog', { desc: 'Now?', confirmText: 'Now!' })
  const words = async () => {
    const labels = ['titleLabel', 'yesLabel', 'noLabel'].map((label) => `PanelDialog.${label}.text`)
    return Promise.all(labels.map((path) => player.ask('value', path)))
  }
  await player.settled('PanelDialog.buttonYes')
  // Only the title and the refusal are left to the dialog's own texts. The opener's confirmText
  // stays as it was given when the language changes.
  expect(await words()).toEqual(['Hint', 'Now!', 'Cancel'])
  await atHome(player.page, 'speak', Language.pt)
  expect(await words()).toEqual(['Aviso', 'Now!', 'Cancelar'])
})

test('where sharing comes first, a reward that could be shared has a plain OK', async () => {
  await player.startAnew({ cop: { ...ALL_FILMS, isItemGetShareFirst: 1 } })
  await atHome(player.page, 'open', 'PanelItemGet', { item: { itemId: COINS, count: 5 }, bAdv: true, shareIdx: 0 })
  await player.settled('PanelItemGet.buttonOk')
  // Asked only after buttonOk has settled, so that null means a panel without a film button and
  // not a panel that is yet to open.
  expect(await player.ask('rect', 'PanelItemGet.buttonAdv')).toBeNull()
  await player.tap('PanelItemGet.buttonOk')
  await player.seesNo('PanelItemGet')
})

test("a part's card leads to where the part can be had", async () => {
  await player.startAnew({ language: 'en' })
  await atHome(player.page, 'open', 'PanelPartInfo', { partId: await atHome(player.page, 'partOfSuit', '5') })
  await player.settled('PanelPartInfo.buttonGet')
  expect(await player.ask('value', 'PanelPartInfo.getLabel.text')).toBe('Goldfish Scooping')
  await player.tap('PanelPartInfo.buttonGet')
  await player.sees('PanelDream')
  expect(await atHome(player.page, 'strip')).toEqual({ holders: 0 })
})

test('the strip of other games stays clear of the tick box, and the cat invites once a minute', async () => {
  const cop = {
    ...ALL_FILMS,
    some_function: Array<number>(10).fill(1),
    b_adv_reward_confirm: 1,
    cat_ratios: [0, 0, 100],
  }
  await player.startAnew({ cop })
  const takeCoins = async () => {
    await inGame(player.page, 'giveCoins', 5)
    const tick = await player.settled('PanelItemGet.buttonRewardBox')
    // The strip's top is a fraction of the screen's height: 0.9 on a screen 500 high is 450
    // pixels, which must lie below the tick box's lower edge.
    expect((await atHome(player.page, 'strip')).top! * SMALL.height).toBeGreaterThan(tick.y + tick.height)
    // She says no to the film, whichever way round the box asks.
    const [ticked, asksNoNeed] = await Promise.all(
      ['spriteRewardConfirm.visible', 'rewardHit'].map((field) => player.ask('value', `PanelItemGet.${field}`)),
    )
    // The tick must equal rewardHit for a no. If it is ticked while rewardHit is false, one tap on
    // the box clears it; if both agree, a tap would turn the no into a yes.
    if (ticked !== asksNoNeed) await player.tap('PanelItemGet.buttonRewardBox')
    await player.tap('PanelItemGet.buttonOk')
    await player.pass(1)
  }
  await takeCoins()
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.tapWhenStill('PanelCat.buttonClose')
  await player.seesNo('PanelCat')
  // The same steps again within the minute: this time no dialog may follow, so PanelMain is the
  // only screen left.
  await takeCoins()
  expect(await screens(player)).toEqual(['PanelMain'])
  expect(await atHome(player.page, 'strip')).toEqual({ holders: 0 })
})
