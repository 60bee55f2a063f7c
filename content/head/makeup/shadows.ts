import { UPPER, outline } from '../eyes'
import { brush, curve, heart, oval, sparkle, star } from '../paint'
import type { Shape } from '../paint'
import { clamp, scatter } from '../vector'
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

/** The skin round the eye ends with an edge; all colour has faded before. */
const FADE: Shape = { d: `M0 -60V60H120V-60Z${oval(36.6, 1, 29.6, 29.6)}`, fill: '#000000', erase: true, blur: 1.3 }

export function shadow(record: Shadow): Shape[] {
  const { colors, strength, high = 10, wing = 0, under = 0.5, glitter = 0, sprinkle = 'spark', liner } = record
  const [light, deep, corner = deep] = colors
  const over = (t: number, height: number): Point2 => {
    const [x, y] = outline(t * UPPER)
    return [x + (x - 36) * height * 0.02, y + height]
  }
  const wash = (height: number, reach: number) => {
    const top = [0.02, 0.2, 0.4, 0.6, 0.8, 0.98].map((t) =>
      over(t, height * (0.45 + 0.55 * Math.sin(Math.PI * clamp(t * 0.85 + 0.1)))),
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
    shapes.push({ d: brush(below, [4, 4, 3.6, 2.6, 0], 20), fill: corner, alpha: strength * under, blur: 1 })
  }
  if (liner)
    shapes.push({
      d: brush(
        [0.3, 0.5, 0.7, 0.9].map((t) => over(t, 7.4)),
        [0, 1, 1.1, 0],
        24,
      ),
      fill: liner,
      alpha: 0.9,
    })
  shapes.push(FADE)
  let light1 = ''
  for (let i = 0; i < glitter; i++) {
    const [x, y] = over(0.12 + scatter(i) * 0.85, 2.5 + scatter(i, 3) * (Math.min(high, 10) - 3))
    const r = 0.7 + scatter(i, 5) * 1
    light1 +=
      sprinkle === 'star' ? star(x, y, r * 1.5) : sprinkle === 'heart' ? heart(x, y, r * 1.2) : sparkle(x, y, r * 1.7)
  }
  if (light1) shapes.push({ d: light1, fill: '#ffffff', alpha: 0.92 })
  return shapes.map((shape) => ({ ...shape, mirror: true }))
}
