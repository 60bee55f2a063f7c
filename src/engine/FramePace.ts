/** Milliseconds. Hair, nets and lights move by the frame, so a faster screen must not bring more frames. */
const FRAME = 1000 / 60
/** A screen's ticks are not even: one that comes this much early still counts. */
const SLACK = 4
/** A tab that was asleep wakes with one long frame; longer steps than this would tear animations apart. */
const LONGEST_FRAME = 250

/** Picks about sixty frames a second from the ticks of a screen of any rate. */
export class FramePace {
  /** Milliseconds between the last two frames. */
  delta = 0
  private last: number | undefined
  private due = 0

  isDue(now: number): boolean {
    if (now < this.due - SLACK) return false
    this.due = Math.max(this.due, now - FRAME / 2) + FRAME
    this.delta = Math.min(now - (this.last ?? now), LONGEST_FRAME)
    this.last = now
    return true
  }
}
