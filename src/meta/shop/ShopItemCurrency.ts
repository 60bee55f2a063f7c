/*
 * Shows one good of the shop and turns taps on it into a film request or a purchase message.
 * setPay keeps the id and draws as soon as the nodes are loaded; a PAY_STATE_CHANGE with the same
 * id draws again. Nothing is bought here: the buy button sends UI_CLICK_SHOP_ITEM, and the film
 * carries the good's id, so that the open ShopPanel can do the buying in both cases.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAdv } from '../../sdk/mgrAdv'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { isForFilm, PayGroup, scaleCoins, SHOP_ADVERT } from './goods'

/** A good in a row of a shop, with its price or its film. */
export class ShopItemCurrency extends withScene(UIView, 'res/prefab/ShopItemCurrency.json', {
  cc_icon: 'Image',
  cc_count: 'Label',
  cc_stars: 'UIHVLayout',
  cc_buttonAdv: 'UIButton',
  cc_buttonBuy: 'UIButton',
  cc_costIcon: 'Image',
  cc_price: 'Label',
  cc_orderTip: 'Label',
  cc_activeTip: 'Sprite',
}) {
  payId = ''
  /**
   * The label's y from before the first shift. Each drawing starts from it, so that repeated
   * drawings don't push the count up by another 16.
   */
  private countY: number | undefined

  /** Another file draws the same nodes otherwise. */
  constructor(file?: string) {
    super()
    if (file) this.resourceName = file
    this.create()
  }

  override onCreateComplete(): void {
    this.registerMsg({ PAY_STATE_CHANGE: (payId) => payId === this.payId && this.showGood() })
  }

  setPay(payId: string): void {
    this.payId = payId
    this.callIfLoaded(() => this.showGood())
  }

  private showGood(): void {
    const good = db.get_pay_db(this.payId)
    if (!good) return
    const onSale = DataManagerHub.mPay.getActive(this.payId)
    const byFilm = good.gid === PayGroup.CURRENCY && isForFilm(good)
    // Must come before getCount is read below, because scaleCoins writes the income-based number
    // into the good. Off sale it is not called, and the count then has a star in front, as it has
    // for anything but coins.
    const prefix = onSale && scaleCoins(good) ? '' : '*'
    const quality = db.get_item_db(good.getItemId ?? '')?.quality ?? 0
    // Held before the load starts: a callback that came at once would otherwise be undone by this
    // call.
    this.holdButtons(true)
    // What cannot be shown at all is sold all the same; of a line that is down, the game tells her.
    this.icon.loadImage(good.icon, () => this.holdButtons(false))
    this.count.text = `${prefix}${good.getCount}`
    this.countY ??= this.count.y
    this.count.y = this.countY - (quality ? 16 : 0)
    UIHelper.setStars(this.stars, quality, 5)
    this.costIcon.skin = db.get_item_db(good.costItemId)?.icon
    this.price.text = String(good.costCount)
    const isOrdered = DataManagerHub.mPay.isOrdered(this.payId)
    this.costIcon.visible = this.price.visible = !isOrdered
    this.orderTip.visible = isOrdered
    // At most one of the two buttons shows; off sale both give way to activeTip.
    this.buttonAdv.owner.visible = onSale && byFilm
    this.buttonBuy.owner.visible = onSale && !byFilm
    this.activeTip.visible = !onSale
  }

  /** Nobody should pay for what she has not seen. */
  private holdButtons(isComing: boolean): void {
    this.buttonAdv.interactable = this.buttonBuy.interactable = !isComing
    this.buttonAdv.gray = isComing
    this.buttonBuy.gray = isComing || DataManagerHub.mPay.isOrdered(this.payId)
  }

  on_click_buttonAdv(): void {
    mgrAdv.statisVideoClick(SHOP_ADVERT)
    mgrAdv.dispatchAdv(SHOP_ADVERT, this.payId, true)
  }

  on_click_buttonBuy(): void {
    GameGlobal.sendMsg('UI_CLICK_SHOP_ITEM', this.payId)
  }
}
