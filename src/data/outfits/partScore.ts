import { ItemDbFields } from '../config/ItemDbFields'
import { db } from '../config/db'
import type { StyleTarget } from '../tables/contests'
import type { ItemRow } from '../tables/items'

/** Parts by their type, 0 to 14. */
export type PartsMap = Record<string, string>
/** Some callers pass a plain list of parts. */
export type Outfit = PartsMap | string[]

export interface PartScoreResult {
  /** By the outfit's own keys. */
  partsScore: Record<string, number>
  totalScore: number
  suc: boolean
  parts: Outfit
  weight: StyleTarget
}

/** What is asked for, without the points that it takes. */
export type Theme = Omit<StyleTarget, 'score'>

/** A tag, or two conditions that must both hold. */
export type TagCondition = number | { tag1?: TagCondition; tag2?: TagCondition }

/** How well a part suits the style that is asked for: the mean of its two tags, or the one that counts. */
export function calcRowScore(row: ItemRow, { tag1, tag1Weight, tag2, tag2Weight }: Theme): number {
  const weights = ItemDbFields.getTagWeights(row) ?? []
  const first = tag1 ? (weights[tag1 - 1] ?? 0) * tag1Weight : 0
  const second = tag2 ? (weights[tag2 - 1] ?? 0) * tag2Weight : 0
  return tag1 && tag2 ? (first + second) / 2 : first + second
}

export function calcPartScore(partId: string, target: StyleTarget): number {
  const row = db.get_item_db(partId)
  return row ? calcRowScore(row, target) : 0
}

export function calcOutfitScore(parts: Outfit, weight: StyleTarget): PartScoreResult {
  const partsScore = Object.fromEntries(Object.entries(parts).map(([key, id]) => [key, calcPartScore(id, weight)]))
  const totalScore = Object.values(partsScore).reduce((sum, score) => sum + score, 0)
  return { partsScore, totalScore, suc: totalScore >= weight.score, parts, weight }
}

/** Whether a part with the tags a and b fulfils a condition; a missing condition is never fulfilled. */
export function isMatchTag(condition: TagCondition | undefined, a?: number, b?: number): boolean {
  if (condition === undefined) return false
  if (typeof condition === 'number') return condition === a || condition === b
  const { tag1, tag2 } = condition
  if (tag1 && tag2) return isMatchTag(tag1, a, b) && isMatchTag(tag2, a, b)
  return isMatchTag(tag1 || tag2 || undefined, a, b)
}
