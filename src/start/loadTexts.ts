import { loader } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { i18n } from '../core/texts/i18n'
import type { TextTable } from '../core/texts/i18n'

const LANGUAGES = ['en', 'hi', 'id', 'pt', 'vi', 'zhcn'] as const

/** Fetches the texts of all languages, so that a change of the language shows at once. */
export async function loadTexts(): Promise<void> {
  await Promise.all(
    LANGUAGES.map(async (code) => {
      const table = await loader.loadAsync<TextTable>(`res/i18n/${code}.json`, ResType.JSON)
      if (table) i18n.languages[code] = table
    }),
  )
}
