import type { Garment } from '../clothes/kit'
import { writeModel } from '../model'
import type { Theme } from '../themes'
import type { Job, Recipe } from '../workshop/recipe'
import { GUESTS } from './guests/cast'
import { makeGuestBody, makeGuestFace, makeGuestHair } from './guests/makeGuest'

type Sew = (one: Theme) => Record<string, Garment>
const setFile = (id: string) => `content/clothes/sets/${id}.ts`

/** Guests in three parts, since face and hair hang on the body's head socket. */
export default {
  jobs: (): Job<string>[] =>
    GUESTS.map(({ id, wears }) => ({
      name: `doll/guests/${id}`,
      data: id,
      sources: 'set' in wears ? [setFile(wears.set)] : [],
    })),
  async make({ data: id }) {
    const guest = GUESTS.find((one) => one.id === id)!
    const sets = async (set: string) => ((await import(`../clothes/sets/${set}.ts`)) as { default: Sew }).default
    const file = (kind: string) => `res/_unity/Conventional/${kind}_npc${id}.mdl`
    const { root, data } = await makeGuestBody(guest, sets)
    return {
      [file('body')]: await writeModel(root, { data, pictures: { quality: 72, alphaQuality: 50 } }),
      [file('face')]: await writeModel(makeGuestFace(guest), {
        step: 0.00006,
        uvUnits: 16384,
        pictures: { scale: 0.5, quality: 75, alphaQuality: 50 },
      }),
      [file('toufa')]: await writeModel(makeGuestHair(guest), { pictures: { quality: 75 } }),
    }
  },
} satisfies Recipe<string>
