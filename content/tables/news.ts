import type { HotActivityRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'

/** What the main screen praises: fate test, ball, partners, class, contest, magic mirror; the number is its place. */
const PLACES = [8, 9, 10, 11, 4, 14]

export const hot_activity_db: Keyed<HotActivityRow> = Object.fromEntries(
  PLACES.map((jumpId, i) => [
    i,
    {
      main_icon: `res/texture/news/icon_${i}.webp`,
      texturUrl: `res/texture/news/banner_${i}.webp`,
      tlite: `news.${i + 1}`,
      tlite1: `news.${i + 11}`,
      statisticsId: i + 1,
      jumpId,
      v2Func: '',
    },
  ]),
)
