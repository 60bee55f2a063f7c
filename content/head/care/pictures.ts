import { MOUTH_Y } from '../mouth'
import { brush, curve, heart, oval, sparkle } from '../paint'
import type { Shape, Window } from '../paint'
import { pairs, scatter } from '../vector'
import type { Point2 } from '../vector'

/** Parts of the face that the sheets of skin care cover. */
export const MASK: Window = [-80, -94, 160, 180]
export const STRIP: Window = [-30, -50, 60, 44]

const sheet: Point2[] = pairs([
  0, 80, 32, 74, 56, 52, 68, 18, 68, -18, 60, -44, 42, -66, 20, -80, 0, -84, -20, -80, -42, -66, -60, -44, -68, -18,
  -68, 18, -56, 52, -32, 74,
])
/** Open towards the temples: there her lashes would reach beyond any hole. */
const eye = pairs([
  8, -9, 14, 7, 25, 17, 38, 23.6, 51, 24.6, 62, 18.6, 74, 14, 92, 13, 92, -4, 74, -4.6, 62, -12, 51, -19.6, 38, -23, 26,
  -22, 15, -17.6,
])
/** It follows her smile, up to the corners. */
const mouth = pairs([
  -18.4, 8.4, -9.5, 5, 0, 4, 9.5, 5, 18.4, 8.4, 18.4, 3, 11.6, -7, 0, -11.4, -11.6, -7, -18.4, 3,
]).map(([x, y]): Point2 => [x, MOUTH_Y + y])
/** Wider by so many millimetres on all sides; its points run clockwise. */
const wider = (points: Point2[], by: number) =>
  points.map(([x, y], i): Point2 => {
    const [before, after] = [points.at(i - 1)!, points[(i + 1) % points.length]!]
    const [dx, dy] = [after[0] - before[0], after[1] - before[1]]
    const length = Math.hypot(dx, dy)
    return [x - (dy / length) * by, y + (dx / length) * by]
  })
/** Holes with a white hem, which ends with the mask. */
const holes: Shape[] = [
  { d: curve(wider(eye, 2), true), fill: '#ffffff', mirror: true },
  { d: curve(wider(mouth, 2), true), fill: '#ffffff' },
  { d: `M-99 -99V99H99V-99Z${curve([...sheet].reverse(), true)}`, fill: '#000', erase: true },
  { d: curve(eye, true), fill: '#000', erase: true, mirror: true },
  { d: curve(mouth, true), fill: '#000', erase: true },
]

/** Pictures of the skincare steps by model id, the part of the face that each shows, and its width in pixels. */
export const CARE_PICTURES: Record<string, { window: Window; px: number; shapes: () => Shape[] }> = {
  /** A sheet mask as a kitten. */
  mianmo_fill: {
    window: MASK,
    px: 512,
    shapes() {
      let dots = ''
      for (let i = 0; i < 120; i++) {
        const row = Math.floor(i / 10)
        const [x, y] = [-63 + (i % 10) * 14 - (row % 2) * 7, -74 + row * 12]
        if (Math.hypot(x / 62, (y + 4) / 72) < 0.94) dots += oval(x, y, 0.9)
      }
      return [
        { d: curve(sheet, true), fill: '#ffffff' },
        {
          d: curve(
            sheet.map(([x, y]): Point2 => [x * 0.94, y * 0.94 - 0.6]),
            true,
          ),
          fill: {
            line: [0, 66, 0, -84],
            stops: [
              [0, '#ffe6f0'],
              [0.5, '#fff6fa'],
              [1, '#ffdbe9'],
            ],
          },
        },
        { d: dots, fill: '#ffc4da', alpha: 0.7 },
        { d: 'M50 40L43 61Q32 61 22 57Q38 54 50 40Z', fill: '#ffb3cd', mirror: true },
        { d: oval(47, -37, 11, 7.6), fill: '#ff9dbd', alpha: 0.75, blur: 2, mirror: true },
        {
          d:
            brush(
              [
                [30, -44],
                [46, -42],
                [60, -36],
              ],
              [0.6, 1.7, 0.5],
              10,
            ) +
            brush(
              [
                [30, -50],
                [44, -50],
                [56, -47],
              ],
              [0.6, 1.7, 0.5],
              10,
            ),
          fill: '#c98aa6',
          mirror: true,
        },
        { d: oval(0, -30, 5, 3.6), fill: '#ff8fae' },
        { d: heart(0, 52, 9), fill: '#ff9dbd' },
        { d: sparkle(20, 50, 4.4), fill: '#ffd98a', mirror: true },
        ...holes,
      ]
    },
  },
  /** Where the mask will lie. */
  mianmo_empty: {
    window: MASK,
    px: 512,
    shapes: () => [
      { d: curve(sheet, true), fill: '#ffffff', alpha: 0.95 },
      {
        d: curve(
          sheet.map(([x, y]): Point2 => [x * 0.972, y * 0.972]),
          true,
        ),
        fill: '#000',
        erase: true,
        alpha: 0.8,
      },
      ...holes,
    ],
  },
  heitou: {
    window: STRIP,
    px: 256,
    shapes() {
      let dots = ''
      for (let i = 0; i < 14; i++) {
        const [x, y] = [(scatter(i) - 0.5) * 22, -35 + scatter(i, 3) * 12]
        dots += oval(x, y, 0.42 + 0.3 * scatter(i, 5))
      }
      return [
        { d: oval(0, -30, 13, 9), fill: '#e8968c', alpha: 0.3, blur: 3 },
        { d: dots, fill: '#6b4638', alpha: 0.85 },
      ]
    },
  },
  heitoutie: {
    window: STRIP,
    px: 256,
    shapes() {
      const edge: Point2[] = pairs([
        -25, -26, -24, -36, -12, -41, 0, -40, 12, -41, 24, -36, 25, -26, 13, -20, 0, -15, -13, -20,
      ])
      let holesInCloth = ''
      for (let i = 0; i < 28; i++) {
        const [x, y] = [-21 + (i % 7) * 7, -36 + Math.floor(i / 7) * 5.4]
        // The strip is narrow on the bridge of her nose.
        if (y < -20 || Math.abs(x) < 8) holesInCloth += oval(x, y, 0.7)
      }
      return [
        { d: curve(edge, true), fill: '#d99abb' },
        {
          d: curve(
            edge.map(([x, y]): Point2 => [x * 0.96, (y + 29) * 0.93 - 29]),
            true,
          ),
          fill: '#fff6fa',
        },
        { d: holesInCloth, fill: '#ffcfe0' },
        { d: heart(0, -28, 3.4), fill: '#ff9dbd' },
      ]
    },
  },
}

/** Small things that sit on the skin, drawn round the origin. */
export const SPOT: Window = [-10, -10, 20, 20]
export const dropShapes = (): Shape[] => [
  {
    d: 'M0 9C2 5 6 1 6 -3A6 6 0 1 0 -6 -3C-6 1 -2 5 0 9Z',
    fill: {
      line: [0, 9, 0, -9],
      stops: [
        [0, '#96daffee'],
        [0.6, '#5fbdf7ee'],
        [1, '#3a9be6ee'],
      ],
    },
  },
  {
    d: 'M0 7C1.6 4 4.6 0.6 4.6 -3A4.6 4.6 0 1 0 -4.6 -3C-4.6 0.6 -1.6 4 0 7Z',
    fill: '#e9fbff',
    alpha: 0.65,
    blur: 0.8,
  },
  { d: oval(-2.2, -1.4, 1.2, 2.2) + oval(2.4, -5.4, 1, 0.8), fill: '#ffffff' },
]
export const spotShapes = (): Shape[] => [
  { d: oval(0, 0, 7.4), fill: '#f0808a', alpha: 0.5, blur: 1.6 },
  { d: oval(0, 0, 4.4), fill: '#e8606e', alpha: 0.85, blur: 0.5 },
  { d: oval(-1.3, 1.4, 1.4, 1.1), fill: '#ffe6e0', alpha: 0.9 },
]
/** How the brow runs at the six places of its stray hairs, in radians from the nose on; the last ones lie below it. */
const BROW_SLOPES = [0.5, 0.35, 0.1, -0.2, -0.6, -0.2]

/** A tuft of unruly hairs that stand off the brow towards the temple. Single ones would look like lashes on her forehead. */
export function hairShapes(number: number): Shape[] {
  const [place, side] = [(number - 1) % 6, number > 6 ? 1 : -1]
  const [slope, above] = [BROW_SLOPES[place]!, place < 5 ? 1 : -0.5]
  const hair = (i: number) => {
    const turn = slope + above * (0.25 + i * 0.17 + 0.2 * scatter(number, i))
    const long = 10 - i * 1.1 + 2 * scatter(number, i + 4)
    const root = 3 - i * 2.3
    const at = (share: number, off: number): Point2 => [
      side * (root * Math.cos(slope) - 2 + (Math.cos(turn) * share - Math.sin(turn) * off) * long),
      root * Math.sin(slope) - 2 + (Math.sin(turn) * share + Math.cos(turn) * off) * long,
    ]
    return { d: brush([at(0, 0), at(0.5, -0.07 * above), at(1, 0.04 * above)], [0.6, 1.05, 0], 14), fill: '#5a3630' }
  }
  return [0, 1, 2, 3].map(hair)
}
