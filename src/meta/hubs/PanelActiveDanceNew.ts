import { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { withScene } from '../../ui/views/withScene'
import { PROMO_NODES, PromoBase } from './PromoBase'

/** The poster of the ball's crystal shoe. */
export class PanelActiveDanceNew extends withScene(PromoBase, 'res/ui/PanelActiveDanceNew.json', PROMO_NODES) {
  protected readonly event = 2516

  protected go(): void {
    mgrJumpPanel.jumpTo(JumpTarget.DANCE_DRAW)
  }
}
