import type { BufferGeometry } from 'three'
import { arch, ball, blend, join, lathe, moulding, paint, put, ring, seeded, slab, smooth, surface } from '../kit'
import type { Point, Tone } from '../kit'

interface ToadstoolOptions {
  cap?: Tone
  spots?: number
  /** Makes it a house. */
  door?: boolean
  seed?: number
}

/** A toadstool with a spotted cap. */
export function toadstool(height: number, radius: number, options: ToadstoolOptions = {}): BufferGeometry {
  const { cap = '#FF8FB4', spots = 9, door = false, seed = 1 } = options
  const random = seeded(seed)
  const [h, r] = [height, radius]
  const stem = r * (door ? 0.62 : 0.3)
  const deep = blend(cap, '#8A2F7A', 0.28)
  const top = (t: number): [number, number] => [r * Math.sin(t * 1.62) ** 0.9, h - r * 0.78 * (1 - Math.cos(t * 1.5))]
  const hat: [number, number][] = [
    [r * 0.8, h - r * 0.74],
    [r * 0.93, h - r * 0.8],
    ...[1, 0.8, 0.6, 0.4, 0.2].map(top),
    [0, h],
  ]
  const gills: [number, number][] = [
    [stem * 0.7, h - r * 0.62],
    [r * 0.5, h - r * 0.6],
    [r * 0.82, h - r * 0.75],
  ]
  const trunk: [number, number][] = [
    [stem * 1.25, 0],
    [stem * 1.05, h * 0.12],
    [stem * 0.92, h * 0.4],
    [stem * 0.86, h - r * 0.6],
  ]
  const pieces = [
    lathe(hat, door ? 28 : 18, (_x, y) => blend(deep, cap, smooth(h - r * 0.75, h - r * 0.15, y)), {
      rows: door ? 16 : 11,
    }),
    lathe(gills, door ? 36 : 18, (_x, _y, _z, u) => (Math.round(u * 36) % 2 ? '#F7D1C9' : '#FFE9DC'), { rows: 3 }),
    lathe(trunk, door ? 20 : 12, (_x, y) => blend('#F3D6CC', '#FFF8EE', smooth(0, h * 0.35, y)), { rows: 7 }),
  ]
  for (let i = 0; i < spots; i++) {
    const t = 0.2 + 0.72 * Math.sqrt((i + 0.3) / spots)
    const a = i * 2.4 + 0.35
    const [out, y] = top(t)
    const k = r * random(0.07, 0.15)
    const at: Point = [Math.sin(a) * out, y, Math.cos(a) * out]
    pieces.push(put(ball([k, k * 0.28, k], '#FFFDF6', door ? 22 : 14), { at, turn: [t * 1.35, a, 0] }))
  }
  return join(pieces, door && frontOf(stem, h))
}

/** Door and round windows of a house in a stem. */
function frontOf(stem: number, height: number): BufferGeometry[] {
  const width = stem * 0.95
  const outline = arch(width, 0, width * 0.9, width * 1.4, 18)
  const sill: [number, number][] = [
    [-0.01, 0.02],
    [0, 0.045],
    [0.03, 0.045],
    [0.04, 0],
  ]
  const window = (angle: number) => {
    const at: Point = [Math.sin(angle) * stem * 0.92, height * 0.46, Math.cos(angle) * stem * 0.92]
    const pane = ring(0.062, 0.07, 26)
    const rim: [number, number][] = [
      [-0.004, 0.012],
      [0, 0.03],
      [0.016, 0.03],
      [0.022, 0],
    ]
    return [
      put(slab(pane, 0.03, 0.006, '#FFF2B8'), { at, turn: [0, angle, 0] }),
      put(moulding(pane, rim, '#FFB3CF'), { at, turn: [0, angle, 0] }),
    ]
  }
  return [
    put(slab(outline, 0.05, 0.012, '#B79CF2'), { at: [0, 0.02, stem] }),
    put(moulding(outline, sill, '#FFE3A0'), { at: [0, 0.02, stem] }),
    put(ball(0.016, '#FFCF6B', 8), { at: [width * 0.3, width * 0.62, stem + 0.045] }),
    ...window(-0.85),
    ...window(0.85),
  ]
}

/** A flat stepping stone with a worn edge. */
export function stone(radius: number, tone: Tone = '#F1E6F6', seed = 1): BufferGeometry {
  const profile = [
    [1.02, 0],
    [1, 0.018],
    [0.95, 0.03],
    [0.86, 0.035],
    [0.5, 0.037],
    [0, 0.037],
  ]
  const uneven = (a: number) => radius * (1 + 0.06 * Math.sin(a * 2 + seed) + 0.05 * Math.sin(a * 3 + seed * 2))
  const body = surface(
    26,
    5,
    (u, v) => {
      const a = -u * 2 * Math.PI
      const [out, y] = profile[Math.round(v * 5)]
      return [Math.cos(a) * uneven(a) * out, y, Math.sin(a) * uneven(a) * out * 0.9]
    },
    { closed: true },
  )
  return paint(body, (_x, _y, _z, _u, v) => (v < 0.5 ? '#D6C3E4' : tone))
}

/** Blades of grass painted on two crossed cards: wants a tile with holes. */
export const tuft = (size: number): BufferGeometry =>
  join(
    [0, 1].map((i) =>
      put(
        surface(1, 1, (u, v) => [(u - 0.5) * size * 1.3, v * size, (v - 0.5) * size * 0.2]),
        { turn: [0, 0.5 + (i * Math.PI) / 2, 0] },
      ),
    ),
  )
