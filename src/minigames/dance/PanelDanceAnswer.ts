import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { AdvertDialogBase } from '../../meta/dialogs/AdvertDialogBase'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

const PAINTS = { count: 7, first: 24, pitch: 48 }

/** Shows where on the board a dance is drawn; any colour will do. */
export class PanelDanceAnswer extends withScene(AdvertDialogBase, 'res/ui/PanelDanceAnswer.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_labelHint: 'Label',
  cc_nodeGou: 'Image',
  cc_nodeCells: 'Sprite',
  cc_nodeTips: 'Sprite',
  cc_buttonSure: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  declare context: { danceAnimId: string; fOnJump?: () => void }
  protected override adverts = new InstOrBanner('', 'banner_dance_answer')

  override buildUi(): void {
    const row = db.get_dance_anim_db(this.context.danceAnimId)
    if (!row) return
    this.labelHint.text = mgrI18n.getText(row.tlite)
    this.nodeCells.children[row.tipPos - 1]?.addChild(this.nodeTips).pos(0, 0)
    UIHelper.playBreathe(this.nodeTips)
    this.nodeGou.x = PAINTS.first + PAINTS.pitch * MathUtil.random(0, PAINTS.count - 1)
  }

  on_click_buttonSure(): void {
    this.close(true)
    this.context.fOnJump?.()
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
