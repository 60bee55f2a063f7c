import { mouthLine } from '../mouth'
import { brush, heart, outlineOf, oval, sparkle } from '../paint'
import type { Shape } from '../paint'
import { scatter } from '../vector'
import type { Point2 } from '../vector'

export interface Lips {
  color: string
  /** The edge and the line between the lips. */
  dark: string
  /** Colour of the middle, when it fades outwards from there. */
  heart?: string
  gloss: number
  /** 1 is her own mouth. */
  full?: number
  shape?: 'soft' | 'heart' | 'doll' | 'wide'
  glitter?: number
  trim?: 'line' | 'heart' | 'dot'
  trimColor?: string
}

export function lips(record: Lips): Shape[] {
  const {
    color,
    dark,
    heart: middle = color,
    gloss,
    full = 1,
    shape = 'soft',
    glitter = 0,
    trim,
    trimColor = '#ffffff',
  } = record
  const line = (x: number): Point2 => [x, mouthLine(x)]
  const wide = { soft: 12, heart: 10.8, doll: 9.4, wide: 13 }[shape]
  const bow = { soft: 0.8, heart: 1.9, doll: 1.5, wide: 0.6 }[shape]
  const y0 = mouthLine(0)
  const up = 3.3 * full
  const down = 5 * full
  // Both lips follow the smile.
  const over = (share: number, height: number): Point2 => [share * wide, mouthLine(share * wide) + height]
  const upper: Point2[] = [
    line(-wide),
    over(-0.62, up * 0.6),
    [-2.7, y0 + up],
    [0, y0 + up - bow],
    [2.7, y0 + up],
    over(0.62, up * 0.6),
    line(wide),
  ]
  const lower: Point2[] = [
    line(wide),
    over(0.8, -down * 0.48),
    over(0.46, -down * 0.96),
    [0, y0 - down],
    over(-0.46, -down * 0.96),
    over(-0.8, -down * 0.48),
    line(-wide),
  ]
  const between = [wide, wide / 2, 0, -wide / 2, -wide].map(line)
  const shapes: Shape[] = [
    {
      d: outlineOf(upper, between),
      fill: {
        line: [0, y0 + up, 0, y0 - 0.4],
        stops: [
          [0, color],
          [0.55, color],
          [1, dark],
        ],
      },
      alpha: 0.95,
      blur: 0.25,
    },
    {
      d: outlineOf(lower, [...between].reverse()),
      fill: {
        line: [0, y0, 0, y0 - down],
        stops: [
          [0, color],
          [0.7, color],
          [1, dark],
        ],
      },
      alpha: 0.95,
      blur: 0.25,
    },
  ]
  if (middle !== color) shapes.push({ d: oval(0, y0 - 0.6, wide * 0.44, 3.2), fill: middle, alpha: 0.9, blur: 1.3 })
  if (trim === 'line')
    shapes.push({ d: brush([...upper], [0.2, 0.9, 0.9, 0.9, 0.9, 0.9, 0.2], 24), fill: trimColor, alpha: 0.85 })
  if (trim === 'dot') shapes.push({ d: oval(-11.6, y0 + 9.4, 0.9), fill: trimColor })
  const smile = [-1.06, -0.8, -0.35, 0, 0.35, 0.8, 1.06].map((share) => line(share * wide))
  shapes.push({ d: brush(smile, [0.2, 1, 0.7, 0.9, 0.7, 1, 0.2], 18), fill: dark, alpha: 0.85 })
  const shine = brush(
    [
      [-4.2, y0 - down * 0.46],
      [0, y0 - down * 0.6],
      [3, y0 - down * 0.5],
    ],
    [0.4, 1.7 * full, 0.4],
    8,
  )
  shapes.push({
    // A heart has the middle of the lip to itself.
    d:
      (trim === 'heart' ? '' : shine) +
      oval(5.1, y0 - down * 0.36, 0.8, 0.6) +
      brush(
        [
          [-3.6, y0 + up * 0.7],
          [-2.2, y0 + up * 0.82],
        ],
        [0.3, 0.9, 0.3],
        4,
      ),
    fill: '#ffffff',
    alpha: gloss,
    blur: 0.2,
  })
  if (trim === 'heart') shapes.push({ d: heart(0, y0 - down * 0.54, 1.9), fill: trimColor, alpha: 0.95 })
  let sparks = ''
  for (let i = 0; i < glitter; i++) {
    // On the lips, which grow thin towards their corners; the lower one mirrors the light in its middle.
    const lowerLip = i % 2 > 0
    const [from, to] = lowerLip ? [0.42, 0.72] : [0.1, 0.54]
    const share = (i % 4 < 2 ? 1 : -1) * (from + scatter(i) * (to - from))
    const thick = (1 - share ** 2) * (lowerLip ? -down : up)
    sparks += sparkle(...over(share, thick * (0.32 + scatter(i, 4) * 0.34)), 0.7 + scatter(i, 2) * 0.6)
  }
  if (sparks) shapes.push({ d: sparks, fill: '#ffffff', alpha: 0.9 })
  return shapes
}
