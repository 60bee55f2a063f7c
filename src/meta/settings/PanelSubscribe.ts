import { cop } from '../../data/config/cop'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import { SUBSCRIBE_REWARDS } from '../../data/role/RoleRewards'
import { EffectId } from '../../data/ids/EffectId'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { Panel3D } from '../../ui/panels/Panel3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'

/** Offers a reward for subscribing to the host's messages; the role manager pays it. */
export class PanelSubscribe extends withScene(Panel3D, 'res/ui/PanelSubscribe.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_item1: 'Image',
  cc_itemAmount1: 'Label',
  cc_item2: 'Image',
  cc_itemAmount2: 'Label',
  cc_buttonSub: 'UIButton',
  cc_buttonThank: 'UIButton',
  cc_labelRewarded: 'Label',
}) {
  protected override openAndCloseAnimEnabled = true

  override buildUi(): void {
    this.registerMsg({ MSG_ON_ADD_SUBSCRIBE_RESULT: () => this.close() })
    const [diamonds, coins] = SUBSCRIBE_REWARDS
    this.item1.skin = db.get_item_db(diamonds.itemId)?.icon
    this.item2.skin = db.get_item_db(coins.itemId)?.icon
    this.itemAmount1.text = `*${diamonds.count}`
    this.itemAmount2.text = `*${coins.count}`
    const isOpen = mgrRole.hasSubscribeReward
    this.buttonSub.owner.visible = this.buttonThank.owner.visible = isOpen
    this.labelRewarded.visible = this.buttonClose.owner.visible = !isOpen
    if (isOpen) this.urge()
    mgrStatistics.statisCommonEvent(2504)
  }

  private urge(): void {
    const thanks = this.buttonThank.owner
    if (cop.subscribe_close_delay_time > 0) {
      thanks.visible = false
      this.scheduleOnce(cop.subscribe_close_delay_time, () => {
        TweenUtil.tween(thanks).set({ alpha: 0 }).show().to(0.3, TweenUtil.PROP.ALPHA1).start()
      })
    }
    if (!cop.b_subscribe_finger) return
    const finger = this.addEffect(EffectId.FINGER)
    const { owner } = this.buttonSub
    finger.followTarget(owner, this.cameraEffect, owner.width / 2)
    finger.play()
  }

  on_click_buttonSub(): void {
    mgrStatistics.statisCommonEvent(2505, 0)
    mgrSdk.addSubscribe([1])
  }
  on_click_buttonThank(): void {
    this.close()
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
