import type { BufferGeometry } from 'three'
import { blend, paint, seeded, surface } from '../kit'
import type { Point, Room, Tone } from '../kit'
import { addBlooms, addTree, BARK, bloom, bloomCards, card, flatLeaf } from './plants'
import { balloon } from './toys'

/**
 * The land behind a window: rows of hills with trees and a castle, each farther one paler, so that they move against
 * each other when the camera travels. Things are small to look far away.
 */

interface Hill {
  z: number
  height: number
  low: Tone
  high: Tone
  shift: number
}

const HILLS: Hill[] = [
  { z: -10, height: 1.12, low: '#C2E4E6', high: '#A4D4DA', shift: 0.6 },
  { z: -8.6, height: 0.86, low: '#A9E2CE', high: '#8AD2C6', shift: 3.4 },
  { z: -7, height: 0.66, low: '#96DDB4', high: '#7ACFAE', shift: 5.3 },
  { z: -5.4, height: 0.52, low: '#8BD9A6', high: '#A9EAB4', shift: 1.9 },
]

const heightAt = ({ height, shift }: Hill, x: number) =>
  height + 0.09 * Math.sin(x * 1.1 + shift) + 0.03 * Math.sin(x * 3.1 + shift * 2)

const ridge = (hill: Hill): BufferGeometry => {
  const half = 0.42 * (4.5 - hill.z)
  const strip = surface(28, 3, (u, v) => {
    const x = (u - 0.5) * 2 * half
    return [x, -0.6 + (heightAt(hill, x) + 0.6) * Math.sin((v * Math.PI) / 2), hill.z - v * v * 0.3]
  })
  return paint(strip, (x, y) => blend(hill.low, hill.high, (y - heightAt(hill, x) + 0.5) / 0.5))
}

const BLOSSOM: Tone[] = ['#FFC6DC', '#E4D2FF', '#FFDCC4']

const SKY: [height: number, tone: Tone][] = [
  [-0.6, '#DDF0FF'],
  [0.3, '#DDF0FF'],
  [1.68, '#98D2FF'],
  [3, '#6CB9FA'],
  [5.4, '#5FB4FF'],
]

/** Its colours lie in its corners: a picture of them would show steps. */
const sky = (): BufferGeometry => {
  const rows = SKY.length - 1
  const at = (v: number) => SKY[Math.round(v * rows)]
  const sheet = surface(1, rows, (u, v): Point => [-3 + 6 * u, at(v)[0], -11])
  return paint(sheet, (_x, _y, _z, _u, v) => at(v)[1])
}

/** The two first are seen from the main view, and keep clear of the window's frame, which is as white. */
const CLOUDS: [x: number, y: number, width: number][] = [
  [-1.02, 2.5, 0.66],
  [1.2, 2.24, 0.54],
  [-2.16, 3.6, 0.68],
  [2.5, 1.7, 0.7],
  [-0.48, 4, 0.54],
]

/**
 * Fills the room behind a window whose middle is x 0. The room needs the tile "stars" and the `landscapeTiles`. Where a
 * round frame hides the trunks, `groves` sets the trees behind the crests, or their crowns would hang in the air.
 */
export function addLandscape(room: Room, { castleAt = 0.62 as number | null, seed = 11, groves = false } = {}): void {
  const random = seeded(seed)
  const outside = { lit: false }
  const cut = { layer: 'cutout', ...outside } as const
  room.add(sky(), outside)
  room.add(card(6, 6), { at: [0, -0.6, -10.9], tile: 'stars', layer: 'lamps' })
  for (const [x, y, width] of CLOUDS)
    room.add(card(width, width * 0.533), { at: [x, y, -10.85], tile: 'fairCloud', ...cut })
  for (const hill of HILLS) room.add(ridge(hill), outside)
  // Behind the first hill's crest, which hides where it ends.
  if (castleAt !== null)
    room.add(card(0.64, 1), { at: [castleAt, heightAt(HILLS[0], castleAt) - 0.015, -10.35], tile: 'farCastle', ...cut })
  for (const [row, x, size] of [
    [1, -1.2, 0.3],
    [1, -0.85, 0.36],
    [1, 0.95, 0.3],
    [1, 1.3, 0.36],
    [2, -0.86, 0.42],
    [2, 0.9, 0.36],
    [3, -1, 0.52],
    [3, 1.04, 0.5],
  ]) {
    const hill = HILLS[row]
    const haze = (tone: Tone) => blend(tone, '#E6EEFF', [0, 0.4, 0.18, 0][row])
    const tone = haze(BLOSSOM[Math.floor(random(0, BLOSSOM.length))])
    const [down, back] = groves ? [0.4 * size, 0.36] : [0, 0.1]
    addTree(room, [x, heightAt(hill, x) - 0.04 - down, hill.z - back], size, tone, {
      bark: haze(BARK),
      turned: row % 2 === Number(x > 0),
    })
  }
  addMeadow(room, random)
  for (const [x, y, tone] of [
    [-0.98, 1.9, '#FF8FB8'],
    [-1.12, 2.12, '#FFD75A'],
  ] as [number, number, Tone][])
    room.add(balloon(tone, 0.3), { at: [x, y, -8], scale: 0.8, ...outside })
}

/** Flowers close to the window sill. */
function addMeadow(room: Room, random: (low: number, high: number) => number) {
  const tones: Tone[] = ['#FF9CC4', '#FFFFFF', '#C9B3FF', '#FFD75A']
  const cards = bloomCards()
  for (let i = 0; i < 20; i++) {
    const x = ((i + random(0.1, 0.9)) / 20 - 0.5) * 2.5
    const [y, size, z] = [random(0.5, 0.62), random(0.055, 0.08), -4.7 + random(-0.2, 0.2)]
    for (const side of [-1, 1])
      flatLeaf(cards, 0.17, ['#3FA585', '#79D2AA'], {
        at: [x, y - 0.2, z - 0.01],
        turn: [0, 0, side * random(0.2, 0.7)],
      })
    bloom(cards, size, tones[i % 4], { at: [x, y, z], turn: [0, 0, random(0, 6)] })
  }
  addBlooms(room, cards, { lit: false })
}
