import { GameGlobal } from '../../core/GameGlobal'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import type { JumpTarget } from '../../data/ids/JumpTarget'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { tryHideFilmMark } from '../../ui/widgets/tryHideFilmMark'

export const FINISH_ADVERT = 'quest_finish'
/** Place of the quests in the chances that a film's sign is hidden. */
const HIDDEN_SIGN = 3

/** A daily quest as a flower: tells the way to it, and pays when it is done. */
export class QuestItemDaily extends withScene(UIView, 'res/prefab/QuestItemDaily.json', {
  cc_flower: 'Image',
  cc_bgOn: 'Image',
  cc_icon: 'Image',
  cc_desc: 'Label',
  cc_value: 'Label',
  cc_getted: 'Image',
  cc_tip: 'Image',
  cc_advNode: 'Image',
  cc_advText: 'Label',
  cc_spriteAdFlag: 'Image',
}) {
  questId = ''

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.addClickEvent(this.resNode!, () => this.onTap(), undefined, 1, true)
    tryHideFilmMark(HIDDEN_SIGN, this.spriteAdFlag, this.advText)
    this.registerMsg({
      ADV_SHOW_SUC: ({ advName, params }) => advName === FINISH_ADVERT && params === this.questId && this.onAdvert(),
      MSG_I18N_REFRESH: () => this.refresh(),
    })
  }

  setQuest(questId: string, offersAdvert: boolean): void {
    this.questId = questId
    this.callIfLoaded(() => {
      this.advNode.visible = offersAdvert
      this.refresh()
    })
  }

  refresh(): void {
    if (!this.callable || !this.questId) return
    const { mQuest } = DataManagerHub
    const { questId } = this
    const [award] = mQuest.getAwardItems(questId)
    const [isDue, isPaid] = [mQuest.isCommitable(questId), mQuest.isFinish(questId)]
    const goal = mQuest.getDbValue(questId)
    this.icon.skin = award && db.get_item_db(award.itemId)?.icon
    this.desc.text = this.description
    this.value.text = `${isDue || isPaid ? goal : Math.max(0, mQuest.getCurValue(questId))}/${goal}`
    this.getted.visible = isPaid
    this.tip.visible = isDue
    if (isDue) UIHelper.playTipRot(this.tip)
    if (isDue || isPaid) this.flower.skin = this.bgOn.skin
  }

  private get description(): string {
    const text = mgrI18n.getText(db.get_quest_db(this.questId)?.tlite1 ?? '')
    return format(text, DataManagerHub.mQuest.getDbValue(this.questId))!
  }

  private onTap(): void {
    const { mQuest } = DataManagerHub
    const { questId } = this
    if (mQuest.isCommitable(questId)) this.commit(false)
    else if (mQuest.isFinish(questId)) mgrAlert.alertDialog(mgrI18n.getText('questItemDaily.4'))
    else if (!mQuest.isUpdatable(questId)) return
    else if (this.advNode.visible) {
      mgrAdv.statisVideoClick(FINISH_ADVERT)
      mgrAdv.dispatchAdv(FINISH_ADVERT, questId, true)
    } else this.explain()
  }

  private explain(): void {
    const desc = `${this.description}${mgrI18n.getText('questItemDaily.2')}`
    const jump = db.get_quest_db(this.questId)?.jump ?? 0
    if (jump <= 0) mgrAlert.alertDialog(desc)
    else {
      const confirm = () => GameGlobal.sendMsg('JUMP_PANEL', jump as JumpTarget)
      mgrAlert.alertDialog({
        desc,
        confirmText: mgrI18n.getText('questItemDaily.3'),
        confirm,
        close: GameGlobal.EMPTY_FUN,
      })
    }
  }

  private onAdvert(): void {
    this.advNode.visible = false
    this.commit(true)
  }

  private commit(force: boolean): void {
    const items = DataManagerHub.mQuest.commit(this.questId, force)
    if (items) mgrAlert.alertItems(items)
  }
}
