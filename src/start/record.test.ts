/*
 * Plays a little of everything on a new game, keeps the record that results and then boots further
 * games on changed copies of it. The copies are spoilt at several depths, carry entries that the
 * tables do not know, or come from a day with another date. A boot sets the clock, empties the
 * error list and starts a game on a store of its own, so the tests are joined only by the played
 * record, which they must not change. Anything logged as an error counts as a failure where a test
 * compares the list with an empty one.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { tables } from '../../content/tables/index'
import { packTables, startGame } from '../../tests/startGame'
import { MemoryStore } from '../engine/host/storage'
import { build } from '../core/build'

type Stored = Record<string, any>

const KEY = 'record_game_varen' + build.GAME_ID
const NOW = new Date(2027, 0, 12, 10)
const DAY = 24 * 3600
const COINS = '1001'
const VOTES = '1014'
/**
 * Packed once, since the many boots below can share the same tables.
 */
const database = packTables(tables)
const errors: unknown[] = []
let played: Stored

/** Boots every manager on a record, and gives them with a way to what they store. */
async function boot(record?: Stored, at = NOW) {
  // Comes before the start, which compares stored times with the clock.
  vi.setSystemTime(at)
  // Emptied in place, because the console mock and the tests hold this same array.
  errors.length = 0
  const store = new MemoryStore()
  if (record) store.setItem(KEY, JSON.stringify(record))
  const game = await startGame(store, database, true)
  // Parses the store's text anew at each call, so a test may change the result without touching
  // the game.
  const stored = (): Stored => (game.wait(0), JSON.parse(store.getItem(KEY)!))
  return {
    ...game,
    stored,
    ...(await import('../contests/classRoom/mgrClassRoom')),
    ...(await import('../contests/mirror/mgrSzz')),
    ...(await import('../contests/partner/mgrNpc')),
    ...(await import('../contests/pvp/mgrPvp')),
    ...(await import('../contests/shoe/mgrShoe')),
    ...(await import('../meta/destiny/mgrRoleTest')),
    ...(await import('../meta/guide/mgrGuide')),
    ...(await import('../minigames/blindBox/mgrMangHe')),
    ...(await import('../minigames/dream/mgrDream')),
    ...(await import('../minigames/egg/mgrGift')),
    ...(await import('../sdk/mgrAdv')),
    ...(await import('../data/progress/owed')),
    ...(await import('./recordShapes')),
  }
}
type Game = Awaited<ReturnType<typeof boot>>

/**
 * An egg with a waiting time above zero, since a later test expects exactly this time to be left.
 */
const anEgg = Object.values(tables.color_egg_db!).find((egg) => egg.colorEggGetTime)!

/** A little of everything. */
function play(game: Game): void {
  const { mItem, mQuest } = game.DataManagerHub
  game.mgrRole.contractIndex = 1
  game.mgrRole.setUsedManicureStageData(game.mgrRole.manicureStage)
  game.mgrRole.addRecordDanceCount('1')
  game.mgrRole.markDanceTested('1')
  // The tests with spoilt records expect more than these 166 coins at the end, so the rewards
  // gained below must arrive as well.
  mItem.addItem(COINS, 166)
  game.mgrSign.getAward(false)
  game.mgrCat.getCoin()
  game.mgrLevel.startLevel(0)
  game.mgrLevel.endLevel(true)
  game.mgrRank.setPlayerName()
  game.mgrRank.requestRankData(1)
  game.mgrColorEgg.startTimer(anEgg.id)
  // Joining comes first, as does startLevel before endLevel: the second call finishes what the
  // first began.
  game.mgrPvp.join()
  game.mgrPvp.finishPvp(true, true)
  game.mgrSzz.setMyParts(game.mgrPart.partsWear)
  game.mgrSzz.addLike()
  // Seat 0 is given up before a new student is drawn for it.
  game.mgrClassRoom.setStudentStand(0)
  game.mgrClassRoom.randomStudent(0)
  game.mgrClassRoom.addRoleFlowerCount(1)
  game.mgrNpc.unlockNpc('1')
  game.mgrShoe.randomAddPiece()
  game.mgrRoleTest.markRoleTested('1')
  game.mgrRoleTest.addRecordTestCount('1')
  game.mgrGuide.skipAll()
  game.mgrMangHe.openIndex(2)
  game.mgrDream.WatchStory('1')
  game.mgrGift.giftFinish()
  game.mgrAdv.addCount('pvp')
  game.owed.note({ itemId: COINS, count: 1 }).pay()
  // Takes at most one daily quest; an empty list is passed over without an error.
  for (const id of game.mgrDailyQuest.getCurQuests().slice(0, 1)) mQuest.finishQuest(id)
}

beforeAll(async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const output of ['log', 'info', 'warn', 'debug'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  // The doll's and the hand's own files are not served here.
  vi.spyOn(console, 'error').mockImplementation((...words) => /no such file/.test(words[0]) || errors.push(words))
  // Boots without a record, as for a new player, so that the played record holds what the game
  // itself writes.
  const game = await boot()
  play(game)
  played = game.stored()
  // Checked already here, so that a first play with errors stops the tests instead of lending them
  // a doubtful record.
  expect(errors).toEqual([])
}, 180_000)

afterAll(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Keys that begin with two underscores are neither spoilt nor compared, but stay in the record
 * that is booted.
 */
const keysOf = (record: Stored) => Object.keys(record).filter((key) => !key.startsWith('__'))
/**
 * Arrays pass this check too, so callers that need a plain map must rule them out themselves.
 */
const isMap = (value: unknown): value is Stored => typeof value === 'object' && value !== null

/** Puts something in place of all that lies so deep in a value. */
function spoil(value: unknown, depth: number, wrong: unknown): unknown {
  // Counts down on the way in. With depth 2 and x, { a: { b: 1 }, c: 2 } becomes { a: { b: 'x' },
  // c: 2 }: b lies two steps down, while c ends earlier and stays. Depth 0 replaces the whole
  // value.
  if (!depth) return wrong
  if (Array.isArray(value)) return value.map((entry) => spoil(entry, depth - 1, wrong))
  return isMap(value)
    ? Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, spoil(entry, depth - 1, wrong)]))
    : value
}

test('every key of a played record has a shape, which leaves it as it is', async () => {
  // The shapes look into the tables and at the clock when they are called, so they need a booted
  // game.
  const { recordShapes } = await boot(played)
  // A key without a shape gives undefined here and fails the comparison, which makes a forgotten
  // shape show up.
  const fitted = keysOf(played).map((key) => [key, recordShapes[key]?.(played[key], key)])
  expect(Object.fromEntries(fitted)).toEqual(Object.fromEntries(keysOf(played).map((key) => [key, played[key]])))
})

// Five depths with four wrong values each make 20 boots.
test.each([0, 1, 2, 3, 4].flatMap((depth) => [null, 'x', [[]], -1.5].map((wrong) => ({ depth, wrong }))))(
  'with $wrong at depth $depth of every key, the game boots and all can be played',
  async ({ depth, wrong }) => {
    const spoilt = keysOf(played).map((key) => [key, spoil(played[key], depth, wrong)])
    const game = await boot({ ...played, ...Object.fromEntries(spoilt) })
    const { mItem, mQuest, mGoal } = game.DataManagerHub
    expect(game.mgrRole.getRoleLevel()).toBeGreaterThan(0)
    // Quests that run must have their goals, even when the goals' own entry was spoilt; the list
    // names those that lack one.
    const running = Object.values(tables.quest_db!).filter(({ id }) => mQuest.isUpdatable(id))
    expect(running.flatMap(({ goals }) => goals).filter((id) => !mGoal.exists(id))).toEqual([])
    play(game)
    game.stored()
    expect(mItem.getItemCount(COINS)).toBeGreaterThan(166)
    expect(errors).toEqual([])
  },
)

// A row damages one entry and says what is left of it. A level record that is a plain 7 starts
// again at level 1, whereas a bad state inside KEY_ROLE_DATA leaves the chosen doll, and a bad
// series in KEY_PVP goes back to its first game without undoing the joining.
test.each<[string, (record: Stored) => void, (game: Game) => unknown, unknown]>([
  ['up_data', (record) => (record.up_data = 7), (game) => game.mgrRole.getRoleLevel(), 1],
  ['KEY_ROLE_DATA', (record) => (record.KEY_ROLE_DATA.state = {}), (game) => game.mgrRole.contractIndex, 1],
  [
    'KEY_PVP',
    (record) => (record.KEY_PVP.levelStates = 'x'),
    ({ mgrPvp }) => [mgrPvp.curLevelIdx, mgrPvp.isJoin],
    [0, true],
  ],
])('a wrong shape in %s costs nothing else', async (key, damage, ask, answer) => {
  // A deep copy, since the damage is written into the record and played serves the other tests
  // too.
  const record = structuredClone(played)
  damage(record)
  const game = await boot(record)
  expect(ask(game)).toEqual(answer)
  const after = game.stored()
  // Fame grows with every start, and goals hear of the level that is made anew.
  const changing = [key, 'KEY_SSZ_DATA', 'KEY_PLAYER_SCORE', 's_goal_data']
  // The key stands on both sides of the comparison so that a failure names it.
  for (const other of keysOf(played))
    if (!changing.includes(other)) expect([other, after[other]]).toEqual([other, played[other]])
})

test('a record from other tables: what they no longer know is left out, and changed goals go on', async () => {
  const record = structuredClone(played)
  // Takes running quests of type 0 in table order: the first gets a misplaced count, the second a
  // count that suffices, and the rest must stay unfinished.
  const [counting, reached, ...others] = Object.values(tables.quest_db!).filter(
    ({ id, type }) => type === 0 && record.quest_data[id]?.state === 1,
  )
  // Each map gets an entry that no table knows.
  for (const key of keysOf(record).filter((name) => !['key_statistics', 'npc_data'].includes(name))) {
    // Lists and plain values give no entry and are passed over below; a map lends its first value
    // as a sample.
    const [entry] = isMap(record[key]) && !Array.isArray(record[key]) ? Object.values(record[key]) : []
    // Only maps with numeric ids get the additional id, so records with named fields keep their
    // form.
    if (Object.keys(record[key]).some((id) => /^\d+$/.test(id)) && entry !== undefined) record[key]['98765'] = entry
  }
  const daily = Object.keys(record.quest_data).find((id) => tables.quest_db![id]?.type === 8)!
  // Moves a daily quest to an id that the tables lack, which leaves a gap among the day's quests.
  record.quest_data['2999'] = record.quest_data[daily]
  delete record.quest_data[daily]
  const commits = { commits: 999, userData: { type: 'QUEST', data: counting!.id } }
  // The count of 999 for the first quest lies under an action that is not its own. It must be
  // dropped, so that even a commit of LONG_GONE leaves the quest running.
  record.s_goal_data.LONG_GONE = { _default_: { '2999': commits, [counting!.goals[0]!]: commits } }
  const goal = tables.goal_db![reached!.goals[0]!]!
  // Here the 999 lies under the action and target that the table names, so it must be kept and
  // complete the quest.
  record.s_goal_data[goal.actionId][goal.targetId || '_default_'][reached!.id].commits = 999

  const game = await boot(record)
  const { mQuest, mGoal } = game.DataManagerHub
  mGoal.commit('LONG_GONE')
  expect([mQuest.isUpdatable(counting!.id), mQuest.isCommitable(reached!.id)]).toEqual([true, true])
  expect(others.some(({ id }) => mQuest.isCommitable(id))).toBe(false)
  // Six different quests: the gap is filled, and none is there twice.
  expect(new Set(game.mgrDailyQuest.getCurQuests()).size).toBe(6)
  play(game)
  expect(errors).toEqual([])
})

test('after a day with a date a year ahead, nothing waits longer than it ever does', async () => {
  // A whole game is played a year ahead, so its stored times lie far in the future once the clock
  // is back at NOW.
  const ahead = await boot(played, new Date(2028, 0, 12, 10))
  play(ahead)
  // Starts the votes from zero, so that a count above zero further down proves that they grow
  // again.
  ahead.DataManagerHub.mItem.setItem(VOTES, 0)
  const today = await boot(ahead.stored())
  expect(today.mgrClassRoom.hasStudentReady()).toBe(true)
  // The full waiting time and no more: what was a year off is cut to the longest wait this egg can
  // have.
  expect(today.mgrColorEgg.getLeftTime(anEgg.id)).toBe(anEgg.colorEggGetTime)
  expect([today.mgrSign.canGetAward(), today.mgrGift.isDue]).toEqual([false, false])

  // After 10800 seconds the waits for the sign-in award and the gift must be over.
  today.wait(3 * 3600)
  expect([today.mgrSign.canGetAward(), today.mgrGift.isDue]).toEqual([true, true])
  expect(today.mgrClassRoom.getSeatDatas()[0]!.startTime).toBeLessThan(Date.now() / 1000)
  expect(today.mgrCat.getCoinPercent()).toBeGreaterThan(0)
  expect(today.mgrOffline.offlineProfit).toBeGreaterThan(0)
  expect(today.DataManagerHub.mItem.getItemCount(VOTES)).toBeGreaterThan(0)
  // With no tickets left, the two that are expected tomorrow must be new ones.
  today.DataManagerHub.mItem.setItem(today.TICKET, 0)

  // One day is 86400 seconds, here in milliseconds. The new date must open the daily things again:
  // two free tickets, no blind box opened and the sign-in at its start.
  const tomorrow = await boot(today.stored(), new Date(NOW.getTime() + DAY * 1000))
  expect(tomorrow.DataManagerHub.mSwitch.dailyActive).toBe(true)
  expect([tomorrow.mgrPvp.curFreeTicket, tomorrow.mgrMangHe.count, tomorrow.mgrSign.signData.index]).toEqual([2, 0, 0])
})

test('whose first start was under the next date finds all goods on sale when that is put right, and no new presents', async () => {
  // One o'clock on the 13th is 15 hours after NOW, but already the next date.
  const ahead = await boot(undefined, new Date(2027, 0, 13, 1))
  ahead.mgrSign.getAward(false)
  const today = await boot(ahead.stored())
  const { mPay, mSwitch } = today.DataManagerHub
  expect(Object.keys(tables.pay_db).filter((id) => !mPay.getActive(id))).toEqual([])
  // Going back a date does not count as a new day, and the award taken under the wrong date stays
  // taken.
  expect([mSwitch.dailyActive, today.mgrSign.signData.index]).toEqual([false, 1])
})

// None of these may reach the sum: 30 + '10' would give the text 3010, and NaN would spoil every
// later count.
test.each([undefined, Number.NaN, Infinity, '10'])('the bag refuses %s as a count', async (count) => {
  const { mItem } = (await startGame(new MemoryStore())).DataManagerHub
  mItem.setItem(COINS, 30)
  mItem.addItem(COINS, count as number)
  mItem.setItem(COINS, count as number)
  // The array is built from left to right, so the count is read after subItem has refused as well.
  expect([mItem.subItem(COINS, count as number), mItem.getItemCount(COINS)]).toEqual([false, 30])
})
