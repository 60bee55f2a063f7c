import { game_cnf } from '../../src/data/config/game_cnf'
import type { TableSet } from '../../src/data/tables/index'
import { NEVER } from '../tables/suits'

const PACK = 3
const LOTTERY = 3
const CAT_SHOP = 3
const HIGHEST_LEVEL = 40
/** The last wheel and the last days of the sign-in come again and again. */
const [WHEEL_PRIZES, REPEATED_DAYS] = [8, 3]
/** What the game's code opens and draws by name. */
const [BALL_GIFT, LESSON_DROP] = ['1032', '30']

/** An item that a player in a plain browser can get. */
interface Reward {
  itemId: string
  from: string
  /** It comes once, whenever it is earned, or only to who lacks it. */
  comes: 'once' | 'again' | 'if lacking'
  /** A pack in this place is opened. */
  opened?: boolean
}

/** Every part has a way to the player and comes only once; every pack is opened. */
export function checkRewards(tables: TableSet): string[] {
  const rewards = rewardsOf(tables)
  return Object.values(tables.item_db).flatMap(({ id, type, subType, initCount }) => {
    const ways = rewards.filter(({ itemId }) => itemId === id)
    if (type === PACK) {
      if (!ways.length) return [`nothing gives the pack ${id}`]
      return ways.filter(({ opened }) => !opened).map(({ from }) => `the pack ${id} from ${from} stays shut`)
    }
    if (type !== 2 || subType !== 1) return []
    if (!ways.length) return initCount || NEVER.has(id) ? [] : [`the part ${id} cannot be had`]
    return ways
      .filter(({ comes }) => comes === 'again' || (comes === 'once' && (initCount || ways.length > 1)))
      .map(({ from }) => `the part ${id} from ${from} may be owned already`)
  })
}

function rewardsOf(tables: TableSet): Reward[] {
  const rewards: Reward[] = []
  const give = (from: string, comes: Reward['comes'], ids: (string | undefined)[], opened = false) => {
    for (const itemId of ids) {
      if (!itemId) continue
      rewards.push({ itemId, from, comes, opened })
      if (opened) draw(`the pack ${itemId}`, comes, tables.item_db[itemId]?.wrapId, true)
    }
  }
  const draw = (from: string, comes: Reward['comes'], dropId = '', opened = false) => {
    const drop = tables.drop_db[dropId]
    const ends = drop?.type === LOTTERY && !drop.loop
    give(from, ends ? 'once' : comes, drop?.items.filter(({ rate }) => rate > 0).map(({ id }) => id) ?? [], opened)
  }

  const pond = Object.values(tables.role_db).flatMap(({ suits }) => suits)
  for (const id of [...pond, ...game_cnf.mang_he_show_suits]) {
    give(`suit ${id}`, 'if lacking', tables.suit_db[id]?.lotteryParts ?? [])
  }
  for (const [name, parts] of Object.entries(game_cnf)) {
    if (name.startsWith('default_parts')) give('a doll', 'if lacking', parts as string[])
  }
  give('the contest', 'if lacking', Object.keys(tables.pvp_part_award_db))
  for (const { items } of tables.pvp_base_award_db)
    give(
      'a match',
      'again',
      items.map(({ itemId }) => itemId),
    )
  for (const { itemId } of tables.level_db) give('a customer', 'once', [itemId])
  for (const { itemId } of tables.role_up_db.role_level!.slice(0, HIGHEST_LEVEL + 1)) give('a level', 'once', [itemId])
  for (const { gid, switchId, getItemId } of Object.values(tables.pay_db)) {
    if (gid === CAT_SHOP) give('the cat', switchId ? 'once' : 'again', [getItemId], true)
  }
  tables.sign_db.forEach(({ items }, day, { length }) => {
    give(
      'the sign-in',
      day >= length - REPEATED_DAYS ? 'again' : 'once',
      items.map(([id]) => id),
    )
  })
  tables.drop_db[game_cnf.szz_lottery_drop_id]!.items.forEach(({ id }, place, { length }) => {
    give('the wheel', place >= length - WHEEL_PRIZES ? 'again' : 'once', [id])
  })
  for (const { items } of [tables.caizhuang_db, tables.paishou_db, tables.linggan_db, tables.laji_level_db].flat()) {
    give(
      'a small game',
      'again',
      items.map(([id]) => id),
    )
  }
  for (const { id, type, dropId } of Object.values({ ...tables.quest_db, ...tables.color_egg_db })) {
    draw(`quest ${id}`, type === 8 ? 'again' : 'once', dropId)
  }
  draw('a lesson', 'again', LESSON_DROP)
  give('the ball', 'again', [BALL_GIFT], true)
  return rewards
}
