import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import type { Recipe } from '../workshop/recipe'
import { readNames } from './readNames'
import { readTexts } from './readTexts'

const list = (folder: string) =>
  readdirSync(join(import.meta.dirname, folder)).map((file) => `content/texts/${folder}/${file}`)

/** The texts of each language, and the pieces of players' names. */
const recipe: Recipe<null> = {
  jobs: () => [{ name: 'texts', data: null, sources: [...list('tables'), ...list('names')] }],
  make() {
    const files: Record<string, string> = {}
    for (const [code, table] of Object.entries(readTexts())) files[`res/i18n/${code}.json`] = JSON.stringify(table)
    for (const [file, words] of Object.entries(readNames())) {
      const values = words.map((word) => [word])
      files[`res/i18n/${file}.json`] = JSON.stringify({ types: ['S'], fields: ['word'], values })
    }
    return files
  },
}
export default recipe
