import type { Headwear } from '../../../themes'
import { RADIANS, before, outward, over } from '../../hair/skull'
import { add, mix, pairs, smooth, triples } from '../../vector'
import type { Point2, Point3 } from '../../vector'
import { between, glossy, shade } from '../Sculptor'
import type { Sculptor, Tint } from '../Sculptor'
import { bow, drawCharm, flower, jewel, pinCharm } from '../charms'
import { FLAT, HAIR, HAIR_BALL, SIDES, hairband, perch } from './onHair'
import type { Maker } from './onHair'

const TOWEL_BOW = '#ff9dbd'

/** Two ears on the hair: `outline` of the left one, its inside painted in another colour. */
function ears(
  s: Sculptor,
  outline: Point2[],
  fur: string,
  inner: string,
  { azimuth = 38, elevation = 56, size = 1, lean = 0, deep = 3, tip = fur } = {},
) {
  /** Its tip is a quarter round its outline, counted from one side in front and from the other behind. */
  const isTip = (u: number, v: number) => smooth(0.16, 0.05, Math.abs(Math.abs(u - 0.5) - 0.25)) * smooth(0.35, 0.75, v)
  for (const side of SIDES) {
    s.on(perch(azimuth * side, elevation, HAIR - deep), () => {
      const turned = outline.map(([x, y]): Point2 => [x * side, y])
      const [left, right] = [turned[0]![0], turned.at(-2)![0]]
      // Its outer corner goes down straight and deeper: there the hair falls away below it.
      const rooted = [...turned.slice(0, -1), ...pairs([right * 0.98, -15, 0, -FOOT - 4, left * 0.74, -11])]
      s.at(
        [0, 0, 0],
        () => {
          s.puff(rooted, 7, (u, v) => between(fur, tip, isTip(u, v)).map((c) => c * mix(1, 0.9, v)) as Tint, {
            middle: [0, 16],
            columns: 24,
            seam: false,
          })
          s.puff(
            // It ends in a round over the hair: cut off by it, the ear would look like a block.
            turned.map(([x, y]): Point2 => [x * 0.62, y > 0 ? y * 0.72 + 5 : y * 0.5 + 3]),
            2.4,
            (_, v) => between(inner, fur, v * 0.5),
            { middle: [0, 14], z: 5.6, back: false, columns: 24 },
          )
        },
        { turn: -16 * side, lean: 52 + lean, size },
      )
    })
  }
}

const CAT_EAR: Point2[] = pairs([-17, 0, -13, 22, 4, 42, 14, 24, 19, 0, 0, -6])
const RABBIT_EAR: Point2[] = pairs([-9, 0, -14, 34, -11, 70, 0, 88, 11, 70, 14, 34, 9, 0, 0, -5])
const FOX_EAR: Point2[] = pairs([-19, 0, -16, 26, 3, 56, 14, 28, 20, 0, 0, -6])
/** Their feet reach so far into the hair, which is round: their corners would stand off it. */
const FOOT = 15

/** A small bow that holds a band in her hair. Its loops bend down to that, or they would stand out at both sides of her. */
const tied =
  (s: Sculptor, color: string, dark: string, { size = 0.4, high = -1 } = {}) =>
  () =>
    s.at([0, 0, high], () => s.lying(() => s.on(FLAT, () => bow(s, color, dark, { tails: false })), 130 * size), {
      size,
    })

/** Ears, horns and other things on a hairband. */
export const COSTUMES = {
  catears: (s, { palette }) => {
    hairband(s, palette.main, tied(s, palette.accent, palette.deep, { size: 0.5 }), { wide: 11, ahead: 24, low: 2.4 })
    ears(s, CAT_EAR, palette.main, palette.accent, { azimuth: 51, elevation: 52, size: 1.25, deep: 5 })
  },
  bunnyears: (s, { palette }) => {
    hairband(s, palette.second, tied(s, palette.main, palette.deep, { high: 1.6 }), { wide: 11, ahead: 21, low: 3.5 })
    ears(s, RABBIT_EAR, palette.second, '#ffb0c4', { azimuth: 26, elevation: 61, lean: 7, size: 1.05, deep: 11 })
    // On her fringe: higher up or farther aside one would see it from its edge.
    s.on(perch(-27, 33, HAIR - 3), () =>
      // White and over the locks: in their furrows its petals would be lost.
      s.at([0, 0, 4.8], () =>
        s.lying(() => flower(s, palette.second, palette.accent, { size: 14, cup: 0 }), HAIR_BALL / 1.6),
      ),
    )
  },
  foxears: (s, { palette }) => {
    ears(s, FOX_EAR, '#f08a3c', palette.main, {
      azimuth: 44,
      elevation: 52,
      size: 1.25,
      deep: 5,
      tip: '#6b3a2a',
    })
    s.on(perch(70, 34, HAIR - 3), () => {
      // A ribbon with two bells.
      s.at([0, 0, 0], () => s.on(FLAT, () => bow(s, palette.second, palette.deep, { tails: false })), { size: 0.5 })
      for (const x of [-6, 6]) {
        s.tube(triples([0, 0, 3, x, -14, 4]), 1, palette.second, { steps: 1 })
        s.at([x, -17, 4], () => {
          s.ball([0, 0, 0], 5.4, glossy(palette.metal, 0.5))
          s.tube(triples([0, -4, 0, 0, -22, 0]), [1, 3.4], palette.second, { tip: true })
        })
      }
    })
  },
  antennae(s, { palette }) {
    hairband(s, palette.second, tied(s, palette.main, palette.deep, { size: 0.56, high: 1.2 }), {
      wide: 7,
      ahead: 21,
      end: -6,
    })
    for (const side of SIDES)
      s.on(perch(24 * side, 66, HAIR - 3), () =>
        s.at(
          [0, 0, 0],
          () => {
            s.tube(
              [
                [0, 0, 0],
                [4 * side, 28, 4],
                [12 * side, 48, 14],
              ],
              1.6,
              palette.second,
            )
            s.ball([13 * side, 54, 17], 9, glossy(palette.main, 0.5))
          },
          { turn: -10 * side, lean: 62 },
        ),
      )
  },
  planets(s, theme) {
    const { second, accent, metal } = theme.palette
    hairband(s, metal, () => jewel(s, accent, metal), { wide: 10, ahead: 21, low: 2.4 })
    for (const side of SIDES)
      s.on(perch(34 * side, 65, HAIR - 3), () =>
        s.at(
          [0, 0, 0],
          () => {
            s.tube(
              [
                [0, 0, 0],
                [2, 22, 0],
                // It ends inside the charm.
                [0, 54, 0],
              ],
              [1.4, 1.4, 1.4, 0.5],
              metal,
            )
            s.at(
              [0, 56, 0],
              () => {
                if (side < 0) return drawCharm(s, 'star', { ...theme.palette, metal: '#ffd86a' })
                s.ball([0, 0, 0], 6.4, (_, v) => between(second, accent, 0.5 + 0.5 * Math.sin(v * 16)))
                // Its ring goes round it: it stands free, and is seen from all sides.
                s.at([0, 0, 0], () => s.torus(10.4, 1, metal), { turn: 18, lean: 70 })
              },
              // The star is turned a little aside, or it would be a mere edge from there.
              { size: 2, spin: side < 0 ? -14 : 0 },
            )
          },
          { turn: -18 * side, lean: 62 },
        ),
      )
  },
  horns(s, { palette }) {
    hairband(s, palette.accent, () => jewel(s, palette.main, palette.metal), { wide: 10, ahead: 21, low: 2.4 })
    for (const side of SIDES)
      // They stand on the band.
      s.on(perch(40 * side, 54).setPosition(...over(55 * side, 62, HAIR - 5)), () =>
        s.at(
          [0, 0, 0],
          () =>
            s.tube(
              [
                // Its foot is deep in the hair, also where that falls away beside it.
                [-6 * side, -36, -14],
                [0, -18, -7],
                [10 * side, 20, 0],
                [10 * side, 42, 4],
                [-2 * side, 58, 12],
              ],
              [8, 13, 12, 7, 0.6],
              (_, v) => between(palette.second, palette.accent, smooth(0.2, 0.95, v) * 1.1),
              { sides: 12, steps: 16 },
            ),
          { lean: 56 },
        ),
      )
  },
  headphones(s, { palette }) {
    const cup = () => {
      s.torus(19, 7, palette.second)
      s.ball([0, 0, 4], [17, 17, 7], glossy(palette.main))
    }
    hairband(s, palette.accent, cup, { wide: 10, ahead: 4, end: 1 })
  },
  maidcap(s, theme) {
    const { second, accent, main } = theme.palette
    const ahead = 37
    hairband(s, main, tied(s, main, accent, { size: 0.6 }), { wide: 8, ahead, end: 34 })
    const frill = (t: number, h: number): Point3 => {
      const azimuth = mix(-66, 66, t)
      // It leans back in a bow, or from the side it would stand off her like a stick or a thorn.
      const tall = 13 * Math.cos((azimuth * Math.PI) / 200)
      const elevation = Math.atan(Math.cos(azimuth * RADIANS) / Math.tan(ahead * RADIANS)) / RADIANS + 1 + tall * h
      return over(azimuth, elevation, HAIR + 3 + tall * Math.sin(1.7 * h) - 1.2 * Math.cos(t * Math.PI * 28) * h)
    }
    // Its edge is scalloped.
    s.grid(
      112,
      4,
      (t, h) => frill(t, h * (0.8 + 0.2 * Math.abs(Math.sin(t * Math.PI * 14)) ** 0.5)),
      (_, v) => shade(second, v < 0.2 ? 0.88 : 1),
    )
    // On the frill's foot: from the side it would hover before it.
    s.on(perch(0, 57, HAIR + 3), () =>
      // Upright: lying on the top of her head, the heart would look like lips from in front.
      s.at([0, 1, 2], () => drawCharm(s, theme.motif, theme.palette), { size: 1, lean: 26 }),
    )
  },
  band(s, theme) {
    const pin = () => pinCharm(s, theme.motif, theme.palette, HAIR_BALL)
    const clasp = () => s.at([0, 0, 0.5], pin, { size: 1.1 })
    hairband(s, [theme.palette.second, theme.palette.main], clasp, { wide: 12, ahead: 14, low: 3 })
    s.on(perch(42, 50, HAIR - 1), () => {
      s.at([0, 0, 3], pin, { size: 2 })
      s.at([22, -10, -1], pin, { size: 1.3 })
    })
  },
  /** A thick band of towel on her hairline; it holds the fringe back, and its ends go into the hair over her ears. */
  towel(s, { palette }) {
    /** Soft gathers, no two alike: even ones would make a hose of it. */
    const gather = (along: number) => {
      const turn = along * Math.PI * 2
      return (0.7 + 0.3 * Math.sin(turn * 7 + 1)) * Math.cos(turn * 13 + 1.3 * Math.sin(turn * 4)) ** 2
    }
    s.grid(
      16,
      192,
      (round, along) => {
        const azimuth = (along * 2 - 1) * 74
        const end = smooth(50, 84, Math.abs(azimuth))
        const elevation = -2 + 25 * Math.cos((azimuth * Math.PI) / 180)
        const thick = 1 - 0.1 * gather(along) - 0.35 * end
        const turn = round * Math.PI * 2
        // Its ends stay close under the hair: deeper, one would see them beside her temple.
        const off = Math.max(4, 18 - 32 * end + 12 * thick * Math.cos(turn))
        return over(azimuth, elevation + 8.5 * thick * Math.sin(turn), off)
      },
      (_, along) => between(palette.main, palette.second, 0.92 - 0.5 * gather(along)),
    )
    s.on(perch(0, 26, 37), () => s.at([0, 0, 0], () => bow(s, TOWEL_BOW, '#ff5c94', { tails: false }), { size: 0.88 }))
  },
  sleepmask(s, theme) {
    const { main, second, accent, pale } = theme.palette
    // Towards its ends it rises, since there the locks of a parting are thickest.
    const pad = (x: number, up: number, off: number) =>
      before(x, 98 + up * (20 - 7 * Math.exp(-((x / 14) ** 2))), HAIR + off + 5 * (x / 67) ** 4)
    // Its outline is a rectangle with ends so round that they are nearly half circles.
    const border = (turn: number, far: number, off: number) => {
      const [across, up] = [Math.cos, Math.sin].map((wave) => wave(turn * Math.PI * 2)) as Point2
      return pad(
        far * 67 * Math.sign(across) * Math.abs(across) ** 0.75,
        far * Math.sign(up) * Math.abs(up) ** 0.75,
        off,
      )
    }
    const [edge, high] = [7, 5]
    s.grid(
      48,
      5,
      (turn, far) => border(turn, far, edge + high * (1 - far ** 4)),
      (_, far) => (far > 0.95 ? second : main),
      [0, 98, 0],
    )
    // It is padded: its side goes straight down into the hair, whose locks would gnaw at a free edge, but no deeper than they
    // hide it, and in the pad's shade: a white one would be a jag on dark hair. It is a surface of its own, or the edge would
    // be as dark.
    s.grid(
      48,
      1,
      (turn, down) => {
        const rim = border(turn, 1 - 0.15 * down, edge)
        return add(rim, outward(rim), -7 * down)
      },
      (_, down) => shade(main, 0.9 - 0.3 * down),
      [0, 98, 60],
    )
    // Its strap goes all round, from under the mask's edges, and lower behind: a level one would look like a stick there.
    s.grid(
      8,
      56,
      (across, t) => {
        const end = Math.min(t, 1 - t)
        const aside = 2 * across - 1
        const isSide = across % 1 === 0
        // Soft and broad, or it would stand off her head like a wire. Its sides lean in under it: hair would gnaw at its edges.
        const off = HAIR + 2.8 + 2.2 * smooth(0.12, 0.04, end) - (isSide ? 10 : 2 * aside ** 2)
        const half = mix(3.5, 7, smooth(0, 0.12, end)) * (isSide ? 0.8 : 1.3)
        return over(mix(20, 340, t), 24 - 22 * Math.sin(t * Math.PI) ** 2.5 + half * aside, off)
      },
      (across) => shade(second, across % 1 ? 1 : 0.74),
      [0, 60, 0],
    )
    for (const side of SIDES)
      s.tube(
        [-14, -7, 0, 7, 14].map((x) => pad(34 * side + x, -0.3 * Math.cos(x / 9), edge + high)),
        1.5,
        '#5a6a9a',
      )
    s.on(perch(-68, 60), () =>
      s.at([0, 0, 2], () => drawCharm(s, 'sheep', { ...theme.palette, second: pale, accent }), { size: 2 }),
    )
  },
  rainbow(s, theme) {
    const { metal } = theme.palette
    s.on(perch(0, 50, HAIR - 4), () =>
      s.at(
        [0, 0, 0],
        () => {
          // Its foot closes just below the hair, sooner ahead: there it would show between her locks. Grooves wind up
          // between its ribs.
          const isGroove = (u: number) => Math.round(u * 12) % 4 === 0
          s.grid(
            12,
            20,
            (u, v) => {
              const turn = (u - v * 2.6) * Math.PI * 2
              const foot = smooth(-0.03, mix(0.05, 0.15, smooth(-0.6, 0.2, Math.sin(turn))), v)
              const r = 10 * (1 - v) ** 0.9 * (isGroove(u) ? 0.84 : 1) * foot + 0.4
              return [Math.cos(turn) * r, -2 + 82 * v, Math.sin(turn) * r]
            },
            (u) => (isGroove(u) ? metal : '#fffaf0'),
          )
        },
        { lean: 58 },
      ),
    )
    s.on(perch(0, 43, HAIR), () =>
      s.at([0, 0, 6], () => flower(s, '#ffffff', '#ffd35c', { size: 13, cup: 0 }), { turn: 180 }),
    )
    // The farther aside, the closer they lie: there one sees them from their edges.
    const flowers = [
      ['#ff8fb4', 6.5],
      ['#ffc86a', 3.4],
      ['#8fe0a8', 2.6],
      ['#7fc4ff', 2.4],
    ] as const
    for (const side of SIDES)
      flowers.forEach(([color, high], i) =>
        s.on(perch((16 + i * 12) * side, 50 - i * 4, HAIR - 0.6 * i), () =>
          s.at([0, 0, high], () => flower(s, color, '#fff6c0', { size: 12.4 - i, cup: 0 })),
        ),
      )
    ears(s, pairs([-10, 0, -11, 16, 0, 36, 9, 18, 11, 0]), '#ffffff', '#ffb8d8', { azimuth: 50, elevation: 50 })
  },
} satisfies Partial<Record<Headwear, Maker>>
