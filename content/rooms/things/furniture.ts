import type { BufferGeometry } from 'three'
import {
  arch,
  ball,
  blend,
  box,
  clamp,
  cushion,
  heart,
  join,
  lathe,
  moulding,
  paint,
  pebble,
  project,
  put,
  ring,
  rod,
  slab,
  surface,
} from '../kit'
import type { Outline, Point, Tone } from '../kit'
import { bow, skirt } from './cloth'
import { CREAM, GOLD, knob, ROSE } from './metal'
import { petal } from './plants'

/** Furniture of the fairy rooms: each piece stands at the origin and looks towards +z. */

const VANITY = { width: 0.84, depth: 0.42, height: 0.7 }
const MIRROR = { rx: 0.222, ry: 0.296, y: VANITY.height + 0.43, z: -VANITY.depth * 0.3 }

/** Dressing table: a bean-shaped top with a ruffle and swags, and an oval mirror. */
export function vanity(): BufferGeometry {
  const { width, depth, height } = VANITY
  const top = pebble(width, depth, 2.6).map(([x, y], i, { length }): [number, number] => [
    x,
    y + 0.035 * Math.cos((i / length) * 4 * Math.PI),
  ])
  const rx = width * 0.47
  const rz = depth * 0.47
  const front = (angle: number): Point => [Math.sin(angle) * rx * 1.06, 0, Math.cos(angle) * rz * 1.1 + 0.02]
  const swag = (from: number, to: number) => {
    const line = Array.from({ length: 7 }, (_, i): Point => {
      const t = i / 6
      const angle = from + (to - from) * t
      const [x, , z] = front(angle)
      // Its ends go under the table's top.
      const end = Math.max(0, Math.abs(angle) - 0.9) * 4
      return [x * (1 - 0.08 * end), height - 0.05 - 0.05 * 4 * t * (1 - t) + 0.03 * end, z + 0.012 - 0.02 * end]
    })
    return rod(line, 0.011, { sides: 6, steps: 12, tone: '#FFFFFF' })
  }
  const stops = [-1.15, -0.4, 0.4, 1.15]
  return join(
    put(slab(top, 0.04, 0.012, CREAM), { at: [0, height, 0], turn: [-Math.PI / 2, 0, 0] }),
    skirt(rx, rz, height - 0.02, { folds: 24, flare: 0.1 }),
    [0, 1, 2].map((i) => swag(stops[i], stops[i + 1])),
    stops.slice(1, 3).map((angle) => {
      const [x, , z] = front(angle)
      return put(bow(0.045), { at: [x, height - 0.05, z + 0.03], turn: [0, angle * 0.7, 0] })
    }),
    put(
      moulding(
        ring(MIRROR.rx, MIRROR.ry, 28),
        [
          [-0.006, 0.004],
          [0.004, 0.024],
          [0.022, 0.034],
          [0.042, 0.024],
          [0.05, 0],
          [0.04, -0.02],
          [-0.01, -0.02],
        ],
        '#FFE3EC',
      ),
      { at: [0, MIRROR.y, MIRROR.z] },
    ),
    [-1, 1].map((side) =>
      rod(
        [
          [side * 0.12, height, MIRROR.z],
          [side * 0.2, height + 0.07, MIRROR.z],
          [side * 0.17, height + 0.16, MIRROR.z],
        ],
        [0.012, 0.01, 0.008],
        { sides: 6, steps: 8, tone: GOLD },
      ),
    ),
    put(slab(heart(0.11), 0.03, 0.01, '#FF6FA3'), { at: [0, MIRROR.y + 0.36, MIRROR.z + 0.02] }),
  )
}

export const vanityGlass = () =>
  put(
    project(
      surface(24, 1, (u, v) => {
        const a = u * 2 * Math.PI
        return [Math.cos(a) * MIRROR.rx * v, Math.sin(a) * MIRROR.ry * v, 0]
      }),
      'front',
    ),
    { at: [0, MIRROR.y, MIRROR.z + 0.004] },
  )

export const vanityBulbs = (): Point[] =>
  Array.from({ length: 10 }, (_, i) => {
    const a = ((i + 0.5) / 10) * 2 * Math.PI + Math.PI / 2
    return [Math.cos(a) * (MIRROR.rx + 0.025), MIRROR.y + Math.sin(a) * (MIRROR.ry + 0.026), MIRROR.z + 0.034]
  })

export const stool = (radius = 0.17, height = 0.4) =>
  join(
    skirt(radius, radius, height - 0.03, { folds: 13, flare: 0.2, light: '#E3D4FF', shade: '#B79BEA' }),
    lathe(
      [
        [radius * 0.9, height - 0.05],
        [radius * 1.06, height - 0.052],
        [radius * 1.11, height - 0.02],
        [radius * 0.98, height + 0.03],
        [radius * 0.5, height + 0.045],
        [0, height + 0.035],
      ],
      34,
      '#FFD6E6',
      { rows: 10 },
    ),
    put(ball([0.014, 0.008, 0.014], GOLD, 8), { at: [0, height + 0.037, 0] }),
  )

/** A tufted scallop shell: the back of a bed or an armchair. */
function shell(radius: number, light: Tone, shade: Tone, { flutes = 9, span = 2.5, thick = 0.07 } = {}) {
  const flute = (u: number) => Math.abs(Math.sin(u * flutes * Math.PI)) ** 0.7
  const side =
    (front: boolean) =>
    (u: number, v: number): Point => {
      const angle = (u - 0.5) * span
      const r = radius * (0.12 + 0.88 * v) * (1 + 0.05 * flute(u) * v) * (1 + 0.08 * Math.cos(angle))
      const edge = Math.sqrt(Math.max(0, 1 - v ** 10))
      return [Math.sin(angle) * r, Math.cos(angle) * r, front ? edge * thick * (0.4 + flute(u) * 0.6 * v) : -0.01]
    }
  const front = paint(surface(flutes * 5, 7, side(true)), (_x, _y, _z, u, v) =>
    blend(shade, light, clamp(flute(u) * 0.85 + 0.15 * v)),
  )
  return join(front, paint(surface(flutes * 5, 1, side(false), { flip: true }), shade))
}

export const pillow = (size: number, tone: Tone, at: Point, turn: Point, sides = 22) =>
  put(cushion(size, size * 0.95, size * 0.42, { tone, sides }), { at, turn })

/** Round daybed with a shell for its back, and cushions. */
export function daybed(radius = 0.52): BufferGeometry {
  const piping = Array.from({ length: 24 }, (_, i): Point => {
    const a = (i / 24) * 2 * Math.PI
    return [Math.cos(a) * radius * 1.045, 0.3, Math.sin(a) * radius * 1.045]
  })
  return join(
    put(shell(radius * 1.12, '#FFD0E0', '#F39ABD'), { at: [0, 0.32, -radius * 0.86], turn: [-0.16, 0, 0] }),
    skirt(radius, radius, 0.27, { folds: 26, rows: 3, flare: 0.07, light: '#EBDDFF', shade: '#BFA4EE' }),
    lathe(
      [
        [radius * 0.96, 0.25],
        [radius * 1.06, 0.252],
        [radius * 1.05, 0.3],
        [radius * 1.02, 0.38],
        [radius * 0.93, 0.425],
        [radius * 0.5, 0.44],
        [0, 0.438],
      ],
      // In the near view its rim is large.
      64,
      '#F3E1F4',
      { rows: 16 },
    ),
    rod(piping, 0.011, { closed: true, sides: 5, steps: 36, tone: '#F9A9C8' }),
    pillow(0.36, '#CDB6FF', [-0.2, 0.59, -0.27], [-0.3, 0.35, 0.12]),
    pillow(0.36, '#FFF1F6', [0.17, 0.6, -0.28], [-0.28, -0.3, -0.1]),
    pillow(0.26, '#FFA3C6', [-0.03, 0.555, -0.12], [-0.38, 0.1, 0.5]),
  )
}

const FRAME: [number, number][] = [
  [-0.006, 0],
  [0, 0.012],
  [0.014, 0.012],
  [0.02, 0],
]

/** Wardrobe with a curved crown, two panelled doors and round feet. */
export function wardrobe({ width = 0.86, height = 1.95, depth = 0.46 } = {}): BufferGeometry {
  const half = width / 2 + 0.03
  const head = Array.from({ length: 17 }, (_, i): [number, number] => [
    (0.5 - i / 16) * 2 * half,
    0.05 + 0.13 * Math.sin((i / 16) * Math.PI) ** 1.6,
  ])
  const crown: Outline = [[-half, 0], [half, 0], ...head]
  const front = depth / 2
  const door = (side: number) => {
    const at: Point = [side * width * 0.235, height * 0.52, front + 0.02]
    const upper = arch(width * 0.3, -height * 0.02, height * 0.28, height * 0.35, 10)
    const lower = arch(width * 0.3, -height * 0.37, -height * 0.06, -height * 0.06, 2)
    return [
      put(slab(arch(width * 0.4, -height * 0.4, height * 0.3, height * 0.39, 10), 0.024, 0.008, '#FBEFFA'), {
        at: [at[0], at[1], front + 0.008],
      }),
      put(moulding(upper, FRAME, '#D9C2F2'), { at }),
      put(moulding(lower, FRAME, '#D9C2F2'), { at }),
      knob([side * 0.035, height * 0.5, front + 0.04], 0.018),
      put(ball(0.04, GOLD, 8), { at: [side * width * 0.44, 0.035, depth * 0.4] }),
    ]
  }
  return join(
    put(box(width, height - 0.1, depth, 0.02, CREAM), { at: [0, height / 2 + 0.02, 0] }),
    put(box(width + 0.06, 0.07, depth + 0.05, 0.02, '#F3E4F4'), { at: [0, 0.1, 0] }),
    put(slab(crown, depth + 0.04, 0.015, CREAM), { at: [0, height - 0.03, 0] }),
    put(slab(heart(0.13), 0.03, 0.012, ROSE), { at: [0, height + 0.06, front + 0.03] }),
    door(1),
    door(-1),
  )
}

export function door(tone: Tone = '#CDB6F7', boards: Tone = '#A98BE4'): BufferGeometry {
  const [width, height] = [0.86, 2]
  const outline = arch(width, 0, height * 0.74, height, 14)
  const window = heart(0.3)
  return join(
    put(slab(outline, 0.05, 0.01, tone), { at: [0, 0, 0.02] }),
    moulding(
      outline,
      [
        [-0.01, 0.03],
        [0, 0.075],
        [0.06, 0.085],
        [0.09, 0.05],
        [0.095, 0],
      ],
      CREAM,
    ),
    [-0.26, -0.13, 0, 0.13, 0.26].map((x) =>
      put(box(0.006, height * 0.72, 0.006, 0.002, boards), { at: [x, height * 0.37, 0.046] }),
    ),
    put(slab(window, 0.03, 0.01, '#FFF6D6'), { at: [0, height * 0.74, 0.045] }),
    put(
      moulding(
        window,
        [
          [0, 0],
          [0, 0.02],
          [0.025, 0.02],
          [0.03, 0],
        ],
        GOLD,
      ),
      { at: [0, height * 0.74, 0.045] },
    ),
    knob([0.3, height * 0.46, 0.08], 0.028),
  )
}

/** A board with a wavy front on two brackets. */
export function shelf(width: number, depth = 0.2): BufferGeometry {
  const wave = Array.from({ length: 15 }, (_, i): [number, number] => {
    const t = i / 14
    return [(0.5 - t) * width, depth - 0.018 * Math.cos(t * 4 * Math.PI)]
  })
  const bracket = (side: number) => {
    const x = side * width * 0.36
    const line: Point[] = [
      [x, -0.012, depth * 0.8],
      [x, -0.04, depth * 0.4],
      [x, -0.1, 0.004],
    ]
    return rod(line, 0.007, { sides: 6, steps: 6, tone: GOLD })
  }
  const outline: Outline = [[-width / 2, 0], [width / 2, 0], ...wave]
  return join(put(slab(outline, 0.03, 0.009, CREAM), { turn: [Math.PI / 2, 0, 0] }), bracket(1), bracket(-1))
}

/** Stand of the gemstone: a fluted stem with petals that hold the light. */
export function pedestal(height = 0.5, radius = 0.13): BufferGeometry {
  const r = radius
  const petals = Array.from({ length: 9 }, (_, i) => {
    const a = (i / 9) * 2 * Math.PI
    return put(petal(r * 0.85, r * 0.72, { from: '#F07FAE', to: '#FFCFE0', curl: 0.8, cup: 0.4, tip: 1.1, rows: 6 }), {
      turn: [1.2, a, 0],
      at: [Math.sin(a) * r * 0.4, height + 0.012, Math.cos(a) * r * 0.4],
    })
  })
  return join(
    lathe(
      [
        [0, 0],
        [r * 1.05, 0],
        [r * 1.05, 0.02],
        [r * 0.85, 0.035],
        [r * 0.5, 0.07],
        [r * 0.42, height * 0.45],
        [r * 0.5, height - 0.07],
        [r * 0.9, height - 0.03],
        [r, height],
        [r * 0.9, height + 0.012],
        [0, height + 0.006],
      ],
      18,
      '#FFF4FA',
      { rows: 20 },
    ),
    lathe(
      [
        [r * 0.88, height - 0.036],
        [r, height - 0.028],
        [r, height - 0.018],
      ],
      22,
      GOLD,
      { hard: true },
    ),
    petals,
  )
}
