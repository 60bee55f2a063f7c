import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../config/db'
import { game_cnf } from '../config/game_cnf'
import type { CaizhuangRow } from '../tables/minigames'
import { PlayGame } from './PlayGame'

/** A customer's wish in the makeup promotion. */
export interface OrderData {
  czDb: CaizhuangRow
  /** One slot for each part that she wants. */
  parts: { partType: number }[]
  roleId: string
}

const RECORD = 'mgrInside'
const PART_TYPES = 15
/** What the first slots of the first orders ask for in the tutorial: brows and lips. */
const TAUGHT_TYPES = [0, 5]
export const MOST_STARS = 5

/** The rules of the games in the playroom: high fives, and the orders of the makeup promotion. */
export class mgrInside extends MgrBase {
  static readonly paiShou = new PlayGame({
    name: 'panelInside.1',
    rows: () => db.get_paishou_db_arr(),
    moodCost: 'pai_shou_cost',
    goal: 'paishou',
    record: { key: RECORD, all: '_endAllInsideCount', byAdvert: '_endAdInsideCount' },
    tracked: 'high_five',
    statistics: { stage: 7509, chosen: 3032, finished: 3034, byAdvert: 2211 },
  })

  static readonly cztg = new PlayGame({
    name: 'panelInside.2',
    rows: () => db.get_caizhuang_db_arr(),
    moodCost: 'cztg_cost',
    goal: 'cztg',
    record: { key: RECORD, all: '_endAllInsideCzCount', byAdvert: '_endAdInsideCzCount' },
    tracked: 'promotion',
    statistics: { stage: 7510, chosen: 3061, finished: 3065, byAdvert: 2212 },
  })

  /** The orders of the running promotion that are not delivered yet. */
  static curOrders: OrderData[] = []

  static override onload(): void {}

  // ---- high fives

  /** Whether a tap at this share of a clap meets her hand at its peak. */
  static isPeak(fraction: number): boolean {
    return fraction > 0.25 && fraction < 0.75
  }

  /** 2 for a tap at the peak, 1 for one that is early or late and scores half. */
  static addPaiShouScore(fraction: number): 1 | 2 {
    const { score } = this.paiShou.level
    const full = this.isPeak(fraction)
    this.paiShou.score += full ? score : Math.trunc(score / 2)
    return full ? 2 : 1
  }

  // ---- promotion

  static startCztg(): void {
    this.curOrders = []
    if (!db.get_caizhuang_db_arr()?.length) return
    this.cztg.start()
    const czDb = this.cztg.level
    const order = (slots: number): OrderData => ({
      czDb,
      parts: Array.from({ length: slots }, () => ({ partType: MathUtil.random(0, PART_TYPES - 1) })),
      roleId: this.getRandomRole(),
    })
    this.curOrders = czDb.partsCount.flatMap((count, index) => Array.from({ length: count }, () => order(index + 1)))
    if (!GameGlobal.isGuiding) return
    this.curOrders
      .slice(0, TAUGHT_TYPES.length)
      .forEach(({ parts }, index) => (parts[0]!.partType = TAUGHT_TYPES[index]!))
  }

  static getRandomRole(): string {
    return MathUtil.randomFromArray(Object.keys(db.get_role_db_map() ?? {}).filter((roleId) => roleId !== 'main'))!
  }

  /** One star less for each tenth of the budget by which the cost misses it. */
  static calcStar(money: number, cost: number): number {
    return MathUtil.clamp(MOST_STARS - Math.floor((10 * Math.abs(money - cost)) / money), 0, MOST_STARS)
  }

  static baseScoreOf({ czDb, parts }: OrderData): number {
    return czDb.partsScore[parts.length - 1] ?? 0
  }

  /** Scores an order and takes it off the list; false when it is not open. */
  static finishOrder(order: OrderData, star: number): boolean {
    if (!this.curOrders.includes(order)) return false
    const rate = game_cnf.order_star_rate[MathUtil.clamp(star, 0, MOST_STARS)]!
    this.cztg.score += Math.trunc(this.baseScoreOf(order) * rate)
    this.curOrders = this.curOrders.filter((other) => other !== order)
    return true
  }
}
