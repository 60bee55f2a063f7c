import type { Point2, Point3 } from '../vector'
import type { HairBuilder } from './HairBuilder'
import { before } from './skull'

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
    [[[-11, 157], [16, 149], [49, 114], [68, 62], [77, 8], [77, -32], [68, -74]], 25], [[[-17, 157], [-37, 148], [-60, 112], [-71, 60], [-78, 6], [-77, -34], [-69, -78]], 25],
    [[[-12, 156], [9, 144], [36, 108], [55, 66], [65, 34], [69, 8]], 31], [[[-16, 155], [-29, 141], [-45, 104], [-56, 64], [-63, 36], [-70, 12]], 30],
    [[[-12, 155], [3, 140], [22, 102], [38, 66], [48, 47], [55, 30]], 31], [[[-16, 154], [-22, 137], [-30, 100], [-38, 68], [-45, 53], [-54, 38]], 28],
    [[[-13, 154], [-4, 136], [7, 100], [18, 69], [25, 54], [31, 40]], 30], [[[-14, 153], [-14, 133], [-15, 100], [-18, 77], [-22, 63], [-31, 49]], 26],
  ],
  curtain: [...both([
    [[[3, 157], [24, 148], [52, 114], [69, 62], [78, 8], [77, -32], [69, -72]], 25], [[[3, 156], [16, 144], [38, 110], [57, 70], [69, 30], [73, -4]], 30],
    [[[2, 155], [8, 140], [22, 106], [40, 76], [56, 52], [67, 32]], 28], [[[1, 154], [2, 138], [7, 108], [19, 82], [34, 63], [48, 50]], 23],
  ]),
    // Two fine locks keep a high forehead from looking bare.
    [[[1, 154], [2, 136], [2, 108], [3, 84], [8, 62], [18, 46]], 15], [[[-1, 154], [-3, 136], [-5, 108], [-7, 88], [-13, 70], [-24, 58]], 12],
  ],
  blunt: [
    ...both([[[[4, 157], [28, 149], [56, 112], [71, 62], [78, 8], [77, -30], [71, -62]], 23], [[[4, 156], [22, 146], [46, 110], [59, 66], [65, 40], [67, 12]], 25]]),
    [[[3, 155], [15, 144], [34, 108], [45, 68], [49, 48], [54, 31]], 27], [[[-3, 155], [-15, 144], [-34, 108], [-45, 68], [-48, 48], [-51, 29]], 27],
    [[[2, 154], [9, 140], [20, 106], [27, 68], [30, 52], [34, 38]], 26], [[[-2, 154], [-8, 140], [-17, 106], [-24, 68], [-26, 52], [-25, 36]], 26], [[[0, 154], [1, 138], [3, 104], [4, 68], [4, 54], [8, 40]], 25],
  ],
  hime: [
    ...both([
      [[[4, 157], [28, 149], [57, 112], [73, 62], [80, 8], [79, -34], [76, -66]], 30],
      [[[4, 156], [22, 146], [47, 110], [60, 68], [63, 52], [64, 43]], 25], [[[3, 155], [14, 143], [31, 108], [40, 70], [42, 54], [42, 43]], 25], [[[1, 154], [6, 140], [13, 106], [17, 70], [18, 54], [18, 44]], 25],
    ]),
    [[[0, 154], [0, 138], [0, 104], [0, 70], [0, 54], [0, 45]], 20],
  ],
  wisps: [
    ...both([[[[3, 157], [26, 148], [54, 112], [70, 62], [78, 8], [76, -30], [66, -66]], 22], [[[3, 156], [20, 145], [45, 110], [61, 68], [69, 36], [72, 2]], 28]]),
    [[[2, 155], [14, 142], [33, 107], [47, 71], [54, 52], [64, 41]], 25], [[[-2, 155], [-13, 142], [-31, 107], [-45, 72], [-53, 53], [-64, 43]], 25],
    [[[1, 154], [10, 140], [24, 106], [34, 72], [37, 54], [45, 40]], 21], [[[-1, 154], [-8, 140], [-20, 106], [-31, 73], [-38, 56], [-49, 45]], 21],
    [[[1, 154], [7, 139], [14, 104], [19, 72], [20, 54], [26, 39]], 19], [[[-1, 154], [-4, 139], [-9, 104], [-15, 74], [-20, 58], [-30, 46]], 19],
    [[[0, 154], [3, 138], [5, 104], [5, 74], [2, 57], [-8, 43]], 18], [[[0, 154], [3, 139], [9, 105], [12, 76], [12, 60], [16, 49]], 11],
  ],
  side: [
    [[[-34, 153], [-6, 150], [34, 122], [62, 78], [74, 36], [77, 6]], 34], [[[-36, 152], [-14, 146], [20, 116], [48, 76], [60, 52], [72, 36]], 32],
    [[[-36, 151], [-20, 142], [4, 110], [28, 76], [42, 59], [56, 49]], 31], [[[-37, 150], [-27, 138], [-12, 106], [6, 78], [18, 63], [33, 54]], 28],
    [[[-40, 152], [-54, 140], [-68, 108], [-76, 62], [-79, 24], [-77, -4]], 30], [[[-38, 150], [-40, 136], [-42, 106], [-40, 82], [-34, 68], [-22, 58]], 24],
  ],
  none: [],
} satisfies Record<string, Lock[]>
export type Fringe = keyof typeof FRINGES

/** Locks shorter than this many points end over the face, longer ones beside it. */
const SHORT = 6
const HEIGHTS = { beside: [8, 15, 19, 19, 19, 17, 13], loose: [8, 15, 19, 19, 19, 18], short: [8, 16, 20, 17, 12, 7.5] }
const SHAPES = {
  beside: [0.55, 0.8, 1, 1, 0.92, 0.72, 0],
  pointed: [0.55, 0.75, 0.95, 1.05, 1, 0.7, 0],
  full: [0.55, 0.78, 1, 1.1, 1.08, 0.82, 0],
  sides: [0.55, 0.8, 1, 1, 0.96, 0.84, 0.5],
  cut: [0.55, 0.78, 1, 1.05, 1.08, 1.08, 0.98],
}

/** To be added last: what hangs over her face ends the list of triangles, so that a headband can leave it out. */
export function addFringe(hair: HairBuilder, kind: Fringe) {
  addLocks(hair, kind, true)
  hair.beginFringe()
  addLocks(hair, kind, false)
}

function addLocks(hair: HairBuilder, kind: Fringe, beside: boolean) {
  ;(FRINGES[kind] as Lock[]).forEach(([line, width], i) => {
    if (line.length > SHORT !== beside) return
    const last = line.length - 1
    const loose = kind === 'curtain' || kind === 'side'
    const heights = beside ? HEIGHTS.beside : loose ? HEIGHTS.loose : HEIGHTS.short
    // Locks lie one over the other; a tip that dives into other hair looks torn.
    const layer = loose ? (i % 4) * 2.2 : i % 3
    const guide = line.map(([x, y], k): Point3 => before(x, y, heights[k]! + layer))
    const cut = kind === 'hime'
    const shape = cut
      ? beside
        ? SHAPES.sides
        : SHAPES.cut
      : beside
        ? SHAPES.beside
        : kind === 'blunt'
          ? SHAPES.full
          : SHAPES.pointed
    const tilt = line[last]![0] > line[0]![0] ? 1.6 : -1.6
    hair.clump(guide, { width, thick: 5, tilt, shape, steps: beside ? 22 : 18 })
    // A fine strand over every second lock, ending a little before it.
    if (i % 2 || beside) return
    const strand = line.map(([x, y], k): Point3 => {
      const share = k / last
      return before(x + (x < 0 ? 5 : -5) * share, y + 4 * share, heights[k]! + layer + 5 - 3 * share)
    })
    hair.clump(strand, { width: 8, thick: 2.5, columns: 2, steps: 14, shape: SHAPES.pointed, shade: 1.03 })
  })
}
