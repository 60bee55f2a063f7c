import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Language } from '../../core/texts/Language'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'

/** The choice among five languages; it comes by itself at the very first start. */
export class PanelLanguageDialog extends withScene(PanelBase, 'res/ui/PanelLanguageDialog.json', {
  cc_mask: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_buttonZhcn: 'UIButton',
  cc_buttonEn: 'UIButton',
  cc_buttonId: 'UIButton',
  cc_buttonPt: 'UIButton',
  cc_buttonVi: 'UIButton',
  cc_nodeChoiceZhcn: 'Sprite',
  cc_nodeChoiceEn: 'Sprite',
  cc_nodeChoiceId: 'Sprite',
  cc_nodeChoicePt: 'Sprite',
  cc_nodeChoiceVi: 'Sprite',
}) {
  override buildUi(): void {
    const chosen = mgrI18n.getLanguage()
    this.nodeChoiceZhcn.visible = chosen === Language.zhcn
    this.nodeChoiceEn.visible = chosen === Language.en
    this.nodeChoiceId.visible = chosen === Language.id
    this.nodeChoicePt.visible = chosen === Language.pt
    this.nodeChoiceVi.visible = chosen === Language.vi
  }

  private choose(language: Language): void {
    mgrI18n.setLanguage(language)
    GameGlobal.sendMsg('MSG_CLOSE_LABGUAGE_VIEW')
    this.close()
  }

  /** Only now: whose page goes while she is asked is asked again. */
  override close(): void {
    FileRecord.setData('bNewRecord', { id: 1 })
    super.close()
  }

  on_click_buttonZhcn(): void {
    this.choose(Language.zhcn)
  }
  on_click_buttonEn(): void {
    this.choose(Language.en)
  }
  on_click_buttonId(): void {
    this.choose(Language.id)
  }
  on_click_buttonPt(): void {
    this.choose(Language.pt)
  }
  on_click_buttonVi(): void {
    this.choose(Language.vi)
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
