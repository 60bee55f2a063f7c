/** Items that the rules know by name. */
export const ItemId = {
  DIAMOND: '1000',
  COIN: '1001',
  ROLE_EXP: '1005',
  ENTRUST_TICKET: '1010',
  MOOD: '1020',
  CAT_EXP: 'cat_exp',
  /** Carry the level tracks of the doll and of the lucky cat. */
  ROLE_LEVEL: 'role_level',
  CAT: 'cat',
} as const
