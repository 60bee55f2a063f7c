import { box, cushion, join, moulding, paint, ring, rod, Room, slab, smooth, surface } from './kit'
import { arch, heart, put, star } from './kit'
import type { LightPlan, Point, Tone } from './kit'
import { bow, drape, roundRug, rugBorder } from './things/cloth'
import {
  daybed,
  door,
  pedestal,
  pillow,
  shelf,
  stool,
  vanity,
  vanityBulbs,
  vanityGlass,
  wardrobe,
} from './things/furniture'
import { addTower } from './things/tower'
import { addLandscape } from './things/landscape'
import { GOLD } from './things/metal'
import { addGarland, flower, potted } from './things/plants'
import { books, perfume, plush } from './things/toys'
import { halo, lace, mirror, planks, rug, wallpaper, white, windowLight } from './tiles/home'
import { dreamSky, landscapeTiles, stars } from './tiles/outside'

/**
 * The doll's home: a round tower room with a big arched window that frames her. She stands at the origin; the bars of
 * the window leave the middle free, so that no line ever crosses her face. Things that tell a story stand between the
 * columns of buttons, which cover a fifth of the picture on each side.
 */

const BACK = -2.6
const WINDOW = arch(1.42, 0.66, 1.6, 2.27, 48)
const WHITE = '#FFFDFE'
/** Top of the carpet. */
const RUG = 0.012
/** It reaches far behind her, and is deep in colour like the bench: her legs are seen against both. */
const RUG_AT = -0.42
const RUG_RADIUS = 1

const WARM: [number, number, number] = [0.8, 0.52, 0.36]
const light: LightPlan = {
  up: [0.89, 0.86, 0.88],
  down: [0.84, 0.76, 0.8],
  front: [0.17, 0.15, 0.13],
  reach: 0.7,
  panes: [-0.5, 0, 0.5].flatMap((x) => [0.9, 1.25, 1.6, 1.95].map((y): Point => [x, y, BACK - 0.05])),
  pane: [0.42, 0.37, 0.3],
  sun: [-0.42, 1, -1.5],
  sunColor: [0.45, 0.34, 0.2],
  soft: 0.015,
  lamps: [
    // Moonlight, the mirror, the daybed, the fairy lights, the gemstone.
    { at: [0, 1.9, -2.3], color: [0.2, 0.28, 0.62], reach: 4 },
    { at: [-0.72, 1.2, -1.2], color: [1.3, 0.8, 0.5], reach: 2 },
    { at: [0.95, 1.5, -1.4], color: [0.85, 0.5, 0.55], reach: 1.7 },
    { at: [0, 2.5, -2.2], color: [0.9, 0.6, 0.36], reach: 1.5 },
    { at: [-0.9, 2.2, -2.2], color: WARM, reach: 1.2 },
    { at: [0.9, 2.2, -2.2], color: WARM, reach: 1.2 },
    { at: [0.47, 0.75, -0.5], color: [1.1, 0.35, 0.7], reach: 1.1 },
  ],
}

export function makeHome() {
  const room = new Room(
    'map_01',
    'map_01_02',
    {
      white,
      halo,
      lace,
      mirror,
      stars,
      windowLight,
      floor: planks(900, 1000, 22, ['#EFBC98', '#E8B08C', '#F2C4A2', '#E3A886', '#ECB792']),
      wall: { ...wallpaper(640, 1000), scale: 1.25 },
      ...landscapeTiles,
      rug: { ...rug(660, { base: '#B49CEE', inner: '#A58CE6' }), scale: 1.18 },
    },
    light,
  )
  addTower(room, BACK, WINDOW)
  addWindow(room)
  addCurtains(room)
  addLeft(room)
  addRight(room)
  addSideWalls(room)
  addCarpet(room)
  addFairyLights(room)
  addPlaces(room)
  return room.build()
}

function addWindow(room: Room) {
  addLandscape(room, { castleAt: 1.12 })
  const pane = BACK - 0.08
  for (const side of [-1, 1]) {
    room.add(box(0.026, 1.55, 0.03, 0.01, WHITE), { at: [side * 0.4, 1.435, pane] })
    for (const y of [1.13, 1.6]) room.add(box(0.32, 0.022, 0.026, 0.009, WHITE), { at: [side * 0.555, y, pane] })
  }
  const head = [-0.4, -0.2, 0, 0.2, 0.4].map((x): Point => [x, 2.07 - 0.5 * x * x, pane])
  room.add(rod(head, 0.012, { sides: 6, tone: WHITE }))
  room.add(box(1.7, 0.05, 0.2, 0.018, WHITE), { at: [0, 0.63, BACK + 0.04] })

  // The bench below, with cushions at both ends.
  room.add(box(1.7, 0.34, 0.36, 0.02, '#A48FE4'), { edge: 0.35, at: [0, 0.18, BACK + 0.2] })
  room.add(cushion(1.7, 0.36, 0.11, { power: 12, pinch: 0, tone: '#BBA6F4', sides: 26 }), {
    edge: 0.5,
    at: [0, 0.385, BACK + 0.2],
    turn: [-Math.PI / 2, 0, 0],
  })
  room.add(
    join(
      pillow(0.3, '#FFB9D4', [-0.66, 0.57, BACK + 0.15], [-0.25, 0.3, 0.1], 46),
      pillow(0.28, '#FFF1D0', [-0.45, 0.56, BACK + 0.16], [-0.25, 0.1, -0.12], 46),
      pillow(0.3, '#FFA3C6', [0.68, 0.57, BACK + 0.15], [-0.25, -0.3, -0.1], 46),
    ),
  )
  room.add(plush('bear', '#F7D9BE', '#FFF1E4', 0.95, 1.6), { at: [0.46, 0.43, BACK + 0.22], turn: [0, -0.15, 0] })
}

function addCurtains(room: Room) {
  const z = BACK + 0.2
  for (const side of [-1, 1]) {
    const edge = (down: number): [number, number] => {
      const width = 0.42 - 0.3 * smooth(0.1, 0.52, down) + 0.2 * smooth(0.56, 0.95, down)
      return side < 0 ? [-1.12, -1.12 + width] : [1.12 - width, 1.12]
    }
    const cloth = drape({ height: 2.42, folds: 6, depth: 0.055, light: '#FFDCE8', shade: '#F7A9C6', edge })
    room.add(cloth, { at: [0, 2.46, z], thin: true, cast: false })
    const tie: Point[] = [
      [side * 1.13, 1.18, BACK + 0.15],
      [side * 1.06, 1.2, BACK + 0.28],
      [side * 0.97, 1.2, BACK + 0.15],
    ]
    room.add(rod(tie, 0.018, { tone: GOLD }))
    room.add(bow(0.09, '#FFE08A', '#EFB445'), { at: [side * 1.05, 1.2, BACK + 0.3] })
  }
  const pole: Point[] = [
    [-1.2, 2.48, z],
    [0, 2.48, z],
    [1.2, 2.48, z],
  ]
  room.add(rod(pole, 0.02, { steps: 12, tone: GOLD }))
  addGarland(room, swag(-1.15, 0, 2.45, 0.13, BACK + 0.28), { size: 0.042, every: 0.056, seed: 3 })
  addGarland(room, swag(0, 1.15, 2.45, 0.13, BACK + 0.28), { size: 0.042, every: 0.056, seed: 9 })
  addCharms(room)
}

/** A line that hangs between two points of equal height. */
const swag = (from: number, to: number, y: number, drop: number, z: number) =>
  Array.from({ length: 9 }, (_, i): Point => {
    const t = i / 8
    return [from + (to - from) * t, y - drop * 4 * t * (1 - t), z]
  })

/** Strings of stars and hearts beside the window: they hang from the curtain pole, and lie on the garland. */
function addCharms(room: Room) {
  const depthAt = (y: number) => BACK + 0.222 + Math.min(0.12, (2.47 - y) * 0.9)
  const tones: Tone[] = ['#FFD75A', '#FF9CC4', '#FFFFFF', '#C9B3FF']
  const strings: [x: number, length: number, count: number][] = [
    [-0.94, 0.72, 4],
    [-0.86, 0.4, 2],
    [-0.77, 0.2, 1],
    [0.94, 0.6, 3],
    [0.86, 0.34, 2],
    [0.78, 0.18, 1],
  ]
  for (const [x, length, count] of strings) {
    const thread = [2.47, 2.34, 2.4 - length].map((y): Point => [x, y, depthAt(y)])
    room.add(rod(thread, 0.0025, { sides: 4, steps: 3, tone: '#FFE9A8' }), { cast: false, edge: 1 })
    for (let i = 0; i < count; i++) {
      const tone = tones[(i + Math.round(Math.abs(x) * 10)) % tones.length]
      const charm =
        (i + count) % 2 ? slab(heart(0.068, 18), 0.014, 0.005, tone) : slab(star(0.034, 0.55), 0.012, 0.004, tone)
      room.add(charm, { at: [x, 2.4 - (length * (i + 1)) / count, BACK + 0.353], cast: false, edge: 1 })
    }
  }
}

const DESK = { at: [-0.86, 0, -1.2] as Point, turn: [0, 0.5, 0] as Point }

/** Wardrobe in the corner, dressing table, stool. */
function addLeft(room: Room) {
  room.add(wardrobe(), { edge: 0.4, at: [-1.3, 0, -1.98], turn: [0, 0.75, 0] })
  room.add(vanity(), DESK)
  room.add(vanityGlass(), { ...DESK, tile: 'mirror', lit: false })
  const bottles: [kind: 0 | 1 | 2, x: number, z: number, tone: Tone][] = [
    [0, -0.3, 0, '#FF9EC4'],
    [1, -0.2, 0.06, '#B89CF5'],
    [2, 0.22, 0.07, '#8FE3C8'],
    [0, 0.3, 0, '#FFC861'],
    [1, 0.12, 0.1, '#FF8FB8'],
  ]
  for (const [kind, x, z, tone] of bottles) room.add(put(perfume(kind, tone), { at: [x, 0.72, z], scale: 1.35 }), DESK)
  room.add(stool(), { at: [-0.58, 0, -0.78] })
}

/** Shelves with plants and toys, the daybed, the stand of the gemstone. */
function addRight(room: Room) {
  const wall = { at: [1.3, 0, -2.3] as Point, turn: [0, -0.55, 0] as Point }
  for (const [y, width] of [
    [1.42, 0.5],
    [1.86, 0.42],
  ])
    room.add(shelf(width), { ...wall, at: [wall.at[0], y, wall.at[2]] })
  const onShelf = (y: number, x: number, thing: ReturnType<typeof plush>, thin = false) =>
    room.add(put(thing, { at: [x, y + 0.016, 0.1] }), { ...wall, thin })
  onShelf(1.42, -0.14, potted(0.055, 0.1, 0.17, { leaves: 16, seed: 2 }), true)
  onShelf(1.42, 0.06, books(['#F9A9C8', '#CDB6FF', '#9FE3CC', '#FFD88A'], 2))
  onShelf(1.86, -0.1, plush('bunny', '#FFF8FB', '#FFB3CF', 0.8, 0.7))
  onShelf(1.86, 0.1, potted(0.05, 0.09, 0.26, { hang: 0.9, leaves: 14, seed: 5, pot: '#E3D4FF' }), true)
  room.add(daybed(), { at: [0.98, 0, -1.25], turn: [0, -0.55, 0] })
  room.add(plush('bunny', '#FFFDFE', '#FFB3CF', 1.05, 1.3), { at: [0.86, 0.43, -1], turn: [0, -0.35, 0] })
  room.add(pedestal(0.5, 0.1), { at: [0.47, 0, -0.6] })
}

/** Door and pictures: the cameras of arrivals and farewells see them. */
function addSideWalls(room: Room) {
  room.add(door(), { at: [1.795, 0, -0.45], turn: [0, -Math.PI / 2, 0], edge: 1 })
  const pictures: [z: number, y: number, size: number, tone: Tone][] = [
    [-0.9, 1.62, 0.2, '#CFE9FF'],
    [-0.35, 1.75, 0.15, '#FFE1EC'],
    [-0.4, 1.32, 0.12, '#FFF0C4'],
  ]
  for (const [z, y, size, tone] of pictures) {
    const outline = ring(size, size * 1.25, 24)
    const gold: [number, number][] = [
      [-0.01, 0.004],
      [0, 0.02],
      [0.018, 0.024],
      [0.03, 0],
    ]
    const picture = join(
      moulding(outline, gold, GOLD),
      put(slab(outline, 0.01, 0, tone), { at: [0, 0, 0.014] }),
      put(flower(size * 0.55, { from: '#FFFFFF', to: '#FF9CC4' }), { at: [0, 0, 0.026] }),
    )
    room.add(picture, { at: [-1.795, y, z], turn: [0, Math.PI / 2, 0], edge: 1, thin: true, cast: false })
  }
}

function addCarpet(room: Room) {
  const center: Point = [0, RUG, RUG_AT]
  room.add(roundRug(RUG_RADIUS, center), { tile: 'rug', texels: 110, edge: 0.32 })
  const border = rugBorder(RUG_RADIUS, 0.08, center)
  room.add(border.lace, { tile: 'lace', layer: 'cutout', lit: false })
  room.add(border.band, { lit: false })

  // What the window throws on carpet and floor, along the way of the sun.
  const beam = (tone: Tone, lift: number) =>
    paint(
      surface(1, 1, (u, v) => {
        const y = 0.62 + 1.7 * v
        return [-0.76 + 1.52 * u + 0.42 * y, lift, BACK + 1.5 * y]
      }),
      tone,
    )
  room.add(beam('#140c06', RUG + 0.004), { tile: 'windowLight', layer: 'sun' })
  room.add(beam('#2c3f86', RUG + 0.005), { tile: 'windowLight', layer: 'lamps' })
  const spill = surface(1, 1, (u, v) => [(u - 0.5) * 3.6, 1.65 + (v - 0.5) * 3.6, BACK + 0.1])
  room.add(paint(spill, '#0d0905'), { tile: 'halo', layer: 'sun' })
}

/** Small warm bulbs; at night each has a halo. */
function addFairyLights(room: Room) {
  const bulb = ([x, y, z]: Point, radius: number, size: number, tone: Tone) => {
    // Nothing shades them: seen from the room, a round plate is a ball.
    const plate = surface(18, 1, (u, v) => {
      const angle = -u * 2 * Math.PI
      return [radius * v * Math.cos(angle), radius * v * Math.sin(angle), 0]
    })
    room.add(paint(plate, '#FFF3C4'), { at: [x, y, z + radius], shines: true, lit: false })
    const glow = surface(1, 1, (u, v) => [(u - 0.5) * size, (v - 0.5) * size, 0])
    room.add(paint(glow, tone), { at: [x, y, z + 0.02], tile: 'halo', layer: 'lamps' })
  }
  for (const line of [swag(-1.2, -0.06, 2.5, 0.24, BACK + 0.34), swag(0.06, 1.2, 2.5, 0.24, BACK + 0.34)])
    for (const place of line) bulb(place, 0.014, 0.26, '#FFB45A')
  const [sin, cos] = [Math.sin(DESK.turn[1]), Math.cos(DESK.turn[1])]
  for (const [x, y, z] of vanityBulbs())
    bulb([DESK.at[0] + x * cos + z * sin, y, DESK.at[2] - x * sin + z * cos], 0.013, 0.16, '#FFC070')
}

function addPlaces(room: Room) {
  // The main screen shows 35 degrees, or 40 for a doll with wings.
  room.camera('MainCamera', 35, [0, 1.25, 4.24], [-7.6, 0, 0])
  // Her whole head fits above the tray of the dressing-up screens; her face is about 300 of 576 pixels wide.
  room.camera('SkincareCamera', 25, [0, 1.417, 1.35], [0, 0, 0])
  room.camera('RoomCameraMid', 30, [0.02, 1.5, 2.5], [-7, 0, 0])
  room.camera('RoomCameraFar', 30, [0, 1.2, 5.2], [-7.4, 0, 0])
  for (const name of ['MainNode', 'SkincareNode', 'RoomNode']) room.node(name, [0, RUG, 0])
  // Where a doll sleeps as a gem, alone in the middle of the night.
  room.node('gemstone', [0, 0.86, 0]).scale.setScalar(2.4)
  // Fairies come and go through the window; its light must be seen from the main view.
  room.inner('menEffect', [0, 1.42, BACK + 0.12])
  // The certificate leans against the cushions of the window bench, between the buttons and the doll.
  room.inner('guadian_jiangzhuang', [-0.45, 0.57, BACK + 0.33], [-14, 8, 0])

  // A path before the eyes of whoever cares for her skin; it keeps away from the dish where products are taken.
  const path = room.node('ButterflyCurve')
  const points: Point[] = [
    [-0.3, 1.3, 0.25],
    [-0.13, 1.52, 0.3],
    [0.02, 1.6, 0.25],
    [0.1, 1.53, 0.32],
    [0, 1.44, 0.35],
    [0.12, 1.43, 0.28],
    [0.32, 1.5, 0.2],
  ]
  points.forEach((at, i) => room.node(`point${i}`, at, [0, 0, 0], path))

  room.sky(dreamSky(1024, 1024))
}
