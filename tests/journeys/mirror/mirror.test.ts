/*
 * Plays one long visit to the contest: votes, the prize wheel, a vote paid for by a film, the
 * entry of her own outfit and a final reload. Each stage builds on the counts that the one before
 * has left, so the steps can't be reordered. `value` and `countOf` use the shared `player` at the
 * time of the call and work only once the test has assigned it.
 */
import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { chooseChallenge, handInOutfit, inContest, reads, takeItem } from '../pvp/contestSteps'

const VOTES = '1014'

let player: Player
afterEach(() => player.close())

const value = (path: string) => player.ask('value', path)
const countOf = (itemId: string) => inContest(player.page, 'countOf', itemId)

test('the guide leads from a vote to the wheel, whose prize comes once; her own outfit gets its show', async () => {
  const phone = { width: 288, height: 512, lateFiles: 3 }
  player = await Player.returning({ ...phone, items: { [VOTES]: 1 }, guides: ['ENTER_SZZ'] })
  await chooseChallenge(player, 'Szz')
  await reads(player, '11/12')
  const first = await value('PanelSzz.lastSzz')
  expect(first.face).not.toBe(0)
  await player.tapFinger()
  await reads(player, '12/12')
  // The next outfit is compared only when the animation has ended.
  await player.untilValue('PanelSzz.isAnimating', false)
  expect(await value('PanelSzz.lastSzz.parts')).not.toEqual(first.parts)
  await player.tapFinger()

  // The bar takes no more votes: the next asks for no film, but leads to the wheel, too.
  await player.tapWhenStill('PanelLottery.buttonClose')
  await player.seesNo('PanelLottery')
  await player.tapWhenStill('PanelSzz.buttonYes3')
  await player.settled('PanelLottery.buttonLottery')
  // The prize expected from the first draw is looked up beforehand, together with how many she
  // owns, so the check holds even if she has some already.
  const prize = (await value('PanelLottery.prizes')).find(({ index }: { index: number }) => index === 0)
  const before = await countOf(prize.itemId)
  await player.tap('PanelLottery.buttonLottery')
  await player.pass(1)
  await takeItem(player, prize.itemId)
  // The second draw must be refused, so the count rises by `prize.count` only once.
  await player.tap('PanelLottery.buttonLottery')
  await reads(player, 'Not enough voting times')
  await player.tap('PanelLottery.buttonClose')
  await reads(player, '0/12')
  expect(await countOf(prize.itemId)).toBe(before + prize.count)

  // Without votes a film pays for one; a second tap during her reaction counts for nothing.
  await player.tapWhenStill('PanelSzz.buttonYes1')
  await player.untilValue('PanelSzz.isAnimating', true)
  await player.tap('PanelSzz.buttonYes3')
  await player.pass(0.8)
  await player.pass(1.3)
  await player.untilValue('PanelSzz.isAnimating', false)
  // One film makes one vote, which is spent at once. Had the tap during the animation counted, the
  // bar would not stand at 1/12.
  expect([await value('PanelSzz.likeValue.text'), await countOf(VOTES)]).toEqual(['1/12', 0])

  await player.tap('PanelSzz.buttonJoin')
  await handInOutfit(player)
  await player.tapWhenStill('PanelSzzShow.buttonAnim2')
  await player.untilValue('PanelSzzShow.stage.doll.curBodyAnim', 'pt_jiesuan-ptjs02')
  await player.pass(2)
  expect(await player.ask('panels')).not.toContain('PanelJoinSuc')
  await player.tapWhenStill('PanelJoinSuc.buttonOk')
  await player.tapWhenStill('PanelSzz.buttonClose')
  await player.sees('PanelMain')
  expect(await player.ask('errors')).toEqual([])

  await player.reload()
  // The match is partial: of the parts, only a string under 12 is asked for.
  expect((await player.ask('save')).KEY_SSZ_DATA).toMatchObject({
    like: 1,
    awardIndex: 1,
    parts: expect.objectContaining({ 12: expect.any(String) }),
  })
  expect(await countOf(prize.itemId)).toBe(before + prize.count)
})
