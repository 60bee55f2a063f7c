/*
 * Takes the portrait jobs whose data has a role, renames them, and renders each sitter in two
 * moods. Both heads become small WebP files, named after one path for the role.
 */
import { head } from '../tables/paths'
import type { Files, Recipe } from '../workshop/recipe'
import portraits, { headsInMoods, type Sitter } from './portraits.recipe'

/** They fill the order's card. */
const SIZE = 192
const MOODS = { calm: 'rest', glad: 'laugh' } as const

/** How everybody looks as a customer: waiting, and delighted. */
export default {
  stage: 1,
  jobs: async () =>
    (await portraits.jobs()).flatMap(({ data, ...job }) =>
      'role' in data ? [{ ...job, name: `head/customers/${data.role}`, data }] : [],
    ),
  async make({ data }, desk) {
    const files: Files = {}
    const heads = await headsInMoods(data, Object.values(MOODS), desk, SIZE)
    // Keys and values of MOODS share one order: heads[1], made with laugh, is saved as glad.
    for (const [i, name] of Object.keys(MOODS).entries()) {
      files[head(data.role).replace('.png', `_${name}.webp`)] = await heads[i]!.webp({
        quality: 42,
        alphaQuality: 20,
      }).toBuffer()
    }
    return files
  },
} satisfies Recipe<Sitter>
