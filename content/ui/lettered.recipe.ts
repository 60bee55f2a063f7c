import type { Files, Recipe } from '../workshop/recipe'
import { languages, readWords, type LanguageCode } from './lettered/readWords'

/** Stands on the first screen, before the sheet is needed. */
const LOGO = 'pnl_loading_01'

/** Draws the pictures with lettering, one sheet for each language. */
const recipe: Recipe<LanguageCode> = {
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
      return [`res/i18n/${language}/${name}.png`, draw(text)] as const
    })
    const logoPath = `res/i18n/${language}/${LOGO}.png`
    const { [logoPath]: logo, ...others } = Object.fromEntries(pictures)
    const files: Files = { [logoPath]: await drawSingle(logoPath, logo!) }
    for (const [i, { image, frames }] of (await makeSheets(others)).entries()) {
      const path = `res/i18n/${language}/pictures${i ? `-${i + 1}` : ''}`
      files[`${path}.webp`] = image
      files[`${path}.atlas`] = JSON.stringify(frames)
    }
    return files
  },
}
export default recipe
