import { GameGlobal } from '../../core/GameGlobal'
import { mgrAdv } from '../../sdk/mgrAdv'

export const TRY_ADVERT = 'try_part'
/** Adverts of one visit. */
const TRIES = 3

/** The parts that adverts have lent for one visit of the room, and whether more are offered. */
export class TrialParts {
  readonly curTryParts = new Set<string>()
  /** Trials are offered in this visit. */
  lastAdvActive = false
  private _advCount = 0

  checkAdv(): boolean {
    return !GameGlobal.isGuiding && this._advCount < TRIES && mgrAdv.getActive(TRY_ADVERT)
  }

  /** Decides anew whether trials are offered. */
  offer(): void {
    this.lastAdvActive = this.checkAdv()
    if (this.lastAdvActive) mgrAdv.statisVideoShow(TRY_ADVERT)
  }

  countAdvert(): void {
    this._advCount++
  }

  /** Returns true when this trial was the last one. */
  lend(partId: string): boolean {
    this.curTryParts.add(partId)
    // Not `checkAdv`: right after an advert the next one has to wait for a moment.
    const isLast = this.lastAdvActive && (this._advCount >= TRIES || !mgrAdv.checkCount(TRY_ADVERT))
    if (isLast) this.lastAdvActive = false
    return isLast
  }
}
