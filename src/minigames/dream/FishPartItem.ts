/*
 * A list cell that shows one piece of a suit with its icon, its stars and a mark if the player
 * owns it. It creates its own nodes on construction, so a list needs only to make it and call
 * setData, again for each reuse.
 */
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { Image } from '../../engine/2d/Image'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'

/** A piece of the suit that is fished for. */
export class FishPartItem extends withScene(UIView, 'res/prefab/FishPartItem.json', {
  cc_icon: 'Image',
  cc_stars: 'UIHVLayout',
  cc_getted: 'Image',
}) {
  static readonly FILE = 'res/prefab/FishPartItem.json'

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.playFadein(this.resNode)
  }

  setData(partId: string): void {
    this.callIfLoaded(() => {
      // An unknown id gives no icon and quality 1, hence the frame cell-1.png and one star of
      // five.
      const { icon, quality = 1 } = db.get_item_db(partId) ?? {}
      const cell = this.resNode as Image
      cell.skin = `res/ui/kit/cell-${quality}.png`
      this.icon.skin = icon
      UIHelper.setStars(this.stars, quality, 5)
      this.getted.visible = DataManagerHub.mItem.isOwned(partId)
    })
  }
}
