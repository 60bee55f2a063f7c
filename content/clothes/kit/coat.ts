import {
  add3,
  clamp,
  curve,
  grid,
  join,
  lerp3,
  loft,
  melt,
  mix,
  smooth,
  toArm,
  torso,
  trunk,
  unit,
  weightsAt,
} from '../../doll'
import type { Cut, Field, Surface, Triangle, Vec3 } from '../../doll'
import { JOINT } from './bones'
import { deeper, dim, rgb } from './color'
import type { Color } from './color'
import { drawnIn, edges, shifted } from './edge'
import type { Loose } from './shell'

const TURN = Math.PI * 2

/** Rows down a jacket: [height, half-width, depth in front, depth behind, centre x, centre z]. */
const COAT = [
  [0.68, 0.126, 0.098, 0.102, 0, 0],
  [0.78, 0.12, 0.092, 0.097, 0, 0],
  [0.86, 0.114, 0.085, 0.09, 0, 0],
  [0.91, 0.11, 0.08, 0.084, 0, 0],
  [0.965, 0.106, 0.08, 0.08, 0, 0],
  [1.03, 0.1, 0.078, 0.073, 0, 0],
  [1.12, 0.098, 0.078, 0.069, 0, 0],
  [1.2, 0.099, 0.072, 0.068, 0, -0.004],
  [1.245, 0.094, 0.055, 0.063, 0, -0.008],
  [1.275, 0.07, 0.046, 0.056, 0, -0.011],
  [1.297, 0.046, 0.042, 0.044, 0, -0.012],
  [1.325, 0.0395, 0.04, 0.04, 0, -0.011],
]
/** Rows down its sleeve, gathered at the wrist. */
const SLEEVE = [
  [-0.044, 0.004, 0.004, 0.004, -0.012, 0],
  [-0.034, 0.017, 0.018, 0.018, -0.01, 0],
  [-0.012, 0.031, 0.034, 0.034, -0.007, 0],
  [0.03, 0.0375, 0.039, 0.039, -0.003, 0],
  [0.12, 0.036, 0.037, 0.037, 0, 0],
  [0.21, 0.034, 0.035, 0.035, 0, 0],
  [0.3, 0.035, 0.035, 0.035, 0, 0],
  [0.345, 0.032, 0.032, 0.032, 0, 0],
  [0.362, 0.0235, 0.0245, 0.0245, 0, 0],
  [0.368, 0.0222, 0.0235, 0.0235, 0, 0],
  [0.385, 0.0148, 0.0168, 0.0168, 0, 0],
  [0.4, 0.0145, 0.0165, 0.0165, 0, 0],
]

export interface CoatOptions {
  /** Metres wider than a slim jacket. */
  wide?: number
  /** Metres by which sleeves are wider, and how deep they wrinkle. */
  arms?: number
  wrinkles?: number
  /** Nipped in at the waist. */
  waist?: number
  /** Worn over a skirt: its hem stays level when she lifts a knee. */
  overSkirt?: boolean
}

/** Cloth of jackets, hoodies and coats, which stands off the body; cut it with `shell`. */
export function coat({ wide = 0, arms = 0, wrinkles = 1, waist = 0, overSkirt = false }: CoatOptions = {}): Loose & {
  hole: Field
} {
  const round = (y: number) => smooth(1.3, 1.2, y)
  const body = loft(
    COAT.map(([y, a, b, c, x, z]) => {
      const more = wide * round(y!) - waist * Math.exp(-(((y! - 1.03) / 0.06) ** 2))
      return [y!, a! + more, b! + more, c! + more, x!, z!]
    }),
  )
  const sleeve = loft(
    SLEEVE.map(([d, a, b, c, x, z]) => {
      const more = arms * smooth(-0.03, 0.03, d!) * smooth(0.365, 0.33, d!)
      return [d!, a! + more, b! + more, c! + more, x!, z!]
    }),
  )
  const ofArm: Field = (x, y, z) => {
    const [out, down, forward] = toArm([x, y, z])
    const bent = 0.25 + 0.3 * Math.exp(-(((down - 0.205) / 0.035) ** 2)) + 0.65 * smooth(0.25, 0.33, down)
    const fold = Math.sin(down * 120 + Math.sin(Math.atan2(forward, out)) * 2.4) * bent
    return sleeve(out, down, forward) - 0.0016 * wrinkles * fold * smooth(0.02, 0.08, down) * smooth(0.36, 0.335, down)
  }
  const ofBody: Field = (x, y, z) => melt(body(Math.abs(x), y, z), y > 1.31 ? 1 : torso(x, y, z) - 0.0115, 0.012)
  return {
    name: `coat ${wide} ${arms} ${wrinkles} ${waist} ${overSkirt}`,
    field: (x, y, z) => melt(ofBody(x, y, z), ofArm(x, y, z), 0.02),
    low: [-0.4265, 0.7, -0.13],
    high: [0.427, 1.35, 0.13],
    rings: 0.125,
    // Its hem goes softly from one leg to the other, or it would break in the middle.
    weigh: ([x, y, z]) => {
      if (!overSkirt || Math.abs(x) > 0.17) return weightsAt([x, y, z], { soft: 0.06 })
      return weightsAt([x, Math.max(y, 0.95), z], { soft: 0.06 })
    },
    /** Positive on the trunk's side of the armhole. */
    hole: (x, y, z) => ofArm(x, y, z) - ofBody(x, y, z),
  }
}

/**
 * A coat reaches a little way under its sleeves, or one would look through slits between them: `keep` is its edge at
 * the armhole, and `gap` goes to its shell as well.
 */
export const underCoatSleeve = (hole: Cut) => ({
  keep: ((at) => hole(at) + 0.0025) as Cut,
  gap: (at: Vec3) => -0.0009 * smooth(0.0005, -0.0018, hole(at)),
})

/** Where knitted cuffs end: a bent hand would come through the side of longer ones. */
export const toWrist: Cut = (at) => 0.388 - toArm(at)[1]
/** What closes them round her wrists. For `SOLID`. */
export const cuffLining = (sleeves: Surface, color: Color): Surface =>
  join(
    ...edges(sleeves, 0.005, 0)
      .filter(({ knots }) => knots.every(({ at }) => toArm(at)[1] > 0.3))
      // It lies over their edge by a hair, or one would look through between the two.
      .map((rim) => drawnIn(shifted(rim, 0, 0.0006), deeper(color, 0.2), { out: -0.004 })),
  )

const LEGS = {
  slim: [
    [0.02, 0.0285, 0.029, 0.035],
    [0.1, 0.0285, 0.029, 0.035],
    [0.3, 0.0365, 0.0345, 0.043],
    [0.46, 0.0365, 0.039, 0.038],
    [0.62, 0.043, 0.046, 0.046],
    [0.75, 0.048, 0.054, 0.055],
  ],
  relaxed: [
    [0.02, 0.037, 0.037, 0.043],
    [0.1, 0.0375, 0.037, 0.043],
    [0.3, 0.041, 0.041, 0.047],
    [0.46, 0.045, 0.048, 0.049],
    [0.62, 0.0485, 0.054, 0.056],
    [0.75, 0.05, 0.058, 0.06],
  ],
  wide: [
    [0.02, 0.056, 0.064, 0.068],
    [0.1, 0.0555, 0.062, 0.066],
    [0.3, 0.053, 0.057, 0.061],
    [0.46, 0.051, 0.055, 0.057],
    [0.62, 0.05, 0.056, 0.058],
    [0.75, 0.05, 0.058, 0.06],
  ],
} satisfies Record<string, number[][]>

type Legs = keyof typeof LEGS

/** Wide trousers hang smoothly from hip to hip. */
const seat = loft([
  [0.765, 0.035, 0.022, 0.025, 0, 0],
  [0.78, 0.062, 0.037, 0.042, 0, 0],
  [0.8, 0.085, 0.052, 0.058, 0, 0],
  [0.84, 0.105, 0.064, 0.07, 0, 0],
  [0.9, 0.108, 0.067, 0.076, 0, 0],
  [0.96, 0.096, 0.061, 0.068, 0, 0],
  [1, 0.06, 0.04, 0.045, 0, 0],
])

/** Relaxed ones are plain in front down to where the legs part: no fold is drawn between them. */
const plainSeat = loft([
  [0.785, 0.012, 0.03, 0.03, 0, 0],
  [0.797, 0.03, 0.047, 0.05, 0, 0],
  [0.812, 0.06, 0.054, 0.058, 0, 0],
  [0.83, 0.088, 0.059, 0.065, 0, 0],
  [0.855, 0.106, 0.064, 0.071, 0, 0],
  [0.9, 0.108, 0.067, 0.076, 0, 0],
  [0.96, 0.096, 0.061, 0.068, 0, 0],
  [1, 0.06, 0.04, 0.045, 0, 0],
])
const SEATS: Partial<Record<Legs, Field>> = { wide: seat, relaxed: plainSeat }
/** Metres by which their legs part higher than those of others: short shorts would be a skirt. */
const HIGHER: Partial<Record<Legs, number>> = { relaxed: 0.035 }

/** Cloth of trousers from the waist to the floor; shorts are cut from it too. */
export function trousers(legs: Legs, wrinkles: number): Loose {
  const higher = HIGHER[legs] ?? 0
  const limb = loft([
    ...LEGS[legs].map(([y, a, b, c]) => [y!, a!, b!, c!, Math.max(0.052, a! + 0.0085), y! < 0.2 ? -0.008 : 0]),
    [0.83, 0.0495, 0.057, 0.061, 0.0585, -0.002],
    [0.9, 0.043, 0.048, 0.057, 0.055, -0.003],
    [0.95, 0.02, 0.02, 0.03, 0.052, -0.004],
  ])
  const fold = ([x, y, z]: Vec3) => {
    const low = smooth(0.26, 0.17, y) * smooth(0.06, 0.12, y) * 1.6 + Math.exp(-(((y - 0.46) / 0.05) ** 2)) * 1.2
    return 0.0016 * wrinkles * Math.sin(y * 150 + Math.sin(Math.atan2(Math.abs(x) - 0.052, z) * 2) * 2.2) * low
  }
  return {
    name: `trousers ${legs} ${wrinkles}`,
    field: (x, y, z) => {
      const cloth = melt(trunk(x, y, z) - 0.0045, limb(Math.abs(x), y, z), 0.008)
      const hips = SEATS[legs]
      return (hips ? melt(cloth, hips(x, y, z), legs === 'wide' ? 0.025 : 0.012) : cloth) - fold([x, y, z])
    },
    low: [-0.14925, -0.01, -0.1],
    high: [0.15, 1.07, 0.1],
    cell: [0.0095, legs === 'relaxed' ? 0.01 : 0.015, 0.0105],
    // Wide legs come close to each other: what went a little with the other one was torn out in jags.
    // Above them the cloth is drawn evenly from hip to hip, without a notch in the middle.
    weigh: ([x, y, z]) =>
      weightsAt([Math.sign(x) * Math.max(Math.abs(x), 0.02 * smooth(0.77, 0.7, y - higher)), y, z], {
        soft: mix(0.014, 0.05, smooth(0.735, 0.81, y)),
      }),
    whole: ([x, y]) => Math.abs(x) < 0.034 && Math.abs(y - higher - 0.745) < 0.05,
    // Between her legs a few points had a dent each.
    shade: ([x, y, z], normal) => {
      const near = smooth(0.06, 0.025, Math.abs(x)) * smooth(0.64, 0.775, y) * smooth(0.88, 0.82, y)
      return unit(lerp3(normal, [0, -0.2, clamp(z / 0.02, -1, 1)], near))
    },
  }
}

/**
 * Trousers that hide her thighs, and bend in longer bows than these: over a hip that goes aside, and in an arch from one
 * leg to the other.
 */
export const arched = (loose: Loose): Loose => ({
  ...loose,
  name: `${loose.name} arched`,
  weigh: ([x, y, z]) => {
    const hips = smooth(0.6, 0.78, y) * smooth(1, 0.95, y)
    return weightsAt([x, mix(y, JOINT + 0.65 * (y - JOINT), hips), z], {
      soft: Math.min(0.05, 0.0075 + 0.02 * Math.exp((y - 0.75) / 0.008)),
    })
  },
})

export interface HoodOptions {
  color: Color
  lining?: Color
  size?: number
}

/** A hood that lies on her back; in front it goes on as a collar along the neckline. */
export function hood({ color, lining = color, size = 1 }: HoodOptions): Surface {
  // Where its lining ends, there are two rows, or the colours would run into each other.
  const rows = [...Array.from({ length: 17 }, (_, i) => i / 16), 3 / 16, 13 / 16].sort((a, b) => a - b)
  const [outer, inner] = [rgb(color), rgb(lining)]
  // From front to back: [where, half its thickness, half its height, its middle's height, its inner radius].
  const shape = curve([
    [0, 0.006, 0.0105, 1.287, 0.0415],
    [0.05, 0.006, 0.0105, 1.296, 0.0415],
    [0.146, 0.0065, 0.0105, 1.3065, 0.041],
    [0.25, 0.007, 0.0105, 1.311, 0.0405],
    [0.5, 0.0105, 0.014, 1.31, 0.0405],
    [0.75, 0.018, 0.033, 1.281, 0.0435],
    // No thicker than long hair stands off her back.
    [1, 0.0185, 0.05, 1.253, 0.0455],
  ])
  return grid(
    56,
    rows.length - 1,
    (u, row) => {
      const i = Math.round(row * (rows.length - 1))
      const v = rows[i]!
      const around = u * TURN
      const back = (1 - Math.cos(around)) / 2
      const [, thick, high, middle, near] = shape(back) as [number, number, number, number, number]
      // Its seam lies inside, or a hard line would run across its back.
      const angle = (0.5 - v) * TURN
      const large = mix(1, size, smooth(0.4, 0.8, back))
      const ring = near + thick * large * (1 + Math.cos(angle))
      // Inside it goes down to her skin, or beside her neck one would look out below it.
      const lip = 0.008 * smooth(0.75, 0.87, v) * smooth(1, 0.87, v)
      const y = 1.3 - (1.3 - middle) * large + Math.sin(angle) * high * large - lip
      const wide = mix(1, 1.12, smooth(0.4, 0.9, back))
      const at: Vec3 = [Math.sin(around) * ring * wide, y, -0.012 + Math.cos(around) * ring - 0.012 * back * large]
      const inside = i <= 3 || i >= rows.length - 4
      return {
        at,
        weights: weightsAt([at[0] * 0.5, Math.min(1.262, y), 0], { armless: true }),
        color: dim(inside ? inner : outer, inside ? 0.5 : 0.25 * (1 - Math.sin(angle))),
      }
    },
    { round: true },
  )
}

/** Cloth that hangs down her back from the shoulders: u runs from her right to her left. */
export interface CapeOptions {
  weigh: (across: number, down: number) => Record<string, number>
  long: number
  /** Half its width at the hem. */
  wide?: number
  /** How far the hem stands off. */
  away?: number
  /** How long it lies close to her back, below long hair: 1 for cloth that stands off at once. */
  close?: number
  /** Share of the way down where skirts begin: from there on it spreads over them. */
  over?: number
  folds?: number
  columns?: number
  lines?: number
  repeat?: number
  scallop?: number
}

export function cape(options: CapeOptions): Surface {
  const { weigh, long, wide = 0.26, away = 0.2, close = 1.15, folds = 7, columns = 56 } = options
  const { lines = 18, repeat = 2, scallop = 0, over } = options
  const standsOff = (v: number) => (over ? (Math.max(0, v - over) / (1 - over)) ** 0.68 : v ** close)
  const cloth = grid(columns, lines, (u, v) => {
    const across = (u - 0.5) * 2
    const fold = Math.cos(u * folds * TURN)
    // What lies close to her back stays as narrow as the hair that falls over it.
    // Over skirts it soon spreads as far as they do, and comes round their sides: else one half would be veiled and the other not.
    const half = mix(0.104, wide, Math.max(v ** (0.7 * close), over ? 0.99 * standsOff(v) ** 0.75 : 0))
    const top = 1.289 - 0.02 * Math.abs(across) ** 2
    const behind = mix(0.05, 0.078, smooth(0, 0.18, v)) + away * standsOff(v)
    const round = 1 - across ** 2 * (over ? mix(0.55, 0.85, standsOff(v) ** 0.5) : mix(0.55, 0.75, v))
    const at: Vec3 = [
      half * Math.sin((across * Math.PI) / 2) ** 1 * (1 + 0.02 * fold * v),
      top - long * v - scallop * v ** 4 * Math.abs(Math.sin(u * folds * Math.PI)),
      -0.012 - behind * round - 0.016 * fold * smooth(0.05, 0.7, v),
    ]
    const shoulders = weightsAt([at[0], 1.262, -0.03], { armless: true })
    const free = smooth(0.02, 0.3, v)
    const weights: Record<string, number> = {}
    for (const [bone, share] of Object.entries(shoulders)) weights[bone] = share * (1 - free)
    for (const [bone, share] of Object.entries(weigh(u, v))) weights[bone] = (weights[bone] ?? 0) + share * free
    return {
      at: add3(at, [0, 0, 0]),
      weights,
      uv: [u * repeat, 1 - v],
      color: dim([1, 1, 1], 0.4 * (1 + fold) * smooth(0, 0.5, v)),
    }
  })
  // From one side to the other: seen from beside her, sheer cloth lies over itself, and drawn line by line it had steps.
  const column = (corners: Triangle) => Math.min(...corners.map((point) => point % (columns + 1)))
  return { ...cloth, triangles: [...cloth.triangles].sort((a, b) => column(a) - column(b)) }
}
