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
        // The first draw is what most players can always afford.
        prices: parts.map((_, owned) => 400 + 100 * quality + 2500 * Math.max(0, owned - atFirst)),
        diamondCount: 10 + 5 * quality,
        icon: suitIcon(number),
        image: suitImage(number),
        ...(MEMORIES[number] && { talkId: `suit${number}` }),
      },
    ]
  }),
)
