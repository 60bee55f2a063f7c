import { mgrI18n } from '../../core/texts/mgrI18n'
import { GameUtility } from '../../core/util/GameUtility'
import { mgrOffline } from '../../data/activities/mgrOffline'
import { db } from '../../data/config/db'
import { game_cnf } from '../../data/config/game_cnf'
import { ItemId } from '../../data/ids/ItemId'
import { PayId } from '../../data/ids/PayId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { withScene } from '../../ui/views/withScene'
import { tryHideFilmMark } from '../../ui/widgets/tryHideFilmMark'
import { GIFT_ADVERT, GiftBase } from './GiftBase'

const Reason = { BOUGHT: 28, FREE: 29 } as const

const amount = (coins: number) => `*${GameUtility.convertCoinString(coins, false)}`

/** Coins for a film, and more of them for diamonds; both grow with the doll's level. */
export class PanelCoinGift extends withScene(GiftBase, 'res/ui/PanelCoinGift.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_superNode: 'Sprite',
  cc_superCount: 'Label',
  cc_buttonSuper: 'UIButton',
  cc_superPrice: 'Label',
  cc_freeNode: 'Sprite',
  cc_freeCount: 'Label',
  cc_buttonFree: 'UIButton',
  cc_spriteButtonFreeAdFlag: 'Image',
  cc_textButtonFreeText: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  protected readonly film = 'coin'
  private superCoinCount = mgrOffline.incomeOf(game_cnf.diamond_coin_time)
  private superCost = db.get_pay_db(PayId.COIN_GIFT)!.costCount!

  override buildUi(): void {
    if (mgrAdv.getActive(GIFT_ADVERT)) {
      const count = mgrOffline.incomeOf(game_cnf.free_coin_time)
      this.freeCount.text = amount(count)
      this.offerForFilm({ itemId: ItemId.COIN, count }, Reason.FREE, this.buttonFree.owner)
    } else {
      this.freeNode.visible = false
      this.superNode.y = 0
    }
    this.superCount.text = amount(this.superCoinCount)
    this.superPrice.text = String(this.superCost)
    tryHideFilmMark(0, this.spriteButtonFreeAdFlag, this.textButtonFreeText)
  }

  on_click_buttonFree(): void {
    if (!this.playFilm()) mgrAlert.alertText(mgrI18n.getText('panelCoinGift.2'))
  }
  on_click_buttonSuper(): void {
    if (this.isAnswered) return
    if (DataManagerHub.mItem.subItem(ItemId.DIAMOND, this.superCost, Reason.BOUGHT)) {
      this.give({ itemId: ItemId.COIN, count: this.superCoinCount }, Reason.BOUGHT)
    } else mgrAlert.alertNotEnough(ItemId.DIAMOND)
  }
  on_click_buttonClose(): void {
    this.answer()
  }
}
