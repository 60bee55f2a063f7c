/*
 * Runs one search from picking to verdict as four states: select, try, animate, result. The picker
 * fills selectResult and builds the shoe on the shared avatar; when it is complete the player pays
 * by video or diamonds, and the foot drops onto the shoe. A fitting shoe leads straight to the
 * result panel, while a wrong one first shows the princess's own shoe. The state machine is ticked
 * by update, and a piece that was won is owed from payment until the result panel takes over.
 */
import { ResType } from '../../engine/loader/ResType'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { db } from '../../data/config/db'
import type { ShoeSuitRow } from '../../data/tables/dressUp'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { VideoOrDiamonds } from '../../ui/alerts/VideoOrDiamonds'
import { SpineNode } from '../../ui/effects/SpineNode'
import { SpinePlayback } from '../../ui/effects/SpinePlayback'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { FSMObject } from '../../ui/views/FSMObject'
import { mgrShoe } from './mgrShoe'
import { ShoeAvatar } from './ShoeAvatar'
import { growIn, writeTitle } from './shoeBoard'
import { ShoePicker } from './ShoePicker'
import { fits, ShoeStep } from './shoeRules'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'

const { tween, PROP, OPTION } = TweenUtil
export const ShoeSelectState = { SELECT: 0, TRY: 1, ANIM: 2, RESULT: 3 } as const
const ADVERT = 'try_shoe'
const CURTAIN = 'ui_lianzi'
const REASON = 46
const STATISTIC = { diamonds: 2613, video: 2614, result: 2622 }
const STAMP = { yes: 'res/ui/pnl_shoe_select/img_yes.png', no: 'res/ui/pnl_shoe_select/img_no.png' }
const FADE = 0.3

/** The fitting room: the player builds a shoe for a princess, who then tries it on. */
export class PanelShoeSelect extends withScene(PanelBase, 'res/ui/PanelShoeSelect.json', {
  cc_spriteStage: 'Sprite',
  cc_spriteOutline: 'Sprite',
  cc_anchorCenter: 'Sprite',
  cc_textName1: 'Label',
  cc_textName2: 'Label',
  cc_roleHead: 'Image',
  cc_nodeSelect: 'Sprite',
  cc_nodeLayout: 'Sprite',
  cc_layoutShoe: 'UIHVLayout',
  cc_templetePartItem: 'Sprite',
  cc_nodeInfo: 'Sprite',
  cc_labelInfo: 'Label',
  cc_nodeTry: 'Sprite',
  cc_buttonAdvTry: 'UIButton',
  cc_buttonTry: 'UIButton',
  cc_labelTryPrice: 'Label',
  cc_nodeResult: 'Sprite',
  cc_spriteResult: 'Image',
  cc_labelResult: 'Label',
  cc_nodeFailTip: 'Sprite',
  cc_spriteOkHead: 'Image',
  cc_buttonFailConfirm: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  readonly fsm = new FSMObject()
  readonly shoeAvatar = new ShoeAvatar()
  picker: ShoePicker | undefined
  private payment = new VideoOrDiamonds({ advName: ADVERT, reason: REASON, onPaid: (by) => this.onPaid(by) })
  private selectY = 0
  /** The result screen has come, and gives the piece. */
  private handedOver = false

  /**
   * Heads and soles are the pictures of the first two picks, so they are fetched for every suit
   * before the cells need them.
   */
  override addPreloadRes(loader: ResLoader): void {
    loader.addImage(Object.values(db.get_shoe_suit_db_map() ?? {}).flatMap((suit) => [suit.head, suit.soleIcon]))
  }

  override buildUi(): void {
    writeTitle(this.textName1, this.textName2)
    this.labelTryPrice.text = String(VideoOrDiamonds.PRICE)
    this.anchorCenter.addChild(this.shoeAvatar).pos(100, -600)
    // The board's resting place is kept before it is pushed 400 down; entering the select state
    // slides it back up to selectY.
    this.selectY = this.nodeSelect.y
    this.nodeSelect.y += 400
    this.fsm.registerState(ShoeSelectState.SELECT, this, this.enterSelectShoe)
    this.fsm.registerState(ShoeSelectState.TRY, this, this.enterTryShoe)
    this.fsm.registerState(ShoeSelectState.ANIM, this, this.enterTryShoeAnim)
    this.fsm.registerState(ShoeSelectState.RESULT, this, this.enterTryResult)
    this.fsm.setNextState(ShoeSelectState.SELECT)
  }

  override update(): void {
    this.fsm.update(Timer.deltaTime)
  }

  /**
   * Can be read only after the princess has been picked, since both the picker and the first entry
   * of selectResult are taken as present.
   */
  private get princess(): ShoeSuitRow {
    return db.get_shoe_suit_db(this.picker!.selectResult[ShoeStep.PRINCESS]!)!
  }

  private enterSelectShoe(): void {
    this.picker = new ShoePicker(this, this.shoeAvatar, () => this.fsm.setNextState(ShoeSelectState.TRY))
    tween(this.nodeSelect, true).delay(0.3).to(0.3, { y: this.selectY }, OPTION.SINE_OUT).start()
  }

  // ---- paying

  private enterTryShoe(): void {
    tween(this.nodeSelect).to(FADE, PROP.ALPHA0).hide().start()
    // Nobody pays for what she cannot see yet.
    this.nodeTry.mouseEnabled = false
    tween(this.nodeTry)
      .show()
      .to(FADE, PROP.ALPHA1)
      .call(() => (this.nodeTry.mouseEnabled = true))
      .start()
    // Without an active advert only the diamond button is left, and it moves to x 0.
    if (mgrAdv.checkActive(ADVERT)) {
      mgrAdv.statisVideoShow(ADVERT)
      UIHelper.playBreathe(this.buttonAdvTry.owner, 0.96, 1.04)
    } else {
      this.buttonAdvTry.owner.visible = false
      this.buttonTry.owner.x = 0
    }
  }

  on_click_buttonAdvTry(): void {
    this.payment.watch()
  }
  on_click_buttonTry(): void {
    this.payment.pay()
  }

  /**
   * The verdict is already settled here, since fits looks only at the picks. A fitting shoe is
   * recorded as owed before the show starts, so that dispose can still pay the piece if the show
   * is cut short.
   */
  private onPaid(by: 'video' | 'diamonds'): void {
    mgrStatistics.statisCommonEvent(STATISTIC[by])
    if (fits(this.picker!.selectResult)) mgrShoe.owePiece()
    this.fsm.setNextState(ShoeSelectState.ANIM)
  }

  // ---- the try

  private enterTryShoeAnim(): void {
    // With the payment made, the close button and the pay buttons go, so the show can neither be
    // left by that button nor paid for twice.
    this.buttonClose.owner.visible = this.nodeTry.visible = false
    const file = db.get_spine_db(CURTAIN)?.skeletonData ?? ''
    mgrAlert.openResWait(file, ResType.BUFFER, () =>
      SpinePlayback.load(file, (loaded) => {
        // Loading may end after the panel has closed, and then its nodes must not be touched.
        if (!this.callable) return
        // A try that is paid does not depend on its curtain.
        if (loaded) this.playCurtain()
        else this.dropFoot()
      }),
    )
  }

  /**
   * The curtain plays l1 to its end, then l2, and fades after that. The foot is dropped 0.3
   * seconds after l2 starts, so it does not wait for the curtain to be gone.
   */
  private playCurtain(): void {
    const root = this.resNode!
    const curtain = root.addChild(new SpineNode(CURTAIN)).pos(root.width / 2, -root.y)
    UIHelper.playFadein(curtain)
    curtain.play('l1', false)
    curtain.setStopListener(this, () => {
      curtain.play('l2', false)
      curtain.setStopListener(this, () => tween(curtain).to(FADE, PROP.ALPHA0).hide().start())
      this.scheduleOnce(0.3, this.dropFoot)
    })
  }

  private dropFoot(): void {
    const { shoeAvatar, princess } = this
    const success = fits(this.picker!.selectResult)
    const showResult = () => this.fsm.setNextState(ShoeSelectState.RESULT, success)
    // The foot must be set before the drop is played: the avatar moves the views it has at that
    // moment, and with none it reports the end at once.
    shoeAvatar.setFoot(princess.nailParts, princess.skirtParts)
    if (success) shoeAvatar.playTrySucAnim(showResult)
    else shoeAvatar.playTryFailAnim(showResult)
  }

  private enterTryResult(success: boolean): void {
    this.spriteResult.skin = success ? STAMP.yes : STAMP.no
    this.nodeResult.visible = true
    this.labelResult.text = mgrI18n.getText(success ? 'panelShoeSelect.4' : 'panelShoeSelect.5')
    this.labelResult.alpha = 0
    tween(this.labelResult).to(FADE, PROP.ALPHA1).start()
    mgrSound.playSound(success ? SoundId.LEVEL_WON : SoundId.LEVEL_LOST)
    const afterStamp = () => {
      mgrStatistics.statisCommonEvent(STATISTIC.result, success ? 0 : 1)
      if (success) this.scheduleOnce(0.3, () => this.openResult(true))
      else this.showHerShoe()
    }
    UIHelper.playStampEffect(this.spriteResult, afterStamp, 0.7)
  }

  /**
   * Builds the princess's own sole, vamp and decoration on a second avatar at 0.6 scale, so the
   * player's shoe stays as she made it. The parts are loaded first, and the panel may have closed
   * by then.
   */
  private showHerShoe(): void {
    const { soleParts, vampParts, decorationParts, head } = this.princess
    tween(this.nodeResult).to(0.1, PROP.ALPHA0).start()
    mgrSdk.stopRecordVideo()
    mgrShoe.openWaitRes([...soleParts, ...vampParts, ...decorationParts], () => {
      if (!this.callable) return
      const shoe = this.nodeFailTip.addChild(new ShoeAvatar()).pos(230, -30).scale(0.6)
      shoe.setSole(soleParts)
      shoe.setVamp(vampParts)
      shoe.setDecoration(decorationParts)
      this.spriteOkHead.skin = head
      this.nodeFailTip.visible = true
      growIn(this.nodeFailTip)
    })
  }

  on_click_buttonFailConfirm(): void {
    this.openResult(false)
  }

  private openResult(success: boolean): void {
    if (success) mgrSdk.stopRecordVideo()
    mgrAlert.openPanelLoading('PanelShoeSelectResult', success, (ok) => {
      // handedOver is set before closing, because dispose reads it to decide whether the owed
      // piece is still to be paid. When ok is false the result panel has not taken over, and
      // dispose pays.
      this.handedOver = ok
      this.close()
    })
  }

  /**
   * Leaving is counted only while picking, under the step she was at.
   */
  on_click_buttonClose(): void {
    if (this.fsm.getState() === ShoeSelectState.SELECT) this.picker!.countLeaving()
    this.close()
  }

  override dispose(): void {
    if (!this.handedOver) mgrShoe.payOwedPiece()
    this.payment.dispose()
    this.fsm.dispose()
    // The picker is missing if the panel goes before the select state was entered.
    this.picker?.dispose()
    this.shoeAvatar.destroy()
    super.dispose()
  }
}
