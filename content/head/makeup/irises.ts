import { brush, crescent, heart, oval, petals, sparkle, star } from '../paint'
import type { Shape } from '../paint'
import { scatter } from '../vector'
import type { Point2 } from '../vector'

export interface Iris {
  /** From the dark rim over the shaded top and the middle to the glow below. */
  colors: [rim: string, top: string, middle: string, glow: string]
  pupil: 'round' | 'star' | 'heart' | 'flower' | 'cat' | 'moon' | 'ring' | 'spark'
  /** A second glow in another colour, for eyes like opals. */
  second?: string
  /** Other colours for her right eye. */
  other?: [rim: string, top: string, middle: string, glow: string]
  /** For a bright little picture in the pupil. Not for the first doll's: a new player waits for her eyes. */
  fine?: boolean
}

const X = 36
const Y = 1.4
const RX = 20.4
const RY = 23.4

export function iris(record: Iris): Shape[] {
  const mirror = !record.other
  const left = eye(record, record.colors, X)
  return record.other ? [...left, ...eye(record, record.other, -X)] : left.map((shape) => ({ ...shape, mirror }))
}

function eye({ pupil, second, fine }: Iris, [rim, top, middle, glow]: Iris['colors'], x: number): Shape[] {
  const shapes: Shape[] = [
    { d: oval(x, Y, RX + 0.6, RY + 0.6), fill: rim, alpha: 0.5, blur: 0.6 },
    { d: oval(x, Y, RX, RY), fill: rim },
    {
      d: oval(x, Y - 0.6, RX - 1.3, RY - 1.7),
      fill: {
        line: [x, Y + RY, x, Y - RY],
        stops: [
          [0, rim],
          [0.26, top],
          [0.6, middle],
          [0.98, glow],
        ],
      },
    },
    // The bowl of light in the lower third is what makes an eye look wet.
    {
      d: brush(
        [
          [x - RX * 0.7, Y - RY * 0.3],
          [x, Y - RY * 0.8],
          [x + RX * 0.7, Y - RY * 0.3],
        ],
        [0, 8, 0],
        18,
      ),
      fill: glow,
      alpha: 0.8,
      blur: 1.3,
    },
    {
      d: oval(x, Y - RY * 0.64, RX * 0.46, RY * 0.2),
      fill: second ?? '#ffffff',
      alpha: second ? 0.85 : 0.4,
      blur: 1.6,
    },
  ]
  let rays = ''
  for (let i = 0; i < 26; i++) {
    const angle = Math.PI * (1.02 + (0.96 * i) / 25)
    const [c, s] = [Math.cos(angle), Math.sin(angle)]
    const reach = 0.76 + 0.16 * scatter(i)
    rays += brush(
      [
        [x + c * RX * 0.42, Y + s * RY * 0.44],
        [x + c * RX * reach, Y + s * RY * reach],
      ],
      [0, 0.35 + 0.5 * scatter(i, 2)],
      3,
    )
  }
  shapes.push({ d: rays, fill: '#ffffff', alpha: 0.26 })
  const zoom = { scale: 1.16, about: [x, Y] as Point2, to: [x, Y - 1] as Point2 }
  shapes.push(...middleOf(pupil, x, rim, glow).map((shape) => ({ ...shape, zoom, fine })))
  // The lid shades the top; over it lies a thin reflection of the sky.
  shapes.push({ d: oval(x, Y + RY * 0.66, RX * 0.86, RY * 0.34), fill: rim, alpha: 0.6, blur: 2 })
  shapes.push({
    d: brush(
      [
        [x - RX * 0.6, Y + RY * 0.34],
        [x, Y + RY * 0.5],
        [x + RX * 0.6, Y + RY * 0.34],
      ],
      [0, 2.2, 0],
      14,
    ),
    fill: middle,
    alpha: 0.5,
    blur: 0.8,
  })
  return shapes
}

function middleOf(kind: Iris['pupil'], x: number, rim: string, glow: string): Shape[] {
  const soft = { d: oval(x, Y + 0.6, 6.2, 7.8), fill: rim, alpha: 0.45, blur: 1.4 }
  switch (kind) {
    case 'star':
      return [
        soft,
        { d: star(x, Y + 0.4, 8, 5, 0.5), fill: rim },
        { d: star(x, Y + 0.4, 3.4, 5, 0.5), fill: glow, alpha: 0.9 },
      ]
    case 'heart':
      return [soft, { d: heart(x, Y - 0.4, 6.6), fill: rim }]
    case 'flower':
      return [soft, { d: petals(x, Y, 4.6, 5), fill: rim }, { d: oval(x, Y, 2), fill: glow }]
    case 'cat':
      return [
        soft,
        {
          d: brush(
            [
              [x, Y + 12],
              [x, Y],
              [x, Y - 12],
            ],
            [0, 6.4, 0],
            16,
          ),
          fill: rim,
        },
      ]
    case 'moon':
      return [soft, { d: crescent(x - 0.4, Y, 7.2), fill: rim }]
    case 'ring':
      return [
        { d: oval(x, Y, 8.4, 10), fill: glow, alpha: 0.55, blur: 0.5 },
        { d: oval(x, Y, 6.6, 8.2), fill: rim, blur: 0.3 },
      ]
    case 'spark':
      return [soft, { d: sparkle(x, Y, 10), fill: rim }, { d: oval(x, Y, 3.6, 4.6), fill: rim }]
    default:
      return [soft, { d: oval(x, Y + 0.6, 5.4, 7), fill: rim, blur: 0.35 }]
  }
}

export interface Glint {
  kind: 'round' | 'heart' | 'star' | 'spark' | 'twin' | 'moon' | 'flower' | 'pill' | 'dots' | 'small'
}

/** Highlights sit on the same side in both eyes. */
export function glint({ kind }: Glint): Shape[] {
  const shapes: Shape[] = []
  for (const eyeX of [X, -X]) {
    const [x, y] = [eyeX - 6.6, 6.6]
    const white = { fill: '#ffffff' }
    const big: Record<Glint['kind'], string> = {
      round: oval(x, y, 5.6, 6.8),
      heart: heart(x, y - 0.6, 5.6),
      star: star(x, y, 7.2, 5, 0.52),
      spark: sparkle(x, y, 9.4) + oval(x, y, 3),
      twin: oval(x - 1, y, 3.6, 5.4) + oval(x + 6.4, y + 1.4, 1.9, 3),
      moon: crescent(x + 0.5, y, 5),
      flower: petals(x, y, 3.4, 5),
      pill: oval(x - 2.8, y, 2.3, 6.2) + oval(x + 4.4, y + 3.4, 2.2, 2.6),
      small: oval(x - 4.8, y + 0.8, 2.9, 4),
      dots: oval(x, y, 3.6, 4.2) + oval(x + 5.2, y + 3.2, 1.5) + oval(x - 4.6, y - 4.6, 1.3),
    }
    shapes.push({ d: big[kind], ...white })
    shapes.push({ d: oval(eyeX + 7.6, -9, 3.1, 3.7), alpha: 0.92, ...white })
    shapes.push({ d: oval(eyeX + 2.8, -14, 1.4) + oval(eyeX - 11, -2.6, 1.3), alpha: 0.8, ...white })
  }
  return shapes
}
