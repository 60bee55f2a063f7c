/*
 * Makes the solid pieces that rooms are built from, each centred on or standing at the origin
 * until `put` or the room moves it. The round ones describe a point for each u and v and leave the
 * grid, its seam and its normals to `surface`. `box` lists its own vertices to keep flat faces
 * flat, and `slab` leaves the work to three's extrusion. Each ends in `paint`, which needs the
 * finished positions and uvs, and each carries an index, so that `join` can merge them.
 */
import { CatmullRomCurve3, ExtrudeGeometry, Float32BufferAttribute, Shape, Vector2, Vector3 } from 'three'
import type { BufferGeometry } from 'three'
import { toCreasedNormals } from 'three/examples/jsm/utils/BufferGeometryUtils.js'
import { makeMesh, paint, project, surface } from './mesh'
import type { Paint, Point } from './mesh'
import type { Outline } from './outlines'

const ROUND = Math.PI * 2

/** Flat faces keep flat normals and the bevel between them reads as a round edge: 44 triangles. */
export function box(width: number, height: number, depth: number, bevel = 0.012, tone: Paint = '#ffffff') {
  const half = [width / 2, height / 2, depth / 2]
  // The bevel takes at most 90% of the smallest half, so that a flat part remains: at a depth of
  // 0.01 the default 0.012 shrinks to 0.0045.
  const edge = Math.min(bevel, ...half.map((x) => x * 0.9))
  const positions: number[] = []
  const normals: number[] = []
  const uvs: number[] = []
  // Bits 1, 2 and 4 of the corner's number choose the positive side of x, y and z: corner 5 is
  // right, bottom, front. It gets three vertices, one for each face that meets there, numbered
  // `corner * 3 + face`.
  for (let corner = 0; corner < 8; corner++) {
    const side = [1, 2, 4].map((bit) => (corner & bit ? 1 : -1))
    for (let face = 0; face < 3; face++) {
      // A vertex lies at full distance along its own face's axis and is drawn in by the bevel
      // along the other two.
      const [x, y, z] = side.map((s, k) => s * (half[k] - (k === face ? 0 : edge)))
      positions.push(x, y, z)
      normals.push(...side.map((s, k) => (k === face ? s : 0)))
      uvs.push(face === 0 ? 0.5 + z / depth : 0.5 + x / width, face === 1 ? 0.5 - z / depth : 0.5 + y / height)
    }
  }
  const index: number[] = []
  const point = (i: number) => new Vector3(...positions.slice(i * 3, i * 3 + 3))
  // The box is convex and surrounds the origin, so a normal that points the same way as the sum of
  // the corners points outwards. Callers may therefore list corners in either direction.
  const triangle = (a: number, b: number, c: number) => {
    const start = point(a)
    const out = point(b).sub(start).cross(point(c).sub(start))
    const outwards = out.dot(point(a).add(point(b)).add(point(c))) >= 0
    index.push(...(outwards ? [a, b, c] : [a, c, b]))
  }
  const quad = (a: number, b: number, c: number, d: number) => {
    triangle(a, b, c)
    triangle(a, c, d)
  }
  for (let face = 0; face < 3; face++) {
    const [next, last] = [(face + 1) % 3, (face + 2) % 3]
    // Here x, y and z are signs along the axes `face`, `next` and `last`, not along the world's.
    // For face 1, the signs 1, -1, 1 set bits 2 and 1: corner 3, vertex 3 * 3 + 1 = 10.
    const vertex = (x: number, y: number, z: number, of: number) =>
      ((x > 0 ? 1 << face : 0) + (y > 0 ? 1 << next : 0) + (z > 0 ? 1 << last : 0)) * 3 + of
    for (const x of [-1, 1]) {
      // The flat side comes first, then two bevel strips towards `next`. Strips towards `last` are
      // left out, because they are made when that axis has its turn as `face`.
      quad(vertex(x, -1, -1, face), vertex(x, 1, -1, face), vertex(x, 1, 1, face), vertex(x, -1, 1, face))
      for (const y of [-1, 1])
        quad(vertex(x, y, -1, face), vertex(x, y, -1, next), vertex(x, y, 1, next), vertex(x, y, 1, face))
    }
  }
  for (let corner = 0; corner < 8; corner++) triangle(corner * 3, corner * 3 + 1, corner * 3 + 2)
  const mesh = makeMesh(positions, uvs, index)
  // `makeMesh` has averaged the normals over the bevels; the flat ones replace them.
  mesh.setAttribute('normal', new Float32BufferAttribute(normals, 3))
  return paint(mesh, tone)
}

/** Turned on a lathe: [radius, height] from bottom to top (else it is inside out), rounded unless `hard`. */
export function lathe(
  profile: [radius: number, y: number][],
  sides = 24,
  tone: Paint = '#ffffff',
  { hard = false, rows = 0 } = {},
) {
  // A hard profile gets one row for each stretch, so that `v * steps` lands on its points; more
  // `rows` than that would reach past the last one. Its stretches stay straight, but the normals
  // are still averaged where they meet.
  const steps = rows || (profile.length - 1) * (hard ? 1 : 3)
  const points = profile.map(([r, y]) => new Vector3(r, y, 0))
  const curve = new CatmullRomCurve3(points, false, 'centripetal')
  const place = (u: number, v: number): Point => {
    const { x, y } = hard ? points[Math.round(v * steps)] : curve.getPoint(v)
    // The angle runs backwards so that the triangles face outwards while the profile climbs.
    const a = -u * ROUND
    // The smooth curve can swing past the axis between two points; a negative radius would turn
    // the surface inside out there.
    return [Math.max(x, 0) * Math.cos(a), y, Math.max(x, 0) * Math.sin(a)]
  }
  return paint(surface(sides, steps, place, { closed: true }), tone)
}

/**
 * `closed` joins the ends of the line into a loop; the way round the rod is closed regardless.
 * `steps` counts rows along the length and must be whole, since it also numbers the frames.
 */
interface RodOptions {
  sides?: number
  steps?: number
  closed?: boolean
  tone?: Paint
}

/** A round rod along points; several radii are spread over its length. */
export function rod(points: Point[], radius: number | number[], options: RodOptions = {}) {
  const { sides = 8, steps = (points.length - 1) * 4, closed = false, tone = '#ffffff' } = options
  const curve = new CatmullRomCurve3(
    points.map((p) => new Vector3(...p)),
    closed,
    'centripetal',
  )
  // The frames are spaced by length along the curve, as `getPointAt` is, so row i of the grid
  // finds its own frame at i.
  const { normals, binormals } = curve.computeFrenetFrames(steps, closed)
  const radii = [radius].flat()
  // With radii 0.01, 0.02 and 0.04, t = 0.75 gives k = 1.5 and a radius of 0.03, halfway between
  // the last two. A single radius makes i negative and holds throughout.
  const thick = (t: number) => {
    const k = t * (radii.length - 1)
    const i = Math.min(Math.floor(k), radii.length - 2)
    return i < 0 ? radii[0] : radii[i] + (radii[i + 1] - radii[i]) * (k - i)
  }
  const place = (u: number, v: number): Point => {
    const i = Math.round(v * steps)
    const r = thick(v)
    const a = u * ROUND
    return curve
      .getPointAt(v)
      .addScaledVector(normals[i], Math.cos(a) * r)
      .addScaledVector(binormals[i], Math.sin(a) * r)
      .toArray()
  }
  return paint(surface(sides, steps, place, { closed: true }), tone)
}

/** A moulding round a flat outline; its profile runs from the inside out as [outwards, z]. */
export function moulding(outline: Outline, profile: [out: number, z: number][], tone: Paint, closed = true) {
  const n = outline.length
  // Takes the line from the point before to the point after and turns it clockwise, which leads
  // outwards only if the outline runs counter-clockwise. An open outline uses its end point in
  // place of the missing neighbour.
  const outwards = (i: number) => {
    const [x0, y0] = outline[closed ? (i + n - 1) % n : Math.max(i - 1, 0)]
    const [x1, y1] = outline[closed ? (i + 1) % n : Math.min(i + 1, n - 1)]
    const length = Math.hypot(x1 - x0, y1 - y0) || 1
    return [(y1 - y0) / length, (x0 - x1) / length]
  }
  const columns = closed ? n : n - 1
  const rows = profile.length - 1
  const place = (u: number, v: number): Point => {
    // The last column of a closed outline wraps round to point 0.
    const i = Math.round(u * columns) % n
    const [out, z] = profile[Math.round(v * rows)]
    const [dx, dy] = outwards(i)
    return [outline[i][0] + dx * out, outline[i][1] + dy * out, z]
  }
  // Going counter-clockwise and outwards, the grid would face away from the viewer, hence the
  // flip.
  return paint(surface(columns, rows, place, { closed, flip: true }), tone)
}

/** A flat shape with thickness and a soft edge. */
export function slab(outline: Outline, depth: number, bevel = 0.01, tone: Paint = '#ffffff') {
  const shape = new Shape(outline.map((p) => new Vector2(...p)))
  // The bevels add their thickness at both ends, so the core is shorter by two of them, and the
  // offset keeps the widest part on the given outline. `depth` must be at least twice `bevel`.
  const solid = new ExtrudeGeometry(shape, {
    depth: depth - 2 * bevel,
    bevelEnabled: bevel > 0,
    bevelThickness: bevel,
    bevelSize: bevel,
    bevelOffset: -bevel,
    bevelSegments: 1,
  })
  const mesh: BufferGeometry = toCreasedNormals(solid, 0.7).translate(0, 0, bevel - depth / 2)
  mesh.clearGroups()
  // The creased mesh comes without an index, but merging needs one on all pieces or on none, and
  // `subdivide` reads it too.
  mesh.setIndex(Array.from({ length: mesh.attributes.position.count }, (_, i) => i))
  return paint(project(mesh, 'front'), tone)
}

/** From an ellipsoid (power 2) to a pillow (3) to a mattress (12); `pinch` draws the corners out. */
export function cushion(
  width: number,
  height: number,
  depth: number,
  { power = 3, pinch = 0.12, tone = '#ffffff' as Paint, sides = 20 } = {},
) {
  const bulge = (x: number, k: number) => Math.sign(x) * Math.abs(x) ** k
  // A pillow's corners get as many sides as the rest; a mattress is all corners.
  const outline = (a: number): [number, number] => {
    const [x, y] = [Math.cos(a), Math.sin(a)]
    // Both formulas give the same curve. This one crowds the points into the corners; the one
    // below spreads them evenly by angle.
    if (power > 6) return [bulge(x, 2 / power), bulge(y, 2 / power)]
    const far = (Math.abs(x) ** power + Math.abs(y) ** power) ** (-1 / power)
    return [x * far, y * far]
  }
  const place = (u: number, v: number): Point => {
    const b = (v - 0.5) * Math.PI
    const c = bulge(Math.cos(b), 0.8)
    const [x, y] = outline(u * ROUND).map((k) => k * c)
    // With power 3 and pinch 0.12, the middle of a side shrinks to 0.958 while a corner, where x *
    // y is 0.63, grows to 1.034.
    const k = 1 + pinch * Math.abs(x * y) - pinch * 0.35
    // Flattens the piece towards its rim: halfway out along x the thickness is still 0.93, near
    // the rim it nears 0.45.
    const thin = 1 - 0.55 * (x ** 8 + y ** 8) ** 0.375
    return [(x * k * width) / 2, (y * k * height) / 2, (Math.sin(b) * thin * depth) / 2]
  }
  return paint(surface(sides, sides / 3, place, { closed: true }), tone)
}

export function ball(radius: number | Point, tone: Paint = '#ffffff', sides = 14) {
  const [rx, ry, rz] = typeof radius === 'number' ? [radius, radius, radius] : radius
  const place = (u: number, v: number): Point => {
    const [a, b] = [-u * ROUND, (v - 0.5) * Math.PI]
    return [Math.cos(a) * Math.cos(b) * rx, Math.sin(b) * ry, Math.sin(a) * Math.cos(b) * rz]
  }
  return paint(surface(sides, Math.ceil(sides / 2), place, { closed: true }), tone)
}
