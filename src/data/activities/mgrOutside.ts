import { MgrBase } from '../../core/MgrBase'

/** Scores from which on a small game earns its first, second and third box. */
const AWARD_SCORES = [50, 100, 150] as const

/** Rules that the small games share. */
export class mgrOutside extends MgrBase {
  static getGameAwardCount(score: number): number {
    return AWARD_SCORES.filter((least) => score >= least).length
  }
}
