/*
 * Checks that the order of the ponds and the prices of their fish rise together.
 */
import { expect, test } from 'vitest'
import { role_db } from './roles'
import { suit_db } from './suits'

test('goldfish get dearer down the list of heads, and with every tap on the arrow in a pond', () => {
  const inPonds = Object.values(role_db).filter(({ suits }) => suits.length)
  expect([...inPonds].sort((a, b) => a.order - b.order)).toEqual(inPonds)
  // `prices` has an entry for every part, so it is cut to the number that can be fished.
  const prices = inPonds.flatMap(({ suits }) =>
    suits.flatMap((id) => suit_db[id]!.prices.slice(0, suit_db[id]!.lotteryParts.length)),
  )
  expect(prices).toEqual([...prices].sort((a, b) => a - b))
})
