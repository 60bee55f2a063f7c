import { CatmullRomCurve3, Vector3 } from 'three'
import type { BufferGeometry } from 'three'
import { ball, blend, clamp, join, lathe, paint, put, rod, seeded, smooth, surface } from '../kit'
import type { Point, Room, Tone, Where } from '../kit'

/** Everything that grows. All of it is turned copies of one blade. */

type Tones = [from: Tone, to: Tone]
const GREENS: Tones[] = [
  ['#2f9f86', '#8fe3bf'],
  ['#3fb592', '#b9f2d0'],
]

interface PetalOptions {
  /** Bends it backwards. */
  curl?: number
  /** Makes it hollow across. */
  cup?: number
  /** Below 1 it is widest near its root, above 1 near its tip. */
  tip?: number
  from?: Tone
  to?: Tone
  rows?: number
}

/** A petal or leaf that lies along +y. */
export function petal(length: number, width: number, options: PetalOptions = {}): BufferGeometry {
  const { curl = 0.3, cup = 0.25, tip = 0.6, from = '#ffffff', to = '#ffffff', rows = 4 } = options
  const blade = surface(2, rows, (u, row) => {
    // Most rows lie near the tip and make it round.
    const v = Math.sin((row * Math.PI) / 2)
    const round = Math.max(0.08, Math.sqrt(1 - clamp((v - 0.76) / 0.24) ** 2))
    const half = width * Math.sin(Math.PI * (v * 0.88 + 0.06) ** tip) * round * 0.5
    const side = (u - 0.5) * 2
    return [side * half, length * v * Math.cos(curl * v), Math.abs(side) * half * cup - length * Math.sin(curl * v) * v]
  })
  return paint(blade, (_x, _y, _z, _u, row) => blend(from, to, Math.sin((row * Math.PI) / 2)))
}

export const leaf = (length: number, width: number, options: PetalOptions = {}) =>
  petal(length, width, { tip: 0.85, from: GREENS[0][0], to: GREENS[0][1], cup: 0.35, curl: 0.7, ...options })

interface FlowerOptions {
  petals?: number
  layers?: number
  width?: number
  curl?: number
  from?: Tone
  to?: Tone
  heart?: Tone
  rows?: number
  seed?: number
}

/** An open flower that looks towards +z. */
export function flower(radius: number, options: FlowerOptions = {}): BufferGeometry {
  const { petals = 5, layers = 1, width = 0.82, curl = 0.35, rows = 3, seed = 1 } = options
  const { from = '#ffd75a', to = '#ffa3c6', heart = '#ffd75a' } = options
  const random = seeded(seed)
  const pieces: BufferGeometry[] = [
    put(ball([radius * 0.2, radius * 0.2, radius * 0.13], heart, 8), { at: [0, 0, radius * 0.07] }),
  ]
  for (let k = 0; k < layers; k++) {
    for (let i = 0; i < petals; i++) {
      const bent = -curl - k * 0.5 + random(-0.1, 0.1)
      const blade = petal(radius * (1 - k * 0.28), radius * width * (1 - k * 0.2), {
        from,
        to,
        curl: bent,
        cup: 0.2,
        tip: 1.35,
        rows,
      })
      const angle = ((i + k * 0.5) / petals) * Math.PI * 2 + random(-0.06, 0.06)
      pieces.push(put(put(blade, { turn: [0.12 + k * 0.25, 0, 0] }), { turn: [0, 0, angle] }))
    }
  }
  return join(pieces)
}

interface GarlandOptions {
  /** Radius of its flowers. */
  size?: number
  every?: number
  tones?: Tone[]
  /** Share of places with a flower. */
  flowers?: number
  seed?: number
}

type Cards = Record<'leaf' | 'petals' | 'pollen', BufferGeometry[]>

/** Flat pictures of leaves and flowers: they need the `bloomTiles`, and are rounder than any petals of triangles. */
export const bloomCards = (): Cards => ({ leaf: [], petals: [], pollen: [] })

export function addBlooms(room: Room, cards: Cards, options: { lit?: boolean } = {}): void {
  for (const [tile, pieces] of Object.entries(cards))
    if (pieces.length) room.add(join(pieces), { tile, layer: 'cutout', thin: true, cast: false, ...options })
}

/** A flower that looks towards +z. */
export function bloom(cards: Cards, radius: number, tone: Tone, where: Where): void {
  const heart = String(tone).toLowerCase() === '#ffd75a' ? '#ee8a17' : '#ffd75a'
  const disc = (r: number, z: number) => surface(1, 1, (u, v) => [(2 * u - 1) * r, (2 * v - 1) * r, z])
  cards.petals.push(put(paint(disc(radius, 0), tone), where))
  cards.pollen.push(put(paint(disc(radius * 0.25, radius * 0.06), heart), where))
}

export function flatLeaf(cards: Cards, length: number, [from, to]: Tones, where: Where): void {
  const blade = surface(1, 1, (u, v) => [(u - 0.5) * length * 0.5, v * length, 0])
  cards.leaf.push(
    put(
      paint(blade, (_x, _y, _z, _u, v) => (v ? to : from)),
      where,
    ),
  )
}

/** Leaves and flowers along a line. */
export function addGarland(room: Room, points: Point[], options: GarlandOptions = {}): void {
  const { size = 0.035, every = 0.05, flowers = 0.5, seed = 3 } = options
  const { tones = ['#ffa3c6', '#fff1f6', '#cdb6ff', '#ffd75a'] } = options
  const random = seeded(seed)
  const curve = new CatmullRomCurve3(points.map((p) => new Vector3(...p)))
  const count = Math.round(curve.getLength() / every)
  const cards = bloomCards()
  for (let i = 0; i < count; i++) {
    const { x, y, z } = curve.getPointAt((i + 0.5) / count)
    const k = size * random(0.8, 1.25)
    for (let j = 0; j < 3; j++) {
      const green = GREENS[Math.floor(random(0, GREENS.length))]
      const turn: Point = [random(0.1, 0.6), random(-0.5, 0.5), random(-3.1, 3.1)]
      flatLeaf(cards, k * random(1.4, 2), green, { at: [x, y, z + j * 0.002], turn })
    }
    if (random() >= flowers) continue
    bloom(cards, k * random(0.9, 1.2), tones[Math.floor(random(0, tones.length))], {
      // One before, the next behind: their petals must not cut through each other.
      at: [x + random(-0.4, 0.4) * k, y + random(-0.5, 0.3) * k, z + k * (i % 2 ? 0.7 : 1.3)],
      turn: [random(-0.3, 0.3), random(-0.3, 0.3), random(0, 6)],
    })
  }
  room.add(rod(points, size * 0.1, { sides: 4, steps: count, tone: '#2f8f78' }), { thin: true, cast: false })
  addBlooms(room, cards)
}

interface PlantOptions {
  leaves?: number
  /** Lets the leaves fall over the edge of a pot. */
  hang?: number
  /** Of a leaf, as a share of its length. */
  width?: number
  tones?: Tones[]
  seed?: number
}

/** Leaves that spring from one point. */
export function plant(radius: number, options: PlantOptions = {}): BufferGeometry {
  const { leaves = 16, hang = 0, width = 0.3, tones = [['#2a9a80', '#9aeac4']], seed = 1 } = options
  const random = seeded(seed)
  const blades = Array.from({ length: leaves }, (_, i) => {
    const [from, to] = tones[i % tones.length]
    const length = radius * random(0.7, 1.1)
    const blade = leaf(length, length * width, { from, to, curl: random(0.5, 1.1) + hang, rows: 4 })
    return put(blade, { turn: [-random(0.1, 1.05) - hang * 0.4, i * 2.4 + random(-0.2, 0.2), 0] })
  })
  return join(blades)
}

export function potted(radius: number, height: number, size: number, options: PlantOptions & { pot?: Tone } = {}) {
  const pot = lathe(
    [
      [0, 0],
      [radius * 0.62, 0],
      [radius * 0.7, height * 0.08],
      [radius * 0.98, height * 0.72],
      [radius, height * 0.8],
    ],
    16,
    options.pot ?? '#ffffff',
    { rows: 8 },
  )
  const rim = lathe(
    [
      [radius, height * 0.78],
      [radius * 1.12, height * 0.8],
      [radius * 1.14, height * 0.97],
      [radius * 1.02, height],
      [radius * 0.92, height * 0.9],
      [0, height * 0.86],
    ],
    16,
    '#FFD6E6',
    { rows: 8 },
  )
  return join(pot, rim, put(plant(size, options), { at: [0, height * 0.86, 0] }))
}

/** A flower whose six petals grow together to a cup; a bell is one upside down. */
export function cupFlower(length: number, radius: number, from: Tone, to: Tone, flare = 0.1): BufferGeometry {
  const lobe = (u: number) => Math.abs(Math.sin(u * 6 * Math.PI))
  const cup = surface(
    42,
    8,
    (u, v) => {
      const a = -u * 2 * Math.PI
      const round = Math.sqrt(Math.min(1, 0.02 + 2.6 * v)) * (1 - 0.22 * v) + flare * v ** 3
      const r = radius * round * (0.93 + 0.07 * lobe(u))
      return [Math.cos(a) * r, length * v * (1 - 0.26 * v * v * (1 - lobe(u)) ** 1.6), Math.sin(a) * r]
    },
    { closed: true },
  )
  return paint(cup, (_x, _y, _z, u, v) => blend(from, to, v * (0.72 + 0.28 * lobe(u))))
}

interface TallFlowerOptions {
  kind?: 'open' | 'tulip'
  from?: Tone
  to?: Tone
  /** How far the head stands beside its root. */
  lean?: number
  /** Turn of the head, in radians. */
  face?: number
}

/** A flower as tall as a child, whose head looks at you. Open ones need the `bloomTiles`. */
export function addTallFlower(
  room: Room,
  [x, z]: [number, number],
  height: number,
  radius: number,
  options: TallFlowerOptions = {},
): void {
  const { kind = 'open', from = '#FFFFFF', to = '#FFA3C6', lean = 0.1, face = 0.2 } = options
  const top: Point = [lean, height, 0.02]
  const stem: Point[] = [[0, 0, 0], [lean * 0.1, height * 0.4, 0.02], [lean * 0.6, height * 0.8, 0.03], top]
  const pieces = [rod(stem, [0.022, 0.015, 0.012], { sides: 7, steps: 10, tone: '#49B78F' })]
  for (const [angle, at] of [
    // Never quite from the side, where a blade is a mere line.
    [-0.95, 0.12],
    [1, 0.26],
    [0.3, 0.05],
  ]) {
    const blade = leaf(height * 0.42, height * 0.085, { rows: 6, curl: 1.3, from: '#2FA083', to: '#9CE6B8' })
    pieces.push(put(blade, { at: [lean * 0.15, height * at, 0], turn: [0.5, angle, 0] }))
  }
  if (kind === 'tulip')
    pieces.push(put(cupFlower(radius * 1.5, radius * 0.9, from, to), { at: top, turn: [0.2, face, 0] }))
  room.add(join(pieces), { at: [x, 0, z], thin: true, cast: false })
  if (kind === 'tulip') return
  const cards = bloomCards()
  for (const [layer, size] of [1, 0.74, 0.5].entries())
    bloom(cards, radius * size, blend(to, from, layer * 0.45), {
      at: [x + lean, height, z + 0.04 + layer * 0.02],
      turn: [-0.2, face, layer * 0.63],
    })
  addBlooms(room, cards)
}

/** Crown of a tree or a bush: one lumpy cloud, light above and deeper below. */
export function crown(radius: number, light: Tone, deep: Tone, { lumps = 5, seed = 1, sides = 22 } = {}) {
  const lump = (a: number, b: number) =>
    1 + 0.13 * Math.sin(a * lumps + seed) * Math.cos(b * 3 + seed) + 0.08 * Math.sin(a * (lumps + 4) - seed * 2 + b * 5)
  const angles = (u: number, v: number) => [-u * 2 * Math.PI, (v - 0.5) * Math.PI]
  const place = (u: number, v: number): Point => {
    const [a, b] = angles(u, v)
    const k = radius * lump(a, b)
    return [Math.cos(a) * Math.cos(b) * k * 1.1, Math.sin(b) * k * 0.85, Math.sin(a) * Math.cos(b) * k]
  }
  return paint(surface(sides, sides * 0.6, place, { closed: true }), (_x, y, _z, u, v) => {
    const [a, b] = angles(u, v)
    return blend(deep, light, smooth(-0.5, 0.75, y / radius + (lump(a, b) - 1) * 2.5))
  })
}

/** A picture that stands upright, its foot in the middle. */
export const card = (width: number, height: number) =>
  surface(1, 1, (u, v): Point => [(u - 0.5) * width, v * height, 0])

export const BARK: Tone = '#C79BB0'

interface TreeOptions {
  bark?: Tone
  turned?: boolean
}

/** A tree in bloom, far away: it needs the tile "treetop". Some are the other way round. */
export function addTree(room: Room, at: Point, size: number, tone: Tone, options: TreeOptions = {}): void {
  const { bark = BARK, turned = false } = options
  const trunk: Point[] = [
    [0, -0.06, 0],
    [0.03, 0.4, 0],
    [0, 0.7, 0],
  ]
  room.add(rod(trunk, [0.07, 0.045, 0.04], { sides: 5, steps: 4, tone: bark }), { at, scale: size, lit: false })
  const [x, y, z] = at
  room.add(paint(card(1.2, 1), tone), {
    at: [x, y + size * 0.42, z + 0.05 * size],
    scale: [turned ? -size : size, size, size],
    tile: 'treetop',
    layer: 'cutout',
    lit: false,
  })
}
