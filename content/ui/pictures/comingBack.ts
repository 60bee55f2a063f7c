/*
 * Paints the backdrops of the daily screens as layers of SVG text, from a sunny meadow to a starry
 * stage. Small builders return strings that scene joins on top of a sky, and drawSingle later
 * turns the whole into a JPEG. What is listed later lies in front, so moving an entry changes what
 * hides what. Nothing is random: scattered things get their places from their index, so the
 * builders here give the same text on each run.
 */
import { honey, lilac, mint, rose } from '../draw/colors'
import { around, clouds, confetti, curtains, glow, morning, softly, sunburst } from '../draw/scenery'
import { box, circle, dashesRound, ellipse, fade, group, heartPath, line, path, place, starPath } from '../draw/svg'
import { icon, type IconName } from '../icons'
import { blossom, spark } from '../kit/marks'
import type { Single, Singles } from './Single'

const [WIDTH, HEIGHT] = [768, 1252]
/**
 * The sky is painted first and fills the whole canvas, so the body may leave any part open.
 * Quality 88 replaces the 84 that drawSingle would use for a JPEG, and scale 1.5 makes the file
 * 1152 by 1878 pixels.
 */
const scene = (sky: string, ...body: string[]): Single => ({
  width: WIDTH,
  height: HEIGHT,
  scale: 1.5,
  quality: 88,
  body: [box(0, 0, WIDTH, HEIGHT, 0, sky), ...body].join(''),
})
/**
 * Joins the pieces into one string, so that a whole row of things can be passed on or grouped like
 * a single shape. The index starts at 0.
 */
const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')
/**
 * T mirrors the curve's control point, so a crest on the left half is followed by an equal dip on
 * the right. The curve reaches half of the rise: 850 with a rise of 90 goes up to 805 and down to
 * 895. A negative rise swaps the two, which sets a near hill against a far one.
 */
const hill = (y: number, rise: number, fill: string) =>
  path(`M0 ${y}Q190 ${y - rise} 384 ${y}T768 ${y}V${HEIGHT}H0Z`, fill)

/**
 * Its origin is inside the flower, not at the root: petals go up to -40 and the leaves meet at 96.
 * Size scales about that point, so a bigger tulip grows both ways.
 */
const tulip = (x: number, y: number, color: string, size: number) =>
  place(
    x,
    y,
    path('M0 96Q-44 76 -40 34Q-8 52 0 96Q10 60 38 46Q40 84 0 96Z', mint[3]) +
      path(
        'M-25 -34L-11 -19L0 -40L11 -19L25 -34Q31 8 0 10Q-31 8 -25 -34Z',
        color,
        'stroke="#fff" stroke-width="3" stroke-linejoin="round"',
      ) +
      // Over the flower's white edge, which would part them.
      line('M0 9Q-5 52 0 94', mint[4], 6),
    size,
  )
const TULIPS = [rose[3], honey[2], lilac[3], rose[2]]
/**
 * Colours repeat after four and sizes after three, so a pair of both would return only at the
 * twelfth tulip, and there are eleven. The remainder of 46 scatters the heights: the first four
 * stand 0, 29, 12 and 41 below y. The x runs from 20 to 750, near both edges.
 */
const flowerBed = (y: number) =>
  times(11, (i) => tulip(20 + i * 73, y + ((i * 29) % 46), TULIPS[i % 4]!, 0.85 + (i % 3) * 0.12))
/**
 * The rail comes first so that the pickets stand before it; it shows only in the 20 px gaps
 * between pickets that are 34 wide and 54 apart. The first starts at -4 and the last ends at 786,
 * so both edges of the picture are covered.
 */
const fence = (y: number) =>
  box(0, y + 46, WIDTH, 14, 0, '#F3E7FC') +
  times(15, (i) => path(`M${i * 54 - 4} ${y + 130}V${y + 18}l17 -20l17 20V${y + 130}Z`, '#FFFFFF'))

/**
 * The cord is in the picture's own coordinates and starts at its top edge, while the body is
 * placed and scaled at x, y; a smaller lantern therefore keeps a cord of full length and
 * thickness. Cord and tassel are drawn before the body and caps, which hide their ends. The two
 * inner ellipses share the body's height, so they read as ribs of a round shape.
 */
const lantern = (x: number, y: number, size: number) =>
  line(`M${x} 0V${y}`, honey[2], 3) +
  glow(x, y, 110 * size, '#FFE9A6', 0.6) +
  place(
    x,
    y,
    line('M0 44V92', honey[2], 9, 'stroke-linecap="round"') +
      ellipse(0, 0, 52, 43, fade('#FF9C8A', '#F0456E')) +
      [14, 34].map((rx) => ellipse(0, 0, rx, 43, 'none', 'stroke="#FFE0A6" stroke-width="2.5"')).join('') +
      [-50, 38].map((top) => box(-21, top, 42, 12, 4, honey[2])).join(''),
    size,
  )
/** Rows of fans, as on lucky paper. */
const waves = (y: number) =>
  times(6, (row) =>
    times(9, (i) =>
      [52, 39, 26, 13]
        .map((r, ring) => circle(i * 104 - (row % 2) * 52, y + row * 50, r, ring % 2 ? '#F7799F' : '#E2497F'))
        .join(''),
    ),
  )

/**
 * Twelve stripes of 64 fill the 768 exactly. Each ends in a half circle of radius 32, so the cloth
 * hangs to y + 32. The shop also draws it a second time, 8 px lower, with each fill replaced by
 * one dark colour, as the shadow under the real one; that relies on the colours being written as
 * fill attributes.
 */
const awning = (y: number) =>
  times(12, (i) => path(`M${i * 64} 0h64V${y}a32 32 0 0 1 -64 0Z`, i % 2 ? '#FFF8F0' : rose[3]))
/**
 * The board is drawn after the things, so whatever reaches below y is behind it. Seven things take
 * x 60 to 708; an eighth would be centred at 816, outside the picture.
 */
const shelf = (y: number, things: IconName[]) =>
  things.map((name, i) => icon(name, 60 + i * 108, y - 34, 72)).join('') + box(0, y, WIDTH, 14, 0, '#E7A877')

/**
 * A list rather than one string, to be spread into a scene; the curtains come last and so hang
 * before the stars. Multiples of 0.618, taken modulo 1, spread the stars evenly across the width,
 * and the squared term keeps their heights from falling into slanting rows. Star 1 lands at about
 * x 475, y 351. All stars stay above y 900.
 */
const starryNight = [
  glow(384, 560, 470, '#C69BFF', 0.5),
  times(70, (i) =>
    circle(((i * 0.618) % 1) * WIDTH, ((i * 0.377 + i * i * 0.013) % 1) * 900, 1 + (i % 3) * 0.7, '#FFF6D8'),
  ),
  times(9, (i) => spark(40 + ((i * 0.618 + 0.2) % 1) * 690, 150 + i * 84, 0.8 + (i % 3) * 0.4, '#FFE38A')),
  curtains(WIDTH, HEIGHT, '#7A49C4', '#3D2184'),
]

/** Places of the things that bring the player back each day. */
export default {
  'res/ui/pnl_quest/bg.jpg': scene(
    fade('#8ED0FF', '#FFF1F6'),
    glow(640, 330, 190, '#FFF6C9'),
    circle(640, 330, 54, '#FFEFA6'),
    softly(3, clouds(WIDTH, 800, '#FFFFFF', 3, 70) + clouds(WIDTH, 872, '#EADFFB', 5, 58)),
    hill(850, 90, fade('#B9F0CF', '#7FDDB2')),
    fence(930),
    hill(1040, -50, fade('#7FDDB2', '#3FBF98')),
    flowerBed(1010),
    confetti(WIDTH, 860, 26, ['#FFFFFF', '#FFD0E2'], around(640, 330, -1, 90)),
  ),
  'res/ui/pnl_sign/bg.jpg': scene(
    morning,
    glow(384, 800, 380, '#FFF3BF'),
    ['#FFA3C6', '#FFD75A', '#7FEBCB', '#96DAFF', '#CDB6FF']
      .map((color, i) => circle(384, 960, 430 - i * 24, 'none', `stroke="${color}" stroke-width="25" opacity=".55"`))
      .join(''),
    clouds(WIDTH, 940, '#F6E6FF', 5, 70),
    clouds(WIDTH, 1020, '#FFFFFF', 2, 84),
    hill(1150, 50, fade('#B9F0CF', '#5FCFA6')),
    flowerBed(1126),
    confetti(WIDTH, 880, 24, ['#FFFFFF', '#FFD75A']),
  ),
  'res/ui/pnl_cat/bg.jpg': scene(
    fade('#9C2A6B', '#FF8E8E'),
    sunburst(384, 590, 900, 0.2),
    glow(384, 590, 400, '#FFE38A', 0.9),
    circle(384, 580, 236, fade('#FFF3BF', '#FFC36B'), 'stroke="#FFF9E0" stroke-width="8"'),
    circle(
      384,
      580,
      258,
      'none',
      `stroke="#FFE38A" stroke-width="8" ${dashesRound(258, 258, 0, 24)} stroke-linecap="round"`,
    ),
    // Its cord hangs right of the button that leads back.
    lantern(186, 330, 0.8),
    lantern(614, 300, 0.95),
    lantern(24, 200, 0.7),
    lantern(748, 440, 0.6),
    box(0, 800, WIDTH, 452, 0, fade('#D8447C', '#A02462')),
    box(0, 792, WIDTH, 14, 0, honey[2]),
    group('opacity=".55"', waves(1000)),
  ),
  'res/ui/pnl_shop/bg.jpg': scene(
    fade('#FFE3C9', '#FFD0E2'),
    times(16, (i) => box(i * 48, 0, 24, 520, 0, '#FFFFFF', 'opacity=".3"')),
    group('opacity=".5"', shelf(350, ['bag', 'shoes', 'lipstick', 'crown', 'necklace', 'polish', 'gift'])),
    group('transform="translate(0 8)" opacity=".18"', awning(196).replaceAll(/fill="[^"]+"/g, 'fill="#6B2357"')),
    awning(196),
    box(0, 490, WIDTH, 762, 0, fade('#CDB6FF', '#8F6AE0')),
    times(8, (i) => box(12 + i * 96, 530, 72, 700, 14, '#FFFFFF', 'opacity=".13"')),
    box(0, 470, WIDTH, 30, 0, fade('#FFE0B8', '#E7A877')),
    box(0, 500, WIDTH, 7, 0, '#53318F', 'opacity=".3"'),
  ),
  'res/ui/pnl_suit/desk.jpg': scene(
    fade('#F3C9A8', '#D99A8C'),
    times(9, (i) => box(0, i * 150, WIDTH, 3, 0, '#B9766F', 'opacity=".5"')),
    times(14, (i) =>
      place(
        i % 2 ? 724 : 44,
        60 + i * 88,
        i % 3 ? blossom(0, 0, 1.8, '#FFF1F6') : path(heartPath(0, 0, 16), rose[2]),
        1,
        i * 40,
      ),
    ),
  ),
  'res/ui/pnl_suit/boutique.jpg': scene(
    fade('#9C7BEA', '#F7B8DC'),
    box(164, 130, 440, 900, 220, fade('#FFF0A8', '#FFB52E')),
    box(178, 144, 412, 880, 206, fade('#B9DFFF', '#E9D2FF')),
    line('M210 420L400 190M210 500L470 190', '#FFFFFF', 26, 'opacity=".25"'),
    times(13, (i) => place(384, 350, glow(0, -213, 26, '#FFFFFF', 1) + circle(0, -213, 9, '#FFFFFF'), 1, i * 15 - 90)),
    box(0, 850, WIDTH, 402, 0, fade('#E9A2D2', '#A678E0')),
    ellipse(384, 916, 214, 46, rose[4]),
    ellipse(384, 896, 214, 46, fade('#FFFFFF', '#FFD6E6'), `stroke="${honey[2]}" stroke-width="5"`),
    softly(9, ellipse(384, 908, 168, 24, '#9A4FA0', 'opacity=".32"')),
    curtains(WIDTH, HEIGHT, rose[2], rose[4]),
  ),
  'res/ui/pnl_role_test/bg.jpg': scene(
    fade('#221A62', '#8250C4'),
    ...starryNight,
    box(0, 972, WIDTH, 280, 0, fade('#7B3FB0', '#3B1C70')),
    box(0, 964, WIDTH, 10, 0, honey[2]),
    times(10, (i) => path(starPath(30 + i * 80, 1130 + (i % 2) * 50, 12), '#D6C2FF', 'opacity=".5"')),
  ),
} satisfies Singles
