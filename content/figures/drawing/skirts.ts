/*
 * Draws the skirt and its belt in place as one SVG string. `skirt` looks up the cut by name and
 * hands it two families of tones, the main colour and the under colour, which falls back to the
 * trim. Most cuts build an outline from `hem` and `bell`, then pass `folds` and `shading` to
 * `piece`, which clips them to it. Layers are painted from the lowest to the highest, and the belt
 * follows last to cover the waist edge at -138.
 */
import type { Character } from '../Character'
import {
  bow,
  curve,
  dots,
  fade,
  fill,
  flower,
  heart,
  piece,
  put,
  star,
  stroke,
  tones,
  type Dot,
  type Tones,
} from './pen'

/** Skirts hang from the waist at y -138; feet stand at y 0. */

/** A lower edge of scallops or points, from left to right; `drop` is how far each hangs. */
function hem(count: number, width: number, y: number, drop: number): Dot[] {
  // Corners are evenly spaced and sag by up to 6 in the middle. For `hem(7, 42, -98, 9)` the first
  // two are -42, -98 and about -30, -95.4, and the smooth point between them hangs at -36, -87.7.
  // `count` must be at least 1, since 0 would give NaN. `bell` reverses the row because its
  // outline reaches the hem from the right.
  const corner = (i: number): Dot => [-width + (2 * width * i) / count, y + Math.sin((i / count) * Math.PI) * 6, 1]
  return Array.from({ length: count }, (_, i): Dot[] => {
    const from = corner(i)
    const to = corner(i + 1)
    return [from, [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2 + drop]]
  })
    .flat()
    .concat([corner(count)])
}

/** The outline of a wide skirt down to its hem. */
const bell = (width: number, y: number, edge: Dot[]) =>
  curve([
    ...dots('-15.5,-138! 15.5,-138!'),
    [width * 0.62, -122],
    [width * 0.9, y - 14],
    ...edge.toReversed(),
    [-width * 0.9, y - 14],
    [-width * 0.62, -122],
  ])

/** Lines that spread from the waist to the hem. */
const folds = (count: number, [topWidth, top]: Dot, [lowWidth, low]: Dot, color: string, opacity: number) =>
  Array.from({ length: count }, (_, i) => {
    // Runs between -1 and 1 without touching either, so no fold falls on the skirt's edge: three
    // folds give -0.5, 0 and 0.5. The factor 0.42, less than a half, pulls the middle of each line
    // slightly inwards.
    const side = ((i + 1) / (count + 1)) * 2 - 1
    const middle = `${side * (topWidth + lowWidth) * 0.42} ${(top + low) / 2}`
    return stroke(`M${side * topWidth} ${top}Q${middle} ${side * lowWidth} ${low}`, color, 1.9, opacity)
  }).join('')

/** Shadow down the left side and a strip of light at the right. */
const shading = (t: Tones, width: number, y: number) =>
  fill(
    curve(`${-width * 1.3},-130 ${-width * 0.34},-132 ${-width * 0.42},${y + 20} ${-width * 1.4},${y + 20}`),
    t.dark,
    0.55,
  ) + fill(curve(`4,-132 10,-132 ${width * 0.42},${y + 14} ${width * 0.2},${y + 14}`), t.glow, 0.4)

type Cut = (f: Character, main: Tones, under: Tones) => string

/** Pointed petals; the middle ones lie on top. */
function petals(count: number, width: number, y: number, length: number, top: string, bottom: string): string {
  // Five petals give -1, -0.5, 0, 0.5 and 1. `count` must be at least 2, as 1 would divide zero by
  // zero.
  const sides = Array.from({ length: count }, (_, i) => (i / (count - 1)) * 2 - 1)
  return sides
    .sort((a, b) => Math.abs(b) - Math.abs(a))
    .map((side) => {
      const x = side * width
      const bulge = y - length * 0.25
      // Tips rise towards the sides: with y -74 the outermost end at -76, while those at 0.2 reach
      // -69.6. `length` does not move the tip, it only sets how high the widest part sits.
      const outline =
        `${x * 0.3 - 5},-138! ${x * 0.3 + 5},-138! ${x * 0.8 + 13},${bulge} ` +
        `${x * 1.08},${y + 6 - Math.abs(side) * 8}! ${x * 0.8 - 13},${bulge}`
      const vein = stroke(`M${x * 0.35} -128Q${x * 0.7} ${y - 24} ${x * 0.98} ${y - 8}`, tones(bottom).deep, 1.6, 0.4)
      const shade = side < -0.2 ? fill('M-80 -140H80V0H-80Z', tones(bottom).dark, 0.3) : ''
      return piece(curve(outline), fade(top, bottom), vein + shade, { w: 2.6 })
    })
    .join('')
}

const cuts = {
  petal: (_, main, under) =>
    petals(6, 42, -74, 50, main.base, under.base) + petals(5, 35, -96, 34, main.light, main.base),

  // The under layer is painted first and hangs lower, so its hem shows below the upper one. The
  // sequins are part of the upper shading, so its outline trims them.
  tutu: ({ wear }, main, under) => {
    const sequins = wear.dots
      ? dots('-24,-104 -8,-112 10,-102 26,-106 -2,-96 18,-118').map(([x, y]) => put(x, y, star(4, wear.dots, 0)))
      : []
    const low = folds(8, [14, -128], [50, -78], under.deep, 0.45) + shading(under, 50, -84)
    const high = folds(6, [14, -132], [40, -92], main.deep, 0.4) + shading(main, 42, -98) + sequins.join('')
    return (
      piece(bell(50, -84, hem(9, 50, -84, 9)), fade(under.light, under.base), low) +
      piece(bell(42, -98, hem(7, 42, -98, 9)), fade(main.light, main.base), high)
    )
  },

  // Six folds divide the width just as the seven scallops do, so each line ends near a corner of
  // the hem. Changing one count means changing the other.
  pleat: ({ wear }, main) =>
    piece(
      bell(43, -82, hem(7, 43, -82, 3)),
      fade(main.light, main.base),
      shading(main, 43, -82) +
        folds(6, [14, -134], [41, -78], main.deep, 0.75) +
        (wear.plaid ? stroke('M-46 -94Q0 -84 46 -94M-40 -110Q0 -100 40 -110', wear.plaid, 2, 0.85) : '') +
        stroke('M-46 -87Q0 -77 46 -87', '#fff', 3),
    ),

  gown: ({ wear }, main, under) => {
    const blossoms = dots('-40,-44 -20,-38 2,-44 24,-38 44,-44').map(([x, y]) =>
      put(x, y, flower(6, '#FFFFFF', '#FFD75A', 5, 0)),
    )
    const low =
      folds(8, [14, -128], [56, -18], under.deep, 0.4) +
      shading(under, 58, -22) +
      stroke('M-64 -34Q0 -22 64 -34', '#FFC24A', 3) +
      blossoms.join('')
    const high = folds(6, [14, -130], [46, -68], main.deep, 0.45) + shading(main, 48, -74)
    // The bows come after both layers, outside their clips, because they stick out over the upper
    // hem.
    return (
      piece(bell(58, -22, hem(9, 58, -22, 8)), fade(under.light, under.base), low) +
      piece(bell(48, -74, hem(5, 48, -74, 15)), fade(main.light, main.base), high) +
      dots('-29,-71 9,-68 35,-72')
        .map(([x, y]) => put(x, y, bow(7, wear.trim, 1.8)))
        .join('')
    )
  },

  hoodie: ({ wear }, main) =>
    piece(
      bell(35, -92, hem(1, 35, -92, 4)),
      fade(main.light, main.base),
      shading(main, 35, -92) +
        stroke('M-40 -97Q0 -86 40 -97', wear.trim, 6) +
        piece(curve('-12,-122! 18,-122! 22,-104! -15,-104!'), main.light, '', { w: 2 }),
    ),

  long: ({ wear }, main) =>
    piece(
      curve('-16,-138! 16,-138! 25,-116 28,-84 33,-46! 2,-40 -32,-46! -27,-84 -25,-116'),
      fade(main.light, main.base),
      shading(main, 32, -46) +
        folds(3, [13, -130], [26, -44], main.deep, 0.45) +
        stroke('M-36 -53Q0 -45 36 -53', wear.trim, 3),
    ),
} satisfies Record<string, Cut>
export type SkirtCut = keyof typeof cuts

const buckles = {
  bow: (color: string) => bow(11, color),
  heart: (color: string) => heart(6, color),
  star: (color: string) => star(7.5, color),
  flower: (color: string) => flower(8.5, color),
  none: () => '',
}

/**
 * A hoodie gets no belt, so its own upper edge stays visible. `buckle` is a colour and also the
 * switch: without it `knot` has no effect, and with it a missing `knot` means a bow.
 */
function belt({ wear }: Character): string {
  if (wear.cut === 'hoodie') return ''
  const band = 'M-16.5 -142Q0 -137 16.5 -142L17 -134Q0 -129 -17 -134Z'
  const buckle = wear.buckle ? put(4, -137, buckles[wear.knot ?? 'bow'](wear.buckle)) : ''
  return piece(band, wear.belt ?? wear.trim, '', { w: 2.4 }) + buckle
}

export function skirt(f: Character): string {
  const draw: Cut = cuts[f.wear.cut]
  return draw(f, tones(f.wear.skirt), tones(f.wear.under ?? f.wear.trim)) + belt(f)
}
