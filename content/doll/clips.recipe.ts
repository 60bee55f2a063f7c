import { encodeClip } from '../model'
import type { Recipe } from '../workshop/recipe'
import { bodyMoves, faceMoves, makeClip } from './clips'

/** The doll's movements, some twenty to a job, since one takes only a few hundredths of a second. */
export default {
  jobs() {
    const ids = [...Object.keys(bodyMoves), ...Object.keys(faceMoves)]
    const groups = Array.from({ length: Math.ceil(ids.length / 20) }, (_, i) => ids.slice(i * 20, i * 20 + 20))
    return groups.map((data, i) => ({ name: `doll/clips${i + 1}`, data }))
  },
  make: ({ data }) =>
    Object.fromEntries(data.map((id) => [`res/_unity/Conventional/${id}.clip`, encodeClip(makeClip(id))])),
} satisfies Recipe<string[]>
