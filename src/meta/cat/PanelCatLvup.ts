import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrCat } from '../../data/activities/mgrCat'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { AttrUpRow } from '../../data/tables/items'
import type { Text } from '../../engine/2d/Text'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'

/** Two texts that meet in the scene, moved so that both together stand in the middle of their strip. */
function centre(left: Text, right: Text): void {
  const start = left.x + left.width / 2 - left.textWidth
  const end = right.x - right.width / 2 + right.textWidth
  const shift = (left.parent!.width - start - end) / 2
  left.x += shift
  right.x += shift
}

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
    centre(this.labelCoin, this.descLabel1)
    centre(this.labelCurRl, this.descLabel2)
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
