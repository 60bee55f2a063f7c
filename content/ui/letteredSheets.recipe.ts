/*
 * Turns the modules in lettered/sheets/ into jobs, one for each pair of sheet and language, and
 * makes each job's images and atlases. The list of jobs comes from the folder alone; a sheet's
 * module is loaded only once its job is made.
 */
import { readdirSync } from 'node:fs'
import type { Files, Recipe } from '../workshop/recipe'
import type { LetteredSheet } from './lettered/LetteredSheet'
import { foldersOf, languages, type LanguageCode } from './lettered/readWords'

/**
 * Lettered pictures that the first screens can do without: each file in lettered/sheets/ becomes a sheet for each
 * language, fetched when one of its pictures is shown.
 */
const recipe: Recipe<{ sheet: string; language: LanguageCode }> = {
  jobs: () =>
    readdirSync(new URL('lettered/sheets', import.meta.url)).flatMap((file) => {
      // Every entry of the folder becomes a sheet, so it must hold nothing but sheet modules.
      const sheet = file.replace('.ts', '')
      const sources = [`content/ui/lettered/sheets/${file}`, 'content/ui/draw/makeSheets.ts']
      return languages.map((language) => ({
        name: `ui/lettered/${sheet}/${language}`,
        data: { sheet, language },
        sources,
      }))
    }),

  async make({ data: { sheet, language } }) {
    // Imported here so that listing the jobs does not load the drawing code.
    const { makeSheets } = await import('./draw/makeSheets')
    const source = (await import(`./lettered/sheets/${sheet}.ts`)) as { default: LetteredSheet; scale?: number }
    const pictures = Object.entries(source.default).map(([name, [draw, words]]) => {
      const texts = words.split('|').map((piece) => piece.trim())
      // A missing or extra "|" would shift the later languages, so it stops the job.
      if (texts.length !== languages.length) throw new Error(`${sheet}: ${name} needs ${languages.length} languages`)
      return [name, draw(texts[languages.indexOf(language)]!)] as const
    })
    const files: Files = {}
    for (const [i, { image, frames }] of (await makeSheets(Object.fromEntries(pictures), source.scale)).entries()) {
      // The first image has no number and the next ones count from 2: cat, cat-2, cat-3.
      const path = `res/i18n/${language}/${sheet}${i ? `-${i + 1}` : ''}`
      // For Indonesian each frame is listed twice, under id and hi, though the image is written
      // once.
      const placed = foldersOf(language).flatMap((folder) =>
        Object.entries(frames).map(([name, frame]) => [`res/i18n/${folder}/${name}.png`, frame]),
      )
      files[`${path}.webp`] = image
      files[`${path}.atlas`] = JSON.stringify(Object.fromEntries(placed))
    }
    return files
  },
}
export default recipe
