import type { UIButton } from '../../script/extensions/component/UIButton'
import { mgrAdv } from '../../sdk/mgrAdv'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { Panel3D } from '../../ui/panels/Panel3D'

/** Diamonds that are taken whichever way the dialog is left: three times as many for a film, while there is one. */
export abstract class TripleClaimPanel extends Panel3D {
  protected override openAndCloseAnimEnabled = true
  declare readonly buttonGet: UIButton
  declare readonly buttonAdvGet: UIButton
  declare readonly buttonClose: UIButton

  /** Gives the diamonds, and nothing when they were given before. */
  protected abstract grant(byAdvert: boolean): void

  protected offer(advert: string): void {
    const hasFilm = mgrAdv.getActive(advert)
    this.buttonGet.owner.visible = !hasFilm
    this.buttonAdvGet.owner.visible = this.buttonClose.owner.visible = hasFilm
    UIHelper.playBreathe((hasFilm ? this.buttonAdvGet : this.buttonGet).owner)
    if (!hasFilm) return
    mgrAdv.statisVideoShow(advert)
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }) => advName === advert && this.take(true) })
  }

  private take(byAdvert: boolean): void {
    this.close()
    this.grant(byAdvert)
  }

  on_click_buttonGet(): void {
    this.take(false)
  }
  on_click_buttonClose(): void {
    this.take(false)
  }
}
