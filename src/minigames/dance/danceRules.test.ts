/*
 * Pins down the edges of the board's cells and the rounding of the dolls' weights.
 */
import { expect, test } from 'vitest'
import { cellAt, weighDolls } from './danceRules'

test.each([
  [1, 1, 0],
  [100, 100, 0],
  [101, 100, 1],
  [100, 101, 3],
  [300, 300, 8],
  [0, 50, undefined],
  [50, 0, undefined],
  [301, 50, undefined],
])('%d, %d of a board of 300 lies in cell %s', (x, y, cell) => {
  expect(cellAt({ x, y }, 300, 300)).toBe(cell)
})

// In the second case two colours get 45 each; the two dolls of the second share it as 22.5, cut to
// 22.
test.each([
  [[[3]], '9:10 3:90'],
  [[[3], [5, 6]], '9:10 3:45 5:22 6:22'],
  [[[], [5]], '9:10 5:45'],
  [[[]], '9:10'],
])('colours that call %j share their weight', (colors, weights) => {
  expect(
    weighDolls(9, colors)
      .map(({ contract, weight }) => `${contract}:${weight}`)
      .join(' '),
  ).toBe(weights)
})
