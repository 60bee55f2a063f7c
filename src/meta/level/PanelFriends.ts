import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { levelRewards, type LevelReward } from './levelRewards'
import { withScene } from '../../ui/views/withScene'

/** Seconds in which the score counts up; then comes the verdict. */
const COUNTING = 1

/** The card at the end of an order: the photo, its score, and what the customer says and pays. */
export class PanelFriends extends withScene(Panel3D, 'res/ui/PanelFriends.json', {
  cc_titleLabel: 'Label',
  cc_spriteJoy: 'Sprite',
  cc_roleNode: 'Image',
  cc_roleName: 'Label',
  cc_roleWords: 'Label',
  cc_photoNode: 'Sprite',
  cc_photoSprite: 'Image',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_wishLabel: 'Label',
  cc_spriteFail: 'Image',
  cc_scoreLabel: 'Label',
  cc_buttonOk: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** The order has ended with a film. */
  declare context: true | undefined

  private unpaid: LevelReward[] = []

  override buildUi(): void {
    const level = mgrLevel.curLevelDb!
    const { suc: won, totalScore } = mgrPart.partScoreResult!
    const customer = db.get_role_db(level.roleId)
    this.unpaid = levelRewards(level, won, this.context === true)
    this.titleLabel.text = mgrI18n.getText(won ? 'panelFriends.1' : 'panelFriends.2')
    this.spriteJoy.visible = won
    this.spriteFail.visible = !won
    this.roleNode.skin = customer?.head
    this.roleName.text = mgrI18n.getText(customer?.tlite ?? '')
    this.roleWords.text = won
      ? mgrI18n.getText('panelFriends.3')
      : format(mgrI18n.getText('panelFriends.4'), level.score)!
    this.wishLabel.text = mgrI18n.getText(level.title)
    UIHelper.loadTagIconWithData(level, this.tag1, this.tag2)
    this.photoSprite.texture = mgrPart.roleTexture ?? null
    this.comeIn(Math.floor(totalScore))
    this.scheduleOnce(COUNTING, () => {
      mgrSound.playSound(won ? 'vmrsd_17' : 'vmrsd_19')
      mgrAlert.alertItems(this.pay(), false)
    })
  }

  private comeIn(score: number): void {
    const { tween, numberTo } = TweenUtil
    tween(this.scoreLabel)
      .then(numberTo(COUNTING, 0, score))
      .start()
    UIHelper.playScaleOnce(this.photoNode, 0, 0.3)
    const { x } = this.roleNode
    this.roleNode.x = -900
    UIHelper.playMoveIn(this.roleNode, x, 0.5, 0.3)
  }

  /** Once, whether she waits for it or not. */
  private pay(): LevelReward[] {
    const rewards = this.unpaid.splice(0)
    for (const { itemId, count, reason } of rewards) DataManagerHub.mItem.addItem(itemId, count, reason)
    return rewards
  }

  on_click_buttonOk(): void {
    if (this.unpaid.length) mgrAlert.alertItems(this.pay(), false, () => this.leave())
    else this.leave()
  }

  private leave(): void {
    if (!this.buttonOk.interactable) return
    this.buttonOk.interactable = false
    mgrRole.tryEnterMain(() => this.close())
  }

  override dispose(): void {
    this.pay()
    mgrStatistics.statisOnStageEnd(7507)
    super.dispose()
  }
}
