import { timer } from '../engine/frame'
import { Logger } from './Logger'

type Callback = (timer: Timer) => unknown

/**
 * The game's clock in seconds, and timers that follow it. Times that are compared with saved ones come from
 * `Timer.time`, which is the same for all code of one frame.
 */
export class Timer {
  private static startTime = 0
  private static frameTime = 0
  private static delta = 0
  private static offset = 0

  /** Wall time, read at each call. */
  static get now(): number {
    return Date.now() / 1000
  }

  /** Wall time of this frame, moved by the developers' offset. */
  static get time(): number {
    return this.frameTime + this.offset
  }

  static get deltaTime(): number {
    return this.delta
  }

  /** Seconds by which the clock has been set back since this frame; below 0 as long as it simply goes on. */
  static get setBack(): number {
    return this.frameTime - this.now
  }

  static get timeFromGameStart(): number {
    return this.frameTime - this.startTime
  }

  static initTime(): void {
    this.startTime = this.now
    this.updateTime()
  }

  /** Once a frame, and when the game becomes visible again. */
  static updateTime(): void {
    const now = this.now
    // What runs by it must not run backwards when the clock is set back.
    this.delta = Math.max(0, now - this.frameTime)
    this.frameTime = now
  }

  /** Seconds by which the game believes to be later than it is; forgotten at the next start. */
  static setTimeOffset(seconds: number): void {
    this.offset = seconds
  }

  static callLater(seconds: number, callback: Callback, owner?: unknown): Timer {
    return new Timer(seconds, 1, callback, owner).start()
  }

  static callLaterFrame(frames: number, callback: Callback, owner?: unknown): Timer {
    return new Timer(frames, 1, callback, owner).startFrame()
  }

  static callLoop(seconds: number, callback: Callback, owner?: unknown): Timer {
    return new Timer(seconds, -1, callback, owner).start()
  }

  static callLoopFrame(frames: number, callback: Callback, owner?: unknown): Timer {
    return new Timer(frames, -1, callback, owner).startFrame()
  }

  private _span: number
  private _repeatCount: number
  private _callback: Callback | undefined
  private _calller: unknown
  private _count = 0
  private _bRunning = false

  /** Seconds or frames between two calls; -1 calls without end; the timer ends with its owner. */
  constructor(span: number, repeatCount: number, callback?: Callback, owner?: unknown) {
    this._span = span
    this._repeatCount = repeatCount
    this._callback = callback
    this._calller = owner
  }

  get span(): number {
    return this._span
  }

  /** Calls since the last start. */
  get count(): number {
    return this._count
  }

  get isDone(): boolean {
    return this._repeatCount >= 0 && this._count >= this._repeatCount
  }

  isRunning(): boolean {
    return this._bRunning
  }

  start(): this {
    if (this.prepare()) timer.loop(this._span * 1000, this, this._onSpan)
    return this
  }

  startFrame(): this {
    if (this.prepare()) timer.frameLoop(this._span, this, this._onSpan)
    return this
  }

  stop(): this {
    if (this._bRunning) timer.clear(this, this._onSpan)
    this._bRunning = false
    return this
  }

  resetCount(): void {
    this._count = 0
  }

  private prepare(): boolean {
    this.stop()
    if (!this._callback) {
      Logger.warn('警告] Timer.start callback未设置！')
      return false
    }
    this._count = 0
    this._bRunning = true
    return true
  }

  /** A function of its own for each timer, so that the engine finds its task at once among hundreds. */
  private _onSpan = (): void => {
    if ((this._calller as { destroyed?: boolean } | undefined)?.destroyed) {
      this.stop()
      return
    }
    this._count++
    try {
      this._callback!.call(this._calller, this)
    } catch (error) {
      Logger.catchError('Timer._onSpan:', error)
    }
    if (this.isDone) this.stop()
  }
}
