import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { Node } from '../../engine/2d/Node'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'

/** By the group of an honour: promotion, wins, wins in a row. */
const HOW = ['panelPvpRongYao.3', 'panelPvpRongYao.4', 'panelPvpRongYao.5']

/** A medal of the list of honours; a tap tells what earns it. */
export class RongYaoItem extends UIView {
  private questId = ''

  constructor(template: Node) {
    super()
    this.createFromNode(UIHelper.cloneSprite(template))
    UIHelper.addScrollViewClick(this.resNode!, () => this.explain())
    UIHelper.playFadein(this.resNode)
    this.getChildImage('cc_spriteUngetted')!.skin = mgrI18n.getImage('pnl_pvp_07.png')
  }

  setData(questId: string): void {
    const quest = db.get_quest_db(questId)
    const earned = DataManagerHub.mQuest.isCommitable(questId)
    this.questId = questId
    this.getChildLabel('name')!.text = mgrI18n.getText(quest?.tlite ?? '')
    Object.assign(this.getChildImage('icon')!, { skin: quest?.icon, gray: !earned })
    this.getChild('cc_spriteUngetted')!.visible = !earned
  }

  private explain(): void {
    const group = db.get_quest_db(this.questId)?.gid ?? -1
    const value = DataManagerHub.mQuest.getDbValue(this.questId)
    const how = HOW[group]
    if (how) mgrAlert.alertDialog(format(mgrI18n.getText(how), group ? value : mgrI18n.getText(`game_cnf2.${value}`))!)
  }
}
