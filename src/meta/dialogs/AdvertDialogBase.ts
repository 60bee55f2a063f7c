import type { Label } from '../../engine/2d/Label'
import type { InstOrBanner } from '../../sdk/InstOrBanner'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'

/** A small dialog: opens and closes with its animation, and passes its focus to the adverts that it owns. */
export abstract class AdvertDialogBase extends PanelBase {
  override panelLayer: PanelLayer = PanelLayer.DIALOG
  protected override openAndCloseAnimEnabled = true
  protected adverts: InstOrBanner | undefined
  declare titleLabel: Label
  declare descLabel: Label

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    this.adverts?.onFocus(focused)
  }

  /** The answer runs while the dialog fades: one that opens the next dialog leaves no gap. */
  protected answer(callback: (() => void) | undefined): void {
    this.close()
    callback?.()
  }

  override dispose(): void {
    this.adverts?.dispose()
    super.dispose()
  }
}
