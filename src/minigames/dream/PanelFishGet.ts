/*
 * A dialog that shows a swimming goldfish with a sound and leads on to PanelFishShow for the same
 * suit. It grants and charges nothing itself.
 */
import { takeFish } from './FishSprite'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { SoundId } from '../../data/ids/SoundId'
import { AdvertDialogBase } from '../../meta/dialogs/AdvertDialogBase'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Spine } from '../../ui/effects/Spine'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { withScene } from '../../ui/views/withScene'

/** Tells of a caught goldfish, before it shows what it brings. */
export class PanelFishGet extends withScene(AdvertDialogBase, 'res/ui/PanelFishGet.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_fishNode: 'Sprite',
  cc_buttonOk: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  /** The suit's id. */
  declare context: string
  protected override adverts = new InstOrBanner('enter_fish_get', 'banner_fish_get')
  private fish: Spine | undefined

  override buildUi(): void {
    this.fish = takeFish(this.fishNode)
    this.holdMoreGames()
    mgrSound.playSound(SoundId.LEVEL_WON)
  }

  on_click_buttonOk(): void {
    // One fish, one piece.
    this.buttonOk.interactable = false
    // The dialog stays until the next panel reports success. If that fails and this one is still
    // in use, the button works again, so the catch is not lost.
    mgrAlert.openPanelLoading('PanelFishShow', this.context, (ok) => {
      if (ok) this.close(true)
      else if (this.callable) this.buttonOk.interactable = true
    })
  }

  override dispose(): void {
    // takeFish leaves the return to its caller. There is no fish if the panel is disposed of
    // before buildUi.
    if (this.fish) GameGlobal.poolManager.put(this.fish)
    super.dispose()
  }
}
