import { honey } from '../draw/colors'
import { glow } from '../draw/scenery'
import { box, circle, ellipse, fade, gradient, group, heartPath, line, path, place, starPath } from '../draw/svg'
import { many } from '../nails/nail'
import type { Single } from '../pictures/Single'

/** Pieces of the stages on which the contests are held; a background is 768 x 1252. */

export const GOLD = fade(honey[1], honey[3])
export const goldRim = (width = 3) => `stroke="${honey[5]}" stroke-width="${width}" stroke-linejoin="round"`

export const scene = (scale: number, ...body: string[]): Single => ({
  width: 768,
  height: 1252,
  scale,
  body: body.join(''),
})

export const bothSides = (left: string, width = 768) =>
  left + group(`transform="translate(${width} 0) scale(-1 1)"`, left)

export const wall = (top: string, bottom: string) => box(0, 0, 768, 1252, 0, fade(top, bottom))

/** A closed curtain over the whole width. */
export function drapes(light: string, deep: string): string {
  const fold = gradient([[0, deep], [0.5, light], [1, deep]], 'right') // prettier-ignore
  return many(12, (i) => box(i * 64, 0, 65, 1252, 0, fold))
}

/** Swags with gold edges along the top, down to `y`, and a tassel at each place where two of them meet. */
export function valance(y: number, light: string, deep: string, ties = [96, 288, 480, 672]): string {
  const top = y - 70
  const swag = (from: number, i: number) => {
    const to = ties[i] ?? 864
    const bow = (depth: number) => `Q${(from + to) / 2} ${top + depth} ${to} ${top}`
    return (
      // Neighbours overlap, or a hairline would shine through between them.
      path(`M${from - 1} 0V${top}H${from}${bow(140)}H${to + 1}V0Z`, fade(deep, light)) +
      [30, 80].map((depth) => line(`M${from} ${top}${bow(depth)}`, deep, 5, 'opacity=".5"')).join('') +
      line(`M${from} ${top}${bow(140)}`, honey[2], 8)
    )
  }
  const tassel =
    line('M0 0V34', honey[2], 4) + path('M-5 36H5L11 68H-11Z', GOLD) + circle(0, 36, 8, GOLD) + circle(0, 0, 12, GOLD)
  return [-96, ...ties].map(swag).join('') + ties.map((x) => place(x, top, tassel)).join('')
}

/** The cone of a spotlight, from its lamp downwards and turned by so many degrees. */
export function beam(x: number, y: number, turn: number, color = '#FFFFFF', strength = 0.5): string {
  const light = gradient([[0, color, strength], [1, color, 0]]) // prettier-ignore
  return place(x, y, path('M-14 0H14L150 1150H-150Z', light) + path('M-7 0H7L80 1000H-80Z', light), 1, turn)
}

export const bulb = (x: number, y: number, r = 9) =>
  glow(x, y, r * 2.6, '#FFF3B8', 0.8) + circle(x, y, r, '#FFFDF0', `stroke="${honey[3]}" stroke-width="2"`)

/** Bulbs on an ellipse about 0, 0. */
export const bulbRing = (rx: number, ry: number, count: number, r = 9) =>
  many(count, (i) => bulb(rx * Math.sin((i * 2 * Math.PI) / count), -ry * Math.cos((i * 2 * Math.PI) / count), r))

/** A polished floor from `y` down, whose boards run towards the middle. */
export const floor = (y: number, far: string, near: string) =>
  box(0, y, 768, 1252 - y, 0, fade(far, near)) +
  many(13, (i) => line(`M${i * 64} ${y}L${384 + (i - 6) * 130} 1252`, '#FFFFFF', 2.5, 'opacity=".2"')) +
  box(0, y - 4, 768, 9, 0, honey[2]) +
  ellipse(384, y + 110, 300, 60, '#FFFFFF', 'opacity=".25"')

/** Heads of the audience, some of whom wave hearts and stars. */
export function crowd(y: number, color: string, seed = 0): string {
  return many(11, (i) => {
    const n = i + seed
    const sign = n % 2 ? heartPath(40, -74, 14) : starPath(40, -76, 16)
    const wave =
      n % 3 ? '' : line('M22 44L38 -60', color, 7, 'stroke-linecap="round"') + path(sign, n % 2 ? '#FFA3C6' : '#FFE38A')
    const buns = n % 4 === 1 ? circle(-22, -22, 12, color) + circle(22, -22, 12, color) : ''
    return place(
      i * 76 + ((n * 29) % 20),
      y + ((n * 17) % 22),
      wave + buns + circle(0, 0, 27, color) + box(-50, 24, 100, 400, 38, color),
    )
  })
}

/** A string of pennants that sags between two heights at the picture's sides. */
export function bunting(y: number, sag: number, colors: readonly string[]): string {
  const flag = (i: number) => {
    const t = (i + 0.5) / 14
    const pennant = path('M-22 0H22L0 50Z', colors[i % colors.length]!)
    return place(
      t * 768,
      y + 4 * sag * t * (1 - t),
      pennant,
      1,
      (Math.atan((4 * sag * (1 - 2 * t)) / 768) * 180) / Math.PI,
    )
  }
  return many(14, flag) + line(`M0 ${y}Q384 ${y + 2 * sag} 768 ${y}`, '#FFFFFF', 3)
}

/** A fluted column from `top` to `bottom`. */
export function column(x: number, top: number, bottom: number): string {
  const marble = gradient([[0, '#D9C6FA'], [0.4, '#FFFFFF'], [1, '#C2A8F0']], 'right') // prettier-ignore
  return (
    box(x - 30, top, 60, bottom - top, 0, marble) +
    [-15, 0, 15].map((dx) => line(`M${x + dx} ${top}V${bottom}`, '#B497E8', 2.5, 'opacity=".5"')).join('') +
    [top - 12, bottom - 14].map((y) => box(x - 42, y, 84, 26, 9, GOLD)).join('')
  )
}

/** Two sprigs of laurel that rise from below round 0, 0. */
export function laurel(radius: number, fill = GOLD, rim = goldRim(2)): string {
  const leaf = (turn: number) => place(0, 0, path('M0 0Q-15 -22 0 -48Q15 -22 0 0Z', fill, rim), radius / 230, turn)
  const sprig = many(11, (i) => place(0, 0, place(0, radius, leaf(-52) + leaf(-118)), 1, 10 + i * 12.5))
  return bothSides(sprig, 0)
}
