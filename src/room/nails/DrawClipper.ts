import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { Node, type Point } from '../../engine/2d/Node'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

/** Shows its children only where dots have been drawn. */
export class DrawClipper extends Node {
  private surface = new Node()

  constructor() {
    super()
    this.mask = this.surface
  }

  drawDot(x: number, y: number, radius = 10): void {
    this.surface.graphics.drawCircle(x, y, radius, '#ffffff')
  }

  drawDotWithWorldPos(x: number, y: number, radius = 10): void {
    const point = this.globalToLocal({ x, y })
    this.drawDot(point.x, point.y, radius)
  }

  /** Dots every `step` pixels from `start` on; each differs from the radius by up to `jitter`. */
  drawLine(from: Readonly<Point>, to: Readonly<Point>, radius = 0, jitter = 0, start = 0, step = 1): void {
    const length = MathUtil.distance(from, to)
    for (let way = start; way <= length; way += step || 1) {
      const share = length ? way / length : 0
      const more = MathUtil.random(-jitter, jitter)
      this.drawDot(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share, radius + more)
    }
  }

  drawLineWithWorldSpace(
    x0: number,
    y0: number,
    x1: number,
    y1: number,
    ...dots: [radius?: number, jitter?: number, start?: number, step?: number]
  ): void {
    this.drawLine(this.globalToLocal({ x: x0, y: y0 }), this.globalToLocal({ x: x1, y: y1 }), ...dots)
  }

  clear(): void {
    this.surface.graphics.clear()
  }

  /** Masks cannot be turned inside out. */
  setMaskInverted(_inverted: boolean): void {}

  reuse(): void {
    this.visible = true
  }
  unuse(): void {
    this.visible = false
    TweenUtil.clearTween(this)
    this.removeSelf()
  }
  putback(): void {
    GameGlobal.poolManager.put(this)
  }
  dispose(): void {
    this.destroy()
  }

  protected override onDestroy(): void {
    this.mask = null
    this.surface.destroy()
  }
}
