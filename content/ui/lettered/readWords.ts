import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export const languages = ['zhcn', 'en', 'id', 'pt', 'vi'] as const
export type LanguageCode = (typeof languages)[number]

/** Folders that show a language's pictures. Players with Hindi read Indonesian, as everywhere in the game. */
export const foldersOf = (language: LanguageCode): string[] => (language === 'id' ? ['id', 'hi'] : [language])

/** Words of all lettered pictures in one language, by picture. */
export function readWords(language: LanguageCode): Map<string, string> {
  const column = languages.indexOf(language)
  const words = new Map<string, string>()
  for (const line of readFileSync(join(import.meta.dirname, 'words.txt'), 'utf8').split('\n')) {
    if (!line || line.startsWith('#') || line.startsWith('picture')) continue
    const [name, ...texts] = line.split('|').map((piece) => piece.trim())
    if (texts.length !== languages.length) throw new Error(`words.txt: ${name} needs ${languages.length} languages`)
    words.set(name!, texts[column]!)
  }
  return words
}
