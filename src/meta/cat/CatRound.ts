/** Seconds of income that one tap a second brings in a whole round. */
const WORTH = 450

/** A round of tapping the lucky cat; its clock starts with the first tap. */
export class CatRound {
  readonly duration: number
  timeLeft: number
  taps = 0
  isOver = false
  private readonly tapValue: number

  constructor(duration: number, incomePerSecond: number) {
    this.timeLeft = this.duration = duration
    this.tapValue = (WORTH * incomePerSecond) / duration
  }

  get coins(): number {
    return Math.floor(this.taps * this.tapValue)
  }

  /** False when it comes too late. */
  tap(): boolean {
    if (!this.isOver) this.taps++
    return !this.isOver
  }

  /** True in the one step in which the time runs out. */
  pass(seconds: number): boolean {
    if (this.isOver || !this.taps) return false
    this.timeLeft -= seconds
    return (this.isOver = this.timeLeft <= 0)
  }
}
