/*
 * Builds SVG markup strings for head ornaments, glasses, a tie, wings and a cat's tail from the
 * pen's helpers. A look-up in `hats` gives a function that returns `front` and, for the ears,
 * `under` as well; some read clothes or hair colours from the character passed in. In every sum of
 * strings the later one is painted over the earlier, so the order of terms is the stacking order.
 * Y grows downwards, so the top of the head lies at negative y.
 */
import { INK, bow, curve, dot, fade, fill, flower, heart, mix, piece, put, star, stroke, tones } from './pen'
import type { Character, Hair } from '../Character'

/** What makes each one unmistakable: things on the head, whose middle is 0, 0, wings, a cat's tail. */

const pearl = (x: number, y: number, r = 4) =>
  dot(x, y, r, '#fff') +
  `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${INK}" stroke-width="1.8"/>` +
  dot(x + r * 0.2, y + r * 0.3, r * 0.45, '#E3D4FF')
/**
 * The stalk is at 0, 0 and the tip at 18, 0, so `turn` is the direction the leaf points in: 0 is
 * right, -90 straight up, 150 left and down.
 */
const leaf = (x: number, y: number, turn: number, c = '#7FD58F') =>
  put(
    x,
    y,
    piece(curve('0,0! 8,-6 18,0! 8,6'), fade(mix(c, '#FFFFFF', 0.4), c), stroke('M2 0H14', tones(c).deep, 1.4, 0.6), {
      w: 2,
    }),
    turn,
  )
const SEEDS = [
  [-7, -4],
  [1, -6],
  [8, -3],
  [-4, 4],
  [4, 4],
  [0, 11],
]
  .map(([x, y]) => dot(x!, y!, 1.2, '#FFF3B8'))
  .join('')
/**
 * An open curve from the planet's left edge across its front at 0, 6 to the right edge; the gap
 * reads as the part hidden behind the ball. T mirrors the control point -34, 6 to 34, 6.
 */
const PLANET_RING = 'M-14 -3Q-34 6 0 6T14 -3'
const BAND = 'M-52 -22Q-36 -55 -2 -55T48 -24'

/** What is worn on the head; `under` lies behind the fringe. */
export const hats = {
  blossom: () => ({
    front:
      leaf(-30, -40, 150) +
      leaf(-26, -52, 215) +
      put(-30, -46, flower(16, '#FFF0F6', '#FFC24A', 5, 2.4)) +
      put(-10, -57, flower(9, '#FFC7DC')),
  }),
  daisies: () => ({
    front: put(-44, -38, flower(13, '#FFFFFF', '#FFC24A', 7)) + put(42, -42, flower(10, '#FFFFFF', '#FFC24A', 7)),
  }),
  pin: () => ({ front: put(-36, -42, flower(11, '#FFE3EE', '#FFC24A', 5, 2.2)) + pearl(-22, -51, 3.4) }),
  moon: () => ({
    front:
      put(
        -32,
        -36,
        piece(
          'M6 -14A15 15 0 1 0 14 8A12.5 12.5 0 0 1 6 -14Z',
          fade('#FFF3B8', '#FFC93C'),
          dot(-6, -4, 2.4, '#fff', 0.9),
          { w: 2.6 },
        ),
        -10,
      ) + put(-14, -50, star(7, '#FFD75A')),
  }),
  berry: () => ({
    front:
      put(
        -30,
        -44,
        piece(curve('0,19! -15,2 -11,-12 0,-13 11,-12 15,2'), fade('#FF8A9C', '#F0486A'), SEEDS, { w: 2.6 }) +
          leaf(0, -13, 190) +
          leaf(0, -13, -10) +
          leaf(0, -12, -90),
        -20,
      ) + put(-8, -56, flower(8, '#FFFFFF')),
  }),
  planet: () => ({
    front:
      put(
        -32,
        -46,
        piece(curve('-14,0 0,-14 14,0 0,14'), fade('#FFC3DC', '#FF6FAE'), '', { w: 2.6 }) +
          stroke(PLANET_RING, INK, 7) +
          stroke(PLANET_RING, '#FFE38A', 3.2),
        -22,
      ) +
      put(-4, -58, star(8)) +
      put(38, -44, star(6, '#FFFFFF')),
  }),
  butterfly: () => {
    const side = piece(
      curve('0,0! -10,-18 -23,-17 -21,-2 -12,2! -18,12 -8,16'),
      fade('#FFF3B8', '#FFB52E'),
      dot(-15, -10, 3.4, '#fff'),
      { w: 2.4 },
    )
    // `sy` falls back to `sx`, so the 1 must be given, or the mirrored half would be upside down
    // too. The body comes last to cover the seam.
    return { front: put(-30, -46, side + put(0, 0, side, 0, -1, 1) + stroke('M0 -8V10', INK, 4.4), -24) }
  },
  tophat: ({ wear }: Character) => ({
    front: put(
      -20,
      -56,
      piece(curve('-32,2 0,-7 32,2 0,10'), tones(wear.top).dark) +
        piece(
          curve('-18,0! -21,-32! 0,-35 21,-32! 18,0! 0,4'),
          fade(tones(wear.top).light, wear.top),
          fill('M-24 -11Q0 -5 24 -11V8H-24Z', wear.bow ?? wear.trim),
        ) +
        put(-12, -6, flower(9, '#FFD75A', '#FFFFFF', 8)),
      -16,
    ),
  }),
  horn: () => ({
    front:
      put(
        6,
        -54,
        piece(
          curve('-9,0! 0,-38! 9,0! 0,3'),
          fade('#FFF8DC', '#FFC93C'),
          stroke('M-8 -6L7 -11M-6 -16L5 -21', '#EE8A17', 2),
          { w: 2.6 },
        ),
        8,
      ) +
      put(-12, -53, flower(9, '#8FD8FF')) +
      put(22, -50, flower(8, '#FFB8E0')) +
      put(-27, -47, flower(7, '#FFFFFF')),
  }),
  bow: ({ wear }: Character) => ({ front: put(-14, -60, bow(26, wear.top, 2.8), -12) }),
  // One scallop, 52 to 72 above the pivot -2, -2, is turned around it seven times. At 42 degrees
  // its top lands at about 46, -55.5, from 72 sin 42 - 2 and -2 - 72 cos 42. The band follows to
  // hide the lower ends.
  frill: ({ wear }: Character) => ({
    front:
      [-62, -42, -21, 0, 21, 42, 60]
        .map((turn) =>
          put(
            -2,
            -2,
            piece(curve('-10,-52! -11,-66 0,-72 11,-66 10,-52!'), fade('#FFFFFF', '#EFE4FF'), '', { w: 2.4 }),
            turn,
          ),
        )
        .join('') +
      stroke(BAND, INK, 8) +
      stroke(BAND, wear.top, 4.4) +
      put(-48, -24, bow(11, wear.bow ?? wear.trim), -50),
  }),
  tiara: () => ({
    front:
      piece(
        curve('-34,-46! -30,-66! -19,-57! -8,-80! 4,-61! 17,-70! 20,-54! -6,-55'),
        fade('#FFF0A8', '#FFB52E'),
        stroke('M-32 -50Q-8 -60 19 -57', '#FFF8DC', 2),
        { w: 2.8 },
      ) +
      put(-8, -66, heart(5.5, '#F9669D', 1.8)) +
      pearl(-30, -67, 3.2) +
      pearl(-8, -81, 3.6) +
      pearl(17, -71, 3.2),
  }),
  // The ears go into `under` so that the fringe can cover their lower ends; the bow must stay in
  // `front`.
  ears: (f: Character) => {
    const c = f.hair.color,
      ear = (x: number, y: number, turn: number, s: number) =>
        put(
          x,
          y,
          piece(
            curve('-17,14! -15,-10 -4,-30! 12,-14 18,10!'),
            fade(tones(c).light, f.hair.tip ?? c),
            fill(curve('-9,12! -8,-6 -3,-19! 7,-8 11,10!'), '#FF9DBE'),
            { w: 3 },
          ),
          turn,
          s,
        )
    return { under: ear(-34, -52, -24, 1) + ear(30, -56, 20, 0.9), front: put(-36, -34, bow(11, '#F9669D'), -28) }
  },
}
export type Hat = keyof typeof hats

/**
 * Each lens is two half arcs, because an SVG arc that ends where it starts draws nothing. The left
 * one runs from -26 to 8 and back, which puts its middle at -9, 12.
 */
const FRAMES =
  'M-26 12A17 17 0 1 1 8 12A17 17 0 1 1 -26 12M8 10Q12 7 15.5 10M15.5 12A14 16.5 0 1 1 43.5 12A14 16.5 0 1 1 15.5 12M-26 9L-42 5'
export const glasses = (color: string) =>
  stroke('M-19 6L-13 0M-19 12L-8 1M22 5L27 0', '#fff', 2.2, 0.55) +
  stroke(FRAMES, INK, 4.6) +
  stroke(FRAMES, color, 2.2)
export const tie = (color: string) =>
  piece(curve('-8,-6 6,-7 8,5 -6,7'), fade(mix(color, '#FFFFFF', 0.4), color), '', { w: 2.4 })

/** A wing with its root at 0, 0 that spreads to the left: two lobes with veins and sparks. */
export function wing(color: string): string {
  const edge = mix(color, '#8A63B8', 0.62),
    light = mix(color, '#FFFFFF', 0.55)
  const up = curve('2,2! -18,-34 -52,-64 -84,-66 -90,-44 -74,-14 -38,4'),
    low = curve('2,0! -30,6 -58,20 -62,44 -44,56 -22,40 -6,18')
  const veins = (d: string) => stroke(d, '#fff', 2, 0.85)
  // The opacity sits on the group, so the lower lobe does not show through the upper one where
  // they overlap. Both fades run from light at the root's corner to full colour at the opposite
  // one. The sparks stay outside at full strength.
  return (
    `<g opacity=".93">${piece(low, fade(light, color, 1, 0, 0, 1), veins('M-4 8Q-28 18 -48 40M-4 8Q-20 24 -32 44'), { w: 2.6, ink: edge })}${piece(up, fade(light, color, 1, 1, 0, 0), fill(curve('-60,-60 -84,-64 -86,-44 -72,-20 -66,-42'), mix(color, '#FFC4F0', 0.5), 0.55) + veins('M-2 0Q-30 -30 -72 -54M-4 0Q-40 -18 -74 -32M-6 1Q-36 -6 -58 -8'), { w: 2.6, ink: edge })}</g>` +
    dot(-70, -46, 3.4, '#fff') +
    dot(-56, -52, 2, '#fff') +
    dot(-48, 38, 2.6, '#fff')
  )
}
/**
 * The root is at 0, 0 and the tail runs left to -136. The tip's fill is larger than the tail and
 * relies on the clip in `piece`: of its outline just the jagged right side shows. It follows the
 * shadow, so the tip stays unshaded.
 */
export const catTail = (h: Hair) =>
  piece(
    curve('0,-6! -24,-9 -52,-18 -84,-25 -112,-20 -136,-3! -118,13 -94,22 -64,20 -32,11 0,6!'),
    h.color,
    fill('M0 3Q-50 14 -112 6L-118 30H0Z', tones(h.color).dark, 0.5) +
      fill(
        'M-160 -40H-110L-102 -19L-112 -10L-99 -2L-111 6L-101 16L-110 40H-160Z',
        h.tip ?? mix(h.color, '#FFFFFF', 0.75),
      ) +
      stroke('M-74 -15Q-56 -12 -38 -6M-66 -4Q-48 -2 -32 2', tones(h.color).glow, 2.2, 0.7),
  )
