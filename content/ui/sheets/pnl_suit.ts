/*
 * Draws the cover, the progress ring and a text plate of the suit book as SVG text.
 */
import { honey, lilac, lilacRim, rose, roseRim } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { box, circle, fade, path } from '../draw/svg'

/**
 * Track and bar share this circle, so that the bar lies exactly on its track: radius 30 and width
 * 8 cover 26 to 34 of the 36 there are.
 */
const ring = (color: string, width: number) => circle(36, 36, 30, 'none', `stroke="${color}" stroke-width="${width}"`)
/**
 * Drawn for the upper left and turned about 70, 70, the middle of the 140 square; 90 brings it to
 * the upper right.
 */
const corner = (turn: number) =>
  path(
    'M3 50V30Q3 3 30 3H50Z',
    honey[2],
    `stroke="${honey[5]}" stroke-width="2.5" stroke-linejoin="round" transform="rotate(${turn} 70 70)"`,
  )

/** The suit book but for its pages. */
export default inFolder('res/ui/pnl_suit', {
  cover: {
    width: 140,
    height: 140,
    grid: [60, 60, 60, 60],
    body:
      box(0, 0, 140, 140, 30, roseRim) +
      box(3, 3, 134, 134, 27, rose[4]) +
      [0, 90, 180, 270].map(corner).join('') +
      [12, 8, 4]
        .map((y, i) => box(14, 14, 112, 106 + y, 24, i % 2 ? lilac[1] : '#FFFDF8', `stroke="${lilac[2]}"`))
        .join(''),
  },
  bar_bg: {
    width: 72,
    height: 72,
    body: circle(36, 36, 36, lilacRim) + circle(36, 36, 30, '#FFFFFF') + ring(lilac[1], 8),
  },
  bar: { width: 72, height: 72, body: ring(fade(honey[2], rose[3]), 8) },
  text_bg: { width: 84, height: 30, body: box(1, 1, 82, 28, 14, '#FFFFFF', `stroke="${lilac[3]}" stroke-width="2"`) },
})
