import { GameGlobal } from '../../core/GameGlobal'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { withScene } from '../../ui/views/withScene'
import { PROMO_NODES, PromoBase } from './PromoBase'

/** The poster of the destiny test. */
export class PanelActiveTest extends withScene(PromoBase, 'res/ui/PanelActiveTest.json', PROMO_NODES) {
  protected readonly event = 2512

  protected go(): void {
    mgrAlert.openPanelLoading('PanelRoleTest', undefined, (ok) => ok && GameGlobal.sendMsg('ADVERTISING_JUMP_FINISH'))
    this.close()
  }
}
