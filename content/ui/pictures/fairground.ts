/*
 * Draws a toy shop, a summer fair at night and a ballroom, each assembled from strings when the
 * module loads. All three use the same floor, whose seams spread towards the viewer, and strung
 * hangs pennants in the shop and lanterns at the fair. Layers run from back to front, and
 * neighbouring surfaces overlap by a few pixels so that no gap opens between wall and ground.
 */
import { clouds, confetti, curtains, glow, softly } from '../draw/scenery'
import { box, circle, dashesRound, ellipse, fade, gradient, line, path, place } from '../draw/svg'
import { icon, type IconName } from '../icons'
import { spark } from '../kit/marks'
import type { Single, Singles } from './Single'

const [WIDTH, HEIGHT] = [768, 1252]
const scene = (...body: string[]): Single => ({
  width: WIDTH,
  height: HEIGHT,
  scale: 1,
  body: body.join(''),
})
const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')
/**
 * The order matters: the pennants take only the first four, so the lilac must stay last, while a
 * stall uses all five.
 */
const CANDY = ['#FF8FBF', '#FFD75A', '#7FEBCB', '#96DAFF', '#CDB6FF']

/** Things on a string that sags across the whole picture. */
function strung(y: number, sag: number, count: number, cord: string, thing: (index: number) => string): string {
  const hung = times(count, (i) => {
    // The half step keeps the first and last thing half a gap from the edges: with seven, the
    // first is at x 55.
    const t = (i + 0.5) / count
    // This is the cord's own curve at t, so things hang exactly on it. For y 150 and sag 70 the
    // middle one is at 150 + 4 * 70 * 0.25 = 220.
    return place(t * WIDTH, y + 4 * sag * t * (1 - t), thing(i))
  })
  // The control point lies twice the sag below the ends, because such a curve reaches only half
  // way to it. The cord goes under the things.
  return line(`M0 ${y}Q${WIDTH / 2} ${y + 2 * sag} ${WIDTH} ${y}`, cord, 3) + hung
}

/** Boards or tiles that run away from the viewer. */
const floor = (top: number, far: string, near: string, seam: string) =>
  box(0, top, WIDTH, HEIGHT - top, 0, fade(far, near)) +
  times(17, (i) =>
    line(`M${384 + (i - 8) * 60} ${top}L${384 + (i - 8) * 170} ${HEIGHT}`, seam, 2.5, 'stroke-opacity=".4"'),
  ) +
  times(6, (i) => line(`M0 ${top + 14 * (i + 1) ** 1.85}H${WIDTH}`, seam, 2.5, 'stroke-opacity=".3"'))

// ---- the toy shop

const TOYS: IconName[] = ['gift', 'cat', 'crown', 'dress', 'star', 'bag']
/**
 * Toys are taken in pairs, one for each edge of a shelf, so three shelves need six names. The
 * second string of pennants starts two colours on, so that none hangs below its like.
 */
const toyShop = scene(
  box(0, 0, WIDTH, HEIGHT, 0, fade('#A98AF0', '#E9D2FF')),
  times(12, (i) => box(i * 64 + 16, 0, 32, 900, 0, '#fff', 'opacity=".16"')),
  times(
    3,
    (row) =>
      box(0, 420 + row * 170, WIDTH, 12, 0, '#FFF1F6') +
      [52, 716].map((x, side) => icon(TOYS[row * 2 + side]!, x, 384 + row * 170, 84)).join(''),
  ),
  glow(384, 560, 460, '#FFF6E6', 0.6),
  floor(900, '#F6BBD3', '#FFE0D4', '#C9789F'),
  box(0, 880, WIDTH, 26, 0, '#FFF1F6'),
  softly(10, ellipse(384, 972, 300, 26, '#8A3A78', 'opacity=".35"')),
  // None in the lilac of the wall: it would seem a hole.
  ...[120, 205].map((y, row) =>
    strung(y, 60, 11, '#FFFFFF', (i) =>
      path('M-26 0H26L0 54Z', CANDY[(i + 2 * row) % 4]!, 'stroke="#fff" stroke-width="3" stroke-linejoin="round"'),
    ),
  ),
)

// ---- the summer fair at night

const lantern = (color: string) =>
  glow(0, 36, 70, '#FFD98A', 0.55) +
  ellipse(0, 36, 27, 31, fade('#FFF3C4', color)) +
  ellipse(0, 36, 13, 31, 'none', `stroke="${color}" stroke-width="2"`) +
  box(-12, 0, 24, 8, 3, '#6B2357') +
  box(-12, 64, 24, 7, 3, '#6B2357')

/**
 * Sixteen rays of 22.5 degrees close the circle. Every second one is shrunk to 0.72, reaching
 * about 58 instead of 80.
 */
const firework = (x: number, y: number, size: number, color: string) =>
  place(
    x,
    y,
    glow(0, 0, 90, color, 0.3) +
      times(16, (i) =>
        place(
          0,
          0,
          line('M0 -26V-62', color, 3, 'stroke-linecap="round"') + circle(0, -76, 4, '#fff'),
          i % 2 ? 0.72 : 1,
          i * 22.5,
        ),
      ),
    size,
  )

/**
 * The roof's seven stripes widen from 24 at the top to 32 at the hem, so it spans 224 over walls
 * of 184. An odd number gives both outer stripes the stall's colour.
 */
const stall = (x: number, color: string) =>
  place(
    x,
    560,
    box(-92, 30, 184, 160, 0, fade('#FFE9B0', '#F7A97C')) +
      times(5, (i) => circle(-64 + i * 32, 108, 12, CANDY[i]!) + box(-66 + i * 32, 118, 4, 18, 0, '#fff')) +
      box(-100, 134, 200, 62, 4, fade(color, '#7A4A9E')) +
      times(7, (i) => path(`M${-84 + i * 24} -22h24L${-80 + i * 32} 36a16 14 0 0 1 -32 0Z`, i % 2 ? '#FFF1F6' : color)),
  )

/**
 * The ground comes after the stalls, because it covers their lowest 4 px.
 */
const summerFair = scene(
  box(0, 0, WIDTH, 760, 0, fade('#2A2370', '#C878C4')),
  confetti(WIDTH, 520, 34, ['#FFFFFF', '#FFE38A']),
  firework(150, 400, 0.9, '#FF9BC0'),
  firework(420, 380, 0.7, '#96DAFF'),
  firework(660, 440, 1, '#FFD75A'),
  clouds(WIDTH, 640, '#56408F', 3, 54),
  stall(90, '#F9669D'),
  stall(384, '#4FB4F5'),
  stall(678, '#FFB52E'),
  floor(752, '#8A5FB0', '#E5A9BE', '#53318F'),
  glow(384, 860, 420, '#FFE0A6', 0.4),
  strung(150, 70, 7, '#3A2060', (i) => lantern(['#F9669D', '#FF9A3C'][i % 2]!)),
)

// ---- the ballroom

const archedWindow = (x: number) => {
  // The half circle of radius 74 on sides that end at 380 puts the top at 306, where the middle
  // bar starts.
  const arch = 'M-74 740V380A74 74 0 0 1 74 380V740Z'
  // The outline is drawn again at the end, to cover the ends of the bars.
  return place(
    x,
    0,
    path(arch, fade('#2B2378', '#8F6FE6')) +
      // Each within a pane: on a bar it would hang before the window.
      times(6, (i) =>
        spark(
          (i % 2 ? 1 : -1) * (26 + ((i * 13 + x) % 22)),
          [376, 380, 472, 528, 634, 690][i]!,
          0.5 + (i % 3) * 0.2,
          '#FFF3C4',
        ),
      ) +
      line('M0 306V740M-74 420H74M-74 580H74', '#F3CF8E', 4) +
      line(arch, '#FFE3A6', 10),
  )
}

const chandelier =
  glow(0, 0, 190, '#FFF3C4', 0.7) +
  line('M0 -220V26', '#FFD75A', 6) +
  times(6, (i) => {
    // Six arms at 21, 63 and 105 on either side; none falls on the rod in the middle.
    const x = (i - 2.5) * 42
    // The outer arms bend deeper, as their control point sinks with the distance: 56 at 105, but
    // 19 at 21.
    return (
      line(`M0 10Q${x} ${10 + Math.abs(x) * 0.44} ${x} 0`, '#FFC13C', 5) +
      box(x - 4, -24, 8, 26, 3, '#fff') +
      ellipse(x, -33, 5, 9, '#FFF0A8') +
      // On a thread from the arm above it.
      line(`M${x * 0.8} ${14 + Math.abs(x) * 0.16}V46`, '#FFE9A6', 2) +
      path(`M${x * 0.8} 38l7 14l-7 14l-7 -14Z`, '#EFFAFF')
    )
  })

/**
 * Pillars stand midway between the windows, 110 from each centre. The skirting follows them to
 * hide their feet, and the curtains come after the chandelier, to hang in front.
 */
const ballroom = scene(
  box(0, 0, WIDTH, 810, 0, fade('#5A3AA6', '#C48AD8')),
  ...[164, 384, 604].map(archedWindow),
  ...[54, 274, 494, 714].map((x) => box(x - 16, 0, 32, 800, 0, fade('#8E6FD8', '#F3DDF8'))),
  box(0, 770, WIDTH, 36, 0, fade('#FFE9F3', '#D9A6DC')),
  floor(804, '#9A62C4', '#F2A6CE', '#FFF1F6'),
  softly(14, ellipse(384, 962, 250, 62, '#FFF6E6', 'opacity=".8"')),
  ellipse(384, 962, 236, 56, 'none', 'stroke="#FFD75A" stroke-width="5"'),
  ellipse(
    384,
    962,
    212,
    47,
    'none',
    `stroke="#fff" stroke-width="6" ${dashesRound(212, 47, 0, 20)} stroke-linecap="round"`,
  ),
  // It begins softly, among the flames.
  path('M350 190H418L620 960H148Z', gradient([[0, '#FFFFFF', 0], [0.3, '#FFFBEE', 0.14], [1, '#FFF3C4', 0.14]])), // prettier-ignore
  // So low that a list of cards hides its flames, or none of it.
  place(384, 210, chandelier),
  curtains(WIDTH, 900, '#F0528E', '#A3246A'),
  times(6, (i) => ellipse(i * 154, 20, 96, 84, fade('#C22A69', '#F0528E'), 'stroke="#FFD75A" stroke-width="6"')),
)

/** Where the blind boxes are sold, the goldfish swim and the fairies dance. */
export default {
  'res/ui/bg/manghe_bg.jpg': toyShop,
  'res/ui/bg/dream_bg2.jpg': summerFair,
  'res/ui/bg/dance_bg.jpg': ballroom,
} satisfies Singles
