/*
 * Turns the prop table into game files: the job with empty data encodes every clip at once, and
 * each key of PROPS gets a job that builds and writes one model, so no id may be empty.
 */
import { encodeClip, writeModel } from '../model'
import type { Recipe } from '../workshop/recipe'
import { propClips, PROPS } from './props'

const FOLDER = 'res/_unity/Conventional/'

/** Boxes, stones, wands, butterflies and cameras with their movements. */
export default {
  jobs: () => [
    { name: 'doll/prop clips', data: '' },
    ...Object.keys(PROPS).map((id) => ({ name: `doll/props/${id}`, data: id })),
  ],
  async make({ data: id }) {
    if (!id) {
      return Object.fromEntries(
        Object.entries(propClips()).map(([clip, source]) => [`${FOLDER}${clip}.clip`, encodeClip(source)]),
      )
    }
    const [model, options] = PROPS[id]!()
    return { [`${FOLDER}${id}.mdl`]: await writeModel(model, options) }
  },
} satisfies Recipe<string>
