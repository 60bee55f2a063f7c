import type { Recipe } from '../workshop/recipe'
import { effects, renderEffect } from './effects'
import { toMp3, toOgg } from './kit/encode'
import { middle } from './kit/signal'

/** Shorter effects come from one point. */
const WIDE_FROM = 1

/** Makes every short sound of the game, and its second form for the native shell. */
const recipe: Recipe<string> = {
  jobs: () => Object.keys(effects).map((id) => ({ name: `sound/${id}`, data: id })),

  async make({ data: id }) {
    const effect = effects[id]
    const pair = renderEffect(id, effect)
    const wide = effect.seconds > WIDE_FROM
    const channels = wide ? pair : [middle(pair)]
    return {
      [`res/audio/${id}.mp3`]: await toMp3(channels, wide ? 96 : 64),
      [`res/audio/${id}.ogg`]: await toOgg(channels),
    }
  },
}
export default recipe
