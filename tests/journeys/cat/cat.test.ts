import { afterEach, expect, test } from 'vitest'
import { middleOf, Player } from '../kit/Player'
import { income } from '../kit/prices'
import { agree, COINS, countOf } from '../kit/rewardSteps'

let player: Player
afterEach(() => player.close())

async function acceptInvitation(): Promise<void> {
  await player.skip(720)
  await player.pass(6)
  await player.tap('PanelMain.buttonCoin')
  await agree(player)
  await player.settled('PanelCat.buttonGet')
}

test('a round pays for the taps on the cat and on her button when its time is up, and nothing when it is left', async () => {
  player = await Player.returning({ cop: { cat_ratios: [100, 0, 0, 0, 0, 0] } })
  await acceptInvitation()
  const coins = await countOf(player, COINS)
  const seconds = await player.ask('value', 'PanelCat.round.duration')
  // The clock waits for her.
  await player.pass(9)
  const cat = middleOf((await player.ask('rect', 'PanelCat.catBody'))!)
  for (let turn = 0; turn < 3; turn++) {
    await player.touch(cat)
    await player.pass(0.15)
    await player.tap('PanelCat.buttonGet')
    await player.pass(0.15)
  }
  await player.seesNo('PanelCat', 9)
  await player.pass(2)
  // One tap a second is worth 450 seconds of her income.
  expect(await countOf(player, COINS)).toBe(coins + income(1, (450 / seconds) * 6))

  await acceptInvitation()
  const before = await countOf(player, COINS)
  await player.tap('PanelCat.buttonGet')
  await player.tap('PanelCat.buttonClose')
  await player.pass(9)
  expect(await countOf(player, COINS)).toBe(before)
  expect(await player.ask('errors')).toEqual([])
})
