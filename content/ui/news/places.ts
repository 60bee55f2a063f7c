import { DOLLS } from '../../dolls'
import { honey, lilac, mint, rose, sky } from '../draw/colors'
import { castle, clouds, confetti as strewn, glow, sunburst } from '../draw/scenery'
import { box, circle, dashesRound, ellipse, fade, heartPath, line, path, place } from '../draw/svg'
import { icon, type IconName } from '../icons'

/** An activity as its banners and posters show it. */
export interface Place {
  hue: readonly string[]
  sign: IconName
  /** Numbers of the portraits that stand on its banner, the one in front last. */
  dolls: number[]
  /** Sky and scenery in any size; its light is at x, where the dolls stand. */
  ground(width: number, height: number, x: number): string
}

/** The fairy dolls' portraits are taken from nearer; beside others they shrink to the same size of head. */
export const portraitScale = (role: number) => (DOLLS.some((doll) => doll.role === role) ? 0.92 : 1)

/** Nothing of it is cut by the frame. A banner has none: its words, dolls and lamps would cover half of each piece. */
function confetti(width: number, height: number, count: number, colors: readonly string[]): string {
  // Behind a poster's title and its dolls.
  const behind = (x: number, y: number) => Math.abs(x - width * 0.46) < width * 0.4 && (y < 125 || y > 180)
  if (width <= height) return place(width * 0.04, 0, strewn(width * 0.92, height, count, colors, behind))
  return ''
}

const SPARKS = ['#FFFFFF', '#FFE9A6', '#FFD0E2']
const times = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('')

const lit = (width: number, height: number, x: number, top: string, bottom: string) =>
  box(0, 0, width, height, 0, fade(top, bottom)) + glow(x, height * 0.55, Math.min(width, height) * 0.7, '#FFFFFF', 0.5)

/** What the round corners of a frame take of a picture. */
const CORNER = 20

/** A string of little flags that sags between two points at one height. */
export function bunting(width: number, y: number, sag: number, size = 1, string = '#FFFFFF'): string {
  // A round corner would cut the first and the last.
  const room = width - 2 * CORNER
  const count = Math.round(room / (46 * size))
  const flags = times(count, (i) => {
    const at = (CORNER + ((i + 0.5) * room) / count) / width
    const flag = path('M-16 0H16L0 32Z', [rose, honey, sky, lilac, mint][i % 5]![2], 'stroke="#fff" stroke-width="2"')
    return place(at * width, y + 4 * sag * at * (1 - at), flag, size, (0.5 - at) * 26)
  })
  return line(`M0 ${y}Q${width / 2} ${y + 2 * sag} ${width} ${y}`, string, 3) + flags
}

/** Beams from above that cross at x. */
export const spotlights = (height: number, x: number) =>
  [-1, 1]
    .map((side) => `M${x + side * 250} -10l${side * 20} 0L${x + side * 40} ${height}H${x - side * 170}Z`)
    .map((beam) => path(beam, '#FFF6D0', 'opacity=".26"'))
    .join('')

const destiny: Place = {
  hue: lilac,
  sign: 'ball',
  dolls: [3, 27],
  ground: (width, height, x) =>
    lit(width, height, x, '#3F2F96', '#B784EE') +
    [0.42, 0.5]
      .map((size) => {
        const radius = Math.min(height, 460) * size
        return circle(
          x,
          height * 0.55,
          radius,
          'none',
          `stroke="#FFE9A6" stroke-width="4" stroke-linecap="round" ${size < 0.5 ? '' : dashesRound(radius, radius, 0, 14)} opacity=".7"`,
        )
      })
      .join('') +
    clouds(width, height, '#C9A9F2', 3, 36) +
    confetti(width, height, 16, ['#FFFFFF', '#FFE38A', '#BFD9FF']),
}

/** Of a ballroom, with the night behind them, from one side to the other; y is their sill. */
const tallWindows = (from: number, to: number, y: number, size: number) => {
  const count = Math.round((to - from) / (96 * size))
  return times(count, (i) =>
    place(
      from + ((i + 0.5) * (to - from)) / count,
      y,
      path('M-34 0V-110A34 34 0 0 1 34 -110V0Z', fade('#3B2F96', '#8F6FE6'), `stroke="${honey[2]}" stroke-width="5"`) +
        line('M0 0V-144M-34 -60H34', honey[2]!, 3),
      size,
    ),
  )
}

const ball: Place = {
  hue: rose,
  sign: 'shoes',
  dolls: [13, 28],
  ground: (width, height, x) =>
    lit(width, height, x, '#7B53CF', '#E79BD8') +
    // On a banner their frames would run through the words.
    tallWindows(width > height ? width * 0.5 : 0, width, height * 0.9, Math.min(height / 210, 2.2)) +
    box(0, height * 0.9, width, height, 0, fade('#FFD9EC', '#F3AFD3')) +
    confetti(width, height, 12, SPARKS),
}

const partners: Place = {
  hue: honey,
  sign: 'couple',
  dolls: [11, 12],
  ground: (width, height, x) =>
    lit(width, height, x, '#FF9FB8', '#FFD98A') +
    path(
      heartPath(x, height * 0.5, Math.min(height, 400) * 0.62),
      '#FF7FAE',
      'stroke="#fff" stroke-width="6" opacity=".7"',
    ) +
    times(9, (i) =>
      path(
        heartPath(((i * 0.382 + 0.05) % 1) * width, ((i * 0.27 + 0.1) % 1) * height, 10 + (i % 3) * 6),
        '#FFFFFF',
        'opacity=".5"',
      ),
    ),
}

const classRoom: Place = {
  hue: mint,
  sign: 'cap',
  dolls: [29, 31],
  ground: (width, height) =>
    box(0, 0, width, height, 0, fade('#FFF1D6', '#FFD9B0')) +
    box(18, 20, width - 36, height * 0.78, 14, fade('#2FA88C', '#1B7F72'), 'stroke="#C98550" stroke-width="9"') +
    box(0, height * 0.9, width, height, 0, '#E8B27D') +
    confetti(width, height * 0.76, 14, ['#BFF2E2']) +
    // Within the frame, and above the title, which stands higher on a banner.
    bunting(width, 12, 4, width > height ? 0.42 : 0.58, '#7F4326'),
}

function lamps(width: number): string {
  const count = Math.floor((width - 2 * CORNER) / 32)
  return times(count, (i) => circle(width / 2 + (i - (count - 1) / 2) * 32, 16, 5, '#FFF3B8'))
}

const contest: Place = {
  hue: rose,
  sign: 'ranking',
  dolls: [14, 17],
  ground: (width, height, x) =>
    lit(width, height, x, '#D23D8C', '#FF9F8A') +
    spotlights(height, x) +
    confetti(width, height, 16, ['#FFE38A', '#FFFFFF', '#A6F7DE']) +
    lamps(width),
}

const mirror: Place = {
  hue: sky,
  sign: 'crown',
  dolls: [4],
  ground: (width, height, x) =>
    lit(width, height, x, '#4F8FE8', '#C9C2FF') +
    sunburst(x, height * 0.55, height * 1.1, 0.3) +
    clouds(width, height, '#E6F1FF', 2, 34) +
    confetti(width, height, 12, SPARKS) +
    ellipse(
      x,
      height * 0.62,
      height * 0.4,
      height * 0.55,
      fade('#FFFFFF', '#A9E2FF'),
      `stroke="${honey[3]}" stroke-width="16"`,
    ) +
    ellipse(
      x,
      height * 0.62,
      height * 0.4,
      height * 0.55,
      'none',
      `stroke="${honey[0]}" stroke-width="7" stroke-linecap="round" ${dashesRound(height * 0.4, height * 0.55, 0, 16)}`,
    ),
}

const salon: Place = {
  hue: rose,
  sign: 'polish',
  dolls: [],
  ground: (width, height, x) =>
    box(0, 0, width, height, 0, '#FFE3EE') +
    times(10, (i) => box(i * 56 - 14, 0, 28, height, 0, '#FFC9DE')) +
    circle(x, height * 0.62, width * 0.42, fade('#F6F0FF', '#CDB6FF'), 'stroke="#fff" stroke-width="10"') +
    icon('polish', 48, 180, 76) +
    icon('polish', width - 48, 180, 76, { rose: 'mint', deepRose: 'mint' }),
}

const midnight: Place = {
  hue: sky,
  sign: 'shoes',
  dolls: [],
  ground: (width, height) =>
    box(0, 0, width, height, 0, fade('#232A7A', '#7FA6F0')) +
    glow(width - 70, 170, 110, '#FFF3C4', 0.5) +
    circle(width - 70, 170, 40, '#FFF3C4') +
    place(width * 0.42, height * 0.94, castle('#A9B8F5', '#5F6FD0'), height / 400) +
    confetti(width, height * 0.6, 12, ['#FFFFFF', '#BFD9FF']),
}

/** In the order of the hot list's rows. */
export const places = { destiny, ball, partners, classRoom, contest, mirror }
export const posterPlaces = { destiny, ball, partners, classRoom, salon, midnight }
export type PlaceName = keyof typeof posterPlaces
