import { Vector3 } from 'three'
import type { Point } from '../engine/2d/Node'
import { NodeEvent } from '../engine/2d/NodeEvent'
import { stage } from '../engine/2d/Stage'
import { timer } from '../engine/frame'
import { Effect3D } from '../ui/effects/Effect3D'
import { mgrAlert } from '../ui/alerts/mgrAlert'
import { GameGlobal } from '../core/GameGlobal'

/** A tap sparkles for so many milliseconds, however long the finger stays. */
const SPARKLE = 500

/** Shows a particle effect under the finger, above everything. */
export class TouchEffect {
  enable = true
  private effectId: string
  private bKeepWhenMove: boolean
  private worldPos = GameGlobal.pool.get(Vector3)
  private offset: Point = { x: 0, y: 0 }
  private clickEffect: Effect3D | undefined

  constructor(effectId: string, keepWhenMove: boolean) {
    this.effectId = effectId
    this.bKeepWhenMove = keepWhenMove
    const { watch } = stage.pointer
    watch.on(NodeEvent.MOUSE_DOWN, this, this.onDown)
    watch.on(NodeEvent.MOUSE_MOVE, this, this.onMove)
    watch.on(NodeEvent.MOUSE_UP, this, this.removeEffect)
  }

  setOffset(x = 0, y = 0): void {
    this.offset.x = x
    this.offset.y = y
  }

  dispose(): void {
    stage.pointer.watch.offAllCaller(this)
    GameGlobal.pool.put(this.worldPos)
    this.removeEffect()
  }

  private onDown(): void {
    if (!this.enable) return
    this.removeEffect()
    const effect = GameGlobal.poolManager.get(Effect3D, this.effectId) as Effect3D
    this.clickEffect = effect
    effect.setParent(GameGlobal.effectScene)
    effect.play()
    this.place()
    if (!this.bKeepWhenMove) timer.once(SPARKLE, this, this.removeEffect)
  }

  private onMove(): void {
    if (this.enable && this.bKeepWhenMove && this.clickEffect) this.place()
  }

  private place(): void {
    const point = { x: stage.mouseX + this.offset.x, y: stage.mouseY + this.offset.y }
    mgrAlert.global2camera(point, this.worldPos)
    this.clickEffect!.setPosition(this.worldPos)
  }

  private removeEffect(): void {
    timer.clear(this, this.removeEffect)
    this.clickEffect?.stopAndPutback(1)
    this.clickEffect = undefined
  }
}
