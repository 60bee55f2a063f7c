/*
 * Draws a mixing glass in separate layers, a slot and an arched window as SVG text. The vessel and
 * the glass have the same size, 260 by 330, and the same ball centre, 130, 166, so they match when
 * laid over each other; a shift in one has to be made in the other. The potion is 232 across and
 * fits inside the ball's 244. The window uses a single outline as its fill, its clip and its two
 * rims.
 */
import { honey, lilac } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { box, circle, clip, ellipse, fade, gradient, group, heartPath, line, path, radial, starPath } from '../draw/svg'
import { spark } from '../kit/marks'

export const scale = 1.5

const gold = fade(honey[1], honey[3])
/**
 * A stroke lies half outside its shape: the slot's disc of radius 36 reaches 36 + 1.5 = 37.5, just
 * within the 38 there is.
 */
const rimmed = `stroke="${honey[5]}" stroke-width="3" stroke-linejoin="round"`
/**
 * Keep the offsets rising. SVG lifts a stop that falls behind the one before it to that one's
 * offset, and the blend between them becomes a hard edge.
 */
const rainbow = gradient([
  [0, '#FFE38A'],
  [0.3, '#FF86BD'],
  [0.65, '#B07CFF'],
  [1, '#4FB4F5'],
])
/**
 * The arc of radius 192 from x 8 to x 392 is half a circle, so its top lies at 200 - 192 = 8. The
 * 8 left free all round holds the wider rim, whose stroke of 15 reaches 7.5 outwards.
 */
const ARCH = 'M8 592V200A192 192 0 0 1 392 200V592Z'

/** The glass in which fates are mixed, and the window in which the doll appears. */
export default inFolder('res/ui/pnl_role_test', {
  vessel: {
    width: 260,
    height: 330,
    body:
      // It ends at the ball, through which it would show.
      path('M79 277A122 122 0 0 0 181 277L198 312H62Z', gold, rimmed) +
      box(46, 306, 168, 20, 10, gold, rimmed) +
      circle(
        130,
        166,
        122,
        radial([
          [0.1, '#3B2A8C', 0.85],
          [0.4, '#45329A', 0.86],
          [0.7, '#6D52C2', 0.88],
          [1, '#A684F2', 0.9],
        ]),
      ),
  },
  potion: {
    width: 232,
    height: 232,
    body:
      circle(116, 116, 116, rainbow) +
      [
        [60, 170, 9],
        [150, 196, 7],
        [176, 130, 11],
        [96, 100, 7],
        [130, 54, 9],
        [44, 110, 5],
      ]
        .map(([x, y, r]) => circle(x!, y!, r!, '#FFFFFF', 'opacity=".5"'))
        .join('') +
      path(heartPath(116, 128, 34), '#FFFFFF', 'opacity=".55"'),
  },
  glass: {
    width: 260,
    height: 330,
    body:
      circle(130, 166, 121, 'none', `stroke="${lilac[0]}" stroke-width="6"`) +
      line('M36 140Q46 92 90 70', '#FFFFFF', 12, 'stroke-linecap="round" opacity=".75"') +
      line('M222 200Q212 232 186 250', '#FFFFFF', 6, 'stroke-linecap="round" opacity=".5"') +
      path('M96 52L86 14L112 28L130 4L148 28L174 14L164 52Z', gold, rimmed) +
      path(heartPath(130, 38, 9), '#F9669D'),
  },
  slot: {
    width: 76,
    height: 76,
    body:
      circle(38, 38, 36, gold, rimmed) + circle(38, 38, 28, '#35237F', rimmed) + path(starPath(38, 39, 15), '#6C52C4'),
  },
  art_04: {
    width: 400,
    height: 600,
    body:
      path(ARCH, fade('#BFA2FF', '#FFD3E4')) +
      group(
        `clip-path="${clip(path(ARCH, '#000'))}"`,
        circle(200, 210, 140, '#FFF6D8', 'opacity=".75"'),
        ellipse(200, 600, 260, 70, '#FFFFFF', 'opacity=".8"'),
      ) +
      [
        [56, 300],
        [340, 250],
        [70, 440],
        [336, 410],
      ]
        .map(([x, y], i) => spark(x!, y!, 1.2 + (i % 2) * 0.6))
        .join('') +
      path(ARCH, 'none', `stroke="${honey[5]}" stroke-width="15" stroke-linejoin="round"`) +
      path(ARCH, 'none', `stroke="${honey[2]}" stroke-width="9" stroke-linejoin="round"`),
  },
})
