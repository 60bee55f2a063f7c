import { takeHostess } from './hostess'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { db } from '../../data/config/db'
import type { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Spine } from '../../ui/effects/Spine'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { PanelDanceDraw } from './PanelDanceDraw'

const { tween, PROP, OPTION } = TweenUtil
/** Pixels by which the hostess and the board stand off the screen. */
const AWAY = { npc: 500, board: 800 }
const EFFECT = { sparkle: '156', summoning: '157', spotlights: '159' }

/** The nodes of the ball's screen, and how they come and go. */
export class DanceDrawControls {
  private hostess: Spine | undefined
  private view: PanelDanceDraw

  constructor(view: PanelDanceDraw) {
    this.view = view
  }

  slideIn(done: () => void): void {
    this.hostess = takeHostess(this.view.nodeNpcSpine, 'yihuo')
    this.view.nodeNpc.x = AWAY.npc
    this.view.nodeDrawPanel.y = AWAY.board
    tween(this.view.nodeNpc).to(0.5, { x: 0 }, OPTION.BACK_OUT).start()
    UIHelper.playScaleOnce(this.view.nodeNpcTalkBubble, 0.5, 0.5)
    tween(this.view.nodeDrawPanel).delay(0.6).to(0.5, { y: 0 }, OPTION.SINE_IN).delay(0.05).call(done).start()
  }

  /** Sparks follow the finger. */
  startSparkle(): void {
    const sparkle = this.view.getEffect(EFFECT.sparkle)
    const follow = () => sparkle.setPosition(this.view.global2camer(stage.mousePoint))
    const { watch } = stage.pointer
    watch.on(NodeEvent.MOUSE_DOWN, this, () => {
      follow()
      sparkle.resetTrail()
      sparkle.play()
    })
    watch.on(NodeEvent.MOUSE_MOVE, this, follow)
    for (const type of [NodeEvent.MOUSE_UP, NodeEvent.MOUSE_OUT]) watch.on(type, this, () => sparkle.stop())
  }

  /** The board goes, and the drawing rises into the hall and dissolves. */
  raiseDrawing(done: () => void): void {
    const { drawNode, nodeEffectDrawNodeRoot: root } = this.view
    stage.pointer.watch.offAllCaller(this)
    this.view.removeEffect(EFFECT.sparkle)
    const { x, y } = root.globalToLocal(UIHelper.getSelfGlobalPos(drawNode))
    root.addChild(drawNode).pos(x, y)
    const light = this.view.addEffect(EFFECT.summoning)
    light.followTarget(drawNode, this.view.cameraEffect, 0, drawNode.height / 2)
    light.play()
    mgrSound.playSound(SoundId.WAND)
    tween(drawNode)
      .to(1.8, { x: 0, y: 0 }, OPTION.SINE_IN_OUT)
      .delay(0.5)
      .to(0.8, { scaleX: 1.5, scaleY: 1.5, alpha: 0 })
      .call(() => light.stop())
      .delay(0.7)
      .hide()
      .call(done)
      .start()
    tween(this.view.nodeDrawPanel, true).to(0.5, { y: AWAY.board }, OPTION.SINE_OUT).hide().start()
    tween(this.view.nodeNpc, true).to(0.5, { x: AWAY.npc }, OPTION.SINE_OUT).hide().start()
  }

  showCard(danceId: string): void {
    const row = db.get_dance_anim_db(danceId)
    const card = this.view.nodeResultPanel
    this.view.spriteDanceAnimIcon.skin = row?.iconTexture
    this.view.spriteDanceAnimIconBg.skin = row?.bgTexture
    this.view.nodeDrawPanel.visible = this.view.nodeNpc.visible = false
    card.scale(1, 0).visible = true
    tween(card).to(0.5, { scaleY: 1 }, OPTION.BACK_OUT).start()
    tween(this.view.buttonDance.owner.scale(0)).delay(1).to(1, PROP.SCALE1, OPTION.BACK_OUT).start()
    mgrAlert.playParticleEffect('141', { x: GameGlobal.centerX, y: GameGlobal.centerY }, 2, 1)
    mgrSound.playSound(SoundId.ITEM)
  }

  private get cheers(): Node[] {
    const { buttonInteraction1, buttonInteraction2, buttonInteraction3 } = this.view
    return [buttonInteraction1, buttonInteraction2, buttonInteraction3].map(({ owner }) => owner)
  }

  showAudience(): void {
    const buttons = this.view.nodeButtonsInteraction
    this.view.nodeResultPanel.visible = false
    buttons.visible = true
    buttons.y = 200
    tween(buttons).to(0.3, { y: -100 }, OPTION.BACK_OUT).start()
    for (const button of this.cheers) UIHelper.playBreathe(button, 0.94, 1.1, 0.35)
    const lights = this.view.addEffect(EFFECT.spotlights)
    lights.setScale(0.8, 0.8, 0.8)
    lights.play()
    // From the front they would bleach her face.
    this.view.resNode!.setChildIndex(this.view.scene3DEffect!, 1)
  }

  /** She has found out what the buttons are for. */
  stopInviting(): void {
    for (const button of this.cheers) UIHelper.removeBreathe(button)
  }

  dispose(): void {
    stage.pointer.watch.offAllCaller(this)
    if (this.hostess) GameGlobal.poolManager.put(this.hostess)
  }
}
