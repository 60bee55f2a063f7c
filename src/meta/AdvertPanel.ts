import type { InstOrBanner } from '../sdk/InstOrBanner'
import { Panel3D } from '../ui/panels/Panel3D'

/** A screen with adverts of its own, which follow its focus. It hears no message once it is disposed. */
export abstract class AdvertPanel extends Panel3D {
  protected adverts: InstOrBanner | undefined

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    this.adverts?.onFocus(focused)
  }

  override dispose(): void {
    this.stopProcMsg()
    this.adverts?.dispose()
    super.dispose()
  }
}
