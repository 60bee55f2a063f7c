/*
 * Simplifies an indexed mesh by collapsing edges. `thin` reads the attributes into plain number
 * arrays and then works in rounds: each gathers the possible moves of a vertex onto a neighbour,
 * sorts them by cost and carries out those that do not touch one another. Points never move, only
 * the triangle list is rewritten, so distances and differences can be taken from the original
 * numbers throughout. The planes kept for each vertex grow as vertices merge and bound how far the
 * surface drifts. Finally `compact` copies the vertices still in use into a new geometry; the
 * source stays as it was.
 */
import { BufferAttribute, BufferGeometry } from 'three'

/**
 * Fewer triangles without new points: a vertex slides onto a neighbour where the surface is flat and normal, colour,
 * picture and bone weights are alike. `share` of the triangles stay at least; `error` is how far, in metres, the
 * surface may move. Both are limits: the first that is met ends it.
 */
export function thin(source: BufferGeometry, share = 0.6, error = 0.001): BufferGeometry {
  const { position, normal, uv, color, skinIndex, skinWeight } = source.attributes
  const count = position!.count
  let triangles = Array.from({ length: source.index!.count / 3 }, (_, t) =>
    [0, 1, 2].map((k) => source.index!.getX(t * 3 + k)),
  )
  const target = triangles.length * share
  const places = numbersOf(position!)
  const looks = [
    [normal, 0.4],
    [uv, 2],
    [color, 1],
  ] as const
  // An attribute that the geometry lacks is skipped, so a mesh without colours is judged by the
  // rest.
  const seen = looks.flatMap(([attribute, weight]) => (attribute ? [{ ...numbersOf(attribute), weight }] : []))
  const bones = skinIndex && numbersOf(skinIndex).values
  const shares = skinWeight && numbersOf(skinWeight).values

  /** How much two neighbours differ in everything but their place. */
  const unlike = (a: number, b: number) => {
    let sum = 0
    for (const { values, size, weight } of seen)
      for (let k = 0; k < size; k++) sum += weight * Math.abs(values[a * size + k]! - values[b * size + k]!)
    if (shares && bones) {
      // Weights are matched by bone, not by slot, since two vertices may list the same bone in
      // different slots: 0.6 in the first slot of `a` against 0.5 in the third of `b` adds 0.1.
      for (let k = a * 4; k < a * 4 + 4; k++) {
        let other = 0
        for (let j = b * 4; j < b * 4 + 4; j++) if (bones[j] === bones[k]) other += shares[j]!
        sum += Math.abs(shares[k]! - other)
      }
    }
    return sum
  }

  // Where a mirrored picture turns round, its motifs would tear without a line of vertices.
  const turns = new Uint8Array(count)
  if (uv)
    for (const t of triangles) {
      const [a, b, c] = t.map((i) => [uv.getX(i), uv.getY(i)]) as [number[], number[], number[]]
      // Twice the signed area in the picture; its sign tells which way round the triangle lies
      // there. Bit 1 marks one direction and bit 2 the other, so a vertex with 3 touches both.
      // Slivers up to 1e-7 are ignored because their sign means little.
      const area = (b[0]! - a[0]!) * (c[1]! - a[1]!) - (c[0]! - a[0]!) * (b[1]! - a[1]!)
      if (Math.abs(area) > 1e-7) for (const i of t) turns[i]! |= area > 0 ? 1 : 2
    }
  const onFold = (i: number) => turns[i] === 3

  const at = places.values
  const planes: Plane[][] = Array.from({ length: count }, () => [])
  for (const [a, b, c] of triangles as Triangle[]) {
    const plane = planeOf(at, a, b, c)
    if (plane) for (const i of [a, b, c]) planes[i]!.push(plane)
  }
  // The greatest distance between the place of `b` and any plane that `a` has to stay close to.
  const moved = (a: number, b: number) => {
    const x = at[b * 3]!
    const y = at[b * 3 + 1]!
    const z = at[b * 3 + 2]!
    let worst = 0
    for (const q of planes[a]!) worst = Math.max(worst, Math.abs(q[0] * x + q[1] * y + q[2] * z + q[3]))
    return worst
  }
  // A triangle that already holds `b` vanishes in the move and needs no test. Any other must keep
  // its normal within 60 degrees, a cosine above 0.5, and may not shrink to a line.
  const keepsFacing = ([i, j, k]: Triangle, a: number, b: number) => {
    if (i === b || j === b || k === b) return true
    const before = planeOf(at, i, j, k)
    const after = planeOf(at, i === a ? b : i, j === a ? b : j, k === a ? b : k)
    return !!before && !!after && before[0] * after[0] + before[1] * after[1] + before[2] * after[2] > 0.5
  }

  // Neighbours are gathered anew each round, because the moves of the last one made them stale.
  for (let round = 0; round < 12 && triangles.length > target; round++) {
    const around: number[][] = planes.map(() => [])
    /** The neighbours of every point, and how many triangles it shares with each. */
    const near: number[][] = planes.map(() => [])
    // Runs parallel to `near`: `faces[a][i]` counts the triangles on the edge from `a` to
    // `near[a][i]`. Inside a closed surface that is 2, on an open edge 1.
    const faces: number[][] = planes.map(() => [])
    const meet = (a: number, b: number) => {
      const i = near[a]!.indexOf(b)
      if (i >= 0) faces[a]![i]!++
      else {
        near[a]!.push(b)
        faces[a]!.push(1)
      }
    }
    triangles.forEach((t, f) => {
      for (let i = 0; i < 3; i++) {
        const a = t[i]!
        const b = t[(i + 1) % 3]!
        around[a]!.push(f)
        meet(a, b)
        meet(b, a)
      }
    })
    const steps: [number, number, number][] = []
    near.forEach((list, a) => {
      // Points on a border or a seam of the picture hold still.
      if (faces[a]!.some((number) => number !== 2)) return
      for (const b of list) {
        // A vertex on the fold may slide along it but not off it.
        if (onFold(a) && !onFold(b)) continue
        const shift = moved(a, b)
        if (shift >= error) continue
        const length = Math.hypot(
          at[a * 3]! - at[b * 3]!,
          at[a * 3 + 1]! - at[b * 3 + 1]!,
          at[a * 3 + 2]! - at[b * 3 + 2]!,
        )
        // With `error` 0.001, a shift of 0.0002 and a difference of 0.4 over 0.01 m cost 0.0002 +
        // 0.25 × 0.4 × 0.01 = 0.0012, below the limit of 0.002.
        const cost = shift + 0.25 * unlike(a, b) * length
        if (cost < error * 2) steps.push([cost, a, b])
      }
    })
    steps.sort((x, y) => x[0] - y[0])
    // `near` and `around` describe the start of the round. Once a vertex is moved, it, its goal
    // and all its neighbours are locked, so later steps meet only triangles that still match those
    // lists.
    const busy = new Uint8Array(count)
    const gone = new Uint8Array(triangles.length)
    let removed = 0
    for (const [, a, b] of steps) {
      if (triangles.length - removed <= target) break
      if (busy[a] || busy[b]) continue
      let shared = 0
      // The two common neighbours are the tips of the two triangles on the edge. With any other
      // number the move would glue separate parts of the surface together.
      for (const k of near[a]!) if (near[b]!.includes(k)) shared++
      if (shared !== 2 || !around[a]!.every((f) => keepsFacing(triangles[f] as Triangle, a, b))) continue
      for (const f of around[a]!) {
        if (triangles[f]!.includes(b)) {
          gone[f] = 1
          removed++
        } else triangles[f] = triangles[f]!.map((i) => (i === a ? b : i))
      }
      // The goal inherits the planes, so later moves are measured against the original surface and
      // small errors cannot add up unnoticed.
      planes[b]!.push(...planes[a]!)
      busy[a] = busy[b] = 1
      for (const k of near[a]!) busy[k] = 1
    }
    if (!removed) break
    // Removed only after the round, because `around` and `gone` refer to places in this list.
    triangles = triangles.filter((_, i) => !gone[i])
  }
  return compact(source, triangles.flat())
}

type Triangle = [number, number, number]
/** A direction and a distance. */
type Plane = [x: number, y: number, z: number, distance: number]

/** All numbers of an attribute as they are meant. */
function numbersOf(attribute: BufferGeometry['attributes'][string]) {
  const size = attribute.itemSize
  const values = new Float64Array(attribute.count * size)
  for (let i = 0; i < attribute.count; i++)
    for (let k = 0; k < size; k++) values[i * size + k] = attribute.getComponent(i, k)
  return { values, size }
}

/** A copy with only the vertices that the triangles use. */
function compact(source: BufferGeometry, triangles: number[]): BufferGeometry {
  const to = new Map<number, number>()
  // New numbers are given in the order of first use: 7, 3, 9, 3 becomes 0, 1, 2, 1.
  const index = triangles.map((v) => {
    if (!to.has(v)) to.set(v, to.size)
    return to.get(v)!
  })
  const out = new BufferGeometry()
  for (const [name, attribute] of Object.entries(source.attributes)) {
    const { itemSize, normalized } = attribute
    const from = attribute.array
    // The raw numbers are copied into an array of the same class, so packed and normalised
    // attributes keep their exact values.
    const array = new (from.constructor as new (n: number) => typeof from)(to.size * itemSize)
    for (const [a, b] of to) for (let k = 0; k < itemSize; k++) array[b * itemSize + k] = from[a * itemSize + k]!
    out.setAttribute(name, new BufferAttribute(array, itemSize, normalized))
  }
  out.setIndex(index)
  return out
}

function planeOf(at: Float64Array, a: number, b: number, c: number): Plane | null {
  const x = at[a * 3]!
  const y = at[a * 3 + 1]!
  const z = at[a * 3 + 2]!
  const u0 = at[b * 3]! - x
  const u1 = at[b * 3 + 1]! - y
  const u2 = at[b * 3 + 2]! - z
  const v0 = at[c * 3]! - x
  const v1 = at[c * 3 + 1]! - y
  const v2 = at[c * 3 + 2]! - z
  const n0 = u1 * v2 - u2 * v1
  const n1 = u2 * v0 - u0 * v2
  const n2 = u0 * v1 - u1 * v0
  const length = Math.hypot(n0, n1, n2)
  // The cross product is twice the triangle's area long; near zero it has no direction to offer.
  if (length < 1e-12) return null
  // Scaled to length 1, so that putting a point into the plane gives its signed distance in
  // metres.
  return [n0 / length, n1 / length, n2 / length, -((n0 / length) * x + (n1 / length) * y + (n2 / length) * z)]
}
