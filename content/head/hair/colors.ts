import { blend } from '../../clothes/kit/color'
import type { HairColor } from '../../themes'
import { brush } from '../paint'
import type { Shape, Window } from '../paint'

export type Shades = [root: string, main: string, tip: string, gloss: string, line: string]

/** Roots are darker and redder, tips lighter and yellower than the main colour. */
export const HAIR_COLORS: Record<HairColor, Shades> = {
  honey: ['#c98c55', '#f3c488', '#fde6bb', '#fffae8', '#bf8449'],
  chestnut: ['#5e3637', '#93594b', '#bd8164', '#f3c4a2', '#4b282d'],
  ink: ['#33294c', '#4f4570', '#706592', '#b9ace6', '#201a33'],
  rose: ['#e0739f', '#fba6c4', '#ffd4e0', '#fff6f9', '#d0628f'],
  lilac: ['#8c6dd2', '#bba2f6', '#e6d2ff', '#fdf8ff', '#8162c6'],
  mint: ['#4cb0ac', '#8ae2d4', '#cffae6', '#fafffa', '#42a09c'],
  copper: ['#a44730', '#df7548', '#faac6c', '#ffe4b4', '#8f3a26'],
  silver: ['#a2a3c4', '#d5d7ec', '#f2f3fc', '#ffffff', '#9697bc'],
  sky: ['#3f7fd0', '#7fb6f8', '#c4e8ff', '#ffffff', '#386fc0'],
  lemon: ['#e0a83c', '#ffdf78', '#fff6b8', '#fffff0', '#d09a34'],
  cherry: ['#8e1734', '#d53a58', '#ff7f86', '#ffd8d8', '#7a1030'],
  cocoa: ['#43282a', '#6e4640', '#96675a', '#dcb49c', '#351e22'],
  violet: ['#4a2a86', '#7a4fc4', '#b284f0', '#f0d8ff', '#3e2276'],
  peach: ['#ef8f7c', '#ffbfa4', '#ffe4cc', '#fffaf4', '#df7f6e'],
  snow: ['#b8bfdc', '#eceffa', '#ffffff', '#ffffff', '#a8b0d2'],
  sea: ['#1f7f94', '#3fbcc4', '#96f0dc', '#f0fffa', '#1a7088'],
}

export const HAIR_WINDOW: Window = [0, 0, 100, 200]

/** The picture on every lock: from root to tip, with soft strands and drops of light that join to a ring. */
export function hairShapes([root, main, tip, gloss, line]: Shades, dye?: string): Shape[] {
  const end: [number, string][] = [
    [dye ? 0.58 : 0.62, main],
    [dye ? 0.8 : 1, dye ?? tip],
  ]
  const strands: [x: number, width: number, alpha: number, color: string][] = [
    [14, 5, 0.2, line],
    [31, 2, 0.26, line],
    [46, 7, 0.2, gloss],
    [60, 3, 0.24, line],
    [73, 4, 0.22, gloss],
    [87, 2.5, 0.26, line],
  ]
  const drops = [
    [6, 7, 9],
    [22, 10, 15],
    [39, 9, 8],
    [55, 11, 17],
    [74, 10, 11],
    [92, 8, 14],
  ] as const
  return [
    {
      d: 'M0 0H100V200H0Z',
      fill: { line: [0, 200, 0, 0], stops: [[0, blend(root, main, 0.45)], [0.16, main], ...end] },
    },
    ...strands.map(([x, w, alpha, fill]): Shape => ({
      d: brush(
        [
          [x, 200],
          [x + 2, 130],
          [x - 1, 70],
          [x + 1, 12],
        ],
        [w * 0.3, w, w, 0],
        10,
      ),
      fill,
      alpha,
      blur: 1.2,
    })),
    ...drops.map(([x, up, down]): Shape => ({
      d: brush(
        [
          [x, 152 + up],
          [x, 150],
          [x, 143],
          [x + 1, 140 - down * 1.3],
        ],
        [0, 12, 11, 0],
        10,
      ),
      // Light fades out towards both ends of a lock; a band with edges looks like plastic.
      fill: {
        line: [0, 152 + up, 0, 140 - down * 1.3],
        stops: [
          [0, gloss + '00'],
          [0.42, gloss],
          [0.58, gloss + 'd0'],
          [1, gloss + '00'],
        ],
      },
      alpha: 0.62,
      blur: 2,
    })),
    ...drops.slice(1, 5).map(([x, , down]): Shape => ({
      d: brush(
        [
          [x + 3, 62],
          [x + 3, 50],
          [x + 3, 40 - down],
        ],
        [0, 7, 0],
        8,
      ),
      fill: gloss,
      alpha: 0.3,
      blur: 1.6,
    })),
  ]
}
