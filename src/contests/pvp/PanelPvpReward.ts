/*
 * Shows one featured part in detail above a list of all award parts, and lets the player claim the
 * featured one. Which part that is follows from what she owns, so it is worked out afresh on each
 * access and moves on by itself after a claim. fillData() redraws both the detail and the list
 * from the current state, and has to run again whenever ownership changes.
 */
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { PvpPartAwardRow } from '../../data/tables/contests'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UITip } from '../../ui/alerts/UITip'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrPvp } from './mgrPvp'
import { PvpRewardItem, REWARD_ITEM } from './PvpRewardItem'
import { InstOrBanner } from '../../sdk/InstOrBanner'

/** The parts that the makeup contest awards; the next one stands on top, and is claimed there. */
export class PanelPvpReward extends withScene(PanelBase, 'res/ui/PanelPvpReward.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_labelDesc: 'Label',
  cc_barMaskReward: 'UIBarMask',
  cc_spriteIconReward: 'Image',
  cc_boxStars: 'UIHVLayout',
  cc_labelState: 'Label',
  cc_scrollPart: 'ReuseScrollList',
  cc_buttonReceive: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('enter_pvp_reward')
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  private tip: UITip | undefined

  override addPreloadRes(loader: ResLoader): void {
    loader.add(REWARD_ITEM)
  }

  override buildUi(): void {
    this.tip = new UITip(this.buttonReceive.owner, () => (mgrPvp.isPvpAwardCanReceive() ? 0 : -1))
    this.scrollPart.onItemCreate = () => new PvpRewardItem()
    // The index is valid because the list gets its length from this same array.
    this.scrollPart.onItemChange = (cell: PvpRewardItem, index) => cell.setData(mgrPvp.allPvpPartAward[index]!)
    this.fillData()
  }

  /** The first part that she lacks, else the last of all. */
  private get featured(): PvpPartAwardRow | undefined {
    // Of parts a, b and c, owning a features b, and owning all three features c. The order of
    // allPvpPartAward therefore decides the order of claiming.
    const parts = mgrPvp.allPvpPartAward
    return db.get_pvp_part_award_db(parts.find((id) => !DataManagerHub.mItem.isOwned(id)) ?? parts.at(-1) ?? '')
  }

  fillData(): void {
    const { featured } = this
    // With no row to feature, the panel keeps its look and the list is not filled.
    if (!featured) return
    const { partId, goalId } = featured
    const part = db.get_item_db(partId)
    // Button and state label exclude each other: a claimable part shows the button, otherwise the
    // label tells an owned part from one that cannot be claimed yet.
    const claimable = mgrPvp.canReceive(partId)
    this.labelDesc.text = mgrI18n.getText(db.get_goal_db(goalId)?.tlite ?? '')
    this.barMaskReward.progress = DataManagerHub.mGoal.getProgress(goalId)
    this.spriteIconReward.skin = part?.icon
    UIHelper.setStars(this.boxStars, part?.quality ?? 1, 5)
    this.buttonReceive.owner.visible = claimable
    this.labelState.visible = !claimable
    this.labelState.text = mgrI18n.getText(
      DataManagerHub.mItem.isOwned(partId) ? 'panelPvpReward.1' : 'panelPvpReward.2',
    )
    this.scrollPart.updateList(mgrPvp.allPvpPartAward.length)
  }

  on_click_buttonReceive(): void {
    // Held in a constant, because once the part is added the getter already points to the next
    // one, while the statistics below belong to the part just claimed.
    const { featured } = this
    // Asked again at the click, so a tap on a button that is out of date grants nothing.
    if (!featured || !mgrPvp.canReceive(featured.partId)) return
    mgrAlert.addAndAlert({ itemId: featured.partId, count: 1 })
    this.fillData()
    if (featured.statistics) mgrStatistics.statisCommonEvent(featured.statistics)
    // Comes after the part has been added, so that the claim of the last part counts as completing
    // the set.
    if (mgrPvp.isAllPartsGetted) mgrStatistics.statisCommonEvent(6022)
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.scrollPart?.clearAllItems()
    this.tip?.dispose()
    super.dispose()
  }
}
