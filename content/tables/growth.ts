import type { AttrUpRow, AutoIncreaseRow, ItemCount, RoleUpRow, SignRow } from '../../src/data/tables/items'
import type { Grouped, Keyed } from '../../src/data/tables/index'
import { REWARDS } from './rewards'

/** Levels of the doll; the first row is the way to level 1, which a new player stands on at once. */
const dollLevel = (level: number): RoleUpRow => {
  const reward = REWARDS.levelUp[level - 2]
  return {
    reqId1: level === 0 ? '' : '1005',
    // A small game brings 5: one for the first level, a dozen from level 22 on.
    reqCnt1: level === 0 ? 0 : 5 * Math.min(12, 1 + Math.floor(level / 2)),
    playMax: 10,
    xinQingMax: 100 + 2 * level,
    // A perfect skincare visit makes a tired doll merry again.
    xinQingAddition: 70 + 2 * level,
    // Coins a second. A night away pays 9,000 times this, a film 4,500 times.
    offlineProfit: (5 + Math.max(level, 1)) / 120,
    ...(reward && { itemId: reward.id, itemCount: 1 }),
  }
}

export const role_up_db: Grouped<RoleUpRow> = {
  role_level: Array.from({ length: REWARDS.levelUp.length + 2 }, (_, level) => dollLevel(level)),
}

/** Goods that the cat's shop offers at each level of the cat, from level 1; buying them all raises the cat. */
export const CAT_GOODS = [5, 7, 8, 8, 8, 9, 9, 10, 10, 10]

export const attr_up_db: Grouped<AttrUpRow> = {
  cat: [
    { reqId1: '', reqCnt1: 0, coinPerMin: 30, catCoinMax: 600, roleLvLimit: 0 },
    ...CAT_GOODS.map((goods, i) => ({
      reqId1: 'cat_exp',
      reqCnt1: goods,
      reqId2: '1001',
      reqCnt2: 500 * (i + 1),
      coinPerMin: 30 + 20 * i,
      catCoinMax: 600 + 1000 * i,
      roleLvLimit: 2 * i,
    })),
  ],
}

export const auto_increase_db: Keyed<AutoIncreaseRow> = {
  '1014': { increaseDelta: 600, increaseCount: 1, maxCheckItemId: '1015' },
}

const coins = (count: number): ItemCount => ['1001', count]
const diamonds = (count: number): ItemCount => ['1000', count]

/**
 * Each day's first present is a part, since one that is left behind never comes again. The first three once came on the
 * first day: the third now comes last, so that who was there gets hardly any part twice.
 */
const [shadow, flowers, lips, ...furtherParts] = REWARDS.signIn
const signParts = [flowers, shadow, ...furtherParts, lips]

/** The last three days have no part, since they come round again and again. */
export const sign_db: SignRow[] = [...signParts, undefined, undefined, undefined].map((part, day) => {
  const money = [coins(500 + 100 * day), diamonds(7), coins(800 + 100 * day), diamonds(9)]
  return { items: part ? [[part.id, 1], ...money] : [...money, diamonds(11)] }
})
