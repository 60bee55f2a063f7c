import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { ItemId } from '../../data/ids/ItemId'
import type { ItemChangeEvent } from '../../data/progress/ItemManager'
import type { ItemRow } from '../../data/tables/items'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { isGuidedRun } from './isGuidedRun'
import { mgrSkincare } from './mgrSkincare'
import type { FaceStep } from './SkincareStep'
import { withScene } from '../../ui/views/withScene'

/** What "UI_SELECT_OPT_ITEM" carries. */
export interface ProductChoice {
  itemDb: ItemRow
  optType: FaceStep
  item: SkincareItem
}

const ADVERT = 'skincare_item'
const ADVERTS_A_RUN = 1
/** What a product is paid with, by its `order`; the others come with an advert. */
const CURRENCIES: readonly string[] = [ItemId.COIN, ItemId.DIAMOND]
const PURCHASE_REASON = 27

/** A product on the shelf: shows how it can be had, gets it, and hands it to the panel. */
export class SkincareItem extends withScene(UIView, 'res/prefab/SkincareItem.json', {
  cc_card: 'Image',
  cc_icon: 'Image',
  cc_chosen: 'Sprite',
  cc_normalNode: 'Sprite',
  cc_itemCount: 'Label',
  cc_priceNode: 'Sprite',
  cc_costIcon: 'Image',
  cc_costCount: 'Label',
  cc_advNode: 'Sprite',
  cc_score: 'Label',
}) {
  /** Products that adverts have given in this run. */
  static advCount = 0

  itemDb: ItemRow | undefined
  optType: FaceStep = 0
  private _costItem: string | undefined
  private _costCount = 0

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.addClickEvent(this.resNode!, () => this.click())
    this.registerMsg({
      ITEM_CHANGE: ({ itemId }: ItemChangeEvent) => itemId === this.itemDb?.id && this.setItem(itemId),
      ADV_SHOW_SUC: (advert: AdvUserData) => this.onAdvert(advert),
    })
  }

  setItem(itemId: string): this {
    if (!this.callable) {
      this.safeCall('setItem', itemId)
      return this
    }
    const row = (this.itemDb = db.get_item_db(itemId)!)
    const owned = DataManagerHub.mItem.getItemCount(itemId)
    const currency = (this._costItem = CURRENCIES[row.order ?? 0])
    this._costCount = mgrSkincare.getItemPrice(itemId)
    this.icon.skin = row.icon
    this.score.text = `${mgrI18n.getText('skincareItem.1')}+${ItemDbFields.getSkincareScore(row)}`
    this.itemCount.text = `x${owned}`
    this.costIcon.skin = currency && db.get_item_db(currency)?.icon
    this.costCount.text = String(this._costCount)

    const byAdvert = !owned && !currency
    const offered = byAdvert && SkincareItem.advCount < ADVERTS_A_RUN && mgrAdv.getActive(ADVERT)
    this.normalNode.visible = owned > 0
    this.priceNode.visible = !owned && !byAdvert
    this.advNode.visible = byAdvert
    this.resNode!.setVisible(!byAdvert || offered)
    if (offered) mgrAdv.statisVideoShow(ADVERT)
    return this
  }

  setOptType(step: FaceStep): this {
    this.optType = step
    return this
  }

  setChosen(chosen: boolean): void {
    if (this.callable) this.chosen.visible = chosen
    else this.safeCall('setChosen', chosen)
  }

  popIn(delay: number): void {
    const { tween, PROP, OPTION } = TweenUtil
    this.callIfLoaded(() => tween(this.card.scale(0), true).delay(delay).to(0.3, PROP.SCALE1, OPTION.BACK_OUT).start())
  }

  getIconPos(): Point {
    return UIHelper.getSelfGlobalPos(this.icon)
  }

  private click(): void {
    const { mItem } = DataManagerHub
    const id = this.itemDb?.id
    if (!id) return
    if (isGuidedRun() || mItem.isOwned(id)) {
      this.select()
    } else if (!this._costItem) {
      mgrAdv.statisVideoClick(ADVERT)
      mgrAdv.dispatchAdv(ADVERT, id, true)
    } else if (mItem.subItem(this._costItem, this._costCount, PURCHASE_REASON)) {
      mItem.addItem(id, 1)
      this.select()
    } else {
      mgrAlert.alertNotEnough(this._costItem)
    }
  }

  private onAdvert({ advName, params }: AdvUserData): void {
    const id = this.itemDb?.id
    if (advName !== ADVERT || !id || params !== id) return
    DataManagerHub.mItem.addItem(id, 1)
    SkincareItem.advCount++
    this.select()
  }

  private select(): void {
    const choice: ProductChoice = { itemDb: this.itemDb!, optType: this.optType, item: this }
    GameGlobal.sendMsg('UI_SELECT_OPT_ITEM', choice)
  }
}
