import { tables } from '../../../content/tables/index'
import { PayId } from '../../../src/data/ids/PayId'

/** Whole coins that a doll of a level earns in so many seconds; gifts of coins are measured by it. */
export const income = (level: number, seconds: number): number =>
  Math.floor(seconds * tables.role_up_db.role_level![level]!.offlineProfit)

/** Diamonds for the chest of coins in the shop, and for the great gift of coins. */
export const COIN_CHEST_PRICE = tables.pay_db['105']!.costCount
export const COIN_GIFT_PRICE = tables.pay_db[PayId.COIN_GIFT]!.costCount

export const catGoods = Object.values(tables.pay_db).filter(({ gid }) => gid === 3)
