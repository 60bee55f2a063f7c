import { Logger } from '../../core/Logger'
import { db } from '../../data/config/db'
import { PartJumpChecker } from '../../data/outfits/PartJumpChecker'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { WidgetNativeAdv } from '../platform/WidgetNativeAdv'
import { AdvertDialogBase } from './AdvertDialogBase'
import { partSource, type PartSource } from './partSources'

/** The card's height and the place of its buttons when an advert stands in it. */
const WITH_ADVERT = { height: 550, buttonsY: 110 }

/** The card of one outfit part; for a part that the player lacks it leads to where it can be had. */
export class PanelPartInfo extends withScene(AdvertDialogBase, 'res/ui/PanelPartInfo.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_bgImage: 'Image',
  cc_icon: 'Image',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_stars: 'UIHVLayout',
  cc_buttonClose: 'UIButton',
  cc_advNode: 'Sprite',
  cc_btnNode: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_buttonGet: 'UIButton',
  cc_getLabel: 'Label',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  declare context: { partId: string }
  protected override adverts = new InstOrBanner('enter_part_info', 'banner_part_info')
  private nativeAdvert: WidgetNativeAdv | undefined
  private source: PartSource | undefined

  override buildUi(): void {
    const partId = this.context?.partId
    const row = partId ? db.get_item_db(partId) : undefined
    if (!row) {
      Logger.error('PanelPartInfo: no part to show', partId)
      this.close(true)
      return
    }
    this.icon.skin = row.icon
    UIHelper.loadTagIconWithPart(partId, this.tag1, this.tag2)
    UIHelper.setStars(this.stars, row.quality ?? 0, 5)
    const isOwned = DataManagerHub.mItem.isOwned(partId)
    this.showSource(isOwned ? undefined : partSource(PartJumpChecker.getPartJumpType(partId)))
    this.nativeAdvert = new WidgetNativeAdv('emb_part_info', this.advNode, () => {
      this.bgImage.height = WITH_ADVERT.height
      this.btnNode.y = WITH_ADVERT.buttonsY
    })
    this.registerMsg({
      JOIN_LEVEL: () => this.close(),
      // She comes back with it from where the card has led her.
      GET_NEW_PART: (newPart) => newPart === partId && this.showSource(),
    })
    this.holdMoreGames()
  }

  /** None for a part that she has. */
  private showSource(source?: PartSource): void {
    this.source = source
    this.buttonOk.owner.visible = !source
    this.buttonGet.owner.visible = !!source
    this.getLabel.text = source?.label() ?? ''
  }

  on_click_buttonGet(): void {
    this.source?.go()
  }
  on_click_buttonOk(): void {
    this.close()
  }
  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.nativeAdvert?.dispose()
    super.dispose()
  }
}
