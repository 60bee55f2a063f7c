/*
 * Shows one good with its quality, price and state, and reports a tap on the whole cell as
 * UI_CLICK_SHOP_ITEM. setPay may give the cell another good at any time, and PAY_STATE_CHANGE
 * draws the present one again.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'

/** A rare part with its stars and its price. */
export class ShopItemSpe extends withScene(UIView, 'res/prefab/ShopItemSpe.json', {
  cc_bg: 'Image',
  cc_icon: 'Image',
  cc_stars: 'UIHVLayout',
  cc_priceTag: 'Image',
  cc_costIcon: 'Image',
  cc_price: 'Label',
  cc_tipText: 'Label',
  cc_orderTip: 'Label',
}) {
  payId = ''
  /** Its picture is on its way: nobody should pay for what she has not seen. */
  private isComing = false

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    // Registered once while payId may change later, so the sale state, the picture and the id are
    // all read at the moment of the tap.
    UIHelper.addScrollViewClick(
      this.resNode!,
      () => this.onSale && !this.isComing && GameGlobal.sendMsg('UI_CLICK_SHOP_ITEM', this.payId),
    )
    this.registerMsg({ PAY_STATE_CHANGE: (payId) => payId === this.payId && this.showGood() })
  }

  /**
   * An empty id counts as not on sale. setPay('') leaves the old drawing in place, and this is
   * what keeps its taps from buying.
   */
  private get onSale(): boolean {
    return this.payId !== '' && DataManagerHub.mPay.getActive(this.payId)
  }

  setPay(payId: string): void {
    this.payId = payId
    if (payId) this.callIfLoaded(() => this.showGood())
  }

  private showGood(): void {
    const good = db.get_pay_db(this.payId)
    if (!good) return
    const quality = db.get_item_db(good.getItemId ?? '')?.quality ?? 1
    this.bg.skin = `res/ui/kit/cell-${quality}.png`
    // Set before the load begins, so that a callback that comes at once has the last word.
    this.isComing = true
    this.icon.loadImage(good.icon, () => (this.isComing = false))
    UIHelper.setStars(this.stars, quality, 5)
    this.costIcon.skin = db.get_item_db(good.costItemId)?.icon
    this.price.text = `*${good.costCount}`
    const isOrdered = DataManagerHub.mPay.isOrdered(this.payId)
    this.orderTip.visible = this.onSale && isOrdered
    this.priceTag.visible = this.onSale && !isOrdered
    this.tipText.visible = !this.onSale
  }
}
