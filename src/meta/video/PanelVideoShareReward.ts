/*
 * Pays for a shared video, first by a free claim and then, if an advert is available, by a film
 * for another part. showButtons derives the visible buttons from the player's award count and the
 * flag of this panel. Claim, film and close button all pass through giveDiamonds, whose flag
 * allows one attempt for each opening.
 */
import { mgrRole } from '../../data/role/mgrRole'
import { mgrAdv } from '../../sdk/mgrAdv'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'

const ADVERT = 'share_part'

/** Pays for a shared video: diamonds, a part of the share suit, and one more for a film. */
export class PanelVideoShareReward extends withScene(Panel3D, 'res/ui/PanelVideoShareReward.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonSure: 'UIButton',
  cc_buttonSureAd: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  private bReceivedNormalAward = false

  override buildUi(): void {
    this.showButtons()
    // Films of other places send this message too, so the name decides.
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }) => advName === ADVERT && this.onAdvert() })
  }

  private showButtons(): void {
    // After the claim there is a way out, even if no part was left to give.
    const isFree = mgrRole.videoShareAwardCount <= 0 && !this.bReceivedNormalAward
    const hasFilm = !isFree && mgrAdv.checkActive(ADVERT)
    this.buttonSure.owner.visible = isFree
    this.buttonClose.owner.visible = !isFree
    this.buttonSureAd.owner.visible = hasFilm
    if (hasFilm) mgrAdv.statisVideoShow(ADVERT)
  }

  private giveDiamonds(): void {
    if (!this.bReceivedNormalAward) mgrRole.tryGetShareAward()
    this.bReceivedNormalAward = true
  }

  on_click_buttonSure(): void {
    this.giveDiamonds()
    // The buttons are worked out last, because the flag set by giveDiamonds turns the free claim
    // into the way out.
    mgrRole.tryGetSharePartAward()
    this.showButtons()
  }

  on_click_buttonSureAd(): void {
    mgrAdv.statisVideoClick(ADVERT)
    mgrAdv.dispatchAdv(ADVERT, {}, true)
  }

  private onAdvert(): void {
    // Messages are stopped before anything is given, so that a repeated one does not pay a second
    // part.
    this.stopProcMsg()
    this.giveDiamonds()
    mgrRole.tryGetSharePartAward(true)
    this.close()
  }

  on_click_buttonClose(): void {
    // With an award count above 0 the claim button never shows, so closing is what brings the
    // diamonds; no part is given here.
    this.giveDiamonds()
    this.close()
  }
}
