import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { contestAwards } from '../../data/outfits/contestAwards'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../alerts/mgrAlert'
import { UIHelper } from '../toolkit/UIHelper'
import { UIView } from '../views/UIView'
import { withScene } from '../views/withScene'

/** A part that may go into an order; one that the player does not own is tried for a video. */
export interface OrderCandidate {
  partId: string
  bAdv?: boolean
}

export const ORDER_TRY_ADVERT = 'order_try'
const STARS = 5
const Statistic = { CANDIDATE_TAPPED: 3063, ALL_AWARDS_OWNED: 6022 } as const

/**
 * The cell of an outfit part in a list: one that tells where the part comes from, a candidate for an order, or an award
 * of the makeup contest. It is 112 x 136 about its middle and fits list cells of 127 x 160.
 */
export class HuDongPartItem extends withScene(UIView, 'res/prefab/HuDongPartItem.json', {
  cc_cell: 'Image',
  cc_lockNode: 'Sprite',
  cc_icon: 'Image',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_stars: 'UIHVLayout',
  cc_spriteCoin: 'Image',
  cc_tipText: 'Label',
  cc_buttonGet: 'UIButton',
  cc_select: 'Sprite',
  cc_adv: 'Sprite',
}) {
  declare context: { bOrder?: boolean } | undefined
  partId = ''
  private candidate: OrderCandidate | undefined
  private onTap: (() => void) | undefined

  constructor(context?: { bOrder?: boolean }) {
    super(context)
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.addScrollViewClick(this.resNode!, () => this.onTap?.())
    if (!this.context?.bOrder) {
      // The card of a part that she lacks leads to where it can be had, and back.
      this.registerMsg({ GET_NEW_PART: (partId) => partId === this.partId && this.showOwnership() })
      return
    }
    this.spriteCoin.visible = true
    this.tipText.x += this.spriteCoin.width / 2
    this.registerMsg({
      ADV_SHOW_SUC: (advert: AdvUserData) => this.onAdvert(advert),
    })
  }

  setHuDongPart(partId: string): void {
    this.callIfLoaded(() => {
      this.showPart(partId, () => this.openInfo())
      this.showOwnership()
    })
  }

  setOrderPart(candidate: OrderCandidate, selected: boolean): void {
    this.callIfLoaded(() => {
      this.showPart(candidate.partId, () => this.chooseCandidate())
      this.candidate = candidate
      this.select.visible = selected
      this.adv.visible = !!candidate.bAdv
      const row = db.get_item_db(candidate.partId)
      this.tipText.text = String((row && ItemDbFields.getTgPrice(row)) ?? 0)
    })
  }

  setPvpAwardPart(partId: string): void {
    this.callIfLoaded(() => {
      this.showPart(partId, () => this.onAwardTapped())
      this.showOwnership()
      UIHelper.loadTagIconWithPart(partId, this.tag1, this.tag2)
      for (const tag of [this.tag1, this.tag2]) tag.parent!.visible = !!tag.skin
      if (!this.isClaimable) return
      this.buttonGet.owner.visible = true
      this.tipText.text = ''
    })
  }

  getIconPos(): Point {
    return UIHelper.getSelfGlobalPos(this.icon)
  }

  /** The part alone, without any mark. */
  private showPart(partId: string, onTap: () => void): void {
    const row = db.get_item_db(partId)
    const quality = row?.quality ?? 1
    this.partId = partId
    this.onTap = onTap
    this.candidate = undefined
    this.cell.skin = `res/ui/kit/cell-${quality}.png`
    this.icon.skin = row?.icon
    this.icon.alpha = 1
    UIHelper.setStars(this.stars, quality, STARS)
    const { lockNode, select, adv, buttonGet, tag1, tag2 } = this
    for (const mark of [lockNode, select, adv, buttonGet.owner, tag1.parent!, tag2.parent!]) mark.visible = false
  }

  private get isOwned(): boolean {
    return DataManagerHub.mItem.isOwned(this.partId)
  }

  private showOwnership(): void {
    const { isOwned } = this
    this.lockNode.visible = !isOwned
    this.icon.alpha = isOwned ? 1 : 0.7
    this.tipText.text = mgrI18n.getText(isOwned ? 'huDongPartItem.1' : 'huDongPartItem.2')
  }

  private openInfo(): void {
    mgrAlert.openPanelLoading('PanelPartInfo', { partId: this.partId })
  }

  // ---- in an order

  private chooseCandidate(): void {
    mgrStatistics.statisCommonEvent(Statistic.CANDIDATE_TAPPED)
    if (!this.candidate?.bAdv) {
      GameGlobal.sendMsg('UI_SELECT_ORDER_PART_ITEM', this)
      return
    }
    mgrAdv.statisVideoClick(ORDER_TRY_ADVERT)
    mgrAdv.dispatchAdv(ORDER_TRY_ADVERT, this.partId, true)
  }

  private onAdvert({ advName, params }: AdvUserData): void {
    // A cell beyond the list's end may still hold a part that another one shows now.
    if (advName !== ORDER_TRY_ADVERT || params !== this.partId || !this.enable || !this.candidate?.bAdv) return
    this.candidate.bAdv = this.adv.visible = false
    GameGlobal.sendMsg('UI_SELECT_ORDER_PART_ITEM', this)
  }

  // ---- as an award

  private get isClaimable(): boolean {
    return !this.isOwned && contestAwards.getPartFrom(this.partId) === null
  }

  private onAwardTapped(): void {
    const condition = contestAwards.getPartFrom(this.partId)
    if (this.isOwned) this.openInfo()
    else if (condition === null) this.on_click_buttonGet()
    else mgrAlert.alertDialog(condition + mgrI18n.getText('huDongPartItem.4'))
  }

  on_click_buttonGet(): void {
    if (!this.isClaimable) return
    const { partId } = this
    mgrAlert.addAndAlert({ itemId: partId, count: 1 })
    this.setPvpAwardPart(partId)
    const event = db.get_pvp_part_award_db(partId)?.statistics
    if (event) mgrStatistics.statisCommonEvent(event)
    if (contestAwards.allOwned) mgrStatistics.statisCommonEvent(Statistic.ALL_AWARDS_OWNED)
  }
}
