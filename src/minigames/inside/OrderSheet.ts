import { MathUtil } from '../../core/util/MathUtil'
import { mgrInside, type OrderData } from '../../data/activities/mgrInside'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { ItemManager } from '../../data/progress/ItemManager'
import type { OrderCandidate } from '../../ui/widgets/HuDongPartItem'

const TRIALS = 3

export function priceOf(partId: string): number {
  const row = db.get_item_db(partId)
  return (row && ItemDbFields.getTgPrice(row)) ?? 0
}

/** An order while it is being filled: what may go into each slot, what lies there, and how near the budget that is. */
export class OrderSheet {
  readonly usedItem: (string | undefined)[]
  private readonly budget: number
  private readonly allMatchParts: OrderCandidate[][]

  /** With trials, some parts that the player does not own stand first and can be had for a video. */
  constructor({ parts, czDb }: OrderData, withTrials: boolean) {
    this.budget = czDb.money
    this.usedItem = parts.map(() => undefined)
    this.allMatchParts = parts.map(({ partType }) => {
      const ids = ItemManager.getOutfitParts(partType)
      const isOwned = (partId: string) => DataManagerHub.mItem.isOwned(partId)
      const trials = withTrials ? MathUtil.shuffle(ids.filter((id) => !isOwned(id))).slice(0, TRIALS) : []
      return [...trials.map((partId) => ({ partId, bAdv: true })), ...ids.filter(isOwned).map((partId) => ({ partId }))]
    })
  }

  /** Without the parts that lie in other slots. */
  candidatesOf(slot: number): OrderCandidate[] {
    const isFree = ({ partId }: OrderCandidate) => this.usedItem[slot] === partId || !this.usedItem.includes(partId)
    return this.allMatchParts[slot]!.filter(isFree)
  }

  /** Puts a part into a slot, or takes it out when it lies there; true when it was put in. */
  toggle(slot: number, partId: string): boolean {
    const puts = this.usedItem[slot] !== partId
    this.usedItem[slot] = puts ? partId : undefined
    return puts
  }

  get cost(): number {
    return this.usedItem.reduce((sum, partId) => sum + (partId ? priceOf(partId) : 0), 0)
  }
  /** Below 0 when the parts cost too much. */
  get moneyLeft(): number {
    return this.budget - this.cost
  }
  get stars(): number {
    return mgrInside.calcStar(this.budget, this.cost)
  }
}
