/*
 * Draws charms of weather, water and the night sky. Most are puffed outlines, balls or tubes; the
 * moon is a grid worked out point by point between two circles. The snowflake draws one arm and
 * turns copies of it about z. Where shapes overlap, depth or thickness decides which one shows.
 */
import type { Motif } from '../../../themes'
import { pairs, triples } from '../../vector'
import type { Point2 } from '../../vector'
import { between, glossy, shade } from '../Sculptor'
import { DROP, HEART, circle, jagged, ring } from './forms'
import type { Charm } from './forms'

/** Weather, water and what glows at night. */
export const SKY = {
  moon: (s, p) =>
    // From tip to tip, between an outer and an inner circle: blown up from one middle, it had a fold there.
    s.grid(
      8,
      14,
      (u, v) => {
        const [t, around] = [2 * v - 1, u * Math.PI * 2]
        // This circle has radius 10.28 about the origin, the inner one 9.93 about x 8.33. The half
        // angles 2.034 and 1.185 are where the two cross, near [4.59, 9.2] and [4.59, -9.2], so
        // the sickle closes to a point at both ends. Change a radius or the centre and both angles
        // must be worked out again.
        const outer = [-10.28 * Math.cos(2.034 * t), 10.28 * Math.sin(2.034 * t)] as const
        const inner = [8.33 - 9.93 * Math.cos(1.185 * t), 9.93 * Math.sin(1.185 * t)] as const
        const out = 0.5 + 0.5 * Math.cos(around)
        const wide = Math.hypot(outer[0] - inner[0], outer[1] - inner[1])
        const [x, y] = [0, 1].map((k) => inner[k]! + (outer[k]! - inner[k]!) * out) as Point2
        // Thickness follows the root of the width: 8.68 across the middle gives 2.4 to either
        // side, and at the tips it falls to almost nothing.
        return [x, y, 0.82 * Math.sqrt(wide) * Math.sin(around)]
      },
      // Silver, or it would be lost on white.
      (u) => shade(p.metal, 1 - 0.28 * Math.cos(u * Math.PI * 2) ** 4),
      [-5.8, 0, 0],
    ),
  bolt: (s, p) =>
    s.puff(pairs([0.4, 11, -7.6, -1, -2.6, -1, -4.6, -11, 4.4, 2, -0.6, 2]), 2, p.main, {
      smoothly: false,
      // From there one sees all its corners.
      middle: [-1.6, 0.5],
    }),
  snowflake(s, p) {
    ring(6, (angle) =>
      s.at(
        [0, 0, 0],
        () => {
          s.tube(
            [
              [0, 0, 0],
              [0, 10.5, 0],
            ],
            [1.4, 1, 0.6],
            p.pale,
          )
          for (const side of [1, -1])
            s.tube(
              [
                [0, 5.4, 0],
                [side * 3.4, 8.6, 0],
              ],
              [0.9, 0.5],
              p.pale,
            )
        },
        { turn: angle },
      ),
    )
    s.ball([0, 0, 0], 2.4, glossy(p.accent))
  },
  star: (s, p) => s.puff(jagged(5, 11, 5.4), 3, glossy(p.metal), { smoothly: false }),
  cloud(s, p) {
    for (const [x, y, r] of triples([-6, -1, 4.4, 0, 2, 6, 6, -1, 4.4, 0, -2, 4.6]))
      s.ball([x!, y!, 0], [r!, r! * 0.86, r! * 0.6], p.pale)
  },
  planet(s, p) {
    s.ball([0, 0, 0], 6.4, (_, v) => between(p.second, p.accent, 0.5 + 0.5 * Math.sin(v * 16)))
    s.at([0, 0, 0], () => s.torus(10.4, 1, p.metal, { squash: 0.3 }), { turn: 18 })
  },
  wave(s, p) {
    // A coin with a thick rim.
    s.puff(circle(9), 1.6, p.metal)
    s.torus(8.4, 1.1, p.metal)
    s.at([0, 0, 2], () =>
      s.puff(
        HEART.map(([x, y]): Point2 => [x * 0.4, y * 0.4]),
        1.2,
        p.main,
      ),
    )
  },
  flame(s, p) {
    s.puff(pairs([1, 12, -2, 6, -6.4, 0, -6, -6, 0, -9.4, 6, -6, 6.4, 0, 4, 5, 2.6, 4]), 3, p.main, { middle: [0, -2] })
    // Smaller than the outer flame but thicker, 4 against 3, so its core comes out at the front.
    s.puff(pairs([0, 4, -3, -2, -3, -6, 0, -8, 3, -6, 3, -2]), 4, p.accent, { middle: [0, -3] })
  },
  rainbow(s) {
    ;['#ff7a9a', '#ffc85a', '#7ad89a', '#6fb8ff'].forEach((color, i) =>
      s.tube(
        [
          [-10 + i * 2, -4, 0],
          [-7 + i * 1.4, 4 - i, 0],
          [0, 8 - i * 2, 0],
          [7 - i * 1.4, 4 - i, 0],
          [10 - i * 2, -4, 0],
        ],
        1.2,
        color,
        { steps: 14 },
      ),
    )
    // The feet of the arcs, at y -4 and 4 to 10 from the middle, end inside these two clouds,
    // which hide the open ends.
    for (const side of [1, -1]) s.ball([side * 7.4, -5, 0.6], [4, 2.8, 2.4], '#ffffff')
  },
  drop: (s, p) => s.puff(DROP, 4.4, glossy(p.accent, 0.5)),
} satisfies Partial<Record<Motif, Charm>>
