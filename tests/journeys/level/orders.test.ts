import { afterAll, beforeAll, expect, test } from 'vitest'
import { PLAIN_OK } from '../kit/bag'
import { sideOf } from '../kit/inGame'
import { Player, type ReturningOptions } from '../kit/Player'
import type * as photoSide from '../photo/photoSide'

const inside = sideOf<typeof photoSide>('tests/journeys/photo/photoSide.ts')
const TICKET = '1010'
let player: Player
beforeAll(async () => void (player = await Player.open({ width: 270, height: 584 })))
afterAll(() => player.close())

const bag = () => inside(player.page, 'bag')
const nextOrder = async () => ((await player.ask('save')).KEY_LAST_LEVEL as { index: number }[])[0]!.index

/** Up to the question of how the order shall end; the outfit is so many points short. */
async function dress(short: number, options: ReturningOptions = {}) {
  await player.startAnew({ cop: PLAIN_OK, ...options })
  await inside(player.page, 'askFor', short)
  const before = await bag()
  await player.tapWhenStill('PanelMain.buttonEntrust')
  await player.tapWhenStill('PanelPhone.buttonYes')
  await player.tapWhenStill('PanelRoom.btnOk')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.settled('PanelOver.buttonNormal')
  return before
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

test('a tick that asks for points makes the plain button play the film; a reload before the card loses nothing', async () => {
  const before = await dress(5, { cop: { b_adv_reward_confirm: 1 } })
  const value = (field: string) => player.ask('value', `PanelOver.${field}`)
  if ((await value('rewardHit')) === (await value('spriteRewardConfirm.visible'))) {
    await player.tap('PanelOver.buttonRewardBox')
  }
  await player.tap('PanelOver.buttonNormal')
  await player.sees('PanelPhoto')
  expect((await bag()).reward).toBe(0)
  for (const _ of ['pays', 'pays no more']) {
    await player.reload()
    expect([await nextOrder(), await bag()]).toEqual([1, { tickets: 2, diamonds: before.diamonds + 3, reward: 1 }])
  }
})
