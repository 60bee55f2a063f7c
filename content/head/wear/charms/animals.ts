/*
 * Draws small animal charms, a feather and a shell, mostly out of balls and puffed outlines on the
 * Sculptor it is given. Cat, bunny and fox share one head and differ in ear outline and two colour
 * pickers; the others draw themselves. Palette colours are read when a charm is drawn, so one
 * table serves different sets. Its keys are checked against Motif but need not cover it; index.ts
 * spreads it into the full table.
 */
import type { Motif, Palette } from '../../../themes'
import { pairs, triples } from '../../vector'
import type { Point2 } from '../../vector'
import { between, glossy } from '../Sculptor'
import { LEAF, ring } from './forms'
import type { Charm } from './forms'

/**
 * `ears` outlines the ear at positive x, and the other ear is its mirror image. The order of the
 * points matters: the first one places the middle of the puff, so the cat's [7, 3] gives [5.6, 5],
 * which lies inside the ear. An empty outline would throw there.
 */
const animal =
  (ears: Point2[], fur: (p: Palette) => string, inner: (p: Palette) => string): Charm =>
  (s, p) => {
    s.ball([0, -1, 0], [9, 7.6, 4], fur(p))
    for (const side of [1, -1]) {
      s.puff(
        ears.map(([x, y]): Point2 => [x * side, y]),
        1.8,
        fur(p),
        { middle: [ears[0]![0] * 0.8 * side, 5] },
      )
      // The head's surface here lies at about z 3.67, so an eye centred at 3.6 is half sunk in it.
      // Change the head's radii and the eyes have to move too.
      s.ball([side * 3.4, 0, 3.6], [1, 1.4, 0.8], '#3a2430')
      s.ball([side * 5.6, -2.6, 2.8], [1.6, 1, 0.8], inner(p))
    }
    s.ball([0, -1.8, 4], [1.1, 0.8, 0.8], inner(p))
  }

/** Animals and what they leave behind. */
export const ANIMALS = {
  cat: animal(
    [
      [7, 3],
      [8.6, 11.6],
      [2.4, 6.6],
    ],
    (p) => p.main,
    (p) => p.accent,
  ),
  bunny: animal(
    pairs([4.6, 4, 7, 12, 5.4, 17, 2.6, 12, 2, 6]),
    (p) => p.second,
    () => '#ff9ab4',
  ),
  fox: animal(
    [
      [8, 2.6],
      [10, 12],
      [2.6, 7],
    ],
    () => '#f08a3c',
    (p) => p.main,
  ),
  sheep: (s, p) => {
    ring(8, (angle) => s.ball([Math.cos(angle / 57.3) * 6, Math.sin(angle / 57.3) * 5, 0], 3.6, p.second))
    s.ball([0, -0.6, 3], [4.6, 4.4, 2.4], '#ffe0cc')
    for (const side of [1, -1]) s.ball([side * 1.8, 0, 5.2], [0.6, 0.9, 0.4], '#3a2430')
  },
  butterfly(s, p) {
    for (const side of [1, -1]) {
      // Its wings are raised: flat ones would sink into round things.
      const wing = () => {
        s.puff(
          pairs([side * 1, 1, side * 4, 9, side * 11, 10, side * 11, 3, side * 5, 0]),
          1,
          (u) => between(p.main, p.pale, Math.abs(u - 0.5)),
          { middle: [side * 6, 5], columns: 20 },
        )
        s.puff(pairs([side * 1, 0, side * 8, -1, side * 8.6, -7, side * 4, -9]), 1, p.second, {
          middle: [side * 5, -4],
          columns: 20,
        })
      }
      s.at([0, 0, 0], wing, { spin: -18 * side })
    }
    s.ball([0, 0, 0.6], [1.3, 6.4, 1.4], p.deep)
  },
  bee(s, p) {
    // Turned about z, the long axis of 7.6 lies along x. The wings are drawn outside the turn and
    // keep upright coordinates.
    s.at([0, 0, 0], () => s.ball([0, 0, 0], [5.6, 7.6, 5], [p.second, p.main, p.second, p.main, p.second]), {
      turn: 90,
    })
    for (const side of [1, -1]) s.ball([side * 2.6, 6.4, -1], [2.4, 4.4, 0.8], '#f4fbff')
  },
  feather: (s, p) => {
    // Full: from its edge a flat one would be a torn scrap.
    s.puff(
      pairs([0, 13, -4, 7, -5, -1, -2, -8, 0, -10, 2, -8, 5, -1, 4, 7]),
      2.4,
      (u) => between(p.pale, p.accent, Math.abs(u - 0.5)),
      { seam: false },
    )
    // Its quill comes out at the very end, or from the side it would hang beside it.
    s.tube(triples([0, 11, 0.7, 0, 6, 2.2, 0, -1, 2.7, 0, -7.5, 1.3, 0, -10, 0, 0, -13, 0]), 0.6, p.metal)
  },
  peacock(s, p) {
    s.puff(
      LEAF.map(([x, y]): Point2 => [x * 1.2, y]),
      1.6,
      p.main,
    )
    // The spots climb in z, their fronts at 2.6 and 3.4, so the smaller one shows on the larger.
    s.ball([0, 1.6, 1.6], [4.2, 5, 1], p.second)
    s.ball([0, 0.8, 2.4], [2.2, 2.8, 1], p.accent)
  },
  shell(s, p) {
    s.puff(
      pairs([0, -9, -7, -4, -9.6, 2, -7, 7, -3.4, 9.4, 0, 10, 3.4, 9.4, 7, 7, 9.6, 2, 7, -4]),
      3.4,
      (u) => between(p.metal, p.accent, 0.5 + 0.5 * Math.sin(u * 60)),
      { middle: [0, -3] },
    )
    s.ball([0, -8, 0], 2.4, glossy(p.pale))
  },
} satisfies Partial<Record<Motif, Charm>>
