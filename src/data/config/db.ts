import { cop } from './cop'
import { game_cnf } from './game_cnf'
import { MODEL_DB_ID } from '../ids/MODEL_DB_ID'
import { SPINE_DB_ID } from '../ids/SPINE_DB_ID'
import { groupedTables, keyedTables, listTables } from '../tables/index'
import type { Grouped, GroupedTables, Keyed, KeyedTables, ListTables, TableSet } from '../tables/index'

type Key = string | number

/** `db.get_item_db('1001')` gives a row, `db.get_item_db_map()` and `db.get_level_db_arr()` give whole tables. */
type Getters = {
  [name in keyof KeyedTables as `get_${name}`]: (key: Key) => KeyedTables[name] | undefined
} & {
  [name in keyof KeyedTables as `get_${name}_map`]: () => Keyed<KeyedTables[name]> | undefined
} & {
  [name in keyof ListTables as `get_${name}`]: (position: Key) => ListTables[name] | undefined
} & {
  [name in keyof ListTables as `get_${name}_arr`]: () => ListTables[name][] | undefined
} & {
  [name in keyof GroupedTables as `get_${name}`]: (group: Key, position: Key) => GroupedTables[name] | undefined
} & {
  [name in keyof GroupedTables as `get_${name}_map`]: () => Grouped<GroupedTables[name]> | undefined
}

let tables: Partial<TableSet> | undefined

/** A row lookup that knows only the table's own members, never those that every object has. */
function member(table: unknown, key: Key): unknown {
  const name = String(key)
  return table && Object.hasOwn(table, name) ? (table as Record<string, unknown>)[name] : undefined
}

function getDb(name: string): unknown {
  const table = member(tables, name)
  // Straight to the console, not through the logger: a missing table must be seen at every log level.
  if (!table) console.error(`[警告] db.getDb db not found! dbName=[${name}]`)
  return table ?? undefined
}

function found(row: unknown, name: string, keyWord: string, key: Key): unknown {
  if (row === undefined || row === null) {
    console.error(`can't find data in ${name} by ${keyWord} [${key}]`)
    return undefined
  }
  return row
}

const getters: Record<string, (...keys: Key[]) => unknown> = {}
for (const [name, keyWord] of Object.entries(keyedTables)) {
  getters[`get_${name}_map`] = () => getDb(name)
  getters[`get_${name}`] = (key: Key) => found(member(getDb(name), key), name, keyWord, key)
}
for (const [name, keyWord] of Object.entries(listTables)) {
  getters[`get_${name}_arr`] = () => getDb(name)
  getters[`get_${name}`] = (position: Key) => found(member(getDb(name), position), name, keyWord, position)
}
for (const [name, keyWord] of Object.entries(groupedTables)) {
  getters[`get_${name}_map`] = () => getDb(name)
  getters[`get_${name}`] = (group: Key, position: Key) =>
    found(member(member(getDb(name), group), position), name, keyWord, position)
}

/** The configuration database: every table of the game's data, and the constants compiled into the game. */
export const db = {
  cop,
  game_cnf,
  MODEL_DB_ID,
  SPINE_DB_ID,

  /** True once the tables are there. */
  get loaded(): boolean {
    return tables !== undefined
  },

  setAllDbs(all: Partial<TableSet>): void {
    tables = all
  },

  /** Whether there is a table of this name; one that is missing is no fault here. */
  hasDb: (name: string): boolean => member(tables, name) !== undefined,

  /** A table by its name, also one that has no getters of its own. */
  getDb,

  ...(getters as unknown as Getters),
}
