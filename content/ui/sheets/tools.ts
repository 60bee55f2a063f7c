import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { group, place, radial } from '../draw/svg'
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
} from '../icons/pen'

const SIZE = 200
const pen = `stroke="${ink}" stroke-width="2" stroke-linejoin="round" stroke-linecap="round"`

/** Something held like a pencil: drawn upright with its tip at (32, 4), it lies with the tip at (30, 30). */
const held = (...shapes: string[]): Picture => ({
  width: SIZE,
  height: SIZE,
  body: place(30, 30, place(-32 * 2.6, -4 * 2.6, group(pen, ...shapes), 2.6), 1, -45),
})
/** Something that lies in the hand, drawn on 64 x 64. */
const lying = (...shapes: string[]): Picture => ({
  width: SIZE,
  height: SIZE,
  body: place(8, 8, group(pen, ...shapes), 2.875),
})

const makeup: Pictures = {
  brow_pencil: held(
    path('M32 4L39 19V58Q32 62 25 58V19Z', lilac),
    path('M32 4L39 19Q35.5 16 32 19Q28.5 16 25 19Z', '#F7D9B8'),
    path('M32 4L34.8 10H29.200Z', '#7A4A3A', bare),
    box(25, 48, 14, 7, 1.5, honey),
    shine('M29 24V43', 2),
  ),
  mascara: held(
    line('M32 4V26', '#43233A', 4),
    line('M27.5 6H36.5M26.5 10H37.5M26 14H38M26.5 18H37.5M28 22H36', '#43233A', 2),
    box(26, 27, 12, 6, 1.5, honey),
    box(25, 33, 14, 29, 5, deepRose),
    shine('M29 38V54', 2),
  ),
  shadow_brush: held(
    path('M32 4C25 9 24 17 27 24H37C40 17 39 9 32 4Z', lilac),
    box(27, 24, 10, 9, 1.5, honey),
    path('M28 33H36L34 61Q32 63 30 61Z', plum),
    shine('M30.5 37L31.5 54', 1.8),
  ),
  blush_brush: held(
    path('M32 4C19 8 17 19 24 29H40C47 19 45 8 32 4Z', rose),
    path('M32 4C24 6.5 20.5 11 20 16C28 19.5 36 19.5 44 16C43.5 11 40 6.5 32 4Z', deepRose, bare),
    box(25, 28, 14, 8, 2, honey),
    path('M27 36H37L35 61Q32 63 29 61Z', lilac),
    shine('M30 40L31 54', 2),
  ),
  lipstick: held(
    path('M26 27V12Q26 9 29 7L35 4Q38 3 38 7V27Z', deepRose),
    box(24, 26, 16, 8, 1.5, honey),
    box(23, 34, 18, 27, 4, plum),
    shine('M29 12V23', 2),
    shine('M27 39V54', 2),
  ),
}

/** Three of each: daisy, honey and rose. */
const SCENTS = [
  { pale: cream, main: mint, deep: '#14A184', flower: '#FFD75A' },
  { pale: '#FFF4C8', main: honey, deep: '#EE8A17', flower: '#FFB52E' },
  { pale: '#FFE3EE', main: rose, deep: '#DB3B7C', flower: '#F9669D' },
]
type Scent = (typeof SCENTS)[number]

const blossom = (x: number, y: number, { flower }: Scent, size = 1) =>
  place(
    x,
    y,
    [0, 72, 144, 216, 288]
      .map((turn) => place(0, 0, ellipse(0, -3.6, 2.6, 3.4, '#FFFFFF', 'stroke-width="0.8"'), 1, turn))
      .join('') + circle(0, 0, 2.4, flower, 'stroke-width="0.8"'),
    size,
  )

const products: Record<string, (scent: Scent) => string[]> = {
  soap: (scent) => [
    box(9, 22, 46, 28, 13, scent.main),
    path('M15 31Q20 24 32 24Q44 24 49 31', 'none', 'stroke="#FFFFFF" stroke-width="3" opacity=".7"'),
    blossom(32, 37, scent, 1.5),
    circle(13, 17, 5, '#FFFFFFB0'),
    circle(24, 11, 3.5, '#FFFFFFB0'),
    circle(49, 15, 6, '#FFFFFFB0'),
  ],
  shower: (scent) => [
    path('M40 27L55 55Q51 60 46 57L31 33Z', scent.main),
    ellipse(26, 22, 20, 12, scent.pale, 'transform="rotate(-32 26 22)"'),
    ellipse(23, 19, 14, 7.5, scent.main, 'transform="rotate(-32 23 19)"'),
    line('M10 31V40M17 36V47M25 38V46', '#56B5F3', 3),
    shine('M44 38L49 48', 2.4),
  ],
  towel: (scent) => [
    path('M17 10Q32 6 50 11Q54 30 57 48Q46 56 36 53Z', scent.main),
    path('M13 12Q28 7 45 12Q45 32 49 52Q40 58 29 55Q18 53 8 56Q13 34 13 12Z', scent.pale),
    line('M11.5 44Q20 41 29 43Q39 46 46.5 42', scent.flower, 4, 'stroke-linecap="butt"'),
    line('M11 50Q20 47 29 49Q39 52 47 48', scent.deep, 1.6, 'stroke-dasharray="0.1 3.2"'),
    blossom(29, 26, scent, 1.5),
  ],
  nose_strip: (scent) => [
    path('M8 26Q18 18 26 22Q32 14 38 22Q46 18 56 26Q58 36 50 42Q40 38 32 44Q24 38 14 42Q6 36 8 26Z', scent.pale),
    path('M16 29Q22 25 28 28M36 28Q42 25 48 29', 'none', `stroke="${scent.deep}"`),
    blossom(32, 32, scent),
  ],
  face_mask: (scent) => [
    path('M11 27L11 8L26 15ZM53 27L53 8L38 15Z', scent.main),
    path('M32 12C16 12 8 22 8 34C8 48 20 56 32 56C44 56 56 48 56 34C56 22 48 12 32 12Z', scent.pale),
    ellipse(22, 32, 5.5, 4, scent.main, 'stroke-width="1.4"'),
    ellipse(42, 32, 5.5, 4, scent.main, 'stroke-width="1.4"'),
    line('M13 41L20 42M15 46L21 45M51 41L44 42M49 46L43 45', scent.deep, 1.4),
    line('M27 44Q29.5 48 32 44Q34.5 48 37 44', ink, 1.6),
    ellipse(32, 41, 2.4, 1.7, deepRose, bare),
    blossom(32, 21, scent, 0.9),
  ],
  tweezers: (scent) => [
    path('M13 6Q38 20 56 50L50 54Q34 26 11 9Z', scent.main),
    path('M6 13Q20 38 50 56L54 50Q26 34 9 11Z', scent.main),
    shine('M27 19Q34 25 39 31', 1.4),
    blossom(51, 51, scent, 1.6),
  ],
  cream: (scent) => [
    box(11, 30, 42, 25, 8, scent.main),
    box(9, 23, 46, 10, 4, cream),
    path('M18 23Q18 12 30 13Q28 6 36 7Q46 9 46 23Z', scent.pale),
    blossom(32, 43, scent, 1.3),
    shine('M16 38V47', 2.4),
  ],
}

/** A soft dot of the brush, as wide as its name says in pixels of the paint mask. */
const stamp = (width: number): Picture => ({
  width,
  height: width,
  body: circle(
    width / 2,
    width / 2,
    width / 2,
    radial([
      [0, '#FFFFFF', 1],
      [0.55, '#FFFFFF', 0.85],
      [1, '#FFFFFF', 0],
    ]),
    bare,
  ),
})

/** What is held while she is made up or cared for, and the dots that it leaves in the paint mask. */
export default inFolder('res/ui/brush', {
  ...makeup,
  ...Object.fromEntries(
    Object.entries(products).flatMap(([name, draw]) =>
      SCENTS.map((scent, i): [string, Picture] => [`${name}_${i}`, lying(...draw(scent))]),
    ),
  ),
  ...Object.fromEntries([20, 24, 30, 44, 72].map((width): [string, Picture] => [`stamp_${width}`, stamp(width)])),
})
