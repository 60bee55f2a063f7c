import { mgrStatistics } from '../../sdk/mgrStatistics'
import { PanelBase } from '../../ui/panels/PanelBase'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { Node } from '../../engine/2d/Node'

/** What the scene of every poster holds. */
export const PROMO_NODES = {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteBg: 'Image',
  cc_buttonToGo: 'UIButton',
  cc_buttonClose: 'UIButton',
} as const

/** A poster that praises an activity; the picture and its button both lead there. */
export abstract class PromoBase extends PanelBase {
  declare readonly spriteBg: Node
  /** Tells the statistics that it was shown. */
  protected abstract readonly event: number

  protected abstract go(): void

  override buildUi(): void {
    mgrStatistics.statisCommonEvent(this.event)
    UIHelper.addClickEvent(this.spriteBg, () => this.go())
  }

  on_click_buttonToGo(): void {
    this.go()
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
