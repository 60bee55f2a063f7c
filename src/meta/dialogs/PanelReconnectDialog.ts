import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { AdvertDialogBase } from './AdvertDialogBase'
import { withScene } from '../../ui/views/withScene'

/** Asks the player to look at the network; its texts stand in the scene. */
export class PanelReconnectDialog extends withScene(AdvertDialogBase, 'res/ui/PanelReconnectDialog.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonYes: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.TOP
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override waitsForPictures = false
  declare context: { clickCallback?: () => void } | undefined

  override buildUi(): void {}

  on_click_buttonYes(): void {
    this.answer(this.context?.clickCallback)
  }
}
