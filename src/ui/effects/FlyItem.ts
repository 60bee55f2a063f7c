import { Image } from '../../engine/2d/Image'
import { Node, type Point } from '../../engine/2d/Node'
import type { Tween } from '../../engine/tween/Tween'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { FlyTrail } from './FlyTrail'
import { TweenUtil } from '../toolkit/TweenUtil'

const { tween, jumpTo } = TweenUtil
const { random } = MathUtil
const scaleOf = (scale: number) => ({ scaleX: scale, scaleY: scale })

/** A pooled reward icon that hops and flies, and can bring its item into the bag when it lands. */
export class FlyItem extends Node {
  readonly image = this.addChild(new Image())
  /** Free for whoever uses the item. */
  userData: Record<string, any> = {}
  private trail = new FlyTrail(this)
  private _onClick: ((item: FlyItem, auto?: boolean) => void) | undefined
  private _itemId: string | undefined
  private _itemCount = 0
  private _reason: number | undefined

  constructor() {
    super()
    this.size(1, 1)
    this.image.anchor(0.5)
  }

  setIcon(url: string): this {
    this.image.skin = url
    return this
  }

  /** The bag gets this when the item goes back to its pool, which is when it lands. */
  setAutoAddItem(itemId: string, count: number, reason?: number): void {
    this._itemId = itemId
    this._itemCount = count
    this._reason = reason
  }

  showTuowei(): void {
    this.trail.start()
  }

  /** Hops out of a place, rests a moment, and flies to its goal. */
  jumpOutAndJumpTo(
    from: Readonly<Point>,
    to: Readonly<Point>,
    scale: number,
    onDone?: () => void,
    randomDelay = false,
  ): void {
    const land = {
      x: from.x + MathUtil.randomPlusOrMinus() * random(10, 120),
      y: from.y + random(10, 150),
    }
    this.pos(from.x, from.y).scale(1.5 * scale)
    this.hop(tween(this, true), land, 1.5 * scale)
      .call(() => this.showTuowei())
      .delay(randomDelay ? random(5, 15) / 100 : 0.1)
      .parallel(tween().then(jumpTo(0.6, to.x, to.y, 50, 1)), tween().to(0.6, scaleOf(scale)))
      .to(0.1, TweenUtil.PROP.ALPHA0)
      .call(onDone)
      .call(() => this.putBack())
      .start()
  }

  /** Bursts out of a place and flies to its goal in a bow. */
  burstOutAndJumpTo(from: Readonly<Point>, to: Readonly<Point>, scale: number, onDone?: () => void): void {
    const angle = random(100 * Math.PI) / 100
    const reach = random(50, 150)
    const burst = { x: from.x + Math.cos(angle) * reach, y: from.y + Math.sin(angle) * reach }
    const time = 0.6 + 0.02 * random(-10, 10)
    this.pos(from.x, from.y).scale(1.5 * scale)
    tween(this, true)
      .to(0.2, burst, TweenUtil.OPTION.SINE_OUT)
      .parallel(tween().then(TweenUtil.bezierFromTo(time, burst, to, 0.3)), tween().to(time, scaleOf(scale)))
      .call(onDone)
      .call(() => this.putBack())
      .start()
  }

  /** Hops out and waits for a tap, or for `autoClickDelay` seconds. */
  playJumpFrom(
    x: number,
    y: number,
    onClick?: (item: FlyItem, auto?: boolean) => void,
    onLanded?: (item: FlyItem) => void,
    autoClickDelay = 0,
    scale = 0.6,
    offset?: { offsetX: number; offsetY: number },
  ): void {
    this._onClick = onClick
    const land = offset
      ? { x: x + offset.offsetX, y: y + offset.offsetY }
      : { x: x + MathUtil.randomPlusOrMinus() * random(10, 120), y: y + random(10, 100) }
    this.pos(x, y).scale(scale)
    const hop = this.hop(tween(this, true), land, scale).call(() => onLanded?.(this))
    if (autoClickDelay > 0) hop.delay(autoClickDelay).call(() => this.autoClick())
    hop.start()
  }

  playFlyTo(x: number, y: number): void {
    tween(this, true)
      .then(jumpTo(0.6, x, y, 50, 1))
      .to(0.1, { ...TweenUtil.PROP.SCALE1_2, alpha: 0 })
      .call(() => this.putBack())
      .start()
  }

  /** Hops on the spot until the item is put back. */
  playHappyJump(): void {
    const here = { x: this.x, y: this.y }
    const round = this.hop(tween(), here, 1, 50, 0).delay(1)
    tween(this).repeatForever(round).start()
  }

  /** A high and a low hop to a place, squashed like a ball that stands on its lower edge. */
  private hop(
    steps: Tween,
    to: Readonly<Point>,
    scale: number,
    height = random(40, 70),
    more = random(-10, 10) / 100,
  ): Tween {
    const flat = tween()
      .to(0.1, { scaleX: 0.2 * scale, scaleY: 1.2 * scale })
      .to(0.1, scaleOf(scale))
    const soft = tween()
      .to(0.15, { scaleX: 0.7 * scale, scaleY: 1.2 * scale })
      .to(0.15, scaleOf(scale))
    return steps
      .call(() => this.standOnEdge(true))
      .parallel(tween().then(jumpTo(0.5 + more, to.x, to.y, height, 1)), tween().repeat(3, flat))
      .parallel(tween().then(jumpTo(0.3 + more, to.x, to.y, height / 3, 1)), soft)
      .call(() => this.standOnEdge(false))
  }

  private standOnEdge(on: boolean): void {
    this.image.anchorY = on ? 1 : 0.5
    this.image.y = on ? this.image.height / 2 : 0
  }

  onClick(): void {
    this.answer()
  }
  autoClick(): void {
    this.answer(true)
  }
  private answer(auto?: true): void {
    const callback = this._onClick
    this._onClick = undefined
    if (!callback) this.putBack()
    else if (auto) callback(this, true)
    else callback(this)
  }

  putBack(): void {
    const itemId = this._itemId
    this._itemId = undefined
    if (itemId) DataManagerHub.mItem.addItem(itemId, this._itemCount, this._reason)
    GameGlobal.poolManager.put(this)
  }

  reuse(): void {
    this.visible = true
  }
  unuse(): void {
    this.visible = false
    this._onClick = undefined
    this._itemId = undefined
    this.alpha = 1
    this.standOnEdge(false)
    this.trail.stop()
    TweenUtil.clearTween(this)
    this.removeSelf()
  }
  dispose(): void {
    this.trail.dispose()
    this.destroy()
  }
}
