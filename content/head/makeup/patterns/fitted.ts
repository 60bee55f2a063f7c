import { brush, crescent, drop, heart, oval, petals, sparkle } from '../../paint'
import type { Shape } from '../../paint'
import { pairs, triples } from '../../vector'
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
            [36, -38 - i * 4],
            [49 - i, -36 - i * 5],
            [63 - i * 4.5, -31.5 - i * 6.6],
          ],
          [0, 2.2, 0],
          10,
        ),
      ),
      a!,
    ),
    fill(heart(0, -31, 4), b!, { alone: true } as Partial<Shape>),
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
  wings: ([a, b]) => [
    fill(
      row(4, (i) =>
        brush(
          [
            [63 - i * 2, 2 - i * 5],
            [70 - i * 1.4, 8 - i * 5.6],
            [76 - i * 3, 19 - i * 8],
          ],
          [0.6, 3.6 - i * 0.4, 0],
          10,
        ),
      ),
      a!,
    ),
    fill(
      row(3, (i) => oval(59 - i * 3, -16 - i * 5, 1)),
      b!,
    ),
  ],
  tiger: ([a]) => [
    fill(
      row(3, (i) =>
        brush(
          [
            [70 - i * 3, -8 - i * 10],
            [58 - i * 3, -17 - i * 8.6],
            [48 - i, -21 - i * 8],
          ],
          [0, 3, 0],
          10,
        ),
      ),
      a!,
    ),
  ],
  mask: ([a, b]) => [
    fill(
      brush(pairs([17, -26, 38, -30, 58, -23, 70, -8]), [0.4, 1.4, 1.6, 0], 24) +
        brush(
          [
            [22, -31],
            [42, -36],
            [62, -27],
          ],
          [0, 1.2, 0],
          18,
        ) +
        brush(
          [
            [66, 10],
            [60, 22],
            [46, 29],
          ],
          [0, 1.4, 0],
          14,
        ),
      a!,
    ),
    fill(
      row(5, (i) => oval(26 + i * 9, -28.6 - (i % 2) + Math.max(0, i - 2) * 3, 1.2)),
      b!,
    ),
  ],
  bindi: ([a, b]) => [
    fill(drop(0, 32, 5), a!, BETWEEN_BROWS),
    fill(
      row(7, (i) => oval(-24 + i * 8, 47 - Math.abs(i - 3) * 1.6, i === 3 ? 2.6 : 1.8)),
      b!,
      BETWEEN_BROWS,
    ),
    fill(oval(50, -28, 1.2) + oval(55, -24, 1.4) + oval(60, -19, 1.2), b!),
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
      brush(pairs([18, 26, 34, 42, 52, 38, 66, 22, 72, 4]), [0.4, 1, 1, 1, 0.3], 30) +
        triples([28, 37, 0.9, 42, 42, 0, 56, 35, -0.7, 67, 20, -1.2])
          .map(([x, y, t]) => leafAt(x!, y!, 4.4, t! + 1))
          .join(''),
      a!,
    ),
    fill(petals(36, 42, 2.6) + petals(62, 28, 2.6), b!),
  ],
  tears: ([a, b]) => [
    fill(
      brush(
        [
          [24, -22],
          [23, -34],
          [25, -46],
        ],
        [2, 2.4, 0],
        12,
      ) +
        brush(
          [
            [52, -20],
            [54, -33],
            [52, -44],
          ],
          [2, 2.2, 0],
          12,
        ),
      a!,
      { alpha: 0.85 },
    ),
    fill(sparkle(23.4, -30, 2.4) + sparkle(53.6, -28, 2.2), b!),
  ],
  leaf: ([a, b]) => [
    fill(
      triples([48, -34, 0.3, 53, -28, 0.7, 58, -21, 1, 63, -13, 1.3])
        .map(([x, y, t]) => leafAt(x!, y!, 9, t!))
        .join(''),
      a!,
    ),
    fill(
      brush(
        [
          [44, -38],
          [54, -27],
          [64, -10],
        ],
        [0.5, 0.9, 0.4],
        10,
      ),
      b!,
    ),
  ],
} satisfies Record<string, Painter>
