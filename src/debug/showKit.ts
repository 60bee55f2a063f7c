import { frame } from '../engine/frame'
import { mgrPanel } from '../ui/panels/mgrPanel'
import { PanelBase } from '../ui/panels/PanelBase'
import { PanelLayer } from '../ui/panels/PanelLayer'
import { PanelStyle } from '../ui/panels/PanelStyle'

/** All that screens are composed of, on one page. */
class PanelKit extends PanelBase {
  override resourceName = 'res/ui/PanelKit.json'
  override panelLayer: PanelLayer = PanelLayer.TOP
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  override buildUi(): void {}
}

/** Lays the kit over the game as soon as panels can be opened. */
export function showKit(): void {
  const stop = frame.add('end', () => {
    if (!mgrPanel.isLoaded) return
    stop()
    mgrPanel.openPanel(PanelKit)
  })
}
