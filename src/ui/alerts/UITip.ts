import type { Node } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { presets } from '../toolkit/presets'
import { TweenUtil } from '../toolkit/TweenUtil'

/** Seconds between two looks at whether there is something to check. */
const TICK = 0.5

type Checker = () => number

/** The red dot of a button, its child "tip": shows and wiggles while a condition gives 0 or more. */
export class UITip {
  static playTipAnim(node: Node): void {
    presets.playTipRot(node)
  }

  destroyed = false
  private tipSprite: Node | null
  private m_checker: Checker | undefined
  private m_updateTime = 0
  private m_leftUpdateTime = 0
  private m_Dirty = false
  private wiggles = false

  /** The condition is asked now, after `updateTip`, and every `interval` seconds when that is not 0. */
  constructor(node: Node, checker?: Checker, interval = 0) {
    this.tipSprite = node.getChildByName('tip')
    if (!this.tipSprite) {
      console.error('UITip:找不到tip节点')
      return
    }
    this.setChecker(checker, interval)
    this.m_Dirty = true
    this.update(interval)
    timer.loop(TICK * 1000, this, this.update, [TICK])
  }

  get isActive(): boolean {
    return this.tipSprite?.visible ?? false
  }

  setChecker(checker: Checker | undefined, interval = 0): void {
    this.m_checker = checker
    this.m_updateTime = this.m_leftUpdateTime = interval
  }

  updateTip(): void {
    this.m_Dirty = true
    this.m_leftUpdateTime = this.m_updateTime
  }

  update(elapsed: number): void {
    if (!this.tipSprite || this.tipSprite.destroyed) {
      this.dispose()
    } else if (this.m_Dirty) {
      this.m_Dirty = false
      if (this.m_checker) this.show(this.tipSprite, this.m_checker() >= 0)
    } else if (this.m_updateTime > 0) {
      this.m_leftUpdateTime -= elapsed
      if (this.m_leftUpdateTime <= 0) this.updateTip()
    }
  }

  private show(tip: Node, visible: boolean): void {
    tip.visible = visible
    // A dot that stays goes on with its wiggle.
    if (visible === this.wiggles) return
    this.wiggles = visible
    if (visible) UITip.playTipAnim(tip)
    else TweenUtil.clearTween(tip)
  }

  dispose(): void {
    this.destroyed = true
    timer.clear(this, this.update)
  }
}
