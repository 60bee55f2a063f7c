import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'

/** Tells her that her outfit has entered the magic mirror's contest. */
export class PanelJoinSuc extends withScene(PanelBase, 'res/ui/PanelJoinSuc.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true

  override buildUi(): void {
    this.registerMsg({ SDK_SHARE_SUC: () => this.close(), SDK_VIDEO_SHARE_SUC: () => this.close() })
  }

  on_click_buttonOk(): void {
    this.close()
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
