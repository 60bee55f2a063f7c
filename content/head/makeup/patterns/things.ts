import { brush, curve, drop, heart, oval, sparkle, star } from '../../paint'
import { scatter } from '../../vector'
import type { Point2 } from '../../vector'
import { fill, ring, row } from './strokes'
import type { Painter } from './strokes'

/** Small pictures of everything else. */
export const THINGS = {
  hearts: ([a, b]) => [fill(heart(54, -26, 4.4), a!), fill(heart(45, -33, 2.6) + heart(62, -18, 2.4), b!)],
  stars: ([a, b]) => [
    fill(
      row(3, (i) => star(48 + i * 8, -30 + i * (i + 2) * 1.4, 3)),
      a!,
    ),
    fill(
      row(2, (i) => sparkle(52 + i * 8, -30.4 + (i + 0.5) * (i + 2.5) * 1.4, 2.2)),
      b!,
    ),
  ],
  wings: ([a, b]) => [
    ...[1, 0.62].map((long, layer) =>
      fill(
        [
          [66, -17.6],
          [67, -23],
          [64.6, -28],
          [60.6, -32],
        ]
          .map(([x, y], i) => {
            const at = (share: number, up: number): Point2 => [47 + (x! - 47) * share, -32 + (y! + 32) * share + up]
            return brush([at(0, 0), at(long * 0.55, 1.6 - i * 0.4), at(long, 0)], [1.4, 4.6 - i * 0.4, 0], 12)
          })
          .join(''),
        layer ? '#ffffff' : a!,
      ),
    ),
    fill(heart(46.6, -32.4, 2.3), b!),
  ],
  sun: ([a, b]) => [
    fill(
      ring(55, -26, 7.4, 9, (x, y) => oval(x, y, 1.3)),
      b!,
    ),
    fill(oval(55, -26, 4.4), a!),
  ],
  snow: ([a, b]) => [
    fill(
      [
        [55, -26, 5.4],
        [46, -34, 3],
        [64, -17.4, 2.8],
      ]
        .map(([x, y, r]) =>
          [0, 1, 2]
            .map((k) => {
              const t = (k * Math.PI) / 3
              return brush(
                [
                  [x! - Math.sin(t) * r!, y! - Math.cos(t) * r!],
                  [x! + Math.sin(t) * r!, y! + Math.cos(t) * r!],
                ],
                [1.1, 1.1],
                2,
              )
            })
            .join(''),
        )
        .join(''),
      a!,
    ),
    fill(
      // One on the end of each arm.
      ring(55, -26, 5.8, 6, (x, y) => oval(x, y, 0.9), Math.PI / 2),
      b!,
    ),
  ],
  rainbow: (colors) => [
    ...colors.map((color, i) =>
      fill(
        brush(
          Array.from({ length: 9 }, (_, k): Point2 => {
            const angle = (k * Math.PI) / 8
            const r = 9.2 - i * 1.5
            return [55 - Math.cos(angle) * r, -32 + Math.sin(angle) * r * 1.1]
          }),
          [1.7, 1.7],
          20,
        ),
        color,
      ),
    ),
    fill(
      oval(47, -33, 2.6, 1.8) + oval(63, -33, 2.6, 1.8) + oval(49.8, -32.4, 1.9) + oval(60.2, -32.4, 1.9),
      '#ffffff',
    ),
  ],
  note: ([a, b]) => [
    fill(
      oval(51, -32, 2.6, 2) +
        brush(
          [
            [53, -32],
            [53, -20.8],
          ],
          [1, 1],
          3,
        ) +
        oval(60, -30, 2.6, 2) +
        brush(
          [
            [62, -30],
            [62, -18.8],
          ],
          [1, 1],
          3,
        ) +
        'M52.5 -21.8V-19.6L62.5 -17.4V-19.6Z',
      a!,
    ),
    fill(sparkle(57.6, -26, 2.4), b!),
  ],
  candy: ([a, b]) => [
    fill(
      oval(55, -27, 4.2) +
        curve(
          [
            [51, -27],
            [45.4, -23.6],
            [45.4, -30.6],
          ],
          true,
        ) +
        curve(
          [
            [59, -27],
            [64.6, -23.6],
            [64.6, -30.6],
          ],
          true,
        ),
      a!,
    ),
    fill(
      brush(
        [
          [52, -29.6],
          [55, -27],
          [56.4, -23.4],
        ],
        [1, 1.4, 1],
        8,
      ) +
        brush(
          [
            [55, -31],
            [57.6, -28],
            [58.8, -25.4],
          ],
          [0.8, 1.2, 0.8],
          8,
        ),
      b!,
    ),
  ],
  bolt: ([a, b]) => [
    fill('M57.6 -17L48 -28.6H54L50 -40L63 -25.4H56.6Z', b!),
    fill('M56.9 -19.6L49.8 -27.6H55.2L52 -36.8L61 -26.4H55.4Z', a!),
  ],
  cloud: ([a, b]) => [
    fill(oval(49, -30, 4, 3.2) + oval(55, -27.6, 5, 4.4) + oval(61, -30, 3.6, 3) + oval(55, -31, 8, 2.2), a!),
    fill(drop(50, -38, 1) + drop(55, -40, 1) + drop(60, -38, 1), b!),
  ],
  crown: ([a, b]) => [
    fill('M47 -32V-22L51.4 -26.4L55 -19.6L58.6 -26.4L63 -22V-32Z', a!),
    fill(
      oval(51, -29, 1.1) +
        oval(55, -29, 1.3) +
        oval(59, -29, 1.1) +
        oval(47, -21.4, 1.2) +
        oval(55, -18.8, 1.3) +
        oval(63, -21.4, 1.2),
      b!,
    ),
  ],
  dots: (colors) =>
    colors.map((color, k) =>
      fill(
        row(4, (i) => {
          const place = i * 3 + k
          const y = -32 + (place % 2 ? 1.9 : -1.9) + (place / 12) ** 2 * 15.5
          return oval(43.6 + place * 2.1, y, 1.1 + scatter(i, k) * 0.5)
        }),
        color,
      ),
    ),
  // A heart cut out of checked cloth.
  gingham: ([a, b]) => {
    const threads = [0, 1, 2].map((i) => 46.4 + i * 6.8)
    return [
      fill('M44 -38H66V-16H44Z', b!),
      fill(threads.map((x) => `M${x} -38h3.4v22h-3.4z`).join(''), a!, { alpha: 0.6 }),
      fill(threads.map((x) => `M44 ${x - 82}h22v3.4h-22z`).join(''), a!, { alpha: 0.6 }),
      fill(`M42 -40H68V-14H42Z${heart(55, -28.4, 8.6)}`, '#000000', { erase: true }),
    ]
  },
  swirl: ([a, b]) => [
    fill(
      brush(
        Array.from({ length: 18 }, (_, i): Point2 => {
          const t = i * 0.6
          return [56 + Math.cos(t) * (0.8 + i * 0.42), -26 + Math.sin(t) * (0.8 + i * 0.42)]
        }),
        [0.8, 1.6, 1.6, 0],
        50,
      ),
      a!,
    ),
    // Both below it: beside her eye a jewel may sit.
    fill(oval(44, -34, 1.5) + oval(50, -39, 1.1), b!),
  ],
  planet: ([a, b]) => [
    fill(oval(55, -26, 4.8), a!),
    fill(
      brush(
        [
          [45.6, -30],
          [55, -28.4],
          [64.4, -22],
        ],
        [0.6, 1.8, 0.6],
        12,
      ),
      b!,
    ),
    fill(sparkle(46, -20, 2.4) + sparkle(64, -33, 2), b!),
  ],
} satisfies Record<string, Painter>
