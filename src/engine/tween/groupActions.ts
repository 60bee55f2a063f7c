import { Action } from './Action'

/** Runs actions one after another; what one does not need of a frame's time goes to the next. */
export class SequenceAction extends Action {
  private readonly actions: readonly Action[]
  private current = 0
  private begun = false

  constructor(actions: readonly Action[]) {
    super()
    this.actions = actions
  }

  get duration(): number {
    return this.actions.reduce((sum, action) => sum + action.duration, 0)
  }
  override get onlyMoves(): boolean {
    return this.actions.every((action) => action.onlyMoves)
  }

  override startWithTarget(target: unknown): void {
    super.startWithTarget(target)
    this.current = 0
    this.begun = false
  }

  override cancel(): void {
    super.cancel()
    this.actions[this.current]?.cancel()
  }

  override advance(seconds: number): number {
    let left = seconds
    while (this.current < this.actions.length && !this.cancelled) {
      const action = this.actions[this.current]!
      if (!this.begun) {
        this.begun = true
        action.startWithTarget(this.target)
      }
      left = action.advance(left)
      if (left < 0) return -1
      this.current++
      this.begun = false
    }
    return left
  }
}

/** Runs actions at once and ends with the longest. */
export class ParallelAction extends Action {
  private readonly actions: readonly Action[]
  private readonly running: boolean[] = []
  private spare = 0

  constructor(actions: readonly Action[]) {
    super()
    this.actions = actions
  }

  get duration(): number {
    return this.actions.reduce((longest, action) => Math.max(longest, action.duration), 0)
  }
  override get onlyMoves(): boolean {
    return this.actions.every((action) => action.onlyMoves)
  }

  override startWithTarget(target: unknown): void {
    super.startWithTarget(target)
    for (let index = 0; index < this.actions.length; index++) {
      this.running[index] = true
      this.actions[index]!.startWithTarget(target)
    }
  }

  override cancel(): void {
    super.cancel()
    for (const action of this.actions) action.cancel()
  }

  override advance(seconds: number): number {
    let goesOn = false
    this.spare = seconds
    for (let index = 0; index < this.actions.length; index++) {
      if (!this.running[index] || this.cancelled) continue
      const left = this.actions[index]!.advance(seconds)
      if (left < 0) goesOn = true
      else {
        this.running[index] = false
        this.spare = Math.min(this.spare, left)
      }
    }
    return goesOn ? -1 : this.spare
  }
}

/**
 * Runs an action so many times; of 8.33 passes the last one ends after a third of its time. An endless movement rests
 * after a pass for as long as its target is hidden: the main screen has many of them, and lies below all others.
 */
export class RepeatAction extends Action {
  private readonly action: Action
  private readonly times: number
  private passes = 0
  private begun = false
  /** Time spent in the present pass. */
  private spent = 0
  private readonly mayRest: boolean

  constructor(action: Action, times: number) {
    super()
    this.action = action
    this.times = times
    this.mayRest = times === Infinity && action.onlyMoves
  }

  get duration(): number {
    return this.action.duration * this.times
  }
  override get onlyMoves(): boolean {
    return this.action.onlyMoves
  }

  override startWithTarget(target: unknown): void {
    super.startWithTarget(target)
    this.passes = 0
    this.begun = false
  }

  override cancel(): void {
    super.cancel()
    this.action.cancel()
  }

  override advance(seconds: number): number {
    let left = seconds
    while (this.passes < this.times && !this.cancelled) {
      if (!this.begun) {
        if (this.mayRest && this.target?.isSeen === false) return -1
        this.begun = true
        this.spent = 0
        this.action.startWithTarget(this.target)
      }
      const part = Math.min(1, this.times - this.passes)
      const room = part < 1 ? part * this.action.duration - this.spent : Infinity
      const given = Math.min(left, room)
      this.spent += given
      const rest = this.action.advance(given)
      if (rest < 0) {
        if (given < room) return -1
        this.passes = this.times
        return left - given
      }
      this.begun = false
      this.passes++
      // Endless passes that take no time would never give the frame back.
      if (this.times === Infinity && this.action.duration === 0) return -1
      left = rest + (left - given)
    }
    return left
  }
}
