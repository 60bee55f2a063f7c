import { CREASE, UPPER, orbit, outline } from '../eyes'
import type { Expression } from '../expressions'
import { brush, curve, heart, star } from '../paint'
import type { Shape } from '../paint'
import { smooth } from '../vector'
import type { Point2 } from '../vector'

export interface Shadow {
  /** Light wash, deep tone towards the temple, and a third one for the outer corner. */
  colors: [light: string, deep: string, corner?: string]
  strength: number
  /** Height of the wash over the lid, mm. */
  high?: number
  /** How far the colour is drawn out to the temple, mm. */
  wing?: number
  /** Share of the colour that lies under the eye. */
  under?: number
  glitter?: number
  sprinkle?: 'spark' | 'star' | 'heart'
  /** A thin bright line in the crease. */
  liner?: string
}

/**
 * Beyond here a closing lid draws the skin long, and then it ends with an edge: all colour has faded before. Towards the
 * temple it lies ever closer to the lashes, so that the colour on a closed lid runs out to a tip.
 */
const REACH = Array.from({ length: 24 }, (_, i): Point2 => {
  const place = 1 - i / 24
  const [x, y] = orbit(place, place > UPPER ? 0.64 : 0.64 - 0.44 * smooth(0.3, UPPER, place))
  return [Math.min(x, 64.2), y]
})
const FADE: Shape[] = [
  { d: `M0 -60V60H120V-60Z${curve(REACH, true)}`, fill: '#000000', erase: true, blur: 1.3 },
  {
    d: 'M0 -60H80V60H0Z',
    fill: {
      line: [10, 0, 66, 0],
      stops: [
        [0, '#000000e0'],
        [0.3, '#00000000'],
        [0.78, '#00000000'],
        [1, '#000000c0'],
      ],
    },
    erase: true,
  },
]

export function shadow(record: Shadow): Shape[] {
  const { colors, strength, high = 10, wing = 0, under = 0.5, glitter = 0, sprinkle = 'spark', liner } = record
  const [light, deep, corner = deep] = colors
  const over = (t: number, height: number): Point2 => {
    const [x, y] = outline(t * UPPER)
    return [x + (x - 36) * height * 0.02, y + height]
  }
  const wash = (height: number, reach: number) => {
    // Low beside the nose: there a closing lid draws it up.
    const top = [0.02, 0.2, 0.4, 0.6, 0.8, 0.98].map((t) =>
      over(t, height * smooth(-0.1, 0.5, t) * (1 - 0.5 * smooth(0.55, 1, t))),
    )
    const tip: Point2[] = reach ? [[63 + reach, 8 + reach * 0.8]] : []
    return curve([...top, ...tip, ...[0.98, 0.7, 0.4, 0.1].map((t) => over(t, -1))], true)
  }
  const shapes: Shape[] = [
    { d: wash(high, wing), fill: light, alpha: strength, blur: 2.2 },
    {
      d: wash(high * 0.6, wing * 0.9),
      fill: {
        line: [18, 0, 64, 0],
        stops: [
          [0, deep + '40'],
          [0.6, deep],
          [1, corner],
        ],
      },
      alpha: strength,
      blur: 1.4,
    },
  ]
  if (under) {
    const below = [0.5, 0.56, 0.64, 0.72, 0.82].map((place): Point2 => [outline(place)[0], outline(place)[1] - 1.6])
    const d = brush(below, [4, 4, 3.6, 2.6, 0], 20)
    // Deep tones alone would look like rings under tired eyes.
    const paint = { d, blur: 1, alpha: strength * under }
    shapes.push({ ...paint, fill: light }, { ...paint, fill: corner, alpha: paint.alpha * 0.4 })
  }
  if (liner)
    shapes.push({
      d: brush(
        [0.3, 0.5, 0.7, 0.92].map((t) => orbit(t * UPPER, CREASE)),
        [0, 1.1, 1.2, 0],
        24,
      ),
      fill: liner,
      alpha: 0.9,
      blur: 0.36,
    })
  shapes.push(...FADE)
  // Pearls in a row: where a lid bends they stay round. A heart or a star stays whole only before the lashes begin.
  const little = { spark: undefined, star: star(0, 0, 3), heart: heart(0, 0, 2.3) }[sprinkle]
  const [place, room] = [0.42, little ? 0.07 : 0]
  const count = Math.min(glitter, 9)
  // Above the lashes, but within the colour.
  const row = Math.min(0.5, 0.05 * high)
  let sprinkled = little && count ? onLid(little, place * UPPER, 0.37) : ''
  for (let i = 0; i < count; i++) {
    const share = (i + 0.5) / count
    const at = 0.3 + 0.46 * share
    if (Math.abs(at - place) > room) sprinkled += onLid(round(0.45 + 0.4 * Math.sin(share * Math.PI)), at * UPPER, row)
  }
  if (sprinkled) shapes.push({ d: sprinkled, fill: '#ffffff', alpha: 0.92 })
  return shapes.map((shape) => ({ ...shape, mirror: true }))
}

/** A dot made of points, which can follow the lid. */
const round = (r: number) =>
  curve(
    Array.from({ length: 6 }, (_, i): Point2 => [r * Math.cos((i * Math.PI) / 3), r * Math.sin((i * Math.PI) / 3)]),
    true,
  )

/** Lays a small drawing round 0, 0 on the lid. A closing lid pulls it long and askew: half of that is taken back here. */
function onLid(d: string, place: number, share: number): string {
  const slopes = (name?: Expression) => {
    const step = 0.001
    const [x, y] = orbit(place, share, name)
    const [along, out] = [orbit(place + step, share, name), orbit(place, share + step, name)]
    return [along[0] - x, out[0] - x, along[1] - y, out[1] - y] as const
  }
  const [a, b, c, e] = slopes()
  const [p, q, r, s] = slopes('blink')
  const size = a * e - b * c
  const [xx, xy] = [(p * e - q * c) / size, (q * a - p * b) / size]
  const [yx, yy] = [(r * e - s * c) / size, (s * a - r * b) / size]
  // How much the lid stretches, and in which direction the most.
  const [wide, high, askew] = [xx * xx + yx * yx, xy * xy + yy * yy, xx * xy + yx * yy]
  const angle = Math.atan2(2 * askew, wide - high) / 2
  const [middle, more] = [(wide + high) / 2, Math.hypot((wide - high) / 2, askew)]
  const [most, least] = [(middle + more) ** -0.25, (middle - more) ** -0.25]
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const [x0, y0] = orbit(place, share)
  // It stands on the lashes, leaning out over an open eye, nearly upright when that has closed.
  const lean = Math.atan2(c, a) - angle
  const [leanCos, leanSin] = [Math.cos(lean), Math.sin(lean)]
  return d.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, px: string, py: string) => {
    const [u, v] = [(+px * leanCos - +py * leanSin) * most, (+py * leanCos + +px * leanSin) * least]
    return `${(x0 + u * cos - v * sin).toFixed(2)} ${(y0 + u * sin + v * cos).toFixed(2)}`
  })
}
