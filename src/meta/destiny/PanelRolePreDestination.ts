import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'
import { fadingRows } from '../fadingRows'
import { mgrRoleTest } from './mgrRoleTest'
import { PreDestinationItem } from './PreDestinationItem'

/** All dolls that the destiny test can find. */
export class PanelRolePreDestination extends withScene(Panel3D, 'res/ui/PanelRolePreDestination.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_scrollView: 'ReuseScrollList',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  protected override adverts = new InstOrBanner('enter_role_pre', 'banner_role_pre')

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/preDestinationItem.json')
  }

  override buildUi(): void {
    const findable = new Set(Object.values(mgrRoleTest.roleTestMap).map((row) => row.contractIdx))
    const roles = Object.entries(db.get_role_contract_db_map() ?? {})
      .filter(([contract]) => findable.has(Number(contract)))
      .map(([, row]) => row.roleId)
    fadingRows(
      this.scrollView,
      () => new PreDestinationItem(),
      (card, index) => card.refreshItem(roles[index]!),
    )
    this.scrollView.updateList(roles.length)
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.scrollView?.clearAllItems()
    super.dispose()
  }
}
