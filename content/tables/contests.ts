import type { PvpBaseAwardRow, PvpRow, SzzRow } from '../../src/data/tables/contests'
import type { Grouped } from '../../src/data/tables/index'
import { target } from './reach'
import { STYLES, tag } from './styles'
import type { Style } from './styles'

const TIERS = 5
const ROUNDS = 9

/** Lowest and highest quality of what an opponent wears, by tier. */
const WARDROBES = [
  [1, 2],
  [1, 3],
  [2, 4],
  [3, 5],
  [4, 5],
] as const

/** More than a customer asks for: she comes in the finest that her doll wears at home, and that alone shall not do. */
const EFFORT = 0.5

/** The finest that a new player owns is sweet and elegant, and would win such themes by itself: they come later. */
const FIRST_STYLE = STYLES.indexOf('lively')
/** A new player has no makeup of this style, so the first tier does not ask for it. */
const LATER_STYLE: Style = 'bright'

/** Opponents grow with every round and tier; a theme has one style at first, then two. */
function opponent(tier: number, round: number): PvpRow {
  const styles = tier === 0 ? STYLES.filter((style) => style !== LATER_STYLE) : STYLES
  const tag1 = tag(styles[(FIRST_STYLE + tier + round) % styles.length]!)
  const tag2 = tier === 0 ? 0 : ((tag1 + tier) % STYLES.length) + 1
  const theme = { tag1, tag1Weight: 1, tag2, tag2Weight: 1 }
  return {
    ...theme,
    // She meets as many opponents as customers.
    score: target(theme, tier * ROUNDS + round, EFFORT),
    qualityMin: WARDROBES[tier]![0],
    qualityMax: WARDROBES[tier]![1],
  }
}

export const pvp_db: Grouped<PvpRow> = Object.fromEntries(
  Array.from({ length: TIERS }, (_, tier) => [
    tier,
    Array.from({ length: ROUNDS }, (_, round) => opponent(tier, round)),
  ]),
)

export const pvp_base_award_db: PvpBaseAwardRow[] = Array.from({ length: TIERS }, (_, tier) => ({
  items: [
    { itemId: '1006', count: 30 + 10 * tier },
    { itemId: '1001', count: 300 + 100 * tier },
  ],
}))

export const szz_db: SzzRow[] = [0, 100, 300, 600, 1000].map((renqi, i) => ({
  renqi,
  items: [['1001', 200 + 100 * i]],
}))
