import { blend } from '../../clothes/kit/color'
import type { HairColor } from '../../themes'
import { brush, oval } from '../paint'
import type { Shape, Window } from '../paint'
import { clamp, pairs, scatter } from '../vector'
import type { Point3 } from '../vector'

export type Shades = [root: string, main: string, tip: string, gloss: string, line: string]

/** Roots are darker and redder, tips lighter and yellower than the main colour. */
export const HAIR_COLORS: Record<HairColor, Shades> = {
  honey: ['#c98c55', '#f3c488', '#fde6bb', '#fffae8', '#bf8449'],
  chestnut: ['#5e3637', '#93594b', '#bd8164', '#f3c4a2', '#4b282d'],
  ink: ['#33294c', '#4f4570', '#706592', '#b9ace6', '#201a33'],
  rose: ['#e0739f', '#fba6c4', '#ffd4e0', '#fff6f9', '#d0628f'],
  lilac: ['#8c6dd2', '#bba2f6', '#e6d2ff', '#fdf8ff', '#8162c6'],
  mint: ['#4cb0ac', '#8ae2d4', '#cffae6', '#fafffa', '#42a09c'],
  copper: ['#a44730', '#df7548', '#faac6c', '#ffcb80', '#8f3a26'],
  silver: ['#8f92bd', '#c3c7e4', '#eceefb', '#ffffff', '#7f82b0'],
  sky: ['#3f7fd0', '#7fb6f8', '#c4e8ff', '#ffffff', '#386fc0'],
  lemon: ['#e0a83c', '#ffdf78', '#ffec98', '#fffff0', '#d09a34'],
  cherry: ['#8e1734', '#d53a58', '#ff7f86', '#ffd8d8', '#7a1030'],
  cocoa: ['#43282a', '#6e4640', '#96675a', '#dcb49c', '#351e22'],
  violet: ['#4a2a86', '#7a4fc4', '#b284f0', '#f0d8ff', '#3e2276'],
  peach: ['#ef8f7c', '#ffbfa4', '#ffe4cc', '#fffaf4', '#df7f6e'],
  snow: ['#9aa9da', '#d3def6', '#f0f6ff', '#ffffff', '#8796cc'],
  sea: ['#1f7f94', '#3fbcc4', '#96f0dc', '#f0fffa', '#1a7088'],
}

/** What makes a band's colour out of the hair's: red on blond hair, plum on dark. */
const BAND: Point3 = [1, 0.3, 0.5]
/** Where that would be lost or muddy. */
const BANDS: Partial<Record<HairColor, Point3>> = {
  // Red would be a scrap of something else behind the lemons on her headband.
  lemon: [1, 0.83, 0.5],
  copper: [0.22, 0.95, 0.75],
  cherry: [0.5, 0.55, 1],
  sea: [1, 0.32, 0.95],
}
export const bandOn = (color: HairColor) => BANDS[color] ?? BAND

/** The hue of shades on honey hair: only redder, they would be pink as skin beside her neck. */
export const darkerOn = (color: HairColor): Point3 | undefined => (color === 'honey' ? [1, 2, 3] : undefined)

export const HAIR_WINDOW: Window = [0, 0, 100, 200]

/** The picture has lanes side by side; each is one lock from edge to edge. */
export const LANES = 3
const LANE = 100 / LANES

/** Strokes of light in each lane: place across it, width, and how far they reach up and down. */
const LIGHTS: [at: number, width: number, up: number, down: number][][] = [
  [[0.36, 9, 9, 13], [0.6, 7, 6, 8], [0.78, 3, 4, 5]],
  [[0.24, 4, 4, 6], [0.5, 12, 8, 15], [0.74, 4.5, 6, 7]],
  [[0.3, 6, 6, 8], [0.48, 4, 10, 9], [0.68, 9, 7, 13]],
] // prettier-ignore

/** A stroke along the lock that is pointed at both ends. */
const stroke = (x: number, top: number, middle: number, low: number, width: number) =>
  brush(pairs([x, top, x, middle, x + 0.5, low]), [0, width, 0], 12)

/** The picture on every lock, from root to tip: dark edges, a few strands, and lights that join to a ring. */
export function hairShapes([root, main, tip, gloss, line]: Shades, dye?: string): Shape[] {
  const stops: [number, string][] = [
    [0, blend(root, main, 0.5)],
    [0.17, blend(root, main, 0.85)],
    [0.32, blend(main, tip, 0.55)],
    [0.46, main],
    [0.58, blend(root, main, 0.8)],
    [dye ? 0.84 : 1, dye ?? tip],
  ]
  // Every head of hair has its light at a height of its own.
  const high = 127 + 17 * scatter(parseInt((dye ?? main).slice(1), 16) % 89)
  // White shows on pale hair only where there is plenty of it.
  const pale = clamp((parseInt(main.slice(3, 5), 16) - 180) / 30)
  // On dyed hair the light of its own colour would be grey.
  const low = dye ? blend(dye, '#ffffff', 0.4) : gloss
  const lane = (lights: (typeof LIGHTS)[number], i: number): Shape[] => {
    const x = (share: number) => (i + share) * LANE
    return [
      ...[0, 1].map((edge) => ({ d: stroke(x(edge), 186, 90, -60, 4), fill: line, alpha: 0.3, blur: 1 })),
      // On the crown, where the whole of a lock is short.
      ...[0, 0.33, 0.62, 1].map((at, k) => ({
        d: stroke(x(at), 204, 188, 172, k % 3 ? 2.6 : 3.4),
        fill: line,
        alpha: k % 3 ? 0.2 : 0.3,
        blur: 0.8,
      })),
      // A soft glow, and in it a few hairs that catch the light.
      { d: oval(x(0.5), high - 3, LANE * 0.3, 13), fill: gloss, alpha: 0.4 + 0.2 * pale, blur: 5 },
      // Strands are soft: a thin line would show every corner of the lock that it runs along.
      { d: stroke(x(0.3 + 0.2 * i), 140, 80, 0, 5), fill: line, alpha: 0.26, blur: 1.6 },
      { d: stroke(x(0.72 - 0.2 * i), 118, 60, -20, 3.4), fill: line, alpha: 0.15, blur: 1.2 },
      ...lights.flatMap(([at, width, up, down]): Shape[] => [
        {
          d: stroke(x(at), high + up * 1.5, high, high - down * 1.6, width * 0.5),
          fill: gloss,
          alpha: 0.5 + 0.2 * pale,
          blur: 1.4,
        },
        { d: stroke(x(at), 62 + up * 1.4, 62, 62 - down * 1.4, width * 0.8), fill: low, alpha: 0.3, blur: 1.4 },
      ]),
    ]
  }
  return [{ d: 'M0 0H100V200H0Z', fill: { line: [0, 200, 0, 0], stops } }, ...LIGHTS.flatMap(lane)]
}
