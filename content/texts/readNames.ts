import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { LANGUAGES } from './readTexts'

/**
 * The halves of made-up players' names, by the name of their file: "en_random_name_part1_db" and so on. A name is a word
 * of part 1 and a word of part 2 with nothing between them, so Latin first names bring their blank along; "␣" in the
 * sources is a blank that belongs to the word.
 */
export function readNames(): Record<string, string[]> {
  const names: Record<string, string[]> = {}
  for (const code of LANGUAGES) {
    for (const part of [1, 2]) {
      const source = readFileSync(join(import.meta.dirname, 'names', `${code}-${part}.txt`), 'utf8')
      const words = source.split(/[,\n]/).map((word) => word.trim().replaceAll('␣', ' '))
      names[`${code === 'zhcn' ? '' : code + '_'}random_name_part${part}_db`] = words
        .filter(Boolean)
        .map((word) => (part === 1 && code !== 'zhcn' ? `${word.trimEnd()} ` : word))
    }
  }
  return names
}
