import { mgrOffline } from '../../data/activities/mgrOffline'
import { game_cnf } from '../../data/config/game_cnf'
import { ItemId } from '../../data/ids/ItemId'
import { ItemReason } from '../../data/ids/ItemReason'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { ItemCount } from '../../data/progress/ItemManager'
import type { LevelRow } from '../../data/tables/contests'

type Pay = Pick<LevelRow, 'itemId' | 'itemCount'>

export interface LevelReward extends ItemCount {
  reason: number
}

/** The film for more points pays this whenever it is seen. */
export const BONUS: LevelReward = { itemId: ItemId.DIAMOND, count: 3, reason: ItemReason.ENTRUST_BONUS }

/** What a customer offers now: who has the part already gets as many coins as for a film. */
export function payOf({ itemId, itemCount }: Pay): Pay {
  return DataManagerHub.mItem.hasPart(itemId)
    ? { itemId: ItemId.COIN, itemCount: mgrOffline.incomeOf(game_cnf.free_coin_time) }
    : { itemId, itemCount }
}

/** What an order pays: the customer when it is won, and the film with which it has ended in any case. */
export function levelRewards({ itemId, itemCount }: Pay, won: boolean, byAd: boolean): LevelReward[] {
  const reward = { itemId, count: itemCount, reason: ItemReason.ENTRUST }
  return [...(won ? [reward] : []), ...(byAd ? [BONUS] : [])]
}
