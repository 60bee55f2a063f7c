import { add, blend, mix, smooth, sub, unit } from '../vector'
import type { Point3 } from '../vector'
import { MIDDLE, RADIANS } from './skull'

/** How far a lock keeps over what it lies on, mm. */
const GAP = 1.6
/** What lies deeper than this stays there, mm. */
const MOST = 20
/** How finely the pile is known, degrees, and over how many rows a lock rises to pass another. */
const FINE = 1
const SOFT = 4
const AROUND = [-1, 0, 1].flatMap((down) => [-1, 0, 1].map((across) => [down, across] as const))
/** How wide a lock is where its tip begins, mm. */
const TIP = 16
/** Points that are looked at between two of a lock's own. */
const BETWEEN = 16

/** Locks that lie one over the other, in the order in which they come: equally high ones would cut jagged lines. */
export class Pile {
  readonly #high = new Map<number, number>()

  constructor(nets: Point3[][][] = []) {
    for (const net of nets) this.#add(net)
  }

  /** Seen from the middle of the skull, all round the way forwards. */
  #place([x, y, z]: Point3) {
    const angle = Math.atan2(Math.hypot(x, y), z) / RADIANS / FINE
    const around = Math.atan2(y, x)
    return [Math.round(angle * Math.cos(around)), Math.round(angle * Math.sin(around))] as const
  }

  #under(point: Point3) {
    const [column, row] = this.#place(sub(point, MIDDLE))
    return this.#high.get(row * 1000 + column) ?? 0
  }

  /** Raises a lock over those before it: its outer half, the one to `side`, or all beyond another place across it. */
  lay(net: Point3[][], side: number, beyond = 0): Point3[][] {
    const columns = net[0]!.length - 1
    const deepAt = (point: Point3, column: number) => {
      const out = side * ((2 * column) / columns - 1)
      const under = out > beyond ? this.#under(point) : 0
      const deep = under && Math.max(0, under + GAP - Math.hypot(...sub(point, MIDDLE)))
      return deep * smooth(MOST, MOST / 2, deep)
    }
    // Between its points a lock is flat, and what it lies on would come through: halfway to each neighbour it is looked at, too.
    const rises = net.map((row, j) =>
      row.map((point, i) => {
        const deeps = AROUND.flatMap(([down, across]) => {
          const other = net[j + down]?.[i + across]
          return other ? [deepAt(blend(point, other, 0.5), i + across / 2)] : []
        })
        return Math.max(...deeps) * smooth(0.05, 0.18, j / net.length)
      }),
    )
    // What ends between two columns would come through there: the inner one goes with the outer one.
    const [outer, last] = side > 0 ? [net[0]!.length - 1, 1] : [0, net[0]!.length - 2]
    for (const row of rises)
      for (let i = outer; i !== last; i -= side) row[i - side] = Math.max(row[i - side]!, 0.8 * row[i]!)
    const laid = net.map((row, j) => {
      const near = row.map((_, i) => Math.max(...rises.map((rise, k) => rise[i]! * smooth(SOFT, 0, Math.abs(k - j)))))
      // A tip rises as one, or from the side it would be a blunt end.
      const one = smooth(TIP, 0, Math.hypot(...sub(row[0]!, row.at(-1)!)))
      return row.map((point, i) => add(point, unit(sub(point, MIDDLE)), mix(near[i]!, Math.max(...near), one)))
    })
    this.#add(laid)
    return laid
  }

  #add(net: Point3[][]) {
    for (let j = 1; j < net.length; j++)
      for (let i = 1; i < net[j]!.length; i++)
        for (let v = 0; v <= BETWEEN; v++)
          for (let u = 0; u <= BETWEEN; u++) {
            const at = (k: 0 | 1 | 2) => {
              const [above, below] = [net[j - 1]!, net[j]!].map((row) => mix(row[i - 1]![k], row[i]![k], u / BETWEEN))
              return mix(above!, below!, v / BETWEEN) - MIDDLE[k]
            }
            const point: Point3 = [at(0), at(1), at(2)]
            const [column, row] = this.#place(point)
            const key = row * 1000 + column
            this.#high.set(key, Math.max(this.#high.get(key) ?? 0, Math.hypot(...point)))
          }
  }
}
