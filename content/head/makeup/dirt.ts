import { brush, curve, oval } from '../paint'
import type { Shape } from '../paint'
import { pairs, scatter } from '../vector'
import type { Point2 } from '../vector'

/** Splashes of mud: where, and how large. */
const SPLASHES = [
  [-43, -42, 9],
  [20, 55, 7.5],
  [27, -60, 6],
  [-8, 20, 4],
  [-22, -68, 4.5],
] as const
/** Smears of three fingers: where they begin, and how they slope. */
const SMEARS = [
  [32, -33, 0.2],
  [-42, 52, 0.25],
] as const

function splash(x: number, y: number, size: number): string {
  const lobes = Array.from({ length: 12 }, (_, i): Point2 => {
    const reach = size * (0.8 + 0.35 * scatter(i, size))
    return [x + reach * Math.cos((i * Math.PI) / 6), y + 0.8 * reach * Math.sin((i * Math.PI) / 6)]
  })
  return (
    curve(lobes, true) + oval(x + size * 1.4, y + size * 0.7, size * 0.2) + oval(x - size, y - size * 1.1, size * 0.15)
  )
}

const smear = (x: number, y: number, slope: number) =>
  [0, 1, 2]
    .map((i) =>
      brush(
        pairs([x + i, y - 5.5 * i, x + 11, y - 5.5 * i + 8 * slope, x + 24 - 2 * i, y - 5.5 * i + 24 * slope]),
        [2, 4, 0.6],
        10,
      ),
    )
    .join('')

/** A face that has played outside: splashes and smears. */
export function dirt(): Shape[] {
  // Darker than the darkest skin.
  const mud = '#5e3c26'
  return [
    { d: SPLASHES.map(([x, y, size]) => splash(x, y, size)).join(''), fill: mud, alpha: 0.55, blur: 0.4 },
    { d: SMEARS.map(([x, y, slope]) => smear(x, y, slope)).join(''), fill: mud, alpha: 0.42, blur: 0.6 },
  ]
}
