/** Goods of `pay_db` that only the gift panels sell. */
export const PayId = { FREE_DIAMON: '111', COIN_GIFT: '112' } as const
