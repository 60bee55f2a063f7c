import { mouthLine } from '../mouth'
import { brush, heart, outlineOf, oval, sparkle } from '../paint'
import type { Fill, Shape } from '../paint'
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

/** Share of the mouth's half width at which the colour ends. */
const ENDS = 0.9
/** Softness of the edge, mm: a wider one looks smeared. */
const EDGE = 0.12
/** Where one gleam sits, at the end of the light on the lower lip. Several would be speckles from further away. */
const GLEAM = 0.47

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
  const wide = { soft: 11.6, heart: 10.6, doll: 10.1, wide: 12.4 }[shape]
  const bow = { soft: 0.26, heart: 0.42, doll: 0.36, wide: 0.22 }[shape]
  const y0 = mouthLine(0)
  const up = 3.2 * full
  const down = 4.9 * full
  // Both lips follow the smile, and run out round before the corners: the line alone reaches them.
  const above = (share: number) => up * (1 - Math.abs(share) ** 2) ** 0.8 * (1 - bow * Math.exp(-((share / 0.17) ** 2)))
  const below = (share: number) => -down * (1 - Math.abs(share) ** 2.3) ** 0.68
  const over = (share: number, height: number): Point2 => [share * wide, mouthLine(share * wide) + height]
  const shares = Array.from({ length: 25 }, (_, i) => Math.sin(((i - 12) / 24) * Math.PI))
  const edge = (height: (share: number) => number) => shares.map((share) => over(share * ENDS, height(share)))
  const between = edge(() => 0)
  const [upper, lower] = [
    outlineOf(edge(above), [...between].reverse()),
    outlineOf(edge(below), [...between].reverse()),
  ]

  const fill: Fill =
    middle === color
      ? color
      : {
          round: [0, y0 - 0.8, wide * 0.8],
          stops: [
            [0, middle],
            [0.9, color],
          ],
        }
  const shade = (from: number, to: number, strength: string): Fill => ({
    line: [0, from, 0, to],
    stops: [
      [0, dark + '00'],
      [1, dark + strength],
    ],
  })
  const shapes: Shape[] = [
    { d: upper + lower, fill, alpha: 0.95, blur: EDGE },
    { d: upper, fill: shade(y0 + up, y0 - 0.3, '80'), blur: EDGE },
    { d: lower, fill: shade(y0 - down * 0.5, y0 - down * 1.1, '70'), blur: EDGE },
  ]
  if (trim === 'line')
    shapes.push({
      d: brush(
        edge((share) => above(share) - 0.3),
        [0, 0.8, 0.8, 0.8, 0.8, 0.8, 0],
        40,
      ),
      fill: trimColor,
      alpha: 0.7,
      blur: EDGE,
    })
  if (trim === 'dot') shapes.push({ d: oval(...over(0.82, 4.4), 0.7, 0.76), fill: trimColor })
  const smile = [-1, -0.8, -0.4, 0, 0.4, 0.8, 1].map((share) => over(share, 0))
  shapes.push({
    d: brush(smile, [0.15, 0.62, 0.66, 0.8, 0.66, 0.62, 0.15], 28),
    // It fades towards the corners: those of an open mouth would be thorns from the side.
    fill: {
      line: [-wide, 0, wide, 0],
      stops: [
        [0, dark + '00'],
        [0.04, dark],
        [0.96, dark],
        [1, dark + '00'],
      ],
    },
    alpha: 0.8,
    blur: 0.14,
  })

  // Light lies on the lower lip as a soft bow, brightest in the middle. A heart has that place to itself.
  const light = (reach: number, width: number) =>
    brush(
      [-1, -0.5, 0, 0.5, 1].map((place) => over(place * reach, below(place * reach) * 0.5)),
      [0, width * 0.7, width, width * 0.7, 0],
      16,
    )
  shapes.push({ d: light(0.62, 2.2 * full), fill: '#ffffff', alpha: gloss * 0.34, blur: 0.7 })
  if (trim === 'heart') shapes.push({ d: heart(0, y0 - down * 0.54, 1.9), fill: trimColor, alpha: 0.95 })
  else shapes.push({ d: light(0.34, 0.95 * full), fill: '#ffffff', alpha: gloss * 0.72, blur: 0.3 })

  if (glitter) {
    // Dust so fine that from further away it is a soft shimmer.
    let dust = ''
    const count = 8 + glitter
    for (let i = 0; i < count; i++) {
      const share = 0.8 * ((2 * i + 1) / count - 1)
      const height = (i % 3 === 1 ? above : below)(share) * (0.3 + 0.5 * scatter(i, 1))
      dust += oval(...over(share, height), 0.11 + 0.1 * scatter(i, 2))
    }
    shapes.push({ d: dust, fill: '#ffffff', alpha: 0.7 })
    shapes.push({ d: sparkle(...over(GLEAM, below(GLEAM) * 0.46), 1.7), fill: '#ffffff', alpha: 0.95 })
  }
  return shapes
}
