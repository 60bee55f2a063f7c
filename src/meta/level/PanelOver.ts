import { GameGlobal } from '../../core/GameGlobal'
import { Msg } from '../../data/ids/Msg'
import { PanelPhoto } from '../../room/photo/PanelPhoto'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { PanelOverPhoto } from './PanelOverPhoto'
import { withScene } from '../../ui/views/withScene'

const ADVERT = 'weituo_add_score'

/** Asks how an order shall end: with one photo, or for a film with ten points more and a photo shoot. */
export class PanelOver extends withScene(Panel3D, 'res/ui/PanelOver.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonNormal: 'UIButton',
  cc_buttonSuper: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  /** `fOnClick` judges the outfit and takes the ticket. */
  declare context: { fOnClick(bySuperAd?: boolean): void } | undefined

  /** Only the first answer counts. */
  private answer: 'end' | 'back' | undefined

  override buildUi(): void {
    this.buttonNormal.zoomScale = this.buttonSuper.zoomScale = 1.05
    if (!mgrAdv.getActive(ADVERT)) {
      this.buttonSuper.owner.visible = false
      this.buttonNormal.owner.x = this.bg!.width / 2
      return
    }
    mgrAdv.statisVideoShow(ADVERT)
    this.registerMsg({ [Msg.ADV_SHOW_SUC]: ({ advName }: AdvUserData) => advName === ADVERT && this.end(true) })
    this.startProcMsg()
  }

  private end(bySuperAd: boolean): void {
    if (this.answer) return
    this.answer = 'end'
    this.context?.fOnClick(bySuperAd)
    const snapshot = () => PanelOverPhoto.openPanel(() => this.close(true), bySuperAd)
    if (bySuperAd) PanelPhoto.openPanel((ok) => (ok ? this.close() : snapshot()))
    else snapshot()
  }

  on_click_buttonNormal(): void {
    this.end(false)
  }

  on_click_buttonSuper(): void {
    if (this.answer) return
    mgrAdv.statisVideoClick(ADVERT)
    mgrAdv.dispatchAdv(ADVERT, null, true)
  }

  on_click_buttonClose(): void {
    if (this.answer) return
    this.answer = 'back'
    this.close()
  }

  override dispose(): void {
    this.stopProcMsg()
    super.dispose()
    if (this.answer === 'end') GameGlobal.sendMsg('CLOSE_ROOM')
  }
}
