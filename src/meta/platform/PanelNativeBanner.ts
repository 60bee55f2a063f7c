import { Timer } from '../../core/Timer'
import type { AdvUserData, NativeAdvert } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { NativeAdvertContent } from './NativeAdvertContent'
import { withScene } from '../../ui/views/withScene'

/** An advert along the bottom edge. It opens with its request and shows when the content comes. */
export class PanelNativeBanner extends withScene(PanelBase, 'res/ui/PanelNativeBanner.json', {
  cc_buttonBg: 'UIButton',
  cc_title: 'Label',
  cc_desc: 'Label',
  cc_icon: 'Image',
  cc_textBtn: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  declare context: { userData: AdvUserData }
  private content: NativeAdvertContent | undefined

  private get userData(): AdvUserData {
    return this.context.userData
  }

  override buildUi(): void {
    console.log('打开原生baner...')
    const { icon, title, desc } = this
    this.content = new NativeAdvertContent('PanelNativeBanner', { icon, title, desc, buttonText: this.textBtn })
    this.buttonBg.owner.visible = false
    this.registerMsg({
      NATIVE_ADV_LOADED: (advert: NativeAdvert) => this.onLoaded(advert),
      ADV_CLICK_SUC: ({ advName }: AdvUserData) => {
        if (advName === this.userData.advName) Timer.callLaterFrame(1, () => this.closeBanner(false), this)
      },
      ADV_CLOSE_NATIVE_BANNER: () => this.closePanelOnly(),
    })
    const waiting = mgrAdv.getNativeAdvert(this.userData.advName)
    if (waiting) this.onLoaded(waiting)
  }

  private onLoaded({ nativeData, userData }: NativeAdvert): void {
    if (userData.advName !== this.userData.advName) return
    this.context.userData = userData
    this.buttonBg.owner.visible = true
    this.content!.fill(nativeData)
  }

  /** The platform hears whether the player has closed it. */
  closeBanner(byUser: boolean): void {
    const { advName } = this.userData
    this.stopProcMsg()
    this.close(true)
    mgrAdv.closeAdv(advName)
    mgrAdv.closeNativeAdv(advName, byUser)
  }

  closePanelOnly(): void {
    const { advName } = this.userData
    this.close(true)
    mgrAdv.closeNativeAdv(advName, false)
  }

  on_click_buttonBg(): void {
    if (this.content?.isFilled) mgrAdv.onNativeAdvClick(this.userData.advName, this.userData)
  }
  on_click_buttonClose(): void {
    this.closeBanner(true)
  }
}
