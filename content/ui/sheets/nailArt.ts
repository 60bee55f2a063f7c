import {
  BACKGROUNDS,
  BRACELETS,
  FIGURES,
  FINGERS,
  GEMS,
  NAIL,
  PATTERNS,
  PETS,
  RINGS,
  SHAPES,
  TATTOOS,
  VARNISHES,
} from '../../tables/nailArt'
import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { blur, circle, clip, ellipse, fade, gradient, group, heartPath, line, path, place, starPath } from '../draw/svg'
import { ink } from '../draw/colors'

const { width, height } = NAIL
const pen = `stroke="${ink}" stroke-width="1.6" stroke-linejoin="round" stroke-linecap="round"`

/** Outlines of the nails, from one side of the cuticle round the tip to the other side. */
const TIPS: Record<(typeof SHAPES)[number], string> = {
  almond: 'C3 24 12 4 20 3C28 4 37 24 35 44',
  round: 'V22C5 9 12 5 20 5C28 5 35 9 35 22V44',
  oval: 'C2 18 10 6 20 6C30 6 38 18 35 44',
  square: 'L4 7Q4 4 7 4H33Q36 4 36 7L35 44',
  squoval: 'L4 14Q4 5 13 5H27Q36 5 36 14L35 44',
  coffin: 'L10 6Q11 3 14 3H26Q29 3 30 6L35 44',
  stiletto: 'C5 26 15 10 20 1C25 10 35 26 35 44',
  short: 'V28C5 20 11 17 20 17C29 17 35 20 35 28V44',
  petal: 'C0 24 6 10 14 9Q18 9 20 3Q22 9 26 9C34 10 40 24 35 44',
  heart: 'V17C5 7 10 4 14 4Q19 4 20 11Q21 4 26 4C30 4 35 7 35 17V44',
}
const outline = (shape: string) => `M5 44${TIPS[shape]}Q35 54 20 54Q5 54 5 44Z`

const nail = (body: string): Picture => ({ width, height, body })
const shine = (shape: string) =>
  group(
    `clip-path="${clip(path(outline(shape), '#000'))}"`,
    path(outline(shape), 'none', `stroke="#8A2F5A" stroke-width="3" opacity=".55"`),
    line('M12 40Q9 26 14 14', '#FFFFFF', 4, 'opacity=".75" stroke-linecap="round"'),
    line('M28 14Q31 20 31 27', '#FFFFFF', 2, 'opacity=".5" stroke-linecap="round"'),
  )
const bare = (shape: string) => path(outline(shape), fade('#FFF1EC', '#FFC9C0'))

const shapes: Pictures = Object.fromEntries(
  SHAPES.flatMap((shape, i): [string, Picture][] => [
    [`10/${1001 + i}`, nail(bare(shape))],
    [`10/${1001 + i}_shine`, nail(shine(shape))],
    [`10/${1001 + i}_icon`, nail(bare(shape) + shine(shape))],
  ]),
)

/** Paint covers the whole box; the nail cuts it to its shape. */
const varnish = (color: string) =>
  `<rect width="${width}" height="${height}" fill="${color}"/>` +
  `<rect width="${width}" height="${height}" fill="${gradient([
    [0, '#FFFFFF', 0.35],
    [0.4, '#FFFFFF', 0],
    [1, '#6A2070', 0.22],
  ])}"/>`

const rows = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('')
const patterns: Record<(typeof PATTERNS)[number], string> = {
  tips: path('M0 0H40V17Q20 27 0 17Z', '#FFFFFF'),
  stripes: rows(5, (i) => line(`M0 ${6 + 11 * i}L40 ${-6 + 11 * i}`, '#FFFFFF', 4)),
  dots: rows(15, (i) =>
    circle(6 + (i % 3) * 14 + (Math.floor(i / 3) % 2) * 6, 6 + Math.floor(i / 3) * 11, 3.4, '#FFFFFF'),
  ),
  waves: rows(5, (i) => line(`M-2 ${8 + 11 * i}q5.5 -7 11 0t11 0t11 0t11 0`, '#BFF3FF', 3)),
  check: rows(3, (i) => line(`M${7 + 13 * i} 0V56M0 ${9 + 19 * i}H40`, '#FFFFFF', 4, 'opacity=".6"')),
  glitter: rows(22, (i) => {
    const [x, y] = [(i * 17) % 40, (i * 23) % 56]
    return path(starPath(x, y, 2 + (i % 3), 0.3), ['#FFE27A', '#FFFFFF', '#FF9AD0'][i % 3]!)
  }),
}

const flower = (x: number, y: number, size: number, petals: string, heart = '#FFD75A') =>
  place(
    x,
    y,
    rows(5, (i) => place(0, 0, ellipse(0, -4.6, 3.3, 4.2, petals), 1, i * 72)) + circle(0, 0, 2.8, heart),
    size,
  )
const moon = (x: number, y: number, r: number, fill: string) =>
  path(
    `M${x + r * 0.4} ${y - r}A${r} ${r} 0 1 0 ${x + r * 0.9} ${y + r * 0.5}A${r * 0.85} ${r * 0.85} 0 0 1 ${x + r * 0.4} ${y - r}Z`,
    fill,
  )

const figures: Record<(typeof FIGURES)[number], string> = {
  heart: path(heartPath(20, 30, 10), '#F0405E'),
  star: path(starPath(20, 30, 11), '#FFC83A'),
  flower: flower(20, 30, 1.3, '#FFFFFF'),
  cherry:
    line('M14 34Q16 24 25 19Q26 27 27 36', '#4F9A4A', 2) + circle(13, 37, 5, '#E02F4A') + circle(27, 39, 5, '#E02F4A'),
  moon: moon(20, 30, 10, '#FFE27A'),
  paw: ellipse(20, 34, 7, 5.6, '#6B4A58') + rows(3, (i) => circle(12.5 + 7.5 * i, i === 1 ? 23.5 : 26, 3.2, '#6B4A58')),
}

const bow = (x: number, y: number, size: number, fill: string) =>
  place(
    x,
    y,
    path('M0 0C-5 -8 -13 -8 -13 -1C-13 7 -5 6 0 0C5 -8 13 -8 13 -1C13 7 5 6 0 0Z', fill) + circle(0, 0, 3, '#FFFFFF'),
    size,
  )
const gold = fade('#FFF0B0', '#F0A82A')
export const gems: Record<(typeof GEMS)[number], string> = {
  bow: bow(15, 15, 1, '#FF7FB0'),
  pearl: circle(15, 15, 9, fade('#FFFFFF', '#E8D4E8')) + circle(12, 12, 2.6, '#FFFFFF', 'stroke="none"'),
  ruby:
    path('M7 9H23L27 15L15 27L3 15Z', fade('#FF8FA8', '#C81E3E')) +
    line('M3 15H27M11 9L9 15L15 26L21 15L19 9', '#FFD0DA', 1, 'stroke-opacity=".8"'),
  heart: path(heartPath(15, 15, 11), fade('#FFB0D0', '#F0508E')),
  star: path(starPath(15, 16, 12), gold),
  flower: flower(15, 15, 1.35, '#FFF4FA', '#FF7FB0'),
  crown: path('M4 23V8L10 14L15 5L20 14L26 8V23Z', gold) + circle(15, 18, 2.2, '#F0405E'),
  butterfly:
    path('M15 14C10 2 1 5 3 13C4 19 10 19 15 16C20 19 26 19 27 13C29 5 20 2 15 14Z', '#8FB8FF') +
    path('M15 16C9 18 8 26 12 26C15 26 15 20 15 16C15 20 15 26 18 26C22 26 21 18 15 16Z', '#C8A0FF'),
}

const stones: Record<(typeof RINGS)[number], string> = {
  gold: circle(26, 12, 4.5, gold),
  ruby: place(14, 0, gems.ruby!, 0.8),
  flower: flower(26, 12, 1.5, '#FFB8D8'),
  moon: moon(26, 12, 9, '#FFE27A'),
}
const ring = (stone: string): Picture => ({
  width: 52,
  height: 26,
  body: group(pen, path('M2 9Q26 20 50 9V15Q26 27 2 15Z', gold), stone),
})

const tattoos: Record<(typeof TATTOOS)[number], string> = {
  mandala:
    rows(8, (i) =>
      place(
        50,
        45,
        path('M0 -10C-6 -18 -5 -30 0 -38C5 -30 6 -18 0 -10Z', 'none') + circle(0, -41, 2, '#B0587A'),
        1,
        i * 45,
      ),
    ) + circle(50, 45, 7, 'none'),
  vine:
    line('M10 74Q22 30 48 46Q72 60 90 14', '#B0587A', 2.4) +
    rows(7, (i) =>
      place(
        17 + 11 * i,
        [58, 46, 44, 49, 52, 44, 29][i]!,
        path('M0 0Q6 -9 14 -7Q10 3 0 0Z', 'none'),
        1,
        i % 2 ? 70 : -30,
      ),
    ),
  stars: rows(7, (i) => path(starPath(14 + 12 * i, 46 + 22 * Math.sin(i * 0.9), 8 - Math.abs(i - 3)), 'none')),
}
const tattoo = (body: string): Picture => ({
  width: 100,
  height: 90,
  body: group('stroke="#B0587A" stroke-width="2" stroke-linejoin="round" stroke-linecap="round" opacity=".85"', body),
})

const band = (i: number): [number, number] => [8 + i * 15, 12 + 16 * Math.sin((Math.PI * (i + 0.5)) / 11)]
const bracelets: Record<(typeof BRACELETS)[number], string> = {
  pearls: rows(11, (i) => circle(...band(i), 8, fade('#FFFFFF', '#EAD0E2'))),
  charms:
    line('M6 12Q83 46 160 12', ink, 5) +
    line('M6 12Q83 46 160 12', '#FFD75A', 2.4) +
    path(heartPath(50, 36, 9), '#FF6FA0') +
    path(starPath(84, 42, 10), '#FFC83A') +
    moon(118, 36, 9, '#C8B0FF'),
  ribbon: path('M4 8Q83 40 162 8V22Q83 56 4 22Z', fade('#FFA8C9', '#F0528E')) + bow(83, 34, 1.6, '#FF7FB0'),
  leaves:
    line('M6 12Q83 46 160 12', ink, 4.4) +
    line('M6 12Q83 46 160 12', '#7CC96A', 2) +
    rows(9, (i) =>
      place(
        16 + 17 * i,
        14 + 15 * Math.sin((Math.PI * (i + 0.6)) / 9.4),
        path('M0 0Q4 -10 13 -9Q11 1 0 0Z', '#A0DC8A'),
        1,
        i % 2 ? 75 : -20,
      ),
    ),
}

const CLOTHS: Record<(typeof BACKGROUNDS)[number], [string, string]> = {
  rose: ['#FFE0EC', '#FFC2D8'],
  sky: ['#E0F4FF', '#B8E0FF'],
  mint: ['#E0FAF0', '#B0EBD4'],
  night: ['#5A4A9A', '#3A2F72'],
}
const cloth = ([pale, deep]: [string, string]): Picture => ({
  width: 240,
  height: 280,
  body:
    `<rect x="4" y="4" width="232" height="272" rx="34" fill="${pale}" stroke="${deep}" stroke-width="6"/>` +
    rows(42, (i) =>
      path(heartPath(28 + (i % 6) * 37 + (Math.floor(i / 6) % 2) * 6, 28 + Math.floor(i / 6) * 37, 5), deep),
    ),
})

const fur = fade('#FFF4E4', '#FFD8B0')
const pets: Record<(typeof PETS)[number], string> = {
  kitten:
    path('M22 40L18 10L40 24M78 40L82 10L60 24', fur) +
    ellipse(50, 82, 26, 18, fur) +
    circle(50, 46, 32, fur) +
    path('M30 22L36 34M50 14V28M70 22L64 34', 'none', 'stroke="#F0A860" stroke-width="5"') +
    ellipse(38, 48, 4, 6, ink, 'stroke="none"') +
    ellipse(62, 48, 4, 6, ink, 'stroke="none"') +
    path('M46 58H54L50 62ZM50 62Q46 68 41 64M50 62Q54 68 59 64', '#FF8FB0'),
  bird:
    path('M30 66Q10 62 6 76Q20 84 36 80Z', '#4A9CF5') +
    circle(54, 56, 32, fade('#A8DCFF', '#5FA8F5')) +
    ellipse(58, 68, 18, 16, '#FFF4DC') +
    path('M82 46L98 52L82 60Z', '#FFB52E') +
    circle(66, 46, 5, ink, 'stroke="none"') +
    path('M34 52Q46 50 50 66Q36 74 28 64Z', '#3F86DC') +
    path('M50 24Q52 10 62 12Q58 18 60 25Z', '#4A9CF5'),
}

/** Where each finger leaves the palm, and half its width there and behind the nail. */
const ROOTS = [
  { at: [-66, 96], wide: 31, thin: 23 },
  { at: [-46, 168], wide: 26, thin: 21.5 },
  { at: [-6, 176], wide: 26, thin: 22 },
  { at: [36, 168], wide: 25, thin: 21.5 },
  { at: [70, 136], wide: 23, thin: 18.5 },
] as const

/** The hand: slim fingers that grow out of the palm, one outline round all of them. */
function hand(): Picture {
  const [half, top] = [180, 455]
  const fingers = FINGERS.map(({ nail: [x, y], turn }, i) => {
    const { at, wide, thin } = ROOTS[i]!
    const angle = (turn * Math.PI) / 180
    const root = [half + at[0], top - at[1]] as const
    const tip = [half + x + Math.sin(angle) * 2, top - y - Math.cos(angle) * 2] as const
    const length = Math.hypot(tip[0] - root[0], tip[1] - root[1])
    const [dx, dy] = [(tip[0] - root[0]) / length, (tip[1] - root[1]) / length]
    /** A point along the finger (0 root, 1 tip) and to its side. */
    const point = (along: number, side: number) =>
      `${(root[0] + dx * length * along - dy * side).toFixed(1)} ${(root[1] + dy * length * along + dx * side).toFixed(1)}`
    const shape =
      `M${point(0, wide)}C${point(0.35, wide)} ${point(0.5, thin + 3)} ${point(1, thin)}` +
      `C${point(1 + 26 / length, thin)} ${point(1 + 26 / length, -thin)} ${point(1, -thin)}` +
      `C${point(0.5, -thin - 3)} ${point(0.35, -wide)} ${point(0, -wide)}Z`
    const crease = (along: number) =>
      `M${point(along, 9)}Q${point(along + 3 / length, 0)} ${point(along, -9)}` +
      `M${point(along + 5 / length, 6)}Q${point(along + 8 / length, 0)} ${point(along + 5 / length, -6)}`
    return { shape, shade: `M${point(0.1, -thin)}L${point(0.95, -thin + 3)}`, crease: crease(i ? 0.56 : 0.5) }
  })
  const palm =
    'M112 262C98 300 78 340 87 374C104 398 134 408 134 470H228C226 410 238 390 259 358C274 338 282 322 277 296C268 262 248 256 236 262Z'
  const whole = [palm, ...fingers.map(({ shape }) => shape)].join('')
  const all = (key: 'shade' | 'crease') => fingers.map((finger) => finger[key]).join('')
  return {
    width: 2 * half,
    height: 460,
    body:
      path(whole, ink, `stroke="${ink}" stroke-width="6" stroke-linejoin="round"`) +
      path(whole, '#FFE0D0') +
      group(
        `clip-path="${clip(path(whole, '#000'))}"`,
        line(all('shade'), '#F7A79C', 10, `filter="${blur(5)}" opacity=".6"`),
        line('M262 300C250 350 232 390 232 470', '#F7A79C', 18, `filter="${blur(8)}" opacity=".6"`),
        line('M120 286Q112 318 124 352', '#F7A79C', 8, `filter="${blur(5)}" opacity=".5"`),
        line(
          'M134 300Q150 268 154 240M176 292V236M216 296Q210 262 212 240',
          '#FFFFFF',
          9,
          `filter="${blur(6)}" opacity=".5"`,
        ),
      ) +
      line(all('crease'), '#E58F84', 2, 'stroke-linecap="round" opacity=".6"'),
  }
}

const numbered = <Name extends string>(
  type: number,
  first: number,
  names: Name[],
  draw: (name: Name) => Picture,
): Pictures => Object.fromEntries(names.map((name, i) => [`${type}/${first + i}`, draw(name)]))
const small = (body: string): Picture => ({ width: 30, height: 30, air: 1, body: group(pen, body) })

/** Everything of the nail shop, by the numbers of its parts. */
export default inFolder('res/mpart', {
  ...shapes,
  ...numbered(20, 2001, VARNISHES, (color) => nail(varnish(color))),
  ...numbered(30, 3001, PATTERNS, (name) => nail(patterns[name]!)),
  ...numbered(31, 3101, FIGURES, (name) => nail(figures[name]!)),
  ...numbered(40, 4001, GEMS, (name) => small(gems[name]!)),
  '40/13001': { width: 36, height: 30, air: 1, body: group(pen, bow(18, 15, 1.25, '#FF5F95')) },
  ...numbered(50, 5001, RINGS, (name) => ring(stones[name]!)),
  ...numbered(60, 6001, TATTOOS, (name) => tattoo(tattoos[name]!)),
  ...numbered(70, 7001, BRACELETS, (name) => ({ width: 166, height: 58, air: 2, body: group(pen, bracelets[name]!) })),
  ...numbered(80, 8001, BACKGROUNDS, (name) => cloth(CLOTHS[name]!)),
  ...numbered(90, 9001, PETS, (name) => ({
    width: 104,
    height: 104,
    air: 2,
    body: group(pen.replace('1.6', '3'), pets[name]!),
  })),
  '99/9901': hand(),
  brush: {
    width: 90,
    height: 90,
    body: place(
      8,
      8,
      group(
        `stroke="${ink}" stroke-width="2.6" stroke-linejoin="round"`,
        path('M-5 0Q0 -6 5 0L6 22H-6Z', '#F0528E'),
        path('M-7 22H7V30H-7Z', gold),
        path('M-6 30H6L4 92H-4Z', fade('#DCCBFF', '#A07CF0')),
      ),
      1,
      -45,
    ),
  },
})
