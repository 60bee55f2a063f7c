import { writeModel } from '../model'
import type { Recipe } from '../workshop/recipe'
import { makeHome } from './home'

const ROOMS = { map_01: makeHome }

/** Rooms with baked light. Each takes many seconds, so each is a job of its own. */
export default {
  jobs: () =>
    Object.keys(ROOMS).map((name) => ({ name: `rooms/${name}`, data: name as keyof typeof ROOMS, limit: 180 })),
  async make({ data: name }) {
    const bytes = await writeModel(ROOMS[name](), { uvUnits: 16384, pictures: { quality: 86 } })
    return { [`res/_unity/Conventional/${name}.ls`]: bytes }
  },
} satisfies Recipe<keyof typeof ROOMS>
