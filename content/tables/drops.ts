import type { DropItem, DropRow, ItemRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'
import { STARTER } from './parts'
import { REWARDS } from './rewards'

const ALWAYS = 10000

const gives = (id: string, min: number, max = min, rate = ALWAYS): DropItem => ({ id, rate, min, max })
const parts = (rows: ItemRow[], rate = ALWAYS) => rows.map(({ id }) => gives(id, 1, 1, rate))

/** Everything at once. */
const all = (...items: DropItem[]): DropRow => ({ type: 1, items })
/** One of them, each as likely as the others. */
const oneOf = (items: DropItem[]): DropRow => ({
  type: 2,
  items: items.map((item) => ({ ...item, rate: Math.ceil(ALWAYS / items.length) })),
})

/** Eight prizes for each of three dolls on the magic mirror's wheel, a part at every second place. */
const wheel = REWARDS.mirror.flatMap((part, i) => [
  ...parts([part]),
  [gives('1001', 500 + 100 * i), gives('1000', 5 + i), gives('1006', 20 + 5 * i)][i % 3]!,
])

export const drop_db: Keyed<DropRow> = {
  '20': { type: 3, items: wheel, loop: 1 },
  // The ball: a present for every dance, from one of three heaps.
  '22': {
    type: 1,
    items: [
      ...oneOf(parts(REWARDS.ball.slice(0, 4))).items.map((item) => ({ ...item, rate: 1500 })),
      // What everybody owns from the start, so that its origin has a name; it is never drawn.
      ...[...STARTER].map((id) => gives(id, 1, 1, 0)),
    ],
  },
  '23': { type: 1, items: parts(REWARDS.ball.slice(4, 8), 1200) },
  '24': { type: 1, items: parts(REWARDS.ball.slice(8), 1000) },
  '30': all(gives('1001', 150, 300), gives('1005', 5), gives('1000', 2, 4, 5000)),
  ...Object.fromEntries(
    [0, 1, 2].map((egg) => [31 + egg, all(...parts(REWARDS.classEggs.slice(2 * egg, 2 * egg + 2)))]),
  ),
  ...Object.fromEntries(
    [0, 1, 2].map((egg) => [34 + egg, all(...parts(REWARDS.ballEggs.slice(2 * egg, 2 * egg + 2)))]),
  ),
  '1032': all(gives('1001', 200, 400), gives('1000', 2, 5), ...parts(REWARDS.ball, 600)),
  '1033': oneOf([gives('1001', 600, 900), gives('1000', 6, 10), gives('1006', 20, 30), gives('1010', 1)]),
}
