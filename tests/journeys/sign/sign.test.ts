import { afterEach, expect, test } from 'vitest'
import { sign_db } from '../../../content/tables/growth'
import { Player } from '../kit/Player'
import { COINS, countOf, DIAMONDS, thank } from '../kit/rewardSteps'

const DAY = 24 * 3600
/** Of the first two days: a part, coins and diamonds. */
const [presents, [nextPart]] = [sign_db[0]!.items, sign_db[1]!.items]
const given = (id: string) => presents.reduce((sum, [item, count]) => sum + (item === id ? count : 0), 0)

let player: Player
afterEach(() => player.close())

async function openSignIn(): Promise<void> {
  await player.tapWhenStill('PanelMain.buttonSettingBox')
  await player.tapWhenStill('PanelMain.buttonSign')
}
const isShown = async (button: string) => (await player.ask('rect', `PanelSign.${button}`)) !== null

test('presents come one by one or all for a film, none is lost by a reload, and the next day has new ones', async () => {
  player = await Player.returning()
  await openSignIn()
  const [coins, diamonds] = [await countOf(player, COINS), await countOf(player, DIAMONDS)]
  await player.tapWhenStill('PanelSign.buttonGet')
  expect(await thank(player)).toEqual({ itemId: presents[0]![0], count: 1 })
  expect((await player.ask('texts')).join()).toMatch(/00:5\d/)
  expect([await isShown('buttonGet'), await isShown('buttonGrayGet')]).toEqual([false, true])

  await player.skip(60)
  await player.tap('PanelSign.buttonGet', 2)
  await thank(player)

  // She leaves while the first of the last three is shown.
  await player.tap('PanelSign.buttonAdv')
  await player.sees('PanelItemGet')
  await player.reload()
  expect(await countOf(player, COINS)).toBe(coins + given(COINS))
  expect(await countOf(player, DIAMONDS)).toBe(diamonds + given(DIAMONDS))
  await openSignIn()
  await player.settled('PanelSign.buttonGet')
  expect(await isShown('buttonAdv')).toBe(false)
  await player.tap('PanelSign.buttonGet')
  await player.sees('PanelDialog')

  await player.reload(DAY)
  await openSignIn()
  await player.tapWhenStill('PanelSign.buttonGet')
  expect(await thank(player)).toEqual({ itemId: nextPart![0], count: 1 })
  expect(await player.ask('errors')).toEqual([])
})

test('in the delay mode the film stands alone for five seconds', async () => {
  player = await Player.returning({ open: 'PanelSign', cop: { b_sign_delay_mode: 1 } })
  await player.pass(3)
  expect([await isShown('buttonAdv'), await isShown('buttonGet')]).toEqual([true, false])
  await player.pass(2.5)
  expect([await isShown('buttonAdv'), await isShown('buttonGet')]).toEqual([false, true])
})
