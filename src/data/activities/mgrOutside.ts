import { MgrBase } from '../../core/MgrBase'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../config/db'
import { mgrSuit } from '../outfits/mgrSuit'
import { calcPartScore } from '../outfits/partScore'
import { DataManagerHub } from '../progress/DataManagerHub'
import type { LajiRow } from '../tables/minigames'
import { PlayGame } from './PlayGame'
import { awardCountOf } from './playRules'

const RECORD = 'mgrOutside'

/** The rules of the games in the garden: butterflies with their cards of inspiration, and sorting waste. */
export class mgrOutside extends MgrBase {
  static readonly lingGan = new PlayGame({
    name: 'panelOutside.4',
    rows: () => db.get_linggan_db_arr(),
    moodCost: 'butterfly_cost',
    goal: 'linggan',
    record: { key: RECORD, all: '_endAllLingGanCount', byAdvert: '_endAdLingGanCount' },
    tracked: 'inspiration',
    statistics: { stage: 7511, chosen: 3051, finished: 3054, byAdvert: 2214 },
  })

  static readonly laJi = new PlayGame({
    name: 'panelOutside.5',
    rows: () => db.get_laji_level_db_arr(),
    moodCost: 'garbage_cost',
    goal: 'laji',
    record: { key: RECORD, all: '_endAllLajiCount', byAdvert: '_endAdLajiCount' },
    tracked: 'waste_sorting',
    statistics: { stage: 7512, chosen: 3041, finished: 3043, byAdvert: 2215 },
  })

  static override onload(): void {}

  /** Boxes that a score opens, in every small game. */
  static getGameAwardCount(score: number): number {
    return awardCountOf(score)
  }

  // ---- inspiration

  static addButterflyScore(): void {
    this.lingGan.score += this.lingGan.level.butterflyScore
  }

  /** `value` is that of all cards together; above the level's target it brings more than the full score. */
  static addCardScore(value: number): void {
    const { lingGanScore, score } = this.lingGan.level
    this.lingGan.score += Math.trunc((lingGanScore * value) / score)
  }

  /** What the owned parts of a suit count for the level's style; for a suit that is only tried, all its parts. */
  static calcSuitShiShangZhi(suitId: string): number {
    const parts = db.get_suit_db(suitId)?.parts ?? []
    const valueOf = (ids: string[]) => ids.reduce((sum, id) => sum + calcPartScore(id, this.lingGan.level), 0)
    return Math.trunc(valueOf(parts.filter((id) => DataManagerHub.mItem.isOwned(id))) || valueOf(parts))
  }

  /** Suits of which she owns a part, the last of the table first, and all others. */
  static getLingGanSuits(): { owned: string[]; others: string[] } {
    const suits = mgrSuit.getAllSuits()
    const owned = suits.filter((suitId) => mgrSuit.hasPartCount(suitId) > 0).reverse()
    return { owned, others: suits.filter((suitId) => !owned.includes(suitId)) }
  }

  // ---- waste

  /** A piece comes again only when its kind has no other left. */
  static createLaJi(): LajiRow[] {
    const { lajiCount, speLajiCount } = this.laJi.level
    const rows = db.get_laji_db_arr() ?? []
    const draw = (count: number, special: boolean) => {
      const kind = rows.filter((row) => !!row.bSpe === special)
      let left: LajiRow[] = []
      return Array.from({ length: Math.max(0, count) }).flatMap(() => {
        if (!left.length) left = [...kind]
        return MathUtil.randomFromArray(left, true) ?? []
      })
    }
    return MathUtil.shuffle([...draw(speLajiCount, true), ...draw(lajiCount - speLajiCount, false)])
  }

  static addLajiScore(piece: LajiRow): void {
    const { speLajiScore, lajiScore } = this.laJi.level
    this.laJi.score += piece.bSpe ? speLajiScore : lajiScore
  }
}
