import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../config/db'
import { DataManagerHub } from '../progress/DataManagerHub'

/** What goldfish or blind boxes can bring of a suit. */
export const lotteryParts = (suitId: string | undefined): string[] =>
  (suitId && db.get_suit_db(suitId)?.lotteryParts) || []

/** Goes once round a list from a random place, until `pick` finds something. */
export function fromRandomStart<Entry, Found>(
  list: readonly Entry[],
  pick: (entry: Entry) => Found | undefined,
): Found | undefined {
  const start = list.length && MathUtil.random(list.length)
  for (let step = 0; step < list.length; step++) {
    const found = pick(list[(start + step) % list.length]!)
    if (found !== undefined) return found
  }
  return undefined
}

/** A part of the suit that the player lacks. */
export const firstUnowned = (suitId: string | undefined): string | undefined =>
  fromRandomStart(lotteryParts(suitId), (id) => (DataManagerHub.mItem.isOwned(id) ? undefined : id))
