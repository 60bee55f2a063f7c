import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { cop } from '../../data/config/cop'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import type { FollowRewardRow } from '../../data/tables/items'
import { EffectId } from '../../data/ids/EffectId'
import type { ItemCount } from '../../sdk/gameLink'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'

/** Owned once the reward was taken, so that it comes once for each save record. */
const TAKEN = '1026'
const SLOTS = 5
const NOT_FOLLOWED = 2
const REASON = 10
const Statistic = { FOLLOWED: 9001, OPENED: 9002, CLICKED: 9003 } as const

/** Invites the player to follow the official account, for a reward. */
export class PanelFollow extends withScene(Panel3D, 'res/ui/PanelFollow.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_rewardIcon1: 'Image',
  cc_rewardIcon2: 'Image',
  cc_rewardIcon3: 'Image',
  cc_rewardIcon4: 'Image',
  cc_rewardIcon5: 'Image',
  cc_label_reward1: 'Label',
  cc_label_reward2: 'Label',
  cc_label_reward3: 'Label',
  cc_label_reward4: 'Label',
  cc_label_reward5: 'Label',
  cc_buttonFollow: 'UIButton',
  cc_labelFollow: 'Label',
  cc_buttonThank: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.DIALOG
  protected override openAndCloseAnimEnabled = true
  private rewards: ItemCount[] = []

  override buildUi(): void {
    this.showRewards()
    this.showDeclineLater()
    if (cop.b_follow_finger && mgrSdk.followState === NOT_FOLLOWED) this.pointAtButton()
    this.refreshButton()
    this.registerMsg({ SDK_FOLLOW_OFFICIAL_ACCOUNT_SUC: () => this.onFollowed() })
    mgrStatistics.statisCommonEvent(Statistic.OPENED)
  }

  private showRewards(): void {
    const rows = Object.values((db.getDb('follow_rewards_db') ?? {}) as Record<string, FollowRewardRow>)
    const fields = this as unknown as Record<string, any>
    for (const [index, { icon, count }] of rows.slice(0, SLOTS).entries()) {
      fields[`rewardIcon${index + 1}`].skin = icon
      fields[`label_reward${index + 1}`].text = String(count)
    }
    this.rewards = rows.map(({ id, count }) => ({ itemId: id, count }))
  }

  /** The way out comes late, so that the offer is read first. */
  private showDeclineLater(): void {
    const { owner } = this.buttonThank
    const delay = cop.follow_close_delay_time
    owner.visible = !(delay > 0)
    owner.alpha = owner.visible ? 1 : 0
    if (owner.visible) return
    const show = () => {
      owner.visible = true
      TweenUtil.tween(owner).to(0.3, TweenUtil.PROP.ALPHA1).start()
    }
    Timer.callLater(delay, show, owner)
  }

  private pointAtButton(): void {
    const finger = this.addEffect(EffectId.FINGER)
    const { owner } = this.buttonFollow
    finger.setScale(1, 1, 1)
    // Beside the longest words.
    finger.followTarget(owner, this.cameraEffect, owner.width / 2 + 30)
    finger.play()
  }

  private refreshButton(): void {
    const isTaken = mgrSdk.followState !== NOT_FOLLOWED && DataManagerHub.mItem.isOwned(TAKEN)
    this.labelFollow.text = mgrI18n.getText(isTaken ? 'platform.6' : 'platform.5')
  }

  private onFollowed(): void {
    this.refreshButton()
    if (mgrSdk.followState === 1 && !DataManagerHub.mItem.isOwned(TAKEN)) this.giveRewards()
    this.close()
  }

  private giveRewards(): void {
    const { mItem } = DataManagerHub
    mgrStatistics.statisCommonEvent(Statistic.FOLLOWED, 1)
    mItem.addItem(TAKEN, 1)
    GameGlobal.sendMsg('FOLLOW_TIP_UPDATE', '已领关注奖励')
    const given = this.rewards.filter(({ itemId, count }) => itemId && count)
    for (const { itemId, count } of given) mItem.addItem(itemId, count, REASON)
    mgrAlert.alertItems(given)
  }

  on_click_buttonFollow(): void {
    mgrStatistics.statisCommonEvent(Statistic.CLICKED)
    mgrSdk.followOfficialAccount()
  }
  on_click_buttonThank(): void {
    this.close()
  }
}
