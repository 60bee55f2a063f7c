import { db } from '../config/db'

/**
 * Each doll has a face of her own. Where nobody has painted her, her own eyes, brows and lips ("meitong_3" of the third
 * doll) take the place of the plain ones ("meitong").
 */
export class ownFace {
  /** Index of the doll under contract, kept by `mgrRole`; null before the first contract. */
  static contract: number | null = null

  /** Models and pictures that show an item on a doll. */
  static viewsOf(itemId: string, contract = this.contract): string[] {
    const views = db.get_item_db(itemId)?.viewList ?? []
    const known = db.get_model_db_map()
    if (contract === null || !known) return views
    return views.map((view) => {
      const own = `${view}_${contract + 1}`
      return Object.hasOwn(known, own) ? own : view
    })
  }
}
