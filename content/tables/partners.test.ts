/*
 * Tries all 27 ways to pick one thing from each of the three groups against the partner tables.
 */
import { expect, test } from 'vitest'
import { rowOfPicks } from '../../src/contests/partner/partnerRules'
import { cp_npc, cp_npc_fixed, cp_test, cp_test_npc } from './partners'

/**
 * The third group stands first, as in [6, 0, 3], while the row lists [0, 3, 6], so the lookup must
 * ignore order.
 */
const allPicks = [0, 1, 2].flatMap((a) => [3, 4, 5].flatMap((b) => [6, 7, 8].map((c) => [c, a, b])))

test('whatever is picked, and in whatever order, somebody comes for every doll; and everybody can be met', () => {
  const partners = allPicks.map((picks) => rowOfPicks(cp_test, picks)!.npcIds)
  const couples = allPicks.map((picks) => rowOfPicks(cp_test_npc, picks)!.fixedNpcIds)
  // With two different dolls among the guests, one guest is left even if another belongs with the
  // player's own doll.
  for (const ids of partners) expect(new Set(ids.map((id) => cp_npc[id]!.matchContractIndex)).size).toBeGreaterThan(1)
  expect(couples).not.toContainEqual([])
  expect(new Set(partners.flat())).toEqual(new Set(Object.keys(cp_npc)))
  expect(new Set(couples.flat())).toEqual(new Set(Object.keys(cp_npc_fixed)))
})
