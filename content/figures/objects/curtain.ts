/*
 * Builds a curtain figure from SVG strings: one half of the cloth is drawn once and hung twice,
 * the second time mirrored, with a fixed rail in front. Each half is shared between a bone for its
 * top and one for its hem, and the weights in `curtain` decide how far a point follows either. The
 * animations scale these bones sideways about the outer edges, so the cloth gathers there.
 */
import type { Bezier, FigureAnimation } from '../../../src/engine/2d/figureFormat'
import { INK, dot, fade, fill, glowSpot, mix, piece, put, star, stroke, tones } from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import type { Weigh } from '../Layer'
import { SOFT, keys } from '../motion/keys'

/** Stage curtain for the whole canvas, the middle of its upper edge at 0, 0: "l1" closes it, "l2" opens it. */

const HEIGHT = 1240
/**
 * Halves hung at -390 and 390 each reach 6 past the middle, so they overlap by 12 when closed.
 */
const WIDTH = 396
const FOLDS = 10
const COLOR = '#F2689F'
const t = tones(COLOR)

/** One half: pillars of soft cloth, hearts and stars that follow them, lace along the hem. */
function cloth(): string {
  const width = WIDTH / FOLDS
  const dark = mix(COLOR, '#8A2A8A', 0.3)
  let folds = ''
  let pattern = ''
  for (let i = 0; i < FOLDS; i++) {
    const x = i * width
    // The extra 0.5 of width lets neighbouring folds overlap, which keeps hairline gaps from
    // showing between them.
    folds +=
      fill(`M${x} 0H${x + width + 0.5}V${HEIGHT}H${x}Z`, fade(dark, dark, 0, 0, 1, 0, mix(COLOR, '#FFFFFF', 0.34))) +
      fill(
        `M${x + width * 0.4} 0Q${x + width * 0.52} ${HEIGHT / 2} ${x + width * 0.44} ${HEIGHT - 80}` +
          `Q${x + width * 0.62} ${HEIGHT / 2} ${x + width * 0.54} 0Z`,
        '#fff',
        0.3,
      )
    for (let row = 0; row < 10; row++) {
      const sign =
        (i + row) % 2 ? fill('M0 7C-14 -2 -7 -13 0 -5C7 -13 14 -2 0 7Z', '#FFE9F2', 0.8) : star(8, '#FFE38A', 0)
      // Odd folds sit half a row lower (52 of 104). The lowest sign lands at 150 + 9 * 104 + 52 =
      // 1138, still above the gold band that starts at 1164.
      pattern += put(x + width / 2, 150 + row * 104 + (i % 2) * 52, sign, 0, 0.8, 1)
    }
    const scallop = `M${x} ${HEIGHT - 64}H${x + width}V${HEIGHT - 52}Q${x + width / 2} ${HEIGHT - 22} ${x} ${HEIGHT - 52}Z`
    pattern += piece(scallop, '#FFFFFF', dot(x + width / 2, HEIGHT - 47, 3.4, '#FFB3D1'), { w: 2, ink: '#B03A76' })
  }
  // Runs from right to left, because the outline arrives at the lower right corner and has to get
  // back to x 0: the first arc ends at 356.4, the tenth at 0.
  const hem = Array.from({ length: FOLDS }, (_, i) => {
    return `Q${WIDTH - (i + 0.5) * width} ${HEIGHT + 18} ${WIDTH - (i + 1) * width} ${HEIGHT - 8}`
  }).join('')
  const inside =
    folds +
    pattern +
    fill(`M0 ${HEIGHT - 76}H${WIDTH}V${HEIGHT - 62}H0Z`, '#FFC93C') +
    fill(`M0 ${HEIGHT - 76}H${WIDTH}V${HEIGHT - 72}H0Z`, '#FFF3B8') +
    glowSpot(WIDTH / 2, 40, WIDTH * 1.1, 190, '#6A1350', 0.4)
  return piece(`M0 0H${WIDTH}V${HEIGHT - 8}${hem}Z`, COLOR, inside, { w: 4 })
}

/** Swags and tassels along the rail. */
function rail(): string {
  const count = 8
  const width = 100
  const left = (-count * width) / 2
  const swag = piece(
    'M-52 -8H52V62Q0 138 -52 62Z',
    fade(t.light, mix(COLOR, '#8A1A6A', 0.25), 0, 0, 0, 1, COLOR),
    stroke('M-26 -8Q-20 50 0 92M26 -8Q20 50 0 92M0 -8V92', t.deep, 2.4, 0.4) +
      stroke('M-50 50Q0 126 50 50', '#FFC93C', 7) +
      stroke('M-50 48Q0 124 50 48', '#FFF3B8', 2),
    { w: 4 },
  )
  const tassel =
    stroke('M0 -66V0', INK, 7) +
    stroke('M0 -66V0', '#FFC93C', 3.4) +
    piece('M-8 0H8L11 28Q0 34 -11 28Z', fade('#FFF0A8', '#FFB52E'), stroke('M-4 4V28M4 4V28', '#DB7C12', 1.8, 0.7)) +
    dot(0, -1, 7, INK) +
    dot(0, -1, 4.6, '#FFD75A')
  const swags = Array.from({ length: count }, (_, i) => put(left + (i + 0.5) * width, 0, swag))
  const tassels = Array.from({ length: count + 1 }, (_, i) => put(left + i * width, 60, tassel))
  return swags.join('') + tassels.join('')
}

/** The hem arrives later than the rail, since it hangs on a bone of its own. */
function draw(duration: number, from: number, to: number, way: Bezier): FigureAnimation {
  const top = { scaleX: keys([0, from, way], [duration * 0.72, to]) }
  // Overshoots in the direction of travel: closing to 1 swings to 1.05, opening to 0.2 swings to
  // 0.16, before the hem settles.
  const past = to > from ? to * 1.05 : to * 0.8
  const low = {
    scaleX: keys([0, from], [duration * 0.1, from, way], [duration * 0.84, past, SOFT], [duration, to]),
  }
  return { duration, bones: { topL: top, topR: top, lowL: low, lowR: low } }
}

export function curtain(): FigureDrawing {
  const figure = new FigureDrawing().bone('root', undefined, 0, 0)
  figure.view = [-420, -20, 840, 1300]
  const picture = cloth()
  for (const [side, x, scale] of [
    ['L', -390, 1],
    ['R', 390, -1],
  ] as const) {
    // The clamp matters because the hem hangs below HEIGHT, and a negative base to the power 1.3
    // would give NaN. Halfway down, 0.5 ** 1.3 leaves about 0.41 for the top bone; the two weights
    // add up to 1.
    const hang: Weigh = (_, y) => {
      const firm = (1 - Math.min(1, Math.max(0, y / HEIGHT))) ** 1.3
      return [
        [`top${side}`, firm],
        [`low${side}`, 1 - firm],
      ]
    }
    // Both bones hang on the root, so the hem does not inherit the top's scale and can lag behind
    // it.
    figure.bone(`top${side}`, 'root', x, 0).bone(`low${side}`, 'root', x, 0)
    figure.layer(`cloth${side}`, `top${side}`, { cloth: picture }, at(x, 0, 0, scale, 1), {
      weigh: hang,
      cells: [5, 7],
      size: 0.4,
    })
  }
  figure.layer('rail', 'root', rail(), at(), { size: 0.6 })
  // Each animation starts at the scale where the other ends. Open cloth keeps 0.2 of its width,
  // about 79 units a side.
  figure.animations = { l1: draw(0.9, 0.2, 1, [0.4, 0, 0.3, 1]), l2: draw(0.9, 1, 0.2, [0.5, 0, 0.4, 1]) }
  return figure
}
