import { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { withScene } from '../../ui/views/withScene'
import { PROMO_NODES, PromoBase } from './PromoBase'

/** The poster of the class room. */
export class PanelActiveClass extends withScene(PromoBase, 'res/ui/PanelActiveClass.json', PROMO_NODES) {
  protected override openAndCloseAnimEnabled = true
  protected readonly event = 2513

  protected go(): void {
    mgrJumpPanel.jumpTo(JumpTarget.CLASS_ROOM)
  }
}
