import { MathUtil } from '../../core/util/MathUtil'

/** The picks of a search, in their order. */
export const ShoeStep = { PRINCESS: 0, SOLE: 1, VAMP: 2, DECORATION: 3 } as const
export type ShoeStep = (typeof ShoeStep)[keyof typeof ShoeStep]

/** Suit ids by step. */
export type ShoePicks = Partial<Record<ShoeStep, string>>

/** The doll whom four pieces bring. */
export const SHOE_CONTRACT = 11
const OFFERS = 4

/** Every step offers the same four suits, each in an order of its own. */
export function drawOffers(suitIds: readonly string[]): Record<ShoeStep, string[]> {
  const suits = MathUtil.shuffle([...suitIds]).slice(0, OFFERS)
  const mixed = () => MathUtil.shuffle([...suits])
  return { 0: mixed(), 1: mixed(), 2: mixed(), 3: mixed() }
}

/** Vamp and decoration must be the princess's own; any sole will do. */
export const fits = (picks: ShoePicks): boolean =>
  picks[ShoeStep.VAMP] === picks[ShoeStep.PRINCESS] && picks[ShoeStep.DECORATION] === picks[ShoeStep.PRINCESS]
