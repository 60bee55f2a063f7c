import { afterAll, beforeAll, expect, test } from 'vitest'
import { bagOf, PLAIN_OK } from '../kit/bag'
import { sideOf } from '../kit/inGame'
import { Player, type ReturningOptions } from '../kit/Player'
import { income } from '../kit/prices'
import { COINS, DIAMONDS } from '../kit/rewardSteps'
import type * as photoSide from '../photo/photoSide'

const inside = sideOf<typeof photoSide>('tests/journeys/photo/photoSide.ts')
const TICKET = '1010'
let player: Player
beforeAll(async () => void (player = await Player.open({ width: 270, height: 584 })))
afterAll(() => player.close())

const bag = (order?: number) => inside(player.page, 'bag', order)
const nextOrder = async () => ((await player.ask('save')).KEY_LAST_LEVEL as { index: number }[])[0]!.index

/** Up to the question of how the order shall end; the outfit is so many points short. */
async function dress(short: number, options: ReturningOptions = {}, order = 0) {
  await player.startAnew({ cop: PLAIN_OK, ...options })
  await inside(player.page, 'askFor', short, order)
  const before = await bag(order)
  await player.tapWhenStill('PanelMain.buttonEntrust')
  await doOrder()
  return before
}
async function doOrder(): Promise<void> {
  await player.tapWhenStill('PanelPhone.buttonYes')
  await player.tapWhenStill('PanelRoom.btnOk')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.settled('PanelOver.buttonNormal')
}

test('an order that is lost by ten points is rescued at once, and pays once', async () => {
  const before = await dress(10)
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelOverRemedy')
  expect([await nextOrder(), await player.ask('value', 'PanelFriends.spriteFail.visible')]).toEqual([0, true])
  await player.tap('PanelOverRemedy.buttonSuper')
  await player.sees('PanelItemGet')
  expect(await player.ask('value', 'PanelFriends.spriteFail.visible')).toBe(false)
  await player.reload()
  expect([await nextOrder(), await bag()]).toEqual([1, { tickets: 2, diamonds: before.diamonds + 3, reward: 1 }])
  expect(await player.ask('errors')).toEqual([])
})

test('eleven points are too many for a rescue; without a ticket a film opens the room', async () => {
  const before = await dress(11, { items: { [TICKET]: 0 } })
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelFriends')
  await player.pass(2)
  expect(await player.ask('panels')).not.toContain('PanelOverRemedy')
  expect([await nextOrder(), await bag()]).toEqual([0, before])
})

test('a film whose points do not save the order pays its diamonds on the card of the lost order', async () => {
  const before = await dress(11)
  await player.tap('PanelOver.buttonSuper')
  await player.tapWhenStill('PanelPhoto.photo2')
  await player.tapWhenStill('PanelPhoto.buttonOk')
  await player.sees('PanelItemGet')
  expect(await player.ask('value', 'PanelFriends.spriteFail.visible')).toBe(true)
  expect(await player.ask('value', 'PanelItemGet.context.item')).toMatchObject({ itemId: DIAMONDS, count: 3 })
  await player.reload()
  expect([await nextOrder(), await bag()]).toEqual([0, { tickets: 2, diamonds: before.diamonds + 3, reward: 0 }])
})

test('a tick that asks for points makes the plain button play the film; a reload before the card loses nothing', async () => {
  const before = await dress(5, { cop: { b_adv_reward_confirm: 1 } }, 1)
  const value = (field: string) => player.ask('value', `PanelOver.${field}`)
  if ((await value('rewardHit')) === (await value('spriteRewardConfirm.visible'))) {
    await player.tap('PanelOver.buttonRewardBox')
  }
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelPhoto')
  expect((await bag(1)).reward).toBe(0)
  for (const _ of ['pays', 'pays no more']) {
    await player.reload()
    expect([await nextOrder(), await bag(1)]).toEqual([2, { tickets: 2, diamonds: before.diamonds + 3, reward: 1 }])
  }
})

test('until she has won an order, no "OK" plays a film and none comes with its reward, also without a guide', async () => {
  await dress(0, { cop: { b_adv_reward_confirm: 1 } })
  expect(await player.ask('value', 'PanelOver.spriteRewardLayout.visible')).toBe(false)
  await player.tap('PanelOver.buttonNormal')
  await player.settled('PanelItemGet.buttonOk')
  expect(await player.ask('rect', 'PanelItemGet.buttonAdv')).toBeNull()
})

test('the last customer calls again; she gives her part once, and then the coins that her message shows', async () => {
  const last = await inside(player.page, 'lastOrder')
  await dress(0, {}, last)
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelFriends')
  await player.reload()
  const before = await bagOf(player)
  expect((await bag(last)).reward).toBe(1)

  const coins = income(1, 4500)
  await inside(player.page, 'askFor', 0, last)
  await player.tapWhenStill('PanelMain.buttonEntrust')
  await player.settled('PanelPhone.buttonYes')
  expect(await player.ask('texts')).toContain(`*${coins}`)
  await doOrder()
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelFriends')
  await player.reload()
  expect([(await bag(last)).reward, (await bagOf(player))[COINS]]).toEqual([1, before[COINS]! + coins])
})
