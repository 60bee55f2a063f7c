/*
 * Builds the parts of the crystal shoes, the gown and the tiara as SVG strings, coloured by a
 * princess's crystal of light, full and deep tones and marked with her gem. Most glass goes
 * through cutGlass, which lays clipped facets over a gradient and closes with an outline. The
 * shoe's parts share one coordinate space, so they fit together although each becomes a picture of
 * its own. partPicture makes that step by cropping a string to the box of its layer.
 */
import { SHOE_BOXES, SHOE_SCALE, type Crystal, type Princess } from '../../tables/shoes'
import { ink } from '../draw/colors'
import type { Picture } from '../draw/Picture'
import { blur, circle, clip, fade, gradient, group, line, path, place } from '../draw/svg'
import { spark } from '../kit/marks'
import { gems, outlined } from '../nails/jewels'
import { many } from '../nails/nail'

/** The parts of the crystal shoes, drawn in the shoe's own space. */

const pen = (color: string, width = 3.4) =>
  `stroke="${color}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`
const inside = (shape: string, ...body: string[]) =>
  group(`stroke="none" clip-path="${clip(path(shape, '#000'))}"`, ...body)

export function partPicture(layer: keyof typeof SHOE_BOXES, body: string): Picture {
  // The box is given in shoe space, and the shift brings its upper left corner to 0, 0. With a
  // left of -150 and a drawn of 2, x = -150 becomes -300 + 300 = 0.
  const [left, top, width, height] = SHOE_BOXES[layer]
  const { drawn } = SHOE_SCALE
  return { width: width * drawn, height: height * drawn, body: place(-left * drawn, -top * drawn, body, drawn) }
}

/** Triangles that catch the light each in its own way, over all of the shoe's space. */
function facets(deep: string, size: number): string {
  // Depends on column and row alone, so triangles that meet ask for the same corner and get the
  // same point. A random wobble would tear gaps between them. Odd rows shift by half a cell.
  const corner = (column: number, row: number) => {
    const wobble = Math.sin(column * 12.9 + row * 78.2)
    const x = -170 + (column + (row % 2) / 2 + wobble * 0.16) * size
    return `${x.toFixed(1)} ${(-110 + (row + Math.cos(wobble * 9) * 0.16) * size * 0.8).toFixed(1)}`
  }
  const facet = (a: string, b: string, c: string, shade: number) => {
    const strength = [0.5, 0.06, -0.26, 0.26, -0.1, 0.14, -0.18][shade % 7]!
    const look = `fill-opacity="${Math.abs(strength)}" stroke="#fff" stroke-width=".9" stroke-opacity=".6"`
    return path(`M${a}L${b}L${c}Z`, strength > 0 ? '#fff' : deep, look)
  }
  return many(Math.ceil(270 / size), (row) =>
    many(Math.ceil(330 / size), (column) => {
      const [left, right] = [corner(column, row), corner(column + 1, row)]
      const [below, beyond] = [corner(column, row + 1), corner(column + 1, row + 1)]
      // Triangles that share an edge differ by 1, 2 or 5 here, which is no multiple of 7, so two
      // of the same tone do not touch.
      const shade = column * 3 + row * 5
      // Rows shift in turn to the right and back, so the diagonal that splits a cell has to swap
      // with them, or the triangles would become long and thin.
      return row % 2
        ? facet(left, below, beyond, shade) + facet(left, right, beyond, shade + 2)
        : facet(left, right, below, shade) + facet(right, below, beyond, shade + 2)
    }),
  )
}

/** A shape of cut glass. */
export function cutGlass(shape: string, [light, full, deep]: Crystal, size = 30, edge = 3.4): string {
  const glass = gradient([
    [0, light],
    [0.45, full],
  ])
  // The stroke runs along the outline and the clip keeps its inner half. With an edge of 3.4 it is
  // 8.84 wide, of which 4.42 stay inside, and the final outline covers 1.7 of those.
  const innerLight = line(shape, light, edge * 2.6, 'opacity=".7"')
  return path(shape, glass) + inside(shape, facets(deep, size), innerLight) + path(shape, 'none', pen(deep, edge))
}

const FOOT =
  'M50 -240C54 -180 56 -140 52 -106C48 -52 4 -22 -50 18C-80 36 -114 42 -126 54C-132 64 -122 70 -106 70C-60 76 -18 62 18 38C46 18 76 2 100 -6C118 -16 118 -44 112 -74C106 -104 112 -170 124 -240Z'
export const leg =
  path(FOOT, '#FFE0D0', pen('#C9776F')) +
  inside(
    FOOT,
    path('M100 -240H130V20H60Q104 -60 94 -130Z', '#F7A79C', `opacity=".5" filter="${blur(7)}"`),
    path('M-120 60Q-40 76 30 24L20 80H-130Z', '#F7A79C', `opacity=".5" filter="${blur(5)}"`),
  ) +
  line('M-114 58Q-108 54 -110 48M-98 54Q-92 50 -94 43M84 -70Q92 -60 84 -50', '#E58F84', 2.6, 'stroke-linecap="round"')

export const anklet = ({ crystal }: Princess) =>
  group(
    pen(crystal[2], 1.6),
    many(7, (i) => circle(53 + i * 9.3, -108 + 11 * Math.sin((i * Math.PI) / 6), 5.2, fade('#fff', crystal[0]))),
    path('M81 -92L88 -81L81 -68L74 -81Z', fade(crystal[0], crystal[1])),
  )

/** A stiletto, a spool, a block and a wedge. */
const HEELS = [
  'M84 4L118 -8Q106 36 108 86H98Q100 36 84 4Z',
  'M76 8L118 -8Q98 44 118 86H84Q100 44 76 8Z',
  'M72 12L118 -8Q124 36 120 86H84Q86 44 72 12Z',
  'M-50 80Q40 56 118 -8Q124 40 116 86H-40Z',
]
const SOLE =
  'M-142 62Q-148 70 -138 74C-116 84 -90 86 -60 86C-20 86 18 72 44 50C70 28 92 10 120 6L118 -12C86 -8 62 14 36 36C10 58 -24 68 -62 68C-100 68 -122 66 -142 62Z'
export const sole = ({ crystal }: Princess, index: number) =>
  cutGlass(HEELS[index % HEELS.length]!, crystal, 22) +
  path(SOLE, fade('#FFF6CE', '#F2B23E'), pen('#A8600F', 3)) +
  line('M-120 74Q-60 84 -20 74', '#fff', 2.4, 'stroke-linecap="round" opacity=".8"')

/**
 * Goes on from (110, -64), where both upper edges end, and returns to (-142, 64), where TOE
 * begins. Moving one of these points means moving its partner.
 */
const LOWER_EDGE = 'C126 -44 130 -20 118 -2C88 2 66 22 40 44C14 66 -24 78 -62 78C-100 78 -130 74 -142 64Z'
const TOE = 'M-142 64C-138 46 -100 36 -56 10'
export const PUMP = `${TOE}C-48 28 -22 28 6 10C44 -12 72 -46 110 -64${LOWER_EDGE}`
const SCALLOPED = `${TOE}Q-40 4 -34 24Q-20 4 -4 16Q2 -8 24 -2Q26 -26 50 -22Q52 -46 76 -44Q84 -68 110 -64${LOWER_EDGE}`
const STRAP = 'M2 -26L16 -38Q38 -26 48 -8L30 8Q22 -14 2 -26Z'
const WING = 'M108 -44C104 -76 122 -92 144 -94C146 -82 142 -76 136 -72C146 -68 142 -56 132 -52C138 -44 128 -34 108 -30Z'

/** The upper in one of four cuts; its heel cap carries her gem, for those who cannot tell the colours apart. */
export function vamp({ crystal, gem }: Princess, index: number): string {
  // Cuts 0 to 3 are a plain pump, a pump with strap, a scalloped one and a pump with wing. The
  // shoes sheet passes i + floor(i / 4), so the fifth princess, i = 4, shares heel 0 with the
  // first but gets cut 1. Pairs of heel and cut repeat only after sixteen.
  const extra = [undefined, STRAP, undefined, WING][index % 4]
  return (
    (extra ? cutGlass(extra, crystal, 16) : '') +
    // Her foot shimmers through.
    group('opacity=".9"', cutGlass(index % 4 === 2 ? SCALLOPED : PUMP, crystal)) +
    line('M-122 54Q-106 42 -86 36M114 -44Q119 -32 116 -20', '#fff', 5, 'stroke-linecap="round" opacity=".95"') +
    place(88, -20, outlined(gems[gem], 1.4), 1.05, -14) +
    spark(-4, 46, 1.7) +
    spark(48, 12, 1.1) +
    spark(-118, 64, 0.9)
  )
}

export const decoration = ({ gem }: Princess) => place(-81, 19, outlined(gems[gem], 1.2), 2.7, -8)

/** A ball gown from the hem upwards: lace, a flounce, and an overskirt that is gathered with her gems. */
export function skirt({ crystal: [light, full, deep], gem }: Princess): string {
  // Share runs from 0 to 1 along the hem, which sags by 26 in the middle. A half of 222 spans x
  // from -142 to 302. The returned at lets gems, dots and folds sit on the same curve.
  const edge = (y: number, half: number, count: number, dip: number) => {
    const at = (share: number) => [80 + half * (2 * share - 1), y + 26 * Math.sin(share * Math.PI)] as const
    const scallops = many(count, (i) => {
      const [x, low] = at((i + 0.5) / count)
      return `Q${x} ${low + dip} ${at((i + 1) / count).join(' ')}`
    })
    const shape = `M-20 -610Q${110 - half} -440 ${at(0).join(' ')}${scallops}Q${50 + half} -440 180 -610Z`
    return { shape, at }
  }
  const [lace, flounce, over] = [edge(-178, 222, 20, 20), edge(-198, 218, 10, 26), edge(-290, 200, 4, 84)]
  const folds = many(11, (i) => `M${-10 + i * 18} -610Q${-70 + i * 30} -420 ${flounce.at(i / 10).join(' ')}`)
  const silk = gradient([[0, full], [0.3, light], [0.55, full], [0.8, light], [1, full]], 'right') // prettier-ignore
  return (
    path(lace.shape, '#FFFFFF', pen(deep, 2.6)) +
    many(20, (i) => circle(...lace.at((i + 0.5) / 20), 2.6, full)) +
    path(flounce.shape, silk, pen(deep)) +
    inside(flounce.shape, line(folds, deep, 3, 'opacity=".3"'), place(0, 10, path(over.shape, deep, 'opacity=".3"'))) +
    path(over.shape, fade(light, full), pen(deep)) +
    inside(over.shape, line(folds, '#fff', 7, 'opacity=".3"'), line(over.shape, '#fff', 16, 'opacity=".6"')) +
    many(3, (i) => place(...over.at((i + 1) / 4), outlined(gems[gem], 1.3), 1.6))
  )
}

/** Her tiara round 0, 0, and her gem on the lower edge of the ring that it crowns, where it hides no face. */
export const tiara = ({ crystal, gem }: Princess) =>
  cutGlass('M-50 22L-56 -8L-32 4L-24 -20L-10 -2L0 -30L10 -2L24 -20L32 4L56 -8L50 22Q0 2 -50 22Z', crystal, 15, 2.8) +
  place(64, 136, circle(0, 0, 19, '#fff', pen(ink, 1.3)) + outlined(gems[gem], 1.5), 1.6, 10)
