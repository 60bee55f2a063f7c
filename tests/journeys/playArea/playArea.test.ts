/*
 * Drives the play areas PanelInside and PanelOutside through a Playmate. The first test accepts a
 * video in place of a game and checks the score, the purse and the countdowns. The second leaves
 * each game halfway and compares what still runs with a count taken at rest. Both tests put their
 * Playmate into the shared `mate`, which the plays in HALF_PLAYED read only when they are called.
 */
import { afterEach, expect, test } from 'vitest'
import { sideOf } from '../kit/inGame'
import type * as census from '../leftovers/census'
import { Playmate } from './Playmate'

const inCensus = sideOf<typeof census>('tests/journeys/leftovers/census.ts')

let mate: Playmate
afterEach(async () => {
  // The page has to be asked before it is closed, and the expectation comes last so that a failure
  // still leaves the page closed.
  const errors = await mate.player.ask('errors')
  await mate.player.close()
  expect(errors).toEqual([])
})

test('a video in place of a game brings two boxes, costs mood, and lets the game rest', async () => {
  mate = await Playmate.comeFor('PanelInside')
  const { player } = mate
  await mate.walkThere()
  const before = await mate.purse()
  // The offer comes by chance.
  for (;;) {
    await player.tap('PanelInside.buttonStartPaiShou')
    await player.pass(0.6)
    if ((await player.ask('panels')).includes('PanelAdvDialog')) break
    await player.tap('PanelDialog.buttonNo')
    // The refused dialog must be gone before the next round taps the start button.
    await player.seesNo('PanelDialog')
  }
  await player.tap('PanelAdvDialog.buttonYes')
  expect(await mate.score()).toBe(100)
  await mate.takePrizes()
  expect(await mate.purse()).toEqual({
    coins: before.coins + 200,
    diamonds: before.diamonds + 3,
    mood: before.mood - 10,
  })
  // Any countdown from 00:10 to 00:19 passes, since some seconds have gone by. The other game's
  // text stays empty because only the replaced game rests.
  expect(await player.ask('value', 'PanelInside.paiShouLeftTime.text')).toMatch(/^00:1\d$/)
  expect(await player.ask('value', 'PanelInside.cztgLeftTime.text')).toBe('')
})

/** Each game up to a moment at which much is under way. */
const HALF_PLAYED: [area: Playmate['area'], button: string, play: () => Promise<unknown>][] = [
  ['PanelInside', 'buttonStartPaiShou', () => mate.player.tap('PanelInside.circleNode')],
  [
    'PanelInside',
    'buttonStartCaiZhuang',
    async () => {
      await mate.player.tapWhenStill('PanelOrderList.list.m_items.0.item')
      await mate.player.tapWhenStill('PanelOrder.buttonOk')
    },
  ],
  [
    'PanelOutside',
    'buttonStartLaJi',
    async () => {
      // The row's `type` serves as the index of the zone: type 2 taps zonesNode.children.2.
      const { type } = await mate.player.until(() => window.probe!.value('PanelOutside.waste.piece.row'))
      await mate.player.tapWhenStill(`PanelOutside.zonesNode.children.${type}`)
    },
  ],
  ['PanelOutside', 'buttonStartLingGan', () => mate.player.tapWhenStill('PanelOutside.buttonMyDialog')],
  [
    'PanelOutside',
    'buttonStartLingGan',
    async () => {
      await mate.player.tapWhenStill('PanelOutside.buttonMyDialog')
      // There may be no butterfly in reach yet, so the game's time runs on second by second until
      // one is.
      while (!(await mate.butterflies()).length) await mate.player.pass(1)
      await mate.player.touch((await mate.butterflies())[0]!)
    },
  ],
]

test('games that are closed in the middle cost nothing and leave nothing running', async () => {
  mate = await Playmate.comeFor('PanelInside', { width: 216, height: 384 })
  const { player } = mate
  const before = await mate.purse()
  const stock = async () => {
    await mate.closeAll()
    // What fades or runs out by itself gets four seconds to end, so that only lasting leftovers
    // are counted.
    await player.pass(4)
    const { timers, tweens, components, listeners } = await inCensus(player.page, 'count')
    return { timers, tweens, components, listeners }
  }
  await mate.walkThere()
  // Counted after the walk, so that whatever the walk itself leaves is on both sides of the
  // comparison.
  const atRest = await stock()
  for (const [area, button, play] of HALF_PLAYED) {
    await mate.goTo(area)
    await mate.start(button)
    await play()
    await player.pass(0.55)
    expect(await stock(), button).toEqual(atRest)
  }
  expect(await mate.purse()).toEqual(before)
})
