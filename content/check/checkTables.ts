import { JumpTarget } from '../../src/data/ids/JumpTarget'
import type { TableSet } from '../../src/data/tables/index'
import { KEYS, REFERENCES, SIGNED } from './references'
import type { TableName, Target } from './references'

/** These two are places of the main screen, which nobody can be sent to. */
const CLOSED: number[] = [JumpTarget.ENTRUST, JumpTarget.SWITCH_ROLE]
const screens = Object.values(JumpTarget).filter((target) => !CLOSED.includes(target))

export interface Surroundings {
  hasFile(path: string): boolean
  hasText(key: string): boolean
}

export interface Findings {
  /** The game would trip over these. */
  errors: string[]
  /** Paths of pictures and models that nobody makes, each with the rows that name it. */
  missingFiles: Map<string, string[]>
}

/** Looks for everything that a row names and that does not exist. */
export function checkTables(tables: Partial<TableSet>, { hasFile, hasText }: Surroundings): Findings {
  const errors: string[] = []
  const missingFiles = new Map<string, string[]>()

  const look = (where: string, target: Target, value: string) => {
    if (target === 'text') {
      if (!hasText(value)) errors.push(`${where} names the text ${value}, which has no entry`)
      // The parts of a shoe name pictures where others name models.
    } else if (target === 'file' || value.endsWith('.png')) {
      if (!hasFile(value)) missingFiles.set(value, [...(missingFiles.get(value) ?? []), where])
    } else if (target === 'jump') {
      if (!screens.map(String).includes(value)) errors.push(`${where} leads to screen ${value}, which cannot be opened`)
    } else if (!hasRow(tables, target, value)) {
      errors.push(`${where} names ${value}, which is not in ${target}`)
    }
  }

  for (const [name, columns] of Object.entries(REFERENCES) as [TableName, Record<string, Target>][]) {
    for (const [key, row] of rowsOf(tables[name])) {
      for (const [column, target] of Object.entries(columns)) {
        for (const value of values(row, column.split('.'))) look(`${name} ${key}: ${column}`, target, value)
      }
    }
  }
  for (const [name, target] of Object.entries(KEYS) as [TableName, TableName][]) {
    for (const key of Object.keys(tables[name] ?? {})) look(`${name}: a key`, target, key)
  }
  return {
    errors: [...errors, ...checkNumbers(tables), ...checkOwners(tables), ...checkPacks(tables)],
    missingFiles,
  }
}

/** What is sold for nothing, or gives nothing for a price, is a slip. */
const PRICES = ['costCount', 'firstCostCount', 'getCount', 'prices', 'sellPrice']

/** A price, a count or a rate below nothing would give where it should take. */
function checkNumbers(value: unknown, path: string[] = []): string[] {
  const [table, ...place] = path
  if (SIGNED[table as TableName]?.includes(path.at(-1)!)) return []
  if (value !== null && typeof value === 'object')
    return Object.entries(value).flatMap(([key, inner]) => checkNumbers(inner, [...path, key]))
  const fault = `${table} ${place.join('.')} is ${String(value)}`
  if (Number(value) < 0) return [`${fault}, below 0`]
  return value === 0 && place.some((column) => PRICES.includes(column)) ? [`${fault}, and must be more`] : []
}

function hasRow(tables: Partial<TableSet>, name: TableName, key: string): boolean {
  const table = tables[name]
  return table !== undefined && Object.hasOwn(table, key)
}

/** Rows of any table with a name to find them by; a grouped table is walked list by list. */
function rowsOf(table: unknown): [string, unknown][] {
  return Object.entries(table ?? {}).flatMap(([key, row]): [string, unknown][] => {
    return Array.isArray(row) ? row.map((one, i) => [`${key}[${i}]`, one]) : [[key, row]]
  })
}

/** All texts and numbers below a column, whatever lists they lie in; 0 and an empty text mean "none". */
function values(from: unknown, [column, ...deeper]: string[]): string[] {
  if (from === undefined || from === null || from === '') return []
  if (column === undefined) {
    if (Array.isArray(from)) return from.flatMap((one) => (one === 0 ? ['0'] : values(one, [])))
    return from === 0 ? [] : [String(from)]
  }
  if (Array.isArray(from) && Number.isNaN(Number(column)))
    return from.flatMap((one) => values(one, [column, ...deeper]))
  if (Array.isArray(from) && Array.isArray(from[0])) return from.flatMap((one) => values(one, [column, ...deeper]))
  return values((from as Record<string, unknown>)[column], deeper)
}

/** A goal that two quests share would lose the count of one when the other begins. */
function checkOwners({ quest_db, color_egg_db, switch_db, role_up_db, attr_up_db }: Partial<TableSet>): string[] {
  const owners = new Map<string, string[]>()
  const own = (goal: string | undefined, owner: string) => {
    if (goal) owners.set(goal, [...(owners.get(goal) ?? []), owner])
  }
  for (const [id, { goals }] of Object.entries({ ...quest_db, ...color_egg_db })) {
    for (const goal of goals) own(goal, `quest ${id}`)
  }
  for (const [id, { type, params }] of Object.entries(switch_db ?? {})) if (type === 2) own(params, `switch ${id}`)
  for (const [track, levels] of Object.entries({ ...role_up_db, ...attr_up_db })) {
    for (const { goalId } of levels) own(goalId, `level track ${track}`)
  }
  return [...owners]
    .filter(([, list]) => list.length > 1)
    .map(([goal, list]) => `goal ${goal} belongs to ${list.join(' and ')}`)
}

/** A pack that holds itself would be opened for ever. */
function checkPacks({ item_db, drop_db }: Partial<TableSet>): string[] {
  const inside = (id: string): string[] => {
    const pack = item_db?.[id]
    return (pack?.type === 3 && drop_db?.[pack.wrapId ?? '']?.items.map((item) => item.id)) || []
  }
  return Object.keys(item_db ?? {}).flatMap((id) => {
    const seen = new Set<string>()
    const open = inside(id)
    while (open.length) {
      const next = open.pop()!
      if (next === id) return [`item_db ${id}: the pack holds itself`]
      if (!seen.has(next)) open.push(...inside(next))
      seen.add(next)
    }
    return []
  })
}
