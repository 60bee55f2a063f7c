import { add3, body, both, clamp, gradient, map, melt, mix, mixWeights, smooth, weightsAt } from '../../doll'
import type { Cut, Point, Surface, Vec3 } from '../../doll'
import { Cloth } from './Cloth'
import { edges, reachOut, seam } from './edge'
import type { Seam } from './edge'
import {
  armhole,
  aroundTrunk,
  besideArm,
  blousy,
  flatInMiddle,
  gapOf,
  roundNeck,
  sewnTo,
  shell,
  under,
  underSleeve,
} from './shell'
import type { ShellOptions, Wrap } from './shell'
import { sleeve, sleeveCloth } from './sleeve'
import type { SleeveOptions } from './sleeve'

export interface Bodice {
  surface: Surface
  wrap: Wrap
  /** Its upper edge. */
  rim: Seam
  /** A picture for it: its left edge is the middle of the front, its right edge that of the back. */
  cloth: (px?: number) => Cloth
  cover: Cut
}

export interface BodiceOptions {
  /** Height of its lower edge. */
  low?: number
  high?: number
  gap?: ShellOptions['gap']
  /** Goes on under the sleeves. */
  sleeved?: boolean
  /** Under a collar it stays high over her shoulders, and her skin goes on further: one looks in between the two. */
  collared?: boolean
  /** Metres down her arms to which it hides their skin: less under short wide sleeves, into which one looks. */
  downArms?: number
  /** Metres by which its armholes are wider: what is worn over a blouse would be drawn out when she lifts an arm. */
  inset?: number
  /** How much lower it reaches in front. */
  point?: number
  /** Metres from the middle of her front and back on which its picture lies flat: beyond the edge of a painted panel. */
  flat?: number
  /** Of its triangles, those that stay. Upright stripes need more than the usual ones. */
  share?: number
  /** Where every point stays: drawn out by a lifted arm, stripes would have corners. */
  whole?: (at: Vec3) => boolean
}

/** Metres by which a low edge lies closer on the middle of her back: beside her turned back it would hang in the air. */
export const closeBehind = ([, y, z]: Vec3): number => 0.0026 * smooth(1.15, 1.176, y) * smooth(-0.01, -0.035, z)

/**
 * A strapless bodice lies close under her arms: her skin draws back there. Behind them it bulges when she lifts them,
 * most at the edge.
 */
export const snug = ([x, y, z]: Vec3): number =>
  0.0035 -
  0.003 * smooth(0.07, 0.092, Math.abs(x)) * smooth(1.15, 1.195, y) * smooth(-0.012, 0.006, z) +
  0.0014 * smooth(0.066, 0.08, Math.abs(x)) * smooth(1.17, 1.195, y) * smooth(0.004, -0.01, z) -
  closeBehind([x, y, z])

/**
 * Cloth whose neckline lies close on her: standing off, its edge would be a spike to who looks from beside her, and over her
 * shoulders one would look in under it, to where her skin ends in shreds.
 */
const closeAtNeck =
  (neck: Cut, gap: ShellOptions['gap'], collared: boolean) =>
  (at: Vec3, normal: Vec3): number => {
    const own = gapOf(gap)(at, normal)
    const close = Math.min(own, CLOSE) + 0.0025 * besideArm(at)
    return mix(own, close, smooth(0.018, 0.002, neck(at)) * (collared ? smooth(1.262, 1.238, at[1]) : 1))
  }
const CLOSE = 0.0018

/**
 * The same for a strapless one, close on her breast alone: her skin draws back under her arms. From beside her, the trim of
 * its far half would be a row of crumbs in the air. What is worn over a blouse stays over it.
 */
const closeInFront =
  (neck: Cut, gap: ShellOptions['gap']) =>
  (at: Vec3, normal: Vec3): number => {
    const own = gapOf(gap)(at, normal)
    const near = smooth(0.02, 0.002, neck(at)) * smooth(0.01, 0.03, at[2]) * smooth(1.24, 1.22, at[1])
    // Not in its middle: what is pinned on there would lean forward.
    const aside = smooth(0.012, 0.03, Math.abs(at[0]))
    const close = Math.min(own, 0.001) + 0.002 * besideArm(at)
    return mix(own, close, near * aside * smooth(0.0055, 0.0045, own))
  }

/** A vest stays with her trunk below her armpits: a lifted arm would draw its armholes out into thorns. */
const ofTrunk = ({ at, weights }: Point): Partial<Point> => {
  const near = 0.34 * smooth(0.05, 0.02, armhole(at)) * smooth(1.25, 1.21, at[1])
  return { weights: near ? mixWeights(weights, weightsAt(at, { armless: true }), near) : weights }
}

/** Metres by which her skin goes on further under a collar; not before her armpits, where it would come through. */
const lookedInto = ([x, y]: Vec3) => 0.032 * smooth(1.23, 1.25, y - 1.5 * Math.max(0, Math.abs(x) - 0.05))

/** The upper part of a dress, cut along a neckline. */
export function bodice(neck: Cut, options: BodiceOptions = {}): Bodice {
  const {
    low = 1,
    high = 1.22,
    gap = 0.0035,
    sleeved = false,
    collared = false,
    inset = 0.002,
    point = 0,
    flat,
    share,
    whole,
    downArms,
  } = options
  const round = aroundTrunk(low - 0.01, high)
  const wrap = flat ? flatInMiddle(round, flat) : round
  const cloth = shell({
    keep: [
      neck,
      (at) => at[1] - low + point * Math.max(0, at[2]) * 10,
      sleeved ? underSleeve : (at) => armhole(at) - inset,
    ],
    gap: sleeved ? sewnTo(closeAtNeck(neck, gap, collared)) : closeInFront(neck, gap),
    wrap,
    share,
    // Her shoulders are seen from near: over fewer points their outline, and what is sewn along it, has corners.
    whole: sleeved ? (at) => (at[1] > 1.262 && Math.abs(at[0]) > 0.035) || !!whole?.(at) : undefined,
  })
  const surface = inset > 0.01 ? map(cloth, ofTrunk) : cloth
  return {
    surface,
    wrap,
    rim: edges(surface)[0]!,
    cloth: (px = 1500) => new Cloth(wrap.area, { round: false, px }),
    cover: sleeved
      ? under.blouse((at) => neck(at) - (collared ? lookedInto(at) : 0), low, downArms)
      : under.bodice(neck, low),
  }
}

/** A tucked blouse up to the neck. */
export const blouse = (neck: Cut = roundNeck(), options: BodiceOptions = {}) =>
  bodice(neck, { high: 1.29, gap: blousy(), sleeved: true, ...options })

/**
 * A blouse for stripes that run all round: level up to the armholes, towards which a picture would sink. A lifted arm draws
 * them up there in soft bows, as all points stay. What runs below her armpits goes with her trunk, or it would be torn.
 */
export function stripedBlouse(neck: Cut, gap: number): Bodice {
  const beside = ([x, y]: Vec3) => Math.abs(x) > 0.06 && y > 1.195
  const made = blouse(neck, { gap, share: 0.5, whole: beside })
  const surface = map(made.surface, ({ at, uv, weights }) => ({
    uv: [uv![0], (at[1] - 0.99) / 0.3],
    weights: mixWeights(weights, weightsAt(at, { armless: true }), smooth(1.224, 1.214, at[1])),
  }))
  return { ...made, surface }
}

/** How far from her middle her shoulders are level: nearer to the neck, what crosses them stands up as a peg. */
const LEVEL = 0.058

/** Necklines beside the round one and the heart. */
export const NECKS = {
  /** Tied behind the neck, with bare shoulders and back. */
  halter:
    (wide = 0.034): Cut =>
    ([x, y, z]) =>
      mix(
        Math.min(wide + 0.72 * Math.max(0, 1.278 - y) - Math.abs(x), roundNeck(0.033)([x, y, z])),
        1.18 - y,
        // Gently down to her back, or a trim would stand up there in a corner.
        smooth(0.02, -0.045, z),
      ),
  square:
    (y = 1.205, wide = 0.05, back = 1.215): Cut =>
    ([x, h, z]) => {
      const aside = mix(wide, Math.max(wide, LEVEL), smooth(1.235, 1.295, h))
      // Soft corners: a trim would cut them off.
      return -melt(h - (z > 0 ? y : back), -Math.min(Math.abs(x) - aside, Math.hypot(x, z + 0.012) - 0.04), 0.016)
    },
  /** A deep point in front. */
  vee:
    (low = 1.165, wide = 0.055): Cut =>
    ([x, y, z]) => {
      // Its point is a little round, or skin would show below a trim.
      // It goes straight over the shoulder, or a trim would lie there in a loop.
      const reach = Math.min(LEVEL, wide * Math.max(0, (y - low) / (1.278 - low)))
      const front = Math.max(Math.hypot(x, 0.009) - reach + 0.0004, 1.16 - y)
      const back = Math.max(Math.hypot((x * 0.042) / LEVEL, z + 0.012) - 0.042, 1.2 - y)
      // Softly over the shoulders, or skin shows in a corner beside the trim.
      return mix(back, front, smooth(-0.026, 0.006, z))
    },
  /** Straight across, below the shoulders. */
  boat:
    (y = 1.215, bend = 0.02): Cut =>
    ([x, h]) =>
      y + bend * smooth(0.03, 0.1, Math.abs(x)) - h,
} as const

/** A pair of sleeves with a picture for both. */
export const sleeves = (options: SleeveOptions) => ({
  surface: both(sleeve(options)),
  cloth: (px?: number) => sleeveCloth(options, px),
})

const loose = blousy()
const OVER_BLOUSE = (at: Vec3) => loose(at) + 0.0045

export interface BibOptions {
  /** Half its width at the top and at the waist. */
  top?: number
  waist?: number
  high?: number
  low?: number
  gap?: ShellOptions['gap']
}

/** The front piece of an apron or of overalls. */
export function bib({ top = 0.042, waist = 0.05, high = 1.175, low = 1, gap = OVER_BLOUSE }: BibOptions = {}): Bodice {
  const wrap = aroundTrunk(low - 0.01, high)
  const keep: Cut = ([x, y, z]) =>
    // Soft corners: a trim would cut them off.
    z > 0 ? Math.min(melt(mix(waist, top, (y - low) / (high - low)) - Math.abs(x), high - y, 0.014), y - low) : -1
  const surface = shell({ keep: [keep], gap, wrap, calm: 1 })
  return {
    surface,
    wrap,
    rim: edges(surface)[0]!,
    cloth: (px = 1500) => new Cloth(wrap.area, { round: false, px }),
    cover: keep,
  }
}

export interface StrapOptions {
  gap?: ShellOptions['gap']
  /** How far from her middle it crosses her shoulder. */
  over?: number
  /** Metres by which it leans inwards before her shoulder: beside a collar its end would show. Behind it stays even. */
  lean?: number
  /** Metres by which it comes nearer to the other one behind. */
  cross?: number
  /** It comes nearer evenly all the way down, not only above her waist: where nothing is drawn beside it. */
  straight?: boolean
  /** Metres between its places. */
  step?: number
}

/** The way of a strap over her left shoulder, from a height in front to one behind. */
export function overShoulder(x: number, front: number, back: number, options: StrapOptions = {}): Seam {
  const { gap = 0.006, over = x, lean = 0, cross = 0, step = 0.014, straight = false } = options
  const on = (t: number, aside: number): Vec3 => {
    const [up, ahead] = [Math.sin(Math.PI * t), Math.cos(Math.PI * t)]
    return reachOut(body, [aside, mix(front, back, t) - 0.02 + 0.02 * up, -0.006], [0, up, ahead], 0.3).at
  }
  const top = on(0.5, over)[1]
  const points = Array.from({ length: 30 }, (_, i) => {
    const t = i / 29
    const down = clamp((top - on(t, over)[1]) / (top - back)) ** 1.35
    const at =
      straight && t > 0.5
        ? on(t, mix(over, x - cross, down))
        : on(t, mix(x - cross * smooth(0.5, 1, t), over - (t < 0.5 ? lean : 0), Math.sin(Math.PI * t) ** 2))
    const normal = gradient(body, at)
    const out = gapOf(gap)(at, normal)
    return { at: add3(at, normal, out), normal, weights: weightsAt(at, { armless: true }) }
  })
  return seam(points, step, { closed: false, ease: 3 })
}

/** A strap whose front end dives under its button, and is narrow there: beside it, its corners would stand out. */
export const endingUnder = ({ knots: [end, ...others], ...rest }: Seam): Seam => ({
  ...rest,
  knots: [{ ...end!, at: add3(end!.at, end!.normal, -0.0035), side: add3(end!.side, end!.side, -0.65) }, ...others],
})

/**
 * Where a bib's trim lies free: between the braces, whose inner edges are `aside` from her middle, and below their ends.
 * Under them it would come through in shreds.
 */
export const besideBraces =
  (aside: number, end: number): Cut =>
  ([x, y]) =>
    Math.max(aside - Math.abs(x), end - y)
