import type { FigurePlayer } from '../../engine/2d/FigurePlayer'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { ResType } from '../../engine/loader/ResType'
import { Logger } from '../../core/Logger'
import { db } from '../../data/config/db'
import type { SpineRow } from '../../data/tables/dressUp'
import { SpinePlayback } from './SpinePlayback'
import { UIObject } from '../views/UIObject'

type Callback = (...args: any[]) => unknown

/** A pooled skeletal animation of `spine_db`. Calls made before it is loaded wait for it. */
export class Spine extends UIObject {
  static readonly allTemplets = SpinePlayback.allTemplets
  private static hasWarned = false

  override resourceType = ResType.BUFFER
  readonly spineDb: SpineRow | undefined
  private playback: SpinePlayback | undefined

  constructor(spineId: string) {
    super()
    this.spineDb = db.get_spine_db(spineId)
    this.resourceName = this.spineDb?.skeletonData ?? ''
  }

  override create(callback?: (ok: boolean) => void): void {
    if (this._isLoaded || this._isLoading) {
      callback?.(false)
      return
    }
    if (!this.resourceName) {
      Logger.error("Spine.create: can't find resourceName.")
      callback?.(false)
      return
    }
    this._isLoading = true
    SpinePlayback.load(this.resourceName, (template) => this.onLoadEnd(template, callback))
  }

  override onResourceLoaded(template: ConstructorParameters<typeof SpinePlayback>[0]): void {
    if (!Spine.hasWarned) Logger.warn('spine动画统一设置为30帧，原因请查阅源码，本警告只触发一次.')
    Spine.hasWarned = true
    this.playback = new SpinePlayback(template, this.spineDb!)
    this.resNode = this.playback.figure
  }

  get curAnimName(): string | undefined {
    return this.playback?.curAnimName
  }
  /** The figure itself, for those who look at its bones. */
  getSkeleton(): FigurePlayer | undefined {
    return this.playback?.figure
  }

  /** From the first frame, also when it runs already. */
  play(name: string, loop = true): void {
    this.callIfLoaded(() => this.playback!.play(name, loop))
  }
  playDefaultAnim(): void {
    this.callIfLoaded(() => this.playback!.playDefaultAnim())
  }
  /** One after another; the last one goes on. */
  playAnims(...names: string[]): void {
    this.callIfLoaded(() => this.playback!.playAnims(...names))
  }
  stop(): void {
    this.callIfLoaded(() => this.playback!.stop())
  }
  setTimeScale(rate: number): void {
    this.callIfLoaded(() => (this.playback!.figure.playbackRate = rate))
  }
  setSkin(name: string): void {
    this.callIfLoaded(() => this.playback!.setSkin(name))
  }
  /** At the end of the next pass, or of every one. */
  setCompleteListener(owner: unknown, callback: Callback, once = true): void {
    this.callIfLoaded(() => this.playback!.listen(NodeEvent.COMPLETE, owner, callback, once))
  }
  /** When an animation is over or was stopped. */
  setStopListener(owner: unknown, callback: Callback, once = true): void {
    this.callIfLoaded(() => this.playback!.listen(NodeEvent.STOPPED, owner, callback, once))
  }
  clearAllListener(): void {
    this.callIfLoaded(() => this.playback!.clearAllListener())
  }

  reuse(): void {
    this.tryCreate()
    this.show()
  }
  unuse(): void {
    this.clearDelayCalls()
    if (!this.callable) return
    this.clearAllListener()
    this.stop()
    this.hide()
    this.removeFromParent()
    this.clearTween()
    this.playback!.reset()
  }
}
