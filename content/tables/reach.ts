import { calcRowScore } from '../../src/data/outfits/partScore'
import type { Theme } from '../../src/data/outfits/partScore'
import type { ItemRow } from '../../src/data/tables/items'
import { PART, PARTS, STARTER } from './parts'
import { REWARDS } from './rewards'
import { PONDS, suit_db } from './suits'

const sum = (points: number[]) => points.reduce((total, more) => total + more, 0)

/** Of everybody's clothes those that suit a theme least: an order begins in them, so that there is much to change. */
export function everydayClothes(theme: Theme): ItemRow[] {
  return [PART.dress, PART.shoes, PART.hair].map((type) => {
    const parts = PARTS.filter(({ id, gid }) => gid === type && STARTER.has(id))
    return parts.reduce((least, part) => (calcRowScore(part, theme) < calcRowScore(least, theme) ? part : least))
  })
}
const unpainted = PARTS.filter(({ num0 }) => num0 === 0)

const fished = [...PONDS.values()].flat().flatMap((suit) => suit_db[suit]!.lotteryParts)
const { levels, catShop, signIn, shop, levelUp } = REWARDS
/** What a player earns by playing on, in its order. Chance brings the rest. */
const EARNED = [fished, ...[levels, catShop, signIn, shop, levelUp].map((parts) => parts.map(({ id }) => id))]
/** She has it all after a month, in which she could have met so many customers, or opponents. */
const MONTH = 50

function ownedAfter(meetings: number): Set<string> {
  return new Set([...STARTER, ...EARNED.flatMap((parts) => parts.slice(0, (meetings / MONTH) * parts.length))])
}

/**
 * Points that lie this share of the way from a plain outfit to the best that a player has after so many meetings, but at
 * least twice those of the plain one. Each tab counts as the mean of its two best parts: she sees no more of them at once.
 */
export function target(theme: Theme, meetings: number, share: number, clothes = everydayClothes(theme)): number {
  const owned = ownedAfter(meetings)
  const best = Object.values(PART).map((type) => {
    const parts = PARTS.filter(({ id, gid }) => gid === type && owned.has(id)).map((part) => calcRowScore(part, theme))
    return sum(parts.sort((a, b) => b - a).slice(0, 2)) / 2
  })
  const plain = sum([...unpainted, ...clothes].map((part) => calcRowScore(part, theme)))
  return Math.round(plain + Math.max(plain, share * (sum(best) - plain)))
}
