import { around, clouds, confetti, glow } from '../draw/scenery'
import { box, circle, dashesRound, fade, heartPath, path, place, starPath } from '../draw/svg'
import { icon } from '../icons'
import { blossom } from '../kit/marks'
import type { Single, Singles } from './Single'

const [WIDTH, HEIGHT] = [768, 1252]
const scene = (...body: string[]): Single => ({
  width: WIDTH,
  height: HEIGHT,
  scale: 1.2,
  body: body.join(''),
})
const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

const star = (x: number, y: number, size: number) =>
  glow(x, y, size * 2.6, '#CFC6FF', 0.4) +
  path(starPath(x, y, size), '#FFE38A', 'stroke="#FFF6D0" stroke-width="3" stroke-linejoin="round"')

const MOON = [270, 330] as const
const STARS: [x: number, y: number, size: number][] = [
  [40, 420, 22],
  [436, 240, 14],
  [612, 280, 18],
  [644, 470, 16],
  [730, 320, 24],
]
/** Low ones would peep out from between clouds. */
const isTaken = (x: number, y: number) =>
  y > 640 || [MOON, ...STARS].some(([left, top]) => around(left, top - 140, -1, 76)(x, y))

/** Nothing runs behind the words under the title. */
const nightSky = scene(
  box(0, 0, WIDTH, 1000, 0, fade('#1C2266', '#6F74D6')),
  path('M-40 640Q200 380 420 470T820 300V440Q620 620 400 590T-40 780Z', fade('#7FEBCB', '#96DAFF'), 'opacity=".14"'),
  place(0, 140, confetti(WIDTH, 695, 38, ['#FFFFFF', '#BFD9FF'], isTaken)),
  // Of the sky's own hue: yellow light would be grey smoke on blue.
  glow(...MOON, 150, '#B9B4FF', 0.5),
  place(...MOON, path('M14 -56A58 58 0 1 0 54 20A46 46 0 0 1 14 -56Z', fade('#FFF6D0', '#FFD75A'))),
  ...STARS.map((at) => star(...at)),
  clouds(WIDTH, 850, '#7C83DC', 6, 70),
  clouds(WIDTH, 930, '#B2B2F2', 3, 80),
  clouds(WIDTH, 1090, '#E9E2FC', 8, 92),
)

const doily = (x: number, y: number, radius: number) =>
  place(
    x,
    y,
    times(40, (i) => place(0, 0, circle(0, radius, radius / 11, '#FFFFFF'), 1, i * 9)) +
      circle(0, 0, radius, '#FFFFFF') +
      circle(
        0,
        0,
        radius - 14,
        'none',
        `stroke="#FFC3DA" stroke-width="8" ${dashesRound(radius - 14, radius - 14, 0, 22)} stroke-linecap="round"`,
      ),
  )

const tablecloth = scene(
  box(0, 0, WIDTH, HEIGHT, 0, '#EBFFF8'),
  times(8, (i) => box(i * 96 + 24, 0, 48, HEIGHT, 0, '#5FD9B8', 'opacity=".3"')),
  times(13, (i) => box(0, i * 96 + 24, WIDTH, 48, 0, '#5FD9B8', 'opacity=".3"')),
  doily(384, 600, 350),
  place(400, 130, icon('letter', 0, 0, 110), 1, -12),
  place(96, 960, icon('lipstick', 0, 0, 110), 1, -24),
  place(690, 270, icon('polish', 0, 0, 96), 1, 18),
  place(560, 1200, icon('brush', 0, 0, 110), 1, 40),
  blossom(60, 300, 2.6, '#FFA3C6'),
  blossom(700, 980, 2.8, '#FFD75A'),
  path(heartPath(230, 1190, 22), '#FFA3C6'),
)

/** Where the dolls dream, and where the telephone lies. */
export default {
  'res/ui/bg/dream_bg.jpg': nightSky,
  'res/ui/bg/phone_bg.jpg': tablecloth,
} satisfies Singles
