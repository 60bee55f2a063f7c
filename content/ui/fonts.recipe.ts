import { readFileSync } from 'node:fs'
import type { WebFont } from '../../src/engine/2d/fontFormat'
import type { Recipe } from '../workshop/recipe'
import { usedChinese } from './fonts/usedCharacters'
import { latinLetters, webFonts } from './fonts/webFonts'

const letters = { latin: latinLetters, chinese: usedChinese() }
const urlOf = (name: string) => `res/font/${name}.woff2`

/** Cuts the page's fonts down to the characters that the game shows, and adds their licences. */
const recipe: Recipe<{ name: string; characters: string } | null> = {
  jobs: () => [
    { name: 'ui/fonts', data: null },
    ...Object.entries(webFonts).map(([name, { characters }]) => ({
      name: `ui/font/${name}`,
      data: { name, characters: letters[characters] },
    })),
  ],

  async make({ data }) {
    const { fontPath, fontLicence } = await import('./draw/letters')
    if (!data) {
      const list = Object.entries(webFonts).map(([name, { family, weight, languages }]): WebFont => {
        return { url: urlOf(name), family, weight, ...(languages && { languages }) }
      })
      return {
        'res/font/fonts.json': JSON.stringify(list),
        'res/font/LICENSES.txt': [...new Set(Object.values(webFonts).map(({ source }) => fontLicence(source)))].join(
          '\n\n',
        ),
      }
    }
    const { default: subsetFont } = await import('subset-font')
    const font = readFileSync(fontPath(webFonts[data.name]!.source))
    return { [urlOf(data.name)]: await subsetFont(font, data.characters, { targetFormat: 'woff2' }) }
  },
}
export default recipe
