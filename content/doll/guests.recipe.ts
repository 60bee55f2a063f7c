/*
 * Makes one job for each guest in the cast and writes that guest's body, face and hair as separate
 * model files, each with its own precision and picture quality.
 */
import { HAIR_STEP } from '../head/hair/makeHair'
import { writeModel } from '../model'
import { themesOf } from '../themes'
import type { Recipe } from '../workshop/recipe'
import { GUESTS } from './guests/cast'
import { HAT_SET, makeGuestBody, makeGuestFace, makeGuestHair } from './guests/makeGuest'

/** Guests in three parts, since face and hair hang on the body's head socket. */
export default {
  seconds: 1.2,
  // Every job depends on the theme of the hats; only guests who wear a set add that set's theme,
  // since a suit has none.
  jobs: () =>
    GUESTS.map(({ id, wears }) => ({
      name: `doll/guests/${id}`,
      data: id,
      uses: themesOf(HAT_SET, ...('set' in wears ? [wears.set] : [])),
    })),
  async make({ data: id }) {
    // The job carries just the id, which jobs took from this same list, so the search finds its
    // guest.
    const guest = GUESTS.find((one) => one.id === id)!
    const file = (kind: string) => `res/_unity/Conventional/${kind}_npc${id}.mdl`
    const { root, data } = makeGuestBody(guest)
    return {
      [file('body')]: await writeModel(root, { data, pictures: { quality: 72, alphaQuality: 50 } }),
      [file('face')]: await writeModel(makeGuestFace(guest), {
        step: 0.00006,
        uvUnits: 16384,
        pictures: { scale: 0.5, quality: 75, alphaQuality: 50 },
      }),
      [file('toufa')]: await writeModel(makeGuestHair(guest), { step: HAIR_STEP, pictures: { quality: 75 } }),
    }
  },
} satisfies Recipe<string>
