/*
 * Takes a returning player through six fixed daily quests and the gift for completing them. The
 * list is set first, so that a cell's index stands for a known quest. The purse is then compared
 * with exact sums, and claimed rewards are tapped again before each comparison, so that a double
 * payment would show.
 */
import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { agree, COINS, countOf, DIAMONDS, rewards, thank } from '../kit/rewardSteps'

/** Skincare comes first. */
const QUESTS = ['2001', '2002', '2003', '2004', '2008', '2010']

let player: Player
afterEach(() => player.close())

const cell = (index: number) => `PanelQuest.cells.${index}`
const purse = async () => ({ coins: await countOf(player, COINS), diamonds: await countOf(player, DIAMONDS) })

test('a quest leads to its activity; done or skipped by a film each pays once, and all six bring the gift once', async () => {
  player = await Player.returning({ language: 'en' })
  await rewards(player.page, 'setDailyQuests', QUESTS)
  await rewards(player.page, 'useUpFilms', 'quest_finish')
  await player.tapWhenStill('PanelMain.buttonDaily')
  // With no quest done yet, the gift only explains its condition.
  await player.tapWhenStill('PanelQuest.buttonGift')
  expect(await agree(player)).toBe('Complete 6 tasks to get it')
  await player.tapWhenStill(cell(0))
  expect(await agree(player)).toContain('Do skincare')
  await player.sees('PanelSkincare')
  expect(await player.ask('panels')).not.toContain('PanelQuest')

  // Finishes the first five and leaves '2010' open, so that its cell has to go by way of the film.
  for (const id of QUESTS.slice(0, 5)) await rewards(player.page, 'finishQuest', id)
  await player.reload()
  // Read after the quests are finished and the page is loaded anew, so that the difference holds
  // nothing but the rewards.
  const before = await purse()
  await player.tapWhenStill('PanelMain.buttonDaily')
  // The last one is the only one left to offer the film.
  for (const index of [0, 1, 2, 3, 4, 5]) {
    await player.tapWhenStill(cell(index))
    await thank(player)
  }
  await player.tapWhenStill(cell(0))
  expect(await agree(player)).toBe('This reward has been claimed')
  // Six rewards in all: four of 600 coins make 2400, two of 8 diamonds make 16.
  const paid = { coins: before.coins + 4 * 600, diamonds: before.diamonds + 2 * 8 }
  expect(await purse()).toEqual(paid)

  await player.tap('PanelQuest.buttonGift')
  await player.settled('PanelQuestGift.buttonAdvGet')
  // The gift is opened but not taken; after the reload it must still be there to claim.
  await player.reload()
  await player.tapWhenStill('PanelMain.buttonDaily')
  await player.tapWhenStill('PanelQuest.buttonGift')
  await player.tapWhenStill('PanelQuestGift.buttonAdvGet')
  await thank(player)
  await player.tap('PanelQuest.buttonGift')
  expect(await agree(player)).toBe('This reward has been claimed')
  expect(await purse()).toEqual({ ...paid, diamonds: paid.diamonds + 30 })
  expect(await player.ask('errors')).toEqual([])
})
