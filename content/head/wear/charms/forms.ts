import type { Palette } from '../../../themes'
import { pairs } from '../../vector'
import type { Point2, Point3 } from '../../vector'
import { between, glossy, shade } from '../Sculptor'
import type { Paint, Sculptor } from '../Sculptor'

/** Points of a star or a flower: every second one lies farther in. */
export const jagged = (count: number, outer: number, inner: number, turn = 90): Point2[] =>
  Array.from({ length: count * 2 }, (_, i) => {
    const angle = ((turn + (i * 180) / count) * Math.PI) / 180
    const r = i % 2 ? inner : outer
    return [Math.cos(angle) * r, Math.sin(angle) * r]
  })
export const circle = (r: number, count = 12): Point2[] =>
  Array.from({ length: count }, (_, i) => [Math.cos((i / count) * 6.2832) * r, Math.sin((i / count) * 6.2832) * r])
export const HEART: Point2[] = pairs([
  0, -10, -6, -4.5, -9.6, 0.5, -9.4, 5.6, -5.6, 8.2, -1.6, 6.6, 0, 3.6, 1.6, 6.6, 5.6, 8.2, 9.4, 5.6, 9.6, 0.5, 6, -4.5,
])
export const DROP: Point2[] = pairs([0, 11, -3, 5.4, -6.4, -1, -6, -6, 0, -9, 6, -6, 6.4, -1, 3, 5.4])
export const LEAF: Point2[] = pairs([0, 11, -4, 5, -5.4, 0, -3.4, -6, 0, -10, 3.4, -6, 5.4, 0, 4, 5])

export const ring = (count: number, each: (angle: number, i: number) => void) => {
  for (let i = 0; i < count; i++) each((i / count) * 360, i)
}

/** Petals round a heart, each a shallow cup. */
export function flower(s: Sculptor, petals: string, heart: string, { count = 5, size = 10, fat = 0.62 } = {}) {
  ring(count, (angle) =>
    s.at(
      [0, 0, 0],
      () => {
        const leaf = (u: number, v: number): Point3 => {
          const e = v * 2 - 1
          const l = size * u
          const w = size * fat * Math.sin(Math.PI * (0.1 + 0.8 * u)) ** 0.8 * e
          return [w, l, 1 + 4 * u * u - 2 * e * e * u]
        }
        // Darker at the heart and along the sides, so that petals part from each other.
        s.grid(3, 4, leaf, (u, v) => between(deep(petals), petals, u * 1.7 - (Math.abs(v - 0.5) > 0.4 ? 0.8 : 0)))
      },
      { turn: angle },
    ),
  )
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
    s.grid(
      18,
      8,
      (u, v) => {
        const w = Math.sin(Math.PI * u)
        const e = (v - 0.5) * 2
        const high = 5 + 18 * w ** 0.75
        return [
          side * (4 + 42 * w ** 0.85),
          e * high + 5 * w,
          7 + 13 * Math.sin(2 * Math.PI * u) * w ** 0.3 * (1 - 0.25 * e * e),
        ]
      },
      fold,
    )
    if (tails) {
      s.grid(
        4,
        10,
        (v, u) => {
          const e = (v - 0.5) * 2
          const wide = 3 + 7 * u
          return [
            side * (3 + 24 * u + 5 * Math.sin(u * 3)) + e * wide * 0.8,
            -4 - 40 * u + side * e * wide * 0.45 + (u === 1 ? 7 * (1 - Math.abs(e)) : 0),
            4 + 7 * Math.sin(u * 4) - 6 * u,
          ]
        },
        (_, u) => between(dark, color, u * 2),
      )
    }
  }
  s.ball([0, 0, 10], [9, 11, 8], glossy(color), 12)
}

/** Draws one small charm in the colours of a set. */
export type Charm = (s: Sculptor, palette: Palette) => void

/** A cut stone in a metal setting. */
export function jewel(s: Sculptor, stone: string, metal: string, size = 1) {
  s.puff(circle(9 * size), 2 * size, metal)
  const facets: Paint = (u, v) => shade(stone, 0.8 + 0.5 * ((Math.floor(u * 8) * 0.37 + v * 0.3) % 0.6))
  s.puff(circle(7 * size, 8), 5 * size, facets, { smoothly: false, back: false })
}
