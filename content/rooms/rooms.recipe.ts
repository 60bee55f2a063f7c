import { writeModel } from '../model'
import type { ClipSource } from '../model'
import type { Recipe } from '../workshop/recipe'
import { makeBoxShelf } from './boxShelf'
import { gardenClips, makeGarden } from './garden'
import { makeHome } from './home'
import { makePlayroom } from './playroom'

const ROOMS = { map_01: makeHome, map_02: makeGarden, map_03: makePlayroom, manghe: makeBoxShelf }
/** Clips of a room belong to the node whose name they carry. */
const CLIPS: Partial<Record<keyof typeof ROOMS, Record<string, ClipSource>>> = { map_02: gardenClips }

/** Rooms with baked light. Each takes many seconds, so each is a job of its own. */
export default {
  seconds: 6,
  jobs: () =>
    Object.keys(ROOMS).map((name) => ({ name: `rooms/${name}`, data: name as keyof typeof ROOMS, limit: 180 })),
  async make({ data: name }) {
    const bytes = await writeModel(ROOMS[name](), {
      uvUnits: 8192,
      pictures: { quality: 72 },
      ...(CLIPS[name] && { clips: CLIPS[name] }),
    })
    return { [`res/_unity/Conventional/${name}.ls`]: bytes }
  },
} satisfies Recipe<keyof typeof ROOMS>
