import { readFileSync } from 'node:fs'
import { join } from 'node:path'

const columns = ['zhcn', 'en', 'id', 'pt', 'vi'] as const

/** Folders of lettered pictures. Players with Hindi read Indonesian, as everywhere in the game. */
export const languages = [...columns, 'hi'] as const
export type LanguageCode = (typeof languages)[number]

/** Words of all lettered pictures in one language, by picture. */
export function readWords(language: LanguageCode): Map<string, string> {
  const column = columns.indexOf(language === 'hi' ? 'id' : language)
  const words = new Map<string, string>()
  for (const line of readFileSync(join(import.meta.dirname, 'words.txt'), 'utf8').split('\n')) {
    if (!line || line.startsWith('#') || line.startsWith('picture')) continue
    const [name, ...texts] = line.split('|').map((piece) => piece.trim())
    if (texts.length !== columns.length) throw new Error(`words.txt: ${name} needs ${columns.length} languages`)
    words.set(name!, texts[column]!)
  }
  return words
}
