import type { FigurePlayer } from '../../engine/2d/FigurePlayer'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { Logger } from '../../core/Logger'
import { db } from '../../data/config/db'
import type { SpineRow } from '../../data/tables/dressUp'
import { SpinePlayback } from './SpinePlayback'
import { TweenUtil } from '../toolkit/TweenUtil'

type Callback = (...args: any[]) => unknown

/** A node that carries a skeletal animation of `spine_db`; it can be placed at once and plays when it is loaded. */
export class SpineNode extends Node {
  readonly spineDb: SpineRow | undefined
  private playback: SpinePlayback | undefined
  private delayCalls: ((playback: SpinePlayback) => void)[] = []

  constructor(spineId: string) {
    super()
    this.spineDb = db.get_spine_db(spineId)
    const path = this.spineDb?.skeletonData
    if (path) SpinePlayback.load(path, (template) => this.build(template))
    else Logger.error("SpineNode.create: can't find resourceName.")
  }

  private build(template: ConstructorParameters<typeof SpinePlayback>[0] | null): void {
    if (!template || this.destroyed) return
    const playback = new SpinePlayback(template, this.spineDb!)
    this.playback = playback
    this.addChild(playback.figure)
    const calls = this.delayCalls
    this.delayCalls = []
    for (const call of calls) call(playback)
  }

  private whenLoaded(call: (playback: SpinePlayback) => void): void {
    if (this.destroyed) return
    if (this.playback) call(this.playback)
    else this.delayCalls.push(call)
  }

  get curAnimName(): string | undefined {
    return this.playback?.curAnimName
  }
  getSkeleton(): FigurePlayer | undefined {
    return this.playback?.figure
  }

  play(name: string, loop = true): void {
    this.whenLoaded((playback) => playback.play(name, loop))
  }
  playDefaultAnim(): void {
    this.whenLoaded((playback) => playback.playDefaultAnim())
  }
  playAnims(...names: string[]): void {
    this.whenLoaded((playback) => playback.playAnims(...names))
  }
  stop(): void {
    this.whenLoaded((playback) => playback.stop())
  }
  setTimeScale(rate: number): void {
    this.whenLoaded((playback) => void (playback.figure.playbackRate = rate))
  }
  setSkin(name: string): void {
    this.whenLoaded((playback) => playback.setSkin(name))
  }
  setCompleteListener(owner: unknown, callback: Callback, once = true): void {
    this.whenLoaded((playback) => playback.listen(NodeEvent.COMPLETE, owner, callback, once))
  }
  setStopListener(owner: unknown, callback: Callback, once = true): void {
    this.whenLoaded((playback) => playback.listen(NodeEvent.STOPPED, owner, callback, once))
  }
  clearAllListener(): void {
    this.whenLoaded((playback) => playback.clearAllListener())
  }

  reuse(): void {
    this.visible = true
  }
  unuse(): void {
    this.delayCalls = []
    this.visible = false
    this.removeSelf()
    TweenUtil.clearTween(this)
    this.scale(1).alpha = 1
    if (!this.playback) return
    this.playback.clearAllListener()
    this.playback.stop()
    this.playback.reset()
  }
  dispose(): void {
    this.destroy()
  }

  protected override onDestroy(): void {
    this.delayCalls = []
  }
}
