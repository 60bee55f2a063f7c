import { InstOrBanner } from '../../sdk/InstOrBanner'
import type { PanelBase } from './PanelBase'

type Class<Instance> = abstract new (...args: any[]) => Instance

/** The base of a panel with an interstitial and a banner; they follow its focus and end with it, as its messages do. */
export function withAdverts<Base extends Class<PanelBase>>(base: Base, interstitial: string, banner = ''): Base {
  abstract class WithAdverts extends base {
    private ownAdverts = new InstOrBanner(interstitial, banner)

    override onFocus(focused: boolean): void {
      super.onFocus(focused)
      this.ownAdverts.onFocus(focused)
    }

    override dispose(): void {
      this.stopProcMsg()
      this.ownAdverts.dispose()
      super.dispose()
    }
  }
  return WithAdverts
}
