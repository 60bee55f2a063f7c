import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { mgrI18n } from './mgrI18n'

/** Two tables of name parts for each language that has them, by the field under which they are kept. */
const TABLES = [
  ['en', 'en_'],
  ['vi', 'vi_'],
  ['pt', 'pt_'],
  ['id', 'id_'],
  ['zhcn', ''],
].flatMap(([field, prefix]) =>
  [1, 2].map((part) => [field! + part, `res/i18n/${prefix}random_name_part${part}_db.json`]),
)

/** Each table is kept when it comes; `done` is called after the last, at once if all are there. */
export function loadNames(done?: () => void): void {
  const tables = mgrI18n as unknown as Record<string, unknown>
  let missing = TABLES.length
  for (const [field, url] of TABLES as [string, string][]) {
    loader.load(url, ResType.JSON, (table) => {
      tables[field] = table ?? undefined
      if (--missing === 0) done?.()
    })
  }
}
