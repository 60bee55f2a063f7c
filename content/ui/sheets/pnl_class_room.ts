import { INK, dot, fade, fill, flower, glowSpot, heart, piece, put, star, stroke } from '../../figures/drawing/pen'
import { books, brushes, desk, door, slab, times, vase } from '../../figures/school/furniture'
import { inFolder, type Picture } from '../draw/Picture'
import { icon } from '../icons'
import { candy } from '../kit/candy'
import { spark } from '../kit/marks'

export const scale = 1.6

/** A drawing around its middle. */
const around = (width: number, height: number, body: string, air = 2): Picture => ({
  width,
  height,
  air,
  body: put(width / 2, height / 2, body),
})
const deskWith = (color: string, things: string) => around(156, 130, put(0, 55, desk(color, things)))
const plate = (kind: 'primary' | 'gold' | 'advert' | 'secondary', sign = ''): Picture => ({
  width: 120,
  height: 112,
  air: 12,
  body: candy(120, 112, 36, kind) + put(60, 46, sign),
})

const openBook =
  piece('M-44 -22H44V30H-44Z', '#A684F2') +
  [-1, 1]
    .map((side) =>
      put(
        0,
        0,
        piece(
          'M0 -20Q20 -34 39 -26V24Q20 16 0 28Z',
          '#FFFFFF',
          stroke('M9 -10Q20 -17 31 -14M9 1Q20 -6 31 -3M9 12Q20 5 31 8', '#CDB6FF', 3),
        ),
        0,
        side,
        1,
      ),
    )
    .join('') +
  put(
    26,
    -8,
    piece(
      'M-6 -30H6V14L0 28L-6 14Z',
      '#FFD75A',
      fill('M-6 14H6L0 28Z', '#FFE9D2') + fill(slab(-6, -30, 12, 9), '#F9669D'),
      { w: 2.6 },
    ),
    30,
  )
const smallBoard =
  piece(slab(-42, -30, 84, 60, 8), '#E9C79A') +
  piece(slab(-35, -23, 70, 46, 3), '#3F8F86', '', { w: 2 }) +
  stroke('M-26 0l7 8l13 -17', '#7FEBCB', 5) +
  stroke('M9 -8l16 16M25 -8l-16 16', '#FFA3C6', 5)
const yearbook =
  piece(slab(-24, -26, 50, 56, 6), '#FFFFFF') +
  piece(slab(-26, -30, 50, 54, 6), fade('#FFA3C6', '#F9669D'), fill(slab(-26, -30, 9, 54), '#DB3B7C')) +
  put(3, -3, star(13))

const EGG = 'M0 -66C34 -66 52 -16 52 14C52 46 28 62 0 62S-52 46 -52 14C-52 -16 -34 -66 0 -66Z'
const SHELL = 'M-52 8L-36 22L-20 6L-2 24L16 6L34 22L52 8C54 46 28 62 0 62S-54 46 -52 8Z'
const paint =
  stroke('M-60 -14q15 -14 30 0t30 0t30 0t30 0', '#FFD75A', 13) +
  stroke('M-60 40q15 -14 30 0t30 0t30 0t30 0', '#7FEBCB', 13) +
  times(3, (i) => put(i * 32 - 32, 13, heart(7, '#FFFFFF', 0))) +
  put(0, -42, star(9, '#FFFFFF', 0)) +
  stroke('M-34 -22Q-28 -46 -14 -54', '#fff', 6, 0.7)
const nest = piece(
  'M-64 42Q0 62 64 42Q62 76 0 76T-64 42Z',
  fade('#FFE3A0', '#E0A04E'),
  times(7, (i) => stroke(`M${i * 18 - 64} ${54 + (i % 2) * 8}l24 ${i % 2 ? -4 : 8}`, '#B5762E', 2.4, 0.7)),
)
const egg = (shape: string) => around(132, 156, piece(shape, fade('#FFB8D6', '#B897F7'), paint) + nest)

const TICK = 'M-15 1L-4 12L16 -12'
const CROSS = 'M-12 -12L12 12M12 -12L-12 12'
/** A teacher's two stamps; the one that was not taken turns grey. */
const stamp = (sign: string, kind: 'advert' | 'primary' | 'disabled'): Picture => ({
  width: 64,
  height: 64,
  air: 8,
  body: candy(64, 64, 32, kind) + put(32, 29, stroke(sign, INK, 12, 0.55) + stroke(sign, '#FFFFFF', 7.5)),
})
const mark = (sign: string, color: string) =>
  around(84, 84, put(0, 0, stroke(sign, '#FFFFFF', 12) + stroke(sign, color, 7.5), -6, 1.8))
const answer = (kind: 'secondary' | 'advert' | 'primary'): Picture => ({
  width: 88,
  height: 60,
  air: 8,
  body: candy(88, 60, 24, kind),
})
const sliced = (inset: number, body: string, size = 3 * inset): Picture => ({
  width: size,
  height: size,
  air: 10,
  grid: [inset, inset, inset, inset],
  body,
})
const ring = (color: string, width: number) => `<circle r="31" fill="none" stroke="${color}" stroke-width="${width}"/>`

/** A quarter of frosted glass with jagged edges towards its neighbours; the scene mirrors it into all four corners. */
const shard = piece(
  'M2 24Q2 2 24 2H170V240H2Z',
  fade('#D9C8FF', '#8F6FE6', 0, 0, 1, 1),
  fill('M0 0L110 90L0 170Z', '#fff', 0.22) +
    fill('M110 90L170 0V240Z', '#53318F', 0.14) +
    fill('M0 240L110 90L170 240Z', '#fff', 0.1) +
    stroke('M0 0L110 90L170 0M0 170L110 90L170 240', '#fff', 2, 0.6) +
    spark(34, 40, 1.3) +
    spark(138, 196, 1),
  { w: 4, ink: '#FFFFFF' },
)

/** The things of the class room, its homework and its eggs. */
export default {
  ...inFolder('res/ui/pnl_class_room', {
    desk1: deskWith('#FFA3C6', put(-50, 0, books)),
    desk2: deskWith('#B897F7', put(54, 0, vase)),
    desk3: deskWith('#7FDCC4', put(56, 0, brushes)),
    study: plate('primary', openBook),
    teach: plate('gold', smallBoard),
    summon: plate('advert'),
    waiting: plate('secondary'),
    yearbook: around(64, 64, yearbook),
    door: around(64, 64, put(0, 31, door(), 0, 0.27, 0.195) + stroke('M-20 31V-16Q-20 -30 0 -30T20 -16V31Z', INK, 3)),
    shadow: around(116, 28, glowSpot(0, 0, 56, 12, '#5B3F8C', 0.5)),
    flower: around(76, 76, flower(35, '#FF6F91', '#FFD75A', 5, 2.6)),
    shard: { width: 172, height: 242, body: shard },
    cover: sliced(
      36,
      piece(slab(2, 2, 104, 104, 26), fade('#FF9DC2', '#F0609F'), stroke(slab(11, 11, 86, 86, 18), '#FFE38A', 2.4), {
        w: 4,
        ink: '#8A1A54',
      }),
    ),
  }),
  ...inFolder('res/ui/pnl_class_stage', {
    paper: sliced(
      24,
      fill(slab(2, 8, 72, 70, 14), INK, 0.2) + piece(slab(1, 1, 70, 70, 14), '#FFFCF6', '', { w: 2.6, ink: '#B79BEA' }),
    ),
    tape: around(
      110,
      34,
      fill('M-54 -15H54l-5 7.5l5 7.5l-5 7.5l5 7.5H-54l5 -7.5l-5 -7.5l5 -7.5Z', '#FFA3C6', 0.9) +
        times(5, (i) => dot(i * 20 - 40, 0, 4, '#fff', 0.9)),
    ),
    ground: sliced(16, piece(slab(1, 1, 46, 46, 10), '#DDF1FF', '', { w: 2.4, ink: '#96C8EE' })),
    selected: sliced(27, piece(slab(2, 2, 77, 77, 23), '#FFE38A44', '', { w: 4, ink: '#FFB52E' })),
    on: sliced(30, stroke(slab(4, 4, 82, 82, 24), '#FFC93C', 8)),
    art_30: {
      width: 48,
      height: 10,
      grid: [0, 15, 0, 15],
      body: piece(slab(1, 1, 46, 8, 4), '#F9669D', '', { w: 2, ink: '#B03A76' }),
    },
    ok: stamp(TICK, 'advert'),
    ok_off: stamp(TICK, 'disabled'),
    no: stamp(CROSS, 'primary'),
    no_off: stamp(CROSS, 'disabled'),
    correct: mark(TICK, '#1DB892'),
    wrong: mark(CROSS, '#F0405E'),
    score: around(
      170,
      170,
      dot(0, 5, 82, INK, 0.2) +
        dot(0, 0, 82, '#F9669D') +
        dot(0, 0, 77, '#FFFFFF') +
        times(24, (i) => put(0, 0, dot(0, -68, 3, '#FFC3DC'), i * 15)),
    ),
    ring: around(88, 88, dot(0, 0, 42, '#FFFFFF') + ring(INK, 19) + ring('#E6DAFF', 14) + icon('lock', 0, -1, 32)),
    ring_full: around(88, 88, ring('#33CBA2', 14), 0),
  }),
  ...inFolder('res/ui/pnl_class_stage_math', {
    equals: around(40, 40, piece(slab(-16, -13, 32, 9, 3) + slab(-16, 4, 32, 9, 3), '#B897F7', '', { w: 2.6 })),
    normal: answer('secondary'),
    correct: answer('advert'),
    wrong: answer('primary'),
  }),
  ...inFolder('res/ui/pnl_class_color_eggs', {
    egg: egg(EGG),
    egg_open: egg(SHELL),
    light: around(
      64,
      64,
      times(12, (i) => put(0, 0, fill('M0 0L-5 -31H5Z', '#FFD75A', 0.55), i * 30)) + dot(0, 0, 19, '#FFEFA6', 0.7),
    ),
  }),
}
