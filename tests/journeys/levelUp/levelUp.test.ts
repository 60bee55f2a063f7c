/*
 * Grants coins and experience together and follows the screen until the level-up has been
 * acknowledged. The order matters: the other reward is thanked for first, and only after that may
 * the level panels come, over the room and no longer behind the loading screen.
 */
import { afterEach, expect, test } from 'vitest'
import { inGame } from '../kit/inGame'
import { Player } from '../kit/Player'
import { income } from '../kit/prices'
import { countOf, rewards, thank } from '../kit/rewardSteps'

const EXPERIENCE = '1005'

let player: Player
afterEach(() => player.close())

test('a new level is cheered after other rewards, its badge turns, and its reward is shown and given once', async () => {
  player = await Player.returning({ language: 'en' })
  await inGame(player.page, 'giveCoins', 1)
  await rewards(player.page, 'give', EXPERIENCE, 5)
  await player.pass(2)
  // The rewards still wait here, so the cheer must not be open yet.
  expect(await player.ask('panels')).not.toContain('PanelRoleLvupShow')
  // She is through the next door at once: nothing is cheered behind the transition.
  await thank(player, 0)
  await player.tap('PanelMain.buttonFree', 1)
  await player.sees('PanelRoleLvupShow')
  expect(await player.ask('panels')).toContain('PanelRoom')
  expect(await player.ask('panels')).not.toContain('PanelGameLoading1')
  await player.untilValue('PanelRoleLvupShow.label.text', 'Level 1', 3)
  await player.untilValue('PanelRoleLvupShow.label.text', 'Level 2', 6)
  await player.settled('PanelRoleLvup.buttonOk')
  expect(await player.ask('value', 'PanelRoleLvup.income.text')).toBe(String(income(2, 60)))
  await player.tap('PanelRoleLvup.buttonOk')
  // Counting after the thanks tells a reward given once from a lost one (0) or a doubled one (2).
  expect(await countOf(player, (await thank(player)).itemId)).toBe(1)
  await player.settled('PanelRoom.btnOk')
  expect(await player.ask('errors')).toEqual([])
})
