import { BufferGeometry, Float32BufferAttribute, Uint16BufferAttribute } from 'three'
import { EXPRESSION_NAMES } from './expressions'
import type { Expression } from './expressions'
import { calm, toSocket } from './shape'
import { cross, dot, sub } from './vector'
import type { Point2, Point3 } from './vector'

type Place = (u: number, v: number, expression?: Expression) => Point3
/** A colour, and how far the skin shades as a face: at 0 it shades as her body does. */
export type Tint = [red: number, green: number, blue: number, face: number]

export interface GridOptions {
  /** Shading normal at a point. */
  normal?: (point: Point3, u: number, v: number) => Point3
  tint?: (u: number, v: number) => Tint
  /** Leaves out quads by their corners, or by the place of the first one. */
  keep?: (corners: Point3[], u: number, v: number) => boolean
}

/** Collects grids of points, each in every expression, and makes one mesh with a group for each sub-material. */
export class FaceBuilder {
  readonly #places: number[] = []
  readonly #normals: number[] = []
  readonly #uvs: number[] = []
  readonly #tints: number[] = []
  readonly #index: number[] = []
  readonly #groups: [start: number, count: number, material: number][] = []
  readonly #moves = EXPRESSION_NAMES.map(() => [] as number[])

  /** `columns` x `rows` quads; `place` tells where a point is, `uv` where it lies in the picture. */
  grid(
    columns: number,
    rows: number,
    place: Place,
    uv: (x: number, y: number, z: number, u: number, v: number) => Point2,
    options: GridOptions = {},
  ) {
    const { normal = calm, tint = () => [1, 1, 1, 1] as Tint, keep = () => true } = options
    const points = Array.from({ length: (columns + 1) * (rows + 1) }, (_, n) =>
      place((n % (columns + 1)) / columns, Math.floor(n / (columns + 1)) / rows),
    )
    const quads: [number, number, number, number][] = []
    for (let j = 0; j < rows; j++) {
      for (let i = 0; i < columns; i++) {
        const a = j * (columns + 1) + i
        const quad: (typeof quads)[0] = [a, a + 1, a + columns + 1, a + columns + 2]
        const corners = quad.map((n) => points[n]!)
        if (keep(corners, i / columns, j / rows)) quads.push(quad)
      }
    }
    const used = new Set(quads.flat())
    const numbers = new Map<number, number>()
    for (let j = 0; j <= rows; j++) {
      for (let i = 0; i <= columns; i++) {
        const n = j * (columns + 1) + i
        if (!used.has(n)) continue
        numbers.set(n, this.#places.length / 3)
        const [u, v] = [i / columns, j / rows]
        const point = points[n]!
        const rest = toSocket(point)
        this.#places.push(...rest)
        this.#normals.push(...normal(point, u, v))
        this.#uvs.push(...uv(...point, u, v))
        this.#tints.push(...tint(u, v))
        EXPRESSION_NAMES.forEach((name, k) => this.#moves[k]!.push(...sub(toSocket(place(u, v, name)), rest)))
      }
    }
    this.#triangles(quads.map((quad) => quad.map((n) => numbers.get(n)!)))
  }

  /** All triangles of a grid look the same way; the sum over all of them tells whether that is outwards. */
  #triangles(quads: number[][]) {
    const triangles = quads.flatMap(([a, b, c, d]): Point3[] => [
      [a!, b!, c!],
      [b!, d!, c!],
    ])
    const read = (list: number[], i: number) => list.slice(i * 3, i * 3 + 3) as Point3
    let outwards = 0
    for (const [a, b, c] of triangles) {
      const [p, q, r] = [a, b, c].map((i) => read(this.#places, i)) as [Point3, Point3, Point3]
      outwards += dot(cross(sub(q, p), sub(r, p)), read(this.#normals, a))
    }
    for (const [a, b, c] of triangles) this.#index.push(...(outwards > 0 ? [a, b, c] : [a, c, b]))
  }

  /** Changes the picture places of the last `count` points. */
  remap(count: number, uv: (i: number, old: Point2) => Point2) {
    const start = this.#uvs.length / 2 - count
    for (let i = 0; i < count; i++) {
      const at = (start + i) * 2
      const place = uv(i, [this.#uvs[at]!, this.#uvs[at + 1]!])
      this.#uvs[at] = place[0]
      this.#uvs[at + 1] = place[1]
    }
  }

  group(material: number, build: () => void) {
    const start = this.#index.length
    build()
    this.#groups.push([start, this.#index.length - start, material])
  }

  geometry(): BufferGeometry {
    const geometry = new BufferGeometry()
    const count = this.#places.length / 3
    geometry.setAttribute('position', new Float32BufferAttribute(this.#places, 3))
    geometry.setAttribute('normal', new Float32BufferAttribute(this.#normals, 3))
    geometry.setAttribute('uv', new Float32BufferAttribute(this.#uvs, 2))
    geometry.setAttribute('color', new Float32BufferAttribute(this.#tints, 4))
    geometry.setAttribute('skinIndex', new Uint16BufferAttribute(new Uint16Array(count * 4), 4))
    const weights = Float32Array.from({ length: count * 4 }, (_, i) => (i % 4 ? 0 : 1))
    geometry.setAttribute('skinWeight', new Float32BufferAttribute(weights, 4))
    geometry.setIndex(this.#index)
    for (const group of this.#groups) geometry.addGroup(...group)
    geometry.morphAttributes.position = this.#moves.map((move, i) => {
      const attribute = new Float32BufferAttribute(move, 3)
      attribute.name = EXPRESSION_NAMES[i]!
      return attribute
    })
    geometry.morphTargetsRelative = true
    return geometry
  }
}
