import type { ResLoader } from '../../core/loading/ResLoader'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrDailyQuest } from '../../data/activities/mgrDailyQuest'
import { game_cnf } from '../../data/config/game_cnf'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'
import { FINISH_ADVERT, QuestItemDaily } from './QuestItemDaily'

const RADIUS = 200
const DAILY_TYPE = 8
const SPARKS = '117'

/** The day's six quests in a wreath round the gift that they bring together. */
export class PanelQuest extends withScene(Panel3D, 'res/ui/PanelQuest.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_itemNode: 'Sprite',
  cc_giftLight: 'Sprite',
  cc_buttonGift: 'UIButton',
  cc_giftTip: 'Image',
  cc_doneCount: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  protected override adverts = new InstOrBanner('enter_quest', 'banner_quest')
  cells: QuestItemDaily[] = []

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/QuestItemDaily.json')
  }

  override buildUi(): void {
    const quests = mgrDailyQuest.getCurQuests()
    const running = mgrAdv.getActive(FINISH_ADVERT) ? quests.filter((id) => DataManagerHub.mQuest.isUpdatable(id)) : []
    const offered = MathUtil.randomFromArray(running)
    if (offered) mgrAdv.statisVideoShow(FINISH_ADVERT)
    this.cells = quests.map((id, index) => {
      const cell = new QuestItemDaily()
      const angle = ((60 * index + 30) * Math.PI) / 180
      cell.setParent(this.itemNode)
      cell.setPosition(RADIUS * Math.cos(angle), RADIUS * Math.sin(angle))
      cell.setQuest(id, id === offered)
      // Its label reaches over its neighbours.
      if (id === offered) cell.setZorder(1)
      cell.callIfLoaded(() => UIHelper.playScaleOnce(cell.resNode!, 0.2 + 0.05 * index, 0.3))
      return cell
    })
    UIHelper.playTipRot(this.giftTip)
    this.showGift()
    this.registerMsg({
      QUEST_STATE_CHANGE: ({ questDb }) => questDb?.type === DAILY_TYPE && this.refresh(),
      JUMP_PANEL: () => this.close(),
    })
    mgrStatistics.statisCommonEvent(7001)
  }

  override onOpenComplete(): void {
    super.onOpenComplete()
    const sparks = this.getEffect(SPARKS)
    sparks.align(this.itemNode, this.cameraEffect!)
    sparks.play()
  }

  private get allDone(): boolean {
    return mgrDailyQuest.getCompleteCount() >= game_cnf.daily_quest_count
  }

  private refresh(): void {
    for (const cell of this.cells) cell.refresh()
    this.showGift()
  }

  private showGift(): void {
    const { owner } = this.buttonGift
    const isDue = this.allDone && !mgrDailyQuest.isDailyAward
    this.doneCount.text = `${mgrDailyQuest.getCompleteCount()}/${game_cnf.daily_quest_count}`
    this.giftTip.visible = isDue
    this.giftLight.visible = !mgrDailyQuest.isDailyAward
    TweenUtil.clearTween(owner)
    owner.scale(1).rotation = 0
    if (isDue) UIHelper.playRotCycle(owner)
  }

  on_click_buttonGift(): void {
    if (!this.allDone) {
      mgrAlert.alertDialog(format(mgrI18n.getText('panelQuest.2'), String(game_cnf.daily_quest_count))!)
    } else if (mgrDailyQuest.isDailyAward) mgrAlert.alertDialog(mgrI18n.getText('panelQuest.1'))
    else {
      mgrAlert.openPanelLoading('PanelQuestGift')
      this.giftTip.visible = false
    }
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    for (const cell of this.cells) cell.dispose()
    super.dispose()
  }
}
