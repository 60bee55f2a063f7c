import type { Image } from '../../engine/2d/Image'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'

/** Where the game's picture stands on the drawing of each channel. */
const PLACES: Record<string, number[]> = { weixin: [4, 5, 6], baidu: [], toutiao: [2, 3], douyin: [1] }

/** Shows how to find the game again in the app around it. */
export class PanelFind extends withScene(PanelBase, 'res/ui/PanelFind.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteIcon1: 'Image',
  cc_spriteIcon2: 'Image',
  cc_spriteIcon3: 'Image',
  cc_spriteIcon4: 'Image',
  cc_spriteIcon5: 'Image',
  cc_spriteIcon6: 'Image',
  cc_otherSprite: 'Image',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  protected override adverts = new InstOrBanner('', 'banner_find')

  override buildUi(): void {
    const places = PLACES[mgrSdk.h5_channel]
    const icons = this as unknown as Record<string, Image>
    for (const place of [1, 2, 3, 4, 5, 6]) {
      const icon = icons[`spriteIcon${place}`]!
      icon.visible = places?.includes(place) ?? false
      if (mgrSdk.findmeImageUrl) icon.skin = mgrSdk.findmeImageUrl
    }
    if (places) this.otherSprite.skin = `res/ui/pnl_chn/${mgrSdk.h5_channel}.png`
    else this.close(true)
  }

  on_click_buttonClose(): void {
    this.close()
  }
}
