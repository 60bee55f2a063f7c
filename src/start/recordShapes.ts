/*
 * Describes, key by key, which stored values the managers can work with. A shape is a function
 * that gets a value and its key and returns the value to use, or undefined when nothing of it
 * fits; small shapes are combined into those for whole entries. Where a fallback is given, a bad
 * part is replaced and the rest of its entry survives. Several shapes ask the tables and the clock
 * at the moment of the check, so both must be ready before a record is put through them.
 */
import { ARRIVAL_WAIT, TOP_LEVEL } from '../contests/classRoom/mgrClassRoom'
import { GameState } from '../contests/pvp/ladder'
import { db } from '../data/config/db'
import { game_cnf } from '../data/config/game_cnf'
import { QuestState } from '../data/ids/QuestState'
import { ANY_TARGET } from '../data/progress/GoalManager'
import { switchAsOfNow } from '../data/progress/switchWindow'
import type { SwitchRecord } from '../data/progress/SwitchManager'
import { RoleState } from '../data/role/RoleState'
import { OrderState } from '../sdk/PayOrders'
import { amount, anyMap, fields, flag, listOf, mapOf, number, oneOf, or, pastTime } from '../core/shapes'
import { type Shape, text, timeAhead, when, whole } from '../core/shapes'
import { Language } from '../core/texts/Language'
import { Timer } from '../core/Timer'

/**
 * In seconds, 172800. The subscription's end is stored in milliseconds and divided by 1000 before
 * it is held against this limit; an end further ahead does not fit.
 */
const TWO_DAYS = 48 * 3600

/**
 * These two serve many keys below: numbers by id, and yes-or-no marks by id.
 */
const counts = mapOf(amount)
const marks = mapOf(flag)
/**
 * Inside a larger entry a bad number becomes 0 and does not cost the entry its other fields.
 */
const count = or(whole, 0)
/**
 * Asks the table at each check and not when the module loads. An item that the tables have dropped
 * does not fit, nor does an id stored as a number.
 */
const part = when((id) => typeof id === 'string' && db.get_item_db_map()?.[id])
const outfit = mapOf(part)
/**
 * The stored index counts from 0 and the config names from 1: index 1 needs default_parts2. The
 * integer check also keeps out the text '1', which would be joined to '11'.
 */
const doll = when((index) => Number.isInteger(index) && `default_parts${index + 1}` in game_cnf)
const nailDesign = fields({ id: number, partIds: listOf(number), modelMaps: mapOf(text) })
const riseByItself = or(mapOf(listOf(fields({ itemId: text, attrName: text }))), {})
/**
 * An unfit list turns into null instead of going missing, because the lists around it are read by
 * index and the later ones must keep their places.
 */
const rankRows = or(listOf(fields({ name: text, rank: number, score: number, headUrl: text })), null)
/**
 * A seat whose role is unknown, or whose time lies further ahead than ARRIVAL_WAIT, counts as
 * empty. The null keeps the place of the seat in its list.
 */
const seat = or(
  fields({
    roleId: when((id) => Number.isInteger(id) && db.get_class_room_role_db_map()?.[id]),
    order: number,
    startTime: timeAhead(() => ARRIVAL_WAIT),
  }),
  null,
)

/** What a table no longer knows is left out. */
const known =
  (table: () => Record<string, unknown> | undefined, shape: Shape): Shape =>
  (value, id) =>
    table()?.[id] ? shape(value, id) : undefined

/**
 * Nested by action, then target, then goal id, with the count and the user data innermost.
 */
const goalLists = mapOf(mapOf(mapOf(fields({ commits: number }, { userData: fields({ type: text, data: text }) }))))
/** A goal counts under its action and target; one that tables have changed since begins anew. */
const goals: Shape = (value, key) => {
  // Undefined when the value is no map at all; the loop then has nothing to do and undefined is
  // returned.
  const actions = goalLists(value, key) as Record<string, Record<string, object>> | undefined
  for (const [actionId, targets] of Object.entries(actions ?? {}))
    for (const [target, list] of Object.entries(targets))
      for (const id of Object.keys(list)) {
        // A goal stays only where its table row puts it. A row without a target belongs under
        // ANY_TARGET, and a goal without a row matches no action and goes. Object.keys has made
        // its list beforehand, so deleting does not disturb the loop.
        const row = db.get_goal_db_map()?.[id]
        if (row?.actionId !== actionId || (row.targetId || ANY_TARGET) !== target) Reflect.deleteProperty(list, id)
      }
  // Action and target maps that have become empty are left in place.
  return actions
}

const timeWindow = fields({ count: number, startTime: number, endTime: number })
/**
 * First checks the form, then brings the window up to the present by its table row, so that a
 * record from another day or date does not keep an old window. Without a row the record is
 * returned as stored.
 */
const switchRecord: Shape = (value, id) => {
  const record = timeWindow(value, id) as SwitchRecord | undefined
  const row = db.get_switch_db_map()?.[id]
  return record && row ? switchAsOfNow(record, row, Timer.time) : record
}

const games = listOf(oneOf(...Object.values(GameState)))
/**
 * A series must still hold a game marked NEXT. One without it, such as two games won and nothing
 * after them, gives undefined, and KEY_PVP then falls back to a series of one NEXT.
 */
const series: Shape = (value, key) => {
  const states = games(value, key) as GameState[] | undefined
  return states?.includes(GameState.NEXT) ? states : undefined
}

/**
 * Gives one shape to several keys: all(text, 'KEY_UID player_name') makes { KEY_UID: text,
 * player_name: text }. Line breaks separate names as well, but the string must begin and end with
 * a name, or an empty key is added.
 */
const all = (shape: Shape, keys: string) => Object.fromEntries(keys.split(/\s+/).map((key) => [key, shape]))

/**
 * What the game expects under the keys of the record. The start takes out all that does not fit, and each manager makes
 * anew what it misses, as it does for a new player.
 */
export const recordShapes: Record<string, Shape> = {
  // ---- bag, goals and quests
  items_data: counts,
  owed_data: listOf(fields({ items: listOf(fields({ itemId: text, count: amount })) }, { reason: number })),
  pay_orders: listOf(
    fields(
      { id: text, payId: text, state: oneOf(...Object.values(OrderState)) },
      { payCode: text, since: pastTime, isOwed: flag },
    ),
  ),
  paid_orders: listOf(text),
  pay_counts: counts,
  s_goal_data: goals,
  quest_data: mapOf(
    known(() => db.get_quest_db_map(), fields({ state: oneOf(...Object.values(QuestState)), first: or(flag, false) })),
  ),
  switch_data: mapOf(switchRecord),
  aotu_increase_data: mapOf(fields({ time: pastTime, added: or(amount, 0) })),
  lotter_data: mapOf(whole),
  up_data: fields({
    levels: or(mapOf(whole), {}),
    exps: or(counts, {}),
    autoUp: or(fields({ byItem: riseByItself, byGoal: riseByItself }), { byItem: {}, byGoal: {} }),
  }),

  // ---- the doll
  KEY_ROLE_DATA: fields(
    {
      contract: or(doll, null),
      state: or(oneOf(...Object.values(RoleState)), RoleState.AWAKE),
      lastWakupTime: or(pastTime, 0),
      usedManicureStageData: or(nailDesign, null),
    },
    { unlockContracts: marks },
  ),
  ...all(outfit, 'KEY_PART_WEAR KEY_PART_SELECT KEY_PART_DEFAULT'),
  MANICURE_STAGE_DATA: nailDesign,

  // ---- activities
  key_guide_data: fields({}, { steps: mapOf(whole), unlocks: anyMap, skipAll: flag }),
  KEY_LAST_LEVEL: mapOf(
    fields({ index: when((at) => Number.isInteger(at) && db.get_level_db_arr()?.[at]), bPass: or(flag, false) }),
  ),
  KEY_SIGN_DATA: fields({
    day: count,
    index: count,
    nextTime: or(
      timeAhead(() => Math.max(0, ...game_cnf.sign_award_delta_time)),
      0,
    ),
  }),
  KEY_OFFLINE_DATA: fields({ lastTime: pastTime }),
  KEY_MANG_HE_DATA: fields({ count, indexs: or(listOf(or(oneOf(1), null)), []), time: pastTime }),
  gift_time: timeAhead(() => game_cnf.gift_delta_time),
  egg_data: mapOf(fields({}, { nextTime: timeAhead((id) => db.get_color_egg_db_map()?.[id]?.colorEggGetTime ?? 0) })),
  DANCE_SUMMONED_DATA: or(fields({ contract: doll, danceId: text }), null),

  // ---- contests
  KEY_PVP: fields({
    star: or(
      when((stars) => Number.isInteger(stars) && stars > 0),
      1,
    ),
    levelStates: or(series, [GameState.NEXT]),
    bJoin: or(flag, false),
    winCount: count,
    sucCount: count,
    rankParts: or(listOf(part), []),
  }),
  KEY_PVP_OPEN_GAME: or(fields({ score: number, rivalScore: number }), null),
  KEY_SSZ_DATA: fields({ like: count, renqi: count, awardIndex: count, lastTime: pastTime, parts: or(outfit, null) }),
  KEY_PLAYER_SCORE: listOf(or(amount, null)),
  KEY_RANK_HEAD: listOf(rankRows),
  FILE_RANK: listOf(rankRows),
  shoe_data: fields({}, { pieces: listOf(or(flag, null)), pieceOwed: flag }),
  npc_data: fields({}, { npc: marks, cp: marks, testCount: whole }),
  KEY_CLASS_ROOM_SEATS_DATA: mapOf(seat),
  KEY_CLASS_ROOM_STAND_DATA: listOf(seat),
  KEY_CLASS_ROOM_ROLE_LEVEL_DATA: mapOf(
    fields({
      level: or(
        when((level) => Number.isInteger(level) && level >= 0 && level <= TOP_LEVEL),
        0,
      ),
      flowerCount: count,
    }),
  ),

  // ---- settings and prompts
  sound: fields({}, { musicVolume: amount, effectVolume: amount }),
  mgrI18n1: fields({ curLanguage: oneOf(...Object.values(Language)) }),
  key_time_offset: amount,
  KEY_PREVIEW_DATA: fields({ enabled: flag, today: flag }),
  // In milliseconds.
  SUBSCRIBE_OUT_TIME: when((time) => Number.isFinite(time) && time / 1000 <= Timer.time + TWO_DAYS),

  // ---- plain values
  ...all(pastTime, 'KEY_CAT_COIN_TIME SUBSCRIBE_LAST_SHOW_TIME showPanelFollow RANK_TIP_SHOW_LAST_TIME'),
  ...all(text, 'KEY_UID player_name'),
  ...all(
    whole,
    `KEY_CAT_REWARD_COIN_COUNT DailyQuest_endQuestCount SHARE_AWARD_COUNT VIDEO_SHARE_AWARD_COUNT SUBSCRIBE_COUNT
    egg_count gift_count meijiaCount mgrSkincare_runCount mgrSkincare_endAdSkincareCount key_pvp_win_count
    KEY_CLASS_ROOM_STUDENT_ORDER`,
  ),
  ...all(
    flag,
    `DAILY_QUEST_AWARD free_lottery notice_opened findme_opened KEY_NO_ADS RecordVideioEnabled RecordShortcut
    RecordAddGame extraBonusReward`,
  ),
  ...all(
    counts,
    'KEY_ADV_DATA key_statistics KEY_DREAM_DATA KEY_DREAM_STORY_DATA DANCE_COUNT_DATA TEST_COUNT mgrInside mgrOutside',
  ),
  ...all(
    marks,
    'KEY_SUIT_DATA DANCE_TESTED_DATA AD_DANCE_ANSWER_DATA TESTED_ROLE_DATA TEST_AD KEY_CLASS_ROOM_USED_NEW_ROLE',
  ),
}
