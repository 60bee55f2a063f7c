/*
 * Draws charms of made things from tubes, balls, puffed outlines and turned profiles. Mirrored
 * halves come from a loop over the sides 1 and -1 that flips x. Layers rely on depth: pages lie
 * before their cover, gems before their metal. The cake alone asks for something else, since its
 * tiers are stacked in y and must meet there.
 */
import type { Motif } from '../../../themes'
import { pairs, triples } from '../../vector'
import { glossy } from '../Sculptor'
import type { Point2 } from '../../vector'
import { HEART, jewel } from './forms'
import type { Charm } from './forms'

/** The outline of a toothed wheel. */
const teeth = (count: number, outer: number, inner: number): Point2[] =>
  Array.from({ length: count * 4 }, (_, i) => {
    // Two corners of a tooth, two between it and the next one.
    const angle = ((Math.floor(i / 2) + (i % 2 ? 0.27 : -0.27) * (i % 4 < 2 ? 0.8 : 1.2)) / count) * Math.PI
    // Of every four corners the first two lie on the tip and the next two in the gap. With 8 teeth
    // the tip spans -4.9 to 4.9 degrees and the gap 15.2 to 29.8, so the flanks slope and a tooth
    // is narrower outside than at its root. The next tooth begins at 40.1.
    const r = i % 4 < 2 ? outer : inner
    return [Math.cos(angle) * r, Math.sin(angle) * r]
  })

/** Things made by hand. */
export const THINGS = {
  anchor(s, p) {
    s.tube(
      [
        [0, 8, 0],
        [0, -9, 0],
      ],
      1.5,
      p.metal,
    )
    s.tube(triples([-8, -3, 0, -5, -8, 0, 0, -9.6, 0, 5, -8, 0, 8, -3, 0]), [0.6, 1.5, 1.7, 1.5, 0.6], p.metal, {
      steps: 14,
    })
    s.tube(
      [
        [-5, 4, 0],
        [5, 4, 0],
      ],
      1.2,
      p.metal,
    )
    s.at([0, 9, 0], () => s.torus(2.4, 1, p.metal, { sides: 12 }))
  },
  candy(s, p) {
    const stripes = Array.from({ length: 7 }, (_, i) => (i % 2 ? p.pale : p.accent))
    s.at([0, 0, 0], () => s.ball([0, 0, 0], 6, stripes), { turn: 60 })
    // Its paper ends are full and round: flat corners would be splinters.
    for (const side of [1, -1])
      s.puff(
        pairs([4.6, 0, 8, 3.2, 11.8, 5.2, 12.8, 3, 11.8, 0, 12.8, -3, 11.8, -5.2, 8, -3.2]).map(([x, y]) => [
          x * side,
          y,
        ]),
        1.9,
        p.second,
        { middle: [side * 9, 0], seam: false },
      )
  },
  note(s, p) {
    s.ball([-5, -7, 0], [3.2, 2.4, 1.8], p.accent)
    s.ball([5, -5, 0], [3.2, 2.4, 1.8], p.accent)
    // One tube makes both stems and the beam: up at x -2.2, over the top and down at 7.8. Each
    // stem runs 0.4 inside the right edge of its head, so moving a head means moving its stem.
    s.tube(triples([-2.2, -7, 0, -2.2, 7, 0, 7.8, 9, 0, 7.8, -5, 0]), 1, p.accent, { steps: 24 })
  },
  cake(s, p) {
    s.lathe(pairs([0, -8, 8, -8, 8, -1, 8, 0, 0, 0]), p.second, { sides: 14, smoothly: false })
    s.lathe(pairs([0, 0.2, 5.6, 0.2, 5.6, 5, 0, 5.4]), p.pale, { sides: 14, smoothly: false })
    s.ball([0, 7.4, 0], 2.4, glossy(p.accent))
  },
  heart: (s, p) => s.puff(HEART, 4, glossy(p.accent), { middle: [0, 0] }),
  gem: (s, p) => jewel(s, p.main, p.metal),
  book(s, p) {
    // Open, with round corners: two plain halves would be a card. From behind one sees its cover.
    const half = (side: number, wide: number, top: number, low: number): Point2[] =>
      [
        [0, top - 1.2],
        [wide - 1.6, top],
        [wide, top - 1.6],
        [wide, low + 1.6],
        [wide - 1.6, low],
        [0, low - 1.2],
      ].map(([x, y]) => [x! * side, y!])
    for (const side of [1, -1]) {
      s.puff(half(side, 10.4, 8.8, -7), 1, p.accent, { middle: [side * 5, 0.6], smoothly: false })
      // The pages are smaller than the cover, 8.8 against 10.4 wide, so a border of it shows. They
      // have no back, as the cover lies behind them.
      s.puff(half(side, 8.8, 7.4, -5.6), 2.2, p.pale, { middle: [side * 4.4, 0.6], z: 1, smoothly: false, back: false })
      // Pages bulge to about z 3.2, so lines at 3.1 with a radius of 0.45 stand out a little.
      for (const y of [3.6, 0.8, -2])
        s.tube(triples([side * 2.6, y - 0.4, 3.1, side * 6.4, y, 3.1]), 0.45, p.metal, { steps: 1, sides: 4 })
    }
    s.at([0, 9, 0], () => s.torus(1.9, 0.7, p.metal, { sides: 12 }))
  },
  gear(s, p) {
    // Eight teeth of four corners make 32 points, one column for each, so no corner is cut off.
    s.puff(teeth(8, 10.2, 7.8), 2, p.metal, { smoothly: false, columns: 32 })
    s.ball([0, 0, 1.4], [3, 3, 1.4], p.deep)
  },
  crown(s, p) {
    s.puff(pairs([-9, -6, -9, 6, -4.6, 0.6, 0, 9, 4.6, 0.6, 9, 6, 9, -6]), 2, p.metal, {
      middle: [0, -3],
      smoothly: false,
    })
    for (const x of [-5, 0, 5]) s.ball([x, -3, 2], 1.4, glossy(p.accent))
  },
} satisfies Partial<Record<Motif, Charm>>
