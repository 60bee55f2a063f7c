import { Action } from './Action'

/** Runs a function once when its turn comes. */
export class CallAction extends Action {
  readonly duration = 0
  private readonly run: (target: any) => void
  private done = false

  constructor(run: (target: any) => void) {
    super()
    this.run = run
  }

  override startWithTarget(target: unknown): void {
    super.startWithTarget(target)
    this.done = false
  }

  override advance(seconds: number): number {
    if (this.done) return seconds
    // Before the call: one that throws must not be called again in the next frame.
    this.done = true
    this.run(this.target)
    return seconds
  }
}

export class DelayAction extends Action {
  readonly duration: number
  private left = 0

  constructor(duration: number) {
    super()
    this.duration = Math.max(0, duration || 0)
  }

  override get onlyMoves(): boolean {
    return true
  }

  override startWithTarget(target: unknown): void {
    super.startWithTarget(target)
    this.left = this.duration
  }

  override advance(seconds: number): number {
    this.left -= seconds
    return this.left <= 0 ? -this.left : -1
  }
}
