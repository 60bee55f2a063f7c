/*
 * Plays through the offers for coins and diamonds with a purse that is one diamond short, and
 * compares both balances after each step. The expected sums build on one another, so the order of
 * the steps matters.
 */
import { afterEach, expect, test } from 'vitest'
import { middleOf, Player } from '../kit/Player'
import { COIN_GIFT_PRICE, income } from '../kit/prices'
import { thank } from '../kit/rewardSteps'
import { atHome, COINS, DIAMONDS, SMALL } from '../main/home'

let player: Player
afterEach(() => player.close())

const purse = async () => [await atHome(player.page, 'count', COINS), await atHome(player.page, 'count', DIAMONDS)]

/**
 * The balance is compared only after the gift's panel has gone.
 */
async function takeIt(): Promise<void> {
  await thank(player)
  await player.seesNo('PanelItemGet')
}

test('too few diamonds for the coins lead to the diamond gift; each film and each price pays once', async () => {
  const tooFew = COIN_GIFT_PRICE - 1
  const items = { [COINS]: 0, [DIAMONDS]: tooFew }
  player = await Player.returning({ ...SMALL, level: 2, items })
  await player.tapWhenStill('PanelMain.currencyBar.buttonCoin')
  await player.tapWhenStill('PanelCoinGift.buttonSuper')
  await player.settled('PanelDiamondGift.buttonFree')
  expect(await purse()).toEqual([0, tooFew])
  // The first character of the label is cut off, as only the rest is a number.
  const gift = Number((await player.ask('value', 'PanelDiamondGift.freeCount.text')).slice(1))
  await player.tap('PanelDiamondGift.buttonFree')
  await takeIt()
  expect(await purse()).toEqual([0, tooFew + gift])

  const free = middleOf(await player.settled('PanelCoinGift.buttonFree'))
  await player.tap('PanelCoinGift.buttonSuper')
  // The other offer, hit while the gift fades, buys nothing.
  await player.touch(free)
  await takeIt()
  // The diamonds were price - 1 + gift; after paying the price, gift - 1 are left. A second
  // purchase through the other button would change the coins too.
  expect(await purse()).toEqual([income(2, 27000), gift - 1])

  await player.tapWhenStill('PanelMain.currencyBar.buttonCoin')
  await player.tapWhenStill('PanelCoinGift.buttonFree')
  await player.sees('PanelItemGet')
  // The gift has not been confirmed when the page reloads, so these coins count only if they were
  // already saved.
  await player.reload()
  expect(await purse()).toEqual([income(2, 27000) + income(2, 4500), gift - 1])
  expect(await player.ask('errors')).toEqual([])
})
