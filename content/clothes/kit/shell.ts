import {
  add3,
  arm,
  bends,
  calmEdge,
  cut,
  lerp3,
  map,
  melt,
  mix,
  offset,
  polygonise,
  ringArms,
  roundWhenBent,
  score,
  SHOULDER,
  simplify,
  skinSurface,
  smooth,
  softShoulder,
  toArm,
  torso,
  unit,
  unwrap,
  weightsAt,
} from '../../doll'
import type { Cut, Field, Point, Surface, Triangle, Vec3, Weights } from '../../doll'
import type { Area } from './Cloth'
import { dim, rgb } from './color'
import type { Color } from './color'
import { SLEEVE_CREASES, trunkCreases } from './creases'
import type { Crease } from './creases'

const TURN = Math.PI * 2
/** 0 in front, positive to her left. */
export const angleOf = ([x, , z]: Vec3) => Math.atan2(x, z)

/** How a picture lies on a shell. */
export interface Wrap {
  uv: (point: Point) => [number, number]
  area: Area
  /** A line of points is added here, where a mirrored picture has its middle. */
  middle?: Cut
  /** Runs once round a limb. */
  round?: boolean
}

const area = (wide: number, long: number, creases?: Crease[]): Area => ({ wide: () => wide, long, creases })

/** Metres from the trunk towards an arm. There a picture goes on outwards and sinks a little: it would be smeared. */
const towardsArm = (at: Vec3, girth: number) =>
  -0.55 * melt(armhole(at) - 0.03 - 0.15 * (girth - 0.5), 0, 0.015) * smooth(1.11, 1.17, at[1])

/**
 * Mirrored: u is 0 in front and 1 behind. No seam, and whole hearts on the middle line. Straps that reach higher have
 * the colour of the picture's upper edge.
 */
export const aroundTrunk = (low: number, high: number, girth = 0.5): Wrap => ({
  uv: ({ at }) => {
    const beyond = towardsArm(at, girth)
    const across = Math.abs(angleOf(at)) / Math.PI + 3 * beyond * mix(-1, 1, smooth(-0.06, 0.06, at[2]))
    return [across, (at[1] - 0.6 * beyond - low) / (high - low)]
  },
  area: area(girth / 2, high - low, trunkCreases(low, high)),
  middle: (at) => at[0],
})
/**
 * As far as `wide` metres from the middle the picture lies flat on her front and back, and a panel painted there is as
 * straight on her. Round her chest it would bulge, and behind her dots would be slivers.
 */
export const flatInMiddle = ({ uv, ...rest }: Wrap, wide: number): Wrap => ({
  ...rest,
  uv: (point) => {
    const [across, down] = uv(point)
    const [x, , z] = point.at
    const whole = rest.area.wide(0)
    if (Math.abs(x) < wide) return [z > 0 ? Math.abs(x) / whole : 1 - Math.abs(x) / whole, down]
    const end = Math.asin(Math.min(1, wide / Math.hypot(x, z))) / Math.PI
    return [mix(wide / whole, 1 - wide / whole, (across - end) / (1 - 2 * end)), down]
  },
})
/** Mirrored: u is 0 outside and 1 inside; from and to are metres down the arm. */
export const aroundArm = (from: number, to: number, girth = 0.18): Wrap => ({
  uv: ({ at }) => {
    const [out, down, forward] = toArm(at)
    return [Math.abs(Math.atan2(forward, out)) / Math.PI, 1 - (down - from) / (to - from)]
  },
  area: area(girth / 2, to - from, SLEEVE_CREASES),
  middle: (at) => at[2] - SHOULDER[2],
})
/** Once round each leg, mirrored from one to the other: u is 0 inside, .25 in front, .5 outside. */
export const aroundLeg = (low: number, high: number, girth = 0.26): Wrap => ({
  uv: ({ at }) => [(Math.atan2(Math.abs(at[0]) - 0.052, at[2]) / TURN + 1.25) % 1, (at[1] - low) / (high - low)],
  area: area(girth, high - low),
  round: true,
})

/** Positive on the trunk's side of the armhole. */
export const armhole: Cut = (at) => arm(...at) - torso(...at)

/** Metres over her skin where a sleeve leaves a blouse, and her bare skin. */
export const SEAM = { sewn: 0.0058, bare: 0.0024 }

/** Where sleeves are sewn on: the armhole, but over the shoulder a little further out. Positive on the trunk's side. */
export const sleeveSeam: Cut = (at) => -melt(-armhole(at), 0.01 + toArm(at)[1], 0.04)

/** How far cloth lies over her skin at each place. */
export const gapOf = (gap: ShellOptions['gap'] = 0.0035) => (typeof gap === 'function' ? gap : () => gap)

/** Cloth that sleeves are sewn to: at their seam it lies as high as they do. */
export const sewnTo =
  (gap: ShellOptions['gap']) =>
  (at: Vec3, normal: Vec3): number => {
    const own = gapOf(gap)(at, normal)
    const line = sleeveSeam(at)
    return mix(own, SEAM.sewn - 0.0011, smooth(0.026, 0.006, line)) - 0.0055 * smooth(0.0028, -0.005, line)
  }

/**
 * Shade of cloth round the armhole. It leans outwards, as it does whichever way she swings her arm; the hollow under it most:
 * facing down, it would lie in deep shade when she lifts her arm, and the sleeve would seem stuck on.
 */
export function aroundSeam(at: Vec3, normal: Vec3): Vec3 {
  const [x, y, z] = softShoulder(at, normal)
  const near = smooth(0.05, 0.012, Math.abs(armhole(at))) * smooth(1.12, 1.18, at[1])
  if (!near) return [x, y, z]
  const side = Math.sign(at[0])
  // What goes with her arm turns with it, and is seen from below then.
  const down = Math.min(0, y) * mix(1, 0.35, smooth(0.045, -0.015, armhole(at)))
  const out = Math.max(x * side - down, LEANS * smooth(1.29, 1.26, at[1]))
  return unit(lerp3([x, y, z], unit([side * out, y - down, z]), near))
}
const LEANS = 0.28

/**
 * A soft shade along the seam of white sleeves: in full light they and the trunk would be one blank patch. Where a smooth
 * one runs on over the shoulder without a seam, that would be a smudge: there the shade ends in her armpit.
 */
export const shadedSeam = (surface: Surface, smoothAbove = false): Surface =>
  map(surface, ({ at, color = [1, 1, 1] }) => ({
    color: dim(
      color,
      0.6 * smooth(0.03, 0.002, Math.abs(sleeveSeam(at))) * (smoothAbove ? smooth(1.27, 1.2, at[1]) : 1),
    ),
  }))

/** It goes on a little way under them. */
export const underSleeve: Cut = (at) => sleeveSeam(at) + 0.005

/** The opening for the neck, metres outside a ring; a little wider or lower in front. Her back stays covered. */
export const roundNeck =
  (wide = 0.0345, low = 0): Cut =>
  (at) => {
    const ring = Math.hypot(at[0], at[2] + 0.012) - wide - Math.max(0, at[2]) * low
    return Math.max(ring, 1.2 + (0.06 + 10 * at[0] ** 2) * smooth(-0.02, -0.045, at[2]) - at[1])
  }

/** The same below a hood: behind, the cloth ends within its roll, or it would lie over the lining. */
export const hoodedNeck = (wide = 0.045): Cut => {
  const [front, back] = [roundNeck(wide, 0.1), roundNeck(wide + 0.02)]
  return (at) => mix(back(at), front(at), smooth(-0.04, -0.005, at[2]))
}

/** A narrow round one: at the throat a mere ring would end in a point. */
export const crewNeck =
  (wide = 0.037): Cut =>
  (at) => {
    const [x, y, z] = at
    const edge = z > 0 ? 1.272 + 40 * x * x : 1.287 + 15 * x * x
    return Math.max(roundNeck(wide)(at), edge + (0.037 - wide) * 1.6 - y)
  }

/** The upper edge of a strapless bodice with two soft points. It rises a little to the armpits: higher, its corner stands off. */
export const heartNeck =
  (y = 1.188, rise = 0.022, back = 1.18): Cut =>
  ([x, h, z]) => {
    const front = y + rise * Math.exp(-(((Math.abs(x) - 0.04) / 0.026) ** 2))
    const ahead = smooth(-0.03, 0.01, z)
    // Behind in one long bow, or her back would have two corners there.
    return mix(back, front, ahead) + 0.012 * smooth(mix(0.005, 0.042, ahead), 0.076, Math.abs(x)) - h
  }

export const above =
  (y: number): Cut =>
  (at) =>
    at[1] - y
export const below =
  (y: number): Cut =>
  (at) =>
    y - at[1]

/** Between two heights. */
export const stripe = (low: number, high: number): Cut[] => [above(low), below(high)]

/** The part of several cuts that all keep. */
export const within =
  (...cuts: Cut[]): Cut =>
  (at) =>
    Math.min(...cuts.map((one) => one(at)))

export interface Loose {
  /** Fields are turned into triangles once for each name. */
  name: string
  field: Field
  low: Vec3
  high: Vec3
  cell?: Vec3
  /** What carries it, if it does not move as the skin below it. */
  weigh?: (at: Vec3) => Weights
  /** Softens its shading where cloth is too small for its folds. */
  shade?: (at: Vec3, normal: Vec3) => Vec3
  /** Where every point stays, or cloth that she stretches had corners. */
  whole?: (at: Vec3) => boolean
  /** Its sleeves go on in even rings from here, metres down the arm. */
  rings?: number
}

const made = new Map<string, Surface>()
function looseSurface({ name, field, low, high, cell = [0.011, 0.0125, 0.011], weigh = weightsAt }: Loose): Surface {
  let surface = made.get(name)
  if (!surface) made.set(name, (surface = polygonise(field, low, high, cell, weigh)))
  return surface
}

export interface ShellOptions {
  /** Metres from the seam line; the cloth lies where all are positive. */
  keep: Cut[]
  /** Metres between skin and cloth. */
  gap?: number | ((at: Vec3, normal: Vec3) => number)
  wrap?: Wrap
  /** Cloth wider than the body; else it is cut from her skin. */
  loose?: Loose
  /** How often the cut edge is smoothed. */
  calm?: number
  /** Of the triangles that stay. */
  share?: number
  /** Where every point stays, besides those that her skin keeps. */
  whole?: (at: Vec3) => boolean
}

/** Cloth that follows the body: a piece of its surface, moved outwards. */
export function shell({ keep, gap = 0.0035, wrap, loose, calm = 2, share = 0.4, ...more }: ShellOptions): Surface {
  let surface = loose ? looseSurface(loose) : skinSurface()
  for (const line of keep) surface = cut(surface, line)
  surface = calmEdge(surface, calm)
  if (wrap?.middle) surface = score(surface, wrap.middle)
  // At the seam all points stay and go exactly with the skin, or sleeves would come off in rags when she lifts her arms.
  const sewn = keep.includes(underSleeve)
  const atSeam = (at: Vec3) => sewn && Math.abs(sleeveSeam(at)) < 0.014
  if (sewn) surface = map(surface, ({ at, weights }) => ({ weights: atSeam(at) ? weightsAt(at) : weights }))
  const whole = loose ? loose.whole : (at: Vec3) => bends(at) || atSeam(at) || !!more.whole?.(at)
  const left = sewn ? share * 0.88 : share
  surface = simplify(offset(surface, loose && gap === 0.0035 ? 0 : gap), left, whole)
  if (loose?.rings) {
    const to = Math.max(...surface.points.map(({ at }) => (Math.abs(at[0]) > 0.15 ? toArm(at)[1] : 0)))
    surface = ringArms(surface, loose.field, { from: loose.rings, to, apart: 0.024, thick: 0.037, weigh: loose.weigh })
  }
  // Sleeves begin in the same shade.
  if (sewn) surface = map(surface, ({ at, normal }) => ({ normal: aroundSeam(at, normal) }))
  surface = roundWhenBent(surface, loose?.weigh)
  const shade = loose?.shade
  if (shade) surface = map(surface, ({ at, normal }) => ({ normal: shade(at, normal) }))
  return wrap ? wrapped(surface, wrap) : surface
}

/** A picture laid round a surface. */
export function wrapped(surface: Surface, wrap: Wrap): Surface {
  const laid = map(surface, (point) => ({ uv: wrap.uv(point) }))
  return wrap.round ? unwrap(laid) : laid
}

/** Looser towards the waist, like a tucked blouse; only above a belt, whose upper edge would stand off on it. */
export const blousy =
  (least = 0.0045, more = 0.009, waist = 1.01): ((at: Vec3) => number) =>
  ([, y]) =>
    least + more * smooth(1.15, waist + 0.055, y) * smooth(waist + 0.012, waist + 0.042, y)

/** All in one colour. */
export const tinted = (surface: Surface, color: Color): Surface => map(surface, () => ({ color: rgb(color) }))

/** Colours what lies on the positive side of all lines, with sharp edges. */
export function inlay(surface: Surface, lines: Cut[], color: Color): Surface {
  const { points, triangles } = lines.reduce(score, surface)
  const tint = rgb(color)
  const out = points.slice()
  const doubled = new Map<number, number>()
  const inside = (triangle: Triangle) => {
    const middle = [0, 1, 2].map((k) => triangle.reduce((sum, i) => sum + points[i]!.at[k]!, 0) / 3) as Vec3
    return lines.every((line) => line(middle) > 0)
  }
  return {
    points: out,
    triangles: triangles.map((triangle) => {
      if (!inside(triangle)) return triangle
      return triangle.map((i) => {
        if (!doubled.has(i)) doubled.set(i, out.push({ ...points[i]!, color: tint }) - 1)
        return doubled.get(i)!
      }) as Triangle
    }),
  }
}

export const moved = (surface: Surface, by: Vec3): Surface => map(surface, ({ at }) => ({ at: add3(at, by) }))

const onShoulder = ([x, y]: Vec3) => smooth(0.056, 0.066, Math.abs(x)) * smooth(1.235, 1.25, y)

/** On her breast before an armpit: a lifted arm draws her skin there through a neckline that lies close on it. */
export const besideArm = ([x, y, z]: Vec3): number =>
  smooth(0.036, 0.05, Math.abs(x)) * smooth(0, 0.015, z) * smooth(1.25, 1.235, y)

/** Skin that a piece of clothing hides. */
export const under = {
  bodice: (neck: Cut, low = 1) => within((at) => neck(at) + 0.008 * besideArm(at), armhole, above(low)),
  /** A blouse or jacket, whose sleeves go on. Skin round the armhole would come through where the two move apart. */
  blouse: (neck: Cut, low = 1, downArms = 0.056) =>
    within(
      // When she bends her back, one looks some way into its neckline; less behind, where her shoulder blades would come through,
      // and on her shoulders, where a speck of her did.
      (at) => neck(at) - mix(0.005, 0.014, smooth(-0.045, -0.02, at[2]) * (1 - onShoulder(at))) + 0.012 * besideArm(at),
      (at) => Math.max(armhole(at) + 0.012, Math.min(Math.abs(at[0]) - 0.08, downArms - toArm(at)[1])),
      above(low),
    ),
  skirt: (top: number, low: number) => within(below(top), above(low), notArms),
  /** Not near its end: one looks into it. */
  sleeve: (to: number) =>
    within(
      (at) => to - 0.045 - toArm(at)[1],
      (at) => Math.abs(at[0]) - 0.098,
      above(0.85),
    ),
}
const notArms: Cut = (at) => 0.2 - Math.abs(at[0])
