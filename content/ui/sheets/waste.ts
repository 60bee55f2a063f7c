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

const SIZE = 120
const pen = `stroke="${ink}" stroke-width="2.6" stroke-linejoin="round" stroke-linecap="round"`
const brown = '#C98A5E'
const green = '#6CC06A'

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
  leaf: [
    path('M54 8Q58 38 36 49Q22 55 14 44Q8 30 24 20Q38 11 54 8Z', green),
    line('M7 57Q20 40 46 18', ink, 2.6),
    line('M24 38L22 27M24 38L36 40M34 29L33 20M34 29L45 30', ink, 2),
    circle(40, 21, 2.6, '#FFF9F0'),
  ],
}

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
