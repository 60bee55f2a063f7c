/** Goods of `pay_db` that only the gift panels sell. */
export const PayId = { FREE_DIAMON: '101', COIN_GIFT: '102' } as const
