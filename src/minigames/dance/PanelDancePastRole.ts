/*
 * Shows how far the player has come towards the dancer and offers the hint for her dance, either
 * directly or for a film. The film's end comes back as the message ADV_SHOW_SUC; takeHint records
 * and shows the hint if the film was meant for it, and only then are the buttons chosen anew.
 */
import { buyHint, HINT_ADVERT, isHintOpen, showHint, takeHint } from './hints'
import { mgrRole } from '../../data/role/mgrRole'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'
import { DANCER } from './danceRules'

const SHINE = '199'

/** How often the peacock has been danced for Halcyria, and where to learn it. */
export class PanelDancePastRole extends withScene(Panel3D, 'res/ui/PanelDancePastRole.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteDanceIcon: 'Image',
  cc_barMask: 'UIBarMask',
  cc_labelProgress: 'Label',
  cc_buttonOk: 'UIButton',
  cc_buttonAdv: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  protected override adverts = new InstOrBanner('', 'banner_dance_past_role')

  override buildUi(): void {
    // Capped, since the dance can be repeated beyond the goal: 2 dances show 2/3, and 5 show 3/3
    // with a full bar.
    const count = Math.min(mgrRole.getRecordDanceCount(DANCER.dance), DANCER.times)
    this.barMask.progress = count / DANCER.times
    this.labelProgress.text = `${count}/${DANCER.times}`
    const shine = this.addEffect(SHINE)
    shine.followTarget(this.spriteDanceIcon, this.cameraEffect, -6, -5)
    shine.play()
    this.showButtons(mgrAdv.checkActive(HINT_ADVERT))
    if (this.buttonAdv.owner.visible) mgrAdv.statisVideoShow(HINT_ADVERT)
    this.registerMsg({ ADV_SHOW_SUC: (advert) => takeHint(advert, this) && this.showButtons(false) })
  }

  /**
   * An open hint wins over the film. After a film the argument may be false, because the hint is
   * recorded by then; a closed hint without a film leaves both buttons hidden.
   */
  private showButtons(hasFilm: boolean): void {
    const isOpen = isHintOpen(DANCER.dance)
    this.buttonOk.owner.visible = isOpen
    this.buttonAdv.owner.visible = !isOpen && hasFilm
  }

  on_click_buttonOk(): void {
    showHint(DANCER.dance, this)
  }
  on_click_buttonAdv(): void {
    buyHint(DANCER.dance)
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
