import { dance_draw_color } from '../../tables/minigames'
import { honey, ink, lilac, rose } from '../draw/colors'
import { magicCircle } from '../draw/magicCircle'
import { inFolder, type Picture } from '../draw/Picture'
import { glow } from '../draw/scenery'
import { box, circle, fade, group, line, path, place } from '../draw/svg'
import { outlinedBlossom, spark } from '../kit/marks'

export const scale = 1.5

const paint = (color: string): Picture => ({
  width: 60,
  height: 60,
  body:
    circle(30, 30, 27, color, `stroke="${ink}" stroke-width="3.5"`) +
    line('M15 25Q19 14 30 13', '#FFFFFF', 5, 'opacity=".8" stroke-linecap="round"'),
})

const ARCH = 'M8 332V150A142 142 0 0 1 292 150V332Z'

/** The ball: the board on which its magic is drawn, the paints, and the arch in which a dancer stands. */
export default inFolder('res/ui/pnl_dance', {
  board: {
    width: 420,
    height: 420,
    air: 8,
    body:
      box(-4, -4, 428, 428, 22, fade('#2E1A66', '#4A2484'), `stroke="${honey[2]}" stroke-width="6"`) +
      group('opacity=".2"', place(210, 210, magicCircle(140, '#E3B8FF'))) +
      line(
        'M140 8V412M280 8V412M8 140H412M8 280H412',
        lilac[2],
        3,
        'opacity=".55" stroke-dasharray="2 10" stroke-linecap="round"',
      ),
  },
  ...Object.fromEntries(Object.entries(dance_draw_color).map(([id, { color }]) => [`color${id}`, paint(color)])),
  chosen: {
    width: 76,
    height: 76,
    body:
      circle(38, 38, 33, 'none', `stroke="${honey[4]}" stroke-width="9"`) +
      circle(38, 38, 33, 'none', `stroke="${honey[1]}" stroke-width="5"`),
  },
  arch: {
    width: 300,
    height: 340,
    body:
      path(ARCH, fade('#B79AF5', '#FFD6E6'), `stroke="${honey[5]}" stroke-width="14" stroke-linejoin="round"`) +
      glow(150, 170, 130) +
      path(ARCH, 'none', `stroke="${honey[2]}" stroke-width="8" stroke-linejoin="round"`) +
      spark(44, 170, 1.3) +
      spark(258, 200, 1.6) +
      spark(226, 70, 1),
  },
  bouquet: {
    width: 64,
    height: 64,
    air: 13,
    finer: 1.4,
    body:
      path(
        'M11 26L32 66L53 26Z',
        fade('#A9F3DB', '#34C9A0'),
        `stroke="${ink}" stroke-width="3" stroke-linejoin="round"`,
      ) +
      line('M20 41H44', rose[3], 5.5) +
      outlinedBlossom(17, 21, 1.25, rose[3]) +
      outlinedBlossom(47, 21, 1.25, lilac[3]) +
      outlinedBlossom(32, 13, 1.45, rose[2]),
  },
})
