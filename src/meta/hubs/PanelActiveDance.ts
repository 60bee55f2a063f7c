import { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { withScene } from '../../ui/views/withScene'
import { PROMO_NODES, PromoBase } from './PromoBase'

/** The poster of the ball. */
export class PanelActiveDance extends withScene(PromoBase, 'res/ui/PanelActiveDance.json', PROMO_NODES) {
  protected readonly event = 2514

  protected go(): void {
    mgrJumpPanel.jumpTo(JumpTarget.DANCE_DRAW)
  }
}
