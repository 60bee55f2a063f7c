/*
 * Checks the arithmetic of the card ring: which suit a card shows at an offset, and where and when
 * a fling comes to rest.
 */
import { expect, test } from 'vitest'
import { fling, placeCard } from './carousel'

const cardsAt = (offset: number, suits: number) => [0, 1, 2, 3].map((card) => placeCard(card, offset, suits))

test('few suits repeat on the four cards', () => {
  expect(cardsAt(0, 2).map(({ suit }) => suit)).toEqual([0, 1, 0, 1])
})

test.each([1, -1])('turned by %i again and again, every suit comes to the front once', (step) => {
  // Scale reaches 1 only where the cosine is -1, at the front; at offset 0 that is card 2.
  const front = (offset: number) => cardsAt(offset, 7).find(({ scale }) => scale > 0.99)!.suit
  expect(new Set(Array.from({ length: 7 }, (_, turn) => front(turn * step))).size).toBe(7)
})

// The last row is clamped to 4000: 0.5 * 4000 * 1 / 800 = 2.5, rounded away from zero to 3.
test.each([
  [0.6, 0, 1, 0.1],
  [0, 2500, 0, 0.55],
  [0, 4000, -3, 1],
  [0, -9000, 3, 1],
])('let go at %f with %i pixels a second, it rests at %i after %f s', (from, speed, offset, seconds) => {
  expect(fling(from, speed)).toEqual({ offset, seconds: expect.closeTo(seconds) })
})
