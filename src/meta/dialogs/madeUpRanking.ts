import { MathUtil } from '../../core/util/MathUtil'

const BEST = 200
const RIVALS = 4

/** The place that a score is given, and the scores of four rivals, who never do worse than the player. */
export function madeUpRanking(score: number): { place: number; rivals: number[] } {
  const place = score > 0 ? Math.floor((BEST / score) * MathUtil.random(10, 20)) : 0
  let rival = BEST
  const rivals = Array.from({ length: RIVALS }, () => (rival = Math.max(score, rival - MathUtil.random(1, 10))))
  return { place, rivals }
}
