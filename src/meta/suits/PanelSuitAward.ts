/*
 * Offers the diamonds of a finished suit, with or without a film. The context must hold the suit's
 * id before buildUi, which shows the amount and makes the offer.
 */
import { db } from '../../data/config/db'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { withScene } from '../../ui/views/withScene'
import { TripleClaimPanel } from '../quests/TripleClaimPanel'

const ADVERT = 'suit_award_db'

/** The diamonds for a complete suit; its id is the context. */
export class PanelSuitAward extends withScene(TripleClaimPanel, 'res/ui/PanelSuitAward.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_awardCount: 'Label',
  cc_buttonGet: 'UIButton',
  cc_buttonAdvGet: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  declare context: string
  protected override adverts = new InstOrBanner('enter_suit_award', 'banner_suit_award')

  override buildUi(): void {
    this.awardCount.text = String(db.get_suit_db(this.context)?.diamondCount)
    this.offer(ADVERT)
  }

  /**
   * Both ways of taking the award end in this one call; byAdvert tells mgrSuit which it was.
   */
  protected override grant(byAdvert: boolean): void {
    mgrSuit.getSuitAward(this.context, byAdvert)
  }

  on_click_buttonAdvGet(): void {
    mgrAdv.statisVideoClick(ADVERT)
    // Only asks for the film. The award itself is left to grant.
    mgrAdv.dispatchAdv(ADVERT)
  }
}
