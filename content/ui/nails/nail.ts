import type { Pattern, Shape } from '../../tables/nailArt'
import { NAIL } from '../../tables/nailHand'
import { blur, box, circle, clip, ellipse, gradient, group, line, path } from '../draw/svg'
import { spark } from '../kit/marks'

/** One nail and all that is brushed onto it, drawn round the middle of its box with the tip down. */

/** From the left side round the tip to the right side. */
const TIPS: Record<Shape, string> = {
  short: 'C-25 6 -17 18 0 18C17 18 25 6 24 -18',
  round: 'V18C-24 34 -14 42 0 42C14 42 24 34 24 18V-18',
  oval: 'C-27 18 -19 50 0 50C19 50 27 18 24 -18',
  square: 'L-25 38Q-25 43 -20 43H20Q25 43 25 38L24 -18',
  squoval: 'L-25 28Q-25 45 -9 45H9Q25 45 25 28L24 -18',
  coffin: 'Q-26 8 -16 49Q-15 53 -11 53H11Q15 53 16 49Q26 8 24 -18',
  stiletto: 'C-27 12 -16 32 -2 54Q0 57 2 54C16 32 27 12 24 -18',
  almond: 'C-27 14 -19 40 -6 51Q0 56 6 51C19 40 27 14 24 -18',
  petal: 'C-28 10 -25 36 -11 42Q-3 45 0 54Q3 45 11 42C25 36 28 10 24 -18',
  heart: 'L-25 30C-25 50 -5 53 0 39C5 53 25 50 25 30L24 -18',
}
export const outline = (shape: Shape) => `M-24 -18${TIPS[shape]}C23 -40 13 -49 0 -49C-13 -49 -23 -40 -24 -18Z`
export const within = (shape: Shape, ...body: string[]) =>
  group(`clip-path="${clip(path(outline(shape), '#000'))}"`, ...body)

const whole = (fill: string, more = '') =>
  box(-NAIL.width / 2, -NAIL.height / 2, NAIL.width, NAIL.height, 0, fill, more)

/** Rosy where it lies on the finger, with its pale moon and a white free edge. */
export const bare = (shape: Shape) =>
  within(
    shape,
    whole('#FFBDBA'),
    ellipse(0, -47, 15, 15, '#FFE4E0', `filter="${blur(1.2)}"`),
    path('M-32 -8Q-22 11 0 11T32 -8V58H-32Z', '#FFF6F0', `filter="${blur(1)}"`),
  )

/** Lies over all paint: the curve of the nail, the window that it mirrors, and its rim. */
export function shine(shape: Shape): string {
  const reach = shape === 'short' ? -2 : 16
  const round = 'stroke-linecap="round"'
  return (
    within(
      shape,
      line(outline(shape), '#5A1446', 6, `filter="${blur(3)}" opacity=".3"`),
      line('M25 -36V50', '#5A1446', 9, `filter="${blur(2)}" opacity=".12"`),
      path(`M-11 -38Q-22 -14 -15 ${reach + 12}Q-6 -10 -4 -38Z`, '#FFFFFF', `filter="${blur(2.5)}" opacity=".4"`),
      path(`M-11 -37Q-21 -22 -16.5 ${reach - 8}Q-14 -16 -7.5 -34Q-8 -39 -11 -37Z`, '#FFFFFF', 'opacity=".92"'),
      circle(-15, reach - 1, 1.9, '#FFFFFF', 'opacity=".9"'),
      line(`M18 -22Q20 -8 17.5 ${reach - 6}`, '#FFFFFF', 2, `${round} opacity=".45"`),
    ) + line(outline(shape), '#9A3F62', 1.6, 'opacity=".75" stroke-linejoin="round"')
  )
}

/** Paint covers the whole box, from one colour at the root to another at the tip; the nail cuts it to its shape. */
export const varnish = ([root, tip]: readonly [string, string]) =>
  whole(
    gradient([
      [0.15, root],
      [0.85, tip],
    ]),
  )

export const many = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')
const strewn = (i: number): [number, number] => [((i * 0.56984) % 1) * 54 - 27, ((i * 0.754878) % 1) * 104 - 50]

export const patterns: Record<Pattern, string> = {
  tips: path('M-32 6Q0 40 32 6V58H-32Z', '#FFFFFF') + line('M-32 6Q0 40 32 6', '#FFD75A', 3),
  stripes: many(6, (i) => line(`M-34 ${-30 + 21 * i}l68 -30`, '#FFFFFF', 7.5)),
  dots: many(28, (i) => {
    const row = Math.floor(i / 4)
    return circle((i % 4) * 20 - 20 - (row % 2) * 10, row * 15 - 40, 4.2, '#FFFFFF')
  }),
  scales: many(32, (i) => {
    const row = Math.floor(i / 4)
    return line(`M${(i % 4) * 18 - 27 - (row % 2) * 9} ${row * 12 - 40}a9 11 0 0 0 18 0`, '#FFFFFF', 2, 'opacity=".85"')
  }),
  check:
    many(3, (i) => line(`M${18 * i - 18} -58V58`, '#FFFFFF', 9, 'opacity=".45"')) +
    many(6, (i) => line(`M-32 ${18 * i - 42}H32`, '#FFFFFF', 9, 'opacity=".45"')),
  glitter:
    many(70, (i) => circle(...strewn(i), 0.7 + (i % 3) * 0.45, ['#FFE27A', '#FFFFFF', '#FFB8E8', '#A8E4FF'][i % 4]!)) +
    many(7, (i) => spark(...strewn(i * 5 + 3), 0.5, '#FFFFFF')),
  lace:
    path(`M-36 58V24${many(6, () => 'a6 7 0 0 1 12 0')}V58Z`, '#FFFFFF') +
    many(6, (i) => circle(12 * i - 30, 24, 1.8, '#D9A8E8') + circle(12 * i - 30, 11, 1.7, '#FFFFFF')),
}
