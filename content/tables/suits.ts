import type { SuitRow } from '../../src/data/tables/dressUp'
import type { Keyed } from '../../src/data/tables/index'
import { partsOfSet } from './parts'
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

/** Pages of the suit book. */
const PAGES = 5

/** One suit for each set with hair; its id is the set's number. */
export const suit_db: Keyed<SuitRow> = Object.fromEntries(
  SETS.filter(({ theme }) => theme.pieces.includes('toufa')).map((set): [string, SuitRow] => {
    const { number, theme, quality } = set
    const parts = partsOfSet(set).filter((id) => !NEVER.has(id))
    return [
      String(number),
      {
        id: String(number),
        name: theme.name,
        gid: (number - 1) % PAGES,
        parts,
        lotteryParts: parts,
        // The first draw is what most players can always afford.
        prices: parts.map((_, owned) => 400 + 100 * quality + 200 * owned),
        diamondCount: 10 + 5 * quality,
        icon: suitIcon(number),
        image: suitImage(number),
        ...(MEMORIES[number] && { talkId: `suit${number}` }),
      },
    ]
  }),
)
