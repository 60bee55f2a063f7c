import { readdirSync } from 'node:fs'
import { DOLLS } from '../dolls'
import { PAIRS } from '../figures/school/roll'
import { themesOf } from '../themes'
import type { Files, Recipe } from '../workshop/recipe'
import type { Singles } from './pictures/Single'

/** Outfit sets that are seen on a file's pictures. */
const WORN: Record<string, string[]> = { 'classCards.ts': PAIRS.map(([contract]) => DOLLS[contract]!.set) }

/** Draws the pictures that are files of their own: each file in pictures/ exports some, by their path in the game. */
const recipe: Recipe<string> = {
  seconds: 1.5,
  jobs: () =>
    readdirSync(new URL('pictures', import.meta.url))
      .filter((file) => file !== 'Single.ts')
      .map((file) => ({
        name: `ui/picture/${file.replace('.ts', '')}`,
        data: file,
        sources: [`content/ui/pictures/${file}`],
        uses: themesOf(...(WORN[file] ?? [])),
      })),

  async make({ data: file }) {
    const { drawSingle } = await import('./pictures/Single')
    const { default: pictures } = (await import(`./pictures/${file}`)) as { default: Singles }
    const files: Files = {}
    for (const [path, picture] of Object.entries(pictures)) files[path] = await drawSingle(path, picture)
    return files
  },
}
export default recipe
