import { grid, mix, smooth, trunk } from '../../doll'
import type { Surface } from '../../doll'
import { dim, rgb } from './color'
import { onBody } from './spot'

/** One layer of the lace that falls from her collar. */
export function jabot(y: number, size: number, gap: number, edge: string): Surface {
  // An edge of its own in gold: white on a white shirt, only scraps of it were to be seen.
  const rows = [0, 0.4, 0.75, 0.94, 0.94, 1]
  return grid(18, 5, (u, row) => {
    const i = Math.round(row * 5)
    const v = rows[i]!
    const across = (u - 0.5) * 2
    const fold = Math.cos(across * Math.PI * 3)
    const long = v * size * (1.35 - 0.5 * across ** 2 + 0.08 * fold)
    const aside = across * size * mix(0.4, 1, Math.sin(v * 1.57))
    // Down her chest, or it stands off like splinters, seen from beside her.
    const { put, weights } = onBody(y - long, aside / 0.062, gap + 0.0035 * v * (1 + fold), trunk, 0.001)
    const shade = 0.35 * (1 - v) + 0.5 * smooth(0, 0.7, v) * (1 - fold)
    return { at: put([0, 0, 0]), weights, color: i > 3 ? rgb(edge) : dim([1, 1, 1], shade) }
  })
}
