import type { BufferGeometry } from 'three'
import { ball, box, join, lathe, put, rod, seeded } from '../kit'
import type { Point, Tone } from '../kit'
import { GOLD } from './metal'

/** A plush animal that sits, about 0.3 m high. One that is seen from near wants finer `detail`. */
export function plush(kind: 'bunny' | 'bear', fur: Tone, inner: Tone, size = 1, detail = 1): BufferGeometry {
  const dark = '#7a4a78'
  const pieces = [
    lathe(
      [
        [0, 0],
        [0.075, 0.004],
        [0.1, 0.05],
        [0.082, 0.12],
        [0.05, 0.165],
        [0, 0.18],
      ],
      16 * detail,
      fur,
      { rows: 8 },
    ),
    put(ball([0.088, 0.076, 0.078], fur, 18 * detail), { at: [0, 0.215, 0.005] }),
    put(ball([0.036, 0.026, 0.02], '#ffffff', 12), { at: [0, 0.198, 0.072] }),
    put(ball([0.01, 0.007, 0.006], '#f9669d', 10), { at: [0, 0.21, 0.092] }),
  ]
  const add = (radius: Point, tone: Tone, sides: number, at: Point, turn?: Point) =>
    pieces.push(put(ball(radius, tone, sides), { at, turn }))
  for (const x of [-1, 1]) {
    add([0.0095, 0.0125, 0.005], dark, 10, [x * 0.036, 0.224, 0.077])
    add([0.003, 0.0035, 0.002], '#ffffff', 6, [x * 0.036 + 0.003, 0.228, 0.0815])
    add([0.015, 0.009, 0.004], inner, 8, [x * 0.055, 0.203, 0.064], [0, x * 0.6, 0])
    add([0.033, 0.03, 0.05], fur, 11 * detail, [x * 0.062, 0.028, 0.075], [0, x * 0.35, 0])
    add([0.024, 0.024, 0.006], inner, 10 * detail, [x * 0.079, 0.03, 0.119], [0, x * 0.35, 0])
    add([0.024, 0.052, 0.026], fur, 11 * detail, [x * 0.083, 0.115, 0.04], [-0.5, 0, x * 0.35])
    for (const [scale, tone, z] of [
      [1, fur, 0],
      [0.65, inner, 0.013],
    ] as [number, Tone, number][]) {
      if (kind === 'bunny')
        add(
          [0.026 * scale, 0.075 * scale, 0.014 * scale],
          tone,
          12 * detail,
          [x * 0.044, 0.335, z - 0.004],
          [-0.1, 0, -x * 0.22],
        )
      else add([0.034 * scale, 0.034 * scale, 0.016 * scale], tone, 12 * detail, [x * 0.064, 0.278, z])
    }
  }
  return put(join(pieces), { scale: size })
}

export function books(tones: Tone[], seed = 1): BufferGeometry {
  const random = seeded(seed)
  let x = 0
  const pieces = tones.map((tone) => {
    const [width, height] = [random(0.022, 0.034), random(0.13, 0.18)]
    const middle = x + width / 2
    x += width + 0.002
    return join(
      put(box(width, height, 0.12, 0.004, tone), { at: [middle, height / 2, 0] }),
      put(box(width + 0.001, 0.01, 0.121, 0.002, '#FFE9A8'), { at: [middle, height * 0.78, 0] }),
    )
  })
  return join(pieces)
}

/** Three sorts of little bottles. */
export function perfume(kind: 0 | 1 | 2, tone: Tone): BufferGeometry {
  const glass: [number, number][][] = [
    [
      [0, 0],
      [0.026, 0],
      [0.032, 0.012],
      [0.03, 0.04],
      [0.012, 0.056],
      [0.01, 0.064],
    ],
    [
      [0, 0],
      [0.016, 0],
      [0.026, 0.02],
      [0.024, 0.05],
      [0.009, 0.062],
      [0.009, 0.07],
    ],
    [
      [0, 0],
      [0.022, 0],
      [0.022, 0.05],
      [0.018, 0.058],
      [0.008, 0.062],
      [0.008, 0.068],
    ],
  ]
  const top = glass[kind].at(-1)![1]
  const cap = kind === 1 ? ([0.011, 0.016, 0.011] as Point) : 0.012
  return join(
    lathe(glass[kind], 12, tone, { rows: 8 }),
    put(
      lathe(
        [
          [0.011, 0],
          [0.012, 0.008],
          [0.007, 0.01],
        ],
        8,
        GOLD,
        { hard: true },
      ),
      { at: [0, top, 0] },
    ),
    put(ball(cap, kind === 2 ? '#FFFFFF' : GOLD, 8), { at: [0, top + 0.018, 0] }),
  )
}

/** A balloon on a string that hangs down from it. */
export const balloon = (tone: Tone, length = 0.6, sides = 16): BufferGeometry =>
  join(
    ball([0.11, 0.13, 0.11], tone, sides),
    put(ball([0.014, 0.012, 0.014], tone, 6), { at: [0, -0.135, 0] }),
    rod(
      [
        [0, -0.14, 0],
        [0.02, -0.14 - length / 2, 0],
        [0, -0.14 - length, 0],
      ],
      0.0025,
      { sides: 4, steps: 6, tone: '#FFFFFF' },
    ),
  )
