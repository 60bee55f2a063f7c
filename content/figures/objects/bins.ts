/*
 * Draws waste bins in pairs and gives each bin five animations: idling, opening, shaking, hopping
 * and closing. `binPair` lays both on one root bone, and `add` builds one bin: pictures from
 * `drawings` and `face`, bones for body, face and lid, hidden layers, then the animations. The
 * bin's number ends the names of its bones, layers and animations, which is what lets two bins
 * share a figure.
 */
import type { FigureAnimation } from '../../../src/engine/2d/figureFormat'
import { curve, dot, fade, fill, mix, piece, put, stroke, tones } from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import { IN, OUT, SOFT, keys } from '../motion/keys'

/**
 * Waste bins with a face, two in one figure: they stand in the left columns of a strip, 147 wide each. Every animation
 * belongs to one bin and shows only that one.
 */

interface Bin {
  /**
   * Must differ between the two bins of a figure; with equal numbers the second would overwrite
   * the animations of the first.
   */
  number: number
  color: string
  sign: string
}

/** Signs of 56 across, each with an outline of its own, so that they differ without their colours. */
const edge = { w: 2.6 }
const arrow = piece('M-15 -6L-7 -20Q0 -29 7 -20L11 -13L17 -16L15 1L-1 -5L4 -8L0 -15L-7 -2Z', '#FFFFFF', '', { w: 2.2 })
const signs = {
  warning:
    piece('M-5 -25Q0 -32 5 -25L29 17Q32 25 23 25H-23Q-32 25 -29 17Z', '#FFE14D', '', edge) +
    stroke('M0 -12V6', '#451243', 7) +
    dot(0, 16, 4, '#451243'),
  sack:
    piece('M-6 -15L-14 -27Q-5 -30 0 -25Q5 -30 14 -27L6 -15Z', '#FFFFFF', '', edge) +
    piece('M-6 -16H6Q27 -4 26 14Q25 27 0 27T-26 14Q-27 -4 -6 -16Z', '#FFFFFF', '', edge) +
    stroke('M-8 -15H8', '#53318F', 5) +
    stroke('M-5 -7Q-13 2 -12 13M6 -7Q11 -1 12 6', '#B5A8C8', 2.6),
  arrows: [0, 120, 240].map((turn) => put(0, 3, put(0, -5, arrow), turn)).join(''),
  apple:
    piece('M-19 -12Q-5 2 -19 16H19Q5 2 19 -12Z', '#FFF6D6', '', edge) +
    piece('M-22 -9Q-20 -25 0 -20Q20 -25 22 -9Q0 -4 -22 -9Z', '#FF5468', '', edge) +
    piece('M-22 14Q-18 31 0 27Q18 31 22 14Q0 10 -22 14Z', '#FF5468', '', edge) +
    dot(-4, 3, 2, '#7A4A3A', 1, 3.4) +
    dot(4, 3, 2, '#7A4A3A', 1, 3.4) +
    stroke('M0 -19Q0 -26 5 -30', '#451243', 3.4),
}

/** Height of the rim, and how much larger than drawn a bin is shown. */
const RIM = -148
const SIZE = 1.18

export const wasteBins: Record<'lajitong1' | 'lajitong2', [left: Bin, right: Bin]> = {
  lajitong1: [
    { number: 1, color: '#FF6F8E', sign: signs.warning },
    { number: 2, color: '#A898C8', sign: signs.sack },
  ],
  // Shown mirrored: what stands at the left here comes last on the screen.
  lajitong2: [
    { number: 4, color: '#45D6AE', sign: signs.apple },
    { number: 3, color: '#4FB4F5', sign: signs.arrows },
  ],
}

/**
 * The whole face is lifted by 47 at the end, which takes the eyes from -72 to -119 and leaves room
 * for the sign at -68.
 */
function face(open: boolean): string {
  const cheeks = dot(-33, -60, 6, '#FF7F9F', 0.65, 4) + dot(33, -60, 6, '#FF7F9F', 0.65, 4)
  const eyes = [-20, 20].map((x) => {
    const eye = dot(0, 0, 7.5, '#451243', 1, 9) + dot(-2.2, -3.4, 2.9, '#fff') + dot(2.2, 3.4, 1.5, '#fff', 0.9)
    return put(x, -72, open ? eye : stroke('M-8 3Q0 -8 8 3', '#451243', 3.6))
  })
  const mouth = open
    ? piece('M-8 -62Q0 -59 8 -62Q8 -50 0 -50T-8 -62Z', '#9A1F4C', dot(0, -51, 5, '#FF8FA8', 1, 3), { w: 2.4 })
    : stroke('M-6 -61Q0 -55 6 -61', '#7A1B48', 2.8)
  return put(0, -47, eyes.join('') + cheeks + mouth)
}

const drawings = ({ color, sign }: Bin) => {
  const t = tones(color)
  const can = `M-53 ${RIM}Q0 ${RIM + 20} 53 ${RIM}L47 -8Q46 0 37 0H-37Q-46 0 -47 -8Z`
  const shading = fill('M-60 -150H-38L-33 10H-60Z', t.dark, 0.45) + fill('M36 -150H44L39 10H33Z', t.glow, 0.55)
  // Lid and opening are drawn with their rim near -108. The shift of RIM + 108 = -40 brings it to
  // -148, and the widening by 1.06 makes the lid stand out over the can: 55 becomes 58.3 against
  // 53.
  const onRim = (drawing: string) => put(0, RIM + 108, drawing, 0, 1.06, 1)
  const cover = curve('-55,-106! -50,-122 -20,-136 20,-136 50,-122 55,-106! 0,-93')
  const gloss = stroke('M-36 -121Q-10 -131 14 -130', '#fff', 4.5, 0.85)
  return {
    inside: onRim(
      piece(curve('-48,-108 0,-119 48,-108 0,-97'), fade(t.deep, mix(t.deep, '#2A0838', 0.4)), '', { w: 3.2 }),
    ),
    can: piece(can, fade(t.light, color), shading, { w: 3.6 }) + put(0, -68, sign),
    lid: onRim(
      piece(cover, fade(t.glow, color), gloss, { w: 3.6 }) +
        piece('M-13 -136Q-12 -149 0 -149T13 -136Z', fade(t.light, t.base), '', { w: 3.2 }),
    ),
  }
}

export function binPair([left, right]: [Bin, Bin]): FigureDrawing {
  const figure = new FigureDrawing().bone('root', undefined, 0, 0)
  // The middles stand 147 apart, the width of one column, so this distance has to change with the
  // strip.
  add(figure, left, -220)
  add(figure, right, -73)
  return figure
}

function add(figure: FigureDrawing, bin: Bin, x: number): void {
  const n = bin.number
  const { inside, can, lid } = drawings(bin)
  const place = at(x, 0, 0, SIZE)
  // The lid turns about its left end, not its middle. For the bin at -220 the hinge is at x -220 -
  // 59 = -279 and y -146 * 1.18 = -172.28, scaled here because the bones are not given `place`.
  const hinge = { x: x - 50 * SIZE, y: (RIM + 2) * SIZE }
  figure
    .bone(`body${n}`, 'root', x, 0)
    .bone(`face${n}`, `body${n}`, x, -136)
    .bone(`lid${n}`, `body${n}`, hinge.x, hinge.y)
  figure.layer(`inside${n}`, `body${n}`, { inside }, place, { hidden: true })
  figure.layer(`can${n}`, `body${n}`, { can }, place, { hidden: true })
  figure.layer(`face${n}`, `face${n}`, { calm: face(false), glad: face(true) }, place, { hidden: true })
  figure.layer(`lid${n}`, `lid${n}`, { lid }, place, { hidden: true })

  // Each animation of the bin uses this, since the four layers start hidden and have to be shown
  // from time 0.
  const shown = (faces: [number, string][]): FigureAnimation['slots'] => ({
    [`inside${n}`]: { attachment: [[0, 'inside']] },
    [`can${n}`]: { attachment: [[0, 'can']] },
    [`lid${n}`]: { attachment: [[0, 'lid']] },
    [`face${n}`]: { attachment: faces },
  })
  // The body bone sits at y 0, the foot of the can, so squashing it keeps the bin on the floor.
  // The face and lid bones hang from it and follow.
  const body = `body${n}`
  // Open and close fit together: open ends with the lid at -64 and the face at -4, and close
  // begins at just these values, so a change to one needs the same change in the other. Close
  // drops the lid within 0.2 seconds, lets it bounce to -9 and shuts it at 0.36. In the hops the
  // lid trails the body, falling shut at 0.95 after the landing at 0.9.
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
    [`no_0${n}`]: {
      duration: 0.6,
      bones: { [body]: { rotate: keys([0, 0], [0.08, -6], [0.2, 6], [0.32, -5], [0.44, 3], [0.6, 0]) } },
      slots: shown([[0, 'calm']]),
    },
    [`me_0${n}`]: {
      duration: 1.6,
      bones: {
        [body]: { y: keys([0.5, 0, OUT], [0.7, -26, IN], [0.9, 0, OUT], [1.1, -26, IN], [1.3, 0]) },
        [`lid${n}`]: { rotate: keys([0.5, 0, OUT], [0.75, -24, IN], [0.95, 0, OUT], [1.15, -24, IN], [1.35, 0]) },
      },
      slots: shown([
        [0, 'calm'],
        [0.5, 'glad'],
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
