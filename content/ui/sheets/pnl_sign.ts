/*
 * Draws glass balls in two colourings, a cord and a garland as SVG text, with the ball's shape and
 * bow shared by both states.
 */
import { honey, lilac, mint, rose } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { box, circle, fade, group, line, path, place, radial } from '../draw/svg'
import { blossom } from '../kit/marks'

export const scale = 1.5

/**
 * Centred on x 60, the middle of the ball, and drawn last there, so that the knot covers the
 * ball's top edge at 74 - 58 = 16.
 */
const bow = group(
  `stroke="${rose[5]}" stroke-width="2.5" stroke-linejoin="round"`,
  path('M60 14L34 2Q26 14 34 26ZM60 14L86 2Q94 14 86 26Z', fade(rose[2], rose[3])),
  circle(60, 14, 7, rose[3]),
)

/** A glass ball that holds a present. */
const bauble = (hue: typeof rose): Picture => ({
  width: 120,
  height: 134,
  body:
    circle(60, 74, 58, hue[5]) +
    circle(60, 74, 55, fade(hue[2], hue[3])) +
    circle(
      60,
      74,
      49,
      radial([
        [0.4, '#FFFFFF'],
        [1, hue[1]],
      ]),
    ) +
    line('M21 60Q27 42 42 34', '#FFFFFF', 5, 'stroke-linecap="round"') +
    bow,
})

/**
 * The garland asks for -2 to 7 to close the seam between pieces. Leaf 7 starts at 168 and runs out
 * past 192; leaf -1, with the same tilt, height and colour, brings its tip in at the left of the
 * next piece. In JavaScript -1 % 2 is -1, which still counts as true, so negative numbers
 * alternate as well.
 */
const sprig = (i: number) =>
  place(
    i * 24,
    32 + (i % 2 ? 4 : -4),
    path('M0 0Q10 -17 34 0Q10 17 0 0Z', mint[i % 3 ? 3 : 2], `stroke="${mint[5]}" stroke-width="2"`),
    1,
    i % 2 ? 32 : -32,
  )

/** Presents that hang from a garland. */
export default inFolder('res/ui/pnl_sign', {
  off: bauble(lilac),
  on: bauble(honey),
  cord: { width: 6, height: 12, body: box(0, 0, 6, 12, 0, rose[4]) + box(2, 0, 2, 12, 0, rose[1]) },
  // Pieces join up side by side.
  garland: {
    width: 192,
    height: 64,
    body:
      Array.from({ length: 10 }, (_, i) => sprig(i - 2)).join('') +
      ['#FFFFFF', rose[2], honey[1], rose[3]]
        .map((color, i) => blossom(24 + i * 48, 28 + (i % 2) * 8, 1.35, color))
        .join(''),
  },
})
