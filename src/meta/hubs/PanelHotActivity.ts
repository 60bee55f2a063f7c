import type { ResLoader } from '../../core/loading/ResLoader'
import { cop } from '../../data/config/cop'
import { db } from '../../data/config/db'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'
import { dropUnknown } from './hotActivities'
import { HOT_ITEM, HotActivityItem } from './HotActivityItem'

/** Banners of the activities that the remote configuration praises. */
export class PanelHotActivity extends withScene(PanelBase, 'res/ui/PanelHotActivity.json', {
  cc_mask: 'Sprite',
  cc_scrollView: 'ReuseScrollList',
  cc_buttonClose: 'UIButton',
}) {
  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(HOT_ITEM)
  }

  override buildUi(): void {
    const ids = cop.hot_activity_list_v2
    dropUnknown(ids, db.get_hot_activity_db_map() ?? {})
    this.scrollView.onItemCreate = () => new HotActivityItem()
    this.scrollView.onItemChange = (cell: HotActivityItem, index) => cell.refreshItem(ids[index]!)
    this.scrollView.updateList(ids.length, 0)
    mgrStatistics.statisCommonEvent(2631)
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.scrollView?.clearAllItems()
    super.dispose()
  }
}
