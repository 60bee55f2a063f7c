import { COMMON } from '../../core/texts/common'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { withScene } from '../../ui/views/withScene'
import { AdvertDialogBase } from './AdvertDialogBase'

/** The dialog only asks: its callbacks take the diamonds and play the film. */
export interface AdvCostContext {
  title?: string | undefined
  desc?: string | undefined
  costText?: string | undefined
  advText?: string | undefined
  fOnClickCost?: (() => void) | undefined
  fOnClickAdv?: (() => void) | undefined
}

/** Lets the player choose between paying diamonds and watching a film. */
export class PanelAdvCostDialog extends withScene(AdvertDialogBase, 'res/ui/PanelAdvCostDialog.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_titleLabel: 'Label',
  cc_descLabel: 'Label',
  cc_buttonClose: 'UIButton',
  cc_buttonCost: 'UIButton',
  cc_costCount: 'Label',
  cc_costLabel: 'Label',
  cc_buttonAdv: 'UIButton',
  cc_advLabel: 'Label',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  declare context: AdvCostContext | undefined

  override buildUi(): void {
    const { title, desc, advText, costText } = this.context ?? {}
    this.say(this.titleLabel, title, COMMON.offer)
    this.descLabel.text = desc ?? ''
    this.say(this.advLabel, advText, COMMON.ok)
    this.say(this.costLabel, costText, COMMON.cancel)
  }

  on_click_buttonCost(): void {
    this.answer(this.context?.fOnClickCost)
  }
  on_click_buttonAdv(): void {
    this.answer(this.context?.fOnClickAdv)
  }
  on_click_buttonClose(): void {
    this.answer()
  }
}
