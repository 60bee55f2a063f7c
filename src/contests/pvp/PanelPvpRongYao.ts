/*
 * Lists the quests of one type in their configured order, on a board that slides in on opening and
 * out again on closing. The panel itself closes only after the board has left.
 */
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { RongYaoItem } from './RongYaoItem'

const HONOUR_QUESTS = 3
/**
 * Values of y for the board: hidden above, and in place.
 */
const [AWAY, SHOWN] = [-1500, -500]

const { tween, PROP, OPTION } = TweenUtil

/** The medals of the makeup contest, on a board that is let down from above. */
export class PanelPvpRongYao extends withScene(PanelBase, 'res/ui/PanelPvpRongYao.json', {
  cc_mask: 'Sprite',
  cc_bgNode: 'Sprite',
  cc_scroll: 'ReuseScrollList',
  cc_template: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  override buildUi(): void {
    const orderOf = (id: string) => db.get_quest_db(id)?.order ?? 0
    // The spread makes a copy, so sorting leaves the quest manager's array alone. A quest without
    // a row counts as order 0.
    const quests = [...DataManagerHub.mQuest.getQuestByType(HONOUR_QUESTS)].sort((a, b) => orderOf(a) - orderOf(b))
    this.scroll.onItemCreate = () => new RongYaoItem(this.template)
    this.scroll.onItemChange = (row: RongYaoItem, index) => row.setData(quests[index]!)
    this.scroll.updateList(quests.length)
    UIHelper.playFadein(this.mask)
    this.bgNode.y = AWAY
    tween(this.bgNode).to(0.5, { y: SHOWN }, OPTION.BACK_OUT).start()
  }

  on_click_buttonClose(): void {
    // Locked at the first tap, so that a second one cannot start another exit and call close()
    // twice.
    this.buttonClose.interactable = false
    tween(this.mask).to(0.2, PROP.ALPHA0).start()
    tween(this.bgNode, true)
      .to(0.5, { y: AWAY }, OPTION.BACK_IN)
      .call(() => this.close())
      .start()
  }

  override dispose(): void {
    this.scroll?.clearAllItems()
    super.dispose()
  }
}
