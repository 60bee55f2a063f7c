import type { Group } from 'three'
import type { ClipSource } from '../../model'
import { Prop } from './Prop'
import { propClip } from './propClip'
import type { NodeMoves } from './propClip'
import { ball, box, bow, heart, outline, plate, put, star, tube, turned } from './shapes'
import type { Place } from './shapes'

/** The flying box in which dolls come and go: a rounded chest with a heart for a lock and two little wings. */

const WIDTH = 0.74
const DEPTH = 0.54
const HEIGHT = 0.42
const HINGE: Place = [0, HEIGHT, -DEPTH / 2 + 0.02]
const WING: Place = [WIDTH / 2 - 0.01, HEIGHT * 0.72, -0.06]
const REST = { lid: HINGE, wing_l: WING, wing_r: [-WING[0], WING[1], WING[2]] as Place }

export function makeDollBox(): Group {
  const prop = new Prop()
    .bone('wawahe_root')
    .bone('lid', HINGE, 'wawahe_root')
    .bone('wing_l', REST.wing_l, 'wawahe_root')
    .bone('wing_r', REST.wing_r, 'wawahe_root')

  // An open trough with walls, so that one can look into it.
  const wall = 0.03
  const rose = ['#f07fae', '#ffb3cf'] as [string, string]
  for (const side of [1, -1]) {
    prop.add(
      'wawahe_root',
      put(box(wall, HEIGHT, DEPTH, 0.014), [(side * (WIDTH - wall)) / 2, HEIGHT / 2 + 0.03, 0]),
      rose,
    )
    prop.add(
      'wawahe_root',
      put(box(WIDTH, HEIGHT, wall, 0.014), [0, HEIGHT / 2 + 0.03, (side * (DEPTH - wall)) / 2]),
      rose,
    )
    prop.add('wawahe_root', put(plate(star(0.13), 0.02), [side * 0.22, HEIGHT * 0.48, DEPTH / 2 + 0.006]), '#fff4c2')
    for (const end of [1, -1])
      prop.add('wawahe_root', put(ball(0.045), [side * (WIDTH / 2 - 0.05), 0.03, end * (DEPTH / 2 - 0.05)]), [
        '#d99a35',
        '#ffe08a',
      ])
  }
  prop.add('wawahe_root', put(box(WIDTH - 0.02, wall, DEPTH - 0.02, 0.012), [0, 0.05, 0]), '#ffe9f2')
  const rim = (y: number, grow: number): Place[] => {
    const [w, d] = [WIDTH / 2 + grow, DEPTH / 2 + grow]
    return [
      [-w, y, -d],
      [0, y, -d],
      [w, y, -d],
      [w, y, 0],
      [w, y, d],
      [0, y, d],
      [-w, y, d],
      [-w, y, 0],
    ]
  }
  prop.add('wawahe_root', put(box(WIDTH + 0.03, 0.035, DEPTH + 0.03, 0.016), [0, 0.075, 0]), ['#e0a23c', '#ffe79c'])

  // The lid: an arch across the width.
  const arch = outline([
    [-DEPTH / 2, 0],
    [-DEPTH / 2, 0.15],
    [-DEPTH / 4, 0.25],
    [DEPTH / 4, 0.25],
    [DEPTH / 2, 0.15],
    [DEPTH / 2, 0],
    [DEPTH / 2, -0.02],
    [-DEPTH / 2, -0.02],
  ])
  const lidAt: Place = [0, HEIGHT + 0.05, 0]
  prop.add('lid', put(plate(arch, WIDTH, 0.02), lidAt, [0, 90, 0]), ['#ff9dc4', '#ffe0ec'])
  for (const x of [-0.24, 0.24])
    prop.add('lid', put(plate(arch, 0.05, 0.012), [x, lidAt[1], 0], [0, 90, 0], 1.035), ['#e0a23c', '#ffe79c'])
  prop.add('lid', put(tube(rim(HEIGHT + 0.045, 0.004), 0.014, true), [0, 0, 0]), ['#e0a23c', '#ffe79c'])
  prop.add('lid', put(plate(heart(0.15), 0.05), [0, HEIGHT + 0.035, DEPTH / 2 + 0.02]), ['#f2b53e', '#fff0b0'])
  prop.add('lid', put(plate(heart(0.07), 0.03), [0, HEIGHT + 0.035, DEPTH / 2 + 0.044]), '#ff4f8b')
  for (const piece of bow(0.26))
    prop.add('lid', put(piece, [0, HEIGHT + 0.31, 0.06], [-24, 0, 0]), ['#ff5f9e', '#ff9fc8'])

  const feathers = [
    [0, 0.02, 0.3],
    [8, -0.035, 0.27],
    [18, -0.085, 0.22],
    [30, -0.125, 0.16],
  ] as const
  for (const [name, side] of [
    ['wing_l', 1],
    ['wing_r', -1],
  ] as const) {
    for (const [angle, drop, length] of feathers) {
      const feather = outline([
        [0, 0.03],
        [length * 0.5, 0.065],
        [length, 0.05],
        [length * 1.04, 0.01],
        [length * 0.5, -0.03],
        [0, -0.02],
      ])
      const piece = put(put(plate(feather, 0.022), [0, 0, 0], [0, 0, 32 - angle]), [0, drop, drop * 0.25])
      prop.add(name, put(piece, [side * WING[0], WING[1], WING[2]], [0, side > 0 ? 24 : 156, 0]), [
        '#ffe3ee',
        '#ffffff',
      ])
    }
    prop.add(
      name,
      put(
        turned(
          [
            [0.02, -0.02],
            [0.03, 0],
            [0.02, 0.02],
          ],
          12,
        ),
        [side * WING[0], WING[1], WING[2]],
        [0, 0, 90],
      ),
      '#ffe08a',
    )
  }
  return prop.build('wawahe')
}

/** Wings that beat `times` between two moments, and lie folded outside of them. */
function beating(start: number, end: number, times: number): Pick<Record<string, NodeMoves>, 'wing_l' | 'wing_r'> {
  const keys = (side: number) => {
    const beat = (i: number): [number, Place, 'soft'] => [
      start + ((end - start) * i) / (times * 2),
      [0, 0, side * (i % 2 ? -22 : 38)],
      'soft',
    ]
    return [
      [0, [0, side * 55, -side * 30]],
      ...Array.from({ length: times * 2 + 1 }, (_, i) => beat(i)),
      [end + 0.35, [0, side * 55, -side * 30]],
    ] as [number, Place][]
  }
  return { wing_l: { turn: keys(1) }, wing_r: { turn: keys(-1) } }
}

/** Where the box flies on its way in; the camera follows this very path. */
export const FLIGHT: [number, Place][] = [
  [0, [1.6, 3.4, -9]],
  [0.8, [-1.3, 2.2, -5]],
  [1.6, [0.9, 1.5, -2.2]],
  [2.4, [0, 1.1, -0.4]],
]

export const dollBoxClips: Record<string, ClipSource> = {
  'wawahe_come-wawahe_come01': propClip(
    2.4,
    {
      wawahe_root: {
        at: FLIGHT,
        turn: [
          [0, [10, 60, -14]],
          [0.8, [8, -40, 14]],
          [1.6, [4, 30, -9]],
          [2.4, [0, 0, 0]],
        ],
      },
      ...beating(0, 2.4, 8),
    },
    { rest: REST },
  ),
  'wawahe_come-wawahe_come02': propClip(
    2.6,
    {
      wawahe_root: {
        at: [
          [0, [0, 1.1, -0.4]],
          [0.9, [0, 0, 0], 'drop'],
          [1.5, [0, 0, 0]],
          [1.75, [0, 0.07, 0]],
          [2, [0, 0, 0], 'slow'],
        ],
        scale: [
          [0, 1],
          [0.45, 1],
          [0.56, [1.08, 0.84, 1.08]],
          [0.8, 1],
          [1.95, 1],
          [2.05, [1.05, 0.9, 1.05]],
          [2.3, 1],
        ],
        turn: [
          [0, [0, 0, 0]],
          [1.5, [0, 0, 0]],
          [1.7, [0, 0, 5]],
          [1.9, [0, 0, -5]],
          [2.1, [0, 0, 0]],
        ],
      },
      ...beating(0, 0.8, 4),
    },
    { rest: REST },
  ),
  /** Shakes, bursts open at 1.2 s, and flies away when she has stepped out. */
  'wawahe_come-wawahe_come03': propClip(
    4.4,
    {
      wawahe_root: {
        at: [
          [0, [0, 0, 0]],
          [1.15, [0, 0, 0]],
          [2.5, [0, 0, 0]],
          [3.1, [-0.5, 0.6, -0.9]],
          [4.2, [-2.6, 4.4, -6], 'slow'],
        ],
        turn: [
          [0, [0, 0, 0]],
          [0.2, [0, 0, 4]],
          [0.4, [0, 0, -5]],
          [0.6, [0, 0, 6]],
          [0.8, [0, 0, -6]],
          [1, [0, 0, 4]],
          [1.15, [0, 0, 0]],
          [2.5, [0, 0, 0]],
          [3.2, [0, 35, 10]],
        ],
        scale: [
          [0, 1],
          [1.05, [1.06, 0.9, 1.06]],
          [1.25, [0.96, 1.07, 0.96], 'fast'],
          [1.5, 1],
          [2.5, 1],
          [4.2, 0.2],
        ],
      },
      lid: {
        turn: [
          [0, [0, 0, 0]],
          [1.15, [0, 0, 0]],
          [1.4, [-118, 0, 0], 'pop'],
          [2.4, [-112, 0, 0]],
          [2.8, [0, 0, 0]],
        ],
      },
      ...beating(2.5, 4.3, 7),
    },
    { rest: REST },
  ),
  /** It appears for the old doll, takes her in and shuts; the screen turns black over its hop. */
  'wawahe_jiechu-jiechu': propClip(
    6.4,
    {
      wawahe_root: {
        scale: [
          [0, 0.01],
          [3.6, 0.01],
          [4, 1, 'pop'],
          [4.8, 1],
          [4.92, [1.07, 0.88, 1.07]],
          [5.1, 1],
        ],
        at: [
          [0, [0, 0, 0]],
          [5.3, [0, 0, 0]],
          [5.6, [0, 0.25, 0], 'fast'],
          [6.3, [0, 2.6, -1.5], 'slow'],
        ],
      },
      lid: {
        turn: [
          [0, [-112, 0, 0]],
          [4.5, [-112, 0, 0]],
          [4.85, [0, 0, 0], 'slow'],
        ],
      },
      ...beating(5.3, 6.3, 4),
    },
    { rest: REST },
  ),
  /** Beside the photographer it opens at once; it is taken away at 3.33 s. */
  'wawahe_gj_jiesuan-wawahe_gj_jiesuan': propClip(
    7,
    {
      wawahe_root: {
        turn: [
          [0, [0, 0, 0]],
          [0.25, [0, 0, 5]],
          [0.5, [0, 0, -5]],
          [0.75, [0, 0, 0]],
        ],
        scale: [
          [0, 1],
          [0.85, [1.05, 0.9, 1.05]],
          [1.05, 1, 'pop'],
          [2.8, 1],
          [3.25, 0.01, 'slow'],
          [7, 0.01],
        ],
      },
      lid: {
        turn: [
          [0, [0, 0, 0]],
          [0.85, [0, 0, 0]],
          [1.1, [-116, 0, 0], 'pop'],
        ],
      },
      ...beating(1, 1.8, 3),
    },
    { rest: REST },
  ),
}
