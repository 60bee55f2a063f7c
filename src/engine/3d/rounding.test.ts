import { expect, test } from 'vitest'
import { atOnce } from '../aside/steps'
import { rounding } from './rounding'
import type { RoundKind } from './rounding'

const SIDES = 8
const RADIUS = 0.1

/** A tube of three rings whose picture has a seam: its first and last column lie at one place. */
function tube(kind: RoundKind) {
  const points = Array.from({ length: 3 * (SIDES + 1) }, (_, i) => {
    const [row, column] = [Math.floor(i / (SIDES + 1)), i % (SIDES + 1)]
    const turn = ((column % SIDES) / SIDES) * 2 * Math.PI
    const isFirst = column === 0
    return {
      place: [Math.sin(turn) * RADIUS, row * 0.05, Math.cos(turn) * RADIUS],
      // Both sides of the seam name their bones in another order.
      bones: isFirst ? [1, 2, 0, 0] : [2, 1, 0, 0],
      weights: (isFirst ? [0, 1] : [1, 0]).map((k) => [100 + row, 155 - row][k]!).concat(0, 0),
    }
  })
  const corners: number[] = []
  for (let row = 0; row < 2; row++)
    for (let column = 0; column < SIDES; column++) {
      const a = row * (SIDES + 1) + column
      corners.push(a, a + 1, a + SIDES + 1, a + 1, a + SIDES + 2, a + SIDES + 1)
    }
  const of = (name: 'place' | 'bones' | 'weights') => points.flatMap((point) => point[name])
  return atOnce(
    rounding({
      kind,
      corners: Uint16Array.from(corners),
      points: {
        position: { array: Float32Array.from(of('place')), size: 3 },
        skinIndex: { array: Uint8Array.from(of('bones')), size: 4 },
        skinWeight: { array: Uint8Array.from(of('weights')), size: 4 },
      },
    }),
  )
}

test('a tube of eight sides becomes rounder, and stays whole at its seam', () => {
  const { corners, points } = tube('cloth')
  expect(corners).toHaveLength(4 * 2 * SIDES * 2 * 3)
  const places = points.position!.array
  const flat = RADIUS * Math.cos(Math.PI / SIDES)
  const bonesAt = new Map<string, string>()
  for (let i = 0; i < places.length / 3; i++) {
    const [x, y, z] = [places[i * 3]!, places[i * 3 + 1]!, places[i * 3 + 2]!]
    // The middles of its straight sides would lie at `flat`.
    expect(Math.hypot(x, z)).toBeGreaterThan(flat + (RADIUS - flat) * 0.4)
    expect(Math.hypot(x, z)).toBeLessThan(RADIUS * 1.01)
    const own = [0, 1, 2, 3].map((k) => [points.skinIndex!.array[i * 4 + k], points.skinWeight!.array[i * 4 + k]])
    const bones = own.filter(([, weight]) => weight).sort().join() // prettier-ignore
    const place = [x, y, z].map((v) => v.toFixed(6)).join()
    expect(bonesAt.get(place) ?? bones).toBe(bones)
    bonesAt.set(place, bones)
  }
  // Two columns of five rings, where they meet, are one.
  expect(bonesAt.size).toBe(5 * 2 * SIDES)
})
