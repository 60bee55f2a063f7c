/*
 * Follows the bonded doll through one long journey: from the first doll to another, past one that
 * cannot be had, and back again. The helpers at the top each end with a wait, so that the next
 * step finds the screen it needs. What the game has stored is read through functions that run
 * inside the page, borrowed from the photo journey.
 */
import { afterEach, expect, test } from 'vitest'
import { sideOf } from '../kit/inGame'
import type * as photoSide from '../photo/photoSide'
import { Player } from '../kit/Player'

const inside = sideOf<typeof photoSide>('tests/journeys/photo/photoSide.ts')
const HIDDEN = 7
let player: Player
afterEach(() => player.close())

/**
 * Waits until the panel has taken over the choice; otherwise the OK that follows could still go to
 * the doll chosen before.
 */
async function pick(doll: number): Promise<void> {
  await player.tapWhenStill(`PanelContract.toggleContract${doll}`)
  await player.until((index) => window.probe!.value('PanelContract.selectIndex') === index, doll)
}

async function openChoice(): Promise<void> {
  await player.tapWhenStill('PanelMain.buttonSwitchRole')
  await player.settled('PanelContract.buttonOk')
}

async function welcome(): Promise<void> {
  await player.tap('PanelContract.buttonBox', 120)
  await player.tap('PanelContract.buttonCircle', 90)
  await player.seesNo('PanelContract')
  await player.settled('PanelMain.buttonFree')
}

test('a film brings another doll, a hidden one stays hidden, and the first one comes back for nothing', async () => {
  player = await Player.open({ width: 288, height: 512 })
  await player.startPrepared({ doll: 0, cop: { cat_ratios: [] } })
  const firstOutfit = (await player.ask('save')).KEY_PART_WEAR

  await openChoice()
  await pick(5)
  await player.tap('PanelContract.buttonOk')
  await welcome()
  expect(await inside(player.page, 'dolls')).toEqual({ bonded: 5, unlocked: [0, 5] })
  expect((await player.ask('save')).KEY_PART_WEAR).not.toEqual(firstOutfit)

  await openChoice()
  await pick(HIDDEN)
  // Her card and the button both tell where she is found, and neither gives her.
  for (const ask of [() => {}, () => player.tap('PanelContract.buttonOk')]) {
    // The first round does nothing, since picking her has already raised the dialog; the second
    // asks by the button. Each dialog has to be gone before the next round, or one dialog could
    // answer for both.
    await ask()
    await player.tapWhenStill('PanelDialog.buttonClose')
    await player.seesNo('PanelDialog')
  }
  await pick(0)
  await player.tap('PanelContract.buttonOk')
  await player.tapWhenStill('PanelDialog.buttonYes')
  // Too late to turn back.
  await player.until(() => window.probe!.value('PanelContract.arrival') !== undefined)
  // The point is given in bare numbers, so it goes with the 288 by 512 window opened above.
  await player.touch({ x: 23, y: 27 })
  await welcome()
  // Coming back neither loses doll 5 nor lists doll 0 a second time.
  expect(await inside(player.page, 'dolls')).toEqual({ bonded: 0, unlocked: [0, 5] })
  expect((await player.ask('panels')).filter((key) => key === 'PanelMain')).toHaveLength(1)
  expect(await player.ask('errors')).toEqual([])
})
