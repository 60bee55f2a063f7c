import { MathUtil } from '../../core/util/MathUtil'
import type { ItemCount } from '../progress/ItemManager'
import type { MinigameRow } from '../tables/minigames'

/** Scores from which on a small game earns its first, second and third box. */
const AWARD_SCORES = [50, 100, 150] as const

export function awardCountOf(score: number): number {
  return AWARD_SCORES.filter((least) => score >= least).length
}

export function awardsOf({ items }: MinigameRow, score: number): ItemCount[] {
  return items.slice(0, awardCountOf(score)).map(([itemId, count]) => ({ itemId, count }))
}

/** The index of a random row among those that fit; none when no row does. */
function drawRow<Row>(rows: readonly Row[], fits: (row: Row) => boolean): number | null {
  return MathUtil.randomFromArray(rows.flatMap((row, index) => (fits(row) ? [index] : [])))
}

/** A row for the doll's level, or any when none is made for it. */
export function pickLevel(rows: readonly MinigameRow[], level: number): number {
  const holdsLevel = ({ levelLimit: [lowest, highest] }: MinigameRow) => lowest <= level && level <= highest
  return drawRow(rows, holdsLevel) ?? drawRow(rows, () => true) ?? 0
}
