import { PanelPanelLoading } from './PanelPanelLoading'

/** The spinner while somebody else loads; it goes with the next load that ends. */
export class PanelWait extends PanelPanelLoading {
  override resourceName = 'PanelWait'
  private leaving = false

  override buildUi(): void {
    this.registerMsg({ RES_LOAD_END: () => this.leave() })
  }

  private leave(): void {
    if (this.leaving) return
    this.leaving = true
    this.fadeOut()
  }

  /** The next one to wait takes the present spinner over, which may be on its way out. */
  override setContext(context: undefined): void {
    super.setContext(context)
    if (this.leaving && this.callable) this.comeBack()
    this.leaving = false
  }
}
