/*
 * Composes SVG markup, as strings, into two tables: small shapes for particles and larger figures.
 * Little helpers nest in one another: light makes a white fill of varying opacity, disc paints a
 * circle with it, around repeats a drawing in a circle, and soft lays a drawing over its own blur.
 * All of it is put together while the module loads, so constants such as GLOW and snowflake must
 * stand before the tables that use them. The names allowed elsewhere are derived from the keys of
 * the tables, so adding an entry also widens its type.
 */
import { handPicture } from '../figures/objects/hand'
import { bow, curve, flower, heart, ring as points, star, stroke } from '../figures/drawing/pen'
import { heartPetal } from '../ui/draw/magicCircle'
import { blur, gradient, group, place, radial } from '../ui/draw/svg'

/**
 * The shapes that particles are made of, each drawn round 0, 0 within 50 to every side. White ones take the particle's
 * colour; the coloured ones show on bright screens, where light alone would not be seen.
 */

const light = (stops: [number, number][]) => radial(stops.map(([at, alpha]) => [at, '#fff', alpha] as const))
/**
 * With no cx or cy, SVG puts the circle's centre at 0, 0, where the shapes need it. The fill goes
 * into the attribute as it is, so it may be a plain colour or what radial returns.
 */
const disc = (r: number, fill: string) => `<circle r="${r}" fill="${fill}"/>`
/**
 * The stroke lies half inside and half outside the radius: ring(40, 12) covers 34 to 46, so r plus
 * half the width must stay within 50. The last argument is pasted in as further attributes, such
 * as the opacity of the faint outer band in the ring shape. The points helper from the pen has the
 * same name, which is why it is imported under another.
 */
const ring = (r: number, width: number, color = '#fff', more = '') =>
  `<circle r="${r}" fill="none" stroke="${color}" stroke-width="${width}" ${more}/>`
/**
 * Copy i is turned about 0, 0 by i * 360 / count degrees, so nine copies stand 40 degrees apart.
 * What draw returns should therefore point away from the centre, usually upwards. It receives i,
 * so that copies may differ, as the rays and the runes do.
 */
const around = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => group(`transform="rotate(${(i * 360) / count})"`, draw(i))).join('')

/**
 * The opacity falls quickly at first, to 0.62 at a fifth of the radius and 0.2 at half, then fades
 * slowly to 0 at the edge, so that no rim shows. The spark, dot and flare reuse it scaled or
 * dimmed, and change along with it.
 */
const GLOW = disc(
  48,
  light([
    [0, 1],
    [0.2, 0.62],
    [0.5, 0.2],
    [0.8, 0.04],
    [1, 0],
  ]),
)
/**
 * A four-pointed star as path data, without the path element, so that each caller picks its own
 * fill. The tips lie at distance r above, right, below and left; the smaller the waist, the
 * thinner the arms. At 0.5 the curves would become straight lines and the star a diamond.
 */
const fourPoints = (r: number, waist = 0.1) => {
  // Distance of the control points from both axes: the star at the corners of the selection has r
  // 50 and waist 0.16, which gives 8.
  const w = r * waist
  // Four quadratic curves run clockwise from the top tip. Each control point lies in the quarter
  // between its two tips, so its signs must match that quarter, or the side would bulge across the
  // star.
  return `M0 ${-r}Q${w} ${-w} ${r} 0Q${w} ${w} 0 ${r}Q${-w} ${w} ${-r} 0Q${-w} ${-w} 0 ${-r}Z`
}
/** White inside, coloured at the rim: seen before every background. */
const spark = (color: string) =>
  disc(
    40,
    radial([
      [0, color, 0.75],
      [0.35, color, 0.3],
      [1, color, 0],
    ]),
  ) + `<path d="${fourPoints(46, 0.16)}" fill="${color}"/><path d="${fourPoints(33, 0.12)}" fill="#fff"/>`

/**
 * open squeezes the wings sideways and leaves their height alone: 1 shows them spread, 0.45 half
 * folded. SHAPES keeps both as separate cells.
 */
const butterfly = (open: number) => {
  // The right-hand wings only, hinged at x = 0. The order is the paint order: the mauve base
  // first, the smaller white areas on it, the veins last.
  const wing =
    '<path d="M0 2C6-30 34-44 42-30S30 4 0 4ZM0 4C20 4 34 14 30 28S6 30 0 6Z" fill="#c3b2d6"/>' +
    '<path d="M5-3C11-24 30-34 36-28S26-2 6-1ZM6 8C18 8 28 16 25 24S9 25 5 10Z" fill="#fff"/>' +
    '<path d="M5-2 26-20M6 8 18 20" stroke="#d9cce6" stroke-width="3" fill="none"/>'
  // The negative scale mirrors the same wings to the left, so the two sides match. The body and
  // feelers come last to cover the seam in the middle, and stand outside the scaled groups so that
  // they keep their thickness when the wings fold.
  return (
    group(`opacity=".9" transform="scale(${open} 1)"`, wing) +
    group(`opacity=".9" transform="scale(${-open} 1)"`, wing) +
    '<path d="M-3-9Q0-14 3-9L2 24Q0 28-2 24ZM-1-10-9-24M1-10 9-24" fill="#7d6a99" stroke="#7d6a99" stroke-width="2"/>'
  )
}

/**
 * One arm with two pairs of twigs, turned six times in steps of 60 degrees. It ends at 44 and its
 * round cap adds half the stroke, 2.5, so the flake reaches 46.5 and stays inside the cell.
 */
const snowflake = around(
  6,
  () =>
    '<path d="M0 0V-44M0-30L-10-40M0-30L10-40M0-17L-8-25M0-17L8-25" stroke="#fff" stroke-width="5" fill="none" stroke-linecap="round"/>',
)

/**
 * True gives two heads joined by a slanting beam, false one head with a curved flag. Both are
 * white, so effect_159 can tint them from CONFETTI.
 */
const note = (double: boolean) =>
  double
    ? '<path d="M-22 26V-30L28-38V18" fill="none" stroke="#fff" stroke-width="7"/><path d="M-22-30L28-38V-24L-22-16Z" fill="#fff"/><ellipse cx="-31" cy="27" rx="13" ry="10" fill="#fff"/><ellipse cx="19" cy="19" rx="13" ry="10" fill="#fff"/>'
    : '<path d="M4 26V-40C10-24 26-24 24-4" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round"/><ellipse cx="-6" cy="28" rx="14" ry="11" fill="#fff"/>'

/** Cells of the common sheet, row by row. */
export const SHAPES = {
  glow: GLOW,
  spark: `<path d="${fourPoints(47, 0.09)}" fill="#fff"/>${group('opacity=".8" transform="scale(.45)"', GLOW)}`,
  dot:
    disc(
      30,
      light([
        [0, 1],
        [0.6, 1],
        [0.8, 0.45],
        [1, 0],
      ]),
    ) + group('opacity=".35"', GLOW),
  ring: ring(40, 5) + ring(40, 12, '#fff', 'opacity=".28"'),
  wave: disc(
    48,
    light([
      [0, 0],
      [0.5, 0.04],
      [0.78, 0.35],
      [0.9, 1],
      [0.95, 0.7],
      [1, 0],
    ]),
  ),
  // Shown seven times as large: sharp edges would have steps.
  rays: group(
    `filter="${blur(1.3)}"`,
    around(9, (i) => {
      // Half the width at the outer end: 9 for even rays, 5 for odd ones. With nine rays i ends at
      // 8, so the last ray and the first, which are neighbours, are both broad.
      const wide = i % 2 ? 5 : 9
      // The stops are the same for broad and narrow rays; only the shape differs.
      const fade = gradient([
        [0, '#fff', 0],
        [0.5, '#fff', 0.4],
        [1, '#fff', 0.95],
      ])
      // A triangle with its tip in the centre, which around then turns into place. The outer
      // corners of a broad ray lie at 9, 49, about 49.8 from the centre, so it stays just within
      // 50 at every turn.
      return `<path d="M0 0L${-wide} -49H${wide}Z" fill="${fade}"/>`
    }),
  ),
  beam: `<ellipse rx="27" ry="49" fill="${light([
    [0, 0.95],
    [0.35, 0.6],
    [0.7, 0.18],
    [1, 0],
  ])}"/>`,
  puff: group(
    `filter="${blur(4)}"`,
    '<circle cx="-14" cy="6" r="19" fill="#fff"/><circle cx="13" cy="9" r="17" fill="#fff"/><circle cy="-8" r="21" fill="#fff"/>',
  ),

  goldSpark: spark('#FFB01F'),
  roseSpark: spark('#FF5FA2'),
  skySpark: spark('#3FA8FF'),
  violetSpark: spark('#9A5CF5'),
  heart: heart(40, '#FF5C99', 0),
  goldStar: star(44, '#FFC02E', 3),
  blossom: flower(42, '#FF9FC6', '#FFD75A', 5, 0),
  daisy: flower(42, '#FFFFFF', '#FFC93C', 8, 0),

  petal: `<path d="M0 44C-30 24-30-18 0-44 30-18 30 24 0 44Z" fill="${gradient([
    [0, '#FFF0F6'],
    [1, '#FF9CC4'],
  ])}"/><path d="M0 36Q-5 0 0-30" stroke="#FF86B5" stroke-width="3" fill="none" opacity=".6"/>`,
  leaf: `<path d="M0 44C-26 20-22-20 0-46 22-20 26 20 0 44Z" fill="${gradient([
    [0, '#C9F7C4'],
    [1, '#45BE8C'],
  ])}"/><path d="M0 40V-34" stroke="#2F9F7C" stroke-width="3" opacity=".6"/>`,
  bubble:
    disc(
      44,
      radial([
        [0, '#fff', 0.02],
        [0.72, '#E9F6FF', 0.16],
        [0.92, '#C5E9FF', 0.75],
        [1, '#FFFFFF', 0.9],
      ]),
    ) +
    '<path d="M-28-16Q-22-30-8-32" stroke="#fff" stroke-width="8" stroke-linecap="round" fill="none"/><circle cx="20" cy="24" r="4" fill="#fff"/>',
  drop: `<path d="M0-46C10-18 28-4 28 16A28 28 0 0 1-28 16C-28-4-10-18 0-46Z" fill="${gradient([
    [0, '#E6F9FF'],
    [1, '#58B9F5'],
  ])}"/><path d="M-15 16Q-15 30-2 33" stroke="#fff" stroke-width="6" stroke-linecap="round" fill="none"/>`,
  paper:
    '<rect x="-22" y="-34" width="44" height="68" rx="5" fill="#fff"/><rect x="-22" y="-34" width="44" height="30" rx="5" fill="#000" opacity=".07"/>',
  streamer:
    '<path d="M-14 44C10 34-22 18 6 8S-18-16 10-24-8-40 6-46" stroke="#fff" stroke-width="11" fill="none" stroke-linecap="round"/>',
  notes: note(true),
  note: note(false),

  snow: snowflake,
  softSnow: disc(
    38,
    light([
      [0, 0.95],
      [0.45, 0.7],
      [1, 0],
    ]),
  ),
  butterfly: butterfly(1),
  butterflyHalf: butterfly(0.45),
  bow: bow(36, '#FF5C99', 2.5),
  plainHeart:
    '<path d="M0 40C-68-4-36-50 0-18 36-50 68-4 0 40Z" fill="#fff"/>' +
    '<path d="M-26-16Q-18-28-8-22" stroke="#fff" stroke-width="6" fill="none"/>',
  plainStar: `<path d="${curve(points(5, 44, 24).map(([x, y], i) => [x, y, i % 2] as const))}" fill="#fff"/>`,
  feather:
    '<path d="M-18 42C-34 0-6-40 26-44 30-10 8 22-12 34Z" fill="#fff"/>' + stroke('M-22 46Q-8 4 18-32', '#D9CDF5', 3),

  /** Ribbons are as wide as the cell, so that they join. */
  ribbon: `<rect x="-50" y="-46" width="100" height="92" fill="${gradient([
    [0, '#fff', 0],
    [0.5, '#fff', 1],
    [1, '#fff', 0],
  ])}"/>`,
  rainbow: `<rect x="-50" y="-44" width="100" height="88" fill="${gradient([
    [0, '#FF7FB0', 0],
    [0.15, '#FF7FB0', 0.95],
    [0.35, '#FFC46B', 1],
    [0.5, '#FFF7B0', 1],
    [0.65, '#8FEBC4', 1],
    [0.85, '#8FA8FF', 0.95],
    [1, '#8FA8FF', 0],
  ])}"/>`,
  shard: '<path d="M0-46L16-8 6 44-14 10Z" fill="#fff"/><path d="M0-46L16-8 0 2Z" fill="#fff" opacity=".6"/>',
  crown:
    '<path d="M-40 26L-44-22-20 0 0-34 20 0 44-22 40 26Z" fill="#FFC93C"/><path d="M-38 16H38V30H-38Z" fill="#F79A2B"/><circle cy="-34" r="7" fill="#FF5C99"/><circle cx="-44" cy="-22" r="6" fill="#FF5C99"/><circle cx="44" cy="-22" r="6" fill="#FF5C99"/>',
  gem: `<path d="M-26-30H26L44-8 0 42-44-8Z" fill="${gradient([
    [0, '#E3FBFF'],
    [1, '#5FB2FF'],
  ])}"/><path d="M-44-8H44M-14-8L0 42 14-8 0-30Z" stroke="#fff" stroke-width="3" fill="none"/>`,
  coin: `${disc(42, '#F79A2B')}${disc(36, '#FFD75A')}<path d="${fourPoints(24, 0.3)}" fill="#FFF6C9"/>`,
  flare: group('transform="scale(1 .16)"', GLOW) + group('transform="scale(.5)"', GLOW),
} satisfies Record<string, string>

/**
 * The union of the literal keys. It stays that narrow because SHAPES is checked with satisfies;
 * annotated as Record<string, string>, it would widen to string and any name would pass.
 */
export type Shape = keyof typeof SHAPES

/**
 * Three small signs in turn: a ring of five dots, a star and a heart. The remainder picks one, so
 * i must not be negative. The twelve places of magicCircle get four of each; innerCircle starts at
 * i + 1, so its first sign is the star.
 */
const rune = (i: number) =>
  [
    around(5, () => '<circle cy="-3.700" r="2.300" fill="#fff"/>'),
    `<path d="M0-6L1.7-1.900 6-1.900 2.500 1 3.800 5.500 0 2.800-3.800 5.500-2.500 1-6-1.900-1.700-1.900Z" fill="#fff"/>`,
    '<path d="M0 5.500C-9-1-5-7 0-2.500 5-7 9-1 0 5.500Z" fill="#fff"/>',
  ][i % 3]

/**
 * The second argument to heartPetal shrinks as the count grows, 6.7 / 8 = 0.8375 for the eight
 * petals of both circles, so that count and petal shape change together. The petals are outlines
 * without fill, and what lies beneath shows through.
 */
const hearts = (count: number, radius: number, width: number) =>
  around(
    count,
    () => `<path d="${heartPetal(radius, 6.7 / count)}" stroke="#fff" stroke-width="${width}" fill="none"/>`,
  )

/**
 * The drawing appears twice: blurred and at 0.7 opacity below, sharp on top, which gives thin
 * lines a halo. In selection just the frame passes through here; the corner stars are added
 * afterwards and stay crisp.
 */
const soft = (body: string) => group(`filter="${blur(1.5)}" opacity=".7"`, body) + body

/** Large drawings on a sheet of their own: two in a row. */
export const FIGURES = {
  magicCircle: soft(
    ring(47, 1) +
      ring(44.5, 0.5) +
      ring(34, 0.6) +
      hearts(8, 33, 0.7) +
      place(0, 0, rune(0), 0.9) +
      around(12, (i) => place(0, -39.3, rune(i), 0.55)),
  ),
  innerCircle: soft(
    ring(46, 1.2) + ring(30, 0.8) + hearts(8, 29, 0.9) + around(8, (i) => place(0, -38, rune(i + 1), 0.8)),
  ),
  /** Round the card of a doll. */
  selection:
    soft('<rect x="-30" y="-46.5" width="60" height="93" rx="8" fill="none" stroke="#fff" stroke-width="2.2"/>') +
    [
      [-30, -46.5],
      [30, -46.5],
      [30, 46.5],
      [-30, 46.5],
    ]
      .map(
        ([x, y]) =>
          `<path transform="translate(${x * 0.93} ${y * 0.95}) scale(.14)" d="${fourPoints(50, 0.16)}" fill="#fff"/>`,
      )
      .join(''),
  hand: place(-38, -44, handPicture(), 0.62),
} satisfies Record<string, string>

/**
 * Kept apart from Shape because these drawings live on another sheet: ON_SCREEN passes hand and
 * selection to show, and the particle shapes to emit.
 */
export type Figure = keyof typeof FIGURES
