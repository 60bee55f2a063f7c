/*
 * Wakes one game on a stored record and asks it, row after row, what it still knows. The wake
 * function fills a memory store, sets the clock, starts the game and returns its managers with two
 * helpers that measure an action, by the items it brings or by the words it sends to the platform.
 * A row names a key, a question and the answer that the data under this key should give. The rows
 * share the one game and some of them change it, so their order counts: a row that acts belongs
 * after those that read the same state.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { tables } from '../../content/tables/index'
import { wakeGame } from '../../tests/month/wakeGame'
import { packTables } from '../../tests/startGame'
import { GameState } from '../contests/pvp/ladder'
import { QuestState } from '../data/ids/QuestState'
import { RoleState } from '../data/role/RoleState'
import { MemoryStore } from '../engine/host/storage'
import { Language } from '../core/texts/Language'
import kept from './keptRecord.json'

// What a player's browser has stored after four days, with a few entries of each long list. Players have such records:
// the file stays as it is, and whatever changes in the game must still find all of it.

/** A minute after she has left. */
const BACK = new Date('2027-01-14T02:11:21Z')

/**
 * The item whose count grows with time. Its row takes the interval off the next time to get back
 * the stored moment: 1799892621, which is 60 seconds before BACK (1799892681).
 */
const VOTES = '1014'

/**
 * Starts the game as a returning player's browser would: the store is full and the clock stands at
 * BACK before any manager is asked for. The result is one flat object, so a row can pick the
 * managers it needs by name.
 */
async function wake(items: Record<string, unknown>) {
  const store = new MemoryStore()
  // Each top-level name of the JSON file becomes a storage entry of its own, written as JSON text;
  // a plain string such as Mimi is therefore stored with its quotes.
  for (const [name, value] of Object.entries(items)) store.setItem(name, JSON.stringify(value))
  // The clock must stand before the start, because answers depend on the distance to stored times:
  // the offline row expects 1799892681 - 1799892030 = 651 seconds.
  vi.setSystemTime(BACK)
  const game = await wakeGame(store, packTables(tables))
  // Imported here and not at the top, where the modules would be evaluated before the store is
  // filled and the clock is set.
  const { mgrSdk } = await import('../sdk/mgrSdk')
  const { SDKBridge } = await import('../sdk/SDKBridge')
  const { cop } = await import('../data/config/cop')
  // The test itself gives the two signals that follow the start, first the platform's load and
  // then the message that the base managers are there.
  mgrSdk.onload()
  game.GameGlobal.sendMsg('BASE_MGR_LOADED')
  return {
    ...game,
    mgrSdk,
    ...(await import('../contests/partner/mgrNpc')),
    ...(await import('../meta/guide/mgrGuide')),
    ...(await import('../room/nails/manicureRules')),
    ...(await import('../sdk/mgrStatistics')),
    ...(await import('../core/mgrSound')),
    cop,
    /** How many more of an item she has then. */
    gained(itemId: string, act: () => void): number {
      // The count is taken before and after, so a row states the change and not the total: 1234
      // for the pre-paid order, and 0 where the record shows that the goods or the bonus were
      // given already.
      const before = game.mItem.getItemCount(itemId)
      act()
      return game.mItem.getItemCount(itemId) - before
    },
    /** What the platform is told meanwhile. */
    told(act: () => void): string {
      // The spy has no replacement of its own, so the real sendToSdk still runs and the action
      // takes its usual course.
      const line = vi.spyOn(SDKBridge, 'sendToSdk')
      act()
      // Turned into text before mockRestore, which also clears the recorded calls. Without any
      // call the text is [], which is how a row states that the platform heard nothing.
      const words = JSON.stringify(line.mock.calls)
      line.mockRestore()
      return words
    },
  }
}
/**
 * Follows from what wake returns, so a manager added there can be used in the rows without a
 * further declaration.
 */
type Game = Awaited<ReturnType<typeof wake>>

/**
 * Looks a number up backwards, so that rows compare readable names. A number that has no name
 * gives undefined, and the row fails.
 */
const nameOf = (numbers: Record<string, number>, stored: number) =>
  Object.keys(numbers).find((name) => numbers[name] === stored)

/** What the game still knows, by the key of the record that tells it. */
const memories: [key: string, ask: (game: Game) => unknown, answer: unknown][] = [
  // ---- bag, goals and quests
  ['items_data', ({ mItem }) => [mItem.getItemCount('1000'), mItem.isOwned('18001')], [325, true]],
  ['owed_data', ({ mItem }) => mItem.getItemCount('1010'), 3 + 2],
  ['up_data', ({ mgrRole, mgrCat }) => [mgrRole.getRoleLevel(), mgrCat.catLevel], [7, 2]],
  [
    'quest_data',
    ({ mQuest }) => ['1060', '1017', '1001'].map((id) => nameOf(QuestState, mQuest.getState(id))),
    ['UPDATABLE', 'COMMITABLE', 'FINISHED'],
  ],
  [
    's_goal_data',
    ({ mQuest }) => {
      // The counts are read before finishQuest, which changes the first of them. This row must
      // also stay below the one for quest_data, which expects quest 1060 to be still UPDATABLE.
      const counts = ['1060', '1018'].map((id) => mQuest.getCurValue(id))
      mQuest.finishQuest('1060')
      return [...counts, mQuest.isCommitable('1060')]
    },
    [3, 1, true],
  ],
  ['switch_data', ({ mSwitch }) => [mSwitch.dailyActive, mSwitch.weeklyActive], [false, false]],
  ['lotter_data', ({ mDrop }) => mDrop.getCurLotteryIndex('22'), 2],
  [
    'aotu_increase_data',
    ({ mAutoIncreaseItem: votes }) => votes.getNextTime(VOTES) - votes.getIncreaseDelta(VOTES)!,
    1799892621,
  ],
  [
    'pay_orders',
    ({ gained, mgrSdk }) =>
      gained('cat_exp', () =>
        mgrSdk.onPayResult({ code: 1, userData: '{"payId":"300","order":"17998926210009zQWZeC"}' }),
      ),
    0,
  ],
  ['pay_counts', ({ gained, GameGlobal }) => gained('1001', () => GameGlobal.sendMsg('SDK_PRE_PAY', '103')), 1234],

  // ---- the doll
  [
    'KEY_ROLE_DATA',
    ({ mgrRole }) => [
      mgrRole.contractIndex,
      mgrRole.isContractUnlock(8),
      nameOf(RoleState, mgrRole.roleState),
      mgrRole.getUsedManicureStageData().id,
    ],
    [1, true, 'WAKING', 4],
  ],
  ['KEY_PART_WEAR', ({ mgrPart }) => mgrPart.partsWear['1'], '21001'],
  ['KEY_PART_SELECT', ({ mgrPart }) => mgrPart.getSelectParts()?.['1'], '21000'],
  ['KEY_PART_DEFAULT', ({ mgrPart }) => mgrPart.defaultParts['12'], '11023'],
  ['MANICURE_STAGE_DATA', ({ mgrRole }) => mgrRole.manicureStage?.id, 4],
  ['KEY_SUIT_DATA', ({ mgrSuit }) => mgrSuit.isSuitAwarded('26'), true],

  // ---- activities
  ['KEY_LAST_LEVEL', ({ mgrLevel }) => mgrLevel.getLastLevel(), 3],
  ['KEY_SIGN_DATA', ({ mgrSign }) => mgrSign.signData, { day: 3, index: 3, nextTime: 1799892998 }],
  ['DAILY_QUEST_AWARD', ({ mgrDailyQuest }) => mgrDailyQuest.isDailyAward, true],
  ['DailyQuest_endQuestCount', ({ mgrDailyQuest }) => mgrDailyQuest.endQuestCount, 1],
  ['KEY_OFFLINE_DATA', ({ mgrOffline }) => mgrOffline.offlineTime, BACK.getTime() / 1000 - 1799892030],
  ['KEY_CAT_COIN_TIME', ({ mgrCat }) => mgrCat.getCoinPercent() > 0, true],
  ['KEY_CAT_REWARD_COIN_COUNT', ({ mgrCat }) => mgrCat._RewardCoinCount, 1],
  [
    'KEY_MANG_HE_DATA',
    ({ mgrMangHe }) => [mgrMangHe.count, mgrMangHe.isClosed(1), mgrMangHe.isClosed(2)],
    [1, true, false],
  ],
  ['gift_count', ({ mgrGift }) => mgrGift.giftCount, 2],
  ['gift_time', ({ mgrGift }) => mgrGift.nextGiftTime, 1799892681],
  ['egg_count', ({ mgrEgg }) => mgrEgg.eggCount, 1],
  ['egg_data', ({ mgrColorEgg }) => mgrColorEgg.getLeftTime('6000') > 0, true],
  ['free_lottery', ({ mgrRole }) => mgrRole.isFreeLottery, false],
  ['DANCE_COUNT_DATA', ({ mgrRole }) => mgrRole.getRecordDanceCount('kongquewu-kongquewu'), 2],
  ['DANCE_TESTED_DATA', ({ mgrRole }) => mgrRole.checkDanceIsTested('kongquewu-kongquewu'), true],
  ['AD_DANCE_ANSWER_DATA', ({ mgrRole }) => mgrRole.getRecordAdDanceAnswer('kongquewu-kongquewu'), true],
  ['DANCE_SUMMONED_DATA', ({ danceRules }) => danceRules.summoned.get()?.contract, 1],
  ['TESTED_ROLE_DATA', ({ mgrRoleTest }) => mgrRoleTest.checkIsTested('8'), true],
  ['TEST_COUNT', ({ mgrRoleTest }) => mgrRoleTest.getRecordTestCount('8'), 1],
  ['TEST_AD', ({ mgrRoleTest }) => mgrRoleTest.getRecordTestAd('8'), true],
  ['KEY_DREAM_DATA', ({ mgrDream }) => mgrDream.needsFilm('3'), false],
  ['KEY_DREAM_STORY_DATA', ({ mgrDream }) => mgrDream.isWatchedStroy('2'), true],
  ['key_guide_data', ({ mgrGuide }) => mgrGuide.dispatchGuide('ENTER_PLAY'), false],
  ['meijiaCount', ({ countDesign }) => countDesign(), 'nail_beauty2'],
  [
    'mgrSkincare_runCount',
    ({ told, mgrSkincare }) => told(() => mgrSkincare.finishSkincare(false)),
    expect.stringContaining('"skin_care3"'),
  ],
  ['mgrSkincare_endAdSkincareCount', ({ mgrSkincare }) => mgrSkincare.endAdSkincareCount, 1],
  ['mgrOutside', ({ told, mgrOutside }) => told(() => mgrOutside.laJi.finish(false)), expect.stringContaining('6"')],
  ['mgrInside', ({ told, mgrInside }) => told(() => mgrInside.paiShou.finish(false)), expect.stringContaining('5"')],

  // ---- contests
  [
    'KEY_PVP',
    ({ mgrPvp }) => [
      mgrPvp.isJoin,
      mgrPvp.totalStar,
      ...mgrPvp.curLevelStates.slice(0, 3).map((state) => nameOf(GameState, state)),
    ],
    [true, 6, 'WON', 'LOST', 'WON'],
  ],
  ['KEY_PVP_OPEN_GAME', ({ mgrPvp }) => mgrPvp.curLevelIdx, 4],
  ['KEY_SSZ_DATA', ({ mgrSzz }) => [mgrSzz.likeCount, mgrSzz.awardIndex, mgrSzz.getMyParts()?.['0']], [4, 1, '18001']],
  ['KEY_PLAYER_SCORE', ({ mgrRank }) => mgrRank.getPlayerScore(1), 7],
  ['KEY_UID', ({ mgrRank }) => mgrRank.uid, '167276ac-036b-4984-a7a7-a3cfee75862b'],
  ['KEY_RANK_HEAD', ({ mgrRank }) => mgrRank.headRankData[1]?.[0]?.headUrl, '4'],
  ['FILE_RANK', ({ mgrRank }) => mgrRank.rankDatas[1]?.[1]?.rank, 51653],
  ['player_name', ({ mgrRank }) => (mgrRank.setPlayerName(), mgrRank.playerName), 'Mimi'],
  [
    'shoe_data',
    ({ mgrShoe }) => [0, 1, 2, 3].map((piece) => mgrShoe.checkPieceUnlock(piece)),
    [false, true, false, true],
  ],
  ['npc_data', ({ mgrNpc }) => [mgrNpc.isNpcLock('1'), mgrNpc.isCpLock('2'), mgrNpc.getTestCount()], [false, false, 1]],
  ['KEY_CLASS_ROOM_SEATS_DATA', ({ mgrClassRoom }) => mgrClassRoom.getSeatDatas()[1]?.roleId, 7],
  ['KEY_CLASS_ROOM_STAND_DATA', ({ mgrClassRoom }) => mgrClassRoom.getStandDatas()[0]?.roleId, 5],
  [
    'KEY_CLASS_ROOM_ROLE_LEVEL_DATA',
    ({ mgrClassRoom }) => [mgrClassRoom.getRoleLevel(1), mgrClassRoom.getRoleFlowerCount(1)],
    [1, 1],
  ],
  [
    'KEY_CLASS_ROOM_STUDENT_ORDER, KEY_CLASS_ROOM_USED_NEW_ROLE',
    ({ mgrClassRoom }) => {
      // Student 8 has had her turn before all others.
      mgrClassRoom.setStudentLeave(0)
      // Seat 0 is emptied and filled again, to see whom the game picks next. The row for the seats
      // reads seat 1 and is not disturbed.
      mgrClassRoom.randomStudent(0)
      // With Math.random fixed at 0 the pick is repeatable: the order must go on to 4, and student
      // 8 must not be the one who comes.
      const { order, roleId } = mgrClassRoom.getSeatDatas()[0]!
      return [order, roleId === 8]
    },
    [4, false],
  ],

  // ---- settings, prompts and the platform
  ['sound', ({ mgrSound }) => [mgrSound.musicEnabled, mgrSound.soundEnabled], [false, false]],
  ['mgrI18n1', ({ mgrI18n }) => nameOf(Language, mgrI18n.getLanguage()), 'pt'],
  ['RecordVideioEnabled', ({ mgrSdk }) => mgrSdk.isAutoRecordVideo, false],
  ['RecordShortcut', ({ mgrSdk }) => mgrSdk.isInstallShortcut, true],
  ['RecordAddGame', ({ mgrSdk }) => mgrSdk.hasAddGameToMyFavorite(), true],
  ['KEY_NO_ADS', ({ mgrAdv }) => mgrAdv.isNoAds, true],
  ['KEY_ADV_DATA', ({ mgrAdv }) => mgrAdv.getMaxCount('more_award') - mgrAdv.getLeftCount('more_award'), 2],
  ['SHARE_AWARD_COUNT', ({ mgrRole }) => mgrRole.shareAwardCount, 1],
  ['VIDEO_SHARE_AWARD_COUNT', ({ mgrRole }) => mgrRole.videoShareAwardCount, 1],
  [
    'showPanelFollow',
    ({ told, cop, mgrSdk, mgrRole }) => {
      // Opens the conditions that the test can set, so that the expected silence comes from the
      // stored entry and not from a setting that is off. The changes to cop stay for the rows
      // below.
      Object.assign(cop, { isSupportFollowOfficialAccount: true, b_open_follow: 1 })
      mgrSdk.followState = 2
      return told(() => mgrRole.tryShowPanelFollow())
    },
    '[]',
  ],
  [
    'KEY_PREVIEW_DATA',
    ({ cop, mgrRole }) => {
      // A ratio of 1 together with a random number of 0 leaves nothing to chance, and the stubbed
      // shell makes the system ios. What remains to decide is the stored entry, which must still
      // allow the prompt.
      cop.pop_review_ratio = 1
      vi.stubGlobal('gameShell', { os: 'ios' })
      return mgrRole.tryOpenReview()
    },
    true,
  ],
  ['SUBSCRIBE_OUT_TIME', ({ mgrRole }) => mgrRole.hasSubscribeReward, false],
  ['SUBSCRIBE_LAST_SHOW_TIME', ({ mgrRole }) => mgrRole.isSubScrbeCd(), false],
  ['key_statistics', ({ told, mgrStatistics }) => told(() => mgrStatistics.statisCommonEventOnce(7054)), '[]'],
  ['extraBonusReward', ({ gained, mgrSdk }) => gained('1000', () => mgrSdk.onExtraBonus({ code: 1 })), 0],
]

/**
 * Filled once by beforeAll and shared by the rows; they get it as an argument at the time they
 * run, since it is still empty when the table is built.
 */
let game: Game
beforeAll(async () => {
  // Only Date is replaced. It stands still at BACK, while real timeouts go on, so that waiting for
  // the start does not hang.
  vi.useFakeTimers({ toFake: ['Date'] })
  // Errors are muted here as well; what went wrong during the start shows in the answers.
  for (const output of ['log', 'info', 'warn', 'debug', 'error'] as const)
    vi.spyOn(console, output).mockImplementation(() => {})
  // Must come before the start, so that whatever is drawn while the game wakes is fixed too.
  vi.spyOn(Math, 'random').mockReturnValue(0)
  game = await wake(kept)
}, 180_000)
// Takes back the clock, the stubbed gameShell and the spies on console and Math.random, which the
// rows needed until the end.
afterAll(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

// The key serves as the title alone. If a question throws, its own row fails and the others are
// still asked.
test.each(memories)('%s', (_key, ask, answer) => expect(ask(game)).toEqual(answer))
