import { afterEach, expect, test } from 'vitest'
import { middleOf, Player } from '../kit/Player'
import { buildShoe, inShoe, PHONE, toBallHub } from './shoeSteps'

const DIAMOND = '1000'
const Step = { SOLE: 1, VAMP: 2, DECORATION: 3 }

let player: Player
afterEach(() => player.close())

const diamonds = () => inShoe(player.page, 'count', DIAMOND)
const pieces = () => inShoe(player.page, 'pieces')

async function startSearch(): Promise<void> {
  await toBallHub(player)
  await player.tapWhenStill('PanelDancePreview.nodeRoleNew')
  await player.tapWhenStill('PanelShoe.buttonFind')
}

test('four fitting shoes bring Avelune; a wrong shoe brings nothing, and a reload loses no paid piece', async () => {
  player = await Player.returning({ ...PHONE, items: { [DIAMOND]: 1200 } })
  await startSearch()

  // Another's decoration does not fit.
  await buildShoe(player, Step.DECORATION)
  await player.tap('PanelShoeSelect.buttonTry')
  await player.tapWhenStill('PanelShoeSelect.buttonFailConfirm')
  await player.sees('PanelShoeSelectResult')
  expect([await diamonds(), await pieces()]).toEqual([900, 0])

  // Any sole will do. She leaves while the curtain is closed.
  await player.tap('PanelShoeSelectResult.buttonContinue')
  await buildShoe(player, Step.SOLE)
  await player.tap('PanelShoeSelect.buttonTry')
  await player.saved()
  expect(await pieces()).toBe(0)
  await player.reload()
  expect([await diamonds(), await pieces()]).toEqual([600, 1])

  // Who taps on and on at one place has a shoe in the end, but has not paid; leaving costs nothing either.
  await startSearch()
  const choice = middleOf(await player.settled('PanelShoeSelect.picker.shoePartItems.0'))
  while (!(await player.ask('rect', 'PanelShoeSelect.buttonTry'))) await player.touch(choice)
  for (let tap = 0; tap < 5; tap++) await player.touch(choice)
  expect(await diamonds()).toBe(600)
  await player.tap('PanelShoeSelect.buttonClose')
  await player.pass(1)
  await player.tapWhenStill('PanelShoe.buttonFind')

  for (const [button, left, owned] of [
    ['buttonAdvTry', 600, 2],
    ['buttonTry', 300, 3],
    ['buttonTry', 0, 4],
  ] as const) {
    await buildShoe(player)
    await player.tap(`PanelShoeSelect.${button}`)
    await player.settled('PanelShoeSelectResult.buttonContinue')
    expect([await diamonds(), await pieces()]).toEqual([left, owned])
    expect(await player.ask('value', 'PanelShoeSelectResult.buttonContract.owner.visible')).toBe(owned === 4)
    if (owned < 4) await player.tap('PanelShoeSelectResult.buttonContinue')
  }

  await player.tap('PanelShoeSelectResult.buttonContract')
  await player.tapWhenStill('PanelDialog.buttonYes')
  for (let tap = 0; tap < 2; tap++) {
    await player.until(() => window.probe!.value('PanelShoeSelectResult.contractAnim.arrival.options.taps.target'))
    await player.touch(await inShoe(player.page, tap ? 'gemPlace' : 'boxPlace'))
  }
  await player.settled('PanelMain.buttonFree')
  expect(await player.ask('panels')).toEqual(['PanelMain', 'PanelTip'])
  expect(await player.ask('errors')).toEqual([])
  await player.reload()
  expect(await player.ask('save')).toMatchObject({ KEY_ROLE_DATA: { contract: 11 } })
  expect(await pieces()).toBe(4)
})
