/*
 * Opens the shoe search with a cartoon, then offers a button that leads to the fitting room.
 * Building the panel takes the cartoon from a shared pool, starts the entrance, and begins a video
 * recording and a visit in the statistics. The board of pieces redraws when a piece is unlocked,
 * and the panel closes when a contract starts. Disposing gives the cartoon back and ends the
 * visit.
 */
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Spine } from '../../ui/effects/Spine'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrShoe } from './mgrShoe'
import { growIn, slideIn, uncoverOwnedPieces, writeTitle } from './shoeBoard'

const CARTOON = 'cartoon'
/** Seconds of the cartoon, after which the search is offered. */
const INTRO = 5
const SLIDE = 0.3
const STATISTIC = { visit: 13007, find: 2603 }

/** The palace steps at midnight: a crystal shoe lies there, and asks to be brought back to its princess. */
export class PanelShoe extends withScene(PanelBase, 'res/ui/PanelShoe.json', {
  cc_nodeSpine: 'Sprite',
  cc_spritePieces: 'Sprite',
  cc_buttonContract: 'UIButton',
  cc_spriteDialog: 'Sprite',
  cc_textDialog: 'Label',
  cc_nodeBtn: 'Sprite',
  cc_buttonFind: 'UIButton',
  cc_topCenterNode: 'Sprite',
  cc_titleText1: 'Label',
  cc_titleText2: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('', 'banner_shoe')
  private cartoon: Spine | undefined

  /**
   * The skeleton is fetched ahead, since buildUi plays the cartoon at once and the entrance counts
   * its seconds from that same moment.
   */
  override addPreloadRes(loader: ResLoader): void {
    loader.addBuffer(db.get_spine_db(CARTOON)?.skeletonData)
  }

  override buildUi(): void {
    writeTitle(this.titleText1, this.titleText2)
    this.textDialog.text = mgrI18n.getText('panelShoe.2')
    this.cartoon = GameGlobal.poolManager.get(Spine, CARTOON)!
    this.cartoon.setParent(this.nodeSpine)
    this.cartoon.play('idle', false)
    this.playEntrance()
    this.updatePieces()
    mgrSdk.startRecordVideo()
    mgrStatistics.statisOnStageStart(STATISTIC.visit)
    this.registerMsg({ UNLOCK_SHOE_PIECES: () => this.updatePieces(), START_CONTRACT: () => this.close() })
  }

  /**
   * The close button and the top bar slide in at once; the pieces, the dialog and the find button
   * wait for INTRO. The find button starts flat and takes 0.3 seconds to unfold, so its breathing
   * begins at about 5.3 seconds.
   */
  private playEntrance(): void {
    slideIn(this.buttonClose.owner, -200, 0, SLIDE)
    slideIn(this.topCenterNode, 0, -200, SLIDE)
    slideIn(this.spritePieces, 500, 0, SLIDE, INTRO)
    growIn(this.spriteDialog, INTRO)
    this.nodeBtn.scaleY = 0
    TweenUtil.tween(this.nodeBtn)
      .delay(INTRO)
      .to(SLIDE, { scaleY: 1 })
      .call(() => this.invite())
      .start()
  }

  /** A press ends the button's breathing, so it begins anew whenever she comes back. */
  private invite(): void {
    UIHelper.removeBreathe(this.buttonFind.owner)
    UIHelper.playBreathe(this.buttonFind.owner)
  }

  private updatePieces(): void {
    uncoverOwnedPieces(this.spritePieces)
    this.spritePieces.visible = !mgrShoe.checkPieceUnlock()
  }

  /**
   * Without a cartoon the panel has not been built yet, so focus then starts no breathing.
   */
  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    if (focused && this.cartoon) this.invite()
  }

  on_click_buttonContract(): void {
    mgrAlert.alertDialog(mgrI18n.getText('panelShoe.7'))
  }

  on_click_buttonFind(): void {
    mgrStatistics.statisCommonEvent(STATISTIC.find)
    mgrAlert.openPanelLoading('PanelShoeSelect')
  }

  on_click_buttonClose(): void {
    mgrSdk.stopRecordVideo()
    this.close()
  }

  override dispose(): void {
    // The cartoon doubles as the sign that buildUi ran, so a visit is ended only if it was
    // started.
    if (this.cartoon) {
      GameGlobal.poolManager.put(this.cartoon)
      mgrStatistics.statisOnStageEnd(STATISTIC.visit)
    }
    super.dispose()
  }
}
