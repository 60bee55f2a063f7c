/*
 * Shows two rankings of videos as tabs over one list, each tab keeping its own tag and entries.
 * select switches the tab and requests its data when it has none; the answer comes later as a
 * message, and onRanking stores it in the tab it belongs to. showTab then draws the list, the tip
 * and the player's own rank from the selected tab. The message is registered before the first
 * select, as that already sends a request.
 */
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import type { Messages } from '../../core/MsgHandler'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { cop } from '../../data/config/cop'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'
import { fadingRows } from '../fadingRows'
import { RankVideoItem } from './RankVideoItem'
import { ownRankText, readRanking, type VideoEntry } from './videoRanking'

const VIDEO_RANKING = 4
const EVENT = 9306
const STAGE = 13003

interface Tab {
  tag: string
  entries: VideoEntry[]
}

/** The platform's ranking of shared videos: the hottest ones, and those of the present event. */
export class PanelRankVideo extends withScene(Panel3D, 'res/ui/PanelRankVideo.json', {
  cc_toggle4: 'UIToggle',
  cc_toggle5: 'UIToggle',
  cc_inner: 'Image',
  cc_scroll: 'ReuseScrollList',
  cc_labelTips: 'Label',
  cc_labelMyRank: 'Label',
  cc_btnTips: 'UIButton',
  cc_buttonFree: 'UIButton',
  cc_btnClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  private readonly hottest: Tab = { tag: cop.get_video_share_rank_tag ?? '', entries: [] }
  private readonly current: Tab = { tag: cop.get_video_share_rank_tag_active ?? '', entries: [] }
  private selected: Tab | undefined

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/RankVideoItem.json')
  }

  override buildUi(): void {
    this.keepTouches()
    // Height beyond 1024 goes to the list: a fit height of 1024 gives 750, and 1200 gives 926.
    const height = 750 + GameGlobal.canvasFitHeight - 1024
    this.inner.height = height
    this.scroll.owner.height = height - 30
    this.labelTips.y = height / 2
    // The rows look up the selected tab when they are filled, so the same list serves both tabs.
    fadingRows(
      this.scroll,
      () => new RankVideoItem(),
      (row, index) => row.setEntry(this.selected!.entries[index]!),
    )
    this.registerMsg({ SDK_GET_RANK_DATA_RESULT: (result) => this.onRanking(result) })
    this.toggle4.check(true)
    this.select(this.hottest)
    mgrStatistics.statisCommonEvent(EVENT, 0)
    mgrStatistics.statisOnStageStart(STAGE)
  }

  private select(tab: Tab): void {
    if (tab === this.selected) return
    this.selected = tab
    this.showTab('video.4')
    // Entries once received are kept while the panel lives, whereas a tab whose answer was empty
    // is asked for again the next time it is selected.
    if (!tab.entries.length) mgrSdk.getRankData(100, '', 1, VIDEO_RANKING, tab.tag)
  }

  /** An answer belongs to the tab of its tag, even when another one is selected by now; some name none. */
  private onRanking({ rankType, videoTag, list }: Messages['SDK_GET_RANK_DATA_RESULT']): void {
    // The selected tab stands first in the search, so it gets an answer without a tag, and also
    // wins when both tabs have the same tag.
    const tab = [this.selected!, this.hottest, this.current].find(({ tag }) => !videoTag || tag === videoTag)
    // Answers for other rankings arrive under the same message and are dropped here.
    if (Number(rankType) !== VIDEO_RANKING || !tab) return
    tab.entries = readRanking(list)
    // An answer for the other tab is only stored; select shows it later without a new request.
    if (tab === this.selected) this.showTab('video.5')
  }

  private showTab(whileEmpty: string): void {
    const { entries } = this.selected!
    this.labelMyRank.text = format(mgrI18n.getText('video.6'), ownRankText(entries))!
    // The text for an empty list depends on the caller: select passes the one for before the
    // answer, onRanking the one for after it.
    this.labelTips.text = entries.length ? '' : mgrI18n.getText(whileEmpty)
    this.scroll.updateList(entries.length, 0)
  }

  on_click_toggle4(): void {
    this.select(this.hottest)
  }
  on_click_toggle5(): void {
    this.select(this.current)
  }

  on_click_btnTips(): void {
    // A picture named by the configuration takes precedence. The built-in dialog gets a callback
    // instead, which closes this panel before the ball opens.
    if (cop.get_rank_tip_url) mgrAlert.openPanelLoading('PanelVideoRankTipsRemote')
    else mgrAlert.openPanelLoading('PanelVideoRankTips', { fOnClick: () => this.close() })
  }

  on_click_buttonFree(): void {
    mgrStatistics.statisCommonEvent(EVENT, 1)
    mgrAlert.openPanelLoading('PanelClassRoom', {}, (ok) => ok && this.close())
  }

  on_click_btnClose(): void {
    this.close()
  }

  override dispose(): void {
    this.scroll?.clearAllItems()
    // selected is first set in buildUi, where the stage is started, so a panel that was never
    // built reports no end.
    if (this.selected) mgrStatistics.statisOnStageEnd(STAGE)
    super.dispose()
  }
}
