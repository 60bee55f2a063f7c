import { cop } from '../../data/config/cop'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'

/** The rules of the video ranking as a picture that the remote configuration names. */
export class PanelVideoRankTipsRemote extends withScene(PanelBase, 'res/ui/PanelVideoRankTipsRemote.json', {
  cc_mask: 'Sprite',
  cc_rankBg: 'Image',
  cc_buttonClose: 'UIButton',
}) {
  override buildUi(): void {
    this.rankBg.skin = cop.get_rank_tip_url
  }

  on_click_buttonClose(): void {
    this.close()
  }
}
