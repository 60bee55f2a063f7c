import { PanelLayer } from '../ui/PanelLayer'
import { PanelStyle } from '../ui/PanelStyle'
import { AdvertDialogBase } from './AdvertDialogBase'

/** Asks the player to look at the network; its texts stand in the scene. */
export class PanelReconnectDialog extends AdvertDialogBase {
  override resourceName = 'res/ui/PanelReconnectDialog.json'
  override panelLayer: PanelLayer = PanelLayer.TOP
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override _exportNodeInfo = {
    cc_mask: 'Sprite',
    cc_bg: 'Sprite',
    cc_buttonYes: 'UIButton',
  }
  declare context: { clickCallback?: () => void } | undefined

  override buildUi(): void {}

  on_click_buttonYes(): void {
    this.answer(this.context?.clickCallback)
  }
}
