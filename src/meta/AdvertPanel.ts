import { Panel3D } from '../ui/panels/Panel3D'

/** A screen with adverts of its own, which follow its focus. It hears no message once it is disposed. */
export abstract class AdvertPanel extends Panel3D {
  override dispose(): void {
    this.stopProcMsg()
    super.dispose()
  }
}
