import { mgrLevel } from '../../../src/data/activities/mgrLevel'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { db } from '../../../src/data/config/db'
import { ItemId } from '../../../src/data/ids/ItemId'
import { mgrPart } from '../../../src/data/outfits/mgrPart'
import { mgrRole } from '../../../src/data/role/mgrRole'

/** What the journeys of orders and dolls set up and look at inside the served game. */

const orderAt = (index: number) => db.get_level_db_arr()![index]!
export const lastOrder = () => mgrLevel.getMaxLevelIndex()

/** This customer calls next, and asks for so many points more than the doll has when she comes in. */
export function askFor(more: number, order = 0): void {
  mgrLevel.setLastLevel(0, order)
  const level = orderAt(order)
  level.score = mgrPart.calcLevelScore(mgrPart.checkDefaultParts(level.parts), level).totalScore + more
}

export function bag(order = 0): { tickets: number; diamonds: number; reward: number } {
  const count = (id: string) => DataManagerHub.mItem.getItemCount(id)
  return {
    tickets: count(ItemId.ENTRUST_TICKET),
    diamonds: count(ItemId.DIAMOND),
    reward: count(orderAt(order).itemId),
  }
}

export const dolls = () => ({
  bonded: mgrRole.contractIndex,
  unlocked: Array.from({ length: 12 }, (_, index) => index).filter((index) => mgrRole.isContractUnlock(index)),
})
