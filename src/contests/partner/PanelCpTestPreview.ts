import { mgrRole } from '../../data/role/mgrRole'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

const PETALS = '192'

/** The hub of the partner test; so far it leads to the nail shop alone. */
export class PanelCpTestPreview extends withScene(Panel3D, 'res/ui/PanelCpTestPreview.json', {
  cc_spriteManicure: 'Image',
  cc_buttonGo: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** The nail shop is being opened. */
  private bOpenManicure = false

  override buildUi(): void {
    UIHelper.addClickEvent(this.spriteManicure, () => this.on_click_buttonGo())
    this.addEffect(PETALS).play()
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    if (focused) this.show()
  }

  on_click_buttonGo(): void {
    if (this.bOpenManicure) return
    this.bOpenManicure = true
    const fOnOpend = () => {
      this.bOpenManicure = false
      // The shop fills the screen, but hides nothing by its style.
      this.hide()
    }
    mgrAlert.openPanelLoading('PanelManicurePreview', { fOnOpend }, (ok) => (this.bOpenManicure = ok))
  }

  on_click_buttonClose(): void {
    this.close()
    mgrRole.tryEnterMain()
  }
}
