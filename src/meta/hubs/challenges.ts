import { mgrSzz } from '../../contests/mirror/mgrSzz'
import { mgrPvp } from '../../contests/pvp/mgrPvp'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'

const VOTE = '1014'

/** Whether there is something to do or to take at the magic mirror. */
export const mirrorWaits = (): boolean =>
  DataManagerHub.mItem.enoughItem(VOTE, 1) || mgrAdv.getActive('free_like') || mgrSzz.canLottery()

/** The same for the makeup contest. */
export const contestWaits = (): boolean =>
  mgrPvp.curTicket > 0 || mgrAdv.getActive('pvp') || mgrPvp.isPvpAwardCanReceive()

/** Who has not joined the makeup contest yet fills in her card first. `onLeave` runs when the next screen is there. */
export function enterContest(onLeave?: () => void): void {
  if (mgrPvp.isJoin) return mgrAlert.openGameLoading('PanelPvp', undefined, onLeave)
  mgrStatistics.statisCommonEvent(6001)
  mgrAlert.openPanelLoading('PanelPvpCard', undefined, (ok) => ok && onLeave?.())
}
