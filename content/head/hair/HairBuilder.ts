import { BufferGeometry, CatmullRomCurve3, Float32BufferAttribute, Uint16BufferAttribute, Vector3 } from 'three'
import type { HairTail } from '../../../src/avatar/models/hatRoom'
import { lowered, ring, toSocket } from '../shape'
import { add, blend, clamp, cross, curveAt, dot, mix, scatter, smooth, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import { LANES } from './colors'
import { MIDDLE, RADIANS, hairToSocket, outward, over } from './skull'
import type { Direction } from './skull'

/** Bones in a row, from the top; the first one stays with the head and anchors the others. */
export interface Chain {
  name: string
  joints: Point3[]
}
/** Chains that a lock swings with, and their shares. */
export type Swing = [chain: number, share: number][]

export interface ClumpOptions {
  width?: number
  /** How far its middle stands out; a list changes along it. */
  thick?: number | number[]
  /** Widths along the lock, as shares; 0 at the end makes a pointed tip. */
  shape?: number[]
  steps?: number
  columns?: number
  /** Brightness. */
  shade?: number
  /** One edge lies this much lower than the other, under its neighbour, like a shingle. */
  tilt?: number | number[]
  /** How much of that its lower edge sinks, as a share. */
  low?: number
  /** From where to where in the picture it runs; hanging hair takes its place from its height instead. */
  picture?: [from: number, to: number]
  /** The highest place of the picture that it shows: the crown's is for hair that parts there, not for what runs over it. */
  below?: number
  /** Radius of what it lies on: the section bends round it, or hair falls apart into planks. */
  hug?: number
  /** Closed section, for strands of a braid. */
  tube?: boolean
  /** How much light a round lock takes from the hair around it; on the mass, dark edges would look like a gash. */
  soft?: number
  /** How much of the lock's own roundness shows in its shading. */
  own?: number
  normal?: (point: Point3, t: number) => Point3
  /** Moves its points, row by row, to where they come to lie. */
  lay?: (net: Point3[][]) => Point3[][]
  swing?: Swing
}

export interface SheetPoint {
  point: Point3
  normal: Point3
  /** Its place in the picture of a lock, from edge to edge and from root to tip. */
  across: number
  down: number
  shade: number
  /** Of a band, which has a colour of its own. */
  cloth?: boolean
  swing: Swing
}

/** The ring of gloss lies at one height over all locks: the picture's upper half covers the head, the lower the rest. */
const TOP = 184
const RIM = 58
const STRAIGHT = 0.45
/** How much of the picture lies on the crown, and the elevation down to which it reaches. */
const DOME = 0.1
const DOME_EDGE = 50
/** Azimuths of the cap's columns: close together at her temples and round her ears, where the hairline is steep. */
const CAP_COLUMNS = [
  0, 10, 19, 27, 34, 39, 43, 47, 52, 60, 67, 72, 75, 79, 83, 87, 91, 94, 97, 101, 107, 113, 121, 132, 147, 163, 180,
] // prettier-ignore
/** Places on the head from her hair to her brows, between which her skin is flat. */
const FOREHEAD = [2.4, 4.3, 4.75].map((row) => row / 12)
/** Degrees from her nose: lines of the head's own mesh, so that what lies on them stays close to it. */
const FOREHEAD_COLUMNS = [0, 4, 10, 21, 28, 35, 42, 50, 58, 67]
/**
 * How far over her skin the shade of the fringe lies, mm, from the hair down to her brows: more would be a veil in the air from
 * the side, less would let her skin through under the parting, since stored places are rounded.
 */
const SHADE_HEIGHT = [0.9, 0.65] as const
/** Darker hair is also redder. */
const REDDER: Point3 = [1, 2, 1]
/** Where the picture of a lock has passed the crown. */
export const UNDER_CROWN = 0.12

/**
 * Widths along a lock as shares: it grows out of the parting, is widest at `full` of the way, and runs out to its tip in one
 * arc; the higher `late`, the rounder it ends.
 */
export const leaf = (root: number, full: number, late: number) =>
  Array.from({ length: 33 }, (_, i) => {
    const t = i / 32
    return t < full ? 1 - (1 - root) * (1 - t / full) ** 2 : 1 - ((t - full) / (1 - full)) ** late
  })

/**
 * How much of the next bone a lock has taken over, `t` of the way to it. Only between moving bones it goes on evenly: where
 * the swing begins and where it ends a lock would break in a corner.
 */
const eased = (t: number, goesOn: boolean, staysOn: boolean) =>
  t * (+goesOn + t * (3 - 2 * +goesOn - +staysOn + t * (+goesOn + +staysOn - 2)))

/** Makes hair out of tapered ribbons that follow guide lines; places in face millimetres. */
export class HairBuilder {
  readonly chains: Chain[] = []
  /** Where the locks over her face begin in the list of the triangles' corners. */
  fringeStart = 0
  /** Where the buns and loops end that begin that list; there is no room for them under a hat. */
  topEnd = 0
  /** Whether it falls down her back to her waist. */
  coversBack = false
  /** Tails that would stand in the way of a hat. */
  readonly tails: HairTail[] = []
  /** Where the see-through shade of the fringe begins, which ends it. */
  shadeStart = 0
  /** Sheets by their rows of points, face millimetres. */
  readonly sheets: Point3[][][] = []
  readonly #places: number[] = []
  readonly #normals: number[] = []
  readonly #uvs: number[] = []
  readonly #shades: number[] = []
  /** Points of cloth. */
  readonly #cloth: number[] = []
  readonly #index: number[] = []
  readonly #bones: number[] = []
  readonly #weights: number[] = []
  readonly #drop: number
  #count = 0
  #onHead = false

  /** `drop`: how far the hair hangs below the crown, mm; colours run out at its end. */
  constructor(drop: number) {
    this.#drop = drop
  }

  chain(name: string, joints: Point3[]): number {
    return this.chains.push({ name, joints }) - 1
  }

  endTop() {
    this.topEnd = this.#index.length
    this.#onHead = true
  }

  /** What `build` adds hangs from a tie, and moves down with that under a hat. */
  tail(tie: Point3, build: () => void) {
    const start = this.#index.length
    build()
    const place = hairToSocket(tie).map((v) => +v.toFixed(3)) as Point3
    this.tails.push({ start, end: this.#index.length, tie: place })
  }

  beginFringe() {
    this.fringeStart = this.#index.length
  }

  /** Number of a chain's first bone; bone 0 is the head's. */
  #firstBone(chain: number) {
    return this.chains.slice(0, chain).reduce((sum, { joints }) => sum + joints.length, 1)
  }

  /** Where in the picture hanging hair is at a height. */
  pictureHeight(y: number) {
    return y > RIM ? 0.5 * clamp((TOP - y) / (TOP - RIM)) : 0.5 + 0.5 * clamp((RIM - y) / this.#drop)
  }

  /** A point blends from joint to joint along its chain; above the first joint it stays with the head. */
  #bind(point: Point3, swing: Swing) {
    const shares = new Map<number, number>()
    const give = (bone: number, share: number) => shares.set(bone, (shares.get(bone) ?? 0) + share)
    if (!swing.length) give(0, 1)
    for (const [chain, share] of swing) {
      const { joints } = this.chains[chain]!
      const first = this.#firstBone(chain)
      let nearest = Infinity
      let place = 0
      joints.forEach((joint, i) => {
        const next = joints[i + 1] ?? add(joint, sub(joint, joints[i - 1]!))
        const along = sub(next, joint)
        const t = clamp(dot(along, sub(point, joint)) / dot(along, along), i ? 0 : -1, 1)
        const distance = Math.hypot(...sub(add(joint, along, t), point))
        if (distance < nearest - 0.01) [nearest, place] = [distance, i + t]
      })
      const bone = (k: number) => (k > 0 ? first + Math.min(k, joints.length) - 1 : 0)
      const s = Math.min(place + 0.5, joints.length)
      // Three bones in a row, so that a lock bends in a curve where an arm pushes one of them. Where it swings with two chains it
      // goes over to two of each, since four are all that a point may have: at once, its edge would have a notch there.
      const curved = share * (swing.length > 1 ? smooth(0.8, 1, share) : 1)
      const from = Math.max(0, Math.min(Math.floor(s), joints.length - 1))
      const passed = eased(clamp(s - from), from > 1, from < joints.length - 1)
      give(bone(from), (share - curved) * (1 - passed))
      give(bone(from + 1), (share - curved) * passed)
      const i = Math.round(s)
      const t = s - i
      give(bone(i - 1), curved * 0.5 * (0.5 - t) ** 2)
      give(bone(i), curved * (0.75 - t * t))
      give(bone(i + 1), curved * 0.5 * (0.5 + t) ** 2)
    }
    const list = [...shares].sort((a, b) => b[1] - a[1]).slice(0, 4)
    const sum = list.reduce((total, [, share]) => total + share, 0) || 1
    while (list.length < 4) list.push([0, 0])
    this.#bones.push(...list.map(([bone]) => bone))
    this.#weights.push(...list.map(([, share]) => share / sum))
  }

  #point(place: Point3, normal: Point3, uv: [number, number], shade: number, swing: Swing) {
    this.#places.push(...hairToSocket(place))
    this.#normals.push(...(this.#onHead ? leaning(place, normal) : normal))
    // The picture repeats, so its edge would bleed in from the other end, more so when she is small.
    this.#uvs.push(uv[0], clamp(uv[1], 0.03, 0.97))
    this.#shades.push(shade)
    this.#bind(place, swing)
  }

  /** Up to the column `mirrored` they are cut in two the other way, so that both sides of her head are alike. */
  #quads(first: number, columns: number, rows: number, mirrored = 0) {
    for (let j = 0; j < rows; j++) {
      for (let i = 0; i < columns; i++) {
        const a = first + j * (columns + 1) + i
        const b = a + columns + 1
        if (i < mirrored) this.#index.push(a, b, b + 1, a, b + 1, a + 1)
        else this.#index.push(a, b, a + 1, a + 1, b, b + 1)
      }
    }
  }

  /** A lock given point by point; it has a lane of the picture to itself, the next one unless `number` tells which. */
  sheet(columns: number, rows: number, at: (column: number, row: number) => SheetPoint, number?: number) {
    const first = this.#places.length / 3
    const next = this.#count++
    const lane = (number ?? next) % LANES
    const net: Point3[][] = []
    this.sheets.push(net)
    for (let j = 0; j <= rows; j++) {
      net.push([])
      for (let i = 0; i <= columns; i++) {
        const { point, normal, across, down, shade, swing, cloth } = at(i, j)
        if (cloth) this.#cloth.push(this.#places.length / 3)
        net[j]!.push(point)
        this.#point(point, normal, [(lane + across) / LANES, 1 - down], shade, swing)
      }
    }
    this.#quads(first, columns, rows)
  }

  /** One lock. */
  clump(guide: Point3[], options: ClumpOptions) {
    const {
      width = 22,
      thick = 5,
      shape = [0.5, 0.95, 1, 0.9, 0.6, 0],
      steps = 16,
      columns = 4,
      shade = 1,
      tilt = 0,
    } = options
    const { picture, hug = 95, tube = false, own = 0.5, normal = outward, swing = [], below = 0, soft = 0.35 } = options
    const { lay = (net: Point3[][]) => net, low = 1 } = options
    const first = this.#places.length / 3
    // Every lock has a lane of the picture to itself, with its light a little higher or lower than its neighbour's.
    const number = this.#count++
    const lane = number % LANES
    const slip = (scatter(number + 1) - 0.5) * 9
    const along = (value: number | number[]) =>
      typeof value === 'number' ? () => value : (t: number) => curveAt(value, t)
    const [thickness, leaning] = [along(thick), along(tilt)]
    const { at, shareAt } = evenly(guide)
    const frame = (t: number) => {
      const point = at(t)
      const along = unit(sub(at(t + 0.03), at(t - 0.03)))
      const up = normal(point, shareAt(t))
      const side = unit(cross(up, along))
      return { point, up, side, out: cross(along, side), w: Math.max(0, curveAt(shape, t)) }
    }
    const edges = (t: number) => {
      const { point, side, w } = frame(t)
      return [-1, 1].map((edge) => add(point, side, edge * width * 0.5 * w))
    }
    const rows = rowsAlong(edges, steps)
    const turnOf = (j: number) => ((j / columns) * 2 - 1) * Math.PI
    const net = rows.map((t) => {
      const { point, side, out, w } = frame(t)
      const high = thickness(t)
      return Array.from({ length: columns + 1 }, (_, j) => {
        const u = (j / columns) * 2 - 1
        const across = (tube ? Math.sin(turnOf(j)) : u) * width * 0.5 * w
        const height = tube
          ? Math.cos(turnOf(j)) * high * w
          : (1 - u * u) * high * Math.sqrt(w) * smooth(0, 0.12, t) +
            u * leaning(t) * (u * leaning(t) < 0 ? low : 1) * Math.sqrt(w) * smooth(0.02, 0.16, t) -
            across ** 2 / (2 * hug)
        return add(add(point, side, across), out, height)
      })
    })
    lay(net).forEach((row, i) => {
      const t = rows[i]!
      const { point, up, side, out } = frame(t)
      row.forEach((place, j) => {
        const u = (j / columns) * 2 - 1
        const turn = turnOf(j)
        const facing = tube
          ? add(add(add([0, 0, 0], out, Math.cos(turn)), side, Math.sin(turn) * 0.9), up, soft)
          : add(add(add([0, 0, 0], out, own), side, u * STRAIGHT), up)
        const v = picture ? mix(picture[0], picture[1], t) : Math.max(below, this.pictureHeight(point[1] + slip))
        // Round locks darken towards their sides, or the strands of a braid would melt into one.
        const edge = tube
          ? mix(soft > 1 ? 0.94 : 0.88, 1, smooth(-0.5, 0.9, Math.cos(turn)))
          : Math.abs(u) === 1
            ? mix(0.98, 0.9, smooth(0.1, 0.4, t))
            : 1
        this.#point(place, unit(facing), [(lane + j / columns) / LANES, 1 - v], shade * edge, swing)
      })
    })
    this.#quads(first, columns, steps)
  }

  /**
   * A smooth cap under all locks, down to the hairline, so that no gap ever shows skin. At the crown it rises `crown` mm
   * over the head, and locks grow out from under it: where many roots meet there would be a hole. Up there its hair is
   * combed to all sides from a parting, `part` mm beside the middle. At her temples it may lie `flat`, where locks cover it,
   * or be `drawn` back like what runs over it, where it is seen.
   */
  cap(
    hairline: (azimuth: number) => number,
    { off = 3.5, crown = 9.5, part = 0, below = 0, open = false, flat = false, drawn = false, temples = false } = {},
  ) {
    const first = this.#places.length / 3
    // Under combed hair its edge is not seen.
    const azimuths = below ? CAP_COLUMNS.filter((_, i) => i % 2 === 0) : CAP_COLUMNS
    const columns = 2 * (azimuths.length - 1)
    // Nobody sees it where one mass of combed hair runs over the crown.
    const dome = open ? [1] : [0, 0.05, 0.18, 0.34, 0.5, 0.67, 0.84, 1]
    /** Below the dome it is seen along the hairline only, unless the hair is combed up from there. */
    const sides = below ? 8 : 5
    const rows = dome.length + sides
    for (let j = 0; j <= rows; j++) {
      for (let i = 0; i <= columns; i++) {
        const half = i - columns / 2
        const azimuth = Math.sign(half) * azimuths[Math.abs(half)]!
        const share = dome[j]
        const [round, up] =
          share === undefined
            ? [azimuth, mix(46, hairline(azimuth), Math.min(1, ((j - dome.length) / (sides - 1)) ** 0.7))]
            : fromParting(part, azimuth, share)
        // It dives into the skin steeply: a flat end would be frayed by the facets of her head.
        // Under the fringe it stands higher, or one would look through between the locks.
        const filling = below ? 0 : 6 * smooth(84, 56, Math.abs(round)) * smooth(34, 46, up) * smooth(68, 52, up)
        // From her other side one looks behind those locks, where a standing edge would be a square slab.
        const away = Math.abs(round)
        // Where it is seen at her temples it comes out of her skin, and passes behind the top of her ear.
        const seen = temples ? 0.7 * smooth(52, 66, away) : smooth(84, 96, away)
        const sunk = flat ? 7.5 * smooth(46, 58, away) * (1 - seen) * smooth(50, -8, up) : 0
        // At her nape the skin lies lower.
        const nape = 6 * smooth(102, 132, away) * smooth(-48, -68, up)
        // A hat presses what is drawn over it behind her, and it would come through there.
        const behind = drawn ? 5 * smooth(115, 150, away) * smooth(-30, 0, up) * smooth(60, 46, up) : 0
        const height = (j === rows ? -4 : mix(off, crown, smooth(48, 68, up)) + filling - sunk - behind) - nape
        const place = over(round, up, height)
        const shade =
          share === undefined
            ? mix(drawn ? 0.98 : 0.93, 1, smooth(46, 60, up)) * mix(0.95, 1, smooth(-70, -35, up))
            : mix(0.97, 1, smooth(0, 0.3, share))
        const v = share === undefined ? this.pictureHeight(place[1]) : DOME * Math.max(share, 0.1)
        const overLine = below ? 0 : up - hairline(azimuth) - (j === rows ? EDGE : 0)
        const lanes =
          share !== undefined
            ? azimuth / 20
            : drawn
              ? drawnBack(azimuth, up)
              : besideTemples(azimuth, overLine, temples ? 3 : 7.85)
        this.#point(place, outward(place), [lanes / LANES, 1 - Math.max(below, v)], shade, [])
      }
    }
    this.#quads(first, columns, dome.length)
    this.#quads(first + dome.length * (columns + 1), columns, sides, columns / 2)
  }

  /** A breath of shade on the forehead; `depth` tells from 0 to 1 how dark it is at a point of the front view. */
  shade(depth: (x: number, y: number) => number) {
    this.shadeStart = this.#index.length
    const first = this.#places.length / 3
    const half = FOREHEAD_COLUMNS.length - 1
    const [columns, rows] = [2 * half, 8]
    for (let j = 0; j <= rows; j++) {
      const [stretch, share] = j < 7 ? [0, j / 6] : [1, (j - 6) / 2]
      for (let i = 0; i <= columns; i++) {
        const angle = Math.sign(i - half) * FOREHEAD_COLUMNS[Math.abs(i - half)]! * RADIANS
        const [above, below] = [0, 1].map((next) => ring(FOREHEAD[stretch + next]!, angle)) as [Point3, Point3]
        const [x, y] = blend(above, below, share)
        this.#point([x, y, 0], [0, 0.3, 0.95], [j < rows ? depth(x, y) : 0, 0.5], 1, [])
        // It lies on the skin, not on the hair.
        const skin = blend([above[0], lowered(above[1]), above[2]], [below[0], lowered(below[1]), below[2]], share)
        this.#places.splice(-3, 3, ...toSocket(add(skin, [0, 0, mix(...SHADE_HEIGHT, j / rows)])))
      }
    }
    this.#quads(first, columns, rows)
  }

  /** `cloth` is multiplied with the hair's picture on its bands; `darker` tells the hue of its shades, as powers. */
  geometry(cloth: Point3 = [1, 1, 1], darker = REDDER): BufferGeometry {
    const tints = this.#shades.flatMap((shade) => darker.map((power) => shade ** power))
    for (const point of this.#cloth) cloth.forEach((share, i) => (tints[3 * point + i]! *= share))
    const geometry = new BufferGeometry()
    geometry.setAttribute('position', new Float32BufferAttribute(this.#places, 3))
    geometry.setAttribute('normal', new Float32BufferAttribute(this.#normals, 3))
    geometry.setAttribute('uv', new Float32BufferAttribute(this.#uvs, 2))
    geometry.setAttribute('color', new Float32BufferAttribute(tints, 3))
    geometry.setAttribute('skinIndex', new Uint16BufferAttribute(this.#bones, 4))
    geometry.setAttribute('skinWeight', new Float32BufferAttribute(this.#weights, 4))
    geometry.setIndex(this.#index)
    return geometry
  }
}

/**
 * What faces up is shaded like an edge for who looks from before her: behind the fringe there would be a dark roof. So the
 * crown faces a little to the sides.
 */
function leaning(place: Point3, normal: Point3): Point3 {
  const side: Point3 = [place[0], 0, place[2] - MIDDLE[2]]
  const far = Math.hypot(...side)
  return unit(add(normal, side, (LEAN * smooth(115, 165, place[1]) * smooth(85, 65, far)) / Math.max(far, 20)))
}
const LEAN = 0.6

/** On the crown: `share` of the way from the parting to the edge of the dome. */
function fromParting(part: number, azimuth: number, share: number): Direction {
  const [sin, cos] = [Math.sin(azimuth * RADIANS), Math.cos(azimuth * RADIANS)]
  const edge = Math.cos(DOME_EDGE * RADIANS)
  const x = mix(part / 100, sin * edge, share)
  const z = mix(clamp(cos * edge, -0.16, 0.5), cos * edge, share)
  return [Math.atan2(x, z) / RADIANS, Math.acos(Math.min(1, Math.hypot(x, z))) / RADIANS]
}

/** Lanes that run from her temples down to behind her ears. */
const drawnBack = (azimuth: number, up: number) => (Math.sign(azimuth) * (Math.abs(azimuth) + 1.2 * up)) / 22

/** The cap's edge, which dives into her skin, shows as much of the picture as so many degrees of its hair. */
const EDGE = 6

/**
 * Lanes of the picture round the hairline. At her temples, where it runs down, their edges would lie across the hair: there
 * strands follow it, `above` degrees over it, which one sees when a headband holds the fringe. `behind` are left for the rest.
 */
function besideTemples(azimuth: number, above: number, behind: number): number {
  const away = Math.abs(azimuth)
  const along = (Math.min(above, 18) / 8) * smooth(16, 30, away) * smooth(67, 58, away)
  return Math.sign(azimuth) * (1.15 * clamp(away / 22) + along + behind * clamp((away - 70) / 110))
}

/** Where rows lie between 0 and 1: closer together where the edges bend, so that an outline shows no corners. */
function rowsAlong(edges: (t: number) => Point3[], steps: number): number[] {
  const count = 96
  const places = Array.from({ length: count + 1 }, (_, i) => edges(i / count))
  const needs = [0]
  for (let i = 1; i <= count; i++) {
    const middle = Math.min(i, count - 1)
    const [before, here, after] = [places[middle - 1]!, places[middle]!, places[middle + 1]!]
    const bends = here.map((place, edge) => Math.hypot(...sub(add(before[edge]!, after[edge]!), add(place, place))))
    needs.push(needs[i - 1]! + 0.15 + Math.sqrt(Math.max(...bends)))
  }
  return Array.from({ length: steps + 1 }, (_, row) => {
    const wanted = needs[count]! * (row / steps)
    const i = needs.findIndex((need, k) => k > 0 && need >= wanted)
    return (i - (needs[i]! - wanted) / (needs[i]! - needs[i - 1]!)) / count
  })
}

/** A guide by shares of its length, where turning counts as length: curved places get more points. */
function evenly(guide: Point3[]) {
  const line = new CatmullRomCurve3(
    guide.map((point) => new Vector3(...point)),
    false,
    'centripetal',
  )
  const count = 90
  const points = Array.from({ length: count + 1 }, (_, i) => {
    return line.getPoint(i / count).toArray() as Point3
  })
  const lengths = [0]
  for (let i = 1; i <= count; i++) {
    const step = sub(points[i]!, points[i - 1]!)
    const before = i > 1 ? sub(points[i - 1]!, points[i - 2]!) : step
    const [a, b] = [Math.hypot(...step), Math.hypot(...before)]
    lengths.push(lengths[i - 1]! + a + 34 * Math.acos(clamp(dot(step, before) / (a * b || 1), -1, 1)))
  }
  /** The place on the guide itself, from 0 to 1. */
  const shareAt = (t: number) => {
    const wanted = clamp(t) * lengths[count]!
    let i = 1
    while (i < count && lengths[i]! < wanted) i++
    return (i - 1 + (wanted - lengths[i - 1]!) / (lengths[i]! - lengths[i - 1]! || 1)) / count
  }
  const at = (t: number) => {
    const place = shareAt(t) * count
    const i = Math.min(Math.floor(place), count - 1)
    return blend(points[i]!, points[i + 1]!, place - i)
  }
  return { at, shareAt }
}
