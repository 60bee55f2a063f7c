/*
 * Builds triangle surfaces, reshapes them and finally packs them into three.js geometry. A surface
 * starts either as a field that is negative inside, sampled on a box of cells, or as a rectangular
 * grid of placed points; cutting, scoring, offsetting, mirroring, joining and seam handling then
 * take a surface and return another, so they can be chained. Triangles refer to points by index,
 * so whatever adds, drops or joins points must renumber them. Corner order says which way a face
 * looks, and has to be reversed whenever a surface is mirrored or turned over. Unchanged point
 * objects may be shared between surfaces, so they are replaced by copies rather than written to.
 */
import { BufferAttribute, BufferGeometry } from 'three'
import { add3, cross3, length3, lerp3, mix, unit } from './vector'
import type { Vec3 } from './vector'

/** Bone names and their share of a point; they need not add up to one. */
export type Weights = Record<string, number>

export interface Point {
  at: Vec3
  normal: Vec3
  weights: Weights
  uv?: [number, number]
  color?: Vec3
  /** Lies on a scored line that must survive when triangles are saved. */
  line?: boolean
}

/**
 * Indices into the points of the same surface, counter-clockwise as seen from the side the face
 * looks towards.
 */
export type Triangle = [number, number, number]

/** A surface to cut, offset and join before it becomes geometry. Treated as unchangeable: every step returns a new one. */
export interface Surface {
  points: Point[]
  triangles: Triangle[]
}

/** Negative inside, positive outside, in metres. */
export type Field = (x: number, y: number, z: number) => number
/** Metres from a seam line; the side where it is positive is kept. */
export type Cut = (at: Vec3) => number

/**
 * A bone that only one side names fades towards zero on the other. With a = {x: 1}, b = {x: 0.5,
 * y: 0.5} and t = 0.5 the result is x 0.75 and y 0.25.
 */
export function mixWeights(a: Weights, b: Weights, t: number): Weights {
  const out: Weights = {}
  for (const bone in a) out[bone] = a[bone]! * (1 - t)
  for (const bone in b) out[bone] = (out[bone] ?? 0) + b[bone]! * t
  return out
}

/** The strongest four, as geometry can hold. */
export const strongest = (weights: Weights) =>
  Object.entries(weights)
    .filter(([, share]) => share > 0.002)
    .sort((a, b) => b[1] - a[1])
    .slice(0, 4)

/**
 * Picture place and colour survive only if both ends have them. The `line` mark is not carried
 * over; `split` sets it itself where it is due.
 */
function between(a: Point, b: Point, t: number): Point {
  const point: Point = {
    at: lerp3(a.at, b.at, t),
    normal: unit(lerp3(a.normal, b.normal, t)),
    weights: mixWeights(a.weights, b.weights, t),
  }
  if (a.uv && b.uv) point.uv = [mix(a.uv[0], b.uv[0], t), mix(a.uv[1], b.uv[1], t)]
  if (a.color && b.color) point.color = lerp3(a.color, b.color, t)
  return point
}

/**
 * Central differences along each axis, at the price of six field calls. Dividing by twice the
 * reach is left out because `unit` discards the length anyway. As the field grows outwards, the
 * result points out of the body and serves as a normal.
 */
export function gradient(field: Field, [x, y, z]: Vec3, reach = 0.0012): Vec3 {
  return unit([
    field(x + reach, y, z) - field(x - reach, y, z),
    field(x, y + reach, z) - field(x, y - reach, z),
    field(x, y, z + reach) - field(x, y, z - reach),
  ])
}

/** Surface nets: one point for every cell of a grid that the surface crosses, then pulled exactly onto it. */
export function polygonise(field: Field, low: Vec3, high: Vec3, cell: Vec3, weigh: (at: Vec3) => Weights): Surface {
  // Samples per axis, one more than there are cells. A span of 1 with cells of 0.3 gives
  // ceil(3.33) + 1 = 5 samples, the last at 1.2, so the box is covered to its end.
  const [nx, ny, nz] = low.map((l, i) => Math.ceil((high[i]! - l) / cell[i]!) + 1) as Vec3
  const id = (i: number, j: number, k: number) => i + nx * (j + ny * k)
  const values = sampleGrid(field, low, cell, [nx, ny, nz], id)
  // Bit 0 of a corner's number is its x, bit 1 its y and bit 2 its z, so corner 5 is [1, 0, 1] and
  // `a | bit` below is the neighbour along one axis.
  const corners = [0, 1, 2, 3, 4, 5, 6, 7].map((c): Vec3 => [c & 1, (c >> 1) & 1, (c >> 2) & 1])
  const indexOf = new Map<number, number>()
  const points: Point[] = []
  for (let k = 0; k < nz - 1; k++) {
    for (let j = 0; j < ny - 1; j++) {
      for (let i = 0; i < nx - 1; i++) {
        const value = corners.map(([a, b, c]) => values[id(i + a, j + b, k + c)]!)
        const inside = value.filter((v) => v < 0).length
        if (!inside || inside === 8) continue
        let sum: Vec3 = [0, 0, 0]
        let crossings = 0
        for (let a = 0; a < 8; a++) {
          for (const bit of [1, 2, 4]) {
            // The first test visits each of the twelve cell edges once, from its lower end; the
            // second passes over edges whose ends lie on the same side.
            if (a & bit || value[a]! < 0 === value[a | bit]! < 0) continue
            // Where the field would be zero if it ran straight along the edge: -0.002 and 0.006
            // give -0.002 / -0.008 = 0.25. The divisor cannot be zero, since just one of the two
            // values is negative.
            sum = add3(sum, lerp3(corners[a]!, corners[a | bit]!, value[a]! / (value[a]! - value[a | bit]!)))
            crossings++
          }
        }
        let at = [i, j, k].map((n, q) => low[q]! + (n + sum[q]! / crossings) * cell[q]!) as Vec3
        // Each step goes nine tenths of the remaining distance down the slope. If the field
        // measures true distance, a point 0.01 outside is left 0.001, then 0.0001, then 0.00001
        // away.
        for (let step = 0; step < 3; step++) at = add3(at, gradient(field, at), -field(...at) * 0.9)
        indexOf.set(id(i, j, k), points.length)
        points.push({ at, normal: gradient(field, at), weights: weigh(at) })
      }
    }
  }
  return { points, triangles: netTriangles(values, points, indexOf, [nx, ny, nz], id) }
}

type GridId = (i: number, j: number, k: number) => number

/** Far from the surface one value stands for a block of four cells in each direction. */
function sampleGrid(field: Field, low: Vec3, cell: Vec3, [nx, ny, nz]: Vec3, id: GridId): Float32Array {
  const values = new Float32Array(nx * ny * nz)
  const block = 4
  // No sample of a block is further from its middle than two cell diagonals, while this is 5.2 of
  // them. A block counted as far can therefore hide no change of sign, as long as the field
  // changes by less than 2.6 per metre.
  const reach = length3(cell) * block * 1.3
  const at = (i: number, j: number, k: number) =>
    field(low[0] + i * cell[0], low[1] + j * cell[1], low[2] + k * cell[2])
  for (let K = 0; K < nz; K += block) {
    for (let J = 0; J < ny; J += block) {
      for (let I = 0; I < nx; I += block) {
        // May lie past the upper end of the box in the last blocks, so the field must give an
        // answer there too.
        const middle = at(I + block / 2, J + block / 2, K + block / 2)
        const far = Math.abs(middle) > reach
        for (let k = K; k < Math.min(K + block, nz); k++) {
          for (let j = J; j < Math.min(J + block, ny); j++) {
            for (let i = I; i < Math.min(I + block, nx); i++) values[id(i, j, k)] = far ? middle : at(i, j, k)
          }
        }
      }
    }
  }
  return values
}

function netTriangles(
  values: Float32Array,
  points: Point[],
  indexOf: Map<number, number>,
  [nx, ny, nz]: Vec3,
  id: GridId,
) {
  const triangles: Triangle[] = []
  // Joins the points of the four cells round one crossed grid edge. Callers list the cells
  // counter-clockwise as seen from the edge's far end, so the face looks that way, which is
  // outwards if the near end is inside; otherwise the order is reversed.
  const quad = (cells: number[], flip: boolean) => {
    const q = cells.map((cell) => indexOf.get(cell)) as [number, number, number, number]
    if (q.includes(undefined as never)) return
    if (flip) q.reverse()
    // Splitting along the shorter diagonal avoids long thin triangles and follows a bend in the
    // quad more closely.
    const diagonal = (i: number, j: number) => length3(add3(points[q[i]!]!.at, points[q[j]!]!.at, -1))
    if (diagonal(0, 2) < diagonal(1, 3)) triangles.push([q[0], q[1], q[2]], [q[0], q[2], q[3]])
    else triangles.push([q[0], q[1], q[3]], [q[1], q[2], q[3]])
  }
  // Starts at one because the cells round an edge include those one index lower. A surface that
  // runs out through the border of the box stays open there.
  for (let k = 1; k < nz - 1; k++) {
    for (let j = 1; j < ny - 1; j++) {
      for (let i = 1; i < nx - 1; i++) {
        const inside = values[id(i, j, k)]! < 0
        const own = id(i, j, k)
        if (inside !== values[id(i + 1, j, k)]! < 0)
          quad([id(i, j - 1, k - 1), id(i, j, k - 1), own, id(i, j - 1, k)], !inside)
        if (inside !== values[id(i, j + 1, k)]! < 0)
          quad([id(i - 1, j, k - 1), id(i - 1, j, k), own, id(i, j, k - 1)], !inside)
        if (inside !== values[id(i, j, k + 1)]! < 0)
          quad([id(i - 1, j - 1, k), id(i, j - 1, k), own, id(i - 1, j, k)], !inside)
      }
    }
  }
  return triangles
}

/** Keeps the side where the cut is positive. Triangles on the line are split, so the edge is exact. */
export const cut = (surface: Surface, line: Cut) => split(surface, line, false)

/** Adds points along the line and keeps both sides. */
export const score = (surface: Surface, line: Cut) => split(surface, line, true)

/** Metres; nearer points lie on the line themselves and need no neighbour there. */
const ON_LINE = 1e-6

function split({ points, triangles }: Surface, line: Cut, both: boolean): Surface {
  const side = points.map((p) => line(p.at))
  // New index by old point number, or by `i_j` for a split edge. Triangles that share a corner or
  // an edge thus get the same new point, and no crack opens between them. Points that no remaining
  // triangle uses are never copied.
  const to = new Map<number | string, number>()
  const out: Surface = { points: [], triangles: [] }
  const keep = (i: number) => {
    let index = to.get(i)
    if (index === undefined) {
      const onLine = both && Math.abs(side[i]!) < ON_LINE
      index = out.points.push(onLine ? { ...points[i]!, line: true } : points[i]!) - 1
      to.set(i, index)
    }
    return index
  }
  const edge = (a: number, b: number) => {
    // An end that already lies on the line stands in for the split, or needle triangles would
    // appear right beside it.
    if (Math.abs(side[a]!) < ON_LINE) return keep(a)
    if (Math.abs(side[b]!) < ON_LINE) return keep(b)
    // Neighbouring triangles walk a shared edge in opposite directions, so the ends are sorted to
    // give both the same key and the same `t`.
    const [i, j] = a < b ? [a, b] : [b, a]
    const key = `${i}_${j}`
    let index = to.get(key)
    if (index === undefined) {
      let t = side[i]! / (side[i]! - side[j]!)
      // One step of correction, since the line may be curved.
      const value = line(between(points[i]!, points[j]!, t).at)
      // The line's value at the first guess tells which part of the edge holds the crossing, and
      // that part is divided again. With sides 0.003 and -0.001 the guess is 0.75; if the line
      // gives 0.0005 there, the crossing lies further on, at mix(0.75, 1, 1/3) = 0.833.
      t = value > 0 !== side[i]! > 0 ? mix(0, t, side[i]! / (side[i]! - value)) : mix(t, 1, value / (value - side[j]!))
      const point = between(points[i]!, points[j]!, t)
      index = out.points.push(both ? { ...point, line: true } : point) - 1
      to.set(key, index)
    }
    return index
  }
  for (const triangle of triangles) {
    for (const wanted of both ? [true, false] : [true]) {
      // A set keeps the order of the walk, and so the facing, and drops a corner that comes up
      // both as itself and as a split. One corner in front and two behind make a ring of three in
      // front and a ring of four behind, which the fan below turns into one and two triangles.
      // Rings of fewer than three give nothing.
      const corners = new Set<number>()
      triangle.forEach((a, i) => {
        const b = triangle[(i + 1) % 3]!
        if (side[a]! > 0 === wanted) corners.add(keep(a))
        if (side[a]! > 0 !== side[b]! > 0) corners.add(edge(a, b))
      })
      const ring = [...corners]
      for (let i = 2; i < ring.length; i++) out.triangles.push([ring[0]!, ring[i - 1]!, ring[i]!])
    }
  }
  return out
}

/** Changes every point. */
export const map = ({ points, triangles }: Surface, change: (p: Point) => Partial<Point>): Surface => ({
  points: points.map((p) => ({ ...p, ...change(p) })),
  triangles,
})

/**
 * Normals stay as they were, so a distance that varies strongly from place to place leaves them
 * slightly off the new slope.
 */
export const offset = (surface: Surface, distance: number | ((at: Vec3, normal: Vec3) => number)) =>
  map(surface, ({ at, normal }) => ({
    at: add3(at, normal, typeof distance === 'number' ? distance : distance(at, normal)),
  }))

/** The same surface seen from the other side. */
export const flip = ({ points, triangles }: Surface): Surface => ({
  points: points.map((p) => ({ ...p, normal: p.normal.map((x) => -x) as Vec3 })),
  triangles: triangles.map(([a, b, c]) => [a, c, b]),
})

/**
 * Points are appended without welding: where two surfaces touch, each keeps its own.
 */
export function join(...surfaces: Surface[]): Surface {
  const out: Surface = { points: [], triangles: [] }
  for (const { points, triangles } of surfaces) {
    const start = out.points.length
    for (const point of points) out.points.push(point)
    for (const [a, b, c] of triangles) out.triangles.push([a + start, b + start, c + start])
  }
  return out
}

const OTHER: Record<string, string> = { L: 'R', R: 'L', l: 'r', r: 'l' }
/**
 * Swaps the first side letter that stands alone after an underscore: `arm_L` becomes `arm_R` and
 * `hand_l_2` becomes `hand_r_2`, while `arm_Low` stays.
 */
const otherSide = (weights: Weights): Weights =>
  Object.fromEntries(
    Object.entries(weights).map(([bone, x]) => [
      bone.replace(/_([LRlr])(?=_|$)/, (_, side: string) => `_${OTHER[side]}`),
      x,
    ]),
  )

/**
 * Negating x turns every triangle inside out, so two corners change places to make it face
 * outwards again.
 */
export const mirror = ({ points, triangles }: Surface): Surface => ({
  points: points.map((p) => ({
    ...p,
    at: [-p.at[0], p.at[1], p.at[2]],
    normal: [-p.normal[0], p.normal[1], p.normal[2]],
    weights: otherSide(p.weights),
  })),
  triangles: triangles.map(([a, b, c]) => [a, c, b]),
})

export const both = (surface: Surface) => join(surface, mirror(surface))

/** The same for all points that lie at one place, as those on both sides of a crease do. */
export const placeOf = ({ at }: Point): string => at.map((x) => Math.round(x * 1e6)).join()

/** Border loops as point indices in order, the longest first. */
function loops({ points, triangles }: Surface): number[][] {
  const first = new Map<string, number>()
  // Points at one place count as the first of them; otherwise each crease or picture seam would
  // look like a border.
  const welded = points.map((point, i) => {
    const key = placeOf(point)
    if (!first.has(key)) first.set(key, i)
    return first.get(key)!
  })
  // Directed edges. Two neighbours with the same facing run along their common edge in opposite
  // directions, so an edge whose reverse is absent belongs to the border.
  const edges = new Set<string>()
  const list = triangles.map((t) => t.map((i) => welded[i]!))
  for (const t of list) t.forEach((a, i) => edges.add(`${a}_${t[(i + 1) % 3]}`))
  const next = new Map<number, number>()
  for (const t of list) {
    t.forEach((a, i) => {
      const b = t[(i + 1) % 3]!
      if (a !== b && !edges.has(`${b}_${a}`)) next.set(a, b)
    })
  }
  const found: number[][] = []
  while (next.size) {
    const loop: number[] = []
    let a = next.keys().next().value!
    // Each step removes the link it follows, so the walk ends when it comes back to its start or
    // finds no way on.
    while (next.has(a)) {
      loop.push(a)
      const b = next.get(a)!
      next.delete(a)
      a = b
    }
    // Tiny holes of five points or fewer are not reported as borders.
    if (loop.length > 5) found.push(loop)
  }
  return found.sort((a, b) => b.length - a.length)
}

export const borders = (surface: Surface): Point[][] =>
  loops(surface).map((loop) => loop.map((i) => surface.points[i]!))

/** Takes the saw teeth out of cut edges. */
export function calmEdge(surface: Surface, times = 2): Surface {
  const points = surface.points.slice()
  for (const loop of times ? loops(surface) : []) {
    for (let round = 0; round < times; round++) {
      // Taken before the round begins, so that each point is moved by its neighbours' old places
      // and not by ones already smoothed.
      const places = loop.map((i) => points[i]!.at)
      loop.forEach((i, j) => {
        const before = places[(j + places.length - 1) % places.length]!
        const after = places[(j + 1) % places.length]!
        // Half way to the middle between its neighbours: a regular zigzag of +1 and -1 becomes
        // flat in a single round.
        points[i] = { ...points[i]!, at: lerp3(places[j]!, lerp3(before, after, 0.5), 0.5) }
      })
    }
  }
  return { points, triangles: surface.triangles }
}

/** Pictures that run once round a limb: triangles across the seam get points of their own with u + 1. */
export function unwrap({ points, triangles }: Surface): Surface {
  const out = points.slice()
  return {
    points: out,
    triangles: triangles.map((t) => {
      // Every point must have a picture place here.
      const u = t.map((i) => points[i]!.uv![0])
      const top = Math.max(...u)
      // A triangle that spans half the picture or more is taken to cross the seam. With u of 0.95,
      // 0.98 and 0.02, the last corner becomes a copy at 1.02, so the picture has to repeat along
      // u.
      if (top - Math.min(...u) < 0.5) return t
      return t.map((i, k) => {
        const { uv } = points[i]!
        return u[k]! > top - 0.5 ? i : out.push({ ...points[i]!, uv: [uv![0] + 1, uv![1]] }) - 1
      }) as Triangle
    }),
  }
}

/** A grid of points from `at(u, v)`, normals taken from the neighbours; `round` closes the seam between u 1 and 0. */
export function grid(
  columns: number,
  rows: number,
  at: (u: number, v: number) => Omit<Point, 'normal'> & { normal?: Vec3 },
  { round = false } = {},
): Surface {
  // Each row holds one point more than it has columns, so a round grid stores its seam twice, with
  // u 0 and u 1.
  const id = (i: number, j: number) => j * (columns + 1) + i
  const made: (Omit<Point, 'normal'> & { normal?: Vec3 })[] = []
  for (let j = 0; j <= rows; j++) {
    // The spread comes last, so a `uv` returned by `at` replaces the default one.
    for (let i = 0; i <= columns; i++) made.push({ uv: [i / columns, 1 - j / rows], ...at(i / columns, j / rows) })
  }
  const place = (i: number, j: number) => made[id(i, j)]!.at
  const points = made.map((point, n): Point => {
    if (point.normal) return point as Point
    const i = n % (columns + 1)
    const j = Math.floor(n / (columns + 1))
    // The first and last columns share a place when round, so the neighbour skips the double. With
    // 8 columns, both column 0 and column 8 use 7 and 1, which gives the seam equal normals and no
    // visible edge.
    const left = round && i === 0 ? columns - 1 : Math.max(i - 1, 0)
    const right = round && i === columns ? 1 : Math.min(i + 1, columns)
    const down = add3(place(i, Math.min(j + 1, rows)), place(i, Math.max(j - 1, 0)), -1)
    return { ...point, normal: unit(cross3(down, add3(place(right, j), place(left, j), -1))) }
  })
  const triangles: Triangle[] = []
  for (let j = 0; j < rows; j++) {
    for (let i = 0; i < columns; i++) {
      // Corners go down and then right, matching the cross product above, so faces and computed
      // normals agree.
      triangles.push([id(i, j), id(i, j + 1), id(i + 1, j)], [id(i + 1, j), id(i, j + 1), id(i + 1, j + 1)])
    }
  }
  const same = (a: number, b: number) => length3(add3(points[a]!.at, points[b]!.at, -1)) < 3e-5
  // Drops triangles that have collapsed, as where a row shrinks to one place. Their points stay,
  // which keeps the other indices valid.
  return { points, triangles: triangles.filter(([a, b, c]) => !same(a, b) && !same(b, c) && !same(c, a)) }
}

/** Geometry with normals, picture places and colours; `bones` collects the names that its skin indices count. */
export function toGeometry({ points, triangles }: Surface, bones?: string[]): BufferGeometry {
  const count = points.length
  const numbers = (size: number, of: (p: Point) => ArrayLike<number>) => {
    const array = new Float32Array(count * size)
    points.forEach((p, i) => array.set(of(p), i * size))
    return new BufferAttribute(array, size)
  }
  const geometry = new BufferGeometry()
  geometry.setAttribute(
    'position',
    numbers(3, (p) => p.at),
  )
  geometry.setAttribute(
    'normal',
    numbers(3, (p) => p.normal),
  )
  geometry.setAttribute(
    'uv',
    numbers(2, (p) => p.uv ?? [0, 0]),
  )
  // White leaves a material's own colour unchanged where vertex colours are multiplied in.
  geometry.setAttribute(
    'color',
    numbers(3, (p) => p.color ?? [1, 1, 1]),
  )
  if (bones) {
    const indices = new Uint16Array(count * 4)
    const shares = new Float32Array(count * 4)
    points.forEach((p, i) => {
      const list = strongest(p.weights)
      // Shares are scaled to add up to one after the weak ones are dropped: 0.5 and 0.3 become
      // 0.625 and 0.375. A point with no share left keeps four zeros.
      const sum = list.reduce((total, [, share]) => total + share, 0)
      list.forEach(([bone, share], k) => {
        let index = bones.indexOf(bone)
        // New names are appended to the caller's list, so passing one list to several calls gives
        // all their geometries the same numbering. Its order must then stay as it is.
        if (index < 0) index = bones.push(bone) - 1
        indices[i * 4 + k] = index
        shares[i * 4 + k] = share / sum
      })
    })
    geometry.setAttribute('skinIndex', new BufferAttribute(indices, 4))
    geometry.setAttribute('skinWeight', new BufferAttribute(shares, 4))
  }
  geometry.setIndex(triangles.flat())
  return geometry
}
