// prettier-ignore
import {
  above, alpha, aroundArm, aroundLeg, aroundTrunk, below, belt, bow, button, charm, Cloth, coat, deeper, fabric, hood, lump, moved,
  neckRing, onBody, pair, paler, piping, ribbonOn, roundNeck, shell, shifted, shoe, SOLID, spot, swingingCape, trousers, under, within,
} from '../../clothes/kit'
import type { CoatOptions, Garment, ShoeOptions } from '../../clothes/kit'
import type { Palette } from '../../themes'
import { join, lerp3, map, smooth, toArm, unit } from '..'
import type { Cut, Field, Point, Surface, Vec3, Weights } from '..'
import type { Suit } from './cast'

/** What the princes wear: each a jacket, trousers and shoes of his own. They are sewn on the doll, and broadened later. */

interface Pattern {
  jacket: CoatOptions
  /**
   * Positive where cloth is kept, negative where it is cut away.
   */
  hem: Cut
  /** Paints the jacket, which is mirrored from the front and reaches from 1.31 m down to 0.7 m. */
  paint(cloth: Cloth): void
  /**
   * `low` is the height in metres at which the trousers end. Below 0.2 they also get a turn-up.
   */
  legs: [color: string, low: number]
  shoes: ShoeOptions
  /**
   * `on` is the field of the loose coat, so trims sit on the cloth and not on the skin. `jacket`
   * is the cut surface, for a belt that has to go round it.
   */
  trims(on: Field, jacket: Surface): Surface[]
  cape?: string
}

const buttons = (on: Field, heights: number[], angle: number, color: string) =>
  heights.map((y) => button(onBody(y, angle, 0.002, on), { size: 0.0075, color }))

/**
 * Ribbon and piping come from one ring, so a change of its height moves both.
 */
function collar(color: string, edge: string): Surface[] {
  const ring = neckRing(1.313, 0.007)
  return [ribbonOn(ring, 0.013, { color, high: 0.004 }), piping(shifted(ring, -0.012, 0.002), 0.002, edge)]
}

function epaulette(side: number, color: string, metal: string): Surface[] {
  const bone = `Bip001_${side > 0 ? 'L' : 'R'}_`
  // The shares add up to 1, and both layers use them, so the coloured top cannot drift off its
  // metal base when the arm moves.
  const weights = { [`${bone}Clavicle`]: 0.3, [`${bone}Shoulder`]: 0.7 }
  const on = (lift: number) => spot([side * 0.112, 1.297 + lift, -0.006], [side * 0.3, 1, 0], weights)
  return [
    lump(on(0), { size: [0.036, 0.032, 0.008], color: metal, edge: 0.7 }),
    lump(on(0.005), { size: [0.025, 0.022, 0.008], color, edge: 0.8 }),
  ]
}

const PATTERNS: Record<Suit['cut'], (palette: Palette) => Pattern> = {
  /** Braid across the chest, tails behind, a cape and riding boots. */
  parade: ({ accent, pale, deep, metal }) => ({
    jacket: { wide: -0.004, arms: -0.005, waist: 0.012, wrinkles: 0.4 },
    // In front the second term is 0 and the jacket ends at 0.88 m. Behind, from 3 cm beside the
    // middle, it is 0.16 and the tails reach 0.72 m. Right in the middle it is 0 again, which
    // leaves the slit between them.
    hem: ([x, y, z]) => y - 0.88 + 0.16 * smooth(0.02, -0.05, z) * smooth(0.004, 0.03, Math.abs(x)),
    paint(cloth) {
      cloth.shape('-.1 .08, .24 .13, .13 .5, -.1 .5', deep, { edge: metal })
      for (const [y, wide] of [
        [0.19, 0.2],
        [0.27, 0.18],
        [0.35, 0.16],
        [0.43, 0.13],
      ] as const)
        // prettier-ignore
        cloth.shape(`0 ${y}, ${wide} ${y}`, metal, { edge: metal, thick: 0.006 })
      // Runs down the middle and then along the front hem. Heights count from the top over 0.61 m,
      // so .69 to .72 is 0.889 m to 0.871 m, on both sides of the cut at 0.88 m.
      cloth.shape('0 .5, .01 .5, .05 .69, .45 .69, .45 .72, 0 .72', metal)
    },
    legs: [pale, 0.377],
    shoes: { top: 'boot', high: 0.38, gap: 0.0115, flare: 0.005, color: deep, rim: metal, rimSize: 0.0035 },
    trims: (on, jacket) => [
      belt(1.005, [jacket], { color: accent, edge: metal, wide: 0.013 }),
      ...collar(accent, metal),
      ...[1, -1].flatMap((side) => epaulette(side, accent, metal)),
      bow(onBody(1.268, 0, 0.014, on), { size: 0.022, tails: 1.5, color: '#ffffff' }),
    ],
    cape: accent,
  }),
  /** A forester: shirt sleeves, a checked waistcoat, a neckerchief. */
  waistcoat: ({ second, accent, deep, metal }) => ({
    jacket: { wide: -0.007, arms: 0.001, waist: 0.008, wrinkles: 1.2 },
    hem: above(0.885),
    // The check goes on first and the shirt is painted over it. Its opening closes at .33, about
    // 1.109 m, just above the top button at 1.09 m; move one and the other has to follow.
    paint(cloth) {
      cloth
        .gingham(deep, 0.016, 0.2)
        .shape('-.1 -.05, .46 -.05, .42 0, .28 .05, .145 .14, 0 .33, -.1 .33', second, { edge: deep })
      cloth.shape('.12 .47, .27 .46', deep, { edge: metal })
    },
    legs: ['#4c4468', 0.085],
    shoes: { top: 'ankle', gap: 0.0075, color: '#8a5430', rim: '#c8955c' },
    trims: (on) => [
      ...collar(second, second),
      ...buttons(on, [0.97, 1.01, 1.05, 1.09], 0, metal),
      bow(onBody(1.27, 0, 0.012, on), { size: 0.024, tails: 2.6, fat: 0.6, spread: 0.25, color: accent }),
    ],
  }),
  /** Long and open, with dark lapels over a white waistcoat. */
  frockCoat: (palette) => ({
    jacket: { wide: -0.002, arms: -0.004, waist: 0.012, wrinkles: 0.5 },
    // `min` demands both conditions, `max` accepts one of three. Cloth stays above 0.715 m if it
    // is also above 0.93 m, behind the middle, or outside the front opening. That opening is 2.5
    // cm to each side at 0.93 m and widens downwards: 8.5 cm at 0.73 m.
    hem: ([x, y, z]) => Math.min(y - 0.715, Math.max(y - 0.93, -z, Math.abs(x) - 0.025 - (0.93 - y) * 0.3)),
    paint(cloth) {
      const { second, deep, metal } = palette
      cloth.shape('0 0, .3 0, .31 .12, .28 .26, .21 .39, .14 .5, .15 .64, .33 1, 0 1', deep, { edge: metal })
      // Painted over the dark shape, of which the uncovered strip is left as lapel. It ends at
      // .63, about 0.926 m, close to where the coat begins to open.
      cloth.shape('0 0, .16 0, .13 .2, .07 .46, .09 .63, 0 .63', second)
    },
    legs: [palette.deep, 0.075],
    shoes: { top: 'ankle', gap: 0.006, color: '#f4f6ff', rim: null },
    trims: (on) => [
      ...collar(palette.second, palette.metal),
      ...buttons(on, [0.97, 1.02, 1.07, 1.12], 0, palette.accent),
      bow(onBody(1.272, 0, 0.012, on), { size: 0.03, tails: 0, color: palette.accent }),
      charm(onBody(1.19, 0.95, 0.004, on), 'star', palette, 1.3),
    ],
  }),
  /** A college jacket with a hood, jeans and trainers. */
  hoodie: (palette) => ({
    jacket: { wide: 0.003, arms: 0.002, wrinkles: 1 },
    hem: above(0.885),
    paint(cloth) {
      const { second, deep, accent } = palette
      // The band reaches down to about 0.871 m, past the hem at 0.885 m, so no strip of the ground
      // colour shows below it.
      cloth.band(0.63, 0.72, deep).line(0.66, 0.005, accent)
      cloth.shape('.2 .45, .27 .56', second, { edge: second, thick: 0.008 })
    },
    legs: ['#4a6ab0', 0.085],
    shoes: {
      top: 'ankle',
      gap: 0.0075,
      color: palette.main,
      sole: '#ffffff',
      heel: 'flat',
      thick: 0.008,
      rim: '#ffffff',
    },
    trims: (on) => [
      moved(hood({ color: palette.second, lining: palette.accent, size: 0.9 }), [0, 0.02, 0]),
      ...buttons(on, [0.96, 1.03, 1.1, 1.17, 1.23], 0, palette.second),
      button(onBody(1.18, 0.65, 0.002, on), { size: 0.024, shape: 'star', dome: 0.15, color: palette.accent }),
    ],
  }),
}

/** Trousers bend at the knee in a long curve, not in a corner as skin does. */
const softKnee =
  (weigh: (at: Vec3) => Weights) =>
  (at: Vec3): Weights => {
    // A copy, as the entries are changed below and `weigh` may hand out an object that is used
    // elsewhere.
    const weights = { ...weigh(at) }
    const calf = smooth(0.57, 0.35, at[1])
    for (const side of ['L', 'R']) {
      const [upper, knee, lower] = ['Thigh', 'Knee', 'Calf'].map((bone) => `Bip001_${side}_${bone}`) as [
        string,
        string,
        string,
      ]
      // What the three bones held together is shared out between thigh and calf, so the sum of all
      // weights stays the same. Halfway, at 0.46 m, a point with 0.2, 0.6 and 0.1 gets 0.45 and
      // 0.45, and none for the knee.
      const leg = [upper, knee, lower].reduce((sum, bone) => sum + (weights[bone] ?? 0), 0)
      delete weights[knee]
      Object.assign(weights, { [upper]: leg * (1 - calf), [lower]: leg * calf })
    }
    return weights
  }

/**
 * Between the legs the front takes light as a flat cloth does, or its folds would draw what they hide. Below it the legs
 * part in a narrow wedge, not in a slot between two boards.
 */
function parted({ at: [x, y, z], normal }: Point): Partial<Point> {
  // The three factors limit this to the inner front: full within 7 cm of the middle and above 0.75
  // m, nothing at the back.
  const flat = smooth(0.11, 0.07, Math.abs(x)) * smooth(0.7, 0.75, y) * smooth(-0.01, 0.015, z)
  // Up where it ends the wedge runs out to a point.
  const closing = 0.0075 * smooth(0.36, 0.735, y) + 0.008 * smooth(0.6, 0.735, y)
  const inwards = closing * smooth(0.045, 0.012, Math.abs(x)) * smooth(0.78, 0.74, y)
  // Points move towards the middle but stop 0.8 mm before it, so the legs cannot pass through each
  // other. At 0.74 m a point 1 cm out would move by 15.5 mm and is held at 0.8 mm. One that is
  // nearer already stays where it is.
  const side = Math.sign(x) * Math.max(Math.abs(x) - inwards, Math.min(Math.abs(x), 0.0008))
  return { at: [side, y, z], normal: unit(lerp3(normal, [x * 4, 0, 1], flat)) }
}

function trouserLegs([color, low]: Pattern['legs']): Garment['parts'][0] {
  const wrap = aroundLeg(low, 1)
  const cloth = new Cloth(wrap.area, { px: 400 }).ground(deeper(color, 0.12), color, color)
  const [dark, pale] = [deeper(color, 0.35), paler(color, 0.4)]
  // Across: inside 0, in front a quarter, outside a half.
  cloth.shaded([
    [0, dark, 0.75],
    [0.13, dark, 0.3],
    [0.2, dark, 0],
    [0.3, pale, 0.3],
    [0.37, pale, 0],
    [0.5, dark, 0.5],
    [0.6, dark, 0.1],
    [0.9, dark, 0.3],
    [1, dark, 0.75],
  ])
  // Height in metres to a share of the picture, 0 at the waist and 1 at the lower end. Thus the
  // pocket stitches keep their height on trousers of any length: 0.93 m is 0.077 for `low` 0.085
  // and 0.112 for 0.377.
  const down = (y: number) => (1 - y) / (1 - low)
  // Turned up, where no boot holds them.
  if (low < 0.2) cloth.band(0.962, 1, alpha(pale, 0.35)).line(0.962, 0.004, dark)
  cloth.stitches(`.33 ${down(0.93)}, .42 ${down(0.83)}`, pale, 0.003)
  cloth.stripes(1, alpha(dark, 0.8), 0.02, 0.49)
  const cut = trousers('relaxed', 0.15)
  const loose = { ...cut, name: `${cut.name}, soft knees`, weigh: softKnee(cut.weigh!) }
  const surface = shell({ loose, keep: [below(1), above(low)], wrap, share: 0.42 })
  return [map(surface, parted), fabric(cloth, color)]
}

export function sewSuit({ cut, sleeve, cuff }: Suit, palette: Palette): Garment {
  const { main, deep, metal } = palette
  const pattern = PATTERNS[cut](palette)
  const loose = coat(pattern.jacket)
  const hole: Cut = (at) => loose.hole(...at)
  const neck = roundNeck(0.043)

  const wrap = aroundTrunk(0.7, 1.31, 0.6)
  // The jacket stands off from 0.99 m downwards, up to 11 mm at 0.88 m, to leave room for the
  // trousers beneath.
  const jacket = shell({ loose, keep: [neck, pattern.hem, hole], wrap, gap: ([, y]) => 0.011 * smooth(0.99, 0.88, y) })
  // As bright as the sleeves where they meet.
  const front = new Cloth(wrap.area, { round: false, px: 1000 }).ground(main, main, deeper(main, 0.2))
  // Paints into `front` itself, which is used again below. The folds come first, so the pattern
  // lies on top of them.
  pattern.paint(front.folds(3, deep, 0.14, 0.3))

  const armWrap = aroundArm(-0.04, 0.4, 0.2)
  // The same hole with its sign turned: what the trunk loses, the arms keep, and both meet along
  // one line.
  const arms = shell({ loose, keep: [(at) => -hole(at), (at) => 0.396 - toArm(at)[1]], wrap: armWrap })
  const sleeves = new Cloth(armWrap.area, { round: false }).ground(sleeve).band(0.86, 1, cuff).line(0.86, 0.005, metal)

  // The dark sole is a default; a pattern that names its own replaces it.
  const shoes = pair(shoe({ sole: '#2a2233', ...pattern.shoes }).surface)
  const suit: Garment = {
    parts: [
      [jacket, fabric(front, main)],
      [arms, fabric(sleeves, sleeve)],
      trouserLegs(pattern.legs),
      [join(shoes, ...pattern.trims(loose.field, jacket)), SOLID],
    ],
    covers: [within(neck, above(0.93), (at) => 0.2 - Math.abs(at[0])), under.sleeve(0.385), below(0.99)],
  }
  if (!pattern.cape) return suit
  const { surface, chains } = swingingCape('prince', { long: 0.72, wide: 0.2, away: 0.12, folds: 6 })
  // As long as the cape itself, so the metal line at 0.97 falls about 2 cm above its lower edge.
  const lining = new Cloth({ wide: () => 0.3, long: 0.72 })
    .ground(pattern.cape, deeper(pattern.cape))
    .line(0.97, 0.012, metal)
  return { ...suit, parts: [...suit.parts, [surface, fabric(lining, pattern.cape)]], chains }
}
