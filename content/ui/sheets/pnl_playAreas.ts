import { honey, ink, lilac, rose, sky } from '../draw/colors'
import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { glow } from '../draw/scenery'
import { blur, box, circle, fade, group, heartPath, line, path, place, radial, starPath, sticker } from '../draw/svg'
import { icon } from '../icons'
import * as pen from '../icons/pen'
import { playButton } from '../kit/buttons'
import { card } from '../kit/frames'
import { blossom, spark } from '../kit/marks'

export const scale = 1.5

const rim = (color: string, width: number) => `stroke="${color}" stroke-width="${width}" stroke-linejoin="round"`
const square = (size: number, body: string, air = 0): Picture => ({ width: size, height: size, air, body })

/** Holds a piece of waste, so that it stands out before the garden. */
function bubble(edge: string, tint: string): string {
  const skin = radial([
    [0, '#FFFFFF', 0.95],
    [0.75, '#FFFFFF', 0.85],
    [1, tint, 0.9],
  ])
  return circle(80, 80, 76, skin, rim(edge, 4)) + line('M24 58Q34 28 62 19', '#FFFFFF', 6, 'stroke-linecap="round"')
}

/** Grass and flowers before the feet of the bins; it reaches below the lowest edge of any screen. */
function meadowEdge(): Picture {
  const tufts = Array.from({ length: 33 }, (_, i) => circle(i * 24, 26 + ((i * 7) % 3) * 3, 20, '#6FCF97')).join('')
  const flowers = [16, 62, 92, 237, 384, 531, 676, 712, 752]
  const body =
    tufts +
    box(0, 26, 768, 84, 0, fade('#6FCF97', '#3FAE7C')) +
    // Below the names of the bins, which would leave only slivers of them.
    flowers
      .map((x, i) => blossom(x, x > 80 && x < 700 ? 84 : 16 + (i % 2) * 8, 1.1, i % 3 ? '#FFFFFF' : rose[2]))
      .join('')
  return { width: 768, height: 110, body }
}

const stopwatch =
  box(38, 0, 24, 12, 5, honey[3], rim(ink, 3)) +
  circle(50, 58, 46, fade(rose[2], rose[4]), rim(ink, 3.5)) +
  circle(50, 58, 35, fade(lilac[4], lilac[5]), rim('#FFFFFF', 3))

/** The light on her hand is open in the middle, where the hand is. */
const light = (color: string, deep: string) =>
  circle(60, 60, 50, 'none', `${rim(color, 16)} filter="${blur(4)}"`) +
  circle(60, 60, 50, 'none', rim(deep, 10)) +
  circle(60, 60, 50, 'none', rim(color, 7)) +
  circle(60, 60, 50, 'none', rim('#FFFFFF', 2.5))
const peakStars = Array.from({ length: 8 }, (_, i) => {
  const [x, y] = [60 + 52 * Math.cos((i * Math.PI) / 4), 60 + 52 * Math.sin((i * Math.PI) / 4)]
  return path(starPath(x, y, i % 2 ? 7 : 11), '#FFF6C4', rim(honey[4], 1.6))
}).join('')

/** Letter paper with an airmail edge. */
const paper: Picture = {
  width: 160,
  height: 160,
  air: 16,
  grid: [50, 50, 50, 50],
  body:
    box(2, 10, 156, 156, 20, ink, `opacity=".3" filter="${blur(5)}"`) +
    box(2, 2, 156, 156, 20, rose[2], rim(rose[5], 3.5)) +
    box(12, 12, 136, 136, 12, '#FFFAF3', rim('#FFFFFF', 3)) +
    [28, 132].flatMap((x) => [28, 132].map((y) => path(heartPath(x, y, 7), rose[1]))).join(''),
}

const heart = (fill: string, edge: string) => square(40, path(heartPath(20, 21, 19), fill, rim(edge, 2.6)), 4)

const wings = (side: number) =>
  group(
    `transform="translate(32 0) scale(${side} 1)"`,
    pen.path('M1 34Q20 32 23 45Q23 58 11 55Q3 51 1 34Z', pen.honey),
    pen.path('M1 33Q5 8 23 7Q33 9 28 24Q22 36 1 33Z', pen.sky),
    pen.circle(20, 17, 3.6, '#fff', pen.bare),
    pen.line('M1 20Q3 10 8 6', ink, 2.2),
  )
const butterfly = pen.outlined(wings(1), wings(-1), pen.box(29, 19, 6, 29, 3, pen.plum))
const bin = pen.outlined(
  pen.path('M14 22H50L46 55Q45 59 41 59H23Q19 59 18 55Z', pen.mint),
  pen.path('M26 12Q26 5 32 5T38 12', 'none'),
  pen.box(9, 12, 46, 11, 5, pen.mint),
  pen.circle(25, 35, 2.8, ink, pen.bare),
  pen.circle(39, 35, 2.8, ink, pen.bare),
  pen.line('M26 43Q32 50 38 43'),
)
const hand = pen.outlined(
  pen.path(
    'M19 37L16 16Q19 9 23 15L26 29V9Q30 3 34 9V28L38 11Q43 7 45 13L42 32L48 21Q54 19 53 26L47 47Q43 59 31 59Q22 59 17 51L7 39Q8 32 14 35Z',
    pen.skin,
  ),
  pen.path('M33 51C22 44 27 37 33 42C39 37 44 44 33 51Z', pen.deepRose, pen.bare),
)

/** The round button of a game. */
const door = (sign: string) =>
  square(130, playButton(130, group(`filter="${sticker(2.4)}"`, place(24, 16, sign, 1.44))), 12)

const tear =
  path('M14 2Q26 20 26 26A12 12 0 0 1 2 26Q2 20 14 2Z', fade(sky[1], sky[3]), rim(sky[5], 2.4)) +
  circle(9, 26, 2.6, '#FFFFFF')

export default {
  ...inFolder('res/ui/pnl_outside', {
    door_butterflies: door(butterfly),
    door_waste: door(bin),
    bubble: square(160, bubble(sky[3], sky[1])),
    bubble_gold: square(160, bubble(honey[3], honey[2]) + spark(140, 24, 2, honey[2]) + spark(18, 132, 1.5, honey[2])),
    laji_front: meadowEdge(),
    stopwatch: { width: 100, height: 108, air: 4, body: stopwatch },
    bg_card: {
      width: 130,
      height: 180,
      air: 8,
      body: card(130, 180) + box(9, 9, 112, 130, 15, fade(lilac[1], rose[1])) + glow(65, 74, 54),
    },
  }),
  ...inFolder('res/ui/pnl_inside', {
    door_claps: door(hand),
    door_orders: door(icon('letter', 32, 32)),
    light: square(120, light(lilac[3], lilac[5]), 12),
    light_peak: square(120, light(honey[2], honey[5]) + peakStars, 12),
    ring: square(
      200,
      circle(100, 100, 86, 'none', rim(lilac[4], 8)) + circle(100, 100, 86, 'none', rim('#FFFFFF', 3.5)),
    ),
    item_bg: square(112, box(2, 2, 108, 108, 20, fade('#FFFFFF', rose[1]), rim(rose[2], 3))),
    paper,
  }),
  ...inFolder('res/ui/pnl_order', {
    art_07: square(112, box(2, 2, 108, 108, 20, lilac[0], `${rim(lilac[3], 3)} stroke-dasharray="9 7"`)),
    // Its line covers the dashes of the place below it.
    chosen: square(112, box(1, 1, 110, 110, 21, 'none', rim(rose[3], 7)), 4),
    tear: { width: 28, height: 40, body: tear },
    heart_on: heart(fade(rose[2], rose[4]), rose[5]),
    heart_off: heart(lilac[0], lilac[2]),
  }),
} satisfies Pictures
