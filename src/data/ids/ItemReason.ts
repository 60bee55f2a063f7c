/** Why the data managers change a count; the number travels to the change message and the statistics only. */
export const ItemReason = {
  AUTO_SALE: 0,
  SALE: 1,
  REFILL: 6,
  QUEST: 7,
  LEVEL_UP: 8,
  RESTORED_PURCHASE: 9,
  ENTRUST: 39,
  ENTRUST_BONUS: 45,
} as const
