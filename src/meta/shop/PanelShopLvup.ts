import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrCat } from '../../data/activities/mgrCat'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { ItemCount } from '../../data/progress/ItemManager'
import { Image } from '../../engine/2d/Image'
import { SoundId } from '../../data/ids/SoundId'
import { CurrencyBar } from '../../room/hud/CurrencyBar'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { cheerCat } from '../cat/cheerCat'
import { fadingRows } from '../fadingRows'
import { reachDown } from '../reachDown'
import { ShopItemCurrency } from './ShopItemCurrency'
import { ShopPanel } from './ShopPanel'

/** Seconds that each star flies. */
const FLIGHTS = [1, 1.05, 1.1]

/** The lucky cat's own shop: who has bought all its goods can raise her level, and gets new ones. */
export class PanelShopLvup extends withScene(ShopPanel, 'res/ui/PanelShopLvup.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_topNode: 'Sprite',
  cc_catBody: 'Sprite',
  cc_well: 'Image',
  cc_scrollView1: 'ReuseScrollList',
  cc_barMaskExp: 'UIBarMask',
  cc_barValue: 'Label',
  cc_desc: 'Label',
  cc_catLevel: 'Label',
  cc_lvupTip: 'Image',
  cc_buttonLvup: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('enter_cat_shop', 'banner_cat_shop')
  private goods: string[] = []
  private purse: CurrencyBar | undefined
  private catSize = 1

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(['res/prefab/ShopItemCurrency.json', 'res/prefab/CurrencyBar.json'])
  }

  override buildUi(): void {
    this.purse = new CurrencyBar()
    this.purse.setParent(this.topNode)
    this.catSize = this.catBody.scaleX
    UIHelper.addClickEvent(this.catBody, () => this.cheer(), '', 0.3)
    UIHelper.playTipRot(this.lvupTip)
    reachDown(this.scrollView1, this.well)
    fadingRows(
      this.scrollView1,
      () => new ShopItemCurrency(),
      (row, index) => row.setPay(this.goods[index]!),
    )
    this.showGoods()
    this.showLevel(false)
    this.registerMsg({
      UP_STATE_CHANGE: ({ itemId }) => itemId === ItemId.CAT && this.onLevelUp(),
      PAY_SUC: () => this.showGoods(),
    })
    this.startSelling()
  }

  private cheer(): void {
    mgrSound.playSoundIfTimeout(SoundId.KITTEN_COINS, 'lucky_cat', 0.4)
    cheerCat(this.catBody, this.catSize)
  }

  private showGoods(topIndex?: number): void {
    this.goods = mgrCat.getPays()
    this.scrollView1.updateList(this.goods.length, topIndex)
  }

  private onLevelUp(): void {
    this.showGoods(0)
    this.showLevel(false)
    this.cheer()
  }

  private get progress(): number {
    const { mItem, mUp } = DataManagerHub
    return mgrCat.isMax ? 1 : mItem.getItemCount(ItemId.CAT_EXP) / (mUp.getUpDb(ItemId.CAT)?.reqCnt1 || 1)
  }

  private showLevel(animated: boolean): void {
    const { catLevel, isMax } = mgrCat
    this.desc.text = `${mgrI18n.getText('panelShopLvup.1')}${catLevel}`
    this.barValue.text = isMax ? '' : mgrCat.getProgressStr()
    this.catLevel.text = isMax ? mgrI18n.getText('panelShopLvup.2') : `${mgrI18n.getText('panelShopLvup.3')}${catLevel}`
    this.lvupTip.visible = !isMax && this.progress >= 1
    TweenUtil.clearTween(this.barMaskExp)
    if (animated) this.barMaskExp.progressTo(this.progress)
    else this.barMaskExp.progress = this.progress
  }

  protected override onBought(items: ItemCount[], byFilm: boolean): void {
    DataManagerHub.mGoal.commit(GameGoalAction.BUY_CAT_SHOP, 1)
    if (byFilm) {
      this.alertItems(items)
      return
    }
    mgrStatistics.statisCommonEventOnce(7031)
    mgrCat.addExp()
    this.alertItems(items, false, () => this.callable && this.flyStars())
  }

  private flyStars(): void {
    const root = this.resNode!
    const { bar } = this.barMaskExp
    const from = root.globalToLocal({ x: GameGlobal.centerX, y: GameGlobal.centerY })
    const edge = { x: this.barMaskExp.getProgressPosition(this.progress), y: bar.height / 2 }
    const to = root.globalToLocal(bar.localToGlobal(edge))
    for (const seconds of FLIGHTS) {
      const star = root.addChild(new Image())
      star.skin = 'res/icon/star.png'
      star.anchor(0.5).pos(from.x, from.y)
      TweenUtil.tween(star)
        .then(TweenUtil.bezierFromTo(seconds, from, to, 0.8))
        .call(() => {
          this.showLevel(true)
          this.cheer()
        })
        .removeSelf()
        .start()
    }
  }

  on_click_buttonLvup(): void {
    if (mgrCat.isMax) mgrAlert.alertDialog(mgrI18n.getText('panelShopLvup.4'))
    else mgrAlert.openPanelLoading('PanelCatLvup')
  }

  override dispose(): void {
    this.purse?.dispose()
    this.scrollView1?.clearAllItems()
    super.dispose()
  }
}
