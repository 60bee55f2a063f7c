import { JumpTarget } from '../../data/ids/JumpTarget'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { withScene } from '../../ui/views/withScene'
import { PROMO_NODES, PromoBase } from './PromoBase'

/** The poster of the partner test and its nail salon. */
export class PanelActiveCpTestPreview extends withScene(
  PromoBase,
  'res/ui/PanelActiveCpTestPreview.json',
  PROMO_NODES,
) {
  protected readonly event = 2517

  protected go(): void {
    mgrJumpPanel.jumpTo(JumpTarget.CP_TEST)
  }
}
