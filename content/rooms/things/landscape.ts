import type { BufferGeometry } from 'three'
import { arch, blend, join, lathe, paint, put, seeded, slab, surface } from '../kit'
import type { Point, Room, Tone } from '../kit'
import { balloon } from './toys'
import { flower, leaf, tree } from './plants'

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
  { z: -10, height: 1.12, low: '#BCD2F8', high: '#9DB8F2', shift: 0.6 },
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

const BLOSSOM: [Tone, Tone][] = [
  ['#FFD3E2', '#F7A6C6'],
  ['#EBDCFF', '#C6AAF2'],
  ['#FFE9D6', '#FFC3A8'],
]

function castle(): BufferGeometry {
  const tower = (x: number, radius: number, height: number, roof: number): BufferGeometry[] => [
    put(
      lathe(
        [
          [radius, 0],
          [radius, height],
          [radius * 1.15, height + 0.02],
        ],
        12,
        '#FBF1FF',
        { hard: true },
      ),
      { at: [x, 0, 0] },
    ),
    put(
      lathe(
        [
          [radius * 1.35, 0],
          [radius * 0.55, roof * 0.5],
          [0, roof],
        ],
        12,
        (_x, y) => blend('#A48BE8', '#C9B2FA', y / roof),
        { hard: true },
      ),
      { at: [x, height + 0.02, 0] },
    ),
  ]
  const windows: [x: number, y: number][] = [
    [0, 0.26],
    [-0.17, 0.2],
    [0.17, 0.28],
    [-0.05, 0.12],
    [0.06, 0.12],
  ]
  return join(
    windows.map(([x, y]) => put(slab(arch(0.045, -0.035, 0.015, 0.04, 6), 0.01, 0, '#FF9CC4'), { at: [x, y, 0.14] })),
    tower(0, 0.13, 0.34, 0.24),
    tower(-0.17, 0.075, 0.28, 0.2),
    tower(0.17, 0.075, 0.36, 0.22),
    tower(0.3, 0.055, 0.2, 0.15),
    tower(-0.29, 0.055, 0.18, 0.15),
  )
}

/** Fills the room behind a window whose middle is x 0. The room needs the tiles "sky" and "stars". */
export function addLandscape(room: Room, { castleAt = 0.62 as number | null, seed = 11 } = {}): void {
  const random = seeded(seed)
  const outside = { lit: false }
  const screen = (z: number) => surface(1, 1, (u, v): Point => [-3 + 6 * u, -0.6 + 6 * v, z])
  room.add(screen(-11), { tile: 'sky', ...outside })
  room.add(screen(-10.9), { tile: 'stars', layer: 'lamps' })
  for (const hill of HILLS) room.add(ridge(hill), outside)
  if (castleAt !== null)
    room.add(castle(), { at: [castleAt, heightAt(HILLS[0], castleAt) - 0.08, -9.85], scale: 1.35, ...outside })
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
    const [light, deep] = BLOSSOM[Math.floor(random(0, BLOSSOM.length))]
    const haze = (tone: Tone) => blend(tone, '#E6EEFF', [0, 0.4, 0.18, 0][row])
    const at: Point = [x, heightAt(hill, x) - 0.04, hill.z - 0.1]
    room.add(tree(haze(light), haze(deep), x * 7 + 12, 15), { at, scale: size, ...outside })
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
  for (let i = 0; i < 20; i++) {
    const x = ((i + random(0.1, 0.9)) / 20 - 0.5) * 2.5
    const [y, size] = [random(0.5, 0.62), random(0.05, 0.075)]
    const at: Point = [x, y, -4.7 + random(-0.2, 0.2)]
    const to = tones[i % 4]
    const plant = join(
      flower(size, { from: blend(to, '#ffffff', 0.5), to, rows: 2, seed: i }),
      put(leaf(0.2, 0.05, { rows: 3 }), { at: [0, -0.2, -0.01] }),
      put(leaf(0.17, 0.06, { rows: 3 }), { at: [0, -0.2, 0], turn: [0, 0, random(-0.9, 0.9)] }),
    )
    room.add(plant, { at, turn: [random(-0.3, 0.2), random(-0.4, 0.4), random(-0.3, 0.3)], lit: false })
  }
}
