import { BufferAttribute, BufferGeometry, Euler, Float32BufferAttribute, Matrix4, Quaternion, Vector3 } from 'three'
import { mergeGeometries } from 'three/examples/jsm/utils/BufferGeometryUtils.js'
import { blend, rgb } from './color'
import type { Tone } from './color'

/** Pieces of rooms: metres, y up, +z towards the viewer. Their vertex colour is the paint; light comes later. */

export type Point = [x: number, y: number, z: number]

export interface Where {
  at?: Point
  /** Radians about x, y and z; y turns last. */
  turn?: Point
  scale?: number | Point
}

/** A colour, or one for each place: x, y, z in metres, u and v along the surface. */
export type Paint = Tone | ((x: number, y: number, z: number, u: number, v: number) => Tone)

export function makeMesh(positions: number[], uvs: number[], index: number[]): BufferGeometry {
  const mesh = new BufferGeometry()
  mesh.setAttribute('position', new Float32BufferAttribute(positions, 3))
  mesh.setAttribute('uv', new Float32BufferAttribute(uvs, 2))
  mesh.setIndex(index)
  mesh.computeVertexNormals()
  return paint(mesh, '#ffffff')
}

/** The one surface that everything curved is made of: a grid over u and v from 0 to 1. */
export function surface(
  columns: number,
  rows: number,
  place: (u: number, v: number) => Point,
  { closed = false, flip = false } = {},
): BufferGeometry {
  const [nu, nv] = [Math.round(columns), Math.round(rows)]
  const positions: number[] = []
  const uvs: number[] = []
  const index: number[] = []
  for (let j = 0; j <= nv; j++) {
    for (let i = 0; i <= nu; i++) {
      positions.push(...place(i / nu, j / nv))
      uvs.push(i / nu, j / nv)
    }
  }
  for (let j = 0; j < nv; j++) {
    for (let i = 0; i < nu; i++) {
      const a = j * (nu + 1) + i
      const [b, c, d] = [a + 1, a + nu + 1, a + nu + 2]
      index.push(...(flip ? [a, c, b, b, c, d] : [a, b, c, b, d, c]))
    }
  }
  const mesh = makeMesh(positions, uvs, index)
  if (closed) closeSeam(mesh, nu, nv)
  return mesh
}

/** Both ends of a closed surface get one normal, so that no line shows. */
function closeSeam(mesh: BufferGeometry, nu: number, nv: number) {
  const { normal } = mesh.attributes
  const [a, b] = [new Vector3(), new Vector3()]
  for (let j = 0; j <= nv; j++) {
    const first = j * (nu + 1)
    a.fromBufferAttribute(normal, first)
      .add(b.fromBufferAttribute(normal, first + nu))
      .normalize()
    normal.setXYZ(first, a.x, a.y, a.z)
    normal.setXYZ(first + nu, a.x, a.y, a.z)
  }
}

export function paint(mesh: BufferGeometry, tone: Paint): BufferGeometry {
  const { position, uv } = mesh.attributes
  const colors = new Float32Array(position.count * 3)
  const plain = typeof tone === 'function' ? null : rgb(tone)
  for (let i = 0; i < position.count; i++) {
    const own = plain ?? rgb((tone as Exclude<Paint, Tone>)(...pointAt(mesh, i), uv.getX(i), uv.getY(i)))
    colors.set(own, i * 3)
  }
  mesh.setAttribute('color', new BufferAttribute(colors, 3))
  return mesh
}

export const pointAt = ({ attributes: { position: p } }: BufferGeometry, i: number): Point => [
  p.getX(i),
  p.getY(i),
  p.getZ(i),
]

/** From the lowest point to the highest, or along another axis, between two colours. */
export function fade(mesh: BufferGeometry, from: Tone, to: Tone, axis: 'x' | 'y' | 'z' = 'y'): BufferGeometry {
  mesh.computeBoundingBox()
  const { min, max } = mesh.boundingBox!
  const k = 'xyz'.indexOf(axis)
  return paint(mesh, (...p) => blend(from, to, (p[k] - min[axis]) / (max[axis] - min[axis] || 1)))
}

/** The picture lies on the piece as seen from above, or from the front. */
export function project(mesh: BufferGeometry, from: 'above' | 'front'): BufferGeometry {
  mesh.computeBoundingBox()
  const { min, max } = mesh.boundingBox!
  const { uv } = mesh.attributes
  for (let i = 0; i < uv.count; i++) {
    const [x, y, z] = pointAt(mesh, i)
    const up = from === 'front' ? (y - min.y) / (max.y - min.y) : (max.z - z) / (max.z - min.z)
    uv.setXY(i, (x - min.x) / (max.x - min.x), up)
  }
  return mesh
}

/** A copy that stands somewhere else. */
export function put(mesh: BufferGeometry, { at = [0, 0, 0], turn = [0, 0, 0], scale = 1 }: Where): BufferGeometry {
  const [x, y, z] = typeof scale === 'number' ? [scale, scale, scale] : scale
  const rotation = new Quaternion().setFromEuler(new Euler(...turn, 'YXZ'))
  return mesh.clone().applyMatrix4(new Matrix4().compose(new Vector3(...at), rotation, new Vector3(x, y, z)))
}

type Pieces = BufferGeometry | false | Pieces[]
export const join = (...pieces: Pieces[]): BufferGeometry =>
  mergeGeometries((pieces.flat(9) as (BufferGeometry | false)[]).filter((piece) => piece !== false))

/** Moves every point and smooths the piece anew. */
export function bend(mesh: BufferGeometry, move: (x: number, y: number, z: number) => Point): BufferGeometry {
  const { position } = mesh.attributes
  for (let i = 0; i < position.count; i++) position.setXYZ(i, ...move(...pointAt(mesh, i)))
  mesh.computeVertexNormals()
  return mesh
}
