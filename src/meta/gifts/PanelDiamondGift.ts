import { Logger } from '../../core/Logger'
import { db } from '../../data/config/db'
import { ItemId } from '../../data/ids/ItemId'
import { PayId } from '../../data/ids/PayId'
import { mgrAdv } from '../../sdk/mgrAdv'
import { withScene } from '../../ui/views/withScene'
import { tryHideFilmMark } from '../../ui/widgets/tryHideFilmMark'
import { GIFT_ADVERT, GiftBase } from './GiftBase'

const REASON = 30

/** Diamonds for a film. */
export class PanelDiamondGift extends withScene(GiftBase, 'res/ui/PanelDiamondGift.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_superNode: 'Sprite',
  cc_freeNode: 'Sprite',
  cc_freeCount: 'Label',
  cc_buttonFree: 'UIButton',
  cc_spriteButtonFreeAdFlag: 'Image',
  cc_textButtonFreeText: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  protected readonly film = 'diamond'

  override buildUi(): void {
    this.superNode.visible = false
    this.freeNode.y = 0
    if (!mgrAdv.getActive(GIFT_ADVERT)) {
      Logger.log('PanelDiamondGift: there is no way to get diamonds')
      this.close(true)
      return
    }
    const count = db.get_pay_db(PayId.FREE_DIAMON)!.getCount!
    this.freeCount.text = `*${count}`
    this.offerForFilm({ itemId: ItemId.DIAMOND, count }, REASON, this.buttonFree.owner)
    tryHideFilmMark(0, this.spriteButtonFreeAdFlag, this.textButtonFreeText)
  }

  on_click_buttonFree(): void {
    this.playFilm()
  }
  on_click_buttonClose(): void {
    this.answer()
  }
}
