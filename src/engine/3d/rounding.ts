import type { Steps } from '../aside/steps'

type Numbers = Float32Array | Uint8Array | Int8Array | Uint16Array | Int16Array

/** One row of numbers for each point. */
export interface PointNumbers {
  array: Numbers
  size: number
}

/** Strands of hair bend with its lines; what is printed on cloth would be drawn awry. Her face lies on the skin above her throat. */
export type RoundKind = 'cloth' | 'hair' | 'skin'

export interface RoundShape {
  kind: RoundKind
  /** Three for each triangle. */
  corners: Uint16Array | Uint32Array
  points: Record<string, PointNumbers>
}

/** Points that lie 1/20 mm apart lie at one place. */
const FINE = 20_000
/** A line that turns farther at a point ends there, as a cosine. */
const STRAIGHT = 0.48
/** Metres above the ground. */
const THROAT = 1.3

/**
 * Makes four triangles of each, whose new corners lie on a curve through their neighbours: what is round keeps a round
 * outline, and what is painted on it runs in curves.
 */
export function* rounding({ kind, corners, points }: RoundShape): Steps<RoundShape> {
  const places = points.position!.array
  const count = places.length / 3
  const same = weld(places)
  yield
  const at = (point: number, k: number) => places[point * 3 + k]!
  const way = (from: number, to: number): Way => [
    at(to, 0) - at(from, 0),
    at(to, 1) - at(from, 1),
    at(to, 2) - at(from, 2),
  ]
  const keyOf = (a: number, b: number) => (a < b ? a * count + b : b * count + a)
  const edges = new Map<number, Edge>()
  const around: number[][] = Array.from({ length: count }, () => [])
  for (let i = 0; i < corners.length; i += 3) {
    const [a, b, c] = [same[corners[i]!]!, same[corners[i + 1]!]!, same[corners[i + 2]!]!]
    const up = cross(way(a, b), way(a, c))
    for (const [from, to] of [
      [a, b],
      [b, c],
      [c, a],
    ] as const) {
      if (from === to) continue
      let edge = edges.get(keyOf(from, to))
      if (!edge) {
        edges.set(keyOf(from, to), (edge = { triangles: 0, up: [0, 0, 0] }))
        around[from]!.push(to)
        around[to]!.push(from)
      }
      edge.triangles++
      for (let k = 0; k < 3; k++) edge.up[k]! += up[k]!
    }
  }
  const isBorder = (a: number, b: number) => edges.get(keyOf(a, b))?.triangles === 1
  yield

  /** How much a line that came from `a` has turned beyond `b`, as long as it was before. */
  const turn = (a: number, b: number): Way => {
    const come = way(a, b)
    const long = Math.hypot(...come)
    const onBorder = isBorder(a, b)
    let straight = STRAIGHT
    // A line that ends has not turned.
    let best = come
    for (const next of around[b]!) {
      if (next === a || isBorder(b, next) !== onBorder) continue
      const go = way(b, next)
      const share = long / Math.hypot(...go)
      const along = (dot(come, go) * share) / (long * long)
      // Also nothing where points lie at one place.
      if (!(along > straight)) continue
      straight = along
      best = go.map((v) => v * share) as Way
    }
    return come.map((v, k) => v - best[k]!) as Way
  }

  const middles = new Map<number, number>()
  const ends: number[] = []
  const middle = (a: number, b: number) => {
    const key = keyOf(a, b)
    let point = middles.get(key)
    if (point === undefined) {
      middles.set(key, (point = count + ends.length / 2))
      ends.push(a, b)
    }
    return point
  }
  const finer = new Uint32Array(corners.length * 4)
  for (let i = 0; i < corners.length; i += 3) {
    const [a, b, c] = [corners[i]!, corners[i + 1]!, corners[i + 2]!]
    const [ab, bc, ca] = [middle(a, b), middle(b, c), middle(c, a)]
    finer.set([a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca], i * 4)
  }
  yield

  const made: RoundShape['points'] = {}
  for (const [name, { array, size }] of Object.entries(points)) {
    const all = new (array.constructor as new (length: number) => Numbers)((count + ends.length / 2) * size)
    all.set(array)
    made[name] = { array: all, size }
    if (name === 'skinIndex' || name === 'skinWeight') continue
    for (let i = 0, to = array.length; i < ends.length; i += 2, to += size) {
      const [a, b] = [ends[i]! * size, ends[i + 1]! * size]
      for (let k = 0; k < size; k++) all[to + k] = (array[a + k]! + array[b + k]!) / 2
    }
    yield
  }
  for (let i = 0; i < ends.length; i += 2) {
    const [a, b] = [same[ends[i]!]!, same[ends[i + 1]!]!]
    if (a === b || (kind === 'skin' && at(a, 1) > THROAT)) continue
    const [there, back] = [turn(a, b), turn(b, a)]
    const out = there.map((v, k) => (v + back[k]!) / 16) as Way
    const { up, triangles } = edges.get(keyOf(a, b))!
    const height = dot(out, up) / (dot(up, up) || 1)
    const slides = triangles === 1 || kind === 'hair'
    const to = places.length + i * 1.5
    for (let k = 0; k < 3; k++) {
      const beside = slides ? out[k]! - up[k]! * height : 0
      // Never inwards, where something may lie close below it.
      made.position!.array[to + k]! += beside + up[k]! * Math.max(0, height)
    }
  }
  yield
  if (points.skinIndex && points.skinWeight) shareBones(made, ends, count)
  return { kind, corners: finer, points: made }
}

interface Edge {
  /** One at a border. */
  triangles: number
  up: Way
}

type Way = [x: number, y: number, z: number]
const dot = (a: Way, b: Way) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
const cross = (a: Way, b: Way): Way => [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]]

/** For each point the first one at its place: it looks elsewhere where colours, pictures or edges meet. */
function weld(places: ArrayLike<number>): Uint32Array {
  const first = new Map<string, number>()
  return Uint32Array.from({ length: places.length / 3 }, (_, point) => {
    const key = [0, 1, 2].map((k) => Math.round(places[point * 3 + k]! * FINE)).join()
    const known = first.get(key)
    if (known === undefined) first.set(key, point)
    return known ?? point
  })
}

/** A new point hangs from the four bones that both ends hang from most. */
function shareBones({ skinIndex, skinWeight }: RoundShape['points'], ends: number[], count: number): void {
  const [bones, weights] = [skinIndex!.array, skinWeight!.array]
  const shares = new Map<number, number>()
  for (let i = 0; i < ends.length; i += 2) {
    shares.clear()
    let whole = 0
    for (const end of [ends[i]! * 4, ends[i + 1]! * 4])
      for (let k = end; k < end + 4; k++) {
        if (!weights[k]) continue
        shares.set(bones[k]!, (shares.get(bones[k]!) ?? 0) + weights[k]!)
        whole += weights[k]! / 2
      }
    // In one order on both sides of a seam, or it would open.
    const most = [...shares].sort((a, b) => b[1] - a[1] || a[0] - b[0]).slice(0, 4)
    const sum = most.reduce((total, [, share]) => total + share, 0)
    let left = Math.round(whole)
    most.forEach(([bone, share], k) => {
      const to = (count + i / 2) * 4 + k
      bones[to] = bone
      weights[to] = k === most.length - 1 ? left : Math.min(left, Math.round((share / sum) * whole))
      left -= weights[to]!
    })
  }
}
