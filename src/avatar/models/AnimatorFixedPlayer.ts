import { EventDispatcher } from '../../engine/EventDispatcher'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { timer } from '../../engine/frame'
import type { Model } from './Model'

interface ModelInfo {
  model: Model
  animId: string
  speed: number
}
interface TimeCallback {
  fraction: number
  run: () => void
}

/** So slow that the pose stands still while this player turns the pages. */
const HELD = 1e-6

/** Plays clips of several models in lock step over the longest of them, with calls at fractions of that time. */
export class AnimatorFixedPlayer extends EventDispatcher {
  modelsInfo: ModelInfo[] = []
  /** Seconds. */
  duration = 0
  callbackList: TimeCallback[] = []
  curCallbackIndex = 0
  loop = false
  curTime = 0
  destroyed = false
  private dt: number | undefined

  /** With a step in seconds it goes on by that much each frame, however long the frame was. */
  constructor(dt?: number) {
    super()
    this.dt = dt
  }

  setDt(dt: number | undefined): this {
    this.dt = dt
    return this
  }

  /** The clip must be loaded. */
  addModelAnim(model: Model, animId: string): this {
    this.modelsInfo.push({ model, animId, speed: model.getSpeed() ?? 1 })
    model.addAnimatorStateById(animId)
    this.duration = Math.max(this.duration, model.getAnimationDuration(animId))
    return this
  }

  setDuration(seconds: number): this {
    if (seconds <= 0) console.error('AnimatorFixedPlayer duration <= 0.')
    this.duration = seconds
    return this
  }

  addTimeCallback(fraction: number, run: () => void): this {
    this.callbackList.push({ fraction, run })
    return this
  }
  clearTimeCallbacks(): this {
    this.callbackList = []
    return this
  }

  play(loop = false): void {
    this.loop = loop
    this.curTime = 0
    this.curCallbackIndex = 0
    this.callbackList.sort((a, b) => a.fraction - b.fraction)
    this.simulate(0)
    timer.frameLoop(1, this, this.update)
  }

  /** Poses all models at a fraction of the common time and holds them there. */
  simulate(fraction: number): this {
    for (let index = this.modelsInfo.length - 1; index >= 0; index--) {
      const { model, animId } = this.modelsInfo[index]!
      model.setSpeed(HELD)
      model.getAnimator()?.play(animId, 0, fraction)
    }
    return this
  }

  update(): void {
    if (this.destroyed) return
    this.curTime += this.dt ?? timer.delta / 1000
    const fraction = this.duration > 0 ? this.curTime / this.duration : 1
    this.simulate(fraction)
    if (fraction >= 1) {
      if (this.loop) {
        this.curTime -= this.duration
        this.curCallbackIndex = 0
      } else {
        this.stop()
        this.event(NodeEvent.COMPLETE)
      }
    }
    // One a frame, and no second one after the end: what must not be missed listens to "complete".
    const next = this.callbackList[this.curCallbackIndex]
    if (!next || fraction < next.fraction) return
    this.curCallbackIndex++
    next.run()
  }

  stop(): void {
    for (const { model, speed } of this.modelsInfo) model.setSpeed(speed)
    timer.clear(this, this.update)
  }

  clear(): this {
    this.modelsInfo = []
    this.duration = 0
    this.callbackList = []
    this.offAll()
    timer.clear(this, this.update)
    return this
  }

  dispose(): this {
    this.destroyed = true
    return this.clear()
  }
}
