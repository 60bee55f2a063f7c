/*
 * Lists the students in a scroll list whose cells draw themselves from the current state of
 * mgrClassRoom. The panel keeps the cells it has filled and redraws them every second and on
 * messages about levels and films. The two totals at the top are worked out once, when the screen
 * is built.
 */
import type { ResLoader } from '../../../core/loading/ResLoader'
import { db } from '../../../data/config/db'
import { InstOrBanner } from '../../../sdk/InstOrBanner'
import { mgrAdv } from '../../../sdk/mgrAdv'
import { PanelBase } from '../../../ui/panels/PanelBase'
import { PanelStyle } from '../../../ui/panels/PanelStyle'
import { withScene } from '../../../ui/views/withScene'
import { mgrClassRoom } from '../mgrClassRoom'
import { ADVERT } from '../school'
import { SchoolYearbookItem } from './SchoolYearbookItem'

/** All students, where each of them is, and how to bring her to class. */
export class PanelSchoolYearbook extends withScene(PanelBase, 'res/ui/PanelSchoolYearbook.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_scrollView: 'ReuseScrollList',
  cc_labelLeft: 'Label',
  cc_labelRight: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  /** By role, as far as they have been shown. */
  readonly cells: Record<number, SchoolYearbookItem> = {}
  protected override adverts = new InstOrBanner('', 'banner_shool_year_book')

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/schoolYearbookItem.json')
  }

  override buildUi(): void {
    const roleIds = Object.values(db.get_class_room_role_db_map() ?? {}).map(({ id }) => id)
    // Both handlers are set before updateList, which makes the list ask for its cells.
    this.scrollView.onItemCreate = () => {
      const cell = new SchoolYearbookItem()
      cell.create()
      return cell
    }
    this.scrollView.onItemChange = (cell: SchoolYearbookItem, index) => {
      // A cell that is later given another student stays under its old key as well. Redrawing it
      // twice does no harm, since it draws the student it holds now.
      this.cells[roleIds[index]!] = cell
      cell.fillData(roleIds[index]!)
    }
    this.scrollView.updateList(roleIds.length)
    this.labelLeft.text = String(roleIds.filter((id) => mgrClassRoom.isUnlocked(id)).length)
    this.labelRight.text = String(roleIds.length)
    if (mgrAdv.checkActive(ADVERT.summon)) mgrAdv.statisVideoShow(ADVERT.summon)
    // Catches changes of state that no message announces, at most about a second late.
    this.schedule(1, this.redraw)
    this.registerMsg({
      // Sent by a cell when its quest leads elsewhere through the main screen; the yearbook must
      // not stay on top of the target.
      JUMP_PANEL: () => this.close(),
      CLASS_ROLE_LEVEL_CHANGE: () => this.redraw(),
      // The class room behind has heard of it first; a button that has done its work goes at once.
      ADV_SHOW_SUC: () => this.redraw(),
    })
  }

  private redraw(): void {
    for (const cell of Object.values(this.cells)) cell.refreshUi()
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    // If the panel goes before it has loaded, there is no filled list to clear.
    if (this.isLoaded) this.scrollView.clearAllItems()
    super.dispose()
  }
}
