import type { Motif, Palette } from '../../themes'
import type { Point2, Point3 } from '../vector'
import { between, glossy, shade } from './Sculptor'
import type { Paint, Sculptor } from './Sculptor'

/** Points of a star or a flower: every second one lies farther in. */
const jagged = (count: number, outer: number, inner: number, turn = 90): Point2[] =>
  Array.from({ length: count * 2 }, (_, i) => {
    const angle = ((turn + (i * 180) / count) * Math.PI) / 180
    const r = i % 2 ? inner : outer
    return [Math.cos(angle) * r, Math.sin(angle) * r]
  })
const circle = (r: number, count = 12): Point2[] =>
  Array.from({ length: count }, (_, i) => [Math.cos((i / count) * 6.2832) * r, Math.sin((i / count) * 6.2832) * r])
const HEART: Point2[] = [[0, -10], [-6, -4.5], [-9.6, 0.5], [-9.4, 5.6], [-5.6, 8.2], [-1.6, 6.6], [0, 3.6], [1.6, 6.6], [5.6, 8.2], [9.4, 5.6], [9.6, 0.5], [6, -4.5]] // prettier-ignore
const DROP: Point2[] = [
  [0, 11],
  [-3, 5.4],
  [-6.4, -1],
  [-6, -6],
  [0, -9],
  [6, -6],
  [6.4, -1],
  [3, 5.4],
]
const LEAF: Point2[] = [
  [0, 11],
  [-4, 5],
  [-5.4, 0],
  [-3.4, -6],
  [0, -10],
  [3.4, -6],
  [5.4, 0],
  [4, 5],
]

const ring = (count: number, each: (angle: number, i: number) => void) => {
  for (let i = 0; i < count; i++) each((i / count) * 360, i)
}

/** Petals round a heart, each a shallow cup. */
export function flower(s: Sculptor, petals: string, heart: string, { count = 5, size = 10, fat = 0.62 } = {}) {
  ring(count, (angle) =>
    s.at([0, 0, 0], () => {
      const leaf = (u: number, v: number): Point3 => {
        const e = v * 2 - 1
        const l = size * u
        const w = size * fat * Math.sin(Math.PI * (0.1 + 0.8 * u)) ** 0.8 * e
        return [w, l, 1 + 4 * u * u - 2 * e * e * u]
      }
      // Darker at the heart and along the sides, so that petals part from each other.
      s.grid(4, 4, leaf, (u, v) => between(deep(petals), petals, u * 1.7 - (Math.abs(v - 0.5) > 0.4 ? 0.8 : 0)))
    }, { turn: angle }),
  ) // prettier-ignore
  s.ball([0, 0, 2], size * 0.24, glossy(heart), 6)
}
const deep = (color: string) => {
  const [r, g, b] = shade(color, 1)
  return (
    '#' +
    [r * 0.93, g * 0.72, b * 0.82]
      .map((v) =>
        Math.round(v * 255)
          .toString(16)
          .padStart(2, '0'),
      )
      .join('')
  )
}

/** A bow: two loops, two tails and a knot, 90 mm wide at size 1. */
export function bow(s: Sculptor, color: string, dark: string, { tails = true, dots = '' } = {}) {
  const fold = (u: number, v: number) => {
    const near = Math.max(0, 1 - 3.2 * Math.sin(Math.PI * u)) * 0.9 + 0.35 * (Math.abs(v - 0.5) > 0.44 ? 1 : 0)
    return dots && Math.sin(u * 25) * Math.sin(v * 19) > 0.6 ? dots : between(color, dark, near)
  }
  for (const side of [1, -1]) {
    s.grid(18, 8, (u, v) => {
      const w = Math.sin(Math.PI * u)
      const e = (v - 0.5) * 2
      const high = 5 + 18 * w ** 0.75
      return [side * (4 + 42 * w ** 0.85), e * high + 5 * w, 7 + 13 * Math.sin(2 * Math.PI * u) * w ** 0.3 * (1 - 0.25 * e * e)]
    }, fold) // prettier-ignore
    if (tails) {
      s.grid(4, 10, (v, u) => {
        const e = (v - 0.5) * 2
        const wide = 3 + 7 * u
        return [side * (3 + 24 * u + 5 * Math.sin(u * 3)) + e * wide * 0.8, -4 - 40 * u + side * e * wide * 0.45 + (u === 1 ? 7 * (1 - Math.abs(e)) : 0), 4 + 7 * Math.sin(u * 4) - 6 * u]
      }, (_, u) => between(dark, color, u * 2)) // prettier-ignore
    }
  }
  s.ball([0, 0, 10], [9, 11, 8], glossy(color), 12)
}

type Charm = (s: Sculptor, palette: Palette) => void

const animal =
  (ears: Point2[], fur: (p: Palette) => string, inner: (p: Palette) => string): Charm =>
  (s, p) => {
    s.ball([0, -1, 0], [9, 7.6, 4], fur(p), 12)
    for (const side of [1, -1]) {
      s.puff(
        ears.map(([x, y]): Point2 => [x * side, y]),
        1.8,
        fur(p),
        { middle: [ears[0]![0] * 0.8 * side, 5] },
      )
      s.ball([side * 3.4, 0, 3.6], [1, 1.4, 0.8], '#3a2430', 6)
      s.ball([side * 5.6, -2.6, 2.8], [1.6, 1, 0.8], inner(p), 6)
    }
    s.ball([0, -1.8, 4], [1.1, 0.8, 0.8], inner(p), 6)
  }

/** One small charm for every motif, about 20 mm high, facing z. Earrings, pendants, pins and crowns are set with them. */
export const CHARMS: Record<Motif, Charm> = {
  rose(s, p) {
    flower(s, p.main, p.deep, { count: 6, size: 11, fat: 0.52 })
    s.at([0, 0, 2], () => flower(s, p.accent, p.deep, { count: 5, size: 6.8, fat: 0.6 }), { turn: 30 })
  },
  anchor(s, p) {
    s.tube([[0, 8, 0], [0, -9, 0]], 1.5, p.metal)
    s.tube([[-8, -3, 0], [-5, -8, 0], [0, -9.6, 0], [5, -8, 0], [8, -3, 0]], [0.6, 1.5, 1.7, 1.5, 0.6], p.metal, { steps: 14 })
    s.tube([[-5, 4, 0], [5, 4, 0]], 1.2, p.metal)
    s.at([0, 9, 0], () => s.torus(2.4, 1, p.metal, { sides: 12 }))
  },
  moon: (s, p) => s.puff([[4, 10], [-3, 9], [-8.6, 4], [-10, -1], [-7, -7], [-1, -10], [5, -9.4], [0.6, -5.4], [-1.6, 0], [0, 5.6]], 2.4, glossy(p.metal), { middle: [-5.6, 0] }),
  candy(s, p) {
    s.ball([0, 0, 0], 6, (u) => (Math.floor(u * 8) % 2 ? p.accent : p.pale), 16)
    for (const side of [1, -1]) s.puff([[side * 5, 0], [side * 12, 5], [side * 11, 0], [side * 12, -5]], 1, p.second, { middle: [side * 9, 0], smoothly: false })
  },
  leaf: (s, p) => s.puff(LEAF, 1.6, (u) => shade(p.main, u < 0.5 ? 1 : 0.88)),
  bolt: (s, p) => s.puff([[2, 11], [-6, -1], [-1, -1], [-3, -11], [6, 2], [1, 2]], 2, p.main, { smoothly: false }),
  pumpkin(s, p) {
    for (const x of [-6, -3, 0, 3, 6]) s.ball([x, 0, 1.5 - Math.abs(x) * 0.3], [3.4, 7 - Math.abs(x) * 0.25, 4], p.second, 8)
    s.tube([[0, 6, 0], [1, 10, 0]], [1.4, 1], p.accent)
  },
  feather: (s, p) => {
    s.puff([[0, 13], [-4, 7], [-5, -1], [-2, -8], [0, -10], [2, -8], [5, -1], [4, 7]], 1.2, (u) => between(p.pale, p.accent, Math.abs(u - 0.5)))
    s.tube([[0, 11, 1.4], [0, -13, 0.6]], 0.6, p.metal)
  },
  snowflake(s, p) {
    ring(6, (angle) => s.at([0, 0, 0], () => {
      s.tube([[0, 0, 0], [0, 10.5, 0]], [1.4, 1, 0.6], p.pale)
      for (const side of [1, -1]) s.tube([[0, 5.4, 0], [side * 3.4, 8.6, 0]], [0.9, 0.5], p.pale)
    }, { turn: angle }))
    s.ball([0, 0, 0], 2.4, glossy(p.accent), 8)
  },
  blossom: (s, p) => flower(s, p.main, p.metal, { count: 5, size: 10.4, fat: 0.6 }),
  shell(s, p) {
    s.puff([[0, -9], [-7, -4], [-9.6, 2], [-7, 7], [-3.4, 9.4], [0, 10], [3.4, 9.4], [7, 7], [9.6, 2], [7, -4]], 3.4, (u) => between(p.metal, p.accent, 0.5 + 0.5 * Math.sin(u * 60)), { middle: [0, -3] })
    s.ball([0, -8, 0], 2.4, glossy(p.pale), 8)
  },
  cat: animal([[7, 3], [8.6, 11.6], [2.4, 6.6]], (p) => p.main, (p) => p.accent),
  sunflower: (s, p) => { flower(s, p.main, '#7a4a20', { count: 10, size: 11, fat: 0.34 }); s.ball([0, 0, 2], [4, 4, 2.4], '#8a5a2a', 10) },
  strawberry(s, p) {
    s.puff([[0, -10], [-5, -5], [-7.6, 1], [-6, 5.6], [0, 6.6], [6, 5.6], [7.6, 1], [5, -5]], 5, glossy(p.accent, 0.2))
    for (const [x, y] of [[-3, 1], [3, 1], [0, -3], [-2.4, -6], [2.4, -5.6], [0, 3.6]]) s.ball([x!, y!, 4.4 - Math.abs(y!) * 0.14], [0.6, 0.9, 0.5], '#fff0a8', 4)
    s.at([0, 6.4, 1], () => ring(5, (angle) => s.at([0, 0, 0], () => s.puff([[0, 5.4], [-1.6, 1], [1.6, 1]], 0.8, '#5fb45a', { middle: [0, 2] }), { turn: angle })))
  },
  bunny: animal([[4.6, 4], [7, 12], [5.4, 17], [2.6, 12], [2, 6]], (p) => p.second, () => '#ff9ab4'),
  note(s, p) {
    s.ball([-5, -7, 0], [3.2, 2.4, 1.8], p.accent, 8)
    s.ball([5, -5, 0], [3.2, 2.4, 1.8], p.accent, 8)
    s.tube([[-2.2, -7, 0], [-2.2, 7, 0], [7.8, 9, 0], [7.8, -5, 0]], 1, p.accent, { steps: 24 })
  },
  star: (s, p) => s.puff(jagged(5, 11, 5.4), 3, glossy(p.metal), { smoothly: false }),
  cake(s, p) {
    s.lathe([[0, -8], [8, -8], [8, -1], [8, 0], [0, 0]], p.second, { sides: 14, smoothly: false })
    s.lathe([[0, 0.2], [5.6, 0.2], [5.6, 5], [0, 5.4]], p.pale, { sides: 14, smoothly: false })
    s.ball([0, 7.4, 0], 2.4, glossy(p.accent), 8)
  },
  heart: (s, p) => s.puff(HEART, 4, glossy(p.accent), { middle: [0, 0] }),
  cloud(s, p) { for (const [x, y, r] of [[-6, -1, 4.4], [0, 2, 6], [6, -1, 4.4], [0, -2, 4.6]]) s.ball([x!, y!, 0], [r!, r! * 0.86, r! * 0.6], p.pale, 10) },
  peacock(s, p) {
    s.puff(LEAF.map(([x, y]): Point2 => [x * 1.2, y]), 1.6, p.main)
    s.ball([0, 1.6, 1.6], [4.2, 5, 1], p.second, 10)
    s.ball([0, 0.8, 2.4], [2.2, 2.8, 1], p.accent, 8)
  },
  lavender(s, p) {
    s.tube([[0, -11, 0], [0, 0, 0]], 0.7, p.accent)
    for (let i = 0; i < 9; i++) s.ball([(i % 3 - 1) * (2.6 - i * 0.18), -2 + i * 1.5, (i % 2) * 1.2], 1.9 - i * 0.08, i % 2 ? p.main : p.deep, 6)
  },
  planet(s, p) {
    s.ball([0, 0, 0], 6.4, (_, v) => between(p.second, p.accent, 0.5 + 0.5 * Math.sin(v * 16)), 14)
    s.at([0, 0, 0], () => s.torus(10.4, 1, p.metal, { squash: 0.3 }), { turn: 18 })
  },
  sheep: (s, p) => {
    ring(8, (angle) => s.ball([Math.cos(angle / 57.3) * 6, Math.sin(angle / 57.3) * 5, 0], 3.6, p.second, 8))
    s.ball([0, -0.6, 3], [4.6, 4.4, 2.4], '#ffe0cc', 10)
    for (const side of [1, -1]) s.ball([side * 1.8, 0, 5.2], [0.6, 0.9, 0.4], '#3a2430', 5)
  },
  butterfly(s, p) {
    for (const side of [1, -1]) {
      s.puff([[side * 1, 1], [side * 4, 9], [side * 11, 10], [side * 11, 3], [side * 5, 0]], 1, (u) => between(p.main, p.pale, Math.abs(u - 0.5)), { middle: [side * 6, 5] })
      s.puff([[side * 1, 0], [side * 8, -1], [side * 8.6, -7], [side * 4, -9]], 1, p.second, { middle: [side * 5, -4] })
    }
    s.ball([0, 0, 0.6], [1.3, 6.4, 1.4], p.deep, 8)
  },
  bee(s, p) {
    s.ball([0, 0, 0], [7.6, 5.6, 5], (u, v) => (Math.sin((u < 0.5 ? u : 1 - u) * 24 + v) > 0 ? p.main : p.second), 16)
    for (const side of [1, -1]) s.ball([side * 2.6, 6.4, -1], [2.4, 4.4, 0.8], '#f4fbff', 8)
  },
  clover: (s, p) => {
    ring(4, (angle) => s.at([0, 0, 0], () => s.puff(HEART.map(([x, y]): Point2 => [x * 0.48, y * 0.48 + 5.4]), 1.6, p.main, { middle: [0, 5.4] }), { turn: angle + 45 }))
    s.tube([[0, 0, 0], [2, -9, 0]], [0.9, 0.6], p.deep)
  },
  gem: (s, p) => jewel(s, p.main, p.metal),
  wave(s, p) { s.puff(jagged(8, 9.6, 7.6), 1.6, p.metal); s.at([0, 0, 2], () => s.puff(HEART.map(([x, y]): Point2 => [x * 0.4, y * 0.4]), 1.2, p.main)) },
  lotus(s, p) { for (const [turn, size] of [[62, 0.86], [-62, 0.86], [32, 0.96], [-32, 0.96], [0, 1]]) s.at([0, -6, turn ? 0 : 1.4], () => s.puff(LEAF.map(([x, y]): Point2 => [x * 0.8, y * 0.7 + 7]), 1.4, (_, v) => between(p.pale, p.second, v), { middle: [0, 6] }), { turn: turn!, size: size! }) },
  fox: animal([[8, 2.6], [10, 12], [2.6, 7]], () => '#f08a3c', (p) => p.main),
  book(s, p) { for (const side of [1, -1]) s.puff([[0, 7], [side * 9, 8.4], [side * 9, -6], [0, -8]], 1.4, side > 0 ? p.accent : p.main, { middle: [side * 4.6, 0], smoothly: false }) },
  gear(s, p) { s.puff(jagged(9, 10, 7.6), 2, p.metal, { smoothly: false }); s.ball([0, 0, 1.4], [3, 3, 1.4], p.deep, 10) },
  flame(s, p) { s.puff([[1, 12], [-2, 6], [-6.4, 0], [-6, -6], [0, -9.4], [6, -6], [6.4, 0], [4, 5], [2.6, 4]], 3, p.main, { middle: [0, -2] }); s.puff([[0, 4], [-3, -2], [-3, -6], [0, -8], [3, -6], [3, -2]], 4, p.accent, { middle: [0, -3] }) },
  rainbow(s) {
    ['#ff7a9a', '#ffc85a', '#7ad89a', '#6fb8ff'].forEach((color, i) => s.tube([[-10 + i * 2, -4, 0], [-7 + i * 1.4, 4 - i, 0], [0, 8 - i * 2, 0], [7 - i * 1.4, 4 - i, 0], [10 - i * 2, -4, 0]], 1.2, color, { steps: 14 }))
    for (const side of [1, -1]) s.ball([side * 7.4, -5, 0.6], [4, 2.8, 2.4], '#ffffff', 8)
  },
  tulip: (s, p) => { s.puff([[-6, 6], [-6.4, -2], [-3, -7], [0, -8], [3, -7], [6.4, -2], [6, 6], [3, 2.6], [0, 8], [-3, 2.6]], 3.4, p.second, { smoothly: false }); s.tube([[0, -7, 0], [0, -13, 0]], 0.8, p.accent) },
  cherry(s, p) {
    s.ball([-4.6, -5, 0], 4, glossy(p.main), 10)
    s.ball([4.6, -6, 0], 4, glossy(p.main), 10)
    s.tube([[-4.6, -1, 0], [-1, 5, 0], [3, 9, 0]], 0.6, '#5a9a4a')
    s.tube([[4.6, -2, 0], [4, 4, 0], [3, 9, 0]], 0.6, '#5a9a4a')
    s.at([6, 8, 0], () => s.puff(LEAF.map(([x, y]): Point2 => [x * 0.5, y * 0.4]), 0.8, '#6fb85a'), { turn: -70 })
  },
  crown(s, p) { s.puff([[-9, -6], [-9, 6], [-4.6, 0.6], [0, 9], [4.6, 0.6], [9, 6], [9, -6]], 2, p.metal, { middle: [0, -3], smoothly: false }); for (const x of [-5, 0, 5]) s.ball([x, -3, 2], 1.4, glossy(p.accent), 6) },
  lemon(s, p) { s.puff(circle(9.6), 2, p.main); s.puff(circle(7.8), 2.4, p.pale); ring(7, (angle) => s.at([0, 0, 1], () => s.puff([[0, 1.6], [-2.2, 6.4], [2.2, 6.4]], 1.8, p.main, { middle: [0, 5] }), { turn: angle })) },
  drop: (s, p) => s.puff(DROP, 4.4, glossy(p.accent, 0.5)),
} // prettier-ignore

/** A cut stone in a metal setting. */
export function jewel(s: Sculptor, stone: string, metal: string, size = 1) {
  s.puff(circle(9 * size), 2 * size, metal)
  const facets: Paint = (u, v) => shade(stone, 0.8 + 0.5 * ((Math.floor(u * 8) * 0.37 + v * 0.3) % 0.6))
  s.puff(circle(7 * size, 8), 5 * size, facets, { smoothly: false, back: false })
}

export const drawCharm = (s: Sculptor, motif: Motif, palette: Palette) => CHARMS[motif](s, palette)
