import { BufferGeometry, Float32BufferAttribute, Mesh } from 'three'
import { picture, toon } from '../../model'
import type { SKRSContext2D } from '../../model'
import { RADIANS, anglesOf, directionOf, hairToSocket, over } from '../hair/skull'
import type { Direction } from '../hair/skull'
import { add, clamp, cross, dot, mix, scatter, smooth, spline, sub, unit } from '../vector'
import type { Point3 } from '../vector'

/** Its picture: tulle and its folds at the left, an embroidered flower and a scallop of the trim at the right. */
const SIZE = 256
const HALF = SIZE / 2
const FLOWER: Cell = [HALF, 0]
const SCALLOP: Cell = [HALF, HALF]
type Cell = [x: number, y: number]

function drawVeil(g: SKRSContext2D) {
  // What is clear is white too, or edges would turn grey.
  g.fillStyle = 'rgba(255, 255, 255, 0.008)'
  g.fillRect(HALF, 0, HALF, SIZE)
  for (let x = 0; x < HALF; x++) {
    const aside = (x / HALF) * 2 - 1
    // Denser where a fold turns away, with finer ones between.
    const turned = Math.cos(aside * FOLDS) ** 2 * 0.7 + 0.3 * Math.sin(aside * FOLDS * 2.6 + 1) ** 2
    // It begins clear, or its edge would lie like a lid on dark hair.
    const tulle = g.createLinearGradient(0, 0, 0, SIZE * 0.55)
    for (const [down, share] of [
      [0, 0.2],
      [0.4, 0.6],
      [1, 1],
    ] as const)
      // prettier-ignore
      tulle.addColorStop(down, `rgba(255, 246, 251, ${share * (0.34 + 0.24 * turned ** 1.5)})`)
    g.fillStyle = tulle
    g.fillRect(x, 0, 1, SIZE)
  }
  g.fillStyle = '#ffffff'
  const round = (x: number, y: number, r: number) => {
    g.beginPath()
    g.arc(x, y, r, 0, 7)
    g.fill()
  }
  const [fx, fy] = FLOWER.map((v) => v + HALF / 2) as Cell
  for (let i = 0; i < 5; i++) {
    g.save()
    g.translate(fx, fy)
    g.rotate((i / 5) * Math.PI * 2)
    g.beginPath()
    g.ellipse(0, -34, 18, 24, 0, 0, 7)
    g.fill()
    g.restore()
  }
  g.fillStyle = '#f7cfdd'
  round(fx, fy, 10)
  g.fillStyle = '#ffffff'
  const [sx, sy] = SCALLOP
  // An arch with a row of pearls, which runs on in the next one.
  g.globalAlpha = 0.75
  g.beginPath()
  g.rect(sx, sy + 4, HALF, 34)
  g.ellipse(sx + HALF / 2, sy + 36, HALF / 2, 62, 0, 0, Math.PI)
  g.fill()
  g.globalAlpha = 1
  g.fillRect(sx, sy + 4, HALF, 10)
  // White with a fine rosy edge, or it would be lost on a white gown.
  for (const [wide, color] of [
    [11, '#f3cfe0'],
    [7, '#ffffff'],
  ] as const) {
    g.lineWidth = wide
    g.strokeStyle = color
    g.beginPath()
    g.ellipse(sx + HALF / 2, sy + 36 - (11 - wide) / 2, HALF / 2 - 5, 60, 0, 0, Math.PI)
    g.stroke()
  }
  round(sx + HALF / 2, sy + 58, 13)
  for (const side of [-1, 1]) round(sx + HALF / 2 + side * 32, sy + 46, 8)
}

/** How far round her head its flowers go, and where it leaves her head behind, degrees. */
const WREATH = 54
const BEHIND = 66
const LEAVES = 22
/** It is gathered on a comb behind the top of her head: how far that goes to each side, and how far back it lies, degrees. */
const COMB = 43
const BACK = 24
/** So far round her it hangs to each side, degrees. */
const ROUND = 68
/** How its folds lie side by side. */
const FOLDS = 17
const COLUMNS = 54
const ROWS = 18

const straight = (aside: number): Point3 => {
  const [a, back] = [aside * COMB * RADIANS, BACK * RADIANS]
  return [Math.sin(a), Math.cos(a) * Math.cos(back), -Math.cos(a) * Math.sin(back)]
}
/** From here on the comb bends forwards, to the flowers over her ears, which bend up to it from this azimuth on. */
const BENT = 0.6
const OVER_EAR: Direction = [81, 40.7]

/** The bend over her ear on a side, from the flowers ahead of it up to the comb: without it both would meet in a corner. */
export function onBend(side: number, share: number): Direction {
  const [a, b, c] = [directionOf([side * OVER_EAR[0], OVER_EAR[1]]), straight(side), straight(side * BENT)]
  return anglesOf(unit(a.map((v, k) => mix(mix(v, b[k]!, share), mix(b[k]!, c[k]!, share), share)) as Point3))
}
/** A place on the comb; `aside` goes from -1 to 1, her left. */
export const onComb = (aside: number): Direction =>
  Math.abs(aside) > BENT
    ? onBend(Math.sign(aside), 1 - (0.45 * (Math.abs(aside) - BENT)) / (1 - BENT))
    : anglesOf(straight(aside))
const onWreath = (aside: number): Direction => [WREATH * aside, 46 - Math.abs(WREATH * aside) * 0.13]

/** The line in which the veil falls, from where it is held over her head to the hem; `loose` mm farther out where it leaves her head. */
function fallLine(aside: number, held: Direction, loose: number): Point3[] {
  const from = directionOf(held)
  const to = directionOf([180 - BEHIND * aside, LEAVES - 12 * aside ** 2])
  const wide = Math.acos(clamp(dot(from, to), -1, 1))
  const line = [0, 0.14, 0.3, 0.48, 0.66, 0.84].map((down): Point3 => {
    const [p, q] = [1 - down, down].map((share) => Math.sin(share * wide) / Math.sin(wide)) as [number, number]
    const [azimuth, elevation] = anglesOf(unit(from.map((v, k) => v * p + to[k]! * q) as Point3))
    // Close over her hair, which is highest over her forehead.
    const forehead = smooth(50, 15, Math.abs(azimuth)) * smooth(62, 44, elevation)
    const off = 15 - 4 * smooth(55, 80, elevation) + 11 * forehead - 4 * aside ** 4 * (1 - down) + loose * down ** 2
    return over(azimuth, elevation, off)
  })
  // Behind her it hangs free, round her back and shoulders, and is longest in the middle. A ponytail swings out below it.
  const hem = mix(-262, -104, Math.abs(aside) ** 2.6)
  const turned = aside * ROUND * RADIANS
  for (const down of [0, 0.3, 0.65, 1]) {
    // Were they deeper, one would look along their sides, which are hard lines then.
    const fold = Math.sin(aside * FOLDS) * 8 * down ** 0.8
    const [wide, deep] = [130 + 56 * down + fold, 132 + loose + 36 * smooth(0, 0.45, down) + 8 * down + fold]
    line.push([Math.sin(turned) * wide, mix(60, hem, down), -(Math.cos(turned) ** (1 - 0.4 * down)) * deep])
  }
  return line
}

/** The cloth by itself, in metres from the head socket, as if it fell from the flowers: so smooth lies the hair below it. */
export function veilRoom(): BufferGeometry {
  const places = Array.from({ length: COLUMNS + 1 }, (_, i) => {
    const aside = (2 * i) / COLUMNS - 1
    const line = fallLine(aside, onWreath(aside), 14)
    return Array.from({ length: ROWS + 1 }, (_, j) => hairToSocket(spline(line, j / ROWS)))
  })
  const index: number[] = []
  for (let a = 0; a < COLUMNS * (ROWS + 1); a++) {
    const b = a + ROWS + 1
    if (a % (ROWS + 1) < ROWS) index.push(a, a + 1, b, b, a + 1, b + 1)
  }
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new Float32BufferAttribute(places.flat(2), 3))
  geometry.setIndex(index)
  return geometry
}

/** A veil of tulle with a trim of lace that falls from its comb over the back. */
export function makeVeil(): Mesh {
  const places: number[] = []
  const uvs: number[] = []
  const index: number[] = []
  const lines = new Map<number, Point3[]>()
  const place = (aside: number, down: number): Point3 => {
    let line = lines.get(aside)
    if (!line) lines.set(aside, (line = fallLine(aside, onComb(aside), 8)))
    return spline(line, down)
  }
  const corner = (point: Point3, x: number, y: number) => {
    places.push(...hairToSocket(point))
    uvs.push(x / SIZE, 1 - y / SIZE)
  }
  for (let j = 0; j <= ROWS; j++) {
    for (let i = 0; i <= COLUMNS; i++) {
      corner(place((2 * i) / COLUMNS - 1, j / ROWS), 2 + (i / COLUMNS) * (HALF - 4), 2 + (j / ROWS) * (SIZE - 4))
      if (i === COLUMNS || j === ROWS) continue
      const a = j * (COLUMNS + 1) + i
      const b = a + COLUMNS + 1
      index.push(a, b, a + 1, a + 1, b, b + 1)
    }
  }
  /** A part of the picture laid on the tulle, between four points. */
  const patch = (points: [Point3, Point3, Point3, Point3], [x, y]: Cell) => {
    const first = places.length / 3
    const [left, top, right, bottom] = [x + 1, y + 1, x + HALF - 1, y + HALF - 1]
    const corners: Cell[] = [[left, top], [right, top], [right, bottom], [left, bottom]] // prettier-ignore
    points.forEach((point, i) => corner(point, ...corners[i]!))
    index.push(first, first + 3, first + 1, first + 1, first + 3, first + 2)
  }
  // The trim runs down one edge, along the hem and up the other edge.
  const edge = [
    ...Array.from({ length: 31 }, (_, i) => place(-1, 0.06 + (0.94 * i) / 31)),
    ...Array.from({ length: 61 }, (_, i) => place(i / 30 - 1, 1)),
    ...Array.from({ length: 31 }, (_, i) => place(1, 1 - (0.94 * (i + 1)) / 31)),
  ]
  const inner = (i: number) => {
    const at = edge[i]!
    const along = unit(sub(edge[Math.min(i + 1, edge.length - 1)]!, edge[Math.max(i - 1, 0)]!))
    const middle: Point3 = [0, clamp(at[1], -90, 150), at[2]]
    const inwards = sub(middle, at)
    return unit(add(inwards, along, -dot(inwards, along)))
  }
  const lengths = [0]
  for (let i = 1; i < edge.length; i++) lengths.push(lengths[i - 1]! + Math.hypot(...sub(edge[i]!, edge[i - 1]!)))
  const count = Math.round(lengths.at(-1)! / 19)
  const onEdge = (share: number) => {
    const far = share * lengths.at(-1)!
    const i = clamp(lengths.findIndex((length) => length >= far) - 1, 0, edge.length - 2)
    const t = clamp((far - lengths[i]!) / (lengths[i + 1]! - lengths[i]!))
    const [a, b] = [edge[i]!, edge[i + 1]!]
    const [p, q] = [inner(i), inner(i + 1)]
    return [a.map((v, k) => mix(v, b[k]!, t)) as Point3, p.map((v, k) => mix(v, q[k]!, t)) as Point3] as const
  }
  // It grows slowly from both ends, or its first arches would stand out beside her head.
  const wideAt = (i: number) => smooth(1, 12, Math.min(i, count - i))
  for (let i = 0; i < count; i++) {
    const [[a, inA], [b, inB]] = [onEdge(i / count), onEdge((i + 1) / count)]
    const [wide, next] = [wideAt(i), wideAt(i + 1)]
    patch([add(a, inA, 5 * wide), add(b, inB, 5 * next), add(b, inB, -13 * next), add(a, inA, -13 * wide)], SCALLOP)
  }
  // Flowers are embroidered all over it, the larger ones below.
  for (let i = 0; i < 30; i++) {
    const down = 0.36 + 0.56 * ((i * 0.5698) % 1) ** 0.8
    const aside = (0.9 + 0.9 * down) * (((i * 0.7549) % 1) - 0.5)
    const at = place(aside, down)
    const x = unit(sub(place(aside + 0.02, down), place(aside - 0.02, down)))
    const out = unit(cross(x, sub(place(aside, down + 0.01), place(aside, down - 0.01))))
    const y = cross(out, x)
    const turn = i * 1.3
    const size = 10 + 8 * down + 2 * scatter(i, 3)
    const point = (angle: number) => add(add(at, x, Math.cos(turn + angle) * size), y, Math.sin(turn + angle) * size)
    patch([point(0), point(-Math.PI / 2), point(Math.PI), point(Math.PI / 2)], FLOWER)
  }
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new Float32BufferAttribute(places, 3))
  geometry.setAttribute('uv', new Float32BufferAttribute(uvs, 2))
  geometry.setIndex(index)
  geometry.computeVertexNormals()
  // What is laid on the tulle is lit alike, or each arch of lace would have a grey of its own.
  const { position, normal } = geometry.attributes
  for (let i = (COLUMNS + 1) * (ROWS + 1); i < position!.count; i++)
    normal!.setXYZ(i, ...unit([position!.getX(i), 0.06, position!.getZ(i)]))
  const map = picture(SIZE, SIZE, drawVeil)
  const mesh = new Mesh(geometry, toon({ name: 'veil', map, transparent: true, double: true, shadowIntensity: 0.3 }))
  mesh.name = 'veil'
  mesh.renderOrder = 3
  return mesh
}
