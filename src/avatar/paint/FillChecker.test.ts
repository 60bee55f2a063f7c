import { expect, test } from 'vitest'
import { FillChecker } from './FillChecker'

test('counts each cell of a mask once, half by half', () => {
  const checker = new FillChecker(128, 128, 0.3)
  expect(checker.totalCount).toBe(38 * 38)
  // The whole left half: 20 columns, of which 19 belong to it.
  for (let twice = 0; twice < 2; twice++) checker.fill(32, 64, 32, 64)
  expect(checker.leftPercent).toBe(1)
  expect(checker.rightFillCount).toBe(38)
  expect(checker.fillCount).toBe(20 * 38)
})

test('only the cells of a grid count', () => {
  // Two cells on the left, one on the right.
  const checker = new FillChecker(40, 20, [
    [1, 1],
    [0, 0],
    [0, 1],
    [0, 0],
  ])
  checker.fill(5, 4, 4, 4)
  expect([checker.fillCount, checker.leftPercent]).toEqual([1, 1 / 1.5])
  checker.fill(20, 10, 40, 40)
  expect(checker.percent).toBe(1)
})

test('thin coats add up, but to no more than a full one', () => {
  const checker = new FillChecker(8, 4)
  const shares = [1, 2, 3].map(() => {
    checker.fill(2, 2, 2, 2, 0.375)
    return checker.leftPercent
  })
  expect(shares).toEqual([0.375, 0.75, 1])
})
