import type { FigureAnimation } from '../../../src/engine/2d/figureFormat'
import { curve, dot, fade, fill, mix, piece, put, stroke, tones } from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import { IN, OUT, SOFT, keys } from '../motion/keys'

/**
 * Waste bins with a face, two in one figure: they stand in the left columns of a strip, 147 wide each. Every animation
 * belongs to one bin and shows only that one.
 */

interface Bin {
  number: number
  color: string
  sign: string
}

const white = { w: 2.2 }
const signs = {
  battery: piece('M-13 -8H9V-4H13V4H9V8H-13Z', '#FFFFFF', stroke('M-8 0H-2M-5 -3V3', '#F0405E', 2.2), white),
  cloud: piece('M-14 8A7 7 0 0 1 -10 -4A9 9 0 0 1 7 -6A7 7 0 0 1 12 8Z', '#FFFFFF', '', white),
  arrows: piece('M-12 2Q-10 -11 3 -10V-15L13 -7L3 1V-4Q-5 -5 -6 2Z', '#FFFFFF', '', white),
  apple: piece(
    'M0 -6Q10 -12 12 0Q12 12 3 12Q0 10 -3 12Q-12 12 -12 0Q-10 -12 0 -6Z',
    '#FFFFFF',
    stroke('M0 -5Q0 -12 5 -14', '#14A184', 2.4),
    white,
  ),
}

export const wasteBins: Record<'lajitong1' | 'lajitong2', [left: Bin, right: Bin]> = {
  lajitong1: [
    { number: 1, color: '#FF6F8E', sign: signs.battery },
    { number: 2, color: '#B897F7', sign: signs.cloud },
  ],
  // Shown mirrored: what stands at the left here comes last on the screen.
  lajitong2: [
    { number: 4, color: '#45D6AE', sign: signs.apple },
    { number: 3, color: '#4FB4F5', sign: signs.arrows },
  ],
}

function face(open: boolean): string {
  const cheeks = dot(-33, -60, 6, '#FF7F9F', 0.65, 4) + dot(33, -60, 6, '#FF7F9F', 0.65, 4)
  const eyes = [-20, 20].map((x) => {
    const eye = dot(0, 0, 7.5, '#451243', 1, 9) + dot(-2.2, -3.4, 2.9, '#fff') + dot(2.2, 3.4, 1.5, '#fff', 0.9)
    return put(x, -72, open ? eye : stroke('M-8 3Q0 -8 8 3', '#451243', 3.6))
  })
  const mouth = open
    ? piece('M-8 -62Q0 -59 8 -62Q8 -50 0 -50T-8 -62Z', '#9A1F4C', dot(0, -51, 5, '#FF8FA8', 1, 3), { w: 2.4 })
    : stroke('M-6 -61Q0 -55 6 -61', '#7A1B48', 2.8)
  return eyes.join('') + cheeks + mouth
}

const drawings = ({ color, sign }: Bin) => {
  const t = tones(color)
  const can = 'M-49 -108Q0 -88 49 -108L40 -8Q39 0 30 0H-30Q-39 0 -40 -8Z'
  const shading =
    fill('M-60 -110H-26L-22 10H-60Z', t.dark, 0.5) +
    fill('M24 -110H34L28 10H20Z', t.glow, 0.55) +
    stroke('M-50 -94Q0 -76 50 -94', t.deep, 2, 0.5)
  const cover = curve('-55,-106! -50,-122 -20,-136 20,-136 50,-122 55,-106! 0,-93')
  const gloss = stroke('M-36 -121Q-10 -131 14 -130', '#fff', 4.5, 0.85)
  return {
    inside: piece(curve('-48,-108 0,-119 48,-108 0,-97'), fade(t.deep, mix(t.deep, '#2A0838', 0.4)), '', { w: 3.2 }),
    can: piece(can, fade(t.light, color), shading, { w: 3.6 }) + put(0, -26, sign),
    lid:
      piece(cover, fade(t.glow, color), gloss, { w: 3.6 }) +
      piece('M-13 -136Q-12 -149 0 -149T13 -136Z', fade(t.light, t.base), '', { w: 3.2 }),
  }
}

export function binPair([left, right]: [Bin, Bin]): FigureDrawing {
  const figure = new FigureDrawing().bone('root', undefined, 0, 0)
  add(figure, left, -220)
  add(figure, right, -73)
  return figure
}

function add(figure: FigureDrawing, bin: Bin, x: number): void {
  const n = bin.number
  const { inside, can, lid } = drawings(bin)
  const place = at(x, 0, 0, 1.18)
  const hinge = { x: x - 47 * 1.18, y: -106 * 1.18 }
  figure
    .bone(`body${n}`, 'root', x, 0)
    .bone(`face${n}`, `body${n}`, x, -80)
    .bone(`lid${n}`, `body${n}`, hinge.x, hinge.y)
  figure.layer(`inside${n}`, `body${n}`, { inside }, place, { hidden: true })
  figure.layer(`can${n}`, `body${n}`, { can }, place, { hidden: true })
  figure.layer(`face${n}`, `face${n}`, { calm: face(false), glad: face(true) }, place, { hidden: true })
  figure.layer(`lid${n}`, `lid${n}`, { lid }, place, { hidden: true })

  const shown = (faces: [number, string][]): FigureAnimation['slots'] => ({
    [`inside${n}`]: { attachment: [[0, 'inside']] },
    [`can${n}`]: { attachment: [[0, 'can']] },
    [`lid${n}`]: { attachment: [[0, 'lid']] },
    [`face${n}`]: { attachment: faces },
  })
  const body = `body${n}`
  Object.assign(figure.animations, {
    [`idle_0${n}`]: {
      duration: 2.4,
      bones: { [body]: { scaleY: [1, 0.985, 1, 1.012], scaleX: [1, 1.006, 1, 0.995] } },
      slots: shown([
        [0, 'calm'],
        [1.6, 'glad'],
        [2.1, 'calm'],
      ]),
    },
    [`open_0${n}`]: {
      duration: 0.55,
      bones: {
        [`lid${n}`]: { rotate: keys([0, 0, OUT], [0.08, 3, OUT], [0.3, -74, SOFT], [0.42, -60, SOFT], [0.55, -64]) },
        [body]: {
          scaleY: keys([0, 1, OUT], [0.1, 0.92, OUT], [0.26, 1.07, SOFT], [0.42, 0.98, SOFT], [0.55, 1]),
          scaleX: keys([0, 1, OUT], [0.1, 1.05, OUT], [0.26, 0.96, SOFT], [0.42, 1.01, SOFT], [0.55, 1]),
        },
        [`face${n}`]: { y: keys([0, 0, OUT], [0.26, -4]) },
      },
      slots: shown([
        [0, 'calm'],
        [0.14, 'glad'],
      ]),
    },
    [`close_0${n}`]: {
      duration: 0.5,
      bones: {
        [`lid${n}`]: { rotate: keys([0, -64, IN], [0.2, 0, OUT], [0.28, -9, IN], [0.36, 0]) },
        [body]: {
          scaleY: keys([0.18, 1, OUT], [0.25, 0.92, SOFT], [0.38, 1.03, SOFT], [0.5, 1]),
          scaleX: keys([0.18, 1, OUT], [0.25, 1.06, SOFT], [0.38, 0.99, SOFT], [0.5, 1]),
        },
        [`face${n}`]: { y: keys([0, -4, OUT], [0.25, 0]) },
      },
      slots: shown([
        [0, 'glad'],
        [0.2, 'calm'],
      ]),
    },
  })
}
