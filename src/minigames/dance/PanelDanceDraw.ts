/*
 * Leads the player from a drawing to a dance and its rewards. A fresh visit offers the board;
 * confirming the sketch asks for payment, and only the paid callback turns colours and cells into
 * summons, keeps them in `summoned` and presents a doll. If summons are already kept, the board
 * and the payment are skipped and the doll appears at once. Starting the dance clears the kept
 * summons and books what it brings, then two timers stop the recording and lead through the share
 * offer to the rewards and the closing.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import type { ItemRecord } from '../../ui/alerts/ItemGetContext'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { VideoOrDiamonds } from '../../ui/alerts/VideoOrDiamonds'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { DanceDrawControls } from './DanceDrawControls'
import { Dancer } from './Dancer'
import { DANCER, type Summons, drawSummons, isDancerDue, summoned } from './danceRules'
import { DrawingBoard } from './DrawingBoard'
import { PanelDanceRoleGet } from './PanelDanceRoleGet'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'

const ADVERT = 'draw_dance'
const STATISTIC = { ok: 2103, dance: 2104, diamonds: 2556 }
const REWARD = { pack: '1032', reason: 11 }
/** Seconds. */
const DANCE_TIME = 10
/**
 * Two seconds less than the dance, so the recording has been told to stop before offerShare asks
 * whether the video can be shared.
 */
const RECORDED_TIME = 8
const SHARE_INDEX = 9

/** The ball: the colours of a drawing call a doll, its place on the board chooses her dance. */
export class PanelDanceDraw extends withScene(Panel3D, 'res/ui/PanelDanceDraw.json', {
  cc_nodeNpc: 'Sprite',
  cc_nodeNpcSpine: 'Sprite',
  cc_nodeNpcTalkBubble: 'Sprite',
  cc_nodeDrawPanel: 'Sprite',
  cc_nodeColors: 'Sprite',
  cc_nodeSelected: 'Image',
  cc_drawNode: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_nodeEffectDrawNodeRoot: 'Sprite',
  cc_nodeResultPanel: 'Sprite',
  cc_spriteDanceAnimIconBg: 'Image',
  cc_spriteDanceAnimIcon: 'Image',
  cc_buttonDance: 'UIButton',
  cc_nodeButtonsInteraction: 'Sprite',
  cc_buttonInteraction1: 'UIButton',
  cc_buttonInteraction2: 'UIButton',
  cc_buttonInteraction3: 'UIButton',
  cc_nodeRecordVideo: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override btnsClickSound = { buttonInteraction1: '', buttonInteraction2: '', buttonInteraction3: '' }
  readonly controls = new DanceDrawControls(this)
  declare context: undefined
  dancer: Dancer | undefined
  protected override adverts = new InstOrBanner('enter_dance_draw')
  private board: DrawingBoard | undefined
  private payment: VideoOrDiamonds | undefined
  /**
   * Read while the panel is constructed, before buildUi runs, so that dispose can bring back what
   * played until then.
   */
  private musicBefore = mgrSound.getPlayingMusicSoundId()
  private isDancing = false

  override addPreloadRes(loader: ResLoader): void {
    // Only kept summons name their doll and dance this early; for a new drawing the same files are
    // loaded in summon, after the payment.
    const waiting = summoned.get()
    if (waiting) Dancer.addPreloadRes(loader, waiting)
  }

  override buildUi(): void {
    const waiting = summoned.get()
    if (waiting) this.present(waiting)
    else this.offerBoard()
    mgrSdk.tryStartRecord()
    mgrSdk.closeCrossRecommend()
    // Polled every ten frames, so the sign also goes out when the timer of the dance stops the
    // recording.
    this.resNode!.frameLoop(10, this, () => (this.nodeRecordVideo.visible = mgrSdk.isVideoRecording))
  }

  // ---- the drawing

  private offerBoard(): void {
    const colors = this.nodeColors.children
    // One random colour serves two ends: it is selected once the panel has slid in, and the guide
    // knows its button as `buttonColor0`, whichever child it is.
    const firstColor = MathUtil.random(0, colors.length - 1)
    // The child's index becomes the board's colorId, so changing the order of the buttons in the
    // scene changes what each one selects.
    colors.forEach((button, id) => UIHelper.addClickEvent(button, () => this.selectColor(id), undefined, 0, true))
    this.board = new DrawingBoard(this.drawNode, { start: tellGuide, end: () => this.onStrokeEnd() })
    this.payment = new VideoOrDiamonds({ advName: ADVERT, costEvent: STATISTIC.diamonds, onPaid: () => this.summon() })
    this.controls.startSparkle()
    mgrGuide.registerGuideNode('PanelDanceDraw.buttonColor0', colors[firstColor]!)
    mgrGuide.registerGuideNode('PanelDanceDraw.buttonOk', this.buttonOk.owner)
    mgrGuide.setHost('danceBoard', this, {
      center: () => UIHelper.getSelfGlobalPos(this.drawNode),
      okButton: () => UIHelper.getSelfGlobalPos(this.buttonOk.owner),
    })
    // The main guide is dispatched before the first colour is chosen, because selectColor itself
    // sends the message that ends hints and then dispatches the idle hint for drawing.
    this.controls.slideIn(() => {
      mgrGuide.dispatchGuide('PANEL_DANCE_DRAW')
      this.selectColor(firstColor)
    })
  }

  private selectColor(id: number): void {
    const { board, nodeSelected } = this
    // Sent before the early return, so a tap on the colour already chosen still counts as
    // activity.
    tellGuide()
    if (board!.colorId === id) return
    board!.colorId = id
    const button = this.nodeColors.children[id]!
    // One marker serves all the buttons: adding it to the chosen one takes it from the last. On a
    // button 80 wide and 60 high it is placed at 40, 30.
    button.addChild(nodeSelected).pos(button.width / 2, button.height / 2).visible = true
    mgrGuide.dispatchGuide('PANEL_DANCE_DRAW_IDLE_DRAW')
  }

  private onStrokeEnd(): void {
    // Runs after every stroke. As long as the board does not count as drawn, the confirm button is
    // left alone and the player is prompted to go on drawing.
    if (!this.board!.isDrawn) {
      mgrGuide.dispatchGuide('PANEL_DANCE_DRAW_IDLE_DRAW')
      return
    }
    this.buttonOk.owner.visible = true
    mgrGuide.sendMsgKey('OPT_FINISH')
    mgrGuide.dispatchGuide('PANEL_DANCE_DRAW_IDLE_OK')
  }

  on_click_buttonOk(): void {
    const payment = this.payment!
    // After the payment the button may still be on screen while the doll's files load; without
    // this check another tap would ask for payment again.
    if (payment.isPaid) return
    tellGuide()
    mgrStatistics.statisCommonEvent(STATISTIC.ok)
    mgrAdv.statisVideoShow(ADVERT)
    const desc = mgrI18n.getText('panelDanceDraw.6')
    const costText = mgrI18n.getText('panelDanceDraw.7')
    if (VideoOrDiamonds.offersDiamonds) payment.ask({ desc, costText, advText: mgrI18n.getText('panelDanceDraw.8') })
    else mgrAlert.alertAdvDialog(desc, undefined, () => payment.watch(), costText)
  }

  // ---- the doll comes

  private summon(): void {
    // The sketch is read before the board is disposed. With own contract 4 and a single colour
    // that calls two dolls, the weights are 10, 45 and 45, so her own doll comes in one of ten
    // draws. The board stays in its field and dispose() calls its dispose again, which therefore
    // has to bear a second call.
    const summons = drawSummons(this.board!, mgrRole.contractIndex ?? 0)
    this.board!.dispose()
    tellGuide()
    // Kept before the files are loaded: if the panel goes away meanwhile, the next visit finds the
    // summons and presents the same doll without another payment.
    summoned.set(summons)
    mgrRole.markDanceTested(summons.danceId)
    DataManagerHub.mGoal.commit(GameGoalAction.DANCE_DRAW, 1)
    const files = new ResLoader('PanelDanceDraw')
    Dancer.addPreloadRes(files, summons)
    // Loading may outlast the panel, so both the drawing and the doll are touched only while it is
    // still callable.
    mgrAlert.openWait(files, () => this.callable && this.controls.raiseDrawing(() => this.present(summons)))
  }

  /**
   * Reached from buildUi with kept summons and from summon with new ones; the dance and cheer
   * handlers rely on the dancer set here.
   */
  private present(summons: Summons): void {
    this.dancer = new Dancer(this, summons)
    this.controls.showCard(summons.danceId)
  }

  // ---- the dance

  /** All that a dance brings counts at its start; its end only shows it. */
  on_click_buttonDance(): void {
    // The kept summons work as a lock: they are cleared below, so a second tap ends here and
    // neither the goal nor the reward pack is booked twice for one payment.
    if (!summoned.get()) return
    const dancer = this.dancer!
    const isPeacock = dancer.summons.danceId === DANCER.dance
    mgrStatistics.statisCommonEvent(STATISTIC.dance)
    summoned.set(null)
    if (isPeacock) mgrRole.addRecordDanceCount(DANCER.dance)
    DataManagerHub.mGoal.commit(GameGoalAction.PLAY_DANCE, 1)
    const rewards = DataManagerHub.mItem.addWrapItemToList(REWARD.pack, 1, REWARD.reason)
    // Never set back, so the close button keeps refusing through the share offer as well; the
    // panel then ends through finish, which calls close directly.
    this.isDancing = true
    this.controls.showAudience()
    dancer.dance()
    this.scheduleOnce(RECORDED_TIME, () => mgrSdk.stopRecordVideo())
    this.scheduleOnce(DANCE_TIME, () => this.offerShare(() => this.finish(rewards, isPeacock)))
  }

  on_click_buttonInteraction1(): void {
    this.cheer(0)
  }
  on_click_buttonInteraction2(): void {
    this.cheer(1)
  }
  on_click_buttonInteraction3(): void {
    this.cheer(2)
  }
  private cheer(index: 0 | 1 | 2): void {
    // Whichever of the three buttons is tapped first, the invitation to tap ends.
    this.controls.stopInviting()
    this.dancer!.cheer(index)
  }

  /**
   * `then` must be reached on each way out, since the rewards are shown there: at once when there
   * is nothing to share, otherwise after the share panel reports success, is closed or fails to
   * open. The short delay runs on this panel, so nothing follows once it is no longer callable.
   */
  private offerShare(then: () => void): void {
    if (!mgrSdk.isVideoShareable) {
      then()
      return
    }
    const goOn = () => this.callable && this.scheduleOnce(0.1, then)
    mgrAlert.openPanelLoading(
      'PanelShare',
      {
        shareIdx: SHARE_INDEX,
        desc: mgrI18n.getText('panelDanceDraw.11'),
        descWithoutShare: mgrI18n.getText('panelDanceDraw.12'),
        shareSucCallback: goOn,
        closeCallback: goOn,
      },
      (ok) => ok || goOn(),
    )
  }

  private finish(rewards: ItemRecord[], isPeacock: boolean): void {
    // The count was raised when the dance began, so the third peacock dance already gives 3 of 3
    // here and opens the panel, provided the contract is still locked.
    if (isPeacock && isDancerDue()) PanelDanceRoleGet.openPanel()
    mgrAlert.alertItems(rewards)
    this.close()
  }

  // ---- end

  on_click_buttonClose(): void {
    tellGuide()
    if (this.isDancing) mgrAlert.alertText(mgrI18n.getText('panelCpTest.5'))
    else this.close()
  }

  override dispose(): void {
    // Which of the three exist depends on the way taken: kept summons build no board or payment,
    // and a player who leaves before paying has no dancer.
    this.payment?.dispose()
    this.board?.dispose()
    this.dancer?.dispose()
    mgrGuide.unregisterGuideNode('PanelDanceDraw.buttonColor0')
    mgrGuide.unregisterGuideNode('PanelDanceDraw.buttonOk')
    tellGuide()
    if (mgrGuide.isRunning('PANEL_DANCE_DRAW')) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
    if (this.musicBefore) mgrSound.playMusic(this.musicBefore)
    this.controls.dispose()
    super.dispose()
  }
}

/** The hints for an idle player end with whatever she does. */
function tellGuide(): void {
  mgrGuide.sendMsgKey('PANEL_DANCE_ANY_OPT')
}
