/*
 * Measures the mesh splitter and the ray search against slower checks that don't rely on their
 * inner workings. Both tests unroll a mesh into a flat list of corners, three to a triangle, so it
 * doesn't matter how its vertices are shared.
 */
import { BufferGeometry, Triangle, Vector3 } from 'three'
import { expect, test } from 'vitest'
import { Bvh } from './Bvh'
import { seeded } from './color'
import { pointAt } from './mesh'
import { box, lathe } from './solids'
import { subdivide } from './subdivide'

/**
 * Follows the index and makes one point for each entry, so a mesh without an index would fail
 * here.
 */
const corners = (mesh: BufferGeometry) => Array.from(mesh.index!.array, (i) => new Vector3(...pointAt(mesh, i)))
const areaOf = (mesh: BufferGeometry) => {
  const points = corners(mesh)
  let area = 0
  for (let i = 0; i < points.length; i += 3) area += new Triangle(...points.slice(i, i + 3)).getArea()
  return area
}

test('split surfaces keep their shape, and their neighbours still meet', () => {
  const whole = box(1, 0.6, 0.4, 0.05)
  const split = subdivide(whole, 0.2)
  expect(areaOf(split)).toBeCloseTo(areaOf(whole), 5)
  const points = corners(split)
  const edges = new Map<string, number>()
  // Vertices at one place may differ in their normals. Rounding to a hundredth of a millimetre
  // gives them one name, so that they count as one point.
  const nameOf = (point: Vector3) =>
    point
      .toArray()
      .map((x) => Math.round(x * 1e5))
      .join()
  for (let i = 0; i < points.length; i += 3) {
    for (let k = 0; k < 3; k++) {
      const [a, b] = [points[i + k], points[i + ((k + 1) % 3)]]
      expect(a.distanceTo(b)).toBeLessThanOrEqual(0.2)
      // Neighbours run along their common edge in opposite directions; sorting the two ends lets
      // both count for the same edge.
      const edge = [nameOf(a), nameOf(b)].sort().join(' ')
      edges.set(edge, (edges.get(edge) ?? 0) + 1)
    }
  }
  // A closed solid without cracks has two triangles at every edge.
  expect([...edges.values()].every((count) => count === 2)).toBe(true)
})

test('a ray finds the same triangle as a search through all of them', () => {
  const solid = lathe(
    [
      [0.2, 0],
      [0.5, 0.3],
      [0.1, 0.7],
      [0.3, 1],
    ],
    16,
  )
  const points = corners(solid)
  const bvh = new Bvh(Float32Array.from(points.flatMap((p) => p.toArray())))
  const random = seeded(3)
  const hits = Array.from({ length: 200 }, () => {
    const from = new Vector3(random(-1, 1), random(0, 1), random(-1, 1))
    const way = new Vector3(random(-1, 1), random(-1, 1), random(-1, 1)).normalize()
    const found = bvh.ray(...from.toArray(), ...way.toArray(), 5, false)
    return [found, nearest(points, from, way, 5)]
  })
  // Misses agree too easily, since both searches then answer 5. This makes sure that enough of the
  // 200 rays strike something.
  expect(hits.filter(([, slow]) => slow < 5).length).toBeGreaterThan(20)
  for (const [fast, slow] of hits) expect(fast).toBeCloseTo(slow, 4)
})

function nearest(points: Vector3[], from: Vector3, way: Vector3, far: number): number {
  let best = far
  for (let i = 0; i < points.length; i += 3) {
    const [a, b, c] = points.slice(i, i + 3)
    const out = b.clone().sub(a).cross(c.clone().sub(a))
    // The length of `out` stands above and below the line and cancels, so it needs no normalizing.
    // A ray parallel to the plane gives an infinite value or NaN, and neither passes the
    // comparisons below.
    const distance = a.clone().sub(from).dot(out) / way.dot(out)
    const place = from.clone().addScaledVector(way, distance)
    if (distance > 1e-5 && distance < best && new Triangle(a, b, c).containsPoint(place)) best = distance
  }
  return best
}
