import type { TextTable } from '../../src/core/texts/i18n'

/** Entries that are meant to be empty or to be missing in a language. */
const WANTED: RegExp[] = [/^\w+ panelClassReward\.5$/, /^hi SceneMain\.\d$/, /^hi item_db\.3$/]

const keysOf = (table: TextTable) =>
  Object.entries(table).flatMap(([name, entries]) => Object.keys(entries).map((entry) => `${name}.${entry}`))

export const textOf = (table: TextTable | undefined, key: string): string | undefined => {
  const [name, entry] = key.split('.') as [string, string | undefined]
  return entry === undefined ? undefined : table?.[name]?.[entry]
}

/** Names every key that a language lacks, and every text that takes other values than its English one. */
export function checkTexts(languages: Record<string, TextTable>): string[] {
  const keys = new Set(Object.values(languages).flatMap(keysOf))
  keys.delete('.')
  const places = (text: string | undefined) => (text?.match(/%s/g) ?? []).length
  return [...keys].flatMap((key) =>
    Object.entries(languages).flatMap(([code, table]) => {
      const text = textOf(table, key)
      if (WANTED.some((pattern) => pattern.test(`${code} ${key}`))) return []
      if (!text) return [`${key} has no text in ${code}`]
      const expected = places(textOf(languages.en, key))
      return places(text) === expected
        ? []
        : [`${key} has ${places(text)} places for values in ${code}, ${expected} in en`]
    }),
  )
}
