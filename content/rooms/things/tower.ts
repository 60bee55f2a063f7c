import { moulding, paint, surface } from '../kit'
import type { Outline, Point, Room } from '../kit'

/**
 * The shell of a tower room: floor, a wall that bends round the corners, mouldings, ceiling, and one window with a deep
 * frame in the flat part of the wall. The room needs the tiles "floor" and "wall".
 */

const USUAL_HEIGHT = 3
/** The wall is flat for so far to each side, then it turns with this radius. */
const FLAT = 0.95
const TURN = 0.85
const WHITE = '#FFFDFE'
/** Where a frame ends and a cloud may begin. */
const RIM = '#B9A3DE'

/** The wall seen from above: metres along it from the middle to a place in the room. */
function wallAt(along: number, back: number): [x: number, z: number] {
  const beyond = Math.abs(along) - FLAT
  const side = Math.sign(along)
  const corner = (Math.PI / 2) * TURN
  if (beyond <= 0) return [along, back]
  if (beyond >= corner) return [side * (FLAT + TURN), back + TURN + beyond - corner]
  return [side * (FLAT + TURN * Math.sin(beyond / TURN)), back + TURN * (1 - Math.cos(beyond / TURN))]
}

const SKIRTING: [number, number][] = [
  [0, 0.13],
  [0.016, 0.125],
  [0.02, 0.1],
  [0.028, 0.09],
  [0.03, 0],
]
const RAIL: [number, number][] = [
  [0, 0.75],
  [0.03, 0.745],
  [0.034, 0.725],
  [0.016, 0.71],
  [0.012, 0.69],
  [0, 0.685],
]
/** Metres below the ceiling. */
const CORNICE: [number, number][] = [
  [0, 0.02],
  [0.1, 0.03],
  [0.09, 0.1],
  [0.03, 0.16],
  [0, 0.2],
]
const REVEAL: [number, number][] = [
  [0, -0.16],
  [0, 0],
]
/** It stands before the wall from the window's edge on, and its outer edge lies in the wall, whose corners are others. */
const FRAME: [number, number][] = [
  [-0.03, -0.12],
  [-0.03, -0.05],
  [-0.012, -0.02],
  [0, 0.02],
  [0.02, 0.045],
  [0.05, 0.035],
  [0.075, 0.045],
  [0.095, 0.03],
  [0.1, -0.01],
]

interface TowerOptions {
  ceiling?: string
  high?: number
}

export function addTower(room: Room, back: number, window: Outline, options: TowerOptions = {}): void {
  const { ceiling = '#EDE3FA', high = USUAL_HEIGHT } = options
  room.add(
    surface(1, 1, (u, v) => [-1.85 + 3.7 * u, 0, 2.4 + (back - 2.5) * v]),
    { tile: 'floor', texels: 150, edge: 0.42 },
  )
  room.add(windowWall(back, window, high), { tile: 'wall' })
  for (const side of [-1, 1]) {
    for (const part of [1, 3, 5]) {
      const far = part > 3
      const strip = surface(
        far ? 4 : 10,
        far ? 5 : 10,
        (u, v) => {
          const [x, z] = wallAt(side * FLAT * (part + 2 * u), back)
          return [x, v * high, z]
        },
        { flip: side < 0 },
      )
      room.add(strip, { tile: 'wall', edge: far ? 1 : 0.3 })
    }
  }
  const plan = Array.from({ length: 61 }, (_, i): [number, number] => {
    const [x, z] = wallAt((i / 30 - 1) * 6.6, back)
    return [x, -z]
  })
  const cornice = CORNICE.map(([out, below]): [number, number] => [out, high - below])
  for (const profile of [SKIRTING, RAIL, cornice])
    room.add(moulding(plan, profile, '#FFFAFD', false), { turn: [-Math.PI / 2, 0, 0], edge: 0.6 })
  const lid = surface(1, 1, (u, v) => [-1.9 + 3.8 * u, high - 0.01, 2.6 + (back - 2.7) * v])
  room.add(paint(lid, ceiling), { edge: 2, lit: false, cast: true })

  const at: Point = [0, 0, back]
  room.add(moulding(window, REVEAL, '#FFF6FA'), { at })
  room.add(
    moulding(window, FRAME, (_x, _y, _z, _u, outwards) => (outwards < 0.2 ? RIM : WHITE)),
    { at },
  )
}

/** The flat part of the wall, spread between the window's edge and its own border. */
function windowWall(back: number, window: Outline, high: number) {
  const middle = high / 2
  const border = ([x, y]: [number, number]): [number, number] => {
    const [dx, dy] = [x || 1e-6, y - middle || 1e-6]
    const reach = Math.min(FLAT / Math.abs(dx), middle / Math.abs(dy))
    return [dx * reach, middle + dy * reach]
  }
  const dense: Outline = window.flatMap(([x, y], i) => {
    const [x1, y1] = window[(i + 1) % window.length]
    const count = Math.ceil(Math.hypot(x1 - x, y1 - y) / 0.12)
    return Array.from({ length: count }, (_, k): [number, number] => [
      x + ((x1 - x) * k) / count,
      y + ((y1 - y) * k) / count,
    ])
  })
  const outer = dense.map(border)
  // The corners themselves must be among the points.
  for (const corner of [-FLAT, FLAT].flatMap((x) => [0, high].map((y): [number, number] => [x, y]))) {
    const distance = ([x, y]: [number, number]) => Math.hypot(x - corner[0], y - corner[1])
    const borders = dense.map(border)
    const nearest = borders.reduce((best, point, i) => (distance(point) < distance(borders[best]) ? i : best), 0)
    outer[nearest] = corner
  }
  const wall = surface(
    dense.length,
    5,
    (u, v) => {
      const i = Math.round(u * dense.length) % dense.length
      const [[x, y], [x1, y1]] = [dense[i], outer[i]]
      return [x + (x1 - x) * v, y + (y1 - y) * v, back]
    },
    { flip: true },
  )
  const { position, uv } = wall.attributes
  for (let i = 0; i < uv.count; i++) uv.setXY(i, (position.getX(i) + FLAT) / (2 * FLAT), position.getY(i) / high)
  return wall
}
