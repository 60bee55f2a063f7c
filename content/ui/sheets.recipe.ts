import { readdirSync } from 'node:fs'
import type { Files, Recipe } from '../workshop/recipe'
import type { Pictures } from './draw/Picture'

/**
 * Draws the pictures of the screens and packs them: each file in sheets/ exports the drawings of one sheet. The
 * "*.atlas" beside a finished sheet tells where each picture lies.
 */
const recipe: Recipe<string> = {
  jobs: () =>
    readdirSync(new URL('sheets', import.meta.url)).map((file) => ({
      name: `ui/sheet/${file.replace('.ts', '')}`,
      data: file.replace('.ts', ''),
      sources: [`content/ui/sheets/${file}`, 'content/ui/draw/makeSheets.ts'],
    })),

  async make({ data: name }) {
    const { makeSheets } = await import('./draw/makeSheets')
    const source = (await import(`./sheets/${name}.ts`)) as { default: Pictures; scale?: number; alphaQuality?: number }
    const sheets = await makeSheets(source.default, source.scale, source.alphaQuality)
    const files: Files = {}
    for (const [i, { image, frames }] of sheets.entries()) {
      const path = `res/ui/${name}${i ? `-${i + 1}` : ''}`
      files[`${path}.webp`] = image
      files[`${path}.atlas`] = JSON.stringify(frames)
    }
    return files
  },
}
export default recipe
