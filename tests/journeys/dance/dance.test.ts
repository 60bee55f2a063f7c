/*
 * Two journeys to the dance board, where a drawn ring summons a doll who then dances for a reward.
 * The first is led by the guide and breaks off with a reload between paying and dancing; the
 * second pays with diamonds, round after round, until a doll is won. Both draw with `drawRing`,
 * wait for the doll with `summons` and set her going with `startDance`, in that order. The bag is
 * read between the steps to tell when something was paid or given.
 */
import { afterEach, expect, test } from 'vitest'
import { bagOf, PLAIN_OK, takeItems } from '../kit/bag'
import { inGame } from '../kit/inGame'
import { Player } from '../kit/Player'

const PEACOCK = 'kongquewu-kongquewu'
const [DIAMOND, COIN] = ['1000', '1001']
let player: Player
afterEach(async () => {
  const errors = await player.ask('errors')
  await player.close()
  expect(errors).toEqual([])
})

/** A ring on the board; its middle and radius are shares of the board's side. */
async function drawRing(x: number, y: number, radius: number): Promise<void> {
  const board = await player.settled('PanelDanceDraw.drawNode')
  const at = (turn: number) => ({
    x: board.x + board.width * (x + radius * Math.cos(turn * 2 * Math.PI)),
    y: board.y + board.height * (y + radius * Math.sin(turn * 2 * Math.PI)),
  })
  await player.press(at(0))
  // Twelve steps of 30 degrees each; the last lands on the starting point and closes the ring.
  // With x 0.5, y 0.5 and radius 0.3, the pen starts 80% across the board and 50% down, and ends
  // there.
  for (let step = 1; step <= 12; step++) await player.slide(at(step / 12), 1)
  await player.lift()
}

/**
 * Serves both as a wait and as a read: it resolves with the summons as soon as there is one.
 */
const summons = () => player.until(() => window.probe!.value('PanelDanceDraw.dancer.summons'))

async function startDance(): Promise<void> {
  // The button changes its size on the way in, so it is tapped only at full scale.
  await player.untilValue('PanelDanceDraw.buttonDance.owner.scaleX', 1)
  await player.tap('PanelDanceDraw.buttonDance')
}

async function toBoard(): Promise<void> {
  await player.tapWhenStill('PanelMain.buttonDanceDraw')
  await player.tapWhenStill('PanelDancePreview.nodeDanceNew')
}

test('the guide leads to a dance; a doll that was paid for waits over a reload, and her dance is rewarded once', async () => {
  player = await Player.returning({
    guides: ['PANEL_DANCE_PREVIEW', 'PANEL_DANCE_DRAW', 'PANEL_DANCE_DRAW_IDLE_DRAW', 'PANEL_DANCE_DRAW_IDLE_OK'],
    cop: { ...PLAIN_OK, b_show_adv_cost: 0 },
  })
  await player.tapWhenStill('PanelMain.buttonDanceDraw')
  await player.tapFinger()
  await player.sees('PanelDanceDraw')
  await player.tapFinger()
  await drawRing(0.5, 0.5, 0.3)
  await player.tapFinger()
  await player.tapWhenStill('PanelAdvDialog.buttonYes')
  const paidFor = await summons()

  // The reload falls just after the payment and before the dance, the moment when a paid doll
  // could get lost.
  await player.reload()
  await inGame(player.page, 'setCop', PLAIN_OK)
  const before = await bagOf(player)
  await toBoard()
  // Nothing on the way back to the board pays again, so the same summons must come from what was
  // kept.
  expect(await summons()).toEqual(paidFor)
  await startDance()
  const rewarded = await bagOf(player)
  expect(rewarded[COIN]).toBeGreaterThan(before[COIN]!)
  await player.tapWhenStill('PanelDanceDraw.buttonInteraction1')
  await player.tap('PanelDanceDraw.buttonClose')
  await player.pass(6)
  expect(await player.ask('value', 'PanelDanceDraw.dancer.stage.doll.curBodyAnim'), 'she dances on').toBe(
    paidFor.danceId,
  )
  // The coins were in the bag as soon as the dance had started. Taking the items shown must
  // therefore leave both counts as they are; a change here would be a second reward.
  await takeItems(player)
  const after = await bagOf(player)
  expect([after[COIN], after[DIAMOND]]).toEqual([rewarded[COIN], rewarded[DIAMOND]])

  await player.tapWhenStill('PanelDancePreview.nodeDanceNew')
  await player.settled('PanelDanceDraw.drawNode')
  await player.tap('PanelDanceDraw.buttonClose')
  await player.tapWhenStill('PanelDancePreview.buttonClose')
  await player.settled('PanelMain.buttonDanceDraw')
})

test('who follows the hint dances the peacock three times and wins Halcyria', async () => {
  player = await Player.returning({ items: { [DIAMOND]: 9000 }, cop: { ...PLAIN_OK, b_show_adv_cost: 1 } })
  await player.tapWhenStill('PanelMain.buttonDanceDraw')
  await player.tapWhenStill('PanelDancePreview.buttonPastRole')
  await player.tapWhenStill('PanelDancePastRole.buttonAdv')
  await player.settled('PanelDanceAnswer.buttonSure')
  const hint = await player.page.evaluate(() => {
    // The offset of the hint from the middle is turned into shares of a side of 300, as `drawRing`
    // wants them. An x of 60 and a y of -30 would give 0.7 and 0.4.
    const { x, y } = window.probe!.value('PanelDanceAnswer.nodeTips.parent')
    return { x: 0.5 + x / 300, y: 0.5 + y / 300 }
  })
  await player.tap('PanelDanceAnswer.buttonSure')

  // Which dance comes may differ from round to round, so the loop counts peacocks and not rounds.
  // It gives up after 20 rounds, which cost 6000 of the 9000 diamonds, so the money cannot run out
  // first. In round 0 the board is already open behind the hint; later rounds have to open it from
  // the preview.
  for (let round = 0, peacocks = 0; peacocks < 3; round++) {
    expect(round, 'rounds until she comes').toBeLessThan(20)
    if (round) await player.tapWhenStill('PanelDancePreview.nodeDanceNew')
    await drawRing(hint.x, hint.y, 0.12)
    const diamonds = (await bagOf(player))[DIAMOND]!
    await player.tap('PanelDanceDraw.buttonOk')
    await player.tapWhenStill('PanelAdvCostDialog.buttonCost')
    if ((await summons()).danceId === PEACOCK) peacocks++
    expect((await bagOf(player))[DIAMOND]).toBe(diamonds - 300)
    await startDance()
    await takeItems(player)
    // She must appear with the third peacock, and not a round earlier.
    expect((await player.ask('panels')).includes('PanelDanceRoleGet')).toBe(peacocks === 3)
  }

  await player.tapWhenStill('PanelDanceRoleGet.buttonOk')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.tap('PanelDanceRoleGet.buttonBox', 90)
  await player.tap('PanelDanceRoleGet.buttonCircle', 90)
  await player.settled('PanelMain.buttonFree')
  expect(await player.ask('panels')).not.toContain('PanelDancePreview')
  await player.reload()
  expect(await player.ask('value', 'PanelMain.stageDoll.avatar.contract')).toBe(9)
})
