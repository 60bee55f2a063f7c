import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { TextTable } from '../../src/core/texts/i18n'

/** Languages in the order of the columns. */
export const LANGUAGES = ['zhcn', 'en', 'id', 'pt', 'vi'] as const
type Written = (typeof LANGUAGES)[number]

export type Texts = Record<Written | 'hi', TextTable>

const folder = join(import.meta.dirname, 'tables')

/** The sources, for recipes whose results hold texts. */
export const textFiles = () => readdirSync(folder).map((file) => `content/texts/tables/${file}`)

/**
 * All texts of the game by language. The sources are one file for each table, a line for each entry:
 *
 *     5 | 还剩%s秒 | %s sec left | Sisa %s detik | Faltam %s s | Còn %s giây
 *
 * "11-15" stands for five equal entries. One text alone is for all languages; the second of two, such as a name, for all
 * but Chinese. "␣" is a blank at the beginning or end of a piece that the game joins with others.
 */
export function readTexts(): Texts {
  const texts = Object.fromEntries([...LANGUAGES, 'hi'].map((code) => [code, { '': { '': '' } }])) as unknown as Texts
  for (const file of readdirSync(folder).sort()) {
    const table = file.replace('.txt', '')
    for (const code of LANGUAGES) texts[code][table] = {}
    for (const line of readFileSync(join(folder, file), 'utf8').trimEnd().split('\n')) {
      if (line.startsWith('#') || line.startsWith('entry')) continue
      const [entries, ...columns] = line.split('|').map((piece) => piece.trim().replaceAll('␣', ' '))
      const [first, last = first] = entries!.split('-').map(Number) as [number, number?]
      if (!(first > 0 && last >= first)) throw new Error(`${file}: no entry number before "${line}"`)
      const isWhole = [1, 2, LANGUAGES.length].includes(columns.length)
      if (!isWhole) throw new Error(`${file}: ${columns.length} languages instead of ${LANGUAGES.length} in "${line}"`)
      for (let entry = first; entry <= last; entry++) {
        if (texts.en[table]![entry] !== undefined) throw new Error(`${file}: two lines have the number ${entry}`)
        LANGUAGES.forEach((code, column) => {
          texts[code][table]![entry] = columns[column] ?? columns.at(-1)!
        })
      }
    }
  }
  for (const code of LANGUAGES) addJoined(texts[code])
  texts.hi = hindi(texts.id)
  return texts
}

/** Entries that repeat others. */
function addJoined(table: TextTable): void {
  const joined = (name: string) => Object.values(table[name]!).join(';')
  table.itemdb = { ...table.item_db }
  table.color_egg_db = { 1: joined('color_egg_db1'), 2: joined('color_egg_db2'), 3: joined('color_egg_db3') }
  table.game_cnf = { 4: joined('game_cnf4') }
}

/** There is no Hindi translation yet: players with that language read Indonesian, but for a few entries. */
function hindi(indonesian: TextTable): TextTable {
  const { 3: energy, ...items } = indonesian.item_db!
  const table: TextTable = { ...indonesian, item_db: { ...items, 2: energy! } }
  delete table.SceneMain
  return table
}
