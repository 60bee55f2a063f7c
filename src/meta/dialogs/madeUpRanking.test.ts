import { afterEach, expect, test, vi } from 'vitest'
import { madeUpRanking } from './madeUpRanking'

afterEach(() => vi.restoreAllMocks())

test.each([
  { score: 100, chance: 0, place: 20, rivals: [199, 198, 197, 196] },
  { score: 175, chance: 0.999, place: 22, rivals: [190, 180, 175, 175] },
  { score: 250, chance: 0, place: 8, rivals: [250, 250, 250, 250] },
  { score: 0, chance: 0, place: 0, rivals: [199, 198, 197, 196] },
])('a score of $score is placed $place behind $rivals', ({ score, chance, place, rivals }) => {
  vi.spyOn(Math, 'random').mockReturnValue(chance)
  expect(madeUpRanking(score)).toEqual({ place, rivals })
})
