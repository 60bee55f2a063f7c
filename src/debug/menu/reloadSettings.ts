import { GameGlobal } from '../../core/GameGlobal'
import { Tools } from '../../core/util/Tools'
import { db } from '../../data/config/db'

interface SettingRow {
  name: string
  type: string
  value: string
}

const READERS: Record<string, (text: string) => unknown> = {
  I: (text) => Tools.safeParseInt(text, 0),
  S: (text) => text,
  B: (text) => Tools.safeParseBool(text),
  IT: (text) => Tools.splitToNumber(text, ';'),
  ST: (text) => text.split(';'),
}

/** In test mode, tables of settings take the place of the values that are built in. */
export function reloadSettings(): void {
  if (!GameGlobal.H5_TEST) return
  for (const table of ['game_cnf', 'cop'] as const) {
    for (const { name, type, value } of Object.values<SettingRow>((db.getDb(table) as SettingRow[]) ?? [])) {
      Object.assign(db[table], { [name]: READERS[type]?.(value) })
    }
  }
}
