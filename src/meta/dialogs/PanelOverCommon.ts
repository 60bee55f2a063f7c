import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import { db } from '../../data/config/db'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { mgrRole } from '../../data/role/mgrRole'
import { above } from '../../room/above'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { AdvertDialogBase } from './AdvertDialogBase'
import { withScene } from '../../ui/views/withScene'

export interface OverCommonContext {
  score: number
  /** Mood that the doll has gained already. */
  xinQing: number
}

const CHEERED_FROM = 100

/** The end of a small game: the score, a word of praise, and the mood that it gave her. */
export class PanelOverCommon extends withScene(AdvertDialogBase, 'res/ui/PanelOverCommon.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteRole: 'Image',
  cc_titleLabel: 'Label',
  cc_myScore: 'Label',
  cc_descLabel: 'Label',
  cc_buttonOk: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  declare context: OverCommonContext
  protected override adverts = new InstOrBanner('enter_over_common', 'banner_over_common')

  override buildUi(): void {
    const { score, xinQing } = this.context
    const roleId = db.get_role_contract_db(mgrRole.contractIndex ?? 0)?.roleId
    this.spriteRole.skin = roleId && db.get_role_db(roleId)?.head
    this.myScore.text = '0'
    TweenUtil.tween(this.myScore)
      .then(TweenUtil.numberTo(1, 0, score))
      .start()
    this.titleLabel.text = mgrI18n.getText(`game_cnf4.${mgrOutside.getGameAwardCount(score) + 1}`)
    this.descLabel.text = format(mgrI18n.getText('panelOverCommon.3'), xinQing)!
    if (score >= CHEERED_FROM) mgrSound.playSound('vmrsd_20')
  }

  on_click_buttonOk(): void {
    this.answer(() => above.guide.sendMsgKey('SKINCARE_OVER'))
  }
  on_click_buttonClose(): void {
    this.on_click_buttonOk()
  }

  override dispose(): void {
    super.dispose()
    above.guide.sendMsgKey('COMM_OVER_CLOSE')
  }
}
