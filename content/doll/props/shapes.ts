import {
  BufferGeometry,
  CatmullRomCurve3,
  ExtrudeGeometry,
  LatheGeometry,
  Shape,
  SphereGeometry,
  TubeGeometry,
  Vector2,
  Vector3,
} from 'three'
import { RoundedBoxGeometry } from 'three/examples/jsm/geometries/RoundedBoxGeometry.js'

export type Place = [x: number, y: number, z: number]

const DEGREE = Math.PI / 180

/** Moves a piece: first turned about x, y and z in degrees, then shifted. */
export const put = (
  piece: BufferGeometry,
  [x, y, z]: Place,
  [a, b, c]: Place = [0, 0, 0],
  scale: number | Place = 1,
) => {
  const [p, q, r] = typeof scale === 'number' ? [scale, scale, scale] : scale
  return piece
    .clone()
    .scale(p, q, r)
    .rotateX(a * DEGREE)
    .rotateY(b * DEGREE)
    .rotateZ(c * DEGREE)
    .translate(x, y, z)
}

export const box = (width: number, height: number, depth: number, round = 0.02) =>
  new RoundedBoxGeometry(width, height, depth, 2, round)

export const ball = (radius: number, rows = 12) => new SphereGeometry(radius, Math.round(rows * 1.5), rows)

/** Turned on a lathe: [radius, height] from the lower end to the upper one. */
export const turned = (profile: [number, number][], sides = 28) =>
  new LatheGeometry(
    profile.map(([r, y]) => new Vector2(Math.max(r, 0.0001), y)),
    sides,
  )

export const tube = (points: Place[], radius: number, closed = false) =>
  new TubeGeometry(
    new CatmullRomCurve3(
      points.map((p) => new Vector3(...p)),
      closed,
    ),
    points.length * 5,
    radius,
    8,
    closed,
  )

/** A flat outline with a soft edge, `depth` thick, in the middle of z; `steps` make each of its curves. */
export function plate(outline: Shape, depth: number, edge = depth * 0.4, steps = 6): BufferGeometry {
  const geometry = new ExtrudeGeometry(outline, {
    depth: Math.max(0.0005, depth - 2 * edge),
    bevelSize: edge,
    bevelThickness: edge,
    bevelSegments: 2,
    curveSegments: steps,
  })
  return geometry.translate(0, 0, -depth / 2 + edge)
}

/** A heart `size` wide and high, its middle at the origin. */
export function heart(size: number): Shape {
  const k = size / 2
  return new Shape()
    .moveTo(0, -k)
    .bezierCurveTo(-0.5 * k, -0.45 * k, -1.08 * k, -0.1 * k, -1.02 * k, 0.42 * k)
    .bezierCurveTo(-0.96 * k, 0.95 * k, -0.25 * k, 1.05 * k, 0, 0.5 * k)
    .bezierCurveTo(0.25 * k, 1.05 * k, 0.96 * k, 0.95 * k, 1.02 * k, 0.42 * k)
    .bezierCurveTo(1.08 * k, -0.1 * k, 0.5 * k, -0.45 * k, 0, -k)
}

/** A star with round points. */
export function star(size: number, points = 5, inner = 0.5): Shape {
  const corner = (i: number) => {
    const radius = (i % 2 ? inner : 1) * size * 0.5
    const angle = (i * Math.PI) / points
    return new Vector2(Math.sin(angle) * radius, Math.cos(angle) * radius)
  }
  const shape = new Shape()
  for (let i = 0; i < points * 2; i++) {
    const at = corner(i)
    const before = corner(i - 1).lerp(at, 0.72)
    const after = corner(i + 1).lerp(at, 0.72)
    if (i) shape.lineTo(before.x, before.y)
    else shape.moveTo(before.x, before.y)
    shape.quadraticCurveTo(at.x, at.y, after.x, after.y)
  }
  return shape
}

/** A closed outline through points, softly curved. */
export function outline(points: [number, number][]): Shape {
  const shape = new Shape()
  const middle = (i: number) => {
    const [a, b] = points[i % points.length]!
    const [c, d] = points[(i + 1) % points.length]!
    return [(a + c) / 2, (b + d) / 2] as const
  }
  shape.moveTo(...middle(points.length - 1))
  points.forEach(([x, y], i) => shape.quadraticCurveTo(x, y, ...middle(i)))
  return shape
}

/** A ribbon bow in the plane z = 0: two loops and a knot. It lies on a lid, which would cut through what hangs lower. */
export function bow(size: number): BufferGeometry[] {
  const loop = outline([
    [0.02, 0.05],
    [0.3, 0.3],
    [0.55, 0.26],
    [0.6, 0.02],
    [0.32, -0.1],
    [0.02, -0.05],
  ])
  const one = plate(loop, 0.14).scale(size, size, size)
  return [
    put(one, [0, 0, 0.01 * size]),
    put(one, [0, 0, 0], [0, 180, 0]),
    put(ball(0.1), [0, 0, 0.03 * size], [0, 0, 0], size),
  ]
}
