import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrDailyQuest } from '../../data/activities/mgrDailyQuest'
import { game_cnf } from '../../data/config/game_cnf'
import { mgrAdv } from '../../sdk/mgrAdv'
import { withScene } from '../../ui/views/withScene'
import { TripleClaimPanel } from './TripleClaimPanel'

const ADVERT = 'quest_db'

/** The gift for all quests of a day. */
export class PanelQuestGift extends withScene(TripleClaimPanel, 'res/ui/PanelQuestGift.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_awardCount: 'Label',
  cc_buttonGet: 'UIButton',
  cc_buttonAdvGet: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override buildUi(): void {
    this.offer(ADVERT)
    this.awardCount.text = `${game_cnf.daily_quest_dianmond_count}${mgrI18n.getText('panelQuestGift.1')}`
  }

  protected override grant(byAdvert: boolean): void {
    mgrDailyQuest.getDailyAward(byAdvert)
  }

  on_click_buttonAdvGet(): void {
    mgrAdv.statisVideoClick(ADVERT)
    mgrAdv.dispatchAdv(ADVERT, null, true)
  }
}
