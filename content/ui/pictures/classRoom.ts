/*
 * Builds four tall school pictures as SVG text: two rooms, a desk seen from above and a stage. The
 * strings are put together once, when the module loads, and drawSingle saves each as a JPEG
 * because its key ends in .jpg. Both rooms share one perspective: across gives the x of a floor
 * line, ROWS the y of its rows, and tiles walks that grid for boards and chequers alike. Within a
 * picture, order is depth: a later piece covers an earlier one, so the ground comes first.
 */
import { beam } from '../contests/theatre'
import { dashesRound } from '../draw/svg'
import { dot, fade, fill, flower, glowSpot, piece, put, star, stroke } from '../../figures/drawing/pen'
import {
  CANDY,
  EDGE,
  archedWindow,
  blackboard,
  books,
  bunting,
  clock,
  door,
  lockers,
  slab,
  times,
  vase,
  wall,
} from '../../figures/school/furniture'
import { confetti, curtains, glow } from '../draw/scenery'
import { icon } from '../icons'
import type { Single, Singles } from './Single'

const WIDTH = 768
const HEIGHT = 1252
const MIDDLE = WIDTH / 2
/** Where wall and floor meet, 40 px below the middle of the screen. */
const FLOOR = 666

/**
 * No quality is set here, so drawSingle falls back to 84. The scale changes only the pixels of the
 * file: 1.3 turns 768 by 1252 into about 998 by 1628, while all coordinates stay as they are.
 */
const whole = (scale: number, ...body: string[]): Single => ({
  width: WIDTH,
  height: HEIGHT,
  scale,
  body: body.join(''),
})

/** Lines of the floor run towards a point behind the wall. */
const across = (lane: number, y: number) => MIDDLE + lane * (64 + (y - FLOOR) * 0.15)
/**
 * The gaps grow from 30 to 132 towards the viewer, which makes the floor seem to lie flat. Nine
 * edges bound eight rows. The last is 666 + 590 = 1256, just past the height of 1252, so no bare
 * strip is left at the bottom.
 */
const ROWS = [0, 30, 68, 118, 180, 256, 348, 458, 590].map((depth) => FLOOR + depth)
/**
 * Draws every second place of 12 lanes, -6 to 5, shifted by one from row to row. At the wall a
 * lane is 64 wide, so six on either side of the middle fill exactly 768; lower down they spread
 * past both edges. More rows need more entries in ROWS.
 */
const tiles = (draw: (lane: number, top: number, bottom: number) => string) =>
  times(8, (row) => times(12, (i) => ((i + row) % 2 ? draw(i - 6, ROWS[row]!, ROWS[row + 1]!) : '')))
const floor = (top: string, bottom: string) => fill(slab(0, FLOOR, WIDTH, HEIGHT - FLOOR), fade(top, bottom))

/**
 * Thirteen long lines bound the twelve lanes; that of lane 1 runs from x 448 at the wall to about
 * 536 at the bottom. The cross lines come from tiles, so neighbouring lanes get theirs in
 * different rows and the boards look staggered.
 */
const seams =
  times(13, (i) => `M${across(i - 6, FLOOR)} ${FLOOR}L${across(i - 6, HEIGHT)} ${HEIGHT}`) +
  tiles((lane, _, y) => `M${across(lane, y)} ${y}H${across(lane + 1, y)}`)
const boards = floor('#FFDDBF', '#F6BE9A') + stroke(seams, '#E39C78', 2.2, 0.55)
/**
 * Only the lilac half is drawn; the floor's own fade shows between as the other half.
 */
const chequers =
  floor('#FFF6FA', '#FFE9F2') +
  tiles((lane, top, bottom) =>
    fill(
      `M${across(lane, top)} ${top}H${across(lane + 1, top)}L${across(lane + 1, bottom)} ${bottom}H${across(lane, bottom)}Z`,
      '#E3D4FF',
    ),
  )
/**
 * Drawn round 0, 0, so that put can lay it anywhere. 1.91 is 12 / 2π, so the twelve flowers go
 * round exactly once, on 252 by 94: the band between the pale middle (232 by 84) and the dotted
 * line (274 by 105).
 */
const rug =
  dot(0, 8, 302, '#8A4A7A', 0.12, 122) +
  dot(0, 0, 303, '#A684D8', 1, 123) +
  dot(0, 0, 300, fade('#EADFFF', '#D2BCFA'), 1, 120) +
  `<ellipse rx="274" ry="105" fill="none" stroke="#fff" stroke-width="5" ${dashesRound(274, 105, 2, 13)} stroke-linecap="round"/>` +
  dot(0, 0, 232, '#F6EEFF', 0.75, 84) +
  times(12, (i) =>
    put(Math.cos(i / 1.91) * 252, Math.sin(i / 1.91) * 94, flower(9, CANDY[i % 2]!, '#FFFFFF', 5, 0), 0, 1, 0.6),
  )

/**
 * Stands upright with its tip at y 96; the desk turns its three by 78, 84 and 90 degrees. The
 * coloured lead is painted after the wooden cone, which would otherwise cover it.
 */
const pencil = (color: string) =>
  piece(
    'M-9 -90H9V70L0 96L-9 70Z',
    color,
    fill('M-9 70H9L0 96Z', '#FFE9D2') + fill('M-3 86H3L0 96Z', color) + stroke('M-3 -90V70', '#fff', 3, 0.5),
    { w: 2.6 },
  )

/** The places of the school. */
export default {
  'res/ui/pnl_class_room/bg_01.jpg': whole(
    1.3,
    wall(WIDTH, FLOOR, '#E6DAFF', '#FFE9F2'),
    boards,
    // Below the names of the buttons on a long phone.
    put(0, 182, bunting(WIDTH)),
    put(MIDDLE, 384, blackboard()),
    put(632, 490, archedWindow()),
    put(146, FLOOR, door()),
    put(146, 304, clock),
    put(MIDDLE, 886, rug),
    glowSpot(620, 740, 140, 56, '#FFFFFF', 0.4),
  ),
  'res/ui/pnl_class_room/bg_02.jpg': whole(
    1.2,
    wall(WIDTH, FLOOR, '#CFF3EA', '#FFF6E0'),
    chequers,
    put(0, 130, bunting(WIDTH)),
    put(150, FLOOR, door(true)),
    put(150, 300, clock),
    put(366, 440, archedWindow()),
    put(580, 440, archedWindow()),
    put(470, FLOOR + 6, lockers(6)),
    put(300, FLOOR - 194, vase),
    put(640, FLOOR - 194, books),
    fill(`M92 ${FLOOR}H212L290 900H60Z`, fade('#FFF3B8', '#FFF6FA'), 0.45),
  ),
  /** A desk from above, on which homework lies. */
  'res/ui/pnl_class_room/desk.jpg': whole(
    1,
    fill(slab(0, 0, WIDTH, HEIGHT), fade('#FFD9BC', '#F6B898')),
    times(
      11,
      (i) =>
        stroke(`M0 ${i * 110 + 20}H${WIDTH}`, '#E39C78', 2.4, 0.55) +
        stroke(`M${(i * 173) % 520} ${i * 110 + 60}q60 -14 120 0t120 0`, '#EDAA86', 2, 0.5),
    ),
    put(
      MIDDLE,
      600,
      piece(
        slab(-330, -400, 660, 800, 40),
        fade('#CDF5E8', '#A4E3D6'),
        stroke(
          times(22, (i) => `M${i * 40 - 420} -400V400M-330 ${i * 40 - 420}H330`),
          '#fff',
          2,
          0.45,
        ),
        { w: 3, ink: '#5FB8A4' },
      ),
      -3,
    ),
    // Right of them a student stands on the desk while her homework is marked.
    times(3, (i) => put(380 + i * 8, 1166 + i * 27, pencil(CANDY[i]!), 78 + i * 6)),
    put(170, 1086, icon('lipstick', 0, 0, 110), -24),
    put(300, 1120, icon('eyeshadow', 0, 0, 110), 8),
    // A narrow phone shows the middle three quarters.
    put(588, 92, icon('eyeshadow', 0, 0, 100), 16),
    put(130, 1180, star(16)),
    put(630, 1186, flower(18, '#FFA3C6')),
    put(300, 60, flower(16, '#FFFFFF')),
  ),
  /** The stage of the assembly hall, for praise. */
  'res/ui/pnl_class_room/stage.jpg': whole(
    0.9,
    fill(slab(0, 0, WIDTH, HEIGHT), fade('#8F6FE6', '#FFC3DC')),
    times(12, (i) => fill(slab(i * 64 + 16, 0, 32, 900), '#FFFFFF', 0.1)),
    beam(90, 0, -26),
    beam(678, 0, 26),
    glow(MIDDLE, 760, 400, '#FFF6E6', 0.7),
    piece(slab(-10, 900, WIDTH + 20, 400), fade('#FFDDBF', '#F0A98C'), '', { w: 3, ink: EDGE }),
    dot(MIDDLE, 950, 190, '#DB3B7C', 1, 40),
    dot(MIDDLE, 934, 190, '#FFA3C6', 1, 40),
    dot(MIDDLE, 932, 164, '#FFE3EE', 1, 31),
    confetti(WIDTH, 900, 36, ['#FFFFFF', '#FFE9A6']),
    curtains(WIDTH, 960, '#FF9DC2', '#DB3B7C'),
    put(0, 90, bunting(WIDTH)),
  ),
} satisfies Singles
