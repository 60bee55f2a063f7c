import { GameGlobal } from '../../core/GameGlobal'
import { GameUtility } from '../../core/util/GameUtility'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import { cop } from '../../data/config/cop'
import { itemName } from '../../data/config/itemName'
import { db } from '../../data/config/db'
import { game_cnf } from '../../data/config/game_cnf'
import { ItemId } from '../../data/ids/ItemId'
import { mgrOffline } from '../../data/activities/mgrOffline'
import { stage } from '../../engine/2d/Stage'
import { SoundId } from '../../data/ids/SoundId'
import { isOutfitPart } from '../../data/ids/ItemType'
import { awaitFilm } from '../../sdk/awaitFilm'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import type { ItemGetContext } from '../../ui/alerts/ItemGetContext'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Effect3D } from '../../ui/effects/Effect3D'
import { frontEffects } from '../../ui/effects/frontEffects'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { tryHideFilmMark } from '../../ui/widgets/tryHideFilmMark'
import { MoreGameBanner } from '../platform/MoreGameBanner'
import { CatMoment, PanelCatDialog } from './PanelCatDialog'

const MORE_AWARD = 'more_award'
/** Why the coins of the film are in the bag. */
const REASON = 40
/** The light ends below the title's letters. */
const EFFECT = { id: '115', seconds: 2, scale: 0.7 }
/** Pixels from "OK" down to the button of the film. */
const BELOW_OK = 84
/** Pixels that the middle of that button keeps from where the player has tapped last. */
const CLEAR = 80

/** Shows one item that the player has got, and may offer coins for a film. The bag has the item already. */
export class PanelItemGet extends withScene(Panel3D, 'res/ui/PanelItemGet.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteTitle: 'Image',
  cc_itemIcon: 'Image',
  cc_itemName: 'Label',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_stars: 'UIHVLayout',
  cc_buttonClose: 'UIButton',
  cc_spriteOkParent: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_shareLayout: 'Sprite',
  cc_buttonNoTks: 'UIButton',
  cc_buttonAdv: 'UIButton',
  cc_textButtonAdvText: 'Label',
  cc_spriteButtonAdvAdFlag: 'Image',
  cc_moreCount: 'Label',
  cc_buttonAdvThank: 'UIButton',
  cc_spriteRewardLayout: 'Sprite',
  cc_buttonRewardBox: 'UIButton',
  cc_spriteRewardConfirm: 'Image',
  cc_labelRewardHint: 'Label',
  cc_buttonFullScreenShare: 'Sprite',
}) {
  override panelLayer: PanelLayer = PanelLayer.DIALOG
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  declare context: ItemGetContext

  private moreAwardCount = 0
  /** The words beside the tick box decline the coins; undefined while there is no box, or the film is settled. */
  private rewardHit: boolean | undefined
  private isLeaving = false
  private rays: Effect3D | undefined
  private releaseStrip: (() => void) | undefined
  protected override adverts = new InstOrBanner('enter_item_get', 'banner_item_get')

  override buildUi(): void {
    this.buttonNoTks.owner.visible = false
    mgrI18n.trySetI18nImage(this.spriteTitle, 'pnl_item_get_01.png')
    this.buttonFullScreenShare.visible = false
    this.spriteRewardLayout.visible = false
    this.buttonAdvThank.owner.visible = false
    this.showItem()
    // Such an item would offer sharing in place of the film; there is no share row here, so "OK" stands alone.
    const sharesFirst = cop.isItemGetShareFirst === 1 && this.context.shareIdx !== undefined
    if (this.context.bAdv && !sharesFirst && mgrAdv.checkActive(MORE_AWARD)) this.offerMore()
    else this.showOnlyOk()
    this.rays = mgrAlert.playParticleEffect(EFFECT.id, null, undefined, undefined, EFFECT.scale)
    // The dialog is still on its way to its place.
    this.rays?.followTarget(this.itemIcon, frontEffects.camera)
    this.scheduleOnce(EFFECT.seconds, () => this.rays?.stop())
    mgrSound.playSound(SoundId.ITEM)
    this.releaseStrip = MoreGameBanner.holdBelow(this.bg)
    tryHideFilmMark(1, this.spriteButtonAdvAdFlag, this.textButtonAdvText)
  }

  private showItem(): void {
    const { itemId, count } = this.context.item
    const row = db.get_item_db(itemId)
    this.itemIcon.skin = row?.icon
    const isPart = isOutfitPart(row)
    this.itemName.text = isPart ? '' : `${itemName(itemId)} x${GameUtility.convertCoinString(count, false)}`
    if (isPart) UIHelper.loadTagIconWithPart(itemId, this.tag1, this.tag2)
    this.tag1.visible = this.tag2.visible = this.stars.owner.visible = isPart
    if (isPart) UIHelper.setStars(this.stars, row!.quality ?? 0, 5)
  }

  private showOnlyOk(): void {
    for (const node of [this.shareLayout, this.buttonClose.owner, this.buttonAdv.owner]) node.visible = false
  }

  private offerMore(): void {
    mgrAdv.statisVideoShow(MORE_AWARD)
    this.shareLayout.visible = false
    this.spriteOkParent.visible = false
    this.moreAwardCount = mgrOffline.incomeOf(game_cnf.free_coin_time)
    this.moreCount.text = GameUtility.convertCoinString(this.moreAwardCount, false)
    if (cop.b_adv_reward_confirm) this.askForChoice()
    else if (cop.b_adv_delay) this.delayThanks()
    else this.keepFilmClear()
  }

  /** Who taps presents away by habit must not meet a film: neither where "OK" lies nor under the finger. */
  private keepFilmClear(): void {
    const { bg } = this
    const film = this.buttonAdv.owner
    film.y += BELOW_OK
    film.mouseEnabled = false
    const distance = stage.mouseY - (GameGlobal.centerY + bg.centerY! + film.y - bg.height / 2)
    if (Math.abs(distance) < CLEAR) bg.centerY! += distance + CLEAR
  }

  /** Until now a quick second tap could have met the button on its way. */
  override onOpenComplete(): void {
    super.onOpenComplete()
    this.buttonAdv.owner.mouseEnabled = true
  }

  private askForChoice(): void {
    this.spriteRewardLayout.visible = true
    this.buttonClose.owner.visible = false
    this.rewardHit = Math.random() > 0.5
    this.spriteRewardConfirm.visible = Math.random() > 0.5
    this.buttonAdv.owner.x += 100
    this.spriteOkParent.visible = true
    this.spriteOkParent.x -= 100
    this.spriteOkParent.scale(0.8)
    this.labelRewardHint.text = mgrI18n.getText(this.rewardHit ? 'panelItemGet.5' : 'panelItemGet.6')
  }

  private delayThanks(): void {
    this.buttonClose.owner.visible = false
    this.scheduleOnce(cop.adv_thank_delay_time || 0.1, () => (this.buttonAdvThank.owner.visible = true))
  }

  private onFilmSeen(): void {
    this.rewardHit = undefined
    if (!this.destroyed) this.buttonAdv.interactable = false
    const coins = { itemId: ItemId.COIN, count: this.moreAwardCount }
    mgrAlert.addAndAlert(coins, REASON, () => this.confirm(), false)
  }

  private confirm(): void {
    if (this.destroyed || this.isLeaving) return
    const asksForCoins = this.rewardHit !== undefined && this.spriteRewardConfirm.visible !== this.rewardHit
    if (asksForCoins) return this.claimMore()
    this.isLeaving = true
    this.close()
    mgrAlert.alertItemFromBtn(this.context.item, this.itemIcon)
  }

  private claimMore(): void {
    if (this.isLeaving) return
    mgrAdv.statisVideoClick(MORE_AWARD)
    // With no film to be had, the next tap closes.
    const ends = { seen: () => this.onFilmSeen(), failed: () => (this.rewardHit = undefined) }
    if (mgrAdv.dispatchAdv(MORE_AWARD, null, true)) return awaitFilm(MORE_AWARD, null, ends)
    mgrAlert.alertText(mgrI18n.getText('panelSign.8'))
    this.close()
  }

  override close(immediate?: boolean): void {
    super.close(immediate)
    if (this.context.isFollowed) this.stayDark()
  }

  on_click_buttonOk(): void {
    this.confirm()
  }
  on_click_buttonClose(): void {
    this.confirm()
  }
  on_click_buttonAdv(): void {
    this.claimMore()
  }
  on_click_buttonNoTks(): void {
    this.close()
  }
  on_click_buttonRewardBox(): void {
    this.spriteRewardConfirm.visible = !this.spriteRewardConfirm.visible
  }
  on_click_buttonAdvThank(): void {
    if (cop.b_adv_thank_prompt !== 1) {
      this.confirm()
      return
    }
    const asked = {
      desc: mgrI18n.getText('panelItemGet.7'),
      confirmText: mgrI18n.getText('panelItemGet.8'),
      confirm: () => this.claimMore(),
    }
    const leave = () => this.confirm()
    if (cop.b_adv_thank_prompt_tag === 1) mgrAlert.alertAdvDialog({ ...asked, cancel: leave })
    else mgrAlert.alertDialog({ ...asked, close: leave })
  }

  override dispose(): void {
    // They shine in front of all panels, and must not stay when a quick tap has closed this one.
    this.rays?.putBack()
    this.rays = undefined
    // No interstitial right after the reward.
    mgrAdv.updateCdByType('enter_item_get')
    this.releaseStrip?.()
    this.releaseStrip = undefined
    super.dispose()
    this.context.onClose?.()
    PanelCatDialog.tryOpenPanel(CatMoment.ITEM_GOT)
  }
}
