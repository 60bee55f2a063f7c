import { MathUtil } from '../../core/util/MathUtil'
import type { PaishouRow } from '../../data/tables/minigames'

/** Length of the ready pose and of a clap, in the time of their clips. */
const CLIP = 0.5

/** The course of one clap: she gets ready, her hand comes, holds still, and goes back. */
export class Clap {
  phase: 'ready' | 'windUp' | 'hold' | 'release' | 'over' = 'ready'
  private readonly level: Pick<PaishouRow, 'animSpeed' | 'waitTime'>
  private clipTime = 0
  private heldTime = 0

  constructor(level: Pick<PaishouRow, 'animSpeed' | 'waitTime'>) {
    this.level = level
  }

  /** How far the clip of the ready pose, or that of the clap, has come. */
  get progress(): number {
    return MathUtil.clamp01(this.clipTime / CLIP)
  }
  /** From 0 when her hand sets out to 1 when it is back. */
  get fraction(): number {
    return this.phase === 'ready' ? 0 : (this.clipTime + this.heldTime) / (CLIP + this.level.waitTime)
  }
  /** How far her hand is out. */
  get reach(): number {
    return this.phase === 'ready' ? 0 : 1 - Math.abs(2 * this.progress - 1)
  }

  update(seconds: number): void {
    const { animSpeed, waitTime } = this.level
    if (this.phase === 'hold') {
      this.heldTime += seconds
      if (this.heldTime >= waitTime) this.endHold()
      return
    }
    this.clipTime += seconds * animSpeed
    if (this.phase === 'windUp' && this.progress >= 0.5) {
      this.phase = 'hold'
      this.clipTime = CLIP / 2
    } else if (this.phase === 'ready' && this.progress >= 1) {
      this.phase = 'windUp'
      this.clipTime = 0
    } else if (this.progress >= 1) this.phase = 'over'
  }

  /** A hand that has been met does not wait any longer. */
  endHold(): void {
    if (this.phase !== 'hold') return
    this.heldTime = this.level.waitTime
    this.phase = 'release'
  }
}
