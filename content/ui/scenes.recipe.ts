import { basename, join } from 'node:path'
import type { SceneFile } from '../../src/engine/2d/sceneFormat'
import { listFiles } from '../workshop/files'
import type { Recipe } from '../workshop/recipe'

/** Each file below panels/ is the screen "res/ui/<name>.json", each in prefabs/ the part "res/prefab/<name>.json". */
const folders = { panels: 'res/ui', prefabs: 'res/prefab' }

/** Beside the panels, a file whose name begins with a small letter holds what they share. */
const isScene = (folder: string, file: string) => folder === 'prefabs' || /^[A-Z]/.test(basename(file))

interface Source {
  module: string
  path: string
}

const recipe: Recipe<Source> = {
  jobs: () =>
    Object.entries(folders).flatMap(([folder, target]) =>
      listFiles(join(import.meta.dirname, folder))
        .filter((file) => isScene(folder, file))
        .map((file) => {
          const name = basename(file, '.ts')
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
