import { front } from '../shape'
import type { Point2, Point3 } from '../vector'
import { Sculptor, between, glossy } from './Sculptor'
import { drawCharm, flower, jewel } from './charms'
import type { Motif, Palette } from '../../themes'
import { pairs, spline, triples } from '../vector'

/** Things worn on the face, `off` mm over the skin. */
const on = (x: number, y: number, off = 2): Point3 => [x, y, front(x, y) + off]
const SIDES = [1, -1]

const PINK: Palette = {
  main: '#ff8fb8',
  second: '#ffe3ee',
  accent: '#f0486a',
  pale: '#fff6fa',
  deep: '#a8376a',
  metal: '#ffd27a',
}

/** Frames of glasses round an outline for her left eye, with a bridge and arms. */
function glasses(s: Sculptor, outline: Point2[], color: string, thick = 2.4) {
  const [first, second] = outline as [Point2, Point2]
  // Its ends meet where it is straight: at a tip they would gape.
  const joint: Point2 = [(first[0] + second[0]) / 2, (first[1] + second[1]) / 2]
  for (const side of SIDES) {
    // Frames stand in one plane before the lashes.
    const line = [joint, ...outline.slice(1), first, joint].map(([x, y]): Point3 => [
      (37 + x) * side,
      y - 2,
      95 - Math.abs(x + 37 - 30) * 0.08,
    ])
    s.tube(line, thick, color, { steps: 44, sides: 7 })
    const edge = Math.max(...outline.map(([x]) => x))
    s.tube(
      [
        [(37 + edge) * side, 3, 91],
        [(46 + edge) * side, 3, 74],
        [84 * side, 0, 0],
      ],
      thick * 0.7,
      color,
      { steps: 8 },
    )
  }
  s.tube(
    [
      [-8, 0, 96],
      [0, 4, 98],
      [8, 0, 96],
    ],
    thick * 0.9,
    color,
    { steps: 8 },
  )
}
const round = (rx: number, ry = rx, count = 16): Point2[] =>
  Array.from({ length: count }, (_, i) => [Math.cos((i / count) * 6.2832) * rx, Math.sin((i / count) * 6.2832) * ry])
const starry = (r: number): Point2[] =>
  Array.from({ length: 10 }, (_, i) => {
    const angle = Math.PI / 2 + (i * Math.PI) / 5
    return [Math.cos(angle) * r * (i % 2 ? 0.72 : 1.08), Math.sin(angle) * r * (i % 2 ? 0.72 : 1.08)]
  })
const HEART: Point2[] = pairs([
  0, -31, -18, -14, -29, 4, -26, 21, -14, 26, -4, 21, 0, 13, 4, 21, 14, 26, 26, 21, 29, 4, 18, -14,
])

/** Gems along a line on the cheek or the forehead. */
function gems(s: Sculptor, places: [x: number, y: number, r: number][], colors: string[]) {
  places.forEach(([x, y, r], i) => s.ball(on(x, y, 0.6), [r, r, r * 0.7], glossy(colors[i % colors.length]!, 0.7)))
}
const both = (places: [number, number, number][]) => [
  ...places,
  ...places.map(([x, y, r]): [number, number, number] => [-x, y, r]),
]
const charm = (s: Sculptor, motif: Motif, place: Point3, size: number, palette = PINK, turn = 0) =>
  s.at(place, () => drawCharm(s, motif, palette), { size, turn })

/** Face ornaments by model id. */
export const ORNAMENTS: Record<string, (s: Sculptor) => void> = {
  ty_mianshi01: (s) => glasses(s, round(28, 27), '#e8b04a', 1.7),
  ty_mianshi02: (s) => glasses(s, HEART, '#ff5f95', 2.8),
  ty_mianshi03(s) {
    gems(s, both(triples([23, -25, 2.6, 33, -28.6, 3.4, 44, -29.6, 4.4, 55, -26, 3.4, 63, -18, 2.6])), [
      '#ff9ad0',
      '#ffffff',
      '#8fd8ff',
      '#ffffff',
      '#ffe08a',
    ])
  },
  ty_mianshi04(s) {
    // A jewel on the forehead, held by fine chains.
    for (const side of SIDES)
      for (const drop of [0, 9])
        s.tube(
          [0, 14, 30, 48, 64].map((x): Point3 => on(x * side, 62 - drop * (1 - x / 70) + x * 0.1, 4)),
          0.7,
          '#ffd27a',
          { steps: 14, sides: 5 },
        )
    s.at(on(0, 50, 4), () => jewel(s, '#7a5cff', '#ffd27a', 0.85))
    s.ball(on(0, 37, 4), [3, 4.6, 2.6], glossy('#bfe0ff', 0.7))
  },
  ty_mianshi05(s) {
    // A masquerade mask: an open rim round both eyes.
    for (const side of SIDES) {
      const wing: Point2[] = pairs([4, -6, 14, 16, 34, 27, 56, 31, 70, 36, 73, 14, 69, -8, 52, -25, 30, -26, 12, -20])
      const hole: Point2[] = pairs([11, -6, 16, 9, 26, 19, 40, 22, 54, 19, 65, 8, 62, -9, 50, -20, 32, -22, 17, -16])
      s.grid(
        40,
        2,
        (u, v) => {
          const [a, b] = [spline(hole, u, true), spline(wing, u, true)]
          const [x, y] = [a[0] + (b[0] - a[0]) * v, a[1] + (b[1] - a[1]) * v]
          return [x * side, y, front(Math.min(x, 70), y) + 5 + Math.max(0, x - 66) * 0.2]
        },
        (u, v) => between('#5a2f9a', '#b07af0', v * 0.8 + 0.2 * Math.sin(u * 40)),
      )
      s.tube(
        [...wing, wing[0]!].map(([x, y]): Point3 => [
          x * side,
          y,
          front(Math.min(x, 70), y) + 5.4 + Math.max(0, x - 66) * 0.2,
        ]),
        1.1,
        '#ffd27a',
        { steps: 50, sides: 5 },
      )
    }
    s.at(on(0, 14, 7), () => jewel(s, '#ff5f95', '#ffd27a', 0.6))
  },
  ty_mianshi06: (s) => glasses(s, starry(32), '#ffc83a', 2.6),
  ty_mianshi08(s) {
    for (const [x, y, size, color] of [
      [57, -20, 9, '#ff9ac0'],
      [47, -30, 6.4, '#fff3f8'],
      [64, -8, 6, '#d8b0ff'],
      [37, -34, 4.4, '#ffd6a0'],
    ] as const)
      s.at(on(x, y, 2), () => flower(s, color, '#ffd35c', { size }), { spin: 24 })
    for (const [x, y] of [
      [60, -29],
      [50, -39],
    ] as const)
      s.at(on(x, y, 1), () => s.puff(pairs([0, 7, -2.6, 0, 0, -6, 2.6, 0]), 1, '#7fcf9a'), { turn: 50 })
  },
  ty_mianshi09(s) {
    // Strings of pearls hang below the eyes.
    for (const side of SIDES)
      for (const [x, length] of [
        [28, 3],
        [40, 5],
        [52, 4],
      ] as const)
        for (let i = 0; i < length; i++)
          s.ball(
            on(x * side, -25 - i * 6.4, 1.4),
            1.9 + (i === length - 1 ? 1.2 : 0),
            glossy(i === length - 1 ? '#8fc8ff' : '#fff6f0', 0.6),
          )
  },
  ty_mianshi10(s) {
    s.ball([0, -31, front(0, -31) + 1], [6.4, 4.8, 4], glossy('#ff8fa8', 0.5))
    for (const side of SIDES)
      for (const k of [0, 1, 2])
        s.tube(
          [on(22 * side, -37 - k * 5, 3), on(46 * side, -35 - k * 6.4, 5), [70 * side, -28 - k * 9, 62]],
          [1, 0.9, 0.3],
          '#6a4a4a',
          { steps: 8, sides: 5 },
        )
  },
  vmr_ip011_mianshi(s) {
    ;['#ff8fb4', '#ffc86a', '#8fe0a8', '#7fc4ff', '#c49aff'].forEach((color, i) =>
      gems(s, both([[23 + i * 9.8, -26 - 3 * Math.sin(i * 0.8) + (i > 2 ? (i - 2) * 4.4 : 0), 3.4]]), [color]),
    )
    for (const side of SIDES) charm(s, 'star', on(60 * side, 30, 2), 0.7, PINK, 10 * side)
  },
}

export function sculptOrnament(id: string): Sculptor {
  const s = new Sculptor()
  const make = ORNAMENTS[id]
  if (!make) throw new Error(`No face ornament "${id}"`)
  make(s)
  return s
}
