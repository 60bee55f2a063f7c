import { mgrSdk } from '../../sdk/mgrSdk'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'

/** Asks the player to put the game on the home screen. */
export class PanelInstall extends withScene(PanelBase, 'res/ui/PanelInstall.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true

  override buildUi(): void {
    this.registerMsg({ SDK_INSTALL_SHORTCUT_SUC: () => this.close() })
  }

  on_click_buttonOk(): void {
    mgrSdk.installShortcut()
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
