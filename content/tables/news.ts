import type { HotActivityRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'

/** What the main screen praises: fate test, ball, partners, class, contest, magic mirror; the number is its place. */
const PLACES = [8, 9, 10, 11, 4, 14]

export const hot_activity_db: Keyed<HotActivityRow> = Object.fromEntries(
  PLACES.map((jumpId, i) => [
    i,
    {
      main_icon: `res/texture/news/icon_${i}.png`,
      texturUrl: `res/texture/news/banner_${i}.png`,
      statisticsId: i + 1,
      jumpId,
      v2Func: '',
    },
  ]),
)
