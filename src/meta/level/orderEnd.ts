import { MsgHandler } from '../../core/MsgHandler'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { ItemCount } from '../../data/progress/ItemManager'
import { type Debt, owed } from '../../data/progress/owed'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { BONUS, levelRewards, payOf } from './levelRewards'

/** The film that adds points to an outfit, how many, and the group by which its mark may be hidden. */
export const MORE_POINTS = { advert: 'weituo_add_score', points: 10, markGroup: 4 }

let debts: Debt[] = []
/** To whatever is judged next, or was lost by little. */
let addPoints: (() => void) | undefined

const film = new MsgHandler()
film.registerListeners({
  ADV_SHOW_SUC: ({ advName }) => {
    if (advName !== MORE_POINTS.advert) return
    if (addPoints) addPoints()
    else mgrAlert.addAndAlert(BONUS, BONUS.reason)
  },
})

/** What the screens at the end of an order share. */
export const orderEnd = {
  /** Until she has won one, however she came to it, a plain "OK" never starts a film. */
  isTutorial: false,

  /** Where a film's points go. It may be seen when nothing waits for them any more, and then pays its diamonds alone. */
  takePoints(add: (() => void) | undefined): void {
    addPoints = add
    film.startProcMsg()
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
