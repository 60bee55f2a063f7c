/*
 * Ends a search by telling whether the shoe fitted and, if it did, giving a picture piece and
 * playing its uncovering. The buttons come last: after the piece's animation, or at once when
 * there is no piece to show. From there the player starts another search or, with the picture
 * complete, asks for the princess's contract, whose animation closes the panel when it finishes. A
 * share panel is also opened when the video can be shared.
 */
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { SoundId } from '../../data/ids/SoundId'
import { ContractArrival } from '../../room/contract/ContractArrival'
import { ContractSwitchAnim } from '../../room/contract/ContractSwitchAnim'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrShoe } from './mgrShoe'
import { coverOf, growIn, slideIn, uncoverOwnedPieces, writeTitle } from './shoeBoard'
import { SHOE_CONTRACT } from './shoeRules'

const { tween, PROP } = TweenUtil
const STATISTIC = { searchOn: 2615, playAgain: 2616, contract: 2621 }
const SHARE_PLACE = 13
const SLIDE = 0.4
const SPARKS = '195'

/** The end of a search: a fitting shoe uncovers a piece of the princess's picture, and four pieces bring her. */
export class PanelShoeSelectResult extends withScene(PanelBase, 'res/ui/PanelShoeSelectResult.json', {
  cc_mask: 'Sprite',
  cc_textName1: 'Label',
  cc_textName2: 'Label',
  cc_spriteRole: 'Sprite',
  cc_spritePieces: 'Sprite',
  cc_spriteDialog: 'Sprite',
  cc_textDialog: 'Label',
  cc_buttonContinue: 'UIButton',
  cc_labelBtnContinue: 'Label',
  cc_buttonContract: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** Whether the shoe has fitted. */
  declare context: boolean
  private contractAnim: ContractSwitchAnim | undefined

  override buildUi(): void {
    writeTitle(this.textName1, this.textName2)
    slideIn(this.spriteRole, -350, 0, SLIDE)
    slideIn(this.spritePieces, 350, 0, SLIDE)
    growIn(this.spriteDialog, SLIDE)
    UIHelper.playBreathe(this.buttonContract.owner, 0.96, 1.04)
    // The board is drawn before randomAddPiece is called, so the new piece is still covered and
    // the animation has something to uncover.
    uncoverOwnedPieces(this.spritePieces)
    this.textDialog.text = mgrI18n.getText(this.context ? 'panelShoeSelectResult.1' : 'panelShoeSelectResult.2')
    // A negative number means that there is no piece to show: -1 is set after a miss, and a
    // negative answer from randomAddPiece is treated the same way.
    const piece = this.context ? mgrShoe.randomAddPiece() : -1
    if (piece < 0) this.showButtons()
    else this.scheduleOnce(0.6, () => this.playPieceAnim(piece))
    if (!mgrSdk.isVideoShareable) return
    mgrAlert.openPanelLoading('PanelShare', {
      shareIdx: SHARE_PLACE,
      desc: mgrI18n.getText('panelShoeSelectResult.5'),
      descWithoutShare: mgrI18n.getText('panelShoeSelectResult.6'),
    })
  }

  /**
   * The cover grows for 0.4 seconds and fades in the second half of that time, from 0.2 to 0.4;
   * the buttons appear when both have ended.
   */
  private playPieceAnim(piece: number): void {
    const cover = coverOf(this.spritePieces, piece)
    mgrSound.playSound(SoundId.ITEM)
    mgrAlert.playParticleEffect(SPARKS, UIHelper.getSelfGlobalPos(cover), 1, 0.5)
    tween(cover)
      .parallel(tween().to(0.4, PROP.SCALE1_2), tween().delay(0.2).to(0.2, PROP.ALPHA0))
      .call(() => this.showButtons())
      .start()
  }

  /**
   * Completeness is asked after the piece was given, so the last piece brings out the contract
   * button in the same visit. While the picture is incomplete the continue button stands alone and
   * moves to x 0.
   */
  private showButtons(): void {
    const complete = mgrShoe.checkPieceUnlock()
    const words = complete && this.context ? 'panelShoeSelectResult.4' : 'panelShoeSelectResult.3'
    this.labelBtnContinue.text = mgrI18n.getText(words)
    this.buttonContinue.owner.visible = true
    this.buttonContract.owner.visible = complete
    if (!complete) this.buttonContinue.owner.x = 0
  }

  on_click_buttonContinue(): void {
    mgrStatistics.statisCommonEvent(mgrShoe.checkPieceUnlock() ? STATISTIC.playAgain : STATISTIC.searchOn)
    this.close()
    mgrAlert.openPanelLoading('PanelShoeSelect')
  }

  on_click_buttonContract(): void {
    // Blocked while the request runs, so a second press cannot ask again; enable is handed over to
    // make the button usable once more.
    this.buttonContract.interactable = false
    const enable = () => (this.buttonContract.interactable = true)
    ContractArrival.ask(SHOE_CONTRACT, () => this.callable && this.playContractAnim(), enable)
  }

  private playContractAnim(): void {
    mgrStatistics.statisCommonEvent(STATISTIC.contract)
    // Touches go through the show.
    for (const { owner } of [this.buttonClose, this.buttonContinue, this.buttonContract]) owner.visible = false
    this.contractAnim = new ContractSwitchAnim({ nextContract: SHOE_CONTRACT, finishCallback: () => this.close() })
    this.resNode!.addChild(this.contractAnim).startAnim()
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.contractAnim?.destroy()
    super.dispose()
  }
}
