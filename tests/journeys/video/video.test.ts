import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { sideOf } from '../kit/inGame'
import { agree, countOf, DIAMONDS, rewards, thank } from '../kit/rewardSteps'
import type * as videoSide from './videoSide'

const inside = sideOf<typeof videoSide>('tests/journeys/video/videoSide.ts')
const SETTINGS = { isSupportVideoRank: true, isSupportRecordShare: true, get_rank_tip_url: '' }

let player: Player
afterEach(() => player.close())

test('the ranking lists videos, and a shared recording brings diamonds and parts of the share suit', async () => {
  player = await Player.returning({ language: 'en', cop: SETTINGS })
  const diamonds = await countOf(player, DIAMONDS)
  await player.tapWhenStill('PanelMain.buttonVideoRank')
  await player.untilValue('PanelRankVideo.scroll.m_items.1.item.name.text', 'user_name_2')
  await inside(player.page, 'record', 1)
  await player.tap('PanelRankVideo.btnTips')
  await player.tapWhenStill('PanelVideoRankTips.buttonShare')
  await player.tapWhenStill('PanelDialog.buttonNo')

  // The shortest that can be shared.
  await inside(player.page, 'record', 3)
  await player.tapWhenStill('PanelVideoRankTips.buttonShare')
  await player.tapWhenStill('PanelVideoShareReward.buttonSure')
  await thank(player)
  await thank(player)
  await player.tapWhenStill('PanelVideoShareReward.buttonSureAd')
  await thank(player)
  const parts = await rewards(player.page, 'partsOf', '33')
  const counts = await Promise.all(parts.slice(0, 3).map((part) => countOf(player, part)))
  expect([...counts, await countOf(player, DIAMONDS)]).toEqual([1, 1, 0, diamonds + 10])

  await inside(player.page, 'record', 1)
  await player.tap('PanelRankVideo.btnTips')
  await player.tapWhenStill('PanelVideoRankTips.buttonShare')
  await agree(player)
  await player.sees('PanelDancePreview')
  await player.seesNo('PanelRankVideo')
  expect(await player.ask('errors')).toEqual([])
})

test('a late answer belongs to the tab that has asked for it', async () => {
  const tags = { get_video_share_rank_tag: 'hot', get_video_share_rank_tag_active: 'event' }
  player = await Player.returning({ language: 'en', open: 'PanelRankVideo', cop: { ...SETTINGS, ...tags } })
  await player.tapWhenStill('PanelRankVideo.toggle5')
  await player.pass(0.5)
  await inside(player.page, 'answer', 'hot', { 7: JSON.stringify({ nickName: 'Mia', selfFlag: true }) })
  await player.pass(0.5)
  expect(await player.ask('texts')).toEqual(expect.arrayContaining(['My rank: 100+', 'user_name_1']))
  await player.tap('PanelRankVideo.toggle4')
  await player.pass(0.5)
  expect(await player.ask('texts')).toEqual(expect.arrayContaining(['My rank: 7', 'Mia']))
})
