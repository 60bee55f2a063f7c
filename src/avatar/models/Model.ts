import type { AnimationClip, Object3D } from 'three'
import { Logger } from '../../core/Logger'
import { mgrRes } from '../../core/loading/mgrRes'
import { db } from '../../data/config/db'
import { ResType } from '../../engine/loader/ResType'
import type { ModelRow } from '../../data/tables/dressUp'
import { Animator } from '../../engine/3d/Animator'
import { addComponent, getComponent } from '../../engine/3d/Component3D'
import { instantiate } from '../../engine/3d/instantiate'
import { eventsOf, raise } from '../../engine/3d/nodes'
import { timer } from '../../engine/frame'
import { ModelObject } from '../../ui/views/ModelObject'

export const ClipLoadState = { Empty: 0, Loading: 1, Loaded: 2 } as const
type ClipLoadState = (typeof ClipLoadState)[keyof typeof ClipLoadState]

/** How a clip is to start: seconds of transition, point of its length, and whether it repeats (as it did before when absent). */
interface Start {
  fade: number
  time: number
  loop: boolean | undefined
}

/**
 * A 3D object of `model_db`, used again through the pools. Its clips are loaded when they are first played. Its node
 * raises "Enter" and "Exit" with the clip's id; a clip that cannot be had ends on the next frame, so that whoever waits
 * for its end goes on.
 */
export class Model extends ModelObject {
  readonly modelId: string
  readonly modelDb: ModelRow | undefined
  protected animator: Animator | null = null

  private _animStates = new Map<string, ClipLoadState>()
  private unplayable = new Set<string>()
  private _curAnimId = ''
  private _lastAnimId = ''
  private _animPlayList: string[] | undefined
  private _loop: boolean | undefined
  /** Of the clip asked for last. */
  private _start!: Start

  constructor(modelId: string) {
    super()
    this.modelId = modelId
    this.modelDb = db.get_model_db(modelId)
    this.resourceName = this.modelDb?.resPath ?? ''
    this.resourceType = ResType.PREFAB3D
  }

  /** The node as the place to read and change position, turn and size. */
  get transform(): Object3D | undefined {
    return this.callable ? this.resNode : undefined
  }
  /** The clip asked for last, empty once it has ended. */
  get curAnimationId(): string {
    return this._curAnimId
  }
  get lastAnimationId(): string {
    return this._lastAnimId
  }

  reuse(): void {
    this.tryCreate()
    this.setSpeed(1)
    this.show()
  }

  unuse(): void {
    this._curAnimId = this._lastAnimId = ''
    this.clearPlayList()
    timer.clearAll(this)
    if (this.callable) {
      // Or the next doll would keep the blink in which this one was put away.
      this.animator?.rewind()
      this.setSpeed(0)
      this.removeFromParent()
      this.hide()
    }
    this.clearDelayCalls()
  }

  override dispose(): void {
    timer.clearAll(this)
    super.dispose()
  }

  override onResourceLoaded(prefab: Object3D): void {
    this.resNode = instantiate(prefab)
    this.takeAnimator(getComponent(this.resNode, Animator))
  }

  private takeAnimator(animator: Animator | null): void {
    this.animator = animator
    if (animator) eventsOf(this.resNode!).on('Exit', this, this.onClipEnd)
  }

  /** Gives the model an animator when its file brought none. */
  initAnimator(): void {
    if (!this.callable) this.safeCall('initAnimator')
    else if (!this.animator) this.takeAnimator(addComponent(this.resNode!, new Animator()))
  }

  getAnimator(): Animator | null {
    if (!this.callable) this.logNotFinishError()
    return this.animator
  }

  /** Seconds; 0 while the clip is not loaded. */
  getAnimationDuration(clipId: string): number {
    return this.animator?.getState(clipId)?.clip.duration ?? 0
  }

  getSpeed(): number | undefined {
    return this.animator?.speed
  }
  setSpeed(speed: number): void {
    if (!this.callable) this.safeCall('setSpeed', speed)
    else if (this.animator) this.animator.speed = speed
  }

  playAnim(clipId: string, fade = 0.1, loop?: boolean): void {
    if (!this.callable) {
      this.safeCall('playAnim', clipId, fade, loop)
      return
    }
    this.clearPlayList()
    this.request(clipId, { fade, time: 0, loop })
  }

  /** One after another; the loop flag is for those after the first, so that the last one may go on for ever. */
  playAnims(fade = 0.1, clipIds: readonly string[] = [], loop?: boolean): void {
    if (!this.callable) {
      this.safeCall('playAnims', fade, clipIds, loop)
      return
    }
    this._loop = loop
    const [first, ...rest] = clipIds
    if (first === undefined) return
    if (rest.length) this._animPlayList = rest
    this.request(first, { fade, time: 0, loop: rest.length ? false : loop })
  }

  /** Shows a clip from a point of its length (0..1) on, at once. */
  simulate(clipId: string, time: number): void {
    if (!this.callable) {
      this.safeCall('simulate', clipId, time)
      return
    }
    this.clearPlayList()
    this.request(clipId, { fade: 0, time, loop: false })
  }

  /** Takes a clip that is loaded already. */
  addAnimatorStateById(clipId: string): void {
    if (this.animator?.getState(clipId)) return
    const row = db.get_animation_db(clipId)
    const clip = row && mgrRes.tryLoadRes<AnimationClip>(row.path)
    if (clip) this.addAnimatorState(clipId, clip)
    else Logger.error('Model.addAnimatorStateById: 动画未加载:', clipId)
  }

  addAnimatorState(clipId: string, clip: AnimationClip | null): void {
    if (!this.animator) return
    if (!clip) {
      Logger.error('Model.addAnimatorState: 未知动画:', clipId)
    } else if (this.animator.getState(clipId)) {
      Logger.log('Model.addAnimatorState: 重复添加动画:', clipId)
    } else {
      this.animator.addState(clipId, clip)
      this._animStates.set(clipId, ClipLoadState.Loaded)
    }
  }

  private clearPlayList(): void {
    this._animPlayList = undefined
    this._loop = undefined
  }

  private request(clipId: string, start: Start): void {
    if (!this.animator) return
    this._curAnimId = clipId
    this._lastAnimId = clipId
    this._start = start
    timer.clear(this, this.endUnplayable)
    const state = this._animStates.get(clipId) ?? ClipLoadState.Empty
    if (this.unplayable.has(clipId)) this.giveUp(clipId)
    else if (state === ClipLoadState.Loaded || !clipId) this.startClip(clipId, start)
    else if (state === ClipLoadState.Empty) this.loadClip(clipId)
  }

  private loadClip(clipId: string): void {
    const row = db.get_animation_db(clipId)
    if (!row) {
      this.giveUp(clipId)
      return
    }
    this._animStates.set(clipId, ClipLoadState.Loading)
    mgrRes.loadRes<AnimationClip>(row.path, ResType.ANIMATIONCLIP, (clip) => {
      if (this.isDisposed) return
      this.addAnimatorState(clipId, clip)
      if (!clip) this.giveUp(clipId)
      // One that comes late must not take the place of a newer one.
      else if (clipId === this._curAnimId) this.startClip(clipId, this._start)
    })
  }

  private startClip(clipId: string, { fade, time, loop }: Start): void {
    const animator = this.animator
    if (this.isDisposed || !animator) return
    const clip = animator.getState(clipId || animator.defaultState)?.clip
    if (clip && loop !== undefined) clip.userData.loop = loop
    if (fade > 0 && clipId) animator.crossFade(clipId, fade, 0, time)
    else animator.play(clipId || undefined, 0, time)
  }

  private giveUp(clipId: string): void {
    this.unplayable.add(clipId)
    if (clipId === this._curAnimId) timer.frameOnce(1, this, this.endUnplayable, [clipId])
  }

  private endUnplayable(clipId: string): void {
    if (this.callable) raise(this.resNode!, 'Exit', clipId)
  }

  private onClipEnd(clipId: string): void {
    // What was asked for meanwhile is still on its way, and begins when it comes.
    if (clipId !== this._curAnimId && this._animStates.get(this._curAnimId) === ClipLoadState.Loading) return
    this._curAnimId = ''
    const next = this._animPlayList?.shift()
    if (next === undefined) return
    const loop = this._loop
    if (!this._animPlayList!.length) this._animPlayList = undefined
    this.request(next, { fade: 0.1, time: 0, loop })
  }
}
