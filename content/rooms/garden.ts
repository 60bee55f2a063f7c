import type { ClipSource } from '../model'
import { cameraClip } from '../doll/props/propClip'
import { ball, blend, cushion, join, lathe, paint, project, put, rod, Room, seeded, surface } from './kit'
import type { LightPlan, Point, Tone } from './kit'
import { stone, toadstool, tuft } from './things/garden'
import {
  addBlooms,
  addGarland,
  addTallFlower,
  addTree,
  bloom,
  bloomCards,
  crown,
  cupFlower,
  petal,
  plant,
} from './things/plants'
import { halo, rug, white } from './tiles/home'
import { bloomTiles, cloudySky, grass, meadow, stars, treetop, water } from './tiles/outside'

/**
 * The fairy garden in which the doll plays outside: a pond, a house in a toadstool, flowers taller than she is, and an
 * arch of vines that frames her. The meadow before her stays free for the bins.
 */

const DAIS = 0.024
const LANTERNS: Point[] = [
  [-0.72, 1.74, -1.5],
  [-0.4, 2.05, -1.55],
  [0.44, 2.02, -1.55],
  [0.76, 1.68, -1.5],
]

const light: LightPlan = {
  up: [0.96, 0.94, 0.95],
  down: [0.78, 0.84, 0.8],
  front: [0.08, 0.06, 0.07],
  reach: 0.9,
  sun: [-0.55, 1, -0.75],
  sunColor: [0.36, 0.27, 0.1],
  soft: 0.06,
  lamps: [
    { at: [0, 2.2, -2], color: [0.2, 0.3, 0.6], reach: 5 },
    { at: [-1, 0.6, -1.35], color: [1.1, 0.75, 0.35], reach: 1.3 },
    ...LANTERNS.map((at) => ({ at, color: [0.6, 0.4, 0.32] as [number, number, number], reach: 1.4 })),
  ],
}

const GREEN = { thin: true, cast: false }

export function makeGarden() {
  const dais = rug(512, { base: '#DCCBF0', inner: '#EDE2F8', trim: '#F6EEFA', rose: '#FFC4D8' })
  const tiles = {
    white,
    halo,
    stars,
    water,
    grass,
    meadow: meadow(1000, 1000),
    dais,
    treetop,
    ...bloomTiles,
    petals: { ...bloomTiles.petals, scale: 2 },
  }
  const room = new Room('map_02', 'map_02_06', tiles, light)
  room.sky(cloudySky(1024, 640), { radius: 14, low: -3, high: 27, times: 7, parent: room.inside })
  addLand(room)
  addPond(room)
  addToadstools(room)
  addFlowers(room)
  addArch(room)
  addGrass(room)
  addPlaces(room)
  return room.build()
}

interface Hill {
  x: number
  z: number
  height: number
  width: number
  low: Tone
  high: Tone
}
/** The farthest comes first. */
const HILLS: Hill[] = [
  { x: 0.8, z: -7.5, height: 1.35, width: 6, low: '#C9DDF8', high: '#DDE9FC' },
  { x: -2.6, z: -5.2, height: 0.95, width: 3.4, low: '#9ADFB8', high: '#D5F4C6' },
  { x: 2.8, z: -5, height: 0.8, width: 3.2, low: '#93DBB6', high: '#CDF2C4' },
  { x: 0.4, z: -4.2, height: 0.36, width: 4.5, low: '#8FD9AE', high: '#BDEEB8' },
]
/** From a hill's foot back to its ridge. */
const HILL_DEPTH = 0.9

/** `up` is 0 at the foot and 1 on the ridge. */
function heightOf({ x: middle, height, width }: Hill, x: number, up: number): number {
  const q = (x - middle) / width
  return up * height * (0.75 + 0.25 * Math.cos(q * 3.1 + middle)) * Math.sqrt(Math.max(0, 1 - q ** 4))
}
const toneOf = ({ low, high, height }: Hill, y: number) => blend(low, high, y / height)

/** Where a tree stands on the hills. */
function groundAt(x: number, z: number): number {
  const heights = HILLS.map((hill) => {
    const back = (hill.z - z) / HILL_DEPTH
    return back >= 0 && back <= 1 ? heightOf(hill, x, Math.sqrt(back)) : 0
  })
  return Math.max(0.3, ...heights)
}

function addLand(room: Room) {
  room.add(
    surface(1, 1, (u, v) => [-3.6 + 7.2 * u, -1 + 6 * v, -9.5]),
    { tile: 'stars', layer: 'lamps' },
  )
  for (const hill of HILLS) {
    const slope = surface(36, 5, (u, v) => {
      const x = hill.x + (u - 0.5) * 2 * hill.width
      return [x, heightOf(hill, x, v) - 0.02, hill.z - v * v * HILL_DEPTH]
    })
    room.add(
      paint(slope, (_x, y) => toneOf(hill, y)),
      hill.z < -7 ? { lit: false } : { edge: 1 },
    )
  }
  room.add(
    project(
      surface(1, 1, (u, v) => [-2.9 + 5.8 * u, 0, 3.5 - 7.9 * v]),
      'above',
    ),
    { tile: 'meadow', texels: 160, edge: 0.35 },
  )
  const trees: [x: number, z: number, size: number, tone: Tone][] = [
    [-1.9, -5.1, 1, '#FFC6DC'],
    [-1.15, -5.3, 0.8, '#E4D2FF'],
    [-0.45, -5.6, 0.6, '#FFDCC4'],
    [1.7, -5.1, 1.05, '#E4D2FF'],
    [2.4, -4.9, 1.1, '#FFC6DC'],
    [0.95, -5.4, 0.7, '#FFD0E0'],
  ]
  trees.forEach(([x, z, size, tone], i) => {
    const y = groundAt(x, z) - 0.03
    addTree(room, [x, y, z], size, tone, { turned: i % 2 === 1 })
    // Half in the slope, where the trunk enters it.
    const bush = crown(0.12 * size, '#C4EDC2', '#93D6AE', { seed: i + 1, sides: 14 })
    room.add(bush, { at: [x, y, z], scale: [2.4, 1, 1], lit: false })
  })
}

function addPond(room: Room) {
  const random = seeded(12)
  const shore = (a: number, k = 1): [x: number, z: number] => [
    0.62 + Math.cos(a) * k * (1 + 0.07 * Math.sin(a * 3)),
    -1.45 - Math.sin(a) * 0.85 * k * (1 + 0.08 * Math.cos(a * 2)),
  ]
  const surfaceOfWater = surface(48, 1, (u, v) => {
    const [x, z] = shore(u * 2 * Math.PI, 1 - v)
    return [x, 0.015, z]
  })
  room.add(project(surfaceOfWater, 'above'), { tile: 'water', lit: false })
  const tones = ['#F1E3F7', '#E3D6F4', '#FBEDEB', '#D9E6F0']
  const stones = Array.from({ length: 38 }, (_, i) => {
    const [x, z] = shore((i / 38) * 2 * Math.PI + random(-0.03, 0.03), 1.05)
    const s = random(0.075, 0.125)
    // Those on this side are seen from near.
    const sides = z > -1.45 ? 30 : 18
    const pebble = cushion(s * 1.7, s * 1.3, s * 1.2, { power: 2.4, pinch: 0, sides, tone: tones[i % 4] })
    return put(pebble, { at: [x, s * 0.2, z], turn: [-Math.PI / 2 + random(-0.2, 0.2), 0, random(0, 3)] })
  })
  room.add(join(stones), { edge: 1 })
  const pads: [x: number, z: number, size: number][] = [
    [0.66, -0.98, 0.15],
    [0.86, -1.2, 0.1],
    [0.92, -0.86, 0.1],
    [0.62, -1.5, 0.16],
    [1.05, -1.55, 0.13],
    [-0.05, -1.7, 0.14],
    [0.35, -1.85, 0.11],
    [0.95, -1.95, 0.14],
  ]
  for (const [x, z, size] of pads) {
    const pad = surface(18, 2, (u, v) => {
      const a = 0.25 + u * 5.8
      return [Math.cos(a) * size * v, 0.02 + 0.02 * v * v, Math.sin(a) * size * v]
    })
    room.add(
      paint(pad, (_x, _y, _z, _u, v) => blend('#5FC79A', '#B5EFBE', v)),
      { at: [x, 0.006, z], cast: false },
    )
    if (size > 0.115) room.add(lily(size), { at: [x, 0.045, z], ...GREEN })
  }
}

const lily = (size: number) =>
  join(
    ball(size * 0.1, '#FFD75A', 6),
    [0, 1, 2].map((row) =>
      Array.from({ length: 8 }, (_, i) =>
        put(
          petal(size * (0.62 - row * 0.1), size * 0.3, {
            from: '#FF8FB8',
            to: '#FFF1F6',
            curl: -0.5,
            cup: 0.4,
            rows: 3,
          }),
          {
            turn: [1.15 - row * 0.4, ((i + row * 0.5) / 8) * 2 * Math.PI, 0],
          },
        ),
      ),
    ),
  )

function addToadstools(room: Room) {
  room.add(toadstool(1.62, 0.62, { door: true, cap: '#FF8DB2', spots: 19 }), {
    at: [-0.94, 0, -1.85],
    turn: [0, 0.42, 0],
    edge: 0.3,
    scale: 0.9,
  })
  const small: [x: number, z: number, height: number, radius: number, cap: Tone][] = [
    [-0.62, -1.18, 0.42, 0.17, '#B79CF5'],
    [-0.78, -0.86, 0.28, 0.13, '#FFB45E'],
    [-0.48, -1.36, 0.24, 0.1, '#FF8DB2'],
  ]
  for (const [x, z, height, radius, cap] of small)
    room.add(toadstool(height, radius, { cap, seed: height * 99, spots: 7 }), { at: [x, 0, z], turn: [0, x * 9, 0] })
}

function addFlowers(room: Room) {
  addTallFlower(room, [1, -2.5], 1.86, 0.3, { from: '#FFE9F2', to: '#FF9CC4', lean: -0.08, face: -0.3 })
  addTallFlower(room, [0.68, -2.45], 1.3, 0.22, { from: '#FFD9B0', to: '#F3EAF6', lean: -0.05, face: -0.15 })
  addTallFlower(room, [1.26, -2.3], 1.25, 0.24, { from: '#FF7FAE', to: '#FFE0EC', face: -0.4 })
  addTallFlower(room, [-0.52, -1.95], 1.2, 0.18, { from: '#F4EBFF', to: '#C3A6FA', lean: 0.05, face: 0.2 })
  // Their stalks come out of the grass, not out of bare ground.
  for (const [x, z] of [
    [1, -2.42],
    [0.68, -2.37],
    [1.26, -2.22],
    [-0.52, -1.87],
  ])
    room.add(tuft(0.26), { at: [x, -0.01, z], turn: [0, x * 7, 0], tile: 'grass', layer: 'cutout', lit: false })
  const tulips: [x: number, z: number, height: number, from: Tone, to: Tone][] = [
    [0.9, -0.5, 0.55, '#B48CF5', '#F0E2FF'],
    [0.76, -0.4, 0.4, '#FF8FB4', '#FFE9D0'],
    [0.98, -0.3, 0.42, '#FFB04E', '#FFF3C0'],
    [-0.9, -0.55, 0.5, '#FF8FB4', '#FFE9D0'],
    [-0.76, -0.45, 0.36, '#B48CF5', '#F0E2FF'],
  ]
  for (const [x, z, height, from, to] of tulips)
    addTallFlower(room, [x, z], height, 0.1, { kind: 'tulip', from, to, lean: x > 0 ? -0.03 : 0.03 })
  room.add(crown(0.34, '#CFF3C0', '#7FCFA0', { seed: 4 }), { at: [-1.5, 0.2, -2.9], edge: 1 })
  room.add(crown(0.3, '#FFD3E2', '#F7A6C6', { seed: 7 }), { at: [0.2, 0.15, -3.3], edge: 1 })
}

/** An arch of vines with lanterns in bellflowers. */
function addArch(room: Room) {
  const vine = Array.from({ length: 19 }, (_, i): Point => {
    const a = (i / 18) * Math.PI
    return [Math.cos(a) * 1.08, 0.3 + Math.sin(a) ** 0.8 * 2.02, -1.6 + 0.05 * Math.sin(i)]
  })
  const twin = vine.map(([x, y, z], i): Point => [x + 0.04 * Math.cos(i * 1.7), y + 0.04 * Math.sin(i * 1.7), z + 0.03])
  room.add(rod(vine, 0.026, { sides: 6, steps: 40, tone: '#B58A9C' }))
  room.add(rod(twin, 0.014, { sides: 5, steps: 44, tone: '#8CCB9C' }))
  const tones = ['#FFA3C6', '#FFFFFF', '#CDB6FF', '#FFC9DC']
  addGarland(room, vine.slice(2, 17), { size: 0.066, every: 0.09, flowers: 0.62, seed: 5, tones })
  const glow = (at: Point, size: number, tone: Tone) =>
    room.add(
      paint(
        surface(1, 1, (u, v) => [(u - 0.5) * size, (v - 0.5) * size, 0]),
        tone,
      ),
      { at, tile: 'halo', layer: 'lamps' },
    )
  for (const [x, top, z] of LANTERNS) {
    const y = top - 0.1
    const stalk: Point[] = [
      // On the arch's vine.
      [x, y + 0.26, z - 0.07],
      [x + 0.01, y + 0.15, z],
      [x, y + 0.06, z],
    ]
    const bell = put(cupFlower(0.15, 0.062, '#F7A3CB', '#FFE6D8', 0.35), {
      at: [x, y + 0.07, z],
      turn: [Math.PI, 0, 0],
    })
    room.add(join(rod(stalk, 0.005, { sides: 4, tone: '#49B78F' }), bell), GREEN)
    room.add(ball(0.02, '#FFF3C4', 8), { at: [x, y - 0.03, z], shines: true })
    glow([x, y - 0.02, z + 0.08], 0.42, '#A8683A')
  }
  glow([-0.595, 0.7, -1.42], 0.42, '#B97A32')
}

/** Grass and clover along both sides, stepping stones, and the stone on which she stands. */
function addGrass(room: Room) {
  const random = seeded(33)
  const tones = ['#FFA3C6', '#FFFFFF', '#CDB6FF']
  const cards = bloomCards()
  for (let i = 0; i < 90; i++) {
    const side = i % 2 ? 1 : -1
    const [x, z] = [side * random(0.6, 1.7), random(-3.4, 0.9)]
    const inPond = side > 0 && Math.hypot(x - 0.62, (z + 1.45) * 1.15) < 1.08
    // A far tuft that shows beside the near ones seems to hang in the air.
    const isAlone = Math.abs(x) < 0.15 * (MAIN.at[2] - z)
    if (inPond || isAlone) continue
    const size = random(0.13, 0.24)
    room.add(tuft(size), {
      at: [x, -0.01, z],
      turn: [0, random(0, 3), 0],
      tile: 'grass',
      layer: 'cutout',
      lit: false,
    })
    if (i % 4 !== 0) continue
    // In front of the tuft, whose blades would cut through its petals.
    const at: Point = [x + 0.05, random(0.08, 0.14) - 0.04, z + size * 0.66 + 0.03]
    bloom(cards, random(0.035, 0.05), tones[i % 3], { at, turn: [-0.8, random(-0.5, 0.5), random(0, 6)] })
  }
  for (let i = 0; i < 7; i++) {
    const side = i % 2 ? 1 : -1
    room.add(plant(random(0.14, 0.22), { leaves: 7, width: 0.16, seed: i, tones: [['#4DBB8C', '#BDF0B4']] }), {
      at: [side * random(0.7, 1.1), 0, random(-0.5, 0.3)],
      ...GREEN,
    })
  }
  for (const [x, z, size] of [
    [0.28, 1.15, 0.13],
    [-0.06, 1.5, 0.15],
    [-0.5, 0.95, 0.1],
    [-0.3, -0.84, 0.14],
    [-0.42, -1.2, 0.12],
  ])
    room.add(stone(size, '#EADFF2', x * 9 + 1), { at: [x, -0.012, z], edge: 0.12 })
  const dais = lathe(
    [
      [0.6, 0],
      [0.6, 0.02],
      [0.585, 0.034],
      [0, 0.036],
    ],
    64,
    '#ffffff',
    { hard: true },
  )
  room.add(project(dais, 'above'), { at: [0, DAIS - 0.036, -0.02], tile: 'dais', texels: 100 })
  for (let i = 0; i < 30; i++) {
    const a = (i / 30) * 2 * Math.PI
    const k = 0.63 + random(0, 0.04)
    bloom(cards, random(0.026, 0.038), ['#FFFFFF', '#FF9CC4', '#C3A6FA'][i % 3], {
      at: [Math.cos(a) * k, random(0.02, 0.04), Math.sin(a) * k],
      turn: [-0.9, random(-0.4, 0.4), random(0, 6)],
    })
  }
  // In the open lawn, where flowers of its picture would be smears.
  for (const [x, z] of LAWN_FLOWERS)
    bloom(cards, 0.03, tones[Math.round(Math.abs(x) * 100) % 3], { at: [x, 0.025, z], turn: [-1, 0, x * 20] })
  addBlooms(room, cards)
}

const LAWN_FLOWERS = [
  [-0.34, 0.82],
  [0.2, 0.78],
  [-0.14, 1.08],
  [0.52, 0.95],
  [0.42, 1.4],
  [-0.4, 1.35],
]

const MAIN: { at: Point; turn: Point } = { at: [0, 1.25, 4.44], turn: [-7.6, 0, 0] }

type Pixel = [x: number, y: number]

/** Paths of the butterflies over the screen of 576 x 1024; the last one waits at a path's middle, in free sight. */
// prettier-ignore
const WAYS: Pixel[][] = [
  [[-110, 330], [130, 210], [290, 350], [450, 230], [690, 330]],
  [[-110, 860], [140, 740], [270, 560], [440, 420], [690, 200]],
  [[-110, 640], [130, 860], [260, 730], [450, 880], [690, 760]],
  [[-110, 180], [170, 330], [220, 520], [420, 660], [690, 900]],
  [[60, 1110], [190, 820], [370, 440], [210, 260], [330, -90]],
]
const FLIGHTS = [...WAYS, ...WAYS.map((way) => way.map(([x, y]): Pixel => [576 - x, y]))]

/** The place that the main camera shows at a point of the screen, near enough to stay above the grass. */
function seenAt([x, y]: Pixel): Point {
  const depth = y > 900 ? 2.4 : 2.9
  const perPixel = (depth * Math.tan((17.5 * Math.PI) / 180)) / 512
  const pitch = (MAIN.turn[0] * Math.PI) / 180
  const up = (512 - y) * perPixel
  return [
    (x - 288) * perPixel,
    MAIN.at[1] + up * Math.cos(pitch) + depth * Math.sin(pitch),
    MAIN.at[2] + up * Math.sin(pitch) - depth * Math.cos(pitch),
  ]
}

function addPlaces(room: Room) {
  room.camera('MainCamera', 35, MAIN.at, MAIN.turn)
  // Her feet stand just above the bins, and the piece on her hand below the hint.
  room.camera('LaJiCamera', 35, [0, 1.3, 5.3], [-4.8, 0, 0])
  room.camera('LingGanCamera1', 35, MAIN.at, MAIN.turn)
  room.node('MainNode', [0, DAIS, 0])

  const flight = room.node('HuDieNode')
  FLIGHTS.forEach((points, i) => {
    const curve = room.node(`curve${i + 1}`, [0, 0, 0], [0, 0, 0], flight)
    points.forEach((point, k) => room.node(`curve${i + 1}_${k}`, seenAt(point), [0, 0, 0], curve))
  })
  room.node('MoFaBang', seenAt([500, 985]), [-12, 0, 18], flight)
}

/** The camera goes round her while she turns her back and raises the wand to the sky. */
export const gardenClips: Record<string, ClipSource> = {
  LingGanCamera1: (() => {
    const clip = cameraClip(2.833, [
      [0, MAIN.at, [0, 0.658, 0]],
      [0.9, [-1.15, 1.25, 3.1], [0, 1, 0]],
      [1.9, [-0.7, 1.15, 2.5], [0, 1.2, -0.2]],
      [2.833, [0.12, 0.95, 3], [0, 1.3, -0.8]],
    ])
    return { ...clip, tracks: clip.tracks.map((track) => ({ ...track, node: 'LingGanCamera1' })) }
  })(),
}
