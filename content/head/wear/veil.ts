import { BufferGeometry, Float32BufferAttribute, Mesh } from 'three'
import { picture, toon } from '../../model'
import type { SKRSContext2D } from '../../model'
import { RADIANS, directionOf, hairToSocket, over } from '../hair/skull'
import { clamp, dot, mix, scatter, smooth } from '../vector'
import type { Point3 } from '../vector'

const SIZE = 512

function lace(g: SKRSContext2D) {
  g.fillStyle = '#ffffff'
  g.globalAlpha = 0.34
  g.fillRect(0, 0, SIZE, SIZE)
  const flower = (x: number, y: number, r: number, alpha: number) => {
    g.globalAlpha = alpha
    for (let i = 0; i < 6; i++) {
      const angle = (i / 6) * Math.PI * 2 + x
      g.beginPath()
      g.ellipse(x + Math.cos(angle) * r, y + Math.sin(angle) * r, r * 0.72, r * 0.42, angle, 0, 7)
      g.fill()
    }
  }
  for (let i = 0; i < 26; i++) flower(scatter(i) * SIZE, 40 + scatter(i, 3) * 360, 7 + 5 * scatter(i, 5), 0.75)
  // A border of larger flowers along the hem and the edges.
  for (let i = 0; i < 13; i++) flower(20 + i * 39.4, SIZE - 34, 17, 0.6)
  for (let i = 0; i < 11; i++) for (const x of [14, SIZE - 14]) flower(x, 24 + i * 42, 10, 0.75)
  g.globalAlpha = 0.7
  g.fillRect(0, SIZE - 8, SIZE, 8)
  g.globalAlpha = 1
}

/** How far round her head the flowers go that hold the lace, degrees. */
const WREATH = 74
/** Where its front edges hang, degrees. */
const EDGE = 79
/** Where it leaves her head, and the share of its rows that lie on it: below it hangs straight. */
const FREE = 0.42
const ON_HEAD = 0.68

/** A point of the lace on her head: from under the flowers over the crown and down behind. */
function onHead(u: number, down: number, azimuth: number, fold: number): Point3 {
  const held = mix(WREATH, -WREATH, u)
  const from = directionOf([held, 46 - Math.abs(held) * 0.13])
  const to = directionOf([azimuth, -10])
  const wide = Math.acos(clamp(dot(from, to), -1, 1))
  const [p, q] = [1 - down, down].map((share) => Math.sin(share * wide) / Math.sin(wide)) as [number, number]
  const [x, y, z] = from.map((v, k) => v * p + to[k]! * q) as Point3
  const elevation = Math.asin(clamp(y, -1, 1)) / RADIANS
  // Hair is lowest on the crown, and the edge lies down on it.
  const off =
    28 -
    11 * smooth(45, 75, elevation) -
    (6 + 8 * smooth(15, WREATH, Math.abs(held))) * (1 - down) ** 6 +
    4 * down * fold ** 2 +
    // Beside her ears it goes over into the part that hangs, without a corner.
    8 * Math.abs(Math.sin(azimuth * RADIANS)) * smooth(0.35, 1, down)
  return over(Math.atan2(x, z) / RADIANS, elevation, off)
}

/** A lace veil that falls from the crown over the back. */
export function makeVeil(): Mesh {
  const [columns, rows] = [40, 22]
  const places: number[] = []
  const uvs: number[] = []
  const index: number[] = []
  const place = (u: number, v: number): Point3 => {
    // Its edges fall straight down from the last flowers.
    const azimuth = mix(EDGE, 360 - EDGE, u)
    const fold = Math.sin(u * 44)
    if (v < FREE) return onHead(u, v / FREE, azimuth, fold)
    const angle = (azimuth * Math.PI) / 180
    const down = (v - FREE) / (1 - FREE)
    const radius = (128 + 34 * down ** 1.4) * (1 + 0.05 * fold * v)
    // Wide enough for the fullest hair.
    return [
      Math.sin(angle) * radius * (1 + 0.36 * smooth(-0.1, 0.8, down)),
      mix(34, -250, down),
      -12 + Math.cos(angle) * radius,
    ]
  }
  for (let j = 0; j <= rows; j++) {
    for (let i = 0; i <= columns; i++) {
      const [aside, row] = [(2 * i) / columns - 1, j / rows]
      // Over the middle of her head its lines run apart; below it they are closest where it begins to widen.
      const u = 0.5 + 0.5 * Math.sign(aside) * Math.abs(aside) ** 1.7
      const v = row < ON_HEAD ? (FREE * row) / ON_HEAD : mix(FREE, 1, ((row - ON_HEAD) / (1 - ON_HEAD)) ** 1.5)
      places.push(...hairToSocket(place(u, v)))
      uvs.push(u, 1 - v)
      if (i === columns || j === rows) continue
      const a = j * (columns + 1) + i
      const b = a + columns + 1
      index.push(a, b, a + 1, a + 1, b, b + 1)
    }
  }
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new Float32BufferAttribute(places, 3))
  geometry.setAttribute('uv', new Float32BufferAttribute(uvs, 2))
  geometry.setIndex(index)
  geometry.computeVertexNormals()
  const map = picture(SIZE, SIZE, lace)
  const mesh = new Mesh(geometry, toon({ name: 'veil', map, transparent: true, double: true, shadowIntensity: 0.3 }))
  mesh.name = 'veil'
  mesh.renderOrder = 3
  return mesh
}
