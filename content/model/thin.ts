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
  const points = Array.from({ length: count }, (_, i) => [position!.getX(i), position!.getY(i), position!.getZ(i)])

  /** How much two neighbours differ in everything but their place. */
  const unlike = (a: number, b: number) => {
    let sum = 0
    for (const [attribute, weight] of [
      [normal, 0.4],
      [uv, 2],
      [color, 1],
    ] as const) {
      if (attribute)
        for (let k = 0; k < attribute.itemSize; k++)
          sum += weight * Math.abs(attribute.getComponent(a, k) - attribute.getComponent(b, k))
    }
    if (skinWeight) {
      for (let k = 0; k < 4; k++) {
        const bone = skinIndex!.getComponent(a, k)
        let other = 0
        for (let j = 0; j < 4; j++) if (skinIndex!.getComponent(b, j) === bone) other += skinWeight.getComponent(b, j)
        sum += Math.abs(skinWeight.getComponent(a, k) - other)
      }
    }
    return sum
  }

  // Where a mirrored picture turns round, its motifs would tear without a line of vertices.
  const turns = new Uint8Array(count)
  if (uv)
    for (const t of triangles) {
      const [a, b, c] = t.map((i) => [uv.getX(i), uv.getY(i)]) as [number[], number[], number[]]
      const area = (b[0]! - a[0]!) * (c[1]! - a[1]!) - (c[0]! - a[0]!) * (b[1]! - a[1]!)
      if (Math.abs(area) > 1e-7) for (const i of t) turns[i]! |= area > 0 ? 1 : 2
    }
  const onFold = (i: number) => turns[i] === 3

  const planes: number[][][] = points.map(() => [])
  for (const t of triangles) {
    const plane = planeOf(t.map((i) => points[i]!))
    if (plane) for (const i of t) planes[i]!.push(plane)
  }
  const moved = (a: number, p: number[]) => {
    let worst = 0
    for (const q of planes[a]!) worst = Math.max(worst, Math.abs(q[0]! * p[0]! + q[1]! * p[1]! + q[2]! * p[2]! + q[3]!))
    return worst
  }

  for (let round = 0; round < 12 && triangles.length > target; round++) {
    const around: number[][] = points.map(() => [])
    const edges = points.map(() => new Map<number, number>())
    triangles.forEach((t, f) => {
      for (let i = 0; i < 3; i++) {
        const a = t[i]!
        const b = t[(i + 1) % 3]!
        around[a]!.push(f)
        edges[a]!.set(b, (edges[a]!.get(b) ?? 0) + 1)
        edges[b]!.set(a, (edges[b]!.get(a) ?? 0) + 1)
      }
    })
    // Points on a border or a seam of the picture hold still.
    const fixed = edges.map((near) => [...near.values()].some((faces) => faces !== 2))
    const steps: [number, number, number][] = []
    edges.forEach((near, a) => {
      if (fixed[a]) return
      for (const b of near.keys()) {
        if (onFold(a) && !onFold(b)) continue
        const shift = moved(a, points[b]!)
        const length = Math.hypot(...points[a]!.map((x, k) => x - points[b]![k]!))
        const cost = shift + 0.25 * unlike(a, b) * length
        if (cost < error * 2 && shift < error) steps.push([cost, a, b])
      }
    })
    steps.sort((x, y) => x[0] - y[0])
    const busy = new Uint8Array(count)
    const gone = new Uint8Array(triangles.length)
    let removed = 0
    for (const [, a, b] of steps) {
      if (triangles.length - removed <= target) break
      if (busy[a] || busy[b]) continue
      let shared = 0
      for (const k of edges[a]!.keys()) if (edges[b]!.has(k)) shared++
      if (shared !== 2 || !around[a]!.every((f) => keepsFacing(triangles[f]!, a, b, points))) continue
      for (const f of around[a]!) {
        if (triangles[f]!.includes(b)) {
          gone[f] = 1
          removed++
        } else triangles[f] = triangles[f]!.map((i) => (i === a ? b : i))
      }
      planes[b]!.push(...planes[a]!)
      busy[a] = busy[b] = 1
      for (const k of edges[a]!.keys()) busy[k] = 1
    }
    if (!removed) break
    triangles = triangles.filter((_, i) => !gone[i])
  }
  return compact(source, triangles.flat())
}

/** A copy with only the vertices that the triangles use. */
function compact(source: BufferGeometry, triangles: number[]): BufferGeometry {
  const to = new Map<number, number>()
  const index = triangles.map((v) => {
    if (!to.has(v)) to.set(v, to.size)
    return to.get(v)!
  })
  const out = new BufferGeometry()
  for (const [name, attribute] of Object.entries(source.attributes)) {
    const { itemSize, normalized } = attribute
    const from = attribute.array
    const array = new (from.constructor as new (n: number) => typeof from)(to.size * itemSize)
    for (const [a, b] of to) for (let k = 0; k < itemSize; k++) array[b * itemSize + k] = from[a * itemSize + k]!
    out.setAttribute(name, new BufferAttribute(array, itemSize, normalized))
  }
  out.setIndex(index)
  return out
}

function planeOf([a, b, c]: number[][]): number[] | null {
  const u = b!.map((x, k) => x - a![k]!) as [number, number, number]
  const v = c!.map((x, k) => x - a![k]!) as [number, number, number]
  const n = [u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0]]
  const length = Math.hypot(...n)
  if (length < 1e-12) return null
  const [x, y, z] = n.map((q) => q / length) as [number, number, number]
  return [x, y, z, -(x * a![0]! + y * a![1]! + z * a![2]!)]
}

function keepsFacing(triangle: number[], a: number, b: number, points: number[][]) {
  if (triangle.includes(b)) return true
  const before = planeOf(triangle.map((i) => points[i]!))
  const after = planeOf(triangle.map((i) => points[i === a ? b : i]!))
  return !!before && !!after && before[0]! * after[0]! + before[1]! * after[1]! + before[2]! * after[2]! > 0.5
}
