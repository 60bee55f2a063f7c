/*
 * Builds a potion bottle from a short record of shape, colour, level and decoration, with a
 * resting animation and an opening burst. Half an outline is mirrored into a closed one, which
 * then serves the back, the liquid's clip and the glass, so these fit each other. Bones, layers
 * and animations meet by generated names such as `bubble0` or `spark3`, so their counts have to
 * agree. The resting animation depends on the liquid's level, while the opening one is built once
 * at load and shared by the bottles.
 */
import type { FigureAnimation } from '../../../src/engine/2d/figureFormat'
import { clip } from '../../ui/draw/svg'
import {
  curve,
  dot,
  dots,
  fade,
  fill,
  glowSpot,
  heart,
  mix,
  piece,
  put,
  star,
  stroke,
  tones,
  type Tones,
} from '../drawing/pen'
import { FigureDrawing, at } from '../FigureDrawing'
import type { Weigh } from '../Layer'
import { BACK, IN, OUT, SOFT, hum, keys, size } from '../motion/keys'

/** Bottles of the destiny test: foot at 0, 0, about 190 high. */

/** Right half of the glass, from the lip down to the foot. */
const SHAPES = {
  round: '13,-146! 12,-126 34,-116 59,-84 59,-44 38,-10 18,-3!',
  heart: '12,-146! 12,-130 32,-136 60,-122 63,-90 42,-46 15,-14 15,-3!',
  star: '12,-146! 13,-130 22,-112 60,-106 66,-92 42,-62 50,-18 42,-6 18,-12 0,-18',
  crystal: '12,-146! 12,-128! 46,-114! 60,-80! 34,-3!',
  drop: '11,-150! 11,-128 20,-106 46,-68 49,-34 34,-8 16,-3!',
}

/**
 * Heights are y values above the foot and so negative: a level of -100 is a fuller bottle than one
 * of -70.
 */
interface Bottle {
  shape: keyof typeof SHAPES
  color: string
  /** Height of the liquid. */
  level: number
  /**
   * Drawn around 0, 0, which becomes the cork's place; the cork is painted after it and covers its
   * lowest part.
   */
  stopper: string
  badge: string
  badgeAt: number
}

/** Stands on 0, 0. */
const flame = (r: number, color: string, w: number) =>
  piece(
    `M0 ${-r * 2}Q${r * 0.3} ${-r * 1.4} ${r * 0.8} ${-r}Q${r * 1.2} 0 0 0Q${-r * 1.2} 0 ${-r * 0.8} ${-r * 0.9}` +
      `Q${-r * 0.5} ${-r} ${-r * 0.4} ${-r * 1.3}Q${-r * 0.1} ${-r * 1.5} 0 ${-r * 2}Z`,
    color,
    '',
    { w },
  )
/**
 * Two arcs between the same ends, the inner one with 0.83 of the radius. The ends lie about 1.57 r
 * apart, so that factor must stay above 0.78, or SVG enlarges the arc by itself.
 */
const moon = (r: number, color: string, w: number) =>
  piece(
    `M${r * 0.3} ${-r}A${r} ${r} 0 1 0 ${r} ${r * 0.4}A${r * 0.83} ${r * 0.83} 0 0 1 ${r * 0.3} ${-r}Z`,
    color,
    '',
    { w },
  )
const gem = piece(
  curve('-15,-3! -8,-14! 8,-14! 15,-3! 0,14!'),
  fade('#E9FAFF', '#7FC8FF'),
  stroke('M-15 -3H15M-5 -3L0 14L5 -3L0 -14Z', '#fff', 1.6, 0.9),
  { w: 2.8 },
)
const gemBadge = piece(
  curve('-13,-4! -6.5,-13! 6.5,-13! 13,-4! 0,13!'),
  '#FFFFFF',
  stroke('M-13 -4H13M-4 -4L0 13L4 -4', '#7FC8FF', 1.6),
  { w: 2.2 },
)

export const bottles: Record<'brave' | 'rose' | 'sun' | 'ice' | 'night', Bottle> = {
  rose: {
    shape: 'heart',
    color: '#FF6FA8',
    level: -100,
    stopper: put(0, -14, heart(15, '#FF8DB8', 2.8)),
    badge: heart(13, '#FFFFFF', 2.2),
    badgeAt: -76,
  },
  brave: {
    shape: 'drop',
    color: '#F0405E',
    level: -70,
    stopper: put(0, -2, flame(17, fade('#FFE38A', '#F4552E'), 2.8)),
    badge: flame(11, '#FFFFFF', 2.2),
    badgeAt: -30,
  },
  sun: {
    shape: 'star',
    color: '#FFB52E',
    level: -84,
    stopper: put(0, -15, star(18, '#FFD75A', 2.8)),
    badge: star(15.6, '#FFFFFF', 2.2),
    badgeAt: -74,
  },
  ice: { shape: 'crystal', color: '#4FB4F5', level: -90, stopper: put(0, -14, gem), badge: gemBadge, badgeAt: -60 },
  night: {
    shape: 'round',
    color: '#A684F2',
    level: -78,
    stopper: put(0, -15, moon(15, fade('#FFF3B8', '#FFC93C'), 2.8)),
    badge: moon(13, '#FFFFFF', 2.2),
    badgeAt: -54,
  },
}

/**
 * Has to equal the length of the `sparks` list in `potion`, since `open` makes tracks for spark0
 * to spark5 from this number.
 */
const SPARKS = 6
const BUBBLES = [
  { x: -14, y: -26, r: 5 },
  { x: 12, y: -20, r: 3.6 },
  { x: 0, y: -34, r: 4.4 },
]

function liquid(outline: ReturnType<typeof dots>, level: number, t: Tones): string {
  // Shrinks the outline towards 0, -66 to leave room for the glass: the point 59, -84 becomes
  // 51.3, -82.2.
  const inner = curve(outline.map(([x, y, corner]) => [x * 0.87, (y + 66) * 0.9 - 66, corner] as const))
  // Runs from -80 to 80, wider than the shapes, whose points reach 66 at most; the clip cuts it to
  // the bottle.
  const surface = `M-80 ${level}Q-40 ${level - 9} 0 ${level}T80 ${level}`
  const body =
    fill(`${surface}V10H-80Z`, fade(t.light, mix(t.base, '#7A2A9A', 0.22), 0, 0, 0, 1, t.base)) +
    fill(`${surface}V${level + 7}Q40 ${level + 16} 0 ${level + 7}T-80 ${level + 7}Z`, t.glow, 0.8) +
    fill(`M80 ${level + 16}V10H0Q44 -24 46 ${level + 34}Q54 ${level + 18} 80 ${level + 16}Z`, t.dark, 0.4) +
    dot(-22, -30, 4, '#fff', 0.35) +
    dot(16, -48, 3, '#fff', 0.4) +
    dot(-8, -56, 2.4, '#fff', 0.45)
  return `<g clip-path="${clip(`<path d="${inner}"/>`)}">${body}</g>`
}

function glass(outline: string, { shape, badge, badgeAt }: Bottle): string {
  const facets =
    shape === 'crystal'
      ? stroke('M-46 -114L-22 -80L0 -114L22 -80L46 -114M-60 -80H60M-22 -80L0 -3L22 -80', '#fff', 2, 0.55)
      : ''
  // The transform reads from right to left: move 0, -66 to the origin, scale, move back. Without
  // the two moves the inner line would shrink towards the foot.
  const inner = `<g transform="translate(0 -66) scale(.84) translate(0 66)">${stroke(outline, '#fff', 2.4, 0.5)}</g>`
  // The drop is too narrow at y -92 for the usual gloss, so its streak starts lower and further
  // in.
  const gloss =
    shape === 'drop'
      ? stroke('M-30 -66Q-40 -46 -34 -30', '#fff', 7, 0.9) + dot(-27, -17, 3.6, '#fff', 0.9)
      : stroke('M-46 -92Q-52 -66 -40 -42', '#fff', 7, 0.9) + dot(-33, -29, 3.6, '#fff', 0.9)
  return piece(outline, 'none', facets + inner + gloss, { w: 3.6 }) + put(2, badgeAt, badge)
}

function cloud({ base, glow }: Tones): string {
  const puffs = dots('-24,0 24,-1 -12,-15 13,-17 0,3')
  const radii = [13, 13, 15, 16, 15]
  // The coloured circles are painted before the white ones, so the extra 2.4 shows as a rim round
  // the whole cloud and not between its puffs. `radii` follows the order of `puffs`.
  const round = (color: string, more: number, opacity: number) =>
    puffs.map(([x, y], i) => dot(x, y, radii[i]! + more, color, opacity)).join('')
  return round(base, 2.4, 0.8) + round('#FFFFFF', 0, 1) + dot(4, 6, 16, glow, 0.7, 8)
}

/** The liquid's upper edge hangs on two bones that rise and fall in turn. */
const slosh: Weigh = (x, y, top, height) => {
  // 1 at `top`, 0 from 55 percent of the height down, so the lower liquid stays with the bottle.
  const free = Math.max(0, 1 - (y - top) / (height * 0.55))
  // Passes from the left bone to the right one between x -45 and 45. The three weights add up to
  // 1; at the top in the middle both waves get 0.5.
  const right = Math.min(1, Math.max(0, 0.5 + x / 90))
  return [
    ['bottle', 1 - free],
    ['waveL', free * (1 - right)],
    ['waveR', free * right],
  ]
}

export function potion(bottle: Bottle): FigureDrawing {
  const { shape, color, level } = bottle
  const t = tones(color)
  const right = dots(SHAPES[shape])
  // The outline goes down the right side and back up the left, so the mirrored points are needed
  // in reverse. `toReversed` copies and leaves `right` intact for the next line. Points on the
  // axis are dropped, or the star's 0, -18 would appear twice.
  const left = right.toReversed().filter(([x]) => x > 0)
  const points = [...right, ...left.map(([x, y, corner]) => [-x, y, corner] as const)]
  const outline = curve(points)
  const figure = new FigureDrawing()
    .bone('root', undefined, 0, 0)
    .bone('bottle', 'root', 0, 0)
    .bone('waveL', 'bottle', -30, level)
    .bone('waveR', 'bottle', 30, level)
    .bone('cork', 'bottle', 0, -150)
    .bone('glow', 'root', 0, -66)
    .bone('puff', 'bottle', 0, -160)

  // The order of these calls is the order of painting: glow and back lie behind the liquid,
  // bubbles rise between it and the glass, and cork and collar cover the neck.
  figure.layer('glow', 'glow', glowSpot(0, 0, 92, 92, t.light, 0.8), at(0, -66))
  figure.layer('back', 'bottle', piece(outline, fade('#FFFFFF', t.glow), '', { w: 0 }))
  figure.layer('liquid', 'bottle', liquid(points, level, t), at(), { weigh: slosh, cells: [5, 6] })
  BUBBLES.forEach(({ x, y, r }, i) => {
    const bubble = `<circle r="${r}" fill="#fff" fill-opacity=".4" stroke="#fff" stroke-width="1.5"/>`
    figure.bone(`bubble${i}`, 'bottle', x, y).layer(`bubble${i}`, `bubble${i}`, { bubble }, at(x, y))
  })
  figure.layer('glass', 'bottle', glass(outline, bottle))
  figure.layer('puff', 'puff', cloud(t), at(0, -160), { hidden: true })
  const cork = piece('M-10 -5H10L8 9H-8Z', fade('#F3C79A', '#C98A5A'), '', { w: 2.6 })
  figure.layer('cork', 'cork', bottle.stopper + cork, at(0, -150))
  const collar = 'M-17 -150Q0 -146 17 -150L16 -139Q0 -135 -16 -139Z'
  figure.layer('collar', 'bottle', piece(collar, fade('#FFF0A8', '#FFB52E'), dot(-8, -145, 2, '#fff', 0.9), { w: 2.8 }))
  const sparks = [
    star(9, '#FFE38A', 1.8),
    heart(8, color, 1.8),
    star(7, '#FFFFFF', 1.8),
    dot(0, 0, 5, t.light) + dot(-1.5, -1.5, 1.8, '#fff'),
    star(8, '#FFD75A', 1.8),
    heart(6.5, '#FFA3C6', 1.8),
  ]
  sparks.forEach((spark, i) => {
    figure
      .bone(`spark${i}`, 'bottle', 0, -140)
      .layer(`spark${i}`, `spark${i}`, { spark }, at(0, -140), { hidden: true })
  })
  figure.animations = { idle1: rest(level), open }
  return figure
}

/** At rest the liquid rolls and bubbles rise. */
function rest(level: number): FigureAnimation {
  // The y track is an offset from the bubble's own place, so bubble 0 at -26 ends at level + 6,
  // just under the surface. The last bubble starts at 0.6 and arrives at 2.1, inside the duration
  // of 2.4.
  const rise = (i: number) => ({ y: keys([0, 0], [0.3 * i, 0], [0.3 * i + 1.5, level + 32]), x: hum(3, 2, i * 0.3) })
  // Fades in and out within the same 1.5 seconds as the rise, so a bubble is invisible when it
  // returns to the bottom.
  const show = (i: number) => {
    const start = 0.3 * i
    return { alpha: keys([0, 0], [start, 0], [start + 0.25, 1], [start + 1.25, 1], [start + 1.5, 0]) }
  }
  return {
    duration: 2.4,
    bones: {
      bottle: { y: hum(3, 1, 0, -4), rotate: hum(2.2, 1, 0.1) },
      waveL: { y: hum(3.4, 1, 0.3) },
      waveR: { y: hum(-3.4, 1, 0.3) },
      cork: { rotate: hum(2.5, 1, 0.3) },
      glow: size(hum(0.05, 1, 0, 1)),
      ...Object.fromEntries(BUBBLES.map((_, i) => [`bubble${i}`, rise(i)])),
    },
    slots: Object.fromEntries(BUBBLES.map((_, i) => [`bubble${i}`, show(i)])),
  }
}

/** The cork jumps out in a curve, a cloud and sparks follow. */
const open: FigureAnimation = {
  duration: 1.3,
  bones: {
    bottle: {
      scaleY: keys([0, 1, OUT], [0.18, 0.88, OUT], [0.3, 1.1, SOFT], [0.45, 0.97, SOFT], [0.6, 1]),
      scaleX: keys([0, 1, OUT], [0.18, 1.09, OUT], [0.3, 0.94, SOFT], [0.45, 1.02, SOFT], [0.6, 1]),
      rotate: keys([0, 0], [0.06, -3], [0.12, 3], [0.18, -2], [0.26, 0]),
    },
    waveL: { y: keys([0.2, 0], [0.34, -9, SOFT], [0.5, 7, SOFT], [0.7, -4, SOFT], [0.9, 0]) },
    waveR: { y: keys([0.2, 0], [0.34, 7, SOFT], [0.5, -8, SOFT], [0.7, 4, SOFT], [0.9, 0]) },
    cork: {
      y: keys([0, 0], [0.18, 3, OUT], [0.5, -74, IN], [0.95, -6]),
      x: keys([0.2, 0], [0.95, 78]),
      rotate: keys([0.2, 0], [0.95, 300]),
    },
    puff: { ...size(keys([0.2, 0.2, BACK], [0.5, 1.1], [1, 1.35])), y: keys([0.2, 4, OUT], [1, -34]) },
    glow: size(keys([0.2, 1, BACK], [0.5, 1.25, SOFT], [1.3, 1])),
    ...Object.fromEntries(Array.from({ length: SPARKS }, (_, i) => [`spark${i}`, flight(i)])),
  },
  slots: {
    cork: { alpha: keys([0.7, 1], [0.95, 0]) },
    puff: {
      attachment: [
        [0, null],
        [0.2, 'puff'],
        [1.1, null],
      ],
      alpha: keys([0.5, 0.95], [1.05, 0]),
    },
    ...Object.fromEntries(BUBBLES.map((_, i) => [`bubble${i}`, { alpha: keys([0, 0]) }])),
    ...Object.fromEntries(
      Array.from({ length: SPARKS }, (_, i) => [
        `spark${i}`,
        {
          attachment: [
            [0, null],
            [sparkStart(i), 'spark'],
          ],
          alpha: keys([0.9, 1], [1.25, 0]),
        },
      ]),
    ),
  },
}

/**
 * Gives 0.22, 0.27 or 0.32. The slots in `open` and `flight` both use it, so a spark appears at
 * the moment it starts to move.
 */
function sparkStart(i: number): number {
  return 0.22 + (i % 3) * 0.05
}

function flight(i: number) {
  // Six directions from -150 to -30 degrees; y points down, so the fan opens upwards.
  const angle = ((-150 + i * 24) * Math.PI) / 180
  // Scatters the distances without randomness: 62, 69, 76, 83, 90 and 67 for the six sparks.
  const far = 62 + ((i * 37) % 30)
  const start = sparkStart(i)
  // A spark rises 10 past this height and then falls to 26 below it. For spark 0 it is -31, so y
  // goes to -41 and ends at -5.
  const top = Math.sin(angle) * far
  return {
    x: keys([start, 0, OUT], [start + 0.7, Math.cos(angle) * far]),
    y: keys([start, 0, OUT], [start + 0.5, top - 10, IN], [1.25, top + 26]),
    rotate: keys([start, 0], [1.25, i % 2 ? 140 : -140]),
    ...size(keys([start, 0.3, BACK], [start + 0.25, 1.15], [1.25, 0.7])),
  }
}
