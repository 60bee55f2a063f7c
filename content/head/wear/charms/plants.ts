/*
 * Draws flowers, leaves and fruit round the origin of the current frame. Open blooms go through
 * the shared `flower`; clover, lemon and the strawberry's green draw one piece above the origin
 * and let `ring` turn copies of it about z. Parts that overlap are set apart by small steps in z,
 * and these decide what shows in front. Stalks, seeds and some leaves have fixed colours; the rest
 * follows the palette.
 */
import type { Motif } from '../../../themes'
import { pairs } from '../../vector'
import type { Point2 } from '../../vector'
import { between, glossy, shade } from '../Sculptor'
import { HEART, LEAF, circle, flower, ring } from './forms'
import type { Charm } from './forms'

/** Flowers, leaves and fruit. */
export const PLANTS = {
  rose(s, p) {
    flower(s, p.main, p.deep, { count: 6, size: 11, fat: 0.52 })
    s.at([0, 0, 2], () => flower(s, p.accent, p.deep, { count: 5, size: 6.8, fat: 0.6 }), { turn: 30 })
  },
  leaf: (s, p) => s.puff(LEAF, 2.6, (u) => shade(p.main, u < 0.5 ? 1 : 0.88), { seam: false }),
  pumpkin(s, p) {
    // Ribs 3 apart with a radius of 3.4 overlap into one body. The outer ones are shorter and
    // farther back: the middle one is 7 high at z 1.5, those at 6 are 5.5 high at z -0.3.
    for (const x of [-6, -3, 0, 3, 6])
      s.ball([x, 0, 1.5 - Math.abs(x) * 0.3], [3.4, 7 - Math.abs(x) * 0.25, 4], p.second)
    s.tube(
      [
        [0, 6, 0],
        [1, 10, 0],
      ],
      [1.4, 1],
      p.accent,
    )
  },
  blossom: (s, p) => flower(s, p.main, p.metal, { count: 5, size: 10.4, fat: 0.6 }),
  // A `fat` below 0.45 makes `flower` draw pointed petals of 4 columns, here 40 round the whole
  // bloom.
  sunflower: (s, p) => {
    // Nearly flat: a cup would be half a flower from the side.
    flower(s, p.main, '#7a4a20', { count: 10, size: 11, fat: 0.34, cup: 0.12 })
    s.ball([0, 0, 2.8], [4, 4, 2.4], '#8a5a2a')
  },
  strawberry(s, p) {
    s.puff(pairs([0, -10, -5, -5, -7.6, 1, -6, 5.6, 0, 6.6, 6, 5.6, 7.6, 1, 5, -5]), 5, glossy(p.accent, 0.2))
    for (const [x, y] of pairs([-3, 1, 3, 1, 0, -3, -2.4, -6, 2.4, -5.6, 0, 3.6]))
      s.ball([x!, y!, 4.4 - Math.abs(y!) * 0.14], [0.6, 0.9, 0.5], '#fff0a8')
    s.at([0, 6.4, 1], () =>
      ring(5, (angle) =>
        s.at(
          [0, 0, 0],
          () =>
            s.puff(
              [
                [0, 5.4],
                [-1.6, 1],
                [1.6, 1],
              ],
              0.8,
              '#5fb45a',
              { middle: [0, 2] },
            ),
          { turn: angle },
        ),
      ),
    )
  },
  lavender(s, p) {
    // Up to its tip, or its blossoms hang in the air.
    s.tube(
      [
        [0, -11, 0],
        [0, 11, 0],
      ],
      0.7,
      p.accent,
    )
    // Blossoms go left, middle, right in turn while they climb from y -2 to 10. Their spread
    // shrinks from 2.6 to 1.16 and their radius from 1.9 to 1.26, which tapers the spike.
    for (let i = 0; i < 9; i++)
      s.ball([((i % 3) - 1) * (2.6 - i * 0.18), -2 + i * 1.5, (i % 2) * 1.2], 1.9 - i * 0.08, i % 2 ? p.main : p.deep)
  },
  clover: (s, p) => {
    // Scaled by 0.48 and raised by 4.8, the tip of the heart at y -10 lands on the origin, so each
    // leaf swings about its tip. The extra 45 puts them at 45, 135, 225 and 315 degrees and leaves
    // straight down free for the stalk.
    ring(4, (angle) =>
      s.at(
        [0, 0, 0],
        () =>
          s.puff(
            HEART.map(([x, y]): Point2 => [x * 0.48, y * 0.48 + 4.8]),
            1.6,
            p.main,
            { middle: [0, 4.8] },
          ),
        { turn: angle + 45 },
      ),
    )
    // Between two leaves: aslant it would run into one.
    s.tube(
      [
        [0, -1, 0.3],
        [0, -6, 0.3],
        [1.2, -10, 0.3],
      ],
      [0.9, 0.8, 0.7],
      p.deep,
    )
    s.ball([0, 0, 0.4], 1.5, p.main)
  },
  lotus(s, p) {
    // Pairs of turn and size, the outer petals first. The upright one has turn 0, which counts as
    // false, so it gets z 1.4 and stands before the others.
    for (const [turn, size] of pairs([62, 0.86, -62, 0.86, 32, 0.96, -32, 0.96, 0, 1]))
      s.at(
        [0, -6, turn ? 0 : 1.4],
        () =>
          s.puff(
            LEAF.map(([x, y]): Point2 => [x * 0.8, y * 0.7 + 7]),
            1.4,
            (_, v) => between(p.pale, p.second, v),
            { middle: [0, 6], back: false, columns: 24 },
          ),
        { turn: turn!, size: size! },
      )
  },
  tulip: (s, p) => {
    s.puff(pairs([-6, 6, -6.4, -2, -3, -7, 0, -8, 3, -7, 6.4, -2, 6, 6, 3, 2.6, 0, 8, -3, 2.6]), 3.4, p.second, {
      smoothly: false,
    })
    s.tube(
      [
        [0, -7, 0],
        [0, -13, 0],
      ],
      0.8,
      p.accent,
    )
  },
  cherry(s, p) {
    s.ball([-4.6, -5, 0], 4, glossy(p.main))
    s.ball([4.6, -6, 0], 4, glossy(p.main))
    s.tube(
      [
        [-4.6, -1, 0],
        [-1, 5, 0],
        [3, 9, 0],
      ],
      0.6,
      '#5a9a4a',
    )
    s.tube(
      [
        [4.6, -2, 0],
        [4, 4, 0],
        [3, 9, 0],
      ],
      0.6,
      '#5a9a4a',
    )
    s.at(
      [6, 8, 0],
      () =>
        s.puff(
          LEAF.map(([x, y]): Point2 => [x * 0.5, y * 0.4]),
          0.8,
          '#6fb85a',
        ),
      { turn: -70 },
    )
  },
  lemon(s, p) {
    // Its peel is darker than its flesh: on blonde hair one would not see where it ends.
    s.puff(circle(9.6), 2, () => between(p.main, p.accent, 0.45))
    s.puff(circle(8), 0.9, p.pale, { z: 1.3 })
    // Segments are about 38 degrees wide and 51 apart, so the pale flesh shows between them.
    ring(7, (angle) =>
      s.at(
        [0, 0, 2.2],
        () =>
          s.puff(
            [
              [0, 1.6],
              [-2.2, 6.4],
              [2.2, 6.4],
            ],
            1.2,
            p.main,
            { middle: [0, 5] },
          ),
        { turn: angle },
      ),
    )
  },
} satisfies Partial<Record<Motif, Charm>>
