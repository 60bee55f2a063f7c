import { type Place, placePicture } from '../../stories/cast'
import { around, castle, clouds, confetti, curtains, glow, morning, softly } from '../draw/scenery'
import { box, circle, ellipse, fade, heartPath, line, path, place, starPath } from '../draw/svg'
import { blossom } from '../kit/marks'
import type { Singles } from './Single'

const WIDTH = 768
const HEIGHT = 1252
const SWEETS = ['#FF9BC0', '#FFD75A', '#9FE8D0', '#B9A0F5', '#96DAFF']

const all = (fill: string) => box(0, 0, WIDTH, HEIGHT, 0, fill)
const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')
const sweet = (index: number) => SWEETS[index % SWEETS.length]!
/** From 0 to 1, never twice alike. */
const stray = (index: number, salt = 0.57) => (index * salt + 0.2) % 1

const puff = (x: number, y: number, size: number) =>
  place(
    x,
    y,
    box(-90, -6, 180, 46, 23, '#FFFFFF') + circle(-30, -8, 36, '#FFFFFF') + circle(22, -18, 46, '#FFFFFF'),
    size,
  )

function tree(x: number, y: number, size: number, light: string, deep: string): string {
  const crown =
    circle(-70, -190, 74, deep) + circle(70, -186, 78, deep) + circle(0, -256, 92, light) + circle(-10, -176, 70, light)
  const flowers = times(9, (i) => blossom(stray(i) * 164 - 82, -150 - stray(i, 0.755) * 146, 1.3, '#FFFFFF'))
  return place(x, y, path('M-20 0Q-8 -90 -14 -170H14Q8 -90 22 0Z', '#B27C72') + crown + flowers, size)
}

const garden = [
  all(morning),
  // The sun is behind a cloud: one of the stories tells of it.
  glow(590, 300, 250, '#FFF6C9'),
  puff(170, 220, 0.9),
  puff(590, 320, 0.95),
  place(400, 640, castle('#E6D4FA', '#C5A5F0'), 0.9),
  ellipse(130, 760, 420, 170, '#BDEBC6'),
  ellipse(680, 780, 440, 180, '#A6E2B8'),
  box(0, 780, WIDTH, 480, 0, fade('#9ADDAE', '#66C596')),
  path('M380 700Q470 800 360 900T300 1252H560Q470 1050 500 900T410 700Z', '#FFEBD2'),
  tree(90, 800, 1.4, '#FFC3DA', '#FFA3C6'),
  tree(690, 830, 1.25, '#FFD6E6', '#FFB0CF'),
  times(24, (i) => {
    const x = stray(i) * 480
    // On both sides of the path.
    const at = [x < 260 ? x : x + 300, 850 + stray(i, 0.755) * 380] as const
    return blossom(...at, 1.2 + (i % 3) * 0.4, i % 2 ? '#FFFFFF' : sweet(i))
  }),
]

const lighthouse =
  path('M-44 0L-28 -230H28L44 0Z', '#FFFFFF') +
  path('M-40 -50L-37 -100H37L40 -50ZM-34 -145L-31 -190H31L34 -145Z', '#FB7FAC') +
  box(-24, -272, 48, 44, 6, '#FFE9A6') +
  path('M-38 -270L0 -312L38 -270Z', '#DB3B7C') +
  ellipse(0, 10, 120, 34, '#B9A6D8')

const sea = [
  all(fade('#8FD0FF', '#FFF1DC')),
  glow(220, 330, 240, '#FFF6C9'),
  circle(220, 330, 62, '#FFF3B8'),
  puff(560, 210, 0.9),
  puff(110, 480, 0.55),
  box(0, 620, WIDTH, 400, 0, fade('#58B9F0', '#A5F0E6')),
  place(620, 630, lighthouse),
  place(170, 660, path('M-56 0H56L36 26H-36Z', '#F9669D') + path('M0 -8V-112L52 -8ZM-8 -8V-84L-46 -8Z', '#FFFFFF')),
  times(16, (i) =>
    line(`M${stray(i) * WIDTH} ${690 + i * 14}q16 -12 32 0t32 0`, '#FFFFFF', 5, 'opacity=".6" stroke-linecap="round"'),
  ),
  clouds(WIDTH, 975, '#FFFFFF', 3, 44),
  path('M0 990Q200 940 400 985T768 970V1252H0Z', fade('#FFEBC9', '#FBD3A8')),
  times(7, (i) => path(starPath(stray(i) * WIDTH, 1030 + stray(i, 0.755) * 190, 20), sweet(i))),
]

const house = (index: number) => {
  const top = -170 - stray(index) * 130
  const windows = times(4, (i) =>
    box(-36 + (i % 2) * 46, top + 36 + Math.floor(i / 2) * 66, 26, 38, 13, (i + index) % 3 ? '#FFE38A' : '#8F78D6'),
  )
  return place(
    40 + index * 138,
    960,
    box(-62, top, 124, 600, 0, index % 2 ? '#6A52B8' : '#5B46A8') +
      path(`M-76 ${top + 4}L0 ${top - 90}L76 ${top + 4}Z`, '#483690') +
      windows,
  )
}

const night = [
  all(fade('#33297F', '#D58FE0')),
  confetti(WIDTH, 760, 46, ['#FFFFFF', '#FFE38A', '#BFD9FF'], around(570, 290, -1, 130)),
  glow(540, 290, 260, '#FFF3C4', 0.5),
  path('M560 200A96 96 0 1 0 630 340A80 80 0 0 1 560 200Z', '#FFF3B8'),
  times(6, house),
  clouds(WIDTH, 1080, '#C3A3EA', 5, 80),
]

const floor = (top: string, bottom: string) =>
  box(0, 930, WIDTH, 330, 0, fade(top, bottom)) +
  times(9, (i) => line(`M${i * 96} 930L${i * 150 - 216} ${HEIGHT}`, '#FFFFFF', 3, 'opacity=".25"'))

const arch = (x: number, y: number, view: string) =>
  place(
    x,
    y,
    path('M-100 300V100A100 100 0 0 1 100 100V300Z', view, 'stroke="#FFFFFF" stroke-width="16"') +
      line('M0 0V300M-100 140H100', '#FFFFFF', 9),
  )

const cupcake = (x: number, y: number, index: number) =>
  place(
    x,
    y,
    path('M-26 -30H26L19 0H-19Z', '#E9B27C') +
      ellipse(0, -38, 31, 17, sweet(index)) +
      circle(0, -54, 17, sweet(index)) +
      circle(0, -74, 7, '#EF2446'),
  )

const bunting =
  line('M0 150Q384 270 768 150', '#FFFFFF', 4) +
  times(10, (i) =>
    place(
      38 + i * 77,
      150 + 240 * ((38 + i * 77) / WIDTH) * (1 - (38 + i * 77) / WIDTH),
      path('M-26 0H26L0 52Z', sweet(i)),
    ),
  )

const lamp = (x: number, y: number) =>
  line(`M${x} 0V${y}`, '#C98A6E', 5) +
  glow(x, y + 50, 120, '#FFF3B8', 0.75) +
  place(x, y, path('M-48 40Q-44 -6 0 -8Q44 -6 48 40Z', '#FB7FAC') + ellipse(0, 40, 48, 9, '#FFF6CE'))

/** On its stand; the origin is the middle of the foot. */
const cake = (x: number, y: number, size: number, light: string, deep: string) => {
  const tier = (top: number, half: number) => {
    const puffs = Math.round(half / 11)
    return (
      box(-half, top, 2 * half, 48, 10, fade(light, deep)) +
      times(puffs, (i) => circle(((2 * i + 1) / puffs - 1) * half, top + 10, 12, '#FFFDF8'))
    )
  }
  const stand = path('M-26 0H26L10 -24H-10Z', '#E6DAFF') + ellipse(0, -26, 92, 11, '#F6F0FF')
  return place(x, y, stand + tier(-80, 74) + tier(-128, 50) + circle(0, -140, 13, '#EF2446'), size)
}

const cup = (x: number, y: number, color: string) =>
  place(
    x,
    y,
    line('M-9 -50q-5 -5 0 -9t0 -7M9 -50q-5 -5 0 -9', '#FFFFFF', 4, 'opacity=".8"') +
      ellipse(0, 0, 42, 7, '#D9C6F2') +
      line('M26 -34q22 2 12 18t-18 6', color, 6) +
      path('M-30 -40H30Q28 2 10 2H-10Q-28 2 -30 -40Z', color) +
      ellipse(0, -40, 30, 6, '#B9806A'),
  )

const bakery = [
  all('#FFEFE4'),
  times(8, (i) => box(i * 96, 0, 48, 930, 0, '#FFDDE6')),
  arch(384, 290, morning),
  bunting,
  lamp(232, 238),
  lamp(536, 238),
  ...[0, 528].map((x) =>
    times(
      3,
      (row) =>
        box(x, 400 + row * 130, 240, 14, 7, '#D99A7C') +
        times(3, (i) => cupcake(x + 44 + i * 76, 400 + row * 130, i + row * 2 + x)),
    ),
  ),
  box(0, 760, WIDTH, 170, 0, '#A9E6D2'),
  times(6, (i) => path(heartPath(64 + i * 128, 850, 24), '#FFFFFF', 'opacity=".7"')),
  box(0, 744, WIDTH, 26, 0, '#FFFFFF'),
  box(0, 770, WIDTH, 10, 0, '#6FC9AE'),
  cake(300, 746, 0.95, '#FFC3DA', '#FB8FB8'),
  cake(474, 746, 0.75, '#D9C6FF', '#B39AF0'),
  cup(172, 744, '#FFD75A'),
  cup(600, 744, '#96DAFF'),
  floor('#F3C9A4', '#E3A983'),
]

const shelf = (x: number) =>
  box(x, 170, 250, 760, 18, '#A8705F') +
  times(
    5,
    (row) =>
      box(x + 16, 190 + row * 146, 218, 128, 6, '#744A52') +
      times(7, (i) => {
        const height = 78 + stray(i + row * 7 + x) * 40
        return (
          box(x + 21 + i * 30, 318 + row * 146 - height, 27, height, 4, sweet(i * 2 + row)) +
          box(x + 21 + i * 30, 290 + row * 146, 27, 6, 0, '#FFFFFF', 'opacity=".6"')
        )
      }),
  )

const library = [
  all(fade('#B9A0E8', '#F3D3E6')),
  arch(384, 280, fade('#483690', '#B58AE0')),
  path(starPath(340, 360, 16), '#FFE38A'),
  path(starPath(430, 480, 12), '#FFE38A'),
  shelf(0),
  shelf(518),
  floor('#D9A58C', '#B97F72'),
  ellipse(384, 1090, 330, 96, '#E88FB4', 'stroke="#FFE9A6" stroke-width="8"'),
  glow(384, 640, 360, '#FFF3C4', 0.35),
]

const stage = [
  all(fade('#5B3FA8', '#C77FD0')),
  confetti(WIDTH, 900, 30, ['#FFFFFF', '#FFE38A']),
  floor('#F0B98F', '#C9846F'),
  softly(14, path('M250 0H310L560 1060H120ZM460 0H520L660 1060H220Z', '#FFF6D6', 'opacity=".26" fill-rule="nonzero"')),
  ellipse(384, 1060, 300, 64, '#FFF6D6', 'opacity=".5"'),
  place(70, 0, curtains(628, HEIGHT, '#F0568F', '#B8246A')),
  ...[0, 698].map((x) => box(x, 0, 71, HEIGHT, 0, fade('#F0568F', '#B8246A'))),
  times(7, (i) => ellipse(i * 128, 90, 86, 110, '#DB3B7C', 'stroke="#FFD75A" stroke-width="8"')),
]

const places: Record<Place, string[]> = { garden, sea, night, bakery, library, stage }

/** Where the stories play; a little soft, so that the figures stand out. */
export default Object.fromEntries(
  Object.entries(places).map(([name, parts]) => [
    placePicture(name as Place),
    { width: WIDTH, height: HEIGHT, scale: 1.7, quality: 62, body: parts.join('') },
  ]),
) satisfies Singles
