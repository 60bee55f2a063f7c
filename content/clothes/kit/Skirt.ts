import { add3, clamp, curve, girth, grid, length3, lerp3, map, mix, mixWeights, smooth, trunk } from '../../doll'
import type { Surface, Vec3, Weights } from '../../doll'
import { hang } from './bones'
import type { Chain, Hang } from './bones'
import { Cloth } from './Cloth'
import type { Area } from './Cloth'
import { dim, rgb } from './color'
import type { Color } from './color'
import { rowsOf } from './rows'
import type { Rows } from './rows'

const TURN = Math.PI * 2
/** Pictures repeat: a whole one would show threads of its upper edge below a scalloped hem. */
const WHOLE = 0.995

export interface SkirtOptions {
  /** Names its own swinging bones; a second layer hangs on those of the first one, `on`. */
  name?: string
  on?: Skirt
  /** Share by which it goes with the legs: 1 for a narrow gown. Short skirts need none, and lie over a lifted thigh. */
  follow?: number
  /** Height of its upper edge. */
  top: number
  /** Share of the way down, metres wider than the waist, metres below it; from 0 to 1. */
  rows: Rows
  gap?: number
  folds?: number
  /** Metres that a fold stands out at the hem. */
  depth?: number
  /** Pleats lie to one side: share of a pleat that rises. */
  pleat?: number
  /** Its folds are round outside and sharp inside: a border runs round them in arcs, where others would give it corners. */
  fluted?: boolean
  /** Its picture runs on evenly where pleats fall back, or the upright lines of plaid would be smeared there. */
  woven?: boolean
  columns?: number
  /** Left out, a layer bends where the skirt below it does, and moves as one with it. */
  lines?: number
  /** How often its picture repeats. */
  repeat?: number
  /** Raises or lowers the cloth at an angle. */
  hem?: (angle: number, share: number) => number
  /** The share of the way down to which it reaches at an angle: a round apron. It lies as close as a longer one. */
  round?: (angle: number, down: number) => number
  /** Metres by which its hem is higher between its folds than on them: an even one makes long plain cloth stiff. */
  wavy?: number
  /** Angles of its sides when it does not go all round: an apron, or a gown open in front. */
  between?: [number, number]
  /** Depth beside width. */
  squash?: number
  jitter?: number
  /** Share of the way down where folds begin. */
  from?: number
  /** Lies on the crests of its folds, as what is sewn on them does; a function does so only where a large print is. */
  taut?: boolean | ((angle: number, share: number) => number)
  /** How dark the valleys of the folds are. */
  shade?: number
  /** Metres above the hem from which on it bends down and in: a wide one ends beside her in a curve, not in a spike. */
  rolled?: number
  color?: Color | ((angle: number, share: number) => Vec3)
}

/**
 * Share by which folds are shallower at the hem than the light on them tells. One hides the next beside her, and borders
 * climbed there in square steps.
 */
const CALM = 0.9

/** How much closer its lines of points lie for each radian by which the cloth turns: hips are round, hems nearly straight. */
const BEND = 3
/** A sharp crease, as between two puffs, turns at one line: more of them would lie there for nothing. */
const CREASE = 0.35
const LEGS = ['Bip001_L_Thigh', 'Bip001_R_Thigh', 'Bip001_L_Calf', 'Bip001_R_Calf']
/** How much closer they lie where her legs take the cloth over: far apart, her lifted knee showed as a corner. */
const LED = 2.4

/** What short skirts hang on, which tilt below her waist: there, too, they had a corner beside her with lines far apart. */
const tilted = (weights: Weights) =>
  Object.entries(weights).reduce((sum, [bone, share]) => sum + (bone.endsWith('_led') ? share : 0), 0)

/**
 * How long the cloth is, and the way from a share of its length to the share of the way down and back; `line` finds a
 * line of points.
 */
function lengthwise(
  row: (share: number) => number[],
  outline: (share: number) => number,
  carried: (share: number) => Weights,
) {
  const count = 64
  const lengths = [0]
  const marks = [0]
  let before = 0
  for (let i = 1; i <= count; i++) {
    const [above, below] = [row((i - 1) / count), row(i / count)]
    const down = below[2]! - above[2]!
    const slope = Math.atan2(outline(i / count) - outline((i - 1) / count), down)
    lengths.push(lengths[i - 1]! + Math.hypot(below[1]! - above[1]!, down))
    const turned = i > 1 ? BEND * Math.min(CREASE, Math.abs(slope - before)) : 0
    const [held, next] = [carried((i - 1) / count), carried(i / count)]
    const led = LEGS.reduce((sum, bone) => sum + Math.abs((next[bone] ?? 0) - (held[bone] ?? 0)), 0)
    marks.push(marks[i - 1]! + turned + (LED * (led + Math.max(0, tilted(next) - tilted(held)))) / 2)
    before = slope
  }
  const long = lengths[count]!
  marks.forEach((bent, i) => (marks[i] = bent + lengths[i]! / long))
  /** Where a list of growing numbers reaches a share of its last one. */
  const reached = (list: number[], share: number) => {
    const wanted = list[count]! * share
    const i = list.findIndex((number, k) => k > 0 && number >= wanted - 1e-9)
    return (i - (list[i]! - wanted) / (list[i]! - list[i - 1]!)) / count
  }
  const even = (v: number) => reached(lengths, v)
  const line = (v: number) => reached(marks, v)
  const lengthAt = (share: number) => {
    const i = Math.min(count - 1, Math.floor(share * count))
    return mix(lengths[i]!, lengths[i + 1]!, share * count - i) / long
  }
  return { long, even, line, lengthAt }
}

/** Folds lie closer in some places than in others, the more so towards the hem. */
const wander = (angle: number) => Math.sin(angle * 3 + 1) + 0.6 * Math.sin(angle * 5 + 2.2)

/** No skirt is narrower than both legs together. */
function aroundLegs(angle: number, y: number): number {
  const wide = y > 0.46 ? mix(0.086, 0.103, smooth(0.46, 0.83, y)) : mix(0.074, 0.086, smooth(0.1, 0.46, y))
  const deep = mix(0.046, 0.06, smooth(0.3, 0.83, y))
  return 1 / Math.hypot(Math.sin(angle) / wide, Math.cos(angle) / deep)
}

export interface OnCloth {
  at: Vec3
  weights: Weights
  color: Vec3
}

/** Cloth that hangs round the waist. `at` gives any place above it, for frills, petals, ribbons and bows. */
export class Skirt {
  readonly options: SkirtOptions
  readonly surface: Surface
  readonly area: Area
  readonly chains: Chain[]
  readonly #hang: Hang
  readonly #row: (share: number) => number[]
  /** What it lies on closely. */
  readonly #over: Skirt | undefined
  /** The shares of the way down at which its lines of points lie. */
  readonly #lines: number[]
  /** Metres by which it grows wider for each metre down, near its hem. */
  readonly #flare: number
  /** How far the hem is drawn in at a share of the way down. */
  readonly #rolled: (share: number) => number

  constructor(options: SkirtOptions) {
    this.options = options
    if (!options.lines) this.#over = options.on
    const rows = rowsOf(options.rows)
    const end = rows.at(-1)!
    this.#row = curve(rows)
    const above = this.#row(0.85)
    this.#flare = options.wavy ? (end[1]! - above[1]!) / (end[2]! - above[2]!) : 0
    const { name = '', top, follow } = options
    const front = end[2]! - (options.hem?.(0, 1) ?? 0)
    const widest = Math.max(...rows.map(([, out]) => out!))
    this.#hang = options.on ? options.on.#hang : hang({ name, top, long: end[2]!, front, out: end[1]!, widest, follow })
    this.chains = options.on ? [] : this.#hang.chains
    const { folds = 16, columns = Math.max(48, folds * 6), lines = 12, repeat = 6, between = [0, TURN] } = options
    const { long, even, line, lengthAt } = lengthwise(
      this.#row,
      (share) => this.#round(Math.PI / 2, share),
      (share) => this.#hang.wanted(0.6, top - this.#row(share)[2]!),
    )
    const { rolled = 0 } = options
    // It ends nearly upright, however wide the skirt is.
    const wider = this.#round(Math.PI / 2, 1) - this.#round(Math.PI / 2, even(1 - rolled / long))
    this.#rolled = (share) =>
      rolled && (wider / 2 + 0.1 * rolled) * clamp(1 - ((1 - lengthAt(share)) * long) / rolled) ** 2
    const across = options.woven ? this.#across(columns) : undefined
    this.#lines = this.#over
      ? this.#linesOver(this.#over)
      : Array.from({ length: lines + 1 }, (_, i) => line(i / lines))
    if (rolled) {
      const bends = [1, 0.6, 0.25].map((part) => even(1 - (part * rolled) / long))
      this.#lines = [...this.#lines.filter((share) => lengthAt(share) < 1 - (1.4 * rolled) / long), ...bends, 1]
    }
    const last = this.#lines.length - 1
    const sewn = (calm: number) =>
      grid(
        columns,
        last,
        (u, v) => {
          const share = this.#lines[Math.round(v * last)]!
          // The sides of a round apron are steep: there its columns are narrow.
          const part = options.round && options.between ? 0.5 + 0.5 * Math.sin(Math.PI * (u - 0.5)) : u
          return {
            ...this.#place(mix(between[0], between[1], part), share, 0, calm),
            uv: [(across?.[Math.round(u * columns)] ?? part) * repeat, 1 - lengthAt(share) * WHOLE],
          }
        },
        { round: !options.between },
      )
    const deep = sewn(0)
    const { points, triangles } = sewn(CALM)
    this.surface = { points: points.map((point, i) => ({ ...point, normal: deep.points[i]!.normal })), triangles }
    const radius = (v: number) => girth(options.top, Math.PI / 2) + this.#row(even(v))[1]! * 0.95
    this.area = {
      wide: (v) => ((between[1] - between[0]) * radius(v)) / repeat,
      long,
    }
  }

  /** A picture for it, to be painted in metres. */
  cloth(px?: number): Cloth {
    // Prints would run over the edge of cloth that does not go all round, and appear cut at its other one.
    const { between, repeat } = this.options
    return new Cloth(this.area, { px, round: !between || repeat !== 1 })
  }

  /** Where on its picture the crest of a fold lies, for prints that a valley would cut in half. */
  crest(fold: number, down: number): number {
    const { folds = 16, jitter = 0.35, between = [0, TURN], repeat = 6 } = this.options
    let angle = 0
    for (let i = 0; i < 6; i++) angle = ((fold + 0.5 - jitter * 0.5 * wander(angle) * down) / folds) * TURN
    return ((angle - between[0]) / (between[1] - between[0])) * repeat
  }

  /** The same without its folds, for pockets and ribbons: they would crumple in them, or sink in. */
  get taut(): Skirt {
    return new Skirt({ ...this.options, on: this.options.on ?? this, taut: true })
  }

  /** The share of its whole breadth at each column of points, measured over its folds. */
  #across(columns: number): number[] {
    const { between = [0, TURN] } = this.options
    const places = Array.from({ length: columns + 1 }, (_, i) => this.at(mix(...between, i / columns), 0.75).at)
    const lengths = [0]
    for (let i = 1; i <= columns; i++) lengths.push(lengths[i - 1]! + length3(add3(places[i]!, places[i - 1]!, -1)))
    return lengths.map((length) => length / lengths[columns]!)
  }

  /** How far it reaches from her axis, but for its folds. */
  #round(angle: number, share: number, y?: number): number {
    const { top, gap = 0.004, squash = 0.88 } = this.options
    const [, out, drop] = this.#row(share) as Vec3
    const height = y ?? top - drop
    const hips = girth(Math.max(height, 0.93), angle, trunk, 0.002)
    // Softly from hips to legs: any step between them is seen all along narrow cloth.
    const legs = Math.max(0, aroundLegs(angle, height) - hips) * smooth(0.97, 0.83, height)
    const wide = girth(top, angle, trunk, 0.002) + out * (squash + (1 - squash) * Math.sin(angle) ** 2)
    // Softly from one to the other, too: where they met, her outline had a corner.
    const soft = 0.025 * smooth(0, 0.2, share)
    const near = Math.max(0, soft - Math.abs(hips + legs - wide))
    return (
      Math.max(hips + legs, wide) +
      (soft && near ** 2 / soft / 4) +
      mix(Math.min(gap, 0.0045), gap, smooth(0, 0.1, share))
    )
  }

  /** Outlines at the angles asked for, as places [away from her axis, height]. */
  readonly #outlines = new Map<number, [number, number][]>()

  /** The height of the place of this cloth over which another layer's place hangs. */
  #below(angle: number, away: number, high: number): number {
    const key = Math.round(angle * 1e5)
    let outline = this.#outlines.get(key)
    if (!outline) {
      outline = Array.from({ length: 41 }, (_, i) => [
        this.#round(angle, i / 40),
        this.options.top - this.#row(i / 40)[2]!,
      ])
      this.#outlines.set(key, outline)
    }
    let nearest = Infinity
    let found = high
    for (let i = 1; i < outline.length; i++) {
      const [[r, y], [r2, y2]] = [outline[i - 1]!, outline[i]!]
      const [dr, dy] = [r2 - r, y2 - y]
      const along = ((away - r) * dr + (high - y) * dy) / (dr * dr + dy * dy)
      const part = Math.max(0, i < outline.length - 1 ? Math.min(1, along) : along)
      const far = Math.hypot(away - r - dr * part, high - y - dy * part)
      if (far < nearest) {
        nearest = far
        found = y + dy * part
      }
    }
    return found
  }

  /** Where it bends as the cloth below it does. With lines elsewhere, that one's bends would come through it. */
  #linesOver(on: Skirt): number[] {
    const { top } = this.options
    const steps = 200
    const heights = Array.from({ length: steps + 1 }, (_, i) =>
      on.#below(0, this.#round(0, i / steps), top - this.#row(i / steps)[2]!),
    )
    const over = on.#lines.flatMap((share) => {
      const high = on.options.top - on.#row(share)[2]!
      const i = heights.findIndex((height) => height <= high)
      return i > 0 && i < steps ? [i / steps] : []
    })
    const gap = 0.5 / (over.length + 1)
    return [0, ...over.filter((share) => share > 0.02 && share < 1 - gap), 1]
  }

  /** The same on the flat piece of cloth between two of its columns. */
  between(angle: number, down: number, lift = 0): OnCloth {
    const { between, round, columns } = this.options
    if (between || round || !columns) return this.at(angle, down, lift)
    const place = (angle / TURN) * columns
    const [a, b] = [0, 1].map((by) => this.at(((Math.floor(place) + by) / columns) * TURN, down, lift)) as [
      OnCloth,
      OnCloth,
    ]
    const part = place - Math.floor(place)
    return {
      at: lerp3(a.at, b.at, part),
      weights: mixWeights(a.weights, b.weights, part),
      color: lerp3(a.color, b.color, part),
    }
  }

  /** `share` beyond 1 goes on past the hem. */
  at(angle: number, down: number, lift = 0): OnCloth {
    return this.#place(angle, down, lift, CALM)
  }

  /** With folds that are shallower at the hem by a share. */
  #place(angle: number, down: number, lift: number, calm: number): OnCloth {
    if (down > 1) {
      const [end, before] = [this.#place(angle, 1, lift, calm), this.#place(angle, 0.96, lift, calm)]
      return { ...end, at: add3(end.at, add3(end.at, before.at, -1), (down - 1) / 0.04) }
    }
    const share = down * (this.options.round?.(angle, down) ?? 1)
    const { top, folds = 16, depth = 0.012, pleat = 0, fluted } = this.options
    const { jitter = 0.35, from = 0.05, shade = 0.8, hem, wavy = 0, taut, woven, color = '#ffffff' } = this.options
    const phase = (angle / TURN) * folds + jitter * 0.5 * wander(angle) * share
    // More in some places than in others, or it would look cut in scallops.
    const raised = wavy && wavy * (0.37 + 0.08 * wander(angle)) * (1 + Math.cos(phase * TURN)) * smooth(0.75, 1, share)
    const y = top - this.#row(share)[2]! + (hem?.(angle, share) ?? 0) + raised
    const part = phase - Math.floor(phase)
    const free = pleat
      ? (part < pleat ? part / pleat : 1 - (part - pleat) / (1 - pleat)) * 2 - 1
      : fluted
        ? 2 * Math.abs(Math.sin(phase * Math.PI)) ** 1.2 - 1
        : 1 - 2 * Math.abs(Math.cos(phase * Math.PI)) ** 1.6
    const fold = folds ? mix(free, 1, typeof taut === 'function' ? taut(angle, share) : +!!taut) : 0
    const grown = smooth(from, 1, share) ** 0.8
    const own = this.#round(angle, share, y)
    const shallow = mix(fold, 1, folds && calm * smooth(0.6, 0.95, share))
    const r = own + lift + shallow * depth * grown - this.#rolled(share) - raised * this.#flare
    // A layer goes with what it lies on, or the lower one would come before its hem when she lifts a knee.
    const over = this.#over
    const carried = over ? mix(y, over.#below(angle, own, y), smooth(0, 0.15, share)) : y
    const tint = typeof color === 'function' ? color(angle, share) : rgb(color)
    return {
      at: [Math.sin(angle) * r, y + (woven ? 0 : shallow * depth * 0.12 * grown), 0.002 + Math.cos(angle) * r],
      weights: this.#hang.weigh(angle, carried),
      color: folds ? dim(tint, ((shade * (1 - fold)) / 2) * (0.25 + 0.75 * grown)) : tint,
    }
  }
}

export interface FrillOptions {
  /** Where its seam lies, and how long it is, in shares of the skirt. */
  from: number
  long: number
  lift?: number
  out?: number
  /** How late it leaves the skirt: above 1, it flows out of it without a corner. */
  flow?: number
  wave?: number
  count?: number
  rows?: number
  /** Points between two waves. */
  fine?: number
  repeat?: number
  color?: Color
  /** How dark its valleys are. */
  shade?: number
  /** Lets the seam rise and fall; times `down` only the hem does. */
  sway?: (angle: number, down: number) => number
  between?: [number, number]
  /** Its lower edge bends back to the skirt, as that of icing does. */
  thick?: boolean
  /** Hangs in `drops`: points lie closest where two of them meet, or their sides would be straight. */
  dripping?: boolean
}

/**
 * Icing or honey that runs down in round drops, `count` of them and each of its own length, from `least` to `most` in
 * shares of the skirt. A frill of as many waves bulges where they hang.
 */
export const drops =
  (count: number, least: number, most: number) =>
  (angle: number): number => {
    const place = (angle / TURN) * count + 0.25
    const across = 2 * (place - Math.floor(place)) - 1
    const long = mix(least, most, 0.5 + 0.5 * Math.sin((Math.floor(place) % count) * 2.4))
    return long * Math.sqrt(1 - across * across)
  }

/** Metres from a skirt to a frill below it. */
const UNDER = -0.002

/** A gathered frill on a skirt. */
export function frill(on: Skirt, options: FrillOptions): Surface {
  const { from, long, lift = 0.002, out = 0.012, flow = 0.7, wave = 0.006, count = 72 } = options
  const { rows = 2, fine = 4, repeat = count / 6, color = '#ffffff', shade = 0.6, sway = () => 0 } = options
  const { between = [0, TURN], thick, dripping } = options
  const tint = rgb(color)
  const [a, b] = between
  const waves = Math.round((count * (b - a)) / TURN)
  // What hangs out from under a skirt stays there up to its hem, where a line of points lies: it would cut through it.
  const hem = lift < 0 ? (1 - from) / long : 0
  return grid(
    waves * fine,
    rows,
    (even, part) => {
      const place = even * waves + 0.25
      const u = dripping ? (Math.floor(place) + (1 - Math.cos((place % 1) * Math.PI)) / 2 - 0.25) / waves : even
      const v = hem ? (part < 0.5 ? 2 * part * hem : mix(hem, 1, 2 * part - 1)) : part
      const angle = mix(a, b, u)
      const up = Math.sin(u * waves * TURN)
      const off = (lift + out * v ** flow + wave * (up + 1) * v) * (thick ? Math.sqrt(1 - v ** 5) : 1)
      const down = from + long * v + sway(angle, v)
      // Its seam lies on the cloth as that is made of flat pieces: over its true folds it would sink in, and be jagged.
      const spot =
        v || lift < 0 ? on.at(angle, down, v <= hem ? Math.min(off, UNDER) : off) : on.between(angle, down, off)
      return { ...spot, uv: [u * repeat, 1 - v * WHOLE], color: dim(tint, shade * (1 - up) * (0.3 + 0.7 * v)) }
    },
    { round: b - a > 6.28 },
  )
}

export interface SashOptions {
  /** Angles and shares at which it begins and ends. */
  from: [angle: number, share: number]
  to: [angle: number, share: number]
  width?: number
  widen?: number
  /** Above the skirt: all along, or at its beginning and its end. */
  lift?: number | [number, number]
  rows?: number
  notch?: number
  color?: Color
}

/** A ribbon that lies on a skirt. */
export function sash(on: Skirt, options: SashOptions): Surface {
  const { from, to, width = 0.03, widen = 1.5, lift = 0.012, rows = 12, notch = 0.3, color = '#ffffff' } = options
  const wave = Math.min(0.004, width * 0.1)
  const [low, high] = typeof lift === 'number' ? [lift, lift] : lift
  const tint = rgb(color)
  return grid(4, rows, (u, k) => {
    const [angle, share] = [mix(from[0], to[0], k), mix(from[1], to[1], k)]
    const [x, , z] = on.at(angle, share).at
    const aside = ((u - 0.5) * width * mix(1, widen, k)) / Math.hypot(x, z)
    const fold = Math.sin(u * 9 + k * 5)
    const end = k > 0.99 ? notch * width * (1 - Math.abs(u - 0.5) * 2) : 0
    const place = on.at(angle + aside, share - end, mix(low, high, smooth(0, 0.25, k)) + wave * fold)
    // Its sides turn into the shade, or it would look painted on.
    const side = 0.9 * Math.abs(2 * u - 1) ** 3
    return { ...place, uv: [u, 1 - k], color: dim(tint, Math.max(side, 0.5 * (1 - fold) * (1 - k * 0.5))) }
  })
}

/** Metres from the upper edge of a skirt to the knot of a bow on the belt. */
const KNOT = 0.011

/** Both tails of a bow at the back of the waist: hanging straight they would sink into a wide skirt. */
export const bowTails = (
  on: Skirt,
  { color, width = 0.03, long = 0.5 }: Pick<SashOptions, 'color' | 'width'> & { long?: number },
) => {
  // Sagging a little into the folds: straight from crest to crest, they would stand off the skirt like boards to who looks
  // from beside her.
  const draped = new Skirt({ ...on.taut.options, taut: () => 0.4 })
  return [1, -1].map((side) => {
    const tail = sash(draped, {
      color,
      rows: 11,
      // One over the other.
      width: width * 0.68,
      widen: 2.5,
      lift: side > 0 ? 0.0065 : 0.003,
      from: [Math.PI + side * 0.05, 0],
      to: [Math.PI + side * 0.24, long],
      notch: 1.3,
    })
    // Gathered, they come out from under the knot: begun below the belt, they would hang on nothing.
    return map(tail, ({ at: [x, y, z], uv }) => {
      const down = 1 - uv![1]
      // Their ends lie on the crests: sunk into the folds, they would be torn.
      const up = 1 + (0.005 * smooth(0.7, 1, down)) / Math.hypot(x, z)
      return { at: [x * up * mix(0.45, 1, smooth(0, 0.2, down)), y + KNOT * smooth(0.08, 0, down), z * up] }
    })
  })
}

export interface PetalOptions {
  angle: number
  from?: number
  to?: number
  width?: number
  lift?: number
  curl?: number
  hollow?: number
  waist?: number
  /** Where it is widest begins its tip; 1 gives a square end. */
  tip?: number
  /** Lines of points: a great round petal needs more of them. */
  lines?: number
  color?: (across: number, down: number) => Vec3
}

/** Its width at a share of the way down: it ends in a corner, for a needle would crumple. */
export const petalShape = (down: number, waist = 0.45, tip = 0.45) =>
  mix(waist, 1, smooth(0, 0.5, down)) * (1 - clamp((down - tip) / (1.002 - tip)) ** 2)

/** One petal or leaf on a skirt: pointed, hollow along its middle, its tip curling outwards. */
export function petal(on: Skirt, options: PetalOptions): Surface {
  const { angle, from = 0, to = 1, width = 0.1, lift = 0.004, curl = 0.02, hollow = 0.006 } = options
  const { waist, tip, lines = 14, color = () => [1, 1, 1] } = options
  return grid(8, lines, (u, v) => {
    // Closer lines of points towards its tip, which is round.
    const k = 1 - (1 - v) ** 1.3
    const share = mix(from, to, k)
    const [x, , z] = on.at(angle, share).at
    const shape = petalShape(k, waist, tip)
    const across = (u - 0.5) * 2
    const off =
      lift * smooth(-0.1, 0.35, k) +
      curl * k ** 3 -
      hollow * (1 - across * across) * (k - 0.1) +
      // Flat at its root, or it would stand off below a belt like a shelf.
      0.006 * (1 - Math.abs(across)) * smooth(0, 0.3, k)
    const place = on.at(
      angle + (((across * width) / 2) * shape) / Math.hypot(x, z),
      share - 0.05 * across * across * k,
      off,
    )
    // Its outline cuts the picture, which would tremble if it were squeezed into the narrow ends.
    const uv: [number, number] = [0.5 + (across * shape) / 2, 1 - k * WHOLE]
    return { ...place, uv, color: dim(color(u, k), (1 - k) * 0.6 + 0.12 * (1 - Math.abs(across))) }
  })
}

/** Petals all round, every second one lying `over` its neighbours by so many metres. */
export const petals = (
  on: Skirt,
  count: number,
  { over = 0.003, ...options }: Omit<PetalOptions, 'angle'> & { over?: number },
  turn = 0,
): Surface[] =>
  Array.from({ length: count }, (_, i) =>
    petal(on, {
      ...options,
      lift: (options.lift ?? 0.004) + (i % 2) * over,
      angle: ((i + turn) / count) * TURN,
      to: (options.to ?? 1) * (1 + 0.05 * Math.sin(i * 2.4)),
    }),
  )
