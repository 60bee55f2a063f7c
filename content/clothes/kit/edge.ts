import {
  add3,
  borders,
  clamp,
  cross3,
  dot3,
  girth,
  gradient,
  grid,
  join,
  length3,
  lerp3,
  mixWeights,
  smooth,
  trunk,
  unit,
  weightsAt,
} from '../../doll'
import type { Cut, Field, Point, Surface, Vec3, Weights } from '../../doll'
import { dim, rgb } from './color'
import type { Color } from './color'
import { rowsOf } from './rows'
import type { Rows } from './rows'

const TURN = Math.PI * 2

/** A place on a seam: `normal` points out of the cloth, `side` away from it, `along` the seam. */
export interface Knot {
  at: Vec3
  normal: Vec3
  along: Vec3
  side: Vec3
  weights: Weights
}

/** Evenly spaced places along an edge, where trims are sewn on. */
export interface Seam {
  knots: Knot[]
  long: number
  closed: boolean
}

type Rough = Pick<Point, 'at' | 'normal' | 'weights'>

export function seam(points: Rough[], step = 0.006, { closed = true, ease = 3 } = {}): Seam {
  const n = points.length
  const lengths = [0]
  for (let i = 1; i <= (closed ? n : n - 1); i++) {
    lengths.push(lengths[i - 1]! + length3(add3(points[i % n]!.at, points[i - 1]!.at, -1)))
  }
  const long = lengths.at(-1)!
  const count = Math.max(4, Math.round(long / step))
  let j = 0
  let places: Rough[] = Array.from({ length: count + 1 }, (_, i) => {
    const s = Math.min((long * i) / count, long - 1e-9)
    while (lengths[j + 1]! <= s) j++
    const t = (s - lengths[j]!) / (lengths[j + 1]! - lengths[j]! || 1)
    const [a, b] = [points[j]!, points[(j + 1) % n]!]
    return {
      at: lerp3(a.at, b.at, t),
      normal: unit(lerp3(a.normal, b.normal, t)),
      weights: mixWeights(a.weights, b.weights, t),
    }
  })
  const near = (i: number, by: number) => places[closed ? (i + by + count) % count : clamp(i + by, 0, count)]!
  for (let round = 0; round < ease; round++) {
    places = places.map((place, i) => {
      if (!closed && (i === 0 || i === count)) return place
      const [before, after] = [near(i, -1), near(i, 1)]
      return {
        ...place,
        at: lerp3(place.at, lerp3(before.at, after.at, 0.5), 0.5),
        normal: unit(add3(add3(place.normal, before.normal), after.normal)),
      }
    })
  }
  // Eased, it has drawn in at every corner, and cloth or skin would show beside a trim.
  places = places.map((place, i) => {
    if (!closed && (i === 0 || i === count)) return place
    const between = lerp3(near(i, -1).at, near(i, 1).at, 0.5)
    return { ...place, at: add3(place.at, add3(place.at, between, -1), 0.4 * ease) }
  })
  const knots = places.map((place, i): Knot => {
    const along = unit(add3(near(i, 1).at, near(i, -1).at, -1))
    return { ...place, along, side: unit(cross3(along, place.normal)) }
  })
  return { knots, long, closed }
}

/** On the crest of her shoulder a seam cuts the corner between two places, and its trim would sink into the cloth. */
const overCrest = (on: Seam): Seam => ({
  ...on,
  knots: on.knots.map((knot) => {
    const crest = smooth(0.45, 0.85, knot.normal[1]) * smooth(1.22, 1.25, knot.at[1])
    return { ...knot, at: add3(knot.at, knot.normal, 0.0011 * crest) }
  }),
})

/** The cut edges of a shell, the highest first. */
export function edges(surface: Surface, step = 0.0085, ease = 3): Seam[] {
  const top = (loop: Point[]) => Math.max(...loop.map(({ at }) => at[1]))
  return borders(surface)
    .sort((a, b) => top(b) - top(a))
    .map((loop) => overCrest(seam(loop, step, { ease })))
}

/** The piece of a closed seam on the positive side of a line. */
export function pieceOf({ knots, long }: Seam, line: Cut): Seam {
  const first = knots.findIndex(({ at }, i) => line(at) > 0 && line(knots.at(i - 1)!.at) <= 0)
  // Its last knot is its first again.
  const piece = [...knots.slice(first), ...knots.slice(1, first)].filter(({ at }) => line(at) > 0)
  return { knots: piece, long: (long * piece.length) / knots.length, closed: false }
}

/** Without the knots that lie on a straight line between others: the bends keep theirs, and a fine seam costs no more. */
export function sparing({ knots, ...rest }: Seam, off = 0.00025): Seam {
  const kept = [knots[0]!]
  for (let from = 0; from < knots.length - 1;) {
    let to = from + 1
    while (to < knots.length - 1 && straight(knots.slice(from, to + 2), off)) to++
    kept.push(knots[to]!)
    from = to
  }
  return { ...rest, knots: kept }
}

/** Whether the knots between the first and the last lie within `off` metres of the line between those. */
function straight(knots: Knot[], off: number): boolean {
  const [first, last] = [knots[0]!.at, knots.at(-1)!.at]
  const line = add3(last, first, -1)
  const long = length3(line)
  return long < 0.02 && knots.every(({ at }) => length3(cross3(add3(at, first, -1), line)) < off * long)
}

/** With more knots where it turns: a broad band round a sharp bend would have corners at its outer edge. */
export const fanned = ({ knots, ...rest }: Seam): Seam => ({
  ...rest,
  knots: knots.flatMap((knot, i) => {
    const next = knots[i + 1]
    if (!next || Math.min(dot3(knot.side, next.side), dot3(knot.normal, next.normal)) > 0.985) return [knot]
    const between = [1 / 3, 2 / 3].map((t): Knot => {
      const way = (of: 'normal' | 'along' | 'side') => unit(lerp3(knot[of], next[of], t))
      return {
        at: lerp3(knot.at, next.at, t),
        normal: way('normal'),
        along: way('along'),
        side: way('side'),
        weights: mixWeights(knot.weights, next.weights, t),
      }
    })
    return [knot, ...between]
  }),
})

export const shifted = ({ knots, ...rest }: Seam, side: number, out: number): Seam => ({
  ...rest,
  knots: knots.map((knot) => ({ ...knot, at: add3(add3(knot.at, knot.side, side), knot.normal, out) })),
})

/** As one even curve that keeps its size: laid on cloth, its knots waver with the cloth's triangles. */
export function evened({ knots, ...rest }: Seam, rounds = 4): Seam {
  let places = knots.map(({ at }) => at)
  for (let round = 0; round < rounds; round++)
    for (const share of [0.5, -0.52])
      places = places.map((at, i) => {
        // The last knot of a ring is its first again.
        const last = places[i - 1] ?? (rest.closed ? places.at(-2)! : at)
        const next = places[i + 1] ?? (rest.closed ? places[1]! : at)
        return lerp3(at, lerp3(last, next, 0.5), share)
      })
  return { ...rest, knots: knots.map((knot, i) => ({ ...knot, at: places[i]! })) }
}

/**
 * Deeper by `by` metres where it crosses her shoulder: seen from the front, a coloured cord would end there in a little horn.
 * Down her back it is so by `behind`, and no hook to who looks from beside her.
 */
export const sunkOnCrest = ({ knots, ...rest }: Seam, by: number, behind = 0): Seam => ({
  ...rest,
  knots: knots.map((knot) => {
    // Further down behind: from the front, what lies there would look out over her shoulder.
    const [, up, ahead] = knot.normal
    const crest = smooth(0.6, 0.2, Math.max(ahead, -0.65 * ahead)) * smooth(0.2, 0.5, up)
    const deep = Math.max(by * crest, behind * smooth(-0.65, -0.88, knot.normal[2]))
    return { ...knot, at: add3(knot.at, knot.normal, -deep) }
  }),
})

export interface StripOptions {
  color?: Color
  /** How often the picture repeats along the seam. */
  repeat?: number
  /** Height of the waves of a ruffle, and how many there are on a metre. */
  wave?: number
  count?: number
  /** Narrow at both ends. */
  taper?: boolean
  /** The share by which it is narrower where it crosses a shoulder: there it would stand up as a peg. */
  crossing?: number
}

/** A band along a seam; its profile is a list of [away from the cloth, out of it]. */
export function strip(on: Seam, profile: Rows, options: StripOptions = {}): Surface {
  const { color, repeat = 1, wave = 0, count = 60, taper = false, crossing = 0 } = options
  const steps = on.knots.length - 1
  const lines = rowsOf(profile)
  const rows = lines.length - 1
  // Its picture lies evenly on it, whatever the distances of its lines.
  const lengths = [0]
  for (let i = 1; i <= rows; i++)
    lengths.push(lengths[i - 1]! + Math.hypot(lines[i]![0]! - lines[i - 1]![0]!, lines[i]![1]! - lines[i - 1]![1]!))
  // With fewer places for each wave a frill would be a row of spikes.
  const waves = Math.round(Math.min(on.long * count, steps / 5)) * TURN
  const tint = rgb(color ?? '#ffffff')
  return grid(
    steps,
    rows,
    (u, v) => {
      const { at, normal, side, weights } = on.knots[Math.round(u * steps)]!
      const line = Math.round(v * rows)
      const [away, out] = lines[line] as [number, number]
      const end = taper ? Math.min(1, Math.sin(Math.PI * u) * 2.5) : 1
      const narrow = end * (1 - crossing * smooth(0, 0.8, normal[1]) * smooth(1.2, 1.25, at[1]))
      const up = Math.sin(u * waves)
      return {
        at: add3(add3(at, side, away * narrow), normal, out * narrow + wave * v * up),
        weights,
        // Not to the very end, where the picture's other side would shine in as a hairline.
        uv: [u * repeat, 1 - (0.995 * lengths[line]!) / lengths[rows]!],
        color: wave ? dim(tint, 0.55 * (1 - up) * (0.35 + 0.65 * v)) : tint,
      }
    },
    { round: on.closed },
  )
}

/** Cords thinner than this are closed all round: behind her neck one sees them from inside. */
const THIN = 0.0032

/** A cord; a thick one is open on the side that lies on the cloth, and a thin one may be flat. */
export function piping(on: Seam, r = 0.0022, color?: Color, high = r): Surface {
  const [left, right] = [`${-r} ${-high * 0.3}`, `${r} ${-high * 0.3}`]
  const options = { color, crossing: 0.4 }
  if (r >= THIN) return strip(on, `${left}, ${-r * 0.6} ${r * 0.8}, ${r * 0.6} ${r * 0.8}, ${right}`, options)
  const { points, triangles } = strip(on, `${left}, 0 ${high}, ${right}, ${left}`, options)
  // Shaded as a soft curve: with its own few corners one half would be dark.
  const soft = points.map((point, i) => {
    const { normal, side } = on.knots[i % on.knots.length]!
    return { ...point, normal: unit(add3(normal, side, [-0.5, 0, 0.5, -0.5][Math.floor(i / on.knots.length)]!)) }
  })
  return { points: soft, triangles }
}

/** Behind her a bodice's trim comes out from under the cloth: on it, beside her turned back, it would stand off as a tab. */
export const tucked = ({ knots, ...rest }: Seam): Seam => ({
  ...rest,
  knots: knots.map((knot) => ({
    ...knot,
    at: add3(knot.at, knot.normal, -0.0035 * smooth(-0.015, -0.03, knot.at[2])),
  })),
})

/** It overlaps the cloth a little, on whichever side of the seam it hangs. */
export const ruffle = (on: Seam, width = 0.014, options: StripOptions = {}) =>
  strip(on, `${-0.003 * Math.sign(width)} .0028, ${width * 0.5} .004, ${width} .005`, {
    wave: 0.0024,
    count: 75,
    ...options,
  })

/** A flat band in the middle of a seam; `wide` is half its width. */
export const ribbonOn = (on: Seam, wide: number, options: StripOptions & { high?: number } = {}) => {
  const { high = 0.0024 } = options
  return strip(
    on,
    `${-wide * 1.05} -.002, ${-wide} ${high * 0.6}, 0 ${high}, ${wide} ${high * 0.6}, ${wide * 1.05} -.002`,
    options,
  )
}

/**
 * The soft edge of a strapless bodice. It leans towards her, or it would stand off under her arms as a flap; any closer, skin
 * would come through it when she lifts them.
 */
export const softEdge = (on: Seam) => strip(on, '-.003 .0006, .002 .0034, .0095 .0029', { wave: 0.0008 })

export function ball(at: Vec3, radius: number, weights: Weights, color: Color = '#ffffff', sides = 6): Surface {
  const tint = rgb(color)
  return grid(
    sides,
    Math.max(3, sides >> 1),
    (u, v) => {
      const [a, b] = [u * TURN, v * Math.PI]
      const normal: Vec3 = [Math.sin(b) * Math.cos(a), Math.cos(b), -Math.sin(b) * Math.sin(a)]
      return { at: add3(at, normal, radius), normal, weights, color: tint }
    },
    { round: true },
  )
}

export interface FleeceOptions {
  color?: Color
  /** The share of its radius by which it is thinner between two lumps. */
  dents?: number
  /** How high it is beside its width. */
  high?: number
  /** Round from near, as a collar is seen. */
  fine?: boolean
  /** Corners of its cross-section. */
  sides?: number
}

/** A roll of wool, soft lumps all along it. */
export function fleece(
  on: Seam,
  radius: number,
  { color = '#ffffff', dents = 0.3, high = 1, fine = false, sides = fine ? 11 : 7 }: FleeceOptions = {},
): Surface {
  const count = Math.round(on.long / (radius * 1.35))
  const tint = rgb(color)
  // Turned at once where it crosses her shoulder, a lump would have corners.
  let knots = on.knots
  for (let round = 0; round < 8; round++)
    knots = knots.map((knot, i) => {
      // The last knot of a ring is its first again.
      const last = knots[i - 1] ?? (on.closed ? knots.at(-2)! : knot)
      const next = knots[i + 1] ?? (on.closed ? knots[1]! : knot)
      const soft = (way: 'normal' | 'side') => unit(lerp3(knot[way], lerp3(last[way], next[way], 0.5), 0.5))
      return { ...knot, normal: soft('normal'), side: soft('side') }
    })
  return grid(
    count * (sides > 7 ? 6 : 4),
    sides,
    (u, v) => {
      const place = u * (knots.length - 1)
      const [knot, next] = [knots[Math.floor(place)]!, knots[Math.ceil(place)]!]
      const [normal, side] = [
        unit(lerp3(knot.normal, next.normal, place % 1)),
        unit(lerp3(knot.side, next.side, place % 1)),
      ]
      const puff = Math.abs(Math.sin(u * count * Math.PI)) ** 0.7
      const r = radius * (1 - dents * (1 - puff)) * (1 + 0.1 * Math.sin(u * count * 2.1))
      const angle = v * TURN
      const middle = add3(lerp3(knot.at, next.at, place % 1), normal, radius * 0.35 * high)
      // In its own shade beside the cloth: in full light, white wool would be a flat ribbon.
      const foot = 0.14 * smooth(0.45, -0.5, -Math.cos(angle))
      return {
        at: add3(add3(middle, normal, -Math.cos(angle) * r * high), side, -Math.sin(angle) * r),
        weights: mixWeights(knot.weights, next.weights, place % 1),
        color: dim(tint, 1.5 * dents * (1 - puff) + foot),
      }
    },
    { round: on.closed },
  )
}

/**
 * Closes the end of a sleeve or a trouser leg round her limb: one would look far into it. Its middle lies so many metres further
 * `out`; `folds` are the depth of their shade. For `SOLID`.
 */
export function drawnIn({ knots }: Seam, color: Color, { out = 0, folds = 0 } = {}): Surface {
  const last = knots.length - 1
  const middle = lerp3(knots[0]!.at, knots[last >> 1]!.at, 0.5)
  return grid(
    last,
    2,
    (u, v) => {
      const place = Math.round(u * last)
      const { at, normal, side, weights } = knots[place]!
      return {
        at: add3(lerp3(at, middle, v), side, out * v),
        normal: unit(add3(normal, side, 0.5)),
        weights,
        color: dim(rgb(color), folds * (place % 2) * (1 - v)),
      }
    },
    { round: true },
  )
}

/** A row of pearls, `gap` metres apart. */
export function beads(on: Seam, radius = 0.0026, gap = 0.01, color: Color = '#fff3f5'): Surface {
  const count = Math.round(on.long / gap)
  const tint = rgb(color)
  return join(
    ...Array.from({ length: count }, (_, i) => {
      // Between two knots as well: from knot to knot they would stand in clusters.
      const place = (i / count) * (on.knots.length - 1)
      const [knot, next] = [on.knots[Math.floor(place)]!, on.knots[Math.ceil(place)]!]
      const at = lerp3(knot.at, next.at, place % 1)
      // Under her arms they lie deeper, or the last one would stand beside the cloth in the air.
      const aside = smooth(0.7, 0.95, Math.abs(knot.normal[0])) * smooth(1.12, 1.15, at[1])
      const middle = add3(at, knot.normal, radius * (0.6 - aside))
      // Of few directions, which are saved in fewer bytes.
      const out = unit(knot.normal.map((x) => Math.round(x * 2)) as Vec3)
      const side = unit(cross3(out, Math.abs(out[1]) > 0.8 ? [1, 0, 0] : [0, 1, 0]))
      const across = cross3(side, out)
      // On her shoulders one sees them from below, too, and would look into them.
      const rows = at[1] > 1.27 ? 3 : 2
      // Only the part that is seen, for as many triangles as a whole one with corners.
      return grid(
        7,
        rows,
        (u, v) => {
          const [a, b] = [u * TURN, v * 0.95 * rows]
          const ahead = add3([0, 0, 0], out, Math.cos(b))
          const normal = add3(add3(ahead, side, Math.sin(b) * Math.cos(a)), across, -Math.sin(b) * Math.sin(a))
          return { at: add3(middle, normal, radius), normal, weights: knot.weights, color: tint }
        },
        { round: true },
      )
    }),
  )
}

export interface HoopOptions {
  field?: Field
  /** z of the middle. */
  centre?: number
  steps?: number
  /** Metres by which it rises at an angle. */
  tilt?: (angle: number) => number
}

/** A ring round trunk or neck: belts, chokers, waistbands. */
export function hoop(y: number, gap = 0.004, options: HoopOptions = {}): Seam {
  const { field = trunk, centre = 0, steps = 72, tilt = () => 0 } = options
  const points = Array.from({ length: steps }, (_, i): Rough => {
    const angle = (-i / steps) * TURN
    const height = y + tilt(angle)
    const r = girth(height, angle, field, centre) + gap
    const at: Vec3 = [Math.sin(angle) * r, height, centre + Math.cos(angle) * r]
    return { at, normal: [Math.sin(angle), 0, Math.cos(angle)], weights: weightsAt(at, { armless: true }) }
  })
  return seam(points, 0.015, { ease: 1 })
}

/** The way from a place inside a field straight out to its surface. */
export function reachOut(field: Field, from: Vec3, way: Vec3, most = 0.2): { at: Vec3; normal: Vec3 } {
  let low = 0
  let high = most
  for (let i = 0; i < 20; i++) {
    const middle = (low + high) / 2
    if (field(...add3(from, way, middle)) < 0) low = middle
    else high = middle
  }
  const at = add3(from, way, low)
  return { at, normal: gradient(field, at) }
}
