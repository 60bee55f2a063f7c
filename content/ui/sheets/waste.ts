/*
 * Draws the pieces of the waste game as small outlined icons. Each entry of drawings is a list of
 * SVG shapes on a grid of 64 x 64, and its key becomes the name of the picture. The export wraps
 * each list in one group that carries the common pen, enlarges it to the square canvas and files
 * the result under the texture folder. Adding a piece therefore takes only a new entry, while
 * renaming a key renames its picture.
 */
import { inFolder, type Picture } from '../draw/Picture'
import { group, heartPath, place } from '../draw/svg'
import {
  bare,
  box,
  circle,
  cream,
  deepRose,
  ellipse,
  honey,
  ink,
  lilac,
  line,
  mint,
  path,
  plum,
  rose,
  shine,
  sky,
} from '../icons/pen'

/**
 * Side of each finished picture. The export enlarges the grid by 120 / 64 = 1.875, so the middle
 * of a drawing at (32, 32) lands on (60, 60). No margin is added round the grid, so a drawing has
 * to leave room for its own outline, half of whose width lies outside the shape. Changing this
 * value resizes the pieces all alike and leaves their coordinates as they are.
 */
const SIZE = 120
/**
 * Set on the group round each piece, so shapes inherit it unless they bring a stroke of their own.
 * Paths filled with 'none', such as the string of the balloon or the flap of the envelope, depend
 * on it to be seen. The width counts in grid units and grows with the drawing: 2.6 becomes 4.875
 * in the finished picture. The round ends matter too: they turn the stroke of 0.2 at the foot of
 * the sign on the spray into a dot.
 */
const pen = `stroke="${ink}" stroke-width="2.6" stroke-linejoin="round" stroke-linecap="round"`
/**
 * Shared by the ears and body of the teddy and by the small holes of the plaster, so a new tone
 * changes both. The teddy's head has a lighter brown of its own, which sets it off from the ears
 * and body that it overlaps.
 */
const brown = '#C98A5E'
/**
 * Shared by the top of the sponge, the leaf on the apple core, the rind of the melon, the tops of
 * the carrot and the fallen leaf. It has to stay light enough for the ink veins on the leaf to
 * stand out.
 */
const green = '#6CC06A'

/**
 * The order in a list is the order of painting, from back to front. Two strokes along the same
 * path make an outlined tube: the cup's handle is 8 wide in ink and then 3.4 in blue, which leaves
 * 2.3 of ink on either side, and the fishbone does the same with 7 and 2.8. Details that repeat
 * are spread in from small tables, where a condition may pick out one: of the rows at 20, 32 and
 * 44 in pills only the last is above 40, so its right pill alone turns grey.
 */
const drawings: Record<string, string[]> = {
  battery: [
    box(25, 6, 14, 8, 2, '#D8D2E6'),
    box(17, 12, 30, 46, 5, plum),
    path('M17 30H47V53Q47 58 42 58H22Q17 58 17 53Z', honey),
    path('M34 19L26 35H32L29 49L40 31H33.5L37 19Z', cream),
    shine('M22 18V26'),
  ],
  bulb: [
    path('M32 5C19 5 13 15 15 25C17 33 23 35 24 43H40C41 35 47 33 49 25C51 15 45 5 32 5Z', '#FFF3B8'),
    path('M28 43V31L24 25M36 43V31L40 25', 'none', 'stroke-width="2"'),
    box(23, 42, 18, 15, 4, '#CFC6DE'),
    line('M24 48H40M25 53H39', ink, 2),
    shine('M21 22Q21 13 28 11'),
  ],
  medicine: [
    box(14, 20, 36, 38, 7, '#FFB066'),
    box(17, 8, 30, 13, 4, cream),
    box(14, 30, 36, 18, 1, cream),
    path('M29 33H35V37H39V42H35V46H29V42H25V37H29Z', deepRose, 'stroke-width="1.6"'),
    line('M23 10V19M29 10V19M35 10V19M41 10V19', ink, 1.6),
  ],
  nail_polish: [
    path('M26 6H38L40 31H24Z', plum),
    box(23, 29, 18, 6, 1, honey),
    path('M16 42Q16 35 24 35H40Q48 35 48 42V53Q48 58 43 58H21Q16 58 16 53Z', rose),
    path('M20 47H44V52Q44 55 41 55H23Q20 55 20 52Z', deepRose, bare),
    shine('M21 41V45'),
    shine('M30 10L29 25', 2),
  ],
  teddy: [
    circle(16, 15, 8, brown),
    circle(48, 15, 8, brown),
    ellipse(32, 48, 17, 12, brown),
    circle(32, 26, 19, '#DDA274'),
    ellipse(32, 32, 8.5, 6.5, '#FBE3C6'),
    circle(25, 22, 2.6, ink, bare),
    line('M37 20L42 25M42 20L37 25', ink, 2.2),
    ellipse(32, 29.5, 3, 2.2, ink, bare),
    path('M40 42L50 40L49 50Z', rose),
  ],
  tissue: [
    path('M8 34L18 14L27 21L36 8L44 20L56 17L52 36L57 50L40 46L30 57L22 46L9 51Z', '#F2EEF8'),
    path(
      'M18 14L26 33L36 8M26 33L22 46M26 33L44 20M44 20L40 46M52 36L40 33',
      'none',
      'stroke-width="1.6" opacity=".5"',
    ),
    // It has wiped off lipstick.
    path('M20 29Q25 21 33 25Q43 22 45 31Q47 40 37 41Q30 46 24 40Q15 38 20 29Z', '#E27A9C', bare),
    path('M25 30Q30 26 35 30Q41 30 39 35Q33 40 28 36Q23 35 25 30Z', '#B93D6E', bare),
    circle(48, 42, 2.6, '#E27A9C', bare),
    circle(17, 42, 2, '#E27A9C', bare),
  ],
  brush: [
    path('M45 5Q58 8 58 20L46 29L35 18Z', '#B9A3A0'),
    line('M50 8L42 20M56 14L46 25', ink, 1.8),
    path('M35 18L46 29L40 34L30 24Z', honey),
    path('M30 24L40 34L13 58Q5 59 6 51Z', lilac),
    line('M21 40L27 46M17 43L20 47', ink, 1.8),
  ],
  cup: [
    path('M10 17H46L43 50Q42 57 35 57H21Q14 57 13 50Z', sky),
    path('M45 24Q59 22 56 34Q54 42 43 43', 'none', `stroke="${ink}" stroke-width="8"`),
    path('M45 24Q59 22 56 34Q54 42 43 43', 'none', 'stroke="#8ACEF6" stroke-width="3.4"'),
    path('M28 17L23 28L32 33L26 44L34 57', 'none', 'stroke-width="2.4"'),
    path('M10 17H46L43 21H33L28 26L24 20H11Z', '#2B86D6', bare),
  ],
  book: [
    path('M32 15Q22 7 6 11V50Q22 46 32 55Q42 46 58 50V11Q42 7 32 15Z', cream),
    line('M32 15V55', ink, 2.6),
    line('M12 20Q20 18 26 22M12 28Q20 26 26 30M12 36Q20 34 26 38', '#B79FDD', 2.4),
    path(heartPath(45, 29, 7), rose, 'stroke-width="1.8"'),
  ],
  bottle: [
    box(26, 4, 12, 8, 2, deepRose),
    path('M27 12H37V18Q45 22 45 30V53Q45 59 39 59H25Q19 59 19 53V30Q19 22 27 18Z', '#D4F2FF'),
    box(19, 33, 26, 14, 1, sky),
    path('M32 36Q28 41 32 44Q36 41 32 36Z', cream, bare),
    shine('M24 27V31'),
  ],
  can: [
    path('M17 12L20 6H44L47 12V52L44 58H20L17 52Z', mint),
    ellipse(32, 9, 12, 3.2, '#E4DFF0'),
    path('M17 22L47 32V44L17 34Z', cream, 'stroke-width="1.8"'),
    line('M30 8H35', ink, 2),
    shine('M22 15V20'),
    shine('M22 41V50'),
  ],
  jar: [
    box(15, 6, 34, 11, 3, honey),
    path('M18 17H46Q52 21 52 28V50Q52 58 44 58H20Q12 58 12 50V28Q12 21 18 17Z', '#E6F7F2'),
    path('M12 36H52V50Q52 58 44 58H20Q12 58 12 50Z', '#FF9CA8'),
    path(heartPath(32, 41, 8), cream, 'stroke-width="1.8"'),
    shine('M18 26V33'),
  ],
  cake: [
    path('M5 36L46 19Q58 24 59 36V52H5Z', '#FFE3A8'),
    path('M5 36L46 19Q58 24 59 36Z', rose),
    path('M5 42H59V47H5Z', cream),
    circle(44, 14, 6, deepRose),
    line('M46 9Q49 5 53 6', ink, 2.2),
    shine('M19 33L33 27', 2.4),
  ],
  apple: [
    path('M20 12Q32 18 44 12Q40 24 40 32Q40 42 46 54Q32 60 18 54Q24 42 24 32Q24 24 20 12Z', '#FFF1C4'),
    path('M20 12Q32 18 44 12L43 18Q32 23 21 18Z', deepRose),
    path('M18 54Q32 60 46 54L43 48Q32 52 21 48Z', deepRose),
    ellipse(29, 34, 2, 3.6, '#7A4A3A', bare),
    ellipse(36, 35, 2, 3.6, '#7A4A3A', bare),
    line('M32 15Q31 8 36 4', '#7A4A3A', 3),
    path('M36 8Q44 2 50 7Q43 13 36 8Z', green),
  ],
  fishbone: [
    path('M56 21Q46 32 56 44Q48 40 44 33Q48 26 56 21Z', cream),
    line('M20 32.5H46', ink, 7),
    line('M27 22V43M34 24V41M41 26V39', ink, 7),
    line('M20 32.5H46M27 23V42M34 25V40M41 27V38', '#FFFFFF', 2.8),
    path('M24 32Q20 44 6 38Q2 32 6 26Q20 20 24 32Z', cream),
    circle(12, 30, 2.4, ink, bare),
  ],
  spray: [
    box(27, 5, 10, 9, 2, cream),
    path('M19 24Q19 14 32 14T45 24V55Q45 59 41 59H23Q19 59 19 55Z', lilac),
    path('M32 29L42 47H22Z', honey, 'stroke-width="2"'),
    line('M32 36V41M32 44V44.2', ink, 2.4),
    line('M43 7L52 3M44 10H55M43 13L52 17', '#56B5F3', 2),
  ],
  thermometer: [
    path('M44 6Q50 2 55 7T55 18L27 46Q28 56 18 57T8 47Q9 38 18 37Z', '#EAF6FF'),
    circle(18, 47, 5.5, deepRose, bare),
    line('M19 46L40 24', '#E84C86', 3.6),
    line('M29 27L32 30M35 21L38 24M41 15L44 18', ink, 1.8),
  ],
  paint: [
    path('M12 24Q32 -8 52 24', 'none'),
    path('M12 23V52Q32 62 52 52V23Z', '#D8D2E6'),
    ellipse(32, 23, 20, 6, deepRose),
    path('M17 27V38Q20 43 23 38V33Q27 31 28 35V45Q32 50 35 45V29Z', deepRose, 'stroke-width="2"'),
    shine('M46 33V48'),
  ],
  pills: [
    box(10, 10, 44, 44, 7, '#E4DFF0'),
    ...[20, 32, 44].flatMap((y) => [
      box(16, y - 4, 14, 8, 4, rose),
      box(34, y - 4, 14, 8, 4, y > 40 ? '#CFC6DE' : sky),
    ]),
    line('M23 16V24M23 28V36M23 40V48M41 16V24M41 28V36', ink, 1.6),
  ],
  plaster: [
    group(
      'transform="rotate(-38 32 32)"',
      box(2, 21, 60, 22, 11, '#FFCFA8'),
      box(22, 21, 20, 22, 2, cream),
      ...[10, 15, 49, 54].flatMap((x) => [28, 36].map((y) => circle(x, y, 1.2, brown, bare))),
      path(heartPath(32, 32, 6), rose, bare),
    ),
  ],
  toothbrush: [
    path('M38 9L46 2L60 17L52 23Z', cream),
    line('M42 12L49 6M46 16L53 10M49 19L56 14', '#56B5F3', 1.8),
    path('M36 8L54 25Q53 30 48 28L42 25Q36 30 30 40L14 58Q4 60 5 50L24 34Q33 26 37 20L32 13Q31 8 36 8Z', mint),
    shine('M11 52L22 42'),
  ],
  sponge: [
    box(7, 18, 50, 32, 8, honey),
    path('M7 29V24Q7 16 15 16H49Q57 16 57 24V29Z', green),
    ...[[17, 38, 3], [28, 43, 2], [37, 36, 2.6], [47, 42, 3]].map(([x, y, r]) => circle(x!, y!, r!, '#E08E1E', bare)), // prettier-ignore
  ],
  balloon: [
    path('M12 12L22 19L26 6L34 17L46 8L45 21L57 23Q50 42 34 44L37 50H27L30 44Q12 38 12 12Z', deepRose),
    path('M32 50Q24 55 33 58T44 60', 'none', 'stroke-width="2"'),
    shine('M19 26Q21 33 26 36'),
  ],
  newspaper: [
    path('M14 9H57V49Q57 56 50 56H13Q6 56 6 49V20H14Z', cream),
    line('M14 20V49Q14 54 11 55', ink, 2.2),
    box(20, 15, 31, 7, 1, plum, bare),
    box(20, 27, 14, 14, 1, sky, 'stroke-width="1.8"'),
    line('M39 28H51M39 34H51M39 40H51M20 48H51', '#B79FDD', 2.4),
  ],
  carton: [
    path('M11 26L32 18L53 26V50L32 59L11 50Z', '#E2AE76'),
    path('M11 26L32 34L53 26L32 18Z', '#9A6238'),
    path('M11 26L3 36L24 44L32 34ZM53 26L61 36L40 44L32 34Z', '#F5CE9E'),
    path('M11 26L5 15L26 8L32 18ZM53 26L59 15L38 8L32 18Z', '#EDBF8A'),
    line('M32 34V59'),
  ],
  envelope: [
    box(5, 15, 54, 37, 4, cream),
    path('M7 50L26 32M57 50L38 32', 'none', 'stroke-width="2"'),
    path('M6 17L32 38L58 17', 'none'),
    path(heartPath(32, 36, 7), deepRose, 'stroke-width="2"'),
  ],
  tin: [
    path('M13 24V51Q32 62 51 51V24Z', '#D8D2E6'),
    path('M13 31Q32 40 51 31V46Q32 55 13 46Z', sky, 'stroke-width="2"'),
    ellipse(32, 24, 19, 6, '#7B6F96'),
    ellipse(36, 13, 17, 8, '#F2EEF8', 'transform="rotate(-20 36 13)"'),
    ellipse(32, 14, 5, 2.6, 'none', 'stroke-width="1.8" transform="rotate(-20 32 14)"'),
  ],
  banana: [
    path('M29 6H36L38 24Q48 42 60 46Q46 54 35 38H29Q18 54 4 46Q18 42 27 24Z', honey),
    path('M27 25Q32 21 38 25Q42 46 32 59Q23 46 27 25Z', '#FFF3B8'),
    box(28, 4, 9, 6, 2, '#7A4A3A'),
  ],
  eggshell: [
    path('M5 36L12 41L17 33L23 41L29 34L36 39Q35 58 20 58T5 36Z', '#FFEBD2'),
    path('M29 20L37 21L38 29L46 27L48 35L56 34Q64 16 52 8T29 20Z', '#FFEBD2'),
    shine('M11 47Q13 52 17 53'),
    ellipse(48, 54, 9, 4, honey),
  ],
  melon: [
    path('M4 22H60Q58 54 32 54T4 22Z', green),
    path('M10 22H54Q52 47 32 47T10 22Z', '#F3FFE0', 'stroke-width="1.6"'),
    path('M13 22H19Q20 31 26 29Q32 37 38 29Q44 31 45 22H51Q49 43 32 43T13 22Z', '#FF6B7F', bare),
    ...[22, 32, 42].map((x) => ellipse(x, x === 32 ? 38 : 35, 1.4, 2.2, ink, bare)),
  ],
  carrot: [
    path('M42 22Q38 8 45 3Q50 10 47 16Q54 10 61 15Q56 23 45 24Z', green),
    path('M32 19Q41 15 47 24T44 36Q24 52 6 58Q14 36 32 19Z', '#FF9F45'),
    line('M27 27L33 32M20 38L25 42M36 38L33 35', ink, 2),
  ],
  leaf: [
    path('M54 8Q58 38 36 49Q22 55 14 44Q8 30 24 20Q38 11 54 8Z', green),
    line('M7 57Q20 40 46 18', ink, 2.6),
    line('M24 38L22 27M24 38L36 40M34 29L33 20M34 29L45 30', ink, 2),
    circle(40, 21, 2.6, '#FFF9F0'),
  ],
}

/**
 * Exported beside the pictures and not multiplied in here: the size of a body comes from SIZE
 * alone, so the two can be changed apart from each other. It is higher than the 1.25 of the tools,
 * whose soft shapes can do with less, while these pieces have firm outlines and thin strokes.
 */
export const scale = 1.5

/** Pieces of the waste game, drawn on 64 x 64. */
export default inFolder(
  'res/texture/laji',
  Object.fromEntries(
    Object.entries(drawings).map(([name, shapes]): [string, Picture] => [
      name,
      { width: SIZE, height: SIZE, body: place(0, 0, group(pen, ...shapes), SIZE / 64) },
    ]),
  ),
)
