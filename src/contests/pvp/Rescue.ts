import { mgrI18n } from '../../core/texts/mgrI18n'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { awaitFilm } from '../../sdk/awaitFilm'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { CRYSTALS, mgrPvp } from './mgrPvp'

const ADVERT = 'pvp_add_score'
const PRICE = 120
const CRYSTAL_POINTS = 10

export interface RescueEnds {
  /** The open game has more points now. */
  helped(by: 'crystals' | 'film'): void
  declined(): void
}

/** The one offer to a player who is behind: points for crystals, or else for a film. */
export class Rescue {
  private ends: RescueEnds | undefined

  constructor(ends: RescueEnds) {
    this.ends = ends
  }

  offer(): void {
    const cancel = () => this.end()?.declined()
    if (DataManagerHub.mItem.enoughItem(CRYSTALS, PRICE)) {
      const desc = mgrI18n.getText('panelPvpOver.2')
      mgrAlert.alertDialog({ desc, confirm: () => this.pay(), cancel, closeMsg: 'PVP_FINISH' })
    } else if (mgrAdv.checkActive(ADVERT)) {
      mgrAdv.statisVideoShow(ADVERT)
      const [desc, confirmText] = [mgrI18n.getText('panelPvpOver.3'), mgrI18n.getText('panelPvpOver.4')]
      mgrAlert.alertAdvDialog({ desc, confirmText, confirm: () => this.watch(), cancel })
    } else cancel()
  }

  private pay(): void {
    const ends = this.end()
    if (!ends) return
    if (!DataManagerHub.mItem.subItem(CRYSTALS, PRICE)) return ends.declined()
    add(CRYSTAL_POINTS)
    ends.helped('crystals')
  }

  private watch(): void {
    if (!this.ends) return
    mgrAdv.statisVideoClick(ADVERT)
    if (!mgrAdv.dispatchAdv(ADVERT, null, true)) return this.end()?.declined()
    // Only now: the request may have ended a lost film as a failure.
    awaitFilm(ADVERT, null, { seen: () => this.onWatched(), failed: () => this.end()?.declined() })
  }

  private onWatched(): void {
    const ends = this.end()
    if (!ends) return mgrAlert.addAndAlert({ itemId: CRYSTALS, count: PRICE })
    DataManagerHub.mItem.addItem(CRYSTALS, PRICE)
    add(mgrPvp.rivalScore)
    ends.helped('film')
  }

  /** The game is decided without later answers; a film still pays its crystals. */
  end(): RescueEnds | undefined {
    const { ends } = this
    this.ends = undefined
    return ends
  }
}

function add(points: number): void {
  mgrPvp.setOpenScore((mgrPvp.openScore ?? 0) + points)
}
