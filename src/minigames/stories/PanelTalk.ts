/*
 * Shows the next order's talk as a chat list in which all lines are there at once. Each text
 * message from mgrTalk is answered with next(), so the talk runs to its end without taps, and only
 * then is the list filled. The rows read their lines from mgrTalk.talkTexts, and the start button
 * works once the talk is done.
 */
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { Logger } from '../../core/Logger'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'
import { mgrTalk } from './mgrTalk'
import { beginOrder, fitPhone, nextOrder, reportOrderBegun } from './phone'
import { TalkItem } from './TalkItem'

/** Pixels of the phone's height that are not the list's. */
const AROUND_LIST = 162

/** The next customer's wish as a chat on the phone, with a way into the room. */
export class PanelTalk extends withScene(PanelBase, 'res/ui/PanelTalk.json', {
  cc_imageTalkBg: 'Image',
  cc_titleName: 'Label',
  cc_spriteTalkBg: 'Image',
  cc_dialogScroll: 'ReuseScrollList',
  cc_buttonClose: 'UIButton',
  cc_buttonStart: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN

  /** Rows up to this one have been seen. */
  private newest = -1
  /**
   * Set when the order begins; from then on neither a second start nor the close button has an
   * effect.
   */
  private isStarted = false
  protected override adverts = new InstOrBanner('enter_talk', 'banner_talk')

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/TalkItem.json')
  }

  override buildUi(): void {
    const { dialogScroll: list } = this
    mgrGuide.dispatchGuide('ENTER_TALK')
    // The chat's background and the list get the same height: a phone of 1000 leaves 838 for both.
    list.height = this.spriteTalkBg.height = fitPhone(this.imageTalkBg) - AROUND_LIST
    list.onItemCreate = () => new TalkItem()
    list.onItemChange = (row: TalkItem, index) => this.fill(row, index)
    mgrGuide.registerGuideNode('PanelTalk.buttonStart', this.buttonStart.owner, true)
    // The handlers and the list's callbacks must be in place before startTalk, whose messages they
    // answer.
    this.registerMsg({
      // The whole script runs through at once.
      TALK_UPDATE_TEXT: () => mgrTalk.next(),
      TALK_SHOW_BTN: () => Logger.error('PanelTalk offers no choices'),
      TALK_FINISH: () => list.updateList(mgrTalk.talkTexts.length, mgrTalk.talkTexts.length - 1, 1),
    })
    const { roleId, talkId = '' } = nextOrder()
    this.titleName.text = mgrI18n.getText(db.get_role_db(roleId)?.tlite ?? '')
    mgrTalk.startTalk(talkId)
    this.buttonClose.owner.visible = !GameGlobal.isGuiding
    mgrGuide.sendMsgKey('FINISH_TALK')
  }

  override onOpenComplete(): void {
    mgrGuide.sendMsgKey('PANEL_TALK_OPENED')
  }

  private fill(row: TalkItem, index: number): void {
    const line = mgrTalk.talkTexts[index]
    if (!line) return
    // The last argument is true only for a row not filled before. After rows 0 to 3, newest is 3,
    // so scrolling back to row 1 passes false.
    row.setData(line.bLeft, line.roleId, line.text, index > this.newest)
    // The maximum keeps newest from falling when an older row is filled again.
    this.newest = Math.max(this.newest, index)
  }

  on_click_buttonStart(): void {
    if (!mgrTalk.isDone || this.isStarted) return
    this.isStarted = true
    reportOrderBegun()
    beginOrder()
  }

  on_click_buttonClose(): void {
    if (this.isStarted) return
    this.close()
    // Ends the stage 7507 that PanelPhone starts when it is built.
    mgrStatistics.statisOnStageEnd(7507)
  }

  override dispose(): void {
    this.dialogScroll?.clearAllItems()
    mgrGuide.unregisterGuideNode('PanelTalk.buttonStart')
    super.dispose()
  }
}
