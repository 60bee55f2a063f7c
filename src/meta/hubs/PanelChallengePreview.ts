import { GameGlobal } from '../../core/GameGlobal'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UITip } from '../../ui/alerts/UITip'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'
import { contestWaits, enterContest, mirrorWaits } from './challenges'

/** The way to both contests: the weekly one of the magic mirror, and the makeup contest. */
export class PanelChallengePreview extends withScene(PanelBase, 'res/ui/PanelChallengePreview.json', {
  cc_mask: 'Sprite',
  cc_buttonSzzFull: 'UIButton',
  cc_spriteSzz: 'Image',
  cc_buttonPvpFull: 'UIButton',
  cc_spritePvp: 'Image',
  cc_buttonClose: 'UIButton',
}) {
  private tips: UITip[] = []

  override buildUi(): void {
    const mirrorTip = new UITip(this.spriteSzz, () => (mirrorWaits() ? 0 : -1))
    this.tips = [mirrorTip, new UITip(this.spritePvp, () => (contestWaits() ? 0 : -1))]
    this.registerMsg({ LOTTERY_SUC: () => mirrorTip.updateTip() })
  }

  on_click_buttonSzzFull(): void {
    mgrAlert.openGameLoading('PanelSzz', undefined, () => {
      this.close()
      GameGlobal.sendMsg('JOIN_SZZ')
    })
  }
  on_click_buttonPvpFull(): void {
    enterContest(() => this.close())
  }
  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    for (const tip of this.tips) tip.dispose()
    super.dispose()
  }
}
