import { blend, clamp, curveAt, mix, smooth, spline, sub, unit } from '../vector'
import type { Point2, Point3 } from '../vector'
import { leaf } from './HairBuilder'
import type { HairBuilder } from './HairBuilder'
import { Pile } from './Pile'
import { MIDDLE, anglesOf, before, onFace, outward, over } from './skull'
import type { Direction } from './skull'

/** A lock of the fringe: its line in the front view from the parting to the tip, then its width. */
type Lock = [line: Point2[], width: number]

const both = (locks: Lock[]): Lock[] => [
  ...locks,
  ...locks.map(([line, width]): Lock => [line.map(([x, y]): Point2 => [-x, y]), width]),
]

// Drawn as they are seen from the front, then laid on the head. Tips leave the brows free: the game is about makeup.
// prettier-ignore
export const FRINGES = {
  sweep: [
    [[[-14, 157], [20, 150], [56, 116], [76, 64], [80, 14], [72, -18], [62, -46]], 35], [[[-20, 157], [-42, 147], [-66, 112], [-79, 62], [-80, 12], [-72, -20], [-62, -50]], 35],
    [[[-18, 156], [10, 146], [42, 112], [62, 72], [71, 40], [71, 14]], 34], [[[-22, 155], [-38, 141], [-56, 106], [-67, 68], [-70, 40], [-69, 16]], 30],
    [[[-19, 155], [-2, 142], [22, 108], [40, 76], [53, 54], [67, 38]], 36], [[[-22, 154], [-32, 138], [-43, 106], [-49, 78], [-50, 58], [-46, 41]], 25],
    [[[-20, 154], [-13, 138], [-2, 106], [10, 76], [22, 55], [39, 41]], 34], [[[-21, 153], [-22, 134], [-21, 102], [-15, 72], [-6, 46], [8, 25]], 25],
  ],
  curtain: [...both([
    [[[3, 157], [28, 149], [59, 114], [77, 62], [80, 12], [72, -18], [66, -46]], 43], [[[2, 156], [19, 146], [45, 114], [65, 74], [74, 38], [75, 7]], 48],
    [[[1, 155], [11, 142], [28, 112], [44, 80], [58, 54], [71, 33]], 32], [[[0, 154], [3, 140], [8, 115], [17, 88], [35, 62], [62, 40]], 34],
  ]),
    // One fine lock keeps a high forehead from looking bare.
    [[[1, 154], [1, 136], [-1, 108], [-4, 82], [-3, 58], [5, 37]], 13],
  ],
  blunt: [
    ...both([[[[4, 157], [30, 149], [60, 114], [78, 62], [80, 12], [72, -18], [62, -46]], 35], [[[4, 156], [25, 146], [52, 112], [67, 70], [72, 38], [69, 10]], 28]]),
    [[[3, 155], [17, 144], [38, 110], [50, 76], [53, 54], [49, 36]], 30], [[[-3, 155], [-17, 144], [-38, 110], [-50, 76], [-53, 54], [-50, 37]], 30],
    [[[2, 154], [10, 140], [21, 108], [28, 76], [29, 54], [24, 36]], 29], [[[-2, 154], [-9, 140], [-20, 108], [-27, 76], [-28, 56], [-24, 38]], 27], [[[0, 154], [0, 138], [1, 104], [2, 72], [1, 50], [-4, 29]], 29],
  ],
  hime: [
    ...both([
      [[[4, 157], [30, 149], [60, 114], [77, 62], [81, 14], [73, -17], [66, -44]], 35],
      [[[3, 155], [16, 143], [35, 110], [47, 74], [51, 56], [51, 42]], 28], [[[1, 154], [8, 140], [18, 108], [24, 74], [25, 56], [25, 42]], 26], [[[4, 156], [25, 146], [51, 112], [65, 74], [68, 48], [74, 15]], 42],
    ]),
    [[[0, 154], [0, 138], [0, 104], [0, 72], [0, 54], [0, 42]], 24],
  ],
  wisps: [
    ...both([[[[3, 157], [29, 149], [60, 114], [78, 62], [80, 12], [73, -20], [62, -50]], 35], [[[3, 156], [24, 145], [52, 112], [68, 70], [71, 40], [70, 14]], 30]]),
    [[[2, 155], [16, 142], [36, 110], [48, 78], [55, 55], [65, 37]], 32], [[[-2, 155], [-16, 142], [-37, 110], [-49, 78], [-53, 56], [-50, 37]], 32],
    [[[1, 154], [10, 140], [22, 108], [29, 78], [31, 57], [27, 39]], 24], [[[-1, 154], [-9, 140], [-21, 108], [-28, 80], [-29, 60], [-25, 43]], 21],
    [[[0, 154], [1, 138], [3, 104], [3, 72], [0, 46], [-9, 23]], 32],
  ],
  side: [
    [[[-34, 153], [-4, 151], [38, 124], [66, 80], [75, 40], [76, 5]], 36], [[[-36, 152], [-14, 146], [22, 118], [48, 80], [62, 54], [78, 34]], 36],
    [[[-36, 151], [-20, 142], [4, 112], [24, 80], [39, 57], [58, 41]], 36], [[[-37, 150], [-29, 138], [-17, 106], [-4, 76], [9, 54], [27, 39]], 30],
    [[[-40, 152], [-55, 140], [-70, 108], [-78, 62], [-80, 24], [-76, -8]], 30], [[[-38, 150], [-44, 136], [-52, 106], [-56, 80], [-59, 58], [-66, 38]], 26],
  ],
  none: [],
} satisfies Record<string, Lock[]>
export type Fringe = keyof typeof FRINGES

/** Locks shorter than this many points end over the face, longer ones beside it. */
const SHORT = 6
const HEIGHTS = {
  beside: [8, 14, 17, 13, 5.8, 3, 2],
  // Where no other hair is beside her face it lies on her cheek: from behind one would see it hang in the air.
  alone: [8, 14, 17, 11.5, 2.5, -0.5, -1.5],
  loose: [8, 15, 18, 15, 9.5, 4.5],
  open: [8, 15, 18, 15, 10, 5.5],
  // Its point lies on the next lock: it would be cut off where it sinks in.
  curtain: [8, 15, 18, 16, 13, 11],
  short: [8, 15, 16.5, 11, 5, 1.5],
  temple: [8, 15.5, 18, 12, 4.5, 1],
  // Under the end of a cut fringe, which lies close to her forehead.
  under: [8, 15.5, 17.5, 10.5, 5.5, 3],
}
const SHAPES = {
  beside: leaf(0.6, 0.4, 1.7),
  pointed: leaf(0.12, 0.5, 2.1),
  full: leaf(0.12, 0.52, 2.6),
  // At her temple, broad where a cut fringe ends: both would make a square corner there, like a box round her face.
  corner: leaf(0.05, 0.7, 1.6),
  // Neighbours touch down to their ends, which make one edge.
  cut: [0.1, 0.6, 0.92, 1.06, 1.2, 1.4, 1.4],
}

/** Where locks beside her face end: before her ear, on her cheek, in one line from the side, too. */
const CHEEK: Direction[] = [[62, -8], [62, -26], [53, -39]] // prettier-ignore

/** Their line over her temple, from where it is drawn to her cheek. */
function guideBeside(line: Point2[], heights: number[]): Point3[] {
  const drawn = line.map(([x, y], k) => anglesOf(unit(sub(before(x, y, heights[k]!), MIDDLE))))
  const side = Math.sign(line.at(-1)![0])
  const ends = CHEEK.map(([azimuth, elevation]): Direction => [azimuth * side, elevation])
  const way = swept([...drawn.slice(0, -ends.length), ...ends])
  return way.map(([azimuth, elevation], k) => over(azimuth, elevation, curveAt(heights, k / SWEEP)))
}

/** The line of a lock with its turns spread evenly: drawn point by point it would have knees. */
function swept(line: Point2[]): Point2[] {
  let points = Array.from({ length: SWEEP + 1 }, (_, i) => spline(line, i / SWEEP))
  for (let i = 0; i < SOFTENED; i++)
    points = points.map(([x, y], k) => {
      const [before, after] = [points[k - 1], points[k + 1]]
      return before && after ? [(before[0] + 2 * x + after[0]) / 4, (before[1] + 2 * y + after[1]) / 4] : [x, y]
    })
  return points
}
const SWEEP = 20
const SOFTENED = 14

/** To be added last: what hangs over her face ends the list of triangles, so that a headband can leave it out. */
export function addFringe(hair: HairBuilder, kind: Fringe, alone = false) {
  const pile = new Pile(hair.sheets)
  const beside = addLocks(hair, kind, alone ? 'alone' : 'beside', pile)
  hair.beginFringe()
  const nets = addLocks(hair, kind, undefined, pile)
  addLining(hair, FRINGES[kind] as Lock[], nets, kind === 'hime')
  for (const net of beside) closeToFace(hair, net, alone ? 0.9 : 0.6)
  hair.shade(shadeOf(FRINGES[kind] as Lock[]))
}

/** Where its locks part, mm beside the middle. */
export function partingOf(kind: Fringe): number {
  const locks = FRINGES[kind] as Lock[]
  return locks.reduce((sum, [line]) => sum + line[0]![0] / locks.length, 0)
}

/** How a lock covers the front view: discs along it. */
const discsOf = (locks: Lock[]) =>
  locks.flatMap(([line, width]) =>
    Array.from({ length: 30 }, (_, i) => ({
      at: spline(line, i / 29),
      radius: (width / 2) * curveAt(SHAPES.full, i / 29),
    })),
  )

/** How finely the underside of the fringe is known, and how far around a place it is looked at, mm. */
const CELL = 2
const NEAR = 2

/** How far in front a fringe's locks begin at a place of the front view: the lining may reach up to there. */
function undersideOf(nets: Point3[][][]): (x: number, y: number) => number {
  const low = new Map<number, number>()
  const keyOf = (column: number, row: number) => row * 1000 + column
  for (const net of nets)
    for (let j = 1; j < net.length; j++)
      for (let i = 1; i < net[j]!.length; i++)
        for (let v = 0; v <= 8; v++)
          for (let u = 0; u <= 8; u++) {
            const [above, below] = [net[j - 1]!, net[j]!].map((row) => blend(row[i - 1]!, row[i]!, u / 8))
            const [x, y, z] = blend(above!, below!, v / 8)
            const key = keyOf(Math.round(x / CELL), Math.round(y / CELL))
            low.set(key, Math.min(low.get(key) ?? Infinity, z))
          }
  return (x, y) => {
    let least = Infinity
    for (let row = -NEAR; row <= NEAR; row++)
      for (let column = -NEAR; column <= NEAR; column++)
        least = Math.min(least, low.get(keyOf(Math.round(x / CELL) + column, Math.round(y / CELL) + row)) ?? Infinity)
    return least
  }
}

/**
 * Hair close under the fringe, where the locks hide it from the front: from the side one would look in between them and
 * her forehead, and the sky would shine through.
 */
function addLining(hair: HairBuilder, locks: Lock[], nets: Point3[][][], cut: boolean) {
  if (!locks.length) return
  const underside = undersideOf(nets)
  const discs = discsOf(locks)
  const covered = (x: number, y: number) =>
    discs.some(({ at, radius }) => Math.hypot(at[0] - x, at[1] - y) < radius - 4)
  const [columns, rows, wide, top] = [16, 4, 70, 134]
  /** At her temples, where from the side one looks in between the fringe and the hair beside it. */
  const temple = (x: number) => smooth(48, 62, Math.abs(x))
  const ends = Array.from({ length: 81 }, (_, i) => {
    const x = (i - 40) * 2
    let y = 116
    while (y > mix(46, 12, temple(x)) && covered(x, y)) y -= 2
    return y
  })
  const endAt = (x: number) =>
    3 + mix(ENDS, 0, temple(x)) + Math.max(...ends.filter((_, i) => Math.abs((i - 40) * 2 - x) < 7))
  // A fringe that is cut to one edge hides it nearly down to there.
  const edge = locks.at(-1)![0].at(-1)![1] + 1
  hair.sheet(columns, rows, (column, row) => {
    const x = mix(-wide, wide, column / columns)
    // Behind a cut edge it reaches down to just above that, or sky would shine through between the locks there.
    const down = cut && row < rows ? (0.94 * row) / (rows - 1) : row / rows
    // At its sides it begins lower, or its corners would come through hair that is combed back there.
    const begin = top - 16 * smooth(16, 46, Math.abs(x))
    const y = mix(begin, Math.min(begin, cut ? edge : endAt(x)), down)
    // Its corners sink into the hair beside it, where they would stick out behind the fringe.
    const inside = smooth(wide + 6, wide - 16, Math.abs(x))
    const [skin, low] = [before(x, y, -1), before(x, y, curveAt([8, 11, 9, 6, 3], (top - y) / 70) * inside)]
    const high = Math.min(underside(low[0], low[1]) - 0.6, low[2] + 12)
    // Beside the fringe hair lies lower, and it would come through there.
    const near = smooth(46, 24, Math.abs(x))
    const point: Point3 = row === rows ? skin : [low[0], low[1], mix(low[2], Math.max(low[2], high), near)]
    return {
      point,
      // It is only seen from the sides, where a normal that looks forwards would make it a dark slab; at her temples it lies
      // in a crease, half in the shade.
      normal: unit(blend([clamp(x / 9, -1, 1), 0.25, 0.35], [0, 1, 0], 0.7 * temple(x))),
      across: 0.2 + 0.6 * (column / columns),
      // Below the light that the locks over it catch.
      down: 0.56,
      shade: mix(0.9, 0.86, temple(x)),
      swing: [],
    }
  })
}
/** How far above the tips of the locks it ends, mm. */
const ENDS = 13

/**
 * From the edge of a lock beside her face back to her skin: from her other side one would look under the lock, at the inside
 * of the hair behind it. That side of it lies in the shade, the outer one is as light as the lock. It is whole down to `full` of
 * the way: further down it would be seen from her side, unless the lock lies on her cheek there.
 */
function closeToFace(hair: HairBuilder, net: Point3[][], full: number) {
  const side = Math.sign(net.at(-1)![0]![0])
  const rows = net.slice(Math.round(net.length * 0.3))
  for (const inner of [true, false])
    hair.sheet(1, rows.length - 1, (column, row) => {
      const edge = rows[row]!.at(side > 0 ? 0 : -1)!
      const down = row / (rows.length - 1)
      const atEdge = (column === 1) === (side > 0 === inner)
      const share = smooth(0, 0.2, down) * smooth(1, full, down)
      const back = blend(edge, onFace(edge), share)
      const point: Point3 = atEdge ? edge : [back[0] + (inner ? 0 : side * THICK * share), back[1], back[2]]
      const across = atEdge ? 0.2 : 0.6
      return { point, normal: outward(point), across, down: hair.pictureHeight(point[1]), shade: 0.96, swing: [] }
    })
}
/** How far apart both sides lie in their middle, mm; at its ends it closes, or it would end in a step. */
const THICK = 1.5

/** How far each place of the shade's edge is taken from the locks around it, mm: lock by lock it would be a fence. */
const BLUR = 13
/** Locks beside her face hang lower than the shade may, which would end there like cut off. */
const LOWEST = 34

/** Light comes from above: the shade of the fringe lies a little below it, as one soft band. */
function shadeOf(locks: Lock[]): (x: number, y: number) => number {
  const spots = discsOf(locks)
  const edges = Array.from({ length: 61 }, (_, i) => {
    const x = (i - 30) * 3
    const lowest = Math.min(
      130,
      ...spots.filter(({ at, radius }) => Math.abs(at[0] - x) < radius).map(({ at }) => at[1]),
    )
    return Math.max(LOWEST, lowest)
  })
  const edge = (x: number) => {
    let [sum, weight] = [0, 0]
    edges.forEach((y, i) => {
      const share = Math.exp(-((((i - 30) * 3 - x) / BLUR) ** 2))
      sum += y * share
      weight += share
    })
    return sum / weight
  }
  return (x, y) => smooth(-15, 12, y - edge(x))
}

/** Over how many rows above its end a lock is drawn to the height at which it is cut. */
const DRAWN = 6

/** How far off her forehead a cut edge lies, mm, and how much of their own depth its locks keep there. */
const CUT = 5
const DEPTH = 0.15

/** Ends at one height and nearly one depth: lock by lock the edge of a cut fringe would be ragged. */
const trimmed = (net: Point3[][], height: number): Point3[][] =>
  net.map((row, j) =>
    row.map(([x, y, z], i) => {
      const share = smooth(DRAWN, 0, net.length - 1 - j)
      const level = y + share * (height - net.at(-1)![i]![1])
      return [x, level, mix(z, before(x, level, CUT)[2], (1 - DEPTH) * share)]
    }),
  )

/** At her temples a cut edge ends under the lock beside it: on that its corner would be a step. */
const tuckedIn = (net: Point3[][]): Point3[][] =>
  net.map((row, j) =>
    row.map(([x, y, z]) => {
      // More and more of it, so that its outline turns in a curve.
      const share = clamp(1 - (net.length - 1 - j) / DRAWN) ** 3 * smooth(54, 62, Math.abs(x))
      return [x, y, mix(z, before(x, y, 0.5)[2], share)]
    }),
  )

/** How much farther up than drawn its locks grow, mm: from above there would be a notch where they meet the cap. */
const UNDER_CAP = 5

function addLocks(hair: HairBuilder, kind: Fringe, beside: 'beside' | 'alone' | undefined, pile: Pile): Point3[][][] {
  const nets: Point3[][][] = []
  ;(FRINGES[kind] as Lock[]).forEach(([line, width]) => {
    if (line.length > SHORT !== !!beside) return
    const last = line.length - 1
    const middle = Math.abs(line[last]![0] - line[0]![0]) < 6
    const loose = !middle && (kind === 'curtain' || kind === 'side')
    // At her temples it stays over the lock beside it down to its tip.
    const temple = Math.abs(line[last]![0]) > 60
    const over = kind === 'curtain' && Math.abs(Math.abs(line[last]![0]) - 50) < 30
    const level = temple ? (loose ? 'loose' : kind === 'hime' ? 'under' : 'temple') : loose ? 'open' : 'short'
    const heights = HEIGHTS[beside ?? (over ? 'curtain' : level)]
    const guide = beside
      ? guideBeside(line, heights)
      : swept(line).map(([x, y], k) => {
          const t = k / SWEEP
          return before(x, y + UNDER_CAP * clamp(1 - t * last), curveAt(heights, t))
        })
    const cut = kind === 'hime' && Math.abs(line[last]![0]) < 60
    const corner = kind === 'hime' && temple && !beside
    const pointed = corner ? SHAPES.corner : kind === 'blunt' ? SHAPES.full : SHAPES.pointed
    const shape = beside ? SHAPES.beside : cut ? SHAPES.cut : pointed
    // Each lies over its outer neighbour, and the middle one over both, highest where they lie closest: nearly equal ones would cut jagged lines.
    // Only a cut edge ends under the lock at her temple, which lies over it all the way: where it sank in there would be a step.
    const side = line[last]![0] > line[0]![0] === corner ? -1 : 1
    const besideCut = cut && Math.abs(line[last]![0]) > 45
    const tilt = (beside ? [3.6, 3.6, 3.4, 4, 5, 4.4, 3] : [5.6, 5.6, 5.4, 4.6, 3.6, 3.6]).map((high) =>
      // The broad one at a corner sinks in steeply, for the same reason.
      middle || besideCut ? 0 : high * side * (corner ? 1.5 : 1),
    )
    hair.clump(guide, {
      width,
      thick: 5,
      tilt,
      // On her face its edge lies on the skin: sunk in, it would be cut in straight pieces.
      low: beside ? 0.3 : 1,
      shape,
      columns: 3,
      steps: beside ? 32 : 25,
      lay: (flat) => {
        const laid = pile.lay(cut ? trimmed(flat, line[last]![1]) : flat, side, middle ? -2 : beside ? -0.5 : 0)
        const net = cut ? tuckedIn(laid) : laid
        nets.push(net)
        return net
      },
    })
  })
  return nets
}
