import type { DropItem, DropRow, ItemRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'
import { STARTER } from './parts'
import { REWARDS } from './rewards'

const ALWAYS = 10000

const gives = (id: string, min: number, max = min, rate = ALWAYS): DropItem => ({ id, rate, min, max })
const parts = (rows: ItemRow[]) => rows.map(({ id }) => gives(id, 1))

/** Everything at once. */
const all = (...items: DropItem[]): DropRow => ({ type: 1, items })
const wheelMoney = (i: number) =>
  [gives('1001', 500 + 100 * i), gives('1000', 5 + i), gives('1006', 20 + 5 * i)][i % 3]!
/** Three wheels of the magic mirror with a part at every second place, and one without, which comes again and again. */
const wheel = [
  ...REWARDS.mirror.flatMap((part, i) => [...parts([part]), wheelMoney(i)]),
  ...Array.from({ length: 8 }, (_, i) => wheelMoney(6 + i)),
]

export const drop_db: Keyed<DropRow> = {
  '20': { type: 3, items: wheel, loop: 1 },
  // The parts of the ball come one after the other, each once.
  '22': { type: 3, items: parts(REWARDS.ball), loop: 0 },
  // What everybody owns from the start, so that its origin has a name; it is never drawn.
  '23': all(...[...STARTER].map((id) => gives(id, 1, 1, 0))),
  // The search for a part's origin looks here too.
  '24': all(),
  '30': all(gives('1001', 400, 700), gives('1005', 5), gives('1000', 2, 4, 5000)),
  ...Object.fromEntries(
    [0, 1, 2].map((egg) => [31 + egg, all(...parts(REWARDS.classEggs.slice(2 * egg, 2 * egg + 2)))]),
  ),
  ...Object.fromEntries(
    [0, 1, 2].map((egg) => [34 + egg, all(...parts(REWARDS.ballEggs.slice(2 * egg, 2 * egg + 2)))]),
  ),
  '1032': all(gives('1001', 200, 400), gives('1000', 2, 5), gives('1033', 1, 1, 5000)),
}
