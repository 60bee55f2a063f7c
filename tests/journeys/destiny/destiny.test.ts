/*
 * Two journeys through the test that pours six colours and names a doll for them. The first gets
 * its result from a film and lets the doll move in; the second pays for three results, learns the
 * password and pours that. `pour` opens the test from the main screen, so a journey has to be back
 * there before it pours again.
 */
import { afterEach, expect, test } from 'vitest'
import { inGame } from '../kit/inGame'
import { Player } from '../kit/Player'
import { agree, countOf, DIAMONDS, rewards } from '../kit/rewardSteps'

/** The bottle of each colour. */
const BOTTLES = [4, 2, 1, 3, 0]
/**
 * This is a colour and not a place on the shelf: `BOTTLES[4]` is 0, so the first bottle holds it.
 */
const DREAMY = 4

let player: Player
afterEach(() => player.close())

async function pour(colors: number[]): Promise<void> {
  await player.tapWhenStill('PanelMain.buttonRoleTest')
  for (const color of colors) {
    await player.tap(`PanelRoleTest.bottles.children.${BOTTLES[color]}`)
    // While it is poured, no other bottle opens.
    await player.tap('PanelRoleTest.bottles.children.1')
    // The next colour has to wait until this one is poured, or its tap would be ignored like the
    // extra one above. The check at the end proves that those extra taps added nothing.
    await player.pass(0.9)
  }
  expect(await player.ask('value', 'PanelRoleTest.potions.picks')).toEqual(colors)
}

test('a dreamer finds a hidden doll, who arrives and is bonded', async () => {
  player = await Player.returning({ language: 'en', cop: { b_show_adv_cost: 0 } })
  await pour([DREAMY, 0, DREAMY, 1, DREAMY, 3])
  await player.tap('PanelRoleTest.buttonAdv')
  await player.tapWhenStill('PanelRoleTestOver.buttonSwitch')
  expect(await player.ask('value', 'PanelRoleTestOver.labelName.text')).toBe('Ophrine')
  await agree(player)
  await player.tap('PanelRoleTestOver.buttonBox', 60)
  await player.tap('PanelRoleTestOver.buttonCircle', 60)
  await player.settled('PanelMain.buttonFree')
  expect(await player.ask('panels')).toEqual(['PanelMain', 'PanelTip'])
  await player.reload()
  expect(await rewards(player.page, 'bondedDoll')).toBe(7)
  expect(await player.ask('errors')).toEqual([])
})

test('each result costs its diamonds once; after three tests a film tells the password, and that finds its doll', async () => {
  player = await Player.returning({ language: 'en', items: { [DIAMONDS]: 1000 }, cop: { b_show_adv_cost: 1 } })
  for (const color of [0, 1, 2]) {
    // Six of one colour, and another colour in each round, make three different tests.
    await pour(Array<number>(6).fill(color))
    await player.tap('PanelRoleTest.buttonOk')
    await player.tapWhenStill('PanelAdvCostDialog.buttonCost')
    await player.tapWhenStill('PanelRoleTestOver.buttonClose')
    await player.seesNo('PanelGameLoading1')
  }
  // Three results at 300 each leave 100 of the 1000; a result charged twice would show here.
  expect(await countOf(player, DIAMONDS)).toBe(100)

  await player.reload()
  await player.tapWhenStill('PanelMain.buttonRoleTest')
  await player.tapWhenStill('PanelRoleTest.buttonAnswer')
  await player.untilValue('PanelRoleTest.boxYes.visible', true)
  await player.pass(0.5)
  const password: number[] = []
  for (let place = 0; place < 6; place++) {
    const picture: string = await player.ask('value', `PanelRoleTest.listAnswer.m_items.${place}.item.icon.skin`)
    // The colour is the digit just before the ending of the picture's name: a name ending in
    // `3.png` gives 3. A name without one makes the test fail right here.
    password.push(Number(/(\d)\.png/.exec(picture)![1]))
  }
  await player.tap('PanelRoleTest.buttonClose')
  await player.seesNo('PanelRoleTest')
  // The 100 diamonds left would not pay for another result, so this one is asked for by film, with
  // the same setting as in the first journey.
  await inGame(player.page, 'setCop', { b_show_adv_cost: 0 })
  await pour(password)
  await player.tap('PanelRoleTest.buttonAdv')
  await player.untilValue('PanelRoleTestOver.labelName.text', 'Ivorda')
  expect(await player.ask('errors')).toEqual([])
})
