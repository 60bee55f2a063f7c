import type { ResLoader } from '../../core/loading/ResLoader'
import { Logger } from '../../core/Logger'
import { loadNames } from '../../core/texts/loadNames'
import { mgrRank, type RankRow } from '../../data/activities/mgrRank'
import type { Node } from '../../engine/2d/Node'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'
import { reachDown } from '../reachDown'
import { RANK_ITEM, RankItem } from './RankItem'
import { InstOrBanner } from '../../sdk/InstOrBanner'

const WEEKLY = 2

const { tween, OPTION } = TweenUtil

/** The three boards, each with its podium and the rows round the player's own. */
export class PanelRank extends withScene(PanelBase, 'res/ui/PanelRank.json', {
  cc_toggle0: 'UIToggle',
  cc_toggle1: 'UIToggle',
  cc_toggle2: 'UIToggle',
  cc_rank1: 'Sprite',
  cc_rank2: 'Sprite',
  cc_rank3: 'Sprite',
  cc_frame: 'Image',
  cc_scroll: 'ReuseScrollList',
  cc_myRankItem: 'Sprite',
  cc_buttonHuDong: 'UIButton',
  cc_btnClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('enter_rank', 'banner_rank')
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** The board to begin with. */
  declare context: number | undefined
  board = WEEKLY
  private stands: RankItem[] = []
  private own: RankItem | undefined

  override addPreloadRes(loader: ResLoader): void {
    loader.add(RANK_ITEM)
    loader.addCall(loadNames)
  }

  private get rows(): RankRow[] {
    return mgrRank.rankDatas[this.board] ?? []
  }

  override buildUi(): void {
    mgrStatistics.statisCommonEvent(7311)
    reachDown(this.scroll, this.frame, this.myRankItem, this.buttonHuDong.owner)
    this.stands = [this.rank1, this.rank2, this.rank3].map((node) => new RankItem(node))
    this.own = new RankItem(this.myRankItem)
    comeFrom(this.rank1, { y: -900 }, 0.7, 0.5, OPTION.BACK_OUT)
    comeFrom(this.rank2, { x: -564 }, 0.4, 0.3, OPTION.SINE_IN)
    comeFrom(this.rank3, { x: 386 }, 0.2, 0.3, OPTION.SINE_IN)
    this.scroll.onItemCreate = () => new RankItem()
    this.scroll.onItemChange = (item: RankItem, index) => this.rows[index] && item.setData(this.rows[index], this.board)
    this.registerMsg({ RECEIVE_RANK_DATA: () => this.fillBoard(), RECEIVE_SELF_RANK_DATA: () => this.fillOwnRank() })
    this.board = this.context ?? WEEKLY
    const tabs = [this.toggle0, this.toggle1, this.toggle2]
    tabs[this.board]?.check(true)
    this.scheduleOnce(0.3, () => this.switchTo(this.board))
  }

  private switchTo(board: number): void {
    // The group lights a tab of its own accord before the panel is built.
    if (!this.own) return
    this.board = board
    // Nor does a board stay that was made before the names came.
    if (!this.rows[0]?.name) return mgrRank.requestRankData(board)
    this.fillBoard()
    this.fillOwnRank()
  }

  private fillBoard(): void {
    if (this.rows.length) this.scroll.updateList(this.rows.length)
    else Logger.log('没有排行榜数据.')
    for (const [place, row] of (mgrRank.headRankData[this.board] ?? []).entries())
      this.stands[place]?.setData(row, this.board)
  }

  private fillOwnRank(): void {
    const own = mgrRank.playerRankData[this.board]
    if (!own) return
    this.own!.showOwnRank(own)
    this.scheduleOnce(0.6, this.centreOwnRow)
  }

  private centreOwnRow(): void {
    const index = this.rows.findIndex((row) => row.uid === mgrRank.uid)
    if (index >= 0 && !this.scroll.isAutoScrolling) this.scroll.centerTo(index, 0.5)
  }

  on_click_toggle0(): void {
    this.switchTo(0)
  }
  on_click_toggle1(): void {
    this.switchTo(1)
  }
  on_click_toggle2(): void {
    this.switchTo(2)
  }

  on_click_buttonHuDong(): void {
    mgrStatistics.statisCommonEvent(7312)
    mgrAlert.openPanelLoading('PanelRankHuDong', this.board)
  }
  on_click_btnClose(): void {
    this.close()
  }

  override dispose(): void {
    this.scroll?.clearAllItems()
    super.dispose()
  }
}

function comeFrom(
  stand: Node,
  start: { x?: number; y?: number },
  delay: number,
  seconds: number,
  ease: typeof OPTION.SINE_IN,
): void {
  const place = { x: stand.x, y: stand.y, alpha: 1 }
  Object.assign(stand, start, { alpha: 0 })
  tween(stand).delay(delay).to(seconds, place, ease).start()
}
