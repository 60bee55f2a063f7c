import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import { db } from '../../data/config/db'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import { SoundId } from '../../data/ids/SoundId'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { MORE_POINTS, orderEnd } from './orderEnd'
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

  protected override adverts = new InstOrBanner('enter_friend')

  override buildUi(): void {
    const level = mgrLevel.curLevelDb!
    const { suc: won, totalScore } = mgrPart.partScoreResult!
    const customer = db.get_role_db(level.roleId)
    mgrSdk.miniGameTrackEvent(`assist${level.title.replace('—', '')}`)
    orderEnd.report(4)
    if (mgrLevel.curLevelIdx) mgrStatistics.statisOnStageEnd(12000 + mgrLevel.curLevelIdx, Number(won), 0)
    this.roleNode.skin = customer?.head
    this.roleName.text = mgrI18n.getText(customer?.tlite ?? '')
    this.wishLabel.text = mgrI18n.getText(level.title)
    UIHelper.loadTagIconWithData(level, this.tag1, this.tag2)
    this.photoSprite.texture = mgrPart.roleTexture ?? null
    this.comeIn()
    this.showResult(0)
    const isNear = !won && totalScore + MORE_POINTS.points >= level.score
    if (isNear && !this.context && mgrAdv.getActive(MORE_POINTS.advert)) this.offerRescue(Math.floor(totalScore))
  }

  private comeIn(): void {
    UIHelper.playScaleOnce(this.photoNode, 0, 0.3)
    const { x } = this.roleNode
    this.roleNode.x = -900
    // No swing past her place: it would hide the beginning of her name.
    TweenUtil.tween(this.roleNode, true).delay(0.3).to(0.5, { x }, TweenUtil.OPTION.SINE_OUT).start()
  }

  private offerRescue(score: number): void {
    mgrAlert.openPanelLoading('PanelOverRemedy', { fOnClick: () => this.callable && this.showResult(score) })
  }

  /** The score counts on from that number. */
  private showResult(from: number): void {
    const { suc: won, totalScore } = mgrPart.partScoreResult!
    this.titleLabel.text = mgrI18n.getText(won ? 'panelFriends.1' : 'panelFriends.2')
    this.spriteJoy.visible = won
    this.spriteFail.visible = !won
    this.roleWords.text = won
      ? mgrI18n.getText('panelFriends.3')
      : format(mgrI18n.getText('panelFriends.4'), mgrLevel.curLevelDb!.score)!
    TweenUtil.tween(this.scoreLabel, true)
      .then(TweenUtil.numberTo(COUNTING, from, Math.floor(totalScore)))
      .start()
    this.scheduleOnce(COUNTING, this.giveVerdict)
  }

  private giveVerdict(): void {
    mgrSound.playSound(mgrPart.partScoreResult!.suc ? SoundId.LEVEL_WON : SoundId.LEVEL_LOST)
    mgrAlert.alertItems(orderEnd.payRewards(), !orderEnd.isTutorial)
  }

  /** Who does not wait for the verdict sees her reward all the same. */
  on_click_buttonOk(): void {
    const rewards = orderEnd.payRewards()
    if (rewards.length) mgrAlert.alertItems(rewards, !orderEnd.isTutorial, () => this.leave())
    else this.leave()
  }

  private leave(): void {
    if (!this.buttonOk.interactable) return
    this.buttonOk.interactable = false
    mgrRole.tryEnterMain(() => this.close())
  }

  override dispose(): void {
    orderEnd.payRewards()
    mgrStatistics.statisOnStageEnd(7507)
    super.dispose()
    mgrPanel.findViewByName('PanelOverRemedy')?.close()
  }
}
