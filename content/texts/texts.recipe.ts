/*
 * Writes the JSON files under `res/i18n`: one for each language, Hindi included, and one for each
 * half of the players' names.
 */
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import type { Recipe } from '../workshop/recipe'
import { readNames } from './readNames'
import { readTexts, textFiles } from './readTexts'

const nameFiles = () => readdirSync(join(import.meta.dirname, 'names')).map((file) => `content/texts/names/${file}`)

/** The texts of each language, and the pieces of players' names. */
const recipe: Recipe<null> = {
  jobs: () => [{ name: 'texts', data: null, sources: [...textFiles(), ...nameFiles()] }],
  make() {
    const files: Record<string, string> = {}
    for (const [code, table] of Object.entries(readTexts())) files[`res/i18n/${code}.json`] = JSON.stringify(table)
    for (const [file, words] of Object.entries(readNames())) {
      // Each word becomes a row with a single column, to match `fields`: "Rose " turns into ["Rose
      // "], its blank kept.
      const values = words.map((word) => [word])
      files[`res/i18n/${file}.json`] = JSON.stringify({ types: ['S'], fields: ['word'], values })
    }
    return files
  },
}
export default recipe
