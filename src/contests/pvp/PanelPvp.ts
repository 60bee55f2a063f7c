/*
 * Shows where the player stands in the contest and opens the panels around it. Nearly all it
 * displays is read from mgrPvp in refresh(), which runs once when the panel is built and again on
 * PVP_FINISH, the message a result panel sends as it goes away. The panel keeps no score of its
 * own, so a change in mgrPvp stays unseen until the next refresh. The crystal count is the
 * exception and also follows each ITEM_CHANGE.
 */
import { DollStage } from '../../avatar/doll/DollStage'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrRole } from '../../data/role/mgrRole'
import { placeClue } from '../../room/hud/placeClue'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UITip } from '../../ui/alerts/UITip'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { GAMES_OF_SERIES, TOP_TIER } from './ladder'
import { CRYSTALS, mgrPvp } from './mgrPvp'
import { PvpStageItem } from './PvpStageItem'
import { InstOrBanner } from '../../sdk/InstOrBanner'

const STAGE = 7504
/** Entry of `quest_db` that names the second tier. */
const NEXT_TIER_TEXT = 12

/** The hub of the makeup contest: her tier, the series of nine games, and the doors to all that goes with them. */
export class PanelPvp extends withScene(PanelBase, 'res/ui/PanelPvp.json', {
  cc_centerNode: 'Sprite',
  cc_curLight: 'Sprite',
  cc_shuiJingCount: 'Label',
  cc_finishText: 'Label',
  cc_infoNode: 'Sprite',
  cc_winsText: 'Label',
  cc_jinJiText: 'Label',
  cc_sec0: 'Sprite',
  cc_sec1: 'Sprite',
  cc_sec2: 'Sprite',
  cc_sec3: 'Sprite',
  cc_sec4: 'Sprite',
  cc_barMaskSec: 'UIBarMask',
  cc_ticketNode: 'Sprite',
  cc_ticketCount: 'Label',
  cc_noTicket: 'Label',
  cc_buttonShuiJing: 'UIButton',
  cc_buttonJoin: 'UIButton',
  cc_buttonRank: 'UIButton',
  cc_buttonRongYao: 'UIButton',
  cc_buttonAward: 'UIButton',
  cc_buttonColorEggClock: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('enter_pvp')
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  private markers: PvpStageItem[] = []
  private awardTip: UITip | undefined

  /**
   * No doll is built on this panel. PanelPvpSelect, which the join button opens, builds its stage
   * from this same rival.
   */
  override addPreloadRes(loader: ResLoader): void {
    const { parts, face } = mgrPvp.rival
    DollStage.addPreloadRes(loader, parts, [], face)
  }

  override buildUi(): void {
    for (let game = 0; game < GAMES_OF_SERIES; game++) {
      const marker = this.centerNode.addChild(new PvpStageItem())
      // Three markers to a row, 140 apart across and 144 down. Game 4 lands at x 1 * 140 - 140 = 0
      // and y 144 * 1 - 210 = -66, game 8 at 140 and 78.
      this.markers.push(marker.pos((game % 3) * 140 - 140, 144 * Math.floor(game / 3) - 210))
    }
    // Has to follow the loop, because refresh() fills the markers and places the light by them.
    this.refresh()
    placeClue(this.buttonColorEggClock, ColorEggId.HUAI_BIAO, ColorEggStep.THIRD)
    this.registerMsg({
      PVP_FINISH: () => this.refresh(),
      CLOSE_PVP: () => this.close(),
      // A win's crystals may come when the result has closed already.
      ITEM_CHANGE: () => this.showCrystals(),
    })
    GameGlobal.sendMsg('ENTER_PVP')
    mgrStatistics.statisOnStageStart(STAGE)
    this.awardTip = new UITip(this.buttonAward.owner, () => (mgrPvp.isPvpAwardCanReceive() ? 0 : -1), 1)
  }

  refresh(): void {
    this.showCrystals()
    for (const [game, marker] of this.markers.entries()) marker.setData(game, mgrPvp.curLevelStates[game])
    const next = this.markers[mgrPvp.curLevelIdx]
    // The light stands 90 above the marker of the current game. With an index beyond the last
    // marker it stays where it is.
    if (next) this.curLight.pos(next.x, next.y - 90)
    this.showTier(mgrPvp.calcRealDuamwei(mgrPvp.totalStar))
    this.showTickets(mgrPvp.curTicket)
  }

  private showCrystals(): void {
    this.shuiJingCount.text = String(DataManagerHub.mItem.getItemCount(CRYSTALS))
  }

  private showTier(tier: number): void {
    const atTop = tier >= TOP_TIER
    this.finishText.visible = atTop
    this.infoNode.visible = !atTop
    // The texts follow one another by tier: tier 0 reads quest_db.12, tier 2 reads quest_db.14. At
    // the top tier there is no next name to show, and the finish text takes the place of this
    // line.
    if (!atTop) this.showNextTier(mgrI18n.getText(`quest_db.${NEXT_TIER_TEXT + tier}`))
    for (const [place, mark] of [this.sec0, this.sec1, this.sec2, this.sec3, this.sec4].entries()) {
      // Tier 2 lights places 0, 1 and 2 and leaves 3 and 4 gray, so the lowest tier already has
      // one mark lit.
      mark.children[0]!.visible = tier >= place
      mark.gray = tier < place
    }
    this.barMaskSec.progress = tier / TOP_TIER
  }

  /** The wins that are needed, an arrow and the next tier, the whole line in the middle. */
  private showNextTier(name: string): void {
    this.winsText.text = mgrI18n.getText('panelPvp.3')
    this.jinJiText.text = name
    // Both texts must be set first, as their measured widths go into the sum. In a parent 600
    // wide, with texts of 200 and 100, x becomes (600 + 200 - 100) / 2 = 350. The first text then
    // reaches left to 150 and the second right to 450, which has its middle at 300, provided they
    // meet at the node's origin.
    this.infoNode.x = (this.infoNode.parent!.width + this.winsText.textWidth - this.jinJiText.textWidth) / 2
  }

  private showTickets(tickets: number): void {
    const join = this.buttonJoin.owner
    join.visible = this.ticketNode.visible = tickets > 0
    this.noTicket.visible = tickets <= 0
    this.ticketCount.text = `${mgrI18n.getText('panelPvp.5')} ${tickets} `
    // This runs on every refresh, so the old breathing is taken off before a new one starts;
    // otherwise they could pile up on the button.
    UIHelper.removeBreathe(join)
    UIHelper.playBreathe(join, 0.96, 1.04)
  }

  on_click_buttonJoin(): void {
    mgrStatistics.statisCommonEventOnce(6003)
    mgrAlert.openPanelLoading('PanelPvpSelect')
  }
  on_click_buttonRank(): void {
    mgrAlert.openPanelLoading('PanelRank')
  }
  on_click_buttonRongYao(): void {
    mgrAlert.openPanelLoading('PanelPvpRongYao')
  }
  on_click_buttonAward(): void {
    mgrPvp.openPanelPvpAward()
  }
  on_click_buttonShuiJing(): void {
    mgrAlert.alertDialog(mgrI18n.getText('panelPvp.6'))
  }
  on_click_buttonClose(): void {
    // The panel closes only when tryEnterMain calls back, and stays open until then.
    mgrRole.tryEnterMain(() => this.close())
  }

  override dispose(): void {
    // The tip exists only once buildUi() has run, hence the optional call.
    this.awardTip?.dispose()
    mgrStatistics.statisOnStageEnd(STAGE)
    super.dispose()
  }
}
