/*
 * Runs the static helpers of Tools and MathUtil on small literal inputs and compares the results.
 * Each test builds its own data, so the tests can run in any order. Where a result is drawn at
 * random, the test repeats the draw and checks what must hold over all rounds.
 */
import { expect, test } from 'vitest'
import { MathUtil } from './MathUtil'
import { Tools } from './Tools'

test('a map is walked with its numbers first, without empty values, until a call returns true', () => {
  const keys: string[] = []
  // push returns the new length, so the callback returns true at 'b', the third key, and the walk
  // ends there.
  Tools.forEachMap({ b: 1, 10: 2, a: null, 9: 3 }, (key) => keys.push(key) === 3)
  expect(keys).toEqual(['9', '10', 'b'])
})

test('copies share nothing with their source', () => {
  const source = { rows: [{ id: 1 }], none: null }
  const copy = Tools.deepCopy(source)
  copy.rows[0]!.id = 2
  expect(source).toEqual({ rows: [{ id: 1 }], none: null })
})

test('reads flags and numbers from texts', () => {
  // Any text but '', '0' and 'false' in any case counts as true, so even 'no' does.
  expect(['FALSE', '0', '', undefined, 'no', 1].map((value) => Tools.safeParseBool(value))).toEqual([
    false,
    false,
    false,
    false,
    true,
    true,
  ])
  expect(Tools.splitToNumber('3;x;5', ';')).toEqual([3, undefined, 5])
  expect(Tools.safeParseInt('x', 7)).toBe(7)
})

test('sorts by several fields, each up or down, and leaves the list as it is', () => {
  const rows = [
    { id: 1, star: 2 },
    { id: 2, star: 3 },
    { id: 3, star: 3 },
  ]
  expect(Tools.sortArrayByField(rows, ['-star', 'id']).map((row) => row.id)).toEqual([2, 3, 1])
  expect(rows[0]!.id).toBe(1)
})

test('picks by weight, never a row of weight 0', () => {
  const rows = [{ w: 0 }, { w: 0 }, { w: 5 }]
  for (let count = 0; count < 50; count++) expect(Tools.calcWheelTarget(rows, 'w')).toBe(rows[2])
  expect(Tools.calcWheelTarget([{ w: 0 }], 'w')).toBeNull()
  // One row without the field voids the whole pick, though the other row has a weight.
  expect(Tools.calcWheelTarget([{ w: 1 }, {}], 'w')).toBeNull()
  expect(MathUtil.arrCircleRandom([])).toBe(-1)
})

test('each whole number between two bounds comes up about equally often, below zero too', () => {
  const counts = new Map<number, number>()
  for (let count = 0; count < 5000; count++) {
    const value = MathUtil.random(-2, 2)
    counts.set(value, (counts.get(value) ?? 0) + 1)
  }
  expect([...counts.keys()].sort((a, b) => a - b)).toEqual([-2, -1, 0, 1, 2])
  // 5000 draws over five values average 1000 each; 200 is about seven standard deviations, so
  // chance alone hardly ever fails this.
  for (const count of counts.values()) expect(Math.abs(count - 1000)).toBeLessThan(200)
})

test('a ray meets a triangle from both sides', () => {
  const corners = [
    { x: 0, y: 0, z: 5 },
    { x: 4, y: 0, z: 5 },
    { x: 0, y: 4, z: 5 },
  ] as const
  const hit = { t: 0, u: 0, v: 0, p: { x: 0, y: 0, z: 0 } }
  const ahead = { x: 0, y: 0, z: 1 }
  expect(MathUtil.intersectTriangle({ x: 1, y: 2, z: 0 }, ahead, ...corners, hit)).toBe(true)
  // u and v weigh the second and third corner: 0.25 * 4 gives x = 1 and 0.5 * 4 gives y = 2.
  expect(hit).toEqual({ t: 5, u: 0.25, v: 0.5, p: { x: 1, y: 2, z: 5 } })
  const [a, b, c] = corners
  expect(MathUtil.intersectTriangle({ x: 1, y: 2, z: 0 }, ahead, a, c, b)).toBe(true)
  // 3/4 + 3/4 is more than 1, so the point lies beyond the slanted edge.
  expect(MathUtil.intersectTriangle({ x: 3, y: 3, z: 0 }, ahead, ...corners)).toBe(false)
  expect(MathUtil.point2Ray({ x: 1, y: 0, z: 0 }, ahead, { x: 4, y: 4, z: 9 })).toBeCloseTo(5)
})
