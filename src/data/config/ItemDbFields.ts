import type { ItemRow } from '../tables/items'

/** Reads the generic columns of an item row under the meaning that they have for its kind. */
export const ItemDbFields = {
  getBrushId: (row: ItemRow) => row.p1,
  getSkincareScore: (row: ItemRow) => row.num0,
  getTagWeights: (row: ItemRow) => row.it,
  getTag1: (row: ItemRow) => row.num0,
  getTag2: (row: ItemRow) => row.num1,
  getTgPrice: (row: ItemRow) => row.num2,
}
