/*
 * Stands in for a banner with a strip drawn in code, 200 high and as wide as the canvas, along its
 * lower edge. It closes on a click or on the message `ADV_CLOSE_NATIVE_BANNER`.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'

const HEIGHT = 200

/** In test mode a white strip stands where a banner advert would. */
export class DebugBanner extends PanelBase {
  override resourceName = 'DebugBanner'
  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override bResetRootNode = false

  override create(callback?: (ok: boolean) => void): void {
    // Success is reported at once, before the strip exists, so the callback must not count on
    // finding it.
    callback?.(true)
    const { canvasWidth, canvasHeight } = GameGlobal
    const strip = new Node().size(canvasWidth, HEIGHT).pos(0, canvasHeight - HEIGHT)
    strip.graphics.drawRect(0, 0, canvasWidth, HEIGHT, '#ffffff')
    this.createFromNode(strip)
  }

  override buildUi(): void {
    this.on(NodeEvent.CLICK, this, () => this.close())
    this.registerMsg({ ADV_CLOSE_NATIVE_BANNER: () => this.close() })
  }
}
