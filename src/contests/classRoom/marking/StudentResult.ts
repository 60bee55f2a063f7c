import { COMMON } from '../../../core/texts/common'
import { MarkingSheet } from './MarkingSheet'
import { STUDYING } from './outcome'

/** Seconds for which the stamps stand before one is taken. */
const THINKING = 0.7

/** The game marks the homework that the player has done. */
export abstract class StudentResult extends MarkingSheet {
  protected override readonly ending = { counted: STUDYING, offersShare: true }
  protected override readonly plainButton = COMMON.ok

  /** What each item earns, from the top. */
  protected abstract judge(): number[]

  protected override onStart(): void {
    this.say('classTalk.2')
  }

  protected override onItemShown(): void {
    this.scheduleOnce(THINKING, () => this.mark(this.judge()[this.points.length]!))
  }
}
