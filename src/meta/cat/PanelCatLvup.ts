import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrCat } from '../../data/activities/mgrCat'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { AttrUpRow } from '../../data/tables/items'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'

/** What the cat's next level brings and costs. */
export class PanelCatLvup extends withScene(PanelBase, 'res/ui/PanelCatLvup.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_labelCoin: 'Label',
  cc_descLabel1: 'Label',
  cc_labelCurRl: 'Label',
  cc_descLabel2: 'Label',
  cc_costCount: 'Label',
  cc_buttonLvup: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true

  private rowOf(ahead: number): AttrUpRow {
    return DataManagerHub.mUp.getAllUp<AttrUpRow>(ItemId.CAT)![mgrCat.catLevel + ahead]!
  }

  override buildUi(): void {
    const [now, next] = [this.rowOf(0), this.rowOf(1)]
    this.labelCoin.text = `${mgrI18n.getText('panelCatLvup.3')}: ${now.coinPerMin} →`
    this.descLabel1.text = String(next.coinPerMin)
    this.labelCurRl.text = `${mgrI18n.getText('panelCatLvup.5')}: ${now.catCoinMax} →`
    this.descLabel2.text = String(next.catCoinMax)
    this.costCount.text = String(now.reqCnt2)
  }

  on_click_buttonLvup(): void {
    const { limitLevel } = mgrCat
    const lacking = DataManagerHub.mUp.getLackItemId(this.rowOf(0))
    if (limitLevel) mgrAlert.alertDialog(format(mgrI18n.getText('panelCatLvup.6'), limitLevel)!)
    else if (lacking) mgrAlert.alertNotEnough(lacking)
    else {
      this.buttonLvup.interactable = false
      this.close()
      mgrCat.lvup()
      mgrAlert.alertDialog(mgrI18n.getText('panelCatLvup.7'))
    }
  }

  on_click_buttonClose(): void {
    this.close()
  }
}
