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
  mix,
  mixWeights,
  SHOULDER,
  smooth,
  weightsAt,
} from '../../doll'
import type { Field, Surface, Vec3 } from '../../doll'
import type { Area } from './Cloth'
import { opposite } from './bones'
import type { Chain } from './bones'
import { Cloth } from './Cloth'
import { dim, rgb } from './color'
import type { Color } from './color'
import { SLEEVE_CREASES } from './creases'
import { reachOut } from './edge'
import { rowsOf } from './rows'
import { SEAM, sleeveSeam } from './shell'
import type { Rows } from './rows'

const TURN = Math.PI * 2

export interface SleeveOptions {
  /** Metres down the arm, radius, height of the gathers. What begins before 0 is sewn into the armhole. */
  rows: Rows
  gathers?: number
  columns?: number
  lines?: number
  repeat?: number
  color?: Color
  /** Metres by which a wide sleeve hangs from the little finger's side, which points down when she lifts her forearm. */
  drop?: (down: number) => number
  /** More rows near the hand. */
  dense?: number
  /** The bone at the lower edge of a trailing sleeve. */
  tip?: string
  /** Sewn to no bodice: it begins close to her bare shoulder. */
  bare?: boolean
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
  return ELBOW + beyond * (1 - 0.62 * Math.exp(-((beyond / 0.06) ** 2)))
}

/** Its edge reaches this far under what it is sewn to. */
const UNDER = add3(alongArm(-0.004), SHOULDER, -1)
/** Metres down the arm on which a sleeve widens from the armhole to its own form. */
const SWELL = 0.028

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

/** A sleeve round the left arm. */
export function sleeve(options: SleeveOptions): Surface {
  const { gathers = 14, columns = 48, lines = 10, repeat = 4, color = '#ffffff', drop, tip, bare } = options
  const rows = rowsOf(options.rows)
  const row = curve(rows)
  const [from, to] = [rows[0]![0]!, rows.at(-1)![0]!]
  const tint = rgb(color)
  const across = drop ? evenlyRound(options) : (u: number) => u
  const bends = !drop && to > ELBOW + 0.12
  const sewn = from < 0
  // The first ones lie close together: there she bends her shoulder.
  const { dense = sewn && !drop && !bends ? 1.35 : 1 } = options
  const level = bare ? SEAM.bare : SEAM.sewn
  const over: Field = (x, y, z) => body(x, y, z) - level
  const reach = (down: number, angle: number) =>
    reachOut(over, alongArm(down), add3(alongArm(0, Math.cos(angle), -Math.sin(angle)), SHOULDER, -1), 0.12).at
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
  return grid(
    columns,
    lines,
    (u, v) => {
      const start = startOf(u)
      const share = sewn ? Math.max(0, v * lines - 1) / (lines - 1) : v
      const even = mix(start, to, share ** dense)
      const down = bends ? towardsElbow(even) : even
      const [, radius, height] = row(down) as [number, number, number]
      const angle = u * TURN
      const fold = 1 - 2 * Math.abs(Math.cos((angle * gathers) / 2)) ** 1.5
      // Beside her it is full at once, or one would look through a speck between sleeve and trunk.
      const swell = mix(SWELL, 0.008, smooth(0.3, 0.9, -Math.cos(angle)))
      const own = sewn ? smooth(0, swell, down - start) : 1
      // It begins on the cloth that it is sewn to, and nowhere near that is it narrower: the cloth would come through.
      const onSeam = down - start < 0.07 && sewn ? reach(down, angle) : undefined
      const least = onSeam ? length3(add3(onSeam, alongArm(down), -1)) : 0
      const r = Math.max(radius + height * own * fold, least)
      const low = drop ? drop(down) * hangs(angle) : 0
      const free = alongArm(
        down + low * 0.12,
        r * Math.cos(angle) * (1 - Math.min(0.55, low * 2.2)),
        -r * Math.sin(angle) - low,
      )
      const alone = weightsAt(alongArm(down, Math.cos(angle) * 0.012, -Math.sin(angle) * 0.012))
      // Off the shoulder its upper edge goes with the skin on which it lies, which would come out of it.
      const ofArm = sewn ? alone : mixWeights(weightsAt(free), alone, smooth(0, 0.035, down - from))
      const color = dim(tint, (0.75 * (1 - fold) * Math.min(1, height * own * 160)) / 2)
      const uv: [number, number] = [across(u, down) * repeat, Math.min(0.998, (to - down) / (to - from))]
      if (own === 1 || !onSeam)
        return {
          at: free,
          weights: tip && low ? mixWeights(ofArm, { [tip]: 1 }, smooth(0, 0.2, low)) : ofArm,
          uv,
          color,
        }
      // There it also goes with that cloth; its very edge dives under it.
      const out = gradient(body, onSeam)
      const at = lerp3(onSeam, free, own)
      return {
        at: v ? at : add3(add3(at, out, -0.006), UNDER),
        normal: v * lines > 1.5 ? undefined : out,
        weights: mixWeights(weightsAt(add3(onSeam, out, -level)), ofArm, smooth(0.02, 0.07, down - start)),
        uv,
        color,
      }
    },
    { round: true },
  )
}

export function sleeveArea(options: SleeveOptions): Area {
  const rows = rowsOf(options.rows)
  const [from, to] = [rows[0]![0]!, rows.at(-1)![0]!]
  const { repeat = 4, drop } = options
  const widest = (TURN * Math.max(...rows.map(([, r]) => r!))) / repeat
  return {
    wide: drop ? (share) => ringOf(options, mix(from, to, share))[RING]! / repeat : () => widest,
    long: (to - from) * (drop ? 1.1 : 1.2),
    // On a puff they would be smudges.
    creases: to > ELBOW ? SLEEVE_CREASES : undefined,
  }
}
/** A picture for a sleeve, to be painted in metres. */
export const sleeveCloth = (options: SleeveOptions, px?: number) => new Cloth(sleeveArea(options), { px })

/** Over the shoulder. Gathers begin further down: they would tear the seam. */
const HEAD = '-.034 .003 0, -.03 .015 0, -.016 .0285 0'

/** Rows of the usual sleeves. */
export const SLEEVES = {
  puff: `${HEAD}, .01 .0385 .0003, .045 .041 .0025, .075 .036 .002, .092 .0275 0`,
  bigPuff: `${HEAD}, .01 .045 .0004, .045 .054 .0035, .085 .047 .003, .108 .0275 0`,
  /** Off the shoulder. */
  ballon: '.03 .0265 0, .038 .036 .002, .062 .044 .0035, .088 .036 .002, .096 .0255 0',
  bigBallon: '.026 .0265 0, .034 .038 .0015, .05 .05 .003, .07 .053 .0035, .092 .046 .003, .108 .0265 0',
  cap: `${HEAD}, .012 .035 .001, .04 .041 .002`,
  short: `${HEAD}, .012 .0335 .0004, .06 .0335 .0004, .1 .0345 .0004`,
  long: `${HEAD}, .012 .0325 .0004, .1 .0295 .0006, .205 .027 .0008, .3 .025 .0008, .37 .0215 .0006`,
  bell: `${HEAD}, .012 .0325 .0004, .1 .03 .0008, .2 .032 .0012, .29 .053 .003, .355 .088 .005`,
  /** Gathered at the wrist. */
  bishop: `${HEAD}, .012 .035 .001, .1 .033 .001, .22 .038 .002, .31 .044 .0035, .35 .034 .002, .365 .02 0`,
  /** Narrow at the shoulder, to trail from the forearm. */
  kimono: `${HEAD}, .012 .0335 0, .1 .034 0, .2 .038 0, .3 .045 0, .37 .048 0`,
} as const

/** Hangs like the sleeve of a kimono. */
export const trailing =
  (long = 0.235) =>
  (down: number) =>
    long * smooth(0.13, 0.385, down) ** 1.25

/** Both sleeves of a kimono: their lower edges hang down whatever the arms do. */
export function trailingSleeves(name: string, long: number, options: Omit<SleeveOptions, 'drop' | 'tip'>) {
  const anchor = alongArm(0.3)
  const chain: Chain = {
    parent: 'Bip001_L_Forearm',
    swing: { df: 0.25, dl: 1, gravity: 0.8 },
    joints: [
      { name: `pd_${name}_l_0`, at: anchor },
      { name: `pd_${name}_l_1`, at: add3(alongArm(0.34), [0, 0, -1], Math.min(0.2, long * 0.8)) },
    ],
  }
  const whole: SleeveOptions = { ...options, drop: trailing(long), tip: `pd_${name}_l_1` }
  return {
    surface: both(sleeve(whole)),
    chains: [chain, opposite(chain)],
    cloth: (px?: number) => sleeveCloth(whole, px),
  }
}
