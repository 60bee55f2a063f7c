/*
 * Abstract base for a 3D panel built on the fishing scene, with protected steps that a subclass
 * calls to bring the nodes in, show a price and handle the net. The cc_ entries name the scene's
 * nodes, which the code reads without that prefix. takeNetOut raises isNetOut and putNetAway
 * lowers it; showPrice and awaitTouch act according to it in between.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { CurrencyBar } from '../../room/hud/CurrencyBar'
import { UIDrag } from '../../script/extensions/component/UIDrag'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

const { tween, PROP, OPTION } = TweenUtil
const FINGER = '135'
/** Seconds for which the net lies untouched before a finger points at it. */
const PATIENCE = 5

/** The nodes of the goldfish pond, and how they come and go. */
export abstract class FishGameNodes extends withScene(Panel3D, 'res/ui/PanelFishGame.json', {
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_listNode: 'Sprite',
  cc_scrollView: 'ReuseScrollList',
  cc_labelOwner: 'Label',
  cc_buttonPre: 'UIButton',
  cc_buttonNext: 'UIButton',
  cc_centerNode: 'Sprite',
  cc_gameCenter: 'Sprite',
  cc_touchNode: 'Sprite',
  cc_circleUpNode: 'Image',
  cc_circleDownNode: 'Image',
  cc_labelHint: 'Label',
  cc_buttonFind: 'UIButton',
  cc_priceLabel: 'Label',
  cc_finishNode: 'Sprite',
  cc_buttonStory: 'UIButton',
  cc_buttonStoryAdv: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected isNetOut = false
  private currencyBar: CurrencyBar | undefined

  protected slideIn(done: () => void): void {
    const bar = (this.currencyBar = new CurrencyBar())
    bar.setParent(this.topNode)
    // The bar waits above its place and the corner node to the left of its own, both by 150; the
    // list waits 400 to the right.
    bar.y = this.topLeftNode.x = -150
    this.listNode.x = 400
    this.touchNode.visible = false
    this.scheduleOnce(1, () => {
      tween(this.topLeftNode).to(0.3, { x: 0 }, OPTION.BACK_OUT).start()
      tween(this.listNode).to(0.4, { x: 0 }, OPTION.BACK_OUT).start()
      bar.moveIn()
      done()
    })
  }

  /** Without a price there is nothing left to fish for. */
  protected showPrice(price: number | undefined): void {
    const { owner } = this.buttonFind
    UIHelper.removeBreathe(owner)
    // Compared with undefined, so a price of 0 keeps the button. While the net is out the button
    // stays hidden whatever the price.
    owner.visible = price !== undefined && !this.isNetOut
    this.finishNode.visible = price === undefined
    if (!owner.visible) return
    this.priceLabel.text = String(price)
    tween(owner).to(0.1, PROP.ALPHA1).start()
    UIHelper.playBreathe(owner)
  }

  protected takeNetOut(): void {
    const net = this.touchNode
    this.isNetOut = net.visible = this.labelHint.visible = true
    net.alpha = 0
    // The turning begins only after the fade-in of 0.3 seconds has ended.
    tween(net, true)
      .to(0.3, PROP.ALPHA1)
      .call(() => UIHelper.playRotCycle(net))
      .start()
    tween(this.buttonFind.owner, true).to(0.1, PROP.ALPHA0).hide().start()
    this.awaitTouch()
  }

  /** It lies still in the player's hand. */
  protected holdNet(): void {
    // Clearing the tween can stop the net half faded or at an angle, hence the two assignments
    // that follow.
    TweenUtil.clearTween(this.touchNode)
    this.touchNode.rotation = 0
    this.touchNode.alpha = 1
    this.stopPointing()
  }

  protected putNetAway(): void {
    // Without a net there is no drag to cancel and no finger to remove, so a second call does
    // nothing.
    if (!this.isNetOut) return
    const net = this.touchNode
    // The flag falls before the fade starts, so an awaitTouch during those 0.2 seconds sets no new
    // timer.
    this.isNetOut = this.labelHint.visible = false
    this.stopPointing()
    tween(net, true)
      .to(0.2, PROP.ALPHA0)
      .hide()
      .call(() => net.getComponent(UIDrag)!.cancelDrag())
      .start()
  }

  /**
   * Starts the wait anew, both when the net appears and when a subclass reports that it was let
   * go.
   */
  protected awaitTouch(): void {
    if (this.isNetOut) this.scheduleOnce(PATIENCE, this.pointAtNet)
  }
  private pointAtNet(): void {
    if (GameGlobal.isGuiding) return
    const finger = this.getEffect(FINGER)
    finger.followTarget(this.touchNode, this.cameraEffect, 10, 40)
    finger.play()
  }
  private stopPointing(): void {
    this.unschedule(this.pointAtNet)
    this.removeEffect(FINGER)
  }

  override dispose(): void {
    // The bar exists only once slideIn has run, so a panel closed earlier has none to dispose of.
    this.currencyBar?.dispose()
    this.scrollView?.clearAllItems()
    super.dispose()
  }
}
