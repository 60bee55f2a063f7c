import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'
import { LingGanSuitItem, SUIT_CARD } from './LingGanSuitItem'
import { type LingGanSuitData, SUIT_TRY_ADVERT } from './SuitHand'

/** The suits that may take the place of a card: the player's own, and some that she can try for a video. */
export class PanelSuitSelect extends withScene(PanelBase, 'res/ui/PanelSuitSelect.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_reuseScrollView: 'ReuseScrollList',
  cc_emptyLabel: 'Label',
}) {
  declare context: { suits: readonly LingGanSuitData[]; replacedValue: number } | undefined
  protected override openAndCloseAnimEnabled = true
  private chosen = false

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(SUIT_CARD)
  }

  override buildUi(): void {
    const { suits = [], replacedValue = 0 } = this.context ?? {}
    const list = this.reuseScrollView
    list.onItemCreate = () => new LingGanSuitItem((item) => this.onTap(item))
    list.onItemChange = (item: LingGanSuitItem, index) => item.setData(suits[index]!, index, replacedValue)
    list.updateList(suits.length, 0)
    this.emptyLabel.visible = suits.length === 0
    this.registerMsg({ ADV_SHOW_SUC: (advert: AdvUserData) => this.onAdvert(advert) })
  }

  private onTap(item: LingGanSuitItem): void {
    if (!item.entry?.bAdv) this.choose(item)
    else if (!this.chosen) {
      mgrAdv.statisVideoClick(SUIT_TRY_ADVERT)
      mgrAdv.dispatchAdv(SUIT_TRY_ADVERT, item.entry.suitId, true)
    }
  }

  private onAdvert({ advName, params }: AdvUserData): void {
    if (advName !== SUIT_TRY_ADVERT) return
    this.reuseScrollView.foreachItems((item?: LingGanSuitItem) => {
      if (item && item.entry?.suitId === params) this.choose(item)
    })
  }

  private choose(item: LingGanSuitItem): void {
    if (this.chosen) return
    this.chosen = true
    GameGlobal.sendMsg('UI_CLICK_LING_GAN_ITEM', item)
    this.close()
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.reuseScrollView?.clearAllItems()
    super.dispose()
  }
}
