/*
 * Draws what is held over the face, and the dots of the paint mask, as named SVG pictures. Makeup
 * tools are finished pictures built by held, while care products are functions of a scent that
 * give a list of shapes, which the export draws once for each entry of SCENTS and hands to lying.
 * Both ways end in hovering, which puts a soft shadow beneath the drawing on a square canvas. The
 * place of a scent in SCENTS becomes the number in the name, soap_0 to soap_2, so reordering that
 * table swaps pictures under the same names. The dots skip all this and are as large as their own
 * width.
 */
import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { blur, define, gradient, group, place, radial } from '../draw/svg'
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

/**
 * Side of the square canvas, which the numbers in lying are fitted to: 64 drawing units times
 * 2.875 make 184, and the shift of 8 leaves a margin of 8 on each side. The shadow needs that
 * margin, so a change here calls for new numbers there and in held.
 */
const SIZE = 200
const pen = `stroke="#7A3A6A" stroke-opacity=".55" stroke-width="0.7" stroke-linejoin="round" stroke-linecap="round"`

/** Gives a flat shape a body: light along its upper left edge, shade along the opposite one. */
const swelling = define(
  'swelling',
  (
    id,
  ) => `<filter id="${id}" filterUnits="userSpaceOnUse" x="-4" y="-4" width="72" height="72" color-interpolation-filters="sRGB">
<feGaussianBlur in="SourceAlpha" stdDeviation="1.5" result="soft"/>
<feOffset in="soft" dx="-1.6" dy="-1.6" result="up"/><feOffset in="soft" dx="1.2" dy="1.2" result="down"/>
<feFlood flood-color="#7A2A78" flood-opacity=".42"/><feComposite in2="up" operator="out" result="shade"/>
<feFlood flood-color="#fff" flood-opacity=".55"/><feComposite in2="down" operator="out" result="light"/>
<feMerge><feMergeNode in="light"/><feMergeNode in="shade"/></feMerge><feComposite in2="SourceGraphic" operator="atop"/></filter>`,
)
/**
 * Each shape gets a filter group of its own, so light and shade follow its own outline and not
 * that of the whole drawing. Shapes joined into one string before the call swell as one body.
 */
const solid = (...shapes: string[]) => shapes.map((shape) => group(`filter="${swelling}"`, shape)).join('')

/** It hovers over her face, and throws a shadow on it. */
function hovering(thing: string): Picture {
  // Turns the drawing into a silhouette of one colour and keeps its alpha, so half clear parts
  // such as bubbles throw a fainter shadow than solid ones.
  const dark = define(
    'toolShadow',
    (id) =>
      `<filter id="${id}"><feFlood flood-color="#5A2350"/><feComposite in2="SourceAlpha" operator="in"/></filter>`,
  )
  // The inner group recolours first, then the outer one blurs and fades the result. The body
  // therefore holds the drawing twice, with the shadow written first so that it lies beneath.
  const shadow = group(`filter="${blur(3)}" opacity=".3"`, group(`filter="${dark}"`, thing))
  return { width: SIZE, height: SIZE, body: place(3, 7, shadow) + thing }
}

/** Something held like a pencil: drawn upright with its tip at (32, 4), it lies with the tip at (30, 30). */
const held = (...shapes: string[]) =>
  hovering(place(30, 30, place(-32 * 3.3, -4 * 3.3, group(pen, ...shapes), 3.3), 1, -45))
/** Something that lies in the hand, drawn on 64 x 64. */
const lying = (...shapes: string[]) => hovering(place(8, 8, group(pen, ...shapes), 2.875))

/** Polished metal, seen along its length. */
const metal = (light: string, middle: string, dark: string) =>
  gradient([[0, middle], [0.28, light], [0.6, dark], [0.85, middle], [1, dark]], 'right') // prettier-ignore
const gold = metal('#FFFBE0', '#FFD35E', '#D98A1F')
const steel = metal('#FFFFFF', '#D5DCF2', '#8790BE')

/**
 * These keys are used as picture names unchanged. Shapes are listed from back to front, so a gold
 * band comes after the parts whose joint it hides: in shadow_brush it spans y 20.5 to 31.5, over
 * the end of the hair at 21 and the start of the handle at 31. A handle that ends at y 63 is 59
 * units from the tip, 194.7 long after scaling by 3.3, and so ends near (168, 168) once it is
 * turned.
 */
const makeup: Pictures = {
  brow_pencil: held(
    solid(path('M32 4L36.5 17V60Q32 63 27.5 60V17Z', lilac)),
    path('M32 4L36.5 17Q34.2 15 32 17.500Q29.8 15 27.5 17Z', metal('#FFF3E0', '#F7D9B8', '#D9A77E')),
    path('M32 4L33.9 9.500H30.100Z', '#6A3A2E', bare),
    box(27.2, 50, 9.6, 6, 1, gold),
    shine('M30 21V46', 1.2),
  ),
  mascara: held(
    line('M32 4V28', '#43233A', 2.4),
    line('M30 5H34M29 7.500H35M28.4 10H35.600M28 12.500H36M28.4 15H35.600M29 17.500H35M30 20H34', '#43233A', 1.2),
    box(27.5, 27, 9, 7, 1, gold),
    solid(path('M27 33H37Q39 48 36 60Q32 64 28 60Q25 48 27 33Z', deepRose)),
    shine('M29.5 37Q28.8 46 30 55', 1.3),
  ),
  shadow_brush: held(
    solid(path('M32 4C26 7 25.5 15 28.5 21H35.500C38.5 15 38 7 32 4Z', lilac)),
    line('M30 20Q29 13 30.5 8M32 20V7M34 20Q35 13 33.5 8', '#8F68DC', 0.4),
    solid(path('M28.2 31H35.800Q36.5 44 33.5 61Q32 63 30.5 61Q27.5 44 28.2 31Z', plum)),
    box(28.2, 20.5, 7.6, 11, 1, gold),
    shine('M30.5 35L31.2 52', 1),
  ),
  blush_brush: held(
    solid(path('M32 4C18 6 17 18 26 29H38C47 18 46 6 32 4Z', gradient([[0, '#F0528E'], [0.5, '#FFB9D3'], [1, '#FFF1F5']]))), // prettier-ignore
    line('M28 28Q22 18 24 10M30.5 28Q28 16 29 7M33.5 28Q36 16 35 7M36 28Q42 18 40 10', '#E56A9C', 0.4),
    solid(path('M27 36H37Q38 48 34.5 61Q32 64 29.5 61Q26 48 27 36Z', lilac)),
    path('M25.5 28H38.500L37 37H27Z', gold),
    shine('M29.8 40L30.6 54', 1.3),
  ),
  lipstick: held(
    solid(path('M27 27V13Q27 9 30 6.500L34 4Q37 3 37 7V27Z', deepRose)),
    path('M27.6 12Q29 6 35 4.500Q37 8 27.6 12Z', '#FFA3C4', bare),
    box(25.5, 23, 13, 13, 1, gold),
    solid(box(24, 35, 16, 25, 3, plum)),
    box(23.8, 38, 16.4, 2, 0.5, gold),
    shine('M29.3 15V21M27.5 43V55', 1.3),
  ),
}

/** Three of each: daisy, honey and rose. */
const SCENTS = [
  { pale: cream, main: mint, deep: '#14A184', flower: '#FFD75A' },
  { pale: '#FFF4C8', main: honey, deep: '#EE8A17', flower: '#FFB52E' },
  { pale: '#FFE3EE', main: rose, deep: '#DB3B7C', flower: '#F9669D' },
]
type Scent = (typeof SCENTS)[number]

/**
 * One petal is drawn above the centre and repeated in turns of 72 degrees, then the middle covers
 * the inner ends. A petal reaches 3.6 + 3.4 = 7 units out, so size 1.4 gives a flower of radius
 * 9.8. The petals stay white for each scent.
 */
const blossom = (x: number, y: number, { flower }: Scent, size = 1) =>
  place(
    x,
    y,
    [0, 72, 144, 216, 288]
      .map((turn) => place(0, 0, ellipse(0, -3.6, 2.6, 3.4, '#FFFFFF', 'stroke-width="0.4"'), 1, turn))
      .join('') + circle(0, 0, 2.4, flower, 'stroke-width="0.4"'),
    size,
  )

const bubble = (x: number, y: number, r: number) =>
  circle(x, y, r, radial([[0.5, '#FFFFFF', 0.35], [0.85, '#D9EEFF', 0.8], [1, '#F3C8FF', 0.95]])) + // prettier-ignore
  circle(x - r * 0.35, y - r * 0.4, r * 0.22, '#FFFFFF', bare)
/**
 * The balls are joined before solid sees them, so that overlapping ones melt into a single cloud.
 * Passed one by one, each would show its own shaded rim.
 */
const foam = (...balls: [x: number, y: number, r: number][]) =>
  solid(balls.map(([x, y, r]) => circle(x, y, r, '#FFFFFF', bare)).join(''))
/** The holes of a shower's head, in rings. */
const holes = (color: string) =>
  [1, 6, 11]
    .flatMap((count, ring) =>
      Array.from({ length: count }, (_, i) => {
        // Ring 0 has a radius of zero, so its single hole sits in the middle. The outermost ring
        // reaches 11.2 across but only 5.8 down, because the head is seen at a slant, and so stays
        // within the pale face of 14.5 by 7.8 round the same centre.
        const angle = (i / count) * 2 * Math.PI
        return ellipse(Math.cos(angle) * ring * 5.6, 2.6 + Math.sin(angle) * ring * 2.9, 1, 0.7, color, bare)
      }),
    )
    .join('')

const products: Record<string, (scent: Scent) => string[]> = {
  // Foam stands at both ends of the list, so some lies behind the bar and some in front. The
  // darker outline under the main one reaches about ten units lower and shows as the thickness of
  // the bar. The blossom is flattened first and turned afterwards, by the same 19 degrees as the
  // pale oval, so that it lies on the tilted face.
  soap: (scent) => [
    foam([12, 24, 7], [21, 17, 8], [31, 16, 6], [50, 46, 7], [42, 52, 5]),
    solid(path('M6 33Q5 25 14 22L38 14Q48 11 54 19L58 27Q61 40 52 44L26 54Q16 57 10 48Q6 42 6 33Z', scent.deep)),
    solid(path('M7 33Q4 25 14 22L38 14Q48 11 53 18L56 23Q60 31 51 35L26 44Q16 47 11 40Z', scent.main)),
    ellipse(32, 29, 15, 8, scent.pale, 'opacity=".6" transform="rotate(-19 32 29)"'),
    place(32, 29, group('transform="scale(1 .68)"', blossom(0, 0, scent, 1.4)), 1, -19),
    shine('M11 28Q12 25.5 16 24.500L24 21.8', 1.6),
    foam([9, 46, 5], [15, 51, 5.5], [22, 54, 3.5]),
    bubble(46, 8, 5) + bubble(56, 13, 3) + bubble(7, 11, 3.6),
  ],
  // The water comes first, to run out from behind the head. The head's shell is drawn round (32,
  // 31) and shifted back by 32, because the swelling filter covers user space from -4 to 68 only
  // and would cut off a shell drawn round the origin.
  shower: (scent) => [
    line('M12 27L5 47M16 29L9.5 53M21 28L15 52M26 26L21 46', '#8FD6FF', 1.5, 'stroke-dasharray="6 2.5" opacity=".9"'),
    solid(path('M27 8Q41 8 46 26L52 47L45 49L38 28Q35 20 27 19Z', steel)),
    place(
      47.5,
      43,
      solid(box(-5.5, -13, 11, 28, 5, scent.main)) + box(-5, 12, 10, 4, 1, gold) + shine('M-2.5 -8V7', 1.4),
      1,
      -17,
    ),
    place(
      22,
      17,
      group('transform="translate(-32 -32)"', solid(ellipse(32, 31, 19, 12.5, scent.main))) +
        ellipse(0, 2.2, 17.5, 10, steel) +
        ellipse(0, 2.6, 14.5, 7.8, scent.pale) +
        holes(scent.deep),
      1,
      -14,
    ),
  ],
  // Butt ends keep the broad band flush with the cloth, where the pen's round ends would bulge
  // past it. The seam beneath needs those round ends: they turn dashes of 0.1 into dots.
  towel: (scent) => [
    solid(path('M17 10Q32 6 50 11Q54 30 57 48Q46 56 36 53Z', scent.main)),
    solid(path('M13 12Q28 7 45 12Q45 32 49 52Q40 58 29 55Q18 53 8 56Q13 34 13 12Z', scent.pale)),
    line('M11.5 44Q20 41 29 43Q39 46 46.5 42', scent.flower, 4, 'stroke-linecap="butt"'),
    line('M11 50Q20 47 29 49Q39 52 47 48', scent.deep, 1.6, 'stroke-dasharray="0.1 3.2"'),
    blossom(29, 26, scent, 1.5),
  ],
  // Strip and mask look as they will on her face, whatever they smell of.
  nose_strip: (scent) => [
    solid(path('M8 26Q18 18 26 22Q32 14 38 22Q46 18 56 26Q58 36 50 42Q40 38 32 44Q24 38 14 42Q6 36 8 26Z', '#FFF3F8')),
    path('M16 29Q22 25 28 28M36 28Q42 25 48 29', 'none', `stroke="${scent.deep}"`),
    blossom(32, 32, scent),
  ],
  face_mask: (scent) => [
    solid(path('M11 27L11 8L26 15ZM53 27L53 8L38 15Z', '#FFB3CD')),
    solid(path('M32 12C16 12 8 22 8 34C8 48 20 56 32 56C44 56 56 48 56 34C56 22 48 12 32 12Z', '#FFF0F6')),
    ellipse(22, 32, 5.5, 4, scent.main),
    ellipse(42, 32, 5.5, 4, scent.main),
    ellipse(17, 43, 4.6, 3, '#FF9DBD', `${bare} opacity=".6"`),
    ellipse(47, 43, 4.6, 3, '#FF9DBD', `${bare} opacity=".6"`),
    line('M12 42L20 43M14 47L21 46M52 42L44 43M50 47L43 46', '#C98AA6', 1.2),
    line('M27 44Q29.5 48 32 44Q34.5 48 37 44', ink, 1),
    ellipse(32, 41, 2.4, 1.7, deepRose, bare),
    blossom(32, 21, scent, 0.9),
  ],
  // Drawn upright round x 32 with the tips at y 0, then shifted so that the turn of -45 degrees
  // pivots on the tips. They stay near (9, 9), and the joined end at y 66 swings to about (56,
  // 56), still within the 64 units. The blossom comes last and covers the joint.
  tweezers: (scent) => [
    place(
      9,
      9,
      group(
        'transform="translate(-32 0)"',
        path('M30.5 0Q24 14 25 30Q26 48 29.5 66H32Q30 44 29.5 30Q29 14 31.3 1Z', steel),
        path('M33.5 0Q40 14 39 30Q38 48 34.5 66H32Q34 44 34.5 30Q35 14 32.7 1Z', steel),
        solid(path('M24.4 24H30L31.5 50H26.500Z', scent.main), path('M39.6 24H34L32.5 50H37.500Z', scent.main)),
        line('M26 30H29M26.2 33H29.200M26.4 36H29.400M38 30H35M37.8 33H34.800M37.6 36H34.6', scent.deep, 0.7),
        box(27.5, 50, 9, 4, 1, gold),
        blossom(32, 60, scent, 1.05),
      ),
      1,
      -45,
    ),
  ],
  cream: (scent) => [
    solid(path('M10 31H54V46Q54 57 32 57Q10 57 10 46Z', scent.main)),
    path('M11 26H53V32Q50 38 32 38Q14 38 11 32Z', gold),
    ellipse(32, 26, 21, 6.5, '#FFF6D8'),
    solid(path('M14 26Q13 19 22 18Q21 12 30 11Q34 9 33 5Q42 8 42 16Q51 18 50 26Q46 31 32 31Q18 31 14 26Z', scent.pale)),
    line('M22 18Q30 23 42 16M18 24Q32 29 46 22', scent.flower, 0.7, 'opacity=".6"'),
    blossom(32, 47, scent, 1.1),
    shine('M15 40V47', 2),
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

/** Soft shapes bear fewer pixels. */
export const scale = 1.25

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
