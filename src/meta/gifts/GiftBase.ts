import type { Node } from '../../engine/2d/Node'
import type { ItemCount } from '../../data/progress/ItemManager'
import { awaitFilm } from '../../sdk/awaitFilm'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { AdvertDialogBase } from '../dialogs/AdvertDialogBase'

export const GIFT_ADVERT = 'shop_item'

/** What the gifts of coins and of diamonds share: an offer that a film pays for. */
export abstract class GiftBase extends AdvertDialogBase {
  override panelLayer: PanelLayer = PanelLayer.UI
  protected override adverts = new InstOrBanner('', 'banner_gift')
  /** Tells this gift's film from that of the other, which may be open as well. */
  protected abstract readonly film: 'coin' | 'diamond'
  private giveForFilm = () => {}

  protected offerForFilm(item: ItemCount, reason: number, button: Node): void {
    mgrAdv.statisVideoShow(GIFT_ADVERT)
    UIHelper.playBreathe(button)
    this.giveForFilm = () => mgrAlert.addAndAlert(item, reason)
  }

  /** False when there is no film to be had. */
  protected playFilm(): boolean {
    if (this.isAnswered) return true
    mgrAdv.statisVideoClick(GIFT_ADVERT)
    mgrSdk.miniGameTrackEvent(`free_${this.film}s`)
    if (!mgrAdv.dispatchAdv(GIFT_ADVERT, this.film, true)) return false
    awaitFilm(GIFT_ADVERT, this.film, {
      seen: () => (this.isAnswered ? this.giveForFilm() : this.answerWith(this.giveForFilm)),
    })
    return true
  }

  protected give(item: ItemCount, reason: number): void {
    this.answerWith(() => mgrAlert.addAndAlert(item, reason))
  }

  private answerWith(present: () => void): void {
    this.answer(() => {
      present()
      this.stayDark()
    })
  }
}
