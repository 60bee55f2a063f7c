import type { Style } from '../../tables/styles'
import { around, castle, clouds, confetti, dusk, glow, morning, sunburst } from '../draw/scenery'
import { box, circle, clip, ellipse, fade, group, line, path, place, starPath } from '../draw/svg'
import { icon } from '../icons'
import { blossom } from '../kit/marks'
import type { Single, Singles } from './Single'

const [WIDTH, HEIGHT] = [460, 340]
const ROUND = 'stroke-linecap="round"'
const CANDY = ['#FF7FAE', '#FFD75A', '#7FEBCB', '#96DAFF', '#CDB6FF']

const sky = (fill: string) => box(0, 0, WIDTH, HEIGHT, 0, fill)
const times = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('')
const hill = (x: number, top: number, color: string) => ellipse(x, top + 130, 260, 130, color)
const smile = (x: number, y: number, color: string) =>
  place(
    x,
    y,
    line('M-22 -4Q-15 -13 -8 -4M8 -4Q15 -13 22 -4M-8 8Q0 17 8 8', color, 3.4, ROUND) +
      [-27, 27].map((side) => ellipse(side, 7, 7, 4.5, '#FF8FA8', 'opacity=".8"')).join(''),
  )

const lollipop = (x: number, y: number, size: number, color: string) =>
  place(
    x,
    y,
    box(-4, 0, 8, 170, 4, '#FFFFFF') +
      circle(0, 0, 40, color, 'stroke="#fff" stroke-width="4"') +
      line('M0 0Q10 -6 8 6T-12 8T-12 -16T22 -12T16 26T-28 14', '#FFFFFF', 6, ROUND),
    size,
  )
const cupcake =
  path('M-72 -70H72L56 20H-56Z', fade('#9FE8D4', '#4CC9A8')) +
  times(5, (i) => line(`M${-52 + i * 26} -66L${-42 + i * 21} 20`, '#FFFFFF', 4, 'opacity=".5"')) +
  path('M-18 20V-16Q0 -40 18 -16V20Z', '#B0623E') +
  [[86, -78, '#FFFFFF'], [68, -112, '#F9669D'], [44, -142, '#FFFFFF']] // prettier-ignore
    .map(([half, y, color]) => box(-half!, Number(y) - 22, 2 * Number(half), 44, 22, String(color)))
    .join('') +
  times(14, (i) => circle(-62 + ((i * 47) % 124), -70 - ((i * 19) % 52), 3.6, CANDY[i % 5]!)) +
  circle(0, -176, 17, '#F0405E') +
  circle(-6, -182, 4, '#FFFFFF')

const tower = (i: number) => {
  const [x, top] = [i * 54 - 12, 150 + ((i * 67) % 100)]
  const windows = times(12, (k) =>
    (k * 7 + i) % 3 ? box(x + 9 + (k % 3) * 13, top + 12 + Math.floor(k / 3) * 22, 7, 11, 2, CANDY[(i % 3) + 1]!) : '',
  )
  return box(x, top, 50, 220, 5, i % 2 ? '#2E2470' : '#3F3190') + windows
}
const guitar =
  box(-7, -150, 14, 130, 3, '#FFE9C4') +
  box(-12, -176, 24, 34, 7, '#FF5FA8') +
  path(starPath(0, 0, 72, 0.58), fade('#FF7FC0', '#E0308A'), 'stroke="#fff" stroke-width="5" stroke-linejoin="round"') +
  line('M-3 -150V20M3 -150V20', '#53318F', 1.4) +
  box(-16, 14, 32, 9, 3, '#FFD75A')

const swan =
  path(
    'M-46 -18Q-20 -2 8 -12Q22 -22 12 -44Q8 -68 28 -66Q42 -62 38 -48Q26 -54 28 -42Q48 -8 24 10H-24Q-42 4 -46 -18Z',
    '#FFFFFF',
  ) +
  path('M37 -57L52 -48L36 -47Z', '#FF9A3C') +
  circle(30, -58, 2, '#53318F') +
  line('M-28 -4Q-10 6 8 -4', '#E0CCF8', 3, ROUND)

const wheel =
  line('M-56 170L0 0L56 170', '#7E57D1', 9, ROUND) +
  // Pink, since clouds lie behind it.
  circle(0, 0, 104, 'none', 'stroke="#F77FB2" stroke-width="7"') +
  times(10, (i) => {
    const [x, y] = [104 * Math.cos(i * 0.628), 104 * Math.sin(i * 0.628)]
    return (
      line(`M0 0L${x} ${y}`, '#FBA9CB', 3) +
      box(x - 17, y - 4, 34, 28, 11, CANDY[i % 5]!, 'stroke="#7E57D1" stroke-width="2.5"')
    )
  }) +
  icon('heart', 0, 0, 46)
const balloon = (x: number, y: number, color: string) =>
  line(`M${x} ${y + 28}Q${x - 10} ${y + 70} 384 270`, '#FFFFFF', 1.8) +
  ellipse(x, y, 24, 29, color) +
  ellipse(x - 8, y - 11, 5, 8, '#FFFFFF', 'opacity=".7"')

const sunflower = (x: number, y: number, size: number) =>
  place(
    x,
    y,
    line('M0 0V160', '#3FAE7C', 8) +
      ellipse(22, 66, 22, 9, '#5FC78A', 'transform="rotate(-24 22 66)"') +
      times(12, (i) => ellipse(0, -32, 9, 18, i % 2 ? '#FFC93E' : '#FFDF66', `transform="rotate(${i * 30})"`)) +
      circle(0, 0, 21, '#A8643A'),
    size,
  )

const scenes: Record<Style, string[]> = {
  sweet: [
    sky(fade('#FF9CC4', '#FFEBDD')),
    sunburst(230, 200, 420),
    confetti(WIDTH, 220, 16, ['#FFFFFF']),
    hill(60, 240, '#FFC9DE'),
    lollipop(62, 130, 1, '#FF6F9F'),
    lollipop(402, 110, 1.1, '#A684F2'),
    lollipop(346, 206, 0.6, '#FFB52E'),
    hill(330, 276, '#FF9FC4'),
    place(220, 284, cupcake, 1.15),
  ],
  cool: [
    sky(fade('#241A66', '#3FB6E8')),
    confetti(WIDTH, 200, 20, ['#FFFFFF', '#96DAFF']),
    path('M70 340L150 0H250ZM390 340L310 0H210Z', '#BFF4FF', 'opacity=".22"'),
    times(9, tower),
    glow(230, 200, 150, '#FF9CE0', 0.6),
    place(214, 226, guitar, 1.05, 22),
  ],
  elegant: [
    sky(dusk),
    glow(230, 170, 190, '#FFF6E6'),
    confetti(WIDTH, 200, 18, ['#FFFFFF', '#FFE9A6'], (x) => Math.abs(x - 230) < 112),
    place(230, 244, castle('#FFF6FB', '#9F78DC'), 0.62),
    box(0, 244, WIDTH, 96, 0, fade('#B9A4F0', '#7E9BE8')),
    times(7, (i) => line(`M${(i * 131) % 420} ${258 + i * 11}h44`, '#FFFFFF', 2.4, `opacity=".5" ${ROUND}`)),
    place(166, 310, swan, 0.9),
    group('transform="translate(294 310) scale(-.9 .9)"', swan),
    times(12, (i) =>
      blossom(i % 2 ? 446 - ((i * 9) % 40) : 14 + ((i * 9) % 40), 200 + i * 12, 2, i % 3 ? '#FF7FAE' : '#FFFFFF'),
    ),
  ],
  lively: [
    sky(fade('#62C4FA', '#FFF0C4')),
    clouds(WIDTH, 268, '#FFFFFF', 3, 36),
    place(166, 152, wheel),
    hill(110, 284, '#A9E8B6'),
    hill(360, 288, '#8FDDA8'),
    [[350, 110], [416, 120], [382, 70], [366, 160], [408, 176]].map(([x, y], i) => balloon(x!, y!, CANDY[i]!)).join(''), // prettier-ignore
    box(330, 272, 108, 48, 0, '#FFF6FA') + times(4, (i) => box(337 + i * 27, 272, 13, 48, 0, '#FFA9C4')),
    path('M322 282L384 232L446 282ZM370 320L384 288L398 320Z', '#FF6F8E'),
  ],
  dreamy: [
    sky(fade('#3E2F96', '#D99BE6')),
    glow(230, 150, 190, '#FFF3C4', 0.55),
    confetti(WIDTH, 260, 30, ['#FFFFFF', '#FFE38A'], around(230, 150, 0, 130)),
    path('M250 44A106 106 0 1 0 330 196A88 88 0 0 1 250 44Z', fade('#FFF6C4', '#FFCF5A')),
    place(182, 176, smile(0, 0, '#9A4B0A'), 0.85, 20),
    [[60, 90], [320, 100], [400, 150]].map(([x, y]) => line(`M${x} 0V${y}`, '#FFFFFF', 1.6) + icon('star', x!, y!, 50)).join(''), // prettier-ignore
    clouds(WIDTH, 282, '#C3A3EA', 3, 40),
    clouds(WIDTH, 322, '#F8E8FC', 8, 42),
  ],
  bright: [
    sky(morning),
    sunburst(230, 130, 420, 0.6),
    CANDY.map((color, i) => circle(230, 290, 236 - i * 15, 'none', `stroke="${color}" stroke-width="16"`)).join(''),
    glow(230, 196, 120, '#FFF3A8'),
    circle(230, 196, 58, fade('#FFF0A0', '#FFC23E')),
    smile(230, 194, '#9A4B0A'),
    hill(70, 254, '#B5EBA6'),
    hill(380, 266, '#8FDD9C'),
    sunflower(58, 226, 1),
    sunflower(136, 282, 0.7),
    sunflower(400, 220, 1.05),
    sunflower(322, 290, 0.66),
  ],
}

/** Its corners are round like those of the frame in which it hangs. */
const scene = (body: string[]): Single => ({
  width: WIDTH,
  height: HEIGHT,
  scale: 1.5,
  quality: 66,
  body: group(`clip-path="${clip(box(0, 0, WIDTH, HEIGHT, 10, '#000'))}"`, ...body),
})

/** Yellow light alone turns grey before violet. */
const firefly = (x: number, y: number) => glow(x, y, 22, '#FF8FD0', 0.6) + circle(x, y, 3.5, '#FFF3A8')

/** What the last butterfly brings, a picture for each style, and the night meadow in which it is shown. */
export default {
  ...Object.fromEntries(
    Object.entries(scenes).map(([style, body]) => [`res/texture/inspiration/${style}.webp`, scene(body)]),
  ),
  'res/ui/bg/inspiration_bg.webp': {
    width: 576,
    // It is stretched over the whole screen, and most phones are long.
    height: 1220,
    scale: 1.4,
    quality: 66,
    body: [
      box(0, 0, 576, 1220, 0, fade('#241A66', '#8A5CC8')),
      glow(288, 380, 400, '#FFD9F0', 0.5),
      // Not where the picture and its score lie.
      confetti(576, 1090, 50, ['#FFFFFF', '#FFE38A', '#BFD9FF'], (x, y) => y > 150 && y < 700 && x > 22 && x < 554),
      clouds(576, 780, '#4A3A9A', 4, 70),
      clouds(576, 1080, '#33287A', 7, 60),
      times(13, (i) => firefly(20 + ((i * 167) % 540), 720 + ((i * 97) % 470))),
      times(12, (i) => blossom(14 + i * 50, 1200 - (i % 3) * 14, 1.6, i % 2 ? '#B897F7' : '#F79BCB')),
    ].join(''),
  },
} satisfies Singles
