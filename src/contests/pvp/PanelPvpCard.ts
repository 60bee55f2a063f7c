/*
 * Shows the player's name and takes her registration. The join button closes the card, registers
 * her through mgrPvp and then loads the hub; the close button leaves without registering.
 */
import { mgrRank } from '../../data/activities/mgrRank'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'
import { mgrPvp } from './mgrPvp'
import { InstOrBanner } from '../../sdk/InstOrBanner'

/** The card on which she registers for the makeup contest, once. */
export class PanelPvpCard extends withScene(PanelBase, 'res/ui/PanelPvpCard.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_roleName: 'Label',
  cc_buttonJoin: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('', 'banner_pvp_card')
  protected override openAndCloseAnimEnabled = true

  override buildUi(): void {
    this.roleName.text = mgrRank.playerName
  }

  on_click_buttonJoin(): void {
    this.close()
    // Comes before the hub is opened, because PanelPvp reads its state from mgrPvp while it is
    // being built.
    mgrPvp.join()
    mgrAlert.openGameLoading('PanelPvp')
    mgrStatistics.statisCommonEvent(6002)
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
