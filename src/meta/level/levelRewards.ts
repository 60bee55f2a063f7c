import { ItemId } from '../../data/ids/ItemId'
import type { ItemCount } from '../../data/progress/ItemManager'
import { ItemReason } from '../../data/ids/ItemReason'
import type { LevelRow } from '../../data/tables/contests'

export interface LevelReward extends ItemCount {
  reason: number
}

const BONUS: LevelReward = { itemId: ItemId.DIAMOND, count: 3, reason: ItemReason.ENTRUST_BONUS }

/** What an order pays: nothing when it is lost, and diamonds on top when it has ended with a film. */
export function levelRewards({ itemId, itemCount }: LevelRow, won: boolean, byAd: boolean): LevelReward[] {
  if (!won) return []
  const reward = { itemId, count: itemCount, reason: ItemReason.ENTRUST }
  return byAd ? [reward, BONUS] : [reward]
}
