/** Kinds of items: `type` in `item_db`. */
export const ItemType = {
  CURRENCY: 1,
  PART: 2,
  WRAP: 3,
  UPGRADABLE: 4,
} as const

/** `subType` of the parts that dolls wear: clothes, hair, jewels and makeup. */
export const OUTFIT_PART = 1

export const isOutfitPart = (item: { type?: number; subType?: number } | undefined): boolean =>
  item?.type === ItemType.PART && item.subType === OUTFIT_PART
