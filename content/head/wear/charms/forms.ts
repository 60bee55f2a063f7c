import type { Palette } from '../../../themes'
import { add, clamp, mix, pairs, smooth } from '../../vector'
import type { Point2, Point3 } from '../../vector'
import { between, glossy, shade } from '../Sculptor'
import type { Paint, Sculptor, Tint } from '../Sculptor'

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

/**
 * Petals round a heart: one shallow cup, or petals would cut through each other. Slim ones are pointed. With `cup` 0 they
 * lie flat, below that they bend down. They may have a `rim` of another colour.
 */
export function flower(
  s: Sculptor,
  petals: string,
  heart: string,
  { count = 5, size = 10, fat = 0.62, cup = 0.3, rim = petals } = {},
) {
  const steps = fat < 0.45 ? 4 : 6
  /** How far a direction is from the middle of its petal: 1 between two. */
  const aside = (u: number) => Math.abs(((((u * count) % 1) + 1) % 1) - 0.5) * 2
  const reach = (u: number) => {
    const away = aside(u)
    return fat < 0.45 ? mix(1, 0.5, away ** 1.3) : mix(0.58, 1, Math.sqrt(1 - away ** 2.4))
  }
  s.grid(
    count * steps,
    2,
    (u, v) => {
      const angle = u * Math.PI * 2
      const r = v === 1 ? reach(u) : v * 1.04
      // Petals are arched, and their tips stand up.
      const z =
        1 +
        cup * size * r * r +
        (0.3 - cup) * 0.4 * size * (1 - r * r) -
        (v ? 0.4 * Math.max(0.1, cup) * size * aside(u) ** 2 : 0)
      return [-Math.sin(angle) * r * size, -Math.cos(angle) * r * size, z]
    },
    (u, v) => between(shadeOf(petals), v === 1 ? rim : petals, v ? 1.25 - 0.95 * aside(u) ** 2 + (v - 1) * 0.5 : 0),
  )
  // Only its front is ever seen.
  const around = (u: number, v: number) => [u * Math.PI * 2, Math.sin(v * 1.9) * 0.25 * size] as const
  s.grid(
    8,
    2,
    (u, v) => {
      const [angle, r] = around(u, v)
      return [Math.cos(angle) * r, Math.sin(angle) * r, 1.5 + (0.3 - cup) * 0.4 * size + Math.cos(v * 1.9) * 0.2 * size]
    },
    (u, v) => {
      const [angle, r] = around(u, v)
      return between(heart, '#ffffff', 0.35 * smooth(0, 0.2 * size, Math.sin(angle) * r))
    },
  )
}
/** Warmer and deeper, for where petals meet. */
const shadeOf = (color: string) => {
  const [r, g, b] = shade(color, 1)
  const parts = [r * 0.95, g * 0.76, b * 0.85].map((v) => Math.round(v * 255))
  return '#' + parts.map((v) => v.toString(16).padStart(2, '0')).join('')
}

/** Columns and rows of a loop of a bow. */
const LOOP: Point2 = [18, 14]
/**
 * Where dots lie on it: round it and across it, away from its edges, over which they would stand out. In the corners of
 * its columns and rows they bend as it does; between them they would stand off like paper.
 */
const DOTS: Point2[] = pairs([2, 7, 3, 5, 3, 9, 4, 7, 6, 5, 6, 9, 9, 7])

/** A bow: two loops, two tails and a knot, 90 mm wide at size 1. */
export function bow(s: Sculptor, color: string, dark: string, { tails = true, dots = '', glossyKnot = true } = {}) {
  // Its own colour grows deeper in the folds; another one alone would look like a stain.
  const folded = (deep: number) => {
    const other = shade(dark, 1)
    return shade(color, 1 - 0.34 * deep).map((v, k) => mix(v, other[k]!, 0.22 * deep)) as Tint
  }
  for (const side of [1, -1]) {
    const loop = (share: number, v: number): Point3 => {
      // Closer together at its end, which is round.
      const u = share + 0.05 * Math.sin(2 * Math.PI * share)
      const w = Math.sin(Math.PI * u)
      // Closer together towards the edges, which are round.
      const e = Math.sin((v - 0.5) * Math.PI)
      const high = 5 + 19 * w ** 0.75 - 5.5 * clamp((w - 0.7) / 0.3) ** 2
      const arch = 14 * Math.sin(2 * Math.PI * u) * w ** 0.3
      return [
        side * (4 + 42 * w ** 0.85 * (1 - 0.22 * Math.abs(e) ** 3.4)),
        e * high * (1 - 0.08 * e * e) + 5 * w,
        // Front and back meet at the edges.
        7 + arch * (1 - e ** 4),
      ]
    }
    // Folds run out from the knot.
    const fold = (u: number, v: number) => {
      const out = Math.sin(Math.PI * u)
      return folded((1 - out) ** 1.6 + 0.4 * Math.sin(v * Math.PI * 4) ** 2 * (1 - out))
    }
    s.grid(...LOOP, loop, fold)
    /** As it is between its corners: flat. */
    const flat = (i: number, j: number): Point3 => {
      const [left, top] = [Math.floor(i), Math.floor(j)]
      const at = (x: number, y: number) => loop((left + x) / LOOP[0], (top + y) / LOOP[1])
      const [a, b, c, d] = [at(0, 0), at(1, 0), at(0, 1), at(1, 1)]
      return [0, 1, 2].map((k) => mix(mix(a[k]!, b[k]!, i - left), mix(c[k]!, d[k]!, i - left), j - top)) as Point3
    }
    if (dots)
      for (const [i, j] of DOTS)
        s.grid(
          9,
          1,
          (turn, r) => {
            const angle = turn * Math.PI * 2
            return add(flat(i + r * 0.5 * Math.cos(angle), j + r * 0.7 * Math.sin(angle)), [side * 0.3, 0, 0.35])
          },
          dots,
        )
    if (tails) {
      s.grid(
        4,
        10,
        (v, share) => {
          const e = (v - 0.5) * 2
          // It ends in two points.
          const u = share * (0.8 + 0.2 * Math.abs(e))
          const wide = 3 + 7 * u
          return [
            side * (3 + 24 * u + 5 * Math.sin(u * 3)) + e * wide * 0.8,
            -4 - 44 * u + side * e * wide * 0.45,
            // Hollow behind: flat, it would be a torn thread from the side.
            4 + 5 * Math.sin(u * 3) + 15 * smooth(0, 0.5, u) * (1 - e * e),
          ]
        },
        // A fold runs down its middle.
        (v, u) => folded(Math.max(1 - 2 * u, 0.4 * (1 - Math.abs(v - 0.5) * 4))),
      )
    }
  }
  s.ball([0, 0, 10], [9, 11, 8], glossyKnot ? glossy(color) : color)
}

/** Draws one small charm in the colours of a set. */
export type Charm = (s: Sculptor, palette: Palette) => void

/** A cut stone in a metal setting. */
export function jewel(s: Sculptor, stone: string, metal: string, size = 1) {
  s.puff(circle(9 * size), 2 * size, metal, { back: false })
  const facets: Paint = (u, v) => shade(stone, 0.8 + 0.5 * ((Math.floor(u * 8) * 0.37 + v * 0.3) % 0.6))
  s.puff(circle(7 * size, 8), 5 * size, facets, { smoothly: false, back: false })
}
