import { clamp, girth, grid, join, map, mix, smooth, weightsAt } from '../../doll'
import type { Surface, Vec3 } from '../../doll'
import { rgb } from './color'
import type { Color } from './color'
import { piping, seam } from './edge'
import type { Knot, Seam } from './edge'
import { backEdge, spot } from './spot'
import type { Spot } from './spot'

const TURN = Math.PI * 2

/** How far cloth reaches from the axis of her trunk at a height and angle; 0 where there is none. */
function reach(over: Surface[], low: number, high: number): (y: number, angle: number) => number {
  const near = over.flatMap(({ points, triangles }) =>
    triangles
      .map((triangle) => triangle.map((i) => points[i]!.at) as [Vec3, Vec3, Vec3])
      .filter((corners) => corners.some(({ 1: y }) => y > low) && corners.some(({ 1: y }) => y < high)),
  )
  return (y, angle) => {
    const [out, aside] = [Math.sin(angle), Math.cos(angle)]
    let most = 0
    for (const corners of near) {
      // Where the triangle crosses this height it is a line; the ray from the axis meets it once.
      const cuts: [along: number, across: number][] = []
      for (let i = 0; i < 3; i++) {
        const [a, b] = [corners[i]!, corners[(i + 1) % 3]!]
        if (a[1] > y === b[1] > y) continue
        const t = (y - a[1]) / (b[1] - a[1])
        const [x, z] = [mix(a[0], b[0], t), mix(a[2], b[2], t)]
        cuts.push([x * out + z * aside, x * aside - z * out])
      }
      const [p, q] = cuts
      if (!p || !q || p[1] > 0 === q[1] > 0) continue
      most = Math.max(most, mix(p[0], q[0], p[1] / (p[1] - q[1])))
    }
    return most
  }
}

export interface BeltOptions {
  color?: Color
  /** Half its height. */
  wide?: number
  edge?: Color
  thick?: number
  /** Metres by which it rises at an angle. */
  tilt?: (angle: number) => number
  /** Her waist is broader than deep: between front and side a belt stands off by what it widens there, and a snug one doesn't. */
  snug?: boolean
  /** How often a picture goes round it. */
  repeat?: number
  /** What is fastened to it in front and behind. */
  front?: (at: Spot) => Surface
  back?: (at: Spot) => Surface
}

const STEPS = 32
/** Places at which cloth is felt for between two columns, in shares of a column. */
const AROUND = [-0.5, -0.375, -0.25, -0.125, 0, 0.125, 0.25, 0.375, 0.5]
/** Metres that the trim reaches beyond the band. */
const TRIM = 0.002
/** Metres that its edges lie over the cloth beside and behind her: as far out as its middle, they would stand off as corners. */
const UPPER = 0.0006
/** A skirt that widens there would come through a lower one that lies closer. */
const LOWER = 0.0016
/** Its trim is no higher: a round cord stands up as a sharp little corner at both sides of her. */
const FLAT = 0.0006
/** Metres by which its lower half may widen for each of its height: on more it would stand off her like a plate. */
const FLARE = 0.5
/** Half the height of what is fastened to a belt, and how deep it sits in it. */
const FASTENED = 0.018
const SUNK = 0.0008

/** How far a band has to rise at each column until it sits on the waist, and no more on a skirt that widens below. */
function rises(wide: number, radius: (angle: number, up: number) => number): number[] {
  const steep = Array.from({ length: STEPS }, (_, i) => {
    const angle = (i / STEPS) * TURN
    let up = 0
    while (up < 0.02 && radius(angle, up - wide - TRIM) - radius(angle, up) > FLARE * wide) up += 0.0005
    return up
  })
  const near = (list: number[], i: number) => [-2, -1, 0, 1, 2].map((by) => list[(i + by + STEPS) % STEPS]!)
  const highest = steep.map((_, i) => Math.max(...near(steep, i)))
  return highest.map((_, i) => near(highest, i).reduce((sum, up) => sum + up, 0) / 5)
}

/** A band round the waist, with piping when it has an edge. It lies on the cloth `over` which it is worn, all round. */
export function belt(y: number, over: Surface[], options: BeltOptions = {}): Surface {
  const { band, bow } = tiedBelt(y, over, options)
  return join(band, bow)
}

/** The same, with what is fastened behind apart. */
export function tiedBelt(y: number, over: Surface[], options: BeltOptions): { band: Surface; bow: Surface } {
  const {
    color = '#ffffff',
    wide = 0.01,
    edge,
    thick = 0.0016,
    tilt = () => 0,
    snug,
    repeat = 1,
    front,
    back,
  } = options
  const cloth = reach(over, y - wide - 0.03, y + wide + 0.03)
  const levels = 2 * Math.max(1, Math.round(wide / 0.014))
  const middles = rises(wide, (angle, up) => {
    const height = y + tilt(angle) + up
    return Math.max(girth(height, angle), cloth(height, angle))
  }).map((up, i) => y + tilt((i / STEPS) * TURN) + up)
  const heightOf = (i: number, level: number) => middles[i]! + wide * (1 - (2 * level) / levels)
  const loose = Array.from({ length: STEPS }, (_, i) =>
    Array.from({ length: levels + 1 }, (_, level) => {
      const angle = (i / STEPS) * TURN
      const height = heightOf(i, level)
      // Where a skirt widens quickly it would cut into the trim.
      const edges = level === 0 ? [0, TRIM] : level === levels ? [0, -TRIM] : [0]
      const at = (by: number, up = 0) => cloth(height + up, angle + (by * TURN) / STEPS)
      const wider = snug ? (at(1) - at(-1)) / 2 : 0
      const near = AROUND.flatMap((by) => edges.map((up) => at(by, up) - by * wider))
      return Math.max(girth(height, angle) + 0.002, ...near)
    }),
  )
  // Cloth that bulges between two lines of the band would come through.
  for (const [i, row] of loose.entries()) {
    const angle = (i / STEPS) * TURN
    for (let level = 0; level < levels; level++) {
      const bulges = [0.25, 0.5, 0.75].map(
        (t) => cloth(heightOf(i, level + t), angle) - mix(row[level]!, row[level + 1]!, t),
      )
      const bulge = Math.max(0, ...bulges)
      row[level]! += bulge
      row[level + 1]! += bulge
    }
  }
  // Taut from crest to crest, as any band is.
  const taut = loose.map((row, i) =>
    row.map((r, level) => {
      const chords = [1, 2, 3, 4].flatMap((before) =>
        [1, 2, 3, 4].map((after) => {
          const [a, b] = [loose.at(i - before)![level]!, loose[(i + after) % STEPS]![level]!]
          const [s, t] = [(before / STEPS) * TURN, (after / STEPS) * TURN]
          return (a * b * Math.sin(s + t)) / (a * Math.sin(s) + b * Math.sin(t))
        }),
      )
      return Math.max(r, ...chords)
    }),
  )
  // A narrow one lies straight over her waist: hollow, its ends would stand up as spikes beside her.
  if (levels === 2) for (const row of taut) row[1] = Math.max(row[1]!, (row[0]! + row[2]!) / 2)
  const place = (i: number, level: number, out: number) => {
    const turn = (i + STEPS) % STEPS
    const angle = (turn / STEPS) * TURN
    const height = heightOf(turn, level)
    const r = taut[turn]![level]! + out
    const at: Vec3 = [Math.sin(angle) * r, height, Math.cos(angle) * r]
    return { at, weights: weightsAt([0, height, 0], { armless: true }) }
  }
  // In front they cover the ends of a bodice's trim.
  const rimOut = (i: number, level: number) => {
    const close = level === 0 ? UPPER : Math.min(thick, LOWER)
    return mix(thick, close, smooth(0.64, 0.39, Math.cos((i / STEPS) * TURN)))
  }
  const rows = levels + 2
  const tint = rgb(color)
  const band = grid(
    STEPS,
    rows,
    (u, v) => {
      const row = Math.round(v * rows)
      const level = clamp(row - 1, 0, levels)
      // Both edges reach back into the cloth.
      const i = Math.round(u * STEPS)
      const out = row === 0 || row === rows ? -0.003 : level % levels ? thick : rimOut(i, level)
      return { ...place(i, level, out), uv: [u * repeat, 1 - level / levels], color: tint }
    },
    { round: true },
  )
  // A knot for each column of the band: with fewer its edge would sink in between.
  const rim = (level: number) => {
    const knots = Array.from({ length: STEPS + 1 }, (_, i): Knot => {
      const [x, z] = [Math.sin((-i / STEPS) * TURN), Math.cos((-i / STEPS) * TURN)]
      return { ...place(-i, level, rimOut(i, level)), normal: [x, 0, z], along: [-z, 0, x], side: [0, 1, 0] }
    })
    return piping({ knots, long: 0.45, closed: true }, 0.0017, edge, FLAT)
  }
  // A skirt that widens below would swallow the lower half: it leans back by half of that slope, and stands off the rest.
  const spotAt = (i: number, side: number) => {
    const angle = (i / STEPS) * TURN
    const slope = clamp((cloth(middles[i]! - FASTENED, angle) - taut[i]![levels / 2]!) / FASTENED, 0, 0.5)
    const { at, weights } = place(i, levels / 2, thick + 0.007 + (slope * FASTENED) / 2)
    return spot(at, [0, slope / 2, side], weights)
  }
  const trimmed = edge ? join(band, rim(0), rim(levels)) : band
  const below = reach([...over, trimmed], y - 0.06, y + 0.06)
  // From the side one sees how far it stands off.
  const fastened = (piece: Surface) => {
    const gaps = piece.points.map(({ at: [x, height, z] }) => {
      const angle = Math.atan2(x, z)
      return Math.hypot(x, z) - Math.max(girth(height, angle), below(height, angle))
    })
    const [least, most] = [Math.min(...gaps), Math.max(...gaps)]
    const gap = Math.max(0, least + SUNK)
    // The edge of a flat charm reaches back to the cloth: from beside her it would be a thin chip in the air. What lies on
    // the charm stays there.
    const edge = backEdge(piece)
    const back = new Map(
      piece.points.map((point, i) => {
        const isLow = gaps[i]! < mix(least, most, 0.5)
        return [point, edge.has(point) && isLow ? Math.max(gap, gaps[i]! + SUNK) : gap]
      }),
    )
    return map(piece, (point) => {
      const [x, height, z] = point.at
      return { at: [x, height, z - Math.sign(z) * back.get(point)!] }
    })
  }
  return {
    band: front ? join(trimmed, fastened(front(spotAt(0, 1)))) : trimmed,
    bow: back ? fastened(back(spotAt(STEPS / 2, -1))) : join(),
  }
}

/** A ring that lies on cloth, for chains and pearls. */
export function ringOver(y: number, over: Surface[], out = 0, tilt: (angle: number) => number = () => 0): Seam {
  const cloth = reach(over, y - 0.05, y + 0.05)
  const points = Array.from({ length: 72 }, (_, i) => {
    const angle = (-i / 72) * TURN
    const height = y + tilt(angle)
    const r = Math.max(girth(height, angle), cloth(height, angle)) + out
    const at: Vec3 = [Math.sin(angle) * r, height, Math.cos(angle) * r]
    const normal: Vec3 = [Math.sin(angle), 0, Math.cos(angle)]
    return { at, normal, weights: weightsAt([0, height, 0], { armless: true }) }
  })
  return seam(points, 0.006, { ease: 1 })
}
