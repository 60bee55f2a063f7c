import { brush, crescent, curve, drop, heart, oval, petals, sparkle, star } from '../paint'
import type { Shape } from '../paint'
import { scatter } from '../vector'
import type { Point2 } from '../vector'

export interface Pattern {
  kind: keyof typeof PAINTED
  colors: string[]
}

type Painter = (colors: string[]) => (Shape & { alone?: boolean })[]

const ring = (x: number, y: number, r: number, count: number, shape: (x: number, y: number, i: number) => string) =>
  Array.from({ length: count }, (_, i) => {
    const angle = (i / count) * Math.PI * 2 + 0.3
    return shape(x + Math.cos(angle) * r, y + Math.sin(angle) * r, i)
  }).join('')
const fill = (d: string, color: string, more: Partial<Shape> = {}): Shape => ({ d, fill: color, ...more })
const row = (count: number, at: (i: number) => string) => Array.from({ length: count }, (_, i) => at(i)).join('')

/** What is painted on the cheeks, the temples or the forehead. Shapes are mirrored unless they stand `alone`. */
const PAINTED = {
  hearts: ([a, b]) => [fill(heart(54, -26, 4.4), a!), fill(heart(45, -33, 2.6) + heart(62, -18, 2.4), b!)],
  stars: ([a, b]) => [
    fill(row(4, (i) => star(38 + i * 8.4, -31 + i * i * 1.4, 2.8)), a!),
    fill(row(3, (i) => sparkle(42.2 + i * 8.4, -29 + (i + 0.5) ** 2 * 1.4, 2.2)), b!),
  ],
  flower: ([a, b]) => [
    fill(petals(56, -24, 3.8) + petals(47, -33, 2.4) + petals(63, -13, 2.2), a!),
    fill(oval(56, -24, 1.6) + oval(47, -33, 1) + oval(63, -13, 0.9), b!),
  ],
  butterfly: ([a, b]) => [
    ...[1, -1].map((k) => fill(curve([[55, -26], [55 + k * 4, -18], [55 + k * 9, -17], [55 + k * 9, -23], [55 + k * 3, -27]], true), a!)),
    ...[1, -1].map((k) => fill(curve([[55, -27], [55 + k * 6, -27], [55 + k * 7, -32], [55 + k * 3, -33]], true), b!)),
    fill(brush([[55, -20], [55, -33]], [0.8, 1.4, 0.6], 4) + brush([[55, -20], [52.6, -16.4]], [0.4, 0.6], 3) + brush([[55, -20], [57.4, -16.4]], [0.4, 0.6], 3), '#5a3560'),
  ],
  whiskers: ([a, b]) => [
    fill(row(3, (i) => brush([[36, -38 - i * 4], [50, -36 - i * 5], [64, -31 - i * 7.4]], [0, 2.2, 0], 10)), a!),
    fill(heart(0, -31, 4), b!, { alone: true } as Partial<Shape>),
  ],
  cat: ([a, b]) => [
    fill(curve([[48, -28], [48, -19], [52, -22.6], [58, -22.6], [62, -19], [62, -28], [55, -33]], true), a!),
    fill(oval(52, -27, 0.9) + oval(58, -27, 0.9) + heart(55, -29.6, 0.9), b!),
  ],
  paw: ([a]) => [fill(oval(55, -31, 3.8, 3.1) + oval(50, -26.4, 1.5, 1.9) + oval(53.4, -24, 1.5, 1.9) + oval(57.2, -24, 1.5, 1.9) + oval(60.4, -26.4, 1.5, 1.9), a!)],
  moon: ([a, b]) => [
    fill(crescent(0, 42, 10), a!, { alone: true } as Partial<Shape>),
    fill(sparkle(15, 50, 4.6) + sparkle(-14, 46, 3.6) + sparkle(0, 62, 3), b!, { alone: true } as Partial<Shape>),
    fill(row(3, (i) => oval(50 + i * 5, -30 + i * 4.6, 1 + i * 0.2)), b!),
  ],
  sun: ([a, b]) => [
    fill(ring(55, -26, 7.4, 9, (x, y) => oval(x, y, 1.3)), b!),
    fill(oval(55, -26, 4.4), a!),
  ],
  drops: ([a, b]) => [fill(drop(38, -33, 3.8) + drop(48, -36, 2.6) + drop(36, -47, 2.4), a!), fill(oval(37, -32.4, 1.1) + oval(47.3, -35.6, 0.8) + oval(35.4, -46.6, 0.7), b!)],
  snow: ([a, b]) => [
    fill([[55, -26, 5.4], [46, -34, 3], [63, -14, 2.8]].map(([x, y, r]) => [0, 1, 2].map((k) => { const t = (k * Math.PI) / 3; return brush([[x! - Math.sin(t) * r!, y! - Math.cos(t) * r!], [x! + Math.sin(t) * r!, y! + Math.cos(t) * r!]], [1.1, 1.1], 2) }).join('')).join(''), a!),
    fill(ring(55, -26, 5.8, 6, (x, y) => oval(x, y, 0.9)), b!),
  ],
  leaf: ([a, b]) => [
    fill([[48, -34, 0.3], [53, -28, 0.7], [58, -21, 1], [63, -13, 1.3]].map(([x, y, t]) => leafAt(x!, y!, 9, t!)).join(''), a!),
    fill(brush([[44, -38], [54, -27], [64, -10]], [0.5, 0.9, 0.4], 10), b!),
  ],
  berry: ([a, b]) => [
    fill(curve([[49.6, -24], [51, -31], [55, -34.6], [59, -31], [60.4, -24], [55, -22]], true), a!),
    fill(row(5, (i) => oval(52 + (i % 3) * 3, -27 - Math.floor(i / 3) * 3.4 - (i % 2), 0.5, 0.8)), '#fff3b0'),
    fill(petals(55, -22.4, 2, 5, 0.3, 0.5), b!),
  ],
  cherry: ([a, b]) => [
    fill(brush([[51, -31], [53, -24], [57, -19]], [0.8, 0.8], 8) + brush([[60, -30], [59, -24], [57, -19]], [0.8, 0.8], 8), b!),
    fill(oval(50.6, -32, 3.2) + oval(60.6, -31, 3.2), a!),
    fill(oval(49.6, -31, 0.9) + oval(59.6, -30, 0.9), '#ffffff', { alpha: 0.9 }),
    fill(leafAt(58.6, -17.6, 4, 0.3), b!),
  ],
  clover: ([a, b]) => [fill(ring(55, -26, 3.2, 4, (x, y) => oval(x, y, 2.7)), a!), fill(brush([[55, -28], [56.6, -35]], [1, 0.6], 4), b!)],
  rainbow: (colors) => [
    ...colors.map((color, i) => fill(brush([[46 + i * 1.5, -33], [47.6 + i * 1.2, -25.6 - i * 1.4], [55, -21.4 - i * 1.6], [62.4 - i * 1.2, -25.6 - i * 1.4], [64 - i * 1.5, -33]], [1.6, 1.6], 16), color)),
    fill(oval(47.4, -34, 2.6, 1.8) + oval(62.6, -34, 2.6, 1.8) + oval(50, -33.4, 1.9) + oval(60, -33.4, 1.9), '#ffffff'),
  ],
  note: ([a, b]) => [
    fill(oval(51, -32, 2.6, 2) + brush([[53, -32], [53, -20]], [1, 1], 3) + oval(60, -30, 2.6, 2) + brush([[62, -30], [62, -18]], [1, 1], 3) + brush([[53, -20.6], [62, -18.6]], [2.2, 2.2], 3), a!),
    fill(sparkle(46, -22, 2.2), b!),
  ],
  wings: ([a, b]) => [
    fill(row(4, (i) => brush([[63 - i * 2, 2 - i * 5], [70 - i * 1.4, 8 - i * 5.6], [76 - i * 3, 19 - i * 8]], [0.6, 3.6 - i * 0.4, 0], 10)), a!),
    fill(row(3, (i) => oval(59 - i * 3, -16 - i * 5, 1)), b!),
  ],
  tiger: ([a]) => [fill(row(3, (i) => brush([[70 - i * 3, -8 - i * 10], [58 - i * 3, -17 - i * 8.6], [48 - i, -21 - i * 8]], [2.8, 2.4, 0], 10)), a!)],
  mask: ([a, b]) => [
    fill(brush([[17, -26], [38, -30], [58, -23], [70, -8]], [0.4, 1.4, 1.6, 0], 24) + brush([[22, -31], [42, -36], [62, -27]], [0, 1.2, 0], 18) + brush([[66, 10], [60, 22], [46, 29]], [0, 1.4, 0], 14), a!),
    fill(row(5, (i) => oval(26 + i * 9, -28.6 - (i % 2) + Math.max(0, i - 2) * 3, 1.2)), b!),
  ],
  bindi: ([a, b]) => [
    fill(drop(0, 32, 5), a!, { alone: true } as Partial<Shape>),
    fill(row(7, (i) => oval(-24 + i * 8, 47 - Math.abs(i - 3) * 1.6, i === 3 ? 2.6 : 1.8)), b!, { alone: true } as Partial<Shape>),
    fill(oval(50, -28, 1.2) + oval(55, -24, 1.4) + oval(60, -19, 1.2), b!),
  ],
  lotus: ([a, b]) => [
    fill([-1, -0.5, 0, 0.5, 1].map((t) => leafAt(t * 7, 38 + (1 - Math.abs(t)) * 3, 13, Math.PI / 2 - t * 0.9)).join(''), a!, { alone: true } as Partial<Shape>),
    fill(oval(0, 34, 2.2) + oval(-7, 35.4, 1.5) + oval(7, 35.4, 1.5), b!, { alone: true } as Partial<Shape>),
  ],
  candy: ([a, b]) => [
    fill(oval(55, -27, 4.2) + curve([[51, -27], [45.4, -23.6], [45.4, -30.6]], true) + curve([[59, -27], [64.6, -23.6], [64.6, -30.6]], true), a!),
    fill(brush([[52, -29.6], [55, -27], [56.4, -23.4]], [1, 1.4, 1], 8) + brush([[55, -31], [57.6, -28], [58.8, -25.4]], [0.8, 1.2, 0.8], 8), b!),
  ],
  bolt: ([a, b]) => [fill('M58 -14L48 -28H54L50 -40L63 -24H56.6Z', b!), fill('M57.4 -16.6L49.6 -27H55.2L52 -36.6L61 -25H55.4Z', a!)],
  cloud: ([a, b]) => [fill(oval(49, -30, 4, 3.2) + oval(55, -27.6, 5, 4.4) + oval(61, -30, 3.6, 3) + oval(55, -31, 8, 2.2), a!), fill(drop(50, -38, 1) + drop(55, -40, 1) + drop(60, -38, 1), b!)],
  fish: ([a, b]) => [
    fill(brush([[47, -28], [54, -27], [62, -28]], [1, 8.4, 1.4], 18) + curve([[61, -28], [66, -24], [66, -32]], true), a!),
    fill(oval(50.4, -27, 0.9) + row(3, (i) => brush([[54 + i * 2.4, -25 - i * 0.3], [55 + i * 2.4, -30.6 + i * 0.6]], [0.7, 0.7], 3)), b!),
  ],
  shell: ([a, b]) => [
    fill(curve([[55, -34], [47, -29], [47.6, -23], [55, -20], [62.4, -23], [63, -29]], true), a!),
    fill([-1, -0.5, 0, 0.5, 1].map((t) => brush([[55 + t, -32.6], [55 + t * 6.4, -22 - Math.abs(t) * 2]], [0.5, 0.9], 3)).join(''), b!),
  ],
  crown: ([a, b]) => [
    fill('M47 -32V-22L51.4 -26.4L55 -19.6L58.6 -26.4L63 -22V-32Z', a!),
    fill(oval(51, -29, 1.1) + oval(55, -29, 1.3) + oval(59, -29, 1.1) + oval(47, -21.4, 1.2) + oval(55, -18.8, 1.3) + oval(63, -21.4, 1.2), b!),
  ],
  dots: (colors) => colors.map((color, k) => fill(row(4, (i) => oval(40 + (i * 3 + k) * 2.5, -32 + (scatter(i * 3 + k) - 0.5) * 6 + ((i * 3 + k) / 12) ** 2 * 18, 1.1 + scatter(i, k) * 0.9)), color)),
  vine: ([a, b]) => [
    fill(brush([[18, 26], [34, 42], [52, 38], [66, 22], [72, 4]], [0.4, 1, 1, 1, 0.3], 30) + [[28, 37, 0.9], [42, 42, 0], [56, 35, -0.7], [67, 20, -1.2]].map(([x, y, t]) => leafAt(x!, y!, 4.4, t! + 1)).join(''), a!),
    fill(petals(36, 42, 2.6) + petals(62, 28, 2.6), b!),
  ],
  spider: ([a, b]) => [
    fill(oval(55, -28, 2.6, 3.2) + oval(55, -23.8, 1.7) + row(4, (i) => brush([[55, -27], [60 + (i % 2), -23 - i * 3], [63.6, -26 - i * 3]], [0.6, 0.8, 0.4], 6) + brush([[55, -27], [50 - (i % 2), -23 - i * 3], [46.4, -26 - i * 3]], [0.6, 0.8, 0.4], 6)), a!),
    fill(heart(55, -28, 1.3), b!),
  ],
  peacock: ([a, b, c]) =>
    [[62, -10, 1], [56, -22, 0.8], [47, -31, 0.62]].flatMap(([x, y, k]) => [fill(drop(x!, y!, 4.4 * k!), a!), fill(oval(x!, y! - 0.4, 2.8 * k!), b!), fill(oval(x!, y! - 0.8, 1.3 * k!), c!)]),
  tears: ([a, b]) => [fill(brush([[24, -22], [23, -34], [25, -46]], [2, 2.4, 0], 12) + brush([[52, -20], [54, -33], [52, -44]], [2, 2.2, 0], 12), a!, { alpha: 0.85 }), fill(sparkle(23.4, -30, 2.4) + sparkle(53.6, -28, 2.2), b!)],
  gingham: ([a, b]) => [
    fill(row(9, (i) => { const [x, y] = [49 + (i % 3) * 4, -34 + Math.floor(i / 3) * 4]; return i % 2 ? '' : `M${x} ${y}h4v4h-4z` }), a!),
    fill(row(9, (i) => { const [x, y] = [49 + (i % 3) * 4, -34 + Math.floor(i / 3) * 4]; return i % 2 ? `M${x} ${y}h4v4h-4z` : '' }), b!),
  ],
  swirl: ([a, b]) => [
    fill(brush(Array.from({ length: 18 }, (_, i): Point2 => { const t = i * 0.6; return [56 + Math.cos(t) * (0.8 + i * 0.42), -26 + Math.sin(t) * (0.8 + i * 0.42)] }), [0.8, 1.6, 1.6, 0], 50), a!),
    fill(oval(44, -33, 1.4) + oval(66, -14, 1.4), b!),
  ],
  planet: ([a, b]) => [
    fill(oval(55, -26, 4.8), a!),
    fill(brush([[45.6, -30], [55, -28.4], [64.4, -22]], [0.6, 1.8, 0.6], 12), b!),
    fill(sparkle(46, -20, 2.4) + sparkle(64, -33, 2), b!),
  ],
} satisfies Record<string, Painter> // prettier-ignore

function leafAt(x: number, y: number, length: number, turn: number): string {
  const [c, s] = [Math.cos(turn), Math.sin(turn)]
  const at = (along: number, across: number): Point2 => [
    x + (along * c - across * s) * length,
    y + (along * s + across * c) * length,
  ]
  return brush([at(0, 0), at(0.5, 0.06), at(1, 0)], [0, length * 0.46, 0], 10)
}

/** These follow the features of the face; all others are small pictures that sit on the cheeks. */
const FITTED = new Set([
  'whiskers',
  'moon',
  'drops',
  'wings',
  'tiger',
  'mask',
  'bindi',
  'lotus',
  'vine',
  'tears',
  'leaf',
])
export const isFitted = (kind: string) => FITTED.has(kind)
const ON_CHEEK = { scale: 1.5, about: [55, -27] as Point2, to: [50, -33] as Point2 }

export const pattern = ({ kind, colors }: Pattern): Shape[] =>
  (PAINTED[kind] as Painter)(colors).map(({ alone, ...shape }) => ({
    ...shape,
    mirror: !alone,
    ...(FITTED.has(kind) ? {} : { zoom: ON_CHEEK }),
  }))
