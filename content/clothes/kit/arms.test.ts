/*
 * Looks for holes in arm surfaces by counting how many triangles share each edge within a stretch
 * of the arm; bare skin, coat and gloves must each have none.
 */
import { describe, expect, it } from 'vitest'
import { bareSurface, toArm } from '../../doll'
import type { Surface } from '../../doll'
import { gloves } from './arms'
import { coat } from './coat'
import { shell } from './shell'

/** Edges with a triangle on one side only, between two places down her arms. */
function slits({ points, triangles }: Surface, from: number, to: number): number {
  // Points are matched by rounded position, not index: two at the same place count as one, so a
  // seam between them is closed.
  const place = (i: number) => points[i]!.at.map((v) => v.toFixed(5)).join()
  const onArm = (i: number) => {
    const [out, down] = toArm(points[i]!.at)
    return Math.abs(out) < 0.06 && down > from && down < to
  }
  const sides = new Map<string, number>()
  for (const triangle of triangles) {
    triangle.forEach((a, k) => {
      const b = triangle[(k + 1) % 3]!
      // Open rims must stay outside the stretch: gloves beginning at 0.18 are examined from 0.19.
      if (!onArm(a) || !onArm(b)) return
      const edge = [place(a), place(b)].sort().join(' ')
      sides.set(edge, (sides.get(edge) ?? 0) + 1)
    })
  }
  // Without enough edges, an empty stretch would pass as closed.
  expect(sides.size).toBeGreaterThan(500)
  // Three triangles on one edge count too.
  return [...sides.values()].filter((count) => count !== 2).length
}

describe('her arms', () => {
  it.each([
    ['bare', () => bareSurface(), 0.06, 0.39],
    ['in a coat', () => shell({ loose: coat(), keep: [(at) => toArm(at)[1] - 0.06] }), 0.08, 0.37],
    ['in long gloves', () => gloves(0.18, { hands: false }).surface, 0.19, 0.37],
  ])('are closed all round from shoulder to wrist: %s', (_, surface, from, to) => {
    expect(slits(surface(), from, to)).toBe(0)
  })
})
