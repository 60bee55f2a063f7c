/*
 * Answers how far suits are collected, joining the suit table with the player's own parts and
 * awards. Nothing is stored here, so each call gives the present state.
 */
import { db } from '../../data/config/db'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import type { ItemChangeEvent } from '../../data/progress/ItemManager'
import { isOutfitPart } from '../../data/ids/ItemType'

export const isAwardOpen = (suitId: string): boolean => mgrSuit.hasSuit(suitId) && !mgrSuit.isSuitAwarded(suitId)

/** Of these suits together. */
export function countParts(...suitIds: string[]): { owned: number; total: number } {
  const sum = (count: (id: string) => number) => suitIds.reduce((all, id) => all + count(id), 0)
  // A suit missing from the table adds 0 to the total, and without any ids both sums are 0, so a
  // caller that divides must expect a total of 0.
  return { owned: sum((id) => mgrSuit.hasPartCount(id)), total: sum((id) => db.get_suit_db(id)?.parts.length ?? 0) }
}

export function isOutfitChange({ itemId }: ItemChangeEvent): boolean {
  return isOutfitPart(db.get_item_db(itemId))
}
