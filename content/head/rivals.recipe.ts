import { head } from '../tables/paths'
import type { Recipe } from '../workshop/recipe'

const heads = [4, 5, 6, 17, 20].map((role) => head(role))

/** The pictures that rivals of the makeup contest show beside their names. */
export default {
  stage: 2,
  jobs: () => [{ name: 'head/rivals', data: null, needs: heads }],
  make: (_, desk) => Object.fromEntries(heads.map((file, i) => [`res/ui/pnl_contract/role${i}.png`, desk.read(file)])),
} satisfies Recipe<null>
