import type { SceneFile } from '../src/engine/2d/sceneFormat'
import type { Recipe } from './workshop/recipe'

/** The scene that the engine opens first: it has no content, only the two scripts that start the game, in this order. */
const startScene: SceneFile = {
  name: 'MainScene',
  props: { mouseThrough: true },
  scripts: [{ type: 'script/extensions/component/UIRoot.ts' }, { type: 'Start.ts' }],
}

const recipe: Recipe<null> = {
  jobs: () => [{ name: 'start', data: null }],
  make: () => ({ 'MainScene.json': JSON.stringify(startScene) }),
}
export default recipe
