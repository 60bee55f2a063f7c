/**
 * One step of an animation. `startWithTarget` begins it, as often as it is repeated; `advance` moves it on by so many
 * seconds and gives back those that it did not need, or -1 while it goes on.
 */
export abstract class Action {
  target: any
  /** Seconds of one pass. */
  abstract readonly duration: number
  /** It changes how its target looks and nothing else: nobody misses it while that is hidden. */
  get onlyMoves(): boolean {
    return false
  }
  /** Taken away in the middle of its own step: what follows in a group must not run any more. */
  cancelled = false

  startWithTarget(target: unknown): void {
    this.target = target
    this.cancelled = false
  }

  abstract advance(seconds: number): number

  cancel(): void {
    this.cancelled = true
  }
}
