import type { Files, Recipe } from '../workshop/recipe'
import { foldersOf, languages, readWords, type LanguageCode } from './lettered/readWords'

/** Stands on the first screen, before the sheet is needed. */
const LOGO = 'pnl_loading_01'
/** The main screen's words have a sheet of their own, so that it loads no others. */
const sheetOf = (name: string) => (name.includes('_main_') ? 'main' : 'pictures')

/** Draws the pictures with lettering, two sheets for each language. */
const recipe: Recipe<LanguageCode> = {
  seconds: 1.2,
  jobs: () =>
    languages.map((language) => ({
      name: `ui/lettered/${language}`,
      data: language,
      sources: [
        'content/ui/lettered/words.txt',
        'content/ui/lettered/pictures.ts',
        'content/ui/draw/makeSheets.ts',
        'content/ui/pictures/Single.ts',
      ],
    })),

  async make({ data: language }) {
    const { letterings } = await import('./lettered/pictures')
    const { makeSheets } = await import('./draw/makeSheets')
    const { drawSingle } = await import('./pictures/Single')
    const words = readWords(language)
    const missing = [...words.keys()].filter((name) => !letterings[name])
    if (missing.length) throw new Error(`words.txt names pictures without a drawing: ${missing.join(', ')}`)
    const pictures = Object.entries(letterings).map(([name, draw]) => {
      const text = words.get(name)
      if (text === undefined) throw new Error(`words.txt has no words for ${name}`)
      return [name, draw(text)] as const
    })
    const inFolders = <T>(entries: [name: string, value: T][]) =>
      Object.fromEntries(
        foldersOf(language).flatMap((folder) =>
          entries.map(([name, value]) => [`res/i18n/${folder}/${name}.png`, value]),
        ),
      )
    const { [LOGO]: logo, ...others } = Object.fromEntries(pictures)
    const files: Files = inFolders([[LOGO, await drawSingle(`${LOGO}.png`, logo!)]])
    for (const sheet of new Set(Object.keys(others).map(sheetOf))) {
      const own = Object.entries(others).filter(([name]) => sheetOf(name) === sheet)
      for (const [i, { image, frames }] of (await makeSheets(Object.fromEntries(own))).entries()) {
        const path = `res/i18n/${language}/${sheet}${i ? `-${i + 1}` : ''}`
        files[`${path}.webp`] = image
        files[`${path}.atlas`] = JSON.stringify(inFolders(Object.entries(frames)))
      }
    }
    return files
  },
}
export default recipe
