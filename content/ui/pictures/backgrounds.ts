import { magicCircle } from '../draw/magicCircle'
import { around, castle, clouds, confetti, dusk, glow, sunburst } from '../draw/scenery'
import { box, circle, fade, group, heartPath, path, place } from '../draw/svg'
import { blossom } from '../kit/marks'
import type { Single, Singles } from './Single'

const whole = (...body: string[]): Single => ({
  width: 768,
  height: 1252,
  scale: 1.5,
  body: body.join(''),
})
const sparks = ['#FFFFFF', '#FFE9A6', '#FFD0E2']

const many = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

/** The ring of light in which fairies and players bond, seen along the ground. */
const ring = (y: number) =>
  glow(384, y, 360, '#FFF6CE', 0.55) +
  group(
    `transform="translate(384 ${y}) scale(1 .3)"`,
    circle(0, 0, 316, '#EFE2FF', 'opacity=".75"'),
    magicCircle(214, '#A06BE6', 7),
  )

/** Even places round the middle of the tree's crown. */
const strewn = (i: number, apart: number) =>
  [44 + Math.cos(i * 2.4) * Math.sqrt(i) * apart, 150 + Math.sin(i * 2.4) * Math.sqrt(i) * apart * 1.25] as const

/** At the left edge; its crown frames the top. */
const blossomTree =
  path('M-20 960Q40 700 18 420L70 300L60 440Q80 740 92 960Z', fade('#8A5FA8', '#6B4490')) +
  many(19, (i) => circle(...strewn(18 - i, 33), 62, ['#EE7FB4', '#FF9DC6', '#FFBAD6'][Math.floor(i / 7)]!)) +
  many(26, (i) => blossom(...strewn(i, 34), 1.4, '#FFFFFF'))

const bushes = many(5, (i) => {
  const [x, y] = [i * 66 - 10, 1180 - (i % 2) * 30 + i * 16]
  const bush = circle(x, y, 74, i % 2 ? '#3F9F98' : '#55B8A2')
  return bush + many(5, (n) => blossom(x - 44 + n * 22, y - 30 + ((n * 37) % 50), 1.7, sparks[(i + n) % 3]!))
})

/** Backgrounds of whole screens, larger than any canvas. */
export default {
  'res/ui/bg/contract_bg.jpg': {
    ...whole(
      box(0, 0, 768, 1252, 0, fade('#7E63DC', '#FFC3DE')),
      // The dolls' cards begin below.
      confetti(768, 760, 40, sparks, (x, y) => y > 110 || Math.abs(x - 384) > 230),
      glow(384, 620, 470, '#FFE9F6', 0.6),
      group('opacity=".45"', place(384, 860, castle('#E3C6F7', '#B792EA'), 1.7)),
      clouds(768, 880, '#CFA6E8', 4, 60),
      box(0, 930, 768, 330, 0, fade('#8FD9C0', '#4FB3A6')),
      ring(1010),
      [0, 1]
        .map((side) => group(`transform="translate(${side * 768} 0) scale(${side ? -1 : 1} 1)"`, blossomTree, bushes))
        .join(''),
    ),
    scale: 1.2,
    quality: 84,
  },
  'res/ui/bg/over_bg.jpg': whole(
    // Deep enough for fair skin and white lace to stand out.
    box(0, 0, 768, 1252, 0, fade('#6F52D6', '#F79BCB')),
    sunburst(384, 600, 980, 0.22),
    confetti(768, 1000, 60, sparks, around(384, 600, 0, 310)),
    glow(384, 600, 440, '#FFD9F0', 0.45),
    path(heartPath(384, 606, 236), fade('#FFA9CD', '#F0609F'), 'stroke="#fff" stroke-width="8"'),
    glow(384, 590, 190, '#FFE9F3', 0.6),
    path(
      heartPath(384, 608, 258),
      'none',
      'stroke="#FFF3C4" stroke-width="9" stroke-dasharray="0 22" stroke-linecap="round"',
    ),
    clouds(768, 1010, '#E9B5EE', 4, 78),
    clouds(768, 1110, '#FBD9F0', 7, 88),
  ),
  'res/ui/bg/friends_bg.jpg': whole(
    box(0, 0, 768, 1252, 0, dusk),
    sunburst(384, 474, 980, 0.3),
    // Behind the photo and the letter below it.
    confetti(768, 1180, 46, sparks, (x, y) => y > 60 && y < 1020 && Math.abs(x - 384) < 280),
  ),
} satisfies Singles
