/*
 * Checks that rankings are read despite bad entries, and how likes and the player's own rank are
 * worded.
 */
import { expect, test } from 'vitest'
import { likesText, ownRankText, readRanking } from './videoRanking'

test('damaged entries do not hold up the others', () => {
  // One text fails to parse and another parses to null; both are left out, and ranks come from the
  // keys.
  const list = { 12: '{"nickName":"c"}', 3: '{broken', 4: 'null', 2: '{"nickName":"a"}' }
  expect(readRanking(list)).toEqual([
    { rank: 2, nickName: 'a' },
    { rank: 12, nickName: 'c' },
  ])
})

test.each([
  [9999, '9999'],
  [10000, '1.0w'],
  [12345, '1.2w'],
])('%i likes read %s', (likes, text) => expect(likesText(likes)).toBe(text))

// In the last case rank 1 is somebody else's, so she counts as unranked.
test.each([
  [99, true, '99'],
  [100, true, '100+'],
  [1, false, '100+'],
])('rank %i, her own: %s', (rank, selfFlag, text) => expect(ownRankText([{ rank, selfFlag }])).toBe(text))
