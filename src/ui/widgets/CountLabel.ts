import { Label } from '../../engine/2d/Label'
import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { TweenUtil } from '../toolkit/TweenUtil'

/** A pooled "+5" that hops up and fades. */
export class CountLabel extends Label {
  constructor() {
    super()
    this.anchorX = 0.5
    this.fontSize = 22
    this.color = '#cc5b2f'
    this.strokeColor = '#ffffff'
    this.stroke = 2
  }

  setCount(count: number): this {
    this.text = `+${count}`
    return this
  }

  play(point: Readonly<Point>): void {
    const { tween, jumpBy, PROP } = TweenUtil
    this.pos(point.x, point.y).scale(0).alpha = 1
    tween(this)
      .parallel(
        tween().then(jumpBy(0.5, 20, -60, 10, 1)),
        tween().to(0.1, PROP.SCALE1),
        tween().delay(0.6).to(0.1, PROP.ALPHA0),
      )
      .call(() => this.putback())
      .start()
  }

  putback(): void {
    GameGlobal.poolManager.put(this)
  }
  reuse(): void {
    this.visible = true
  }
  unuse(): void {
    this.visible = false
    TweenUtil.clearTween(this)
    this.removeSelf()
  }
  dispose(): void {
    this.destroy()
  }
}
