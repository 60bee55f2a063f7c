import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { ItemCount } from '../../data/progress/ItemManager'
import { type Debt, owed } from '../../data/progress/owed'
import { awaitFilm } from '../../sdk/awaitFilm'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { BONUS, levelRewards, payOf } from './levelRewards'

/** The film that adds points to an outfit, how many, and the group by which its mark may be hidden. */
export const MORE_POINTS = { advert: 'weituo_add_score', points: 10, markGroup: 4 }

let debts: Debt[] = []

/** What the screens at the end of an order share. */
export const orderEnd = {
  /** Until she has won one, however she came to it, a plain "OK" never starts a film. */
  isTutorial: false,

  /**
   * Hears how the film for more points ends that was asked for just now. Seen when nothing waits for its points any more,
   * it pays its diamonds alone: `add` then gives false.
   */
  awaitPoints(add: () => boolean, failed?: () => void): void {
    const seen = () => void (add() || mgrAlert.addAndAlert(BONUS, BONUS.reason))
    awaitFilm(MORE_POINTS.advert, null, { seen, failed })
  },

  /** In the frame in which the order is judged: its card may never be reached. */
  noteRewards(byAd: boolean): void {
    const { curLevelDb: level } = mgrLevel
    const rewards = level ? levelRewards(payOf(level), mgrPart.partScoreResult?.suc ?? false, byAd) : []
    debts.push(...rewards.map((reward) => owed.note(reward, reward.reason)))
  },

  /** Returns what this call has put into the bag. */
  payRewards(): ItemCount[] {
    const paid = debts.filter((debt) => debt.pay()).flatMap((debt) => debt.items)
    debts = []
    return paid
  },

  /** How far the order has come; the tutorial's order is not counted. */
  report(step: number): void {
    const index = mgrLevel.curLevelIdx ?? 0
    if (index > 0) mgrStatistics.statisCommonEvent(11000 + index, step)
  },
}
