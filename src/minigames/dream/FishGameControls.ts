/*
 * Shows and hides the nodes of the fishing panel: the currency bar and side nodes at the start,
 * the find button with its price, and the net. The nodes and timers belong to the panel given to
 * the constructor. A scoop runs from takeNetOut through holdNet to putNetAway, and isNetOut tells
 * the panel and the methods here whether one is under way.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { EffectId } from '../../data/ids/EffectId'
import { CurrencyBar } from '../../room/hud/CurrencyBar'
import { UIDrag } from '../../script/extensions/component/UIDrag'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { PanelFishGame } from './PanelFishGame'

const { tween, PROP, OPTION } = TweenUtil
/** Seconds for which the net lies untouched before a finger points at it. */
const PATIENCE = 5

/** The nodes of the goldfish pond, and how they come and go. */
export class FishGameControls {
  isNetOut = false
  private currencyBar: CurrencyBar | undefined
  private view: PanelFishGame

  constructor(view: PanelFishGame) {
    this.view = view
  }

  slideIn(done: () => void): void {
    const bar = (this.currencyBar = new CurrencyBar())
    bar.setParent(this.view.topNode)
    bar.y = this.view.topLeftNode.x = -150
    this.view.listNode.x = 400
    this.view.touchNode.visible = false
    // The callback done runs as the nodes start to move, one second after the call, and not when
    // they have arrived.
    this.view.scheduleOnce(1, () => {
      tween(this.view.topLeftNode).to(0.3, { x: 0 }, OPTION.BACK_OUT).start()
      tween(this.view.listNode).to(0.4, { x: 0 }, OPTION.BACK_OUT).start()
      bar.moveIn()
      done()
    })
  }

  /** Without a price there is nothing left to fish for. */
  showPrice(price: number | undefined): void {
    const { owner } = this.view.buttonFind
    UIHelper.removeBreathe(owner)
    // With a price while the net is out, both the button and the finish node stay hidden. A price
    // of 0 still counts as a price.
    owner.visible = price !== undefined && !this.isNetOut
    this.view.finishNode.visible = price === undefined
    if (!owner.visible) return
    this.view.priceLabel.text = String(price)
    // takeNetOut fades the button to alpha 0, so making it visible again is not enough.
    tween(owner).to(0.1, PROP.ALPHA1).start()
    UIHelper.playBreathe(owner)
  }

  takeNetOut(): void {
    const net = this.view.touchNode
    this.isNetOut = net.visible = this.view.labelHint.visible = true
    net.alpha = 0
    tween(net, true)
      .to(0.3, PROP.ALPHA1)
      .call(() => UIHelper.playRotCycle(net))
      .start()
    tween(this.view.buttonFind.owner, true).to(0.1, PROP.ALPHA0).hide().start()
    this.awaitTouch()
  }

  /** It lies still in the player's hand. */
  holdNet(): void {
    // The touch may come during the fade-in or in mid-turn, so alpha and rotation are set to their
    // resting values by hand.
    TweenUtil.clearTween(this.view.touchNode)
    this.view.touchNode.rotation = 0
    this.view.touchNode.alpha = 1
    this.stopPointing()
  }

  putNetAway(): void {
    if (!this.isNetOut) return
    const net = this.view.touchNode
    this.isNetOut = this.view.labelHint.visible = false
    this.stopPointing()
    tween(net, true)
      .to(0.2, PROP.ALPHA0)
      .hide()
      .call(() => net.getComponent(UIDrag)!.cancelDrag())
      .start()
  }

  awaitTouch(): void {
    if (this.isNetOut) this.view.scheduleOnce(PATIENCE, this.pointAtNet)
  }
  /**
   * An arrow function in a field keeps its this, and gives unschedule the very function that
   * scheduleOnce was given.
   */
  private pointAtNet = (): void => {
    if (GameGlobal.isGuiding) return
    const finger = this.view.getEffect(EffectId.FINGER)
    finger.followTarget(this.view.touchNode, this.view.cameraEffect, 10, 40)
    finger.play()
  }
  private stopPointing(): void {
    this.view.unschedule(this.pointAtNet)
    this.view.removeEffect(EffectId.FINGER)
  }

  dispose(): void {
    this.currencyBar?.dispose()
    this.view.scrollView?.clearAllItems()
  }
}
