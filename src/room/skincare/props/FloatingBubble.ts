import { Image } from '../../../engine/2d/Image'
import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { Timer } from '../../../core/Timer'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../../ui/panels/mgrPanel'
import { PanelLayer } from '../../../ui/panels/PanelLayer'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { CareEffect } from '../senses'

const PICTURE = 'res/ui/pnl_skincare/eff_qipao_01.png'
const RISE = { least: 150, most: 400 }

/** A soap bubble that rises from her face and bursts. */
export class FloatingBubble extends Image {
  private static nextTime = 0
  private static rising = new Set<FloatingBubble>()

  /** Lets one rise, unless the last one has only just done so. */
  static create(): void {
    if (Timer.time < this.nextTime) return
    this.nextTime = Timer.time + MathUtil.random(10, 30) / 10
    GameGlobal.pool.get(FloatingBubble).rise()
  }

  /** None floats on over the next screen. */
  static clearAll(): void {
    for (const bubble of this.rising) bubble.putBack()
  }

  rise(): void {
    const height = MathUtil.random(RISE.least, RISE.most)
    const size = MathUtil.lerpFromInverseLerp(0.7, 0.3, RISE.least, RISE.most, height)
    const x = GameGlobal.canvasWidth / 2 + MathUtil.random(-230, 230)
    const y = GameGlobal.canvasHeight / 2 + MathUtil.random(-150, 0)
    this.skin = PICTURE
    this.anchor(0.5).scale(size).pos(x, y)
    mgrPanel.getLayerNode(PanelLayer.TIP).addChild(this)
    FloatingBubble.rising.add(this)
    TweenUtil.tween<Image>(this)
      .to(MathUtil.random(20, 25) / 10, { y: y - height })
      .call(() => this.burst())
      .start()
  }

  private burst(): void {
    mgrAlert.playParticleEffect(CareEffect.SPLASH, this, 1, 1)
    this.putBack()
  }

  private putBack(): void {
    TweenUtil.clearTween(this)
    FloatingBubble.rising.delete(this)
    this.removeSelf()
    GameGlobal.pool.put(this)
  }
}
