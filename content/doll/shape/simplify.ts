/*
 * Thins a mesh by edge collapse. Planes gathered from the triangles, plus steep ones along
 * borders, price each move of a point onto a neighbour. Rounds then list the moves, sort them and
 * apply the cheapest that neither overlap nor flip a triangle, until the target is met or nothing
 * moves. Planes pass from the vanished point to the one that stays, across rounds, and unused
 * points are dropped last.
 */
import { add3, cross3, dot3, length3 } from './vector'
import type { Vec3 } from './vector'
import { map } from './mesh'
import type { Surface, Triangle, Weights } from './mesh'

/** A plane with the weight of what it stands for. */
type Plane = [x: number, y: number, z: number, distance: number, weight: number]

/**
 * Fewer triangles without new points: a point slides onto a neighbour where the surface is flat and the bone weights are
 * alike. The weights keep the rings of elbows and knees, the normals keep thin limbs round. Where `whole` says so, every
 * point stays.
 */
export function simplify(surface: Surface, share = 0.5, whole: (at: Vec3) => boolean = () => false): Surface {
  const { points } = surface
  const target = surface.triangles.length * share
  let triangles = surface.triangles.map((t) => t.slice() as Triangle)
  const place = (i: number) => points[i]!.at
  const normalOf = (a: Vec3, b: Vec3, c: Vec3): Vec3 | null => {
    const n = cross3(add3(b, a, -1), add3(c, a, -1))
    const length = length3(n)
    return length < 1e-12 ? null : [n[0] / length, n[1] / length, n[2] / length]
  }
  // Filled once and never rebuilt, so later rounds still measure against the surface as it was
  // given.
  const planes: Plane[][] = points.map(() => [])
  for (const t of triangles) {
    const n = normalOf(place(t[0]), place(t[1]), place(t[2]))
    if (n) for (const i of t) planes[i]!.push([...n, -dot3(n, place(i)), 1])
  }
  const onRim = guardRims(surface, planes, normalOf)
  // Weighted sum of squared distances from p to the planes of a: 0.01 off one plane of weight 6
  // costs 0.0006.
  const error = (a: number, p: Vec3) => {
    let sum = 0
    for (const q of planes[a]!) sum += (q[0] * p[0] + q[1] * p[1] + q[2] * p[2] + q[3]) ** 2 * q[4]
    return sum
  }

  for (let round = 0; round < 12 && triangles.length > target; round++) {
    const around: number[][] = points.map(() => [])
    const near = points.map(() => new Map<number, number>())
    triangles.forEach((t, f) => {
      t.forEach((a, i) => {
        const b = t[(i + 1) % 3]!
        around[a]!.push(f)
        // Counts the triangles on each edge, from both ends: 2 inside a closed surface, 1 on a
        // border.
        near[a]!.set(b, (near[a]!.get(b) ?? 0) + 1)
        near[b]!.set(a, (near[b]!.get(a) ?? 0) + 1)
      })
    })
    const steps: [cost: number, from: number, to: number, faces: number][] = []
    near.forEach((list, a) => {
      if (whole(place(a))) return
      for (const [b, faces] of list) {
        // A rim point may slide only along the rim, and a point with a line only onto another such
        // point.
        if ((onRim[a] && (!onRim[b] || faces > 1)) || (points[a]!.line && !points[b]!.line)) continue
        const length = length3(add3(place(a), place(b), -1))
        const bent = (1 - dot3(points[a]!.normal, points[b]!.normal)) * length * length
        steps.push([
          error(a, place(b)) + 0.05 * (apart(points[a]!.weights, points[b]!.weights) * length) ** 2 + 0.12 * bent,
          a,
          b,
          faces,
        ])
      }
    })
    steps.sort((x, y) => x[0] - y[0])
    const busy = new Uint8Array(points.length)
    const dead = new Uint8Array(triangles.length)
    let gone = 0
    // Triangles holding both points vanish, so they pass. The others may neither collapse to
    // nothing nor turn by 60 degrees or more.
    const keepsFacing = (f: number, a: number, b: number) => {
      const t = triangles[f]!
      if (t.includes(b)) return true
      const before = normalOf(place(t[0]), place(t[1]), place(t[2]))
      const [x, y, z] = t.map((i) => place(i === a ? b : i)) as [Vec3, Vec3, Vec3]
      const after = normalOf(x, y, z)
      return !!before && !!after && dot3(before, after) > 0.5
    }
    for (const [, a, b, faces] of steps) {
      // Costs go stale as points move, so a round ends once over a quarter is gone: of 1000
      // triangles, after more than 250.
      if (triangles.length - gone <= target || gone > triangles.length * 0.25) break
      if (busy[a] || busy[b]) continue
      let shared = 0
      for (const k of near[a]!.keys()) if (near[b]!.has(k)) shared++
      // Common neighbours beyond those of the shared triangles mean that the collapse would pinch
      // the surface together.
      if (shared !== faces || !around[a]!.every((f) => keepsFacing(f, a, b))) continue
      for (const f of around[a]!) {
        if (triangles[f]!.includes(b)) {
          dead[f] = 1
          gone++
        } else triangles[f] = triangles[f]!.map((i) => (i === a ? b : i)) as Triangle
      }
      planes[b]!.push(...planes[a]!)
      busy[a] = busy[b] = 1
      // The neighbours' lists in `around` and `near` are now out of date, so they wait for the
      // next round.
      for (const k of near[a]!.keys()) busy[k] = 1
    }
    if (!gone) break
    triangles = triangles.filter((_, i) => !dead[i])
  }
  return tidy({ points, triangles })
}

/** Leaves out points that no triangle uses. */
export function tidy({ points, triangles }: Surface): Surface {
  // New numbers follow first use, and the map keeps that order for the points: a lone triangle [5,
  // 2, 9] becomes [0, 1, 2].
  const to = new Map<number, number>()
  const used = triangles.map((t) => {
    return t.map((i) => {
      if (!to.has(i)) to.set(i, to.size)
      return to.get(i)!
    }) as Triangle
  })
  return map({ points: [...to.keys()].map((i) => points[i]!), triangles: used }, () => ({}))
}

/** Points on a border get steep planes along it, so that it keeps its line. */
function guardRims(
  { points, triangles }: Surface,
  planes: Plane[][],
  normalOf: (a: Vec3, b: Vec3, c: Vec3) => Vec3 | null,
) {
  const edges = new Map<number, { a: number; b: number; triangle: Triangle; count: number }>()
  for (const triangle of triangles) {
    triangle.forEach((a, i) => {
      const b = triangle[(i + 1) % 3]!
      // The same key in either direction: among 10 points, 7 to 3 and 3 to 7 both give 37.
      const key = Math.min(a, b) * points.length + Math.max(a, b)
      const edge = edges.get(key)
      if (edge) edge.count++
      else edges.set(key, { a, b, triangle, count: 1 })
    })
  }
  const onRim = new Uint8Array(points.length)
  for (const { a, b, triangle, count } of edges.values()) {
    if (count !== 1) continue
    onRim[a] = onRim[b] = 1
    const [p, q, r] = triangle.map((i) => points[i]!.at) as [Vec3, Vec3, Vec3]
    const n = normalOf(p, q, r)
    if (!n) continue
    // Lies in the triangle's plane, square to the edge, so the plane built on it holds both ends
    // and sliding along a straight border costs nothing.
    const wall = cross3(add3(points[b]!.at, points[a]!.at, -1), n)
    const length = length3(wall)
    if (!length) continue
    const plane: Plane = [wall[0] / length, wall[1] / length, wall[2] / length, 0, 6]
    plane[3] = -(plane[0] * points[a]!.at[0] + plane[1] * points[a]!.at[1] + plane[2] * points[a]!.at[2])
    planes[a]!.push(plane)
    planes[b]!.push(plane)
  }
  return onRim
}

/**
 * A bone missing on one side counts as 0: {A: 0.7, B: 0.3} against {A: 1} gives 0.6.
 */
function apart(a: Weights, b: Weights): number {
  let sum = 0
  for (const bone in a) sum += Math.abs(a[bone]! - (b[bone] ?? 0))
  for (const bone in b) if (!(bone in a)) sum += b[bone]!
  return sum
}
