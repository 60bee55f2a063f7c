import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { ItemCount } from '../../data/progress/ItemManager'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { withScene } from '../../ui/views/withScene'
import { fadingRows } from '../fadingRows'
import { WidgetNativeAdv } from '../platform/WidgetNativeAdv'
import { isForFilm, PayGroup, SHOP_ADVERT } from './goods'
import { ShopItemCurrency } from './ShopItemCurrency'
import { ShopItemSpe } from './ShopItemSpe'
import { ShopPanel } from './ShopPanel'

const HEIGHT_WITH_ADVERT = 830
/** Three goods fill the tab. */
const HEAP = 'res/prefab/ShopItemHeap.json'

/** Sells coins and diamonds on one tab, and rare parts on the other. */
export class PanelShop extends withScene(ShopPanel, 'res/ui/PanelShop.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_bgImage: 'Image',
  cc_toggle1: 'UIToggle',
  cc_toggle2: 'UIToggle',
  cc_scrollView1: 'ReuseScrollList',
  cc_scrollView2: 'ReuseScrollList',
  cc_advNode: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  declare context: { curToggle?: number } | undefined
  protected override adverts = new InstOrBanner('enter_shop', 'banner_shop')
  private group: number = PayGroup.CURRENCY
  private goods: string[] = []
  private nativeAdvert: WidgetNativeAdv | undefined

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D([HEAP, 'res/prefab/ShopItemSpe.json'])
  }

  override buildUi(): void {
    const fill = (row: ShopItemCurrency | ShopItemSpe, index: number) => row.setPay(this.goods[index] ?? '')
    fadingRows(this.scrollView1, () => new ShopItemCurrency(HEAP), fill)
    fadingRows(this.scrollView2, () => new ShopItemSpe(), fill)
    this.nativeAdvert = new WidgetNativeAdv('emb_shop', this.advNode, () => (this.bgImage.height = HEIGHT_WITH_ADVERT))
    const isRare = this.context?.curToggle === 2
    const tab = isRare ? this.toggle2 : this.toggle1
    tab.check(true)
    this.showGroup(isRare ? PayGroup.RARE : PayGroup.CURRENCY)
    this.startSelling()
    mgrStatistics.statisCommonEventOnce(7041)
    mgrStatistics.statisCommonEvent(7201)
  }

  private showGroup(group: number): void {
    const isRare = group === PayGroup.RARE
    this.group = group
    this.goods = DataManagerHub.mPay.getPays(group)
    if (!isRare && mgrAdv.getActive(SHOP_ADVERT)) mgrAdv.statisVideoShow(SHOP_ADVERT)
    else if (!isRare) this.goods = this.goods.filter((id) => !isForFilm(db.get_pay_db(id)))
    this.scrollView1.owner.visible = !isRare
    this.scrollView2.owner.visible = isRare
    const list = isRare ? this.scrollView2 : this.scrollView1
    list.updateList(this.goods.length)
  }

  protected override onBought(items: ItemCount[]): void {
    this.alertItems(items)
    if (this.callable) this.showGroup(this.group)
  }

  on_click_toggle1(): void {
    this.showGroup(PayGroup.CURRENCY)
  }
  on_click_toggle2(): void {
    this.showGroup(PayGroup.RARE)
  }

  override dispose(): void {
    this.nativeAdvert?.dispose()
    this.scrollView1?.clearAllItems()
    this.scrollView2?.clearAllItems()
    super.dispose()
  }
}
