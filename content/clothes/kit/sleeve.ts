import {
  add3,
  alongArm,
  body,
  both,
  curve,
  ELBOW,
  gradient,
  grid,
  length3,
  lerp3,
  map,
  mix,
  mixWeights,
  pointElbow,
  roundWhenBent,
  SHOULDER,
  smooth,
  toArm,
  unit,
  weightsAt,
} from '../../doll'
import type { Point, Surface, Vec3 } from '../../doll'
import type { Area } from './Cloth'
import { opposite } from './bones'
import type { Chain } from './bones'
import { Cloth } from './Cloth'
import { deeper, dim, rgb } from './color'
import type { Color } from './color'
import { SLEEVE_CREASES } from './creases'
import { piping, reachOut, seam, shifted, sunkOnCrest } from './edge'
import { rowsOf } from './rows'
import { aroundSeam, SEAM, sleeveSeam } from './shell'
import type { Rows } from './rows'

const TURN = Math.PI * 2

export interface SleeveOptions {
  /** Metres down the arm, radius, height of the gathers. What begins before 0 is sewn into the armhole. */
  rows: Rows
  gathers?: number
  /** Its folds are as round inside as outside, as those of a thin frill. */
  wavy?: boolean
  columns?: number
  lines?: number
  repeat?: number
  color?: Color
  /** Metres by which a wide sleeve hangs from the little finger's side, which points down when she lifts her forearm. */
  drop?: (down: number) => number
  /** The bone at the lower edge of a trailing sleeve. */
  tip?: string
  /** Sewn to no bodice: it begins close to her bare shoulder. */
  bare?: boolean
  /** One sees through it: it ends at its seam, or cloth that lies double would be a stripe across her shoulder. */
  sheer?: boolean
  /** Its picture begins lower in her armpit, as it does itself: the seam would cut stripes into points. */
  slanted?: boolean
  /** Its seam lies in a soft shade, as with `shadedSeam`, but not all that hangs beside her trunk: on a lifted arm that is a smudge. */
  shaded?: boolean
}

/** How much of the drop a place round the arm has. */
const hangs = (angle: number) => Math.max(0, Math.sin(angle)) ** 1.5

/** Metres round a trailing sleeve, from the upper side of the arm, at each of its columns. */
function ringOf({ rows, drop }: SleeveOptions, down: number): number[] {
  const [, radius] = curve(rowsOf(rows))(down) as [number, number]
  const place = (i: number) => {
    const angle = (i / RING) * TURN
    const low = drop!(down) * hangs(angle)
    return [radius * Math.cos(angle) * (1 - Math.min(0.55, low * 2.2)), radius * Math.sin(angle) + low] as const
  }
  const lengths = [0]
  for (let i = 1; i <= RING; i++) {
    const [[a, b], [c, d]] = [place(i - 1), place(i)]
    lengths.push(lengths[i - 1]! + Math.hypot(c - a, d - b))
  }
  return lengths
}
const RING = 40

/** What hangs down takes as much of the picture as it takes cloth, or all that is printed there would be drawn out. */
function evenlyRound(options: SleeveOptions): (u: number, down: number) => number {
  const rings = new Map<number, number[]>()
  return (u, down) => {
    const step = Math.round(down * 500)
    let ring = rings.get(step)
    if (!ring) rings.set(step, (ring = ringOf(options, step / 500)))
    const place = u * RING
    const i = Math.min(RING - 1, Math.floor(place))
    return mix(ring[i]!, ring[i + 1]!, place - i) / ring[RING]!
  }
}

/** Its lines gather at the elbow, or the bent arm would come through between them. */
const towardsElbow = (down: number) => {
  const beyond = down - ELBOW
  return ELBOW + beyond * (1 - 0.75 * Math.exp(-((beyond / 0.07) ** 2)))
}

/** How much closer its lines lie for each radian by which a short sleeve bulges: a puff's outline would have corners. */
const BULGE = 0.055
/** Places down the arm for shares of its lines, from wherever it begins. */
function roundly(
  row: (down: number) => number[],
  from: number,
  to: number,
  long: boolean,
  wide: boolean,
): (start: number, share: number) => number {
  const count = 96
  const at = (i: number) => mix(from, to, i / count)
  const marks = [0]
  let before = 0
  for (let i = 1; i <= count; i++) {
    const [a, b] = [at(i - 1), at(i)]
    const rise = row(b)[1]! - row(a)[1]!
    const slope = Math.atan2(rise, b - a)
    // Where it is sewn on she bends her shoulder. A long one has few lines for all of her arm, and over a bent elbow they
    // must make a round corner. More of a wide one bends there: all of that evenly.
    const elbow = wide ? 4 * Math.exp(-(((b - ELBOW) / 0.043) ** 4)) : 2.2 * Math.exp(-(((b - ELBOW) / 0.05) ** 2))
    const near = long
      ? 1 + 2.2 * Math.exp(-(((b - 0.015) / 0.04) ** 2)) + elbow
      : 1 + 0.6 * Math.exp(-((b / 0.03) ** 2))
    marks.push(marks[i - 1]! + near * Math.hypot(rise, b - a) + (i > 1 ? BULGE * Math.abs(slope - before) : 0))
    before = slope
  }
  const markAt = (down: number) => {
    const place = (count * (down - from)) / (to - from)
    const i = Math.min(count - 1, Math.floor(place))
    return mix(marks[i]!, marks[i + 1]!, place - i)
  }
  return (start, share) => {
    const wanted = mix(markAt(start), marks[count]!, share)
    const i = Math.max(
      1,
      marks.findIndex((mark) => mark >= wanted - 1e-9),
    )
    return at(i - (marks[i]! - wanted) / (marks[i]! - marks[i - 1]!))
  }
}

/** Its edge reaches this far under what it is sewn to. */
const UNDER = add3(alongArm(-0.004), SHOULDER, -1)
/** Metres down the arm on which a sleeve widens from the armhole to its own form. */
const SWELL = 0.028

/** From the middle of her arm across her armpit. */
const ACROSS = 0.048

/** How far down the arm a line of a sleeve begins; `reach` is the cloth's surface there. */
function seamAt(reach: (down: number) => Vec3, from: number): number {
  const beyond = (down: number) => sleeveSeam(reach(down)) < 0.003
  let high = 0.07
  while (high > from && beyond(high - 0.003)) high -= 0.003
  let low = high - 0.003
  for (let i = 0; i < 8; i++) {
    const middle = (low + high) / 2
    if (beyond(middle)) high = middle
    else low = middle
  }
  return high
}

/** What begins off her shoulder is gathered there on an elastic, which lies on her skin. */
const isOffShoulder = (from: number) => from > 0 && from < 0.05
/** Metres on which it widens from there. */
const GATHERED = 0.009
/** How far from the middle of her arm her skin is; in her armpit, where the trunk begins. */
const skinOut = (down: number, angle: number) => {
  const way = add3(alongArm(0, Math.cos(angle), -Math.sin(angle)), SHOULDER, -1)
  return length3(add3(reachOut(body, alongArm(down), way, 0.033).at, alongArm(down), -1))
}

/** Metres by which its upper edge lies lower in her armpit: her skin is wide there, and the edge would stand off as a thorn. */
const slant = (angle: number) => 0.0045 * (1 - Math.cos(angle))

/**
 * It begins as light as the cloth that it is sewn to: a lifted arm crumples both, and their edge would be torn into teeth.
 * Only close to the seam: where a puff swells it faces another way, and would have a dark patch on an arm held forward.
 */
const softlySewn = ({ at, normal }: Point) => {
  const near = smooth(0.013, 0, -sleeveSeam(at))
  return near ? { normal: unit(lerp3(normal, aroundSeam(at, gradient(body, at)), near)) } : {}
}

/**
 * How far from the middle of her arm are the places with which a sleeve moves: by the shoulder within her arm, or it would
 * go with her trunk; by the elbow as the cloth itself.
 */
const deepIn = (down: number, radius: number) => mix(0.02, radius, smooth(0.04, 0.14, down))

/** A sleeve round the left arm. */
export function sleeve(options: SleeveOptions): Surface {
  const {
    gathers = 14,
    wavy,
    columns = 48,
    lines = 10,
    repeat = 4,
    color = '#ffffff',
    drop,
    tip,
    bare,
    sheer,
    slanted,
    shaded: inShade,
  } = options
  const rows = rowsOf(options.rows)
  const row = curve(rows)
  const [from, to] = [rows[0]![0]!, rows.at(-1)![0]!]
  const tint = rgb(color)
  const across = drop ? evenlyRound(options) : (u: number) => u
  const long = to > ELBOW + 0.12
  const bends = !drop && long
  const sewn = from < 0
  // The first ones lie close together: there she bends her shoulder.
  // With a row for each line, lines lie there.
  const ruled = !sewn && rows.length === lines + 1
  // Through a tight one her elbow would come between lines further apart.
  const tight = bends && gathers < 2
  const placed = tight ? undefined : roundly(row, from, to, long, !!drop)
  const downAt = (start: number, share: number) => {
    if (ruled) return rows[Math.round(share * lines)]![0]!
    return placed ? placed(start, share) : mix(start, to, share)
  }
  const level = bare ? SEAM.bare : SEAM.sewn
  const reach = (down: number, angle: number) => {
    const [middle, way] = [alongArm(down), add3(alongArm(0, Math.cos(angle), -Math.sin(angle)), SHOULDER, -1)]
    // No further than across her armpit: beyond that is her trunk, and the sleeve would begin too far down her arm.
    const skin = reachOut(body, middle, way, ACROSS)
    // Between arm and trunk the field rises slowly: there the sleeve would stand off from the cloth that it is sewn to.
    const above = body(...add3(skin.at, skin.normal, level))
    return reachOut((x, y, z) => body(x, y, z) - above, middle, way, ACROSS).at
  }
  const offShoulder = isOffShoulder(from)
  const starts = new Map<number, number>()
  const startOf = (u: number) => {
    if (!sewn) return from
    if (!starts.has(u))
      starts.set(
        u,
        seamAt((down) => reach(down, u * TURN), from),
      )
    return starts.get(u)!
  }
  /** Where its picture begins: aslant as the seam, but without its bends. */
  const top = (angle: number) => (slanted ? mix(startOf(0), startOf(0.5), ((1 - Math.cos(angle)) / 2) ** 1.7) : from)
  const cloth = grid(
    columns,
    lines,
    (u, v) => {
      const start = startOf(u)
      const share = sewn ? Math.max(0, v * lines - 1) / (lines - 1) : v
      const even = downAt(start, share)
      // It ends exactly where it begins, or there would be a slit at her elbow.
      const angle = (u % 1) * TURN
      const down = long && !drop ? towardsElbow(even) : even
      const [, full, most] = row(down) as [number, number, number]
      // A puff is full above. Below, a lifted arm would crush it against the bodice.
      // So is a frill down to its hem, or the bodice would bite into it.
      const beside = smooth(0.4, -0.5, Math.cos(angle))
      const close = sewn && !drop ? beside * (wavy ? 1 : smooth(0.085, 0.03, down)) : 0
      // A wide end is narrow inside her elbow: when she bends it, her upper arm would come through it.
      const crook = drop ? 0 : smooth(0.1, 0.9, -Math.sin(angle)) * smooth(ELBOW, ELBOW + 0.06, down)
      const less = Math.max(close * 0.5 * Math.max(0, full - 0.033), crook * 0.85 * Math.max(0, full - 0.034))
      const radius = full - less
      const height = most * (1 - close)
      // Round outside and sharp inside.
      const fold = wavy ? -Math.cos(angle * gathers) : 2 * Math.abs(Math.sin((angle * gathers) / 2)) ** 0.8 - 1
      // Beside her it is full at once, or one would look through a speck between sleeve and trunk.
      const swell = mix(SWELL, 0.008, smooth(0.3, 0.9, -Math.cos(angle)))
      const own = sewn ? smooth(0, swell, down - start) : 1
      // It begins on the cloth that it is sewn to, and nowhere near that is it narrower: the cloth would come through.
      const onSeam = down - start < 0.07 && sewn ? reach(down, angle) : undefined
      const least = onSeam ? length3(add3(onSeam, alongArm(down), -1)) : 0
      const free = Math.max(radius + height * own * fold, least)
      const place = offShoulder ? down + slant(angle) * smooth(0.045, 0, down - from) : down
      const r =
        offShoulder && down - from < GATHERED
          ? mix(skinOut(place, angle) + 0.0006 + 0.14 * slant(angle), free, smooth(0, GATHERED, down - from))
          : free
      const low = drop ? drop(down) * hangs(angle) : 0
      const hung = alongArm(
        place + low * 0.12,
        r * Math.cos(angle) * (1 - Math.min(0.55, low * 2.2)),
        -r * Math.sin(angle) - low,
      )
      const deep = deepIn(down, r)
      // What hangs down behind her elbow bends round it in a wider bow.
      const alone = weightsAt(alongArm(place, Math.cos(angle) * deep, -Math.sin(angle) * deep - low))
      // Off the shoulder its upper edge goes with its band, which a lifted arm leaves as round as it is.
      const near = offShoulder ? 0 : r
      const ofBand = weightsAt(alongArm(down, Math.cos(angle) * near, -Math.sin(angle) * near))
      const ofArm = sewn ? alone : mixWeights(ofBand, alone, smooth(0, 0.035, down - from))
      const seam = inShade ? 0.6 * smooth(0.022, 0, down - start) : 0
      const color = dim(tint, Math.max(seam, (0.75 * (1 - fold) * Math.min(1, height * own * 160)) / 2))
      const end = (to - down) / (to - top(angle))
      const uv: [number, number] = [across(u, down) * repeat, slanted ? end : Math.min(0.998, end)]
      if (own === 1 || !onSeam)
        return {
          at: hung,
          // Less than half of the way: with more, its lower edge fell through a forearm that is held forward.
          weights: tip && low ? mixWeights(ofArm, { [tip]: 1 }, 0.4 * Math.min(1, low / 0.088)) : ofArm,
          uv,
          color,
        }
      // There it also goes with that cloth; its very edge dives under it.
      const out = gradient(body, onSeam)
      // Under her arm it begins level with that cloth: when she lifts it, one sees their step from the side.
      const sunk = 0.0018 * smooth(0.2, 0.8, -Math.cos(angle)) * (1 - own)
      const at = add3(lerp3(onSeam, hung, own), out, -sunk)
      return {
        at: v || sheer ? at : add3(add3(at, out, -0.006), UNDER),
        normal: v * lines > 1.5 ? undefined : out,
        // Stripes would show where some of its columns go with her arm sooner than the next ones.
        weights: mixWeights(
          weightsAt(add3(onSeam, out, -level)),
          ofArm,
          Math.max(slanted ? own : 0, smooth(0, 0.05, down - start)),
        ),
        uv,
        color,
      }
    },
    { round: true },
  )
  const fitted = tight ? map(cloth, ({ at, normal }) => ({ at: pointElbow(at, normal) })) : cloth
  const shaded = sewn ? map(fitted, softlySewn) : fitted
  return bends ? roundWhenBent(shaded) : shaded
}

/** Cords in the seams of a pair of sleeves: stripes end there on both sides, and need not meet. For `SOLID`. */
export function sleeveCords({ points }: Surface, color: Color, columns = 48): Surface {
  // Its first row lies under the cloth that it is sewn to.
  const on = points.slice(columns + 1, 2 * columns + 1)
  return both(piping(sunkOnCrest(shifted(seam(on, 0.007), 0, 0.0007), 0.0012), 0.0018, color))
}

export function sleeveArea(options: SleeveOptions): Area {
  const rows = rowsOf(options.rows)
  const [from, to] = [rows[0]![0]!, rows.at(-1)![0]!]
  const { repeat = 4, drop } = options
  const widest = (TURN * Math.max(...rows.map(([, r]) => r!))) / repeat
  return {
    wide: drop ? (share) => ringOf(options, mix(from, to, share))[RING]! / repeat : () => widest,
    long: (to - from) * (drop ? 1.1 : 1.2),
    // On a puff and on what trails they would be smudges.
    creases: to > ELBOW && !drop ? SLEEVE_CREASES : undefined,
  }
}
/** A picture for a sleeve, to be painted in metres. */
export const sleeveCloth = (options: SleeveOptions, px?: number) => new Cloth(sleeveArea(options), { px })

/** Over the shoulder. Gathers begin further down: they would tear the seam. */
const HEAD = '-.034 .003 0, -.03 .015 0, -.016 .0285 0'

/** Rows of the usual sleeves. */
export const SLEEVES = {
  puff: `${HEAD}, .01 .0385 .0003, .045 .041 .0025, .075 .036 .002, .092 .0275 0`,
  bigPuff: `${HEAD}, .01 .0405 .0003, .032 .051 .0012, .055 .0545 .0019, .08 .0505 .0026, .1 .0385 .0015, .108 .0275 0`,
  /** Off the shoulder, on an elastic: a frill above it would stand up as a jag. A row for each line. */
  // prettier-ignore
  ballon: '.029 .0264 0, .0335 .0325 .0002, .042 .0395 .0027, .055 .0437 .0034, .069 .0436 .0034, .0815 .0398 .0026, .091 .033 .0012, .0955 .0262 0',
  // prettier-ignore
  bigBallon: '.026 .0264 0, .031 .035 .0002, .0405 .0455 .0025, .0545 .0522 .0033, .07 .0535 .0035, .085 .0505 .003, .0975 .0428 .0018, .107 .0268 0',
  cap: `${HEAD}, .012 .035 .001, .04 .041 .002`,
  short: `${HEAD}, .012 .0335 .0004, .06 .0335 .0004, .1 .0345 .0004`,
  long: `${HEAD}, .012 .0325 .0004, .1 .0295 .0006, .205 .027 .0008, .3 .025 .0008, .37 .0215 .0006`,
  bell: `${HEAD}, .012 .0325 .0004, .1 .03 .0008, .2 .032 .0012, .29 .053 .003, .355 .088 .005`,
  /** Gathered at both ends: in the bend of her elbow, folds would be cut off. */
  bishop: `${HEAD}, .012 .034 .0012, .05 .0345 .0026, .1 .0335 .0014, .17 .0335 .0002, .235 .0348 .0002, .3 .041 .0026, .335 .034 .0026, .357 .0185 0`,
  /** Narrow at the shoulder, to trail from the forearm. */
  kimono: `${HEAD}, .012 .0335 0, .1 .034 0, .2 .038 0, .3 .045 0, .37 .048 0`,
} as const

/** Narrow bands into which a pair of puffs is gathered, so that her arms come out of them; for `SOLID`. */
export const puffCuffs = (puff: Rows, color: Color, wide = 0.0115): Surface => {
  const [to, radius] = rowsOf(puff).at(-1) as [number, number]
  const places = [
    [-0.0045, 0.0012],
    [-0.003, 0.003],
    [wide - 0.0045, 0.0022],
    // Into her skin: beside a bent arm one would look up into the puff.
    [wide - 0.003, -0.0065],
  ] as const
  return both(
    sleeve({
      rows: places.map(([down, out]) => `${to + down} ${radius + out} 0`).join(', '),
      gathers: 0,
      columns: 22,
      lines: 3,
      color,
    }),
  )
}

/** The bands from which a pair of puffs hangs off her shoulders; for `SOLID`. */
export const puffTops = (puff: Rows, color: Color, wide = 0.009): Surface => {
  const from = rowsOf(puff)[0]![0]!
  // Of one piece: with the skin under it, a lifted arm would squash it.
  const weights = weightsAt(alongArm(from))
  const profile = [
    [-0.001, -0.0025],
    [0, 0.0054],
    [wide / 2, 0.006],
    [wide, 0.0046],
    // Closed, or its end would be a hook beside her.
    [wide + 0.0006, 0],
  ] as const
  return both(
    grid(
      19,
      profile.length - 1,
      (u, v) => {
        const [lower, out] = profile[Math.round(v * (profile.length - 1))]!
        const angle = u * TURN
        const start = from + slant(angle)
        const down = start + lower - wide * 0.6
        const r = skinOut(down, angle)
        // It is flatter there, too. Only on top of her arm it begins in her skin: elsewhere its edge would have all corners
        // of that.
        const own = out < 0 ? mix(0.0021, out, smooth(0.3, 0.9, Math.cos(angle))) : out
        const thick = own * (1 - 50 * slant(angle))
        const place = (down: number, r: number) => alongArm(down, Math.cos(angle) * r, -Math.sin(angle) * r)
        return { at: place(down, r + thick), weights, color: rgb(color) }
      },
      { round: true },
    ),
  )
}

/**
 * Narrow ones below wide ones, into which one looks: her bare arm would end there at its elbow. For `LIGHT`. Their cuffs
 * close on her wrist, and by the elbow they have the colour that the wide ones have in their `depth`: any other would make
 * a stump of their end.
 */
export const innerSleeves = (color: Color, edge: Color, depth: Color): Surface => {
  const plain = sleeve({
    // A row for each line.
    rows: '.165 .0245 0, .19 .0245 0, .205 .0245 0, .225 .0242 0, .26 .0235 0, .3 .022 0, .335 .0186 0, .345 .0174 0, .346 .0184 0, .352 .0188 0, .359 .0152 0',
    gathers: 0,
    columns: 20,
    lines: 10,
  })
  const [hand, crook] = [alongArm(1), alongArm(0, 0, 1)].map((at) => add3(at, SHOULDER, -1)) as [Vec3, Vec3]
  return both(
    map(plain, ({ at, normal }) => {
      const down = toArm(at)[1]
      // One sees her elbow only from where her hand points: as light there as the wide sleeve behind it, it melts into that.
      const deep = smooth(0.31, 0.23, down)
      return {
        normal: unit(lerp3(normal, lerp3(crook, hand, smooth(0.185, 0.225, down)), deep)),
        color: down > 0.3436 ? rgb(edge) : lerp3(rgb(color), rgb(deeper(depth, 0.5)), smooth(0.332, 0.27, down)),
      }
    }),
  )
}

/**
 * Closes a short wide sleeve round her arm, a little way in: from its end one would look as far as her skin reaches up
 * below it. For `SOLID`.
 */
export const lining = (sleeve: Rows, color: Color, deep = 0.014): Surface => {
  const [to, radius] = rowsOf(sleeve).at(-1) as [number, number]
  return both(
    grid(
      24,
      2,
      (u, v) => {
        const angle = u * TURN
        const down = to - 0.0012 - deep * v ** 0.7
        const r = mix(radius - 0.0012, skinOut(down, angle) - 0.0015, v)
        const place = (r: number) => alongArm(down, Math.cos(angle) * r, -Math.sin(angle) * r)
        return { at: place(r), weights: weightsAt(place(deepIn(down, r))), color: rgb(color) }
      },
      { round: true },
    ),
  )
}

/** Hangs like the sleeve of a kimono. */
const trailing = (long: number) => (down: number) => long * smooth(0.13, 0.385, down) ** 1.25

/**
 * Both sleeves of a kimono: their lower edges hang down whatever the arms do. From more than nine centimetres on they run
 * through each other when she lifts both hands to her face.
 */
export function trailingSleeves(name: string, long: number, options: Omit<SleeveOptions, 'drop' | 'tip'>) {
  const anchor = alongArm(0.3)
  const chain: Chain = {
    // It turns with her hand, as the cloth there does.
    parent: 'Bip001_L_ForeTwist',
    // No more than its own length: beside a lifted arm it hangs aslant.
    swing: { df: 0.25, dl: 1, gravity: 0.18 },
    joints: [
      { name: `pd_${name}_l_0`, at: anchor },
      { name: `pd_${name}_l_1`, at: add3(alongArm(0.33), [0, 0, -1], long * 1.06) },
    ],
  }
  const drop = trailing(long)
  const whole: SleeveOptions = { ...options, drop, tip: `pd_${name}_l_1` }
  const row = curve(rowsOf(options.rows))
  return {
    surface: both(sleeve(whole)),
    chains: [chain, opposite(chain)],
    /**
     * What one sees within, up to the hem: of one colour with the outside, it would be an egg with a hand in it. For `LIGHT`.
     * Round a bare arm, which is thinner than a narrow sleeve, its hole is smaller, and lies as deep as one can see: nearer,
     * it would cut her forearm off.
     */
    lining: (color: Color, bare = false) => {
      // It closes round the narrow sleeve. Straight up to the hem: a line between would come through the cloth.
      // It begins beyond the crook of her bent elbow, and widens slowly: seen from its edge, a wall would dot the cloth outside.
      const places = [...(bare ? [0.238, 0.256] : [0.275]), 0.303, 0.333, 0.364]
      const within = sleeve({
        ...whole,
        rows: places.map((down, i) => `${down} ${i ? row(down)[1]! - 0.005 : bare ? 0.012 : 0.022} 0`).join(', '),
        lines: places.length - 1,
        drop: (down) => drop(down) * smooth(places[0]!, places[1]!, down),
      })
      const [light, dark, deepest] = [rgb(color), rgb(deeper(color)), rgb(deeper(color, 0.75))]
      return both(
        map(within, (point) => {
          const [, down, forward] = toArm(point.at)
          // Not as deep in the crook of her elbow, where folded cloth would come through.
          const at = add3(
            point.at,
            add3(alongArm(0.026 * smooth(0.275, 0.25, down) * smooth(-0.012, 0.012, forward)), SHOULDER, -1),
          )
          const shade = lerp3(light, dark, smooth(0.36, 0.28, down))
          return { at, color: lerp3(shade, deepest, smooth(0.262, 0.238, down)) }
        }),
      )
    },
    cloth: (px?: number) => sleeveCloth(whole, px),
  }
}
