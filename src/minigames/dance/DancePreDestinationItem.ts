import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { buyHint, isHintOpen } from './hints'

/** A page of the book of dances. */
export class DancePreDestinationItem extends withScene(UIView, 'res/prefab/DancePreDestinationItem.json', {
  cc_imageGround: 'Image',
  cc_imageBg: 'Image',
  cc_spriteNeverTest: 'Image',
  cc_stars: 'UIHVLayout',
  cc_buttonShow: 'UIButton',
  cc_buttonAdvShow: 'UIButton',
}) {
  static readonly FILE = 'res/prefab/DancePreDestinationItem.json'

  declare context: { fOnClickShow(danceAnimId: string): void }
  danceId = ''

  constructor(context: DancePreDestinationItem['context']) {
    super(context)
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.playFadein(this.resNode)
  }

  setData(danceId: string, hasFilm: boolean): void {
    const row = db.get_dance_anim_db(danceId)
    if (!row) return
    this.danceId = danceId
    this.callIfLoaded(() => {
      const isOpen = isHintOpen(danceId)
      this.imageGround.skin = row.bgTexture
      this.imageBg.skin = row.iconTexture
      this.imageBg.gray = this.spriteNeverTest.visible = !mgrRole.checkDanceIsTested(danceId)
      UIHelper.setStars(this.stars, row.star, 5)
      this.buttonShow.owner.visible = isOpen
      this.buttonAdvShow.owner.visible = !isOpen && hasFilm
    })
  }

  on_click_buttonShow(): void {
    this.context.fOnClickShow(this.danceId)
  }
  on_click_buttonAdvShow(): void {
    buyHint(this.danceId)
  }
}
