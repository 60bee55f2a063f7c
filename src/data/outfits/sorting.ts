import { db } from '../config/db'
import type { QuestRow } from '../tables/items'

/** Compares two items by the sort key of their rows. */
export function sort_item_id_by_order(a: string, b: string): number {
  return (db.get_item_db(a)?.order ?? 0) - (db.get_item_db(b)?.order ?? 0)
}

export function sort_quest_id_by_order(a: string, b: string): number {
  return (db.get_quest_db(a)?.order ?? 0) - (db.get_quest_db(b)?.order ?? 0)
}

export function sort_quest_db_by_order(a: QuestRow, b: QuestRow): number {
  return a.order - b.order
}
