import { expect, test } from 'vitest'
import { BLIND_BOX_SUITS, suit_db } from './suits'
import { suitsWithPrizes } from './rewards'

const PLAYERS = 300
const A_FORTNIGHT_AND_FEW_FILMS = 20
let seed = 1
const pick = (count: number) => (seed = (seed * 48271) % 2147483647) % count

/** Draws as the game does: in one of the suits, from a random place on to the first piece that is new. */
function open(owned: Set<string>): string {
  const { lotteryParts } = suitsWithPrizes[BLIND_BOX_SUITS[pick(BLIND_BOX_SUITS.length)]!]!
  let place = pick(lotteryParts.length)
  while (owned.has(lotteryParts[place]!)) place = (place + 1) % lotteryParts.length
  owned.add(lotteryParts[place]!)
  return lotteryParts[place]!
}

test('blind boxes bring the costumes that they show, and one of them is soon whole', () => {
  const costumes = BLIND_BOX_SUITS.map((id) => suit_db[id]!.parts)
  let [firstPieces, wholeInTime] = [0, 0]
  for (let player = 0; player < PLAYERS; player++) {
    const owned = new Set<string>()
    if (costumes.flat().includes(open(owned))) firstPieces++
    while (owned.size < A_FORTNIGHT_AND_FEW_FILMS) open(owned)
    if (costumes.some((parts) => parts.every((id) => owned.has(id)))) wholeInTime++
  }
  expect(firstPieces / PLAYERS).toBeGreaterThan(0.5)
  expect(wholeInTime / PLAYERS).toBeGreaterThan(0.85)
})
