import { readdirSync } from 'node:fs'
import type { SceneFile } from '../../src/engine/2d/sceneFormat'
import type { Recipe } from '../workshop/recipe'

/** Each file in panels/ is the screen "res/ui/<name>.json", each in prefabs/ the part "res/prefab/<name>.json". */
const folders = { panels: 'res/ui', prefabs: 'res/prefab' }

interface Source {
  module: string
  path: string
}

const recipe: Recipe<Source> = {
  jobs: () =>
    Object.entries(folders).flatMap(([folder, target]) =>
      readdirSync(new URL(folder, import.meta.url)).map((file) => {
        const name = file.replace('.ts', '')
        return {
          name: `ui/scene/${name}`,
          data: { module: `./${folder}/${file}`, path: `${target}/${name}.json` },
          sources: [`content/ui/${folder}/${file}`],
        }
      }),
    ),

  async make({ data: { module, path } }) {
    const { default: scene } = (await import(module)) as { default: SceneFile }
    return { [path]: JSON.stringify(scene) }
  },
}
export default recipe
