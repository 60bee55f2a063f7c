/*
 * Draws a cushioned stage, the dashed outline of a shoe, a frosted cover, a golden frame and two
 * stamps as SVG text. Borders are made by drawing the same line twice, first wide and dark, then
 * narrower and light, so the order of the two must stay. Shapes that are turned or scaled are
 * drawn about the origin and moved into the picture by place.
 */
import { honey, ink, lilac, rose } from '../draw/colors'
import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { blur, box, circle, ellipse, fade, group, heartPath, line, path, place, starPath } from '../draw/svg'
import { icon } from '../icons'
import { spark } from '../kit/marks'
import { many } from '../nails/nail'
import { cutGlass, PUMP } from '../shoe/crystal'

export const scale = 1.3

/**
 * Sets no fill, so that the caller can add its own fill attributes behind it, as outline does.
 */
const pen = (color: string, width: number) =>
  `stroke="${color}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`
const gold = fade(honey[1], honey[3])

/**
 * The point given is the centre of the knob. The skirt widens from 14 to 24 over a drop of 40, so
 * tassel(480, 66) spans 468 to 492 and stays within the stage's 500.
 */
const tassel = (x: number, y: number) =>
  group(pen(honey[5], 2.6), path(`M${x - 7} ${y}H${x + 7}L${x + 12} ${y + 40}H${x - 12}Z`, gold), circle(x, y, 9, gold))
/**
 * The lower edge is half an ellipse about 250, 176, since (464 - 36) / 2 = 214; it sinks to 176 +
 * 34 = 210 in the middle. The golden band on the drum repeats these radii and must follow a change
 * here.
 */
const DRUM = 'M36 100V176A214 34 0 0 0 464 176V100Z'
/** A velvet cushion on a marble drum. */
const stage: Picture = {
  width: 500,
  height: 230,
  body:
    ellipse(250, 196, 236, 22, '#2A0D38', `opacity=".35" filter="${blur(5)}"`) +
    path(DRUM, fade('#FFFFFF', lilac[2])) +
    many(11, (i) => line(`M${60 + i * 38} 120V${176 + 26 * Math.sin(((i + 0.7) * Math.PI) / 11.4)}`, lilac[2], 5)) +
    path('M36 163A214 34 0 0 0 464 163V171A214 34 0 0 1 36 171Z', honey[2]) +
    path(DRUM, 'none', pen(lilac[5], 3.4)) +
    path('M22 62Q8 92 22 118Q250 172 478 118Q492 92 478 62Z', fade('#6A3FC0', '#40207F'), pen('#2E1560', 3.4)) +
    path(
      'M22 62Q40 22 90 14Q250 -4 410 14Q460 22 478 62Q250 128 22 62Z',
      fade('#5B35AE', '#8659DB'),
      pen('#2E1560', 3.4),
    ) +
    ellipse(250, 52, 170, 20, '#2E1560', `opacity=".35" filter="${blur(7)}"`) +
    line('M24 63Q250 128 476 63', honey[2], 6, 'stroke-linecap="round"') +
    many(9, (i) => path(starPath(66 + i * 46, 104 + 17 * Math.sin(((i + 0.5) * Math.PI) / 9), 8), honey[2])) +
    tassel(20, 66) +
    tassel(480, 66),
}

/** Where the shoe is going to stand. */
const outline: Picture = {
  width: 390,
  height: 240,
  body: place(
    195,
    110,
    [`${pen('#53318F', 7)} fill-opacity=".45"`, `${pen('#fff', 4.4)} stroke-dasharray="7 8" fill-opacity="0"`]
      .map((line) => group(line, path(PUMP, '#E6DAFF'), path('M116 -1Q106 36 108 86H98Q100 36 89 13', '#E6DAFF')))
      .join(''),
    1.3,
  ),
}

/**
 * The sign is path data about the origin. Fourteen small discs make the scalloped edge, and the
 * disc of 70 drawn after them hides their inner outlines. The sign's two strokes, 26 and 17 wide,
 * leave (26 - 17) / 2 = 4.5 of the rim colour on each side.
 */
const stamp = (light: string, full: string, rim: string, sign: string): Picture => ({
  width: 170,
  height: 170,
  body: place(
    85,
    85,
    many(14, (i) => place(0, 0, circle(0, -66, 16, full, pen(rim, 4)), 1, (i * 360) / 14)) +
      circle(0, 0, 70, full) +
      circle(0, 0, 58, fade(light, full), pen('#fff', 5)) +
      line(sign, rim, 26, 'stroke-linecap="round" stroke-linejoin="round"') +
      line(sign, '#fff', 17, 'stroke-linecap="round" stroke-linejoin="round"'),
  ),
})

/** A quarter of the picture lies behind each; they are frosted, so that one guesses at her. */
const cover: Picture = {
  width: 110,
  height: 110,
  body:
    box(0, 0, 110, 110, 0, lilac[2], 'opacity=".55"') +
    place(55, 55, cutGlass('M-54 -54H54V54H-54Z', [lilac[0], lilac[3], lilac[5]], 30, 2.4)) +
    icon('question', 55, 55, 54) +
    spark(20, 22, 1),
}

/**
 * The border runs past the picture's box: a stroke of 22 along x 8 reaches out to -3, and the
 * jewels of radius 14 to -6 before their own stroke. Their index gives the corner, i % 2 for left
 * or right and i < 2 for the top, so number 2 sits at 8, 244.
 */
const frame: Picture = {
  width: 252,
  height: 252,
  air: 22,
  body:
    box(8, 8, 236, 236, 14, 'none', pen(honey[5], 22)) +
    box(8, 8, 236, 236, 14, 'none', pen(honey[2], 15)) +
    box(5, 5, 242, 242, 16, 'none', pen(honey[0], 3)) +
    many(4, (i) => circle(8 + (i % 2) * 236, i < 2 ? 8 : 244, 14, fade('#F0FBFF', '#6FC0F8'), pen('#1A5596', 3))) +
    path(heartPath(126, 2, 22), fade(rose[2], rose[4]), pen(ink, 3)),
}

/**
 * The first four take their keys from the constants, so renaming such a constant renames its
 * picture too.
 */
const pictures: Pictures = {
  stage,
  outline,
  cover,
  frame,
  img_yes: stamp('#FFA9CD', '#F0528E', '#8A1A54', 'M-28 2L-8 24L30 -22'),
  img_no: stamp('#CFC2F2', '#8F7BCB', '#472B86', 'M-22 -22L22 22M22 -22L-22 22'),
}
export default inFolder('res/ui/pnl_shoe_select', pictures)
