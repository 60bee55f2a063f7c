import { every } from '../../../engine/host/interval'

type Tick = (timer: QXTimer) => void

/** Ticks on the host's wall clock, so that time-outs run on while the game draws no frames. Times are seconds. */
export class QXTimer {
  count = 0
  /** Seconds from the last start to the latest tick. */
  usedTime = 0
  readonly span: number
  private repeatCount: number
  private callback: Tick | undefined
  private beginTime = -1
  private stopInterval: (() => void) | undefined

  /** A repeat count of -1 ticks until `stop`. */
  constructor(span = 1, repeatCount = -1, callback?: Tick) {
    this.span = span
    this.repeatCount = repeatCount
    this.callback = callback
  }

  static callLater(span: number, callback: Tick): void {
    new QXTimer(span, 1, callback).start()
  }

  static callLoop(span: number, callback: Tick): void {
    new QXTimer(span, -1, callback).start()
  }

  start(): this {
    this.stop()
    if (!this.callback) {
      console.warn('警告] QXTimer.start callback未设置！')
      return this
    }
    this.beginTime = Date.now() / 1000
    this.count = 0
    this.stopInterval = every(this.span * 1000, () => this.tick())
    return this
  }

  stop(): this {
    this.stopInterval?.()
    this.stopInterval = undefined
    return this
  }

  isRunning(): boolean {
    return this.stopInterval !== undefined
  }

  private tick(): void {
    this.count++
    this.usedTime = Date.now() / 1000 - this.beginTime
    try {
      this.callback?.(this)
    } catch (error) {
      console.warn('警告] QXTimer._onSpan callback has error', error)
    }
    if (this.repeatCount >= 0 && this.count >= this.repeatCount) this.stop()
  }
}
