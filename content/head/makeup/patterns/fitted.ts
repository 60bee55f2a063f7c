import { brush, crescent, drop, heart, oval, petals, sparkle } from '../../paint'
import type { Shape } from '../../paint'
import { pairs, spline, triples } from '../../vector'
import { fill, leafAt, row } from './strokes'
import type { Painter } from './strokes'

/** Drawn on the forehead, then brought down to where no fringe hides it. */
const BETWEEN_BROWS = { alone: true, zoom: { scale: 0.66, about: [0, 36], to: [0, 13] } } as Partial<Shape>

/** Patterns that follow the features of her face. */
export const FITTED = {
  whiskers: ([a, b]) => [
    fill(
      row(3, (i) =>
        brush(
          [
            [34 + i * 1.6, -37.6 - i * 3.8],
            [48 - i, -35.8 - i * 4.9],
            [63 - i * 3.6, -31 - i * 6.4],
          ],
          [0, 2, 1.5, 0],
          30,
        ),
      ),
      a!,
    ),
    fill(heart(0, -29.4, 4.7), b!, { alone: true } as Partial<Shape>),
  ],
  moon: ([a, b]) => [
    fill(crescent(0, 42, 10), a!, BETWEEN_BROWS),
    fill(sparkle(15, 50, 4.6) + sparkle(-14, 46, 3.6) + sparkle(0, 62, 3), b!, BETWEEN_BROWS),
    fill(
      row(3, (i) => oval(50 + i * 5, -30 + i * 4.6, 1 + i * 0.2)),
      b!,
    ),
  ],
  drops: ([a, b]) => [
    fill(drop(38, -33, 3.8) + drop(48, -36, 2.6) + drop(36, -47, 2.4), a!),
    fill(oval(37, -32.4, 1.1) + oval(47.3, -35.6, 0.8) + oval(35.4, -46.6, 0.7), b!),
  ],
  tiger: ([a]) => [
    fill(
      row(3, (i) =>
        brush(
          [
            [69 - i * 4, -18.6 - i * 7],
            [58 - i * 3, -24.6 - i * 7],
            [47 - i, -28 - i * 7],
          ],
          [0, 2.6, 2, 0],
          30,
        ),
      ),
      a!,
    ),
  ],
  mask: ([a, b]) => [
    fill(
      brush(pairs([34, -27.4, 46, -28.6, 58, -25, 69, -18.4]), [0, 1.5, 1.7, 0], 24) +
        brush(pairs([35, -33, 48, -35.4, 63, -28.6]), [0, 1.3, 0], 18),
      a!,
    ),
    fill(
      row(5, (i) => oval(38 + i * 6.2, -31 - [0, 0.9, 0.8, -0.6, -3][i]!, i === 2 ? 1.8 : 1.3)),
      b!,
    ),
  ],
  bindi: ([a, b]) => [
    fill(drop(0, 32, 5), a!, BETWEEN_BROWS),
    fill(
      row(5, (i) => oval(-14 + i * 7, 46.4 - Math.abs(i - 2) * 1.6, i === 2 ? 2.6 : 1.8)),
      b!,
      BETWEEN_BROWS,
    ),
    fill(oval(50, -28, 1.2) + oval(55, -24, 1.4) + oval(58.4, -21, 1.2), b!),
  ],
  lotus: ([a, b]) => [
    fill(
      [-1, -0.5, 0, 0.5, 1].map((t) => leafAt(t * 7, 38 + (1 - Math.abs(t)) * 3, 13, Math.PI / 2 - t * 0.9)).join(''),
      a!,
      BETWEEN_BROWS,
    ),
    fill(oval(0, 34, 2.2) + oval(-7, 35.4, 1.5) + oval(7, 35.4, 1.5), b!, BETWEEN_BROWS),
  ],
  vine: ([a, b]) => [
    fill(
      brush(pairs([30, -36, 39, -41, 51, -38, 60, -28, 62, -24]), [0.4, 1, 1, 1, 0.3], 30) +
        triples([33, -38, 0.2, 45, -40.4, 0.9, 56.6, -33, -0.2, 62.2, -24.2, 0.6])
          .map(([x, y, t]) => leafAt(x!, y!, 4.8, t! + 0.8))
          .join(''),
      a!,
    ),
    fill(petals(39, -40.6, 2.4) + petals(53.6, -36, 2.8) + petals(62, -25, 2.1), b!),
    fill(oval(39, -40.6, 0.9) + oval(53.6, -36, 1.1) + oval(62, -25, 0.8), '#fff3b0'),
  ],
  tears: ([a, b]) => [
    fill(
      brush(pairs([38.6, -21.6, 38.4, -29, 39, -37]), [0, 1.9, 5], 12) +
        oval(39, -37, 2.5) +
        brush(pairs([54, -19.6, 54.6, -25, 54, -31]), [0, 1.6, 4], 12) +
        oval(54, -31, 2),
      a!,
    ),
    fill(oval(38, -37.4, 0.9) + oval(53.2, -32, 0.8), b!),
  ],
  leaf: ([a, b]) => {
    const stem = pairs([36, -42.4, 49, -37, 59.4, -23])
    const leaves = [0.2, 0.42, 0.63, 0.82].flatMap((t) => {
      const [[x, y], [x1, y1]] = [spline(stem, t), spline(stem, t + 0.1)]
      return [0.85, -0.85].map((turn) => leafAt(x, y, 8 - 2.6 * t, Math.atan2(y1 - y, x1 - x) + turn))
    })
    return [fill(leaves.join('') + leafAt(59, -23.6, 6, 1), a!), fill(brush(stem, [0.5, 1, 0.5], 24), b!)]
  },
} satisfies Record<string, Painter>
