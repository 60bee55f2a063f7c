import { blend } from '../clothes/kit/color'
import { earShapes } from './ear'
import { CREASE, UPPER, aroundEye, orbit } from './eyes'
import { neckColor } from './neckColor'
import { brush, oval } from './paint'
import type { Shape } from './paint'
import { clamp, scatter } from './vector'
import type { Point2 } from './vector'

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
  honey: { base: '#f7cfb0', warm: '#ea957c', deep: '#b96b52' },
  amber: { base: '#e4ae8a', warm: '#d87a64', deep: '#9c583e' },
  cocoa: { base: '#c48a68', warm: '#b85c4e', deep: '#7d4534' },
  umber: { base: '#a56c50', warm: '#9a483e', deep: '#5e3226' },
} satisfies Record<string, SkinTone>
export type SkinName = keyof typeof SKINS

/** Unused corners of the skin picture hold the eyeball and the inside of the mouth, with an ear between them: middle, half width, half height. */
export const EYEBALL = [76, -91, 21, 17] as const
export const INSIDE = [-76, -91, 20, 15] as const

export interface Marks {
  /** How many on each cheek. */
  freckles?: number
  mole?: Point2
}

/** 0 for the lightest skin, 1 for the darkest. */
export const depthOf = ({ base }: SkinTone) => clamp((223 - parseInt(base.slice(3, 5), 16)) / 115)

/** It ends where eye shadow still covers it. */
const crease = [0.26, 0.38, 0.5, 0.6, 0.7, 0.77].map((t) => orbit(t * UPPER, CREASE))

export function skinShapes(tone: SkinTone, { freckles = 0, mole }: Marks = {}): Shape[] {
  const { base, warm, deep } = tone
  // On cheeks and chin her warm shade would look like dirt.
  const rosy = blend(warm, '#ff6078', 0.45)
  const spots = Array.from({ length: freckles * 2 }, (_, i) => {
    // Farther out her cheek turns aside, where they would be drawn out to blots.
    const x = 11 + 35 * scatter(i)
    const y = -23 - x * 0.08 - 12 * scatter(i * i, 3)
    const size = 0.6 + 0.35 * scatter(i, 2)
    // Right below her eye a closing lid would draw a large one out.
    const lower = size > 0.7 && aroundEye(x, y) < 0.9 ? 10 : 0
    return oval(i % 2 ? x : -x, y - lower, size)
  })
  const [ex, ey] = EYEBALL
  const [mx, my, mw, mh] = INSIDE
  return [
    { d: 'M-100 -110H100V90H-100Z', fill: base },
    // Darker skin is shaped by its lights: cheekbones, the ridge of the nose, the chin.
    ...[oval(36, -28, 17, 6), oval(0, -14, 3.4, 15), oval(0, -76, 13, 5)].map((d, i) => ({
      d,
      fill: '#ffb07e',
      alpha: 0.27 * depthOf(tone),
      // Beside a sticker a clear edge on her cheek would look like a stain.
      blur: i ? 4 : 8,
      mirror: !i,
    })),
    // The shade that the fringe casts gives the face its depth.
    {
      d: 'M-110 100H110V20H-110Z',
      fill: {
        line: [0, 74, 0, 20],
        stops: [
          [0, warm + '58'],
          [0.5, warm + '30'],
          [1, warm + '00'],
        ],
      },
      blur: 3,
    },
    // Round cheeks: warm towards the outline of the face, light where they stand out.
    {
      d: `M-110 100H110V-110H-110Z${oval(0, -6, 71, 92)}`,
      fill: warm,
      alpha: 0.3 - 0.15 * depthOf(tone),
      blur: 12,
    },
    { d: oval(50, -33, 15, 9), fill: rosy, alpha: 0.32, blur: 7, mirror: true },
    // Very faint, or it would look like chalk, and its file's blocks would show.
    { d: oval(37, -29, 12, 3.4), fill: '#ffffff', alpha: 0.2 * (1 - depthOf(tone)), blur: 4.6, mirror: true },
    { d: oval(0, -31, 5, 4), fill: warm, alpha: 0.42, blur: 2.4 },
    { d: oval(0, -80, 11, 4), fill: rosy, alpha: 0.22, blur: 4 },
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
    { d: oval(0.9, -29.3, 1.4, 1.9), fill: '#ffffff', alpha: 0.7 - 0.4 * depthOf(tone), blur: 0.5 },
    ...(freckles ? [{ d: spots.join(''), fill: deep, alpha: 0.7, blur: 0.2 }] : []),
    ...(mole ? [{ d: oval(...mole, 1.05), fill: '#6e3c3c', blur: 0.2 }] : []),
    {
      d: brush(
        [
          [-4.6, -63.8],
          [0, -64.7],
          [4.6, -63.8],
        ],
        [0.3, 1.5, 0.3],
        8,
      ),
      fill: warm,
      alpha: 0.4,
      blur: 0.8,
    },
    // The crease of the lid: a closing eye brings it along.
    {
      d: brush(crease, [0, 0.7, 0.9, 0.9, 0.7, 0]),
      fill: deep,
      alpha: 0.5 - 0.15 * depthOf(tone),
      blur: 0.3,
      mirror: true,
    },
    // What is seen of her head from behind goes on into her neck.
    { d: 'M92 -120H120V120H92Z', fill: neckColor(base), blur: 2.8, mirror: true },
    ...earShapes(tone, depthOf(tone)),
    {
      d: oval(ex, ey, 24, 19),
      fill: {
        line: [0, ey + 17, 0, ey - 17],
        stops: [
          [0, '#a898cc'],
          [0.3, '#d9cfec'],
          [0.6, '#fbf7ff'],
          [1, '#fff4f4'],
        ],
      },
    },
    // The eye's inner corner is rosy.
    { d: oval(ex - 16.5, ey - 6.5, 3.4, 4), fill: '#ee9aa4', alpha: 0.75, blur: 1.1 },
    { d: `M${mx - mw - 2} ${my - mh - 3}H${mx + mw + 2}V${my + mh + 3}H${mx - mw - 2}Z`, fill: '#b03c58' },
    // Soft edges: barely open, her mouth is three pixels high, and hard ones would be flecks.
    {
      d: `M${mx - 9} ${my + 20}H${mx + 9}V${my + 6.6}C${mx + 5} ${my + 5} ${mx - 5} ${my + 5} ${mx - 9} ${my + 6.6}Z`,
      fill: '#fffaf8',
      blur: 0.8,
    },
    { d: oval(mx, my - 12, 9, 9), fill: '#f78fa6', blur: 0.8 },
  ]
}
