/*
 * Checks positions along a curve through nodes hung in a group, with times outside 0 to 1, the
 * curve's length and the case of a single node.
 */
import { Group, Object3D, Vector3 } from 'three'
import { expect, test } from 'vitest'
import { CatmullRomCurve } from './CatmullRomCurve'

function curveThrough(...places: [number, number][]): CatmullRomCurve {
  const path = new Group()
  // Only world positions include this shift; local ones keep z at 0.
  path.position.z = 7
  for (const [x, y] of places) path.add(new Object3D().translateX(x).translateY(y))
  return new CatmullRomCurve(path.children)
}

// With two stretches, 0.25 lies halfway along the first: x = (1.125 * 3 - 0.125 * 15) / 2 = 0.75.
test.each([
  [-1, [0, 0]],
  [0.25, [0.75, 2]],
  [0.5, [3, 4]],
  [0.75, [9.1875, 4.25]],
  [1, [15, 4]],
  [2, [15, 4]],
])('at %d a curve through three nodes is at %j, however long its stretches are', (t, place) => {
  const curve = curveThrough([0, 0], [3, 4], [15, 4])
  expect(curve.getPosition(t, new Vector3()).toArray()).toEqual([...place, 0].map((x) => expect.closeTo(x)))
  expect(curve.getPosition(t, new Vector3(), true).z).toBeCloseTo(7)
})

test('its length is that of the straight ways; a single node is a curve that stands still', () => {
  expect(curveThrough([0, 0], [3, 4], [15, 4]).getLength()).toBe(17)
  expect(curveThrough([3, 4]).getLength()).toBe(0)
  expect(curveThrough([3, 4]).getPosition(0.5, new Vector3()).toArray()).toEqual([3, 4, 0])
})
