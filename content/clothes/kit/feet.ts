import type { Mesh } from 'three'
import {
  add3,
  borders,
  both,
  clamp,
  cone,
  cut,
  curve,
  flip,
  gradient,
  grid,
  join,
  leg,
  map,
  melt,
  mix,
  mixWeights,
  offset,
  polygonise,
  roundOff,
  simplify,
  smooth,
  softShading,
  turnEdges,
  unit,
  weightsAt,
} from '../../doll'
import type { Cover, Cut, Field, Point, Surface, Vec3, Weights } from '../../doll'
import { dim, rgb } from './color'
import type { Color } from './color'
import { edges, pieceOf, piping, reachOut, ribbonOn, seam, shifted, strip } from './edge'
import type { Seam } from './edge'
import { laidOn, outermost } from './laid'
import { aroundLeg, below, inlay, shell, wrapped } from './shell'
import type { Spot } from './spot'
import { bow, spot } from './spot'

const TURN = Math.PI * 2

/** What shoes are made on: her leg with an evenly rounded tip, without knuckles and toes. */
const last: Field = (x, y, z) => {
  const foot = leg(x, y, z)
  if (y > 0.1) return foot
  return melt(foot, cone([Math.abs(x), y, z], [0.0525, 0.0205, 0.03], [0.0535, 0.0175, 0.0765], 0.0205, 0.0165), 0.012)
}

/** Boots go straight down to the heel: drawn in over it as her foot is, they had a corner there. */
const bootLast: Field = (x, y, z) => {
  const foot = last(x, y, z)
  if (y > 0.17) return foot
  return melt(foot, cone([Math.abs(x), y, z], [0.0485, 0.125, -0.0205], [0.0485, 0.036, -0.027], 0.0115, 0.019), 0.014)
}

const feet = new Map<Field, Surface>()
function footSurface(on: Field): Surface {
  let surface = feet.get(on)
  if (!surface) {
    surface = polygonise(on, [0.0078, -0.012, -0.078], [0.092, 0.46, 0.112], [0.0062, 0.0078, 0.0062], weightsAt)
    // Leather has no ankle bones.
    if (on === bootLast) surface = softShading(surface, 4, ([, y, z]) => smooth(0.06, 0.03, z) * smooth(0.16, 0.13, y))
    feet.set(on, surface)
  }
  return surface
}

/** A sole bends with her toes in a curve, longer than that of her foot: it had a corner under the ball. */
const soleWeights = (z: number, from = 0.032, to = 0.074): Weights =>
  mixWeights({ Bip001_L_Foot: 1 }, { Bip001_L_Toe: 1 }, smooth(from, to, z))

/** Outline of the sole from above: centre line, half-widths inside and outside, from heel to toe. */
const SOLE = curve([
  [-0.0535, 0.048, 0.0005, 0.0005],
  [-0.05, 0.048, 0.0115, 0.0115],
  [-0.035, 0.048, 0.02, 0.0195],
  [-0.005, 0.049, 0.017, 0.019],
  [0.035, 0.0515, 0.0205, 0.0255],
  [0.06, 0.053, 0.021, 0.024],
  [0.085, 0.0535, 0.0165, 0.0165],
  [0.097, 0.053, 0.0088, 0.0088],
  [0.1005, 0.053, 0.0004, 0.0004],
])
/** The foot stands on its heel: the height of its underside. */
const REST = curve([
  [-0.054, 0.0185],
  [-0.02, 0.0165],
  [0.02, 0.0085],
  [0.05, 0.0035],
  [0.1, 0.0035],
])

/**
 * Toes and soles, which every shoe hides: left up to its edge, they would come through where it bends with them. So far up
 * that no triangle stays that begins under her foot, or its tip would be a light speck on the sole.
 */
export const inShoe: Cover = (at) => Math.min(0.1 - at[1], Math.max(REST(at[2])[1]! + 0.016 - at[1], at[2] - 0.0435))

/** Under cloth that reaches the floor, shoes and stockings are only seen below this height. */
const ANKLE = 0.21

/** Whether it hides her legs down to the ankles. */
export const reachesFloor = (covers: Cover[] = []): boolean =>
  [0.3, 0.5, 0.7].every((y) => covers.some((cover) => cover([0.05, y, 0]) > 0.01))

/** Under trousers that are gathered round her ankles, below this one: so far up that a lifted boot does not end below its cuff. */
const CUFF = 0.113

/**
 * What stands above the ankles comes last: the game leaves it out under a long gown, or knees in stockings pierce it, and
 * under long trousers, whose narrow cuffs the shafts of boots pierce.
 */
export function shaftsLast(mesh: Mesh): void {
  const { index, attributes } = mesh.geometry
  const [low, middle, high]: [number[], number[], number[]] = [[], [], []]
  for (let i = 0; i < index!.count; i += 3) {
    const corners = [0, 1, 2].map((k) => index!.getX(i + k))
    const top = Math.max(...corners.map((corner) => attributes.position!.getY(corner)))
    const part = top < CUFF ? low : top < ANKLE ? middle : high
    part.push(...corners)
  }
  if (!middle.length && !high.length) return
  mesh.geometry.setIndex([...low, ...middle, ...high])
  mesh.userData.cuffStart = low.length
  if (high.length) mesh.userData.shaftStart = low.length + middle.length
}

/** Upper edges as [place from heel to toe, height]. */
export const TOPLINES = {
  pump: [[-0.06, 0.044], [-0.02, 0.034], [0.02, 0.024], [0.045, 0.03], [0.056, 0.09]],
  // Its front edge lies behind the joint of her toes: on it, it would sink into her foot whenever they bend.
  slipper: [[-0.06, 0.046], [-0.03, 0.036], [-0.006, 0.022], [0.027, 0.021], [0.039, 0.034], [0.049, 0.09]],
  maryJane: [[-0.06, 0.05], [-0.03, 0.044], [0, 0.033], [0.03, 0.027], [0.046, 0.034], [0.057, 0.09]],
  loafer: [[-0.06, 0.052], [-0.02, 0.044], [0.01, 0.044], [0.03, 0.056], [0.042, 0.09]],
  ankle: [[-0.06, 0.104], [-0.02, 0.1], [0.012, 0.098], [0.03, 0.075], [0.05, 0.06], [0.06, 0.1]],
  boot: [[-0.06, 1], [0.1, 1]],
} satisfies Record<string, [number, number][]> // prettier-ignore

export interface ShoeOptions {
  top?: keyof typeof TOPLINES
  /** Height of the shaft of a boot. */
  high?: number
  gap?: number
  /** The gap at the upper edge of a low shoe: worn on bare feet, it may lie closer there. */
  edgeGap?: number
  /** More room towards the top of a shaft. */
  flare?: number
  color?: Color
  /** Pieces of another colour, later ones over earlier ones. */
  panels?: [where: Cut | Cut[], color: Color][]
  sole?: Color
  /** The upper side of the sole: beside a lifted bare foot one sees it. */
  lining?: Color
  /** The underside: a white one would be grey in its shade. */
  tread?: Color
  /** Without one, the sole follows her foot, as that of a ballet shoe does. */
  heel?: 'block' | 'flat' | 'none'
  thick?: number
  /** How far the sole stands out. */
  grow?: number
  rim?: Color | null
  rimSize?: number
  /** Sandals: only the toes are covered, up to this place. */
  open?: number
}

export interface Shoe {
  surface: Surface
  /** Its upper edge. */
  edge: Seam
}

/** The left shoe. */
export function shoe(options: ShoeOptions = {}): Shoe {
  const {
    top = 'pump',
    high = 0.1,
    gap = 0.0038,
    edgeGap = gap,
    flare = 0,
    color = '#ffffff',
    panels = [],
    sole = '#f4e2d0',
    lining = sole,
    tread = sole,
  } = options
  const { heel = 'block', thick = 0.005, grow = 0.003, rim = color, rimSize = 0.0016 } = options
  const line = curve(TOPLINES[top])
  // Nowhere does a thick sole swallow its upper edge, or leave only a thread of colour below it.
  const rimAt = (z: number) => Math.max(line(z)[1]!, REST(z)[1]! + 1.6 * thick + 0.003)
  const below = (at: Vec3) => Math.min(rimAt(at[2]), high) - at[1]
  const isLow = top !== 'boot'
  const on = isLow ? last : bootLast
  // A little too high at first: thinned out after the cut, its edge would run in jags.
  let upper = cut(footSurface(on), (at) => below(at) + (isLow ? 0.006 : 0))
  // As a strap over its edge slopes: upright, its corners would look out behind that.
  if (options.open !== undefined) upper = cut(upper, ([, y, z]) => z - options.open! + STRAP_LEAN * (y - 0.026))
  // Without its underside: that came through the sole whenever she bent her toes.
  const above = ([, y, z]: Vec3) => y - REST(z)[1]! - thick
  upper = cut(upper, (at) => above(at) + thick / 2)
  const wide = (at: Vec3) => mix(gap, edgeGap, smooth(0.018, 0.002, below(at))) + flare * smooth(0.1, high, at[1])
  upper = simplify(offset(upper, wide), isLow ? 0.19 : 0.175)
  // One looks along it at its tip and heel: there it would have corners, or let her heel through.
  const form: Field = (x, y, z) => on(x, y, z) - wide([x, y, z])
  upper = roundOff(upper, form, ([, , z]) => z > 0.06 || z < -0.03, 1, isLow ? 0.0013 : 0.0011)
  // Where an edge still ran through the tip of a boot, the tip had a notch.
  if (!isLow) upper = turnEdges(upper, form, ([, , z]) => z > 0.06)
  // In a thick sole, most of what was left below its edge would only dent the toe cap.
  if (thick > 0.008) upper = cut(upper, (at) => above(at) + SUNK)
  // Where it meets the sole it runs along with its outline: left as wide as her foot, it would do so in waves.
  const meeting = Array.from({ length: 97 }, (_, i) => around((i / 96) * TURN, 0.8 * grow - 0.0006))
  upper = map(upper, ({ at, normal, weights }) => {
    const [x, , z] = at
    const up = above(at)
    const y = up < SUNK ? at[1] - up - SUNK : at[1]
    const into = smooth(isLow ? 0.012 : mix(0.012, 0.026, smooth(-0.005, -0.03, z)), 0.002, up)
    const [toX, toZ] = into ? nearest(meeting, x, z) : [x, z]
    // Thick leather bends in a longer bow than her foot: over her toes it was crumpled.
    const bent = isLow ? weights : mixWeights(weights, soleWeights(z, 0.012, 0.088), smooth(0.09, 0.06, at[1]))
    return {
      color: rgb(color),
      at: [mix(x, toX, into), Math.max(y, 0.002), mix(z, toZ, into)],
      // It stands upright there: shaded like the underside of her foot, it would have dark dents above the sole.
      normal: unit([normal[0], mix(normal[1], Math.max(normal[1], -0.05), smooth(0.016, 0.006, up)), normal[2]]),
      weights: mixWeights(bent, soleWeights(z), into),
    }
  })
  if (isLow) upper = cut(upper, below)
  for (const [where, paint] of panels) upper = inlay(upper, [where].flat(), paint)
  const highest = (loop: Point[]) => Math.max(...loop.map(({ at }) => at[1]))
  const edge = seam(borders(upper).sort((a, b) => highest(b) - highest(a))[0]!, 0.01)
  const parts = [upper, soleSurface(sole, lining, tread, heel, thick, grow)]
  // An open shoe's edge runs on below its sole.
  const shown = options.open === undefined ? edge : pieceOf(edge, (at) => at[1] - REST(at[2])[1]! - thick - 0.003)
  // A thin one rides on the edge: beside it, it would come and go like a dashed line.
  const out = rimSize > THICK_RIM ? 0 : Math.max(isLow ? 0.0008 : 0.0013, 0.0025 - rimSize)
  // A low edge is as wide as the sole.
  const toFoot = Math.min(0.0125, edgeGap + (top === 'ankle' || top === 'boot' ? flare : grow) + 0.003)
  if (rim) parts.push(binding(shifted(shown, 0.0003, out), Math.max(rimSize, 0.0019), rim, toFoot))
  return { surface: join(...parts), edge }
}

/** How a strap slopes over her instep. */
const STRAP_LEAN = -0.6

/** Radius from which on the rim of a shoe is a round cord, metres. */
const THICK_RIM = 0.0036

/**
 * The rim of a shoe. A thin one stands upright on the shoe with its lower side: a round cord would come and go there with
 * every triangle below it, like a torn edge. It reaches `inwards` to her foot: beside a stretched one, one would look into
 * the shoe as if its back stood off.
 */
function binding(on: Seam, r: number, color: Color, inwards: number): Surface {
  if (r > THICK_RIM) return join(piping(on, r, color), strip(on, `${0.6 * r} 0, ${-0.6 * r} ${-inwards}`, { color }))
  const [low, out, up] = [`${-r} ${-inwards}`, `${-0.9 * r} ${0.75 * r}`, `${r} ${0.3 * r}`]
  const { points, triangles } = strip(on, `${low}, ${out}, ${up}, ${low}`, { color })
  const leans = [-0.5, 0, 0.5, -0.5]
  const soft = points.map((point, i) => {
    const { normal, side } = on.knots[i % on.knots.length]!
    return { ...point, normal: unit(add3(normal, side, leans[Math.floor(i / on.knots.length)]!)) }
  })
  return { points: soft, triangles }
}

/** Metres by which an upper goes down into its sole. */
const SUNK = 0.001

/** The place on the outline of a sole that stands out by so many metres, from the toe on. */
function around(turn: number, grow: number): [x: number, z: number] {
  const outline = (t: number): [x: number, z: number] => {
    const z = 0.0235 + Math.cos(t) * 0.0765
    const [, centre, inner, outer] = SOLE(z) as [number, number, number, number]
    return [centre + (Math.sin(t) > 0 ? outer : -inner), z]
  }
  // More of its points lie at toe and heel, which are round, and where it bends with her toes.
  const t = turn - 0.07 * Math.sin(2 * turn) - 0.26 * Math.sin(turn) ** 27
  const [[x, z], a, b] = [outline(t), outline(t - 0.1), outline(t + 0.1)]
  const long = Math.hypot(b[0] - a[0], b[1] - a[1])
  return [x - (grow * (b[1] - a[1])) / long, z + (grow * (b[0] - a[0])) / long]
}

/** The place on a line that lies nearest. */
function nearest(line: [number, number][], x: number, z: number): [number, number] {
  let found = line[0]!
  let least = Infinity
  for (let i = 1; i < line.length; i++) {
    const [[ax, az], [bx, bz]] = [line[i - 1]!, line[i]!]
    const [dx, dz] = [bx - ax, bz - az]
    const part = clamp(((x - ax) * dx + (z - az) * dz) / (dx * dx + dz * dz))
    const at: [number, number] = [ax + dx * part, az + dz * part]
    const far = Math.hypot(at[0] - x, at[1] - z)
    if (far < least) [least, found] = [far, at]
  }
  return found
}

function soleSurface(
  color: Color,
  lining: Color,
  tread: Color,
  heel: NonNullable<ShoeOptions['heel']>,
  thick: number,
  grow: number,
): Surface {
  const rest = (z: number) => REST(z)[1]!
  const bottom = (z: number) =>
    heel === 'none'
      ? Math.max(0, rest(z) - thick - 0.0035)
      : heel === 'flat' || z < -0.022
        ? 0
        : Math.max(0, rest(z) - thick * 0.7) * smooth(-0.022, -0.014, z)
  const isThick = thick > 0.008
  // Seen from the side, a thick one comes up from the floor at its tip and heel: with square corners it was a plank.
  const rise = (z: number) => (isThick ? 0.006 * smooth(0.055, 0.106, z) + 0.0035 * smooth(-0.028, -0.058, z) : 0)
  const [tint, inside] = [rgb(color), rgb(lining)]
  // Under a lifted foot it catches all the light of the floor: only deep shade between heel and ball gives it a shape.
  const shade = (z: number) => 1.1 + 0.3 * smooth(-0.022, -0.008, z) * smooth(0.03, 0.012, z)
  const under = (z: number) => dim(rgb(tread), shade(z))
  // Below, a thick one is rounded: with a sharp edge it would be a block under a lifted slipper.
  const bevel = isThick ? 0.0042 : 0.0012
  const surface = grid(
    28,
    5,
    (u, v) => {
      // Its ends meet in the very same point: a hair between them was a crack in every toe.
      const t = (u % 1) * TURN
      const [x, forward] = around(t, grow)
      const z = around(t, 0)[1]
      const row = Math.round(v * 5)
      const share = [0, bevel > 0.002 ? 0.87 : 0.96, 1, 1, 0.97, 0.7][row]!
      const centre = SOLE(z)[1]!
      const wide = x - centre
      // Its underside meets along the middle line, so that it bends with her toes: both halves have the same points there.
      // Its upper side goes in at tip and heel as well: the upper cuts the curve short there, and one saw through below it.
      const inwards = row === 5 ? 0.92 : row === 1 && isThick ? 0.955 : 1
      const along = row ? mix(0.0235, forward, inwards) : mix(0.02, z, 0.97)
      const low = bottom(along) + rise(along)
      const high = rest(row === 5 ? along : forward) + thick
      const y = [low, low, low + bevel, high - 0.0012, high, high][row]!
      const at: Vec3 = [centre + wide * share, y, along]
      // Shaded at her heels towards the other foot: side by side, two thick ones would be one block from behind.
      const beside = isThick ? 1.3 * smooth(0.15, 0.7, -Math.sin(t)) * smooth(-0.015, -0.035, forward) : 0
      return {
        at,
        // The underside of a thick one is far from her toes: bent in so short a curve, it would be folded there.
        weights: isThick && row < 3 ? soleWeights(along, 0.01, 0.09) : soleWeights(along),
        color: row < 2 ? under(along) : row < 4 ? dim(tint, beside) : inside,
      }
    },
    { round: true },
  )
  let upwards = 0
  for (const [a, b, c] of surface.triangles) {
    const [p, q, r] = [surface.points[a]!.at, surface.points[b]!.at, surface.points[c]!.at]
    upwards += p[1] * ((q[2] - p[2]) * (r[0] - p[0]) - (q[0] - p[0]) * (r[2] - p[2]))
  }
  return upwards < 0 ? flip(surface) : surface
}

/**
 * A line over the instep from side to side, for straps and laces; `skew` metres further forward at one end than in the
 * middle, and `over` metres above her foot there.
 */
export function instep(z: number, lean = 0, gap = 0.005, reach = 0.3, skew = 0, over = gap): Seam {
  const points = Array.from({ length: 17 }, (_, i) => {
    const angle = (i / 16 - 0.5) * Math.PI * (1 + reach)
    const { at, normal } = reachOut(
      last,
      [0.05, 0.026, z + skew * Math.sin(angle)],
      [Math.sin(angle), Math.cos(angle), -lean * Math.cos(angle)],
      0.07,
    )
    // Its ends are sewn in above the sole; they reach a thick one before that.
    const up = Math.cos(angle)
    const off = mix(mix(gap, over, smooth(0.2, 0.8, up)), 0, smooth(-0.1, -0.4, up) * smooth(0.2, 0.28, reach))
    return { at: add3(at, normal, off), normal, weights: weightsAt(at) }
  })
  return seam(points, 0.005, { closed: false })
}

/** A strap across the instep, straight to its slope: upright it would stand over her foot like a basket's handle. */
export function strap(
  z: number,
  color: Color,
  { width = 0.0045, gap = 0.0055, lean = STRAP_LEAN, over = 0.0042, thick = 0.005 } = {},
) {
  // It ends where the sole begins: further down, its ends would hang over a thick one.
  const end = Math.acos((REST(z)[1]! + thick - 0.027) / 0.027)
  return strip(
    instep(z, lean, gap, Math.min(0.3, end / (Math.PI / 2) - 1), 0, over),
    `${-width} 0, ${-width * 0.9} .0013, ${width * 0.9} .0013, ${width} 0`,
    { color },
  )
}

/** A strap that lies on a closed shoe and goes into its thick sole: laid round her foot, its ends stood off above that. */
export function strapOver(
  on: Surface,
  z: number,
  color: Color,
  { width = 0.004, lean = 0, thick = 0.016 } = {},
): Surface {
  const end = Math.acos((REST(z)[1]! + thick - 0.0288) / 0.027)
  const upper = cut(on, (at) => at[1] - REST(at[2])[1]! - thick - 0.0003)
  const line = laidOn(instep(z, lean, 0, end / (Math.PI / 2) - 1), [upper], { wide: width, out: 0.0002 })
  // Within the sole they go inwards, or they would come out of its side when it bends.
  const knots = line.knots.map((knot) => {
    const sunk = smooth(0.0006, -0.0008, knot.at[1] - REST(knot.at[2])[1]! - thick)
    return { ...knot, at: add3(knot.at, knot.normal, -0.0035 * sunk) }
  })
  const profile = `${-width} -.0006, ${-width * 0.9} .0012, ${width * 0.9} .0012, ${width} -.0006`
  return strip({ ...line, knots }, profile, { color })
}

/** What lies under a strap, for a panel of its colour: on tiptoe the shoe bends out through one over her toes. */
export function underStrap(z: number, { width = 0.0045, lean = STRAP_LEAN } = {}): Cut[] {
  const beside: Cut = (at) => at[2] - z + lean * (at[1] - 0.026)
  return [(at) => width + beside(at), (at) => width - beside(at)]
}

/** Laces on a shoe, tied in a bow. */
export const laces = (color: Color, on: Surface): Surface[] => {
  // Side by side: crossed, they were a tangle. Their ends go into the shoe: in the air, they would be hooks on it.
  const lines = [0.034, 0.0425, 0.051].map((z) => laidOn(instep(z, 0.1, 0, -0.45), [on], { wide: 0.002, out: 0.0007 }))
  const { at, normal } = lines[0]!.knots[lines[0]!.knots.length >> 1]!
  const knot = spot(add3(at, normal, 0.002), normal, weightsAt(at), [0, 1, -1])
  return [
    ...lines.map((line) => strip(line, '-.002 -.0009, 0 .0018, .002 -.0009', { color })),
    bow(knot, { size: 0.019, color, tails: 0.9 }),
  ]
}

/** Parts of a shoe for its panels: in front of a place, and behind it. */
export const toe =
  (z: number): Cut =>
  (at) =>
    at[2] - z
export const heelCap =
  (z: number): Cut =>
  (at) =>
    z - at[2]

/** On the toe cap of the left foot, `aside` metres from its middle. */
export const onToe = (gap = 0.004, z = 0.06, aside = 0): Spot => {
  const { at, normal } = reachOut(last, [0.052 + aside, 0.014, z], [0, 1, 0], 0.06)
  return spot(add3(at, normal, gap), [normal[0], normal[1], normal[2] + 0.4], weightsAt(at), [0, 1, -1])
}
/**
 * A flat ornament follows the round toe cap: stiff, its edge would hover over it. It is drawn lying on the floor, and
 * comes up straight, or `ahead` as well: so it reaches the steep instep.
 */
export const roundToe = (flat: Surface, gap: number, ahead = 0): Surface =>
  map(flat, ({ at: [x, y, z], normal: facing }) => {
    const { at, normal } = reachOut(last, [x, 0.014 + ahead * (0.045 - z), z], unit([0, 1, ahead]), 0.06)
    const leaning = unit(add3(facing, add3(normal, [0, 1, 0], -1)))
    return { at: add3(at, normal, gap + y), normal: leaning, weights: weightsAt(at) }
  })
/** On the left leg at a height and angle, 0 in front. */
export const onLeg = (y: number, angle = 0, gap = 0.004): Spot => {
  const { at, normal } = reachOut(leg, [0.0505, y, -0.006], [Math.sin(angle), 0, Math.cos(angle)], 0.1)
  return spot(add3(at, normal, gap), normal, weightsAt(at))
}

/**
 * A flat ornament bent round the shaft of the left boot, at a height and angle: stiff and on a place of its own, it hung in
 * the air beside that.
 */
export function roundShaft(boot: Surface, y: number, angle: number, draw: (on: Spot) => Surface): Surface {
  const hit = outermost([boot], 0.09)
  const out = (up: number, turn: number) => {
    const [from, way]: [Vec3, Vec3] = [[0.0505, up, -0.006], [Math.sin(turn), 0, Math.cos(turn)]] // prettier-ignore
    return { from, way, ...(hit(from, way) ?? { far: 0.03, weights: weightsAt(from) }) }
  }
  const { far: round } = out(y, angle)
  return map(draw(spot([0, 0, 0], [0, 0, 1], {})), ({ at: [x, up, high], normal: [nx, ny, nz] }) => {
    const { from, way, far, weights } = out(y + up, angle + x / round)
    const at = add3(from, way, far + high + 0.0006)
    return { at, normal: [nx * way[2] + nz * way[0], ny, nz * way[2] - nx * way[0]], weights }
  })
}

/** A belt round the left boot; wider than its shaft, it would be a hoop, and look out of the cuffs of trousers. */
export const shaftBelt = (boot: Surface, y: number, half: number, color: Color): Surface =>
  ribbonOn(laidOn(wound({ from: y, to: y + 0.0001, turns: 1 }), [boot], { wide: half, out: 0.0007 }), half, { color })

/** Where knee socks end: from here down her calf is stiff, and their edge lies on it however she bends her knee. */
export const KNEE_HIGH = 0.408

export interface SockOptions {
  top?: number
  gap?: number
  /** Slouched down at the top. */
  sag?: number
  /** Where they begin: without feet, in boots that hide them. */
  low?: number
  /** Of its triangles, those that stay. Stripes near the knee need the usual ones. */
  share?: number
}

/** The gathered edge of a short sock. It bends back to her ankle: a straight one would stand off it like cardboard. */
export const sockFrill = (sock: Surface): Surface =>
  join(
    ...edges(sock, 0.0032)
      .slice(0, 2)
      .map((rim) =>
        strip(rim, '.003 .0018, -.003 .0046, -.0085 .0062, -.0125 .0052, -.0145 .0026', {
          color: '#ffffff',
          wave: 0.0017,
          count: 75,
        }),
      ),
  )

export const SOCK = (top = KNEE_HIGH) => aroundLeg(0, top, 0.2)

export const socks = ({ top = KNEE_HIGH, gap = 0.0018, sag = 0, low = -1, share }: SockOptions = {}): Surface => {
  const onThigh = top > KNEE_HIGH && top < 0.7
  const cloth = shell({
    // All shoes cover toes and soles, where a stocking would show through whenever she bends them.
    keep: [
      below(top),
      (at) => 0.2 - Math.abs(at[0]),
      (at) => at[1] - Math.max(low, REST(at[2])[1]! + 0.0088),
      (at) => 0.066 - at[2],
    ],
    // Above her knee its hem stands off a little, or her leg comes through when she bends it; on her calf it lies close.
    // Under the toe caps it lies where her skin was, which it hides: shoes are only a few hairs away there.
    gap: (at) =>
      gap +
      // Slouched or not, its very edge lies on her calf; below her knee a little off, or her skin cuts through when that is bent.
      (sag ? (top < KNEE_HIGH ? -0.001 : 0.0005) * smooth(top - 0.012, top - 0.002, at[1]) : 0) +
      (onThigh ? 0.0026 : 0) * smooth(top - 0.14, top - 0.05, at[1]) -
      // Tights end on her seat, where they lie deeper than the skin that they hide: shorts over them are close there.
      0.0085 * smooth(0.765, 0.82, at[1]) * smooth(0.012, -0.02, at[2]) -
      0.003 * smooth(0.03, 0.048, at[2]) +
      sag *
        (0.4 + Math.max(0, Math.sin(at[1] * 190))) *
        smooth(top - 0.12, top - 0.03, at[1]) *
        smooth(top - 0.002, top - 0.02, at[1]),
    share,
    // Round a bent knee, larger triangles would draw a long stocking's stripes into teeth, and let her skin through.
    // The edge of a slouched one would have corners that stand off her calf.
    whole: ([, y]) => (top > 0.47 && top < 0.7 && y > 0.4) || (sag > 0 && y > top - 0.022),
  })
  return wrapped(onThigh ? closedAbove(cloth, top) : cloth, SOCK(top))
}

/** What stands off her thigh goes in to her skin at its upper edge: one would look down into it, as into a boot. */
function closedAbove(surface: Surface, top: number): Surface {
  const points = surface.points.slice()
  const triangles = surface.triangles.slice()
  const numbers = new Map(points.map((point, i) => [point, i]))
  for (const rim of borders(surface).filter((loop) => loop.every(({ at }) => at[1] > top - 0.006))) {
    const inner = rim.map((point) => {
      const normal = unit(add3(point.normal, [0, 1.5, 0]))
      return points.push({ ...point, at: add3(point.at, point.normal, -0.0056), normal }) - 1
    })
    rim.forEach((point, i) => {
      const next = (i + 1) % rim.length
      const [a, b] = [numbers.get(point)!, numbers.get(rim[next]!)!]
      triangles.push([b, a, inner[i]!], [b, inner[i]!, inner[next]!])
    })
  }
  return { points, triangles }
}

/** A line wound round the left leg or arm, for ribbons and vines. */
export function wound(options: {
  leg?: boolean
  from: number
  to: number
  turns: number
  start?: number
  gap?: number
}): Seam {
  const { from, to, turns, start = 0, gap = 0.002 } = options
  const steps = Math.max(20, Math.round(Math.abs(turns) * 36))
  const points = Array.from({ length: steps + 1 }, (_, i) => {
    const angle = (start + (turns * i) / steps) * TURN
    const y = mix(from, to, i / steps)
    const { at } = reachOut(leg, [0.0505, y, -0.008], [Math.sin(angle), 0, Math.cos(angle)], 0.09)
    const normal = gradient(leg, at)
    // A little higher where her ankle bends, or her stocking comes through.
    const out = gap + 0.0017 * smooth(0.16, 0.12, y) * smooth(0.03, 0.06, y)
    return { at: add3(at, normal, out), normal, weights: weightsAt(at) }
  })
  return seam(points, 0.0095, { closed: false, ease: 1 })
}

/** A thin ring round her bare left ankle: it lies on her skin, or it would be a hoop much wider than her leg. */
export const anklet = (color: Color): Surface =>
  ribbonOn(wound({ from: 0.1, to: 0.1001, turns: 1, start: 0.5, gap: 0.0002 }), 0.0028, { color, high: 0.0012 })

/**
 * Two ribbons tied crosswise up the left leg to a height, `half` their width to each side. They meet in front, or `aside` by a
 * share of a turn. Their edges reach her leg, or one would look through below them along her calf. Laid on the stocking that
 * comes with them they lie close; a gap that is wide enough for any leg looks like cut ends beside her calf.
 */
export const ties = (
  to: number,
  color: Color,
  { turns = 1.25, half = 0.0045, gap = 0.003, aside = 0, on }: TiesOptions = {},
): Surface[] =>
  [1, -1].map((way, i) => {
    const line = wound({ from: 0.016, to, turns: turns * way + aside, start: i ? 0.75 : 0.25, gap: gap + i * 0.0006 })
    return strip(
      on ? laidOn(line, [on], { wide: half, out: 0.0004 + i * 0.0006 }) : line,
      `${-half - 0.0004} -.0022, ${0.0003 - half} .0008, ${half - 0.0003} .0008, ${half + 0.0004} -.0022`,
      { color },
    )
  })

interface TiesOptions {
  turns?: number
  half?: number
  gap?: number
  aside?: number
  on?: Surface
}

export const pair = (...parts: Surface[]) => both(join(...parts))
