import { BufferAttribute } from 'three'
import type { BufferGeometry } from 'three'
import { makeMysteryBox } from '../doll/props'
import { freeze, meshesOf, thin } from '../model'
import { ball, blend, box, heart, join, lathe, paint, plate, put, rod, Room, slab, smooth, star, surface } from './kit'
import type { LightPlan, Point, Tone } from './kit'
import { bow, lace as hangLace } from './things/cloth'
import { GOLD } from './things/metal'
import { addGarland } from './things/plants'
import { halo, lace, white } from './tiles/home'
import { bloomTiles } from './tiles/outside'

/**
 * The shelf of the lucky boxes, as a little shop window: two rows of three. It is seen straight from the front, 240
 * canvas pixels a row, before a picture of the screen.
 */

const ROW = 0.66
const COLUMN = 0.44
/** Tops of the boards, the upper one first. */
const BOARDS = [0.02, 0.02 - ROW]
const HALF = 0.68
/** The posts stand here, with their whole foot on the plinth. */
const POST = HALF - 0.012

const light: LightPlan = {
  up: [0.92, 0.88, 0.9],
  down: [0.8, 0.72, 0.78],
  front: [0.42, 0.38, 0.36],
  reach: 0.5,
}

/** The same box that flies out to be opened, as a still piece. */
function luckyBox(): BufferGeometry {
  const pieces = meshesOf(freeze(makeMysteryBox())).map((mesh) => {
    const piece = mesh.geometry.clone()
    const { count } = piece.attributes.position
    if (!piece.attributes.uv) piece.setAttribute('uv', new BufferAttribute(new Float32Array(count * 2), 2))
    return piece
  })
  return shadeSides(thin(join(pieces), 0.6, 0.0005))
}

/** They stand without light of the room, in which their fronts and sides would be one. */
function shadeSides(box: BufferGeometry): BufferGeometry {
  const { color, normal } = box.attributes
  for (let i = 0; i < color.count; i++) {
    const shade = 1 - 0.2 * Math.abs(normal.getX(i)) ** 3
    color.setXYZ(i, color.getX(i) * shade, color.getY(i) * shade, color.getZ(i) * shade)
  }
  return box
}

export function makeBoxShelf() {
  const room = new Room('shelf', 'shelf_lace', { white, halo, lace, ...bloomTiles }, light)
  addCabinet(room)
  addAwning(room)
  // They throw no shadows, which would stay behind on the shelf when a box has been taken, and take none, which turn
  // their gold brown.
  const lucky = luckyBox()
  for (let slot = 0; slot < 6; slot++) {
    const [row, column] = [Math.floor(slot / 3), slot % 3]
    const own = room.node(`manghe${slot}`, [(column - 1) * COLUMN, BOARDS[row], 0.1])
    room.add(lucky, { at: own.position.toArray(), own, lit: false })
  }
  room.camera('MainCamera', 30, [0, 0.03, 5.75], [0, 0, 0])
  room.node('col1', [-COLUMN / 2, BOARDS[0], 0.1])
  room.node('col2', [COLUMN / 2, BOARDS[0], 0.1])
  room.node('label', [0, BOARDS[1] - 0.165, 0.28])
  room.node('destPos', [0, -0.15, 3.35])
  return room.build()
}

function addCabinet(room: Room) {
  const [top, bottom] = [BOARDS[0] + ROW - 0.05, BOARDS[1]]
  const back = box(HALF * 2, top - bottom + 0.1, 0.03, 0.005, (_x, y) => (y > 0 ? '#FFE6F1' : '#F6D8EC'))
  room.add(back, { at: [0, (top + bottom) / 2, -0.13], edge: 0.12 })
  for (const y of BOARDS) {
    room.add(box(HALF * 2 + 0.06, 0.045, 0.44, 0.016, '#FFFDFE'), { at: [0, y - 0.0225, 0.07], edge: 0.12 })
    const edge = (height: number, z: number) =>
      Array.from({ length: 17 }, (_, i): Point => [(i / 16 - 0.5) * 2 * (HALF + 0.025), height, z])
    room.add(hangLace(edge(y - 0.03, 0.292), edge(y - 0.105, 0.296)), { tile: 'lace', layer: 'cutout', lit: false })
  }
  for (const side of [-1, 1]) {
    const post = lathe(
      [
        // Its foot stands in the plinth.
        [0.045, bottom - 0.06],
        [0.05, bottom + 0.06],
        [0.032, bottom + 0.12],
        [0.032, top - 0.12],
        [0.05, top - 0.06],
        [0.045, top],
      ],
      14,
      '#FFD3E2',
      { rows: 14 },
    )
    room.add(post, { at: [side * POST, 0, 0.22], edge: 0.15 })
    // It stays before the post and, in its middle, before the board: behind them it would seem torn.
    const vine = Array.from({ length: 7 }, (_, i): Point => {
      const y = bottom + 0.1 + ((top - bottom - 0.2) * i) / 6
      return [
        side * POST + 0.045 * Math.sin(i * 2.1),
        y,
        0.25 + 0.026 * Math.abs(Math.cos(i * 2.1)) + (i === 3 ? 0.05 : 0),
      ]
    })
    addGarland(room, vine, { size: 0.03, every: 0.09, flowers: 0.6, seed: 6 + side })
  }
  // The plinth carries the sign with the number of draws.
  // Its shade is painted: worked into so few corners, that of sign and hearts would be ragged.
  const shade = (_x: number, y: number, z: number): Tone =>
    z < 0.19 ? '#FFD6E6' : blend('#FFC4DC', '#F5A9C8', smooth(0.02, 0.13, y))
  const plinth = slab(plate(HALF * 2 + 0.12, 0.3, 0.05), 0.4, 0.02, shade)
  room.add(plinth, { at: [0, bottom - 0.19, 0.06], lit: false, edge: 0.15 })
  room.add(slab(plate(HALF * 2 - 0.16, 0.15, 0.03), 0.03, 0.01, '#FFF9F0'), {
    at: [0, bottom - 0.185, 0.262],
    edge: 0.2,
  })
  for (const side of [-1, 1])
    room.add(put(slab(heart(0.09), 0.02, 0.006, '#FF7FAE'), { at: [side * (HALF - 0.01), bottom - 0.185, 0.275] }))
}

/** Striped cloth over the shelf, with a star on top. */
function addAwning(room: Room) {
  const top = BOARDS[0] + ROW - 0.05
  const stripes = 11
  const width = HALF + 0.1
  const columns = 11
  // The last column of each stripe is so narrow that its colour does not run into the next one's.
  const columnAt = (u: number) => Math.round(u * stripes * columns)
  const across = (u: number) => {
    const column = columnAt(u)
    return (Math.floor(column / columns) + ((column % columns) / (columns - 1)) * 0.99) / stripes
  }
  const cloth = surface(stripes * columns, 8, (u, v) => {
    const x = across(u)
    const scallop = Math.abs(Math.sin(x * stripes * Math.PI))
    const down = 1 - v
    const y = top + 0.2 - 0.2 * down ** 1.3 - (down > 0.99 ? 0.05 * scallop : 0)
    return [(x - 0.5) * 2 * width * (0.94 + 0.06 * down), y, 0.02 + 0.34 * down]
  })
  const stripe = (_x: number, _y: number, _z: number, u: number): Tone =>
    Math.floor(Math.min(columnAt(u), stripes * columns - 1) / columns) % 2 ? '#FFFFFF' : '#FF8FBF'
  room.add(paint(cloth, stripe), { edge: 0.3 })
  const rail: Point[] = [
    [-width * 0.94, top + 0.2, 0.02],
    [0, top + 0.2, 0.02],
    [width * 0.94, top + 0.2, 0.02],
  ]
  room.add(rod(rail, 0.022, { steps: 12, tone: GOLD }))
  for (const side of [-1, 1]) room.add(ball(0.035, GOLD, 20), { at: [side * width * 0.94, top + 0.2, 0.02] })
  room.add(
    join(
      put(slab(star(0.13, 0.55), 0.04, 0.012, '#FFC93C'), { at: [0, top + 0.305, 0.06] }),
      put(bow(0.13, undefined, undefined, 26), { at: [0, top + 0.19, 0.1] }),
    ),
  )
}
