import type { SuitRow } from '../../src/data/tables/dressUp'
import type { Keyed } from '../../src/data/tables/index'
import { partsOfSet, STARTER } from './parts'
import { suitIcon, suitImage } from './paths'
import { SETS } from './sets'
import { MEMORIES } from './memories'

/** Parts that no player can get; they belong to dolls, and no set may wait for them. */
export const NEVER = new Set(
  '14037 17021 19037 21037 22025 23037 24037 13038 18038 20038 19038 21038 22026 23038'.split(' '),
)

/** The set that is given part by part for shared videos. */
export const SHARE_SUIT = '33'
export const BLIND_BOX_SUITS = ['20', '21']

/** Pieces of the pond's suits that no goldfish brings: one for every tenth customer, one for each shelf of the cat. */
export const GARMENTS = {
  levels: ['11003', '15008', '11001'],
  catShop: ['12002', '15006', '11012', '12025', '15004', '11007', '12016', '15019', '11018', '11009'],
}
const givenElsewhere = new Set(Object.values(GARMENTS).flat())
/** Pages of the suit book. */
const PAGES = 5

/**
 * The suits whose memories a role keeps, by her number: the player wins them from the goldfish pond. The heads beside the
 * ponds, the arrows in a pond and the prices all follow this order.
 */
export const PONDS = new Map([
  // The tutorial fishes for the very first suit, so it is one that no new player has whole.
  [1, [5, 26, 14]],
  [2, [23, 6, 17]],
  [7, [27, 1, 8]],
  [24, [29, 3, 24]],
  [9, [30, 10, 7]],
  [25, [31, 22, 2]],
  [26, [32, 18, 9]],
  [20, [16, 4, 19]],
  [17, [12, 13, 25]],
  [19, [11, 15, 28]],
])
const FISHED = [...PONDS.values()].flat()

/** Each suit is dearer than the one before it, and within a suit the price hardly rises: so she stays until it is whole. */
function priceOfFish(suit: number, fished: number): number {
  return 600 + 400 * FISHED.indexOf(suit) + 50 * fished
}

/** One suit for each set with hair; its id is the set's number. */
export const suit_db: Keyed<SuitRow> = Object.fromEntries(
  SETS.filter(({ theme }) => theme.pieces.includes('toufa')).map((set): [string, SuitRow] => {
    const { number, theme, quality } = set
    const parts = partsOfSet(set).filter((id) => !NEVER.has(id))
    const atFirst = parts.filter((id) => STARTER.has(id)).length
    return [
      String(number),
      {
        id: String(number),
        name: theme.name,
        gid: (number - 1) % PAGES,
        parts,
        lotteryParts: parts.filter((id) => !givenElsewhere.has(id)),
        prices: parts.map((_, owned) => priceOfFish(number, Math.max(0, owned - atFirst))),
        diamondCount: 10 + 5 * quality,
        icon: suitIcon(number),
        image: suitImage(number),
        ...(MEMORIES[number] && { talkId: `suit${number}` }),
      },
    ]
  }),
)
