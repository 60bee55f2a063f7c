/*
 * Turns touches on the panel into a press followed by drags, and offers a pen to draw with.
 * Subclasses fill in the two handlers, and one that overrides `buildUi` must call this one too, or
 * it hears no touches.
 */
import { Node, type Point } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { DebugBase } from '../kit/DebugBase'

/** A panel that draws where a finger drags. */
export abstract class SketchPanel extends DebugBase {
  override panelLayer: PanelLayer = PanelLayer.UI
  override panelStyle: PanelStyle = PanelStyle.DIALOG
  protected override closeSize = 50
  /**
   * A node of its own, made before any field of a subclass, so nodes that those fields add to
   * `touchNode` lie above the drawing.
   */
  protected readonly pen = this.touchNode.addChild(new Node()).graphics

  protected abstract onPress(point: Point): void
  protected abstract onDrag(point: Point): void

  override buildUi(): void {
    let pressed = false
    UIHelper.registerTouchEvent(
      this.touchNode,
      () => {
        pressed = true
        this.onPress(stage.mousePoint)
      },
      () => pressed && this.onDrag(stage.mousePoint),
      () => (pressed = false),
    )
  }
}
