/*
 * Lists every dance of the configuration in a scroll list whose items are filled on demand, each
 * with a way to its hint. When a film has paid for a hint, takeHint records it first and the items
 * are then set again, so that they can show the new state.
 */
import { HINT_ADVERT, showHint, takeHint } from './hints'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'
import { DancePreDestinationItem } from './DancePreDestinationItem'

/** The book of all dances, with a hint for each. */
export class PanelDancePreDestination extends withScene(PanelBase, 'res/ui/PanelDancePreDestination.json', {
  cc_scrollView: 'ReuseScrollList',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('', 'banner_dance_pre_destination')

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(DancePreDestinationItem.FILE)
  }

  override buildUi(): void {
    const list = this.scrollView
    const danceIds = Object.keys(db.get_dance_anim_db_map() ?? {})
    // Asked once at opening; later refreshes pass on the same answer.
    const hasFilm = mgrAdv.checkActive(HINT_ADVERT)
    mgrAdv.statisVideoShow(HINT_ADVERT)
    list.onItemCreate = () => new DancePreDestinationItem({ fOnClickShow: (danceId) => showHint(danceId, this) })
    list.onItemChange = (item: DancePreDestinationItem, index) => item.setData(danceIds[index]!, hasFilm)
    list.updateList(danceIds.length, 0)
    const refresh = () =>
      list.foreachItemsByOrder((item: DancePreDestinationItem) => item.setData(item.danceId, hasFilm))
    this.registerMsg({ ADV_SHOW_SUC: (advert) => takeHint(advert, this) && refresh() })
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    // Optional, as the panel may be disposed before its scene exists.
    this.scrollView?.clearAllItems()
    super.dispose()
  }
}
