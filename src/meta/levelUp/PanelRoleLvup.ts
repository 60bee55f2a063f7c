import { mgrOffline } from '../../data/activities/mgrOffline'
import { db } from '../../data/config/db'
import type { ItemCount } from '../../data/progress/ItemManager'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'

/** Names the reward of the doll's new level, which is in the bag already, and her new income. */
export class PanelRoleLvup extends withScene(Panel3D, 'res/ui/PanelRoleLvup.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_itemIcon: 'Image',
  cc_itemCount: 'Label',
  cc_income: 'Label',
  cc_buttonOk: 'UIButton',
}) {
  declare context: ItemCount | undefined
  protected override openAndCloseAnimEnabled = true
  protected override adverts = new InstOrBanner('enter_lvup', 'banner_lvup')

  override buildUi(): void {
    this.income.text = String(mgrOffline.incomeOf(60))
    UIHelper.playScaleOnce(this.itemIcon, 0.3, 0.35)
    if (!this.context) return
    this.itemIcon.skin = db.get_item_db(this.context.itemId)?.icon
    this.itemCount.text = `*${this.context.count}`
  }

  on_click_buttonOk(): void {
    this.close()
    if (!this.context) return
    mgrAlert.alertItems(this.context)
    this.stayDark()
  }
}
