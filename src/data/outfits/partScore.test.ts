/*
 * Checks the scoring of one part against weighted tags, and the matching of nested tag conditions.
 */
import { expect, test } from 'vitest'
import { db } from '../config/db'
import { calcPartScore, isMatchTag } from './partScore'

// Tag 2 weighs 3 and tag 5 weighs 1: (3 * 10 + 1 * 20) / 2 = 25; a lone tag is not halved.
test.each([
  [{ tag1: 2, tag1Weight: 10, tag2: 5, tag2Weight: 20 }, 25],
  [{ tag1: 0, tag1Weight: 10, tag2: 5, tag2Weight: 20 }, 20],
  [{ tag1: 0, tag1Weight: 10, tag2: 0, tag2Weight: 20 }, 0],
])('a part is judged by the styles that are asked for: %j', (target, score) => {
  db.setAllDbs({ item_db: { a: { id: 'a', type: 2, icon: '', name: '', it: [0, 3, 0, 0, 1] } } })
  expect(calcPartScore('a', { ...target, score: 0 })).toBe(score)
})

test.each([
  [3, true],
  [4, false],
  [{ tag1: 3, tag2: 7 }, true],
  [{ tag1: 3, tag2: 4 }, false],
  [{ tag2: { tag1: 7 } }, true],
  [{}, false],
])('a condition on tags: %j', (condition, matches) => {
  // The part has tags 3 and 7.
  expect(isMatchTag(condition, 3, 7)).toBe(matches)
})
