/** Columns of `item_db` that name a level track of an item. */
export const UpAttr = { Base: 'baseUp' } as const

export type UpAttr = (typeof UpAttr)[keyof typeof UpAttr]
