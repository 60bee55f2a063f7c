/*
 * Pays for partner tests in different ways, interrupts their reveals and checks that no result is
 * lost by it. The first test follows one player from the closed nail shop through three tests to
 * the open one, so its hearts, diamonds and album entries add up from step to step. The second
 * goes through the scenes and looks only at the framing of the heads.
 */
import { afterEach, expect, test } from 'vitest'
import { sideOf } from '../kit/inGame'
import { Player } from '../kit/Player'
import type * as partnerSide from './partnerSide'
import { pickThings } from './partnerSteps'

const inTest = sideOf<typeof partnerSide>('tests/journeys/partner/partnerSide.ts')
/** The lucky cat stays away. */
const PHONE = { width: 240, height: 520, level: 10, cop: { cat_ratios: [] } }

let player: Player
afterEach(() => player.close())

const value = (path: string) => player.ask('value', path)
/**
 * Reads the three heart sprites together and counts the visible ones.
 */
const hearts = async () =>
  (await Promise.all([1, 2, 3].map((heart) => value(`PanelCpTestPreview.spriteHeart${heart}.visible`)))).filter(Boolean)
    .length

test('a partner and a couple are revealed and stand in the album; three paid tests open the nail shop', async () => {
  player = await Player.returning({ ...PHONE, doll: 0, items: { 1000: 600 } })
  const { page } = player
  await player.tapWhenStill('PanelMain.buttonCpTest')
  await player.tapWhenStill('PanelCpTestPreview.spriteManicure')
  // She has no heart yet, so the shop answers with a dialog and stays closed.
  await player.tapWhenStill('PanelDialog.buttonYes')

  // Crown, harp and letter are Lorin's and Mirabel's, and Lorin belongs with her own doll.
  await player.tapWhenStill('PanelCpTestPreview.buttonRandom')
  await pickThings(player, [0, 3, 8])
  await player.tap('PanelCpTest.buttonCost')
  await player.untilValue('PanelCpTest.bShowed', true)
  expect(await inTest(page, 'onStage')).toEqual(['body_npc02', 'doll'])
  // While the reveal is running, the close button brings up a dialog. Only after that is confirmed
  // does a second tap close the panel.
  await player.tap('PanelCpTest.buttonClose')
  await player.until(() => window.probe!.texts().includes('Please wait'), undefined, 2)
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.tapWhenStill('PanelCpTest.buttonClose')
  await player.settled('PanelCpTestPreview.buttonFixed')
  expect(await hearts()).toBe(1)

  // She leaves during the reveal of a couple that a video has paid for.
  await player.tap('PanelCpTestPreview.buttonFixed')
  await pickThings(player, [0, 3, 8])
  await player.tap('PanelCpTest.buttonOk')
  await player.untilValue('PanelCpTest.bShowed', true)
  expect(await inTest(page, 'onStage')).toEqual(['body_npc01', 'body_npc02'])
  // The reload cuts the reveal short. The couple must stand in the album all the same, so its
  // result can't depend on the show being watched to the end.
  await player.reload()
  await player.tapWhenStill('PanelMain.buttonCpTest')
  await player.tapWhenStill('PanelCpTestPreview.buttonCpBooks')
  await player.settled('PanelCpBooks.buttonClose')
  expect(await inTest(page, 'metInAlbum')).toEqual(['Mirabel'])
  await player.tap('PanelCpBooks.toggleCp')
  await player.pass(0.5)
  expect(await inTest(page, 'metInAlbum')).toEqual(['Prince Lorin & Mirabel'])
  await player.tap('PanelCpBooks.buttonClose')

  // Closing right after paying costs her the show only.
  await player.tapWhenStill('PanelCpTestPreview.buttonRandom')
  await pickThings(player, [1, 4, 6])
  await player.tap('PanelCpTest.buttonCost')
  await player.tap('PanelCpTest.buttonClose')
  await player.pass(3)
  // One heart was counted above, one comes from the test that the reload cut short, and one from
  // this test. The two taps on `buttonCost` have used up the 600 diamonds.
  expect([await hearts(), await inTest(page, 'diamonds')]).toEqual([3, 0])
  await player.saved()
  const { npc_data } = (await player.ask('save')) as { npc_data: { npc: object; testCount: number } }
  // The couple counts as a test but adds no partner, as the album showed Mirabel alone after two
  // tests. So three tests leave two entries.
  expect([Object.keys(npc_data.npc).length, npc_data.testCount]).toEqual([2, 3])
  await player.tapWhenStill('PanelCpTestPreview.spriteManicure')
  await player.sees('PanelManicurePreview')
  expect(await player.ask('errors')).toEqual([])
})

test('in every scene both heads stay whole in the picture', async () => {
  player = await Player.returning({ ...PHONE, open: 'PanelCpTestPreview' })
  for (let scene = 0; scene < 10; scene++) {
    await inTest(player.page, 'openTest')
    await player.settled('PanelCpTest.controls.itemButtons.0')
    await inTest(player.page, 'stageScene', '1', scene)
    await player.untilValue('PanelCpTest.bShowed', true)
    // The heads are measured at five moments of each scene, 50 in all, since one look could miss a
    // moment when they are cut off. The message names the scene and second that failed.
    for (let second = 1; second <= 5; second++) {
      await player.pass(1)
      expect(await inTest(player.page, 'roomRoundHeads'), `scene ${scene} after ${second} s`).toBeGreaterThan(0)
    }
  }
})
