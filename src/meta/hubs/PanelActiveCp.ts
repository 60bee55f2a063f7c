import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { withScene } from '../../ui/views/withScene'
import { PROMO_NODES, PromoBase } from './PromoBase'

/** The poster of the partner test. */
export class PanelActiveCp extends withScene(PromoBase, 'res/ui/PanelActiveCp.json', PROMO_NODES) {
  protected readonly event = 2515

  protected go(): void {
    mgrAlert.openPanelLoading('PanelCpTestPreview')
    this.close()
  }
}
