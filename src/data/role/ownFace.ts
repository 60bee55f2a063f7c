import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../config/db'

const DOLLS = 12

/**
 * Each doll has a face of her own. Where nobody has painted her, her own eyes, brows and lips ("meitong_3" of the third
 * doll) take the place of the plain ones ("meitong").
 */
export class ownFace {
  /** Index of the doll under contract, kept by `mgrRole`; null before the first contract. */
  static contract: number | null = null

  /** Any doll but the one under contract: rivals and contestants do not have the player's face. */
  static ofStranger(): number {
    return ((this.contract ?? 0) + MathUtil.random(DOLLS - 1)) % DOLLS
  }

  /** The picture of a doll's skin; its row also tells the colour of her body and her features. */
  static skinView(contract = this.contract): string | undefined {
    const id = `skin_${(contract ?? -1) + 1}`
    return Object.hasOwn(db.get_model_db_map() ?? {}, id) ? id : undefined
  }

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
