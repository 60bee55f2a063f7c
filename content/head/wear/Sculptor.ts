import { BufferGeometry, CatmullRomCurve3, Float32BufferAttribute, Matrix4, Quaternion, Vector3 } from 'three'
import { thin } from '../../model'
import { toSocket } from '../shape'
import { add, clamp, cross, dot, mix, smooth, spline, sub, unit } from '../vector'
import type { Point2, Point3 } from '../vector'

export type Tint = [number, number, number]
/** "#rrggbb", or a colour that changes over the surface. */
export type Paint = string | ((u: number, v: number) => string | Tint)

const known = new Map<string, Tint>()
export function tintOf(color: string): Tint {
  let tint = known.get(color)
  if (!tint) {
    tint = [1, 3, 5].map((i) => parseInt(color.slice(i, i + 2), 16) / 255) as Tint
    known.set(color, tint)
  }
  return tint
}
export const shade = (color: string, k: number): Tint => tintOf(color).map((v) => clamp(v * k)) as Tint
/** Between two colours. */
export const between = (a: string, b: string, t: number): Tint => {
  const [p, q] = [tintOf(a), tintOf(b)]
  return [0, 1, 2].map((i) => mix(p[i]!, q[i]!, clamp(t))) as Tint
}

/** The sides of what is round may lie so far within it, mm. */
const SHORT = 0.3

/** How far ahead and how wide the last rings of a round end are. */
const TIP: Point2[] = [
  [0, 1],
  [0.7, 0.75],
  [1, 0],
]

/** Cuts a line into pieces that turn alike, or tight bends would have corners; straight parts are no longer than a few of them. */
function bendsOf(line: (v: number) => Point2, count: number): number[] {
  const steps = 200
  const points = Array.from({ length: steps + 1 }, (_, i) => line(i / steps))
  const ways = points.slice(1).map(([x, y], i): Point2 => [x - points[i]![0], y - points[i]![1]])
  const long = ways.reduce((sum, way) => sum + Math.hypot(...way), 0)
  const sums = [0]
  ways.forEach(([x, y], i) => {
    const [a, b] = ways[i - 1] ?? [x, y]
    const turn = Math.abs(Math.atan2(a * y - b * x, a * x + b * y))
    sums.push(sums.at(-1)! + turn + (Math.hypot(x, y) / long) * 2.5)
  })
  return Array.from({ length: count + 1 }, (_, i) => {
    const share = (i / count) * sums.at(-1)!
    const next = Math.max(
      1,
      sums.findIndex((sum) => sum >= share - 1e-9),
    )
    return i === count ? 1 : (next - 1 + (share - sums[next - 1]!) / (sums[next]! - sums[next - 1]!)) / steps
  })
}

/**
 * Builds small coloured things from a handful of surfaces, without pictures. Places are in mm; `on` moves what is built
 * inside it to another place, turned and scaled.
 */
export class Sculptor {
  readonly #places: number[] = []
  readonly #tints: number[] = []
  readonly #index: number[] = []
  /** Corners that lie on another one of the same surface: shaded as one, or one would see the seam. */
  readonly #twins = new Map<number, number>()
  #matrix = new Matrix4()
  #lies = false
  /** What lies on something round bends with it: from the place that it is pinned to, and back there. */
  #round?: { frame: Matrix4; back: Matrix4; bend: number }

  on(frame: Matrix4, build: () => void) {
    const outer = this.#matrix
    this.#matrix = outer.clone().multiply(frame)
    build()
    this.#matrix = outer
  }

  /** What is built inside it lies on something of this radius, mm: cushions and balls have no back there. */
  lying(build: () => void, radius = Infinity) {
    const [lies, round] = [this.#lies, this.#round]
    const frame = this.#matrix
    this.#lies = true
    this.#round = { frame, back: frame.clone().invert(), bend: frame.getMaxScaleOnAxis() / radius / 2 }
    build()
    this.#lies = lies
    this.#round = round
  }

  /** Moved, turned about z (degrees) and scaled. */
  at([x, y, z]: Point3, build: () => void, { turn = 0, lean = 0, spin = 0, size = 1 } = {}) {
    const angles = new Quaternion().setFromAxisAngle(new Vector3(0, 0, 1), (turn * Math.PI) / 180)
    angles.multiply(new Quaternion().setFromAxisAngle(new Vector3(1, 0, 0), (lean * Math.PI) / 180))
    angles.multiply(new Quaternion().setFromAxisAngle(new Vector3(0, 1, 0), (spin * Math.PI) / 180))
    this.on(new Matrix4().compose(new Vector3(x, y, z), angles, new Vector3(size, size, size)), build)
  }

  /** A surface of `columns` x `rows` quads; both sides show. It looks away from `inside`, if that is told. */
  grid(columns: number, rows: number, place: (u: number, v: number) => Point3, paint: Paint, inside?: Point3) {
    const first = this.#places.length / 3
    const point = new Vector3()
    for (let j = 0; j <= rows; j++) {
      for (let i = 0; i <= columns; i++) {
        const [u, v] = [i / columns, j / rows]
        point.set(...place(u, v)).applyMatrix4(this.#matrix)
        if (this.#round?.bend) {
          point.applyMatrix4(this.#round.back)
          point.z -= this.#round.bend * (point.x ** 2 + point.y ** 2)
          point.applyMatrix4(this.#round.frame)
        }
        this.#places.push(point.x, point.y, point.z)
        const color = typeof paint === 'string' ? paint : paint(u, v)
        this.#tints.push(...(typeof color === 'string' ? tintOf(color) : color))
      }
      const start = first + j * (columns + 1)
      const isPole = this.#meet(start, start + (columns >> 1))
      for (let i = isPole ? 1 : columns; i <= columns; i++)
        if (
          this.#meet(start, start + i) &&
          [0, 1, 2].every((k) => this.#tints[start * 3 + k] === this.#tints[(start + i) * 3 + k])
        )
          this.#twins.set(start + i, start)
    }
    this.#triangles(
      first,
      columns,
      rows,
      inside &&
        point
          .set(...inside)
          .applyMatrix4(this.#matrix)
          .toArray(),
    )
  }

  /** So many sides show no corners on a round of this radius, mm: from near they are cut off by less than a pixel. */
  #sides = (radius: number) =>
    Math.max(5, Math.ceil(Math.PI / Math.sqrt((2 * SHORT) / (radius * this.#matrix.getMaxScaleOnAxis()))))

  #meet = (i: number, k: number) => Math.hypot(...sub(this.#at(i), this.#at(k))) < 0.001
  #at = (i: number) => this.#places.slice(i * 3, i * 3 + 3) as Point3

  /** Closed forms look outwards, open ones forwards. */
  #triangles(first: number, columns: number, rows: number, inside?: Point3) {
    const triangles: Point3[] = []
    for (let j = 0; j < rows; j++) {
      for (let i = 0; i < columns; i++) {
        const a = first + j * (columns + 1) + i
        const b = a + columns + 1
        triangles.push([a, a + 1, b], [a + 1, b + 1, b])
      }
    }
    const at = this.#at
    const count = (columns + 1) * (rows + 1)
    let middle = inside ?? [0, 0, 0]
    for (let i = 0; i < count && !inside; i++) middle = add(middle, at(first + i), 1 / count)
    const forwards = new Vector3(0, 0, 1).transformDirection(this.#matrix).toArray() as Point3
    let [outside, ahead, most] = [0, 0, 0]
    for (const [a, b, c] of triangles) {
      const [p, q, r] = [at(a), at(b), at(c)]
      const normal = cross(sub(q, p), sub(r, p))
      const away = sub(p, middle)
      outside += dot(normal, away)
      ahead += dot(normal, forwards)
      most += Math.hypot(...normal) * Math.hypot(...away)
    }
    const right = (inside || Math.abs(outside) > 0.2 * most ? outside : ahead) >= 0
    for (const corners of triangles) {
      const [a, b, c] = corners.map((i) => this.#twins.get(i) ?? i) as Point3
      // At a pole two corners are one.
      if (a !== b && b !== c && c !== a) this.#index.push(...(right ? [a, b, c] : [a, c, b]))
    }
  }

  /** Several colours are bands from top to bottom. `finer`: as if it were so much larger. */
  ball([x, y, z]: Point3, radius: number | Point3, paint: Paint | string[], finer = 1) {
    const [rx, ry, rz] = typeof radius === 'number' ? [radius, radius, radius] : radius
    const detail = Math.max(6, this.#sides(finer * Math.max(rx, ry)))
    const bands = Array.isArray(paint) ? paint : [paint]
    // Round to the back as far as one sees it.
    const [from, round] = this.#lies ? [Math.PI - 0.5, Math.PI + 1] : [0, Math.PI * 2]
    bands.forEach((one, i) =>
      this.grid(
        Math.ceil((detail * round) / (Math.PI * 2)),
        Math.ceil(Math.round(detail * 0.55) / bands.length),
        (u, share) => {
          const [a, b] = [from + u * round, ((i + share) / bands.length) * Math.PI]
          return [x + rx * Math.sin(b) * Math.cos(a), y + ry * Math.cos(b), z - rz * Math.sin(b) * Math.sin(a)]
        },
        one,
        [x, y, z],
      ),
    )
  }

  /**
   * A round bar along a line; `radii` change along it. Its far end is open, or round. `beside`: a direction that the line
   * never takes; where it turns through many, it would be twisted without it.
   */
  tube(
    line: Point3[],
    radii: number | number[],
    paint: Paint,
    {
      steps = line.length * 4,
      sides = this.#sides(typeof radii === 'number' ? radii : Math.max(...radii)),
      flat = 1,
      tip = false,
      beside = undefined as Point3 | undefined,
    } = {},
  ) {
    const curve = new CatmullRomCurve3(line.map((p) => new Vector3(...p)))
    const at = (t: number) => curve.getPoint(clamp(t)).toArray() as Point3
    const list = typeof radii === 'number' ? [[radii], [radii]] : radii.map((r) => [r])
    const rows = steps + (tip ? 2 : 0)
    this.grid(
      sides,
      rows,
      (u, share) => {
        const v = Math.min(1, (share * rows) / steps)
        const [ahead, wide] = TIP[Math.max(0, Math.round(share * rows) - steps)]!
        const along = unit(sub(at(v + 0.01), at(v - 0.01)))
        const x = unit(cross(along, beside ?? (Math.abs(along[2]) > 0.9 ? [0, 1, 0] : [0.05, 0.1, 1])))
        const y = cross(x, along)
        const [c, s] = [Math.cos(u * Math.PI * 2), Math.sin(u * Math.PI * 2)]
        const r = Math.max(0, spline(list, v)[0]!)
        return at(v).map((p, k) => p + ((x[k]! * c + y[k]! * s * flat) * wide + along[k]! * ahead) * r) as Point3
      },
      paint,
    )
  }

  /** A closed outline blown up like a cushion; it must be visible from its middle. One without a `seam` is round at its edge. */
  puff(
    outline: Point2[],
    depth: number,
    paint: Paint,
    {
      middle = [0, 0] as Point2,
      z = 0,
      smoothly = true,
      back = !this.#lies,
      columns = outline.length * 2,
      seam = true,
    } = {},
  ) {
    const closed = (u: number): Point2 => {
      if (smoothly) return spline(outline, u, true)
      const place = (((u % 1) + 1) % 1) * outline.length
      const i = Math.floor(place)
      const [a, b] = [outline[i % outline.length]!, outline[(i + 1) % outline.length]!]
      return [mix(a[0], b[0], place - i), mix(a[1], b[1], place - i)]
    }
    const wide = Math.max(...outline.map(([x, y]) => Math.hypot(x - middle[0], y - middle[1])))
    if (smoothly) columns = Math.max(columns, this.#sides(wide), 12)
    // What is nearly flat shows no bulge.
    const rings = depth < 2 ? [0, 0.75, 1] : [0, 0.55, 0.85, 1]
    const rows = rings.length - 1
    if (back && !seam) {
      const around = [...rings.slice(0, -1), 0.97, 1, 0.97, ...rings.slice(0, -1).reverse()]
      const [edge, last] = [around.indexOf(1), around.length - 1]
      this.grid(
        columns,
        last,
        (u, v) => {
          const [x, y] = closed(u)
          const i = Math.round(v * last)
          const share = around[i]!
          const high = Math.sign(edge - i) * depth * Math.sqrt(1 - share ** 2)
          return [mix(middle[0], x, share), mix(middle[1], y, share), z + high]
        },
        typeof paint === 'string' ? paint : (u, v) => paint(u, around[Math.round(v * last)]!),
      )
      return
    }
    const half = (side: number) =>
      this.grid(
        columns,
        rows,
        (u, v) => {
          const [x, y] = closed(side > 0 ? 1 - u : u)
          const share = rings[Math.round(v * rows)]!
          return [mix(middle[0], x, share), mix(middle[1], y, share), z + side * depth * Math.sqrt(1 - share ** 2)]
        },
        paint,
      )
    half(1)
    if (back) half(-1)
  }

  /** Turned round the y axis: a list of radius and height. With several paints, each has a part of its own all round. */
  lathe(
    profile: Point2[],
    paint: Paint | string[],
    {
      sides = 20,
      squash = 1,
      smoothly = true,
      rows = smoothly ? profile.length * 3 : profile.length - 1,
      wave,
    }: LatheOptions = {},
  ) {
    sides = Math.max(sides, this.#sides(Math.max(...profile.map(([r]) => r))))
    const parts = Array.isArray(paint) ? paint : [paint]
    const stops = smoothly ? bendsOf((v) => spline(profile, v) as Point2, rows) : []
    const inside: Point3 = [0, mix(profile[0]![1], profile.at(-1)![1], 0.3), 0]
    parts.forEach((one, i) =>
      this.grid(
        Math.ceil(sides / parts.length),
        rows,
        (share, row) => {
          const v = stops[Math.round(row * rows)] ?? row
          const [r, y] = smoothly ? spline(profile, v) : profile[Math.round(v * rows)]!
          const u = (i + share) / parts.length
          const angle = -u * Math.PI * 2
          const ahead = Math.cos(angle) * r * squash
          // What lies on something is flat behind, or it would be pushed off that.
          return [Math.sin(angle) * r, y + (wave?.(u, v) ?? 0), this.#lies ? Math.max(-1, ahead) : ahead]
        },
        one,
        parts.length > 1 ? inside : undefined,
      ),
    )
  }

  torus(radius: number, thick: number, paint: Paint, { sides = 24, squash = 1 } = {}) {
    this.grid(
      Math.max(sides, this.#sides(radius + thick)),
      this.#sides(thick),
      (u, v) => {
        const [a, b] = [u * Math.PI * 2, v * Math.PI * 2]
        const r = radius + Math.cos(b) * thick
        return [Math.cos(a) * r, Math.sin(a) * r * squash, Math.sin(b) * thick]
      },
      paint,
      // A thin ring looks away from its middle hardly more than towards it.
      [0, 0, 0],
    )
  }

  /** What is built inside it stays in one piece, whatever it is laid on. */
  whole(build: () => void) {
    const from = this.#places.length
    build()
    const ends = [0, 1, 2].map((k) => {
      const values = this.#places.slice(from).filter((_, i) => i % 3 === k)
      return [Math.min(...values), Math.max(...values)] as const
    })
    const middle = ends.map(([low, high]) => (low + high) / 2) as Point3
    const size = Math.max(...ends.map(([low, high]) => high - low))
    this.wholes.push([...middle, size / 2])
  }
  /** The middle of each, and how far it reaches, mm. */
  readonly wholes: [x: number, y: number, z: number, reach: number][] = []

  /** The highest point above the middle, mm: what hangs is held there. */
  get top(): Point3 {
    let top: Point3 = [0, -Infinity, 0]
    for (let i = 0; i < this.#places.length; i += 3)
      if (Math.abs(this.#places[i]!) < 3 && this.#places[i + 1]! > top[1]) top = this.#at(i / 3)
    return top
  }

  /** Everything built so far, from face millimetres to metres below the head socket. */
  geometry(toMetres: (point: Point3) => Point3 = toSocket): BufferGeometry {
    const geometry = new BufferGeometry()
    const places = new Float32Array(this.#places.length)
    for (let i = 0; i < places.length; i += 3) places.set(toMetres(this.#places.slice(i, i + 3) as Point3), i)
    geometry.setAttribute('position', new Float32BufferAttribute(places, 3))
    geometry.setAttribute('color', new Float32BufferAttribute(this.#tints, 3))
    geometry.setIndex(this.#index)
    geometry.computeVertexNormals()
    return thin(geometry, 0.2, 0.00012)
  }
}

interface LatheOptions {
  sides?: number
  squash?: number
  smoothly?: boolean
  rows?: number
  wave?: (u: number, v: number) => number
}

/** Light from above on a plain thing: paler at the top, deeper below. */
export const glossy =
  (color: string, light = 0.35): Paint =>
  (_, v) =>
    tintOf(color).map((c) => mix(c, 1, light * smooth(0.5, 0.1, v))) as Tint
