import { afterEach, expect, test } from 'vitest'
import { middleOf, Player } from '../kit/Player'
import { countOf, DIAMONDS, rewards, thank } from '../kit/rewardSteps'

let player: Player
afterEach(() => player.close())

const ICON = 'PanelSuit.shown.icons.0'
async function complete(suitId: string): Promise<void> {
  for (const part of await rewards(player.page, 'partsOf', suitId)) await rewards(player.page, 'give', part)
}

test('the book opens where a gift waits, and a completed suit gives its award once, on its own screen or on its card', async () => {
  player = await Player.returning()
  await player.tapWhenStill('PanelMain.buttonSuit')
  await player.settled('PanelSuit.buttonRight')
  expect(await player.ask('value', 'PanelSuit.shown.icons.2.tip.visible')).toBe(true)
  await player.tap('PanelSuit.buttonRight')
  await player.pass(0.6)
  // The second tap comes while the page still turns.
  for (const [button, pause] of [
    ['buttonRight', 0.2],
    ['buttonLeft', 0.6],
  ] as const) {
    await player.tap(`PanelSuit.${button}`)
    await player.pass(pause)
  }
  expect(await player.ask('value', `${ICON}.suitId`)).toBe('2')

  expect(await player.ask('value', `${ICON}.tip.visible`)).toBe(false)
  await complete('2')
  expect(await player.ask('value', `${ICON}.tip.visible`)).toBe(true)
  const diamonds = await countOf(player, DIAMONDS)
  await player.tap(ICON)
  await player.seesNo('PanelGameLoading1')
  await player.tapWhenStill('PanelSuitDetail.buttonAward')
  const award = Number(await player.ask('value', 'PanelSuitDetail.awardCount.text'))
  await player.tapWhenStill('PanelSuitAward.buttonAdvGet')
  await thank(player)
  expect(await player.ask('rect', 'PanelSuitDetail.buttonAward')).toBeNull()
  expect(await countOf(player, DIAMONDS)).toBe(diamonds + 3 * award)

  // The show with her mirror runs through, and begins again.
  const showTime = 'PanelSuitDetail.stage.doll.mirrorShow.player.curTime'
  await player.until((path) => window.probe!.value(path) > 3, showTime, 20)
  await player.until((path) => Math.abs(window.probe!.value(path) - 1.5) < 0.5, showTime, 20)

  await player.reload()
  await player.tapWhenStill('PanelMain.buttonSuit')
  await player.tapWhenStill('PanelSuit.buttonRight')
  await player.pass(0.6)
  expect(await player.ask('value', `${ICON}.tip.visible`)).toBe(false)

  // Beside the dolls the page opens the ring of cards; a drag brings the next one to the front.
  await player.touch({ x: 195, y: 145 })
  const front = middleOf(await player.settled('PanelSuitList.cards.2'))
  await player.pass(1)
  await player.press({ x: 330, y: front.y })
  await player.slide({ x: 90, y: front.y }, 16)
  await player.lift()
  await player.pass(1)
  expect(await player.ask('value', 'PanelSuitList.ring.offset')).toBe(1)
  const suit = await player.ask('value', 'PanelSuitList.cards.1.suitId')
  const face = () => player.ask('value', 'PanelSuitList.cards.1.buttonAward.owner.skin')
  expect(await face()).toContain('disabled')
  await complete(suit)
  expect(await face()).toContain('gold')
  await player.tap('PanelSuitList.cards.1.buttonAward')
  expect((await thank(player)).itemId).toBe(DIAMONDS)
  expect(await player.ask('rect', 'PanelSuitList.cards.1.buttonAward')).toBeNull()
  expect(await player.ask('panels')).not.toContain('PanelSuitDetail')
  expect(await player.ask('errors')).toEqual([])
})
