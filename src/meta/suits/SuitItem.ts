/*
 * Shows one suit with its picture, a bar of its parts and a button for its award. setSuit fills
 * the card, and messages about changed items or suits run refresh again, which reads all counts
 * anew. A tap on the button claims the award when the suit is complete and otherwise tells how
 * many parts there are.
 */
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import type { Image } from '../../engine/2d/Image'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { countParts, isOutfitChange } from './suitProgress'

/** A card of the carousel: a suit, how much of it the player has, and its award. */
export class SuitItem extends withScene(UIView, 'res/prefab/SuitItem.json', {
  cc_suitSprite: 'Image',
  cc_buttonAward: 'UIButton',
  cc_awardCount: 'Label',
  cc_barMask: 'UIBarMask',
  cc_barValue: 'Label',
  cc_collectInfo: 'Label',
}) {
  suitId = ''

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.addScrollViewClick(this.resNode!, () => mgrPart.openPanelSuitDetal(this.suitId))
    this.registerMsg({
      ITEM_CHANGE: (change) => isOutfitChange(change) && this.refresh(),
      // Its award may be taken on the suit's own screen.
      SUIT_UPDATE: () => this.buttonAward.interactable && this.refresh(),
    })
  }

  setSuit(suitId: string): void {
    // Setting the same suit again changes nothing, which also keeps the random number below from
    // jumping.
    if (suitId === this.suitId) return
    this.suitId = suitId
    this.callIfLoaded(() => {
      this.suitSprite.skin = db.get_suit_db(suitId)?.image
      // The number in this text is drawn at random for each newly set suit; no count stands behind
      // it.
      this.collectInfo.text = format(mgrI18n.getText('suitItem.1'), MathUtil.random(1, 99))!
      this.refresh()
    })
  }

  private refresh(): void {
    const { suitId, buttonAward } = this
    const { owned, total } = countParts(suitId)
    this.barValue.text = `${owned}/${total}`
    this.barMask.progress = owned / total
    this.awardCount.text = `*${db.get_suit_db(suitId)?.diamondCount}`
    // The fade of a claimed award may still run on this button and would hide it at its end, so it
    // is cleared before scale and alpha are reset.
    TweenUtil.clearTween(buttonAward.owner)
    buttonAward.owner.scale(1).alpha = 1
    // The button also shows while parts are missing, greyed, because a tap then tells the
    // progress.
    buttonAward.owner.visible = buttonAward.interactable = !mgrSuit.isSuitAwarded(suitId)
    ;(buttonAward.owner as Image).skin = `res/ui/kit/btn-${owned < total ? 'disabled' : 'gold'}-56.png`
    this.awardCount.gray = owned < total
  }

  on_click_buttonAward(): void {
    if (!mgrSuit.hasSuit(this.suitId)) {
      // What it takes, and how far she is.
      mgrAlert.alertDialog(`${mgrI18n.getText('panelSuitAward.2')}: ${this.barValue.text}`)
      return
    }
    // SUIT_UPDATE refreshes only while the button is interactable, so switching it off before the
    // claim keeps such a message from cutting the fade short.
    this.buttonAward.interactable = false
    mgrSuit.getSuitAward(this.suitId, false)
    TweenUtil.tween(this.buttonAward.owner).to(0.1, TweenUtil.PROP.ALPHA0).hide().start()
  }
}
