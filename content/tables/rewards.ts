import type { SuitRow } from '../../src/data/tables/dressUp'
import type { Keyed } from '../../src/data/tables/index'
import type { ItemRow } from '../../src/data/tables/items'
import { expandIds } from '../../src/data/config/expandIds'
import { game_cnf } from '../../src/data/config/game_cnf'
import { PARTS, STARTER } from './parts'
import { role_db } from './roles'
import { BLIND_BOX_SUITS, GARMENTS, NEVER, SHARE_SUIT, suit_db } from './suits'

/** Parts that are won in the makeup contest, the first one first. */
export const CONTEST_PARTS = [
  '13040', '12040', '11040', '25008', '17037', '25009', '24030', '19034', '17041', '25010', '25011', '16023',
] // prettier-ignore

const dollParts = Object.entries(game_cnf).flatMap(([name, value]) => {
  return name.startsWith('default_parts') ? (value as string[]) : []
})
/** Suits that are won as a whole: from the goldfish, from blind boxes and for shared videos. */
const wonSuits = [...Object.values(role_db).flatMap(({ suits }) => suits), ...BLIND_BOX_SUITS, SHARE_SUIT]
const spokenFor = new Set([
  ...wonSuits.flatMap((id) => suit_db[id]!.parts),
  ...dollParts,
  ...CONTEST_PARTS,
  ...STARTER,
  ...NEVER,
])

/**
 * The parts that are shared out below. Records remember which order, good, day or level has paid, and not what: whoever
 * joined later would move the others, and players lose those that move to where they have been. So this list stays for
 * good, and later parts fill the blind boxes.
 */
// prettier-ignore
const SHARED = new Set([
  '11{001-038,040}', '12{001-038,040}', '13{001-007,009-012,014-015,017-038,040}', '14{001-013,016-038}', '15{001-038}',
  '16{001-023}', '17{001-021,037,041}', '18{001-038}', '19{001-038}', '20{001-038}', '21{001-038}', '22{001-026}',
  '23{001-038}', '24{001-035,037}', '25{001-006,008-011}',
].flatMap(expandIds))
const isFree = ({ id }: ItemRow) => !spokenFor.has(id)

/** How many parts each way of playing gives away, for good as well; the blind boxes take the rest. */
const PLACES = {
  // Later customers pay coins.
  levels: 27,
  catShop: 50,
  signIn: 32,
  shop: 24,
  mirror: 12,
  ball: 12,
  // One for each level from 2 to 40.
  levelUp: 39,
  classEggs: 6,
  ballEggs: 6,
}
export type Place = keyof typeof PLACES | 'blindBox'

/**
 * Shares out what belongs to no suit, so that every way of playing brings something new: simple things come first
 * everywhere, and neighbours are of different kinds.
 */
function deal(): Record<Place, ItemRow[]> {
  const seen: Record<number, number> = {}
  const queue = PARTS.filter((row) => isFree(row) && SHARED.has(row.id))
    .map((row) => ({ row, turn: (seen[row.gid!] = (seen[row.gid!] ?? 0) + 1) }))
    .sort((a, b) => a.row.quality! - b.row.quality! || a.turn - b.turn || a.row.gid! - b.row.gid!)
    .map(({ row }) => row)
  const taken = Object.values(PLACES).reduce((sum, count) => sum + count)
  if (queue.length < taken) throw new Error(`${queue.length} parts are too few for ${taken} places`)
  const places = { ...PLACES, blindBox: queue.length - taken }
  const names = Object.keys(places) as Place[]
  const dealt = Object.fromEntries(names.map((name) => [name, [] as ItemRow[]])) as Record<Place, ItemRow[]>
  const emptiness = (place: Place) => 1 - dealt[place].length / places[place]
  for (const row of queue) dealt[names.reduce((a, b) => (emptiness(b) > emptiness(a) ? b : a))].push(row)
  return dealt
}

export const partRow = (id: string): ItemRow => PARTS.find((row) => row.id === id)!

export const REWARDS = deal()
GARMENTS.levels.forEach((id, i) => REWARDS.levels.splice(10 * i, 0, partRow(id)))
// Most channels cannot share a video.
REWARDS.blindBox.push(...suit_db[SHARE_SUIT]!.parts.map(partRow))
REWARDS.blindBox.push(...PARTS.filter((row) => isFree(row) && !SHARED.has(row.id)))

/** Further prizes in a blind box for each row of its suit's own pieces, so that most draws bring one of these. */
const PRIZES_IN_A_ROW = 2

/**
 * A draw goes on from a random place to the first piece that is new. So that none is the last for long, each row of the
 * suit's pieces begins with another one.
 */
function blindBox(pieces: string[], prizes: string[]): string[] {
  return prizes.flatMap((prize, i) => {
    if (i % PRIZES_IN_A_ROW) return [prize]
    const first = (i / PRIZES_IN_A_ROW) % pieces.length
    return [...pieces.slice(first), ...pieces.slice(0, first), prize]
  })
}

/** The suits as the game gets them: beside their own pieces, those of the blind boxes bring weeks of further prizes. */
export const suitsWithPrizes: Keyed<SuitRow> = { ...suit_db }
BLIND_BOX_SUITS.forEach((id, turn, { length }) => {
  const suit = suit_db[id]!
  const prizes = REWARDS.blindBox.filter((_, i) => i % length === turn).map((row) => row.id)
  suitsWithPrizes[id] = { ...suit, lotteryParts: blindBox(suit.parts, prizes) }
})
