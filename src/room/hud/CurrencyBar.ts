import type { Node } from '../../engine/2d/Node'
import { GameUtility } from '../../core/util/GameUtility'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { ItemId } from '../../data/ids/ItemId'
import type { ItemChangeEvent } from '../../data/progress/ItemManager'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'

const SLIDE = 0.3
const HIDDEN = -150
/** By then every host has slid its bar in. */
const SETTLED = 2.5

/** The counters of coins and diamonds, to which rewards fly. */
export class CurrencyBar extends withScene(UIView, 'res/prefab/CurrencyBar.json', {
  cc_buttonCoin: 'UIButton',
  cc_coinIcon: 'Image',
  cc_coinCount: 'Label',
  cc_coinAdd: 'Image',
  cc_buttonDiamon: 'UIButton',
  cc_diamondIcon: 'Image',
  cc_diamondCount: 'Label',
  cc_diamondAdd: 'Image',
}) {
  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    if (!mgrAlert.uiCoinPos) {
      this.publishPlaces()
      this.scheduleOnce(SETTLED, this.publishPlaces)
    }
    this.showCounts()
    this.showGifts()
    this.registerMsg({
      ITEM_CHANGE: ({ itemId }: ItemChangeEvent) => {
        if (itemId === ItemId.COIN || itemId === ItemId.DIAMOND) this.showCounts()
      },
      SDK_COP_CHANGED: () => this.showGifts(),
    })
  }

  private showCounts(): void {
    const { mItem } = DataManagerHub
    this.coinCount.text = GameUtility.convertCoinString(Math.floor(mItem.getItemCount(ItemId.COIN)), false)
    this.diamondCount.text = GameUtility.convertCoinString(mItem.getItemCount(ItemId.DIAMOND), false)
  }

  private showGifts(): void {
    this.coinAdd.visible = mgrAlert.isCoinGiftEnable
    this.diamondAdd.visible = mgrAlert.isDiamondGiftEnable
  }

  private publishPlaces(): void {
    const layer = mgrPanel.getLayerNode(PanelLayer.UI)
    const placeOf = (icon: Node) => layer.globalToLocal(icon.localToGlobal({ x: 22, y: 22 }))
    mgrAlert.initCurrencyIconPosition(placeOf(this.coinIcon), placeOf(this.diamondIcon))
  }

  moveIn(callback?: () => void): void {
    if (!this.callable) {
      this.safeCall('moveIn', callback)
      return
    }
    TweenUtil.tween(this.resNode, true)
      .to(SLIDE, { y: 0 }, TweenUtil.OPTION.BACK_OUT)
      .call(() => {
        this.publishPlaces()
        callback?.()
      })
      .start()
  }
  moveOut(): void {
    if (this.callable) TweenUtil.tween(this.resNode, true).to(SLIDE, { y: HIDDEN }, TweenUtil.OPTION.SINE_OUT).start()
    else this.safeCall('moveOut')
  }

  on_click_buttonCoin(): void {
    if (this.coinAdd.visible) mgrAlert.alertNotEnough(ItemId.COIN, false)
  }
  on_click_buttonDiamon(): void {
    if (this.diamondAdd.visible) mgrAlert.alertNotEnough(ItemId.DIAMOND, false)
  }
}
