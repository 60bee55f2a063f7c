import type { LanguageCode } from './Language'

/** Texts by table and entry: `panelSign["5"]`. */
export type TextTable = Record<string, Record<string, string>>

interface Registry {
  languages: { [code in LanguageCode]?: TextTable }
}

const host = globalThis as { i18n?: Partial<Registry> }

/** The text tables by language. A table may be there before the game's code, so the registry is the page's own. */
export const i18n = Object.assign((host.i18n ??= {}), { languages: host.i18n.languages ?? {} }) as Registry
