/*
 * Checks the path finder on small maps written as text. finderOn builds the grid, and paths are
 * compared as strings of cells, so a change in the order of ties shows up as well.
 */
import { expect, test } from 'vitest'
import { AStarFinder } from './AStarFinder'
import { AStarGrid } from './AStarGrid'

/** Rows apart by blanks: "#" is a wall, a digit the cost of a cell. */
function finderOn(map: string, diagonal = false): AStarFinder {
  const rows = map.split(' ')
  const grid = new AStarGrid(rows[0]!.length, rows.length)
  for (const [y, row] of rows.entries()) {
    for (const [x, cell] of row.split('').entries()) {
      grid.setWalkable(x, y, cell !== '#')
      // A dot or a wall is not a number and falls back to a cost of 1.
      grid.getNode(x, y).costMultiplier = Number(cell) || 1
    }
  }
  return new AStarFinder(grid, diagonal)
}
/**
 * One digit for each axis, '20' being x 2 and y 0, so the maps stay within ten cells each way.
 */
const at = (place: string) => ({ x: Number(place[0]), y: Number(place[1]) })
const placesOf = (path?: { x: number; y: number }[]) => path?.map(({ x, y }) => `${x}${y}`).join(' ')

// In '.2. ...' straight on costs 2 + 1 = 3 and the way round 4, so the path goes through the 2.
test.each([
  ['stays on its own cell', '#', false, '00', '00'],
  ['goes round a wall', '.#. .#. ...', false, '20', '00 01 02 12 22 21 20'],
  ['slips between two corners on the slant', '.# #.', true, '11', '00 11'],
  ['does not without slants', '.# #.', false, '11', undefined],
  ['goes round a dear cell', '.9. ...', true, '20', '00 11 20'],
  ['crosses one that is cheaper than the way round', '.2. ...', false, '20', '00 10 20'],
  ['leaves a start that is a wall', '#.', false, '10', '00 10'],
  ['never enters an end that is a wall', '..#', true, '20', undefined],
  ['finds no end outside the grid', '..', true, '20', undefined],
])('a path %s', (_name, map, diagonal, end, path) => {
  const finder = finderOn(map, diagonal)
  expect(finder.searchPath(at('00'), at(end)) ? placesOf(finder.path) : undefined).toBe(path)
})

test('a path holds each point on its way once, and fails with any of its legs', () => {
  const finder = finderOn('... .#.')
  // The legs are 00 10 20 21 and 21 20 10 00 01; the shared 21 appears once.
  expect(placesOf(finder.searchPathWithViaPoints(at('00'), at('01'), at('21')))).toBe('00 10 20 21 20 10 00 01')
  expect(finder.searchPathWithViaPoints(at('00'), at('01'), at('11'))).toBeUndefined()
})
