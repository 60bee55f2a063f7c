import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { mgrPvp } from './mgrPvp'

export const REWARD_ITEM = 'res/prefab/PvpRewardItem.json'

/** An award part in its list; a tap tells how it is got. */
export class PvpRewardItem extends withScene(UIView, REWARD_ITEM, {
  cc_icon: 'Image',
  cc_stars: 'UIHVLayout',
  cc_owned: 'Sprite',
}) {
  private partId = ''

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.addScrollViewClick(this.resNode!, () => this.explain())
  }

  setData(partId: string): void {
    this.callIfLoaded(() => {
      const { icon, quality = 1 } = db.get_item_db(partId) ?? {}
      this.partId = partId
      Object.assign(this.resNode!, { skin: `res/ui/kit/cell-${quality}.png` })
      this.icon.skin = icon
      UIHelper.setStars(this.stars, quality, 5)
      this.owned.visible = DataManagerHub.mItem.isOwned(partId)
    })
  }

  private explain(): void {
    const { partId } = this
    const condition = mgrPvp.getPartFrom(partId)
    if (DataManagerHub.mItem.isOwned(partId)) mgrAlert.openPanelLoading('PanelPartInfo', { partId })
    else if (condition) mgrAlert.alertDialog(condition + mgrI18n.getText('huDongPartItem.4'))
    else mgrAlert.alertDialog(mgrI18n.getText('huDongPartItem.3'))
  }
}
