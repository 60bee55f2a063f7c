import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { cop } from '../../data/config/cop'
import { PanelPhoto } from '../../room/photo/PanelPhoto'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'
import { tryHideFilmMark } from '../../ui/widgets/tryHideFilmMark'
import { MORE_POINTS, orderEnd } from './orderEnd'
import { PanelOverPhoto } from './PanelOverPhoto'

const { advert: ADVERT } = MORE_POINTS

/** Asks how an order shall end: with one photo, or for a film with ten points more and a photo shoot. */
export class PanelOver extends withScene(Panel3D, 'res/ui/PanelOver.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonNormal: 'UIButton',
  cc_buttonSuper: 'UIButton',
  cc_spriteButtonSuperAdFlag: 'Sprite',
  cc_labelSuper: 'Label',
  cc_spriteRewardLayout: 'Sprite',
  cc_buttonRewardBox: 'UIButton',
  cc_spriteRewardConfirm: 'Sprite',
  cc_labelRewardHint: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  /** `fOnClick` judges the outfit and takes the ticket. Without it no order has ended, and each button only closes. */
  declare context: { fOnClick(bySuperAd?: boolean): void } | undefined

  /** Only the first answer counts. */
  private answer: 'end' | 'back' | undefined
  /** The words beside the tick box decline the points; undefined while there is no box, or no film to be had. */
  private rewardHit: boolean | undefined
  protected override adverts = new InstOrBanner('enter_over', 'banner_over')

  override buildUi(): void {
    this.buttonNormal.zoomScale = this.buttonSuper.zoomScale = 1.05
    this.spriteRewardLayout.visible = false
    orderEnd.isTutorial = mgrLevel.getLastLevel() === 0
    if (!mgrAdv.getActive(ADVERT)) {
      this.buttonSuper.owner.visible = false
      this.buttonNormal.owner.x = this.bg!.width / 2
      return
    }
    if (cop.b_adv_reward_confirm && !orderEnd.isTutorial) this.showTickBox()
    tryHideFilmMark(MORE_POINTS.markGroup, this.spriteButtonSuperAdFlag, this.labelSuper)
    mgrAdv.statisVideoShow(ADVERT)
  }

  private showTickBox(): void {
    this.spriteRewardLayout.visible = true
    this.rewardHit = Math.random() < 0.5
    this.spriteRewardConfirm.visible = Math.random() < 0.5
    this.labelRewardHint.text = mgrI18n.getText(this.rewardHit ? 'panelOver.3' : 'panelOver.4')
  }

  private end(bySuperAd: boolean): boolean {
    if (this.answer || this.isDisposed) return false
    this.answer = 'end'
    this.context!.fOnClick(bySuperAd)
    orderEnd.noteRewards(bySuperAd)
    if (!bySuperAd) mgrStatistics.statisCommonEvent(5029, 0)
    orderEnd.report(bySuperAd ? 3 : 2)
    const snapshot = () => PanelOverPhoto.openPanel(() => this.close(true), bySuperAd)
    if (bySuperAd) PanelPhoto.openPanel((ok) => (ok ? this.close() : snapshot()))
    else snapshot()
    return true
  }

  on_click_buttonNormal(): void {
    if (!this.context) return this.on_click_buttonClose()
    const asksForPoints = this.rewardHit !== undefined && this.spriteRewardConfirm.visible !== this.rewardHit
    if (asksForPoints) this.on_click_buttonSuper()
    else this.end(false)
  }

  on_click_buttonSuper(): void {
    if (!this.context) return this.on_click_buttonClose()
    if (this.answer) return
    mgrStatistics.statisCommonEvent(5029, 1)
    mgrAdv.statisVideoClick(ADVERT)
    const noFilm = () => (this.rewardHit = undefined)
    if (mgrAdv.dispatchAdv(ADVERT, null, true)) orderEnd.awaitPoints(() => this.end(true), noFilm)
    else noFilm()
  }

  on_click_buttonRewardBox(): void {
    this.spriteRewardConfirm.visible = !this.spriteRewardConfirm.visible
  }

  on_click_buttonClose(): void {
    if (this.answer) return
    this.answer = 'back'
    this.close()
  }

  override dispose(): void {
    super.dispose()
    if (this.answer === 'end') GameGlobal.sendMsg('CLOSE_ROOM')
  }
}
