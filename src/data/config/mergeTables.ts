import type { TableSet } from '../tables/index'

/** Shoe parts are items too, and colour eggs are quests; the rows are the same records in both tables. */
export function mergeTables({ shoe_part_db, item_db, color_egg_db, quest_db }: Partial<TableSet>): void {
  if (item_db) {
    for (const [id, part] of rows(shoe_part_db)) {
      if (item_db[id]) console.error('物品重复', id)
      item_db[id] = Object.assign(part, { type: 2, subType: 2 })
    }
  }
  if (quest_db) {
    for (const [id, egg] of rows(color_egg_db)) {
      if (quest_db[id]) console.error('任务重复', id)
      quest_db[id] = Object.assign(egg, { type: 11 })
    }
  }
}

function rows<Row>(table: Record<string, Row> | undefined): [string, Row][] {
  return Object.entries(table ?? {}).filter(([, row]) => row)
}
