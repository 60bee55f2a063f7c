import { PLACES, VARNISHES, type Design } from '../../tables/nailArt'
import { ink } from '../draw/colors'
import { box, clip, ellipse, fade, gradient, group, heartPath, line, path, place } from '../draw/svg'
import { figures, gems, outlined } from './jewels'
import { outline, patterns, shine, varnish, within } from './nail'

/** Bottles, brushes and sample nails. */

/** Jewels of 30 are drawn so much larger. */
export const JEWEL_SCALE = 3

const pen = `stroke="${ink}" stroke-width="2.6" stroke-linejoin="round" stroke-linecap="round"`
const gold = gradient([[0, '#F2A62A'], [0.35, '#FFF6C8'], [1, '#E8942A']], 'right') // prettier-ignore
const cap = gradient([[0, '#CDB6FF'], [0.35, '#FFFFFF'], [1, '#A684F2']], 'right') // prettier-ignore

/** A round flask of 84 x 120 round 0, 0, filled with a drawing of the size of a nail's box. */
export function bottle(paint: string): string {
  const glass = 'M-13 -12C-34 -8 -41 8 -39 26C-37 46 -26 57 -18 57H18C26 57 37 46 39 26C41 8 34 -8 13 -12Z'
  const inside = 'M-11 -5C-29 -2 -34 10 -33 25C-31 40 -24 49 -16 49H16C24 49 31 40 33 25C34 10 29 -2 11 -5Z'
  return (
    path(glass, '#F6F0FF', pen) +
    group(`clip-path="${clip(path(inside, '#000'))}"`, place(0, 14, paint, 1.08)) +
    line('M-24 6Q-30 16 -27 28', '#FFFFFF', 4.5, 'stroke-linecap="round" opacity=".85"') +
    ellipse(-23.5, 37, 2.2, 2.2, '#FFFFFF', 'opacity=".85"') +
    group(pen, path('M-14 -20L-11 -53Q-10 -58 -5 -58H5Q10 -58 11 -53L14 -20Z', cap), box(-17, -22, 34, 11, 4, gold)) +
    path(heartPath(0, -39, 6), '#F9669D')
  )
}

/** Its tip lies at 0, 0 and its handle points to the lower right, where the finger holds it. */
export const brush = ([light, deep]: readonly [string, string]) =>
  place(
    0,
    0,
    group(
      pen,
      box(-3.5, 28, 7, 34, 2, '#F6F0FF'),
      path('M-10 2Q0 -9 10 2Q12 18 5 34H-5Q-12 18 -10 2Z', fade(deep, light)),
      path('M-14 66L-11 112Q-10 118 -5 118H5Q10 118 11 112L14 66Z', cap),
      box(-17, 58, 34, 11, 4, gold),
    ) + line('M-4 4Q-5 12 -3 20', '#FFFFFF', 2.6, 'stroke-linecap="round" opacity=".8"'),
    1,
    -45,
  )

/** All that a design puts on a nail, over the whole box. For fingers that point up its jewels are turned round. */
export function paintOf({ varnish: color, pattern, figure, gem }: Design, turn = 0): string {
  const jewel = (body: string, { y, scale }: { y: number; scale: number }) =>
    place(0, y, outlined(body, 1), JEWEL_SCALE * scale, turn)
  return (
    varnish(VARNISHES[color]) +
    (pattern ? patterns[pattern] : '') +
    (figure ? jewel(figures[figure], PLACES.figure) : '') +
    (gem ? jewel(gems[gem], PLACES.gem) : '')
  )
}

/** A finished nail with its tip up, as on a sample card. */
export const sample = (design: Design) =>
  place(
    0,
    0,
    line(outline(design.shape), '#FFFFFF', 7, 'stroke-linejoin="round"') +
      within(design.shape, paintOf(design, 180)) +
      shine(design.shape),
    1,
    180,
  )
