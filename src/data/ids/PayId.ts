/** Goods of `pay_db` that the gift panels sell on their own. */
export const PayId = { FREE_DIAMON: '101', COIN_GIFT: '102' } as const
