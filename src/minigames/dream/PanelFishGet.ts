import { takeFish } from './FishSprite'
//IMPORTS
/** Tells of a caught goldfish, before it shows what it brings. */
export class PanelFishGet extends withScene(PanelBase, 'res/ui/PanelFishGet.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_fishNode: 'Sprite',
  cc_buttonOk: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  /** The suit's id. */
  declare context: string
  private adverts = new InstOrBanner('enter_fish_get', 'banner_fish_get')
  private fish: Spine | undefined

  override buildUi(): void {
    this.fish = takeFish(this.fishNode)
    mgrSound.playSound('vmrsd_17')
  }

  on_click_buttonOk(): void {
    // One fish, one piece.
    this.buttonOk.interactable = false
    mgrAlert.openPanelLoading('PanelFishShow', this.context, (ok) => {
      if (ok) this.close(true)
      else if (this.callable) this.buttonOk.interactable = true
    })
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    this.adverts.onFocus(focused)
  }

  override dispose(): void {
    this.adverts.dispose()
    if (this.fish) GameGlobal.poolManager.put(this.fish)
    super.dispose()
  }
}
