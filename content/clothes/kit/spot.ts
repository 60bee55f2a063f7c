import {
  add3,
  borders,
  cross3,
  curve,
  dot3,
  girth,
  grid,
  join,
  mix,
  placeOf,
  smooth,
  tidy,
  trunk,
  unit,
  weightsAt,
} from '../../doll'
import type { Field, Point, Surface, Triangle, Vec3, Weights } from '../../doll'
import { drawCharm } from '../../head/wear/charms'
import { Sculptor } from '../../head/wear/Sculptor'
import type { Motif, Palette } from '../../themes'
import { dim, rgb } from './color'
import type { Color } from './color'
import type { Knot } from './edge'
import { rememberBow, rememberPin } from './pinned'
import { rowsOf } from './rows'
import type { Rows } from './rows'
import type { OnCloth } from './Skirt'

const TURN = Math.PI * 2

/** A place to fasten something: x to the right of who looks at it, y up, z towards them. */
export interface Spot {
  put: (local: Vec3) => Vec3
  weights: Weights
}

export function spot(at: Vec3, out: Vec3, weights: Weights, up: Vec3 = [0, 1, 0]): Spot {
  const z = unit(out)
  const x = unit(cross3(up, z))
  const y = cross3(z, x)
  return { weights, put: ([a, b, c]) => add3(add3(add3(at, x, a), y, b), z, c) }
}

/** So far round her things are pinned on flat. */
const FRONT = 0.9

/** On trunk or neck at a height and angle; `tip` leans it back. */
export function onBody(y: number, angle = 0, gap = 0.006, field: Field = trunk, tip = 0): Spot {
  const r = girth(y, angle, field) + gap
  const at: Vec3 = [Math.sin(angle) * r, y, Math.cos(angle) * r]
  const out: Vec3 = [Math.sin(angle), tip, Math.cos(angle)]
  const weights = weightsAt(at, { armless: true })
  if (!tip && Math.abs(angle) < FRONT) rememberPin(weights, { at, out })
  return spot(at, out, weights)
}
/** On a place above a skirt, leaning with the cloth. */
export const onSkirt = ({ at, weights }: OnCloth, tip = 0.3): Spot =>
  spot(at, [at[0] / Math.hypot(at[0], at[2]), tip, at[2] / Math.hypot(at[0], at[2])], weights)
export const onSeam = ({ at, normal, weights }: Knot): Spot => spot(at, normal, weights, [0, 1, 0.001])

/** On cloth where its picture has a place, on her left: for what belongs to something painted there. */
export function onPrint({ points, triangles }: Surface, [u, v]: [number, number]): Spot {
  for (const triangle of triangles) {
    const [a, b, c] = triangle.map((i) => points[i]!) as [Point, Point, Point]
    if (a.at[0] < 0) continue
    const [p, q, r] = [a.uv!, b.uv!, c.uv!]
    const area = (q[0] - p[0]) * (r[1] - p[1]) - (r[0] - p[0]) * (q[1] - p[1])
    const toB = ((u - p[0]) * (r[1] - p[1]) - (r[0] - p[0]) * (v - p[1])) / area
    const toC = ((q[0] - p[0]) * (v - p[1]) - (u - p[0]) * (q[1] - p[1])) / area
    if (!(toB >= 0 && toC >= 0 && toB + toC <= 1)) continue
    const at = add3(add3(a.at, add3(b.at, a.at, -1), toB), add3(c.at, a.at, -1), toC)
    return spot(at, a.normal, a.weights)
  }
  throw new Error(`No cloth shows its picture at ${u}, ${v}`)
}

/** Moved and turned (in degrees) within itself. */
export function shift({ put, weights }: Spot, [x, y, z]: Vec3, turn = 0): Spot {
  const [c, s] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)]
  return { weights, put: ([a, b, d]) => put([x + a * c - b * s, y + a * s + b * c, z + d]) }
}

/** What is put there becomes so much larger. */
export const scaled = ({ put, weights }: Spot, size: number): Spot => ({
  weights,
  put: ([x, y, z]) => put([x * size, y * size, z * size]),
})

/** What is put there bends round her like what it lies on, so many metres back for the square of each metre aside. */
export const bent = ({ put, weights }: Spot, back: number): Spot => ({
  weights,
  put: ([x, y, z]) => put([x, y, z - back * x * x]),
})

/** Outlines of flat ornaments, from the top round. */
const SHAPES = {
  round: (t) => [Math.sin(t), Math.cos(t)],
  heart: (t) => [
    // Its lower half is fuller than the usual curve, which ends in a needle.
    0.95 * Math.sign(Math.sin(t)) * Math.abs(Math.sin(t)) ** (3 + 1.3 * Math.min(0, Math.cos(t))),
    (13 * Math.cos(t) - 5 * Math.cos(2 * t) - 2 * Math.cos(3 * t) - Math.cos(4 * t)) / 15 + 0.1,
  ],
  star: (t) => {
    const r = 0.64 + 0.36 * Math.cos(5 * t)
    return [Math.sin(t) * r, Math.cos(t) * r]
  },
  flower: (t) => {
    const r = 0.62 + 0.38 * Math.abs(Math.cos(2.5 * t)) ** 0.7
    return [Math.sin(t) * r, Math.cos(t) * r]
  },
  drop: (t) => [0.62 * Math.sin(t) * Math.sin(t / 2), Math.cos(t)],
  leaf: (t) => [0.42 * Math.sin(t) * Math.sin(t / 2) ** 0.5, Math.cos(t)],
  // Its corners are a little round.
  square: (t) => {
    const r = (Math.abs(Math.sin(t)) ** 7 + Math.abs(Math.cos(t)) ** 7) ** (-1 / 7)
    return [Math.sin(t) * r, Math.cos(t) * r]
  },
} satisfies Record<string, (t: number) => [number, number]>

export interface ButtonOptions {
  size?: number
  shape?: keyof typeof SHAPES
  dome?: number
  color?: Color
  core?: Color
  corners?: number
}

/** Radius and height of its rings, from the middle. The edge of a core stands there twice, to keep it sharp. */
function domeOf(size: number, dome: number, cored: boolean): [number, number][] {
  if (size < 0.005 || dome <= 0.06) return [[0, 1], [1, 0]] // prettier-ignore
  const middle: [number, number][] = cored ? [[0, 1], [0.54, 0.8], [0.54, 0.8]] : size < 0.016 ? [[0, 1], [0.72, 0.62]] : [[0, 1], [0.45, 0.86]] // prettier-ignore
  return size < 0.016 ? [...middle, [1, 0]] : [...middle, [0.82, 0.5], [1, 0.05], [1, -0.3]]
}

/** A flat ornament with a domed front: buttons, hearts, stars, little flowers. */
export function button(on: Spot, options: ButtonOptions = {}): Surface {
  const { size = 0.006, shape = 'round', dome = 0.4, color = '#ffd98a', core } = options
  const { corners = shape === 'round' || shape === 'drop' ? (size < 0.008 ? 10 : 20) : 20 } = options
  const rings = domeOf(size, dome, !!core)
  const last = rings.length - 1
  return grid(
    corners,
    last,
    (u, v) => {
      const [x, y] = SHAPES[shape]((1 - u) * TURN)
      const ring = Math.round(v * last)
      const [r, high] = rings[ring]!
      const tint = rgb(core && ring < (last > 1 ? 2 : 1) ? core : color)
      return { at: on.put([x * r * size, y * r * size, high * dome * size]), weights: on.weights, color: tint }
    },
    { round: true },
  )
}

/** A bead or bobble on cloth, round where it is seen; it goes `far` round to its back, which nobody sees. */
export function bead(on: Spot, size: number, color: Color, far = 1.75): Surface {
  const [tint, middle] = [rgb(color), on.put([0, 0, 0])]
  return grid(
    14,
    Math.round(far / 0.58),
    (u, v) => {
      const [around, down] = [(1 - u) * TURN, v * far]
      const wide = Math.sin(down)
      const at = on.put([Math.sin(around) * wide * size, Math.cos(around) * wide * size, Math.cos(down) * size])
      return { at, normal: unit(add3(at, middle, -1)), weights: on.weights, color: tint }
    },
    { round: true },
  )
}

/** The theme's charm as a small sculpture; it is about 20 mm high at size 1. */
export function charm(on: Spot, motif: Motif, palette: Palette, size = 1): Surface {
  const sculptor = new Sculptor()
  drawCharm(sculptor, motif, palette)
  const geometry = sculptor.geometry((point) => on.put(point.map((x) => (x * size) / 1000) as Vec3))
  const { position, normal, color } = geometry.attributes
  const three = (from: typeof position, i: number): Vec3 => [from!.getX(i), from!.getY(i), from!.getZ(i)]
  const points = Array.from({ length: position!.count }, (_, i): Point => {
    return { at: three(position, i), normal: three(normal, i), color: three(color, i), weights: on.weights }
  })
  const index = geometry.index!.array
  const triangles = Array.from({ length: index.length / 3 }, (_, i): Triangle => [
    index[i * 3]!,
    index[i * 3 + 1]!,
    index[i * 3 + 2]!,
  ])
  if (size > 3) return { points, triangles }
  const sewn = sewnOn(on, { points, triangles }, 0.15)
  if (FLAT.has(motif)) backless.add(sewn)
  return sewn
}

/** These are plates of one piece. The wings of others would be blocks, and their stems would vanish. */
const FLAT = new Set<Motif>(['shell', 'star', 'moon', 'snowflake'])
const backless = new WeakSet<Surface>()

/** The points round the open back of a flat charm; none of anything else. */
export function backEdge(surface: Surface): Set<Point> {
  const edge = new Set(backless.has(surface) ? borders(surface).flat().map(placeOf) : [])
  return new Set(surface.points.filter((point) => edge.has(placeOf(point))))
}

/** Without its back, which nobody sees; `round` is how far it is kept round the edge. */
export function sewnOn(on: Spot, { points, triangles }: Surface, round = 0.3): Surface {
  const out = add3(on.put([0, 0, 1]), on.put([0, 0, 0]), -1)
  return tidy({ points, triangles: triangles.filter((t) => t.some((i) => dot3(points[i]!.normal, out) > -round)) })
}

/** A rosette of cloth: an even ring of round petals, and a spiral of smaller ones in it. */
export function rose(on: Spot, size = 0.014, color: Color = '#ff9fbf', deep: Color = '#d84a80', count = 9): Surface {
  const [light, dark] = [rgb(color), rgb(deep)]
  const rough = size < 0.015
  const ring = Math.min(5, Math.ceil(count * 0.6))
  const inner = count - ring
  return join(
    ...Array.from({ length: count }, (_, i) => {
      const isOuter = i >= inner
      const k = isOuter ? 1 : (0.62 * i) / inner
      const open = 0.25 + 0.75 * k
      const turn = isOuter ? (i / ring) * TURN : i * 2.4
      const wide = isOuter ? (TURN / ring) * 1.3 : 2.6
      return grid(rough ? 4 : 5, rough ? 1 : 3, (u, v) => {
        const angle = turn + (u - 0.5) * wide
        // Cut off straight, petals look torn.
        const round = 1 - 0.3 * v * Math.abs(2 * u - 1) ** 2.4
        const r = size * (0.16 + 0.72 * k) * mix(isOuter || !i ? 0 : 0.35, 1, v) * (1 + v * 0.25 * open) * round
        // One side of each lies over its neighbour.
        const z = size * ((0.75 - 0.55 * k) * v * (1 - 0.3 * open * v) + 0.1 + 0.1 * u * v)
        const tint = light.map((x, j) => mix(dark[j]!, x, 0.25 + 0.75 * v)) as Vec3
        return { at: on.put([Math.sin(angle) * r, Math.cos(angle) * r, z]), weights: on.weights, color: tint }
      })
    }),
  )
}

export interface BowOptions {
  /** Half its width. */
  size?: number
  /** Length of the tails beside that; 0 for none. */
  tails?: number
  fat?: number
  color?: Color
  knot?: Color
  spread?: number
  tilt?: number
  /** Its loops are broad folded ribbons, as those of a great bow: for a smaller one that is seen from beside her. */
  folded?: boolean
  /** Places in a picture, when the bow is not plain. */
  uv?: (u: number, v: number) => [number, number]
}

interface EndOptions {
  color: Color
  /** All these at a share of the way down. */
  width: (down: number) => number
  place: (down: number, across: number, out: number) => Vec3
  weigh: (down: number) => Weights
  fine?: boolean
  /** Lines of points on its way down. */
  lines?: number
  /** Share by which its middle is shorter. */
  notched?: number
  uv?: BowOptions['uv']
}

/** One end of a bow: soft cloth with a body, for from beside it a flat one is a splinter. */
export function bowEnd(options: EndOptions): Surface {
  const { color, width, place, weigh, fine = true, lines = fine ? 10 : 6, notched = 0.16, uv } = options
  const tint = rgb(color)
  return grid(
    fine ? 12 : 8,
    lines,
    (u, row) => {
      // As thick at its corners as in its middle.
      const [across, out] = [Math.sin(u * TURN), Math.cos(u * TURN)].map((x) => Math.sign(x) * Math.abs(x) ** 0.6) as [
        number,
        number,
      ]
      // Both its sides meet at the cut, whose corners are a little round.
      const down = 1 - (1 - row) ** 1.5
      const half = (width(down) / 2) * (1 - 0.12 * down ** 12)
      const notch = notched * smooth(0.4, 1, down) * (1 - Math.abs(across))
      return {
        at: place(down - notch, across * half, out * half * 0.3 * Math.sqrt(1 - down ** 16)),
        weights: weigh(down),
        uv: uv?.(0.5 + across / 2, 1 - down),
        color: dim(tint, 0.6 * (1 - down) ** 2 + 0.2 * (1 - across ** 2)),
      }
    },
    { round: true },
  )
}

/** Between this many folds a great bow's loop is gathered in its knot. */
const PLEATS = 3
/** So far out, as a share of its length, the loop is highest. */
const WIDEST = 0.72

/**
 * One loop of a great bow: a broad ribbon that runs out from the knot, turns and comes back. Its pleats go on round its end,
 * and its edges stay open: closed or smooth, it would be a balloon to who sees it beside her waist.
 */
function greatLoop(
  on: Spot,
  side: number,
  options: Required<Pick<BowOptions, 'size' | 'fat' | 'color' | 'tilt' | 'uv'>>,
): Surface {
  const { size, fat, color, tilt, uv } = options
  const tint = rgb(color)
  return grid(20, 6 * PLEATS, (u, v) => {
    const e = Math.sin(Math.PI * u) ** 0.8
    const x = 0.05 + 0.95 * e
    const q = 2 * v - 1
    // The half that lies on her spreads like a fan: from the front its folds come out of the knot, and one sees into the loop.
    const slim = u < 0.5 ? 1 : mix(0.45, 1, e ** 3)
    // Round its end it stays as high as it is: lower there, it would be torn above and below to who sees it from beside her.
    const high = (0.24 + 0.8 * fat * Math.sin(Math.PI * (Math.min(x, WIDEST) * 0.8) ** 1.25)) * 0.5 * slim
    // 1 on a ridge, 0 in a groove; both its edges are ridges.
    const ridge = 0.5 + 0.5 * Math.cos(TURN * PLEATS * v)
    const deep = (u < 0.5 ? 0.25 : 0.18) * Math.sin(TURN * u) * Math.sqrt(1 - 0.88 * q * q)
    // Where the loop turns it is smooth: with pleats, it would be a crumpled lump from beside her.
    const pleat = 0.055 * (ridge - 0.5) * (1 - 0.8 * q ** 6) * smooth(0, 0.4, e) * smooth(0.8, 0.5, e)
    const fold = 0.025 * smooth(0.6, 1, e) * smooth(0.35, 0, Math.abs(q))
    const out = x * (1 - (0.245 * q * q + 0.1 * q ** 16) * e ** 3 - fold)
    const z = deep + pleat * Math.sin(TURN * u)
    const shade = u < 0.5 ? 0.7 * (1 - e) ** 0.8 : 0.3 * smooth(1, 0.8, e)
    return {
      at: on.put([side * out * size, (q * high + e * tilt) * size, z * size]),
      weights: on.weights,
      uv: uv(u, v),
      color: dim(tint, shade + (u < 0.5 ? 0.45 : 0.65) * (1 - ridge) * (1 + 0.35 * e)),
    }
  })
}

/** A bow whose loops run out in front and back behind. */
export function bow(on: Spot, options: BowOptions = {}): Surface {
  const { size = 0.05, tails = 1.3, fat = 1, color = '#ffffff', knot = color, spread = 0.45, tilt = 0.12 } = options
  const { uv = (u: number, v: number): [number, number] => [u, v] } = options
  const tint = rgb(color)
  const small = size < 0.05
  const tiny = size < 0.04
  const great = size > 0.07 || !!options.folded
  const { weights } = on
  rememberBow(weights)
  const parts: Surface[] = []
  for (const side of [1, -1]) {
    parts.push(
      great
        ? greatLoop(on, side, { size, fat, color, tilt, uv })
        : grid(tiny ? 8 : small ? 12 : 18, tiny ? 3 : small ? 4 : 7, (u, v) => {
            const e = Math.sin(Math.PI * u) ** 0.8
            const x = 0.05 + 0.95 * e
            const high = (0.24 + 0.8 * fat * Math.sin(Math.PI * (x * 0.8) ** 1.25)) * 0.5
            // Both its halves meet at their edges: from beside her an open loop has horns, and a closed one is round.
            const q = Math.sin((v - 0.5) * Math.PI)
            const crease = 0.05 * Math.cos(q * 7) * (1 - e) * (1 - q ** 4)
            const z = (u < 0.5 ? 0.27 : 0.2) * Math.sin(TURN * u) * Math.sqrt(1 - q * q) + crease
            const fold =
              0.22 * Math.max(0, -Math.cos(q * 7)) * (1 - (small ? 1 : 0.35) * e) + (small ? 0 : 0.2 * q ** 6)
            return {
              at: on.put([side * x * (1 - 0.16 * q * q * e) * size, (q * high + e * tilt) * size, z * size]),
              weights,
              uv: uv(u, v),
              color: dim(tint, (u < 0.5 ? 0.75 * (1 - e) ** 0.8 + 0.1 * (1 - v) : 0.4 * smooth(1, 0.8, e)) + fold),
            }
          }),
    )
    if (!tails) continue
    const end = bowEnd({
      color,
      width: (down) => (0.2 + 0.34 * down) * size,
      place: (down, across, out) => {
        const wave = 0.05 * Math.sin(down * 4 + side) - 0.04
        return on.put([side * (spread * down + 0.05) * size + across, -down * tails * size, out + wave * size])
      },
      weigh: () => weights,
      fine: !small,
      uv,
    })
    parts.push(end)
  }
  const middle = rgb(knot)
  parts.push(
    grid(
      tiny ? 5 : small ? 7 : 10,
      small ? 3 : 5,
      (u, v) => {
        const angle = u * TURN
        const r = 0.15 * size * (0.78 + 0.22 * Math.sin(v * Math.PI))
        const high = (great ? 0.4 : 0.36) * size
        return {
          at: on.put([Math.sin(angle) * r, (0.5 - v) * high, Math.cos(angle) * r * 0.95 + 0.05 * size]),
          weights,
          uv: uv(0.5, v),
          // Great loops are dark where they come out of it: bright there, it would be a torn hole in them from beside her.
          color: dim(
            middle,
            0.05 + 0.35 * Math.abs(Math.sin(u * 18)) + (great ? 0.85 * smooth(0.8, -0.5, Math.cos(angle)) : 0),
          ),
        }
      },
      { round: true },
    ),
  )
  return join(...parts)
}

export interface LumpOptions {
  /** Half its width, height and depth. */
  size: Vec3
  color?: Color
  /** 1 is an egg, smaller is a cushion. */
  edge?: number
  sides?: number
  /** From its upper to its lower end: what is seen from beside it owes its outline to them. */
  rows?: number
}

/** Anything soft and closed: bags, pompoms, toys. */
export function lump(on: Spot, { size, color = '#ffffff', edge = 1, sides, rows }: LumpOptions): Surface {
  const [a, b, c] = size
  const around = sides ?? (Math.max(...size) < 0.013 ? 10 : 14)
  const power = (x: number) => Math.sign(x) * Math.abs(x) ** edge
  const tint = rgb(color)
  return grid(
    around,
    rows ?? Math.round(around * 0.5),
    (u, v) => {
      const [t, q] = [u * TURN, (v - 0.5) * Math.PI]
      const r = power(Math.cos(q))
      return {
        at: on.put([a * r * power(Math.sin(t)), -b * power(Math.sin(q)), c * r * power(Math.cos(t))]),
        weights: on.weights,
        color: dim(tint, 0.5 * smooth(0.5, 1, v)),
      }
    },
    { round: true },
  )
}

/**
 * Rim and back of something flat and round, from its front's edge to its middle behind: metres wide and high. With as
 * many `sides` as the front has, no splinter of one shows beside the other.
 */
export function plate(on: Spot, outline: Rows, color: Color, sides: number): Surface {
  const rings = rowsOf(outline)
  const last = rings.length - 1
  return grid(
    sides,
    last,
    (u, v) => {
      const [wide, high] = rings[Math.round(v * last)] as [number, number]
      const at = on.put([-Math.sin(u * TURN) * wide, Math.cos(u * TURN) * wide, high])
      return { at, weights: on.weights, color: rgb(color) }
    },
    { round: true },
  )
}

/** A round bar through places within a spot; its thickness may change. */
export function rod(on: Spot, places: Rows, radii: number | number[], color: Color, sides = 6): Surface {
  const line = rowsOf(places)
  const rows = line.map((p, i) => [i, ...p, typeof radii === 'number' ? radii : radii[i]!])
  const at = curve(rows)
  const last = line.length - 1
  const tint = rgb(color)
  // Its rings are turned by the direction in which it leads least: beside any other, they could flip on the way.
  const spread = [0, 1, 2].map((k) => Math.max(...line.map((p) => p[k]!)) - Math.min(...line.map((p) => p[k]!)))
  const least = spread.indexOf(Math.min(...spread))
  const aside: Vec3 = [+(least === 0), +(least === 1), +(least === 2)]
  return grid(
    sides,
    last * 4,
    (u, v) => {
      const [, x, y, z, r] = at(v * last) as [number, number, number, number, number]
      const [a, b] = [at(Math.max(0, v * last - 0.05)), at(Math.min(last, v * last + 0.05))]
      const along = unit([b[1]! - a[1]!, b[2]! - a[2]!, b[3]! - a[3]!])
      const e1 = unit(cross3(along, aside))
      const e2 = cross3(along, e1)
      const angle = -u * TURN
      const ring = add3(add3([x, y, z], e1, Math.cos(angle) * r), e2, Math.sin(angle) * r)
      return { at: on.put(ring), weights: on.weights, color: tint }
    },
    { round: true },
  )
}
