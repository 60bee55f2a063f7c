import { brush, oval } from './paint'
import type { Shape } from './paint'

export interface SkinTone {
  base: string
  /** Cheeks, nose and the shade under the fringe. */
  warm: string
  /** Small lines. */
  deep: string
}

export const SKINS = {
  fair: { base: '#ffdfcf', warm: '#f7a79c', deep: '#d98a80' },
  rose: { base: '#ffe6dc', warm: '#f9b0ae', deep: '#dd9190' },
  honey: { base: '#f3c9a4', warm: '#e58f73', deep: '#b96b52' },
  cocoa: { base: '#b97f5e', warm: '#b35a4a', deep: '#7d4534' },
} satisfies Record<string, SkinTone>
export type SkinName = keyof typeof SKINS

/** Unused corners of the skin picture hold the eyeball and the inside of the mouth: middle, half width, half height. */
export const EYEBALL = [76, -91, 21, 17] as const
export const INSIDE = [-76, -91, 20, 15] as const

export function skinShapes({ base, warm, deep }: SkinTone): Shape[] {
  const [ex, ey] = EYEBALL
  const [mx, my, mw, mh] = INSIDE
  return [
    { d: 'M-100 -110H100V90H-100Z', fill: base },
    // The shade that the fringe casts gives the face its depth.
    {
      d: 'M-110 100H110V20H-110Z',
      fill: {
        line: [0, 74, 0, 20],
        stops: [
          [0, warm + '66'],
          [0.5, warm + '40'],
          [1, warm + '00'],
        ],
      },
      blur: 3,
    },
    { d: oval(50, -33, 15, 9), fill: warm, alpha: 0.34, blur: 6, mirror: true },
    { d: oval(0, -31, 5, 4), fill: warm, alpha: 0.42, blur: 2.4 },
    { d: oval(0, -84, 12, 4), fill: warm, alpha: 0.22, blur: 4 },
    {
      d: brush(
        [
          [-3, -35.8],
          [0, -37.2],
          [3, -35.8],
        ],
        [0.3, 1.3, 0.3],
        8,
      ),
      fill: deep,
      alpha: 0.7,
      blur: 0.35,
    },
    { d: oval(0.9, -29.3, 1.4, 1.9), fill: '#ffffff', alpha: 0.7, blur: 0.5 },
    {
      d: brush(
        [
          [-4.6, -65.8],
          [0, -66.7],
          [4.6, -65.8],
        ],
        [0.3, 1.5, 0.3],
        8,
      ),
      fill: warm,
      alpha: 0.5,
      blur: 0.8,
    },
    {
      d: oval(ex, ey, 24, 19),
      fill: {
        line: [0, ey + 17, 0, ey - 17],
        stops: [
          [0, '#cfc0e6'],
          [0.3, '#efe8f8'],
          [0.55, '#ffffff'],
          [1, '#fff6f6'],
        ],
      },
    },
    { d: `M${mx - mw - 2} ${my - mh - 3}H${mx + mw + 2}V${my + mh + 3}H${mx - mw - 2}Z`, fill: '#9c2c4a' },
    {
      d: `M${mx - 9} ${my + 20}H${mx + 9}V${my + 9}C${mx + 5} ${my + 7.5} ${mx - 5} ${my + 7.5} ${mx - 9} ${my + 9}Z`,
      fill: '#fffaf8',
    },
    { d: oval(mx, my - 12, 9, 9), fill: '#f78fa6' },
  ]
}
