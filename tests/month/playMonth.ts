import { vi } from 'vitest'
import { tables } from '../../content/tables/index'
import { EARNED_PRICES } from '../../content/tables/shop'
import { ItemId } from '../../src/data/ids/ItemId'
import { isForMoney } from '../../src/data/progress/PayManager'
import { MemoryStore } from '../../src/engine/host/storage'
import { packTables } from '../startGame'
import { Child } from './Child'
import type { Habits, Tally } from './Child'
import { chanceOf } from './pastimes'
import { playDay } from './playDay'
import { lacking } from './shopping'
import { wakeGame } from './wakeGame'
import type { Game } from './wakeGame'

const NEXT_ORDERS = 3

/** A day's tally, and how things stand at its end. */
export interface Day extends Tally {
  level: number
  /** Main quests that she has finished, and the one that the bar shows. */
  quests: number
  bar: string | undefined
  /** That she has made whole. */
  suits: number
  /** Percent of the next orders and of her tier's contests that she would win dressed as she likes. */
  ordersWon: number
  contestsWon: number
  /** The same in her finest from home, without a change. */
  contestsUnchanged: number
  /** What she would need to buy every part that is left. */
  coinsLacking: number
  diamondsLacking: number
}

export interface Month {
  firstTenMinutes: Tally
  days: Day[]
  /** Starts the game on the day after. */
  playOn(): Promise<Game>
}

function seeded(seed: number): () => number {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Date and dice stay faked until the caller restores them. */
function beginAnew(seed: number) {
  vi.useFakeTimers({ toFake: ['Date'] })
  vi.spyOn(Math, 'random').mockImplementation(seeded(seed))
  const goods = Object.entries(tables.pay_db).map(([id, good]) => [
    id,
    isForMoney(good) ? { ...good, ...EARNED_PRICES[id] } : good,
  ])
  const [store, database] = [new MemoryStore(), packTables({ ...tables, pay_db: Object.fromEntries(goods) })]
  return (day: number) => {
    vi.setSystemTime(new Date(2026, 2, 2 + day, 16))
    return wakeGame(store, database)
  }
}

/** The first day of a new player who cannot stop. */
export async function playFirstHour(seed: number, dressesWithCare: boolean): Promise<Child> {
  const game = await beginAnew(seed)(0)
  game.mgrRole.contractIndex = seed % 7
  const child = new Child(game, { watchesFilms: false, dressesWithCare })
  playDay(child, true, 60 * 60)
  return child
}

/** A new player comes every afternoon. */
export async function playMonth(seed: number, habits: Habits): Promise<Month> {
  const start = beginAnew(seed)
  const days: Day[] = []
  const startDay = () => start(days.length)
  let firstTenMinutes: Tally | undefined
  let suitsAtFirst: number | undefined
  while (days.length < 30) {
    const game = await startDay()
    const { mQuest, mgrLevel, mgrPvp, mgrRole, mgrSuit } = game
    // The outfit in which her doll comes is no reward.
    if (!days.length) mgrRole.contractIndex = seed % 7
    suitsAtFirst ??= mgrSuit.getHasSuits().length
    const child = new Child(game, habits)
    playDay(child, !days.length)
    firstTenMinutes ??= child.afterTenMinutes
    const orders = tables.level_db.slice(mgrLevel.getLastLevel()).slice(0, NEXT_ORDERS)
    const contests = tables.pvp_db[mgrPvp.duanwei]!
    days.push({
      ...child.tally,
      level: mgrRole.getRoleLevel(),
      quests: mQuest.getQuestByType(0).filter((id) => mQuest.isFinish(id)).length,
      bar: tables.quest_db[mQuest.getHeadMainQuest() ?? '']?.name,
      suits: mgrSuit.getHasSuits().length - suitsAtFirst,
      ordersWon: chanceOf(game, orders, 'as she likes'),
      contestsWon: chanceOf(game, contests, 'as she likes'),
      contestsUnchanged: chanceOf(game, contests, 'unchanged'),
      coinsLacking: lacking(game, ItemId.COIN),
      diamondsLacking: lacking(game, ItemId.DIAMOND),
    })
    game.wait(0)
  }
  return { firstTenMinutes: firstTenMinutes!, days, playOn: startDay }
}
