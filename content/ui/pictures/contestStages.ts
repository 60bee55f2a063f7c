/*
 * Composes the contest's halls, its versus and photo backdrops and the ranking rooms from the
 * shared theatre pieces. Each scene lists its layers from back to front: a wall or drapes first,
 * then light and floor, with crowds, curtains or a valance near the end. The photo walls take a
 * function for their shape, so star and heart share one recipe: three sizes of faint white
 * overlap, and the middle, covered by all three, comes out lightest. Confetti often gets a test of
 * x and y, which keeps it to the places where it should be seen.
 */
import {
  beam,
  bothSides,
  bulbRing,
  bunting,
  column,
  crowd,
  drapes,
  floor,
  laurel,
  scene,
  valance,
  wall,
} from '../contests/theatre'
import { around, confetti, curtains, glow, sunburst } from '../draw/scenery'
import { circle, fade, heartPath, line, path, place, starPath } from '../draw/svg'
import type { Singles } from './Single'

/**
 * Shared by all confetti here, so that the scenes match although their walls differ in colour.
 */
const sparks = ['#FFFFFF', '#FFE9A6', '#FFD0E2']
const flags = ['#FF8FBF', '#FFD75A', '#7FEBCB', '#96DAFF']

/** Only its middle is seen in the photo. */
const photoWall = (top: string, bottom: string, shape: (size: number) => string) =>
  scene(
    0.6,
    wall(top, bottom),
    ...[620, 470, 320].map((size) => path(shape(size), '#FFFFFF', 'opacity=".16"')),
    glow(384, 560, 300, '#FFFFFF', 0.5),
    confetti(768, 1252, 70, sparks),
  )

/**
 * A window round x, 140 wide: straight sides from 470 up to 250, then a half circle of radius 70,
 * so its top is at 180, where the upright bar begins. The hall sets three of them 210 apart, which
 * leaves 70 px of wall between neighbours. The bars are a separate line over the filled shape,
 * since a stroke on the shape itself follows only its outline.
 */
const arch = (x: number) =>
  path(
    `M${x - 70} 470V250A70 70 0 0 1 ${x + 70} 250V470Z`,
    fade('#9FD3FF', '#FFE3F0'),
    'stroke="#FFFFFF" stroke-width="9"',
  ) + line(`M${x} 180V470M${x - 70} 290H${x + 70}`, '#FFFFFF', 5)

/** The places of the makeup contest, the closing show, the rankings and the champion. */
export default {
  'res/ui/bg/pvp_hall.jpg': scene(
    1.1,
    drapes('#E8558F', '#A81F62'),
    floor(900, '#F7B9A0', '#C9709A'),
    beam(60, 0, -22),
    beam(708, 0, 22),
    confetti(768, 900, 30, sparks),
    valance(200, '#F9669D', '#8A1A54'),
  ),
  'res/ui/bg/pvp_select.jpg': scene(
    1,
    wall('#3B3A9E', '#B274DC'),
    beam(90, 0, -20, '#9FE3FF'),
    beam(678, 0, 20, '#FFB8E0'),
    glow(384, 560, 420, '#D9C6FF', 0.6),
    confetti(768, 900, 34, sparks, around(384, 590, 200, 390)),
    path(
      starPath(384, 590, 370, 0.6),
      fade('#5DA9F2', '#8F6FE6'),
      'stroke="#FFE38A" stroke-width="14" stroke-linejoin="round"',
    ),
    path(
      starPath(384, 590, 325, 0.6),
      'none',
      'stroke="#FFFDF0" stroke-width="12" stroke-dasharray="0 28.96" stroke-linecap="round"',
    ),
    glow(384, 540, 240, '#FFFFFF', 0.55),
    crowd(850, '#6A4BB8', 1),
    crowd(920, '#49308F', 5),
  ),
  'res/ui/bg/pvp_versus.jpg': scene(
    0.95,
    wall('#3D6FD6', '#8FB8F8'),
    path('M450 0L366 560L410 560L320 1252H768V0Z', fade('#D93C86', '#FFA3C6')),
    sunburst(384, 600, 900, 0.2),
    line('M450 0L366 560L410 560L320 1252', '#FFF3C4', 12, 'stroke-linejoin="round"'),
    // The verdict's ribbon lies below.
    confetti(768, 1000, 40, sparks, (_, y) => y > 850),
    crowd(990, '#7E57D1', 2),
    crowd(1060, '#53318F', 6),
  ),
  'res/ui/bg/pvp_over1.jpg': photoWall('#4F8FEA', '#A9DDFF', (size) => starPath(384, 600, size, 0.62)),
  'res/ui/bg/pvp_over2.jpg': photoWall('#F0609F', '#FFC3DC', (size) => heartPath(384, 600, size * 0.8)),
  'res/ui/bg/szz_show.jpg': scene(
    1.1,
    drapes('#7450CF', '#43288F'),
    glow(384, 560, 440, '#FFC6EC', 0.7),
    confetti(768, 900, 26, sparks, around(384, 570, 0, 315)),
    place(
      384,
      570,
      circle(0, 0, 268, fade('#FFD9F0', '#E98BD0'), 'stroke="#FFD75A" stroke-width="30"') + bulbRing(268, 268, 28),
    ),
    floor(900, '#D9A9F0', '#7E57D1'),
    beam(40, 0, -28),
    beam(728, 0, 28),
    valance(190, '#A684F2', '#53318F'),
  ),
  'res/ui/bg/rank_hall.jpg': scene(
    1.4,
    wall('#A684F2', '#F3D3F2'),
    [174, 384, 594].map(arch).join(''),
    bothSides(column(76, 130, 520)),
    glow(384, 330, 260, '#FFF6D6', 0.8),
    floor(510, '#F6E3FA', '#B897F7'),
    // The three best and the crown stand here.
    confetti(768, 520, 22, sparks, (x, y) => y > 130 && Math.abs(x - 384) < 260),
    bunting(150, 60, flags),
  ),
  'res/ui/bg/rank_champion.jpg': scene(
    1.3,
    wall('#7A2E9A', '#F58BB4'),
    sunburst(384, 560, 900, 0.22),
    glow(384, 560, 420, '#FFE9A6', 0.75),
    place(384, 560, circle(0, 0, 205, fade('#F0609F', '#B8307A'), 'stroke="#FFD75A" stroke-width="10"') + laurel(238)),
    glow(384, 540, 200, '#FFE9F3', 0.5),
    floor(960, '#F6C8E6', '#B060B8'),
    path('M250 962H518L640 1252H128Z', '#D63A78', `stroke="#FFD75A" stroke-width="8"`),
    confetti(768, 960, 36, sparks),
    curtains(768, 1252, '#D63A78', '#8A1A54'),
  ),
} satisfies Singles
