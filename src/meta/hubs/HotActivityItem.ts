import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import type { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { activeSet } from './hotActivities'

export const HOT_ITEM = 'res/prefab/HotActivityItem.json'

/** One banner of the hot list; a tap on it or on its button leads to the activity. */
export class HotActivityItem extends withScene(UIView, HOT_ITEM, {
  cc_spriteBg: 'Image',
  cc_labelName: 'Label',
  cc_labelHint: 'Label',
  cc_buttonGo: 'UIButton',
}) {
  private shown: ReturnType<typeof activeSet> | undefined

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    this.setAlpha(0)
    TweenUtil.tween(this.resNode).to(0.2, TweenUtil.PROP.ALPHA1).start()
    UIHelper.addScrollViewClick(this.spriteBg, () => this.on_click_buttonGo())
  }

  refreshItem(id: number): void {
    if (!this.callable) {
      this.safeCall('refreshItem', id)
      return
    }
    const row = db.get_hot_activity_db_map()?.[id]
    if (!row) return
    this.shown = activeSet(row, mgrRole)
    this.spriteBg.skin = this.shown.picture
    this.labelName.text = row.tlite ? mgrI18n.getText(row.tlite) : ''
    this.labelHint.text = row.tlite1 ? mgrI18n.getText(row.tlite1) : ''
  }

  on_click_buttonGo(): void {
    if (!this.shown?.statisticsId) return
    const { statisticsId, jumpId, context } = this.shown
    mgrStatistics.statisCommonEvent(2632, statisticsId)
    if (jumpId) mgrJumpPanel.jumpTo(jumpId as JumpTarget, undefined, context)
  }
}
