import { PanelBase } from './PanelBase'
import { withScene } from '../views/withScene'

/** An empty panel to begin a new one with. */
export class Temp extends withScene(PanelBase, 'res/ui/Temp.json', {
  cc_topNode: 'Sprite',
  cc_bottomNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
}) {
  override buildUi(): void {}
}
