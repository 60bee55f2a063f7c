import { mgrOffline } from '../../data/activities/mgrOffline'
import { game_cnf } from '../../data/config/game_cnf'
import { ItemId } from '../../data/ids/ItemId'
import type { PayRow } from '../../data/tables/items'

export const SHOP_ADVERT = 'shop_item'
export const PayGroup = { CURRENCY: 1, RARE: 2 } as const

/** The price of a good that is given for a film. */
const FILM = '1004'
export const isForFilm = (good: PayRow | undefined): boolean => good?.costItemId === FILM

/** Coins that are sold follow the player's income: writes their number into the good, and tells that it has. */
export function scaleCoins(good: PayRow): boolean {
  if (good.gid !== PayGroup.CURRENCY || good.getItemId !== ItemId.COIN) return false
  const { free_coin_time, diamond_coin_time } = game_cnf
  good.getCount = mgrOffline.incomeOf(isForFilm(good) ? free_coin_time : diamond_coin_time)
  return true
}
