import { InstOrBanner } from '../../sdk/InstOrBanner'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { withScene } from '../../ui/views/withScene'
import { AdvertDialogBase } from '../dialogs/AdvertDialogBase'

/** Tells of the little elf and her coins; its texts stand in the scene. */
export class PanelNotice extends withScene(AdvertDialogBase, 'res/ui/PanelNotice.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_btnOk: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  protected override adverts = new InstOrBanner('enter_sprite_info')

  override buildUi(): void {}

  on_click_btnOk(): void {
    this.close()
  }
}
