import { GameGlobal } from '../../core/GameGlobal'
import { Spine } from '../../ui/effects/Spine'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import type { GuideNodes } from './GuideNodes'

const { tween, clearTween, PROP, OPTION } = TweenUtil

/** What the guiding fairy says, and the hand that asks for a tap when it has been read. */
export class GuideBubble {
  private nodes: GuideNodes
  private hand: Spine | undefined

  constructor(nodes: GuideNodes) {
    this.nodes = nodes
    nodes.msgLabel.text = ''
    this.hide()
  }

  /** The place counts from the middle of the canvas. */
  show(text: string, x: number, y: number, mirrored: boolean): void {
    const { msgNode, msgPnl, msgLabel, nameLabel, headSprite, continueSprite } = this.nodes
    const side = mirrored ? -1 : 1
    msgNode.pos(x, y).visible = true
    tween(msgPnl.scale(0), true).to(0.3, { scaleX: side, scaleY: 1 }, OPTION.BACK_OUT).start()
    msgLabel.text = text
    for (const node of [msgLabel, nameLabel, headSprite]) node.scale(side, 1)
    clearTween(continueSprite)
    continueSprite.alpha = 0
  }

  askForTap(): void {
    const { continueSprite } = this.nodes
    if (!this.hand) {
      this.hand = GameGlobal.poolManager.get(Spine, 'yindao')
      this.hand?.setParent(continueSprite)
      this.hand?.setPosition(0, 0)
      this.hand?.playDefaultAnim()
    }
    continueSprite.alpha = 0
    tween(continueSprite, true).delay(1.3).to(0.3, PROP.ALPHA1).start()
  }

  setHead(name: string, image: string | undefined, x: number, y: number): void {
    const { nameLabel, headSprite } = this.nodes
    nameLabel.text = name
    if (image) headSprite.skin = image
    headSprite.pos(x, y)
  }

  hide(): void {
    this.nodes.msgNode.visible = false
  }

  dispose(): void {
    if (this.hand) GameGlobal.poolManager.put(this.hand)
  }
}
