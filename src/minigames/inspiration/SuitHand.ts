import { MathUtil } from '../../core/util/MathUtil'
import { mgrOutside } from '../../data/activities/mgrOutside'

export interface LingGanSuitData {
  suitId: string
  /** Not owned: it is tried for a video. */
  bAdv: boolean
}

export const SUIT_TRY_ADVERT = 'suit_try'
const CARDS = 5
const TRIALS = 3

/** The suits on the player's cards, and those that she may put in their place. */
export class SuitHand {
  readonly cards: LingGanSuitData[]
  unusedSuits: LingGanSuitData[]

  constructor(withTrials: boolean) {
    const { owned, others } = mgrOutside.getLingGanSuits()
    const own = owned.map((suitId) => ({ suitId, bAdv: false }))
    const trials = withTrials ? MathUtil.shuffle(others).slice(0, TRIALS) : []
    this.cards = own.slice(0, CARDS)
    this.unusedSuits = [...trials.map((suitId) => ({ suitId, bAdv: true })), ...own.slice(CARDS)]
  }

  get value(): number {
    return this.cards.reduce((sum, { suitId }) => sum + mgrOutside.calcSuitShiShangZhi(suitId), 0)
  }

  /** The card's suit goes to the end of the unused ones. Only one suit can be tried in a game. */
  swap(slot: number, entry: LingGanSuitData): boolean {
    const old = this.cards[slot]
    if (!old || !this.unusedSuits.includes(entry)) return false
    this.unusedSuits = [...this.unusedSuits.filter((other) => other !== entry && !(entry.bAdv && other.bAdv)), old]
    entry.bAdv = false
    this.cards[slot] = entry
    return true
  }
}
