import { UPPER, outline } from '../eyes'
import { brush, curve, heart, outlineOf, sparkle, star } from '../paint'
import type { Shape } from '../paint'
import { smooth } from '../vector'
import type { Point2 } from '../vector'
import { stuckOn } from './stuckOn'

export interface Lash {
  color: string
  /** Width of the line on the lid, mm. */
  thick: number
  /** How far the line runs past the outer corner, mm; its end rises with it. */
  wing: number
  /** Flicks on the upper lid: number, first and last place from nose to temple, first and last length. */
  fan: [count: number, from: number, to: number, short: number, long: number]
  /** Small lashes below. */
  lower: number
  /** Colour of the tips, when they differ. */
  tip?: string
  /** A second, thin line on the first. */
  double?: string
  /** What sits at the outer corner. */
  gem?: 'star' | 'heart' | 'pearl' | 'spark'
  gemColor?: string
}

const upper = (t: number): Point2 => outline(t * UPPER)
/** The last flick stands here: nearer to the outer corner it would fray the tip of the line. */
const LAST_FLICK = 0.76
/** Nearer to her nose they would stand up straight, like thorns. */
const FIRST_FLICK = 0.44
/** A longer line would run over the edge of her face. */
const LONGEST_WING = 7.5

export function lash(record: Lash): Shape[] {
  const { color, fan, lower, tip = color, double, gem, gemColor = '#ffffff' } = record
  const wing = Math.min(Math.max(record.wing, 4.8), LONGEST_WING)
  const thick = double ? Math.max(record.thick, 4) : record.thick
  const line = [0.02, 0.14, 0.3, 0.45, 0.6, 0.75, 0.88, 0.98].map(upper)
  const shapes: Shape[] = [
    // The lid's shade on the eyeball ends above the sparkle. Its edge is clear: a soft one would show the few steps that the file keeps.
    {
      d: brush(
        line.map(([x, y]): Point2 => [x, y - 1.4]),
        [0, 1.8, 3.6, 5, 5.6, 5.4, 4, 1],
      ),
      fill: '#6a4a86',
      alpha: 0.24,
      blur: 0.35,
    },
    {
      d: brush(
        // Partly below the lid's edge: halfway through a blink that part is all one sees of it.
        line.map(([x, y]): Point2 => [x, y + thick * 0.1]),
        [0.4, 0.62, 1.02, 1.14, 1.25, 1.3, 1.1, 0.5].map((share, i) => (i ? share * thick : share)),
        40,
      ),
      fill: color,
    },
    { d: wingOf(thick, wing), fill: color },
  ]

  const [most, first, last, short, long] = fan
  const to = Math.min(last, LAST_FLICK)
  // A short row moves as a whole, a long one stands closer: towards her nose flicks look like insect legs.
  const from = Math.max(FIRST_FLICK, first - (last - to))
  const count = Math.min(most, Math.floor((to - from) / 0.036) + 1)
  for (let i = 0; i < count; i++) {
    const share = count > 1 ? i / (count - 1) : 1
    shapes.push(flick(from + (to - from) * share, short + (long - short) * share, thick, color, tip))
  }
  // Coloured lashes grow out of an edge of their colour, or they would be loose bits on her eye shadow.
  if (tip !== color) {
    const edge = [0.3, 0.42, 0.55, 0.68, 0.8, 0.9].map((t): Point2 => {
      const [x, y] = upper(t)
      return [x + thick * 0.5 * smooth(0.4, 1, t), y + thick * 0.66]
    })
    shapes.push({ d: brush(edge, [0, 0.8, 1, 1, 0.8, 0], 30), fill: tip })
  }
  // In the middle of the first: when she shuts her eyes, what is above the line comes to lie below it.
  if (double) {
    const points = [0.24, 0.42, 0.6, 0.76, 0.88].map((t): Point2 => [upper(t)[0], upper(t)[1] + thick * 0.3])
    shapes.push({
      d: brush([...points, [62.8 + wing * 0.6, 6.2 + wing * 0.42]], [0, 1.1, 1.4, 1.5, 1.3, 0], 30),
      fill: double,
    })
  }
  // The line below is reddish at the nose. Single lashes would be stray ticks there: it grows strong towards the temple instead.
  const strong = 1.25 + 0.1 * lower
  shapes.push({
    d: brush(
      // Up to the end of the upper line, or the inner corner would stand open.
      [0.49, 0.53, 0.58, 0.66, 0.75, 0.84, 0.92, 0.99, 1.012].map(outline),
      [0.6, strong, strong, 0.5 + 0.5 * strong, 0.95, 0.8, 0.8, 0.7, 0.5],
      36,
    ),
    fill: {
      line: [14, 0, 59 - lower, 0],
      stops: [
        [0, '#e2a199'],
        [0.6, '#b8777c'],
        [1, color],
      ],
    },
  })
  if (gem) shapes.push(...gemOf(gem, gemColor))
  return shapes.map((shape) => ({ ...shape, mirror: true }))
}

/** The line sweeps on past the outer corner and runs out to a slim tip; below, it goes over into the lower line. */
function wingOf(thick: number, wing: number): string {
  const over = (place: number, out: number): Point2 => [upper(place)[0] + out * 0.5, upper(place)[1] + out]
  const tip: Point2 = [63.6 + wing, 6.6 + wing * 0.44]
  const top: Point2[] = [over(0.64, thick * 0.56), over(0.78, thick * 0.6), [61.8 + wing * 0.3, 8.8 + wing * 0.19], tip]
  const [x, y] = outline(0.52)
  const low: Point2[] = [tip, [63.5 + wing * 0.3, 4.3 + wing * 0.24], [x + 0.7, y], outline(0.55)]
  const lid = [0.52, 0.5, 0.48, 0.46, 0.42, 0.36].map((place, i): Point2 => [
    outline(place)[0] - Math.min(0.9, i * 0.4 + 0.5),
    outline(place)[1],
  ])
  return outlineOf(top, low, lid)
}

/** A flick leaves the line along its direction and bends softly up; steep ones look like thorns. */
function flick(t: number, length: number, thick: number, color: string, end: string): Shape {
  const [a, b, c] = [upper(t - 0.1), upper(t), upper(t + 0.02)]
  const d = Math.hypot(c[0] - b[0], c[1] - b[1])
  const [tx, ty] = [(c[0] - b[0]) / d, (c[1] - b[1]) / d]
  const [nx, ny] = [-ty, tx]
  const k = thick * 0.4
  const at = (along: number, out: number): Point2 => [
    b[0] + (tx * along + nx * out) * length + nx * k,
    b[1] + (ty * along + ny * out) * length + ny * k,
  ]
  const tip = at(1.06, 0.86)
  return {
    d: brush([[a[0] + nx * k, a[1] + ny * k], at(0.15, 0.06), at(0.66, 0.36), tip], [thick * 0.2, 1.5, 1.05, 0], 18),
    fill:
      end === color
        ? color
        : {
            line: [...at(0, 0), ...at(0.24, 0.2)],
            stops: [
              [0, color],
              [1, end],
            ],
          },
  }
}

/** A circle of points: arcs would not follow her face. */
const round = (x: number, y: number, r: number) =>
  curve(
    Array.from({ length: 12 }, (_, i): Point2 => [
      x + r * Math.cos((i * Math.PI) / 6),
      y + r * Math.sin((i * Math.PI) / 6),
    ]),
    true,
  )

function gemOf(kind: NonNullable<Lash['gem']>, color: string): Shape[] {
  // Farther out the tips of her hair would hide it.
  const [x, y] = [63.2, -15.8]
  if (kind === 'pearl') {
    const stops: [number, string][] = [
      [0, '#ffffff'],
      [0.5, color],
      [1, '#cf93b4'],
    ]
    return [{ d: stuckOn(round(0, 0, 3.3), x, y), fill: { round: [x - 0.6, y + 0.9, 4.1], stops } }]
  }
  const d = { star: star(0, 0, 4.2, 5, 0.52), heart: heart(0, 0, 3.8), spark: sparkle(0, 0, 5.8) }[kind]
  return [
    { d: stuckOn(d, x, y), fill: color },
    // Between the points of a star it would be a piece bitten out.
    {
      d: stuckOn(kind === 'heart' ? round(-1.2, 1.2, 0.8) : round(-0.25, 0.4, 0.7), x, y),
      fill: '#ffffff',
      alpha: 0.9,
    },
  ]
}
