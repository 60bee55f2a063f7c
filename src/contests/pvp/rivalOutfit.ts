import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { ItemManager } from '../../data/progress/ItemManager'
import type { PvpRow } from '../../data/tables/contests'

/** Part types that every rival wears. */
const ALWAYS = [0, 1, 8, 12]
/** The first so many part types are drawn for rivals, and for the champion. */
const RIVAL_TYPES = 13
const CHAMPION_TYPES = 14
const BEST_QUALITY = 5
/** The tag of sweet parts. */
const SWEET = 1

const qualityOf = (partId: string) => db.get_item_db(partId)?.quality ?? 0

/** The whole list, from a place drawn by chance round to the one before it. */
function fromAnywhere<Item>(list: Item[]): Item[] {
  const start = MathUtil.random(list.length) % list.length
  return [...list.slice(start), ...list.slice(0, start)]
}

/** She takes parts of the game's qualities until they are worth its score. */
export function rivalOutfit(game: PvpRow): string[] {
  const outfit: string[] = []
  let budget = game.score
  const pick = (type: number) => {
    const fits = (id: string) => qualityOf(id) >= game.qualityMin && qualityOf(id) <= game.qualityMax
    const part = fromAnywhere(ItemManager.getOutfitParts(type)).find(fits)
    if (!part) return
    outfit.push(part)
    budget -= mgrPart.calcPartScore(part, game)
  }
  ALWAYS.forEach(pick)
  for (const type of fromAnywhere([...Array(RIVAL_TYPES).keys()])) {
    if (budget > 0 && !ALWAYS.includes(type)) pick(type)
  }
  return mgrPart.checkDefaultParts(outfit)
}

/** The best part of each type; among several the sweetest, as these go together. */
export function championOutfit(): string[] {
  const sweetness = (id: string) => db.get_item_db(id)?.it?.[SWEET - 1] ?? 0
  return [...Array(CHAMPION_TYPES).keys()].flatMap((type) => {
    const parts = ItemManager.getOutfitParts(type).filter((id) => qualityOf(id) === BEST_QUALITY)
    const most = Math.max(...parts.map(sweetness))
    return parts.find((id) => sweetness(id) === most) ?? []
  })
}
