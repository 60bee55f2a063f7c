import { expect, test } from 'vitest'
import type { LevelRow } from '../../data/tables/contests'
import { levelRewards } from './levelRewards'

const part = { itemId: '19005', count: 1, reason: 39 }
const diamonds = { itemId: '1000', count: 3, reason: 45 }

test.each([
  [true, false, [part]],
  [true, true, [part, diamonds]],
  [false, false, []],
  [false, true, [diamonds]],
])('an order with won: %s and film: %s pays %j', (won, byAd, rewards) => {
  expect(levelRewards({ itemId: '19005', itemCount: 1 } as LevelRow, won, byAd)).toEqual(rewards)
})
