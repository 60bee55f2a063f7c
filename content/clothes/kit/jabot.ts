import { add3, gradient, grid, mix, smooth, trunk } from '../../doll'
import type { Surface } from '../../doll'
import { dim, rgb } from './color'
import { outermost } from './laid'
import { onBody } from './spot'

/** Shares of the way down of its lines: a lace of its own colour, and an underside that closes it. */
const LINES = [0, 0.3, 0.6, 0.82, 0.94, 0.94, 1, 0.97]

/** One layer of the lace that falls from her collar, on cloth. */
export function jabot(y: number, size: number, lift: number, edge: string, over: Surface[]): Surface {
  const hit = outermost(over)
  const last = LINES.length - 1
  // An edge of its own in gold: white on a white shirt, only scraps of it were to be seen.
  return grid(18, last, (u, row) => {
    const i = Math.round(row * last)
    const v = LINES[i]!
    const across = (u - 0.5) * 2
    const fold = Math.cos(across * Math.PI * 3)
    const long = v * size * (1.35 - 0.5 * across ** 2 + 0.08 * fold)
    const aside = across * size * mix(0.4, 1, Math.sin(v * 1.57))
    const skin = onBody(y - long, aside / 0.062, 0, trunk, 0.001)
    const at = skin.put([0, 0, 0])
    const way = gradient(trunk, at)
    const cloth = hit(at, way)
    // A soft cushion whose sides and underside lie on the cloth: seen from beside her, free edges are splinters.
    const full = 0.0045 * Math.sin(v * 2.2) + 0.0012 * v * fold
    const out = i < last ? lift + full * (1 - across ** 4) : 0
    const shade = 0.35 * (1 - v) + 0.5 * smooth(0, 0.7, v) * (1 - fold)
    return {
      at: add3(at, way, (cloth?.far ?? 0.002) + out),
      weights: cloth?.weights ?? skin.weights,
      color: i > 4 ? rgb(edge) : dim([1, 1, 1], shade),
    }
  })
}
