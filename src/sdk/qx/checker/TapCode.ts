import type { Corner } from './CheckerPanel'

/** Seconds after which the corners typed so far are forgotten. */
const LONGEST_PAUSE = 2

/** Recognises a sequence of taps into the two top corners. */
export class TapCode {
  private inputCode = ''
  private lastInputTime = 0
  private readonly code: string

  constructor(code: string) {
    this.code = code
  }

  /** True when this tap completes the code. A wrong letter stays until a pause or a tap elsewhere clears it. */
  tap(corner: Corner, now: number): boolean {
    if (now - this.lastInputTime >= LONGEST_PAUSE || !corner) this.inputCode = ''
    if (!corner) return false
    this.inputCode += corner
    this.lastInputTime = now
    if (this.inputCode !== this.code) return false
    this.inputCode = ''
    return true
  }
}
