import { NodeEvent } from '../../engine/2d/NodeEvent'
import { Timer } from '../../core/Timer'
import { cop } from '../../data/config/cop'
import type { AdvUserData, NativeAdvert } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { NativeAdvertContent } from './NativeAdvertContent'
import { withScene } from '../../ui/views/withScene'

/** What besides the button counts as a tap on the advert; the remote configuration chooses. */
const ClickMode = { BIG_AREA: 2, MASK: 3, SMALL_AREA: 4 } as const

/** An advert over the whole screen whose content the game lays out itself. */
export class PanelNativeAdv extends withScene(PanelBase, 'res/ui/PanelNativeAdv.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonPnlBig: 'UIButton',
  cc_buttonPnlSmall: 'UIButton',
  cc_title: 'Label',
  cc_desc: 'Label',
  cc_icon: 'Image',
  cc_buttonClick: 'UIButton',
  cc_textBtn: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  declare context: NativeAdvert
  private content: NativeAdvertContent | undefined

  private get userData(): AdvUserData {
    return this.context.userData
  }

  override buildUi(): void {
    console.log('打开原生广告...')
    const { icon, title, desc } = this
    this.content = new NativeAdvertContent('PanelNativeAdv', { icon, title, desc, buttonText: this.textBtn })
    const mode = cop.native_insert_mode
    this.buttonPnlBig.owner.visible = mode === ClickMode.BIG_AREA
    this.buttonPnlSmall.owner.visible = mode === ClickMode.SMALL_AREA
    if (mode === ClickMode.MASK) this.mask.on(NodeEvent.CLICK, this, this.on_click_buttonClick)
    this.content.fill(this.context.nativeData)
    this.registerMsg({
      NATIVE_ADV_LOADED: (advert: NativeAdvert) => this.onLoaded(advert),
      ADV_CLICK_SUC: ({ advName }: AdvUserData) => {
        if (advName === this.userData.advName) Timer.callLaterFrame(1, () => this.close(), this)
      },
    })
  }

  /** A second advert comes to the panel that is open. */
  override setContext(context: NativeAdvert): void {
    super.setContext(context)
    this.content?.fill(context.nativeData)
  }

  private onLoaded(advert: NativeAdvert): void {
    if (advert.userData.advName !== this.userData.advName) return
    this.setContext(advert)
    this.show()
  }

  on_click_buttonPnlBig(): void {
    this.on_click_buttonClick()
  }
  on_click_buttonPnlSmall(): void {
    this.on_click_buttonClick()
  }
  on_click_buttonClick(): void {
    if (this.content?.isFilled) mgrAdv.onNativeAdvClick(this.userData.advName, this.userData)
  }
  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    super.dispose()
    mgrAdv.closeAdv(this.userData.advName)
  }
}
