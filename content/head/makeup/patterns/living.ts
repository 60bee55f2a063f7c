import { brush, curve, drop, heart, oval, petals } from '../../paint'
import { pairs } from '../../vector'
import type { Point2 } from '../../vector'
import { fill, leafAt, row } from './strokes'
import type { Painter } from './strokes'

/** Small pictures of what grows and moves; they sit on the cheeks. */
export const LIVING = {
  flower: ([a, b]) => [
    fill(petals(56, -24, 3.8) + petals(47, -33, 2.4) + petals(63.8, -18.6, 2.2), a!),
    fill(oval(56, -24, 1.6) + oval(47, -33, 1) + oval(63.8, -18.6, 0.9), b!),
  ],
  butterfly: ([a, b]) => [
    ...[1, -1].map((k) =>
      fill(
        curve(
          [
            [55, -26],
            [55 + k * 4, -18],
            [55 + k * 9, -17],
            [55 + k * 9, -23],
            [55 + k * 3, -27],
          ],
          true,
        ),
        a!,
      ),
    ),
    ...[1, -1].map((k) =>
      fill(
        curve(
          [
            [55, -27],
            [55 + k * 6, -27],
            [55 + k * 7, -32],
            [55 + k * 3, -33],
          ],
          true,
        ),
        b!,
      ),
    ),
    fill(
      brush(
        [
          [55, -20],
          [55, -33],
        ],
        [0.8, 1.4, 0.6],
        4,
      ) +
        brush(
          [
            [55, -20],
            [52.6, -16.4],
          ],
          [0.4, 0.6],
          3,
        ) +
        brush(
          [
            [55, -20],
            [57.4, -16.4],
          ],
          [0.4, 0.6],
          3,
        ),
      '#5a3560',
    ),
  ],
  cat: ([a, b]) => [
    fill(curve(pairs([48, -28, 48, -19, 52, -22.6, 58, -22.6, 62, -19, 62, -28, 55, -33]), true), a!),
    fill(oval(52, -27, 0.9) + oval(58, -27, 0.9) + heart(55, -29.6, 0.9), b!),
  ],
  paw: ([a]) => [
    fill(
      oval(55, -31, 3.8, 3.1) +
        oval(50, -26.4, 1.5, 1.9) +
        oval(53.4, -24, 1.5, 1.9) +
        oval(57.2, -24, 1.5, 1.9) +
        oval(60.4, -26.4, 1.5, 1.9),
      a!,
    ),
  ],
  berry: ([a, b]) => [
    fill(curve(pairs([49.6, -24, 51, -31, 55, -34.6, 59, -31, 60.4, -24, 55, -22]), true), a!),
    fill(
      row(5, (i) => (i < 3 ? oval(52 + i * 3, -26.6 - (i % 2), 0.5, 0.8) : oval(48 + i * 2, -30.6, 0.5, 0.8))),
      '#fff3b0',
    ),
    fill(petals(55, -22.4, 2, 5, 0.3, 0.5) + oval(55, -22.4, 1), b!),
  ],
  cherry: ([a, b]) => [
    fill(
      brush(
        [
          [51, -31],
          [51.9, -26.6],
          [53.9, -22.4],
          [57, -19],
        ],
        [0.8, 0.8],
        12,
      ) +
        brush(
          [
            [60, -30],
            [59, -24],
            [57, -19],
          ],
          [0.8, 0.8],
          8,
        ),
      b!,
    ),
    fill(oval(50.6, -32, 3.2) + oval(60.6, -31, 3.2), a!),
    fill(oval(49.6, -31, 0.9) + oval(59.6, -30, 0.9), '#ffffff', { alpha: 0.9 }),
    fill(leafAt(56.8, -19.2, 5, 0.4), b!),
  ],
  clover: ([a, b]) => {
    const leaves = [1, 3, 5, 7].map((k) => (k * Math.PI) / 4)
    const out = (turn: number, reach: number): Point2 => [55 + Math.cos(turn) * reach, -25.4 + Math.sin(turn) * reach]
    return [
      fill(brush([out(0, 0), [55.3, -31], [57, -36]], [0.8, 1.1, 0.5], 16), b!),
      fill(leaves.map((turn) => heart(...out(turn, 3.4), 3, turn - Math.PI / 2)).join('') + oval(55, -25.4, 0.9), a!),
      fill(leaves.map((turn) => brush([out(turn, 0.6), out(turn, 4)], [0.7, 0.2], 3)).join(''), b!),
    ]
  },
  fish: ([a, b]) => [
    fill(
      curve(
        pairs([46.6, -27.6, 50, -24.4, 54.4, -23.4, 58.6, -25, 62, -27.4, 62, -28.6, 58.6, -31, 54.4, -32.2, 50, -31]),
        true,
      ) +
        curve(
          [
            [61, -28],
            [66, -24],
            [66, -32],
          ],
          true,
        ),
      a!,
    ),
    fill(
      oval(50.4, -27, 0.9) +
        row(3, (i) =>
          brush(
            [
              [54 + i * 2.4, -25 - i * 0.3],
              [55 + i * 2.4, -30.6 + i * 0.6],
            ],
            [0.7, 0.7],
            3,
          ),
        ),
      b!,
    ),
  ],
  shell: ([a, b]) => {
    const ray = (turn: number, reach: number): Point2 => [55 + Math.sin(turn) * reach, -34 + Math.cos(turn) * reach]
    const ribs = [-0.9, -0.45, 0, 0.45, 0.9]
    return [
      fill(
        ribs.map((turn) => brush([ray(turn, 1), ray(turn, 8.8)], [1, 4.6], 8) + oval(...ray(turn, 8.8), 2.5)).join('') +
          oval(55, -34, 3.6, 1.7),
        a!,
      ),
      fill(
        ribs
          .slice(1)
          .map((turn) => brush([ray(turn - 0.225, 2.6), ray(turn - 0.225, 9.6)], [0.3, 0.8], 3))
          .join(''),
        b!,
      ),
    ]
  },
  spider: ([a, b]) => [
    fill(
      oval(55, -28, 2.6, 3.2) +
        oval(55, -23.8, 1.7) +
        row(
          4,
          (i) =>
            brush(
              [
                [55, -27],
                [60 + (i % 2), -23 - i * 3],
                [63.6, -26 - i * 3],
              ],
              [0.6, 0.8, 0.4],
              6,
            ) +
            brush(
              [
                [55, -27],
                [50 - (i % 2), -23 - i * 3],
                [46.4, -26 - i * 3],
              ],
              [0.6, 0.8, 0.4],
              6,
            ),
        ),
      a!,
    ),
    fill(heart(55, -28, 1.3), b!),
  ],
  peacock: ([a, b, c]) =>
    [
      [62.4, -19.8, 0.94],
      [58, -27, 0.8],
      [48, -35, 0.62],
    ].flatMap(([x, y, k]) => [
      fill(drop(x!, y!, 4.4 * k!), a!),
      fill(oval(x!, y! - 0.4, 2.8 * k!), b!),
      fill(oval(x!, y! - 0.8, 1.3 * k!), c!),
    ]),
} satisfies Record<string, Painter>
