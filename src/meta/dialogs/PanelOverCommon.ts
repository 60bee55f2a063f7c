import { Label } from '../../engine/2d/Label'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import { db } from '../../data/config/db'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { mgrRank } from '../../data/activities/mgrRank'
import type { Debt } from '../../data/progress/owed'
import { mgrRole } from '../../data/role/mgrRole'
import { SoundId } from '../../data/ids/SoundId'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'
import { mgrGuide } from '../guide/mgrGuide'
import { WidgetNativeAdv } from '../platform/WidgetNativeAdv'
import { AdvertDialogBase } from './AdvertDialogBase'
import { madeUpRanking } from './madeUpRanking'
import { CatMoment, PanelCatDialog } from './PanelCatDialog'

export interface OverCommonContext {
  score: number
  /** The game's rewards; the result puts them into the bag, however it is left. */
  items?: Debt | undefined
  /** Mood that the doll has gained already; it is told in place of the ranking. */
  xinQing?: number | undefined
}

const CHEERED_FROM = 100
/** Pixels from one rival to the next. */
const ROW = 40

/** The end of a small game: the score, a word of praise, and either the mood that it gave her or a ranking. */
export class PanelOverCommon extends withScene(AdvertDialogBase, 'res/ui/PanelOverCommon.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteRole: 'Image',
  cc_titleLabel: 'Label',
  cc_myScore: 'Label',
  cc_moodNode: 'Sprite',
  cc_descLabel: 'Label',
  cc_rankNode: 'Sprite',
  cc_myRank: 'Label',
  cc_templateName: 'Label',
  cc_templateScore: 'Label',
  cc_advNode: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelLayer: PanelLayer = PanelLayer.UI
  declare context: OverCommonContext | undefined
  protected override adverts = new InstOrBanner('enter_over_common', 'banner_over_common')
  private nativeAdvert: WidgetNativeAdv | undefined
  private rewards: Debt | undefined

  override buildUi(): void {
    const { score, xinQing, items } = this.context ?? { score: 100 }
    this.rewards = items
    const roleId = db.get_role_contract_db(mgrRole.contractIndex ?? 0)?.roleId
    this.spriteRole.skin = roleId && db.get_role_db(roleId)?.head
    this.myScore.text = '0'
    TweenUtil.tween(this.myScore)
      .then(TweenUtil.numberTo(1, 0, score))
      .start()
    this.titleLabel.text = mgrI18n.getText(`game_cnf4.${mgrOutside.getGameAwardCount(score) + 1}`)
    this.moodNode.visible = this.tellsMood
    this.rankNode.visible = !this.tellsMood
    if (this.tellsMood) this.descLabel.text = format(mgrI18n.getText('panelOverCommon.3'), xinQing)!
    else this.showRanking(score)
    this.nativeAdvert = new WidgetNativeAdv('emb_over_common', this.advNode)
    const accept = () => this.on_click_buttonOk()
    this.registerMsg({ SDK_SHARE_SUC: accept, SDK_VIDEO_SHARE_SUC: accept })
    if (score >= CHEERED_FROM) mgrSound.playSound(SoundId.HIGH_SCORE)
  }

  private get tellsMood(): boolean {
    return this.context?.xinQing !== undefined
  }

  private showRanking(score: number): void {
    const { place, rivals } = madeUpRanking(score)
    this.myRank.text = `${mgrI18n.getText('panelOverCommon.1')} ${place}`
    rivals.forEach((points, row) => {
      addRow(this.templateName, row, mgrRank.getRandomName())
      addRow(this.templateScore, row, `${mgrI18n.getText('panelOverCommon.2')} ${points}`)
    })
  }

  on_click_buttonOk(): void {
    this.answer(() => {
      if (this.tellsMood) mgrGuide.sendMsgKey('SKINCARE_OVER')
      if (!this.rewards?.pay()) return
      mgrAlert.alertItems([...this.rewards.items])
      this.stayDark()
    })
  }
  on_click_buttonClose(): void {
    this.on_click_buttonOk()
  }

  override dispose(): void {
    this.rewards?.pay()
    this.nativeAdvert?.dispose()
    super.dispose()
    mgrGuide.sendMsgKey('COMM_OVER_CLOSE')
    if (this.tellsMood) PanelCatDialog.tryOpenPanel(CatMoment.MOOD)
  }
}

function addRow(template: Label, row: number, text: string): void {
  const { width, height, align, valign, font, fontSize, color, minScale } = template
  const label = Object.assign(new Label(), { width, height, align, valign, font, fontSize, color, minScale, text })
  template.parent!.addChild(label.anchor(0.5).pos(template.x, template.y + row * ROW))
}
