/*
 * Draws a pointing hand and animates it over a ring that marks the touch. `handPicture` returns
 * plain SVG, so it can be used without the figure; `hand` puts it on a bone near the wrist and
 * times ring and hand against each other in two animations.
 */
import { bow, curve, dot, fade, fill, piece, put, stroke } from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import { OUT, SOFT, keys, size } from '../motion/keys'

const SHADE = '#F3B3A8'

/** A pointing hand; the fingertip lies at 0, 0. */
export function handPicture(): string {
  const outline =
    '-2,3 8,-3 16,5 29,32 37,27 46,31 50,38 58,34 66,39 69,46 77,45 84,54 92,80 88,104 58,118! 34,104 16,88 4,72 3,63 ' +
    '11,60 22,68 7,34 -3,13'
  const nail = piece(curve('2,5 8,0 13.5,6 15,14 9,17 4,13'), fade('#FFB3D1', '#F9669D'), dot(7, 6, 2, '#fff', 0.9), {
    w: 1.8,
    ink: '#B03A66',
  })
  const shading =
    fill(curve('100,50 88,82 60,100 36,96 10,66 0,80 50,130 110,120'), SHADE, 0.8) +
    stroke('M30 34L39 53M50 39L56 55M69 47L72 59', '#C2607A', 2.6, 0.8) +
    nail
  const cuff =
    piece(
      curve('50,116! 92,94! 106,116 102,130 72,146 58,138'),
      fade('#FFFFFF', '#E6DAFF'),
      stroke('M58 128Q84 120 100 108', '#CDB6FF', 3),
      { w: 3.6 },
    ) + put(80, 116, bow(13, '#F9669D', 2.6), -28)
  // The cuff comes first, so the lower edge of the hand covers it.
  return cuff + piece(curve(outline), fade('#FFF3EC', '#FFE4D8'), shading, { w: 3.6 })
}

/** The hand of the tutorial: "idle" taps, "swipe" draws to the right. */
export function hand(): FigureDrawing {
  // The hand turns about 70, 110, while its picture stays placed at 0, 0, the centre of the ring.
  const figure = new FigureDrawing()
    .bone('root', undefined, 0, 0)
    .bone('ring', 'root', 0, 0)
    .bone('hand', 'root', 70, 110)
  const ring =
    '<circle r="26" fill="none" stroke="#fff" stroke-width="7"/><circle r="26" fill="none" stroke="#F9669D" stroke-width="4"/>'
  figure.layer('ring', 'ring', ring, at()).layer('hand', 'hand', handPicture(), at())
  // In "idle" the hand's offsets reach 0 at 0.3, the moment the ring jumps into view and starts
  // growing; the hand's values at 1.1 equal those at 0, so the tap repeats without a jump. In
  // "swipe" both bones go from -60 to 60 with the same timing, so the ring keeps pace with the
  // finger. The hand has faded out by 1.3, which hides its return to the start.
  figure.animations = {
    idle: {
      duration: 1.1,
      bones: {
        hand: {
          x: keys([0, 10, SOFT], [0.3, 0, OUT], [0.5, 2, SOFT], [1.1, 10]),
          y: keys([0, 14, SOFT], [0.3, 0, OUT], [0.5, 3, SOFT], [1.1, 14]),
          rotate: keys([0, 7, SOFT], [0.3, -4, SOFT], [0.5, 0, SOFT], [1.1, 7]),
          ...size(keys([0.24, 1, OUT], [0.32, 0.95, SOFT], [0.5, 1])),
        },
        ring: size(keys([0.3, 0.3, OUT], [0.85, 1.3])),
      },
      slots: { ring: { alpha: keys([0, 0], [0.29, 0], [0.3, 1], [0.5, 0.9], [0.85, 0]) } },
    },
    swipe: {
      duration: 1.4,
      bones: {
        hand: {
          x: keys([0, -60], [0.25, -60, SOFT], [0.95, 60], [1.4, 60]),
          rotate: keys([0, 6], [0.2, -3], [0.25, -3, SOFT], [0.95, 8]),
        },
        ring: { x: keys([0, -60], [0.25, -60, SOFT], [0.95, 60]), scaleX: keys([0, 0.5]), scaleY: keys([0, 0.5]) },
      },
      slots: {
        hand: { alpha: keys([0, 0], [0.18, 1], [1.05, 1], [1.3, 0]) },
        ring: { alpha: keys([0.2, 0], [0.25, 0.9], [0.95, 0.9], [1.05, 0]) },
      },
    },
  }
  return figure
}
