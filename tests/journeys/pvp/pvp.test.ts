/*
 * Plays one contest series from the hub to its promotion and checks the standing along the way.
 * Wins, losses, a film, a rescue by crystals, a reload and an early close each end a game in their
 * own way. The games build on one another in a single test, so a game added or moved shifts every
 * standing expected after it.
 */
import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { chooseChallenge, handInOutfit, inContest, reads, takeItem } from './contestSteps'

let player: Player
afterEach(() => player.close())

/**
 * `series` has one sign for each game, picked from '?.WL' by its state: states 2, 3 and 1 read
 * 'WL.'.
 */
const standing = () => inContest(player.page, 'standing')

/** From the hub to the result of a game. */
async function play(rivalLeadsBy: number): Promise<void> {
  // The rival's score is set from the outfit worn now, and handInOutfit changes no clothes, so the
  // lead still holds at the result. With 5 the rival is ahead, with 0 level, with -3 behind.
  await inContest(player.page, 'letRivalLeadBy', rivalLeadsBy)
  await player.tapWhenStill('PanelPvp.buttonJoin')
  await player.tapWhenStill('PanelPvpSelect.buttonStart')
  await handInOutfit(player)
  await player.sees('PanelPvpOver')
}

async function takeWinnings(): Promise<void> {
  // takeItem waits for the dialog of exactly this item, so the two calls must keep the order in
  // which the dialogs come.
  await takeItem(player, '1006')
  await takeItem(player, '1001')
}

test('a series is played to its promotion; each ticket buys one game, however it is left', async () => {
  player = await Player.returning({ width: 288, height: 512, items: { 1011: 6 } })
  await chooseChallenge(player, 'Pvp')
  await player.tapWhenStill('PanelPvpCard.buttonJoin')

  // The rival is changed, and then not again for a minute.
  await player.tapWhenStill('PanelPvp.buttonJoin')
  await player.settled('PanelPvpSelect.buttonChange')
  const first = await player.ask('value', 'PanelPvpSelect.roleName.text')
  await player.tap('PanelPvpSelect.buttonChange')
  // The old name is handed in as an argument because the check runs inside the page, where `first`
  // does not exist.
  await player.until((name) => window.probe!.value('PanelPvpSelect.roleName.text') !== name, first)
  expect(await player.ask('rect', 'PanelPvpSelect.buttonChange')).toBeNull()
  // Looking at a rival and closing the choice uses up no ticket: after the next game five of the
  // six are left.
  await player.tap('PanelPvpSelect.buttonClose')

  // Far behind and without crystals: a film rescues her.
  await play(30)
  expect(await player.ask('value', 'PanelPvpOver.context.otherTex.width')).toBe(576)
  await player.tapWhenStill('PanelAdvDialog.buttonYes')
  await reads(player, 'You win!')
  await takeWinnings()
  await player.tap('PanelPvpOver.buttonOk')
  expect(await standing()).toEqual({ series: 'W.', tickets: 5, crystals: 150 })

  // She keeps her crystals and loses.
  await play(5)
  await player.tapWhenStill('PanelDialog.buttonNo')
  await reads(player, 'Your rival wins')
  await player.pass(0.6)
  await player.tapWhenStill('PanelPvpOver.buttonOk')

  // The page is left while the offer stands.
  await play(5)
  await player.sees('PanelDialog')
  await player.reload()
  // Covers both games since the last check: two more losses, tickets from 5 to 3, crystals
  // untouched. The abandoned game counts as lost.
  expect(await standing()).toEqual({ series: 'WLL.', tickets: 3, crystals: 150 })
  // The reload also undid what plainDialogs had set in the page; chooseChallenge sets it again.
  await chooseChallenge(player, 'Pvp')

  // Crystals rescue her.
  await play(5)
  await player.tapWhenStill('PanelDialog.buttonYes')
  await takeWinnings()
  await player.tap('PanelPvpOver.buttonOk')
  // The rescue costs more crystals than the win brings: 150 fall to 60.
  expect(await standing()).toEqual({ series: 'WLLW.', tickets: 2, crystals: 60 })

  // Twice she closes the result before it has counted; a tie is hers.
  for (const lead of [0, -3]) {
    await play(lead)
    expect(await player.ask('value', 'PanelPvpOver.isChecked')).toBe(false)
    await player.tap('PanelPvpOver.buttonClose')
    await takeWinnings()
  }
  // The early closes lose nothing: both games count as won, and crystals rise from 60 to 120.
  expect(await standing()).toEqual({ series: 'WLLWWW.', tickets: 0, crystals: 120 })

  // A film gives the last ticket. The promotion comes, and with it the first award.
  await play(-3)
  await reads(player, 'Up you go: Municipal Match!')
  await player.pass(0.6)
  await takeWinnings()
  await player.tapWhenStill('PanelPvpReward.buttonReceive')
  // The award's id is not fixed in the test, so it is read from the dialog and used again for the
  // count below.
  const award = await player.until(() => window.probe!.value('PanelItemGet.context.item.itemId'))
  await takeItem(player, award)
  await player.tapWhenStill('PanelPvpReward.buttonClose')
  await player.tapWhenStill('PanelPvpOver.buttonOk')
  await reads(player, 'Provincial Match')
  expect(await standing()).toEqual({ series: '.', tickets: 0, crystals: 160 })
  expect(await inContest(player.page, 'countOf', award)).toBe(1)

  await player.tap('PanelPvp.buttonRongYao')
  await player.settled('PanelPvpRongYao.buttonClose')
  // Index 2 is the third entry, whose award still waits for a later promotion, so a tap brings
  // only the explanation.
  await player.tap('PanelPvpRongYao.scroll.m_items.2.item')
  await reads(player, 'Promote to Provincial Match to get')
  await player.tapWhenStill('PanelDialog.buttonYes')
  await player.tapWhenStill('PanelPvpRongYao.buttonClose')
  await player.seesNo('PanelPvpRongYao')

  await player.tap('PanelPvp.buttonClose')
  await player.sees('PanelMain')
  await player.seesNo('PanelPvp')
  expect(await player.ask('errors')).toEqual([])
})
