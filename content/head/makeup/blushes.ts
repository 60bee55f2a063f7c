import { brush, heart, oval, petals, sparkle, star } from '../paint'
import type { Shape } from '../paint'
import { scatter } from '../vector'

export interface Blush {
  /** Colour of the small things; it speaks for the blush, so it comes first. */
  accent?: string
  /** Between apricot and rose, whatever the accent: violet, blue and green look like a bruise. */
  color: string
  at: [x: number, y: number]
  size: [rx: number, ry: number]
  alpha: number
  /** `bridge` runs over the nose, `lift` rises to the temple. */
  kind?: 'oval' | 'bridge' | 'lift' | 'heart' | 'two' | 'freckles' | 'under'
  second?: string
  /** Small things on the cheek. */
  trim?: 'heart' | 'star' | 'flower' | 'spark'
  /** Their colour where it does not speak for the blush. White ones would be lost on fair skin. */
  trimColor?: string
}

/** Small things sit where hardly any face pattern is painted. */
const BESIDE_NOSE = [25, -33] as const

export function blush(record: Blush): Shape[] {
  const {
    color,
    at: [x, y],
    size: [rx, ry],
    alpha,
    kind = 'oval',
    second = color,
    trim,
    accent = record.trimColor,
  } = record
  // A blurred oval: a round gradient that is cut by its path shows an edge.
  const soft = (cx: number, cy: number, a: number, b: number, fill = color, k = 1): Shape => ({
    d: oval(cx, cy, a * 0.72, b * 0.66),
    fill,
    alpha: alpha * k,
    blur: 5.2,
  })
  const shapes: Shape[] = []
  if (kind === 'bridge')
    shapes.push(soft(x, y, rx, ry), {
      d: brush(
        [
          [-x, -32],
          [-24, -30],
          [0, -25.5],
          [24, -30],
          [x, -32],
        ],
        [4, 7, 4.5, 7, 4],
        20,
      ),
      fill: color,
      alpha: alpha * 0.8,
      blur: 3.8,
      mirror: false,
    })
  else if (kind === 'lift')
    shapes.push({
      d: brush(
        [
          [x - rx * 0.8, y - 5],
          [x, y],
          [x + rx * 0.9, y + 12],
        ],
        [5, ry * 1.3, 5],
        12,
      ),
      fill: color,
      alpha,
      blur: 3.6,
    })
  else if (kind === 'heart')
    shapes.push(
      { d: heart(x, y, rx * 0.84), fill: color, alpha: alpha * 0.8, blur: 1.2, fine: true },
      soft(x, y, rx, ry, second, 0.5),
    )
  else if (kind === 'two') shapes.push(soft(x, y, rx, ry), soft(x - 3, y - 2, rx * 0.55, ry * 0.6, second, 1.2))
  else if (kind === 'under')
    shapes.push({
      d: brush(
        [
          [20, -25],
          [38, -28],
          [56, -24],
        ],
        [3, ry, 3],
        14,
      ),
      fill: color,
      alpha,
      blur: 4,
    })
  else shapes.push(soft(x, y, rx, ry))
  // Beside her nose it fades slowly: from the side that is where it would end with a hard edge.
  if (!['bridge', 'heart', 'under'].includes(kind))
    shapes.push({
      d: 'M0 -70H52V10H0Z',
      fill: {
        line: [22, 0, 50, 0],
        stops: [
          [0, '#000000ff'],
          [0.35, '#000000a0'],
          [1, '#00000000'],
        ],
      },
      erase: true,
    })
  if (kind === 'freckles') {
    let dots = ''
    for (let i = 0; i < 10; i++) dots += oval(8 + i * 2.3, -33 + scatter(i) * 9, 0.6 + scatter(i, 1) * 0.5)
    shapes.push({ d: dots, fill: second, alpha: 0.65, fine: true })
  }
  if (trim) {
    const [tx, ty] = BESIDE_NOSE
    const draw = (k: number) =>
      ({
        // A rim lies evenly round a heart when it is moved up: its point would drip.
        heart: heart(tx, ty + 0.6 * (k - 1), 2.8 * k) + heart(tx - 5, ty + 4.4 + 0.4 * (k - 1), 1.8 * k),
        star: star(tx, ty, 3 * k) + star(tx - 5, ty + 4.4, 1.8 * k),
        flower: petals(tx, ty, 2.7 * k, 5, 0.3, accent ? 0.52 : 0.46),
        spark: sparkle(tx, ty, 4 * k) + sparkle(tx - 5, ty + 5.4, 2.6 * k),
      })[trim]
    shapes.push({ d: draw(accent ? 1.4 : 1), fill: '#ffffff', alpha: 0.95, fine: trim !== 'spark' })
    if (accent) shapes.push({ d: draw(1), fill: accent })
    if (trim === 'flower') shapes.push({ d: oval(tx, ty, 1.1), fill: '#ffd76a' })
  }
  return shapes.map((shape) => ({ mirror: true, ...shape }))
}
