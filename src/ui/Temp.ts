import type { Node } from '../engine/2d/Node'
import { PanelBase } from './PanelBase'

/** An empty panel to begin a new one with. */
export class Temp extends PanelBase {
  override resourceName = 'res/ui/Temp.json'
  protected override _exportNodeInfo = { cc_topNode: 'Sprite', cc_bottomNode: 'Sprite', cc_topLeftNode: 'Sprite' }
  declare topNode: Node
  declare bottomNode: Node
  declare topLeftNode: Node

  override buildUi(): void {}
}
