import { gzipSync } from 'fflate'
import { textFiles } from '../texts/readTexts'
import { THEMES, themesOf } from '../themes'
import type { Recipe } from '../workshop/recipe'
import { tables } from './index'
import { nailFiles } from './nailArt'

/** The configuration database of the game, and the data files beside it. */
const recipe: Recipe<null> = {
  jobs: () => [{ name: 'tables', data: null, sources: textFiles(), uses: themesOf(...THEMES.map(({ id }) => id)) }],
  make: () => ({
    // No time stamp: the same tables give the same bytes.
    'res/cfg/allCfgDb.txt': gzipSync(new TextEncoder().encode(JSON.stringify(tables)), { mtime: 0, level: 9 }),
    ...Object.fromEntries(
      Object.entries(nailFiles).map(([name, file]) => [`res/cfg/mpart/${name}.json`, JSON.stringify(file)]),
    ),
    'url_path.json': JSON.stringify({ path: '' }),
    'version.json': JSON.stringify({}),
  }),
}
export default recipe
